/** How heroes grow beyond their levels: stars, breaks, awakening. `category` is what a hero does in a team. */

import { GameConst } from '#data/const/GameConst';
import { HeroConst } from '#data/const/HeroConst';
import { AWAKENING_LOTUS, BREAK_PILL, COIN, DIVINE_SHARD, NODE_FLOWER, STAR_PILL } from '#data/const/items';
import { RED } from '#data/const/qualities';
import { byLevel, prop, range } from '../Rows.ts';
import type { AttrPair, ItemCount, ItemRow, Row, TableData } from '../Tables.ts';
import { categories, heroes, strengthOf, TRUE_BODY, trueForms } from './heroes.ts';

const { ATTR } = HeroConst;

type QualityKey = (typeof GameConst.QUALITY_KEY)[number];
type ByQuality<Suffix extends string, Cell> = { readonly [Column in `${QualityKey}${Suffix}`]?: Cell };

/** Keyed by category: what each level above the first gives. */
type LevelGrowthRow = Row & ByQuality<'Attrs', readonly AttrPair[]>;

/** What a step gives, and what the next one costs; nothing at the last. */
interface StepRow<Cost> extends ByQuality<'Attrs', readonly AttrPair[]>, ByQuality<'Cost', Cost>, Row {
  /** What the player's own character pays. */
  ownCost?: Cost;
  /** So many spare heroes, or items that stand in for them. */
  material?: number;
  /** Some steps have a name, and give their bonus for good. */
  bonusLabel?: string;
}
interface BonusRow<Cost> extends StepRow<Cost>, ByQuality<'Bonus', readonly AttrPair[]> {}

declare module '../Tables.ts' {
  interface HeroRow {
    icon: number;
    /** Has awakening nodes. */
    nodes?: 1;
    /** The heroes that it can become once all of them are taken. */
    awakensTo?: readonly number[];
    /** To begin anew with it. */
    resetCost: ItemCount;
  }
  interface AwakeningRow {
    /** Of the next stage; without it, that is paid with the hero's own item. */
    cost?: ItemCount;
    material?: number;
    /** The star that the next stage takes. */
    star: number;
  }
  interface AwakeningBonusRow {
    /** The item that only this hero awakens with. */
    material: number;
  }
  interface Tables {
    HERO_LEV_UP_FIG: LevelGrowthRow;
    /** Keyed by category and star. Heroes of the highest quality pay `goldCost2` where others give spare heroes. */
    HERO_STARUP_FIG: BonusRow<readonly ItemCount[]> & { readonly goldCost2?: ItemCount };
    /** Keyed by break level. */
    HERO_STEPUP_FIG: BonusRow<ItemCount>;
    HERO_JIE_XIAN_FIG: AwakeningNodeRow;
    /** Enlightenment, keyed by category and level. */
    WU_DAO_FIG: Row & { cost: ItemCount };
  }
}

/** Keyed by node, 1 to 6. */
interface AwakeningNodeRow extends Row {
  attrs: readonly AttrPair[];
  cost: readonly ItemCount[];
  /** Without a cost: so many more of the hero itself. */
  cards?: number;
}

const MOST = { star: 30, break: 10, layer: 10, track: 10 };
/** From this star on, each next one takes a spare hero. */
const FIRST_WITH_COMRADE = 4;
const STEPS_OF_LAYER = 5;
const LOWEST_QUALITY = 3;

/** In place of spare heroes of the highest quality, which are too rare. */
const BEST_STAR_STONE = HeroConst.QUALITY_ITEMS[RED];

/** A column for each quality. */
const byQuality = <Suffix extends string, Cell>(suffix: Suffix, cell: (quality: number) => Cell) =>
  Object.fromEntries(
    GameConst.QUALITY_KEY.map((key, i) => [key + suffix, cell(LOWEST_QUALITY + i)]),
  ) as unknown as ByQuality<Suffix, Cell>;

const boosts = (share: number): AttrPair[] =>
  [ATTR.ATT_P_PER, ATTR.ATT_M_PER, ATTR.DEF_P_PER, ATTR.DEF_M_PER, ATTR.HP_PER].map(attr => [attr, share]);

/** Each fifth star and each second break has one. */
const STAR_TITLES = ['初窥门径', '登堂入室', '炉火纯青', '出神入化', '返璞归真', '天人合一'];
const BREAK_TITLES = ['脱胎', '换骨', '通玄', '化境', '归一'];

const bonus = (titles: readonly string[], step: number, every: number, share: number) =>
  step > 0 &&
  step % every === 0 && {
    bonusLabel: titles[step / every - 1] ?? '',
    ...byQuality('Bonus', quality => boosts(share * (quality - LOWEST_QUALITY + 1))),
  };

const starRows = categories.flatMap(({ role, category }) =>
  range(0, MOST.star).map(star => {
    const takesComrade = star >= FIRST_WITH_COMRADE && star < MOST.star;
    const pills = (quality: number): ItemCount[] => [[STAR_PILL, (quality - 2) * (star + 1)]];
    return [
      `${category}_${star}`,
      {
        ...byQuality('Attrs', quality => (star > 0 ? strengthOf(role, quality, 0.5 * star) : [])),
        ...(star < MOST.star && { ...byQuality('Cost', pills), ownCost: pills(RED) }),
        ...(takesComrade && {
          material: 1,
          goldCost2: [BEST_STAR_STONE, 1 + Math.floor(star / 10)] as const,
        }),
        ...bonus(STAR_TITLES, star, 5, 100),
      },
    ] as const;
  }),
);

