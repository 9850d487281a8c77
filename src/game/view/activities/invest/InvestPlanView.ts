/** Plans that are paid for once: what each brings in all, and on each of its days. */
import { BaseView } from '#core/base/BaseView';
import { activities, chargeCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { DAY } from '#data/const/time';
import type { InvestPlanDay } from '#game/model/activity/offers/InvestPlanState';
import type { ActivityTab } from '#game/model/activity/TabState';
import { moneyPrice } from '#game/model/common/realMoney';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';
import { showRules } from '../showRules.ts';
import { InvestPlanItemRender, type PlanDay } from './InvestPlanItemRender.ts';

/**
 * Shows one plan at a time, chosen by tab: its total rewards, its days and a button to buy it. The
 * selected tab gives the plan, the plan gives the activity id, and the remaining reads depend on
 * that id. Opening fills the tabs and then calls showPlan, which also runs when the tab changes;
 * refresh redraws the same plan without moving the lists. The tabs are kept as a copy, so their
 * places stay the same while the window is open.
 */
const DAYS = 7;
const GAP = 10;
/** What is left of its time. */
const RED = 0xf12f2f;

const waits = ({ canGet, getted }: InvestPlanDay): boolean => canGet && !getted;
const plans = () => activities().getGroupTabsByShowType(ActivityConst.GROUP.INVEST_PLAN);

export interface InvestPlanView extends Skin<'InvestPlanSkin'> {}
export class InvestPlanView extends BaseView {
  private tabs: readonly ActivityTab[] = [];

  constructor() {
    super();
    this.skinName = 'InvestPlanSkin';
    this.timeGrp.timeLbl.color = RED;
    this.dayScroller.dayList.itemRenderer = InvestPlanItemRender;
    this.totalScroller.totalList.itemRenderer = SmallItemRenderer;
    UIUtil.onChange(this.tabBar, this.showPlan, this);
    UIUtil.onTap(this.buyBtn, this.buy, this);
    UIUtil.onTap(this.listBtn, () => GameGlobal.viewer.open('INVEST_PLAN_REWARD_INFO_VIEW', this.activity));
    UIUtil.onTap(this.ruleBtn, () => showRules(this.activity));
    keepFresh(this, this.refresh);
    leaveWhenOver(this, () => plans().length === 0);
  }

  override onOpen(): void {
    // The order matters: plan looks up the selected index in these tabs, so both must be set
    // before showPlan runs.
    this.tabs = plans();
    this.tabBar.items = this.tabs;
    this.tabBar.selectedIndex = 0;
    this.showPlan();
  }

  override tick(): void {
    this.timeGrp.timeLbl.text = Util.formatDuration(this.plan?.endTime ?? 0);
  }

  private get plan(): ActivityTab | undefined {
    return this.tabs[this.tabBar.selectedIndex];
  }

  private get activity(): number {
    return this.plan?.actId ?? 0;
  }

  private showPlan(): void {
    activities().setActivityBanner(this.bannerImg, this.activity);
    this.totalScroller.scrollX = 0;
    // Marked before the refresh, so that the dot for a new plan goes out in the same pass.
    activities().markActivitySeen(this.activity);
    this.refresh();
    this.tick();
    // Days count from 1 and list places from 0.
    UIUtil.scrollToIndex(this.dayScroller.dayList, this.currentDay - 1, 0, GAP);
  }

  /** From 1. */
  private get currentDay(): number {
    // Counted back from the end. With 6 days and 5 hours left the floor is 6, which makes day 1;
    // with half an hour left it is 0, which makes day 7. Exactly 7 days left would give 0, and is
    // raised to 1.
    const left = Math.floor(Util.remainingMs(this.plan?.endTime ?? 0) / DAY);
    return Math.max(1, DAYS - left);
  }

  /**
   * Tabs are replaced one for one. A plan that is gone keeps its old entry, and one that has since
   * appeared waits for the next opening, so the selected index still means the same plan.
   */
  private refresh(): void {
    // A new turn of a plan ends later.
    this.tabs = this.tabs.map(tab => plans().find(({ actId }) => actId === tab.actId) ?? tab);
    const days = activities().getInvestPlanRewards(this.activity);
    const [first] = days;
    // The first day's row stands for the whole plan: its day is above 0 once the plan is bought.
    // Without rows there is neither a buy button nor the bought mark.
    const isBought = first !== undefined && first.day > 0;
    this.totalScroller.totalList.items = activities().getInvestPlanTotals(this.activity);
    // Read once for the whole list, so that the days are compared with the same value. On day 3,
    // days 4 to 7 are ahead.
    const { currentDay } = this;
    this.dayScroller.dayList.items = days.map((day): PlanDay => ({ ...day, isAhead: day.idx > currentDay }));
    const price = first && moneyPrice({ price: first.money, altPrice: first.money });
    this.buyBtn.label = price ? `${price} ${getText('WELFARE_INVEST')}` : '';
    setShown(this.buyBtn, first && !isBought);
    setShown(this.boughtGrp, isBought);
    UIUtil.setRedDot(this.listBtn, days.some(waits));
    this.refreshTabRedDots();
  }

  /** A plan that has begun today is news until the player looks at it. */
  private refreshTabRedDots(): void {
    this.tabs.forEach(({ actId, startTime }, place) => {
      // The start is in seconds and todayStart in milliseconds, hence the factor. A plan that
      // starts exactly at midnight counts as news.
      const isNews = startTime * 1000 >= Util.todayStart() && !activities().isActivitySeen(actId);
      const hasReward = activities().getInvestPlanRewards(actId).some(waits);
      UIUtil.setRedDot(this.tabBar.cellAt(place), isNews || hasReward);
    });
  }

  private buy(): void {
    const [first] = activities().getInvestPlanRewards(this.activity);
    const product = first && ConfigUtil.getChargeTable()?.[first.rechargeId];
    // The row is read again on tapping, and payment starts only while its day is 0, so a plan
    // bought since the last refresh is not paid for twice.
    if (product && first.day === 0) chargeCtrl().pay(product);
  }
}
