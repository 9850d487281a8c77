/** The leaderboards. */
const RANK_KIND = {
  LOARD: 1,
  AREAN: 2,
  FIGHT: 3,
  LEVEL: 4,
  ARTIFACT: 5,
  OFFICIAL: 6,
  TACTICAL: 7,
  CAMPAIGN: 8,
  TOWER: 9,
  GEMS: 10,
  LADDER: 11,
  RIDES: 13,
  KILL_HERO: 14,
  EAST_CROSS: 15,
  MYTHICAL: 16,
  UNION: 17,
  CROSS: 101,
} as const;

/**
 * `LOARD`, `EAST_CROSS` and `CROSS` have no label. The cast to a partial record lets any number be
 * looked up and makes callers reckon with `undefined`. `TOP_COLORS` counts from 0: place 1 takes
 * entry 0, and places from 4 on share entry 3.
 */
export const RankConst = {
  RANK_KIND,

  /** What a leaderboard counts. */
  RANK_LABEL: {
    [RANK_KIND.AREAN]: '排名',
    [RANK_KIND.FIGHT]: '战力',
    [RANK_KIND.LEVEL]: '等级',
    [RANK_KIND.ARTIFACT]: '神兵战力',
    [RANK_KIND.OFFICIAL]: '官职',
    [RANK_KIND.TACTICAL]: '战阵等级',
    [RANK_KIND.CAMPAIGN]: '关卡',
    [RANK_KIND.TOWER]: '层数',
    [RANK_KIND.GEMS]: '宝石等级',
    [RANK_KIND.LADDER]: '段位',
    [RANK_KIND.RIDES]: '坐骑战力',
    [RANK_KIND.KILL_HERO]: '星数',
    [RANK_KIND.MYTHICAL]: '神兽战力',
    [RANK_KIND.UNION]: '战力',
  } as Readonly<Partial<Record<number, string>>>,

  /** First, second, third, everybody else. */
  TOP_COLORS: [0xe26624, 0x875096, 0x3aa148, 0xb39977],
} as const;
