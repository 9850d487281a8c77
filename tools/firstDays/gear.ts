/** What the heroes of the line-up wear, and how the player works on it. */
import { HeroConst } from '#data/const/HeroConst';
import { SOUL_JADE } from '#data/const/items';
import { stepCost } from '#rules/growth/equipmentSteps';
import type { GearKind } from '../../data/tables/hero/gear.ts';
import { TREASURES } from '../../data/tables/hero/Treasures.ts';
import { PLACE } from '../../server/hero/HeroRoster.ts';
import { itemRecord, type Piece } from '../../server/shop/BagChange.ts';
import { readRow } from '../../server/world/TableRows.ts';
import { buy } from './heroes.ts';
import { raiseFormation, studyBooks, studyTechniques } from './homeBase.ts';
import { ID, type Player } from './Player.ts';
import { shareOut } from './purse.ts';

const { EQUIP_STEPS } = HeroConst;
const EQUIPMENT = 3;
const SLOTS = [1, 2, 3, 4];
const PRAYERS = 5;
const GEMS = [200_311, 200_312, 200_313, 200_314];

/**
 * The keys of all places, as the hero's position times PLACE plus the slot, both counted from 1.
 * They go slot by slot: two heroes with two slots give PLACE + 1, 2 * PLACE + 1, PLACE + 2, 2 *
 * PLACE + 2. So everyone gets a first thing before anyone gets a second.
 */
const keysOf = ({ state }: Player, slots: number): number[] =>
  Array.from({ length: slots }, (_, slot) =>
    state.heroes.lineup.map((_, i) => PLACE * (i + 1) + slot + 1),
  ).flat();

async function dress(player: Player): Promise<void> {
  const { equipment, pieces } = player.state;
  const qualityOf = (item = 0) => readRow('ITEM', item)?.quality ?? 0;
  for (const pos of keysOf(player, SLOTS.length)) {
    // The remainder by PLACE takes the hero out of the key again and leaves the slot, which has to
    // equal the subtype of the piece.
    const fitting = pieces.all.filter(({ itemId }) => {
      const row = readRow('ITEM', itemId);
      return row?.type === EQUIPMENT && row.subType === pos % PLACE;
    });
    const [best] = fitting.sort((a, b) => qualityOf(b.itemId) - qualityOf(a.itemId));
    // Only a strictly higher quality is put on, so pieces of equal quality are not exchanged back
    // and forth. An empty place counts as quality 0.
    if (best && qualityOf(best.itemId) > qualityOf(equipment.worn[pos]?.itemId))
      await player.ask(ID.CS_AUTO_DRESS_BEST_EQUIP, { items: [{ id: best.uid, pos }] });
  }
}

const wornBy = ({ state }: Player): number[] => Object.values(state.equipment.worn).map(({ uid }) => uid);

/** One step at a time, of the piece that is the least far. */
async function refineEquipment(player: Player): Promise<void> {
  const { ONE: type } = EQUIP_STEPS.REFINE;
  const pieces = () => Object.values(player.state.equipment.worn);
  // The order is worked out anew after each step, since the piece just refined may no longer be
  // the least. With 3, 1 and 2 the second piece goes first. A refusal, an empty line-up of pieces
  // or the end of what may be spent stops it.
  for (let isWorth = true; isWorth && player.canSpend; ) {
    const [least] = pieces().sort((a, b) => (a.info.refine ?? 0) - (b.info.refine ?? 0));
    isWorth = least !== undefined && (await player.ask(ID.CS_HERO_EQUIP_REFINE, { ids: [least.uid], type }));
  }
}

