/** The floors of the tower of trials: who waits there, and what it brings to pass them and to hold their records. */
import { COIN, JADE, PRESTIGE, REFINE_STONE, STAR_IRON } from '#data/const/items';
import { numbered, range } from '../Rows.ts';
import type { RewardRow, Row, TableData } from '../Tables.ts';
import { monsterStrengthAt } from './campaign.ts';
import { HABITATS, type Habitat } from './Dwellers.ts';
import { bandAt } from './monsters.ts';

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

/** Whose demons are locked up there, by tens of floors. */
const prisoners: readonly Habitat[] = [
  '镇妖塔',
  '青丘狐国',
  '听雨林',
  '巨野泽',
  '寒烟渡',
  '残钟岭',
  '流火原',
  '断魂崖',
  '无涯海',
  '镇妖塔',
];

/** Every fifth floor is the lord's, the others belong to those who serve him. */
function groupOf(floor: number): number {
  const habitat = prisoners[Math.floor((floor - 1) / 10)] ?? '镇妖塔';
  const lord = HABITATS[habitat].length - 1;
  return bandAt(habitat, stageOf(floor), hasBoss(floor) ? lord : floor % lord);
}

/** Rows of the rewards. */
const [CLEARED, HELD] = [3000, 3200];

export const towerRewards: Readonly<Record<number, Omit<RewardRow, 'id'>>> = Object.fromEntries(
  FLOORS.flatMap(floor => {
    const cleared: RewardRow['rewards'] = [
      [JADE, hasBoss(floor) ? 40 : 10],
      [COIN, 2000 + 500 * floor],
      [REFINE_STONE, 2 + Math.ceil(floor / 5)],
      ...(hasBoss(floor) ? [[STAR_IRON, 1 + Math.ceil(floor / 20)] as const] : []),
    ];
    const held: RewardRow['rewards'] = [
      [JADE, 3 * floor],
      [PRESTIGE, 10 * floor],
      [STAR_IRON, floor / 5],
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
      group: groupOf(floor),
      strength: monsterStrengthAt(stageOf(floor)),
      clearRewardId: CLEARED + floor,
      ...(isRecord(floor) && { recordFlag: 1 as const, recordRewardId: HELD + floor }),
    })),
  ),
} satisfies TableData;
