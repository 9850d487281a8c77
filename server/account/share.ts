/** The daily reward for sharing the game. */

import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import { earn } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import type { Role } from '../world/Role.ts';

const { CS_GET_SHARE_REWARD, SC_STR_PLAYER_ATTR } = ServerConst.MESSAGE_ID;
const REASON = CommonConst.ITEM_SOURCE.SOURCE_ALL_ACTIVITY;
/** Jade. */
const REWARD = 188;

declare module '../world/Role.ts' {
  interface RoleParts {
    /**
     * Moment of the latest claim; 0 until there has been one.
     */
    share: { claimedAt: number };
  }
}

/**
 * Sends the moment of the claim as text in seconds, not whether today's reward is taken. A new day
 * leaves the value alone and only repeats it.
 */
function tellClaim(role: Role): void {
  const value = String(seconds(role.state.share.claimedAt));
  const changes = [{ id: PlayerConst.PROPERTY.PRO_PLAYER_SHARE_REWARD, value }];
  role.send(SC_STR_PLAYER_ATTR, { reason: REASON, changes });
}

export const share = {
  beginner: { share: { claimedAt: 0 } },
  enter: tellClaim,
  newDay: tellClaim,
  requests: {
    [CS_GET_SHARE_REWARD](role) {
      const { clock } = role.world;
      // Hosts may tell twice of one share.
      if (clock.daysSince(role.state.share.claimedAt) === 0) return;
      // Noted before the jade is given, so a repeated request on the same day ends at the check
      // above, without an error. tellClaim comes last because it reads this value.
      role.state.share.claimedAt = clock.now;
      earn(role, [[JADE, REWARD]], REASON);
      tellClaim(role);
    },
  },
} satisfies Feature;
