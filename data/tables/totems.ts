/** Totems: their levels, their stages, and what raises them. Totem n has the id 2,000,000 + n, as an item too. */
import { HeroConst } from '../../src/core/const/HeroConst.ts';
import { PackageConst } from '../../src/core/const/PackageConst.ts';
import type { AttrPair, ItemCount, ItemRow, TableData } from './Tables.ts';

const { ATTR } = HeroConst;
const BELONGING = { type: 201, bagKind: PackageConst.BAG_KIND.TYPE_PROP } as const;

interface TotemRow {
  id?: number | string;
  name: string;
  quality: number;
}

interface TotemLevelRow {
  id?: number | string;
  totem: number;
  level: number;
  /** To the next level. */
  exp: number;
}

interface TotemStageRow {
  id?: number | string;
  totem: number;
  stage: number;
  /** Of the next stage; `substitute` is an item that stands in for the first. */
  cost: readonly ItemCount[];
  substitute: number;
  attrs: readonly AttrPair[];
}

declare module './Tables.ts' {
  interface Tables {
    JT_FIG: TotemRow;
    JT_UP_GRADE_FIG: TotemLevelRow;
    JT_STAR_FIG: TotemStageRow;
  }
}

const FIRST = 2_000_001;
const MAX_LEVEL = 100;
const MAX_STAGE = 6;
const EXP_ITEM = 2_010_001;
const SPIRIT = 2_020_001;

const totems: readonly (readonly [name: string, quality: number, text: string])[] = [
  ['玄武', 4, '北方水神，龟蛇合体'],
  ['白虎', 5, '西方金神，主杀伐'],
  ['朱雀', 5, '南方火神，浴火而生'],
  ['青龙', 6, '东方木神，行云布雨'],
  ['麒麟', 7, '中央土神，见则天下太平'],
];
const ids = totems.map((_, i) => FIRST + i);

const range = (last: number) => Array.from({ length: last + 1 }, (_, i) => i);

/** Rows of the item table: each totem, its experience, its training and what stands in for a second one. */
export const totemItems: Readonly<Record<number, ItemRow>> = {
  ...Object.fromEntries(
    totems.map(([name, quality, description], i): [number, ItemRow] => [
      FIRST + i,
      { name: `${name}图腾`, quality, icon: 'totem', description, subType: 1, ...BELONGING },
    ]),
  ),
  2001001: {
    name: '炼魂丹',
    quality: 5,
    icon: 'elixir',
    description: '用于淬炼图腾',
    subType: 4,
    ...BELONGING,
  },
  [EXP_ITEM]: {
    ...{ name: '图腾灵木', quality: 4, icon: 'wood', description: '用于提升图腾等级', useValues: [1000] },
    ...{ subType: 3, ...BELONGING },
  },
  [SPIRIT]: {
    name: '万灵木',
    quality: 6,
    icon: 'sprout',
    description: '图腾升阶时可代替任意图腾',
    subType: 2,
    ...BELONGING,
  },
};

export const tables = {
  JT_FIG: Object.fromEntries(totems.map(([name, quality], i) => [FIRST + i, { name, quality }])),
  JT_UP_GRADE_FIG: Object.fromEntries(
    ids
      .flatMap(totem => range(MAX_LEVEL).map(level => ({ totem, level, exp: 1000 * (level + 1) })))
      .map((row, i) => [i + 1, row]),
  ),
  JT_STAR_FIG: Object.fromEntries(
    ids
      .flatMap(totem =>
        range(MAX_STAGE).map(
          (stage): TotemStageRow => ({
            ...{ totem, stage, substitute: SPIRIT, cost: stage < MAX_STAGE ? [[totem, stage + 1]] : [] },
            attrs: [
              [ATTR.ATT_P, 500 * (stage + 1)],
              [ATTR.HP, 5000 * (stage + 1)],
            ],
          }),
        ),
      )
      .map((row, i) => [i + 1, row]),
  ),
} satisfies TableData;
