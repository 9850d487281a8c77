/** The garden: what its maps ask for, what bites in its waters, and where figures can walk. */
import { DOMParser } from '@xmldom/xmldom';
import { DOMAdapter } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { garden, gardenCtrl } from '#core/features';
import { GardenConst } from '#data/const/GardenConst';
import { ServerConst } from '#data/const/ServerConst';
import { garden as messages } from '#data/messages/garden/garden';
import type { Requests } from '#data/messages/Messages';
import { Group, TileMap } from '#engine';
import { GardenGround } from '#game/view/garden/map/GardenGround';
import { ALL_GATHERED, ALL_OPENED } from '#rules/conditions/garden';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { garden as feature } from '../../server/garden/garden.ts';
import type { Role } from '../../server/world/Role.ts';
import { readTable } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { CELL_KIND, FISHING_ACT, TASK_ACT } = GardenConst;
/**
 * Names and codes are paired by position, so a new refusal has to be added at the same place in
 * both lists.
 */
const [LACKING, NONE_LEFT, CANNOT_BE_CLAIMED, NOT_NOW, TASKS_FIRST, BOWL_IS_FULL, ALREADY_TAKEN] = [
  28, 100, 4103, 4155, 4230, 4231, 4119,
];
/**
 * Item ids, paired by position in the same way; owned() looks them up in the bag.
 */
const [WINE, KEY, BAIT, SCALES, POWER] = [40_364, 40_363, 40_365, 40_369, 40_362];

/**
 * One server and one player serve all server tests here. The role is taken from the server's own
 * world, so what a test writes into role.state is what the next request meets.
 */
const { server, player } = await serveVeteran();
const role = server.world.rolesOf('veteran')[0] as Role;

// The function returned here is run by vitest after the test and puts the copied state back. The
// copy has to be deep, because tests change nested objects such as the bag and the garden in
// place.
beforeEach(() => {
  const before = structuredClone(role.state);
  return () => Object.assign(role.state, before);
});

const [BY_GEM, POWER_OFFER] = [ID.CS_GARDEN_DIRECT_REWARD_BY_GEM, { directId: 9 }] as const;

/**
 * An item without an entry in the bag counts as none, so differences can be calculated without a
 * check.
 */
const owned = (item: number) => role.state.bag[item] ?? 0;
/**
 * The table is keyed by text. The id is added to each row as a number, because requests and
 * replies carry numbers.
 */
const eventsOf = (map: number) =>
  Object.entries(readTable('GARDEN_EVENT_FIG'))
    .filter(([, row]) => row.map === map)
    .map(([id, row]) => ({ ...row, id: Number(id) }));
/**
 * For acts that succeed: it waits for fresh fishing info. Acts that should fail go through
 * player.refusal instead.
 */
const act = async (opType: number, opParam = 0) => {
  await player.send(ID.CS_GARDEN_FISH_OP, { opType, opParam });
  return player.next(ID.SC_GARDEN_FISH_INFO);
};

// ---- the server

