/** Whoever puts on a better piece of equipment is never weaker than before, and loses nothing that was paid. */
import { expect, test } from 'vitest';
import { HeroConst } from '#core/const/HeroConst';
import { ServerConst } from '#core/const/ServerConst';
import { sumCosts } from '#game/model/rules/growth/growthCosts';
import { equipmentCosts } from '#game/model/rules/growth/itemGrowth';
import { serveVeteran } from '#tests/serveVeteran';
import { equipmentId } from '../../data/tables/hero/gear.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { type Piece, pieceRecord } from '../../server/shop/BagChange.ts';
import { readRow } from '../../server/world/TableRows.ts';

const { player, server } = await serveVeteran();
const role = server.world.rolesOf('veteran')[0];
if (!role) throw new Error('There is no veteran');
const { equipment, pieces } = role.state;

const gems = [
  { pos: 1, value: 4 },
  { pos: 3, value: 2 },
];
const WORKS: readonly (readonly [name: string, info: Piece['info']])[] = [
  ['nothing', {}],
  ['a single star', { level: 1, star: 1 }],
  ['a day of work', { level: 19, refine: 3, star: 1 }],
  ['a week of work', { level: 60, refine: 10, star: 3, gems }],
  ['all that there is', { level: 210, refine: 47, star: 10, gems }],
];

const costOf = (...all: Piece[]) =>
  sumCosts(all.flatMap(piece => equipmentCosts(readRow, piece.itemId, pieceRecord(piece).equipInfo)));

test.for(WORKS)('with %s', async ([, info]) => {
  for (const quality of [3, 4, 5, 6])
    for (const slot of [1, 2, 3, 4]) {
      const old: Piece = { uid: 1, itemId: equipmentId(quality, slot), info: structuredClone(info) };
      const found: Piece = { uid: 2, itemId: equipmentId(quality + 1, slot), info: {} };
      const pos = 100 + slot;
      equipment.worn[pos] = old;
      pieces.all = [...pieces.all.filter(({ uid }) => uid > 2), found];
      const [power, paid] = [powerOf(role), costOf(old)];
      const before = { ...role.state.bag };
      await player.send(ServerConst.MESSAGE_ID.CS_AUTO_DRESS_BEST_EQUIP, { items: [{ id: 2, pos }] });
      await player.roles();

      const where = `quality ${quality}, slot ${slot}`;
      expect(equipment.worn[pos], where).toBe(found);
      expect(powerOf(role), where).toBeGreaterThanOrEqual(power);
      // What is left over comes back.
      const now = new Map(costOf(old, found));
      for (const [item, count] of paid) {
        const back = (role.state.bag[item] ?? 0) - (before[item] ?? 0);
        expect((now.get(item) ?? 0) + back, `${where}, item ${item}`).toBeGreaterThanOrEqual(count);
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
  for (const [quality, level] of [
    [6, 61],
    [7, 0],
  ] as const)
    for (const slot of slots) {
      const id = 10 * quality + slot;
      pieces.all.push({ uid: id, itemId: equipmentId(quality, slot), info: { level } });
      const power = powerOf(role);
      await player.send(ServerConst.MESSAGE_ID.CS_AUTO_DRESS_BEST_EQUIP, {
        items: [{ id, pos: 100 + slot }],
      });
      await player.roles();
      expect(equipment.worn[100 + slot]?.uid).toBe(id);
      expect(powerOf(role), `quality ${quality}, slot ${slot}`).toBeGreaterThanOrEqual(power);
    }
});
