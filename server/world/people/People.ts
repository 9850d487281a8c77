/** How roles look to each other in lists and lines, and whether they are there. */
import { farName } from '#core/const/farName';
import { DAY, seconds } from '#core/const/time';
import type { RecordOf } from '#data/messages/Messages';
import type { person } from '#data/messages/main/chat';
import type { Role } from '../Role.ts';

/** Residents come and go by turns of so many ms. */
const TURN = 20 * 60_000;

/** As players of other servers read it, too. */
export const fullName = ({ state }: Role): string => farName({ name: state.name, serverId: state.server });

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

/** When the role was last seen, in seconds; now for those who are there. */
function lastSeen(role: Role): number {
  const { client, isResident, state, world } = role;
  const { now } = world.clock;
  if (client) return seconds(now);
  if (!isResident) return seconds(state.enteredAt);
  const setOutAt = journeyOf(role);
  if (setOutAt !== undefined) return seconds(setOutAt);
  let turn = Math.floor(now / TURN);
  if (isAwake(state.id, turn)) return seconds(now);
  while (!isAwake(state.id, turn)) turn--;
  return seconds((turn + 1) * TURN);
}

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
    ...looksOf(role),
    online: lastOnlineTime === seconds(role.world.clock.now),
    lastOnlineTime,
    applied: Number(applied),
  };
}
