/** What waits for those who pay much: the super VIP, and horcruxes for two weeks of recharging. */
import { ActivityConst } from '#data/const/ActivityConst';
import { GREAT_BREAK_STONE, JADE, RECRUIT_TICKET } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { horcruxIds } from '../../hero/horcrux.ts';
import type { ItemCount, ParamRow, TableData } from '../../Tables.ts';
import { rechargeTotals } from '../recharge.ts';

const { GROUP, KIND, TAB } = ActivityConst;

const HORCRUXES = 24_001;
const PURSE = 200_104;

/** What must be recharged for each horcrux, in the order of their suits. */
const SUMS = [98, 198, 488, 798, 898, 1198, 1998, 2398, 2998];

export const SUPER_VIP_REWARD: readonly ItemCount[] = [
  [JADE, 2000],
  [RECRUIT_TICKET, 30],
  [GREAT_BREAK_STONE, 3],
  [PURSE, 50],
];

export const vipParameters = {
  /** The horcruxes to which the coins for exploits lead, one after the other. */
  1916: { value: horcruxIds },
  /** What makes a super VIP: so much in one day, or so much in all. Then what it brings, in words and in items. */
  [PARAMETER.SUPER_VIP]: { value: [500, 2000, '感谢厚爱，奉上贵宾大礼', ...SUPER_VIP_REWARD] },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  ACTIVITY_TIME_FIG: {
    [HORCRUXES]: {
      name: '魂器福利',
      description: '活动期间累计充值，每满一档可得一件魂器。\n每14天重新累计；未领取的奖励会随信奉上。',
      group: GROUP.RECHARGE_VIP,
      kind: KIND.HORCRUX,
      showType: TAB.HORCRUX,
      theme: 'horcrux_welfare',
      timeType: 3,
      time: [1, 14],
      every: 14,
    },
  },
  RECH_REWARD_FIG: rechargeTotals(
    HORCRUXES,
    horcruxIds.map((horcrux, i) => [SUMS[i] ?? 0, [[horcrux, 1]]]),
  ),
} satisfies TableData;
