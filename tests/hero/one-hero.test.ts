/** A hero stays the same one for all features, whatever becomes of him. */
import { expect, test } from 'vitest';
import { HERO } from '#data/const/heroes';
import { ServerConst } from '#data/const/ServerConst';
import type { AnyPlayer } from '#tests/server/AnyPlayer';
import { playTogether } from '#tests/server/together';
import { trueFormOf } from '../../data/tables/hero/heroes.ts';
import { roomOf, teamSide } from '../../server/fuben/TeamRooms.ts';
import { addHero } from '../../server/hero/HeroRoster.ts';

const ID = ServerConst.MESSAGE_ID;
const { players, world } = playTogether(1, { weekday: 3, time: '10:00' });
const [player] = players as [AnyPlayer];
const { role } = player;
/**
 * Undefined means that the server accepted the request; otherwise the code of the refusal comes
 * back.
 */
const place = (id: number, position: number) => player.ask(ID.CS_HERO_OUTFIGHT, { id, position });

test('whoever takes the place of a hero, or his true form, fights for him in the team', () => {
  player.ask(ID.CS_ASK_TEAM_FUBEN_INFO, { chapter: 1, chapterLevel: 1, kind: 1, room: 0 });
  const room = roomOf(role);
  if (!room) throw new Error('He has no team');
  const [first = 0] = room.members[0]?.places ?? [];
  // Works out the side anew at each call, so it shows the state of that moment and not that of
  // when the room was opened.
  const inFront = () => teamSide(world, room).waves[0]?.heros.find(({ pos }) => pos === 1)?.id;
  const newcomer = addHero(role, HERO.CANGWU);
  expect(place(newcomer.instanceId, first)).toBeUndefined();
  expect(inFront()).toBe(HERO.CANGWU);
  // Just the configId changes here, with no new request for the place: the team has to follow the
  // hero's present form.
  newcomer.configId = trueFormOf(HERO.CANGWU);
  expect(inFront()).toBe(newcomer.configId);
});

test('nobody stands beside his true form', () => {
  expect(role.state.heroes.lineup.length).toBe(6);
  const form = addHero(role, trueFormOf(HERO.GUSHE));
  const own = role.state.heroes.all.find(
    ({ configId, instanceId }) => configId === HERO.GUSHE && role.state.heroes.lineup.includes(instanceId),
  );
  // Positions count from 1 and the index from 0. Another position is refused to the form while his
  // own self stands in the line-up; at this one he replaces him, so the two do not meet.
  const position = 1 + role.state.heroes.lineup.indexOf(own?.instanceId ?? 0);
  expect(place(form.instanceId, position === 6 ? 5 : 6)).toBeGreaterThan(0);
  expect(place(form.instanceId, position)).toBeUndefined();
});

test('what was paid to learn of a hero is not forgotten while he is in the line-up', () => {
  const bond = (type: number, id = 0) => player.ask(ID.CS_HERO_BOUND_OPERATE, { type, id, count: 0 });
  const offer = () => {
    player.ask(ID.CS_HERO_BOUND_INFO, { type: 2 });
    const { heroId, resultId } = player.told(ID.SC_HERO_BOUND_INFO)[0] ?? {};
    return [heroId, resultId];
  };
  const hero = addHero(role, HERO.MEIYING);
  const other = addHero(role, HERO.BAIZE);
  expect(bond(4, hero.instanceId)).toBeUndefined();
  const found = offer();
  expect(found[0]).toBe(HERO.MEIYING);
  place(hero.instanceId, 3);
  // Zeros mean that nothing is offered while the hero holds position 3.
  expect(offer()).toEqual([0, 0]);
  place(other.instanceId, 3);
  // As soon as another hero takes position 3, the same result is back rather than a new one.
  expect(offer()).toEqual(found);
  expect(bond(5)).toBeUndefined();
  expect(hero.configId).toBe(found[1]);
});
