/** The race for ranks on a new server: seven boards, two days each. */
import { ActivityConst } from '#data/const/ActivityConst';
import {
  AWAKENING_LOTUS,
  FATE_STAR_STONE,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  MOUNT_HERB,
  RECRUIT_TICKET,
  REFINE_STONE,
  TALISMAN_ELIXIR,
  WEAPON_ORE,
} from '#data/const/items';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { journeyCoins, numbered, places } from '../../Rows.ts';
import type { RaceRewardRow, TableData } from '../../Tables.ts';
import { gift, giftOffers } from '../recharge.ts';

/**
 * Turns one list of boards into all tables of the race. The order of KINDS gives each board its
 * days, its length sets how long the activity runs, and the kind of a board keys its row, tags its
 * rewards and marks its two gifts. RANKS is shared, so each board pays the same for the same
 * place. The block below merges the row types into Tables.ts, and the import of RaceRewardRow
 * above resolves only because of it.
 */
declare module '../../Tables.ts' {
  interface Tables {
    ACTIVITY_RANK: RaceRow;
    ACTIVITY_RANK_REWARD: RaceRewardRow;
  }
  interface RaceRewardRow extends RankRewardRow {
    /**
     * Tells apart the rows of the boards, which otherwise repeat the same places and rewards.
     */
    kind: number;
  }
  /** Keyed by kind. */
  interface RaceRow extends Row {
    name: string;
    /** What is counted. */
    unit: string;
    /** Of the server, the first and the last day. */
    days: readonly [first: number, last: number];
    jump: JumpType;
  }
}

const { ACT_RANK, GROUP, KIND } = ActivityConst;
const { TYPE } = JumpConst;

export const RACE = 41_001;

interface Board {
  /**
   * Must differ from board to board: ACTIVITY_RANK is keyed by it, and a second board of the same
   * kind would silently replace the first.
   */
  readonly kind: number;
  /** Number of the first of its two offers. */
  readonly offer: number;
  readonly name: string;
  readonly unit: string;
  readonly jump: JumpType;
  /** What its gifts bring. */
  readonly help: number;
}

/**
 * The order is the schedule: entry i runs from day 2i + 1 to day 2i + 2, so the first has days 1
 * and 2 and the seventh days 13 and 14. Moving an entry moves its days, but not its offers. Those
 * step by two, because each board takes the numbers offer and offer + 1.
 */
const KINDS: readonly Board[] = [
  {
    kind: ACT_RANK.ACT_RANK_ZHAOMU,
    offer: 1,
    name: '招募',
    unit: '招募次数',
    jump: TYPE.RECRUIT,
    help: RECRUIT_TICKET,
  },
  {
    kind: ACT_RANK.ACT_RANK_CHUANGGUAN,
    offer: 3,
    name: '闯关',
    unit: '通关数',
    jump: TYPE.BATTLE,
    help: REFINE_STONE,
  },
  {
    kind: ACT_RANK.ACT_RANK_ZHAOMU_UP,
    offer: 5,
    name: '升星',
    unit: '英雄总星级',
    jump: TYPE.HERO_UPSTAR,
    help: GREAT_STAR_STONE,
  },
  {
    kind: ACT_RANK.ACT_RANK_SHENQI,
    offer: 7,
    name: '神兵',
    unit: '神兵总等级',
    jump: TYPE.HERO_ARTIFACT,
    help: WEAPON_ORE,
  },
  {
    kind: ACT_RANK.ACT_RANK_ZUOQI,
    offer: 9,
    name: '坐骑',
    unit: '坐骑总等级',
    jump: TYPE.HERO_MOUNT,
    help: MOUNT_HERB,
  },
  {
    kind: ACT_RANK.ACT_RANK_MIDIAN,
    offer: 11,
    name: '命星',
    unit: '命星总等级',
    jump: TYPE.SECRET,
    help: FATE_STAR_STONE,
  },
  {
    kind: ACT_RANK.ACT_RANK_SHIPIN,
    offer: 13,
    name: '法宝',
    unit: '法宝总等级',
    jump: TYPE.HERO_ORNAMENT,
    help: TALISMAN_ELIXIR,
  },
];
const DAYS = 2;

/**
 * The ranges must join without a gap or an overlap: 1, 2, 3, 4 to 10, 11 to 20, 21 to 50. Place 51
 * has no row.
 */
const RANKS = [
  places(1, 1, [JADE, 300], [GREAT_BREAK_STONE, 3], [RECRUIT_TICKET, 37]),
  places(2, 2, [JADE, 250], [GREAT_BREAK_STONE, 2], [RECRUIT_TICKET, 25]),
  places(3, 3, [JADE, 200], [GREAT_BREAK_STONE, 1], [RECRUIT_TICKET, 18]),
  places(4, 10, [JADE, 100], [AWAKENING_LOTUS, 10], [RECRUIT_TICKET, 12]),
  places(11, 20, [JADE, 50], [AWAKENING_LOTUS, 6], [RECRUIT_TICKET, 2]),
  places(21, 50, [JADE, 20], journeyCoins(480)),
];

/**
 * Fourteen gifts under the numbers 1 to 14, two for each board.
 */
const gifts = giftOffers(
  RACE,
  Object.fromEntries(
    KINDS.flatMap(({ help, kind: climbing, name, offer }) => [
      [offer, { ...gift(`${name}助力礼`, 6, 1, help), climbing }],
      [offer + 1, { ...gift(`${name}冲榜礼`, 68, 2, help), climbing }],
    ]),
  ),
);

export const tables = {
  ACTIVITY_TIME_FIG: {
    [RACE]: {
      name: '开服冲榜',
      group: GROUP.SERVICE_OPEN,
      kind: KIND.GIFT_TYPE,
      timeType: 3,
      time: [1, DAYS * KINDS.length],
      picture: 'open_rank',
    },
  },
  ACTIVITY_RANK: Object.fromEntries(
    KINDS.map(({ jump, kind, name, unit }, i) => [
      kind,
      { name, unit, jump, days: [DAYS * i + 1, DAYS * (i + 1)] as const },
    ]),
  ),
  ACTIVITY_RANK_REWARD: numbered(
    KINDS.flatMap(({ kind }) => RANKS.map((row): RaceRewardRow => ({ kind, ...row }))),
  ),
  ...gifts,
} satisfies TableData;
