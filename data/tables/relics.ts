/** Relics, how they grow, and the books that they can hold. */
import type { ItemIcon } from '../../art/itemIcons.ts';
import { allRound, byLevel, numbered, prop, range } from './Rows.ts';
import type { AttrPair, ItemCount, ItemRow, Row, TableData } from './Tables.ts';

/** They are called and look like what they are made of. */
interface RelicRow extends Row {
  name: string;
  quality: number;
  cost: readonly ItemCount[];
  attrs: readonly AttrPair[];
}

/** Keyed by quality and level, from 0. What a level adds stands in the order of the relic's own attributes. */
interface RelicLevelRow extends Row {
  attrs: readonly AttrPair[];
}

/** Keyed by relic and star, from 0. */
interface RelicStarRow extends Row {
  attrs: readonly AttrPair[];
  /** For every 100 points on the way to the next star. */
  growth: readonly AttrPair[];
}

/** Keyed by relic and level of its skill, from 1. */
interface RelicSkillRow extends Row {
  name: string;
  description: string;
  icon: ItemIcon;
}

interface BookRow extends Row {
  item: readonly ItemCount[];
  name: string;
  quality: number;
  icon: ItemIcon;
  description: string;
}

declare module './Tables.ts' {
  interface Tables {
    DEMON_WEAPON_LIST_FIG: RelicRow;
    DEMON_WEAPON_LV_FIG: RelicLevelRow;
    DEMON_WEAPON_BREACH_FIG: RelicStarRow;
    DEMON_WEAPON_SKILL_LV_FIG: RelicSkillRow;
    DEMON_WEAPON_SKILL_FIG: BookRow;
  }
}

interface Relic {
  readonly name: string;
  readonly quality: number;
  readonly icon: ItemIcon;
  readonly text: string;
  readonly skill: string;
  /** In per cent, by level. */
  readonly does: (share: number) => string;
}

const relics: readonly Relic[] = [
  {
    ...{ name: '上古残卷', quality: 5, icon: 'scroll', text: '残页上的字迹仍在流转' },
    ...{ skill: '古文加持', does: share => `所护英雄的技能伤害提升${share}%` },
  },
  {
    ...{ name: '龙皇逆鳞', quality: 6, icon: 'dragon_scale', text: '触之者，龙皇必怒' },
    ...{ skill: '逆鳞之怒', does: share => `所护英雄受到攻击时，有${share}%的机会反击` },
  },
  {
    ...{ name: '太初石', quality: 7, icon: 'meteorite', text: '开天辟地时留下的第一块石头' },
    ...{ skill: '混元初开', does: share => `开战时所护英雄的全部属性提升${share}%` },
  },
];

const books: readonly (readonly [name: string, quality: number, icon: ItemIcon, text: string])[] = [
  ['破军', 5, 'scroll', '攻击提升8%'],
  ['长生', 5, 'herb', '生命提升8%'],
  ['金刚', 6, 'iron_bar', '受到的伤害降低5%'],
  ['疾风', 6, 'wind_essence', '速度提升12点'],
  ['惊雷', 7, 'thunder_essence', '暴击提升10%'],
  ['涅槃', 7, 'eagle_soul', '首次阵亡时恢复30%生命'],
];

const FIRST_RELIC_ITEM = 360_001;
const FIRST_BOOK_ITEM = 361_001;

/** Rows of the item table: what relics are made of, and the books. */
export const relicItems: Readonly<Record<number, ItemRow>> = Object.fromEntries([
  ...relics.map(({ name, quality, icon, text }, i): [number, ItemRow] => [
    FIRST_RELIC_ITEM + i,
    prop(name, quality, icon, text, { subType: 27 }),
  ]),
  ...books.map(([name, quality, icon, description], i): [number, ItemRow] => [
    FIRST_BOOK_ITEM + i,
    prop(`《${name}》`, quality, icon, `放入遗物后，${description}`),
  ]),
]);

const MOST = { level: 100, star: 10, skill: 10 };

const ids = relics.map((_, i) => i + 1);

export const tables = {
  DEMON_WEAPON_LIST_FIG: numbered(
    relics.map(
      ({ name, quality }, i): RelicRow => ({
        name,
        quality,
        cost: [[FIRST_RELIC_ITEM + i, 1]],
        attrs: allRound(20 * quality),
      }),
    ),
  ),
  DEMON_WEAPON_LV_FIG: byLevel(
    relics.map(({ quality }) => quality),
    range(0, MOST.level),
    (quality, level) => ({ attrs: allRound(quality * level) }),
  ),
  DEMON_WEAPON_BREACH_FIG: byLevel(ids, range(0, MOST.star), (relic, star) => ({
    ...{ attrs: allRound(40 * relic * star), growth: allRound(4 * relic) },
  })),
  DEMON_WEAPON_SKILL_LV_FIG: byLevel(ids, range(1, MOST.skill), (relic, level) => {
    const { does, icon, skill } = relics[relic - 1] as Relic;
    return { name: skill, icon, description: does(8 + 2 * level) };
  }),
  DEMON_WEAPON_SKILL_FIG: numbered(
    books.map(
      ([name, quality, icon, description], i): BookRow => ({
        item: [[FIRST_BOOK_ITEM + i, 1]],
        name,
        quality,
        icon,
        description,
      }),
    ),
  ),
} satisfies TableData;
