/** A divine weapon or a mount that a hero wears: both grow by levels, refinements, stars and training. */

import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { HeroConst } from '#data/const/HeroConst';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { affordableSteps, type StepCost } from '#rules/growth/affordableSteps';
import type { AttrValues } from '#rules/growth/attrValues';
import { type GearStep, gearBonuses, gearCap, gearStepCost } from '#rules/growth/gearSteps';
import type { Thing } from '#rules/growth/handOver';
import { qualityKeyOf } from '#rules/growth/heroGrowth';
import { GEAR, GEAR_KIND, type GearKind } from '#rules/growth/itemGrowth';
import { gearAttrs, toldAttrs } from '#rules/growth/wornAttrs';
import { BagPropItemData } from '../../package/BagPropItemData.ts';
import { byKeys } from '../../package/byKeys.ts';
import type { HeroData } from '../HeroData.ts';
import { stepsInReach } from '../stepsInReach.ts';
import { WornGear } from './WornGear.ts';
import { gainsOf, isNoLoss } from './worthWearing.ts';

const { ATTR } = HeroConst;
const { TYPE_MOUNT, TYPE_SHENBING } = PackageConst.BAG_KIND;

const WAYS: readonly GearStep[] = ['level', 'refine', 'star', 'train'];

/** Training does not count. */
const byWorth = byKeys<BagPropItemData>(
  item => -item.quality,
  item => -item.equipInfo.level,
  item => -item.equipInfo.refine,
  item => -item.equipInfo.star,
);

/** Also of another player. */
export interface GearWearer {
  readonly heroData: Pick<HeroData, 'configId' | 'transformId'>;
}

export abstract class TrainedGear extends WornGear {
  abstract readonly kind: GearKind;

  /** One that nobody wears, as it lies in the bag or as windows preview it. */
  show(item: BagPropItemData | number): this {
    this.propInfo = typeof item === 'number' ? new BagPropItemData().initPreview(item, this.ownBag) : item;
    return this;
  }

  private get ownBag(): BagKind {
    return this.kind === GEAR_KIND.ARTIFACT ? TYPE_SHENBING : TYPE_MOUNT;
  }

  // ---- what it gives

  /** Altogether. */
  get attrValues(): AttrValues {
    const { itemId, equipInfo } = this.propInfo;
    return gearAttrs(ConfigUtil.getRow, itemId, equipInfo, this.kind) ?? [];
  }

  /** Of what its stars raise, the attributes that every hero has. */
  get mainAttrs(): AttrPair[] {
    const total = this.attrValues;
    return this.attrsAt('star').flatMap(([attr]) => (attr <= ATTR.HP ? [[attr, total[attr] ?? 0]] : []));
  }

  get power(): number {
    return Util.powerOf(this.attrValues);
  }

  /** What one of its ways gives after so many steps, be it those that it has taken or others. */
  attrsAt(way: GearStep, steps: number = this.propInfo.equipInfo[way]): AttrPair[] {
    const { itemId, quality } = this.propInfo;
    const tables = GEAR[this.kind];
    if (way === 'train') {
      const unit = toldAttrs(ConfigUtil.getItem(tables.training)?.attrs);
      return unit.map(([attr, value]) => [attr, value * steps]);
    }
    const given = ConfigUtil.getRow(tables[way], steps)?.[`${qualityKeyOf(quality)}Attrs`] ?? [];
    if (way !== 'level') return toldAttrs(given);
    // These lists go side by side with the thing's own, whatever attribute they name.
    const own = ConfigUtil.getRow(tables.own, itemId)?.attrs ?? [];
    return toldAttrs(own.map(([attr], i) => [attr, given[i]?.[1] ?? 0]));
  }

  /** Nothing at the end of the way. */
  private nextAttrs(way: GearStep): AttrPair[] {
    const next = this.propInfo.equipInfo[way] + 1;
    return this.costOf(way)(next - 1) ? this.attrsAt(way, next) : [];
  }

