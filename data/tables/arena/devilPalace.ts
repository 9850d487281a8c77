/** The palace of silence: its two floors, who lives there, the boxes that are carried out, and what it all brings. */
import { HeroConst } from '#data/const/HeroConst';
import { GREAT_BREAK_STONE, JADE, MERIT, REFINE_STONE } from '#data/const/items';
import { JumpConst } from '#data/const/JumpConst';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import { energySkill, normalSkill, strengthOf } from '../hero/heroes.ts';
import { journeyCoins, numbered, prop, times } from '../Rows.ts';
import type { ItemCount, ItemRow, ParamRow, RewardRow, RowOf, TableData } from '../Tables.ts';

/** 1 for Saturdays, 2 for Sundays, which bring more. */
type DayKind = 1 | 2;

declare module '../Tables.ts' {
  interface Tables {
    /** Row 1 alone. */
    PUB_ZOM_BASE_FIG: ScheduleRow & {
      /** A row of the monster groups. */
      bossId: number;
      /** Where it stands on the upper floor. */
      bossPosition: readonly [x: number, y: number];
      /** Points of the lower floor that open the way up. */
      needed: number;
      /** What the event may bring, by the kind of the day. */
      show1: readonly number[];
      show2: readonly number[];
    };
    /** Who lives on a floor: each member is a row of the monster groups, and how many of them there are. */
    PUB_ZOM_MONSTER_BORN_FIG: Row & {
      floor: number;
      members: readonly (readonly [group: number, count: number])[];
      points: number;
      rewards: readonly ItemCount[];
    };
    PUB_ZOM_RANK_FIG: RankRewardRow & { kind: DayKind };
    /** For everybody who takes part, once all of them together have so many points. */
    PUB_ZOM_SCORE_FIG: Row & { threshold: number; rewards: readonly ItemCount[] };
    /** What each player claims for points of his own. */
    PUB_ZOM_SCORE_REACH_FIG: Row & { kind: DayKind; threshold: number; rewards: readonly ItemCount[] };
    /** Keyed by how many times it is, from 1: what it costs to be reborn at once. */
    PUB_ZOM_BORN_FIG: Row & { cost: readonly ItemCount[] };
  }
}

// ---- who lives there

const BOSS = 650_001;
const QUALITY = 7;
/** All who take part need about twenty minutes for it. */
const BOSS_HEALTH = 200_000_000;

export const palaceMonsters: Readonly<Record<number, Omit<RowOf<'MONSTER_FIG'>, 'id'>>> = {
  [BOSS]: {
    name: '寂灭魔主',
    model: 65_001,
    quality: QUALITY,
    attackKind: 2,
    rangeClass: 1,
    skillId: normalSkill(61_024),
    skillId2: energySkill(61_024),
    attrs: [
      ...strengthOf('fighter', QUALITY, 1.6).filter(([attr]) => attr !== HeroConst.ATTR.HP),
      [HeroConst.ATTR.HP, BOSS_HEALTH],
      [HeroConst.ATTR.SPEED, 110],
    ],
  },
};

/** The first one is seen on the map. */
const BANDS: readonly (readonly number[])[] = [
  [61_009, 61_015, 61_010],
  [61_005, 61_003, 61_011],
  [61_016, 61_017, 61_013],
  [61_024, 61_009, 61_022, 61_016],
  [61_019, 61_015, 61_006],
  [61_018, 61_010, 61_021],
  [61_022, 61_005, 61_011],
  [61_023, 61_019, 61_018, 61_022],
];
const bandOf = (band: number) => BOSS + band;
const PLACES = [2, 1, 3, 5];

export const palaceGroups: Readonly<Record<number, Omit<RowOf<'MONSTER_GROUP_FIG'>, 'id'>>> = {
  [BOSS]: { boss: BOSS, members: [[2, BOSS]] },
  ...Object.fromEntries(
    BANDS.map((band, i) => [
      bandOf(i + 1),
      { boss: band[0] ?? 0, members: band.map((monster, place) => [PLACES[place] ?? 6, monster] as const) },
    ]),
  ),
};

// ---- boxes

interface PalaceBox {
  id: number;
  name: string;
  quality: number;
  icon: ItemIcon;
  /** In per cent, how many of the boxes are such. */
  rate: number;
  holds: readonly ItemCount[];
}

const FIRST_BOX_REWARD = 75_000;

