/** Whoever has neither money nor attempts left is refused by no button that looks ready. */
import { expect, test, vi } from 'vitest';
import { activities } from '#core/features';
import { CommonConst } from '#data/const/CommonConst';
import { ButtonWalk, entranceOf, ways } from '#tests/players/ButtonWalk';
import { startOnDay } from '#tests/players/newcomer';
import { BagChange } from '../../server/shop/BagChange.ts';
import { DayCount } from '../../server/world/time/DayCount.ts';

const { SOURCE_GM } = CommonConst.ITEM_SOURCE;

test.each([
  ['on the third day', 3, 80],
  ['on the ninth day', 9, 210],
  ['as the veteran', 0, 0],
])('with neither money nor attempts, %s', async (_, day, stage) => {
  // The cast gives the type checker a shape in which spyOn can find today.
  const counts = DayCount.prototype as unknown as { today(): { used: number; bought: number } };
  // Patched on the prototype before the world starts, so counters that inherit it report 1000 used
  // and none bought, whatever was really counted.
  vi.spyOn(counts, 'today').mockReturnValue({ used: 1000, bought: 0 });
  const inWorld = await startOnDay(day, stage);
  const { role, settle } = inWorld;
  const things = Object.entries(role.state.bag).map(([id, count]) => [Number(id), Number(count)] as const);
  // The whole count of each thing goes, which leaves nothing to pay with; entries that already
  // stand at zero are left out.
  new BagChange(role, SOURCE_GM).take(things.filter(([, count]) => count > 0)).tell();
  await settle();
  const walk = new ButtonWalk(inWorld);
  await walk.round(ways);
  expect(walk.faults).toEqual([]);
});

test('an event that is over and can still be looked at has no button that looks ready and is refused', async () => {
  const inWorld = await startOnDay(0, 0);
  const { settle, switches } = inWorld;
  const walk = new ButtonWalk(inWorld);
  const events = new Map([
    ['luckyStarBtn', () => Boolean(activities().luckyStar?.ended)],
    ['prayAltarBtn', () => activities().isPrayAltarOver()],
  ]);
  for (let day = 0; day < 60 && events.size > 0; day++) {
    switches.clock({ time: '00:01' });
    await settle();
    // Gathered before the walk and struck from the map after it, so an event is walked once, in
    // the first pass that finds it over.
    const over = [...events].filter(([, isOver]) => isOver()).map(([id]) => id);
    if (over.length > 0) await walk.round(over.map(entranceOf));
    for (const id of over) events.delete(id);
  }
  // An event that did not end within the 60 passes is still in the map and fails here; otherwise
  // the next check could succeed without its entrance having been tried.
  expect([...events.keys()]).toEqual([]);
  expect(walk.faults).toEqual([]);
});
