/** Names and values of attributes, as single texts and as columns for rich labels. */

import type { TextKey } from '#core/const/LanguageConst';
import { getText } from '#core/getText';
import { HeroConst } from '#data/const/HeroConst';
import type { TextElement } from '#engine';
import { numbers } from './numbers.ts';

/** An attribute id and its value. */
export type Pair = readonly [attr: number, value: number];
/** Attribute id to value. */
export type AttrMap = Record<number, number>;
/** The value of each attribute at the index of its id. */
export type AttrList = readonly (number | undefined)[];
export interface TwoColumns {
  f: TextElement[];
  s: TextElement[];
}
export interface AttrRange {
  name: string | undefined;
  min: string;
  max?: string;
}

/** The usual name and a short one for narrow columns; several ids share a name. */
const NAMES: readonly (readonly [ids: readonly number[], name: TextKey, short?: string])[] = [
  [[1, 2, 6, 7], 'ATTR_ATTACK', '攻'],
  [[3, 8], 'ATTR_PHYSICAL_DEFENSE', '物'],
  [[4, 9], 'ATTR_MAGIC_DEFENSE', '法'],
  [[5, 10], 'ATTR_LIFE', '命'],
  [[11], 'ATTR_HIT', '中'],
  [[12], 'ATTR_MISS', '闪'],
  [[13], 'ATTR_CRIT', '暴'],
  [[14], 'ATTR_CRIT_DEFENSE', '韧'],
  [[15], 'DAMAGE_BOOST'],
  [[16], 'DAMAGE_CUT', '减伤'],
  [[17], 'ATTR_SKILL_BONUS'],
  [[18], 'ATTR_ENERGY_RECOVERY'],
  [[21], 'START_ENERGY'],
  [[22], 'ATTR_SKILL_DEFENSE'],
  [[23, 26], 'ATTR_FIRE', '火伤'],
  [[24, 27], 'ATTR_WATER', '水伤'],
  [[25, 28], 'ATTR_POISON', '毒伤'],
  [[29, 32], 'ATTR_FIRE_DEFENSE'],
  [[30, 33], 'ATTR_WATER_DEFENSE'],
  [[31, 34], 'ATTR_POISON_DEFENSE'],
  [[35], 'ATTR_SKILL_OFFSET'],
  [[36], 'HEALING_BOOST'],
  [[38], 'CONTROL_DEFENSE', '免控'],
  [[39], 'CONTROL_STRENGTH', '控制'],
  [[40], 'SPEED', '速'],
];
const nameById = new Map(NAMES.flatMap(([ids, name, short]) => ids.map(id => [id, { name, short }])));

/** Their values are hundredths of a per cent. */
const isRate = (id: number) => (id >= 6 && id <= 17) || [22, 36, 38, 39].includes(id);

/** Attacks of both kinds are one line, and the recovery of energy is not told. */
const UNTOLD = new Set([2, 7, 18]);

const PERCENT = '%';
const VALUE_COLOR = 0xfff100;

function attrName(id: number, short = false): string | undefined {
  const names = nameById.get(id);
  if (!names) return undefined;
  return (short && names.short) || getText(names.name);
}

/** Before what there is of an attribute. What it gains stands right behind the name, with a plus. */
const attrTitle = (id: number, short = false): string => `${attrName(id, short) ?? ''}　`;

const attrValue = (id: number, value = 0): string =>
  isRate(id) ? Math.floor(value / 100) + PERCENT : String(value);

function attrValue2(id: number, value = 0): string {
  if (!isRate(id)) return String(value);
  return (value % 100 === 0 ? value / 100 : (value / 100).toFixed(2)) + PERCENT;
}

const attrValueText = (id: number, value: number): string =>
  isRate(id) ? (value / 100).toFixed(2) + PERCENT : numbers.formatUnitsB(value);

function attrValueText2(id: number, value: number, fine = false): string {
  if (isRate(id)) return attrValue2(id, value);
  return fine ? numbers.formatFineUnits(value) : numbers.formatDecimalUnits(value);
}

/** Boosts and rates may have a colour of their own. */
const attrColor = (id: number, color = 0xb39977, boostColor?: number): number | undefined =>
  id >= 6 ? boostColor : color;

const colored = (text: string, textColor?: number): TextElement =>
  textColor === undefined ? { text } : { text, style: { textColor } };

/** The attributes that have a value and are told. */
const toldOf = (list: AttrList): Pair[] =>
  list.flatMap((value, id) => (value && !UNTOLD.has(id) ? [[id, value] as const] : []));

/** Writes attributes in turn to the left and to the right column, each on a line of its own. */
function twoColumns(list: AttrList, write: (id: number, value: number) => TextElement[]): TwoColumns {
  const columns: TwoColumns = { f: [], s: [] };
  for (const [i, [id, value]] of toldOf(list).entries()) {
    const column = i % 2 === 0 ? columns.f : columns.s;
    const [first, ...rest] = write(id, value) as [TextElement, ...TextElement[]];
    column.push(column.length > 0 ? { ...first, text: `\n${first.text}` } : first, ...rest);
  }
  return columns;
}

/** Adds up the values of each attribute; attacks of both kinds count once. */
function pairsToMap(pairs: readonly Pair[] | undefined): AttrMap {
  const map: AttrMap = {};
  for (const [id, value] of pairs ?? []) if (id !== 2 && id !== 7) map[id] = (map[id] ?? 0) + value;
  return map;
}

const mapToPairs = (map: AttrMap): [attr: number, value: number][] =>
  Object.entries(map).map(([id, value]) => [Number(id), value]);

