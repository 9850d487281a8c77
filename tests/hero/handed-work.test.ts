/**
 * What was worked into the things that heroes wear keeps its worth: whoever puts on something better is never weaker than
 * before, and in whatever order things are raised, changed, taken back and taken apart, nothing is lost and nothing gained.
 */
import { expect, test } from 'vitest';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Requests } from '#data/messages/Messages';
import { GEAR_ACT } from '#rules/growth/gearSteps';
import { sumCosts } from '#rules/growth/growthCosts';
import { paidFor } from '#rules/growth/paidWork';
import { feedExp } from '#rules/growth/soulGrowth';
import { serveVeteran } from '#tests/server/serveVeteran';
import { equipmentId, type GearKind, gearOf } from '../../data/tables/hero/gear.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { isPiece, newPiece, type Piece, pieceRecord } from '../../server/shop/BagChange.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow, readTable } from '../../server/world/TableRows.ts';

/**
 * One server and one role serve the whole file. The tests write into this state and do not put it
 * back, so each one sets up the places and pieces it relies on.
 */
const { player, server } = await serveVeteran();
const role = server.world.rolesOf('veteran')[0] as Role;
/**
 * These are the live objects of the server, so a piece set here is what the next request finds.
 * The list in pieces.all gets replaced at times and has to be read through pieces.
 */
const { equipment, heroes, pieces } = role.state;
// To know how strong the others are would take most of the time.
heroes.lineup = heroes.lineup.slice(0, 1);

const gems = [
  { pos: 1, value: 4 },
  { pos: 3, value: 2 },
];
/**
 * These records are shared by all rounds of a test and are therefore cloned before a piece gets
 * them.
 */
const WORKS: readonly (readonly [name: string, info: Piece['info']])[] = [
  ['nothing', {}],
  ['a single star', { level: 1, star: 1 }],
  ['a day of work', { level: 19, refine: 3, star: 1 }],
  ['a week of work', { level: 60, refine: 10, star: 3, gems }],
  ['all that there is', { level: 210, refine: 47, star: 10, gems }],
];

/**
 * Adds up what the work on the pieces has cost, item by item. The pieces themselves are not part
 * of it.
 */
const costOf = (...all: Piece[]) =>
  sumCosts(all.flatMap(piece => paidFor(readRow, piece.itemId, pieceRecord(piece).equipInfo)));

test.for(WORKS)('with %s', async ([, info]) => {
  for (const quality of [3, 4, 5, 6])
    for (const slot of [1, 2, 3, 4]) {
      const old: Piece = { uid: 1, itemId: equipmentId(quality, slot), info: structuredClone(info) };
      const found: Piece = { uid: 2, itemId: equipmentId(quality + 1, slot), info: {} };
      const pos = 100 + slot;
      equipment.worn[pos] = old;
      // Ids 1 and 2 are used anew in each round, so what the round before left under them has to
      // go first.
      pieces.all = [...pieces.all.filter(({ uid }) => uid > 2), found];
      const [power, paid] = [powerOf(role), costOf(old)];
      // A copy, because the counts in the bag change while the request is served.
      const before = { ...role.state.bag };
      await player.send(ServerConst.MESSAGE_ID.CS_AUTO_DRESS_BEST_EQUIP, { items: [{ id: 2, pos }] });
      await player.roles();

      const where = `quality ${quality}, slot ${slot}`;
      // The very same object must be worn, not a copy, as the sum below reads the work from old
      // and found after the change.
      expect(equipment.worn[pos], where).toBe(found);
      expect(powerOf(role), where).toBeGreaterThanOrEqual(power);
      // What is left over comes back, and no more.
      const now = new Map(costOf(old, found));
      // For each item once paid, what is still in the two pieces and what came back to the bag
      // must add up to the old cost. With 10 paid and 8 still in the pieces, the bag has to have
      // gained 2.
      for (const [item, count] of paid) {
        const back = (role.state.bag[item] ?? 0) - (before[item] ?? 0);
        expect((now.get(item) ?? 0) + back, `${where}, item ${item}`).toBe(count);
      }
    }
});

