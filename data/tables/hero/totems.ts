/** Totems: their levels, their stages, the bonds between them, and what raises them. Totem n has the id 2,000,000 + n, as an item too. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import { allRound, byLevel, growing, itemsOf, keyed, keysOf, numbered, range, times } from '../Rows.ts';
import type { AttrPair, BuffRow, ItemCount, ItemRow, Row, TableData } from '../Tables.ts';

const { ATTR } = HeroConst;
const { BUFF, RATE_BASE, TARGET } = BattleConst;
const item = itemsOf(201, PackageConst.BAG_KIND.TYPE_PROP);

interface TotemRow extends Row {
  name: string;
  quality: number;
  /** What wakes it. */
  cost: readonly ItemCount[];
  attrs: readonly AttrPair[];
}

/** Keyed by totem and level, from 0. */
interface TotemLevelRow extends Row {
  /** To the next level. */
  exp: number;
  attrs: readonly AttrPair[];
}

/** Keyed by totem and stage, from 0. */
interface TotemStageRow extends Row {
  totem: number;
  stage: number;
  /** Of the next stage; `substitute` is an item that stands in for the first. */
  cost: readonly ItemCount[];
  substitute: number;
  attrs: readonly AttrPair[];
  /** What the totem does in a battle, and the buffs that do it. */
  name: string;
  description: string;
  buffs: readonly number[];
}

/** The levels of a bond follow each other, from 0. */
interface TotemBondRow extends Row {
  type: number;
  level: number;
  name: string;
  totems: readonly [number, number];
  /** Boosts, in the order of the attributes. */
  attrs: readonly AttrPair[];
}

declare module '../Tables.ts' {
  interface Tables {
    JT_FIG: TotemRow;
    JT_UP_GRADE_FIG: TotemLevelRow;
    JT_STAR_FIG: TotemStageRow;
    JT_JIBAN_FIG: TotemBondRow;
  }
}

const TOTEMS = 2_000_000;
const MAX_LEVEL = 100;
const MAX_STAGE = 6;
const TRAINING = 2_001_001;
const EXP_ITEM = 2_010_001;
const SPIRIT = 2_020_001;

interface Totem {
  readonly name: string;
  readonly icon: ItemIcon;
  readonly quality: number;
  readonly text: string;
  readonly effect: string;
  /** What it does for the whole line-up, and the codes of that. */
  readonly does: (percent: number) => string;
  readonly codes: readonly number[];
  /** In per cent: at first, and by stage. */
  readonly share: readonly [number, number];
}

const totems: Readonly<Record<number, Totem>> = {
  2000001: {
    name: '玄武',
    icon: 'totem_turtle',
    quality: 4,
    text: '北方水神，龟蛇合体',
    effect: '玄甲',
    codes: [BUFF.DUN_MAXHP],
    does: percent => `开战时全体获得护盾，数值为生命的${percent}%`,
    share: [5, 2],
  },
  2000002: {
    name: '白虎',
    icon: 'totem_tiger',
    quality: 5,
    text: '西方金神，主杀伐',
    effect: '庚金之怒',
    codes: [ATTR.ATT_P_PER, ATTR.ATT_M_PER],
    share: [5, 2],
    does: percent => `全体攻击提升${percent}%`,
  },
  2000003: {
    name: '朱雀',
    icon: 'totem_sparrow',
    quality: 5,
    text: '南方火神，浴火而生',
    effect: '离火',
    codes: [ATTR.CRIT_RATE],
    does: percent => `全体暴击提升${percent}%`,
    share: [5, 2],
  },
  2000004: {
    name: '青龙',
    icon: 'totem_dragon',
    quality: 6,
    text: '东方木神，行云布雨',
    effect: '甘霖',
    codes: [ATTR.SUCK_HP],
    does: percent => `全体攻击时，将造成伤害的${percent}%化为生命`,
    share: [4, 1],
  },
  2000005: {
    name: '麒麟',
    icon: 'totem_unicorn',
    quality: 7,
    text: '中央土神，见则天下太平',
    effect: '祥瑞',
    codes: [ATTR.RES],
    does: percent => `全体受到的伤害降低${percent}%`,
    share: [6, 2],
  },
};
/** Of the totems, and of the items that wake them. */
export const totemIds: readonly number[] = keysOf(totems);

