/** The rewards of those who have paid much. */
import type { Descriptions } from '../Messages.ts';

export const superVip = {
  /** `recharge` is what was paid today; `opened` and `claimed` are 1 once it is so. */
  SC_GET_VIP_INFO: { recharge: 'int32', opened: 'int32', claimed: 'int32' },
  CS_GET_VIP_REWARD: {},
} as const satisfies Descriptions;

type SuperVip = typeof superVip;
declare module '../Messages.ts' {
  interface Messages extends SuperVip {}
}
