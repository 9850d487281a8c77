/** Raising, placing, changing and exchanging heroes at the local server: paid whole, or refused with nothing changed. */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { PackageConst } from '#data/const/PackageConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies, Requests } from '#data/messages/Messages';
import type { ItemCount } from '#data/tables/Tables';
import { GameClient } from '#tests/server/GameClient';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import type { HeroRecord } from '../../server/hero/HeroRoster.ts';

const ID = ServerConst.MESSAGE_ID;
const { HERO_REBORN, HERO_RESOLVE } = PackageConst.RESOLVE_KIND;

/** Where the veteran plays. */
const OLD = 8;
/** The line-up in its order, by instance id. */
const [OWN, SUN, PHOENIX, HEALER, GHOST, THUNDER] = [1, 101, 102, 103, 104, 105];
/** The last of them, the form that it can reach, and heroes of the same, the next lower and a much lower quality. */
const [THUNDER_HERO, TRUE_THUNDER, PHOENIX_HERO, SWORDSMAN, GIRL] = [55005, 55105, 55006, 54002, 53001];
/**
 * The tests count currencies like any other item: spends() finds JADE and COIN in the same bag,
 * under these ids, as pills and stones.
 */
const [JADE, COIN, HERO_EXP, HERO_SOUL] = [1001, 1002, 1004, 1008];
const [ORDER, STAR_PILL, BREAK_PILL, LOTUS, FLOWER, SHARD, SILK] = [
  200801, 200802, 200803, 200804, 200805, 200806, 200807,
];
const [STAR_STONE, BREAK_STONE, PRAYER, SOUL_JADE] = [340004, 350004, 210560, 390999];

/**
 * Both are set again before each test, and helpers such as hero() and spares() look at client only
 * when they are called. The newcomers' test relies on that when it puts another client here.
 */
let server: GameServer;
let client: GameClient;

// The tests below write straight into the live records of the server, so each one needs a server
// and a veteran of its own. With a shared one, a level or a heap set by one test would change the
// prices and refusals of the next.
beforeEach(async () => {
  server = await startServer({ root: 'dist', log: () => {} });
  client = new GameClient(server);
  await client.enter('veteran', OLD);
});
// The mocks go first, so that a number set by luck() does not reach into the next test, where
// nothing would be left to chance.
afterEach(async () => {
  vi.restoreAllMocks();
  await server.close();
});

/**
 * The server runs in this same process, so a mocked Math.random decides its rolls too. The number
 * holds for every roll until luck() is called again or the test ends.
 */
const luck = (random: number) => vi.spyOn(Math, 'random').mockReturnValue(random);

/**
 * Gives the live record of the roster, after writing the given state into it; without a state it
 * only reads. For an unknown id the state lands in a new object that nobody else holds, so the
 * roster stays as it was. The refusal for hero 9999 counts on this.
 */
function hero(id: number, state: Partial<HeroRecord> = {}): HeroRecord {
  const found = client.state.heroes.all.find(({ instanceId }) => instanceId === id);
  return Object.assign(found ?? {}, state) as HeroRecord;
}

/** Those beside the line-up, the plainest last. */
function spares(configId: number): number[] {
  const { all, lineup } = client.state.heroes;
  const found = all.filter(one => one.configId === configId && !lineup.includes(one.instanceId));
  // The filter has made a new array, so sorting leaves the roster's own order alone. The highest
  // level comes first, which is why destructuring yields the grown hero before the plain one.
  return found.sort((a, b) => b.level - a.level).map(({ instanceId }) => instanceId);
}

/** What the request takes of the heap of each item. */
async function spends(items: readonly number[], act: () => Promise<unknown>): Promise<ItemCount[]> {
  // The same bag object is read before and after, so act has to be awaited in between. A positive
  // number is what was taken, a negative one would be a gain, and an item without a heap counts as
  // 0.
  const { bag } = client.state;
  const before = items.map(item => bag[item] ?? 0);
  await act();
  return items.map((item, i): ItemCount => [item, (before[i] ?? 0) - (bag[item] ?? 0)]);
}

