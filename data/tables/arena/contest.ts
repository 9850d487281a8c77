/** The contest across the servers: what its places bring, and what players can bet on. */
import { CROSS_TOKEN, JADE, RECRUIT_TICKET } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { numbered } from '../Rows.ts';
import type { ItemCount, ParamRow, Row, TableData } from '../Tables.ts';

interface ContestRewardRow extends Row {
  /** 1 for the seats, 2 for the matches in groups, 3 for the final. */
  kind: 1 | 2 | 3;
  /** Of the final's brackets, 1 to 3. */
  group?: number;
  /** First and last rank; −1 for no end. */
  rank: readonly [from: number, to: number];
  rewards: readonly ItemCount[];
}

interface GuessRow extends Row {
  /** 1: until the seats are taken. 2: between the matches in groups and the final. */
  group: 1 | 2;
  question: string;
  sort: number;
  /** 1 for yes or no, 2 for two ranges, 3 for a player of the first bracket. */
  type: 1 | 2 | 3;
  /** Of the ranges: from and to, and from where on. */
  options?: readonly [readonly [number, number], readonly [number]];
}

declare module '../Tables.ts' {
  interface Tables {
    CROSS_REWARD_FIG: ContestRewardRow;
    CROSS_GUESS_FIG: GuessRow;
  }
}

const TICKET = 200_906;

/** Rows of the parameters. */
export const contestParameters = {
  /** What a right guess brings for each ticket. */
  [PARAMETER.GUESS_PRIZE]: {
    value: [
      [CROSS_TOKEN, 60],
      [JADE, 40],
    ],
  },
  /** The share of it for a wrong one, in ten-thousandths. */
  [PARAMETER.GUESS_CONSOLATION]: { value: [3000] },
  /** How many others a player may like a day. */
  [PARAMETER.LIKES_A_DAY]: { value: [10] },
} as const satisfies Record<number, ParamRow>;

export const GUESS_TICKET = TICKET;
export const DAILY_HOMAGE: readonly ItemCount[] = [
  [TICKET, 2],
  [CROSS_TOKEN, 20],
];

const reward = (tokens: number, more: readonly ItemCount[] = []): readonly ItemCount[] => [
  [CROSS_TOKEN, tokens],
  [JADE, tokens / 2],
  ...more,
];

const seats = (
  [
    [1, 1, 200],
    [2, 4, 160],
    [5, 8, 120],
  ] as const
).map(([from, to, tokens]) => ({ kind: 1 as const, rank: [from, to] as const, rewards: reward(tokens) }));

const groups = (
  [
    [1, 1, 400],
    [2, 4, 340],
    [5, 16, 280],
    [17, 32, 220],
    [33, 48, 160],
    [49, -1, 100],
  ] as const
).map(([from, to, tokens]) => ({ kind: 2 as const, rank: [from, to] as const, rewards: reward(tokens) }));

/** Of the first bracket; the others bring less. */
const FINAL = [
  [1, 1, 1200, 10],
  [2, 2, 1000, 8],
  [3, 4, 800, 6],
  [5, 8, 600, 4],
  [9, 16, 400, 2],
] as const;

const finals = [1, 2, 3].flatMap(group =>
  FINAL.map(([from, to, tokens, tickets]) => ({
    kind: 3 as const,
    group,
    rank: [from, to] as const,
    rewards: reward(tokens - 100 * (group - 1), [[RECRUIT_TICKET, tickets]]),
  })),
);

export const tables = {
  CROSS_REWARD_FIG: numbered([...seats, ...groups, ...finals]),
  CROSS_GUESS_FIG: {
    101: { group: 1, sort: 1, type: 1, question: '本服选手能否晋级天榜？' },
    102: { group: 1, sort: 2, type: 1, question: '本服会有选手在晋级赛中全胜吗？' },
    103: {
      group: 1,
      sort: 3,
      type: 2,
      question: '晋级赛首场对决将在第几回合分出胜负？',
      options: [[1, 6], [7]],
    },
    104: { group: 1, sort: 4, type: 1, question: '晋级赛的榜首会来自本服吗？' },
    201: { group: 2, sort: 1, type: 3, question: '谁将登顶天榜，成为本届冠军？' },
    202: { group: 2, sort: 2, type: 3, question: '谁将屈居天榜亚军？' },
    203: {
      group: 2,
      sort: 3,
      type: 2,
      question: '天榜冠军战的最后一局将打多少回合？',
      options: [[1, 6], [7]],
    },
    204: { group: 2, sort: 4, type: 1, question: '天榜冠军会来自本服吗？' },
  },
} satisfies TableData;
