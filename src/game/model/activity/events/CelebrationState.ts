/** The celebration: its shop, tasks and eggs, and what of them waits for the player. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { Reply } from '../../Reply.ts';
import { isMissed, taskRow } from '../welfare/TaskData.ts';

/**
 * Holds the last known state of the celebration and derives from it the rows of the shop, the
 * lists of tasks and the answers to what waits for the player. A full state replaces the held
 * object; replies about the shop and the eggs then change that same object in place. The shop and
 * the task lists read it directly, whereas the reward checks go through `running`, so they fall
 * silent once there is no end time.
 */
const { GROUP, KIND, TASK_STATE } = ActivityConst;
const { TASK_COMPLETE, TASK_NEXT, TASK_REWARD_GETTED } = TASK_STATE;

export type Celebration = Reply<'SC_ELF_STORE_INFO'>['celebrations'][number];

export interface CelebrationLevel {
  step: number;
  isOpen: boolean;
}

export interface CelebrationGoods {
  key: number;
  reward: ItemCount;
  /** In coins of the celebration. */
  cost: number;
  limit_num: number;
  buyCount: number;
  isOpen: boolean;
}

export interface CelebrationTask {
  data: Celebration['tasks'][number];
  cfg: RowOf<'TASK_FIG'> | undefined;
  /** Its day is over, and nothing is given for it any more. */
  isOverdue: boolean;
}

export class CelebrationState extends Family {
  celebration: Celebration | null = null;
  /** All coins that were ever gathered: they raise the level of the shop. */
  celebrationLevelPoints = 0;
  celebrationShopBought: Reply<'SC_ELF_STORE_SHOP'>['bought'] = [];

  onCelebrationState(state: Celebration | undefined): void {
    this.celebration = state ?? null;
  }

  onCelebrationShop({ bought, claimedLevel, coins, level, points }: Reply<'SC_ELF_STORE_SHOP'>): void {
    const { celebration } = this;
    // Without a celebration the whole reply is dropped, points and purchases included, so the
    // state has to come first.
    if (!celebration) return;
    celebration.coins = coins;
    celebration.level = level;
    celebration.claimedLevel = claimedLevel;
    this.celebrationLevelPoints = points;
    this.celebrationShopBought = bought;
  }

  onCelebrationEggs({ eggsLeft, hammers }: Reply<'SC_ELF_STORE_SMASH_EGGS'>): void {
    const { celebration } = this;
    if (!celebration) return;
    celebration.eggsLeft = eggsLeft;
    celebration.hammers = hammers;
  }

  // ---- the shop

  /** The highest first. */
  getCelebrationLevels(): CelebrationLevel[] {
    const reached = this.celebration?.level ?? 0;
    // Several goods share a level, and the set keeps one step for each. With goods of levels 1, 1
    // and 3 and level 2 reached, the result is step 3 closed, then step 1 open.
    const steps = new Set(this.listGoods().map(([, { level }]) => level));
    return [...steps].sort((a, b) => b - a).map(step => ({ step, isOpen: reached >= step }));
  }

  getCelebrationShopRows(step: number): CelebrationGoods[] {
    const reached = this.celebration?.level ?? 0;
    return this.listGoods()
      .filter(([, { level }]) => level === step)
      .map(([key, { cost, limit, reward }]) => {
        // Goods without a record of purchase count as bought 0 times.
        const buyCount = this.celebrationShopBought.find(bought => bought.id === key)?.count ?? 0;
        return { key, reward, cost, limit_num: limit, buyCount, isOpen: reached >= step };
      });
  }

  private listGoods(): readonly (readonly [id: number, row: RowOf<'ELF_STORE_FIG'>])[] {
    return rowsOfActivity(ConfigUtil.getTable('ELF_STORE_FIG'), this.celebration?.actId);
  }

  // ---- tasks

  /** What can be claimed first, then what can be done, what is overdue, and what was claimed. */
  getCelebrationTasks(day: number): CelebrationTask[] {
    const tasks = this.listTasks().filter(({ data }) => data.day === day);
    // Overdue tasks are left out here, whatever their state, because they form a part of their own
    // below; otherwise they would be listed twice.
    const inTime = (state: number) =>
      tasks.filter(({ data, isOverdue }) => !isOverdue && data.taskState === state);
    return [
      ...inTime(TASK_COMPLETE),
      ...inTime(TASK_NEXT),
      ...tasks.filter(({ isOverdue }) => isOverdue),
      ...inTime(TASK_REWARD_GETTED),
    ];
  }

  private listTasks(): CelebrationTask[] {
    const { day: today = 0, tasks = [] } = this.celebration ?? {};
    return tasks.map(data => ({ data, cfg: taskRow(data), isOverdue: isMissed(data, today) }));
  }

  // ---- what waits

  private get running(): Celebration | null {
    // An end time of 0 counts as not running, just like no celebration at all; the clock is not
    // asked.
    return this.celebration?.endTime ? this.celebration : null;
  }

  hasCelebrationLevelUp(): boolean {
    const { claimedLevel = 0, level = 0 } = this.running ?? {};
    // At level 3 with level 2 claimed something waits; when nothing runs, both are 0 and the
    // answer is false.
    return level > claimedLevel;
  }

  hasCelebrationRechargeReward(): boolean {
    return this.running !== null && activities().hasEventRechargeReward(this.running.actId);
  }

  hasCelebrationEggs(): boolean {
    const { eggsLeft = 0, hammers = 0 } = this.running ?? {};
    return hammers > 0 && eggsLeft > 0;
  }

  /** The activity of the celebration in which players log in on several days; 0 for none. */
  getCelebrationLogin(): number {
    const member = activities()
      .getOpenActivitiesOfGroup(GROUP.ELF)
      .find(({ cfg }) => cfg.kind === KIND.SEVEN_LOGIN_TYPE);
    return member?.act_id ?? 0;
  }

  hasCelebrationLoginReward(): boolean {
    // The check of `running` comes first because the login activity is looked up among the open
    // activities, independently of the held celebration.
    const rows = this.running ? activities().getSevenLoginRows(this.getCelebrationLogin()) : [];
    return rows.some(({ canGet, getted }) => canGet && !getted);
  }

  hasCelebrationTaskReward(): boolean {
    // When nothing runs, today is 0, so tasks of day 1 or later cannot pass the comparison below,
    // even though `listTasks` still returns them.
    const today = this.running?.day ?? 0;
    return this.listTasks().some(
      ({ data, isOverdue }) => data.taskState === TASK_COMPLETE && data.day <= today && !isOverdue,
    );
  }
}
