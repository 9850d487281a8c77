/** A battle is over: the server says what counts, the player sees it, and what comes next begins. */
import { BattleConst } from '#core/const/BattleConst';
import { MessageConst } from '#core/const/MessageConst';
import type { ServerConst } from '#core/const/ServerConst';
import { arena, battleCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LogUtil } from '#core/utils/LogUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import type { Replies } from '#data/messages/Messages';
import { clock, type TextElement } from '#engine';
import type { Battle } from '#game/model/battle/Battle';
import type { BattleUI } from '../BattleUI.ts';
import { Presentation } from './battleKinds.ts';
import { pvpTexts } from './pvpTexts.ts';
import { countedTime } from './stepping.ts';

const { BATTLE_TYPE } = BattleConst;
const { Campaign, Tower, Boss, Union_Fight, MoShenJianLin, Animal, MengZhan_34 } = BATTLE_TYPE;

type Gain = Replies[typeof ServerConst.MESSAGE_ID.SC_BATTLE_RESULT]['rewards'][number];
/** `isExtra`: it came on top of the others. */
export type Reward = Gain & { isExtra?: boolean };
/** 0 for a victory. */
export interface HeldResult {
  code: number;
  rewards: Reward[];
}

/** Milliseconds. */
const LAST_LOOK = 600;
const BEFORE_RESULT = 500;
const LONGEST_WAIT = 20_000;
const BETWEEN_IDLE_FIGHTS = 60_000;
const MASK = 800;
/** Seconds until the result closes by itself: as a rule, and when there is something to read. */
const COUNTDOWN = 3;
const LONG_COUNTDOWN = 5;

/** Up to here, the server does not hear of fights on the way. */
const LAST_SILENT_STAGE = 10;
/** The client alone sees how these end. */
const ownResults: readonly number[] = [18, 29, 35, 38, 66];
/** The server may end these before the screen does. */
const serverEnds: readonly number[] = [Boss, Union_Fight, MengZhan_34];
/** Their result is the server's own, or a score. */
const freeResults: readonly number[] = [...serverEnds, MoShenJianLin, Animal, 35, 43, 123, 124, 125];
/** Nobody can leave their screen. */
const masked: readonly number[] = [Union_Fight, 41, 42, 43, BATTLE_TYPE.TEAM_FUBEN];