/**
 * A state with known prices. Level 5 asks 140 experience for the next level, the step from star 5
 * to 6 needs pills but no other hero, and 5 stars are enough to awaken, which 4 are not.
 */
const NEW = { level: 5, star: 5, breakLevel: 0, awakeningStage: 0, talentLevel: 0 };

describe('growing', () => {
  type Order = [id: keyof Requests, request: object];
  // The last column holds the names that the client is told, which are not always those of the
  // record: awakeningStage goes out as wake, talentLevel as talent. Nodes travel as bits, so node
  // 3 alone makes the mask 1 << 2 = 4.
  test.each<[string, Order, price: ItemCount[], told: [field: string, value: number]]>([
    ['a level', [ID.CS_HERO_LEVELUP, { type: 1 }], [[HERO_EXP, 140]], ['level', 6]],
    ['a star', [ID.CS_HERO_STARUP, { destroyId: 0 }], [[STAR_PILL, 24]], ['star', 6]],
    ['a break', [ID.CS_HERO_STEPUP, { type: 1 }], [[BREAK_PILL, 20]], ['breakLevel', 1]],
    ['an awakening', [ID.CS_HERO_WAKE, {}], [[LOTUS, 10]], ['wake', 1]],
    ['a talent', [ID.CS_SHENGE_UPGRADE, {}], [[SHARD, 10]], ['talent', 1]],
    ['a node', [ID.CS_HERO_AWARK_FINISH, { index: 3 }], [[FLOWER, 60]], ['nodeMask', 4]],
  ])('%s is paid, and makes the hero stronger', async (_, [id, request], price, [field, value]) => {
    hero(THUNDER, NEW);
    let growth: Replies[typeof ID.SC_HERO_UPDATE_ATTR] | undefined;
    const items = price.map(([item]) => item);
    const spent = await spends(items, async () => {
      // The id may be any request of the table, so the compiler cannot match the body to it; hence
      // the cast.
      await client.send(id, { id: THUNDER, ...request } as never);
      growth = await client.next(ID.SC_HERO_UPDATE_ATTR);
    });
    // The whole list of changes is compared, so a step that moved a second field along would fail
    // here too.
    expect([spent, growth?.id, growth?.changes]).toEqual([price, THUNDER, [{ field, value }]]);
    const { changes } = await client.next(ID.SC_PLAYER_ATTR);
    expect(changes.map(({ id }) => id)).toEqual([PlayerConst.PROPERTY.PRO_PLAYER_FIGHT]);
    // The player's power is the sum in which this hero is one part, so the hero's own number has
    // to be the smaller one.
    expect(growth?.power).toBeLessThan(changes[0]?.value ?? 0);
  });

  // The codes tell the reasons apart: 28 for a price or material that is lacking, 4121 where there
  // is no such step for this hero, 4122 for a condition to be met first, 4124 for an unknown hero.
  // The optional last column overwrites one heap, as with 139 experience where 140 are asked.
  test.each<[string, code: number, HeroRecord['instanceId'], Partial<HeroRecord>, Order, ItemCount?]>([
    ['without the price', 28, HEALER, NEW, [ID.CS_HERO_LEVELUP, { type: 1 }], [HERO_EXP, 139]],
    ['without its material', 28, HEALER, { star: 4 }, [ID.CS_HERO_STARUP, { destroyId: 0 }], [STAR_STONE, 0]],
    ['beyond the last star', 4121, HEALER, { star: 30 }, [ID.CS_HERO_STARUP, { destroyId: 0 }]],
    ['beyond the last level', 4121, SUN, {}, [ID.CS_HERO_LEVELUP, { type: 1 }]],
    ['beyond the last talent', 4121, SUN, {}, [ID.CS_SHENGE_UPGRADE, {}]],
    ['without the star for it', 4122, HEALER, { star: 4 }, [ID.CS_HERO_WAKE, {}]],
    ['when it is no great hero', 4121, OWN, {}, [ID.CS_HERO_AWARK_FINISH, { index: 1 }]],
    ['on a node that it has', 4121, PHOENIX, {}, [ID.CS_HERO_AWARK_FINISH, { index: 1 }]],
    ['into its true form before all nodes', 4122, PHOENIX, {}, [ID.CS_HERO_AWARK_FINISH, { index: 7 }]],
    ['when the role has no such hero', 4124, 9999, {}, [ID.CS_HERO_WAKE, {}]],
  ])('no hero grows %s', async (_, code, id, state, [order, request], owned) => {
    hero(id, state);
    if (owned) client.state.bag[owned[0]] = owned[1];
    expect(await client.refusal(order, { id, ...request } as never)).toBe(code);
  });

  test('heroes stay below their player, who does not', async () => {
    // Player and heroes all stand at level 20. That stops THUNDER with 4120, while OWN, the
    // player's own character, goes on to 21.
    client.state.player.level = 20;
    hero(THUNDER, { level: 20 });
    hero(OWN, { level: 20 });
    expect(await client.refusal(ID.CS_HERO_LEVELUP, { id: THUNDER, type: 1 })).toBe(4120);
    await client.send(ID.CS_HERO_LEVELUP, { id: OWN, type: 1 });
    expect((await client.next(ID.SC_HERO_UPDATE_ATTR)).changes).toEqual([{ field: 'level', value: 21 }]);
  });

  test('a failed tribulation costs the same, and makes the next one easier', async () => {
    hero(THUNDER, { level: 30, levelRateBonus: 0 });
    // The step from level 30 succeeds in 90 of 100 cases, so a roll of 0.92 just misses it. The
    // failure adds 5 to the chance of the next try, and the error carries that number as its
    // argument.
    luck(0.92);
    const spent = await spends([HERO_EXP], async () => {
      await client.send(ID.CS_HERO_LEVELUP, { id: THUNDER, type: 1 });
      expect(await client.next(ID.SC_SYS_ERROR)).toMatchObject({ code: 4127, args: ['5'] });
    });
    expect(spent[0]?.[1]).toBeGreaterThan(0);
    expect(hero(THUNDER)).toMatchObject({ level: 30, levelRateBonus: 5 });

    // Items of the player's choice make it certain.
    await client.send(ID.CS_SET_HERO_UPGRADE_RATE, { type: 1, value: 1 });
    // Type 1 switches the use of items on, type 2 sets the wanted chance. From 90 and the bonus of
    // 5 it takes one ORDER, worth 5 more, to reach 100, so even a roll of 0.99 succeeds. Success
    // also sets the bonus back to 0.
    await client.send(ID.CS_SET_HERO_UPGRADE_RATE, { type: 2, value: 100 });
    luck(0.99);
    const orders = await spends([ORDER], async () => {
      await client.send(ID.CS_HERO_LEVELUP, { id: THUNDER, type: 1 });
      await client.next(ID.SC_HERO_UPDATE_ATTR);
    });
    expect([orders, hero(THUNDER).level, hero(THUNDER).levelRateBonus]).toEqual([[[ORDER, 1]], 31, 0]);
    expect(await client.refusal(ID.CS_HERO_USE_DUJIEDAN, { id: THUNDER, number: 1 })).toBe(4121);
  });

  test('great stars take a plain hero of the same quality, or a stone', async () => {
    // The steps to the fifth and the tenth star take a hero besides the pills, so the test begins
    // at 4 and later at 9.
    hero(THUNDER, { star: 4 });
    const [grown = 0] = spares(GIRL);
    const [other = 0] = spares(PHOENIX_HERO);
    const [lower = 0] = spares(SWORDSMAN);
    // Each of them breaks a rule: two are of a lower quality, PHOENIX stands in the line-up, and
    // THUNDER would consume itself. Code 26 covers all these cases.
    for (const destroyId of [grown, lower, PHOENIX, THUNDER]) {
      expect(await client.refusal(ID.CS_HERO_STARUP, { id: THUNDER, destroyId })).toBe(26);
    }
    const spent = await spends([STAR_STONE], async () => {
      await client.send(ID.CS_HERO_STARUP, { id: THUNDER, destroyId: other });
      expect((await client.next(ID.SC_HERO_DATA_UPDATE)).removed).toEqual([other]);
      await client.next(ID.SC_HERO_UPDATE_ATTR);
    });
    // A hero was named, so the stones stay untouched. Only a destroyId of 0, as further down, lets
    // the server take a stone.
    expect([spent, spares(PHOENIX_HERO)]).toEqual([[[STAR_STONE, 0]], expect.not.arrayContaining([other])]);
    hero(THUNDER, { star: 9 });
    const stones = await spends([STAR_STONE], async () => {
      await client.send(ID.CS_HERO_STARUP, { id: THUNDER, destroyId: 0 });
      await client.next(ID.SC_HERO_UPDATE_ATTR);
    });
    expect(stones).toEqual([[STAR_STONE, 1]]);
  });

  test('every second break takes copies of the hero, or stones', async () => {
    hero(THUNDER, { breakLevel: 5 });
    const copies = spares(THUNDER_HERO);
    await client.send(ID.CS_HERO_STEPUP, { id: THUNDER, type: 1 });
    // The step from break level 5 to 6 takes three copies. The client learns first which heroes
    // are gone and gets the new attributes in another message.
    expect((await client.next(ID.SC_HERO_DATA_UPDATE)).removed).toHaveLength(3);
    expect(spares(THUNDER_HERO)).toHaveLength(copies.length - 3);
    // The step just made has raised the level, so it is set back to ask for the same material
    // again.
    hero(THUNDER, { breakLevel: 5 });
    // Type 1 stands for copies, type 0 for stones. Too few copies are left now, and the server
    // answers 1206 instead of turning to the stones by itself, though the next request shows that
    // there are enough.
    expect(await client.refusal(ID.CS_HERO_STEPUP, { id: THUNDER, type: 1 })).toBe(1206);
    const stones = await spends([BREAK_STONE], async () => {
      await client.send(ID.CS_HERO_STEPUP, { id: THUNDER, type: 0 });
      await client.next(ID.SC_HERO_UPDATE_ATTR);
    });
    expect(stones).toEqual([[BREAK_STONE, 3]]);
  });
});