test.each([
  [1, 'its gate'],
  [1, 'its chest'],
  [2, 'its gate'],
  [2, 'its chest'],
])('all that map %i asks for can be done on it, and %s opens the way on', async (map, end) => {
  // The veteran becomes a beginner for this test. The beginner's state belongs to the feature and
  // is shared, so it is cloned before play can change it.
  Object.assign(role.state, structuredClone(feature.beginner));
  Object.assign(role.state.garden, { level: map, map });
  // Plenty of power, so that a walk through the whole map is not stopped by a lack of it.
  role.state.refills.gardenPower = { left: 1000, since: server.world.clock.now };
  const happen = async (eventId: number, eventParam = 0) => {
    await player.send(ID.CS_GARDEN_EVENT, { eventId, eventParam });
    return player.next(ID.SC_GARDEN_MAP_INFO);
  };
  const things = eventsOf(map);
  const gate = things.find(({ kind }) => kind === CELL_KIND.ENTER_MAP);
  // Each round takes the first event in table order that lies in an open area and has not yet
  // happened as often as its count says; with count 3 and 2 done it is taken once more. The list
  // of areas is read only once, before the first round, so a newly opened area is seen only if the
  // server adds it to this same array.
  for (const { areas } = role.state.garden; ; ) {
    const next = things.find(
      ({ area, count = 0, id, kind }) =>
        kind !== CELL_KIND.SHOP &&
        kind !== CELL_KIND.ENTER_MAP &&
        areas.includes(area) &&
        (role.state.garden.events[id] ?? 0) < count,
    );
    if (!next) break;
    // A BOX_3 chest is opened with the parameter 2, everything else with 0. A plain chest refuses
    // 2, as the table of refusals below shows.
    await happen(next.id, next.box === GardenConst.BOX.BOX_3 ? 2 : 0);
  }
  // This has to come before the tasks are claimed: everything on the map is done, and still the
  // gate stays shut until their rewards are taken.
  expect(await player.refusal(ID.CS_GARDEN_EVENT, { eventId: gate?.id ?? 0, eventParam: 0 })).toBe(
    TASKS_FIRST,
  );

  // The tasks also ask for things that no event of the map brings about. Items are made by a real
  // request, while the catches are written straight into the state.
  await player.send(ID.CS_GARDEN_MAKE, { itemNum: 10 });
  role.state.garden.deeds.fish = 15;
  // The list comes from a single reply, so a claim can't change what is being looped over. Each
  // claim is answered before the next is sent.
  for (const { id, progress } of (await player.next(ID.SC_GARDEN_MAP_INFO)).tasks) {
    expect(progress).toBeGreaterThan(0);
    await player.send(ID.CS_GARDEN_TASK, { opType: TASK_ACT.CLAIM, taskId: id });
    await player.next(ID.SC_GARDEN_MAP_INFO);
  }
  // Counted only now, so that keys from events and tasks don't mix with the two that finishing map
  // 1 brings.
  const keys = owned(KEY);
  // Both ends have to lead to the same result: walking through the gate, or claiming the reward of
  // the whole level.
  if (end === 'its gate') await player.send(ID.CS_GARDEN_EVENT, { eventId: gate?.id ?? 0, eventParam: 0 });
  else await player.send(ID.CS_GARDEN_TASK, { opType: TASK_ACT.CLAIM_LEVEL, taskId: 0 });
  const { events, finished, level } = await player.next(ID.SC_GARDEN_MAP_INFO);
  // Nobody is sent through the gate again.
  expect(events).toContainEqual({ id: gate?.id, count: gate?.count });
  // Finishing map 1 raises the level from 1 to 2. Map 2 is the last, so the level stays at 2 and
  // finished turns to 1 instead.
  expect({ finished, level }).toEqual(map === 1 ? { finished: 0, level: 2 } : { finished: 1, level: 2 });
  if (map === 1) expect(owned(KEY)).toBe(keys + 2);
});

const FREE_BOX = 221;
// Each row holds the rest of the test's name, the request, its fields, the expected code and,
// where the veteran's state would not lead to that refusal, a step that prepares it.
test.each<[string, keyof Requests, object, number, ((role: Role) => void)?]>([
  [
    'opens no mist without wine',
    ID.CS_GARDEN_EVENT,
    { eventId: 213, eventParam: 0 },
    LACKING,
    ({ state }) => (state.bag[WINE] = 0),
  ],
  ['knows one way to open a plain chest', ID.CS_GARDEN_EVENT, { eventId: FREE_BOX, eventParam: 2 }, NOT_NOW],
  ['lets nobody reach through the mist', ID.CS_GARDEN_EVENT, { eventId: 202, eventParam: 0 }, NOT_NOW],
  ['leads to no map that is not open', ID.CS_GARDEN_SWITCH_MAP, { mapId: 3 }, NOT_NOW],
  ['pays no task that is not done', ID.CS_GARDEN_TASK, { opType: 1, taskId: 201 }, CANNOT_BE_CLAIMED],
  ['makes no wine backwards', ID.CS_GARDEN_MAKE, { itemNum: -5 }, NOT_NOW],
  [
    'gives nothing that was not paid',
    ID.CS_GARDEN_DIRECT_RECHARGE_REWARD,
    { directId: 1 },
    CANNOT_BE_CLAIMED,
  ],
  [
    'sells no keys for jade',
    ID.CS_GARDEN_DIRECT_REWARD_BY_GEM,
    { directId: 1 },
    NOT_NOW,
    ({ state }) => (state.bag[KEY] = 0),
  ],
  [
    'sells power five times a day',
    ID.CS_GARDEN_DIRECT_REWARD_BY_GEM,
    { directId: 9 },
    NONE_LEFT,
    ({ state }) => (state.garden.bought[9] = 5),
  ],
  [
    'takes no rod for one that the player lacks',
    ID.CS_GARDEN_FISH_OP,
    { opType: FISHING_ACT.TAKE_ROD, opParam: 40_373 },
    NOT_NOW,
    ({ state }) => (state.bag[40_373] = 0),
  ],
  [
    'sells no fish that is not there',
    ID.CS_GARDEN_FISH_OP,
    { opType: FISHING_ACT.SELL, opParam: 0 },
    NOT_NOW,
  ],
  ['pays a first catch once', ID.CS_GARDEN_FISH_OP, { opType: FISHING_ACT.CLAIM, opParam: 2 }, ALREADY_TAKEN],
  [
    'lets nobody fish without bait',
    ID.CS_GARDEN_FISH_OP,
    { opType: FISHING_ACT.CAST, opParam: 0 },
    LACKING,
    ({ state }) => (state.bag[BAIT] = 0),
  ],
])('the server %s', async (_, request, fields, code, prepare) => {
  // The preparation must run before the wine is counted, since one of the rows empties the wine
  // itself.
  prepare?.(role);
  const wine = owned(WINE);
  // The rows type their fields as plain objects, so the compiler doesn't check them against the
  // request; a misspelt field would show up only as another code.
  expect(await player.refusal(request, fields as never)).toBe(code);
  // A refusal must cost nothing and give nothing. For the row that makes -5 items this shows that
  // the wine was not changed either way.
  expect(owned(WINE)).toBe(wine);
});

