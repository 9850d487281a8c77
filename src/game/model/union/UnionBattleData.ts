/** The guild battle: how the player stands in it, who fights on which field, and what it has brought. */
import { BaseClass } from '#core/base/BaseClass';
import { game, player } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { entries } from '#core/utils/config/rows';
import { Util } from '#core/utils/Util';
import { ON_DARK } from '#data/const/colours';
import { PARAMETER } from '#data/const/parameters';
import type { Milliseconds } from '#data/const/time';
import { UnionConst } from '#data/const/UnionConst';
import type { RowOf } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { isOnDay } from '#rules/serverDays';
import type { Reply } from '../Reply.ts';

type Field = Reply<'SC_RECEIVE_BTL_FIELD_INFO'>['field'];
export type Attacker = Field['infos'][number];
type RankList = Reply<'SC_RECEIVE_BATTLE_RANK_INFO'>['lists'][number];
export type WarRank = RankList['entries'][number];

const { FIGHTING, READY, SAFE } = UnionConst.BATTLE_STATUS;

const STATUS: Partial<Record<number, TextElement>> = {
  [READY]: { text: '待战', style: { textColor: ON_DARK.value, stroke: 3 } },
  [FIGHTING]: {
    get text() {
      return getText('IN_BATTLE');
    },
    style: { textColor: 0x70b5b9, stroke: 3 },
  },
  [SAFE]: { text: '护体中', style: { textColor: 0xfff100, stroke: 3 } },
};
const DOWN: TextElement = { text: '休整中', style: { textColor: 0x503009, stroke: 0 } };
/** Of what defeats give to the heroes, and long streaks take. */
const [RISE, FALL] = [0xf28a18, 0x91d681];
const HIDDEN: TextElement = { text: '', style: { textColor: 0xf42534 } };

export class UnionBattleData extends BaseClass implements Reply<'SC_RECEIVE_BTL_INFO'> {
  battleActive = false;

  score = 0;
  /** Above 0 since when the player is down, in seconds; else 0, or one of `UnionConst.BATTLE_STATUS`. */
  status = 0;
  statusFlag = 0;
  /** 0 for none. */
  rank = 0;
  /** Victories, and those in a row. */
  power = 0;
  streak = 0;
  /** Of the heroes' strength, in hundredths of a per cent. */
  change = 0;

  /** Victories of the own guild, which open fields. */
  count = 0;
  /** Where the player stands; 0 for nowhere. */
  ownField = 0;
  fieldPlayerCounts: Reply<'SC_RECEIVE_BTL_FIELD_MEMBER'>['counts'] = [];
  /** Without the player. */
  fieldMembers: Field[] = [];
  /** The guild that has won last; empty if there was no battle yet. */
  lastResultUnion = '';
  rankLists: readonly RankList[] = [];
  topUnions: readonly WarRank[] = [];
  scoreRewardState: Reply<'SC_UNION_SCORE_REWARD_INDEX'> = { claimed: [], score: 0 };

  parse(info: Reply<'SC_RECEIVE_BTL_INFO'>): void {
    Object.assign(this, info);
  }

  // ---- who is on the fields

  setFieldMembers({ fieldId, infos }: Field): void {
    const others = infos.filter(({ playerId }) => playerId !== player().roleId);
    this.ownField = fieldId;
    this.setMembersOf(fieldId, others);
  }

  updateMemberStates(changes: Reply<'SC_UPDATE_UNION_BATTLE_STATUS'>['changes']): void {
    for (const { playerId, newStatus: status, statusFlag } of changes)
      for (const { fieldId, infos } of this.fieldMembers)
        this.setMembersOf(
          fieldId,
          infos.map(one => (one.playerId === playerId ? { ...one, status, statusFlag } : one)),
        );
  }

  applyMemberMove({ fieldId, joined, member }: Reply<'SC_JOIN_BTL_RESPONSE'>): void {
    const { playerId } = member;
    if (playerId === player().roleId) return;
    const members = this.membersOf(fieldId);
    const isKnown = members.some(one => one.playerId === playerId);
    if (!joined) {
      if (isKnown)
        this.setMembersOf(
          fieldId,
          members.filter(one => one.playerId !== playerId),
        );
    } else if (isKnown)
      this.setMembersOf(
        fieldId,
        members.map(one => (one.playerId === playerId ? member : one)),
      );
    else this.setMembersOf(fieldId, [...members, member]);
  }

  private setMembersOf(fieldId: number, infos: Attacker[]): void {
    const place = this.fieldMembers.findIndex(field => field.fieldId === fieldId);
    this.fieldMembers.splice(place < 0 ? this.fieldMembers.length : place, 1, { fieldId, infos });
  }

  playerNumOf(fieldId: number): number {
    return this.fieldPlayerCounts.find(field => field.fieldId === fieldId)?.count ?? 0;
  }

  membersOf(fieldId: number): readonly Attacker[] {
    return this.fieldMembers.find(field => field.fieldId === fieldId)?.infos ?? [];
  }

  // ---- ranks and rewards

  /** Kinds are 1 for players, 2 for guilds, 3 for the own guild's members. */
  rankListOf(kind: number): readonly WarRank[] {
    return this.rankLists.find(list => list.kind === kind)?.entries ?? [];
  }

  isScoreRewardClaimed(index: number): boolean {
    return this.scoreRewardState.claimed.includes(index);
  }

  hasScoreRewardRedDot(): boolean {
    const score = this.score > 0 ? this.score : this.scoreRewardState.score;
    return this.rowsOfToday('CORPS_WAR_SCORE_REWARD_FIG').some(
      ([id, row]) => row.score <= score && !this.isScoreRewardClaimed(id),
    );
  }

  /** The rewards of these days of the server. */
  rowsOfToday<Name extends 'CORPS_WAR_REWARD_FIG' | 'CORPS_WAR_SCORE_REWARD_FIG'>(
    name: Name,
  ): (readonly [id: number, row: RowOf<Name>])[] {
    const day = game().daysSinceOpen;
    return entries(name)
      .filter(([, { days }]) => isOnDay(days, day))
      .map(([id, row]) => [Number(id), row]);
  }

  // ---- how fighters are

  statusText(status: number, flag = 0): TextElement {
    if (flag === 1) return HIDDEN;
    return STATUS[status] ?? DOWN;
  }

  /** How much longer the player is down. */
  get rest(): Milliseconds {
    if (this.status <= 0) return 0;
    return Util.remainingMs(this.status + ConfigUtil.getParam(PARAMETER.GUILD_FIGHT_REST, 0));
  }

  /** Neither down nor in a fight that somebody else has begun. */
  get isReady(): boolean {
    return this.rest === 0 && this.status !== FIGHTING;
  }

  get victoriesText(): string {
    return `胜场 ${this.power}${this.streak > 0 ? `（${this.streak}连胜）` : ''}`;
  }

  get changeText(): TextElement {
    const { change } = this;
    if (change === 0) return { text: '战力不变' };
    const percent = Math.round(change / 100);
    return {
      text: `战力${percent > 0 ? '+' : ''}${percent}%`,
      style: { textColor: change > 0 ? RISE : FALL },
    };
  }
}