describe('beginning anew', () => {
  test('an awakening can be undone, and gives back what it has taken', async () => {
    hero(THUNDER, { awakeningStage: 6 });
    // The preview changes nothing. Its items are kept to be compared with what the restoring
    // really gives, in the same order and with the same counts.
    await client.send(ID.CS_HERO_WAKE_RESTORE_PREVIEW, { id: THUNDER });
    const { items } = await client.next(ID.SC_HERO_WAKE_RESTORE_PREVIEW_INFO);
    const spent = await spends([JADE], async () => {
      const gains = await client.gains(ID.CS_HERO_WAKE_RESTORE, { id: THUNDER });
      expect(gains).toEqual(items.map(({ id, count }) => [id, count]));
      expect(gains).toContainEqual([LOTUS, 4 * 10 + 20]);
    });
    expect([spent, hero(THUNDER).awakeningStage]).toEqual([[[JADE, 200]], 0]);
    // The hero is back at stage 0, so there is nothing left to undo.
    expect(await client.refusal(ID.CS_HERO_WAKE_RESTORE, { id: THUNDER })).toBe(4123);
  });

  test('with all nodes taken, a hero begins anew in its true form', async () => {
    // The record keeps the nodes as single bits, 1 for the first and 32 for the sixth. Index 7 is
    // no node but the change into the true form, which needs all six.
    const nodes = [1, 2, 4, 8, 16, 32];
    hero(THUNDER, { ...NEW, star: 1, level: 2, nodes });
    const gains = await client.gains(ID.CS_HERO_AWARK_FINISH, { id: THUNDER, index: 7 });
    expect(gains).toEqual([
      [TRUE_THUNDER, 1],
      [HERO_EXP, 60],
      [STAR_PILL, 4],
    ]);
    // The record is still found under the old instance id: only its form has changed. Level and
    // star begin anew because their price was given back, while the nodes remain.
    expect(hero(THUNDER)).toMatchObject({ configId: TRUE_THUNDER, level: 1, star: 0, nodes });
  });

  test('what was put into spare heroes comes back, whether they stay or not', async () => {
    const [grown = 0, plain = 0] = spares(GIRL);
    // SUN stands in the line-up, and that one id makes the server refuse the whole request,
    // although grown alone is accepted right afterwards.
    expect(await client.refusal(ID.CS_FORGE_ACT, { type: HERO_REBORN, ids: [grown, SUN] })).toBe(4123);
    const spent = await spends([JADE], async () => {
      const gains = await client.gains(ID.CS_FORGE_ACT, { type: HERO_REBORN, ids: [grown] });
      expect(gains.map(([item]) => item)).toEqual(expect.arrayContaining([HERO_EXP, STAR_PILL, BREAK_PILL]));
      // The hero stays with the player, so it must not be among the gains as well; only what it
      // had consumed comes back.
      expect(gains).not.toContainEqual([GIRL, expect.anything()]);
    });
    expect([spent, hero(grown).level]).toEqual([[[JADE, 40]], 1]);
    // Naming the same hero twice is no error. The answer is a single heap of 32, and the hero is
    // gone.
    expect(await client.gains(ID.CS_FORGE_ACT, { type: HERO_RESOLVE, ids: [plain, plain] })).toEqual([
      [HERO_SOUL, 32],
    ]);
    expect(spares(GIRL)).not.toContain(plain);
  });
});

