/** The race for ranks on a new server: seven boards, two days each. */
import { ActivityConst } from '#core/const/ActivityConst';
import { COIN, JADE, RARE_BREAK_STONE, RARE_STAR_STONE, RECRUIT_TICKET } from '#core/const/items';
import { JumpConst, type JumpType } from '#core/const/JumpConst';
import { numbered, places } from '../Rows.ts';
import type { RaceRewardRow, TableData } from '../Tables.ts';
import { gift, giftOffers } from './recharge.ts';

/**
 * Lays out the race from one list of boards. `KINDS` gives the board rows with their days, the
 * rewards by rank and two gifts per board, and the kind ties these together: it is the key of the
 * board, a field of the reward rows and the `climbing` of the gifts. `giftOffers` makes offers and
 * products of the gifts, and both tables are spread into the export.
 */
declare module '../Tables.ts' {
  interface Tables {
    ACTIVITY_RANK: RaceRow;
    ACTIVITY_RANK_REWARD: RaceRewardRow;
  }
  interface RaceRewardRow extends RankRewardRow {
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

/**
 * The order is the schedule: the board at index i runs from day 2i + 1 to day 2i + 2, so the third
 * has days 5 and 6. Moving a board also moves its gifts to other product numbers.
 */
const KINDS: readonly (readonly [kind: number, name: string, unit: string, jump: JumpType])[] = [
  [ACT_RANK.ACT_RANK_ZHAOMU, '招募', '招募次数', TYPE.RECRUIT],
  [ACT_RANK.ACT_RANK_CHUANGGUAN, '闯关', '通关数', TYPE.BATTLE],
  [ACT_RANK.ACT_RANK_ZHAOMU_UP, '升星', '英雄总星级', TYPE.HERO_UPSTAR],
  [ACT_RANK.ACT_RANK_SHENQI, '神兵', '神兵总等级', TYPE.HERO_ARTIFACT],
  [ACT_RANK.ACT_RANK_ZUOQI, '坐骑', '坐骑总等级', TYPE.HERO_MOUNT],
  [ACT_RANK.ACT_RANK_MIDIAN, '命星', '命星总等级', TYPE.SECRET],
  [ACT_RANK.ACT_RANK_SHIPIN, '法宝', '法宝总等级', TYPE.ORNAMENT_FIND],
];
/**
 * Seven boards of two days make the activity 14 days long; its end is reckoned from the list and
 * grows with it.
 */
const DAYS = 2;

/**
 * The ranges join without gap or overlap and end at rank 50. Each board uses the same six rows,
 * which makes 42 in all.
 */
const RANKS = [
  places(1, 1, [JADE, 2000], [RARE_BREAK_STONE, 5], [RECRUIT_TICKET, 30]),
  places(2, 2, [JADE, 1500], [RARE_BREAK_STONE, 3], [RECRUIT_TICKET, 20]),
  places(3, 3, [JADE, 1000], [RARE_BREAK_STONE, 2], [RECRUIT_TICKET, 15]),
  places(4, 10, [JADE, 600], [RARE_STAR_STONE, 5], [RECRUIT_TICKET, 10]),
  places(11, 20, [JADE, 400], [RARE_STAR_STONE, 3]),
  places(21, 50, [JADE, 200], [COIN, 100_000]),
];

/**
 * An array serves as the record here, so the keys start at 0: the board at index i has the gifts
 * 2i and 2i + 1. The things are all counted, so `gift` leaves their numbers as they are.
 */
const gifts = giftOffers(
  RACE,
  KINDS.flatMap(([climbing, name]) => [
    { ...gift(`${name}助力礼`, 6, 1, [JADE, 60], [RECRUIT_TICKET, 3]), climbing },
    { ...gift(`${name}冲榜礼`, 68, 2, [JADE, 680], [RECRUIT_TICKET, 12]), climbing },
  ]),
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
    KINDS.map(([kind, name, unit, jump], i) => [
      kind,
      { name, unit, jump, days: [DAYS * i + 1, DAYS * (i + 1)] as const },
    ]),
  ),
  ACTIVITY_RANK_REWARD: numbered(
    KINDS.flatMap(([kind]) => RANKS.map((row): RaceRewardRow => ({ kind, ...row }))),
  ),
  ...gifts,
} satisfies TableData;
