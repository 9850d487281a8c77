/** The boss that comes at its hours: how much life it has left, who has taken most of it, and the way to fight it. */

import type { TextKey } from '#core/const/LanguageConst';
import { PlayRuleConst } from '#core/const/PlayRuleConst';
import { battleCtrl, battles, carbon, carbonCtrl, jumpCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { comesWithAnswer } from '#core/viewer/reading';
import { CarbonConst } from '#data/const/CarbonConst';
import { JADE } from '#data/const/items';
import { JumpConst } from '#data/const/JumpConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { DAY, timeOn } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import { clock, type DisplayNode, ease, stopTweens, tween } from '#engine';
import { offering, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { bossHours, bossTimes } from '#game/model/fuben/bossHours';
import { BattleRankItem } from '../../battle/BattleRankItem.ts';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { CostItem3Renderer } from '../../common/cells/CostItem3Renderer.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { buyAttempts } from '../../common/parts/buyAttempts.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';

/**
 * The two states in which the boss cannot be fought; isThere treats any other state as present.
 */
const { DOWN: BEATEN, QUIET: AWAY } = CarbonConst.BOSS_STATE;

/** Codes of texts. */
const TEXT = { NO_FIGHT: 110, BEATEN: 115, SOLD_OUT: 116, MOST_INSPIRED: 117, AWAY: 118 };

/**
 * Shown in this order, one at a time, by rotateTip().
 */
const TIPS: readonly TextKey[] = [
  'CARBON_BOSS_TIP1',
  'CARBON_BOSS_TIP2',
  'CARBON_BOSS_TIP3',
  'CARBON_BOSS_TIP4',
  'CARBON_BOSS_TIP5',
];

/** Milliseconds. */
const POLL = 2000;
const TIP_TIME = 7000;
const TAP_REST = 1000;

/**
 * How many of the leading entries showRank() puts in the list.
 */
const SHOWN = 3;
const HOURS = 0x0cf611;
/** As many as stand beside the button. */
const PRIZES = 4;
const FIGURE_SCALE = 1.9;

export interface BossPanel extends Skin<'BossPanelSkin'> {}
export class BossPanel extends DungeonView {
  private readonly figure = new HeroAnim();
  private pollTimer = 0;
  /**
   * Handles of the two repeating timers are kept so that onExit() can cancel them; otherwise
   * polling and tips would go on after the panel is left.
   */
  private tipTimer = 0;
  private tipIndex = 0;

  constructor() {
    super('BossPanelSkin', PlayRuleConst.TYPE.WORLD_BOSS);
    this.rankList.itemRenderer = BattleRankItem;
    comesWithAnswer(this.hpBar, this.rankList, this.ownRankLbl, this.ownDamageLbl);
    this.inspireGrp.costList.itemRenderer = CostItem3Renderer;
    this.prizeList.itemRenderer = SmallItemRenderer;
    this.figureGrp.addChild(this.figure);
    this.figure.scaleX = this.figure.scaleY = FIGURE_SCALE;
    UIUtil.onTap(this.challengeBtn, this.challenge, this);
    UIUtil.onTap(this.inspireGrp.inspireBtn, this.inspire, this);
    UIUtil.onTap(this.timesGrp.addBtn, this.buyTimes, this);
    UIUtil.onTap(this.rewardBtn, this.openRewards, this);
    UIUtil.onTap(this.shopBtn, () => jumpCtrl().jumpToSystem(JumpConst.TYPE.SHOP_JINGPO));
    keepFresh(this, this.showBoss);
  }

  /**
   * Asks for news first, then draws at once from what the model already holds, so the panel need
   * not wait for the answer.
   */
  override onEnter(): void {
    carbonCtrl().requestBossStatus();
    this.pollTimer = clock.every(POLL, () => {
      // A poll is skipped while the socket does not report being heard; the timer keeps running
      // and tries again two seconds later.
      if (GameGlobal.socket.isHeard()) carbonCtrl().requestBossStatus();
    });
    this.showBoss();
    this.tipIndex = 0;
    // The first tip is put up by hand, and the timer then brings the next one after seven seconds.
    this.rotateTip();
    this.tipTimer = clock.every(TIP_TIME, this.rotateTip, this);
  }

  override onExit(): void {
    clock.cancel(this.pollTimer);
    clock.cancel(this.tipTimer);
    this.figure.release();
  }

  override tick(): void {
    this.secondTick();
  }

  /**
   * Read from the model at each use, so no method works with an outdated boss. It may be missing,
   * and callers have to allow for that.
   */
  private get boss() {
    return carbon().worldBoss;
  }

  // ---- what is to be seen

  private showBoss(): void {
    const { boss } = this;
    if (!boss) return;
    const monster = ConfigUtil.getRow('MONSTER_FIG', boss.bossId);
    this.nameLbl.text = monster?.name ?? '';
    this.levelLbl.text = `${boss.level}级`;
    this.figure.playFigure(monster?.model ?? 0);
    this.showState();
    this.showRank();
  }

  /**
   * A boss that is not known yet counts as away.
   */
  private get isThere(): boolean {
    const state = this.boss?.state ?? AWAY;
    return state !== AWAY && state !== BEATEN;
  }

  /** What the hand shows: nobody can fight a boss that has yet to come. */
  override findHandPart(): DisplayNode | null {
    return this.isThere ? this.challengeBtn : null;
  }

  /**
   * Switches the panel between its two faces. The state of the boss decides which groups are
   * shown, what keeps the player from fighting, and whether the inspiration or the prizes are
   * filled in.
   */
  private showState(): void {
    const { isThere } = this;
    const state = this.boss?.state ?? AWAY;
    setShown(this.hpBar, isThere);
    setShown(this.timeLbl, isThere);
    // This is the state of the skin, not the state of the boss.
    this.state = isThere ? 'here' : 'away';
    setShown(this.hoursLbl, !isThere);
    setShown(this.inspireGrp, isThere);
    setShown(this.timesGrp, isThere);
    const reason = state === BEATEN ? TEXT.BEATEN : TEXT.AWAY;
    this.awayLbl.text = codeText(reason);
    // The first barrier found is the one that counts: whatever prevents a battle in general, then
    // the absence of the boss, then the lack of attempts. Purchase is offered just for the last,
    // so nobody is asked to buy attempts against a boss that is not there.
    showBarrier(
      this.challengeBtn,
      () =>
        battles().barrierToBegin() ??
        unless(isThere, this.awayLbl.text) ??
        offering(unless(carbon().bossTimesLeft > 0, codeText(TEXT.NO_FIGHT)), () =>
          this.offerTimes(TEXT.NO_FIGHT),
        ),
    );
    if (isThere) this.showInspire();
    else this.showAway();
    // Fills in the countdowns at once, so they do not stay blank or old until the next tick.
    this.secondTick();
    this.showHealth(state);
  }

  private showHealth(state: number): void {
    const { boss, hpBar } = this;
    if (!boss) return;
    // A beaten boss shows 0 whatever the last status says. Otherwise the status gives the life
    // left, and until there is one the boss is taken to be unhurt.
    const hp = state === BEATEN ? 0 : (carbon().getBossStatus(boss.id)?.currentHp ?? boss.maxHp);
    // Rounded down, so 100 appears only at full life: 1234 of 5000 is 24.68 and shows as 24.
    const share = Math.floor((hp / boss.maxHp) * 100);
    const text =
      state === BEATEN
        ? '已被击败'
        : `${Util.formatFineUnits(hp)} / ${Util.formatFineUnits(boss.maxHp)}（${share}%）`;
    // The label ignores the numbers of the bar and returns the finished text, which holds the
    // exact amounts as well as the share.
    hpBar.labelFunction = () => text;
    hpBar.value = share;
  }

  private showRank(): void {
    const status = this.boss && carbon().getBossStatus(this.boss.id);
    const top = status?.rankList.slice(0, SHOWN) ?? [];
    setShown(this.emptyLbl, top.length === 0);
    setShown(this.rankList, top.length > 0);
    this.rankList.items = top;
    // Without a status or an entry of their own, the player has damage 0. Damage and not rank
    // decides whether both labels say that the player is unranked.
    const { damage = 0, rank = 0 } = status?.ownEntry ?? {};
    this.ownRankLbl.text = getText('OWN_RANK_IS', damage > 0 ? rank : getText('RANK_NO_INRANK'));
    this.ownDamageLbl.text = getText(
      'OWN_DAMAGE',
      damage > 0 ? Util.formatFineUnits(damage) : getText('RANK_NO_INRANK'),
    );
  }

  private showInspire(): void {
    const { bossInspireCount: count, bossTimesLeft } = carbon();
    const [[attr, value]] = ConfigUtil.getParam(PARAMETER.BOSS_INSPIRE_BONUS);
    // The bonus grows evenly with the count: a value of 5 after three inspirations is displayed as
    // 15.
    this.inspireGrp.bonusLbl.text = `${Util.attrName(attr)}+${Util.attrValue(attr, value * count)}`;
    const isLimit = count >= ConfigUtil.getParam(PARAMETER.BOSS_INSPIRES, 0);
    // The prices are listed by how many inspirations have been bought, so the count itself points
    // at the next one. With prices 10, 20, 30 and one bought, the next costs 20. Past the end of
    // the list the price is 0.
    const price: ItemCount = [JADE, ConfigUtil.getParam(PARAMETER.BOSS_INSPIRE_PRICES)[count] ?? 0];
    this.inspireGrp.costList.items = isLimit ? [] : [price];
    // The limit is checked before the purse, so a player who has reached it is told that, and not
    // that jade is lacking.
    showBarrier(
      this.inspireGrp.inspireBtn,
      () => unless(!isLimit, codeText(TEXT.MOST_INSPIRED)) ?? barrierToSpend(price),
    );
    this.timesGrp.leftLbl.text = `${bossTimesLeft}/${player().allowance('bossTimes')}`;
  }

  // ---- its hours

  private buildWindows(): { start: number; end: number }[] {
    // The hours are placed on the day of the server's clock, not the device's, and are worked out
    // anew at each call, so they move on by themselves at midnight.
    const now = Util.serverNow();
    return bossTimes().map(([from, to]) => ({ start: timeOn(now, from), end: timeOn(now, to) }));
  }

  /** What there is to look forward to. */
  private showAway(): void {
    this.hoursLbl.elements = [
      { text: getText('CARBON_BOSS_DAY') },
      { text: bossHours(), style: { textColor: HOURS } },
    ];
    const { boss } = this;
    // The first bracket of the rewards stands for them all here. An unknown boss or one without
    // rewards leaves the list empty.
    const [best] = (boss && ConfigUtil.getBossRankRewards(boss.id, boss.level)?.list) ?? [];
    this.prizeList.items = best?.prize.slice(0, PRIZES) ?? [];
  }

  secondTick(): void {
    const now = Util.serverNow();
    const hours = this.buildWindows();
    // The start belongs to the window and the end does not, so the time left is above zero
    // whenever a window is found.
    const end = hours.find(window => window.start <= now && now < window.end)?.end;
    // Without the hours.
    const left = end ? Util.formatCountdown(end - now).slice(3) : '';
    // Outside the hours the empty string wins, and the caption disappears along with the time.
    this.timeLbl.text = left && getText('CARBON_BOSS_TIME') + left;
    // The first start still to come today, or else the first of tomorrow. With hours at 12:00 and
    // 20:00, at 21:00 nothing is left today, so 12:00 plus a day gives a wait of 15 hours. This
    // relies on the hours being in ascending order.
    const next = hours.find(({ start }) => start > now)?.start ?? (hours[0]?.start ?? 0) + DAY;
    this.nextLbl.text = `${Util.formatCountdown(next - now)} 后降临`;
  }

  private rotateTip(): void {
    const { tipLbl } = this;
    tipLbl.text = getText(TIPS[this.tipIndex] as TextKey);
    // Moves on after showing, and wraps from the last tip, index 4, back to 0.
    this.tipIndex = (this.tipIndex + 1) % TIPS.length;
    // The old tween has to stop before the scale is reset, or it would go on pulling the label its
    // own way.
    stopTweens(tipLbl);
    tipLbl.scaleX = tipLbl.scaleY = 0.95;
    tween(tipLbl)
      .to({ scaleX: 1.2, scaleY: 1.2 }, 300, ease.quadOut)
      .to({ scaleX: 1, scaleY: 1 }, 300, ease.quadOut);
  }

  // ---- what the player can do

  private challenge(): void {
    const { boss } = this;
    if (!boss) return;
    battleCtrl().requestBossInfo(boss.id, ['CARBON_WIN', 'BOSS_VIEW']);
    // Keeps a second tap from sending the request again. The button comes back after a second at
    // the earliest, and then only through whenAnswered().
    this.challengeBtn.touchable = false;
    const release = () => {
      this.challengeBtn.touchable = true;
    };
    clock.after(TAP_REST, () => GameGlobal.socket.whenAnswered(release));
  }

  private inspire(): void {
    const { boss } = this;
    if (!boss) return;
    // Each time costs more, so the next tap waits until its price is to be seen.
    ask(this, {
      send: () => carbonCtrl().inspireBoss(boss.id, player().roleId),
      answer: ServerConst.MESSAGE_ID.SC_BOSS_GUWU_RESULT,
      button: this.inspireGrp.inspireBtn,
    });
  }

  private buyTimes(): void {
    this.offerTimes(TEXT.SOLD_OUT);
  }

  /**
   * Reached from the add button and from the challenge button when no attempts are left. The two
   * differ just in the text for a player who may buy no more.
   */
  private offerTimes(soldOut: number): void {
    const [item = 0, price = 0] = ConfigUtil.getParam(PARAMETER.BOSS_FIGHT_PRICE);
    const limit = player().allowance('bossBuyTimes');
    buyAttempts({ item, price, bought: carbon().bossTimesBought, limit, soldOut: codeText(soldOut) }, times =>
      carbonCtrl().buyBossTimes(times),
    );
  }

  private openRewards(): void {
    // The level goes along because the rewards are looked up by boss and level together.
    if (this.boss) GameGlobal.viewer.open('BOSS_REWARD_UI', this.boss.id, this.boss.level);
  }
}
