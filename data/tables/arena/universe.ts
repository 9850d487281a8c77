/** The world maps on which players of many servers meet: how one gets there, who is met, and what is won. */
import { COIN, CRYSTAL, HERO_EXP, JADE, TALISMAN_ELIXIR, WEAPON_ORE } from '#data/const/items';
import { allRound, journeyCoins, journeyInsight, numbered } from '../Rows.ts';
import type { ItemCount, ParamRow, Row, TableData } from '../Tables.ts';

/** Of these only one comes, the heavier ones more often. */
type Chance = readonly [item: number, count: number, kind: number, weight: number];

interface WorldMapRow extends Row {
  /** What must be owned to be let in. */
  holding?: ItemCount;
  cost?: ItemCount;
}

/** Row 1 alone. Counts are those of a day. */
interface UniverseSettingsRow extends Row {
  /** A talk: what the player gives, half of which reaches the other one. */
  type3Cost: ItemCount;
  type3Max: number;
  /** Lessons, and raids on others. */
  type5Max: number;
  type6Max: number;
  monsterMax: number;
  postChallengeMax: number;
  danCost: ItemCount;
  danBuyMax: number;
  /** Row of the rewards, of whose chances one comes. */
  danRewardId: number;
  /** What a lesson and a raid bring: what heroes learn, then two more things. */
  logRewardsA: readonly ItemCount[];
  logRewardsB: readonly ItemCount[];
}

interface UniverseTaskRow extends Row {
  name: string;
  description: string;
  requiredLevel?: number;
  reward: ItemCount;
  /** A figure. */
  model?: number;
  minutes: number;
  /** A day. */
  times: number;
}

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by map. */
    UNIVERSE_CONDITION_FIG: WorldMapRow;
    UNIVERSE_OPERATE_FIG: UniverseSettingsRow;
    UNIVERSE_TASK_FIG: UniverseTaskRow;
  }
  interface RewardRow {
    chances?: readonly Chance[];
  }
  /** The attributes strengthen whoever holds the post, the rewards come every evening. */
  interface OfficialPostRow {
    rewards: readonly ItemCount[];
    officialValue: number;
    attributes: readonly AttrPair[];
  }
  /** Keyed by the number under which it is challenged. */
  interface MapMonsterRow {
    /** Row of the monsters whose name and figure it has. */
    modelId: number;
    /** The least and the most of them that walk on the map. */
    range: readonly [least: number, most: number];
    battleId: number;
    rewards: readonly ItemCount[];
  }
}

const [SHEN_JIE, YAO_JIE, MO_JIE] = [1001, 1002, 1003] as const;
export const DRAW_TICKET = 210_239;

// ---- posts

const POSTS: Readonly<Record<number, readonly string[]>> = {
  [SHEN_JIE]: [
    '天帝',
    '太师',
    '司命星君',
    '雷部正神',
    '水德星君',
    '火德星君',
    '巡天使',
    '南天门将',
    '云阙仙吏',
  ],
  [YAO_JIE]: ['妖皇', '妖圣', '左护法', '右护法', '万妖统领', '青丘长老', '啸月长老', '啸林使', '洞府主事'],
  [MO_JIE]: ['魔尊', '魔君', '幽都土伯', '修罗王', '夜叉王', '罗刹统领', '冥河使者', '镇狱将军', '魔兵校尉'],
};

/** The higher a post, the more it brings. */
function postRow(mapId: number, postId: number, name: string) {
  const share = 10 - postId;
  return {
    mapId,
    postId,
    name,
    officialValue: 10 * share,
    rewards: [
      [CRYSTAL, 40 * share],
      [JADE, 10 * share],
    ] as const satisfies readonly ItemCount[],
    attributes: allRound(8 * share),
  };
}

const posts = Object.entries(POSTS).flatMap(([mapId, names]) =>
  names.map((name, i) => postRow(Number(mapId), i + 1, name)),
);

// ---- monsters

