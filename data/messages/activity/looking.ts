/** Looking for treasures. */
import type { Descriptions } from '../Messages.ts';

export const looking = {
  /** By find: when the next draw is free, in seconds, and how far the player is to a treasure of choice. */
  SC_LOOKING_INFO: { states: [{ activityId: 'int32', freeDrawTime: 'int32', progress: 'int32' }] },
  /** `type` 1 draws once, 2 ten times. */
  CS_LOOKING: { actId: 'int32', type: 'int32' },
  CS_LOOKING_EXCHANGE: { id: 'int32' },
} as const satisfies Descriptions;

type Looking = typeof looking;
declare module '../Messages.ts' {
  interface Messages extends Looking {}
}
