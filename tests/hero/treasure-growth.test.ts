/** How divine weapons, mounts, fate stars, talismans and souls grow at the local server, whatever a client asks for. */
import { beforeEach, expect, test } from 'vitest';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Requests } from '#data/messages/Messages';
import { gearBonuses } from '#rules/growth/gearSteps';
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { serveVeteran } from '#tests/server/serveVeteran';
import { itemRecord, type Piece } from '../../server/shop/BagChange.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { TALISMAN_INLAY } = HeroConst.FORGE_OP;
const [NOT_POSSIBLE, AT_THE_END] = [4112, 4121];
const [LEVEL, TRAIN] = [2, 4];
/** The first hero's first slot. */
const KEY = 101;
const [TRAINING, BELL, TOWER] = [202_301, 335_001, 335_004];
const [SOUL_JADE, SOUL] = [390_999, 345_003];

const { server, player } = await serveVeteran();
let role: Role;

role = server.world.rolesOf('veteran')[0] as Role;

beforeEach(() => {
  const before = structuredClone(role.state);
  return () => Object.assign(role.state, before);
});

type Kind = keyof Role['state']['gear'];
/**
 * Looks the piece up in the state at each call. After a test the state is filled from a copy, so a
 * piece kept from before would no longer belong to the role.
 */
const worn = (kind: Kind): Piece => role.state.gear[kind][KEY] as Piece;
/**
 * Pieces with a uid and levels of their own lie in this list, while owned() reads how many there
 * are of an item that is merely counted.
 */
const inBag = (itemId: number) => role.state.pieces.all.filter(piece => piece.itemId === itemId);
const owned = (itemId: number) => role.state.bag[itemId] ?? 0;

// ---- mounts and divine weapons

const train = (id: number, type: number) => ({ id, pos: KEY, type });

test('a mount takes as many steps as are paid', async () => {
  const { level = 0 } = worn('mount').info;
  // The id of this request is not a mount but the number of steps; pos tells which mount is meant.
  await player.send(ID.CS_MOUNT_SEND, train(3, LEVEL));
  const { mounts } = await player.next(ID.SC_MOUNT_UPDATE);
  expect([mounts[0]?.propInfo.equipInfo.level, worn('mount').info.level]).toEqual([level + 3, level + 3]);

  const before = owned(TRAINING);
  await player.send(ID.CS_MOUNT_SEND, train(2, TRAIN));
  await player.next(ID.SC_MOUNT_UPDATE);
  expect([worn('mount').info.train, before - owned(TRAINING)]).toEqual([2, 2]);
});

test('a mount of the bag begins anew, and all that went into it comes back', async () => {
  const [mount] = inBag(worn('mount').itemId);
  // A known past: with level 0 and 7 steps of training, exactly 7 TRAINING items have to come
  // back.
  if (mount) mount.info = { level: 0, train: 7 };
  const request = { id: mount?.uid ?? 0 };
  expect(await player.gains(ID.CS_MOUNT_REBORN, request)).toEqual([[TRAINING, 7]]);
  expect(await player.refusal(ID.CS_MOUNT_REBORN, request)).toBe(NOT_POSSIBLE);
});

test('a level counts for good from itself on', () => {
  const gains = (level: number) =>
    gearBonuses(
      readRow,
      { kind: GEAR_KIND.MOUNT, itemId: worn('mount').itemId, level },
      { configId: 0, transformId: 0 },
    );
  // The list is still empty at level 9 and filled at 10, so the gain begins with level 10 itself,
  // not after it.
  expect([9, 10].map(level => gains(level).length > 0)).toEqual([false, true]);
});

