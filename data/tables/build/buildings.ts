/** The buildings of the home base that grow: what their levels give, and what it takes to reach the next one. */
import { HeroConst } from '#data/const/HeroConst';
import { HERO_EXP, SPIRIT_POINTS, SPIRIT_WATER } from '#data/const/items';
import { ELIXIRS } from '../main/jumps.ts';
import { allRound, byLevel, numbered, prop, range } from '../Rows.ts';
import type { AttrPair, ItemCount, ItemRow, Row, TableData } from '../Tables.ts';

/** `cost`, `duration` and `needLevel` are those of the next level. */
export interface BuildingRow extends Row {
  /** Item 1021 comes first; none at the last level. */
  cost: readonly ItemCount[] | undefined;
  /** Seconds. */
  duration: number;
  /** Of the main building; for that one itself, of the player's own character. */
  needLevel: number;
}

interface MainBuildingRow extends BuildingRow {
  name: string;
  /** Names and figures of players wear its colour. */
  quality: number;
  /** For all heroes; attributes 1 to 10 in this order. */
  attrs: readonly AttrPair[];
  unlockText: string;
}

interface GatheringRow extends BuildingRow {
  /** Item 1022, and by how much in a hundred the mines give more of it. */
  values: readonly ItemCount[];
}

interface FormationBuildingRow extends BuildingRow {
  /** Item 1004, and how much more of it idle heroes earn in a minute. */
  effects: readonly ItemCount[];
}

interface GarrisonRow extends BuildingRow {
  /** What the heroes of the line-up get of the garrison's attributes, in ten-thousandths. */
  share: number;
}

interface MineRow extends BuildingRow {
  /** In an hour. */
  output: readonly ItemCount[];
}

declare module '../Tables.ts' {
  interface Tables {
    DONGFU_RENMAI_FIG: MainBuildingRow;
    DONGFU_GONGFA_UP_FIG: BuildingRow;
    DONGFU_JULINGCHI_UP_FIG: GatheringRow;
    DONGFU_LIANGONGFANG_FIG: FormationBuildingRow;
    DONGFU_ZHANZHEN_FIG: GarrisonRow;
    /** Keyed by the mine's number, 1 to 8, and level. */
    DONGFU_YAOYUAN_FIG: MineRow;
  }
}

export const LEVELS = { hall: 20, gathering: 20, formations: 20, garrison: 16, mine: 16 } as const;

/** A new player sees the first building finished. */
const FIRST_TIME = 45;
const MINUTE = 60;
const HOUR = 60 * MINUTE;

/** Two leading digits. */
function tidy(value: number): number {
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(value)) - 1);
  return Math.round(value / unit) * unit;
}

// ---- items that shorten the work

/** Each building has three items, whose ids follow each other. */
const itemOf = (type: number, place: number) => 202_489 + 3 * type + place;
/** By the type that the item's first value names. */
const HELPED = {
  4: ['主殿', 'hasten_hall'],
  5: ['聚灵阵', 'hasten_spring'],
  6: ['演阵台', 'hasten_drill'],
  7: ['战阵', 'hasten_array'],
  8: ['灵矿', 'hasten_mine'],
  9: ['功法阁', 'hasten_study'],
} as const;
const HELPS = [
  { name: '巧匠符', quality: 3, seconds: 5 * MINUTE, text: '5分钟' },
  { name: '鲁班符', quality: 4, seconds: HOUR, text: '1小时' },
  { name: '天工符', quality: 5, seconds: 8 * HOUR, text: '8小时' },
] as const;

export const speedUpItems: Readonly<Record<number, ItemRow>> = Object.fromEntries(
  Object.entries(HELPED).flatMap(([type, [building, icon]]) =>
    HELPS.map(({ name, quality, seconds, text }, j) => [
      itemOf(Number(type), j),
      prop(`${building.slice(0, 2)}${name}`, quality, icon, `${building}的升级时间缩短${text}`, {
        useValues: [Number(type), seconds],
        sources: [ELIXIRS],
      }),
    ]),
  ),
);

// ---- the main building

const { ATTR } = HeroConst;

