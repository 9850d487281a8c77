/** How limited offers stand, by activity. The server here has nothing to say of it. */
import type { Descriptions } from '../Messages.ts';

const entry = { actId: 'int32' } as const;

export const limitGifts = {
  SC_LIMITEXCHANGE_GROUP: entry,
  SC_TREASURE_INFO: { entries: [entry] },
  SC_TREASURE_UPDATEINFO: { entry },
} as const satisfies Descriptions;

type LimitGifts = typeof limitGifts;
declare module '../Messages.ts' {
  interface Messages extends LimitGifts {}
}
