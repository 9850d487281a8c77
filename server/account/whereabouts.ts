/** Whoever has left the game keeps his places for a minute, and stands nowhere after it. */
import { MINUTE } from '#data/const/time';
import type { Feature } from '../world/Feature.ts';
import { lastThere } from '../world/people/People.ts';

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** The role has not come back, unless it has. */
    placeIsFree: { role: number };
  }
}

const MAY_COME_BACK = MINUTE;

export const whereabouts = {
  enter(role) {
    for (const place of role.world.features.places) place.tell(role);
  },
  leave(role) {
    const { state, world } = role;
    if (world.features.places.some(place => place.has(role)))
      world.agenda.add('placeIsFree', world.clock.now + MAY_COME_BACK, { role: state.id });
  },
  due: {
    placeIsFree(world, { role: id }) {
      const role = world.findRole(id);
      if (world.clock.now - lastThere(role) < MAY_COME_BACK) return;
      for (const place of world.features.places) if (place.has(role)) place.leave(role);
    },
  },
} satisfies Feature;
