/** Which step makes the line-up stronger most for a tap, of all that the player can pay right now. */

import { heroes, items, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { mostOf } from '#core/utils/mostOf';
import { COIN, HERO_EXP } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import { affordableSteps } from '#rules/growth/affordableSteps';
import { evenSteps } from '#rules/growth/equipmentSteps';
import type { GearStep } from '#rules/growth/gearSteps';
import { sumCosts } from '#rules/growth/growthCosts';
import { heroAttrs, levelCost } from '#rules/growth/heroGrowth';
import { GEAR_KIND, type GearKind } from '#rules/growth/itemGrowth';
import { powerOf, strengthOf } from '#rules/growth/strength';
import type { FightHeroData } from './FightHeroData.ts';
import type { GrowthField } from './HeroData.ts';
import { type Price, priceOfLack, purchaseForAll } from './shopping.ts';
import { GEAR } from './worn/gear.ts';
import type { WornGear } from './worn/WornGear.ts';
import { gainsOf, thingOf } from './worn/worthWearing.ts';
import { type Gain, worthOfTap } from './worthOfTap.ts';

/** Taps, with those into the window and out again. */
const [EQUIPMENT_TAPS, GEAR_TAPS] = [3, 4];
/** Into a shop, and back with what was bought there. */
const SHOPPING_TAPS = 6;
/** While the finger stays. */
const LEVELS_A_TAP = 8;
/** In one go. */
const MANY = 100;
const GEAR_STEPS: readonly GearStep[] = ['level', 'refine', 'star', 'train'];

const ownedOf = (item: number): number => items().getItemCount(item);

// ---- the hero itself

function powerOfStep({ heroData }: FightHeroData, step: GrowthField): number {
  const then = { ...heroData, [step]: heroData[step] + 1 };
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
    if (canTake(hero)) return [{ power: powerOfStep(hero, step), costs: cost ? [cost] : [], taps: 1 }];
    const price = cost && canTake(hero, () => true) && priceOfLack(cost);
    if (!price) return [];
    const taps = 1 + SHOPPING_TAPS / Math.max(1, purchaseForAll(cost[0]).steps);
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

/** What the others gain by levels for so much money, the cheapest first. They go as far as the player. */
function powerOfOthers(purse: number): number {
  const others = heroes().lineupHeroMap.filter(hero => !hero.isMainHero && hero.canLevelUp());
  let left = purse;
  let power = 0;
  for (const hero of others.sort((a, b) => a.levelUpCost - b.levelUpCost)) {
    const levels = Math.min(player().level - hero.heroData.level, Math.floor(left / hero.levelUpCost));
    left -= levels * hero.levelUpCost;
    power += levels * powerOfStep(hero, 'level');
  }
  return power;
}

/** A finger that stays on the button takes level after level, so a newcomer among the heroes soon stands beside the others. */
function heldGain({ heroData }: FightHeroData): Gain {
  const { config, level } = heroData;
  const costOf = (from: number): ItemCount[] | undefined =>
    config && [[HERO_EXP, levelCost(ConfigUtil.getRow, config, from)]];
  const { costs, count } = affordableSteps(costOf, level, player().level - level, ownedOf);
  const then = { ...heroData, level: level + count };
  const power = powerOf(heroAttrs(ConfigUtil.getRow, then)) - powerOf(heroAttrs(ConfigUtil.getRow, heroData));
  return { power, costs, taps: 1 + count / LEVELS_A_TAP };
}

/**
 * The own character's level lifts the limit of all equipment. Where that brings more than what others would gain for its price, it
 * goes first: once they have taken theirs, it may be out of reach.
 */
function levelGain(hero: FightHeroData): Gain[] {
  if (!hero.canLevelUp()) return [];
  if (!hero.isMainHero) return [heldGain(hero)];
  const { levelUpCost } = hero;
  const own = powerOfStep(hero, 'level');
  const price: ItemCount = [HERO_EXP, levelUpCost];
  const { costs, power } = heldBack();
  const purse = ownedOf(HERO_EXP);
  const goesFirst = power > 0 && own + power + powerOfOthers(purse - levelUpCost) > powerOfOthers(purse);
  return [{ power: own + power, costs: goesFirst ? costs : [...costs, price], taps: 1 }];
}

// ---- what it wears

function powerOfWork({ propInfo }: WornGear, work: Partial<WornGear['propInfo']['equipInfo']>): number {
  const thing = thingOf(propInfo);
  const worked = { ...thing, info: { ...thing.info, ...work } };
  return strengthOf(gainsOf(worked)) - strengthOf(gainsOf(thing));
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
      return { power: powerOfWork(gear, { [way]: from + count }), costs, taps: GEAR_TAPS };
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

export interface BestStep extends Gain {
  readonly hero: FightHeroData;
  readonly way: keyof typeof WAYS;
  readonly worth: number;
}

/** The hero that shows, and the page on which it grows. To choose others takes taps, too. */
export interface Shown {
  readonly hero: FightHeroData | undefined;
  readonly page: GrowthField;
}

const PAGES: readonly string[] = ['level', 'star', 'breakLevel', 'awakeningStage'] satisfies GrowthField[];

function allSteps(shown?: Shown): BestStep[] {
  const ways = Object.entries(WAYS) as [BestStep['way'], (hero: FightHeroData) => readonly Gain[]][];
  return heroes().lineupHeroMap.flatMap(hero =>
    ways.flatMap(([way, gainsOn]) =>
      gainsOn(hero).map(gain => {
        const turns = shown ? [hero !== shown.hero, PAGES.includes(way) && way !== shown.page] : [];
        const taps = gain.taps + turns.filter(Boolean).length;
        return { ...gain, hero, way, worth: worthOfTap({ ...gain, taps }) };
      }),
    ),
  );
}

/** Nothing while nobody can take any. */
export const bestStep = (shown?: Shown): BestStep | undefined =>
  mostOf(allSteps(shown), ({ worth }) => worth);

/** For who stands there already, and saves the way. */
const THERE = 1.5;

/** Likewise, for whoever stands where heroes grow in this way, above the hero that shows. */
export const bestStepFrom = (place: BestStep['way'], shown?: Shown): BestStep | undefined =>
  mostOf(allSteps(shown), ({ way, worth }) => worth * (way === place ? THERE : 1));

/** What to buy next, and how many: nothing where coins bring more elsewhere. */
export function bestPurchase(): ItemCount | undefined {
  // Levels take them only for the equipment that grows behind them.
  const takesCoins = ({ costs, way }: BestStep) => way !== 'level' && costs.some(([item]) => item === COIN);
  const { lacks } =
    mostOf(allSteps().filter(takesCoins), step => step.worth * (step.lacks ? THERE : 1)) ?? {};
  return lacks === undefined ? undefined : [lacks, purchaseForAll(lacks).needed];
}
