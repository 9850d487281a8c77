/** Horcruxes: what each gives once it is awake, and what a whole suit gives on top. */
import { HeroConst } from '#data/const/HeroConst';
import { HorcruxConst } from '#data/const/HorcruxConst';
import { JumpConst } from '#data/const/JumpConst';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import { numbered, prop } from '../Rows.ts';
import type { AttrPair, ItemCount, ItemRow, Row, TableData } from '../Tables.ts';

const { ATTR } = HeroConst;
const { EFFECT, SCOPE } = HorcruxConst;

/** One of `HorcruxConst`, where it counts, and for attributes which of them and how much. */
type Effect = readonly [effect: number, scope: number, attr?: number, value?: number];

interface HorcruxRow extends Row {
  name: string;
  description: string;
  /** What it does, in words. May hold markup. */
  effectText: string;
  /** What wakes it. */
  cost?: ItemCount;
  effects: readonly Effect[];
  /** Of the first effect: ten-thousandths, or hours. */
  value: number;
}

interface HorcruxSuitRow extends Row {
  name: string;
  effectText: string;
  members: readonly number[];
  attrs: readonly AttrPair[];
}

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by item. */
    HORCRUX: HorcruxRow;
    HORCRUX_SUIT: HorcruxSuitRow;
  }
}

interface Horcrux {
  readonly name: string;
  readonly quality: number;
  readonly icon: ItemIcon;
  readonly text: string;
  readonly does: string;
  readonly effects: readonly Effect[];
  readonly value?: number;
}

const PER_CENT = 100;
const both = [ATTR.ATT_P_PER, ATTR.ATT_M_PER];
const defences = [ATTR.DEF_P_PER, ATTR.DEF_M_PER];
/** Of all heroes, in every battle. */
const raising = (word: string, percent: number, ...attrs: number[]) => ({
  does: `全体上阵英雄的${word}提升${percent}%`,
  effects: attrs.map((attr): Effect => [EFFECT.FIGHT_ATTR, SCOPE.ALL, attr, percent * PER_CENT]),
});

const suits: readonly {
  readonly name: string;
  readonly bonus: readonly [word: string, percent: number, ...attrs: number[]];
  readonly members: readonly Horcrux[];
}[] = [
  {
    name: '聚宝',
    bonus: ['生命', 5, ATTR.HP_PER],
    members: [
      {
        name: '聚灵壶',
        quality: 5,
        icon: 'gourd',
        text: '壶中自有洞天，日夜汲取天地灵气',
        does: '游历时，演阵台带来的修为提升50%',
        value: 5000,
        effects: [[EFFECT.KG_OUTPUT, SCOPE.NONE]],
      },
      {
        name: '招财铃',
        quality: 5,
        icon: 'bell',
        text: '铃声过处，四方来财',
        ...raising('生命', 2, ATTR.HP_PER),
      },
      {
        name: '如意印',
        quality: 6,
        icon: 'seal_gold',
        text: '落印之处，万事如意',
        ...raising('双防', 3, ...defences),
      },
    ],
  },
  {
    name: '光阴',
    bonus: ['双防', 6, ...defences],
    members: [
      {
        name: '光阴漏',
        quality: 6,
        icon: 'hourglass',
        text: '沙粒倒流，偷得浮生几个时辰',
        does: '游历收益的累积时间延长4小时',
        value: 4,
        effects: [[EFFECT.GUAJI_TIME, SCOPE.NONE]],
      },
      {
        name: '日月晷',
        quality: 5,
        icon: 'compass',
        text: '晷影不随日走，只随人心',
        ...raising('双防', 2, ...defences),
      },
      {
        name: '长明灯',
        quality: 6,
        icon: 'lantern',
        text: '灯火千年不灭，照亮归人',
        ...raising('攻击', 2, ...both),
      },
    ],
  },
  {
    name: '山河',
    bonus: ['攻击', 6, ...both],
    members: [
      {
        name: '山河图',
        quality: 7,
        icon: 'map',
        text: '展卷可藏千里山河',
        ...raising('攻击', 4, ...both),
      },
      {
        name: '镇岳塔',
        quality: 6,
        icon: 'pagoda',
        text: '塔影落处，群岳俯首',
        ...raising('双防', 4, ...defences),
      },
      {
        name: '沧海珠',
        quality: 7,
        icon: 'orb',
        text: '一珠之中，潮生潮落',
        ...raising('生命', 5, ATTR.HP_PER),
      },
    ],
  },
];

const FIRST = 365_001;
const all = suits.flatMap(({ members }) => members);
const itemOf = (horcrux: Horcrux): number => FIRST + all.indexOf(horcrux);

export const horcruxIds: readonly number[] = all.map(itemOf);

/** Rows of the item table. */
export const horcruxItems: Readonly<Record<number, ItemRow>> = Object.fromEntries(
  all.map(horcrux => [
    itemOf(horcrux),
    prop(horcrux.name, horcrux.quality, horcrux.icon, `${horcrux.text}。可在魂器中唤醒`, {
      sources: [JumpConst.TYPE.WELFARE_HORCRUX],
    }),
  ]),
);

export const tables = {
  HORCRUX: Object.fromEntries(
    all.map(horcrux => {
      const { does: effectText, effects, name, text: description, value = 0 } = horcrux;
      const row = { name, description, effectText, effects, value, cost: [itemOf(horcrux), 1] } as const;
      return [itemOf(horcrux), row];
    }),
  ),
  HORCRUX_SUIT: numbered(
    suits.map(({ bonus: [word, percent, ...attrs], members, name }) => ({
      name: `${name}套`,
      effectText: `全体上阵英雄的${word}提升${percent}%`,
      members: members.map(itemOf),
      attrs: attrs.map((attr): AttrPair => [attr, percent * PER_CENT]),
    })),
  ),
} satisfies TableData;
