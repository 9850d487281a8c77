/** Finds single rows of tables by more than their key. */

import { filled } from '#core/utils/filled';
import { PackageConst } from '#data/const/PackageConst';
import type { Parameter, ParameterId } from '#data/tables/Parameters';
import type { ItemCount, RowOf, ShopGoodsRow } from '#data/tables/Tables';
import { once } from './maxima.ts';
import { entries, getField, getRow, getTable, isSame, type RowKey } from './rows.ts';

export interface KeyedRow<Row> {
  id: number;
  cfg: Row;
}

/** The values of a parameter, or one of them. */
function getParam<Id extends ParameterId>(id: Id): Parameter<Id>;
function getParam<Id extends ParameterId, Index extends number>(id: Id, index: Index): Parameter<Id>[Index];
function getParam(id: ParameterId, index?: number): unknown {
  const row = getTable('SYSTEM_PARAM_FIG')?.[id];
  if (!row) throw new Error(`The game has no parameter ${id}`);
  return index === undefined ? row.value : row.value[index];
}

/** What a reward gives, as lists that the caller may change; with `idsOnly` without the counts. */
function getRewardList(id: RowKey, idsOnly: true): [item: number][];
function getRewardList(id: RowKey, idsOnly?: false): [item: number, count: number][];
function getRewardList(id: RowKey, idsOnly?: boolean): number[][] {
  const rewards: readonly ItemCount[] = getField('DROP_FIG', id, 'rewards', []);
  return rewards.map(([item, count]) => (idsOnly ? [item] : [item, count]));
}

const shopGoods = (): Record<string, ShopGoodsRow> => once('SHOP_FIG', normalizeGoods);

function normalizeGoods(table: Record<string, ShopGoodsRow>): Record<string, ShopGoodsRow> {
  const goods: Record<string, ShopGoodsRow> = {};
  for (const [key, row] of Object.entries(table)) {
    row.id = Number.parseInt(key, 10) || 0;
    row.isOnlyOnce = Number(row.onlyOnce) === 1;
    row.hot = row.hot === true || Number(row.hot) === 1;
    row.batch = row.count || 1;
    if (row.discount === '') row.discount = 0;
    goods[row.id] = row;
  }
  return goods;
}

const getGroupBoss = (group: number): number => getField('MONSTER_GROUP_FIG', group, 'boss', 0);

export const lookups = {
  getItem: (id: RowKey) => getRow('ITEM', id),
  getHero: (id: RowKey) => getRow('HERO', id),
  /** Whoever leads a group of monsters; 0 for none. */
  getGroupBoss,
  getGroupBossRow: (group: number) => getRow('MONSTER_FIG', getGroupBoss(group)),
  getReward: (id: RowKey) => getRow('DROP_FIG', id),
  getRewardList,
  getParam,

  /** What an item that raises attributes for good gives; an empty record for other items. */
  getAttrRow(item: RowKey): Partial<RowOf<'JT_ATTR_FIG'>> {
    return entries('JT_ATTR_FIG').find(([, row]) => isSame(row.item[0], item))?.[1] ?? {};
  },

  /** The n-th of a kind of daily dungeons, which is its n-th difficulty. */
  getTypedRow(kind: RowKey, n = 1): KeyedRow<RowOf<'DAILY_FIGHT_FIG'>> | null {
    const found = entries('DAILY_FIGHT_FIG').filter(([, row]) => isSame(row.kind, kind))[n - 1];
    return found ? { id: Number.parseInt(found[0], 10), cfg: found[1] } : null;
  },

  getGuideStep(step: RowKey): RowOf<'GUIDE'> | undefined {
    const row = getTable('GUIDE')?.[step];
    return row && filled(row, { id: String(step) });
  },

  getShopGoods: (id: RowKey): ShopGoodsRow | undefined => shopGoods()[id],

  getUnionSkill(type: RowKey, level: RowKey): RowOf<'CORPS_SKILL_FIG'> | null {
    const found = entries('CORPS_SKILL_FIG').find(
      ([, row]) => isSame(row.type, type) && isSame(row.level, level),
    );
    return found?.[1] ?? null;
  },

  /** -1 while there are no skills. */
  maxUnionSkillLevel(): number {
    return Math.max(-1, ...entries('CORPS_SKILL_FIG').map(([, row]) => row.level));
  },

  getUniverseRow(mapId: RowKey, postId: RowKey): RowOf<'UNIVERSE_JOB_FIG'> | null {
    const found = entries('UNIVERSE_JOB_FIG').find(
      ([, row]) => isSame(row.mapId, mapId) && isSame(row.postId, postId),
    );
    return found?.[1] ?? null;
  },

  /** The official posts of a world map, the highest first. */
  universeRowsOf(mapId: RowKey): RowOf<'UNIVERSE_JOB_FIG'>[] {
    return entries('UNIVERSE_JOB_FIG')
      .map(([, row]) => row)
      .filter(row => isSame(row.mapId, mapId))
      .sort((a, b) => a.postId - b.postId);
  },

  /** The item that a kind of pieces makes; pieces of their own bag make what that bag says. */
  linkedItem(id: RowKey): RowOf<'ITEM'> | undefined {
    const item = getRow('ITEM', id);
    if (item?.type !== PackageConst.ITEM_TYPE.TYPE_CHIP || item.compose?.length !== 2) return undefined;
    if (item.bagKind === PackageConst.BAG_KIND.TYPE_CHIP) return undefined;
    return getRow('ITEM', item.compose[0] as number);
  },
};
