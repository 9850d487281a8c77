/** Starts battles and reports how they end, and brings back the windows that they have interrupted. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { arena, carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { CONNECTION_ENDS, tell } from '#core/news';
import { session } from '#core/session';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { LogUtil } from '#core/utils/LogUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Replies, Requests } from '#data/messages/Messages';
import { clock } from '#engine';
import type { CombatantRecord } from '#rules/battle/BattleRecord';
import { buildMonsterRecord } from '#rules/battle/buildBattleRecord';
import { createSeededRandom, type Draw } from '#rules/battle/createSeededRandom';
import { BattleModel } from '../model/BattleModel.ts';
import { isFree } from '../model/common/Barrier.ts';
import { runningSeries } from '../model/common/Series.ts';
import { MainScene } from '../scene/MainScene.ts';
import { BattleHeroUI } from '../view/battle/BattleHeroUI.ts';
import { HeadBuffItem } from '../view/battle/buffs/HeadBuffItem.ts';
import { battleCommands } from './battle/battleCommands.ts';
import { battlePlan, listsRewards } from './battle/battlePlans.ts';
import { LeftWindows } from './battle/LeftWindows.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.BATTLE]: BattleCtrl;
  }
}

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;
const { Arena_HuiFang, Campaign } = BattleConst.BATTLE_TYPE;

/** Milliseconds in which the same battle is not asked for again. */
const PATIENCE = 2000;
/** And for which the heroes wait on the road for a battle that was asked for. */
const LONGEST_WAIT = 10_000;

const USUAL_FIGHTERS = 12;
/** Over their heads. */
const USUAL_BUFFS = 36;

type BattleEnd = Replies[typeof ID.SC_BATTLE_RESULT];

/** Seconds. */
const TIME_TO_READ = 10;
const INTERRUPTED_BATTLE = '中断的战斗已分出胜负';

/** Of a battle that a window begins. */
export interface Challenge {
  /** The windows that make room for it and come back after it, a page of the main screen first; others would lie above it. */
  back: ViewId | readonly ViewId[];
  /** Another player, whom the result names. */
  opponent?: string;
  /** Of a battle that can follow by itself. */
  type?: number;
}

export class BattleCtrl extends BaseCtrl<BattleModel> {
  onIdleInfo = this.keep(ID.SC_GET_GUAJI_INFO, reply => this.model.setIdleInfo(reply), M.GUAJI_INFO_CHANGE);

  /** Windows that go away when the next battle begins, and come back after it. */
  reopenWindows: readonly ViewId[] | null = null;
  set reopenWindow(id: ViewId) {
    this.reopenWindows = [id];
  }
  /** A battle was asked for and has not begun: what its refusal brings back. */
  private asked: { readonly request: number; readonly undo: () => void; readonly at: number } | null = null;
  /** What `reopenWindows` showed. */
  readonly leftWindows = new LeftWindows();
  /** Back in the game, and in no other battle since. While the heroes fought alone, the player was away. */
  private cutOff: 'watching' | 'away' | null = null;
  private idleTimer = 0;
  /** The last challenge of a window. */
  private lastAsked = { question: '', until: 0 };
  /** Those that have left the screen, to be used again. */
  private readonly heroViews: BattleHeroUI[] = [];
  /** They still bear what was on the fighter. */
  private readonly leftViews: BattleHeroUI[] = [];
  /** With those on the screen. */
  private heroViewCount = 0;
  private readonly headBuffItems: HeadBuffItem[] = [];

  override init(): void {
    this.initModel(BattleModel);
    const { messager, socket } = GameGlobal;
    socket.addListener(ID.SC_BATTLE_DATA, this.onBattleStart, this);
    socket.addListener(ID.SC_BATTLE_RESULT, this.onBattleResult, this);
    socket.addListener(ID.SC_BATTLE_READY, this.onBattleAck, this);
    socket.addListener(ID.SC_BATTLE_DEF_HERO, this.onStateSync, this);
    socket.addListener(ID.SC_BATTLE_UPDATE_ACTION, this.onFrameCommand, this);
    socket.addListener(ID.SC_SYS_ERROR, this.onRefused, this);
    messager.addListener(M.TEST_BATTLE, this.onDebugCommand, this);
    for (const event of CONNECTION_ENDS) messager.addListener(event, this.forgetAsked, this);
  }

  // ---- battles

  /**
   * A window begins a battle. Tells whether it was asked for: while the player fights elsewhere, a tip says so. A series ends
   * with it; what its last fight has won, the server brings.
   */
  challenge(type: number, id: number, how: Challenge & { isBoss?: boolean }): boolean {
    const request = { type, id, bossFlag: how.isBoss ? 1 : 0, autoFlag: 0 };
    return this.challengeBy(ID.CS_BATTLE_CAMPAIGN, request, { ...how, type });
  }

