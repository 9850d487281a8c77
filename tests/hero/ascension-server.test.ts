/** How relics, gods, totems and other shapes grow at the local server, whatever a client asks for, and whom they help. */
import { beforeEach, expect, test } from 'vitest';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import { RELIC_OP } from '#rules/gains/relicGains';
import { serveVeteran } from '#tests/server/serveVeteran';
import { heroSide } from '../../server/battle/BattleSides.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import type { Role } from '../../server/world/Role.ts';

/**
 * Sends a client's requests to a local server as the veteran and compares the role's state, bag
 * and power with what should have come of them. Relics, gods, totems and shapes each have a finder
 * for their records and a helper or two that send a request and wait for the answer; the state is
 * read only after that. Many tests first write straight into the state to reach a rare case.
 * Server, connection and role are shared by all tests, so the snapshot around each one is what
 * keeps them apart.
 */
const ID = ServerConst.MESSAGE_ID;
/**
 * Codes of refusal: a price that can't be paid, growth past the last step, no place left for a
 * book, and requests that don't fit the present state.
 */
const [LACKING, AT_THE_END, NO_ROOM, NOT_NOW] = [28, 4121, 3056, 4155];

const { server, player } = await serveVeteran();
let role: Role;

role = server.world.rolesOf('veteran')[0] as Role;

// The clone is deep, so changes to nested records are undone, too. The function returned runs
// after the test and puts the old values into the same state object, which keeps the shared role
// valid. Records found in an earlier test are stale by then, so look them up anew.
beforeEach(() => {
  const before = structuredClone(role.state);
  return () => Object.assign(role.state, before);
});

/**
 * An item that the bag doesn't list counts as 0.
 */
const owned = (item: number) => role.state.bag[item] ?? 0;

// ---- relics

const [PLACED, FREE, ASLEEP] = [1, 4, 5];
/**
 * DEW pays for levels, LOT for draws, and each BOOK fills a place.
 */
const [DEW, LOT, BOOK] = [361_101, 361_104, 361_002];
/**
 * Throws for an unknown id, so a test ends with that id named instead of comparing undefined.
 */
const relic = (id: number) => {
  const found = role.state.companions.relics.find(one => one.id === id);
  if (!found) throw new Error(`No relic ${id}`);
  return found;
};
/**
 * One request serves all operations on relics, told apart by type. Waiting for the update means
 * that the state may be read right after; steps that should fail go through player.refusal
 * instead.
 */
const act = async (id: number, type: number) => {
  await player.send(ID.CS_DEMON_WEAPON_LEVEL_UP, { id, type });
  return player.next(ID.SC_DEMON_WEAPON_DATA_UPDATE);
};

test('a relic is woken, grows for the price of its step, and fills the way to its next star', async () => {
  await act(ASLEEP, RELIC_OP.WAKE);
  const before = owned(DEW);
  await act(ASLEEP, RELIC_OP.LEVEL);
  expect([relic(ASLEEP).level, before - owned(DEW)]).toEqual([1, 1]);
  // With 900 gathered beforehand, a single step completes the star, and the count begins again at
  // 0.
  relic(ASLEEP).starExp = 900;
  await act(ASLEEP, RELIC_OP.STAR);
  expect(relic(ASLEEP)).toMatchObject({ star: 1, starExp: 0 });
});

test.each<[string, id: number, type: number, code: number, prepare?: () => void]>([
  ['what is awake already', PLACED, RELIC_OP.WAKE, NOT_NOW],
  ['growth while it sleeps', ASLEEP, RELIC_OP.LEVEL, NOT_NOW],
  ['levels beyond the last', PLACED, RELIC_OP.LEVEL, AT_THE_END, () => (relic(PLACED).level = 100)],
  ['levels that are not paid', PLACED, RELIC_OP.LEVEL, LACKING, () => (role.state.bag[DEW] = 0)],
  ['an unknown way to grow', PLACED, 9, NOT_NOW],
  ['the use of a place that was not drawn', PLACED, RELIC_OP.USE_SLOT, NOT_NOW],
])('a relic is refused %s', async (_, id, type, code, prepare) => {
  // Runs after the snapshot was taken, so its change is undone with the rest. Level 100, for
  // example, makes the next level one too many.
  prepare?.();
  expect(await player.refusal(ID.CS_DEMON_WEAPON_LEVEL_UP, { id, type })).toBe(code);
});

