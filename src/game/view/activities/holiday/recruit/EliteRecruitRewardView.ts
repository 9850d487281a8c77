/** Boxes for so many draws. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { EliteRewardItem } from './EliteRewardItem.ts';
import { recruitBoxes } from './recruitBoxes.ts';

/**
 * Shows how many draws were made in one activity, above or beside the boxes they earn. `refresh`
 * updates both, on opening and through `keepFresh`; a missing state counts as 0 draws.
 */
export interface EliteRecruitRewardView extends Skin<'EliteRecruitRewardSkin'> {}
export class EliteRecruitRewardView extends BaseView {
  private activity = 0;
  private readonly boxes: ReturnType<typeof recruitBoxes>;

  constructor() {
    super();
    this.skinName = 'EliteRecruitRewardSkin';
    // The activity is passed as a function because the boxes are made before `onOpen` sets it; a
    // plain value would stay 0.
    this.boxes = recruitBoxes(this.boxGrp, () => this.activity, EliteRewardItem);
    keepFresh(this, this.refresh);
  }

  override onOpen(activity: number): void {
    this.activity = activity;
    this.refresh();
  }

  private refresh(): void {
    const { drawCount = 0 } = activities().eliteRecruitStates[this.activity] ?? {};
    this.countLbl.text = getText('ELITE_RECRUIT_COUNT', drawCount);
    this.boxes.refresh();
  }
}