  /** Likewise, for features whose battles begin with a request of their own. */
  challengeBy<Id extends keyof Requests>(id: Id, request: Requests[Id], how: Challenge): boolean {
    if (!isFree(this.model.barrierToBegin(how.type))) return false;
    // A second tap costs no second attempt.
    const question = `${id} ${JSON.stringify(request)}`;
    if (this.lastAsked.question === question && clock.now < this.lastAsked.until) return false;
    this.lastAsked = { question, until: clock.now + PATIENCE };
    this.followBy(id, request, how);
    return true;
  }

  /** The next fight of a run: it takes the place of the one that is over, and nobody has to be free for it. */
  followBy<Id extends keyof Requests>(
    id: Id,
    request: Requests[Id],
    { back, opponent = '' }: Challenge,
  ): void {
    this.expectBattle(id, back, opponent);
    GameGlobal.socket.order(() => GameGlobal.socket.send(id, request));
  }

  /** The player has asked for one that has not begun. */
  get awaitsBattle(): boolean {
    return this.asked !== null && clock.now - this.asked.at < LONGEST_WAIT;
  }

  /** A refusal brings back what was there before the first of several attempts. */
  private expectBattle(request: number, reopen: ViewId | readonly ViewId[] | null, extra?: string): void {
    const { model, reopenWindows } = this;
    const { lastBattleExtra } = model;
    const undo = () => {
      this.reopenWindows = reopenWindows;
      model.lastBattleExtra = lastBattleExtra;
    };
    this.asked = { request, undo: this.asked?.undo ?? undo, at: clock.now };
    this.reopenWindows = typeof reopen === 'string' ? [reopen] : reopen;
    if (extra !== undefined) model.lastBattleExtra = extra;
    MainScene.setBackground(0);
  }

  private onRefused({ code, request }: Replies[typeof ID.SC_SYS_ERROR]): void {
    if (code !== 0 && request === this.asked?.request) this.forgetAsked();
  }

  /** It will not begin. */
  forgetAsked(): void {
    this.asked?.undo();
    this.asked = null;
    this.lastAsked.until = 0;
  }

  /** `extra` names whom it is fought against; `reopen` are the windows that come back afterwards. */
  startBattle(
    type: number,
    id: number,
    bossFlag = 0,
    autoFlag = 0,
    extra?: string,
    reopen: ViewId | readonly ViewId[] | null = null,
  ): void {
    this.expectBattle(ID.CS_BATTLE_CAMPAIGN, reopen, extra);
    this.sendStart({ type, id, bossFlag, autoFlag });
  }

  sendStart(request: Requests[typeof ID.CS_BATTLE_CAMPAIGN]): void {
    GameGlobal.socket.order(() => GameGlobal.socket.send(ID.CS_BATTLE_CAMPAIGN, request));
  }

  /**
   * The heroes go on: against the boss when it is challenged by itself and its time has come, else against the next ones. A
   * battle that the player has asked for comes first.
   */
  requestNextIdleBattle(auto = false): void {
    clock.cancel(this.idleTimer);
    if (this.awaitsBattle) {
      this.idleTimer = session.after(
        PATIENCE,
        () => this.model.isIdleBattle && this.requestNextIdleBattle(auto),
      );
      return;
    }
    const id = carbon().getCurrentStageId();
    const isBossNext = this.model.isChallengeDue && carbon().canChallengeStage();
    if (id === 0 || (!isBossNext && this.model.idleHalted)) return;
    this.sendStart({ type: Campaign, id, bossFlag: isBossNext ? 1 : 0, autoFlag: auto ? 1 : 0 });
  }

  /** `result` is 0 for a victory. Some battle types count rounds and time too. */
  reportBattleResult(result: number, battleKey: number, round = 0, time = 0): void {
    GameGlobal.socket.send(ID.CS_BATTLE_END_RESULT, { result, battleKey, round, time });
  }

  leaveBattle(targetId: number): void {
    GameGlobal.socket.send(ID.CS_BATTLE_QUIT, { id: targetId });
  }

  leaveBattleByType(battleType: number): void {
    GameGlobal.socket.send(ID.CS_BATTLE_BOSS_END, { battleType });
  }

  /** Begins a fight with a boss that all players share. `back` are the windows that come back afterwards. */
  requestBossInfo(bossId: number, back: readonly ViewId[] = []): boolean {
    return this.challengeBy(ID.CS_BATTLE_BOSS, { bossId }, { back });
  }

