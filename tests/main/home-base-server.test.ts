/*
 * Plays the home base against a server running in the same process: buildings, mines, garrison,
 * workshops, formations and techniques. A fresh server and a client entered as the veteran are
 * made for each test. Tests prepare a case by writing to client.state, which the server's answers
 * then reflect, so no long play is needed to reach it. After that they send a request and either
 * wait for the reply with next() or expect a refusal(). Work that takes time is brought to its end
 * by moving the server's clock to midnight.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { BuildConst } from '#data/const/BuildConst';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { GameClient } from '#tests/server/GameClient';
import { tables as buildings } from '../../data/tables/build/buildings.ts';
import { tables as workshops } from '../../data/tables/build/workshops.ts';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { heroesOf, powerOf, sharesOf } from '../../server/hero/HeroRoster.ts';
import type { Piece } from '../../server/shop/BagChange.ts';
import { readRow } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { ACADEMY, ARCHAEOLOGY, HIRE, MAIN, RES_1, RES_2, TECHNOLOGY } = BuildConst.BUILD_KIND;
const [WATER, POINTS] = [1021, 1022];
const MINUTE = 60_000;
const MONTH_CARD = 3001;
/** Five minutes for the main building, and for the garrison. */
const [MAIN_HELP, GARRISON_HELP] = [202_501, 202_510];

let server: GameServer;
/**
 * One test puts a second client here; the helpers below read the variable at each call and so
 * follow it.
 */
let client: GameClient;

beforeEach(async () => {
  server = await startServer({ root: 'dist', log: () => {} });
  client = new GameClient(server);
  await client.enter('veteran', 8);
});
afterEach(async () => {
  await server.close();
});

const role = () => server.world.findRole(client.state.id);
/**
 * An item that the bag does not hold counts as 0, which keeps differences before and after a
 * request valid.
 */
const owned = (item: number) => client.state.bag[item] ?? 0;
/**
 * Gives only the first building of the update, or undefined if it is empty, which is why callers
 * use ?. on it.
 */
const changed = async () => (await client.next(ID.SC_BUILD_UPDATE_LISTDATA)).buildings[0];

test('work on a building takes its price and its time, and keeps others waiting', async () => {
  // Row 9 holds what it takes to go from level 9 to 10. While the work runs, the building still
  // reports level 9.
  const { cost, duration } = buildings.DONGFU_ZHANZHEN_FIG[9] ?? { duration: 0 };
  const water = owned(WATER);
  const power = powerOf(role());
  await client.send(ID.CS_BUILD_LVLUP, { build_id: HIRE });
  const { endTime = 0, level } = (await changed()) ?? {};
  expect([level, water - owned(WATER)]).toEqual([9, cost?.[0]?.[1]]);
  // endTime and duration are in seconds, the clock in milliseconds. Taking the duration off the
  // end gives the start, which must be now to within three seconds, to allow for rounding and the
  // time the messages take.
  expect(Math.abs(1000 * (endTime - duration) - server.world.clock.now)).toBeLessThan(3000);
  await client.refusal(ID.CS_BUILD_LVLUP, { build_id: ACADEMY });
  // The card allows a second work beside the first. It only has to be valid at this moment, so a
  // minute is enough; the request for MAIN then shows that a third is still refused.
  client.state.monthCards = { [MONTH_CARD]: { endsAt: server.world.clock.now + MINUTE, takenAt: 0 } };
  await client.send(ID.CS_BUILD_LVLUP, { build_id: ACADEMY });
  expect(await changed()).toMatchObject({ type: ACADEMY });
  await client.refusal(ID.CS_BUILD_LVLUP, { build_id: MAIN });

  server.switches.clock({ time: '00:00' });
  // The hall that was begun first is told of first. An endTime of 0 means that no work is going
  // on.
  expect(await changed()).toMatchObject({ type: HIRE, level: 10, endTime: 0 });
  // power was taken before the work began, so this shows that the finished level counts towards
  // strength.
  expect(powerOf(role())).toBeGreaterThan(power);
});

