/** What the heroes have earned on their way since it was last taken. */
import { BaseView } from '#core/base/BaseView';
import { battleCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import { HOUR, MINUTE } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import type { DisplayNode } from '#engine';
import type { IdleInfo } from '#game/model/BattleModel';
import { unless } from '#game/model/common/Barrier';
import {
  barrierToEarnings,
  cardBonus,
  costOf,
  earnedIn,
  festivalBonus,
  gardenEarnings,
  idleItems,
  isJourneyFree,
  nextQuickJourney,
} from '#game/model/fuben/idleEarnings';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { type EarningRate, GuajiInfoItemRender } from './GuajiInfoItemRender.ts';

/**
 * The window joins what the server last told with what has grown since by the clock. Opening draws
 * what the model already holds and asks for newer figures; each tick draws everything again, so
 * the amounts climb without further requests. The helpers below work out the rates and the
 * earnings from the same idle info, while the quick journey's price, hours and barrier come from
 * the model's functions.
 */
const TIME = ON_PAPER.enough;

export interface GuajiInfoView extends Skin<'GuajiInfoSkin'> {}
export class GuajiInfoView extends BaseView {
  private readonly ctrl = battleCtrl();

  constructor() {
    super();
    this.skinName = 'GuajiInfoSkin';
    this.rateList.itemRenderer = GuajiInfoItemRender;
    this.rewardList.itemRenderer = ItemIconRenderer;
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.claimBtn, this.onClaimTap, this);
    UIUtil.onTap(this.quickBtn, () => GameGlobal.viewer.open('GUAJI_QUICK_VIEW'));
    keepFresh(this, this.refreshIdleBox);
  }

  override onOpen(): void {
    // Told on opening only, not with each tick.
    tellFestivalEnd();
    this.refreshIdleBox();
    this.ctrl.requestIdleInfo();
  }

  override tick(): void {
    this.refreshIdleBox();
  }

  /** The window closes behind the earnings, so what is free beside them comes first. */
  override findHandPart(): DisplayNode {
    return isJourneyFree() ? this.quickBtn : this.claimBtn;
  }

  private refreshIdleBox(): void {
    const { idleInfo: info, idleMaxAccumulationMs: longest, idleTime: time } = this.ctrl.model;
    // Until the first idle info is there, the skin stays as it is.
    if (!info) return;
    this.rateList.items = ratesOf(info);
    this.rewardList.items = earningsOf(info, longest);

    // The same limit stops the growth in earningsOf, so a full box and its red dot go with amounts
    // that no longer rise.
    const isFull = time >= longest;
    this.timeLbl.elements = [
      { text: '已游历 ' },
      { text: Util.formatCountdown(Math.max(0, Math.min(time, longest))), style: { textColor: TIME } },
      { text: `（最长${Math.floor(longest / HOUR)}小时）`, style: { size: 22 } },
    ];
    this.statusLbl.text = isFull ? '收益已满' : '收益累积中';
    UIUtil.setRedDot(this.claimBtn, isFull);
    showBarrier(this.claimBtn, barrierToEarnings);

    const journey = nextQuickJourney(info);
    // A price of null means that no journey is left today, 0 that the next one is free; above 0
    // the note stays empty and the cost list tells the price.
    const { price, hours } = journey;
    this.hoursLbl.text = price === null ? '' : `立得${hours}小时收益`;
    this.noteLbl.text = price === null ? getText('NO_ATTEMPTS_TODAY') : price > 0 ? '' : getText('FREE_NOW');
    this.costList.items = costOf(journey);
    UIUtil.setRedDot(this.quickBtn, isJourneyFree());
    showBarrier(this.quickBtn, () => barrierToTravel(info));
  }

  private onClaimTap(): void {
    this.sendAndClose(() => this.ctrl.claimIdleRewards());
  }
}

/** Nobody shall wonder why the road brings half as much as yesterday. */
function tellFestivalEnd(): void {
  // The last state seen is kept for each role. A bonus that begins is only noted down; once it is
  // gone, the next opening tells so a single time, since the stored value then matches again. A
  // role with nothing stored counts as having had no bonus, and hears nothing.
  const isDouble = festivalBonus() > 0;
  if (LocalDataUtil.getRoleValue('EARNS_DOUBLE', false) === isDouble) return;
  LocalDataUtil.setRoleValue('EARNS_DOUBLE', isDouble);
  if (!isDouble) GameGlobal.tips.say('盛会已结束，游历收益不再翻倍');
}

/**
 * Asks for the next journey anew when it is called, instead of keeping the one that was drawn.
 */
const barrierToTravel = (info: IdleInfo) =>
  unless(nextQuickJourney(info).price !== null, getText('NO_QUICK_JOURNEY'));

function ratesOf(info: IdleInfo): EarningRate[] {
  // Bonuses of 0 are left out: a card of 50 and a festival of 100 give （月卡+50% 盛会+100%）, and with
  // neither there are no brackets at all.
  const bonuses = Object.entries({ 月卡: cardBonus(), 盛会: festivalBonus() }).filter(
    ([, bonus]) => bonus > 0,
  );
  const note =
    bonuses.length > 0 ? `（${bonuses.map(([name, bonus]) => `${name}+${bonus}%`).join(' ')}）` : '';
  const perMinute = (rate: number) => `${Util.formatDecimalUnits(rate)}/分`;
  const rates = idleItems().map(icon => ({ icon, des: perMinute(earnedIn(1, icon, info)) + note }));
  const garden = gardenEarnings();
  // The garden's rate goes without the note, which is joined to the idle items alone.
  return garden ? [...rates, { icon: garden[0], des: perMinute(garden[1]) }] : rates;
}

/** The server has told how much there was; since then it has grown with every whole minute, until no more fits. */
function earningsOf(info: IdleInfo, longest: number): ItemCount[] {
  const { idleStart, receivedAt } = info;
  // Growth ends one full span after the idle start, or after the receipt when the start is 0. With
  // a start at 9:00, a receipt at 10:00 and a span of 8 hours, nothing is added after 17:00.
  const end = Math.min(Util.serverNow(), (idleStart || receivedAt) + longest);
  // Counted from the receipt, as the told amounts hold all that came before: 5 and a half minutes
  // later, 5 are added. A limit reached before the receipt makes this negative, and the told
  // amounts stand.
  const minutes = Math.floor((end - receivedAt) / MINUTE);
  const told = info.rewards.map(({ itemId, count }): ItemCount => [itemId, count]);
  if (minutes < 1) return told;
  // An item that the server did not name starts from 0.
  const countOf = (wanted: number) => told.find(([item]) => item === wanted)?.[1] ?? 0;
  const earnings = idleItems().map(
    (item): ItemCount => [item, countOf(item) + earnedIn(minutes, item, info)],
  );
  const garden = gardenEarnings();
  if (garden) earnings.push([garden[0], countOf(garden[0]) + garden[1] * minutes]);
  return earnings;
}
