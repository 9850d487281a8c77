/** The beasts that come to the fair: one a day, which all of a server drive off together. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';

type BossState = Reply<'SC_COMBINED_BOSS_INFO'>;

export interface HolidayBossDay {
  name: string;
  boss: number;
  cost: ItemCount;
  buyCount: number;
  /** One of `ActivityConst.BOSS_DAY`. */
  status: number;
  rewards: readonly (readonly ItemCount[])[];
}

/** Of the beast's health, in per cent: when so much is left, the box opens. */
export const shareOfBox = (box: number, boxes: number): number => Math.round((100 * (box + 1)) / boxes);

export class HolidayBossState extends Family {
  /** By activity. */
  holidayBossStates: Partial<Record<number, BossState>> = {};
  holidayBossRank: Reply<'SC_COMBINED_BOSS_RANK_INFO'> | null = null;

  /** By activity. */
  combinedBossRecords: Partial<Record<number, Reply<'SC_TREASURE_LOG'>>> = {};

  /** Where a fight is left against a beast that lives, a red dot says so. */
  onHolidayBossState(state: BossState): void {
    this.holidayBossStates[state.actId] = state;
    activities().redDots[state.actId] = state.health > 0 && state.challenges > 0;
    activities().rollUpRedDots();
  }

  onCombinedBossRecord(record: Reply<'SC_TREASURE_LOG'>): void {
    this.combinedBossRecords[record.actId] = record;
  }

  onHolidayBossRank(rank: Reply<'SC_COMBINED_BOSS_RANK_INFO'>): void {
    this.holidayBossRank = rank;
  }

  getHolidayBossRows(activity: number): HolidayBossDay[] {
    const state = this.holidayBossStates[activity];
    if (!state) return [];
    return Object.values(ConfigUtil.getTable('COMBIEND_BOSS_CFG') ?? {})
      .filter(row => row.activity === activity)
      .map(({ boss, buyCount, cost, day, rewards }) => ({
        name: ConfigUtil.getField('MONSTER_FIG', boss, 'name', ''),
        boss,
        cost,
        buyCount,
        status:
          day === state.day
            ? ActivityConst.BOSS_DAY.TODAY
            : day < state.day
              ? ActivityConst.BOSS_DAY.PAST
              : ActivityConst.BOSS_DAY.LATER,
        rewards,
      }));
  }
}
