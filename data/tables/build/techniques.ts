/** The books of the technique hall: what each level of a technique gives and takes. */
import { HeroConst } from '#data/const/HeroConst';
import { COIN, HERO_EXP } from '#data/const/items';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import { ELIXIRS } from '../main/jumps.ts';
import { keysOf, prop, range, times } from '../Rows.ts';
import type { AttrPair, ItemCount, ItemRow, Row, TableData } from '../Tables.ts';
import { LEVELS as buildingLevels } from './buildings.ts';

interface TechniqueRow extends Row {
  attrs: readonly AttrPair[];
  /** Of the next level; none at the last. */
  upgradeCost: readonly ItemCount[] | undefined;
  /** The level of the hall that the next one takes. */
  needLevel: number;
}

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by the subtype of the technique's item, and level. */
    DONGFU_FONGFA_FIG: TechniqueRow;
  }
}

const { ATTR } = HeroConst;

/** Above the subtypes that mean something elsewhere. */
const FIRST_SUBTYPE = 1000;
const FIRST_ITEM = 220_000;
/** Up to the tenth, levels give alike. Those beyond are what the later weeks bring: they give more, and take much more. */
const [PLAIN_LEVELS, LEVELS] = [10, 20];
const LATE_WORTH = 2.5;

interface Group {
  icon: ItemIcon;
  names: readonly [string, string, string, string];
  /** Levels of the first technique that a copy of its book is worth; half a level without it. */
  copy?: number;
  /** What each level beyond the tenth is worth, in others. */
  late?: number;
  /** What those levels take; coins without it. */
  lateMoney?: number;
  /** What a level of the first technique gives; the others give more. */
  attrs: readonly AttrPair[];
  text: string;
}

/** By type, from 1, as the tabs of the hall show them. */
const GROUPS: Readonly<Record<number, Group>> = {
  1: {
    icon: 'book_attack',
    names: ['太虚剑诀', '赤阳掌', '游龙枪法', '断水刀诀'],
    attrs: [
      [ATTR.ATT_P, 12],
      [ATTR.ATT_M, 12],
    ],
    text: '攻敌之法',
  },
  2: {
    icon: 'book_life',
    names: ['养元功', '龟息术', '岁寒诀', '回春心经'],
    attrs: [[ATTR.HP, 120]],
    text: '养生之法',
  },
  3: {
    icon: 'book_body',
    names: ['金刚体', '玄铁功', '磐石诀', '不动明王'],
    attrs: [[ATTR.DEF_P, 6]],
    text: '炼体之法',
  },
  4: {
    icon: 'book_mind',
    names: ['清心咒', '避火诀', '冰心护体', '太清灵光'],
    attrs: [[ATTR.DEF_M, 6]],
    text: '护神之法',
  },
  5: {
    icon: 'book_pages',
    names: ['无名残页', '古卷残页', '星图残页', '天书残页'],
    attrs: [
      [ATTR.ATT_P, 5],
      [ATTR.ATT_M, 5],
      [ATTR.HP, 50],
    ],
    text: '残缺的古法',
  },
  6: {
    icon: 'book_secret',
    names: ['一剑开天', '踏月凌虚', '天眼通', '不灭金身'],
    copy: 0.2,
    late: 1,
    lateMoney: HERO_EXP,
    attrs: [
      [ATTR.ATT_P_PER, 20],
      [ATTR.ATT_M_PER, 20],
      [ATTR.HP_PER, 20],
    ],
    text: '不传之秘',
  },
};
const LOWEST_QUALITY = 3;

const techniques = Object.entries(GROUPS).flatMap(
  ([type, { attrs, copy = 0.5, icon, late = LATE_WORTH, lateMoney = COIN, names, text }]) =>
    names.map((name, i) => {
      const number = 10 * Number(type) + i + 1;
      return {
        type: Number(type),
        item: FIRST_ITEM + number,
        subType: FIRST_SUBTYPE + number,
        grade: i,
        icon,
        name,
        attrs,
        copy,
        late,
        lateMoney,
        text,
      };
    }),
);

/** Type of a group to the items of its techniques. */
export const techniqueGroups: readonly { type: number; items: readonly number[] }[] = keysOf(GROUPS).map(
  type => ({
    type,
    items: techniques.filter(one => one.type === type).map(({ item }) => item),
  }),
);

export const techniqueItems: Readonly<Record<number, ItemRow>> = Object.fromEntries(
  techniques.map(({ attrs, copy, grade, icon, item, name, subType, text }) => [
    item,
    prop(name, LOWEST_QUALITY + grade, icon, `${text}，可在功法阁中研习，阁中每升一级可多研习两本`, {
      subType,
      attrs: times(attrs, copy * (grade + 1)),
      sources: [ELIXIRS],
    }),
  ]),
);

/** Of the hall. Its last levels take long, so each of them opens two of the late ones. */
const needLevel = (level: number): number =>
  Math.min(2 * level + 1, 12 + Math.ceil(level / 2), buildingLevels.hall);

export const tables = {
  DONGFU_FONGFA_FIG: Object.fromEntries(
    techniques.flatMap(({ attrs, grade, late, lateMoney, subType }) =>
      range(0, LEVELS).map(level => {
        const worth = Math.min(level, PLAIN_LEVELS) + late * Math.max(0, level - PLAIN_LEVELS);
        const isLast = level === LEVELS;
        const money = level < PLAIN_LEVELS ? COIN : lateMoney;
        return [
          `${subType}_${level}`,
          {
            attrs: times(attrs, worth * (grade + 1)),
            upgradeCost: isLast ? undefined : [[money, 400 * (level + 1) ** 2 * (grade + 1)] as const],
            needLevel: isLast ? 0 : needLevel(level),
          },
        ];
      }),
    ),
  ),
} satisfies TableData;
