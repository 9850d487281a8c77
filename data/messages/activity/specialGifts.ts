/** Gifts that are offered to one player for a while. */
import type { Descriptions } from '../Messages.ts';

export const specialGifts = {
  /** `status` 2 was paid for and waits to be taken. `startTime` is in seconds, `count` how often it can still be bought. */
  SC_UPWINDOWGIFT_INFO: {
    gifts: [{ giftId: 'int32', status: 'int32', startTime: 'int32', count: 'int32' }],
  },
  CS_GET_UPWINDOWGIFT: { giftId: 'int32' },
} as const satisfies Descriptions;

type SpecialGifts = typeof specialGifts;
declare module '../Messages.ts' {
  interface Messages extends SpecialGifts {}
}