/** Without a maximum there is only a minimum. */
function attrRangeEntry(id: number, min: number, max = -1, mode = 0): AttrRange {
  const write = (value: number) => {
    if (id >= 6 && id <= 17) return value / 100 + PERCENT;
    return mode === 0 ? numbers.formatUnitsWide(value) : numbers.formatOneDecimal(value);
  };
  const range = { name: attrName(id), min: write(min) };
  return max === -1 ? range : { ...range, max: write(max) };
}

/** What an attribute gains, as in 攻击+1200. Large values are told in units, unless they must be exact. */
const attrLine = (id: number, value: number, isExact = false): string =>
  `${attrName(id)}+${isExact ? attrValue2(id, value) : attrValueText2(id, value)}`;

export const attributes = {
  attrName,
  attrTitle,
  attrLine,
  attrValue,
  attrValue2,
  attrValueText,
  attrValueText2,
  attrColor,
  /** Tables give the two values of these attributes the other way round. */
  isSwapAttr: (id: number): boolean => [26, 27, 28, 32, 33, 34].includes(id),

  attrLines(list: AttrList, color?: number, boostColor?: number): { ts: TextElement[] } {
    const ts = toldOf(list).map(([id, value], i) =>
      colored(
        `${i > 0 ? '\n' : ''}${attrName(id)}+${attrValue(id, value)}`,
        attrColor(id, color, boostColor),
      ),
    );
    return { ts };
  },

  /** What there is of each attribute, on a line of its own; and in `color`, what the next step makes of it. */
  attrSteps(now: AttrList, next: AttrList | undefined, color: number): TextElement[] {
    return toldOf(next ?? now).flatMap(([id, value], i) => [
      { text: `${i > 0 ? '\n' : ''}${attrName(id)}+${attrValue2(id, now[id])}` },
      ...(next ? [colored(` → ${attrValue2(id, value)}`, color)] : []),
    ]);
  },

  attrColumnsB(list: AttrList, color = 0x684a18, boostColor?: number, units = false): TwoColumns {
    return twoColumns(list, (id, value) => {
      const text = units && !isRate(id) ? numbers.formatUnitsB(value) : attrValue2(id, value);
      return [colored(`${attrName(id)}+${text}`, attrColor(id, color, boostColor))];
    });
  },

  attrColumnsC(list: AttrList, color?: number, boostColor?: number): TwoColumns {
    return twoColumns(list, (id, value) => [
      colored(`${attrName(id)}+${attrValueText(id, value)}`, attrColor(id, color, boostColor)),
    ]);
  },

  attrColumnsD(list: AttrList, color?: number, boostColor?: number): TwoColumns {
    return twoColumns(list, (id, value) => [
      colored(`${attrName(id)}+`, attrColor(id, color, boostColor)),
      colored(attrValue2(id, value), VALUE_COLOR),
    ]);
  },

  attrColumnsE(list: AttrList, color = 0xfbecca, boostColor?: number): TwoColumns {
    return twoColumns(list, (id, value) => [
      colored(attrTitle(id), attrColor(id, color, boostColor)),
      colored(attrValue2(id, value), VALUE_COLOR),
    ]);
  },

  /** A list for each column; `prefix` stands before every value. */
  attrColumns(
    attrs: readonly Pair[] | AttrMap,
    prefix = '',
    columns = 1,
    nameColor?: number,
    valueColor?: number,
  ): TextElement[][] {
    const lists: TextElement[][] = Array.from({ length: columns }, () => []);
    const pairs = mapToPairs(Array.isArray(attrs) ? pairsToMap(attrs) : (attrs as AttrMap));
    for (const [i, [id, value]] of pairs.entries()) {
      lists[i % columns]?.push(
        colored(prefix ? `${attrName(id)}` : attrTitle(id), nameColor),
        colored(`${prefix}${attrValue(id, value)}\n`, valueColor),
      );
    }
    return lists;
  },

  splitColumns(pairs: readonly (Pair | undefined)[], columns = 1): TextElement[][] {
    const lists: TextElement[][] = Array.from({ length: columns }, () => []);
    for (const [i, pair] of pairs.entries()) {
      if (!pair) continue;
      const [id, value] = pair;
      const sign = isRate(id) ? '+' : '';
      lists[i % columns]?.push(
        colored(`${i >= columns ? '\n' : ''}${attrTitle(id)}`),
        colored(sign + attrValueText2(id, Math.floor(value)), VALUE_COLOR),
      );
    }
    return lists;
  },

  attrRangeEntry,
  /** Ranges as name, minimum and maximum; attacks of both kinds are one line. */
  attrRangeList(
    ranges: readonly (readonly [attr: number, min: number, max?: number])[],
    mode = 0,
  ): [name: string | undefined, min: string, max: string | undefined][] {
    const seen = new Set<number>();
    return ranges.flatMap(([id, low, high]) => {
      const line = id === 2 ? 1 : id === 7 ? 6 : id;
      if (seen.has(line)) return [];
      seen.add(line);
      const { name, min, max } = attrRangeEntry(id, low, high || -1, mode);
      return [[name, min, max]];
    });
  },

  pairsToMap,
  mapToPairs,

  /** Both lists as one, sorted by attribute, each attribute once. */
  mergePairs(a: readonly Pair[], b: readonly Pair[]): readonly Pair[] {
    if (a.length === 0) return b;
    if (b.length === 0) return a;
    const sums: AttrMap = {};
    for (const [id, value] of [...a, ...b]) sums[id] = (sums[id] ?? 0) + value;
    return mapToPairs(sums);
  },

  /** The power of a set of attributes. The magical attack in the list becomes the physical one. */
  powerOf(list: (number | undefined)[]): number {
    list[2] = list[1];
    return Math.floor(HeroConst.WORTH.reduce((sum, [attr, worth]) => sum + worth * (list[attr] ?? 0), 0));
  },
};
