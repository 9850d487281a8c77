/** Red packets from the sky: now and then one falls over a player's screen, and whoever catches it has what it holds. */
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { MINUTE } from '#data/const/time';
import { isOpen } from '../account/openFeatures.ts';
import { isInBattle } from '../battle/battle.ts';
import { earn } from '../shop/bag.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { Memory } from '../world/Memory.ts';
import { playing } from '../world/people/Audience.ts';
import type { Role } from '../world/Role.ts';
import { every } from '../world/time/Recurrence.ts';
import type { World } from '../world/World.ts';

const { CS_RANDOM_RED_PACKET_GET, SC_RANDOM_RED_PACKET } = ServerConst.MESSAGE_ID;
const { SOURCE_RED_RAIN } = CommonConst.ITEM_SOURCE;

const BETWEEN = 20 * MINUTE;
/** Jade; some are empty. */
const AMOUNTS = [0, 5, 8, 10, 18];
/** How many a player hasn't caught. They fall when his main screen is free, so nobody here knows when. */
const uncaught = new Memory<Role, number>();

function drop(world: World): void {
  for (const role of playing(world)) {
    if (isInBattle(role) || !isOpen(role, SystemConst.FEATURE_ID.RED_BAG)) continue;
    uncaught.set(role, (uncaught.get(role) ?? 0) + 1);
    role.send(SC_RANDOM_RED_PACKET, {});
  }
}

export const redPackets = {
  regularly: [{ when: every(BETWEEN, BETWEEN), happens: drop }],
  requests: {
    /** The packet waits for its answer, so who asks without one hears that it was empty. */
    [CS_RANDOM_RED_PACKET_GET](role) {
      const left = uncaught.get(role) ?? 0;
      uncaught.set(role, Math.max(0, left - 1));
      earn(role, [[JADE, left > 0 ? (oneOf(AMOUNTS) ?? 0) : 0]], SOURCE_RED_RAIN);
    },
  },
} satisfies Feature;
