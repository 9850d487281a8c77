/** What heroes gain by growing and what it costs. Client and server count alike, each with its own copy of the tables. */
import { GameConst } from '#data/const/GameConst';
import { HeroConst } from '#data/const/HeroConst';
import { HERO_EXP } from '#data/const/items';
import type { RecordOf } from '#data/messages/Messages';
import type { hero as heroRecord } from '#data/messages/Records';
import type { AttrPair, HeroRow, ItemCount, RowOf, Tables } from '#data/tables/Tables';
import { before, sumCosts } from './growthCosts.ts';

/** Gives nothing for a row that there is not. */
export type ReadRow = <Name extends keyof Tables>(
  name: Name,
  key: number | string,
) => RowOf<Name> | undefined;

type HeroRecord = RecordOf<typeof heroRecord>;
export type Growing = Readonly<
  Pick<
    HeroRecord,
    'instanceId' | 'configId' | 'level' | 'star' | 'breakLevel' | 'awakeningStage' | 'talentLevel'
  >
>;

/** What the next step takes. Spare heroes, or items that stand in for them, are counted as `material`. */
export interface Step {
  cost?: ItemCount;
  cost2?: ItemCount;
  material: number;
}

type QualityKey = (typeof GameConst.QUALITY_KEY)[number];

/** The instance id of every player's own character. */
export const OWN_CHARACTER = 1;

const LOWEST_QUALITY = 3;
/** The first five attributes have a boost each, in ten-thousandths. */
export const BOOSTED = [1, 2, 3, 4, 5];
/** From the id of such an attribute to that of its boost. */
export const BOOST = 5;

/** By how much the boosts among them raise an attribute. */
export const boostOf = (attrs: readonly number[], attr: number): number =>
  BOOSTED.includes(attr) ? 1 + (attrs[attr + BOOST] ?? 0) / 10_000 : 1;

/** The boosts are spent then. */
export function applyBoosts(attrs: number[]): number[] {
  for (const attr of BOOSTED) {
    const [value = 0, boost = 0] = [attrs[attr], attrs[attr + BOOST]];
    attrs[attr] = value + Math.floor((value * boost) / 10_000);
    attrs[attr + BOOST] = 0;
  }
  return attrs;
}

/** Begins the names of columns that differ by quality; all above the highest count as it. */
export const qualityKeyOf = (quality: number): QualityKey =>
  GameConst.QUALITY_KEY[Math.min(quality - LOWEST_QUALITY, GameConst.QUALITY_KEY.length - 1)] ?? 'blue';

export const starRow = (read: ReadRow, { category }: HeroRow, star: number) =>
  read('HERO_STARUP_FIG', `${category}_${star}`);

export const awakeningRow = (read: ReadRow, { category }: HeroRow, stage: number) =>
  read('HERO_WAKE_FIG', `${category}_${stage}`);

const some = (item: number | undefined, count = 0): ItemCount | undefined =>
  item && count > 0 ? [item, count] : undefined;

// ---- the next step; `from` is where it starts

export function levelCost(read: ReadRow, { quality }: HeroRow, from: number): number {
  return read('LEVEL_EXP_FIG', from)?.[`${qualityKeyOf(quality)}Cost`] ?? 0;
}

/** Heroes of the highest quality pay a second item in place of spare heroes, and the own character pays neither. */
export function starStep(read: ReadRow, config: HeroRow, { instanceId }: Growing, from: number): Step {
  const row = starRow(read, config, from);
  if (instanceId === OWN_CHARACTER) return { cost: row?.ownCost?.[0], material: 0 };
  const key = qualityKeyOf(config.quality);
  const cost2 = key === 'gold' ? row?.goldCost2 : undefined;
  return { cost: row?.[`${key}Cost`]?.[0], cost2, material: (!cost2 && row?.material) || 0 };
}

export function breakStep(read: ReadRow, { quality }: HeroRow, { instanceId }: Growing, from: number): Step {
  const row = read('HERO_STEPUP_FIG', from);
  const cost = instanceId === OWN_CHARACTER ? row?.ownCost : row?.[`${qualityKeyOf(quality)}Cost`];
  return { cost, material: row?.material ?? 0 };
}

/** The last stage of a layer is paid with the hero's own item: `cost2`. */
export function awakeningStep(read: ReadRow, config: HeroRow, { configId }: Growing, from: number): Step {
  const row = awakeningRow(read, config, from);
  const own = read('HERO_WAKE_TWO_FIG', configId)?.material;
  return { cost: row?.cost, cost2: some(own, row?.material), material: 0 };
}