/** Where a task asks for a single piece: the one that is the furthest takes the next step. */
export async function growOne(player: Player, growth: 'refine' | 'star'): Promise<void> {
  const reached = ({ info }: Piece) => info[growth] ?? 0;
  const [best] = Object.values(player.state.equipment.worn).sort((a, b) => reached(b) - reached(a));
  if (!best) return;
  // Buys just the difference: with 12 needed and 5 owned, 7 are asked for. No cost for the next
  // step means no purchase. The step is requested even if a purchase fails, and the server then
  // decides.
  for (const [item, count] of stepCost(readRow, growth, best.itemId)(reached(best)) ?? [])
    await buy(player, item, count - player.owns(item));
  const { REFINE, STAR } = EQUIP_STEPS;
  if (growth === 'star')
    await player.ask(ID.CS_HERO_EQUIP_CAST, { useEquip: 0, equip: [best.uid], type: STAR.ONE });
  else await player.ask(ID.CS_HERO_EQUIP_REFINE, { ids: [best.uid], type: REFINE.ONE });
}

async function setGems(player: Player): Promise<void> {
  for (const uid of wornBy(player))
    await player.ask(ID.CS_HERO_EQUIP_GEM, { type: 4, position: 1, ids: [uid] });
}

/**
 * What wearAndRaise needs to treat one kind of gear like the others. The kind is also the key into
 * the worn gear of the state and into TREASURES, and slots is the number of places per hero. If
 * raise answers false, that place gets no further step in this call.
 */
interface Way {
  kind: GearKind;
  feature: Parameters<Player['isOpen']>[0];
  materials?: readonly number[];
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
    materials: [201_407],
    slots: 6,
    wear: (player, id, position) => player.ask(ID.CS_HERO_FATE_STAR_MOUNT, { id, position }),
    raise: (player, id) => player.ask(ID.CS_HERO_FATE_STAR_STRENGTH, { ids: [id], type: 1, count: 1 }),
  },
  {
    kind: 'talisman',
    feature: 'EQUIP_GEM',
    materials: [201_406],
    slots: 4,
    wear: (player, id, pos) => player.ask(ID.CS_HERO_TALISMAN_MOUNT, { id, pos }),
    raise: (player, id) => player.ask(ID.CS_HERO_TALISMAN_STRENGTH, { ids: [id], type: 1, count: 1 }),
  },
  {
    kind: 'artifact',
    feature: 'SHENGBING',
    materials: [202_311, 202_312],
    slots: 1,
    wear: (player, id, pos) => player.ask(ID.CS_ARTIFACT_SENT, { id, pos, type: WEAR }),
    // All three requests are sent before the answers are looked at, so a refusal of one does not
    // keep the others from being tried. The step counts as soon as one of them is granted.
    raise: async (player, _, pos) => {
      const steps = [];
      for (const type of RAISE) steps.push(await player.ask(ID.CS_ARTIFACT_SENT, { id: 1, pos, type }));
      return steps.includes(true);
    },
  },
  {
    kind: 'mount',
    feature: 'RIDES',
    materials: [202_321, 202_322],
    slots: 1,
    wear: (player, id, pos) => player.ask(ID.CS_MOUNT_SEND, { id, pos, type: WEAR }),
    // As with artifacts, every way of raising is tried, and one success keeps the mount in the
    // running.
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
    raise: async (player, id, pos) => {
      // The first soul among the pieces is the food, whatever its worth; if there is none, soul
      // jade takes its place.
      const soul = player.state.pieces.all.find(({ itemId }) => isOf('soul', itemId));
      const food = soul?.uid ?? itemRecord(SOUL_JADE).uid;
      const isFed = await player.ask(ID.CS_HERO_XIAN_HUN_SWALLOW, { id, costIds: [{ id: food, count: 1 }] });
      // Refining has to stand on the left: the other way round, a successful meal would skip it.
      // Either success is enough for another round.
      return (await refine(player, id, pos)) || isFed;
    },
  },
];

/**
 * Despite the name, this adds up the values of all lines: 30 and 45 give 75. A missing list gives
 * 0, so a soul without attributes loses to any candidate above that.
 */
const bestOf = (lines: readonly { attr: { value: number } }[] = []) =>
  lines.reduce((sum, { attr }) => sum + attr.value, 0);

