/** The celebration: shop, gifts, eggs, gifts for each day, tasks and the ranking, each behind a tab. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { type PanelTab, PanelTabs } from '../../common/parts/PanelTabs.ts';
import { HolidaySevenLogin } from '../holiday/rewards/HolidaySevenLogin.ts';
import { whenOver } from '../leaveWhenOver.ts';
import { showRules } from '../showRules.ts';
import { CelebrationRankView } from './CelebrationRankView.ts';
import { CelebrationRechargeView } from './CelebrationRechargeView.ts';
import { CelebrationShopView } from './CelebrationShopView.ts';
import { CelebrationSmashEggView } from './CelebrationSmashEggView.ts';
import { CelebrationTaskView } from './CelebrationTaskView.ts';

/**
 * Holds the panels of the celebration behind tabs. TABS gives each tab its key, icon and panel
 * factory and, except for the ranking, a test for its red dot. PanelTabs receives the list on
 * opening and again on each refresh, and the list shrinks to the ranking once the end time has
 * passed. Whenever the tab may have changed, showPart picks the skin's state for it.
 */
const { RANK, RECHARGE, SEVEN_LOGIN, SHOP, SMASH, TASK } = ActivityConst.CELEBRATION_TAB;
const ENDED = '花朝节已经结束';
/** What is left of its time. */
const GREEN = 0x2ce923;
/** They bring a painting of their own, or none. */
const WHOLE: readonly number[] = [RANK, SEVEN_LOGIN];

/**
 * Ending has two stages. A past end time only takes tabs away; this is handed to whenOver for the
 * second stage, when there is no celebration at all.
 */
function leave(): void {
  GameGlobal.viewer.close('CELEBRATION_MAIN_VIEW', true);
  GameGlobal.tips.warn(ENDED);
}

interface Tab extends PanelTab {
  readonly key: number;
  readonly icon: string;
}

/**
 * The ranking has to stay last, because currentTabs takes it with slice(-1) once the time is over.
 */
const TABS: readonly Tab[] = [
  {
    key: SHOP,
    name: '花市',
    icon: 'icon_petal_png',
    makePanel: () => new CelebrationShopView(),
    hasRedDot: () => activities().hasCelebrationLevelUp(),
  },
  {
    key: RECHARGE,
    name: '花篮',
    icon: 'icon_gift_png',
    makePanel: () => new CelebrationRechargeView(),
    hasRedDot: () => activities().hasCelebrationRechargeReward(),
  },
  {
    key: SMASH,
    name: '敲彩蛋',
    icon: 'icon_hammer_egg_png',
    makePanel: () => new CelebrationSmashEggView(),
    hasRedDot: () => activities().hasCelebrationEggs(),
  },
  {
    key: SEVEN_LOGIN,
    name: '登录礼',
    icon: 'icon_gift_gold_png',
    // The login state is asked for when the panel is made, not when this list is built.
    makePanel: () => new HolidaySevenLogin(activities().getCelebrationLogin()),
    hasRedDot: () => activities().hasCelebrationLoginReward(),
  },
  {
    key: TASK,
    // As a getter, the text is looked up each time the name is read and not once while the module
    // loads.
    get name() {
      return getText('DAILY_TASK_TITLE');
    },
    icon: 'icon_scroll_png',
    makePanel: () => new CelebrationTaskView(),
    hasRedDot: () => activities().hasCelebrationTaskReward(),
  },
  { key: RANK, name: '花榜', icon: 'icon_glory_png', makePanel: () => new CelebrationRankView() },
];

export interface CelebrationMainView extends Skin<'CelebrationSkin'> {}
export class CelebrationMainView extends BaseView {
  private readonly tabs: PanelTabs<Tab>;

  constructor() {
    super();
    this.skinName = 'CelebrationSkin';
    this.timeGrp.timeLbl.color = GREEN;
    // The skin comes first, since tabBar and panelGrp are parts of it.
    this.tabs = new PanelTabs<Tab>(this.tabBar, this.panelGrp);
    UIUtil.onChange(this.tabBar, this.showPart, this);
    UIUtil.onTap(this.ruleBtn, () => showRules(activities().celebration?.actId ?? 0));
    keepFresh(this, this.refresh);
    whenOver(this, () => !activities().celebration, leave);
  }

  override onOpen(): void {
    const { celebration } = activities();
    if (!celebration) return;
    activities().setActivityBanner(this.bannerImg, celebration.actId);
    this.tabs.show(this.currentTabs, SHOP);
    this.showPart();
  }

  override tick(): void {
    this.timeGrp.timeLbl.text = Util.formatDuration(activities().celebration?.endTime ?? 0);
  }

  /** Panels send the player to each other. */
  selectTab(kind: number): void {
    this.tabs.select(kind);
    // The state is set here directly and does not depend on the bar reporting a change when code
    // selects the tab.
    this.showPart();
  }

  /** Once it is over, only the ranking stays. */
  private get isOver(): boolean {
    return Util.isPast(activities().celebration?.endTime ?? 0);
  }

  private showPart(): void {
    // While no tab is current the shop's key stands in, which gives 'feast'.
    this.state = WHOLE.includes(this.tabs.current?.key ?? SHOP) ? 'whole' : 'feast';
  }

  private get currentTabs(): readonly Tab[] {
    return this.isOver ? TABS.slice(-1) : TABS;
  }

  private refresh(): void {
    // Without a celebration the tabs stay as they are, and leaving is left to whenOver.
    if (!activities().celebration) return;
    this.tabs.update(this.currentTabs);
    this.showPart();
  }
}