const breakRow = (level: number) => {
  const pills = (quality: number): ItemCount => [BREAK_PILL, 5 * (quality - 2) * (level + 1)];
  return {
    ...byQuality('Attrs', quality => (level > 0 ? boosts(200 * level * (quality - 2)) : [])),
    ...(level < MOST.break && { ...byQuality('Cost', pills), ownCost: pills(RED) }),
    ...(level % 2 === 1 && level < MOST.break && { material: Math.ceil(level / 2) }),
    ...bonus(BREAK_TITLES, level, 2, 150),
  };
};

const awakeningRows = categories.flatMap(({ role, category }) =>
  range(0, MOST.layer * STEPS_OF_LAYER).map(stage => {
    const layer = Math.floor(stage / STEPS_OF_LAYER);
    const step = stage % STEPS_OF_LAYER;
    const isLast = stage === MOST.layer * STEPS_OF_LAYER;
    const isLayersEnd = step === STEPS_OF_LAYER - 1;
    return [
      `${category}_${stage}`,
      {
        layer,
        stage: step,
        star: Math.min(MOST.star, 5 + 2 * layer),
        ...(stage > 0 && { attrs: strengthOf(role, RED, 0.4 * stage) }),
        ...(!isLast &&
          (isLayersEnd ? { material: layer + 1 } : { cost: [AWAKENING_LOTUS, 10 * (layer + 1)] as const })),
      },
    ] as const;
  }),
);

/** What only one hero awakens with. */
const essenceOf = (hero: number) => hero + 300_000;
const awakened = [...heroes.filter(({ quality }) => quality >= RED), ...trueForms];
export const essences = awakened.map(({ id }) => essenceOf(id));

/** Layers in turn add to the energy skill and to the normal attack. */
const layerBonuses = Object.fromEntries(
  range(0, MOST.layer - 1).map(i => [`layerBonus${i + 1}`, [i % 2 === 0 ? 2 : 1, 500 + 100 * i] as const]),
);

/** The bag shows five letters of a name. */
const soulName = (hero: string) =>
  hero.endsWith(TRUE_BODY) ? hero.replace(TRUE_BODY, '真魄') : `${hero}之魄`;

/** Rows of the item table: what heroes grow by. */
export const growthItems: Readonly<Record<number, ItemRow>> = {
  [STAR_PILL]: prop('摘星丹', 4, 'exp_pill', '用于英雄升星'),
  [BREAK_PILL]: prop('破障丹', 4, 'exp_pill_large', '用于英雄突破'),
  [AWAKENING_LOTUS]: prop('觉醒莲', 6, 'wake_lotus', '用于红色以上英雄觉醒'),
  [NODE_FLOWER]: prop('通灵花', 6, 'wake_flower', '用于点亮红色英雄的经脉'),
  200807: prop('同心结', 5, 'silk', '用于转换英雄的羁绊'),
  [DIVINE_SHARD]: prop('神格碎片', 6, 'shard', '用于提升英雄的神格'),
  ...Object.fromEntries(
    awakened.map(({ id, name, quality }) => [
      essenceOf(id),
      prop(soulName(name), quality, `soul_${id}`, `${name}觉醒到下一重时所需`),
    ]),
  ),
};

const NODE_ATTRS: readonly (readonly AttrPair[])[] = [
  [
    [ATTR.ATT_P, 1500],
    [ATTR.ATT_M, 1500],
  ],
  [[ATTR.HP, 15_000]],
  [[ATTR.DEF_P, 750]],
  [[ATTR.DEF_M, 750]],
  [[ATTR.CRIT_RATE, 500]],
  [[ATTR.DAM, 500]],
];

export const tables = {
  HERO_LEV_UP_FIG: Object.fromEntries(
    categories.map(({ role, category }) => [
      category,
      byQuality('Attrs', quality => strengthOf(role, quality, 0.08)),
    ]),
  ),
  HERO_STARUP_FIG: Object.fromEntries(starRows),
  HERO_STEPUP_FIG: Object.fromEntries(range(0, MOST.break).map(level => [level, breakRow(level)])),
  HERO_WAKE_FIG: Object.fromEntries(awakeningRows),
  HERO_WAKE_TWO_FIG: Object.fromEntries(
    awakened.map(({ id }) => [id, { material: essenceOf(id), ...layerBonuses }]),
  ),
  WU_DAO_FIG: byLevel(
    categories.map(({ category }) => category),
    range(0, MOST.track - 1),
    (_, level) => ({ cost: [COIN, 100_000 * (level + 1)] as const }),
  ),
  /** Every second node takes another copy of the hero. */
  HERO_JIE_XIAN_FIG: Object.fromEntries(
    NODE_ATTRS.map((attrs, i): [number, AwakeningNodeRow] => [
      i + 1,
      i % 2 === 0 ? { attrs, cost: [[NODE_FLOWER, 20 * (i + 1)]] } : { attrs, cost: [], cards: 1 },
    ]),
  ),
} satisfies TableData;
