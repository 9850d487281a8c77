/** How far the player has come in the garden, what lies in the bowls, and what was bought there. */
import { BaseModel } from '#core/base/BaseModel';
import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { rowsWithId } from '#core/utils/config/rows';
import { Util } from '#core/utils/Util';
import type { TableName } from '#data/const/ConfigNameConst';
import { GardenConst } from '#data/const/GardenConst';
import { GARDEN_KEY } from '#data/const/items';
import type { RowOf } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { whyNotSold } from '#rules/conditions/garden';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { type Barrier, barredBy } from './common/Barrier.ts';
import type { Reply } from './Reply.ts';

/** A row that was told its key. */
type Keyed<Name extends TableName> = RowOf<Name> & { readonly id: number };

type MapInfo = Reply<'SC_GARDEN_MAP_INFO'>;
type FishInfo = Reply<'SC_GARDEN_FISH_INFO'>;
type PurchaseInfo = Reply<'SC_GARDEN_DIRECT_RECHARGE'>;

export type GardenEvent = MapInfo['events'][number];
export type FishRecord = FishInfo['records'][number];
export type FishRow = Keyed<'GARDEN_FISH_FIG'>;

export type GardenTask = Keyed<'GARDEN_TASK_FIG'> & {
  readonly progress: number;
  /** 4 once it is claimed; below 2 it is not. */
  readonly state: number;
};

/** `uid` names the fish, `id` its kind. */
export type BowlFish = FishInfo['bowlFish'][number] & { readonly cfg: FishRow };

export interface FishBowl {
  readonly type: number;
  readonly name: string;
  readonly max: number;
  readonly list: readonly BowlFish[];
}

export interface CatalogueEntry {
  readonly id: number;
  readonly cfg: FishRow;
  /** The greatest weight of its kind. */
  readonly max: number | undefined;
  readonly data: FishRecord | null;
}

export interface MapFish {
  readonly cfg: RowOf<'GARDEN_FISH_POOL_FIG'>;
  /** It was never caught. */
  readonly lock: boolean;
  /** In percent of all that bite there. */
  readonly rate: number;
}

export interface FishingMap {
  readonly id: number;
  readonly lock: boolean;
  /** The player is there. */
  readonly in_map: boolean;
}

export interface GardenPurchase {
  readonly id: number;
  readonly cfg: RowOf<'GARDEN_DIRECT_RECHARGE_FIG'>;
  readonly num_buy: number;
  /** Paid for, and not yet taken. */
  readonly num_get: number;
}

export type FishingRod = Keyed<'GARDEN_FISH_ROD_FIG'> & {
  /** The player does not have it. */
  readonly lock: boolean;
};

const { TASK_CLAIMED, TASK_COMPLETE } = GardenConst;

const VALUE = { textColor: 0x5fff6a };

/**
 * The cast goes through `unknown`, so the compiler doesn't check that the rows match the table's
 * type. Callers rely on `rowsWithId` having put a numeric `id` on each row.
 */
const rowsOf = <Name extends TableName>(table: Name) => rowsWithId(table) as unknown as Keyed<Name>[];

const isReached = ({ progress, target }: GardenTask): boolean => progress >= target;

/**
 * The model keeps three server replies as they came and works out the rest on demand, by joining
 * them with table rows. Apart from `heaviest`, no result is cached, so a getter called after a
 * setter already answers from the new reply.
 */
export class GardenModel extends BaseModel {
  /**
   * Each reply starts empty, so readers need a default for every field. The setters replace the
   * whole object and merge nothing: a field that a new reply lacks falls back to its default.
   */
  private baseInfo: Partial<MapInfo> = {};
  private fishInfo: Partial<FishInfo> = {};
  private purchaseInfo: Partial<PurchaseInfo> = {};

  /**
   * Filled by the first call of `fishCatalogue`. It comes from a table alone, so `setFishInfo`
   * needn't clear it.
   */
  private heaviest: Map<number, number> | null = null;

