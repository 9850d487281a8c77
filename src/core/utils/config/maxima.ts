/** The highest levels that the tables know. */
import type { TableName } from '#data/const/ConfigNameConst';
import { getTable, KEY_SEPARATOR, type RowKey, type TableOf } from './rows.ts';

const found = new WeakMap<object, Map<unknown, unknown>>();

/** What `compute` makes of a table, made once; a table that takes another's place is computed anew. */
export function once<Name extends TableName, Result>(
  name: Name,
  compute: (table: TableOf<Name>) => Result,
): Result {
  const table = getTable(name);
  if (!table) return compute({});
  const results = found.get(table) ?? new Map();
  found.set(table, results);
  if (!results.has(compute)) results.set(compute, compute(table));
  return results.get(compute);
}

const lastKey = (table: object) => Number(Object.keys(table).at(-1) ?? 0);

const rowCount = (table: object) => Object.keys(table).length;

/** Group to its highest level. */
function highestByGroup(table: object): Record<string, number> {
  const highest: Record<string, number> = {};
  for (const key of Object.keys(table)) {
    const [group = '', level = '0'] = key.split(KEY_SEPARATOR);
    highest[group] = Math.max(highest[group] ?? 0, Number.parseInt(level, 10));
  }
  return highest;
}

/** Of a table that is keyed by level. */
export const highestLevel = (name: TableName): number => once(name, lastKey);

/** Of a table whose keys are a group and a level. */
export const highestLevelOfAll = (name: TableName): number =>
  Math.max(0, ...Object.values(once(name, highestByGroup)));

/** The same, within one group. */
export const highestLevelOf = (name: TableName, group: RowKey): number =>
  once(name, highestByGroup)[group] ?? 0;

export const maxHeroLevel = (): number => highestLevel('LEVEL_EXP_FIG');

export const maxima = {
  get maxHeroLevel(): number {
    return maxHeroLevel();
  },
  get maxHeroStar(): number {
    return highestLevelOfAll('HERO_STARUP_FIG');
  },
  get maxGemLevel(): number {
    return highestLevel('EQUIP_GEM_FIG');
  },
  get maxHeroAwaken(): number {
    return highestLevelOfAll('HERO_WAKE_FIG');
  },
  /** No piece of equipment outgrows the heroes. */
  get maxEquipLevel(): number {
    return Math.min(highestLevelOfAll('EQUIP_STRENGTH_FIG'), maxHeroLevel());
  },
  get maxEquipRefine(): number {
    return highestLevelOfAll('EQUIP_REFINE_FIG');
  },
  get maxEquipStar(): number {
    return highestLevelOfAll('EQUIP_CAST_FIG');
  },
  /** Break levels are counted from 0. */
  get maxHeroBreak(): number {
    return Math.min(once('HERO_STEPUP_FIG', rowCount) - 1, maxHeroLevel());
  },
  get maxHolyLevel(): number {
    return highestLevel('WEST_LAYER_FIG');
  },
};

/** Refine levels that the window for a whole set of equipment offers. */
export const countRows = (): number => once('HERO_REFINE_FIG', rowCount);