test('items shorten the work on their own building only, and may end it', async () => {
  // A low level keeps the work short: two items of five minutes each must be enough to end it.
  client.state.buildings[MAIN] = { level: 2, doneAt: 0 };
  await client.send(ID.CS_BUILD_LVLUP, { build_id: MAIN });
  const before = await changed();
  const help = (item: number, count: number) => ({ buildId: MAIN, itemTid: [item], itemNum: [count] });
  // The building and the post of the garrison have items of their own; time for one is not
  // accepted for the other.
  await client.refusal(ID.CS_REDUCE_BUILDCD_REQUEST, help(GARRISON_HELP, 1));
  await client.refusal(ID.CS_REDUCE_BUILDCD_REQUEST, help(MAIN_HELP, -1));
  await client.send(ID.CS_REDUCE_BUILDCD_REQUEST, help(MAIN_HELP, 1));
  // One item takes 300 seconds off the end, exactly, since both times come from the server.
  expect((before?.endTime ?? 0) - ((await changed())?.endTime ?? 0)).toBe(300);
  await client.send(ID.CS_REDUCE_BUILDCD_REQUEST, help(MAIN_HELP, 1));
  expect(await changed()).toMatchObject({ level: 3, endTime: 0 });
  // The time at which the work would have ended passes here. The level must stay at 3, not rise
  // again for work that the items have already ended.
  server.switches.clock({ time: '00:00' });
  expect(client.state.buildings[MAIN]?.level).toBe(3);
});

test('buildings wait for the main building, and end with their last level', async () => {
  // The veteran could raise HIRE in the first test; with the main building at level 1 the same
  // request is refused.
  client.state.buildings[MAIN] = { level: 1, doneAt: 0 };
  await client.refusal(ID.CS_BUILD_LVLUP, { build_id: HIRE });
  client.state.buildings[RES_1] = { level: 16, doneAt: 0 };
  await client.refusal(ID.CS_BUILD_LVLUP, { build_id: RES_1 });
});

test('mines bring water and spirit by the minute, all at once, and nothing for those who come again', async () => {
  const { now } = server.world.clock;
  const kinds = Object.keys(client.state.mines).map(Number);
  // A mine keeps the time from which its yield counts. Setting all of them to now empties them, so
  // that only the two set back below have something to give.
  for (const kind of kinds) client.state.mines[kind] = now;
  client.state.mines[RES_1] = now - 60 * MINUTE;
  client.state.mines[RES_2] = now - 30 * MINUTE;
  const [[, anHour] = [0, 0]] = buildings.DONGFU_YAOYUAN_FIG['1_9']?.output ?? [];
  const before = [owned(WATER), owned(POINTS)];
  // The first request already reaps all the mines. The later ones go through without a refusal but
  // must add nothing.
  for (const kind of kinds) await client.send(ID.CS_BUILD_REAP, { build_id: kind });
  await client.next(ID.SC_PLAYER_ATTR);
  expect(await changed()).toMatchObject({ type: RES_1, state: 1 });
  // Both mines give water at the same rate: 60 minutes bring one hour's worth and 30 minutes half
  // of it. At 400 an hour that is 400 + 200 = 600.
  expect(owned(WATER) - (before[0] ?? 0)).toBe(1.5 * anHour);
  expect(owned(POINTS)).toBeGreaterThan(before[1] ?? 0);
  // No list of gains may be shown, neither for the first reaping nor for the empty ones.
  expect(client.replies.filter(({ id }) => id === ID.SC_BAG_SHOW_GETTED_ITEMS)).toEqual([]);
  server.switches.clock({ time: '00:00' });
  // The state goes from 1, just reaped, to 2 once there is a yield again.
  expect(await changed()).toMatchObject({ type: RES_1, state: 2 });
});

