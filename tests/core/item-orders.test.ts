/** Using, selling, composing and melting things at the local server: done whole, or not at all. */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { SPIRIT_FLASK, SPIRIT_WATER } from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { GameClient } from '#tests/server/GameClient';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { itemRecord } from '../../server/shop/BagChange.ts';
import type { RoleState } from '../../server/world/Role.ts';

/**
 * One code for several reasons: a thing that does not open, a choice that does not exist, a count
 * that is not allowed.
 */
const CANNOT_BE_USED = 4115;

const ID = ServerConst.MESSAGE_ID;
const { TYPE_EQUIP, TYPE_PROP } = PackageConst.BAG_KIND;
const { EQUIP_REBORN, EQUIP_RESOLVE } = PackageConst.RESOLVE_KIND;

/** Where the veteran plays. */
const OLD = 8;
const [COIN, IRON, GRAIN, PURSE, KIT, MAP, BOX, CAMP_CARD, SWORD] = [
  1002, 1010, 200101, 200104, 200105, 210001, 210002, 209902, 300051,
];

let server: GameServer;
let client: GameClient;
let role: RoleState;

// Each test gets a server and a veteran of its own, so the counts in the bag begin the same. The
// role is the live state on the server and shows changes without being fetched again.
beforeEach(async () => {
  server = await startServer({ root: 'dist', log: () => {} });
  client = new GameClient(server);
  await client.enter('veteran', OLD);
  role = client.state;
});
afterEach(() => server.close());

/**
 * The cast holds for items of which the veteran has two pieces, the untouched one first. Once both
 * are gone the list is empty, which the melting test relies on.
 */
const plainAndWorked = (itemId: number) =>
  role.pieces.all.filter(piece => piece.itemId === itemId).map(({ uid }) => uid) as [number, number];

test('things that can be opened give all that is in them, or what the player chooses', async () => {
  // The pos is the player's choice among the contents, counted from 1; 0 means that none was made.
  const use = (sysId: number, count: number, pos = 0) => ({ sysId, count, pos });
  const USE = ID.CS_BAG_USE_BY_SYSID;
  // A purse gives 60 * 2360 = 141,600 coins, so three give 424,800.
  expect(await client.gains(USE, use(PURSE, 3))).toEqual([[COIN, 3 * 60 * 2360]]);
  expect(await client.gains(USE, use(SPIRIT_FLASK, 2))).toEqual([[SPIRIT_WATER, 1000]]);
  // Two boxes opened with the second choice give two things each.
  expect(await client.gains(USE, use(BOX, 2, 2))).toEqual([[200229, 4]]);
  expect([role.bag[PURSE], role.bag[BOX]]).toEqual([996, 997]);
  // Counts all pieces of the role, not swords alone. The kit then adds two to it.
  const swords = role.pieces.all.length;
  expect(await client.gains(USE, use(KIT, 1))).toHaveLength(4);
  expect(role.pieces.all.length).toBe(swords + 2);

  // In order: no choice, a choice out of range, two kits at once, a negative count, a thing that
  // cannot be opened and an id that is no item here.
  for (const request of [
    use(BOX, 1),
    use(BOX, 1, 9),
    use(KIT, 2),
    use(PURSE, -1),
    use(GRAIN, 1),
    use(7, 1),
  ]) {
    expect(await client.refusal(USE, request)).toBe(CANNOT_BE_USED);
  }
  // The count alone is at fault here: 996 purses are left, and the answer is the code for a
  // shortage.
  expect(await client.refusal(USE, use(PURSE, 1000))).toBe(28);
});

test('a card takes the role to another people', async () => {
  // With this card pos names the people to join, and the one the role already belongs to is
  // refused.
  expect(await client.refusal(ID.CS_BAG_USE_BY_SYSID, { sysId: CAMP_CARD, count: 1, pos: role.camp })).toBe(
    CANNOT_BE_USED,
  );
  await client.send(ID.CS_BAG_USE_BY_SYSID, { sysId: CAMP_CARD, count: 1, pos: 3 });
  expect((await client.next(ID.SC_PLAYER_BASE_DATA)).figureClass).toBe(3);
  // The change reaches the heroes as well: the first in the list now has the configuration that
  // goes with the new people.
  expect((await client.next(ID.SC_HERO_FIGHT_LIST)).heroes[0]?.heroData.configId).toBe(52_031);
});