test('draws choose among open places that are not guarded, and what is drawn can be guarded', async () => {
  // 2 is a guarded place, 1 an open one and 0 a closed one. Only the fifth can be drawn here,
  // which makes the result certain.
  relic(PLACED).slotStates = [2, 2, 2, 2, 1, 0];
  const before = owned(LOT);
  await act(PLACED, RELIC_OP.DRAW);
  // lockIndex counts from 1, so the fifth place is 5; the other 5 is the price in lots.
  expect([relic(PLACED).lockIndex, before - owned(LOT)]).toEqual([5, 5]);
  await act(PLACED, RELIC_OP.USE_SLOT);
  // Using the drawn place turns its 1 into a 2 and clears lockIndex, so that one draw can't be
  // used twice.
  expect(relic(PLACED)).toMatchObject({ lockIndex: 0, slotStates: [2, 2, 2, 2, 2, 0] });
  // When all of them are, one is given free.
  relic(PLACED).slotStates = Array(6).fill(2);
  await act(PLACED, RELIC_OP.DRAW);
  await act(PLACED, RELIC_OP.USE_SLOT);
  // Any of the six may have been drawn, so the states are sorted before they are compared: one is
  // open again, five stay guarded.
  expect(relic(PLACED).slotStates.toSorted()).toEqual([1, 2, 2, 2, 2, 2]);
});

test('books open places, go into free ones, and replace another only where that was drawn', async () => {
  await act(ASLEEP, RELIC_OP.WAKE);
  const put = { id: ASLEEP, Enchant: 2 };
  // Nine books outlast the six places, so the refusal below can't come from a lack of books.
  role.state.bag[BOOK] = 9;
  for (let books = 1; books <= 6; books++) {
    await player.send(ID.CS_DEMON_WEAPON_ENCHANT, put);
    await player.next(ID.SC_DEMON_WEAPON_DATA_UPDATE);
    // After the third book, for example, the ids are [2, 2, 2, 0, 0, 0] and the states [1, 1, 1,
    // 0, 0, 0].
    const places = (filled: number) => Array.from({ length: 6 }, (_, i) => (i < books ? filled : 0));
    expect(relic(ASLEEP)).toMatchObject({ slotBookIds: places(2), slotStates: places(1) });
  }
  const before = owned(BOOK);
  expect(await player.refusal(ID.CS_DEMON_WEAPON_ENCHANT, put)).toBe(NO_ROOM);
  // A refused book is not spent.
  expect(owned(BOOK)).toBe(before);
  // Writes the draw of the second place directly. All books there are of kind 1, so the 2 found
  // afterwards must be the new one, and the draw is used up with it.
  Object.assign(relic(ASLEEP), { lockIndex: 2, slotBookIds: [1, 1, 1, 1, 1, 1] });
  await player.send(ID.CS_DEMON_WEAPON_ENCHANT, put);
  await player.next(ID.SC_DEMON_WEAPON_DATA_UPDATE);
  expect(relic(ASLEEP)).toMatchObject({ slotBookIds: [1, 2, 1, 1, 1, 1], lockIndex: 0 });
});

test('heroes are stronger by the relic at their side, which is one at a time', async () => {
  // Taken away first, so that the power is measured without a relic at that place.
  relic(PLACED).formationPos = 0;
  const power = powerOf(role);
  await player.send(ID.CS_DEMON_WEAPON_JOIN_OUT_TEAM, { id: FREE, Formation: 1 });
  await player.next(ID.SC_DEMON_WEAPON_DATA_UPDATE);
  expect(powerOf(role)).toBeGreaterThan(power);
  await player.send(ID.CS_DEMON_WEAPON_JOIN_OUT_TEAM, { id: PLACED, Formation: 1 });
  await player.next(ID.SC_DEMON_WEAPON_DATA_UPDATE);
  // Both were sent to place 1: the later one holds it, and the earlier one falls back to 0, which
  // is no place.
  expect([relic(PLACED).formationPos, relic(FREE).formationPos]).toEqual([1, 0]);
});

// ---- gods

const [WITH_LEADER, LONELY, ABSENT] = [1, 4, 6];
const [INCENSE, JADE] = [362_101, 1001];
const god = (id: number) => {
  const found = role.state.companions.gods.find(one => one.id === id);
  if (!found) throw new Error(`No god ${id}`);
  return found;
};
/**
 * These three requests need nothing but the id, so one helper can send them all.
 */