test('who has come far enough learns formations at once, or at the next entry, and is told what they make of him', async () => {
  // Looks through all replies so far and gives the last strength told to this client, or undefined
  // if there was none.
  const told = () =>
    client.replies
      .flatMap(({ id, record }) => (id === ID.SC_PLAYER_ATTR ? (record as Replies[typeof id]).changes : []))
      .findLast(({ id }) => id === PlayerConst.PROPERTY.PRO_PLAYER_FIGHT)?.value;
  client.state.formations.all = [];
  // An ordinary request is enough to make the server look for formations that are due, so a player
  // need not enter again.
  await client.send(ID.CS_GET_GUAJI_INFO, {});
  await client.next(ID.SC_FORMATION_UPDATE);
  expect(client.state.formations.all).not.toEqual([]);

  client.state.formations.all = [];
  // The second entry takes the other path to the formations. Replacing client also means that
  // told() sees only the replies to this entry.
  client = new GameClient(server);
  await client.enter('veteran', 8);
  expect(client.state.formations.all).not.toEqual([]);
  expect(told()).toBe(powerOf(role()));
});

test('a hero of the garrison lends its strength, grows there, and cannot be used up', async () => {
  client.state.garrison = {};
  const spares = heroesOf(role()).filter(({ level }) => level === 1);
  // Relies on the order of the veteran's spare heroes: the second is of the same kind as the
  // first, the fourth is of another kind. The third is passed over.
  const [first, twin, , other] = spares.map(({ instanceId }) => instanceId) as [
    number,
    number,
    number,
    number,
  ];
  const place = { id: first, pos: 1 };
  const { HP } = HeroConst.ATTR;
  // The health that the first hero of the roster draws from the garrison; other attributes are
  // left out of the sum.
  const gained = () => {
    const shares = heroesOf(role())
      .slice(0, 1)
      .flatMap(leader => sharesOf(role(), leader, 1));
    return shares.reduce((sum, [attr, value]) => sum + (attr === HP ? value : 0), 0);
  };
  const before = gained();
  const garrison = async () => (await client.next(ID.SC_ZHANZHEN_HEROLIST_DATA)).heroes;
  await client.send(ID.CS_HERO_SHANG_ZHEN, place);
  const guards = await garrison();
  expect(guards).toMatchObject([{ ...place, heroes: [{ heroData: { level: 1 } }] }]);
  const health = guards[0]?.heroes[0]?.attributes.find(({ attrId }) => attrId === HP)?.value ?? 0;
  // A guard lends 13 percent of its health. The precision of -1 allows a difference of less than
  // 5, as shares are rounded: with 1000 health, 126 to 134 would pass.
  expect(gained() - before).toBeCloseTo(0.13 * health, -1);
  // Neither twice, nor a second one of a kind, nor on a closed post.
  await client.refusal(ID.CS_HERO_SHANG_ZHEN, { id: first, pos: 2 });
  await client.refusal(ID.CS_HERO_SHANG_ZHEN, { id: twin, pos: 2 });
  // This hero is of another kind and not yet placed, so only the closed post can be the reason.
  await client.refusal(ID.CS_HERO_SHANG_ZHEN, { id: other, pos: 10 });
  // A hero on a post can be neither taken apart nor raised by the usual request; the garrison has
  // its own request for levels.
  await client.refusal(ID.CS_FORGE_ACT, { type: PackageConst.RESOLVE_KIND.HERO_RESOLVE, ids: [first] });
  await client.refusal(ID.CS_HERO_LEVELUP, { id: first, type: 0 });

  await client.send(ID.CS_HERO_SHANGZHENG_UPLEVEL_REQUEST, { ...place, costId: 0, type: 3 });
  expect((await garrison())[0]?.heroes[0]?.heroData.level).toBe(2);

  const { TYPE_RIDE } = PackageConst.ITEM_TYPE;
  const mount = client.state.pieces.all.find(({ itemId }) => readRow('ITEM', itemId)?.type === TYPE_RIDE);
  const { uid = 0 } = mount ?? {};
  // Follows the uid of the first mount to the end of the test, even after the other one has taken
  // its place.
  const inBag = () => client.state.pieces.all.some(piece => piece.uid === uid);
  const gear = { id: first, heroPos: 1, mountId: uid, mountPos: 0, type: 1 };
  await client.send(ID.CS_HERO_SHANGZHENG_MOUNT_REQUEST, gear);
  expect([(await garrison())[0]?.mounts.length, inBag()]).toEqual([1, false]);

  // Another one takes over what was worked into it, as in the line-up.
  Object.assign(mount?.info ?? {}, { level: 5 });
  // The same item at level 0, so that a level of 5 in the reply can only have come from the mount
  // it replaces.
  const fresh: Piece = { uid: 77, itemId: mount?.itemId ?? 0, info: { level: 0 } };
  client.state.pieces.all.push(fresh);
  await client.send(ID.CS_HERO_SHANGZHENG_MOUNT_REQUEST, { ...gear, mountId: fresh.uid });
  const { level } = (await garrison())[0]?.mounts[0]?.propInfo.equipInfo ?? {};
  // The replaced mount returns to the bag and its level stays with the post.
  expect([level, inBag()]).toEqual([5, true]);
  await client.send(ID.CS_HERO_XIAZHEN, place);
  // The list is empty once the only guard has left, and the first mount is still in the bag.
  expect([await garrison(), inBag()]).toEqual([[], true]);
});

