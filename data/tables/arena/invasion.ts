/**
 * The invasion from other worlds. The servers have joined into four centres, each with a core that a guardian keeps;
 * invaders carry the cores of others home.
 */
import { HeroConst } from '#data/const/HeroConst';
import { COIN, CRYSTAL, GREAT_BREAK_STONE, JADE, NODE_FLOWER, WAR_MERIT } from '#data/const/items';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import { monsterStrengthAt } from '../fuben/campaign.ts';
import { energySkill, normalSkill, strengthOf } from '../hero/heroes.ts';
import { journeyCoins, numbered } from '../Rows.ts';
import type { ItemCount, Row, RowOf, ScheduleRow, TableData } from '../Tables.ts';

interface CentreRow extends Row {
  name: string;
  icon: ItemIcon;
}

/** The settings of the invasion and of the player's own core. Lists go by the upgrades of the day; the last entry goes on. */
interface AlienInvasionRow extends ScheduleRow {
  joinCost: ItemCount;
  /** Minutes that it is for. */
  longestStay: number;
  /** A day: as the window shows it, and as it counts. */
  upgrades: number;
  upgradeLimit: number;
  gemCosts: readonly ItemCount[];
  itemCosts: readonly ItemCount[];
  upgradeRewards: readonly ItemCount[];
  /** The upgrade that fills it counts twice. */
  energyCap: number;
}

interface InvasionBuffRow extends Row {
  icon: ItemIcon;
  text: string;
  /** 1 grows with the official posts of the own centre: the first value is the bonus for each, in hundredths of a per cent. */
  kind: number;
  values?: readonly (readonly number[])[];
}

/** What tasks count. */
export type InvasionDeed = 'join' | 'core' | 'kill' | 'defence' | 'hunt' | 'merit';

interface InvasionTaskRow extends Row {
  text: string;
  deed: InvasionDeed;
  target: number;
  rewards: readonly ItemCount[];
}

/** Keyed by the number under which it is challenged. */
interface InvasionMonsterRow extends Row {
  mapId: number;
  monsterId: number;
  battleId: number;
  rewards: readonly ItemCount[];
}

declare module '../Tables.ts' {
  interface Tables {
    /** Row 1 alone. */
    CROSS_INVADE_FIG: AlienInvasionRow;
    /** Keyed by centre. */
    CROSS_INVADE_NAME_FIG: CentreRow;
    CROSS_INVADE_ATT_FIG: InvasionBuffRow;
    CROSS_INVADE_TASK_FIG: InvasionTaskRow;
    CROSS_INVADE_MONSTER_FIG: InvasionMonsterRow;
    /** `kind` is of `ArenaConst.INVASION_RANK`. */
    CROSS_INVADE_REWARD_FIG: RankRewardRow & { kind: number };
  }
}

const CENTRES = 4;
export const centreOf = (server: number): number => 1 + (server % CENTRES);

// ---- the cores and who keeps them

/** By centre; they are the figures of the guardian beasts. */
const guardians = [
  { figure: 56_001, name: '青龙之灵', skilledAs: 61_018 },
  { figure: 56_002, name: '白虎之灵', skilledAs: 61_020 },
  { figure: 56_003, name: '朱雀之灵', skilledAs: 61_022 },
  { figure: 56_004, name: '玄武之灵', skilledAs: 61_019 },
];

/** A guardian stands alone in a group of the same number. */
export const guardianOf = (centre: number): number => 640_000 + centre;

/** About twelve minutes of all residents who invade. */
export const CORE_HEALTH = 60_000_000;
const GUARDIAN_STAGE = 300;
const GUARDIAN_QUALITY = 7;

const ofCentres = <Cells>(
  row: (guardian: (typeof guardians)[number], id: number) => Cells,
): Record<number, Cells> =>
  Object.fromEntries(guardians.map((guardian, i) => [guardianOf(i + 1), row(guardian, guardianOf(i + 1))]));

export const guardianMonsters: Record<number, Omit<RowOf<'MONSTER_FIG'>, 'id'>> = ofCentres(
  ({ figure, name, skilledAs }) => ({
    name,
    model: figure,
    quality: GUARDIAN_QUALITY,
    attackKind: 1,
    rangeClass: 1,
    skillId: normalSkill(skilledAs),
    skillId2: energySkill(skilledAs),
    attrs: [
      ...strengthOf('fighter', GUARDIAN_QUALITY, 0.4 * monsterStrengthAt(GUARDIAN_STAGE)).filter(
        ([attr]) => attr !== HeroConst.ATTR.HP,
      ),
      [HeroConst.ATTR.HP, CORE_HEALTH],
      [HeroConst.ATTR.SPEED, 120],
    ],
  }),
);

export const guardianGroups = ofCentres((_, id) => ({ boss: id, members: [[2, id] as const] }));

// ---- what it brings

const PLACES = [
  [1, 1, 1],
  [2, 3, 0.7],
  [4, 10, 0.5],
  [11, 50, 0.3],
  [51, 100, 0.2],
  [101, -1, 0.1],
] as const;
/** Of centres, for each player who has fought for it. */
const CENTRE_PLACES = [
  [1, 1, 1],
  [2, 2, 0.7],
  [3, 3, 0.5],
  [4, 4, 0.3],
] as const;

const ALL_SCORE = 1;
const KILL = 2;
const DEFENCE = 3;
const PLANES = 4;