describe('the line-up', () => {
  const place = (id: number, position: number) => ({ id, position });

  test('a hero takes the place of another one, who steps aside', async () => {
    const [spare = 0] = spares(SWORDSMAN);
    await client.send(ID.CS_HERO_OUTFIGHT, place(spare, 6));
    // The first message is about the heroes beside the line-up: THUNDER joins them and the spare
    // leaves. The line-up itself follows in a message of its own.
    expect(await client.next(ID.SC_HERO_DATA_UPDATE)).toMatchObject({
      heroes: [{ instanceId: THUNDER }],
      removed: [spare],
    });
    const { heroes } = await client.next(ID.SC_HERO_FIGHT_UPDATE);
    expect(heroes).toMatchObject([{ lineupPosition: 6, formationSlot: 6, heroData: { instanceId: spare } }]);
    const [twin = 0] = spares(SWORDSMAN);
    // In turn: a hero whose twin already stands in the line-up, the place of the own character, a
    // seventh place, a hero who has a place already, and one who does not exist.
    for (const order of [place(twin, 5), place(THUNDER, 1), place(THUNDER, 7), place(SUN, 5), place(99, 2)]) {
      expect(await client.refusal(ID.CS_HERO_OUTFIGHT, order)).toBe(4124);
    }
  });

  test('heroes change places on the battlefield', async () => {
    await client.send(ID.CS_HERO_SET_FORMATION, { id: SUN, fmPosition: 5 });
    const { heroes } = await client.next(ID.SC_HERO_FIGHT_UPDATE);
    // The slot on the battlefield is apart from the place in the line-up. GHOST stood in slot 5
    // and gets slot 2, which SUN has left, so no slot is empty or taken twice.
    expect(heroes.map(({ heroData, formationSlot }) => [heroData.instanceId, formationSlot])).toEqual([
      [SUN, 5],
      [GHOST, 2],
    ]);
    expect(await client.refusal(ID.CS_HERO_SET_FORMATION, { id: SUN, fmPosition: 0 })).toBe(4124);
  });

  test('newcomers stand there alone, with some power, and have one more place', async () => {
    const chosen = { account: 'new', server: OLD, name: '新人', sex: 2, camp: 3, faction: 1 };
    // The role is made directly in the world, so that its roster can be filled before anybody
    // enters with it.
    const { heroes } = server.world.createRole(chosen).state;
    const ids = [GIRL, SWORDSMAN].map((configId, i) => {
      // hero(OWN) still reads the veteran's record here, because client is replaced only
      // afterwards. The copies get the ids 2 and 3, as 1 belongs to the newcomer's own character.
      heroes.all.push({ ...hero(OWN), instanceId: i + 2, configId });
      return i + 2;
    }) as [number, number];
    client = new GameClient(server);
    const told = await client.enter('new', OLD);
    const record = (id: number) => told.find(reply => reply.id === id)?.record;
    expect(record(ID.SC_HERO_FIGHT_LIST)).toMatchObject({ heroes: [{ heroData: { configId: 52_131 } }] });
    const { profileValue } = record(ID.SC_PLAYER_BASE_DATA) as { profileValue: number };
    expect(profileValue).toBeGreaterThan(500);

    await client.send(ID.CS_HERO_OUTFIGHT, place(ids[0], 2));
    await client.next(ID.SC_HERO_FIGHT_UPDATE);
    // Place 2 was the one that is open to a newcomer. Place 3 is refused although the hero is
    // there and free.
    expect(await client.refusal(ID.CS_HERO_OUTFIGHT, place(ids[1], 3))).toBe(4124);
  });

  test('what heroes wear leaves the bag, and comes back to it', async () => {
    const { equipment, pieces } = client.state;
    // A slot is the place in the line-up times 100 plus the place on the body, so 201 is the first
    // piece of the second hero.
    const slot = 201;
    const worn = equipment.worn[slot]?.uid ?? 0;
    const [sword] = pieces.all.filter(({ itemId }) => itemId === 300_051);
    const uid = sword?.uid ?? 0;
    // Every change of clothes is followed by an update of the line-up, and each call here waits
    // for one of them. It has to be called once after each request, or the two powers would not
    // belong to the two states.
    const power = async () => (await client.next(ID.SC_HERO_FIGHT_UPDATE)).heroes[0]?.power ?? 0;
    const isInBag = (id: number) => pieces.all.some(piece => piece.uid === id);
    // The sword does not fit place 2 of the body, and 701 would belong to a seventh hero.
    for (const items of [[{ id: uid, pos: 202 }], [{ id: uid, pos: 701 }]]) {
      expect(await client.refusal(ID.CS_AUTO_DRESS_BEST_EQUIP, { items })).toBe(4112);
    }
    await client.send(ID.CS_AUTO_DRESS_BEST_EQUIP, { items: [{ id: uid, pos: slot }] });
    const { equipment: changed } = await client.next(ID.SC_HERO_EQUIP_UPDATE);
    expect(changed).toMatchObject([{ lineupPosition: slot, propInfo: { uid } }]);
    // The piece that was worn before must come back to the bag, or putting on the sword would
    // destroy it.
    expect([isInBag(uid), isInBag(worn)]).toEqual([false, true]);
    const before = await power();
    await client.send(ID.CS_TAKEOFF_ALL_EQUIP, { ids: [uid] });
    expect((await client.next(ID.SC_HERO_EQUIP_UPDATE)).emptied).toEqual([slot]);
    expect([isInBag(uid), equipment.worn[slot]]).toEqual([true, undefined]);
    expect(await power()).toBeLessThan(before);
  });
});

