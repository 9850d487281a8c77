/** Whoever has left the game keeps his places for a minute in which he could come back, and stands nowhere after it. */
import { MINUTE } from '#data/const/time';
import type { Feature } from '../world/Feature.ts';
import { lastThere } from '../world/people/People.ts';
import type { Place } from '../world/people/Place.ts';
import type { Role } from '../world/Role.ts';

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** The role has not come back, unless it has. */
    placeIsFree: { role: number };
  }
}

const MAY_COME_BACK = MINUTE;

const placesOf = (role: Role): Place[] => role.world.features.places.filter(place => place.has(role));

export const whereabouts = {
  enter(role) {
    for (const place of role.world.features.places) place.tell(role);
    for (const place of placesOf(role)) place.show?.(role);
  },
  leave(role) {
    const { state, world } = role;
    const places = placesOf(role);
    for (const place of places) place.show?.(role);
    if (places.length > 0)
      world.agenda.add('placeIsFree', world.clock.now + MAY_COME_BACK, { role: state.id });
  },
  due: {
    placeIsFree(world, { role: id }) {
      const { agenda, clock, startedAt } = world;
      const role = world.findRole(id);
      const leftAt = lastThere(role);
      const end = startedAt + MAY_COME_BACK;
      // Nobody could come back before the server did.
      if (leftAt < startedAt && clock.now < end) agenda.add('placeIsFree', end, { role: id });
      else if (clock.now - leftAt >= MAY_COME_BACK) for (const place of placesOf(role)) place.leave(role);
    },
  },
} satisfies Feature;
