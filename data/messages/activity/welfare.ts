/** What every day brings: signing in, time online; and what the first payment and the month cards bring. */
import type { Descriptions } from '../Messages.ts';

/**
 * A month card that the player owns, by its product; `state` 1: today's jade is taken. `endTime` is in seconds; without one it
 * lasts for life.
 */
const card = { id: 'int32', state: 'int32', endTime: 'int32' } as const;

export const welfare = {
  /** `onlineTime` is in seconds; days are rows of `SIGN_GIFT_FIG`, `signDay` is today's. */
  SC_ACTIVITY_DATA: {
    onlineTime: 'int32',
    onlineIds: ['int32'],
    signDay: 'int32',
    signDays: ['int32'],
    monthCards: [card],
  },
  CS_GET_SIGN_REWARD: { id: 'int32' },
  SC_SIGN_REWARD_UPDATE: { signDays: ['int32'] },
  CS_GET_ONLINE_REWARD: { id: 'int32' },
  SC_ONLINE_REWARD_UPDATE: { ids: ['int32'] },
  /** Of the first eight days in the game, those whose reward still waits. */
  SC_LOGIN_AWARD_INFO: { days: ['int32'] },
  CS_GET_SEVEN_LOGIN_REWARD: { id: 'int32' },
  /** A mark above 0 stands for a reward that was taken. Times are seconds. */
  SC_FIRST_RECHARGE_INFO: {
    claimMarks: ['int32'],
    rechargeEntries: [{ type: 'int32', time: 'int32' }],
  },
  /** One less than the reward's row. */
  CS_FIRST_RECHARGE_AWARD: { id: 'int32' },
  SC_MONTH_CARD_UPDATE: { cardInfo: [card] },
  CS_MONTH_CARD_REWARD: { id: 'int32' },
} as const satisfies Descriptions;

type Welfare = typeof welfare;
declare module '../Messages.ts' {
  interface Messages extends Welfare {}
}
