/** What festivals give for money, for jade that was spent, for days in the game and for places on a board. */
import type { Descriptions } from '../Messages.ts';

/** `claimed` are rows of `REWARD_CONSUMPTION_FIG`. */
const spending = { actId: 'int32', spent: 'int32', claimed: ['int32'] } as const;

export const festivalRewards = {
  /** The rate is in per cent; `rebateNum` is the jade that waits. */
  SC_RECHARGE_REBATE: {
    actId: 'int32',
    rebateNum: 'int32',
    rebateRate: 'int32',
    rechargeTotal: 'int32',
  },
  CS_RECAHRGE_REBATE_DRAW: { act_id: 'int32', rebate_num: 'int32' },

  SC_CONSUMPTION_UPDATE_VO: { state: spending },
  SC_TURN_CONSUMPTION_INFO_VO: { states: [spending] },
  CS_GET_CONSUMPTION_REWARD: { act_Id: 'int32', cfg_Ids: ['int32'] },

  /** `claimed` are rows of `LOGIN_REWARD_FIG`. */
  SC_SEVEN_LOGIN_REWARD_INFO: { actId: 'int32', loginDays: 'int32', claimed: ['int32'] },
  CS_GET_SEVEN_LOGIN_REWARD_INFO: { actId: 'int32', ids: ['int32'] },

  CS_RECHARGE_RANK_REQUEST: { actId: 'int32' },
  /** `rank` 0: the player is not on the board. */
  SC_RECHARGE_RANK_INFO: {
    actId: 'int32',
    recharge: 'int32',
    rank: 'int32',
    list: [{ name: 'string', value: 'int32', roleId: 'int32', serverId: 'int32' }],
  },
} as const satisfies Descriptions;

type FestivalRewards = typeof festivalRewards;
declare module '../Messages.ts' {
  interface Messages extends FestivalRewards {}
}