export const talentCost = (read: ReadRow, { talent }: HeroRow, from: number): readonly ItemCount[] =>
  (talent && read('HERO_SHENGE_FIG', `${talent}_${from}`)?.cost) || [];

/** `node` is counted from 1. Some take more copies of the hero itself. */
export function nodeCost(read: ReadRow, { configId }: Growing, node: number): readonly ItemCount[] {
  const row = read('HERO_JIE_XIAN_FIG', node);
  const cards = some(configId, row?.cards);
  return row?.cost.length ? row.cost : cards ? [cards] : [];
}

// ---- all steps so far

/** Whether the hero is more than a plain copy, of which others can be fed. */
export const isDeveloped = (
  hero: Growing & Pick<HeroRecord, 'growthList'>,
  nodeFlags: readonly number[],
): boolean =>
  hero.level > 1 ||
  hero.breakLevel > 0 ||
  hero.star > 0 ||
  hero.growthList.length > 0 ||
  hero.talentLevel > 0 ||
  nodeFlags.some(flag => flag > 0);

/**
 * What comes back when the hero begins anew, one pair for each item by its id: also for the given nodes and the hero
 * itself, or without `nodeFlags` for neither.
 */
export function invested(read: ReadRow, hero: Growing, nodeFlags?: readonly number[]): ItemCount[] {
  const config = read('HERO', hero.configId);
  if (!config) return [];
  const { quality } = config;
  // The own character is counted like the others.
  const other = { ...hero, instanceId: 0 };
  return sumCosts([
    ...before(hero.level, 1).map(level => [HERO_EXP, levelCost(read, config, level)] as const),
    ...before(hero.star).flatMap(star => {
      const { cost, cost2, material } = starStep(read, config, other, star);
      return [cost, cost2, some(HeroConst.QUALITY_ITEMS[quality], material)];
    }),
    ...before(hero.breakLevel).flatMap(level => {
      const { cost, material } = breakStep(read, config, other, level);
      return [cost, some(HeroConst.QUALITY_ITEMS_2[quality], material)];
    }),
    ...before(hero.awakeningStage).map(stage => {
      const { cost, cost2 } = awakeningStep(read, config, hero, stage);
      return cost ?? cost2;
    }),
    ...before(hero.talentLevel).flatMap(step => talentCost(read, config, step)),
    // A true form has brought its nodes along, and keeps them.
    ...(config.awakensTo
      ? (nodeFlags ?? []).flatMap((flag, i) => (flag > 0 ? nodeCost(read, hero, i + 1) : []))
      : []),
    nodeFlags && [hero.configId, 1],
  ]);
}

/** Copies are one hero, and so is his true form: they never stand side by side. */
export function isSameHero(read: ReadRow, one: number, other: number): boolean {
  const becomes = (id: number, form: number) => read('HERO', id)?.awakensTo?.includes(form) ?? false;
  return one === other || becomes(one, other) || becomes(other, one);
}

/** Attribute id to value; what the hero lacks is missing. */
export function heroAttrs(read: ReadRow, hero: Growing): number[] {
  const config = read('HERO', hero.configId);
  const attrs: number[] = [];
  if (!config) return attrs;
  const key = qualityKeyOf(config.quality);
  const add = (pairs: readonly AttrPair[] = [], times = 1) => {
    for (const [attr, value] of pairs) attrs[attr] = (attrs[attr] ?? 0) + value * times;
  };
  for (const [attr, value] of config.baseAttrs) attrs[attr] = value;
  add(read('HERO_LEV_UP_FIG', config.category)?.[`${key}Attrs`], hero.level - 1);
  add(read('LEVEL_EXP_FIG', hero.level)?.levelBonus);
  // Stars and breaks give what their row says, and the bonuses of all rows on the way.
  add(starRow(read, config, hero.star)?.[`${key}Attrs`]);
  for (let star = hero.star; star > 0; star--) add(starRow(read, config, star)?.[`${key}Bonus`]);
  add(read('HERO_STEPUP_FIG', hero.breakLevel)?.[`${key}Attrs`]);
  for (let level = hero.breakLevel; level > 0; level--) {
    add(read('HERO_STEPUP_FIG', level)?.[`${key}Bonus`]);
  }
  if (hero.awakeningStage > 0) add(awakeningRow(read, config, hero.awakeningStage)?.attrs);
  if (config.talent && hero.talentLevel > 0)
    add(read('HERO_SHENGE_FIG', `${config.talent}_${hero.talentLevel - 1}`)?.attrs);
  return applyBoosts(attrs);
}
