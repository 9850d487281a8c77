/** What there is to choose from: things to wear and things to feed; and what comes back when one begins anew. */
import { Family } from '#core/base/Family';
import { heroes, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PackageConst } from '#data/const/PackageConst';
import type { ItemCount, ItemRow } from '#data/tables/Tables';
import { paidFor } from '#rules/growth/paidWork';
import { feedExp } from '#rules/growth/soulGrowth';
import type { BagPropItemData } from './BagPropItemData.ts';
import { byKeys } from './byKeys.ts';
import { isPlain } from './OwnedState.ts';

const { TYPE_EQUIP, TYPE_FATE_STAR, TYPE_MOUNT, TYPE_PROP, TYPE_SHENBING, TYPE_TALISMAN, TYPE_XIANHUN } =
  PackageConst.BAG_KIND;

/** `icon` is what the list's cells show on their button. */
export interface Choice {
  data: BagPropItemData;
  icon?: string | undefined;
}

/** `hasSameType` tells that the hero wears one of its type. */
export interface FateStarChoice extends Choice {
  hasSameType?: boolean;
}

/** `position` is 100 × the wearer's place in the line-up + slot, and -1 for nobody. `isMore` is handed through. */
export interface TalismanChoice extends Choice {
  isMore: boolean;
  position?: number;
}

/** Something for a soul to devour. Other souls come with their records. */
export interface Feed extends Pick<ItemRow, 'name' | 'quality' | 'icon'> {
  /** Unique. */
  id: number;
  sysId: number;
  exp: number;
  subtype: number;
  data?: BagPropItemData;
  config?: ItemRow;
}

/** A type of fate stars that nobody wears. */
const FOOD_STAR = 20;
/** Subtypes among the souls. */
const SOUL = 2;
const SOUL_FOOD = 3;
/** Subtype of what makes spirit animals grow. */
const ANIMAL = 31;
/** Way of use. */
const ENCHANTING = 30;

const soulType = ({ equipInfo }: BagPropItemData): number => equipInfo.star;
const subTypeOf = ({ itemId }: BagPropItemData): number => ConfigUtil.getItem(itemId)?.subType ?? 0;

const choices = (found: readonly BagPropItemData[], icon: string | undefined): Choice[] =>
  found.map(data => ({ data, icon }));

export class ChoiceState extends Family {
  private useKind30Cache: number[] | null = null;

  // ---- things that heroes wear

  listEquipsForSlot(slot: number, icon?: string, sort = true): Choice[] {
    const found = items()
      .itemsOf(TYPE_EQUIP)
      .filter(({ equipSlot }) => equipSlot === slot);
    const byWorth = byKeys<BagPropItemData>(
      item => -item.quality,
      item => -item.power,
    );
    return choices(sort ? found.sort(byWorth) : found, icon);
  }

  /** Only those that nobody has worked on. */
  listPlainEquipsOfQuality(quality: number, icon?: string): Choice[] {
    const found = items()
      .itemsOf(TYPE_EQUIP)
      .filter(item => item.quality === quality && isPlain(item));
    return choices(found.sort(byKeys(item => item.itemId)), icon);
  }

  /** `types` are those that the hero wears. The third argument says nothing. */
  listFateStars(
    types: readonly number[],
    icon?: string,
    _unread?: unknown,
    onlyOtherTypes = false,
  ): FateStarChoice[] {
    const isWorn = ({ fateStarType = 0 }: BagPropItemData) => types.includes(fateStarType);
    const found = items()
      .itemsOf(TYPE_FATE_STAR)
      .filter(({ fateStarType }) => fateStarType !== FOOD_STAR);
    if (onlyOtherTypes) {
      return choices(
        found.filter(item => !isWorn(item)),
        icon,
      );
    }
    return found.map(data => ({ data, icon, hasSameType: isWorn(data) }));
  }

  /** Of other types than the given ones, the best first. */
  unwornTalismans(types: readonly number[], onlyPlain = false): TalismanChoice[] {
    return this.listTalismanCandidates(types, null, undefined, true, false, true, onlyPlain);
  }

  /** Those of other types than the given ones. `replaced` makes room for one of its type, and is not offered itself. */
  listTalismanCandidates(
    types: readonly number[],
    replaced?: BagPropItemData | null,
    icon?: string,
    sort = true,
    isMore = false,
    leaveOutWorn = false,
    onlyPlain = false,
    quality?: number,
  ): TalismanChoice[] {
    const worn = heroes().wornTalismans;
    const wearerOf = ({ uid }: BagPropItemData) =>
      worn.find(({ item }) => item.uid === uid)?.lineupPosition ?? -1;
    const found = items()
      .itemsOf(TYPE_TALISMAN)
      .filter(item => {
        const { talismanType = 0, equipInfo } = item;
        if (item.uid === replaced?.uid || (leaveOutWorn && wearerOf(item) > 0)) return false;
        if (quality && item.quality !== quality) return false;
        // A talisman with another one in it is not plain either.
        const isWorked = equipInfo.level !== 1 || equipInfo.refine !== 0 || equipInfo.extraValues.length > 0;
        if (onlyPlain && isWorked) return false;
        return !types.includes(talismanType) || talismanType === replaced?.talismanType;
      });
    if (sort) {
      found.sort(
        byKeys(
          item => -item.quality,
          item => -item.equipInfo.level,
          item => item.talismanType ?? 0,
        ),
      );
    }
    return found.map(data => ({
      data,
      icon,
      isMore,
      ...(!leaveOutWorn && { position: wearerOf(data) }),
    }));
  }

