/** Totems: their levels, their stages, and what raises them. Totem n has the id 2,000,000 + n, as an item too. */
import { HeroConst } from '#core/const/HeroConst';
import { PackageConst } from '#core/const/PackageConst';
import { itemsOf, numbered, range } from './Rows.ts';
import type { AttrPair, ItemCount, ItemRow, Row, TableData } from './Tables.ts';

const { ATTR } = HeroConst;
const item = itemsOf(201, PackageConst.BAG_KIND.TYPE_PROP);

interface TotemRow extends Row {
  name: string;
  quality: number;
  attrs: readonly AttrPair[];
}

interface TotemLevelRow extends Row {
  totem: number;
  level: number;
  /** To the next level. */
  exp: number;
  attrs: readonly AttrPair[];
}

interface TotemStageRow extends Row {
  totem: number;
  stage: number;
  /** Of the next stage; `substitute` is an item that stands in for the first. */
  cost: readonly ItemCount[];
  substitute: number;
  attrs: readonly AttrPair[];
  /** What the totem does in a battle. */
  name: string;
  description: string;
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

interface Totem {
  readonly name: string;
  readonly quality: number;
  readonly text: string;
  readonly effect: string;
  /** In per cent, by stage. */
  readonly does: (share: number) => string;
}

const totems: readonly Totem[] = [
  {
    ...{ name: '玄武', quality: 4, text: '北方水神，龟蛇合体', effect: '玄甲' },
    does: share => `开战时全体获得护盾，数值为生命的${share}%`,
  },
  {
    ...{ name: '白虎', quality: 5, text: '西方金神，主杀伐', effect: '庚金之怒' },
    does: share => `全体攻击提升${share}%`,
  },
  {
    ...{ name: '朱雀', quality: 5, text: '南方火神，浴火而生', effect: '离火' },
    does: share => `每回合灼烧敌方全体，伤害为攻击的${share}%`,
  },
  {
    ...{ name: '青龙', quality: 6, text: '东方木神，行云布雨', effect: '甘霖' },
    does: share => `每回合为生命最低的英雄恢复${share}%生命`,
  },
  {
    ...{ name: '麒麟', quality: 7, text: '中央土神，见则天下太平', effect: '祥瑞' },
    does: share => `全体受到的伤害降低${share}%`,
  },
];
const ids = totems.map((_, i) => FIRST + i);

const shares = (count: number): AttrPair[] => [
  [ATTR.ATT_P, 10 * count],
  [ATTR.HP, 100 * count],
];

/** Rows of the item table: each totem, its experience, its training and what stands in for a second one. */
export const totemItems: Readonly<Record<number, ItemRow>> = {
  ...Object.fromEntries(
    totems.map(({ name, quality, text }, i): [number, ItemRow] => [
      FIRST + i,
      item(`${name}图腾`, quality, 'totem', text, { subType: 1 }),
    ]),
  ),
  2001001: item('炼魂丹', 5, 'elixir', '用于淬炼图腾', { attrs: shares(1), subType: 4 }),
  [EXP_ITEM]: item('图腾灵木', 4, 'wood', '用于提升图腾等级', { useValues: [1000], subType: 3 }),
  [SPIRIT]: item('万灵木', 6, 'sprout', '图腾升阶时可代替任意图腾', { subType: 2 }),
};

export const tables = {
  JT_FIG: Object.fromEntries(
    totems.map(({ name, quality }, i) => [FIRST + i, { name, quality, attrs: shares(10 * quality) }]),
  ),
  JT_UP_GRADE_FIG: numbered(
    ids.flatMap(totem =>
      range(0, MAX_LEVEL).map(level => ({ totem, level, exp: 1000 * (level + 1), attrs: shares(2 * level) })),
    ),
  ),
  JT_STAR_FIG: numbered(
    totems.flatMap(({ does, effect }, i) =>
      range(0, MAX_STAGE).map(
        (stage): TotemStageRow => ({
          ...{ totem: FIRST + i, stage, substitute: SPIRIT, attrs: shares(50 * (stage + 1)) },
          cost: stage < MAX_STAGE ? [[FIRST + i, stage + 1]] : [],
          ...{ name: effect, description: does(5 + 2 * stage) },
        }),
      ),
    ),
  ),
} satisfies TableData;
