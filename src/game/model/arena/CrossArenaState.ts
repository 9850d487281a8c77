/** The contest across the servers: which stage it is in, and who takes part. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { activities, arenaCtrl, battles, common, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { session } from '#core/session';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { ArenaConst } from '#data/const/ArenaConst';
import { SystemConst } from '#data/const/SystemConst';
import type { ValueOf } from '#data/const/ValueOf';
import { clock } from '#engine';
import { dayText } from '#game/model/player/localKey';
import type { Reply } from '../Reply.ts';
import type { CrossTestMatchData } from './records.ts';

type Stage = Reply<'SC_CROSS_ACTSTATUS'>;
type CrossInfo = Reply<'SC_CROSS_ACTBTLINFO'>;
type CrossRankList = Reply<'SC_CROSS_BTLPLAYERLIST'>;
export type CrossWinner = CrossInfo['champion'];

const { NONE, REPORT, ELECT_WAIT, ELECT, FINAL_WAIT, FINAL, RESULT } = ArenaConst.CROSS_STATE;
const { FINAL: FINALS, MATCHES, SEATS } = ArenaConst.CROSS_STAGE;
export type CrossStateId = ValueOf<typeof ArenaConst.CROSS_STATE>;

/** By stage: while it runs, and when it is over. */
const STATES: Partial<Record<number, readonly [running: CrossStateId, over: CrossStateId]>> = {
  [SEATS]: [REPORT, ELECT_WAIT],
  [MATCHES]: [ELECT, FINAL_WAIT],
  [FINALS]: [FINAL, RESULT],
};

/** Milliseconds between looks whether the best three are known. */
const SHOW_PAUSE = 1000;

export class CrossArenaState extends Family {
  /** The first one is 0 while the player has not paid homage today. */
  crossDailyFlags: readonly number[] | null = null;
  crossStage: Stage | null = null;
  crossInfo: CrossInfo | null = null;
  /** By seat. */
  crossFirstStagePlayers: readonly CrossTestMatchData[] = [];
  crossGroupInfo: Reply<'SC_CROSS_MASSELECTEPANEL'> | null = null;
  /** By type: 1 the matches in groups, 2 the brackets. */
  crossRankLists: Partial<Record<number, CrossRankList>> = {};
  /** Those of the player's own server. */
  crossServerRank: Reply<'SC_CROSS_LOCALSERVERPLAYERSINFO'> | null = null;
  /** Until the screen is quiet. */
  private topThreeTimer: number | null = null;

  setCrossDailyFlags({ flags }: Reply<'SC_CROSS_WORSHIPSTATUS'>): void {
    this.crossDailyFlags = flags;
  }

  /** Other contests have stages, too. */
  setCrossStage(stage: Stage): void {
    if (!STATES[stage.stageId]) return;
    this.crossStage = stage;
    if (this.isCrossFirstStageOpen()) arenaCtrl().requestCrossFirstStageData();
    tell(MessageConst.CROSS_MATCH_STATE_CHANGE);
  }

  get crossStageId(): number {
    return this.crossStage?.stageId ?? 0;
  }

  get crossStageOpen(): boolean {
    return this.crossStage?.open === 1;
  }

  /** When it ends, in seconds. */
  get crossStageTime(): number {
    return this.crossStage?.time ?? 0;
  }

  setCrossInfo(info: CrossInfo): void {
    this.crossInfo = info;
  }

  /** How often the contest has been held, and the first and the last server that take part. */
  get crossHeadline1(): number {
    return this.crossInfo?.headline1 ?? 0;
  }

  get crossHeadline2(): number {
    return this.crossInfo?.headline2 ?? 0;
  }

  get crossHeadline3(): number {
    return this.crossInfo?.headline3 ?? 0;
  }

  get crossTopThree(): CrossInfo['topThree'] {
    return this.crossInfo?.topThree ?? [];
  }

  get crossChampion(): CrossWinner | undefined {
    return this.crossInfo?.champion;
  }

  setCrossFirstStage({ players }: Reply<'SC_CROSS_TESTMATCHPANEL'>): void {
    this.crossFirstStagePlayers = players;
  }

  setCrossGroupInfo(info: Reply<'SC_CROSS_MASSELECTEPANEL'>): void {
    this.crossGroupInfo = info;
  }

  setCrossRankList(list: CrossRankList): void {
    list.players.sort((a, b) => a.rank - b.rank);
    this.crossRankLists[list.type] = list;
  }

  setCrossServerRank(list: Reply<'SC_CROSS_LOCALSERVERPLAYERSINFO'>): void {
    this.crossServerRank = list;
  }

  // ---- questions

  crossState(): CrossStateId {
    const [running, over] = STATES[this.crossStageId] ?? [NONE, NONE];
    return this.crossStageOpen ? running : over;
  }

  isCrossFirstStageOpen(): boolean {
    return this.crossState() === REPORT;
  }

  /** The player has not paid homage to the champion today. */
  isCrossFirstSlotFree(): boolean {
    return isOpen() && this.crossDailyFlags?.[0] === 0;
  }

  hasCrossTodo(): boolean {
    if (!isOpen()) return false;
    const { roleId } = player();
    const hasSeat = this.crossFirstStagePlayers.some(seat => seat.roleId === roleId);
    return this.isCrossFirstSlotFree() || (this.isCrossFirstStageOpen() && !hasSeat);
  }

  // ---- the best three

  /** Year, month from 0 and day of the server, one after the other. */
  crossDayKey(): string {
    return dayText();
  }

  /** After the final the best three are shown every day, as soon as the screen is quiet. */
  checkCrossTopThreeShow(): void {
    this.endCrossTopThreeWait();
    if (activities().mayPopUp && this.isTopThreeDue())
      this.topThreeTimer = session.after(SHOW_PAUSE, this.showTopThree, this);
  }

  private showTopThree(): void {
    const { viewer } = GameGlobal;
    if (viewer.hasFullScreenView() || !battles().isIdleBattle) this.checkCrossTopThreeShow();
    else viewer.show('ARENA_CROSS_TOP_THREE_VIEW');
  }

  private isTopThreeDue(): boolean {
    if (!isOpen() || this.crossState() !== RESULT || player().likeTimes <= 0) return false;
    return LocalDataUtil.getRoleValue('ARENA_CROSS_ZAN_TIME', '') !== this.crossDayKey();
  }

  endCrossTopThreeWait(): void {
    clock.cancel(this.topThreeTimer);
    this.topThreeTimer = null;
  }
}

const isOpen = (): boolean => common().isSystemOpen(SystemConst.FEATURE_ID.CROSS_ARENA);
