/** The bosses that all players of a server share: the one that comes at its hours, and the generals in the field. */
import { CarbonConst } from '#data/const/CarbonConst';
import { HeroConst } from '#data/const/HeroConst';
import { JADE, MERIT } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { devilLevels } from '../arena/devilComes.ts';
import { energySkill, normalSkill, strengthOf } from '../hero/heroes.ts';
import { byLevel, journeyCoins, range } from '../Rows.ts';
import type { ItemCount, ParamRow, RewardRow, RowOf, TableData } from '../Tables.ts';
import { monsterStrengthAt } from './campaign.ts';

/** 1 counts the player's level, 2 the stage of the campaign. Without an end it holds from then on. */
type Rule = readonly [kind: 1 | 2, from: number, to?: number];

declare module '../Tables.ts' {
  interface Tables {
    BOSS_FIG: Row & {
      /** One of `CarbonConst.BOSS_TYPE`. */
      kind: number;
      /** Who the boss is. */
      monster?: number;
      /** Who may fight it, and who sees it in the list. */
      unlockRule?: readonly Rule[];
      listRule?: Rule;
    };
    /** Keyed by boss and level. */
    BOSS_LEV_FIG: Row & {
      /** For each fight; more is paid by rank. */
      rewardId: number;
      mapId: number;
      /** A row of the monster groups. */
      battleId: number;
    };
  }
  interface PrivilegeRow {
    /** Fights with the world boss: free ones a day, and those for sale. */
    bossTimes: number;
    bossBuyTimes: number;
  }
}

const { SERVER_BOSS, WORLD_BOSS } = CarbonConst.BOSS_TYPE;

interface Boss {
  id: number;
  kind: number;
  name: string;
  figure: number;
  /** In whose skills it is versed. */
  skilledAs: number;
  /** The stage of the campaign from which on it can be fought, and whose monsters it equals. */
  stage: number;
  /** At the first level. */
  health: number;
}

const general = (id: number, name: string, skilledAs: number, stage: number): Boss => ({
  id,
  name,
  skilledAs,
  stage,
  kind: SERVER_BOSS,
  figure: 62_000 + id,
  // About ten fights of those who have come so far.
  health: 600 * (100 + stage) * monsterStrengthAt(stage),
});

const bosses: readonly Boss[] = [
  {
    id: 1,
    kind: WORLD_BOSS,
    name: '混沌巨兽',
    figure: 62_001,
    skilledAs: 61_023,
    stage: 80,
    health: 40_000_000,
  },
  general(2, '铁壁孟彪', 61_001, 40),
  general(3, '烈刀霍炎', 61_020, 80),
  general(4, '横江郑涛', 61_017, 130),
  general(5, '连珠姚星', 61_014, 190),
  general(6, '撼山鲁岳', 61_019, 260),
  general(7, '无声柳寒', 61_015, 340),
  general(8, '引雷辛威', 61_006, 430),
  general(9, '鬼门厉夜', 61_024, 530),
];

/** So many generals later, nobody sees the first one any more. */
const MATCHES = 4;
const LAST_STAGE = 9999;

export const WORLD_BOSS_ID = 1;
const IDS = bosses.map(({ id }) => id);
const bossOf = (id: number) => bosses[id - 1] as Boss;

export const HIGHEST_LEVEL = 10;
const LEVELS = range(1, HIGHEST_LEVEL);
/** Each level has so many times the health of the one before. */
const HEALTH_GROWTH = 1.6;

/** A boss is a monster of its own at each level, which stands alone in a group of the same number. */
const monsterOf = (id: number, level: number) => 620_000 + 100 * id + level;

const ofAllLevels = <Cells>(row: (boss: Boss, level: number) => Cells): Record<number, Cells> =>
  Object.fromEntries(
    bosses.flatMap(boss => LEVELS.map(level => [monsterOf(boss.id, level), row(boss, level)] as const)),
  );

const MIDDLE_OF_FRONT = 2;
const QUALITY = 6;

export const bossMonsters = ofAllLevels(
  ({ name, figure, skilledAs, stage, health }, level): Omit<RowOf<'MONSTER_FIG'>, 'id'> => ({
    name,
    model: figure,
    quality: QUALITY,
    attackKind: 1,
    rangeClass: 1,
    skillId: normalSkill(skilledAs),
    skillId2: energySkill(skilledAs),
    attrs: [
      ...strengthOf('fighter', QUALITY, 0.4 * monsterStrengthAt(stage) * (1 + 0.1 * level)).filter(
        ([attr]) => attr !== HeroConst.ATTR.HP,
      ),
      [HeroConst.ATTR.HP, Math.round(health * HEALTH_GROWTH ** (level - 1))],
      [HeroConst.ATTR.SPEED, 120],
    ],
  }),
);

