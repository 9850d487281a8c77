/** A battle is over: the server says what counts, the player sees it, and what comes next begins. */

import { MessageConst } from '#core/const/MessageConst';
import { arena, battleCtrl, battles, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { LogUtil } from '#core/utils/LogUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { BattleConst } from '#data/const/BattleConst';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { clock, type TextElement } from '#engine';
import { battlePlan, listsRewards, type Reward } from '#game/ctrl/battle/battlePlans';
import type { Battle } from '#rules/battle/Battle';
import { battleTypeRow, Presentation } from '#rules/battle/battleTypes';
import type { BattleUI } from '../BattleUI.ts';
import { opponentName } from '../fighterLook.ts';
import { tellingResult } from '../result/CampaignResultUI.ts';

const { ALIEN_INVASION, ALIEN_PLANES, Boss, Campaign } = BattleConst.BATTLE_TYPE;
const { CHAOTIC_BATTLE, DEVIL_COMES, Tower } = BattleConst.BATTLE_TYPE;

type Gain = Replies[typeof ServerConst.MESSAGE_ID.SC_BATTLE_RESULT]['rewards'][number];
/** 0 for a victory. */
export interface HeldResult {
  code: number;
  rewards: Reward[];
  values?: readonly number[];
  /** What it brings is still to come. */
  isOpen?: boolean;
  /** The server has ended the battle on the screen. */
  isForced?: boolean;
}
/** Two lines above the rewards. */
export type ResultTexts = readonly [headline: readonly TextElement[], score: readonly TextElement[]];

/** Milliseconds. */
const LAST_LOOK = 600;
const BEFORE_RESULT = 500;
const LONGEST_WAIT = 20_000;
const BETWEEN_IDLE_FIGHTS = 60_000;
const MASK = 800;
/** Seconds until the result closes by itself: as a rule, and when it tells of another player. */
const COUNTDOWN = 3;
const LONG_COUNTDOWN = 5;

const OUTCOME = 0xb39977;
/** Of these, a report of different ends names the target. */
const TOLD_BY_TARGET: readonly number[] = [Campaign, Tower, Boss, DEVIL_COMES, ALIEN_PLANES, CHAOTIC_BATTLE];
/** Up to here, the server does not hear of fights on the way. */
const LAST_SILENT_STAGE = 10;

export const ending = {
  endBattle(this: BattleUI, battle: Battle): void {
    this.off('frame', this.onFrame, this);
    this.stepAccumulator = 0;
    this.refreshBossHp();
    if (!battle.isIdleFight) {
      battleCtrl().leftWindows.fetch();
      this.prepareRoadTexts();
      if (battle.resultCode() !== 0) this.prepareDefeat();
      this.waitForResult(battle);
    }
    const { battleType: type } = battle;
    const { report } = battleTypeRow(type);
    const held = this.heldResults.get(type);
    if (held && !held.isOpen) {
      this.heldResults.delete(type);
      const show = () => this.onBattleResult(held.code, held.rewards, type, [], held.values);
      if (type === Boss) this.reportTimer = clock.after(LAST_LOOK, show);
      else show();
    } else if (report === 'never') this.onBattleResult(battle.resultCode(), [], type);
    else if (battle.isIdleFight) {
      if (battle.targetId > LAST_SILENT_STAGE) this.report(battle, 0);
    } else if (report !== 'awaited' && !battlePlan(type).beforeReport?.(battle, () => this.report(battle, 0)))
      this.report(battle, report === 'now' || (report !== 'look' && this.skipped) ? 0 : LAST_LOOK);
  },

  report(this: BattleUI, battle: Battle, delay: number): void {
    const send = () => {
      const {
        result = battle.resultCode(),
        round,
        time,
      } = battlePlan(battle.battleType).score?.(battle) ?? {};
      battleCtrl().reportBattleResult(result, battle.battleKey, round, time);
    };
    clock.cancel(this.reportTimer);
    if (delay > 0) this.reportTimer = clock.after(delay, send);
    else send();
  },

  /** Without one, the heroes go on their way. */
  waitForResult(this: BattleUI, battle: Battle): void {
    clock.cancel(this.leftoverTimer);
    this.leftoverTimer = clock.after(LONGEST_WAIT, () => {
      if (this.battleData !== battle) return;
      this.returnToIdle();
      battleCtrl().flushReopenWindows();
      arena().setBattleFlags(false, battle.battleType);
      battleCtrl().requestNextIdleBattle();
    });
  },

  /** Also of battles that still run on the screen, and of others that are long gone. */
  onBattleResult(
    this: BattleUI,
    code: number,
    rewards: Reward[],
    type: number,
    extras: readonly Gain[] = [],
    values: readonly number[] = [],
  ): void {
    clock.cancel(this.leftoverTimer);
    const { battleData: battle } = this;
    if (!battle || (type !== battle.battleType && !(battle.isIdleFight && type === 0))) return;
    const all: Reward[] = [...rewards, ...extras.map(extra => ({ ...extra, isExtra: true }))];
    if (!battle.isIdleFight && battles().isWatched(type) && listsRewards(type, code === 0))
      GameGlobal.tips.leaveGains(all.map(({ itemId }) => itemId));
    if (!battle.isFinished) {
      if (battleTypeRow(type).endsEarly)
        this.heldResults.set(type, { code, rewards: type === Boss ? all : rewards, values });
      return;
    }
    if (!this.skipped && code !== battle.resultCode()) {
      // What counts in scored fights is the damage: the boss stays alive, and the server calls it a win.
      if (!battleTypeRow(type).isScored) GameGlobal.tips.say(getText('BATTLE_RESULT_ERROR'));
      this.reportBattleError(battle);
    }
    if (type === Boss) for (const { itemId, count } of all) GameGlobal.tips.tipGain(itemId, count);
    if (battle.isIdleFight) {
      clock.cancel(this.resultTimer);
      this.resultTimer = clock.after(BETWEEN_IDLE_FIGHTS, () => this.finishPlayback(code, true, Campaign));
    } else this.showResult(battle, code, all, values);
    if (this.isHolding) this.maskTimer = clock.after(MASK, () => this.letPlayerGo());
    if (ToolUtil.pairTestRunning) ToolUtil.nextPairTest();
  },

  showResult(
    this: BattleUI,
    battle: Battle,
    code: number,
    rewards: Reward[],
    values: readonly number[],
  ): void {
    const { battleType: type } = battle;
    if (ToolUtil.pairTestRunning) {
      this.finishPlayback(code, false, type);
      return;
    }
    const texts =
      this.screenKind === Presentation.PLAYERS ? resultSummaryLines(type, code === 0, rewards) : null;
    this.battleBanner.visible = false;
    const { end } = battlePlan(type);
    const countdown = texts ? LONG_COUNTDOWN : COUNTDOWN;
    const told = {
      code,
      onClosed: this.finishPlayback,
      owner: this,
      rewards,
      type,
      countdown,
      texts,
      values,
    };
    const record = battle.resultRecord;
    if (!end) GameGlobal.viewer.prepare('CAMP_RESULT_UI')?.expect(...tellingResult({ ...told, record }));
    this.afterLastBlow(() => {
      battleCtrl().forgetEnd();
      // The tabs are free again, whatever the player does with the result.
      if (battleTypeRow(type).locks) arena().setBattleFlags(false, type);
      this.clearBackdropClips();
      if (end) {
        const result = { type, target: battle.targetId, won: code === 0, rewards, values };
        end(battle, result, () => this.finishPlayback(code, false, type));
        return;
      }
      const isSeen = battles().isWatched(type);
      const seen = tellingResult({ ...told, record: battle.resultRecord });
      GameGlobal.viewer.open('CAMP_RESULT_UI', ...seen);
      // Nobody is called away from what he does: there the result waits for its time behind it.
      if (!isSeen) GameGlobal.viewer.sendBack('CAMP_RESULT_UI');
    });
  },

  afterLastBlow(this: BattleUI, next: () => void): void {
    this.resultTimer = clock.after(BEFORE_RESULT, next);
  },

  /** The player has seen the result. Whatever follows hears of it. */
  finishPlayback(this: BattleUI, code: number, isIdle: boolean, type: number): void {
    LogUtil.printRecord();
    const { battleData: battle } = this;
    if (battle && !battle.isFinished) return;
    clock.cancel(this.resultTimer);
    if (!battle || (type && type !== battle.battleType)) return;
    this.isBackOnRoad = !isIdle;
    this.clearBattle(true);
    this.setScreenMode(Campaign, false);
    GameGlobal.messager.dispatch(MessageConst.BATTLE_END, battle, code, isIdle);
    if (type !== ALIEN_PLANES && type !== ALIEN_INVASION) return;
    const { invadeLogOpener } = this;
    this.invadeLogOpener = null;
    invadeLogOpener?.();
  },

  /** Back to where the player came from, on to the next battle of a series, or on the way again. */
  onPlaybackFinished(this: BattleUI, battle: Battle, code = 1, isIdle = false): void {
    const ctrl = battleCtrl();
    const plan = battlePlan(battle.battleType);
    if (!battle.isIdleFight)
      ctrl.model.noteEnd(
        battle.battleType === Campaign ? ['STAGES'] : (ctrl.reopenWindows ?? []),
        code === 0,
      );
    if (battle.battleType !== Campaign) {
      ctrl.reopenWindows = plan.back?.() ?? ctrl.reopenWindows;
      ctrl.flushReopenWindows();
    }
    ctrl.model.isIdleBattle = true;
    if (!plan.next?.(code === 0, battle)) ctrl.requestNextIdleBattle(isIdle);
  },

  returnToIdle(this: BattleUI): void {
    this.clearBattle();
    this.setScreenMode(Campaign, false);
    this.battleModel.isIdleBattle = true;
    this.letPlayerGo();
  },

  letPlayerGo(this: BattleUI): void {
    clock.cancel(this.maskTimer);
    this.isHolding = false;
    GameGlobal.viewer.setTouchMask(false);
  },

  /** Client and server have fought the same battle and seen different ends. */
  reportBattleError(this: BattleUI, battle: Battle): void {
    const { battleType, seed, targetId } = battle;
    const isLineup = this.screenKind === Presentation.PLAYERS || battleType === ALIEN_INVASION;
    const lineups = isLineup ? `fmp:${battle.lineupText(true)}|${battle.lineupText(false)}` : '';
    const detail = TOLD_BY_TARGET.includes(battleType) ? `id:${targetId}` : lineups;
    GameGlobal.platform.reportBattleError(player().roleId, battleType, seed, detail);
  },
};

/** Who has fought whom, and what it was worth. */
function resultSummaryLines(type: number, won: boolean, rewards: Reward[]): ResultTexts {
  const outcome = { text: won ? '战胜了 ' : '败给了 ', style: { textColor: OUTCOME } };
  return [[outcome, { text: opponentName() }], battlePlan(type).scoreLine?.(won, rewards) ?? []];
}