test('pieces make whole things, in whole sets only', async () => {
  const compose = (...pieces: [id: number, count: number][]) => ({
    ids: pieces.map(([uid, count]) => ({ uid, count, pos: 0 })),
  });
  const COMPOSE = ID.CS_BAG_PROP_USE_BY_ID_LIST;
  // Ten maps make one box, so 20 of 999 maps leave 979 and raise the boxes from 999 to 1001.
  await client.send(COMPOSE, compose([MAP, 20]));
  const { changed } = await client.next(ID.SC_BAG_DATA_UPDATE);
  expect(changed.map(({ itemId, count }) => [itemId, count])).toEqual([
    [MAP, 979],
    [BOX, 1001],
  ]);
  // 25 maps are no whole number of sets, the second order mixes two things, and the third is
  // empty.
  for (const request of [compose([MAP, 25]), compose([MAP, 10], [GRAIN, 1]), compose([MAP, 0])]) {
    expect(await client.refusal(COMPOSE, request)).toBe(4112);
  }
  // Either entry alone would be covered by the 979 maps. The counts of the same thing are added up
  // first, and 1000 is too many.
  expect(await client.refusal(COMPOSE, compose([MAP, 500], [MAP, 500]))).toBe(28);
});

test('merchants buy what has a price, and nothing that has been worked on', async () => {
  const SELL = ID.CS_BAG_PROP_SELL_BY_ID;
  // Sells the whole stock at 10 coins apiece, so the next order for a single one fails for want of
  // grain.
  expect(await client.gains(SELL, { type: TYPE_PROP, id: itemRecord(GRAIN).uid, count: 999 })).toEqual([
    [COIN, 9990],
  ]);
  expect(await client.refusal(SELL, { type: TYPE_PROP, id: itemRecord(GRAIN).uid, count: 1 })).toBe(28);
  const [plain, worked] = plainAndWorked(320003);
  const { TYPE_MOUNT } = PackageConst.BAG_KIND;
  // Worked on means refused, whatever the price. The plain piece goes for 108,000 and, once sold,
  // can no longer be found, which is a different code.
  expect(await client.refusal(SELL, { type: TYPE_MOUNT, id: worked, count: 1 })).toBe(4114);
  expect(await client.gains(SELL, { type: TYPE_MOUNT, id: plain, count: 1 })).toEqual([[COIN, 108_000]]);
  expect(await client.refusal(SELL, { type: TYPE_MOUNT, id: plain, count: 1 })).toBe(4112);
});

test('melted equipment leaves iron and all that was put into it', async () => {
  const [plain, worked] = plainAndWorked(SWORD);
  // One unknown id refuses the whole order. The plain sword is still there for the next order.
  expect(await client.refusal(ID.CS_FORGE_ACT, { type: EQUIP_RESOLVE, ids: [plain, 5] })).toBe(4113);
  // The plain sword is named twice but melted once, as the list of removed pieces shows below.
  const gains = await client.gains(ID.CS_FORGE_ACT, { type: EQUIP_RESOLVE, ids: [plain, worked, plain] });
  expect(gains).toContainEqual([IRON, 180]);
  // The costs of stars 0 to 3.
  expect(gains).toContainEqual([200302, 2 + 6 + 12 + 20]);
  expect(plainAndWorked(SWORD)).toEqual([]);
  // Looks through all replies, as the order may lead to more than one update of the bag.
  const told = client.replies.filter(({ id }) => id === ID.SC_BAG_DATA_UPDATE).map(({ record }) => record);
  expect(told).toContainEqual(expect.objectContaining({ kind: TYPE_EQUIP, removed: [plain, worked] }));
});

test('whoever begins anew with a piece keeps it, and pays for that', async () => {
  const [, worked] = plainAndWorked(300071);
  // Taken before the order, to show that the price is 20 jade.
  const jade = role.bag[1001] ?? 0;
  const gains = await client.gains(ID.CS_FORGE_ACT, { type: EQUIP_REBORN, ids: [worked] });
  expect(gains).toContainEqual([32000, 17]);
  // Iron comes from melting, and this piece is kept.
  expect(gains).not.toContainEqual([IRON, expect.anything()]);
  // The piece keeps its uid and its ascension, while levels, stars, gems and the rest go back to
  // nothing.
  expect([role.bag[1001], role.pieces.all.find(({ uid }) => uid === worked)?.info]).toEqual([
    jade - 20,
    { level: 0, refine: 0, star: 0, train: 0, gems: [], extraValues: [], ascended: true },
  ]);
});
