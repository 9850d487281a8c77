/** The pray altar: what was chosen, what the prayers have brought, and what of it waits for the player. */
import { Family } from '#core/base/Family';
import { activities, items, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { filled } from '#core/utils/filled';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import type { RowOf } from '#data/tables/Tables';
import { POOL_PLACES, withFreePlaces } from '#rules/prayAltar';
import type { Reply } from '../../Reply.ts';
import { isMissed, taskRewards, taskRow } from '../welfare/TaskData.ts';

const { PRAY, ROB, SHOP } = ActivityConst.PRAY_ALTAR_ITEM;
const { TASK_COMPLETE, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;

export type PrayAltar = Reply<'SC_PRAY_ALTAR_GET_INFO'>['altars'][number];

export type PrayAltarTaskState = PrayAltar['tasks'][number] & {
  /** Its day is over, and nothing is given for it any more. */
  expired?: boolean;
};

export interface PrayAltarPrize extends RowOf<'PRAY_ALTAR_BASE_REWARD_FIG'> {
  id: number;
}

export interface PrayAltarGoods extends RowOf<'PRAY_ALTAR_ShOP_FIG'> {
  id: number;
  bought: number;
}

export class PrayAltarState extends Family {
  prayAltar: PrayAltar | null = null;
  /** Row of the altar's shop to how often it was bought. */
  prayAltarShopBought = new Map<number, number>();
  /** Until the player has looked at the shop. */
  prayAltarShopUnseen = true;
  /** The player wants to see no box open. */
  prayAltarSkipAnimation = false;

  getPrayAltar(): PrayAltar | null {
    return this.prayAltar;
  }

  setPrayAltar(altar: PrayAltar | null): void {
    if (GameGlobal.settings.restricted) return;
    this.prayAltar = altar;
    if (!altar) return;
    const [, second = 0, third = 0] = POOL_PLACES;
    altar.secondChoices = withFreePlaces(altar.secondChoices, second);
    altar.thirdChoices = withFreePlaces(altar.thirdChoices, third);
  }

  applyPrayAltarDraw({ currency, points, prayItems, score }: Reply<'SC_PRAY_ALTAR_LOTTERY'>): void {
    if (this.prayAltar) filled(this.prayAltar, { currency, points, prayItems, score });
  }

  applyPrayAltarRob({ robItems }: Reply<'SC_PRAY_ALTAR_ROBBERS'>): void {
    if (this.prayAltar) this.prayAltar.robItems = robItems;
  }

  applyPrayAltarShop({ bought, currency }: Reply<'SC_PRAY_ALTAR_SHOP_OP'>): void {
    if (this.prayAltar) this.prayAltar.currency = currency;
    this.prayAltarShopBought = new Map(bought.map(({ count, id }) => [id, count]));
  }

  isPrayAltarOver(): boolean {
    return this.prayAltar !== null && Util.isPast(this.prayAltar.endTime);
  }

  // ---- prizes

  /** Three lists, the rarest prizes first. */
  getPrayAltarPools(): PrayAltarPrize[][] {
    const rows = Object.entries(ConfigUtil.getTable('PRAY_ALTAR_BASE_REWARD_FIG') ?? {})
      .filter(([, { activity }]) => activity === this.prayAltar?.actId)
      .map(([id, row]) => ({ ...row, id: Number(id) }));
    return POOL_PLACES.map((_, i) => rows.filter(({ pool }) => pool === i + 1));
  }

  /** Rows of the pools, by pool, with a 0 for each free place. */
  getPrayAltarChosen(): number[][] {
    if (!this.prayAltar) return [];
    const { firstChoice, secondChoices, thirdChoices } = this.prayAltar;
    return [[firstChoice], [...secondChoices], [...thirdChoices]];
  }

  // ---- tasks and shop

  /** A list for each day: what can be claimed, what can be done, and what is over. */
  getPrayAltarTasksByDay(): PrayAltarTaskState[][] {
    const { day: today = 0, tasks = [] } = this.prayAltar ?? {};
    const orderOf = ({ expired, taskState }: PrayAltarTaskState): number =>
      expired || taskState === TASK_REWARD_GETTED ? 2 : taskState === TASK_COMPLETE ? 0 : 1;
    const listed = tasks.map((task): PrayAltarTaskState => {
      // Only those that are done at one go end with their day.
      return { ...task, expired: taskRow(task)?.target === 1 && isMissed(task, today) };
    });
    return Array.from({ length: Math.max(0, ...tasks.map(({ day }) => day)) }, (_, i) =>
      listed.filter(({ day }) => day === i + 1).sort((a, b) => orderOf(a) - orderOf(b)),
    );
  }

  /** Those of today, or of the last day, that bring something to chase the robber with. */
  getPrayAltarItemTasks(): PrayAltarTaskState[] {
    const days = this.getPrayAltarTasksByDay();
    const today = days[Math.min(this.prayAltar?.day ?? 0, days.length) - 1] ?? [];
    return today.filter(task => taskRewards(task).some(([item]) => item === ROB));
  }

  getPrayAltarShopRows(): PrayAltarGoods[] {
    return Object.entries(ConfigUtil.getTable('PRAY_ALTAR_ShOP_FIG') ?? {})
      .filter(([, { activity }]) => activity === this.prayAltar?.actId)
      .map(([id, row]) => ({
        ...row,
        id: Number(id),
        bought: this.prayAltarShopBought.get(Number(id)) ?? 0,
      }));
  }

  // ---- what waits

  isPrayAltarUnchosen(): boolean {
    return this.prayAltar?.firstChoice === 0;
  }

  hasPrayAltarDrawItem(): boolean {
    return this.prayAltar !== null && items().hasEnough(PRAY, 1);
  }

  hasPrayAltarShopRedDot(): boolean {
    if (!this.prayAltarShopUnseen) return false;
    const coins = player().getResourceAmount(SHOP);
    return this.getPrayAltarShopRows().some(({ bought, cost, limit }) => bought < limit && cost <= coins);
  }

  hasPrayAltarTaskReward(): boolean {
    return this.getPrayAltarTasksByDay().some(
      (_, i) => i < (this.prayAltar?.day ?? 0) && this.hasPrayAltarDayReward(i),
    );
  }

  /** `index` is that of the day's tab. */
  hasPrayAltarDayReward(index: number): boolean {
    const tasks = this.getPrayAltarTasksByDay()[index] ?? [];
    return tasks.some(({ expired, taskState }) => !expired && taskState === TASK_COMPLETE);
  }

  hasPrayAltarRechargeReward(): boolean {
    return this.prayAltar !== null && activities().hasEventRechargeReward(this.prayAltar.actId);
  }

  hasPrayAltarRobItem(): boolean {
    return this.prayAltar !== null && items().hasEnough(ROB, 1);
  }

  /** Once it is over, nothing can be done there any more. */
  hasPrayAltarRedDot(): boolean {
    if (this.isPrayAltarOver()) return false;
    return (
      this.isPrayAltarUnchosen() ||
      this.hasPrayAltarDrawItem() ||
      this.hasPrayAltarShopRedDot() ||
      this.hasPrayAltarTaskReward() ||
      this.hasPrayAltarRechargeReward() ||
      this.hasPrayAltarRobItem()
    );
  }
}