  setBaseInfo(info: Partial<MapInfo>): void {
    this.baseInfo = info;
  }
  setFishInfo(info: Partial<FishInfo>): void {
    this.fishInfo = info;
  }
  setPurchaseInfo(info: Partial<PurchaseInfo>): void {
    this.purchaseInfo = info;
  }

  // ---- the maps

  /** The highest map that is open. */
  gardenLevel(): number {
    // A positive `advanced` opens one map more: level 2 gives 3 with it, and 2 without. The final
    // `|| 1` turns 0 into 1, so the first map counts as open even before the server has answered.
    const { advanced = 0, level = 0 } = this.baseInfo;
    return (advanced > 0 ? level + 1 : level) || 1;
  }
  currentMap(): number {
    // `||` and not `??`, because a map id of 0 must also lead to the first map.
    return this.baseInfo.mapId || 1;
  }
  /** What striking and gathering takes: `GardenConst.POWER_ITEM`. */
  powerAmount(): number {
    return this.baseInfo.power ?? 0;
  }
  isMapFinished(map = this.currentMap()): boolean {
    return map < this.gardenLevel() || this.baseInfo.finished === 1;
  }
  mapList(): Keyed<'GARDEN_MAP_FIG'>[] {
    return rowsOf('GARDEN_MAP_FIG');
  }
  fishingMapStates(): FishingMap[] {
    // Ids come from the position in the list and not from the row, so the table has to list its
    // maps in order, starting with 1.
    return this.mapList().map((_, i) => ({
      id: i + 1,
      lock: !this.isFishingOpen(i + 1),
      in_map: i + 1 === this.currentMap(),
    }));
  }
  isFishingOpen(map = this.currentMap()): boolean {
    // One number stands for all the maps up to it: with 2, fishing is open on maps 1 and 2 but not
    // on 3. Without a reply it is 0, and no map is open.
    return (this.baseInfo.fishingMap ?? 0) >= map;
  }

  // ---- its tasks

  /** What can be claimed first, what has been claimed last. */
  levelTasks(level = this.currentMap()): GardenTask[] {
    // For a map already left behind, a task without a record counts as claimed with full progress.
    // On other maps such a task starts at 0. A record, where there is one, wins over both.
    const isPast = level < this.gardenLevel();
    const tasks = rowsOf('GARDEN_TASK_FIG')
      .filter(row => row.level === level)
      .map((row): GardenTask => {
        const record = this.baseInfo.tasks?.find(({ id }) => id === row.id);
        const { progress, state } = record ?? {
          progress: isPast ? row.target : 0,
          state: isPast ? TASK_CLAIMED : 0,
        };
        // Progress stops at the target, so 7 of 5 is shown as 5. `isReached` still holds for it,
        // as it accepts equality.
        return { ...row, progress: Math.min(progress, row.target), state };
      });
    const open = tasks.filter(({ state }) => state < TASK_COMPLETE);
    return [
      ...open.filter(isReached),
      ...open.filter(task => !isReached(task)),
      ...tasks.filter(({ state }) => state === TASK_CLAIMED),
    ];
  }

  /** A reward waits: of a task, or of the whole map. */
  hasEntryRedDot(): boolean {
    const { tasks = [] } = this.baseInfo;
    const waits = tasks.some(
      ({ id, progress, state }) =>
        state <= TASK_COMPLETE && progress >= (ConfigUtil.getRow('GARDEN_TASK_FIG', id)?.target ?? 0),
    );
    // The length check is needed because `every` is true for an empty list: without it the dot
    // would show before any tasks are known.
    return (
      waits ||
      (tasks.length > 0 && tasks.every(({ state }) => state === TASK_CLAIMED) && !this.isMapFinished())
    );
  }

  // ---- what stands there

  eventRecord(event: number): GardenEvent | null {
    return this.baseInfo.events?.find(({ id }) => id === event) ?? null;
  }