type GodRequest = typeof ID.CS_GODS_ACT | typeof ID.CS_GODS_LV_UP | typeof ID.CS_GODS_STAR_UP;

test('a god is called, and raises its levels as far as its stars allow', async () => {
  const ask = async (request: GodRequest) => {
    await player.send(request, { id: ABSENT });
    await player.next(ID.SC_GODS_INFO);
  };
  await ask(ID.CS_GODS_ACT);
  await ask(ID.CS_GODS_LV_UP);
  expect(god(ABSENT)).toEqual({ id: ABSENT, level: 1, star: 0, templeSlot: 0 });
  // Without stars, level 10 is as far as it goes; after two stars the same request brings level
  // 11.
  god(ABSENT).level = 10;
  expect(await player.refusal(ID.CS_GODS_LV_UP, { id: ABSENT })).toBe(4122);
  await ask(ID.CS_GODS_STAR_UP);
  await ask(ID.CS_GODS_STAR_UP);
  await ask(ID.CS_GODS_LV_UP);
  expect(god(ABSENT)).toMatchObject({ level: 11, star: 2 });
  expect(await player.refusal(ID.CS_GODS_ACT, { id: ABSENT })).toBe(NOT_NOW);
});

test('a god strengthens the hero at its side, and comes along into battles', async () => {
  // The ids of the gods in the first wave, in the order of the heroes; 0 stands for a hero without
  // one.
  const sideOf = () => heroSide(role).waves[0]?.heros.map(({ god }) => god.id);
  const power = powerOf(role);
  // Position 0 takes the god away from its hero.
  await player.send(ID.CS_GODS_WARE, { id: WITH_LEADER, pos: 0 });
  await player.next(ID.SC_GODS_INFO);
  expect([powerOf(role) < power, sideOf()?.[0]]).toEqual([true, 0]);
  await player.send(ID.CS_GODS_WARE, { id: LONELY, pos: 1 });
  await player.next(ID.SC_GODS_INFO);
  expect(sideOf()?.[0]).toBe(LONELY);
  const fighter = heroSide(role).waves[0]?.heros[0]?.god;
  expect([fighter?.attack, fighter?.startSkillId, fighter?.actionSkillId]).not.toContain(0);
});

test('there are as many places as gods of a level open', async () => {
  for (const { id } of role.state.companions.gods) god(id).level = 10;
  god(3).templeSlot = 0;
  expect(await player.refusal(ID.CS_GODS_WARE, { id: LONELY, pos: 4 })).toBe(4130);
  await player.send(ID.CS_GODS_WARE, { id: LONELY, pos: 2 });
  await player.next(ID.SC_GODS_INFO);
  // The newcomer takes the second place, and the god who stood there is left with 0.
  expect([god(LONELY).templeSlot, god(2).templeSlot]).toEqual([2, 0]);
});

test('gods who begin anew give everything back, and others may lose their place', async () => {
  Object.assign(god(LONELY), { level: 1, star: 0 });
  // God 3 reaches 20, the other two 10, which sets how many places stay open.
  for (const id of [1, 2, 3]) god(id).level = id === 3 ? 20 : 10;
  const [incense, jade] = [owned(INCENSE), owned(JADE)];
  // The id is sent twice, yet the figures are those of one god: 2 incense come back for 200 jade.
  await player.send(ID.CS_GODS_REBIRTH, { ids: [LONELY, LONELY] });
  await player.next(ID.SC_GODS_INFO);
  expect([owned(INCENSE) - incense, jade - owned(JADE), god(LONELY).level]).toEqual([2, 200, 0]);
  // Only LONELY was named, yet god 1 loses its place as well, so a rebirth has to be followed by a
  // look at all gods.
  expect([1, 2, 3].map(id => god(id).templeSlot)).toEqual([0, 2, 3]);
  // Refused are an empty list, a god who still holds a place, one who has just begun anew and has
  // nothing to give back, and one who was not called.
  for (const ids of [[], [2], [LONELY], [ABSENT]]) {
    expect(await player.refusal(ID.CS_GODS_REBIRTH, { ids })).toBe(NOT_NOW);
  }
});

// ---- totems

