/** Bags and item types. They share key names but not numbers. */
import type { ValueOf } from './ValueOf.ts';

/**
 * Only `TYPE_EQUIP` is 3 in both tables. Elsewhere a mix-up picks another kind:
 * `ITEM_TYPE.TYPE_PROP` is 2, which among the bags is `TYPE_CHIP`.
 */
export const PackageConst = {
  BAG_KIND: {
    TYPE_PROP: 1,
    TYPE_CHIP: 2,
    TYPE_EQUIP: 3,
    TYPE_FATE_STAR: 4,
    TYPE_TALISMAN: 5,
    TYPE_ADVENTURE: 6,
    TYPE_HERO: 7,
    TYPE_BAGUA: 8,
    TYPE_SCHEME_PROP: 9,
    TYPE_SHENBING: 10,
    TYPE_MOUNT: 11,
    TYPE_XIANHUN: 12,
  },
  /** As in the item table. */
  ITEM_TYPE: {
    TYPE_CURRENCY: 1,
    TYPE_PROP: 2,
    TYPE_EQUIP: 3,
    TYPE_CHIP: 4,
    TYPE_HERO: 5,
    TYPE_RIDE: 6,
    TYPE_SHENBING: 7,
    TYPE_FATE_STAR: 9,
    TYPE_TALISMAN: 10,
    TYPE_ADVENTURE: 11,
    TYPE_BAGUA: 12,
    TYPE_SCHEME: 13,
    TYPE_XIANHUN: 101,
  },
  RESOLVE_KIND: {
    HERO_RESOLVE: 0,
    EQUIP_RESOLVE: 1,
    HERO_REBORN: 2,
    EQUIP_REBORN: 3,
    FATE_STAR_REBORN: 4,
    TALISMAN_REBORN: 5,
    RIDES_RESOLVE: 6,
    BAGUA_RESOLVE: 7,
    PET_RESOLVE: 8,
    TALISMAN_RESOLVE: 9,
    SPIRIT_RESOLVE: 10,
    TRANS_FORM: 11,
    TRANS_MAKE1: 12,
    TRANS_MAKE2: 13,
    TRANS_MAKE3: 14,
  },
} as const;

export type BagKind = ValueOf<typeof PackageConst.BAG_KIND>;
/**
 * Has gaps at 8 and from 14 to 100. Types compare by number, not by table, so the constant
 * `ITEM_TYPE.TYPE_PROP` still passes where a `BagKind` is wanted.
 */
export type ItemType = ValueOf<typeof PackageConst.ITEM_TYPE>;