test('a term in a workshop brings experience in time, or at once for jade', async () => {
  const buy = { type: 1, year: 1 };
  await client.send(ID.CS_SHUGE_UPREQUEST, buy);
  expect((await client.next(ID.SC_SHUGELIST)).workshops[0]).toMatchObject({ exp: 0, termKind: 1 });
  // A workshop takes one term at a time.
  await client.refusal(ID.CS_SHUGE_UPREQUEST, buy);
  server.switches.clock({ time: '00:00' });
  // The experience is paid when the term ends, and a termEndTime of 0 says that the workshop is
  // free again.
  expect((await client.next(ID.SC_SHUGELIST)).workshops[0]).toMatchObject({ exp: 100, termEndTime: 0 });

  await client.send(ID.CS_SHUGE_UPREQUEST, { type: 1, year: 2 });
  await client.next(ID.SC_SHUGELIST);
  const jade = owned(1001);
  await client.send(ID.CS_FINISH_SHUGE_UPREQUEST, { type: 1 });
  // The second kind of term is worth 1000, on top of the 100 from before. Paying 200 jade brings
  // it at once and in full.
  expect((await client.next(ID.SC_SHUGELIST)).workshops[0]).toMatchObject({ exp: 1100, termEndTime: 0 });
  expect(jade - owned(1001)).toBe(200);
  // With no term running there is nothing to finish, so no jade can be spent.
  await client.refusal(ID.CS_FINISH_SHUGE_UPREQUEST, { type: 1 });
});

test('workshops make what their level allows, by their own prices', async () => {
  const order = (entry: number, num: number) => ({
    dl_item_tid: 99,
    df_item_tid: entry,
    dy_item_tid: 1001,
    num,
  });
  const { cost, productId } = workshops.DONGFU_SHUGELIANDIAN_FIG[1] ?? { cost: [], productId: 0 };
  // The product comes first and the materials after it; the sums below depend on that order.
  const before = [productId, ...cost.map(([item]) => item)].map(owned);
  expect(await client.gains(ID.CS_START_REFINE_REQUEST, order(1, 3))).toEqual([[productId, 3]]);
  // Three pieces add 3 of the product and take three times each material. A cost of 2 of an item
  // gives -6 for it.
  const after = [3, ...cost.map(([, count]) => -3 * count)].map((more, i) => (before[i] ?? 0) + more);
  expect([productId, ...cost.map(([item]) => item)].map(owned)).toEqual(after);
  const high = Object.entries(workshops.DONGFU_SHUGELIANDIAN_FIG).find(([, { level }]) => level > 4);
  // In turn: a recipe above the workshop's level, a count of zero, a count that is too high, and a
  // recipe that does not exist.
  for (const bad of [order(Number(high?.[0]), 1), order(1, 0), order(1, 201), order(9999, 1)]) {
    await client.refusal(ID.CS_START_REFINE_REQUEST, bad);
  }
  const forge = { type: PackageConst.RESOLVE_KIND.TRANS_MAKE1, ids: [1] };
  expect(await client.gains(ID.CS_FORGE_ACT, forge)).toEqual([
    [workshops.DONGFU_SHUGELIANQI_FIG[1]?.productId, 1],
  ]);
  await client.refusal(ID.CS_FORGE_ACT, { ...forge, type: PackageConst.RESOLVE_KIND.TRANS_MAKE2 });
});