test('golden pieces take the place of red ones one by one, with all that those were identified for', async () => {
  const enchantAttrs = [HeroConst.ATTR.ATT_P, HeroConst.ATTR.HP].map((type, i) => ({
    position: i + 1,
    attr: { type, value: 900 },
    flag: false,
    enchantId: 1,
    randomAttrId: 0,
  }));
  const red = { level: 60, refine: 10, star: 3, ascended: true, boundGroup: 1, enchantAttrs };
  const slots = [1, 2, 3, 4];
  for (const slot of slots)
    equipment.worn[100 + slot] = { uid: slot, itemId: equipmentId(6, slot), info: structuredClone(red) };
  // First come red pieces of level 61, just above the worn ones, then golden ones of level 0. The
  // second round thus has to carry over what the first round already handed on once.
  for (const [quality, level] of [
    [6, 61],
    [7, 0],
  ] as const)
    for (const slot of slots) {
      const id = 10 * quality + slot;
      pieces.all.push({ uid: id, itemId: equipmentId(quality, slot), info: { level } });
      // Measured anew before each change, so that every mixture of old and new pieces is compared
      // with the one just before it.
      const power = powerOf(role);
      await player.send(ServerConst.MESSAGE_ID.CS_AUTO_DRESS_BEST_EQUIP, {
        items: [{ id, pos: 100 + slot }],
      });
      await player.roles();
      expect(equipment.worn[100 + slot]?.uid).toBe(id);
      expect(powerOf(role), `quality ${quality}, slot ${slot}`).toBeGreaterThanOrEqual(power);
    }
});

// ---- in any order

const ID = ServerConst.MESSAGE_ID;
const JADE = 1001;
const SOUL_FOOD = 390_999;
const KEY = 101;

/** The same numbers in each run. */
function luck(seed: number): (most: number) => number {
  let state = seed;
  return most => {
    // The product stays far below 2 to the power of 53, so it is exact. A seed of 0 would give
    // nothing but 0. Seed 7 leads to 337897 first, which for a most of 9 gives 1; results run from
    // 0 to most - 1.
    state = (state * 48_271) % 2_147_483_647;
    return state % most;
  };
}

type Send = () => Promise<void>;
interface Wearing {
  items: readonly number[];
  kind: 'equipment' | GearKind;
  wear: (uid: number) => Send;
  takeOff: (uid: number) => Send;
  raise: (uid: number, way: number) => Send;
  /** Beginning anew with what lies in the bag, and taking it apart. */
  takeBack?: readonly ((uid: number) => Send)[];
}

const { LEVEL, REFINE, STAR, GEM } = HeroConst.EQUIP_STEPS;
const { EQUIP_REBORN, EQUIP_RESOLVE, FATE_STAR_REBORN, TALISMAN_REBORN } = PackageConst.RESOLVE_KIND;
const STEPS = 3;

/**
 * Only prepares a request. It is sent when the returned function is called, so several can be
 * built and one of them chosen.
 */
const ask =
  <Id extends keyof Requests>(id: Id, record: Requests[Id]): Send =>
  () =>
    player.send(id, record);
const forge = (type: number) => (uid: number) => ask(ID.CS_FORGE_ACT, { type, ids: [uid] });
/**
 * Artifacts and mounts take requests of the same shape, so the types are written for mounts and
 * the ids of artifacts are cast to fit.
 */
const trained = (
  kind: 'artifact' | 'mount',
  request: typeof ID.CS_MOUNT_SEND,
  reborn: typeof ID.CS_MOUNT_REBORN,
): Wearing => ({
  items: gearOf(kind),
  kind,
  wear: id => ask(request, { id, pos: KEY, type: GEAR_ACT.WEAR }),
  takeOff: id => ask(request, { id, pos: KEY, type: GEAR_ACT.TAKE_OFF }),
  // Goes by place and not by unique id. The field id carries the number of steps here, 1 for way 3
  // and otherwise 3, and the ways 0 to 3 rely on four acts that follow each other from LEVEL.
  raise: (_, way) => ask(request, { id: way === 3 ? 1 : STEPS, pos: KEY, type: GEAR_ACT.LEVEL + way }),
  takeBack: [id => ask(reborn, { id })],
});

