/** Which step makes the line-up stronger most for a tap, of all that the player can pay right now. */

import { heroes, items, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { mostOf } from '#core/utils/mostOf';
import { COIN, HERO_EXP } from '#data/const/items';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { affordableSteps } from '#rules/growth/affordableSteps';
import { evenSteps } from '#rules/growth/equipmentSteps';
import type { GearStep } from '#rules/growth/gearSteps';
import { sumCosts } from '#rules/growth/growthCosts';
import type { Thing } from '#rules/growth/handOver';
import { heroAttrs, levelCost } from '#rules/growth/heroGrowth';
import { GEAR_KIND, type GearKind } from '#rules/growth/itemGrowth';
import { powerOf, strengthOf } from '#rules/growth/strength';
import { gainsOfStudies } from '../build/worthOfStudies.ts';
import type { FightHeroData } from './FightHeroData.ts';
import type { GrowthField } from './HeroData.ts';
import { type Price, priceOfLack, purchaseForAll } from './shopping.ts';
import { GEAR } from './worn/gear.ts';
import type { WornGear } from './worn/WornGear.ts';
import { gainsOf, thingOf } from './worn/worthWearing.ts';
import { type Gain, worthOfTap } from './worthOfTap.ts';

/** Taps, with those into the window and out again. */
const [EQUIPMENT_TAPS, GEAR_TAPS] = [3, 7];
/** Into a shop, and back with what was bought there. */
const SHOPPING_TAPS = 6;
/** A tap on the same button once more. */
const AGAIN = 0.25;
/** Levels in a row take a quarter of the insight at most. */
const CHEAP = 4;
/** In one go. */
const MANY = 100;
const GEAR_STEPS: readonly GearStep[] = ['level', 'refine', 'star', 'train'];

const ownedOf = (item: number): number => items().getItemCount(item);

// ---- the hero itself

function powerOfStep({ heroData }: FightHeroData, step: GrowthField, times = 1): number {
  const then = { ...heroData, [step]: heroData[step] + times };
  return powerOf(heroAttrs(ConfigUtil.getRow, then)) - powerOf(heroAttrs(ConfigUtil.getRow, heroData));
}

/** Heroes share its materials. Those that lack are bought while coins are plenty. */
const ownStep =
  (
    step: GrowthField,
    costOf: (hero: FightHeroData) => Price,
    canTake: (hero: FightHeroData, pays?: (cost: Price) => boolean) => boolean,
  ) =>
  (hero: FightHeroData): Gain[] => {
    const cost = costOf(hero);
    // Whether a comrade may go for it is asked.
    const own = step === 'star' && hero.starNeedsMaterial ? 2 : 1;
    if (canTake(hero)) return [{ power: powerOfStep(hero, step), costs: cost ? [cost] : [], taps: own }];
    const price = cost && canTake(hero, () => true) && priceOfLack(cost);
    if (!price) return [];
    const taps = own + SHOPPING_TAPS / Math.max(1, purchaseForAll(cost[0]).steps);
    return [{ power: powerOfStep(hero, step), costs: [price], taps, lacks: cost[0] }];
  };

/** What all equipment would gain by another level, if the own character's didn't hold it back. */
function heldBack(): Pick<Gain, 'costs' | 'power'> {
  const pieces = heroes().lineupHeroMap.flatMap(({ equipSlots }) => equipSlots.flatMap(piece => piece ?? []));
  const steps = pieces.map(piece => {
    const { cap, costOf } = piece.growing('level');
    const power = powerOfWork(piece, { level: cap + 1 }) - powerOfWork(piece, { level: cap });
    return { power, costs: costOf(cap) ?? [] };
  });
  const costs = sumCosts(steps.flatMap(step => step.costs));
  if (costs.length === 0 || !items().hasAllCosts(costs)) return { power: 0, costs: [] };
  return { power: steps.reduce((sum, { power }) => sum + power, 0), costs };
}

const others = () => heroes().lineupHeroMap.filter(hero => !hero.isMainHero);

/** What the others gain by levels for so much money, the cheapest first. They go as far as the player. */
function powerOfOthers(purse: number): number {
  const growing = others().filter(hero => hero.canLevelUp());
  let left = purse;
  let power = 0;
  for (const hero of growing.sort((a, b) => a.levelUpCost - b.levelUpCost)) {
    const levels = Math.min(player().level - hero.heroData.level, Math.floor(left / hero.levelUpCost));
    left -= levels * hero.levelUpCost;
    power += levels * powerOfStep(hero, 'level');
  }
  return power;
}

/** A hero who lags behind takes many cheap levels, all by the same button: the finger stays where it is. */
function levelsInARow(hero: FightHeroData): Gain {
  const { config, level } = hero.heroData;
  const costOf = (from: number): ItemCount[] | undefined =>
    config && [[HERO_EXP, levelCost(ConfigUtil.getRow, config, from)]];
  const inReach = (item: number) => Math.max(hero.levelUpCost, ownedOf(item) / CHEAP);
  const { costs, count } = affordableSteps(costOf, level, player().level - level, inReach);
  return { power: powerOfStep(hero, 'level', count), costs, taps: 1 + (count - 1) * AGAIN };
}

/**
 * The own character's level lifts the limit of all equipment. Where that brings more than what others would gain for its price, it
 * goes first: once they have taken theirs, it may be out of reach. Else it waits until nobody lags behind.
 */
function levelGain(hero: FightHeroData): Gain[] {
  if (!hero.canLevelUp()) return [];
  if (!hero.isMainHero) return [levelsInARow(hero)];
  const { levelUpCost } = hero;
  const own = powerOfStep(hero, 'level');
  const price: ItemCount = [HERO_EXP, levelUpCost];
  const purse = ownedOf(HERO_EXP);
  const { costs, power } = heldBack();
  const goesFirst = power > 0 && own + power + powerOfOthers(purse - levelUpCost) > powerOfOthers(purse);
  const isAwaited = !goesFirst && others().some(other => other.canLevelUp());
  return isAwaited ? [] : [{ power: own + power, costs: [...costs, price], taps: 1 }];
}

// ---- what it wears

function powerOfWork(
  { propInfo }: WornGear,
  work: Partial<WornGear['propInfo']['equipInfo']>,
  gains: (thing: Thing) => readonly AttrPair[] = gainsOf,
): number {
  const thing = thingOf(propInfo);
  const worked = { ...thing, info: { ...thing.info, ...work } };
  return strengthOf(gains(worked)) - strengthOf(gains(thing));
}

/** All pieces together. */
function equipmentGains({ equipSlots }: FightHeroData): Gain[] {
  const pieces = equipSlots.flatMap(piece => piece ?? []);
  return (['level', 'refine'] as const).map(way => {
    const growing = pieces.map(piece => piece.growing(way));
    const { costs, reached } = evenSteps(growing, ownedOf);
    const power = pieces.reduce((sum, piece, i) => sum + powerOfWork(piece, { [way]: reached[i] }), 0);
    return { power, costs, taps: EQUIPMENT_TAPS };
  });
}

const gearGains =
  (kind: GearKind, waits: (hero: FightHeroData) => boolean) =>
  (hero: FightHeroData): Gain[] => {
    const gear = GEAR[kind].wornBy(hero);
    if (!gear || !waits(hero)) return [];
    return GEAR_STEPS.map(way => {
      const from = gear.propInfo.equipInfo[way];
      const { costs, count } = affordableSteps(gear.costOf(way), from, MANY, ownedOf);
      const power = powerOfWork(gear, { [way]: from + count }, thing => gear.gainsFor(hero, thing));
      return { power, costs, taps: GEAR_TAPS };
    });
  };

// ---- all ways

const WAYS = {
  level: levelGain,
  star: ownStep(
    'star',
    ({ starCost }) => starCost,
    (hero, pays) => hero.canStarUp(pays),
  ),
  breakLevel: ownStep(
    'breakLevel',
    ({ breakCost }) => breakCost,
    (hero, pays) => hero.canBreak(pays),
  ),
  awakeningStage: ownStep(
    'awakeningStage',
    ({ awakeningCost }) => awakeningCost,
    hero => hero.canAwaken(),
  ),
  equipment: equipmentGains,
  artifact: gearGains(GEAR_KIND.ARTIFACT, hero => hero.artifactRedDot()),
  mount: gearGains(GEAR_KIND.MOUNT, hero => hero.mountRedDot()),
} as const satisfies Record<string, (hero: FightHeroData) => readonly Gain[]>;

/** What lies in the bag makes a hero stronger at once and costs nothing, so it comes before all that is paid for. */
const READY = {
  dress: hero => hero.bestEquipment().length > 0,
  firstMount: hero => hero.canWearMount(),
  firstArtifact: hero => hero.canWearArtifact(),
  talisman: hero => hero.wearsMoreTalismans(),
  soul: hero => hero.soulSlotRedDot(),
} as const satisfies Record<string, (hero: FightHeroData) => boolean>;

export interface BestStep extends Gain {
  readonly hero: FightHeroData;
  readonly way: keyof typeof READY | keyof typeof WAYS;
  readonly worth: number;
}

/** The hero that shows, and the page on which it grows. To choose others takes taps, too. */
export interface Shown {
  readonly hero: FightHeroData | undefined;
  readonly page: GrowthField;
}

const PAGES: readonly string[] = ['level', 'star', 'breakLevel', 'awakeningStage'] satisfies GrowthField[];

/** The hero that shows goes before the others. */
function readyStep(shown?: Shown): BestStep | undefined {
  const line = [shown?.hero ?? [], heroes().lineupHeroMap].flat();
  for (const way of Object.keys(READY) as (keyof typeof READY)[]) {
    const hero = line.find(READY[way]);
    if (hero) return { hero, way, power: 0, costs: [], taps: 1, worth: Number.POSITIVE_INFINITY };
  }
  return undefined;
}

function allSteps(shown?: Shown): BestStep[] {
  const ways = Object.entries(WAYS) as [keyof typeof WAYS, (hero: FightHeroData) => readonly Gain[]][];
  const steps = heroes().lineupHeroMap.flatMap(hero =>
    ways.flatMap(([way, gainsOn]) => gainsOn(hero).map(gain => ({ ...gain, hero, way }))),
  );
  const others = [...steps, ...gainsOfStudies()];
  return steps.map(step => {
    const { hero, way } = step;
    const turns = [hero !== shown?.hero, shown && PAGES.includes(way) && way !== shown.page];
    const taps = step.taps + turns.filter(Boolean).length;
    return { ...step, worth: worthOfTap({ ...step, taps }, others) };
  });
}

/** Nothing while nobody can take any. Hand, dots and advice all ask here. */
export const bestStep = (shown?: Shown): BestStep | undefined =>
  readyStep(shown) ?? mostOf(allSteps(shown), ({ worth }) => worth);

/** For who stands there already, and saves the way. */
const THERE = 1.5;

/** Likewise, for whoever stands where heroes grow in this way, above the hero that shows. */
export const bestStepFrom = (place: BestStep['way'], shown?: Shown): BestStep | undefined =>
  readyStep(shown) ?? mostOf(allSteps(shown), ({ way, worth }) => worth * (way === place ? THERE : 1));

/** What to buy next, and how many: nothing where coins bring more elsewhere. */
export function bestPurchase(): ItemCount | undefined {
  // Levels take them only for the equipment that grows behind them.
  const takesCoins = ({ costs, way }: BestStep) => way !== 'level' && costs.some(([item]) => item === COIN);
  const { lacks } =
    mostOf(allSteps().filter(takesCoins), step => step.worth * (step.lacks ? THERE : 1)) ?? {};
  return lacks === undefined ? undefined : [lacks, purchaseForAll(lacks).needed];
}