test('formations are learnt with the building, raised and used; techniques and spirit wait for theirs', async () => {
  client.state.formations = { current: 0, all: [] };
  client.state.buildings[ARCHAEOLOGY] = { level: 5, doneAt: 0 };
  await client.send(ID.CS_DONGFU_REQUEST, {});
  // Building level 5 brings several formations at once, and their ids have a gap: 4 is not among
  // them.
  const learnt = (await client.next(ID.SC_FORMATION_UPDATE)).items.map(({ id }) => id);
  expect(learnt).toEqual([1, 2, 3, 5, 6]);
  await client.send(ID.CS_FORMATION_LEVEL_UP, { id: 2 });
  // The reply holds only the formation that changed, not the whole list.
  expect((await client.next(ID.SC_FORMATION_UPDATE)).items).toEqual([{ id: 2, level: 2 }]);
  // Formation 8 was not among those learnt above.
  await client.refusal(ID.CS_FORMATION_USE, { id: 8 });
  const power = powerOf(role());
  await client.send(ID.CS_FORMATION_USE, { id: 2 });
  await client.next(ID.SC_PLAYER_ATTR);
  expect(powerOf(role())).toBeGreaterThan(power);

  const book = { type: 1, item_tid: 220_011 };
  await client.send(ID.CS_GONGFA_UPSTEP_REQUEST, book);
  expect(await client.next(ID.SC_GONGFA_UPSTEP)).toEqual({ type: 1, itemId: 220_011, level: 4 });
  const study = async () => {
    await client.send(ID.CS_GONGFA_TUPO_REQUEST, book);
    // The strength is read only after this reply, when the request has been dealt with.
    await client.next(ID.SC_DONGFU_DATA);
    return powerOf(role());
  };
  const afterOne = await study();
  expect(await study()).toBeGreaterThan(afterOne);
  // Lowering the building closes the step that has just worked with the same book.
  client.state.buildings[ACADEMY] = { level: 1, doneAt: 0 };
  await client.refusal(ID.CS_GONGFA_UPSTEP_REQUEST, book);
  client.state.buildings[TECHNOLOGY] = { level: 1, doneAt: 0 };
  await client.refusal(ID.CS_JULINGCHI_UPSTEP_REQUEST, { type: 1 });
});

test('the highest building opens the last step of spirit', async () => {
  const { buildings: own, spiritSteps } = client.state;
  // Takes the number of rows as the highest level, which holds as long as the table has one row
  // for each level from 1 up.
  own[TECHNOLOGY] = { level: Object.keys(buildings.DONGFU_JULINGCHI_UP_FIG).length, doneAt: 0 };
  // More than enough, so that the refusal at the end comes from the last step and not from the
  // price.
  client.state.bag[POINTS] = 10_000_000;
  spiritSteps[1] = 49;
  await client.send(ID.CS_JULINGCHI_UPSTEP_REQUEST, { type: 1 });
  expect(await client.next(ID.SC_JULINGCHI_UPSTEP)).toEqual({ type: 1, level: 50 });
  await client.refusal(ID.CS_JULINGCHI_UPSTEP_REQUEST, { type: 1 });
});
