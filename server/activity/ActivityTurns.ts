/** What happens on a server at the midnight at which an activity ends there, or begins. */
import type { Regular } from '../world/Agenda.ts';
import { daily } from '../world/Recurrence.ts';
import type { World } from '../world/World.ts';
import { runOn } from './ActivityRuns.ts';

type OnServer = (world: World, server: number) => void;

export const turnsOf = (activity: number, on: { end: OnServer; begin: OnServer }): Regular => ({
  when: daily('00:00'),
  happens(world) {
    for (const server of world.servers) {
      const today = runOn(world, server, activity)?.[0];
      const yesterday = runOn(world, server, activity, world.clock.now - 1)?.[0];
      if (today === yesterday) continue;
      if (yesterday !== undefined) on.end(world, server);
      if (today !== undefined) on.begin(world, server);
    }
  },
});
