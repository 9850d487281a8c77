/** What is worked into worn equipment, at the local server: how far each request goes, what it takes, what it refuses. */
import { beforeEach, describe, expect, test } from 'vitest';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import { outfitGains } from '#rules/gains/outfitGains';
import { evenSteps } from '#rules/growth/equipmentSteps';
import { serveVeteran } from '#tests/server/serveVeteran';
import { type Info, type Piece, pieceRecord } from '../../server/shop/BagChange.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { CAST_GOLD, FORGE_EXP, FORGE_LV } = HeroConst.FORGE_OP;
const { FUMO, IDENTIFY, SAVE_FUMO, TUOYIN } = HeroConst.EQUIP_EX_OP;
const NOT_POSSIBLE = 4112;
const [JADE, COIN, STONE, IRON, SAND, IDENTIFIER, CHARM] = [
  1001, 1002, 200_301, 200_302, 200_303, 200_321, 200_332,
];

const { server, player } = await serveVeteran();
let role: Role;

role = server.world.rolesOf('veteran')[0] as Role;

beforeEach(() => {
  // Deep, since pieces and heaps are changed in place, and put back into the same state object
  // after the test.
  const before = structuredClone(role.state);
  return () => Object.assign(role.state, before);
});

/** The first hero's golden sword as it was found, and what there is to work on it. */
function sword(info: Partial<Info> = {}, owned: Record<number, number> = {}): Piece {
  // Key 101 is place 1, slot 1. The piece is handed out as the server holds it, so tests see later
  // growth in piece.info.
  const piece = role.state.equipment.worn[101] as Piece;
  // Replaces the whole info: gems, enchantments or marks that aren't passed in are gone, while
  // heaps in the bag that aren't named keep their counts.
  piece.info = { level: 0, refine: 0, star: 0, ...info };
  Object.assign(role.state.bag, owned);
  return piece;
}
const owned = (...items: number[]) => items.map(item => role.state.bag[item]);
/**
 * Has to be awaited after a request and before the state is read, or the server may not have
 * handled it yet.
 */
const told = () => player.next(ID.SC_HERO_EQUIP_UPDATE);

/** Each with money for three steps. */
test.each<[string, owned: Record<number, number>, request: (ids: number[]) => void, gained: Partial<Info>]>([
  [
    'one level',
    { [COIN]: 1200 },
    ids => player.send(ID.CS_HERO_EQUIP_STRENGTH, { ids, type: 2 }),
    { level: 1 },
  ],
  [
    'all levels that can be paid',
    { [COIN]: 1200 },
    ids => player.send(ID.CS_HERO_EQUIP_STRENGTH, { ids, type: 3 }),
    { level: 3 },
  ],
  [
    'one refinement',
    { [COIN]: 99_999, [STONE]: 3 },
    ids => player.send(ID.CS_HERO_EQUIP_REFINE, { ids, type: 1 }),
    { refine: 1 },
  ],
  [
    'all refinements',
    { [COIN]: 99_999, [STONE]: 4 },
    ids => player.send(ID.CS_HERO_EQUIP_REFINE, { ids, type: 2 }),
    { refine: 3 },
  ],
  [
    'one star',
    { [IRON]: 9999 },
    equip => player.send(ID.CS_HERO_EQUIP_CAST, { equip, type: 2, useEquip: 0 }),
    { star: 1 },
  ],
  [
    'the gem of one socket',
    { 200311: 1, 200312: 3 },
    ids => player.send(ID.CS_HERO_EQUIP_GEM, { ids, type: 2, position: 2 }),
    { gems: [{ pos: 2, value: 1 }] },
  ],
  [
    'all gems, the lowest first',
    { 200311: 1, 200312: 3, 200313: 0, 200314: 0 },
    ids => player.send(ID.CS_HERO_EQUIP_GEM, { ids, type: 4, position: 1 }),
    {
      gems: [
        { pos: 1, value: 1 },
        { pos: 2, value: 2 },
      ],
    },
  ],
  [
    'gold',
    { [SAND]: 5 },
    ([id = 0]) => player.send(ID.CS_EQUIP_CAST_GOLD, { equip_id: id }),
    { extraValues: [{ type: CAST_GOLD, value: 1 }] },
  ],
  [
    'what is melted',
    { 32000: 7 },
    ([id = 0]) => player.send(ID.CS_EQUIP_FORGE, { equip_id: id, ids: [{ id: 32_000, count: 7 }] }),
    {
      extraValues: [
        { type: FORGE_LV, value: 1 },
        { type: FORGE_EXP, value: 200 },
      ],
    },
  ],
])('a piece gains %s', async (_, heaps, request, gained) => {
  // The heaps show where a request stops: 1200 coins pay three levels, so type 2 stops after one
  // by its own rule, and type 3 when the money is gone. Four stones likewise pay no more than
  // three refinements.
  const { uid } = sword({}, heaps);
  request([uid]);
  const { equipment } = await told();
  expect(equipment.map(({ propInfo }) => propInfo.equipInfo)).toMatchObject([gained]);
});

