/** Opens the window that tells more about something in the bag. */

import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import { HeroData } from '#game/model/hero/HeroData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { GEAR_KIND, type GearKind } from '#rules/growth/itemGrowth';
import { bareHero } from '../hero/info/heroInfo.ts';
import type { Owned } from './BagEntry.ts';

type Opening = readonly [view: ViewId, ...args: unknown[]];

const { TYPE_EQUIP, TYPE_FATE_STAR, TYPE_MOUNT, TYPE_SHENBING, TYPE_TALISMAN, TYPE_XIANHUN } =
  PackageConst.BAG_KIND;
/** Subtype of what heroes wear; all else among the souls is food for them. */
const SOUL = 2;

const plain = (item: BagPropItemData): Opening => ['ITEM_FROM', item.itemId, item];

const gear =
  (kind: GearKind) =>
  (item: BagPropItemData): Opening => ['EQUIPEX_INFO', { propInfo: item }, null, kind, false, true];

/** By the bag in which it lies. What is the player's own can be taken apart there. */
const WINDOWS: Partial<Record<BagKind, (item: BagPropItemData) => Opening>> = {
  [TYPE_EQUIP]: item => ['EQUIP_INFO_POP', item, null, false],
  [TYPE_TALISMAN]: item => ['MAGIC_DETAIL', item, 0, [], false, true],
  [TYPE_FATE_STAR]: item => ['FATE_STAR_DETAIL', item, 0, 0, false, true],
  [TYPE_SHENBING]: gear(GEAR_KIND.ARTIFACT),
  [TYPE_MOUNT]: gear(GEAR_KIND.MOUNT),
  [TYPE_XIANHUN]: item => (item.itemConfig?.subType === SOUL ? ['WEN_INFO', item] : plain(item)),
};

export function showDetails(owned: Owned): void {
  const { viewer } = GameGlobal;
  if (owned instanceof HeroData) viewer.open('HERO_INFO_VIEW', bareHero(owned), true);
  else viewer.open(...(WINDOWS[owned.bagKind] ?? plain)(owned));
}