const [BLACK_TORTOISE, PHOENIX, DRAGON, UNICORN] = [2_000_001, 2_000_003, 2_000_004, 2_000_005];
/**
 * WOOD pays for levels, SPIRIT stands in for a totem's own item, and TRAINING is for the training
 * request. The ids of totems serve as item ids in the bag, too.
 */
const [TRAINING, WOOD, SPIRIT] = [2_001_001, 2_010_001, 2_020_001];
const totem = (id: number) => {
  const found = role.state.totems.all.find(one => one.id === id);
  if (!found) throw new Error(`No totem ${id}`);
  return found;
};
const askTotems = async (...request: Parameters<typeof player.send>) => {
  await player.send(...request);
  return player.next(ID.SC_HERO_STAGE_INFO_CHANGE);
};

test('a totem is woken, grows by whole levels, and keeps what was too much', async () => {
  await askTotems(ID.CS_HERO_STAGE_ACTIVE, { jtId: UNICORN });
  Object.assign(totem(UNICORN), { exp: 500 });
  const before = owned(WOOD);
  await askTotems(ID.CS_HERO_STAGE_UPLEVEL, { jtId: UNICORN, uptype: 1 });
  // The 500 gathered before are still there after the level, as only what the level needs is
  // taken.
  expect(totem(UNICORN)).toEqual({ id: UNICORN, stage: 0, level: 2, exp: 500 });
  expect(before - owned(WOOD)).toBe(2);
});

test('what is lacking of a totem for its next stage is made up for by its substitute', async () => {
  Object.assign(totem(PHOENIX), { stage: 4 });
  // The step from stage 4 takes 5 in all: 2 and 2 fall short, while 2 and 4 leave 1 SPIRIT. Its
  // own items are spent first.
  Object.assign(role.state.bag, { [PHOENIX]: 2, [SPIRIT]: 2 });
  expect(await player.refusal(ID.CS_HERO_STAGE_UPSTAR, { jtId: PHOENIX })).toBe(LACKING);
  role.state.bag[SPIRIT] = 4;
  await askTotems(ID.CS_HERO_STAGE_UPSTAR, { jtId: PHOENIX });
  expect([totem(PHOENIX).stage, owned(PHOENIX), owned(SPIRIT)]).toEqual([5, 0, 1]);
});

test('the totem in use helps in battles', async () => {
  // Builds the battle side anew at each call, so it shows the totem in use at that moment.
  const buffsOf = () => heroSide(role).waves[0]?.heros.at(-1)?.buffListB?.length ?? 0;
  const before = buffsOf();
  // The id 0 lays the totem down without taking up another, and just one buff goes with it.
  expect((await askTotems(ID.CS_HERO_STAGE_DRESS, { jtId: 0 })).selected).toBe(0);
  expect(buffsOf()).toBe(before - 1);
  await askTotems(ID.CS_HERO_STAGE_DRESS, { jtId: BLACK_TORTOISE });
  expect(buffsOf()).toBe(before);
});

/**
 * Taken from the parameters of refusal, so that a row can be spread into it as request and
 * payload.
 */
type TotemRequest = Parameters<typeof player.refusal>;
test.each<[string, code: number, ...TotemRequest]>([
  ['a second of the same', NOT_NOW, ID.CS_HERO_STAGE_ACTIVE, { jtId: DRAGON }],
  ['the use of one that sleeps', NOT_NOW, ID.CS_HERO_STAGE_DRESS, { jtId: UNICORN }],
  ['levels beyond the last', AT_THE_END, ID.CS_HERO_STAGE_UPLEVEL, { jtId: BLACK_TORTOISE, uptype: 1 }],
  ['a bond with one that sleeps', NOT_NOW, ID.CS_HERO_STAGE_JB_ACTIVE, { jibanType: 5 }],
  ['a bond that overtakes a totem', 4122, ID.CS_HERO_STAGE_JB_UPSTAR, { jibanType: 1 }],
  ['training with anything else', NOT_NOW, ID.CS_HERO_STAGE_USE_PROP, { itemId: WOOD, itemCount: 1 }],
  ['training with nothing', NOT_NOW, ID.CS_HERO_STAGE_USE_PROP, { itemId: TRAINING, itemCount: 0 }],
])('totems are refused %s', async (_, code, ...request) => {
  for (const one of role.state.totems.all) one.stage = Math.min(one.stage, 2);
  // With bonds at level 2 and stages of 2 at most, no bond has room to rise, which the row about
  // overtaking needs.
  for (const bond of role.state.totems.bonds) bond.level = 2;
  expect(await player.refusal(...request)).toBe(code);
});