  get quality(): number {
    return this.propInfo.quality;
  }
  get levelAttrs(): AttrPair[] {
    return this.attrsAt('level');
  }
  get nextLevelAttrs(): AttrPair[] {
    return this.nextAttrs('level');
  }
  get refineAttrs(): AttrPair[] {
    return this.attrsAt('refine');
  }
  get nextRefineAttrs(): AttrPair[] {
    return this.nextAttrs('refine');
  }
  get starAttrs(): AttrPair[] {
    return this.attrsAt('star');
  }
  get nextStarAttrs(): AttrPair[] {
    return this.nextAttrs('star');
  }
  get trainAttrs(): AttrPair[] {
    return this.attrsAt('train');
  }

  // ---- how it grows

  /** Nobody has worked on it. */
  get isPlain(): boolean {
    return WAYS.every(way => this.propInfo.equipInfo[way] === 0);
  }

  /** What the step from any place on the way takes; nothing at its end. */
  costOf(way: GearStep): StepCost {
    const { equipInfo, itemId } = this.propInfo;
    return gearStepCost(ConfigUtil.getRow, { kind: this.kind, itemId, level: equipInfo.level }, way);
  }

  canTake(way: GearStep, steps = 1): boolean {
    return items().paysFor(this.costOf(way)(this.propInfo.equipInfo[way]), steps);
  }

  get isMaxLevel(): boolean {
    return this.isAtCap('level');
  }
  get isMaxRefine(): boolean {
    return this.isAtCap('refine');
  }
  private isAtCap(way: 'level' | 'refine'): boolean {
    const { equipInfo, quality } = this.propInfo;
    return equipInfo[way] >= gearCap(ConfigUtil.getRow, this.kind, way, quality);
  }

  /** Of the next step; null at the end of the way. */
  protected nextCost(way: GearStep): readonly ItemCount[] | null {
    return this.costOf(way)(this.propInfo.equipInfo[way]) ?? null;
  }
  get refineCost(): readonly ItemCount[] | null {
    return this.nextCost('refine');
  }
  get starCost(): ItemCount | null {
    return this.nextCost('star')?.[0] ?? null;
  }

  canTrain(): boolean {
    return this.canTake('train');
  }

  /** So many steps in a row can be paid. */
  get affordableLevelSteps(): number {
    return this.affordable('level');
  }
  get affordableRefineSteps(): number {
    return this.affordable('refine');
  }
  get affordableTrainSteps(): number {
    return this.affordable('train');
  }
  private affordable(way: GearStep): number {
    return stepsInReach(this.costOf(way), this.propInfo.equipInfo[way]);
  }

  /** Of so many steps together: of levels when `which` is 1, else of refinements. */
  stepsCost(steps: number, which: number): readonly ItemCount[] {
    const way = which === 1 ? 'level' : 'refine';
    return affordableSteps(this.costOf(way), this.propInfo.equipInfo[way], steps).costs;
  }

  /** Whether it can grow on any way. */
  hasRedDot(): boolean {
    return WAYS.some(way => this.canTake(way));
  }

  /** What a thing of this kind gives the hero: its levels bring something for good, and what is famous with the hero gives more. */
  gainsFor(wearer: GearWearer | null | undefined, thing: Thing): AttrPair[] {
    const { info, itemId } = thing;
    const gear = { kind: this.kind, itemId, level: info.level };
    const hero = wearer?.heroData ?? { configId: 0, transformId: 0 };
    return [...gainsOf(thing), ...gearBonuses(ConfigUtil.getRow, gear, hero)];
  }

  hasBetterInBag(wearer?: GearWearer | null): boolean {
    const { propInfo } = this;
    return items()
      .itemsOf(this.ownBag)
      .some(
        item =>
          byWorth(item, propInfo) < 0 && isNoLoss(propInfo, item, thing => this.gainsFor(wearer, thing)),
      );
  }
}