test('several pieces grow evenly, and the player and the server count alike', () => {
  // The step from level n costs n + 1 coins, and undefined from 9 on means that there is no
  // further step.
  const costOf = (from: number): ItemCount[] | undefined => (from < 9 ? [[COIN, from + 1]] : undefined);
  const pieces = [5, 3, 5].map(from => ({ from, cap: 7, costOf }));
  // The lowest piece goes first: 3 to 5 costs 4 + 5 = 9, then two of the three pieces at 5 take 6
  // each, which makes 21. Among equals the earlier in the list is served, so the last stays at 5.
  expect(evenSteps(pieces, () => 21)).toEqual({ reached: [6, 6, 5], costs: [[COIN, 21]] });
  expect(evenSteps(pieces, () => 999).reached).toEqual([7, 7, 7]);
});

// The last two rows concern the list of ids: 1 belongs to no worn piece, and an id named twice is
// refused rather than raised twice.
test.each<
  [string, piece: Partial<Info>, owned: Record<number, number>, request: (id: number) => Promise<unknown>]
>([
  [
    'without money',
    {},
    { [COIN]: 0 },
    id => player.refusal(ID.CS_HERO_EQUIP_STRENGTH, { ids: [id], type: 3 }),
  ],
  [
    'above the heroes',
    { level: 300 },
    {},
    id => player.refusal(ID.CS_HERO_EQUIP_STRENGTH, { ids: [id], type: 2 }),
  ],
  [
    'with a count below one',
    {},
    {},
    id => player.refusal(ID.CS_EQUIP_FORGE, { equip_id: id, ids: [{ id: 32_000, count: -5 }] }),
  ],
  [
    'with things that do not melt',
    {},
    {},
    id => player.refusal(ID.CS_EQUIP_FORGE, { equip_id: id, ids: [{ id: STONE, count: 1 }] }),
  ],
  ['what is not worn', {}, {}, () => player.refusal(ID.CS_HERO_EQUIP_REFINE, { ids: [1], type: 1 })],
  ['twice at once', {}, {}, id => player.refusal(ID.CS_HERO_EQUIP_REFINE, { ids: [id, id], type: 4 })],
])('nothing grows %s', async (_, info, heaps, request) => {
  const piece = sword(info, heaps);
  // Copied after sword() has set the piece and the heaps, so any difference found later comes from
  // the request.
  const before = structuredClone([piece, role.state.bag]);
  expect(await request(piece.uid)).toBeGreaterThan(0);
  // A refusal must come before anything is taken: neither the piece nor the bag may have changed.
  expect([piece, role.state.bag]).toEqual(before);
});

