/**
 * Prayers for souls. Each brings one thing and may lead a tier up; the things wait here until the player takes or sells
 * them. Prayers can go on by themselves up to the highest tier.
 */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { heroCtrl, heroes, items, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ServerConst } from '#data/const/ServerConst';
import { SHOP } from '#data/const/shops';
import { type Button, clock } from '#engine';
import { type Barrier, isFree, unless } from '#game/model/common/Barrier';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { ItemIconRenderer2 } from '#game/view/common/cells/ItemIconRenderer2';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { hasRoomForSouls } from '#rules/conditions/soulStore';

/**
 * Shows the things found, the present tier and its price, and sends the requests to pray, take or
 * sell. The view itself keeps just the automatic mode and its timer; tier and things are read from
 * `heroes()` whenever they are needed. News of a prayer runs `refresh`, which redraws and, in
 * automatic mode, sets the timer for the next one, so the chain goes from news to pause to prayer
 * and back to news. A tap, a barrier, a failed request and leaving the view end that chain through
 * `stopAuto`.
 */
const { SC_XIANHUN_DRAWGET } = ServerConst.MESSAGE_ID;

/**
 * Literal types let `tierBtn${tier}` be checked against the names of the buttons in the skin.
 */
const TIERS = [1, 2, 3, 4] as const;
const HIGHEST = 4;
const TIER_TEXTS = ['SOUL_HUANG', 'SOUL_XUAN', 'SOUL_DI', 'SOUL_TIAN'] as const;

/** Stands in for the price. */
const TICKET = 210_560;
const TICKET_STYLE = { textColor: 0xff7e00 };

const RULE = 5022;
const ODDS = 1;
/** Milliseconds between two prayers that follow by themselves. */
const PAUSE = 250;

/** The server takes or sells everything when nothing is named. */
const EVERYTHING = { times: 0, showItems: [] };

/** Quality from which on nothing is sold without a question: only the highest tier brings it. */
const PRECIOUS = 5;

const STOP = '停止';

const tickets = () => items().getItemCount(TICKET);
const barrierToClear = () => unless(heroes().prayerItems.length > 0, '还没有寻得任何物品');

/**
 * Bars automatic prayers at tier 4. A single prayer by hand does not ask this.
 */
const barrierToRise = (tier: number) => unless(tier < HIGHEST, `已到达${getText('SOUL_TIAN')}`);

export interface prayerUI extends Skin<'PrayerSkin'> {}
export class prayerUI extends BaseView {
  private autoOn = false;
  private autoTimer = 0;

  constructor() {
    super();
    this.skinName = 'PrayerSkin';
    this.itemList.itemRenderer = ItemIconRenderer2;
    this.costList.itemRenderer = CostItem3Renderer;

    UIUtil.onTap(this.rateBtn, this.showRates, this);
    UIUtil.onTap(this.helpBtn, this.showRuleText, this);
    UIUtil.onTap(this.drawBtn, this.drawOnce, this);
    UIUtil.onTap(this.autoBtn, this.toggleAuto, this);
    UIUtil.onTap(this.sellBtn, this.sell, this);
    UIUtil.onTap(this.takeBtn, () =>
      this.ask(this.takeBtn, () => heroCtrl().sendPrayerShowItems(EVERYTHING)),
    );
    UIUtil.onTap(this.soulBtn, () => GameGlobal.viewer.open('SOUL_ICON_VIEW'));
    UIUtil.onTap(this.shopBtn, () => GameGlobal.viewer.open('SHOP_WIN', SHOP.SOUL));
    // Just the means are redrawn here: a whole `refresh` would also scroll the list, play the
    // sound and, in automatic mode, start the pause again.
    keepFresh(this, this.showMeans);
    listen(this, { [MessageConst.HERO_DRAW_INFO]: this.refresh });
  }

  /**
   * A timer left running could send further prayers after the view is gone.
   */
  override onExit(): void {
    this.stopAuto();
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { prayerItems } = heroes();
    this.itemList.items = prayerItems;
    this.emptyGrp.visible = prayerItems.length === 0;
    // The latest are the last.
    clock.later(() => clock.later(this.scrollToEnd, this));
    this.updateTier();
    // `scheduleAuto` cancels the timer before it, so two pieces of news in quick succession still
    // lead to one prayer.
    if (this.autoOn) this.scheduleAuto();
  }

  private scrollToEnd(): void {
    const { itemList } = this;
    // Content 900 high in a list of 400 scrolls to 500. Content shorter than the list gives a
    // negative difference, which is held at 0.
    itemList.scrollY = Math.max(0, itemList.contentHeight - itemList.height);
  }