/** What is found is kept if it is better. */
async function refine(player: Player, id: number, pos: number): Promise<boolean> {
  // A function, so that the record is read again after the request that brings the candidates.
  const has = () => player.state.gear.soul[pos]?.info;
  if (!(await player.ask(ID.CS_HERO_XIAN_HUN_REFINE, { id, lockAttrs: [] }))) return false;
  // Saved only if the sum is higher: 80 replaces 75, while another 75 is dropped.
  if (bestOf(has()?.enchantCandidates) > bestOf(has()?.enchantAttrs))
    await player.ask(ID.CS_HERO_XIAN_HUN_REFINESAVE, { id });
  // True also when nothing was saved, because the request itself was granted and another try may
  // find more.
  return true;
}

const isOf = (kind: GearKind, item: number): boolean => TREASURES[kind].some(({ id }) => id === item);

/** Souls answer prayers, and feed those that are worn. */
async function pray(player: Player): Promise<void> {
  // The draws come first, up to the number of prayers, and the request after them is sent once for
  // all of them.
  await player.askOften(ID.CS_XIANHUN_DRAW, { num: 1 }, PRAYERS);
  await player.ask(ID.CS_XIANHUN_DRAWGET, { showItems: { times: 0, showItems: [] } });
}

async function wearAndRaise(player: Player, { kind, raise, slots, wear }: Way): Promise<void> {
  // Prayers come before the bag is searched, so that new souls can be put on, or eaten, in this
  // same call.
  if (kind === 'soul') await pray(player);
  const worn = player.state.gear[kind];
  const keys = keysOf(player, slots);
  for (const key of keys) {
    // A place that is filled keeps what it has; here only empty places are provided for.
    if (worn[key]) continue;
    // The server refuses a second one of the same type.
    const found = player.state.pieces.all.filter(({ itemId }) => isOf(kind, itemId));
    // Leaves one piece of each item id, the last one found, so that a type the server has refused
    // is not tried again with its twin.
    const kinds = new Map(found.map(piece => [piece.itemId, piece]));
    // Tries one type after the other until the server accepts one for this place. If all are
    // refused the place stays empty and gets no steps below.
    for (const { uid } of kinds.values()) if (await wear(player, uid, key)) break;
  }
  // Raising goes in rounds, one step for each filled place. If the second of three is refused, the
  // next round has only the first and the third. When nothing more may be spent, the remaining
  // places are removed as well, and this ends the loop. Removing from a Set while going through it
  // is allowed and skips no other entry.
  const open = new Set(keys.filter(key => worn[key]));
  while (open.size > 0 && player.canSpend)
    for (const key of open)
      if (!player.canSpend || !(await raise(player, worn[key]?.uid ?? 0, key))) open.delete(key);
}

export async function workOnGear(player: Player): Promise<void> {
  if (!player.isOpen('EQUIP')) return;
  await player.ledger.note('new equipment', () => dress(player));
  // Collected after the dressing, so that new pieces are included; casting and strengthening both
  // send this list. With nothing worn, the formation, the techniques and all other ways are left
  // out too.
  const ids = wornBy(player);
  if (ids.length === 0) return;
  // Each way is handed over as a function, so nothing is played or paid for until shareOut calls
  // it. The entries of WAYS bring their own feature and materials, and their kind serves as the
  // name of the way.
  await shareOut(player, [
    { way: 'formation', feature: 'KAOGU', play: () => raiseFormation(player) },
    { way: 'techniques', feature: 'BUILD', play: () => studyTechniques(player) },
    { way: 'books', feature: 'BUILD', play: () => studyBooks(player) },
    ...WAYS.map(one => ({ ...one, way: one.kind, play: () => wearAndRaise(player, one) })),
    {
      way: 'refining',
      feature: 'EQUIP_REFINE',
      materials: [200_301],
      play: () => refineEquipment(player),
    },
    {
      way: 'casting',
      feature: 'EQUIP_STAR',
      materials: [200_302],
      play: () => player.ask(ID.CS_HERO_EQUIP_CAST, { useEquip: 0, equip: ids, type: 3 }),
    },
    { way: 'gems', feature: 'EQUIP_GEM', materials: GEMS, play: () => setGems(player) },
    {
      way: 'strengthening',
      feature: 'EQUIP_STRENGTH',
      play: () => player.ask(ID.CS_HERO_EQUIP_STRENGTH, { ids, type: 3 }),
    },
  ]);
}