  /** It is free of mist. */
  isEventShown(event: number): boolean {
    const row = ConfigUtil.getRow('GARDEN_EVENT_FIG', event);
    const level = this.gardenLevel();
    if (!row || row.map > level) return false;
    // On maps below the highest open one everything is shown. On the highest itself, the event's
    // area must be among those the server has listed.
    return row.map < level || (this.baseInfo.areas ?? []).includes(row.area);
  }

  isEventDone(event: number, map?: number): boolean {
    const row = ConfigUtil.getRow('GARDEN_EVENT_FIG', event);
    // Fishing places are judged by the map and not by a record. If `map` is left out,
    // `isFishingOpen` takes the player's current one.
    if (row?.kind === GardenConst.CELL_KIND.FISHING) return this.isFishingOpen(map);
    if (row && row.map < this.gardenLevel()) return true;
    const record = this.eventRecord(event);
    // Without a record the event isn't done, even if its row asks for a count of 0.
    return record !== null && record.count >= (row?.count ?? 0);
  }

  // ---- fishing

  hookedFish(): { id: number; weight: number } | null {
    const { fishId = 0, weight = 0 } = this.fishInfo;
    return fishId > 0 ? { id: fishId, weight } : null;
  }
  bowlLevel(): number {
    return this.fishInfo.bowlLevel || 1;
  }
  currentRod(): number {
    return this.fishInfo.rod ?? 0;
  }
  rodList(): FishingRod[] {
    const { rods = [] } = this.fishInfo;
    return rowsOf('GARDEN_FISH_ROD_FIG').map(row => ({ ...row, lock: !rods.includes(row.id) }));
  }

  bowls(): FishBowl[] {
    const capacity = ConfigUtil.getRow('GARDEN_FISH_BOWL_FIG', this.bowlLevel())?.capacity ?? [];
    // A fish whose kind has no row is dropped here, so it takes no slot and adds nothing to
    // `totalBowlAttrs`.
    const fish = (this.fishInfo.bowlFish ?? []).flatMap((record): BowlFish[] => {
      const cfg = ConfigUtil.getRow('GARDEN_FISH_FIG', record.id);
      return cfg ? [{ ...record, cfg: { ...cfg, id: record.id } }] : [];
    });
    // Kinds count from 1 and the capacity list from 0, hence `type - 1`. A bowl without a capacity
    // gets 0 slots, but is still listed.
    return Object.values(GardenConst.KIND).map(type => ({
      type,
      name: GardenConst.KIND_NAME[type],
      max: capacity[type - 1] ?? 0,
      list: fish.filter(({ cfg }) => cfg.bowl === type),
    }));
  }
  bowlFreeSlots(type: number): number {
    const bowl = this.bowls().find(bowl => bowl.type === type);
    // Never below 0, even if a bowl holds more fish than its capacity.
    return bowl ? Math.max(0, bowl.max - bowl.list.length) : 0;
  }
  /** Those that share their bowl with a kind. */
  bowlFishOf(fish: number): readonly BowlFish[] | null {
    const type = ConfigUtil.getRow('GARDEN_FISH_FIG', fish)?.bowl;
    return this.bowls().find(bowl => bowl.type === type)?.list ?? null;
  }

  hasCaughtFish(fish: number): boolean {
    return this.recordOf(fish) !== null;
  }
  fishCatalogue(): CatalogueEntry[] {
    this.heaviest ??= new Map(
      rowsOf('GARDEN_FISH_POOL_FIG').map(({ fish, weights }) => [fish, Math.max(...weights)]),
    );
    return rowsOf('GARDEN_FISH_FIG').map(cfg => ({
      id: cfg.id,
      cfg,
      max: this.heaviest?.get(cfg.id),
      data: this.recordOf(cfg.id),
    }));
  }
  private recordOf(fish: number): FishRecord | null {
    return this.fishInfo.records?.find(({ id }) => id === fish) ?? null;
  }
  mapFishList(map = this.currentMap()): MapFish[] {
    const pool = rowsOf('GARDEN_FISH_POOL_FIG').filter(row => row.map === map);
    const whole = pool.reduce((sum, { chance }) => sum + chance, 0);
    // Rounded to a tenth of a percent: chances of 1 and 2 make a whole of 3 and give 33.3 and
    // 66.7. Rounded rates needn't add up to exactly 100. With an empty pool nothing is mapped, so
    // there is no division by 0.
    return pool.map(cfg => ({
      cfg,
      lock: !this.hasCaughtFish(cfg.fish),
      rate: Math.round((1000 * cfg.chance) / whole) / 10,
    }));
  }

