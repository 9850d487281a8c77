/** Tells clients the time, and when their server opened. */

import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import type { Client } from '../world/Client.ts';
import type { Feature } from '../world/Feature.ts';
import type { Role } from '../world/Role.ts';
import { serversSince } from './servers.ts';

const { CS_HEART_BEAT, SC_SERVER_TIME, SC_SERVER_OPEN_TIME } = ServerConst.MESSAGE_ID;

function tellTime(player: Client | Role): void {
  player.send(SC_SERVER_TIME, { time: seconds(player.world.clock.present) });
}

const openedAt = ({ world, state }: Role) => world.clock.openedAt(serversSince(state.server));

/** The day of the role's server; its first is 1. */
export const openDay = (role: Role): number => role.world.clock.daysSince(openedAt(role)) + 1;

/** The client counts the days since the opening by the time that it has been told before. */
export function tellTimes(role: Role): void {
  tellTime(role);
  role.send(SC_SERVER_OPEN_TIME, { openTime: seconds(openedAt(role)), mergeTime: 0 });
}

export const time = {
  entrance: { [CS_HEART_BEAT]: tellTime },
  enter: tellTimes,
  newDay: tellTimes,
} satisfies Feature;