test('what was paid with money waits until it is taken, and power for jade comes at once', async () => {
  role.state.bag[KEY] = 0;
  // Paying for item 46_001 appears as the purchase with id 1. It is marked as bought and
  // claimable, but nothing has been handed over yet.
  expect(await payFor(server, player, 46_001)).toBe(true);
  expect((await player.next(ID.SC_GARDEN_DIRECT_RECHARGE)).purchases[0]).toEqual({
    id: 1,
    bought: 1,
    claimable: 1,
  });
  // Counted after the payment and before the claim, so the five keys can only come from the claim.
  const keys = owned(KEY);
  await player.send(ID.CS_GARDEN_DIRECT_RECHARGE_REWARD, { directId: 1 });
  // Claiming uses up claimable but leaves bought at 1, so the purchase still counts.
  expect((await player.next(ID.SC_GARDEN_DIRECT_RECHARGE)).purchases[0]).toMatchObject({
    bought: 1,
    claimable: 0,
  });
  expect(owned(KEY)).toBe(keys + 5);

  // Power bought for jade goes straight to the garden's power, which then reads 150. The number of
  // power items in the bag must stay the same.
  const inBag = owned(POWER);
  await player.send(ID.CS_GARDEN_DIRECT_REWARD_BY_GEM, { directId: 9 });
  expect(await player.next(ID.SC_GARDEN_MAP_INFO)).toMatchObject({ power: 150 });
  expect(owned(POWER)).toBe(inBag);
});

test('with the last chest no more keys are sold, and what grows there comes back on Monday', async () => {
  // This is the server's own garden object, not a copy, so leftOf() sees what the server changes
  // in its events later on.
  const { garden: own } = role.state;
  const events = eventsOf(2);
  // Counts the events that can still happen. One with count 3 is left at 2 and gone at 3; one
  // without a count is never left.
  const leftOf = () => events.filter(({ count = 0, id }) => (own.events[id] ?? 0) < count).length;
  // Every event of map 2 is set to its full count, so nothing is left, and grownAt is set to now,
  // so that nothing is due to grow back yet.
  Object.assign(own, {
    finished: true,
    grownAt: server.world.clock.now,
    events: Object.fromEntries(events.map(({ count = 0, id }) => [id, count])),
  });
  role.state.bag[KEY] = 0;
  const order = { channelId: '', orderInfo: JSON.stringify({ itemId: 46_001 }) };
  // Both ways of buying are closed, each with its own reason: paying money for keys because all is
  // opened, and jade for power because all is gathered.
  expect(await player.refusal(ID.CS_RECHARGE, order)).toBe(ALL_OPENED);
  expect(await player.refusal(BY_GEM, POWER_OFFER)).toBe(ALL_GATHERED);

  server.switches.clock({ weekday: 1, time: '08:00' });
  // No request is sent between the change of the clock and this count, so the things must come
  // back with the clock itself.
  expect(leftOf()).toBeGreaterThan(5);
  await player.send(BY_GEM, POWER_OFFER);
  // The same item that was refused with ALL_OPENED can be paid for again.
  expect(await payFor(server, player, 46_001)).toBe(true);
});

