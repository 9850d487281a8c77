/** A task of a chaotic battle, and whether the team has done it this time. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';

export interface ChaoticTaskState {
  readonly id: number;
  /** It was done. */
  readonly state: boolean;
}

const [DONE, OPEN] = [0x5cffb4, 0xffffff];

export interface ChaoticTaskDesRender extends Skin<'ChaoticTaskSkin'> {}
export class ChaoticTaskDesRender extends ItemRenderer<ChaoticTaskState> {
  constructor() {
    super();
    this.skinName = 'ChaoticTaskSkin';
  }

  protected override onData(): void {
    const { id, state } = this.data;
    this.taskLbl.text = ConfigUtil.getField('CHAOTIC_BATTLE_TASK_FIG', id, 'description', '');
    this.taskLbl.color = state ? DONE : OPEN;
    UIUtil.setGray(this.starImg, !state);
  }
}
