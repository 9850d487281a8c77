/** How roles look to each other in lists and lines, and whether they are there. */
import { farName } from '#data/const/farName';
import { DAY, MINUTE, seconds } from '#data/const/time';
import type { RecordOf } from '#data/messages/Messages';
import type { person } from '#data/messages/main/chat';
import { serversSince } from '../../account/servers.ts';
import type { Role } from '../Role.ts';

/** Residents come and go by turns of so many ms. */
const TURN = 20 * MINUTE;

/** As players of other servers read it, too. */
export const fullName = ({ state }: Role): string => farName({ name: state.name, serverId: state.server });

/** As the reader knows it: people of other servers may have the same name. */
export const nameFor = (reader: Role, other: Role): string =>
  other.state.server === reader.state.server ? other.state.name : fullName(other);

/** Once in so many days each resident goes on a journey for some of them; every day, others set out. */
const [JOURNEYS, JOURNEY] = [30, 5];
const SPREAD = 13;

/** When the resident has set out who is on a journey now. */
function journeyOf({ state, world }: Role): number | undefined {
  const today = Math.floor(world.clock.now / DAY);
  const daysAway = (today + SPREAD * state.id) % JOURNEYS;
  return daysAway < JOURNEY ? (today - daysAway) * DAY : undefined;
}

export const isOnJourney = (resident: Role): boolean => journeyOf(resident) !== undefined;

const isAwake = (resident: number, turn: number): boolean => (7 * resident + 3 * turn) % 5 < 3;

/** Residents whom somebody has called, and until when they stay. */
const called = new WeakMap<Role, number>();
const STAY = 5 * MINUTE;

/** Whoever answers is there, wherever he was. */
export function comeBack(resident: Role): void {
  called.set(resident, resident.world.clock.now + STAY);
}

/** The first moment in which the role is not there any more; now for those who are. */
export function lastThere(role: Role): number {
  const { client, isResident, state, world } = role;
  const { clock } = world;
  const { now } = clock;
  if (client) return now;
  if (!isResident) return Math.max(state.enteredAt, state.presence.leftAt);
  const stayed = Math.min(now, called.get(role) ?? 0);
  const setOutAt = journeyOf(role);
  // Nobody is missed from before the server has opened.
  if (setOutAt !== undefined) return Math.max(setOutAt, stayed, clock.openedAt(serversSince(state.server)));
  let turn = Math.floor(now / TURN);
  if (isAwake(state.id, turn)) return now;
  while (!isAwake(state.id, turn)) turn--;
  return Math.max((turn + 1) * TURN, stayed);
}

/** How long a player who comes back was away; nothing for who enters anew without having left. */
export function timeAway({ state, world }: Role): number {
  const { leftAt } = state.presence;
  return leftAt >= state.enteredAt ? world.clock.now - leftAt : 0;
}

/** In seconds. Whoever asks since when somebody is away asks here: lists, friends, elections. */
const lastSeen = (role: Role): number => seconds(lastThere(role));

/** 100 × the world map + the official post that the role holds there; 0 for none. */
function postBadgeOf({ state, world }: Role): number {
  for (const [map, holders] of Object.entries(world.state.mapPosts ?? {})) {
    const held = Object.entries(holders).find(([, holder]) => holder === state.id);
    if (held) return 100 * Number(map) + Number(held[0]);
  }
  return 0;
}

export function looksOf(role: Role) {
  const { state } = role;
  const { worn } = state.looks;
  return {
    level: state.player.level,
    head: worn[6] ?? 0,
    figureKind: state.sex,
    figureClass: state.camp,
    headFrame: worn[7] ?? 0,
    lookId: worn[1] ?? 0,
    postBadge: postBadgeOf(role),
  };
}

export function personOf(role: Role, applied = false): RecordOf<typeof person> {
  const lastOnlineTime = lastSeen(role);
  return {
    id: role.state.id,
    name: role.state.name,
    serverId: role.state.server,
    ...looksOf(role),
    online: lastOnlineTime === seconds(role.world.clock.now),
    lastOnlineTime,
    applied: Number(applied),
  };
}
