/** Keeps what `DayCount` and `Refill` count. */
import type { Feature } from '../world/Feature.ts';
import type { Count } from '../world/time/DayCount.ts';
import { Refill } from '../world/time/Refill.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** By the name of the count: the numbers of the day of that time. */
    dayCounts: Partial<Record<string, Count & { at: number }>>;
    /** By the name of the refill: how many there were at a time. */
    refills: Partial<Record<string, { left: number; since: number }>>;
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** One comes back to the role. */
    refill: { role: number; name: string };
  }
}

export const counts = {
  beginner: { dayCounts: {}, refills: {} },
  due: {
    refill: (world, { role, name }) => Refill.comeBack(world.findRole(role), name),
  },
} satisfies Feature;
