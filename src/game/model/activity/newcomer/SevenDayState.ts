/** The seven days of a new player: tasks and gifts of each, and boxes for their points. */
import { Family } from '#core/base/Family';
import { jumpCtrl, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { Jump } from '../../../ctrl/jump/targetKinds.ts';
import type { Reply } from '../../Reply.ts';
import { taskRow } from '../welfare/TaskData.ts';

const { TASK_COMPLETE } = ActivityConst.TASK_STATE;

export interface SevenDayGift {
  id: number;
  /** How often it can be bought, and was. */
  max: number;
  buy: number;
  reward: readonly ItemCount[];
  cost: ItemCount;
  discount: number;
  vipNeed: number;
}

interface GiftRow {
  id: number;
  cfg: RowOf<'LIMITBUY_FIG'>;
}

export const isFreeGift = ({ buy, cost }: SevenDayGift): boolean => buy === 0 && cost[1] === 0;

export class SevenDayState extends Family {
  /** Null before the event and after it. */
  sevenDayTasks: Reply<'SC_SEVEN_TASK_INFO'> | null = null;
  sevenDayGiftState: Reply<'SC_FLASHSALE_INFO'>['gifts'] = [];
  sevenDayGiftGroup: Reply<'SC_LIMITBUYGROUP'> | null = null;

  setSevenDayTasks(reply: Reply<'SC_SEVEN_TASK_INFO'>): void {
    this.sevenDayTasks = reply.days.length > 0 ? reply : null;
  }

  setSevenDayGiftState({ gifts }: Reply<'SC_FLASHSALE_INFO'>): void {
    this.sevenDayGiftState = gifts;
  }

  setSevenDayGiftGroup(reply: Reply<'SC_LIMITBUYGROUP'>): void {
    this.sevenDayGiftGroup = reply;
  }

  getSevenDayGiftRowsByDay(activity: number, day: number): GiftRow[] {
    return giftRows(row => row.activity === activity && row.day === day);
  }

  getSevenDayGiftRowsByGroup(activity: number, group: number): GiftRow[] {
    return giftRows(row => row.activity === activity && row.group === group);
  }

  /** While the server offers a group of gifts, every day has the same. */
  getSevenDayGiftList(activity: number, day: number): SevenDayGift[] {
    const offered = this.sevenDayGiftGroup;
    const rows =
      offered?.actId === activity
        ? this.getSevenDayGiftRowsByGroup(activity, offered.group)
        : this.getSevenDayGiftRowsByDay(activity, day);
    const { level } = player();
    return rows
      .filter(({ cfg: { levels } }) => levels[0] <= level && level <= levels[1])
      .map(({ cfg, id }) => ({
        id,
        max: cfg.limit,
        buy: this.sevenDayGiftState.find(gift => gift.id === id)?.bought ?? 0,
        reward: cfg.rewards,
        cost: cfg.cost,
        discount: cfg.discount,
        vipNeed: cfg.vipLevel,
      }));
  }

  /** Of the first days. */
  getSevenDayGiftLists(activity: number, days: number): SevenDayGift[][] {
    return Array.from({ length: days }, (_, i) => this.getSevenDayGiftList(activity, i + 1));
  }

  /** Of a day of the event, by what its row says. */
  getSevenDayGifts(day: number): SevenDayGift[] {
    return this.getSevenDayGiftList(ConfigUtil.getField('ACTIVITY_TYPE_70_FIG', day, 'giftActivity', 0), day);
  }

  hasSevenDayTaskReward(): boolean {
    const { boxes = [], currentDay = 0, days = [] } = this.sevenDayTasks ?? {};
    if (boxes.some(({ state }) => state === TASK_COMPLETE)) return true;
    return days.some((_, index) => index < currentDay && this.hasSevenDayReward(index + 1));
  }

  /** A task or a free gift of an open day. */
  hasSevenDayReward(day: number): boolean {
    const { currentDay = 0, days = [] } = this.sevenDayTasks ?? {};
    const { tasks = [] } = days[day - 1] ?? {};
    if (day > currentDay) return false;
    return (
      tasks.some(({ taskState }) => taskState === TASK_COMPLETE) ||
      this.getSevenDayGifts(day).some(isFreeGift)
    );
  }

  /** Whether the player has got to where the task is done. */
  jumpToTaskSource(taskId: number, param?: Jump['param']): boolean {
    const row = taskRow({ taskId });
    return row?.jump !== undefined && jumpCtrl().leadToSystem(row.jump, param ?? row.jumpParam, row.parts);
  }
}

const giftRows = (isMeant: (row: RowOf<'LIMITBUY_FIG'>) => boolean): GiftRow[] =>
  Object.entries(ConfigUtil.getTable('LIMITBUY_FIG') ?? {})
    .filter(([, row]) => isMeant(row))
    .map(([id, cfg]) => ({ id: Number(id), cfg }));