  /** Attribute to value, for so many hundredths of a jin. */
  fishAttrs(fish: number, weight: number): Record<number, number> {
    const attrs = ConfigUtil.getRow('GARDEN_FISH_FIG', fish)?.attrs ?? [];
    // Pairs without a value are skipped. The value is per unit of weight: 3 at a weight of 250
    // gives 750.
    return Object.fromEntries(
      attrs.filter(pair => pair.length > 1).map(([attr, value]) => [attr, value * weight]),
    );
  }
  totalBowlAttrs(): Record<number, number> {
    const total: Record<number, number> = {};
    // Sums over all bowls: 750 and 250 of the same attribute make 1000. `Object.entries` gives
    // keys as strings, so they are turned back into numbers.
    for (const { id, weight } of this.bowls().flatMap(({ list }) => list)) {
      for (const [attr, value] of Object.entries(this.fishAttrs(id, weight)))
        total[Number(attr)] = (total[Number(attr)] ?? 0) + value;
    }
    return total;
  }
  attrRuns(attrs: Record<number, number>): TextElement[] {
    const pairs = Object.entries(attrs).map(([attr, value]) => [Number(attr), value] as const);
    // Two elements for each attribute, as only the value is coloured. The space after the value
    // keeps it apart from the next name.
    return toldAttrs(pairs).flatMap(([attr, value]) => [
      { text: Util.attrName(attr) ?? '' },
      { text: `+${Util.attrValue(attr, value)} `, style: VALUE },
    ]);
  }

  canUpgradeBowl(): boolean {
    const level = this.bowlLevel();
    // The price of the next level stands in the row of the present one: at level 3, row 3 tells
    // the cost, and row 4 must exist for an upgrade to be possible.
    const cost = ConfigUtil.getRow('GARDEN_FISH_BOWL_FIG', level)?.cost;
    const isLast = !ConfigUtil.getRow('GARDEN_FISH_BOWL_FIG', level + 1);
    return !isLast && cost !== undefined && items().hasAllCosts([cost], false);
  }
  hasUnclaimedFishReward(): boolean {
    // Compared with 0 strictly: a kind that was never caught has no record, gives `undefined` here
    // and must not count as a waiting reward.
    return this.fishCatalogue().some(({ data }) => data?.claimed === 0);
  }

  // ---- what is sold for money

  /** Nobody buys what there is no use for. */
  barrierToBuy(kind: number): Barrier | undefined {
    // Events of all maps are looked at, so each passes its own map. Otherwise a fishing place
    // would be judged by where the player is now.
    const left = rowsOf('GARDEN_EVENT_FIG').filter(({ id, map }) => !this.isEventDone(id, map));
    return barredBy(whyNotSold(kind, left, items().countInBag(GARDEN_KEY)));
  }

  purchaseList(kind: number): GardenPurchase[] {
    return rowsOf('GARDEN_DIRECT_RECHARGE_FIG')
      .filter(row => row.kind === kind)
      .map(cfg => {
        // Offers that were never bought have no record, and stay in the list with both counts at
        // 0.
        const record = this.purchaseInfo.purchases?.find(({ id }) => id === cfg.id);
        return { id: cfg.id, cfg, num_buy: record?.bought ?? 0, num_get: record?.claimable ?? 0 };
      });
  }
}
