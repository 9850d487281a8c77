/** How strong heroes are: every growth system adds its share, and battles are fought with what is shown. */
import { beforeEach, expect, test } from 'vitest';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import { powerOf as powerOfAttrs } from '#rules/growth/strength';
import { serveVeteran } from '#tests/server/serveVeteran';
import { heroSide } from '../../server/battle/BattleSides.ts';
import { type HeroRecord, lineupEntries, powerOf, tellStrength } from '../../server/hero/HeroRoster.ts';
import type { Role } from '../../server/world/Role.ts';

const { ATTR } = HeroConst;
const ID = ServerConst.MESSAGE_ID;

/**
 * One server and one player serve all tests here, so whatever a test changes has to be undone.
 */
const { server, player } = await serveVeteran();
let role: Role;

role = server.world.rolesOf('veteran')[0] as Role;

let before: typeof role.state;
beforeEach(() => {
  before = structuredClone(role.state);
  return () => Object.assign(role.state, before);
});

/**
 * Gives the physical and the magical attack of the hero at a place as he goes into battle. Places
 * count from 1, so place 2 is heros[1], and an empty place gives two zeros.
 */
const attackOf = (place: number) => {
  const { attrs } = heroSide(role).waves[0]?.heros[place - 1] ?? { attrs: [] };
  return [ATTR.ATT_P, ATTR.ATT_M].map(attr => attrs.find(({ type }) => type === attr)?.value ?? 0);
};

/**
 * Returns a function, so that it fits into the table below like the other ways to take something
 * away. It resets the given fields of all heroes, not just of those in the lineup.
 */
const ungrown = (state: Partial<HeroRecord>) => (role: Role) => {
  for (const hero of role.state.heroes.all) Object.assign(hero, state);
};

test('each point of an attribute has its worth, and spells count like blows', () => {
  const { ATT_M, ATT_P, HP } = ATTR;
  const attrs = { [ATT_P]: 100, [ATT_M]: 7, 3: 10, 4: 10, [HP]: 1010, 11: 1, 15: 1, 21: 1, 22: 1 };
  // The attributes go in as a list with their numbers as places, with gaps where there is none.
  expect(powerOfAttrs(Object.assign([], attrs))).toBe(200 + 20 + 50 + 15 + 30 + 200 + 30);
});

test.each<[string, (role: Role) => void]>([
  ['equipment', ({ state }) => Object.assign(state.equipment, { worn: {} })],
  ['divine weapons', ({ state }) => Object.assign(state.gear, { artifact: {} })],
  ['mounts', ({ state }) => Object.assign(state.gear, { mount: {} })],
  ['fate stars', ({ state }) => Object.assign(state.gear, { fateStar: {} })],
  ['talismans', ({ state }) => Object.assign(state.gear, { talisman: {} })],
  ['souls', ({ state }) => Object.assign(state.gear, { soul: {} })],
  ['pet', ({ state }) => Object.assign(state.pet, { level: 0, star: 0, equipment: [] })],
  ['guardian beasts', ({ state }) => Object.assign(state.companions, { beasts: [] })],
  ['talents', ungrown({ talentLevel: 0 })],
  ['awakening nodes', ungrown({ nodes: [] })],
  ['main building', ({ state }) => Object.assign(state, { buildings: {} })],
  ['techniques', ({ state }) => Object.assign(state, { techniques: {} })],
  ['spirit steps', ({ state }) => Object.assign(state, { spiritSteps: {} })],
  ['formations', ({ state }) => Object.assign(state.formations, { all: [] })],
  ['relics', ({ state }) => Object.assign(state.companions, { relics: [] })],
  ['gods', ({ state }) => Object.assign(state.companions, { gods: [] })],
  ['totems', ({ state }) => Object.assign(state.totems, { all: [] })],
  ['bonds of totems', ({ state }) => Object.assign(state.totems, { bonds: [] })],
  ['other shapes', ({ state }) => Object.assign(state.transforms, { transforms: [] })],
  ['training of totems', ({ state }) => Object.assign(state.totems, { trainLevel: 0 })],
])('heroes are weaker without their %s', (_, takeAway) => {
  // The power is reckoned before and after from the live state. A row also fails when the veteran
  // owns nothing of that system, since the power stays the same then, so a new system needs its
  // share in the veteran's state too.
  const power = powerOf(role);
  takeAway(role);
  expect(powerOf(role)).toBeLessThan(power);
});

test('a feature adds its share and its company, which is shown and fought with', async () => {
  // Boosts of one attribute add up, so there must be no others.
  const noFormations = { current: 0, all: [] };
  // This has to come before the attack is measured, or the two measurements would differ by more
  // than the new feature.
  Object.assign(role.state, { buildings: {}, techniques: {}, spiritSteps: {}, formations: noFormations });
  Object.assign(role.state.companions, { relics: [], gods: [], beasts: [] });
  role.state.pet.star = 0;
  Object.assign(role.state.totems, { all: [], selected: 0 });
  const [physical = 0, magical = 0] = attackOf(2);
  const power = powerOf(role);
  const god = { id: 3, attack: 5, defence: 0, support: 0, startSkillId: 0, actionSkillId: 0 };
  const pet = { pos: 1, id: 4, buffIds: [9] };
  const { features } = server.world;
  // Reflect.get reaches the lists past the type check. The feature joins both of them by hand, as
  // it was not there when the server began.
  const lists = [Reflect.get(features, 'all'), Reflect.get(features, 'strengths')] as object[][];
  const feature = {
    // Pairs of attribute and value, for the second hero alone. A share of 10000 is the whole, so
    // 5000 adds half.
    strengthAt: (_: Role, { place }: { place: number }) => (place === 2 ? [[ATTR.ATT_P_PER, 5000]] : []),
    company: () => ({
      beast: { id: 7, grade: 21 },
      pets: [pet],
      gods: { 2: god },
      buffs: { 0: [111], 2: [112] },
    }),
  };
  for (const list of lists) list.push(feature);
  // An attack of 101 becomes 151, as the half is rounded down. The magical attack must not move,
  // because the boost is for the physical one.
  expect(attackOf(2)).toEqual([Math.floor(1.5 * physical), magical]);
  const side = heroSide(role);
  const heros = side.waves[0]?.heros ?? [];
  expect(side).toMatchObject({ beastId: 7, beastGrade: 21, pets: [pet] });
  // Gods and buffs are keyed by place, and buffs under 0 go to everyone: the first hero has 111
  // and no god, which reads as id 0, the second has 111, 112 and god 3.
  expect(heros.slice(0, 2).map(hero => [hero.god.id, hero.buffListB])).toEqual([
    [0, expect.arrayContaining([111])],
    [3, expect.arrayContaining([111, 112])],
  ]);

  // The feature is still in the lists here, so the messages have to carry the boosted strength,
  // and what they are compared with is reckoned anew at the same state.
  tellStrength(role);
  const { heroes } = await player.next(ID.SC_HERO_FIGHT_UPDATE);
  expect(heroes).toEqual(lineupEntries(role));
  const { changes } = await player.next(ID.SC_PLAYER_ATTR);
  expect(changes[0]?.value).toBe(powerOf(role));
  expect(powerOf(role)).toBeGreaterThan(power);
  // Takes off the last entry of each list, so nothing else may be added to them meanwhile.
  for (const list of lists) list.pop();
});