  private updateTier(): void {
    GameGlobal.sound.playEffect();
    const [item, count] = this.cost;
    this.costList.items = [[item, count, 1]];
    this.showMeans();
    // At tier 2, `tierBtn2` keeps its colour while 1, 3 and 4 turn grey.
    for (const tier of TIERS) UIUtil.setGray(this.tierGrp[`tierBtn${tier}`], tier !== this.tier);
  }

  /** What the player has for it, and whether that will do. */
  private showMeans(): void {
    const name = ConfigUtil.getItem(TICKET)?.name ?? '';
    this.ticketLbl.elements = [
      { text: '持有 ' },
      { text: `${name}×${ToolUtil.formatUnit(tickets())}`, style: TICKET_STYLE },
    ];
    showBarrier(this.drawBtn, () => this.barrierToPray);
    // While the automatic mode is on, nothing may bar this button, because the same button stops
    // it. Otherwise the highest tier is told first, then room and means.
    showBarrier(this.autoBtn, () =>
      this.autoOn ? undefined : (barrierToRise(this.tier) ?? this.barrierToPray),
    );
    for (const button of [this.sellBtn, this.takeBtn]) showBarrier(button, barrierToClear);
  }

  private get tier(): number {
    return heroes().prayerTier;
  }

  private get cost(): readonly [item: number, count: number] {
    return ConfigUtil.getField('XIANHUN_GET_FIG', this.tier, 'cost', [0, 0] as const);
  }

  // ---- prayers

  private get barrierToPray(): Barrier | undefined {
    // One ticket is enough, whatever the resource holds.
    const canPay = player().resource1002 > this.cost[1] || tickets() > 0;
    // `??` keeps the first barrier, so a player with neither room nor means is told about the
    // room.
    return (
      unless(hasRoomForSouls(heroes().prayerItems), getText('HERO_XIANHUN_DRAW_PACK')) ??
      unless(canPay, '铜贝不足，也没有寻魂灯')
    );
  }

  /**
   * Prayers by hand and automatic ones both take this path, so they share the button and the
   * handling of failures.
   */
  private drawOnce(): void {
    this.ask(this.drawBtn, () => heroCtrl().sendPrayer(1));
  }

  /** All things bring the same, whatever they are worth: nobody sells the best of them by a slip of the finger. */
  private sell(): void {
    const send = () => this.ask(this.sellBtn, () => heroCtrl().sendPrayerShowItems2(EVERYTHING));
    // A thing without a config row stays undefined here and counts as quality 0 below, so it never
    // raises the question.
    const found = heroes().prayerItems.map(({ itemId }) => ConfigUtil.getItem(itemId));
    // The search stops at the first precious thing, so the question names one even when there are
    // several.
    const best = found.find(item => (item?.quality ?? 0) >= PRECIOUS);
    if (best)
      GameGlobal.viewer.open('ALERT_UI', `其中有${best.name}，售出后无法找回。确定全部出售吗？`, send);
    else send();
  }

  private ask(button: Button, send: () => void): void {
    // The bare `ask` is the imported function; the method of that name is reached through `this`.
    // A failure ends the automatic mode whichever request it was, selling and taking included.
    ask(this, { send, answer: SC_XIANHUN_DRAWGET, button, failed: () => this.stopAuto() });
  }

  private toggleAuto(): void {
    if (this.autoOn) {
      this.stopAuto();
      return;
    }
    this.autoOn = true;
    this.autoBtn.label = STOP;
    // The first automatic prayer waits for the pause too.
    this.scheduleAuto();
  }

  /**
   * Also runs when the automatic mode is off, as on leaving or after a failed prayer by hand; it
   * then leaves the mode off and sets the usual label again.
   */
  private stopAuto(): void {
    clock.cancel(this.autoTimer);
    this.autoOn = false;
    this.autoBtn.label = getText('AUTO_SOUL_SEARCH');
  }

  /** Every answer of the server leads here again. */
  private scheduleAuto(): void {
    clock.cancel(this.autoTimer);
    this.autoTimer = clock.after(PAUSE, this.drawNext, this);
  }

  private drawNext(): void {
    // Asked anew before each automatic prayer, since the one before may have reached tier 4,
    // filled the store or used up the means.
    const end = barrierToRise(this.tier) ?? this.barrierToPray;
    if (isFree(end)) this.drawOnce();
    else this.stopAuto();
  }

  // ---- what players ask

  private showRates(): void {
    const { viewer } = GameGlobal;
    const odds = ConfigUtil.getField('XIANHUN_SHOW_FIG', ODDS, 'odds', []);
    // Types count from 1, as the tiers do: the first text gets 1 and the last gets 4.
    const tabs = TIER_TEXTS.map((key, i) => ({ text: getText(key), type: i + 1 }));
    viewer.show('RATE_INFO_VIEW', 0, odds, true, tabs);
  }

  private showRuleText(): void {
    Util.showRuleText(RULE, getText('HERO_XIANHUN_DRAWRULE'));
  }
}
