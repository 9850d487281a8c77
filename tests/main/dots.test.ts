/** A red dot says: there is something to do here, and it can be done. */
import { expect, test } from 'vitest';
import { DotWalk } from '#tests/DotWalk';
import { windows } from '#tests/gameWindows';
import { startInWorld } from '#tests/inWorld';

const NEWEST_SERVER = 24;
const NEWCOMER = { account: 'new', server: NEWEST_SERVER, name: '初来乍到', sex: 1, camp: 1, faction: 1 };

test.each([
  ['a newcomer on the first day of a server', 1, 5],
  ['a newcomer on the second day', 2, 40],
  ['a newcomer on the third day', 3, 80],
  ['a newcomer on the seventh day', 7, 140],
  ['the veteran', 0, 0],
])('each dot that %s sees leads to something to do, and goes when it is done', async (_, day, stage) => {
  const inWorld = await startInWorld({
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
  const walk = new DotWalk(inWorld);
  await walk.fromMainScreen();
  expect(walk.faults).toEqual([]);
});