// Each row gives a request and the code that refuses it. Asking for too many steps is refused as a
// whole with AT_THE_END rather than cut down to what is still possible.
test.each([
  ['no steps', train(0, LEVEL), NOT_POSSIBLE],
  ['steps back', train(-5, LEVEL), NOT_POSSIBLE],
  ['an unknown way', train(1, 9), NOT_POSSIBLE],
  ['an empty slot', { id: 1, pos: 701, type: LEVEL }, NOT_POSSIBLE],
  ['more levels than its quality has', train(99, LEVEL), AT_THE_END],
  ['more training than its level allows', train(99, TRAIN), AT_THE_END],
])('a mount is refused %s', async (_, request, code) => {
  expect(await player.refusal(ID.CS_MOUNT_SEND, request)).toBe(code);
});

test('what the garrison wears grows there, step by step', async () => {
  const { all, lineup } = role.state.heroes;
  const guard = all.find(({ instanceId }) => !lineup.includes(instanceId))?.instanceId ?? 0;
  // The copy has its own uid but shares info with the worn mount, as a spread copies one level
  // deep. The level has to be read before the request, which may change it.
  const mount = { ...worn('mount'), uid: 77 };
  role.state.garrison = { 1: { hero: guard, mount } };
  const { level = 0 } = mount.info;
  const place = { id: guard, heroPos: 1, mountId: 77, mountPos: KEY };
  await player.send(ID.CS_HERO_SHANGZHENG_MOUNT_REQUEST, { ...place, type: LEVEL });
  const { heroes } = await player.next(ID.SC_ZHANZHEN_HEROLIST_DATA);
  expect(heroes[0]?.mounts[0]?.propInfo.equipInfo.level).toBe(level + 1);
  expect(await player.refusal(ID.CS_HERO_SHANGZHENG_MOUNT_REQUEST, { ...place, type: 9 })).toBe(NOT_POSSIBLE);
});

// ---- fate stars and talismans

test.each<
  ['fateStar' | 'talisman', typeof ID.CS_HERO_FATE_STAR_STRENGTH | typeof ID.CS_HERO_TALISMAN_STRENGTH]
>([
  ['fateStar', ID.CS_HERO_FATE_STAR_STRENGTH],
  ['talisman', ID.CS_HERO_TALISMAN_STRENGTH],
])('%s: no level beyond that of the player, in one step or in many', async (kind, request) => {
  const { info, uid } = worn(kind);
  const raise = (count: number) => ({ ids: [uid], type: 1, count });
  // Leaves room for two levels: for a piece at level 50 the player gets 52, so 3 steps are refused
  // as a whole, 2 reach 52, and then even 1 is too many.
  role.state.player.level = (info.level ?? 0) + 2;
  expect(await player.refusal(request, raise(3))).toBe(AT_THE_END);
  expect(await player.refusal(request, raise(-1))).toBe(NOT_POSSIBLE);
  await player.send(request, raise(2));
  await player.next(kind === 'fateStar' ? ID.SC_HERO_FATE_STAR_UPDATE : ID.SC_HERO_TALISMAN_UPDATE);
  expect(worn(kind).info.level).toBe(role.state.player.level);
  expect(await player.refusal(request, raise(1))).toBe(AT_THE_END);
});

test('a talisman that takes in another one gives back the one that it held', async () => {
  const inlay = () => worn('talisman').info.extraValues?.find(({ type }) => type === TALISMAN_INLAY)?.value;
  const held = inlay() ?? 0;
  const count = () => [inBag(BELL).length, inBag(held).length];
  const [bells = 0, others = 0] = count();
  // A peer_id of 0 puts nothing in and takes out what is held.
  const fuse = async (peer_id: number) => {
    await player.send(ID.CS_TALISMAN_INLAY, { id: worn('talisman').uid, peer_id });
    await player.next(ID.SC_HERO_TALISMAN_UPDATE);
  };
  await fuse(BELL);
  expect([inlay(), ...count()]).toEqual([BELL, bells - 1, others + 1]);
  await fuse(0);
  // The bell is back in the bag, and the entry itself is gone rather than set to 0.
  expect([inlay(), ...count()]).toEqual([undefined, bells, others + 1]);
});

