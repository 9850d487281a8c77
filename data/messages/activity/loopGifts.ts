/** Gifts that come back every day, week or month. */
import type { Descriptions } from '../Messages.ts';

/** `free` were paid for, or cost nothing, and wait to be taken. */
const gift = { id: 'int32', bought: 'int32', free: 'int32' } as const;

export const loopGifts = {
  SC_LOOP_DIRECT_ACT_INFO: { groups: [{ actId: 'int32', endTime: 'int32', gifts: [gift] }] },
  SC_LOOP_DIRECT_CHILD_INFO: { gift },
  /** `op_type` 1 takes a gift, 2 buys it for item 1001. */
  CS_LOOP_DIRECT_OP: { act_id: 'int32', child_id: 'int32', op_type: 'int32' },
} as const satisfies Descriptions;

type LoopGifts = typeof loopGifts;
declare module '../Messages.ts' {
  interface Messages extends LoopGifts {}
}