const KINDS: readonly Wearing[] = [
  {
    items: [3, 4, 5, 6, 7].map(quality => equipmentId(quality, 1)),
    kind: 'equipment',
    wear: id => ask(ID.CS_HERO_EQUIP_MOUNT, { id, position: KEY }),
    takeOff: id => ask(ID.CS_HERO_EQUIP_DEMOUNT, { id, position: KEY }),
    // Builds four requests and sends none of them; way picks the one that the caller then sends.
    raise: (uid, way) =>
      [
        ask(ID.CS_HERO_EQUIP_STRENGTH, { ids: [uid], type: LEVEL.ONE }),
        ask(ID.CS_HERO_EQUIP_REFINE, { ids: [uid], type: REFINE.ONE }),
        ask(ID.CS_HERO_EQUIP_CAST, { equip: [uid], type: STAR.ONE, useEquip: 0 }),
        ask(ID.CS_HERO_EQUIP_GEM, { ids: [uid], position: 2, type: GEM.ONE }),
      ][way] as Send,
    takeBack: [forge(EQUIP_REBORN), forge(EQUIP_RESOLVE)],
  },
  {
    items: gearOf('fateStar'),
    kind: 'fateStar',
    wear: id => ask(ID.CS_HERO_FATE_STAR_MOUNT, { id, position: KEY }),
    takeOff: id => ask(ID.CS_HERO_FATE_STAR_DEMOUNT, { id, position: KEY }),
    raise: uid => ask(ID.CS_HERO_FATE_STAR_STRENGTH, { ids: [uid], type: 1, count: STEPS }),
    takeBack: [forge(FATE_STAR_REBORN)],
  },
  {
    items: gearOf('talisman'),
    kind: 'talisman',
    wear: id => ask(ID.CS_HERO_TALISMAN_MOUNT, { id, pos: KEY }),
    takeOff: id => ask(ID.CS_HERO_TALISMAN_DEMOUNT, { id, pos: KEY }),
    // Way 0 sets the inlay, the three other ways all strengthen by 3 steps.
    raise: (uid, way) =>
      way === 0
        ? ask(ID.CS_TALISMAN_INLAY, { id: uid, peer_id: 335_001 })
        : ask(ID.CS_HERO_TALISMAN_STRENGTH, { ids: [uid], type: 1, count: STEPS }),
    takeBack: [forge(TALISMAN_REBORN), uid => ask(ID.CS_HERO_TALISMAN_RESOLVE, { ids: [uid] })],
  },
  trained('artifact', ID.CS_ARTIFACT_SENT as never, ID.CS_ARTIFACT_REBORN as never),
  trained('mount', ID.CS_MOUNT_SEND, ID.CS_MOUNT_REBORN),
  {
    items: gearOf('soul'),
    kind: 'soul',
    wear: id => ask(ID.CS_HERO_XIAN_HUN_EQUIP_MOUNT, { id, position: KEY }),
    takeOff: id => ask(ID.CS_HERO_XIAN_HUN_EQUIP_DEMOUNT, { id, position: KEY }),
    /** Food, or another soul. */
    raise(id, way) {
      // The first soul in the bag, or 0 if there is none. It is looked up when the step is
      // prepared, so it is one that is there at that moment.
      const other = role.state.pieces.all.find(({ itemId }) => isSoul(itemId))?.uid ?? 0;
      // Way 0 feeds one soul by its unique id. The others feed 20, 40 or 60 of the food, which
      // lies in the bag as a heap and is named by its item id plus a thousand million.
      const food = way > 0 ? { id: 1_000_000_000 + SOUL_FOOD, count: 20 * way } : { id: other, count: 1 };
      return ask(ID.CS_HERO_XIAN_HUN_SWALLOW, { id, costIds: [food] });
    },
  },
];
const isSoul = (itemId: number) => itemId !== SOUL_FOOD && gearOf('soul').includes(itemId);

