/** What great activities sell in a window of their own. */
import type { Descriptions } from '../Messages.ts';

/** `childId` is a row of `DIRECT_BIG_RECHARGE_FIG`; `waiting` was bought and not taken yet. */
const child = { childId: 'int32', bought: 'int32', waiting: 'int32' } as const;

export const eventRecharges = {
  SC_NEW_DIRECT_ACT_INFO: { states: [{ actId: 'int32', children: [child] }] },
  SC_NEW_DIRECT_CHILD_INFO: { actId: 'int32', ...child },
  CS_GET_NEW_DIRECT_REWARD: { act_id: 'int32', child_id: 'int32' },
  /** Buys it with jade. */
  CS_GET_NEW_DIRECT_REWARD_GEM: { act_id: 'int32', child_id: 'int32' },
} as const satisfies Descriptions;

type EventRecharges = typeof eventRecharges;
declare module '../Messages.ts' {
  interface Messages extends EventRecharges {}
}