  /** `types` are those that the hero wears. */
  listXianhunByRefine(types: readonly number[], icon?: string, sort = true): Choice[] {
    const found = items()
      .itemsOf(TYPE_XIANHUN)
      .filter(item => subTypeOf(item) === SOUL && !types.includes(soulType(item)));
    if (sort) {
      found.sort(
        byKeys(
          item => -item.quality,
          item => -item.equipInfo.level,
          soulType,
        ),
      );
    }
    return choices(found, icon);
  }

  /** Divine weapons. */
  listExtEquipA(onlyPlain = false): BagPropItemData[] {
    return items()
      .itemsOf(TYPE_SHENBING)
      .filter(item => !onlyPlain || isPlain(item));
  }

  /** Mounts. */
  listExtEquipB(onlyPlain = false): BagPropItemData[] {
    return items()
      .itemsOf(TYPE_MOUNT)
      .filter(item => !onlyPlain || isPlain(item));
  }

  // ---- what makes them grow

  /** For souls: food, subtype 1, each piece of the first heap by itself; or other souls, subtype 2. */
  listFeedMaterials(subtype: number, limit = 1000): Feed[] {
    const feedOf = (item: BagPropItemData, exp: number): Feed[] => {
      const config = item.itemConfig;
      if (!config) return [];
      const { name, quality, icon } = config;
      const feed = { id: item.uid, sysId: item.itemId, name, quality, icon, exp };
      return [
        subtype === 1 ? { ...feed, subtype: SOUL_FOOD } : { ...feed, subtype: SOUL, data: item, config },
      ];
    };
    const souls = items().itemsOf(TYPE_XIANHUN);
    if (subtype === 1) {
      const food = souls.find(item => subTypeOf(item) === SOUL_FOOD);
      const [feed] = food ? feedOf(food, food.itemConfig?.useValues?.[0] ?? 0) : [];
      return feed && food ? Array<Feed>(Math.min(limit, food.count)).fill(feed) : [];
    }
    if (subtype !== 2) return [];
    return souls
      .filter(item => subTypeOf(item) === SOUL)
      .slice(0, limit)
      .sort(
        byKeys(
          item => item.quality,
          item => item.equipInfo.level,
          soulType,
        ),
      )
      .flatMap(item => feedOf(item, feedExp(ConfigUtil.getRow, item.itemId, item.equipInfo)));
  }

  /** Souls that others may devour without a question: nobody has worked on them, and none is of the quality `precious`. */
  listSpareSouls(precious: number): Feed[] {
    return this.listFeedMaterials(2).filter(({ data, quality }) => {
      const { exp = 0, level = 1, train = 0 } = data?.equipInfo ?? {};
      return quality < precious && level <= 1 && exp + train === 0;
    });
  }

  /** So much experience can be fed to a soul without all others. */
  soulFeedWorth(precious: number): number {
    const feed = [...this.listFeedMaterials(1), ...this.listSpareSouls(precious)];
    return feed.reduce((sum, { exp }) => sum + exp, 0);
  }

  /** For spirit animals. */
  listSubtype31OfQuality(quality: number): BagPropItemData[] {
    const found = items()
      .itemsOf(TYPE_PROP)
      .filter(item => subTypeOf(item) === ANIMAL && item.quality === quality);
    return found.sort(byKeys(item => item.itemId));
  }

  /** The ids of what enchants equipment, owned or not. All readers share the list and its order. */
  listUseKind30Ids(sortByOwned = false): number[] {
    this.useKind30Cache ??= Object.entries(ConfigUtil.getTable('ITEM') ?? {})
      .filter(([, { useKind }]) => useKind === ENCHANTING)
      .map(([id]) => Number(id));
    return sortByOwned
      ? this.useKind30Cache.sort(byKeys(id => -items().getItemCount(id)))
      : this.useKind30Cache;
  }

  // ---- what comes back when one begins anew

  /** Of a piece of equipment; the others are for charms, and for divine weapons and mounts. */
  computeDecomposeReturn({ itemId, equipInfo }: BagPropItemData): ItemCount[] {
    return paidFor(ConfigUtil.getRow, itemId, equipInfo);
  }

  computeLevelRefund(item: BagPropItemData): ItemCount[] {
    return this.computeDecomposeReturn(item);
  }

  computeEquipRefund(item: BagPropItemData): ItemCount[] {
    return this.computeDecomposeReturn(item);
  }
}
