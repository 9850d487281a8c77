/** The forbidden land: holy beasts to be tamed, poachers who are after them, and how high the land rises. */
import { JADE, MERIT, MOUNT_HERB, MOUNT_PILL } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { journeyCoins, numbered, range } from '../Rows.ts';
import type { ItemCount, ParamRow, TableData } from '../Tables.ts';
import { monsterStrengthAt } from './campaign.ts';

/** Red in the middle, and the paler the further out. */
type Widths = { readonly [Area in `areaWidth${1 | 2 | 3 | 4 | 5}`]: number };

declare module '../Tables.ts' {
  interface HolyLevelRow {
    /** The poachers who come then. */
    bossId: number;
  }
  interface Tables {
    /** Whom the player meets there: beasts, and from `FIRST_POACHERS` on poachers. */
    WEST_TOTAL_FIG: Row & {
      name: string;
      level: number;
      rewards: readonly ItemCount[];
      /** Of beasts: the figure's id, and how much favour tames them. */
      icon?: number;
      figure?: number;
      quality?: number;
      target?: number;
      /** Of poachers: a row of the monster groups. */
      battleId?: number;
      strength?: number;
    };
    /** In per cent of the bar. */
    WEST_COLOR_FIG: Row & Widths;
  }
}

const FIRST_MOUNT = 320_001;

const BEASTS = ['青龙', '白虎', '朱雀', '玄武'];
const AGES = ['幼灵', '灵兽', '仙兽', '圣兽', '神兽'];
const LOWEST_QUALITY = 3;
const FIRST_FIGURE = 63_001;

export const HIGHEST_HOLY_LEVEL = 20;
const LEVELS = range(1, HIGHEST_HOLY_LEVEL);
/** So many levels later, beasts of another age come. */
const LEVELS_OF_AGE = HIGHEST_HOLY_LEVEL / AGES.length;

const beasts = AGES.flatMap((age, rank) =>
  BEASTS.map((name, i) => ({
    name: name + age,
    level: 1 + rank * LEVELS_OF_AGE,
    quality: LOWEST_QUALITY + rank,
    icon: FIRST_FIGURE + i,
    figure: FIRST_FIGURE + i,
    target: 20 + 10 * rank,
    rewards: [
      [MOUNT_HERB, 20 + 15 * rank],
      [MOUNT_PILL, 4 + 3 * rank],
      rank < AGES.length - 1 ? journeyCoins(90 * (rank + 1)) : [FIRST_MOUNT, 1],
    ] as ItemCount[],
  })),
);

/** Those of an age, one of each kind. */
export const beastsOfAge = (rank: number): number[] =>
  range(1, BEASTS.length).map(i => rank * BEASTS.length + i);
export const LAST_AGE = AGES.length - 1;

const FIRST_POACHERS = 101;
const BANDS = ['盗猎小队', '盗猎团伙', '盗猎营寨', '盗猎帮会', '盗猎王庭'];
/** Who has won this stage of the campaign can beat the poachers of the level. */
const stageOf = (level: number) => 40 + 25 * (level - 1);
const STAGES_OF_GROUP = 10;

const poachers = LEVELS.map(level => ({
  name: BANDS[Math.ceil(level / LEVELS_OF_AGE) - 1] ?? '',
  level,
  battleId: Math.floor(stageOf(level) / STAGES_OF_GROUP),
  strength: 0.9 * monsterStrengthAt(stageOf(level)),
  rewards: [
    [MERIT, 40 + 10 * level],
    journeyCoins(80 + 5 * level),
    [MOUNT_PILL, 2 + Math.floor(level / 3)],
  ] as ItemCount[],
}));

export const holyParameters = {
  /** Beasts to tame before the next ones come, and what it brings. */
  391: { value: [4] },
  [PARAMETER.TAMING_REWARD]: {
    value: [
      [JADE, 50],
      [MOUNT_HERB, 50],
    ],
  },
  /** What a further training costs: the first one, and what each after it costs more. Then, how many are for sale a day. */
  [PARAMETER.TRAINING_PRICE]: { value: [20, 10] },
  394: { value: [10] },
  /** Favour that each colour of the training wins, from yellow to red. */
  [PARAMETER.TRAINING_FAVOUR]: {
    value: [
      [1, 2],
      [2, 4],
      [3, 8],
    ],
  },
  /** Trainings a day. */
  [PARAMETER.TRAININGS_A_DAY]: { value: [10] },
  /** What it costs that other beasts come at once. */
  [PARAMETER.NEW_BEASTS_PRICE]: { value: [JADE, 100] },
  /** Fights a day with the poachers, how many more are for sale, what the first costs, and what each after it costs more. */
  441: { value: [2] },
  442: { value: [5] },
  [PARAMETER.POACHER_FIGHT_PRICE]: { value: [JADE, 40] },
  [PARAMETER.POACHER_FIGHT_STEP]: { value: [JADE, 20] },
} as const satisfies Record<number, ParamRow>;

const widths = (red: number, orange: number): Widths => {
  const yellow = (100 - red) / 2 - orange;
  return { areaWidth1: yellow, areaWidth2: orange, areaWidth3: red, areaWidth4: orange, areaWidth5: yellow };
};

export const tables = {
  WEST_LAYER_FIG: numbered(
    LEVELS.map(level => ({
      expNeeded: 40 + 20 * level,
      bossId: FIRST_POACHERS + level - 1,
      rewards: [
        [JADE, 40 + 10 * level],
        [MOUNT_PILL, 5 + level],
        ...(level % LEVELS_OF_AGE === 0 ? [[FIRST_MOUNT, 1] as const] : []),
      ] as ItemCount[],
    })),
  ),
  WEST_TOTAL_FIG: {
    ...numbered(beasts),
    ...Object.fromEntries(poachers.map((row, i) => [FIRST_POACHERS + i, row])),
  },
  WEST_COLOR_FIG: numbered([widths(16, 20), widths(12, 18), widths(20, 14), widths(10, 24)]),
} satisfies TableData;