  requestLineup(targetId: number, battleType: number): void {
    const kept = this.model.takeOpponentServer(targetId);
    const serverId = battlePlan(battleType).serverOf?.(targetId) ?? kept;
    GameGlobal.socket.send(ID.CS_BATTLE_GET_DEF_HERO, { id: targetId, battleType, serverId });
  }

  private onBattleStart(reply: Replies[typeof ID.SC_BATTLE_DATA]): void {
    const { model } = this;
    const { battleType: type, bossFlag } = reply;
    if (LogUtil.recording || ToolUtil.pairTestRunning || ToolUtil.battleLogSwitch) LogUtil.recordBuffer = '';
    if (type !== Campaign) this.stopAutoChallenge();
    else if (bossFlag) model.autoChallengeCounter = 0;

    this.forgetEnd();
    const record = model.buildBattleRecord(reply);
    if (!record) return;
    if (!model.isIdleBattle) this.asked = this.cutOff = null;
    GameGlobal.messager.dispatch(M.BATTLE_GET_DATA, record);
    this.reopenWindows = battlePlan(type).windows?.() ?? this.reopenWindows;
    arena().setBattleFlags(true, type);
    if (!this.reopenWindows || type === Campaign) return;
    // Not all of them need to be open.
    const open = this.reopenWindows.flatMap(id => GameGlobal.viewer.getView(id) ?? []);
    this.leftWindows.note(open);
    for (const view of open) {
      if (view.outlastsBattles) view.hide();
      else view.close();
    }
    GameGlobal.messager.dispatch(M.SHOW_BATTLE_UI, { type });
  }

  /** Of the campaign, only battles against a boss count as such. */
  private onBattleResult(reply: Replies[typeof ID.SC_BATTLE_RESULT]): void {
    const { result, rewards, bossFlag, extraRewards, extraValues } = reply;
    const type = reply.type === Campaign && !bossFlag ? 0 : reply.type;
    const isEnd = type !== 0 && type !== Arena_HuiFang;
    if (isEnd) this.unseenEnd = reply;
    tell(M.BATTLE_CHECK_SUCCESS, result, rewards, type, extraRewards, extraValues);
    if (!isEnd || !this.cutOff) return;
    this.tellUnseenEnd();
    // While it was still to come, the server sent nobody else to the road.
    if (this.model.isIdleBattle) this.requestNextIdleBattle();
  }

  /** How the last battle has ended, until the player has seen it. Some are told as they begin, and the game may be closed then. */
  private get unseenEnd(): BattleEnd | null {
    return LocalDataUtil.getRoleValue<BattleEnd | null>('UNSEEN_BATTLE_END', null);
  }
  private set unseenEnd(end: BattleEnd | null) {
    LocalDataUtil.setRoleValue('UNSEEN_BATTLE_END', end);
  }

  get hasUnseenEnd(): boolean {
    return this.unseenEnd !== null;
  }

  /** The player sees it now, or doesn't want to any more. */
  forgetEnd(): void {
    if (this.unseenEnd) this.unseenEnd = null;
  }

  /**
   * Whoever was cut off from a battle, by a lost line or by closing the game, reads how it has ended and what it has brought. The server
   * may tell it only after he is back.
   */
  onReturn(isWatching: boolean): void {
    this.cutOff = isWatching ? 'watching' : 'away';
    this.tellUnseenEnd();
  }

  private tellUnseenEnd(): void {
    const { cutOff, unseenEnd: end } = this;
    this.forgetEnd();
    if (!end || cutOff !== 'watching') return;
    const rewards = [...end.rewards, ...end.extraRewards.map(extra => ({ ...extra, isExtra: true }))];
    // Points and ranks come among them, for those who know how they stood before.
    const goods = rewards.filter(({ itemId }) => itemId > 0);
    if (listsRewards(end.type, end.result === 0))
      GameGlobal.tips.leaveGains(goods.map(({ itemId }) => itemId));
    const texts = [[{ text: INTERRUPTED_BATTLE }], []] as const;
    const { extraValues: values, result: code, type } = end;
    const told = [null, null, goods, false, type, TIME_TO_READ, texts, null, values] as const;
    GameGlobal.viewer.open('CAMP_RESULT_UI', code, ...told);
  }

  private onBattleAck(): void {}

  private onStateSync(reply: Replies[typeof ID.SC_BATTLE_DEF_HERO]): void {
    GameGlobal.messager.dispatch(M.BATTLE_CHANGE_DEF_NAME, reply);
  }

  private onFrameCommand(reply: Replies[typeof ID.SC_BATTLE_UPDATE_ACTION]): void {
    GameGlobal.messager.dispatch(M.BATTLE_ACTION_UPDATE, reply);
  }

  // ---- around battles