interface MainLevel {
  name: string;
  quality: number;
  price: number;
  duration: number;
  /** Of the player's own character. */
  needLevel: number;
}

const mainLevels: readonly MainLevel[] = [
  { name: '漱石轩', quality: 3, price: 250, duration: FIRST_TIME, needLevel: 10 },
  { name: '观澜阁', quality: 3, price: 1000, duration: 10 * MINUTE, needLevel: 25 },
  { name: '竹苑', quality: 4, price: 3000, duration: HOUR, needLevel: 40 },
  { name: '云居', quality: 4, price: 8000, duration: 3 * HOUR, needLevel: 55 },
  { name: '灵台', quality: 5, price: 20_000, duration: 6 * HOUR, needLevel: 70 },
  { name: '紫府', quality: 5, price: 50_000, duration: 10 * HOUR, needLevel: 90 },
  { name: '玉阙', quality: 6, price: 120_000, duration: 16 * HOUR, needLevel: 110 },
  { name: '琼宫', quality: 6, price: 300_000, duration: 24 * HOUR, needLevel: 130 },
  { name: '九霄殿', quality: 7, price: 0, duration: 0, needLevel: 0 },
];
const MAIN_LEVELS = mainLevels.length;

/** How far a building with so many levels can come beside a main building of the level. */
const reachable = (last: number, level: number): number =>
  Math.min(last, Math.floor((last * level) / MAIN_LEVELS) + 1);

const unlockText = (level: number): string =>
  `功法阁可升至${reachable(LEVELS.hall, level)}级，战阵与灵矿可升至${reachable(LEVELS.garrison, level)}级`;

/** The second five raise the first, in ten-thousandths. */
const mainAttrs = (level: number): AttrPair[] => {
  const grown = level - 1;
  return [
    ...allRound(4 * grown * grown),
    ...range(ATTR.ATT_P_PER, ATTR.HP_PER).map((boost): AttrPair => [boost, 100 * grown]),
  ];
};

// ---- the others

/** Of a building with so many levels. */
const step = (level: number, last: number, price: number): BuildingRow =>
  level === last
    ? { cost: undefined, duration: 0, needLevel: 0 }
    : {
        cost: [[SPIRIT_WATER, tidy(price * 1.4 ** (level - 1))]],
        duration: level === 1 ? FIRST_TIME : 2 * MINUTE * level ** 2,
        needLevel: Math.ceil((level * MAIN_LEVELS) / last),
      };

const growing = <Effects>(
  last: number,
  price: number,
  effects: (level: number) => Effects,
): Record<number, BuildingRow & Effects> =>
  numbered(range(1, last).map(level => ({ ...step(level, last, price), ...effects(level) })));

const mineOutput = (level: number): ItemCount[] => [
  [SPIRIT_WATER, tidy(60 * level * (1 + level / 8))],
  [SPIRIT_POINTS, tidy(30 * level * (1 + level / 8))],
];

export const tables = {
  DONGFU_RENMAI_FIG: numbered(
    mainLevels.map(({ price, ...row }, i) => ({
      ...row,
      cost: price ? [[SPIRIT_WATER, price] as const] : undefined,
      attrs: mainAttrs(i + 1),
      unlockText: unlockText(i + 1),
    })),
  ),
  DONGFU_GONGFA_UP_FIG: growing(LEVELS.hall, 200, () => ({})),
  DONGFU_JULINGCHI_UP_FIG: growing(LEVELS.gathering, 240, level => ({
    values: [[SPIRIT_POINTS, 5 * level] as const],
  })),
  DONGFU_LIANGONGFANG_FIG: growing(LEVELS.formations, 220, level => ({
    effects: [[HERO_EXP, 2 * level * level] as const],
  })),
  DONGFU_ZHANZHEN_FIG: growing(LEVELS.garrison, 320, level => ({ share: 400 + 100 * level })),
  DONGFU_YAOYUAN_FIG: byLevel(range(1, 8), range(1, LEVELS.mine), (_, level) => ({
    ...step(level, LEVELS.mine, 120),
    output: mineOutput(level),
  })),
} satisfies TableData;
