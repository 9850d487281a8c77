/** Recruiting heroes. */
import type { Descriptions } from './Messages.ts';

export const recruit = {
  CS_HERO_RECRUIT_INFO: {},
  SC_HERO_RECRUIT_INFO: {
    /** Until the next free draw. */
    freeSeconds: 'int32',
    /** Since the last hero that was sure to come. */
    cycleDraws: 'int32',
    /** Today. */
    freeDrawsUsed: 'int32',
    wishProgress: 'int32',
    /** Of the four wishes in their order; `heroId` 0 is an open place, and `status` is not 0 once a wish has come true. */
    wishList: [{ heroId: 'int32', status: 'uint8' }],
  },
} as const satisfies Descriptions;

type Recruit = typeof recruit;
declare module './Messages.ts' {
  interface Messages extends Recruit {}
}