export const palaceBoxes: readonly PalaceBox[] = [
  {
    id: 210_241,
    name: '寂灭木匣',
    quality: 4,
    icon: 'chest_wood',
    rate: 60,
    holds: [journeyCoins(45), [MERIT, 60]],
  },
  {
    id: 210_242,
    name: '寂灭银匣',
    quality: 5,
    icon: 'chest_silver',
    rate: 30,
    holds: [
      [JADE, 30],
      [MERIT, 120],
      [REFINE_STONE, 10],
    ],
  },
  {
    id: 210_243,
    name: '寂灭金匣',
    quality: 6,
    icon: 'chest_gold',
    rate: 10,
    holds: [
      [JADE, 100],
      [MERIT, 300],
      [GREAT_BREAK_STONE, 1],
    ],
  },
];

export const palaceItems: Record<number, ItemRow> = Object.fromEntries(
  palaceBoxes.map(({ icon, id, name, quality }, i) => [
    id,
    prop(name, quality, icon, '从寂灭宫带出的宝匣，打开后获得其中的珍宝', {
      useKind: 1,
      usable: 1,
      batch: 1,
      useValues: [FIRST_BOX_REWARD + i + 1],
      sources: [JumpConst.TYPE.DEVIL_PALACE],
    }),
  ]),
);

export const palaceRewards: Readonly<Record<number, Omit<RewardRow, 'id'>>> = Object.fromEntries(
  palaceBoxes.map(({ holds }, i) => [FIRST_BOX_REWARD + i + 1, { rewards: holds }]),
);

// ---- what it brings

const PLACES_OF_RANK = [
  [1, 1, 1],
  [2, 2, 0.8],
  [3, 3, 0.65],
  [4, 10, 0.45],
  [11, 50, 0.25],
  [51, -1, 0.12],
] as const;

const FIRST_PRIZE: readonly ItemCount[] = [
  [JADE, 500],
  [MERIT, 2000],
  [GREAT_BREAK_STONE, 10],
];

const REACHED = [20, 60, 120, 200, 300, 450, 650, 900];
const reachRewards = (step: number): ItemCount[] => [
  [JADE, 10 + 10 * step],
  [MERIT, 50 + 40 * step],
  ...(step % 2 ? ([[REFINE_STONE, 10 + 5 * step]] as const) : []),
];

const ofDay = (items: readonly ItemCount[], kind: DayKind) => times(items, kind === 1 ? 1 : 1.5);
const DAYS = [1, 2] as const;

export const palaceParameters = {
  /** Most players whom one screen of the palace shows. */
  1912: { value: [60] },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  PUB_ZOM_BASE_FIG: {
    1: {
      days: [6],
      moreDays: [7],
      hours: ['19:00:00', '20:00:00'],
      bossId: BOSS,
      bossPosition: [1024, 920],
      needed: 50,
      show1: [JADE, MERIT, REFINE_STONE, GREAT_BREAK_STONE],
      show2: [JADE, MERIT, GREAT_BREAK_STONE, 210_243],
    },
  },
  PUB_ZOM_MONSTER_BORN_FIG: {
    1: {
      floor: 1,
      points: 10,
      rewards: [],
      members: [1, 2, 3].map(band => [bandOf(band), 4] as const),
    },
    2: {
      floor: 1,
      points: 20,
      members: [[bandOf(4), 3]],
      rewards: [journeyCoins(15), [MERIT, 20]],
    },
    3: {
      floor: 2,
      points: 15,
      rewards: [],
      members: [5, 6, 7].map(band => [bandOf(band), 2] as const),
    },
    4: {
      floor: 2,
      points: 30,
      members: [[bandOf(8), 2]],
      rewards: [journeyCoins(30), [MERIT, 40]],
    },
  },
  PUB_ZOM_RANK_FIG: numbered(
    DAYS.flatMap(kind =>
      PLACES_OF_RANK.map(([from, to, share]) => ({
        kind,
        rank: [from, to] as const,
        rewards: times(ofDay(FIRST_PRIZE, kind), share),
      })),
    ),
  ),
  PUB_ZOM_SCORE_FIG: numbered(
    [5000, 15_000, 30_000].map((threshold, i) => ({
      threshold,
      rewards: [[JADE, 30 + 30 * i], journeyCoins(90 * (i + 1)), [MERIT, 100 * (i + 1)]] as const,
    })),
  ),
  PUB_ZOM_SCORE_REACH_FIG: numbered(
    DAYS.flatMap(kind =>
      REACHED.map((threshold, i) => ({ kind, threshold, rewards: ofDay(reachRewards(i), kind) })),
    ),
  ),
  PUB_ZOM_BORN_FIG: numbered([20, 40, 60, 80, 100].map(price => ({ cost: [[JADE, price]] as const }))),
} satisfies TableData;
