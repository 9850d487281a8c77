/** What happens on a server at the midnight at which an activity ends there, or begins. */
import { DAY } from '#data/const/time';
import type { Board } from '../world/Board.ts';
import { eagerness } from '../world/people/Eagerness.ts';
import type { Role } from '../world/Role.ts';
import type { Regular } from '../world/time/Agenda.ts';
import { daily } from '../world/time/Recurrence.ts';
import type { World } from '../world/World.ts';
import { runOf, runOn } from './ActivityRuns.ts';

type OnServer = (world: World, server: number) => void;

export interface Turns {
  /** They begin anew with each turn, and stay to be looked at after its end. */
  readonly boards?: readonly Board[];
  readonly end?: OnServer;
  readonly begin?: OnServer;
}

export const turnsOf = (activity: number, { boards = [], end, begin }: Turns): Regular => ({
  when: daily('00:00'),
  happens(world) {
    for (const server of world.servers) {
      const today = runOn(world, server, activity)?.[0];
      const yesterday = runOn(world, server, activity, world.clock.now - 1)?.[0];
      if (today === yesterday) continue;
      if (yesterday !== undefined) end?.(world, server);
      if (today === undefined) continue;
      for (const board of boards) board.beginAnew(world, server);
      begin?.(world, server);
    }
  },
});

/** How much a resident does in the present turn, from 0 to 1. In each turn it is others who do most. */
export const eagernessIn = (resident: Role, activity: number): number =>
  eagerness(resident, activity + Math.floor((runOf(resident, activity)?.[0] ?? 0) / DAY));
