/** What the heroes of the line-up wear, and how the player works on it. */
import type { GearKind } from '../../data/tables/hero/gear.ts';
import { TREASURES } from '../../data/tables/hero/Treasures.ts';
import { PLACE } from '../../server/hero/HeroRoster.ts';
import { readRow } from '../../server/world/TableRows.ts';
import { ID, type Player } from './Player.ts';

const EQUIPMENT = 3;
const SLOTS = [1, 2, 3, 4];

const keysOf = ({ state }: Player, slots: number): number[] =>
  Array.from({ length: slots }, (_, slot) =>
    state.heroes.lineup.map((_, i) => PLACE * (i + 1) + slot + 1),
  ).flat();

async function dress(player: Player): Promise<void> {
  const { equipment, pieces } = player.state;
  const qualityOf = (item = 0) => readRow('ITEM', item)?.quality ?? 0;
  for (const pos of keysOf(player, SLOTS.length)) {
    const fitting = pieces.all.filter(({ itemId }) => {
      const row = readRow('ITEM', itemId);
      return row?.type === EQUIPMENT && row.subType === pos % PLACE;
    });
    const [best] = fitting.sort((a, b) => qualityOf(b.itemId) - qualityOf(a.itemId));
    if (best && qualityOf(best.itemId) > qualityOf(equipment.worn[pos]?.itemId))
      await player.ask(ID.CS_AUTO_DRESS_BEST_EQUIP, { items: [{ id: best.uid, pos }] });
  }
}

async function workOnEquipment(player: Player): Promise<void> {
  const worn = Object.values(player.state.equipment.worn).map(({ uid }) => uid);
  if (worn.length === 0) return;
  if (player.isOpen('EQUIP_STRENGTH')) await player.ask(ID.CS_HERO_EQUIP_STRENGTH, { ids: worn, type: 3 });
  if (player.isOpen('EQUIP_REFINE')) await player.ask(ID.CS_HERO_EQUIP_REFINE, { ids: worn, type: 2 });
  if (player.isOpen('EQUIP_STAR'))
    await player.ask(ID.CS_HERO_EQUIP_CAST, { useEquip: 0, equip: worn, type: 3 });
  if (player.isOpen('EQUIP_GEM'))
    for (const uid of worn) await player.ask(ID.CS_HERO_EQUIP_GEM, { type: 4, position: 1, ids: [uid] });
}

interface Way {
  kind: GearKind;
  feature: Parameters<Player['isOpen']>[0];
  slots: number;
  wear: (player: Player, id: number, pos: number) => Promise<boolean>;
  /** One step of the thing at that place. */
  raise: (player: Player, id: number, pos: number) => Promise<boolean>;
}

/** Requests of divine weapons and mounts. */
const WEAR = 1;
const RAISE = [2, 3, 4];

const WAYS: readonly Way[] = [
  {
    kind: 'fateStar',
    feature: 'FATE_STAR',
    slots: 6,
    wear: (player, id, position) => player.ask(ID.CS_HERO_FATE_STAR_MOUNT, { id, position }),
    raise: (player, id) => player.ask(ID.CS_HERO_FATE_STAR_STRENGTH, { ids: [id], type: 1, count: 1 }),
  },
  {
    kind: 'talisman',
    feature: 'EQUIP_GEM',
    slots: 4,
    wear: (player, id, pos) => player.ask(ID.CS_HERO_TALISMAN_MOUNT, { id, pos }),
    raise: (player, id) => player.ask(ID.CS_HERO_TALISMAN_STRENGTH, { ids: [id], type: 1, count: 1 }),
  },
  {
    kind: 'artifact',
    feature: 'SHENGBING',
    slots: 1,
    wear: (player, id, pos) => player.ask(ID.CS_ARTIFACT_SENT, { id, pos, type: WEAR }),
    raise: async (player, _, pos) => {
      const steps = [];
      for (const type of RAISE) steps.push(await player.ask(ID.CS_ARTIFACT_SENT, { id: 1, pos, type }));
      return steps.includes(true);
    },
  },
  {
    kind: 'mount',
    feature: 'RIDES',
    slots: 1,
    wear: (player, id, pos) => player.ask(ID.CS_MOUNT_SEND, { id, pos, type: WEAR }),
    raise: async (player, _, pos) => {
      const steps = [];
      for (const type of RAISE) steps.push(await player.ask(ID.CS_MOUNT_SEND, { id: 1, pos, type }));
      return steps.includes(true);
    },
  },
  {
    kind: 'soul',
    feature: 'SOUL',
    slots: 6,
    wear: (player, id, position) => player.ask(ID.CS_HERO_XIAN_HUN_EQUIP_MOUNT, { id, position }),
    // Others that nobody wears are what it eats.
    raise: (player, id) => {
      const food = player.state.pieces.all.find(({ itemId }) => isOf('soul', itemId));
      return food
        ? player.ask(ID.CS_HERO_XIAN_HUN_SWALLOW, { id, costIds: [{ id: food.uid, count: 1 }] })
        : Promise.resolve(false);
    },
  },
];

const isOf = (kind: GearKind, item: number): boolean => TREASURES[kind].some(({ id }) => id === item);

async function wearAndRaise(player: Player, { feature, kind, raise, slots, wear }: Way): Promise<void> {
  if (!player.isOpen(feature)) return;
  const worn = player.state.gear[kind];
  const keys = keysOf(player, slots);
  for (const key of keys) {
    if (worn[key]) continue;
    // The server refuses a second one of the same type.
    const found = player.state.pieces.all.filter(({ itemId }) => isOf(kind, itemId));
    const kinds = new Map(found.map(piece => [piece.itemId, piece]));
    for (const { uid } of kinds.values()) if (await wear(player, uid, key)) break;
  }
  const open = new Set(keys.filter(key => worn[key]));
  while (open.size > 0)
    for (const key of open) if (!(await raise(player, worn[key]?.uid ?? 0, key))) open.delete(key);
}

export async function workOnGear(player: Player): Promise<void> {
  if (!player.isOpen('EQUIP')) return;
  await dress(player);
  await workOnEquipment(player);
  for (const way of WAYS) await wearAndRaise(player, way);
}