test('a talisman that is taken apart gives back the one that it holds', async () => {
  const [bell] = inBag(BELL).filter(({ info }) => info.level === 1);
  const others = inBag(TOWER).length;
  // Written straight into the state, so the test does not depend on an earlier fusion.
  if (bell) bell.info.extraValues = [{ type: TALISMAN_INLAY, value: TOWER }];
  await player.send(ID.CS_HERO_TALISMAN_RESOLVE, { ids: [bell?.uid ?? 0] });
  await player.next(ID.SC_FORGE_AWARD_RETURN);
  // Looks for this very object, since other bells may remain in the bag.
  expect([inBag(BELL).includes(bell as Piece), inBag(TOWER).length]).toEqual([false, others + 1]);
});

// ---- souls

const devour = (costIds: Requests[typeof ID.CS_HERO_XIAN_HUN_SWALLOW]['costIds']) => ({
  id: worn('soul').uid,
  costIds,
});

test('a soul devours food and other souls, which are gone then', async () => {
  const { level = 0 } = worn('soul').info;
  const [spare] = inBag(SOUL);
  // Each soul is a piece of its own, so its count can be 1 at most.
  const soul = { id: spare?.uid ?? 0, count: 1 };
  // Counted items are named by the uid of their record, here made just to learn that uid.
  const { uid } = itemRecord(SOUL_JADE, 1);
  // In turn: nothing at all, one piece counted twice, the same piece listed twice, and a negative
  // count.
  for (const costs of [[], [{ ...soul, count: 2 }], [soul, soul], [{ id: uid, count: -9 }]]) {
    expect(await player.refusal(ID.CS_HERO_XIAN_HUN_SWALLOW, devour(costs))).toBe(NOT_POSSIBLE);
  }

  const [souls, jade] = [inBag(SOUL).length, owned(SOUL_JADE)];
  await player.send(ID.CS_HERO_XIAN_HUN_SWALLOW, devour([{ id: uid, count: 100 }, soul]));
  await player.next(ID.SC_HERO_XIAN_HUN_EQUIP_UPDATE);
  expect([inBag(SOUL).length, owned(SOUL_JADE)]).toEqual([souls - 1, jade - 100]);
  expect(worn('soul').info.level).toBeGreaterThan(level);
});

test('refining keeps locked lines, and never locks them all', async () => {
  const { info, uid } = worn('soul');
  const lines = info.enchantAttrs ?? [];
  const refine = (lockAttrs: number[]) => ({ id: uid, lockAttrs });
  const all = lines.map(({ randomAttrId }) => randomAttrId);
  // Lines are locked by their randomAttrId; with all of them locked nothing would be left to
  // refine, hence the refusal.
  expect(await player.refusal(ID.CS_HERO_XIAN_HUN_REFINE, refine(all))).toBe(NOT_POSSIBLE);

  await player.send(ID.CS_HERO_XIAN_HUN_REFINE, refine(all.slice(0, 1)));
  await player.next(ID.SC_HERO_XIAN_HUN_EQUIP_UPDATE);
  // The new lines wait as candidates until they are saved; the locked first line stands unchanged
  // at its place.
  const result = worn('soul').info.enchantCandidates ?? [];
  expect([result.length, result[0]]).toEqual([lines.length, lines[0]]);
  // As many different ids as lines: no randomAttrId comes twice, so the locked one is not drawn
  // again either.
  expect(new Set(result.map(({ randomAttrId }) => randomAttrId)).size).toBe(lines.length);

  await player.send(ID.CS_HERO_XIAN_HUN_REFINESAVE, { id: uid });
  await player.next(ID.SC_HERO_XIAN_HUN_EQUIP_UPDATE);
  // Saving makes the candidates the lines in force and empties the list of candidates.
  expect([worn('soul').info.enchantAttrs, worn('soul').info.enchantCandidates]).toEqual([result, []]);
});
