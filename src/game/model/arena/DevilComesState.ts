/** The devils' coming: a boss, and the players around it. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { player } from '#core/features';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { filled } from '#core/utils/filled';
import { Util } from '#core/utils/Util';
import { CommonConst } from '#data/const/CommonConst';
import type { Seconds } from '#data/const/time';
import type { Reply } from '../Reply.ts';
import type { MapUnit } from './WorldMapState.ts';

export type DevilComesInfo = Reply<'SC_DEVIL_COMES_DATAS'>;
type Logs = Reply<'SC_DEVIL_COMES_LOGS'>;

/** Players around the boss, besides the own one. */
const MOST_PLAYERS = 10;

const newsIn = (lines: Logs['logA'], known: Logs['logA']): Logs['logA'] =>
  lines.filter(({ time }) => time > (known.at(-1)?.time ?? 0));

export class DevilComesState extends Family {
  devilComesInfo: DevilComesInfo | null = null;
  /** When the next devil comes, or all of them leave: seconds of the server. */
  devilPhaseEnd: Seconds = 0;
  /** The best of each side. */
  devilComesBosses: DevilComesInfo['sideChampions'] = [];
  devilTaskFlagsA: readonly number[] = [];
  devilTaskFlagsB: readonly number[] = [];
  devilComesPlayers: readonly MapUnit[] = [];
  devilComesSelf: MapUnit | null = null;
  devilComesLogA: Logs['logA'] = [];
  devilComesLogB: Logs['logB'] = [];

  setDevilComesInfo(info: DevilComesInfo): void {
    this.devilComesInfo = info;
    this.setPhase(info);
    this.devilComesBosses = info.sideChampions;
    this.devilTaskFlagsA = info.taskFlagsA;
    this.devilTaskFlagsB = info.taskFlagsB;
    tell(MessageConst.DEVIL_COMES_INFO);
    tell(MessageConst.DEVIL_TASK_UPDATE);
  }

  updateDevilComes(boss: Reply<'SC_DEVIL_COMES_BOSSINFO'>): void {
    if (!this.devilComesInfo) return;
    filled(this.devilComesInfo, boss);
    this.setPhase(boss);
    tell(MessageConst.DEVIL_COMES_BOSS_UPDATE);
    if (boss.hp <= 0) tell(MessageConst.DEVIL_COMES_BATTLE_END, boss.bossId);
  }

  private setPhase({ secondsLeft }: { secondsLeft: number }): void {
    this.devilPhaseEnd = Math.round(Util.serverNow() / 1000) + secondsLeft;
  }

  /** A task waits for its reward. */
  hasDevilReward(): boolean {
    return [...this.devilTaskFlagsA, ...this.devilTaskFlagsB].includes(CommonConst.REWARD_STATE.READY);
  }

  /** All that has happened comes with each login, and then line by line. */
  addDevilComesLogs({ logA, logB }: Logs): void {
    this.devilComesLogA = [...this.devilComesLogA, ...newsIn(logA, this.devilComesLogA)];
    this.devilComesLogB = [...this.devilComesLogB, ...newsIn(logB, this.devilComesLogB)];
  }

  /** All who are there, or some who have come. */
  setDevilComesPlayers(units: readonly MapUnit[], areAll: boolean): void {
    const others = units.filter(({ roleId }) => roleId !== 0 && !(areAll && roleId === player().roleId));
    if (areAll)
      this.devilComesSelf = units.find(({ roleId }) => roleId === player().roleId) ?? this.devilComesSelf;
    const isStill = ({ roleId }: MapUnit) => !others.some(other => other.roleId === roleId);
    const known = areAll ? [] : this.devilComesPlayers.filter(isStill);
    this.devilComesPlayers = [...known, ...others].slice(-MOST_PLAYERS);
  }

  /** Until the event begins today; negative once it has. */
  secondsToDevilStart(): number {
    const [start] = ConfigUtil.getField('XUKONG_BOSS_FIG', 1, 'hours', ['00:00:00', '']);
    const [hours = 0, minutes = 0, seconds = 0] = start.split(':').map(Number);
    const now = Math.floor((Util.serverNow() - Util.todayStart()) / 1000);
    return 3600 * hours + 60 * minutes + seconds - now;
  }
}
