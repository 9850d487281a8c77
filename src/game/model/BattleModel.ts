/** The battle that is fought, how it is shown, and which ones follow by themselves. */
import { BaseModel } from '#core/base/BaseModel';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, common, horcrux, player, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { session } from '#core/session';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { deviceStorage } from '#core/utils/deviceStorage';
import { LogUtil } from '#core/utils/LogUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import { GameConst } from '#data/const/GameConst';
import type { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { HOUR } from '#data/const/time';
import type { Replies } from '#data/messages/Messages';
import type { RowOf } from '#data/tables/Tables';
import { clock } from '#engine';
import type { BuffTimer } from '#rules/battle/BattleFrame';
import type { BattleHost } from '#rules/battle/BattleHost';
import type { BattleRecord } from '#rules/battle/BattleRecord';
import { battleTypeRow } from '#rules/battle/battleTypes';
import { type BattleReply, buildBattleRecord } from '#rules/battle/buildBattleRecord';
import type { BattleCtrl } from '../ctrl/BattleCtrl.ts';
import { type Barrier, unless } from './common/Barrier.ts';
import { Defeats, type Place } from './common/Defeats.ts';
import { runningSeries } from './common/Series.ts';

const { BATTLE_TYPE, IDLE_TIME_BASE } = BattleConst;
const { Campaign, Tower, LINEUP_TOWER, ALIEN_PLANES } = BATTLE_TYPE;
const { BATTLE_SPEED_2, BATTLE_SKIP } = SystemConst.FEATURE_ID;
/** Of a point that are told: multiplied and divided again, a whole number is one still. */
const PARTS = 100;
const TOO_STRONG = '对手太强，先提升战力再来挑战';

/** Row of the parameters: so many battles in a row may be lost before the next ones no longer follow. */
const MOST_LOSSES = 1869;
/** Seconds in which a player can still stop the next challenge of a boss. */
export const CHALLENGE_PAUSE = 3;
/** Milliseconds in which the player can look at the floor that was won. */
const TOWER_PAUSE = 4000;

/** What piles up while the heroes wander about. Times are milliseconds. */
export type IdleInfo = IdleReply & { receivedAt: number };
type IdleReply = Replies[typeof ServerConst.MESSAGE_ID.SC_GET_GUAJI_INFO];

export class BattleModel extends BaseModel<BattleCtrl> implements BattleHost {
  /** Of the last battle that has begun. */
  battleType = 0;
  /** What the life in it counts for: see `BattleRecord`. */
  private lifeShare = 1;
  /** The heroes wander about, or fight what they meet on the way. */
  isIdleBattle = true;
  /** Another battle is on the screen. */
  inBattle = false;
  /** What the last battle was fought for; -1 when it was none of the campaign, or of the planes. */
  campaignTargetId = 0;
  watchedBattleId = 0;
  lastStartReply: BattleReply | null = null;
  /** Whom the last battle was fought against, where only its feature knows the name. */
  lastBattleExtra = '';

  // how battles go on; see `BattleHost`
  private readonly holders = new Set<unknown>();
  /** By developers. */
  stopped = false;
  /** A god's skill is being shown. */
  skillPause = false;
  debugSpeed = 1;
  instantMode = false;
  simulationEnabled = true;

  /** Developers can keep the heroes from meeting anybody. */
  idleHalted = false;
  /** The boss of the stage is challenged as soon as that is possible. */
  autoChallenge = false;
  /** It was so when the guild battle began, and will be so again after it. */
  isAutoSuspended = false;
  /** Seconds for which it has been possible. */
  autoChallengeCounter = 0;
  /** Won floors of the tower lead to the next one. */
  towerAutoContinue = false;
  autoContinueCount = 0;
  /** Time of the server at which the pause before the next floor has begun; 0 outside of one. */
  towerTimerStart = 0;
  private towerTimer: number | null = null;

  idleInfo: IdleInfo | null = null;
  private idleFullQueued = false;
  private storedSpeed = 1;
  private readonly opponentServers: { playerId: number; serverId: number }[] = [];

  /** Of the sides of a recorded battle. */
  attackerName = '';
  defenderName = '';
  /** The second team of a chaotic battle fights. */
  chaoticSecondPhase = false;

  override init(): void {
    this.storedSpeed = deviceStorage.get(GameConst.STORAGE_KEY.BATTLE_SPEED) === '2' ? 2 : 1;
  }

  // ---- what a battle asks for

  readonly getRow: BattleHost['getRow'] = (table, key) => ConfigUtil.getTable(table)?.[key];
  readonly trace = LogUtil.record;

  onSiteBuffs(): void {
    GameGlobal.messager.dispatch(MessageConst.BATTLE_SITE_BUFFS);
  }

  onBuffTimers(timers: BuffTimer[]): void {
    GameGlobal.messager.dispatch(MessageConst.BUFF_COUNT_DOWN, timers);
  }

  // ---- pauses

  /** The battle stands still as long as anybody holds it. */
  get paused(): boolean {
    return this.stopped || this.holders.size > 0;
  }
  /** `holder` is whatever releases it again. */
  hold(holder: unknown): void {
    this.holders.add(holder);
  }
  release(holder: unknown): void {
    this.holders.delete(holder);
  }
  releaseAll(): void {
    this.holders.clear();
    this.skillPause = false;
  }

  // ---- the beginning

  /** Nothing for a battle without attackers. */
  buildBattleRecord(reply: BattleReply): BattleRecord | undefined {
    const { battleType, targetId, bossFlag } = reply;
    // What the heroes meet on their way is no other battle that the player wants.
    if (battleType !== Campaign || bossFlag) this.cancelAutoForType(battleType);
    this.lastStartReply = ToolUtil.deepCopy(reply);
    const record = buildBattleRecord(reply);
    if (!record) return undefined;
    this.campaignTargetId = battleType === Campaign ? targetId : -1;
    this.watchedBattleId = battleType === ALIEN_PLANES ? targetId : -1;
    this.isIdleBattle = battleType === Campaign && !bossFlag;
    this.battleType = battleType;
    this.lifeShare = record.lifeShare;
    this.isSeriesFight = !this.isIdleBattle && runningSeries()?.type === battleType;
    return record;
  }

  /** Points of a battle, be they life, damage or healing, as players know them from the pages of their heroes. */
  toldLife(points: number): number {
    return Math.round((points / this.lifeShare) * PARTS) / PARTS;
  }

  /** The boss stands alone, larger than others. */
  isBossFightType(): boolean {
    return battleTypeRow(this.battleType).boss !== undefined;
  }

  // ---- speed and skipping

  /** 1 or 2. It only lets the screen show things faster. */
  get playerSpeed(): number {
    if (!this.isSpeedFeatureOpen()) this.storedSpeed = 1;
    return this.speedAllowedForType(this.battleType) ? this.storedSpeed : 1;
  }
  set playerSpeed(speed: number) {
    this.storedSpeed = speed;
    deviceStorage.set(GameConst.STORAGE_KEY.BATTLE_SPEED, String(speed));
    GameGlobal.messager.dispatch(MessageConst.BATTLE_CHANGE_SPEED, speed);
  }

  togglePlayerSpeed(): void {
    this.playerSpeed = this.storedSpeed === 1 ? 2 : 1;
  }

  speedAllowedForType(type: number): boolean {
    return this.typeRow(type)?.speed === 1;
  }
  skipAllowedForType(type: number): boolean {
    return this.typeRow(type)?.skip === 1;
  }
  private typeRow(type: number): RowOf<'BATTLE_FIG'> | undefined {
    return this.getRow('BATTLE_FIG', type);
  }

  isSpeedFeatureOpen(): boolean {
    return common().isSystemOpen(BATTLE_SPEED_2);
  }
  isSkipFeatureOpen(): boolean {
    return common().isSystemOpen(BATTLE_SKIP);
  }

  // ---- battles that follow by themselves

  get isChallengeDue(): boolean {
    return this.autoChallenge && this.autoChallengeCounter >= CHALLENGE_PAUSE;
  }

  /** The fight on the screen, or the last one there, has followed by itself. */
  isSeriesFight = false;

  /** Whoever leaves the heroes to fight on alone does something else, and is not called away for each result. */
  isWatched(type = this.battleType): boolean {
    // What the victory has opened is greeted in the same moment, and shows again below the result.
    const isOnScreen = ['BATTLE_UI', 'FEATURE_UNLOCK'].includes(GameGlobal.viewer.topViewId());
    return (type !== Campaign && !this.isSeriesFight) || isOnScreen;
  }

  /**
   * What keeps the player from a fight of that type: another one that he has begun himself. A series makes way for any but
   * its own.
   */
  barrierToBegin(type = 0, otherwise?: string): Barrier | undefined {
    const makesWay = this.isSeriesFight && type !== this.battleType;
    return unless(this.isIdleBattle || makesWay, this.whyBusy(otherwise));
  }

  /** A series goes on until it is stopped, so its name helps. */
  whyBusy(otherwise = getText('BATTLE_FIGHTING')): string {
    const series = runningSeries();
    return series ? getText('SERIES_RUNS', series.name) : otherwise;
  }

  get autoContinueLimit(): number {
    return ConfigUtil.getParam(MOST_LOSSES, 0);
  }

  /** Counts the defeats of a series. After too many in a row it is over, and the count begins anew. */
  mayContinue(won: boolean): boolean {
    this.autoContinueCount = won ? 0 : this.autoContinueCount + 1;
    if (this.autoContinueCount <= this.autoContinueLimit) return true;
    const series = runningSeries();
    if (series) GameGlobal.tips.say(getText('SERIES_ENDS', series.name));
    this.autoContinueCount = 0;
    return false;
  }

  scheduleTowerContinue(): void {
    if (!this.towerAutoContinue || this.towerTimer !== null) return;
    this.towerTimerStart = Util.serverNow();
    this.towerTimer = session.after(TOWER_PAUSE, this.climbOn, this);
  }

  private climbOn(): void {
    this.cancelTowerTimer();
    const next = carbon().nextTowerFloor();
    if (!this.isIdleBattle || this.ctrl.awaitsBattle || !next) {
      this.towerAutoContinue = false;
      return;
    }
    this.autoChallenge = false;
    const windows = GameGlobal.viewer.getView('TOWER_VIEW') ? (['CARBON_WIN', 'TOWER_VIEW'] as const) : [];
    this.ctrl.startBattle(Tower, next.floor, next.isBoss ? 1 : 0, 0, undefined, windows);
  }

  cancelTowerTimer(): void {
    clock.cancel(this.towerTimer);
    this.towerTimer = null;
    this.towerTimerStart = 0;
  }

  /** Before the player is led elsewhere. */
  stopAutoBattles(): void {
    this.autoChallenge = false;
    this.stopSeries();
    GameGlobal.messager.dispatch(MessageConst.FIGHT_AUTO_CHANGE);
  }

  /** Floors and levels that follow by themselves. */
  stopSeries(): void {
    this.stopClimb();
    carbon().stopLineupAutoChallenge();
  }

  /** A battle of another kind ends the climb. */
  cancelAutoForType(type: number): void {
    if (type !== Tower) this.stopClimb();
    if (type !== LINEUP_TOWER) carbon().stopLineupAutoChallenge();
  }

  private stopClimb(): void {
    this.towerAutoContinue = false;
    this.cancelTowerTimer();
  }

  // ---- defeats

  private readonly defeats = new Defeats();

  /** A fight is over that the player has begun there. */
  noteEnd(places: readonly Place[], won: boolean): void {
    this.defeats.note(places, won, player().profileValue);
  }

  /** What speaks against another fight there: whoever wants to may try, but nobody is led to it. */
  barrierToWin(place: Place): Barrier | undefined {
    return unless(!this.defeats.awaitAt(place, player().profileValue), TOO_STRONG);
  }

  // ---- idle earnings

  /** Milliseconds. */
  get idleMaxAccumulationMs(): number {
    return IDLE_TIME_BASE + horcrux().getDurationBonusMs();
  }

  /** Milliseconds since the earnings were last taken, or since the server has told of them; 0 before that. */
  get idleTime(): number {
    const { idleStart = 0, receivedAt = Util.serverNow() } = this.idleInfo ?? {};
    return Util.serverNow() - (idleStart || receivedAt);
  }

  /** It is worth taking them before anything is bought. */
  hasEarnedMuch(): boolean {
    return this.idleInfo !== null && this.idleTime >= HOUR;
  }

  setIdleInfo(reply: IdleReply): void {
    this.idleInfo = { ...reply, idleStart: reply.idleStart * 1000, receivedAt: Util.serverNow() };
    this.checkIdleFull();
  }

  /** Once in a run of the game, the player is told that no more will fit: it is the richest window of a morning, so it comes first. */
  private checkIdleFull(): void {
    if (this.idleFullQueued) return;
    this.idleFullQueued = true;
    if (this.idleTime < this.idleMaxAccumulationMs) return;
    const open = () => void GameGlobal.viewer.open('GUAJI_INFO_VIEW');
    GameGlobal.messager.dispatch(MessageConst.AUTO_POPUP_FUNC, open);
  }

  // ---- opponents of other servers

  rememberOpponentServer(playerId: number, serverId: number): void {
    this.opponentServers.push({ playerId, serverId });
  }

  /** Each entry is good for one question; 0 without one. */
  takeOpponentServer(playerId: number): number {
    const place = this.opponentServers.findIndex(entry => entry.playerId === playerId);
    return place < 0 ? 0 : (this.opponentServers.splice(place, 1)[0]?.serverId ?? 0);
  }

  guildMemberServer(memberId: number): number {
    const label = union().battleMemberLabel(memberId);
    return Number.parseInt(ToolUtil.serverPart(label), 10) || 0;
  }
}