// ---- other shapes

const OP = HeroConst.HUASHEN_OP;
const { ATT_P, HP } = HeroConst.ATTR;
const [THUNDER, SUN, ABSENT_SHAPE, PILL] = [1, 2, 5, 363_101];
/**
 * Gives undefined for a shape that is lacking, unlike the finders above, so callers must allow for
 * it.
 */
const shape = (id: number) => role.state.transforms.transforms.find(one => one.id === id);
const operate = async (id: number, opType: number) => {
  await player.send(ID.CS_HUASHEN_OP, { id, opType });
  return player.next(ID.SC_GET_HUASHEN_INFO);
};

test('the own character fights in the shape that it wears, and is stronger by it', async () => {
  const leader = () => heroSide(role).waves[0]?.heros[0];
  // The default is worked out at each call, so attackOf() reads the leader as he is now.
  const attackOf = (fighter = leader()) => fighter?.attrs.find(({ type }) => type === ATT_P)?.value ?? 0;
  const [power, attack, skill] = [powerOf(role), attackOf(), leader()?.energySkillId];
  // One level short of the twentieth, so that the next step brings its bonus.
  Object.assign(shape(SUN) ?? {}, { level: 19 });
  await operate(SUN, OP.HUASHEN_SET);
  expect(leader()).toMatchObject({ transformId: SUN, transformStar: shape(SUN)?.star });
  expect(leader()?.energySkillId).not.toBe(skill);
  const worn = attackOf();
  expect(worn).toBeGreaterThan(attack);
  // Only the twentieth level brings more health.
  const health = () => leader()?.attrs.find(({ type }) => type === HP)?.value ?? 0;
  const before = health();
  await operate(SUN, OP.HUASHEN_LVL);
  // Any level may raise both values, so their growth is compared. If attack grew by 2%, health
  // would have to grow by more than 3%.
  expect(health() / before).toBeGreaterThan(attackOf() / worn + 0.01);
  await operate(0, OP.HUASHEN_SET);
  // The shape adds power only while it is worn: without it the number is exactly the first one.
  expect([powerOf(role), leader()?.transformId]).toEqual([power, 0]);
});

test('many levels are as many as can be paid, and all of it comes back', async () => {
  Object.assign(shape(THUNDER) ?? {}, { level: 0, star: 0 });
  role.state.bag[PILL] = 7;
  await operate(THUNDER, OP.HUASHEN_ONEKEYLV);
  // Three levels cost 6 of the 7 pills, and the last one doesn't pay for a fourth.
  expect([shape(THUNDER)?.level, owned(PILL)]).toEqual([3, 1]);
  await operate(THUNDER, OP.HUASHEN_REBORN);
  expect([shape(THUNDER), owned(PILL)]).toEqual([{ id: THUNDER, level: 0, star: 0 }, 7]);
  role.state.bag[PILL] = 9999;
  await operate(THUNDER, OP.HUASHEN_ONEKEYLV);
  // Even with pills in plenty one request ends at level 10.
  expect(shape(THUNDER)?.level).toBe(10);
});

test.each<[string, id: number, operation: number, code: number]>([
  ['a second one of the same', SUN, OP.HUASHEN_OPEN, NOT_NOW],
  ['to be worn while it is lacking', ABSENT_SHAPE, OP.HUASHEN_SET, NOT_NOW],
  ['stars without greatness', 7, OP.HUASHEN_STAR, AT_THE_END],
  ['levels beyond the last', 3, OP.HUASHEN_LVL, AT_THE_END],
  ['to begin anew while it is worn', SUN, OP.HUASHEN_REBORN, NOT_NOW],
  ['a suit with one that is lacking', 2, OP.HUASHEN_SUIT, NOT_NOW],
])('a shape is refused %s', async (_, id, opType, code) => {
  // The row about beginning anew needs SUN to be worn; the others are refused regardless.
  role.state.transforms.current = SUN;
  expect(await player.refusal(ID.CS_HUASHEN_OP, { id, opType })).toBe(code);
});
