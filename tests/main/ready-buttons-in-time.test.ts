/** Buttons that look ready are refused neither for a hero who lacks copies, nor once half of a journey or a work is over. */
import { expect, test } from 'vitest';
import { jumpCtrl } from '#core/features';
import { CommonConst } from '#data/const/CommonConst';
import { JumpConst } from '#data/const/JumpConst';
import { HOUR } from '#data/const/time';
import { ButtonWalk, secondHero } from '#tests/players/ButtonWalk';
import { startOnDay } from '#tests/players/newcomer';
import { heroesOf, plainHeroes } from '../../server/hero/HeroRoster.ts';
import { BagChange } from '../../server/shop/BagChange.ts';

const { BOAT, RELIC } = JumpConst.TYPE;
/** They stand in for heroes who are used up. */
const STANDS_IN = /^3[45]000\d$/;

test('the second hero, when nobody is there to be used up', async () => {
  const inWorld = await startOnDay(0, 0);
  const { reload, role } = inWorld;
  const things = Object.entries(role.state.bag).filter(([id]) => STANDS_IN.test(id));
  new BagChange(role, CommonConst.ITEM_SOURCE.SOURCE_GM)
    .take(things.map(([id, count]) => [Number(id), Number(count)] as const))
    .dropHeroes(plainHeroes(role, () => true))
    .tell();
  // The veteran's heroes have come as far as heroes can.
  for (const hero of heroesOf(role)) Object.assign(hero, { star: 3, breakLevel: 3 });
  await reload();
  const walk = new ButtonWalk(inWorld);
  await walk.round([secondHero]);
  expect(walk.faults).toEqual([]);
});

test.each([0.4, 0.6])('boat and site, when %f of their time is over', async passed => {
  const inWorld = await startOnDay(0, 0);
  const { role, settle, world } = inWorld;
  const { now } = world.clock;
  role.state.boats.boat = { kind: 1, startedAt: now - passed * HOUR, isFast: false, fires: [] };
  role.state.relicSites.site = { kind: 1, endsAt: now + (1 - passed) * HOUR, attacks: [] };
  await settle();
  const walk = new ButtonWalk(inWorld);
  await walk.round([BOAT, RELIC].map(type => () => void jumpCtrl().jumpToSystem(type)));
  expect(walk.faults).toEqual([]);
});
