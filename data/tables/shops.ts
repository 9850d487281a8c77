/** The shops, as the tabs of the shop window. */
import { SystemConst } from '#core/const/SystemConst';
import type { Row, TableData } from './Tables.ts';

/**
 * Conditions of kind 1 take their second number from here.
 */
const FEATURE = SystemConst.FEATURE_ID;

/**
 * The first number of a condition decides the shape of the second: one feature id for 1, a list
 * for 2. Rows without a condition, such as 1, 2 and 4, name no requirement.
 */
interface ShopRow extends Row {
  name: string;
  /** Kind 1: the feature must be open. Kind 2: one of the activities must run. */
  condition?: readonly [kind: 1, feature: number] | readonly [kind: 2, activities: readonly number[]];
}

/**
 * Merges with the `Tables` declared there instead of replacing it; the path has to resolve to that
 * same module.
 */
declare module './Tables.ts' {
  interface Tables {
    /** Keyed by shop. */
    SHOP_WIN_FIG: ShopRow;
  }
}

/**
 * `shop` in a goods row repeats a key of `SHOP_WIN_FIG`: 3001 belongs to 3, whose condition names
 * the arena. Renumbering a shop means changing both. Integer keys enumerate in ascending order,
 * however the rows are arranged.
 */
export const tables = {
  SHOP_FIG: {
    3001: { shop: 3, item: [200801, 1], cost: [1001, 20] },
  },

  SHOP_WIN_FIG: {
    1: { name: '珍宝阁' },
    2: { name: '神秘商店' },
    3: { name: '竞技商店', condition: [1, FEATURE.ARENA] },
    4: { name: '铜贝商店' },
    5: { name: '云舟商店', condition: [1, FEATURE.BOAT] },
    9: { name: '跨服商店', condition: [1, FEATURE.CROSS_ARENA] },
    10: { name: '命星商店', condition: [1, FEATURE.FATE_STAR] },
    15: { name: '法宝商店', condition: [1, FEATURE.TALISMAN] },
    20: { name: '战令商店', condition: [1, FEATURE.CROSS_ARENA] },
    21: { name: '仙魂商店', condition: [1, FEATURE.SOUL] },
    23: { name: '寂灭宫商店', condition: [1, FEATURE.DEVILPALACE] },
    24: { name: '首领商店', condition: [1, FEATURE.WORLD_BOSS] },
    26: { name: '天魔商店', condition: [1, FEATURE.DEVIL_COMES] },
    27: { name: '异界商店', condition: [1, FEATURE.ALIEN_CROSS] },
    29: { name: '组队商店', condition: [1, FEATURE.TEAM_FUBEN] },
    30: { name: '混沌商店', condition: [1, FEATURE.CHAOTIC_BATTLE] },
    31: { name: '列阵商店', condition: [1, FEATURE.LINEUP_TOWER] },
  },
} satisfies TableData;
