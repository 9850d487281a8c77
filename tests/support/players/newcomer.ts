/** Players of the newest server, early in their lives. */
import { windows } from '../bench/gameWindows.ts';
import { startInWorld } from '../bench/inWorld.ts';
import type { LineOptions } from '../bench/Line.ts';

export const NEWCOMER = { account: 'new', server: 24, name: '初来乍到', sex: 1, camp: 1, faction: 1 };

/** The game of a newcomer who has come to a stage on a day of the server; without a day, that of the veteran. */
export async function startOnDay(day: number, stage: number, line: LineOptions = {}) {
  const inWorld = await startInWorld({
    ...line,
    windows,
    frameTime: 250,
    ...(day && {
      role: world => {
        world.clock.set({ day });
        return world.createRole(NEWCOMER);
      },
    }),
  });
  if (stage) inWorld.switches.progress({ stage, level: Math.ceil(stage / 3) });
  return inWorld;
}
