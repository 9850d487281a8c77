/** Recruiting heroes. */
import type { Descriptions } from '../Messages.ts';

/** What changes with each draw. */
const progress = {
  /** Until the next free draw. */
  freeSeconds: 'int32',
  /** Since the last hero that was sure to come. */
  cycleDraws: 'int32',
  /** Today. */
  freeDrawsUsed: 'int32',
  wishProgress: 'int32',
  /** Of the four wishes in their order; `heroId` 0 is an open place, and `status` is not 0 once a wish has come true. */
  wishList: [{ heroId: 'int32', status: 'uint8' }],
} as const;

export const recruit = {
  CS_HERO_RECRUIT_INFO: {},
  SC_HERO_RECRUIT_INFO: progress,
  /** `type` is one of `RecruitConst.UPDATE`. */
  SC_HERO_RECRUIT_UPDATE: { type: 'uint8', ...progress },
  /** `type` is one of `RecruitConst.DRAW`, here and in the answer. */
  CS_HERO_RECRUIT: { type: 'uint8' },
  SC_HERO_RECRUIT_GET: { type: 'uint8', heroes: ['int32'] },
  CS_HERO_RECRUIT_SET_WISH: { lowList: ['int32'], highHero: 'int32' },
} as const satisfies Descriptions;

type Recruit = typeof recruit;
declare module '../Messages.ts' {
  interface Messages extends Recruit {}
}