export const bossGroups = ofAllLevels(({ id }, level) => {
  const boss = monsterOf(id, level);
  return { boss, members: [[MIDDLE_OF_FRONT, boss] as const] };
});

// ---- what they bring

/** Places on the list of who has hurt the boss most, and their share of what the first gets. */
const BRACKETS: readonly (readonly [from: number, to: number, share: number])[] = [
  [1, 1, 1],
  [2, 2, 0.8],
  [3, 3, 0.65],
  [4, 5, 0.5],
  [6, 10, 0.4],
  [11, 20, 0.3],
  [21, 50, 0.2],
  [51, 100, 0.1],
];

const FIGHTS = 71_000;
const RANKS = 72_000;
const fightRewardOf = (id: number, level: number) => FIGHTS + 100 * id + level;
const rankRewardOf = (id: number, level: number, place: number) => RANKS + 1000 * id + 10 * level + place;

const isWorldBoss = (id: number) => bossOf(id).kind === WORLD_BOSS;
const fightReward = (id: number, level: number): ItemCount[] => [
  journeyCoins((isWorldBoss(id) ? 15 : 4 * id) + level),
  [MERIT, (isWorldBoss(id) ? 30 : 10) + 5 * level],
];
const firstReward = (id: number, level: number): ItemCount[] => [
  [JADE, (isWorldBoss(id) ? 120 : 20 + 4 * id) + 8 * level],
  [MERIT, (isWorldBoss(id) ? 600 : 100 + 20 * id) + 50 * level],
  journeyCoins((isWorldBoss(id) ? 480 : 120) + 30 * level),
];

export const bossRewards: Readonly<Record<number, RewardRow>> = Object.fromEntries(
  IDS.flatMap(id =>
    LEVELS.flatMap(level => [
      [fightRewardOf(id, level), { rewards: fightReward(id, level) }] as const,
      ...BRACKETS.map(([, , share], place) => {
        const rewards = firstReward(id, level).map(
          ([item, count]) => [item, Math.round(share * count)] as const,
        );
        return [rankRewardOf(id, level, place), { rewards }] as const;
      }),
    ]),
  ),
);

export const bracketsOf = (id: number, level: number) =>
  BRACKETS.map(([from, to], place) => ({
    from,
    to,
    rewards: bossRewards[rankRewardOf(id, level, place)]?.rewards ?? [],
  }));

export const bossParameters = {
  /** Most fights with bosses in the field that wait for a player; one comes back after the other. */
  [PARAMETER.FIELD_FIGHTS]: { value: [5] },
  /** How often a player can be heartened against the world boss, and the price in item 1001 each time. */
  [PARAMETER.BOSS_INSPIRES]: { value: [10] },
  [PARAMETER.BOSS_INSPIRE_PRICES]: { value: [20, 20, 40, 40, 60, 60, 80, 80, 100, 100] },
  /** The attribute that heartening raises, and by how much. */
  [PARAMETER.BOSS_INSPIRE_BONUS]: { value: [[HeroConst.ATTR.ATT_P_PER, 500]] },
  /** What a further fight with the world boss costs. */
  [PARAMETER.BOSS_FIGHT_PRICE]: { value: [1001, 15] },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  BOSS_FIG: Object.fromEntries(
    bosses.map(({ id, kind, stage }, i) => [
      id,
      {
        kind,
        monster: monsterOf(id, 1),
        unlockRule: [[2, stage]] as const,
        // The next one shows itself before it can be fought; the first ones are no match for long.
        listRule: [2, bosses[i - 1]?.stage ?? 0, bosses[i + MATCHES]?.stage ?? LAST_STAGE] as const,
      },
    ]),
  ),
  BOSS_LEV_FIG: {
    ...byLevel(IDS, LEVELS, (id, level) => ({
      rewardId: fightRewardOf(id, level),
      mapId: 1001,
      battleId: monsterOf(id, level),
    })),
    ...devilLevels,
  },
  BOSS_RANK_FIG: Object.fromEntries(
    IDS.flatMap(id =>
      LEVELS.flatMap(level =>
        BRACKETS.map(([from, to], place) => [
          `${id}_${level}_${from === to ? `[${from}]` : `[${from},${to}]`}`,
          { rewardId: rankRewardOf(id, level, place) },
        ]),
      ),
    ),
  ),
} satisfies TableData;
