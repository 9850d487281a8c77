/** Whoever has left the game keeps his places for a minute, and stands nowhere after it. */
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
      const role = world.findRole(id);
      if (world.clock.now - lastThere(role) < MAY_COME_BACK) return;
      for (const place of placesOf(role)) place.leave(role);
    },
  },
} satisfies Feature;