/** By map, rows of the monsters and how many of them there are. */
const MONSTERS = {
  [SHEN_JIE]: [
    [61_020, 1, 2],
    [61_014, 1, 3],
    [61_011, 1, 2],
    [61_004, 1, 3],
    [61_018, 1, 2],
  ],
  [YAO_JIE]: [
    [61_001, 1, 3],
    [61_007, 1, 2],
    [61_012, 1, 3],
    [61_017, 1, 2],
    [61_023, 1, 1],
  ],
  [MO_JIE]: [
    [61_009, 1, 3],
    [61_015, 1, 2],
    [61_021, 1, 2],
    [61_022, 1, 3],
    [61_024, 1, 1],
  ],
} as const;

const monsterRows = Object.entries(MONSTERS).flatMap(([map, groups], step) =>
  groups.map(([modelId, least, most], i) => {
    const id = 100 * (step + 1) + i + 1;
    const row = {
      mapId: Number(map),
      modelId,
      range: [least, most] as const,
      battleId: 20 + 8 * step + i,
      rewards: [[CRYSTAL, 12 + 4 * step], journeyInsight(30 * (step + 1))],
    } as const;
    return [id, row] as const;
  }),
);

// ---- the pill

const DAN_REWARD = 2201;

const pill: readonly Chance[] = [
  [JADE, 200, 1, 10],
  [DRAW_TICKET, 3, 1, 10],
  [202_322, 5, 1, 30],
  [TALISMAN_ELIXIR, 5, 1, 30],
  [CRYSTAL, 60, 1, 60],
  [...journeyInsight(240), 1, 60],
  [...journeyCoins(120), 1, 60],
];

export const universeRewards = { [DAN_REWARD]: { rewards: [], chances: pill } };

export const universeParameters = {
  /** How much one point of official power is worth in jade a day, and the power of all officials together. */
  1959: { value: [2] },
  1960: { value: [1350] },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  UNIVERSE_CONDITION_FIG: {
    [SHEN_JIE]: { holding: [HERO_EXP, 10_000], cost: [COIN, 10_000] },
    [YAO_JIE]: { cost: [COIN, 20_000] },
    [MO_JIE]: { holding: [CRYSTAL, 50], cost: [COIN, 50_000] },
  },
  UNIVERSE_OPERATE_FIG: {
    1: {
      type3Cost: [HERO_EXP, 6000],
      type3Max: 10,
      type5Max: 5,
      type6Max: 5,
      monsterMax: 10,
      postChallengeMax: 5,
      danCost: [JADE, 50],
      danBuyMax: 5,
      danRewardId: DAN_REWARD,
      logRewardsA: [journeyInsight(90), [CRYSTAL, 20], [202_302, 2]],
      logRewardsB: [journeyInsight(120), [CRYSTAL, 30], [WEAPON_ORE, 3]],
    },
  },
  UNIVERSE_JOB_FIG: numbered(posts),
  SHIKONG_MONSTER: Object.fromEntries(monsterRows),
  UNIVERSE_TASK_FIG: numbered([
    {
      name: '采集星露',
      description: '去天河收集破晓前的星露。',
      reward: [CRYSTAL, 10],
      model: 53_004,
      minutes: 5,
      times: 3,
    },
    {
      name: '护送仙丹',
      description: '把刚出炉的仙丹送往瑶池，路上切莫耽搁。',
      reward: [CRYSTAL, 20],
      model: 53_001,
      minutes: 15,
      times: 3,
    },
    {
      name: '修补星图',
      description: '星官图上缺了三颗星，去凡间把它们寻回来。',
      reward: [DRAW_TICKET, 1],
      model: 53_007,
      minutes: 30,
      times: 2,
    },
    {
      name: '巡守天门',
      description: '与南天门将同守半个时辰。',
      reward: journeyInsight(400),
      model: 53_005,
      minutes: 60,
      times: 2,
      requiredLevel: 90,
    },
    {
      name: '追查魔踪',
      description: '妖界与魔界的交界处有魔气外泄，查明它的来处。',
      reward: [JADE, 80],
      model: 53_009,
      minutes: 120,
      times: 1,
      requiredLevel: 120,
    },
    {
      name: '重铸界碑',
      description: '三界的界碑已经开裂，寻齐玄铁，将它重新铸成。',
      reward: [202_312, 10],
      model: 53_011,
      minutes: 240,
      times: 1,
      requiredLevel: 150,
    },
  ] satisfies Omit<UniverseTaskRow, 'id'>[]),
} satisfies TableData;
