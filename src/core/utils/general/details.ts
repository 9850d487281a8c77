/** Opens the window that tells more about an item or a rule. */

import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { PackageConst } from '#data/const/PackageConst';
import type { RuleId } from '#data/tables/Rules';
import type { ItemRow } from '#data/tables/Tables';
import type { Goods } from '#game/view/common/parts/ShopBuyNewView';
import { getRow, type RowKey } from '../config/rows.ts';

const { ITEM_TYPE } = PackageConst;
const ARTIFACT_GEAR = 1;
const MOUNT_GEAR = 2;
/** Of what souls share their item type with, only they have a window of their own. */
const SOUL = 2;
/** Lets the player choose one of several things. */
const CHOICE_BOX = 13;

type Opening = [view: ViewId, ...args: unknown[]];
const none = undefined;

const gear = (id: number, kind: number, goods?: Goods): Opening => [
  'EQUIPEX_INFO',
  id,
  none,
  kind,
  none,
  none,
  none,
  goods,
];

/** The window for items of a type, with its arguments. What a shop sells can be bought there. */
const WINDOWS: Partial<Record<number, (id: number, isForSale?: boolean | null, goods?: Goods) => Opening>> = {
  [ITEM_TYPE.TYPE_HERO]: (id, ...more) => ['HERO_INFO_VIEW', id, false, none, ...more],
  [ITEM_TYPE.TYPE_RIDE]: (id, _, goods) => gear(id, MOUNT_GEAR, goods),
  [ITEM_TYPE.TYPE_SHENBING]: (id, _, goods) => gear(id, ARTIFACT_GEAR, goods),
  [ITEM_TYPE.TYPE_EQUIP]: (id, ...more) => ['EQUIP_INFO_POP', id, none, true, none, ...more],
  [ITEM_TYPE.TYPE_XIANHUN]: (id, ...more) => ['WEN_INFO', id, ...more],
  [ITEM_TYPE.TYPE_FATE_STAR]: (id, ...more) => ['FATE_STAR_DETAIL', id, none, none, none, none, ...more],
  [ITEM_TYPE.TYPE_TALISMAN]: (id, ...more) => ['MAGIC_DETAIL', id, none, none, none, none, ...more],
};

function openingOf(item: ItemRow, id: number, more: [isForSale?: boolean | null, goods?: Goods]): Opening {
  const window = WINDOWS[item.type];
  if (window && (item.type !== ITEM_TYPE.TYPE_XIANHUN || item.subType === SOUL)) return window(id, ...more);
  if (item.useKind === CHOICE_BOX) return ['PROP_SELECT_POP', none, false, id, ...more];
  return ['ITEM_FROM', id, none, false, ...more];
}

export const details = {
  /** Shops sell their goods in the same window; those that are not for sale yet can only be looked at. */
  showItemInfo(item: RowKey, _unused?: unknown, isForSale?: boolean | null, goods?: Goods): void {
    const id = Number(item);
    const row = getRow('ITEM', id);
    if (GameGlobal.platform.isRestrictedLevel || !row?.type) return;
    GameGlobal.viewer.open(...openingOf(row, id, [isForSale, goods]));
  },

  /** With what sells it: so many can be bought there. */
  showForSale: (item: RowKey, goods: Goods): void => details.showItemInfo(item, false, true, goods),

  showRuleText(rule: RuleId, title?: string): void {
    const text = getRow('PLAY_RULE_FIG', rule)?.content;
    if (text) GameGlobal.viewer.open('RULE_UI', text, title);
  },
};
