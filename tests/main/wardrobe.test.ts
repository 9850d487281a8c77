/** What heroes wear, at the local server: put on, taken off and exchanged, whatever it is. */
import { beforeEach, expect, test } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { serveVeteran } from '#tests/server/serveVeteran';
import type { WornKind } from '../../server/account/Wardrobe.ts';
import type { Piece } from '../../server/shop/BagChange.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
/**
 * The one refusal that every misfit in the last test has to meet.
 */
const NOT_POSSIBLE = 4112;

/**
 * One server for the whole file, started while it loads. The tests therefore share one role, whose
 * state has to be put back after each of them.
 */
const { server, player } = await serveVeteran();
let role: Role;

role = server.world.rolesOf('veteran')[0] as Role;

beforeEach(() => {
  const before = structuredClone(role.state);
  // Vitest runs a function returned from `beforeEach` after the test. The state object itself
  // stays, but its parts are replaced by the copies, so a record got from `wornOf` is good for one
  // test only.
  return () => Object.assign(role.state, before);
});

const wornOf = (kind: WornKind): Record<number, Piece> =>
  kind === 'equipment' ? role.state.equipment.worn : role.state.gear[kind];
const uidsInBag = () => role.state.pieces.all.map(({ uid }) => uid);

/**
 * For each kind how to put on, how to take off, and which message reports it. `id` is the uid of
 * the piece and the second number its place. Artifacts and mounts use one message for both, with
 * type 1 to put on and 6 to take off.
 */
const KINDS: Record<
  WornKind,
  [
    wear: (id: number, key: number) => Promise<void>,
    takeOff: (id: number, key: number) => Promise<void>,
    told: number,
  ]
> = {
  equipment: [
    (id, position) => player.send(ID.CS_HERO_EQUIP_MOUNT, { id, position }),
    (id, position) => player.send(ID.CS_HERO_EQUIP_DEMOUNT, { id, position }),
    ID.SC_HERO_EQUIP_UPDATE,
  ],
  artifact: [
    (id, pos) => player.send(ID.CS_ARTIFACT_SENT, { id, pos, type: 1 }),
    (id, pos) => player.send(ID.CS_ARTIFACT_SENT, { id, pos, type: 6 }),
    ID.SC_ARTIFACT_UPDATE,
  ],
  mount: [
    (id, pos) => player.send(ID.CS_MOUNT_SEND, { id, pos, type: 1 }),
    (id, pos) => player.send(ID.CS_MOUNT_SEND, { id, pos, type: 6 }),
    ID.SC_MOUNT_UPDATE,
  ],
  fateStar: [
    (id, position) => player.send(ID.CS_HERO_FATE_STAR_MOUNT, { id, position }),
    (id, position) => player.send(ID.CS_HERO_FATE_STAR_DEMOUNT, { id, position }),
    ID.SC_HERO_FATE_STAR_UPDATE,
  ],
  talisman: [
    (id, pos) => player.send(ID.CS_HERO_TALISMAN_MOUNT, { id, pos }),
    (id, pos) => player.send(ID.CS_HERO_TALISMAN_DEMOUNT, { id, pos }),
    ID.SC_HERO_TALISMAN_UPDATE,
  ],
  soul: [
    (id, position) => player.send(ID.CS_HERO_XIAN_HUN_EQUIP_MOUNT, { id, position }),
    (id, position) => player.send(ID.CS_HERO_XIAN_HUN_EQUIP_DEMOUNT, { id, position }),
    ID.SC_HERO_XIAN_HUN_EQUIP_UPDATE,
  ],
};

/**
 * A place of another hero than 101 and 102, which belong to one and the same.
 */
const SLOT = 201;

test.each(Object.keys(KINDS) as WornKind[])('%s goes to the bag and back', async kind => {
  const [wear, takeOff, told] = KINDS[kind];
  // The live record, read again after each step, so it shows what the server has changed in place.
  const worn = wornOf(kind);
  const { uid = 0 } = worn[SLOT] ?? {};
  await takeOff(uid, SLOT);
  // The ids in the table are plain numbers. The type of one message stands in for all six, as only
  // `emptied` is compared.
  expect(await player.next(told as typeof ID.SC_MOUNT_UPDATE)).toMatchObject({ emptied: [SLOT] });
  expect([worn[SLOT], uidsInBag().includes(uid)]).toEqual([undefined, true]);

  await wear(uid, SLOT);
  expect(await player.next(told as typeof ID.SC_MOUNT_UPDATE)).toMatchObject({ emptied: [] });
  expect([worn[SLOT]?.uid, uidsInBag().includes(uid)]).toEqual([uid, false]);
});

test('what was worn there comes back into the bag', async () => {
  const [sword] = role.state.pieces.all.filter(({ itemId }) => itemId === 300_051);
  const { uid = 0 } = sword ?? {};
  const before = wornOf('equipment')[SLOT]?.uid ?? 0;
  await player.send(ID.CS_HERO_EQUIP_MOUNT, { id: uid, position: SLOT });
  await player.next(ID.SC_HERO_EQUIP_UPDATE);
  // A single request does both: the sword takes the place, and the piece worn before is in the bag
  // under its old uid.
  expect([wornOf('equipment')[SLOT]?.uid, uidsInBag().includes(before)]).toEqual([uid, true]);
});

test('two heroes exchange what they wear', async () => {
  const worn = wornOf('equipment');
  const uids = () => [worn[101]?.uid, worn[201]?.uid];
  const before = uids();
  await player.send(ID.CS_HERO_EQUIP_SWAP, { srcPosition: 101, dstPosition: 201 });
  const { equipment } = await player.next(ID.SC_HERO_EQUIP_UPDATE);
  // [a, b] has to become [b, a], and one message reports both places.
  expect([uids(), equipment.length]).toEqual([before.reverse(), 2]);
});

test('things only go where they fit', async () => {
  const swap = (srcPosition: number, dstPosition: number) =>
    player.refusal(ID.CS_HERO_EQUIP_SWAP, { srcPosition, dstPosition });
  expect([await swap(101, 102), await swap(101, 701), await swap(105, 101)]).toEqual(
    Array(3).fill(NOT_POSSIBLE),
  );

  // Two stars of one kind do not shine for one hero.
  const [star] = role.state.pieces.all.filter(({ itemId }) => itemId === wornOf('fateStar')[101]?.itemId);
  // Next to 101 on the same hero, where a star with this item id is already worn.
  const position = 102;
  expect(await player.refusal(ID.CS_HERO_FATE_STAR_MOUNT, { id: star?.uid ?? 0, position })).toBe(
    NOT_POSSIBLE,
  );
});