test('a fish is sold by its weight, or lives on in a bowl as long as there is room', async () => {
  // The server draws its luck from Math.random in this same process. A fixed 0.5 makes each cast
  // with the same state bring the same fish, which the record check below relies on.
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const { fishId, records, weight } = await act(FISHING_ACT.CAST);
  // The veteran may already hold a heavier record, so the record is only required to be no lighter
  // than this catch.
  expect(records.find(({ id }) => id === fishId)?.weight).toBeGreaterThanOrEqual(weight);
  // As long as a fish is on the hook, no new cast is allowed; it has to be sold or kept first.
  expect(await player.refusal(ID.CS_GARDEN_FISH_OP, { opType: FISHING_ACT.CAST, opParam: 0 })).toBe(NOT_NOW);
  const scales = owned(SCALES);
  expect(await act(FISHING_ACT.SELL)).toMatchObject({ fishId: 0 });
  // The price is per unit of weight: at a price of 2, a fish of 1500 would bring 3000 scales. Id
  // and weight come from the cast, because the reply to the sale already says fishId 0.
  expect(owned(SCALES)).toBe(scales + weight * (readTable('GARDEN_FISH_FIG')[fishId]?.price[1] ?? 0));

  // The record is set one above the weight that the fixed luck brings. If the fish weighs 1500,
  // the record of 1501 must survive the lighter catch. A single entry in the reply also shows that
  // the same kind of fish bit.
  role.state.fishing.records = [{ id: fishId, weight: weight + 1, claimed: 0 }];
  expect((await act(FISHING_ACT.CAST)).records).toMatchObject([{ weight: weight + 1 }]);

  const before = role.state.fishing.bowlFish.length;
  // Replaces the fish just caught by a known one, so that keeping it doesn't depend on luck.
  role.state.fishing.hooked = { id: 12, weight: 1500 };
  expect((await act(FISHING_ACT.KEEP)).bowlFish).toHaveLength(before + 1);
  // Two more fish fill the bowl up to its limit for this player, three above where it began. The
  // next one on the hook must then be refused.
  for (let fish = 0; fish < 2; fish++)
    role.state.fishing.bowlFish.push({ uid: 90 + fish, id: 12, weight: 1 });
  role.state.fishing.hooked = { id: 12, weight: 1500 };
  expect(await player.refusal(ID.CS_GARDEN_FISH_OP, { opType: FISHING_ACT.KEEP, opParam: 0 })).toBe(
    BOWL_IS_FULL,
  );
  random.mockRestore();
});

test('nothing bites, or the rod is too weak: the bait is gone', async () => {
  // A fish left on the hook would have the cast refused before any luck is drawn.
  role.state.fishing.hooked = null;
  const bait = owned(BAIT);
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.999);
  for (const [luck, code] of [
    [0.999, GardenConst.FISHING_FAIL.NONE],
    [0, GardenConst.FISHING_FAIL.EXCEED],
  ] as const) {
    // The third draw decides here: 0.999 ends with NONE and 0 with EXCEED, while the first two
    // stay at 0.999. Adding or reordering draws in the server's cast would shift these values.
    random.mockReturnValueOnce(0.999).mockReturnValueOnce(0.999).mockReturnValueOnce(luck);
    await player.send(ID.CS_GARDEN_FISH_OP, { opType: FISHING_ACT.CAST, opParam: 0 });
    expect(await player.next(ID.SC_GARDEN_FISH_FAIL)).toEqual({ code });
  }
  random.mockRestore();
  // Each of the two failed casts costs one bait.
  expect(owned(BAIT)).toBe(bait - 2);
});

// ---- the client

type MapInfo = Parameters<typeof blank<typeof messages.SC_GARDEN_MAP_INFO>>[1];
/**
 * Starts the client alone, without the server used above. What tell() leaves out is filled in by
 * blank(), so a test names only the fields it is about; it can be called again to play a later
 * reply.
 */
function enterGarden(info?: MapInfo) {
  const game = startPlay();
  const tell = (fields: MapInfo) =>
    game.reply(ID.SC_GARDEN_MAP_INFO, blank(messages.SC_GARDEN_MAP_INFO, fields));
  if (info) tell(info);
  return { game, tell };
}

test('before the server has told anything, the garden is at its beginning', () => {
  enterGarden();
  const { length } = garden().levelTasks();
  expect([
    garden().gardenLevel(),
    garden().currentMap(),
    garden().powerAmount(),
    garden().bowlLevel(),
  ]).toEqual([1, 1, 0, 1]);
  // The six tasks are there without any word from the server, while the dot and the events wait
  // for it.
  expect([length, garden().hookedFish(), garden().hasEntryRedDot(), garden().isEventShown(101)]).toEqual([
    6,
    null,
    false,
    false,
  ]);
});

