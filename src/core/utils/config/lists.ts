/** Ready-made lists out of whole tables, for windows and models. */

import { filled } from '#core/utils/filled';
import { ArtConst } from '#data/const/ArtConst';
import type { BoatRow, InvasionRow, ItemCount, RowOf } from '#data/tables/Tables';
import type { KeyedRow } from './lookups.ts';
import { once } from './maxima.ts';
import { entries, getField, getTable, isSame, KEY_SEPARATOR, type RowKey, rowsWithId } from './rows.ts';

const toId = (key: string) => Number.parseInt(key, 10);

export interface RankReward {
  rank: readonly [from: number, to: number];
  rewards: ItemCount[];
}

/** The rewards of one boss at one level. */
export interface BossRankGroup {
  /** From the place `index` to the place `last`. */
  list: { index: number; last: number; text: string; prize: readonly ItemCount[] }[];
  /** What players without a place get. */
  zeroEntry?: { text: ''; prize: readonly ItemCount[] };
}

export interface Invasion extends Omit<InvasionRow, 'id' | 'type'> {
  id: number;
  degree: number;
  isClose: boolean;
  isQuick: boolean;
}

export interface Boat extends Pick<BoatRow, 'name' | 'icon' | 'scale' | 'cost'> {
  id: number;
  reward: readonly ItemCount[];
  maxTimes: number;
}

/** A collection's entry; the player controller marks what the player has. */
export interface Collected extends KeyedRow<RowOf<'TITLE_FIG'>> {
  active: boolean;
}

/** Groups rows by a number of theirs. */
function grouped<Row, Entry>(
  rows: readonly [string, Row][],
  group: (row: Row) => number,
  entry: (key: string, row: Row) => Entry,
): Entry[][] {
  const groups: Entry[][] = [];
  for (const [key, row] of rows) {
    const index = group(row);
    groups[index] ??= [];
    groups[index].push(entry(key, row));
  }
  return groups;
}

// Each is made once for its table.
const relicKinds = () => rowsWithId('GOLD_MINE_FIG');
const previews = () =>
  rowsWithId('FEATURE_PREVIEW')
    .filter(row => row.type)
    .sort((a, b) => a.rank - b.rank);
const mapMonsters = () =>
  grouped(
    entries('SHIKONG_MONSTER').filter(([, row]) => row.mapId),
    row => row.mapId,
    (_key, row) => row,
  );
const collections = () =>
  grouped(
    entries('TITLE_FIG'),
    row => row.type,
    (key, cfg): Collected => ({ id: toId(key), cfg, active: false }),
  );

/** Keys are a boss, a level and the places, as in `3_1_[2,5]`. */
function bossRankRewards(table: Record<string, RowOf<'BOSS_RANK_FIG'>>): Record<string, BossRankGroup> {
  const groups: Record<string, BossRankGroup> = {};
  for (const [key, row] of Object.entries(table)) {
    const [boss, level, places = ''] = key.split(KEY_SEPARATOR);
    const [from = 0, to = from] = places.slice(1, -1).split(',').map(Number);
    const prize = getField('DROP_FIG', row.rewardId, 'rewards', []);
    const name = boss + KEY_SEPARATOR + level;
    groups[name] ??= { list: [] };
    if (to === 0) groups[name].zeroEntry = { text: '', prize };
    else {
      const text = from === to ? `${from}` : `${from}～${to}`;
      groups[name].list.push({ index: from, last: to, text, prize });
    }
  }
  for (const { list } of Object.values(groups)) list.sort((a, b) => a.index - b.index);
  return groups;
}

function invasionList(): Invasion[] {
  return entries('BARBARIAN_INVASION_FIG')
    .map(([key, { type, ...row }]) => ({
      ...row,
      id: toId(key),
      degree: type,
      icon: row.icon + ArtConst.IMAGE,
      isClose: true,
      isQuick: false,
    }))
    .sort((a, b) => a.degree - b.degree);
}

function getChargeTable(): Record<string, RowOf<'RECHARGE_FIG'>> | undefined {
  rowsWithId('RECHARGE_FIG');
  return getTable('RECHARGE_FIG');
}