describe('exchanges', () => {
  // One message serves several exchanges, and type tells which: 4 asks for an offer, 5 accepts it,
  // 6 trades heroes for things. What a type does not need stays 0.
  const bond = (type: number, id = 0, count = 0) => ({ type, id, count });

  test('a hero becomes another one when the player agrees', async () => {
    const [spare = 0] = spares(SWORDSMAN);
    let other = 0;
    luck(0);
    const spent = await spends([SILK], async () => {
      await client.send(ID.CS_HERO_BOUND_OPERATE, bond(4, spare));
      const { heroId, resultId } = await client.next(ID.SC_HERO_BOUND_INFO);
      expect(heroId).toBe(SWORDSMAN);
      expect(resultId).not.toBe(SWORDSMAN);
      other = resultId;
    });
    // The silk is paid for the offer, before the player has agreed to it.
    expect(spent).toEqual([[SILK, 10]]);
    // An offer is still open, and a second one is refused until it is settled.
    expect(await client.refusal(ID.CS_HERO_BOUND_OPERATE, bond(4, spare))).toBe(4125);
    await client.send(ID.CS_HERO_BOUND_OPERATE, bond(5));
    await client.next(ID.SC_HERO_BOUND_SUCCESS);
    expect(hero(spare).configId).toBe(other);
    // Once accepted, the offer is used up, so a second 5 finds nothing. SUN stands in the line-up,
    // and GIRL's quality is too low for an exchange.
    for (const order of [bond(5), bond(7), bond(4, SUN), bond(4, spares(GIRL)[0]), bond(9)]) {
      expect(await client.refusal(ID.CS_HERO_BOUND_OPERATE, order)).toBe(4112);
    }
  });

  test('spare heroes are exchanged for things', async () => {
    const [first] = spares(THUNDER_HERO);
    // The id names the offer here, not a hero, and the server chooses the heroes itself. A count
    // of 2 brings 16 shards.
    expect(await client.gains(ID.CS_HERO_BOUND_OPERATE, bond(6, 1, 2))).toEqual([[SHARD, 16]]);
    expect(spares(THUNDER_HERO)).not.toContain(first);
    expect(await client.refusal(ID.CS_HERO_BOUND_OPERATE, bond(6, 1, 2))).toBe(28);
    expect(await client.refusal(ID.CS_HERO_BOUND_OPERATE, bond(6, 1, 0))).toBe(4112);
  });

  test('what prayers bring is kept until it is taken or sold', async () => {
    // An empty list with 0 times asks for everything that is kept.
    const all = { showItems: { times: 0, showItems: [] } };
    const pray = async () => {
      await client.send(ID.CS_XIANHUN_DRAW, { num: 1 });
      return client.next(ID.SC_XIANHUN_DRAWGET);
    };
    client.state.bag[PRAYER] = 1;
    luck(0);
    const spent = await spends([PRAYER, COIN], async () => {
      // Both prayers are made with the same roll of 0, yet the tier rises from 2 to 3: the second
      // builds on the first.
      expect(await pray()).toEqual({ tier: 2, items: [{ itemId: SOUL_JADE, count: 1 }] });
      expect(await pray()).toMatchObject({ tier: 3 });
    });
    expect(spent).toEqual([
      [PRAYER, 1],
      [COIN, 40_000],
    ]);
    const gains = await client.gains(ID.CS_XIANHUN_DRAWGET, all);
    // Equal items from different prayers stay separate entries, 1 and 3, and are not added up to
    // 4.
    expect(gains).toEqual([
      [SOUL_JADE, 1],
      [SOUL_JADE, 3],
    ]);
    await pray();
    // Selling empties the store just as taking does, but brings coins instead of the item.
    expect(await client.gains(ID.CS_XIANHUN_DRAWSELL, all)).toEqual([[COIN, 5000]]);
    expect(client.state.soulDraws.items).toEqual([]);
  });
});