test('rewards of tasks call for the player, and then that of the whole map', () => {
  const { game, tell } = enterGarden();
  // Gives tasks 101 and 102 the same state and progress. A progress of 1 is too little for either,
  // and the default of 99 is enough.
  const tasks = (state: number, progress = 99) => [101, 102].map(id => ({ id, progress, state }));
  const calls = (fields: MapInfo) => {
    tell(fields);
    return garden().hasEntryRedDot();
  };
  expect(calls({ level: 1, tasks: tasks(0, 1) })).toBe(false);
  expect(calls({ level: 1, tasks: tasks(0) })).toBe(true);
  expect(
    garden()
      .levelTasks(1)
      .map(({ id }) => id)
      .slice(0, 2),
  ).toEqual([101, 102]);
  // With state 4 both tasks count as claimed, as the label below shows with 2 done. The dot stays,
  // now for the reward of the whole map, and goes out only once advanced is 1.
  expect(calls({ level: 1, tasks: tasks(4) })).toBe(true);
  const { countLbl } = game.open('GARDEN_TASK_VIEW', 1).levelGrp;
  expect(countLbl.text).toBe(`已完成 2/${garden().levelTasks(1).length}`);
  expect(calls({ level: 1, advanced: 1, tasks: tasks(4) })).toBe(false);
  // The last reply still says level 1. With advanced set, the client already counts map 1 as
  // finished and the garden as level 2.
  expect([garden().gardenLevel(), garden().isMapFinished(1), garden().isMapFinished(2)]).toEqual([
    2,
    true,
    false,
  ]);
});

test('what is done is not asked for again, and ids may come as texts', () => {
  const [item] = eventsOf(1).filter(({ kind }) => kind === CELL_KIND.ITEM);
  const id = item?.id ?? 0;
  // The count is one short of full, so exactly one more trigger is allowed.
  const { game, tell } = enterGarden({
    level: 1,
    areas: [1],
    events: [{ id, count: (item?.count ?? 0) - 1 }],
  });
  // The id goes in as text, but the request expected below carries it as a number.
  gardenCtrl().triggerEvent(`${id}`);
  tell({ level: 1, areas: [1], events: [{ id, count: item?.count ?? 0 }] });
  // The count is now full, so this call must send nothing; the list below would otherwise hold two
  // requests.
  gardenCtrl().triggerEvent(id);
  gardenCtrl().makeItem(0);
  expect(game.sent(ID.CS_GARDEN_EVENT)).toEqual([{ eventId: id, eventParam: 0 }]);
  expect(game.sent(ID.CS_GARDEN_MAKE)).toEqual([]);
});

/** Three cells by three of 100 points; the last column is blocked, and a chest stands in the first cell. */
function ground(event: number): GardenGround {
  // Has pixi parse XML with xmldom. It must be set before the TileMap is given its text.
  DOMAdapter.get().parseXML = text => new DOMParser().parseFromString(text, 'text/xml');
  const map = new TileMap(
    `<map width="4" height="3" tilewidth="100" tileheight="100">
      <layer name="blocked"><data encoding="csv">0,0,0,1,0,0,0,1,0,0,0,1</data></layer>
      <objectgroup name="events"><object id="1" type="${event}" x="10" y="90" width="80" height="60"/></objectgroup>
    </map>`,
    'map.tmx',
    { width: 0, height: 0 },
  );
  new Group().addChild(map);
  return new GardenGround(map);
}

test('figures slide along walls, walk around things, and keep away from the edges', () => {
  startPlay();
  const chest = eventsOf(1).find(({ kind }) => kind === CELL_KIND.BOX)?.id ?? 0;
  const land = ground(chest);
  const from = (x: number, y: number, dx: number, dy: number) => land.stepFrom({ x, y }, { x: dx, y: dy });
  expect(from(150, 150, 2, 2)).toEqual({ x: 152, y: 152 });
  // The blocked column begins at x 300. A step to 301 is refused, so x stays at 299 while y still
  // moves from 150 to 152.
  expect(from(299, 150, 2, 2)).toEqual({ x: 299, y: 152 });
  // With no movement along y there is nothing left to slide, so there is no step at all.
  expect(from(299, 150, 3, 0)).toBeNull();
  // The ground is 300 high and figures stay 50 away from its edge, so a step from 249 to 252 is
  // cut short at 250.
  expect(from(50, 249, 0, 3)).toEqual({ x: 50, y: 250 });
  // The chest reaches from x 10 to 90. A step from 91 would end at 88, inside it, and is refused;
  // one from 95 ends at 92, just outside.
  expect([from(91, 60, -3, 0), from(95, 60, -3, 0)]).toEqual([null, { x: 92, y: 60 }]);
  const [object] = land.events;
  // Once the chest is gone, the step that was refused above goes through.
  if (object) land.remove(object);
  expect(from(91, 60, -3, 0)).toEqual({ x: 88, y: 60 });
});