/** Rows of the item table: each totem, its experience, its training and what stands in for a second one. */
export const totemItems: Readonly<Record<number, ItemRow>> = {
  ...keyed(totems, ({ icon, name, quality, text }) =>
    item(`${name}图腾`, quality, icon, text, { subType: 1 }),
  ),
  [TRAINING]: item('炼魂丹', 5, 'elixir', '用于淬炼图腾', { attrs: allRound(1), subType: 4 }),
  [EXP_ITEM]: item('图腾灵木', 4, 'wood', '用于提升图腾等级', { useValues: [1000], subType: 3 }),
  [SPIRIT]: item('万灵木', 6, 'spirit_wood', '图腾升阶时可代替任意图腾', { subType: 2 }),
};

export const totemGoods = Object.keys(totemItems).map(Number);

const stages = range(0, MAX_STAGE);
const percentAt = ({ share: [first, step] }: Totem, stage: number) => first + step * stage;
const buffsAt = ({ codes }: Totem, id: number, stage: number) =>
  codes.map((_, i) => 9_600_000 + 100 * (id - TOTEMS - 1) + 10 * stage + i);

/** Rows of the buffs: what totems do lasts as long as the battle. */
export const totemBuffs: Readonly<Record<number, BuffRow>> = Object.fromEntries(
  totemIds.flatMap(id =>
    stages.flatMap(stage => {
      const totem = totems[id] as Totem;
      return buffsAt(totem, id, stage).map((buff, i): [number, BuffRow] => {
        const percent = percentAt(totem, stage);
        const param = [[totem.codes[i] ?? 0, 100 * percent]];
        const words = { name: totem.effect, description: totem.does(percent) };
        return [buff, { ...words, param, target: TARGET.SELF, time: -1, rate: RATE_BASE }];
      });
    }),
  ),
);

const BOOSTS = [ATTR.ATT_P_PER, ATTR.ATT_M_PER, ATTR.DEF_P_PER, ATTR.DEF_M_PER, ATTR.HP_PER];

/** Names, and the numbers of the two. */
const bonds: Readonly<Record<number, readonly [string, number, number]>> = {
  1: ['金水相生', 1, 2],
  2: ['水火既济', 1, 3],
  3: ['龙虎相济', 2, 4],
  4: ['木火通明', 3, 4],
  5: ['龙麟呈祥', 4, 5],
};

export const tables = {
  JT_FIG: keyed(totems, ({ name, quality }, id) => ({
    name,
    quality,
    cost: [[id, 1]] as const,
    attrs: allRound(30 * quality),
  })),
  JT_UP_GRADE_FIG: byLevel(totemIds, range(0, MAX_LEVEL), (_, level) => ({
    exp: 1000 * (level + 1),
    attrs: times(allRound(5), growing(level)),
  })),
  JT_STAR_FIG: byLevel(totemIds, stages, (id, stage): TotemStageRow => {
    const totem = totems[id] as Totem;
    return {
      totem: id,
      stage,
      substitute: SPIRIT,
      attrs: allRound(60 * (stage + 1)),
      cost: stage < MAX_STAGE ? [[id, stage + 1]] : [],
      name: totem.effect,
      description: totem.does(percentAt(totem, stage)),
      buffs: buffsAt(totem, id, stage),
    };
  }),
  JT_JIBAN_FIG: numbered(
    Object.entries(bonds).flatMap(([type, [name, a, b]]) =>
      stages.map(
        (level): Omit<TotemBondRow, 'id'> => ({
          type: Number(type),
          level,
          name,
          totems: [TOTEMS + a, TOTEMS + b],
          attrs: BOOSTS.map(attr => [attr, 100 * (level + 1)]),
        }),
      ),
    ),
  ),
} satisfies TableData;
