/** A task of a chaotic battle, and whether the team has done it this time. */
import { ItemRenderer } from '#engine';
import { showTask } from './showTask.ts';

export interface ChaoticTaskState {
  readonly id: number;
  /** It was done. */
  readonly state: boolean;
}

export interface ChaoticTaskDesRender extends Skin<'ChaoticTaskSkin'> {}
export class ChaoticTaskDesRender extends ItemRenderer<ChaoticTaskState> {
  constructor() {
    super();
    this.skinName = 'ChaoticTaskSkin';
  }

  protected override onData(): void {
    const { id, state } = this.data;
    showTask(this, id, state);
  }
}