export const lists = {
  getChargeTable,
  getChargeByType: (type: RowKey) => rowsWithId('RECHARGE_FIG').filter(row => isSame(row.type, type)),

  relicTypeList: (): RowOf<'GOLD_MINE_FIG'>[] => once('GOLD_MINE_FIG', relicKinds),
  strategyRows: (): RowOf<'STRATEGY_FIG'>[] => rowsWithId('STRATEGY_FIG').sort((a, b) => a.order - b.order),
  /** The features that the preview announces, in its order. Copy it before changing that. */
  featureRows: (): RowOf<'FEATURE_PREVIEW'>[] => once('FEATURE_PREVIEW', previews),
  /** The monsters of a world map. Copy them before changing the list. */
  universeList: (mapId: RowKey): RowOf<'SHIKONG_MONSTER'>[] =>
    once('SHIKONG_MONSTER', mapMonsters)[Number(mapId)] ?? [],
  /** The exchanges of heroes, by type. */
  rowsByType: (): RowOf<'HERO_TRADE_FIG'>[][] =>
    grouped(
      entries('HERO_TRADE_FIG'),
      row => row.type,
      (id, row) => filled(row, { id }),
    ),
  /** The player's collections, by type. All readers share the entries and their marks. */
  activeListsByType: (): Collected[][] => once('TITLE_FIG', collections),

  /** What an activity gives for jade that was spent. Rows of other tables are found by `rowsOfActivity`. */
  activityRows: (actId: RowKey) =>
    entries('REWARD_CONSUMPTION_FIG')
      .filter(([, row]) => isSame(row.actId, actId))
      .map(([key, config]) => ({ id: toId(key), config })),
  holyRewardList: () =>
    entries('WEST_LAYER_FIG')
      .filter(([, row]) => row.rewards.length > 0)
      .map(([key, item]) => ({ id: toId(key), item })),
  boatList: (): Boat[] =>
    entries('BOAT_FIG')
      .filter(([, row]) => row.cost)
      .map(([key, { name, icon, scale, cost, rewards, maxTimes = 0 }]) => ({
        id: toId(key),
        name,
        icon: icon + ArtConst.IMAGE,
        scale,
        cost,
        reward: rewards,
        maxTimes,
      })),
  /** What the way through the campaign still holds: a stage to reach, or so many of an item to own. */
  progressRewards: () =>
    entries('SHOW_TARGET_FIG').map(([id, { cost, need }]) => {
      const [tid, needNum] = cost[0] ?? [0, need];
      return { id, tid, needNum };
    }),

  /** The last place in the arena that is rewarded. */
  maxRewardRank: (): number => Math.max(1, ...entries('ARENA_RANK_FIG').map(([, row]) => row.rank[1])),
  getRankReward(rank: number): KeyedRow<RowOf<'ARENA_RANK_FIG'>> | null {
    const found = entries('ARENA_RANK_FIG').find(([, row]) => row.rank[0] <= rank && rank <= row.rank[1]);
    return found ? { id: toId(found[0]), cfg: found[1] } : null;
  },
  getRankRewardList: (): RankReward[] =>
    entries('ARENA_RANK_FIG').map(([, { rank, rewards }]) => ({ rank, rewards: [...rewards] })),
  getBossRankRewards: (boss: RowKey, level: RowKey = 1): BossRankGroup | undefined =>
    once('BOSS_RANK_FIG', bossRankRewards)[boss + KEY_SEPARATOR + level],

  invasionList,
  /** The rewards of an invasion's rounds. */
  roundRewards(degree: RowKey): { round: number; rewards: readonly ItemCount[] }[] {
    if (!getTable('BARBARIAN_REWARD_FIG')) return [];
    const invasion = invasionList()
      .filter(its => isSame(its.degree, degree))
      .at(-1);
    return (invasion?.rewards ?? []).map(([round, id]) => ({
      round,
      rewards: getField('BARBARIAN_REWARD_FIG', id, 'rewards', []),
    }));
  },
};