describe('high pieces', () => {
  // Builds the message that the operations share; 0 stands for no item and no locked line.
  const operate = (opType: number, itemId = 0, lockId = 0) => {
    const equipId = role.state.equipment.worn[101]?.uid ?? 0;
    return { equipId, opType: opType as typeof FUMO, itemId, lockId };
  };

  test('are identified once, and only then imprinted and enchanted', async () => {
    const piece = sword({}, { [IDENTIFIER]: 5 });
    // Imprinting needs the mark that identifying sets, and that mark also bars a second
    // identification, so one of five identifiers is spent.
    expect(await player.refusal(ID.CS_EQUIP_IDENTIFY, operate(TUOYIN))).toBe(NOT_POSSIBLE);
    await player.send(ID.CS_EQUIP_IDENTIFY, operate(IDENTIFY));
    await told();
    expect([piece.info.ascended, ...owned(IDENTIFIER)]).toEqual([true, 4]);
    expect(await player.refusal(ID.CS_EQUIP_IDENTIFY, operate(IDENTIFY))).toBe(NOT_POSSIBLE);

    await player.send(ID.CS_EQUIP_IDENTIFY, operate(TUOYIN));
    await told();
    expect([1, 2, 3, 4, 5]).toContain(piece.info.boundGroup);
  });

  test('keep a locked line when a new enchantment is taken over', async () => {
    const lines = [7, 8, 9].map((value, i) => ({
      position: i + 1,
      attr: { type: 3, value },
      flag: false,
      enchantId: 1,
      randomAttrId: 0,
    }));
    const piece = sword({ ascended: true, enchantAttrs: lines }, { [CHARM]: 1, [JADE]: 150 });
    await player.send(ID.CS_EQUIP_IDENTIFY, operate(FUMO, CHARM));
    await told();
    // Enchanting spends the charm but leaves the worn lines as they were; the new ones wait in
    // enchantCandidates until SAVE_FUMO takes them over.
    expect([piece.info.enchantAttrs, ...owned(CHARM)]).toEqual([lines, 0]);

    await player.send(ID.CS_EQUIP_IDENTIFY, operate(SAVE_FUMO, 0, 2));
    await told();
    const { enchantAttrs = [], enchantCandidates } = piece.info;
    // lockId 2 names position 2, which is index 1. Its attribute stays, yet its enchantId becomes
    // 2 like that of the new lines.
    expect([enchantAttrs[1]?.attr, enchantAttrs.map(({ enchantId }) => enchantId)]).toEqual([
      { type: 3, value: 8 },
      [2, 2, 2],
    ]);
    // No two lines are of a kind.
    expect(new Set(enchantAttrs.map(({ attr }) => attr.type)).size).toBe(3);
    // Taking over with one line locked costs 100 jade, from 150 to 50, and empties the candidates,
    // so there is nothing left for a second SAVE_FUMO.
    expect([enchantCandidates, ...owned(JADE)]).toEqual([[], 50]);
    expect(await player.refusal(ID.CS_EQUIP_IDENTIFY, operate(SAVE_FUMO))).toBe(NOT_POSSIBLE);
  });
});

test('pieces that belong together give more than each of them', () => {
  const garment = (itemId: number, info: Partial<Info> = {}) => {
    const { equipInfo } = pieceRecord({ uid: 1, itemId, info: { level: 0, ...info } });
    return { itemId, info: equipInfo };
  };
  const [red, redNecklace, golden] = [300_061, 300_062, 300_073];
  // Counts the entries for health, not their amount: the second red piece has to bring one that
  // the first alone doesn't.
  const life = (...worn: ReturnType<typeof garment>[]) =>
    outfitGains(readRow, worn, 1).filter(([attr]) => attr === HeroConst.ATTR.HP).length;
  expect([life(garment(red)), life(garment(red), garment(redNecklace))]).toEqual([0, 1]);
  // A golden piece stands in for the third of a red suit.
  const attack = (...worn: ReturnType<typeof garment>[]) =>
    outfitGains(readRow, worn, 1).some(([attr]) => attr === HeroConst.ATTR.ATT_P);
  expect(attack(garment(red), garment(redNecklace), garment(golden))).toBe(true);
});
