/** Recruiting heroes, which no role has done yet. */
import { ServerConst } from '#core/const/ServerConst';
import type { Feature } from './Feature.ts';

/**
 * Answers the question about recruiting with the same zeros and empty wish list for each role;
 * nothing is read from the role or stored.
 */
const { CS_HERO_RECRUIT_INFO, SC_HERO_RECRUIT_INFO } = ServerConst.MESSAGE_ID;

export const recruit = {
  requests: {
    [CS_HERO_RECRUIT_INFO](role) {
      role.send(SC_HERO_RECRUIT_INFO, {
        freeSeconds: 0,
        cycleDraws: 0,
        freeDrawsUsed: 0,
        wishProgress: 0,
        wishList: [],
      });
    },
  },
} satisfies Feature;
