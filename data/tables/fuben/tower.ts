/** The floors of the tower of trials: who waits there, and what it brings to pass them and to hold their records. */
import { COIN, JADE, REFINE_STONE, STAR_IRON } from '#core/const/items';
import { numbered, range } from '../Rows.ts';
import type { RewardRow, Row, TableData } from '../Tables.ts';
import { monsterStrengthAt } from './campaign.ts';

interface TowerRow extends Row {
  /** Of the monster table, and how strong they are. */
  group: number;
  strength: number;
  /** Once, for the first victory. */
  clearRewardId: number;
  /** The best climbers hold the record of the floor, which is paid every day. */
  recordFlag?: 1;
  recordRewardId?: number;
}

declare module '../Tables.ts' {
  interface Tables {
    TOWER_FIG: TowerRow;
  }
}

const FLOORS = range(1, 100);
const isRecord = (floor: number) => floor % 10 === 0;
const hasBoss = (floor: number) => floor % 5 === 0;

/** The stage of the campaign where players are about as strong. */
const stageOf = (floor: number) => 4 + 6 * floor;
const STAGES_OF_GROUP = 10;

/** Rows of the rewards. */
const [CLEARED, HELD] = [3000, 3200];

const PRESTIGE = 1009;

export const towerRewards: Readonly<Record<number, Omit<RewardRow, 'id'>>> = Object.fromEntries(
  FLOORS.flatMap(floor => {
    const cleared: RewardRow['rewards'] = [
      [JADE, hasBoss(floor) ? 60 : 20],
      [COIN, 2000 + 500 * floor],
      [REFINE_STONE, 2 + Math.ceil(floor / 5)],
      ...(hasBoss(floor) ? [[STAR_IRON, 1 + Math.ceil(floor / 20)] as const] : []),
    ];
    const held: RewardRow['rewards'] = [
      [JADE, 5 * floor],
      [PRESTIGE, 10 * floor],
      [STAR_IRON, floor / 10],
    ];
    return [
      [CLEARED + floor, { rewards: cleared }] as const,
      ...(isRecord(floor) ? [[HELD + floor, { rewards: held }] as const] : []),
    ];
  }),
);

export const tables = {
  TOWER_FIG: numbered(
    FLOORS.map(floor => ({
      group: Math.ceil(stageOf(floor) / STAGES_OF_GROUP) - 1,
      strength: monsterStrengthAt(stageOf(floor)),
      clearRewardId: CLEARED + floor,
      ...(isRecord(floor) && { recordFlag: 1 as const, recordRewardId: HELD + floor }),
    })),
  ),
} satisfies TableData;
