/** The lucky star. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';
import { isInvitationHidden } from './luckyInvitation.ts';

const { TASK_COMPLETE } = ActivityConst.TASK_STATE;
const PLACES = 50;

type LuckyStar = Reply<'SC_PROTOCOLS_INFO'>;
export type LuckyStarTaskState = LuckyStar['tasks'][number];

export class LuckyStarState extends Family {
  /** Draws take tickets, item 3001001. */
  luckyStar: LuckyStar | null = null;

  setLuckyStar(state: LuckyStar | null): void {
    const { hideActivities, restricted } = GameGlobal.settings;
    this.luckyStar = restricted || hideActivities ? null : state;
  }

  get luckyStarTasks(): readonly LuckyStarTaskState[] {
    return this.luckyStar?.tasks ?? [];
  }

  getLuckyStarTasksOfDay(day: number): LuckyStarTaskState[] {
    return this.luckyStarTasks.filter(task => task.day === day);
  }

  /** `index` is that of the day's tab. */
  hasLuckyStarDayReward(index: number): boolean {
    return this.waitingLuckyStarTasks().some(({ day }) => day === index + 1);
  }

  hasLuckyStarTaskReward(): boolean {
    return this.isLuckyStarOn && this.waitingLuckyStarTasks().length > 0;
  }

  hasLuckyStarRechargeReward(): boolean {
    return this.isLuckyStarOn && activities().hasEventRechargeReward(this.luckyStar?.actId ?? 0);
  }

  /** One for each place, the first place first. `kind` is that of the board. */
  getLuckyStarRankRewards(kind: number): { reward: readonly ItemCount[]; index: number }[] {
    return this.luckyRankRows(kind)
      .filter(({ rank: [first] }) => first > 0)
      .flatMap(({ rank: [first, last], rewards }) =>
        Array.from({ length: Math.min(last - first + 1, PLACES) }, () => rewards),
      )
      .slice(0, PLACES)
      .map((reward, i) => ({ reward, index: i + 1 }));
  }

  getLuckyStarRankReward(place: number, kind: number): readonly ItemCount[] | null {
    const rows = this.luckyRankRows(kind);
    return rows.findLast(({ rank: [first, last] }) => first <= place && place <= last)?.rewards ?? null;
  }

  /** Players who have tickets are asked in after the login, unless they want to be left alone for the day. */
  get invitesToLuckyStar(): boolean {
    const { ended, tickets } = this.luckyStar ?? {};
    return !ended && Boolean(tickets) && !isInvitationHidden();
  }

  /** On its last day the boards pay, and what was earned and not taken comes by mail. */
  private get isLuckyStarOn(): boolean {
    const { ended = 0, endTime = 0 } = this.luckyStar ?? {};
    return endTime > 0 && !ended;
  }

  private waitingLuckyStarTasks(): LuckyStarTaskState[] {
    const today = this.luckyStar?.currentDay ?? 0;
    return this.luckyStarTasks.filter(({ day, state }) => state === TASK_COMPLETE && day <= today);
  }

  private luckyRankRows(kind: number): RowOf<'NZQK_RANK_REWARD'>[] {
    return Object.values(ConfigUtil.getTable('NZQK_RANK_REWARD') ?? {}).filter(
      row => row.activity === this.luckyStar?.actId && row.kind === kind,
    );
  }
}