  flushReopenWindows(): void {
    if (this.reopenWindows) GameGlobal.messager.dispatch(M.RETURN_MODULE);
    this.reopenWindows = null;
    this.leftWindows.returned();
  }

  /** Before the player is led elsewhere. The last fight is decided already, and the server brings what it has won. */
  leaveSeries(): void {
    this.model.stopAutoBattles();
    if (this.model.isIdleBattle || !this.model.isSeriesFight) return;
    GameGlobal.viewer.getView('BATTLE_UI')?.leaveBattle();
    this.requestNextIdleBattle();
  }

  stopAutoChallenge(): void {
    if (!this.model.autoChallenge) return;
    this.model.autoChallenge = false;
    GameGlobal.messager.dispatch(M.FIGHT_AUTO_CHANGE);
  }

  /** For as long as guilds fight each other. */
  suspendAutoChallenge(): void {
    const { model } = this;
    if (!model.autoChallenge) return;
    model.isAutoSuspended = true;
    this.stopAutoChallenge();
    GameGlobal.tips.say(getText('SERIES_WAITS', getText('GUILD_CONTEST')));
  }

  resumeAutoChallenge(): void {
    const { model } = this;
    if (!model.isAutoSuspended) return;
    model.isAutoSuspended = false;
    // The player may have begun another series meanwhile.
    if (runningSeries()) return;
    model.autoChallenge = true;
    GameGlobal.messager.dispatch(M.FIGHT_AUTO_CHANGE);
  }

  createSeededRandom(seed: number): Draw {
    return createSeededRandom(seed, LogUtil.record);
  }

  /** For monsters that join a battle while it runs. */
  buildMonsterRecord([pos, id]: readonly [pos: number, monster: number]): CombatantRecord {
    return buildMonsterRecord(pos, id, ConfigUtil.getField('MONSTER_FIG', id, 'attrs', []));
  }

  // ---- what battles are shown with

  /** For a fighter of a side of that kind; who the boss is and whose side it is, where somebody is. */
  acquireHeroView(
    record: CombatantRecord,
    sideKind: number,
    isEnemy: boolean,
    bossConfigId?: number,
    ownerRoleId?: number,
  ): BattleHeroUI {
    const view = this.heroViews.shift() ?? this.leftViews.shift() ?? this.makeHeroView();
    view.setup(record, record.pos, sideKind, isEnemy, bossConfigId, ownerRoleId);
    return view;
  }

  /** Before the first fight. Tells whether there are enough. */
  prepareHeroView(): boolean {
    if (this.heroViewCount < USUAL_FIGHTERS) this.heroViews.push(this.makeHeroView());
    return this.heroViewCount >= USUAL_FIGHTERS;
  }

  private makeHeroView(): BattleHeroUI {
    this.heroViewCount++;
    return new BattleHeroUI();
  }

  /** Twelve of them leave in one frame, which has enough to do: they are cleared later, one in each. */
  releaseHeroView(view: BattleHeroUI): void {
    this.leftViews.push(view);
    if (this.leftViews.length === 1) this.clearSoon();
  }

  private clearLeftViews(): void {
    const view = this.leftViews.shift();
    if (!view) return;
    view.reset();
    this.heroViews.push(view);
    if (this.leftViews.length > 0) this.clearSoon();
  }

  private clearSoon(): void {
    // biome-ignore lint/plugin: they give back their pictures, also when the player has left
    clock.after(0, this.clearLeftViews, this);
  }

  acquireHeadBuffItem(): HeadBuffItem {
    return this.headBuffItems.shift() ?? new HeadBuffItem();
  }

  /** Before the fight, so that none has to be made in its midst. Tells whether there are enough. */
  prepareHeadBuffItem(): boolean {
    if (this.headBuffItems.length < USUAL_BUFFS) {
      const item = new HeadBuffItem();
      GameGlobal.stage.prepare(item);
      this.headBuffItems.push(item);
    }
    return this.headBuffItems.length >= USUAL_BUFFS;
  }

  releaseHeadBuffItem(item: HeadBuffItem): void {
    this.headBuffItems.push(item);
  }

  private onDebugCommand(command: string, value: string): void {
    if (Object.hasOwn(battleCommands, command)) battleCommands[command]?.(this, Number(value));
  }

  // ---- idle earnings

  requestIdleInfo(): void {
    GameGlobal.socket.send(ID.CS_GET_GUAJI_INFO, {});
  }

  claimIdleRewards(): void {
    GameGlobal.socket.send(ID.CS_GET_GUAJI_REWARD, {});
  }

  buyQuickIdle(): void {
    GameGlobal.socket.send(ID.CS_GET_QUICK_GUAJI_REWARD, {});
  }
}
