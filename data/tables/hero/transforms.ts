/** Shapes of other heroes that the player's own character can take: how they grow, and the suits that two of them make. */
import { HeroConst } from '#data/const/HeroConst';
import { HERO } from '#data/const/heroes';
import { JADE } from '#data/const/items';
import { allRound, byLevel, keyed, keysOf, prop, range } from '../Rows.ts';
import type { AttrPair, ItemCount, ItemRow, Row, TableData } from '../Tables.ts';
import { energySkill, heroes, normalSkill, trueFormOf, trueForms } from './heroes.ts';

const { ATTR } = HeroConst;

interface TransformRow extends Row {
  /** Whose shape it is. */
  hero: number;
  /** The figure that is seen: the true form, so that nobody meets a twin in the own party. */
  model: number;
  /** Of its rows in the table of levels. */
  levelGroup: number;
  /** What all heroes gain by it, whether it is worn or not. */
  attrs: readonly AttrPair[];
  /** What wakes it, and what it takes to let it begin anew. */
  cost: readonly ItemCount[];
  resetCost: readonly ItemCount[];
  milestones: readonly TransformMilestone[];
}

/** A level that brings more to whoever wears the shape: so many per cent of what the text names. */
export interface TransformMilestone {
  readonly level: number;
  readonly value: number;
  readonly text: string;
  readonly attrs: readonly AttrPair[];
}

/** Keyed by group and level, from 0. */
interface TransformLevelRow extends Row {
  /** For whoever wears the shape. */
  attrs: readonly AttrPair[];
  /** Of this level; likewise for stars. */
  cost: readonly ItemCount[];
}

/** Keyed by transformation and star, from 0. */
interface TransformStarRow extends Row {
  /** They take the place of the hero's own. */
  skillId: number;
  skillId2: number;
  /** A row of the passive skills, in the place of the hero's own. */
  passive?: number;
  /** For all heroes, and boosts for whoever wears the shape. */
  attrs: readonly AttrPair[];
  boosts: readonly AttrPair[];
  cost: readonly ItemCount[];
}

interface TransformSuitRow extends Row {
  name: string;
  transforms: readonly [number, number];
  attrs: readonly AttrPair[];
}

declare module '../Tables.ts' {
  interface Tables {
    HERO_HUASHEN: TransformRow;
    HERO_HUASHEN_LEVEL: TransformLevelRow;
    HERO_HUASHEN_STAR: TransformStarRow;
    HERO_HUASHEN_SUIT: TransformSuitRow;
  }
}

/** Whose they are. */
const SHAPES: Readonly<Record<number, number>> = {
  1: HERO.LINGXIAOZI,
  2: HERO.JINWU,
  3: HERO.HONGLING,
  4: HERO.MEIYING,
  5: HERO.JIUYOU,
  6: HERO.CANGWU,
  7: HERO.YANCHIXIA,
  8: HERO.YOULI,
};
const shapeOf = (id: number) => heroes.find(hero => hero.id === SHAPES[id]) as (typeof heroes)[number];
const ids = keysOf(SHAPES);
export const shapes = ids.map(shapeOf);
/** Stars make the skill of the shape stronger. */
export const starredSkill = (hero: number, star: number) =>
  star > 0 ? 100 * energySkill(hero) + star : energySkill(hero);

const figureOf = (hero: number) =>
  trueForms.some(form => form.id === trueFormOf(hero)) ? trueFormOf(hero) : hero;

const CARDS = 363_000;
const card = (id: number) => CARDS + id;
const [PILL, STONE] = [363_101, 363_102] as const;

/** What wakes a shape, and raises its stars. */
export const shapeCards: readonly number[] = ids.map(card);

/** Rows of the item table: a card for each shape, and what lets them grow. */
export const transformItems: Readonly<Record<number, ItemRow>> = {
  ...keyed(
    SHAPES,
    (hero, item) => {
      const { name, quality } = shapeOf(item - CARDS);
      return prop(`${name}画卷`, quality, `shape_${figureOf(hero)}`, `用于激活化身「${name}」，并提升其星级`);
    },
    CARDS,
  ),
  [PILL]: prop('化身丹', 4, 'elixir_shape', '用于提升化身等级'),
  [STONE]: prop('幻形石', 5, 'crystal', '用于化身升星'),
};

export const transformGoods = Object.keys(transformItems).map(Number);

const MAX_LEVEL = 100;
export const MOST_STARS = 10;
const BOOSTS = [ATTR.ATT_P_PER, ATTR.ATT_M_PER, ATTR.DEF_P_PER, ATTR.DEF_M_PER, ATTR.HP_PER];

const RATE = 100;
const RAISED = {
  攻击: [ATTR.ATT_P_PER, ATTR.ATT_M_PER],
  双防: [ATTR.DEF_P_PER, ATTR.DEF_M_PER],
  生命: [ATTR.HP_PER],
} as const;

const milestones = (
  [
    [10, 2, '攻击'],
    [20, 3, '生命'],
    [40, 4, '双防'],
    [60, 6, '攻击'],
    [80, 8, '生命'],
    [100, 10, '攻击'],
  ] as const
).map(([level, value, text]): TransformMilestone => {
  const attrs = RAISED[text].map((attr): AttrPair => [attr, value * RATE]);
  return { level, value, text, attrs };
});

const suits: Readonly<Record<number, readonly [string, number, number]>> = {
  1: ['雷火交辉', 1, 2],
  2: ['红莲业火', 3, 5],
  3: ['空山琴音', 4, 6],
  4: ['侠骨幽魂', 7, 8],
};

export const tables = {
  HERO_HUASHEN: keyed(SHAPES, (hero, id): TransformRow => {
    const { quality } = shapeOf(id);
    return {
      hero,
      model: figureOf(hero),
      levelGroup: quality,
      attrs: allRound(15 * quality),
      cost: [[card(id), 1]],
      resetCost: [[JADE, 50]],
      milestones,
    };
  }),
  HERO_HUASHEN_LEVEL: byLevel(
    [...new Set(shapes.map(({ quality }) => quality))],
    range(0, MAX_LEVEL),
    (quality, level) => ({
      attrs: allRound(2 * quality * level),
      cost: level > 0 ? [[PILL, level] as const] : [],
    }),
  ),
  HERO_HUASHEN_STAR: byLevel(ids, range(0, MOST_STARS), (id, star): TransformStarRow => {
    const { id: hero, quality } = shapeOf(id);
    return {
      skillId: normalSkill(hero),
      skillId2: starredSkill(hero, star),
      attrs: star > 0 ? allRound(8 * quality * star) : [],
      boosts: BOOSTS.map(attr => [attr, 200 * star]),
      cost:
        star > 0
          ? [
              [card(id), 1 + Math.floor(star / 4)],
              [STONE, 3 * star],
            ]
          : [],
    };
  }),
  HERO_HUASHEN_SUIT: keyed(suits, ([name, a, b]): Omit<TransformSuitRow, 'id'> => {
    const quality = shapeOf(a).quality + shapeOf(b).quality;
    return { name, transforms: [a, b], attrs: allRound(10 * quality) };
  }),
} satisfies TableData;
