/** Lets the player choose what lies on the wheel: one group of prizes in each tier. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { TurnSelfChooseItemRenderer } from './TurnSelfChooseItemRenderer.ts';

export interface TurnSelfChoosePopView extends Skin<'TurnSelfChoosePopSkin'> {}
export class TurnSelfChoosePopView extends BaseView {
  private activity = 0;

  constructor() {
    super();
    this.skinName = 'TurnSelfChoosePopSkin';
    this.tierScroller.tierList.itemRenderer = TurnSelfChooseItemRenderer;
    UIUtil.onTap(this.confirmBtn, this.confirm, this);
  }

  override onOpen(activity: number): void {
    this.activity = activity;
    // What was chosen last time and not confirmed is forgotten.
    const { selectedOptions = [] } = activities().selfChooseTurnStates[activity] ?? {};
    activities().selfChooseTurnChoices[activity] = [...selectedOptions];
    this.tierScroller.tierList.items = activities()
      .getWheelTiers(activity)
      .filter(options => options.length > 0);
  }

  private confirm(): void {
    const choices = activities().selfChooseTurnChoices[this.activity] ?? [];
    activityCtrl().selectTurnPrizes(this.activity, choices);
    this.close();
  }
}