/** All that the role has: its purse, what its things leave, and what was paid for the work on them. Souls count as food. */
function wealth(kind: Wearing['kind']): Record<number, number> {
  const { bag, gear } = role.state;
  // Only the worn things of the kind under test are counted, next to everything in the bag,
  // because no step touches the other kinds.
  const worn = kind === 'equipment' ? equipment.worn : gear[kind];
  const things = [...pieces.all, ...Object.values(worn)].map(piece => ({
    id: piece.itemId,
    info: pieceRecord(piece).equipInfo,
  }));
  // Souls and food are turned into experience, so a soul that was fed to another keeps its worth
  // in the sum.
  const food = [
    ...things.filter(({ id }) => isSoul(id)).map(({ id, info }) => feedExp(readRow, id, info)),
    feedExp(readRow, SOUL_FOOD, { level: 0, exp: 0 }) * (bag[SOUL_FOOD] ?? 0),
  ];
  const owned = [
    ...Object.entries(bag).map(([item, count]): ItemCount => [Number(item), count]),
    ...things.flatMap(({ id, info }): ItemCount[] => [[id, 1], ...paidFor(readRow, id, info)]),
  ];
  const remains = owned.map(([item, count]): ItemCount => {
    // A piece counts as what it leaves when taken apart, times the number of pieces, so taking it
    // apart does not change the sum. Whatever has no remains counts as itself.
    const [left, each] = (isPiece(item) && readRow('ITEM', item)?.remains) || [item, 1];
    return [left, each * count];
  });
  // Food and souls are already in the sum as experience and would count twice. Jade stays out of
  // the comparison.
  const others = remains.filter(([item]) => item !== SOUL_FOOD && item !== JADE && !isSoul(item));
  return Object.fromEntries(sumCosts([...others, ...food.map(exp => [SOUL_FOOD, exp] as const)]));
}

test.for(KINDS)('$kind: nobody is richer or poorer, whatever is done in which order', async wearing => {
  const { items, kind, raise, takeBack, takeOff, wear } = wearing;
  const next = luck(7);
  const worn = () => (kind === 'equipment' ? equipment.worn : role.state.gear[kind]);
  // Three of each item, so that there are equal ones to change and to use up. They replace
  // whatever the bag held in pieces.
  pieces.all = [...items, ...items, ...items].map((itemId, i) => newPiece(itemId, 1000 + i));
  for (const item of Object.keys(readTable('ITEM')).map(Number))
    if (!isPiece(item)) role.state.bag[item] = 1_000_000;

  // Taken once, after the bag has been filled. Each step is held against this first sum, so small
  // losses cannot add up unseen.
  const before = wealth(kind);
  /** How often something was raised, changed, and taken back. */
  const changes: number[] = [];
  for (let i = 0; i < 150; i++) {
    const now = worn()[KEY]?.uid ?? 0;
    // With no piece left, next(0) gives NaN, the lookup finds nothing and the id becomes 0.
    const spare = pieces.all[next(pieces.all.length)]?.uid ?? 0;
    // Of nine draws five raise the worn thing, three change what is worn and one takes back a
    // piece from the bag.
    const deed = [0, 0, 0, 0, 0, 1, 1, 1, 2][next(9)] ?? 0;
    // Text and not the objects, since pieces are changed in place and would equal themselves.
    const things = () => JSON.stringify([pieces.all, worn()]);
    const had = things();
    if (deed === 0) await raise(now, next(4))();
    else if (deed === 1) await (next(4) ? wear(spare) : takeOff(now))();
    else await takeBack?.[next(takeBack.length)]?.(spare)();
    await player.roles();
    // Requests that changed nothing are not counted, as when nothing is worn and the id sent is 0.
    if (things() !== had) changes[deed] = (changes[deed] ?? 0) + 1;
    expect(wealth(kind), `after ${i} steps`).toEqual(before);
  }
  // Guards against a run in which the sum holds because little happened: each sort of deed must
  // have had an effect more than 5 times. Souls have no takeBack, so two sorts are enough there.
  expect(changes.filter(count => count > 5)).toHaveLength(takeBack ? 3 : 2);
});
