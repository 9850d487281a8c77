/** The server ends a battle before the screen does: a boss has fallen to others, a guild battle is over. */

import { MessageConst } from '#core/const/MessageConst';
import { arena, battleCtrl, carbon, carbonCtrl, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { Reply } from '#game/model/Reply';
import type { Battle } from '#rules/battle/Battle';
import type { BattleUI } from '../BattleUI.ts';

const { ALIEN_INVASION, ALIEN_PLANES, Boss, DEVIL_COMES, MengZhan_34, North, Union_Fight } =
  BattleConst.BATTLE_TYPE;

const WON = 0;
const LOST = 1;
const MIDDLE_OF_CLOUDS = { x: 5, y: 5 };
/** Ids of bosses begin here for those of the clouds. */
const CLOUD_BOSSES = 10_010;

export const forcedEnds = {
  /**
   * A lost connection takes the battle along. The server knows how it has ended, and brings what it gives: the player reads it once he is
   * back.
   */
  returnToIdleBattle(this: BattleUI): void {
    const { settings } = GameGlobal;
    const { battleData: battle } = this;
    arena().setBattleFlags(false);
    arena().clearMapState();
    this.battleModel.isIdleBattle = true;
    if (battle && (battle.isFinished || !settings.battleEndFlag)) this.returnToIdle();
  },

  // ---- bosses whose health the server keeps

  onBossFrameHp(this: BattleUI, bossId: number, frameId: number, hp: number): void {
    const { battleData: battle } = this;
    if (!battle || !this.isFightOf(Boss, bossId)) return;
    if (frameId === 0) {
      // Without this fight it would have so much left, so the rest was taken by others.
      const [boss] = battle.enemySide.waves[0]?.heros ?? [];
      battle.setOthersDamage((boss?.attrs[HeroConst.ATTR.CUR_HP] ?? 0) - hp);
      this.refreshBossHp();
      // Whoever has struck stands on the board as well.
      carbonCtrl().requestBossStatus();
      return;
    }
    battle.pushBossHp(frameId, hp);
    this.lastBossFrame = { frameId, hp };
  },

  /** Windows that tell of the boss ask the screen how much of the fight the player has seen. */
  watchBoss(this: BattleUI, battle: Battle): void {
    const decided = () => this.heldResults.get(Boss)?.values?.[0] ?? battle.damageToBoss;
    carbon().watchBossFight({
      bossId: battle.targetId,
      seen: () => (battle.isFinished ? decided() : battle.damageToBoss),
      total: decided,
      life: () => Math.max(0, battle.boss()?.hp ?? 0),
    });
  },

  onBossFrameCommand(this: BattleUI, bossId: number, frameId: number): void {
    if (this.isFightOf(Boss, bossId)) this.battleData?.pushInspire(frameId);
  },

  onWorldBossEnd(this: BattleUI, { bossId, result }: { bossId: number; result: number }): void {
    if (this.isFightOf(Boss, bossId)) this.endBossFight(result, true);
  },

  onDevilBossKilled(this: BattleUI, bossId: number): void {
    if (this.isFightOf(DEVIL_COMES, bossId)) this.endBossFight(WON, true);
  },

  onWatchedBattleOver(this: BattleUI): void {
    if (this.isFightOf(ALIEN_PLANES)) this.endBossFight(WON, false);
  },

  isFightOf(this: BattleUI, type: number, target?: number): boolean {
    const { battleData: battle } = this;
    return battle?.battleType === type && (target === undefined || battle.targetId === target);
  },

  /** The fight on the screen comes to the same end, once. What it has brought already stays. */
  endBossFight(this: BattleUI, result: number, leaves: boolean): void {
    const { battleData: battle, lastBossFrame } = this;
    const held = battle && this.heldResults.get(battle.battleType);
    if (!battle || held?.isForced) return;
    if (leaves) battleCtrl().leaveBattle(battle.targetId);
    const forced = { code: result, isOpen: !leaves, isForced: true };
    this.heldResults.set(battle.battleType, { rewards: [], ...held, ...forced });
    const frame = Math.max(lastBossFrame?.frameId ?? 0, battle.frameNumber);
    if (result === WON && lastBossFrame?.hp !== 0) battle.pushBossHp(frame, 0);
    else battle.pushEnd(frame, result === WON);
  },

  /** The server counts it by what it knows. */
  leaveBattle(this: BattleUI): void {
    const { battleData: battle } = this;
    if (battle && !battle.isFinished) battleCtrl().reportBattleResult(LOST, battle.battleKey);
    this.returnToIdle();
  },

  // ---- battles that are over with what they belong to

  onGuildBattleEnd(this: BattleUI): void {
    const isActive = union().battleData.battleActive;
    this.leaveBattleOf(isActive ? [MengZhan_34] : [Union_Fight, MengZhan_34]);
  },

  onArenaBattleClosed(this: BattleUI): void {
    this.leaveBattleOf([ALIEN_INVASION, ALIEN_PLANES]);
  },

  leaveBattleOf(this: BattleUI, types: readonly number[]): void {
    const { battleData: battle } = this;
    if (!battle) return;
    this.letPlayerGo();
    if (!types.includes(battle.battleType)) return;
    // The server counts it by what it knows, and lets the heroes go on.
    if (!battle.isFinished) battleCtrl().reportBattleResult(LOST, battle.battleKey);
    this.clearBattle();
    GameGlobal.messager.dispatch(MessageConst.BATTLE_END, battle, LOST);
  },

  /** What was fought for is gone: the boss in the middle of the clouds, or the north. */
  onForceEndBattle(this: BattleUI): void {
    const { battleData: battle } = this;
    const { monsterId = Number.NaN } = carbon().cloudCell(MIDDLE_OF_CLOUDS) ?? {};
    const isCloudBoss = this.isFightOf(Boss, monsterId + CLOUD_BOSSES);
    if (!battle || !(isCloudBoss || this.isFightOf(North))) return;
    if (!battle.isFinished) {
      if (isCloudBoss) battleCtrl().leaveBattle(battle.targetId);
      else battleCtrl().leaveBattleByType(North);
    }
    this.clearBattle();
    GameGlobal.messager.dispatch(MessageConst.BATTLE_END, battle, LOST);
  },

  /** The player reads it after the battle. */
  keepInvadeReport(this: BattleUI, report: Reply<'SC_ALIEN_SINGLE_RESULT'>): void {
    this.invadeLogOpener = () => GameGlobal.viewer.show('INVADE_LOG_VIEW', report);
  },
};
