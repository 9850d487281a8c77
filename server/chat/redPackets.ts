/** Red packets from the sky: now and then one falls over a player's screen, and whoever catches it has what it holds. */
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { MINUTE, SECOND } from '#data/const/time';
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
/** The fall itself, and what messages may need. */
const IN_REACH = 15 * SECOND;

/** Until when a player can catch the last one. */
const falling = new Memory<Role, number>();

function drop(world: World): void {
  for (const role of playing(world)) {
    if (isInBattle(role) || !isOpen(role, SystemConst.FEATURE_ID.RED_BAG)) continue;
    falling.set(role, world.clock.now + IN_REACH);
    role.send(SC_RANDOM_RED_PACKET, {});
  }
}

export const redPackets = {
  regularly: [{ when: every(BETWEEN, BETWEEN), happens: drop }],
  requests: {
    /** The packet waits for its answer, so whoever comes too late hears that it was empty. */
    [CS_RANDOM_RED_PACKET_GET](role) {
      const isThere = (falling.get(role) ?? 0) > role.world.clock.now;
      falling.delete(role);
      earn(role, [[JADE, isThere ? (oneOf(AMOUNTS) ?? 0) : 0]], SOURCE_RED_RAIN);
    },
  },
} satisfies Feature;
