/*
 * Sample arguments for four item windows, one tuple under each window's key; `satisfies` checks
 * the tuples and keeps their own narrower types.
 */
import type { WindowArguments } from '#core/GameViewer';
import { SystemConst } from '#data/const/SystemConst';

const { ARENA, SHOP, TOWER, WORLD_BOSS } = SystemConst.FEATURE_ID;

export const args = {
  ITEM_FROM: [200301, null, true],
  ITEM_GETINFO_POP: [{ id: 210002, name: '藏宝匣', quality: 5, getList: [SHOP, TOWER, ARENA, WORLD_BOSS] }],
  ITEM_INFO_POPUI: [{ bagKind: 1, count: 1500, itemId: 200104, uid: 200104 }, 1],
  PROP_SELECT_POP: [null, false, 210002],
} satisfies WindowArguments;
