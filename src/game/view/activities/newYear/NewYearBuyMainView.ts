/** The sale at the turn of the year: what is sold for some hours, and what for the whole day. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { listen } from '#core/news';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { comesWithAnswer } from '#core/viewer/reading';
import type { Reply } from '#game/model/Reply';
import { type PanelTab, PanelTabs } from '../../common/parts/PanelTabs.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';
import { showRules } from '../showRules.ts';
import { timeLeft } from '../timeLeft.ts';
import { NewYearBuyView } from './NewYearBuyView.ts';
import { NewYearDayBuyView } from './NewYearDayBuyView.ts';

/**
 * Holds the latest answer about the sale for both panels and keeps asking for a newer one.
 * `onOpen` builds the tabs and sends the first request; the answer arrives in `setData`, which
 * stores it and refreshes the panel on show. The panels get a function and not the sale itself, so
 * they read what is current at each refresh. From then on `tick` repeats the request.
 */
export type NewYearSale = Reply<'SC_NEWYEARBUY_INFO'>;

/** Seconds after which the server is asked again: others buy as well. */
const PATIENCE = 13;

export interface NewYearBuyMainView extends Skin<'NewYearBuyMainSkin'> {}
export class NewYearBuyMainView extends BaseView {
  private readonly tabs: PanelTabs;
  /**
   * Null until the first answer, so whoever reads it through `getData` has to cope with that.
   */
  private sale: NewYearSale | null = null;
  private ticks = 0;

  constructor() {
    super();
    this.skinName = 'NewYearBuyMainSkin';
    this.tabs = new PanelTabs(this.tabBar, this.panelGrp);
    UIUtil.onTap(this.ruleBtn, () => showRules(this.sale?.actId ?? 0));
    comesWithAnswer(this.timeGrp, this.panelGrp);
    listen(this, { [MessageConst.NEW_YEAR_BUY_INFO_UPDATE]: this.setData });
    leaveWhenOver(this, () => !activities().isNewYearBuyRunning());
  }

  override onOpen(): void {
    const getSale = () => this.getData();
    const tabs: readonly PanelTab[] = [
      { key: 1, name: '限时抢购', makePanel: () => new NewYearBuyView(getSale) },
      { key: 2, name: '今日特惠', makePanel: () => new NewYearDayBuyView(getSale) },
    ];
    this.tabs.show(tabs, 1);
    activityCtrl().requestNewYearBuy();
    // The day is stored before the news goes out, so that listeners already find it.
    LocalDataUtil.setRoleValue('NEW_YEAR_BUY_RED', Util.todayStart());
    activities().emitNewYearBuyRefresh();
  }

  override tick(): void {
    this.showTime();
    this.ticks++;
    // The thirteenth tick asks and starts the count again. The count goes on across answers that
    // come in between.
    if (this.ticks < PATIENCE) return;
    this.ticks = 0;
    activityCtrl().requestNewYearBuy();
  }

  setData(sale: NewYearSale): void {
    // Compared before `sale` is overwritten; afterwards both ids would be equal and the banner
    // would never be set.
    if (sale.actId !== this.sale?.actId) activities().setActivityBanner(this.bannerImg, sale.actId);
    this.sale = sale;
    // Only the panel on show is redrawn.
    this.tabs.panel?.refresh();
    this.showTime();
  }

  /** What was on sale when the server told last. */
  getData(): NewYearSale | null {
    return this.sale;
  }

  private showTime(): void {
    const { endTime = 0 } = activities().openActivities[this.sale?.actId ?? 0] ?? {};
    this.timeGrp.timeLbl.text = timeLeft(Util.remainingMs(endTime));
  }
}
