/** A day of an invest plan, on a path that goes up and down. */
import { activityCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import type { InvestPlanDay } from '#game/model/activity/offers/InvestPlanState';
import { rowKey } from '#game/view/common/rows/rowKey';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';

/** Of every second day, in points. */
const LOWER = 142;

/**
 * The flag does not come with the plan's data: InvestPlanView works it out from the current day
 * whenever it refreshes its list.
 */
export interface PlanDay extends InvestPlanDay {
  readonly isAhead: boolean;
}

export interface InvestPlanItemRender extends Skin<'InvestPlanItemSkin'> {}
export class InvestPlanItemRender extends ItemRenderer<PlanDay> {
  static readonly keyOf = rowKey;

  constructor() {
    super();
    this.skinName = 'InvestPlanItemSkin';
    this.dayGrp.rewardList.itemRenderer = SmallItemRenderer;
    // The day is read when the button is tapped, so a cell that has been given other data claims
    // the day it now shows.
    UIUtil.onTap(this.dayGrp.claimBtn, () => activityCtrl().claimInvestPlan([this.data.id], this.data.type));
  }

  protected override onData(): void {
    const { canGet, getted, idx, isAhead, rewards } = this.data;
    const { claimBtn, dayLbl, groundImg, rewardList, takenGrp } = this.dayGrp;
    // Places count from 0: the first, third and fifth cells sit at the top, the others 142 points
    // lower with the path mirrored, so that it runs on as a zigzag.
    const isUpper = this.itemIndex % 2 === 0;
    this.dayGrp.top = isUpper ? 0 : LOWER;
    this.pathImg.scaleY = isUpper ? 1 : -1;
    // Taken comes before ahead, so a claimed day keeps its chosen ground whatever isAhead says.
    groundImg.source = getted ? 'panel_chosen_png' : isAhead ? 'panel_sunken_png' : 'panel_paper_png';
    dayLbl.text = `第${idx}天`;
    rewardList.items = rewards;
    setShown(claimBtn, canGet && !getted);
    UIUtil.setRedDot(claimBtn, canGet && !getted);
    setShown(takenGrp, getted);
  }
}
