/** How many of an item the player has, whether that pays a price, and where more of it comes from. */
import { Family } from '#core/base/Family';
import { activities, carbon, garden, heroes, items, jumpCtrl, player, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { GardenConst } from '#data/const/GardenConst';
import {
  GUILD_MERIT,
  JADE,
  LUCKY_TICKET,
  MINE_STONE,
  MINE_TOKEN,
  MINE_VIGOUR,
  SOUL_JADE,
  WINE,
} from '#data/const/items';
import { isToldWithRole } from '#data/const/money';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import { PARAMETER } from '#data/const/parameters';
import type { ItemCount } from '#data/tables/Tables';
import type { HeroData } from '../hero/HeroData.ts';
import type { BagPropItemData } from './BagPropItemData.ts';
import { byKeys } from './byKeys.ts';

const { BAG_KIND, ITEM_TYPE } = PackageConst;

/** Things that heroes wear, and heroes, are one of a kind each. All else lies on heaps. */
const PIECES: Partial<Record<number, BagKind>> = {
  [ITEM_TYPE.TYPE_EQUIP]: BAG_KIND.TYPE_EQUIP,
  [ITEM_TYPE.TYPE_FATE_STAR]: BAG_KIND.TYPE_FATE_STAR,
  [ITEM_TYPE.TYPE_TALISMAN]: BAG_KIND.TYPE_TALISMAN,
  [ITEM_TYPE.TYPE_HERO]: BAG_KIND.TYPE_HERO,
  [ITEM_TYPE.TYPE_RIDE]: BAG_KIND.TYPE_MOUNT,
  [ITEM_TYPE.TYPE_SHENBING]: BAG_KIND.TYPE_SHENBING,
};
const GEAR: readonly BagKind[] = [BAG_KIND.TYPE_MOUNT, BAG_KIND.TYPE_SHENBING];

const BAGS: Partial<Record<number, BagKind>> = {
  ...PIECES,
  [ITEM_TYPE.TYPE_PROP]: BAG_KIND.TYPE_PROP,
  [ITEM_TYPE.TYPE_SCHEME]: BAG_KIND.TYPE_SCHEME_PROP,
  [ITEM_TYPE.TYPE_ADVENTURE]: BAG_KIND.TYPE_ADVENTURE,
  [ITEM_TYPE.TYPE_BAGUA]: BAG_KIND.TYPE_BAGUA,
};

/** What counts like an item and lies in no bag. */
const COUNTERS: Partial<Record<number, () => number | undefined>> = {
  [GUILD_MERIT]: () => (union().ownUnion.id > 0 ? union().personalUnionCurrency : 0),
  [MINE_VIGOUR]: () => carbon().mineStoneA,
  [MINE_TOKEN]: () => carbon().mineStoneB,
  [MINE_STONE]: () => carbon().mineStoneC,
  [ActivityConst.PRAY_ALTAR_ITEM.SHOP]: () => activities().getPrayAltar()?.currency,
  [ActivityConst.PRAY_ALTAR_ITEM.PRAY]: () => activities().getPrayAltar()?.prayItems,
  [ActivityConst.PRAY_ALTAR_ITEM.ROB]: () => activities().getPrayAltar()?.robItems,
  [LUCKY_TICKET]: () => activities().luckyStar?.tickets,
  [ActivityConst.SEARCH_COST_ITEM.SEARCH_COST]: () => activities().relicSearch?.tickets,
  [ActivityConst.SEARCH_COST_ITEM.SHOP_COST]: () => activities().relicSearch?.coins,
  [ActivityConst.CELEBRATION_ITEM.SHOP]: () => activities().celebration?.coins,
  [ActivityConst.CELEBRATION_ITEM.SMASH]: () => activities().celebration?.hammers,
  [CarbonConst.CURRENCY_1]: () => carbon().rogueCoin,
  [CarbonConst.CURRENCY_2]: () => carbon().dungeonCurrencyA,
  [CarbonConst.CURRENCY_3]: () => carbon().dungeonCurrencyB,
  [CarbonConst.CURRENCY_4]: () => carbon().dungeonCurrencyC,
  [GardenConst.POWER_ITEM]: () => garden().powerAmount(),
};

type Counts = (item: BagPropItemData) => boolean;

const isUnworked: Counts = ({ equipInfo: { level, refine, star, train } }) =>
  level <= 0 && refine <= 0 && star <= 0 && train <= 0;
/** Nobody has worked on it. */
export const isPlain: Counts = item => isUnworked(item) && item.equipInfo.gems.length === 0;
const isUnraised = ({ level, star, breakLevel }: HeroData) => level === 1 && star === 0 && breakLevel === 0;

/** Of the things that heroes wear, those that nobody would miss. */
const isSpare: Counts = item => {
  const { level, refine, star, train } = item.equipInfo;
  if (refine > 0 || star > 0 || train > 0) return false;
  return item.bagKind === BAG_KIND.TYPE_EQUIP ? isPlain(item) : level === 1;
};

/** As prices and merchants take it: a thing of its own that nobody has worked on, or any heap. */
export const isAsFound: Counts = item => {
  if (!Object.values(PIECES).includes(item.bagKind)) return true;
  return GEAR.includes(item.bagKind) ? isUnworked(item) : isSpare(item);
};

export class OwnedState extends Family {
  // ---- counts

  /** As prices are compared with. Of pieces and heroes, only those count that nobody has worked on. */
  getItemCount(id: number): number {
    const counter = COUNTERS[id];
    if (counter) return counter() ?? 0;
    if (isToldWithRole(id)) return player()[`resource${id}`] ?? 0;
    // It lies among the souls that devour it.
    if (id === SOUL_JADE) return this.count(id, BAG_KIND.TYPE_XIANHUN);
    const kind = PIECES[typeOf(id)] ?? BAG_KIND.TYPE_PROP;
    if (kind === BAG_KIND.TYPE_PROP) return this.count(id, kind);
    if (kind === BAG_KIND.TYPE_HERO) return countHeroes(id, hero => !hero.isDeveloped);
    return this.count(id, kind, isAsFound);
  }

  /** All of them, whatever has been done to them. */
  countInBag(id: number): number {
    return this.countBy(id, {
      piece: ({ bagKind }) => !GEAR.includes(bagKind),
      hero: () => true,
    });
  }

  /** Only those that nobody has worked on, as exchanges take them; heaps do not count. */
  countPlainInBag(id: number): number {
    return this.countBy(id, {
      piece: item => {
        if (item.bagKind === BAG_KIND.TYPE_EQUIP) return isPlain(item);
        const { star, starLevel } = item.levelRow ?? {};
        return item.bagKind === BAG_KIND.TYPE_TALISMAN && star === 0 && starLevel === 1;
      },
      hero: hero => isUnraised(hero) && hero.growthList.length === 0,
    });
  }

  /** As the stars of divine weapons and mounts take them. */
  countWithKindRules(id: number): number {
    return this.countBy(id, {
      piece: item => !GEAR.includes(item.bagKind) || isUnworked(item),
      hero: hero => isUnraised(hero) && hero.quality === 6,
    });
  }

  private countBy(id: number, counts: { piece: Counts; hero: (hero: HeroData) => boolean }): number {
    const type = typeOf(id);
    if (type === ITEM_TYPE.TYPE_CURRENCY) return player().getResourceAmount(id);
    const kind = BAGS[type];
    if (!kind) return 0;
    return kind === BAG_KIND.TYPE_HERO ? countHeroes(id, counts.hero) : this.count(id, kind, counts.piece);
  }

  private count(id: number, kind: BagKind, counts: Counts = () => true): number {
    const found = items()
      .itemsOf(kind)
      .filter(item => item.itemId === id && counts(item));
    return found.reduce((sum, { count }) => sum + count, 0);
  }

  // ---- prices

  /** With `showSource` the player learns where more of the item comes from. */
  hasEnough(id: number, count: number, showSource = false): boolean {
    if (!id || !count || player().getResourceAmount(id) >= count) return true;
    if (showSource) this.showLack(id, count);
    return false;
  }

  /** Where more of it is found. All ways from there know how many are needed. */
  showLack(id: number, needed = 0): void {
    this.showItemSource(id, true);
    GameGlobal.viewer.getView('ITEM_FROM')?.seek(id, needed);
  }

  /** No price at all is that of a step that doesn't exist: nobody can pay it. */
  hasAllCosts(costs: readonly ItemCount[] | undefined, showSource = false): boolean {
    return costs?.every(([id, count]) => this.hasEnough(id, count, showSource)) ?? false;
  }

  /** Whether it pays for about so many steps like the one that is next. */
  paysFor(cost: readonly ItemCount[] | undefined, steps = 1): boolean {
    return this.hasAllCosts(cost?.map(([id, count]) => [id, steps * count]));
  }

  /** Where nothing leads to the item, a tip can say that there is too little of it. */
  showItemSource(id: number, showTip = false): void {
    const { settings, tips, viewer } = GameGlobal;
    if (id === JADE) {
      // Whoever pays does so of his own accord.
      jumpCtrl().hand.stopFollowing();
      if (settings.hideActivities || (settings.simpleMode && settings.restricted))
        tips.refuse(getText('OFFLINE_REVENUE_MONEY_NOT_ENOUGH'));
      else viewer.open('ALERT_UI', getText('NO_JADE_RECHARGE'), () => viewer.show('CHARGE_WIN'));
      return;
    }
    const item = ConfigUtil.getItem(id);
    if (id === WINE) {
      if (settings.restricted) {
        tips.refuse(getText('SHOP_LESS', item?.name));
        return;
      }
      offerPotions();
    }
    if (item?.sources?.length) viewer.open('ITEM_FROM', id, undefined, true);
    else if (item && showTip) tips.refuse(getText('SHOP_LESS', item.name));
  }

  /** For an empty place that nothing in the bag fits: where the simplest thing of the kind is found. */
  showKindSource(type: number, subType?: number): void {
    const simplest = this.simplestOf(type, subType);
    if (simplest) this.showItemSource(simplest);
  }

  /** Of those that can be found somewhere. */
  simplestOf(type: number, subType?: number): number | undefined {
    const fits = Object.entries(ConfigUtil.getTable('ITEM') ?? {}).filter(
      ([, row]) => row.type === type && (subType === undefined || row.subType === subType) && row.sources,
    );
    const [simplest] = fits.sort(byKeys(([, { quality }]) => quality));
    return simplest && Number(simplest[0]);
  }
}

/** The garden makes its wine of two things, and sells the second. */
function offerPotions(): void {
  const { viewer } = GameGlobal;
  const [, potion] = ConfigUtil.getParam(PARAMETER.GARDEN_RECIPE);
  const name = ConfigUtil.getItem(potion?.[0] ?? 0)?.name ?? '';
  const { POTION } = GardenConst.ITEM_KIND;
  viewer.open('ALERT_UI', `${name}不足，是否前往购买？`, () => viewer.open('GARDEN_BUY_VIEW', POTION));
}

const typeOf = (id: number): number => ConfigUtil.getItem(id)?.type ?? 0;

const countHeroes = (id: number, counts: (hero: HeroData) => boolean): number =>
  heroes().spareHeroes.filter(hero => hero.configId === id && counts(hero)).length;