export const ending = {
  endBattle(this: BattleUI, battle: Battle): void {
    this.off('frame', this.onFrame, this);
    this.stepAccumulator = 0;
    if (!battle.isIdleFight) this.waitForResult(battle);
    const { battleType: type, targetId } = battle;
    const held = this.heldResults.get(type);
    const lastLook = this.skipped ? 0 : LAST_LOOK;
    if (held) {
      this.heldResults.delete(type);
      const show = () => this.onBattleResult(held.code, held.rewards, type);
      if (type === Boss) this.reportTimer = clock.after(LAST_LOOK, show);
      else show();
    } else if (ownResults.includes(type)) this.onBattleResult(battle.resultCode(), [], type);
    else if (battle.isIdleFight) {
      if (targetId > LAST_SILENT_STAGE) this.report(battle, 0);
    } else if (type === Campaign) this.endCampaignBattle(battle, lastLook);
    else if (type === Union_Fight) this.report(battle, LAST_LOOK);
    else if (type === MengZhan_34 || type === MoShenJianLin || type === Animal) this.report(battle, 0);
    else if (type !== Boss) this.report(battle, lastLook);
  },

  /** The story may go on first. */
  endCampaignBattle(this: BattleUI, battle: Battle, delay: number): void {
    const story = ConfigUtil.getRow('CAMPAIGN_FIG', battle.targetId)?.storyAfter;
    if (!story || this.battleModel.autoChallenge) this.report(battle, delay);
    else GameGlobal.viewer.open('DIALOG', story, () => this.report(battle, 0));
  },

  report(this: BattleUI, battle: Battle, delay: number): void {
    const { battleType, battleKey } = battle;

    const send = () => {
      if (battleType === MoShenJianLin)
        battleCtrl().reportBattleResult(
          battle.resultCode(),
          battleKey,
          battle.waveIndex,
          battle.waveClearTime,
        );
      else if (battleType === Animal) {
        const time = Math.floor(countedTime(battle) / 100) / 10;
        battleCtrl().reportBattleResult(0, battleKey, battle.resultRecord?.lostCount, time);
      } else battleCtrl().reportBattleResult(battle.resultCode(), battleKey);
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
    if (!battle.isFinished) {
      if (serverEnds.includes(type))
        this.heldResults.set(type, { code, rewards: type === Boss ? all : rewards });
      return;
    }
    if (!this.skipped && code !== battle.resultCode()) {
      if (!freeResults.includes(type)) GameGlobal.tips.tipLang('BATTLE_RESULT_ERROR');
      this.reportBattleError(battle);
    }
    if (type === Boss) for (const { itemId, count } of all) GameGlobal.tips.tipGain(itemId, count);
    if (battle.isIdleFight) {
      clock.cancel(this.resultTimer);
      this.resultTimer = clock.after(BETWEEN_IDLE_FIGHTS, () => this.finishPlayback(code, true, Campaign));
    } else this.showResult(battle, code, all, values);
    if (masked.includes(type)) clock.after(MASK, () => GameGlobal.viewer.setTouchMask(false));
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
    const texts = this.screenKind === Presentation.PLAYERS ? pvpTexts(code, type, rewards) : null;
    this.battleBanner.visible = false;
    this.resultTimer = clock.after(BEFORE_RESULT, () => {
      this.clearBackdropClips();
      const countdown = texts ? LONG_COUNTDOWN : COUNTDOWN;
      const how = [code, this.finishPlayback, this, rewards, false, type, countdown] as const;
      GameGlobal.viewer.open('CAMP_RESULT_UI', ...how, texts, battle.resultRecord, values);
    });
  },

  /** The player has seen the result. Whatever follows hears of it. */
  finishPlayback(this: BattleUI, code: number, isIdle: boolean, type: number): void {
    LogUtil.printRecord();
    const { battleData: battle, battleModel: model } = this;
    if (battle && !battle.isFinished) return;
    clock.cancel(this.resultTimer);
    if (!battle || (type && type !== battle.battleType)) return;
    const { messager } = GameGlobal;
    if (battle.bossChallenge && code === 0) model.autoContinueCount = 0;
    else if (battle.bossChallenge && ++model.autoContinueCount > model.autoContinueLimit) {
      model.autoChallenge = false;
      model.autoContinueCount = 0;
      messager.dispatch(MessageConst.FIGHT_AUTO_CHANGE);
    }
    this.clearBattle();
    this.setScreenMode(Campaign, false);
    messager.dispatch(MessageConst.BATTLE_END, battle, code, isIdle);
    const { invadeLogOpener } = this;
    this.invadeLogOpener = null;
    invadeLogOpener?.();
  },

  /** Back to where the player came from, up the next floor, or on the way again. */
  onPlaybackFinished(this: BattleUI, battle: Battle, code = 1, isIdle = false): void {
    const { model } = battleCtrl();
    if (battle.battleType !== Campaign) battleCtrl().flushReopenWindows();
    model.isIdleBattle = true;
    if (battle.battleType !== Tower || !model.towerAutoContinue) {
      battleCtrl().requestNextIdleBattle(isIdle);
      return;
    }
    model.autoContinueCount = code === 0 ? 0 : model.autoContinueCount + 1;
    if (model.autoContinueCount <= model.autoContinueLimit) {
      model.scheduleTowerContinue();
      return;
    }
    model.towerAutoContinue = false;
    model.autoContinueCount = 0;
    battleCtrl().requestNextIdleBattle(isIdle);
  },

  returnToIdle(this: BattleUI): void {
    this.clearBattle();
    this.setScreenMode(Campaign, false);
    this.battleModel.isIdleBattle = true;
    GameGlobal.viewer.setTouchMask(false);
  },

  /** Client and server have fought the same battle and seen different ends. */
  reportBattleError(this: BattleUI, battle: Battle): void {
    const { battleType, seed, targetId } = battle;
    const isLineup = this.screenKind === Presentation.PLAYERS;
    const detail = isLineup ? `fmp:${battle.lineupText(true)}|${battle.lineupText(false)}` : `id:${targetId}`;
    GameGlobal.platform.reportBattleError(player().roleId, battleType, seed, detail);
  },
};

export type Ending = typeof ending;
export type ResultTexts = readonly [headline: readonly TextElement[], score: readonly TextElement[]];
