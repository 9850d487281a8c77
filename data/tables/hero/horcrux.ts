/** Horcruxes: what each gives once it is awake, and what a whole suit gives on top. */
import { HeroConst } from '#data/const/HeroConst';
import { HorcruxConst } from '#data/const/HorcruxConst';
import { JumpConst } from '#data/const/JumpConst';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import { keyed, keysOf, prop, together } from '../Rows.ts';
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
  /**
   * The amount of a `FIGHT_ATTR` effect stands in its own tuple; the other kinds used here name no
   * attribute and leave their amount to `value`.
   */
  effects: readonly Effect[];
  /** Of the first effect: ten-thousandths, or hours. */
  value: number;
}

interface HorcruxSuitRow extends Row {
  /**
   * The suit's short name with 套 added, so 聚宝 becomes 聚宝套.
   */
  name: string;
  effectText: string;
  /**
   * Item ids, the same keys that `HORCRUX` has, so a member's row can be looked up directly.
   */
  members: readonly number[];
  /**
   * In ten-thousandths, one pair for each attribute of the bonus.
   */
  attrs: readonly AttrPair[];
}

/**
 * Declaration merging adds both tables to the shared `Tables` interface, so the path must lead to
 * the same module as the type import above.
 */
declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by item. */
    HORCRUX: HorcruxRow;
    /**
     * Keyed by the number of the suit, as in `suits`.
     */
    HORCRUX_SUIT: HorcruxSuitRow;
  }
}

interface Horcrux {
  readonly name: string;
  readonly quality: number;
  readonly icon: ItemIcon;
  readonly text: string;
  /**
   * Becomes `effectText` in the row. `raising` builds it from the same percentage as the effects;
   * where it is written by hand, it has to be kept in step with `value`.
   */
  readonly does: string;
  readonly effects: readonly Effect[];
  /**
   * Left out where `raising` supplies the effects; the row then has 0.
   */
  readonly value?: number;
}

/**
 * Turns per cent into ten-thousandths: 2% becomes 200.
 */
const PER_CENT = 100;
/**
 * One word in the texts, 攻击, stands for both attributes, so they are raised together; with one
 * missing, the text would promise more than the effects give.
 */
const both = [ATTR.ATT_P_PER, ATTR.ATT_M_PER];
const defences = [ATTR.DEF_P_PER, ATTR.DEF_M_PER];
/** Of all heroes, in every battle. */
const raising = (word: string, percent: number, ...attrs: number[]) => ({
  does: `全体上阵英雄的${word}提升${percent}%`,
  effects: attrs.map((attr): Effect => [EFFECT.FIGHT_ATTR, SCOPE.ALL, attr, percent * PER_CENT]),
});

/**
 * The outer keys become the row ids of `HORCRUX_SUIT`, the inner ones are item ids. An item id may
 * stand in one suit only, because `HORCRUX` has a single row for each item.
 */
const suits: Readonly<
  Record<
    number,
    {
      readonly name: string;
      /**
       * Each attribute gets the full percentage, not a share of it: 双防 with 6 and two defences
       * gives a text of 6% and two pairs of 600.
       */
      readonly bonus: readonly [word: string, percent: number, ...attrs: number[]];
      /** By item. */
      readonly members: Readonly<Record<number, Horcrux>>;
    }
  >
> = {
  1: {
    name: '聚宝',
    bonus: ['生命', 5, ATTR.HP_PER],
    members: {
      365001: {
        name: '聚灵壶',
        quality: 5,
        icon: 'gourd',
        text: '壶中自有洞天，日夜汲取天地灵气',
        does: '游历时，演阵台带来的修为提升50%',
        value: 5000,
        effects: [[EFFECT.KG_OUTPUT, SCOPE.NONE]],
      },
      365002: {
        name: '招财铃',
        quality: 5,
        icon: 'bell',
        text: '铃声过处，四方来财',
        ...raising('生命', 2, ATTR.HP_PER),
      },
      365003: {
        name: '如意印',
        quality: 6,
        icon: 'seal_gold',
        text: '落印之处，万事如意',
        ...raising('双防', 3, ...defences),
      },
    },
  },
  2: {
    name: '光阴',
    bonus: ['双防', 6, ...defences],
    members: {
      365004: {
        name: '光阴漏',
        quality: 6,
        icon: 'hourglass',
        text: '沙粒倒流，偷得浮生几个时辰',
        does: '游历收益的累积时间延长4小时',
        value: 4,
        effects: [[EFFECT.GUAJI_TIME, SCOPE.NONE]],
      },
      365005: {
        name: '日月晷',
        quality: 5,
        icon: 'compass',
        text: '晷影不随日走，只随人心',
        ...raising('双防', 2, ...defences),
      },
      365006: {
        name: '长明灯',
        quality: 6,
        icon: 'lantern',
        text: '灯火千年不灭，照亮归人',
        ...raising('攻击', 2, ...both),
      },
    },
  },
  3: {
    name: '山河',
    bonus: ['攻击', 6, ...both],
    members: {
      365007: {
        name: '山河图',
        quality: 7,
        icon: 'map',
        text: '展卷可藏千里山河',
        ...raising('攻击', 4, ...both),
      },
      365008: {
        name: '镇岳塔',
        quality: 6,
        icon: 'pagoda',
        text: '塔影落处，群岳俯首',
        ...raising('双防', 4, ...defences),
      },
      365009: {
        name: '沧海珠',
        quality: 7,
        icon: 'orb',
        text: '一珠之中，潮生潮落',
        ...raising('生命', 5, ATTR.HP_PER),
      },
    },
  },
};

/**
 * Members of all suits in one record by item id, from which the ids, the item rows and the
 * `HORCRUX` rows are all made, so a new member above reaches all three.
 */
const all = together(...Object.values(suits).map(({ members }) => members));

export const horcruxIds: readonly number[] = keysOf(all);

/** Rows of the item table. */
export const horcruxItems: Readonly<Record<number, ItemRow>> = keyed(all, ({ icon, name, quality, text }) =>
  prop(name, quality, icon, `${text}。可在魂器中唤醒`, {
    sources: [JumpConst.TYPE.WELFARE_HORCRUX],
  }),
);

/**
 * Waking a horcrux costs one of the very item that keys its row. The suit's text and its
 * attributes come from the same `bonus`, so they cannot drift apart.
 */
export const tables = {
  HORCRUX: keyed(all, ({ does: effectText, effects, name, text: description, value = 0 }, item) => ({
    name,
    description,
    effectText,
    effects,
    value,
    cost: [item, 1] as const,
  })),
  HORCRUX_SUIT: keyed(suits, ({ bonus: [word, percent, ...attrs], members, name }) => ({
    name: `${name}套`,
    effectText: `全体上阵英雄的${word}提升${percent}%`,
    members: keysOf(members),
    attrs: attrs.map((attr): AttrPair => [attr, percent * PER_CENT]),
  })),
} satisfies TableData;