/** What the first place gets. */
const PRIZES: Readonly<Record<number, readonly ItemCount[]>> = {
  [ALL_SCORE]: [
    [JADE, 600],
    [WAR_MERIT, 2000],
    [NODE_FLOWER, 40],
  ],
  [KILL]: [
    [JADE, 400],
    [WAR_MERIT, 1200],
    [GREAT_BREAK_STONE, 10],
  ],
  [DEFENCE]: [
    [JADE, 400],
    [WAR_MERIT, 1200],
    [CRYSTAL, 400],
  ],
  [PLANES]: [
    [JADE, 300],
    [WAR_MERIT, 1000],
    [CRYSTAL, 200],
  ],
};

const rankRewards = Object.entries(PRIZES).flatMap(([kind, prizes]) =>
  (Number(kind) === PLANES ? CENTRE_PLACES : PLACES).map(([from, to, share]) => ({
    kind: Number(kind),
    rank: [from, to] as const,
    rewards: prizes.map(([item, count]): ItemCount => [item, Math.round(share * count)]),
  })),
);

const tasks = [
  ['攻入其他位面1次', 'join', 1, GREAT_BREAK_STONE, 1],
  ['攻打灵核3次', 'core', 3, NODE_FLOWER, 4],
  ['攻入其他位面后，击败修士3名', 'kill', 3, NODE_FLOWER, 6],
  ['驻守本位面时，击退入侵者3名', 'defence', 3, CRYSTAL, 60],
  ['在其他位面击败异兽5只', 'hunt', 5, CRYSTAL, 60],
  ['获得战功300点', 'merit', 300, GREAT_BREAK_STONE, 3],
] as const;

/** By map, whose group they lead, and who they are. */
const MONSTERS = [
  [1001, 61_020, 30],
  [1001, 61_014, 31],
  [1001, 61_006, 32],
  [1002, 61_023, 36],
  [1002, 61_012, 37],
  [1002, 61_017, 38],
  [1003, 61_024, 42],
  [1003, 61_009, 43],
  [1003, 61_022, 44],
] as const;

/** Crystals, or half as much again as they are worth in jade. */
const UPGRADE_COSTS = [10, 10, 20, 20, 30, 30, 40, 40, 50];

/** Per cent that each official of a centre adds to all who defend it. Most have some six, and their equals can still invade them. */
export const BY_POSTS = { each: 1, most: 30 } as const;
/** Per cent of health for whoever guards his own plane, and of attack for whoever has just come into another one. */
export const FOR_GUARDS = 5;
export const FOR_NEWCOMERS = 5;

export const tables = {
  CROSS_INVADE_FIG: {
    1: {
      days: [2, 4, 6],
      hours: ['20:00:00', '21:00:00'],
      joinCost: [COIN, 50_000],
      longestStay: 20,
      upgrades: 10,
      upgradeLimit: 10,
      energyCap: 100,
      gemCosts: UPGRADE_COSTS.map(count => [JADE, 0.6 * count] as const),
      itemCosts: UPGRADE_COSTS.map(count => [CRYSTAL, count] as const),
      upgradeRewards: [20, 20, 30, 30, 40, 40, 50, 50, 60].map(count => [WAR_MERIT, count] as const),
    },
  },
  CROSS_INVADE_NAME_FIG: numbered([
    { name: '青龙位面', icon: 'dragon_soul' },
    { name: '白虎位面', icon: 'tiger_soul' },
    { name: '朱雀位面', icon: 'eagle_soul' },
    { name: '玄武位面', icon: 'turtle_soul' },
  ] satisfies Omit<CentreRow, 'id'>[]),
  CROSS_INVADE_ATT_FIG: numbered([
    {
      icon: 'seal',
      kind: 1,
      values: [[100 * BY_POSTS.each]],
      text: `万官来朝：本位面的修士每担任一个三界官职，抵御异界入侵时攻击与生命提升${BY_POSTS.each}%，最多${BY_POSTS.most}%。`,
    },
    { icon: 'war_token', kind: 2, text: `先锋：攻入其他位面后，首次战斗攻击提升${FOR_NEWCOMERS}%。` },
    { icon: 'iron_bar', kind: 3, text: `坚壁：守卫本位面时，生命提升${FOR_GUARDS}%。` },
    { icon: 'star_beam', kind: 4, text: '破界：攻打灵核时，攻击提升15%。' },
    { icon: 'herb', kind: 5, text: '回春：自己的位面达到三星后，重伤恢复所需的时间缩短三成。' },
    { icon: 'soul', kind: 6, text: '孤军：身处夺得两枚以上灵核的位面时，攻击与生命提升8%。' },
  ] satisfies Omit<InvasionBuffRow, 'id'>[]),
  CROSS_INVADE_TASK_FIG: numbered(
    tasks.map(([text, deed, target, item, count], i) => ({
      text,
      deed,
      target,
      rewards: [
        [WAR_MERIT, 50 + 30 * i],
        [item, count],
      ] satisfies ItemCount[],
    })),
  ),
  CROSS_INVADE_MONSTER_FIG: numbered(
    MONSTERS.map(([mapId, monsterId, battleId], i) => ({
      mapId,
      monsterId,
      battleId,
      rewards: [[WAR_MERIT, 10 + 5 * Math.floor(i / 3)], journeyCoins(30)] satisfies ItemCount[],
    })),
  ),
  CROSS_INVADE_REWARD_FIG: numbered(rankRewards),
} satisfies TableData;
