/** Fishing in the garden's waters: what bites, and the bowls in which the fish live on. */
import { CommonConst } from '#data/const/CommonConst';
import { GardenConst } from '#data/const/GardenConst';
import { BAIT } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { fishGains } from '#rules/gains/fishGains';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import { tellStrength } from '../hero/HeroRoster.ts';
import { award, countOf, pay, trade } from '../shop/bag.ts';
import { oneByWeight } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { checkClaim, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role, RoleParts } from '../world/Role.ts';
import { readRow, readTable } from '../world/TableRows.ts';
import { countGardenDeed, gardenOf } from './garden.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    fishing: {
      /** On the hook, until it is sold or kept. */
      hooked: { id: number; weight: number } | null;
      bowlLevel: number;
      /**
       * Key of a row in the rod table and, but for the first rod, also the id under which the bag
       * is searched.
       */
      rod: number;
      /** Those that the player was told of. */
      rods: number[];
      /**
       * Grows with each fish kept and is not lowered by a sale, so a uid is not given out twice.
       */
      lastUid: number;
      bowlFish: { uid: number; id: number; weight: number }[];
      /** The heaviest of each kind. */
      records: { id: number; weight: number; claimed: number }[];
    };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_FISH_GET_ITEM, SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;
const { FISHING_ACT, FISHING_FAIL } = GardenConst;
const { GARDEN } = SystemConst.FEATURE_ID;

const FIRST_ROD = 1;
const BOWL_IS_FULL = 4231;
const IN_TEN_THOUSAND = 10_000;

const rodsOf = (role: Role): number[] =>
  Object.keys(readTable('GARDEN_FISH_ROD_FIG'))
    .map(Number)
    .filter(rod => rod === FIRST_ROD || countOf(role, rod) > 0);

function tellFishing(role: Role): void {
  if (!isOpen(role, GARDEN)) return;
  const { fishing } = role.state;
  // Remembered for answered below, which compares the number of rods with it.
  fishing.rods = rodsOf(role);
  const { bowlFish, bowlLevel, hooked, records, rod, rods } = fishing;
  role.send(ID.SC_GARDEN_FISH_INFO, {
    fishId: hooked?.id ?? 0,
    weight: hooked?.weight ?? 0,
    bowlLevel,
    rod,
    rods,
    bowlFish,
    records,
  });
}

/** Heavy ones are rare among their kind. */
function biting(map: number): { id: number; weight: number } {
  const pool = Object.values(readTable('GARDEN_FISH_POOL_FIG')).filter(row => row.map === map);
  const row = oneByWeight(pool, ({ chance }) => chance);
  if (!row) throw new Refusal(NOT_NOW);
  const [least, most] = [Math.min(...row.weights), Math.max(...row.weights)];
  // Squaring a number below 1 pulls it down: with weights from 100 to 300, a draw of 0.5 gives
  // 150, not 200.
  return { id: row.fish, weight: Math.round(least + (most - least) * Math.random() ** 2) };
}

function cast(role: Role): void {
  const { fishingMap, map } = role.state.garden;
  const { fishing } = role.state;
  const rod = readRow('GARDEN_FISH_ROD_FIG', fishing.rod);
  // One fish at a time, and the fishing place must be open as far as the map where the player
  // stands: with a fishingMap of 1, casting on map 2 is refused.
  if (fishing.hooked || fishingMap < map || !rod) throw new Refusal(NOT_NOW);
  // Paid before the draw, so the bait is gone whether or not anything bites.
  pay(role, [[BAIT, 1]], SOURCE_PROPUSE);
  const fish = biting(map);
  // Luck is in ten-thousandths: 6500 means a bite in 65 of 100 casts on average.
  const bites = Math.random() * IN_TEN_THOUSAND < rod.luck;
  if (!bites || fish.weight > rod.lift) {
    role.send(ID.SC_GARDEN_FISH_FAIL, { code: bites ? FISHING_FAIL.EXCEED : FISHING_FAIL.NONE });
    return;
  }
  fishing.hooked = fish;
  // The record is made at the catch, before the fish is sold or kept. A heavier one of a known
  // kind raises the weight and leaves claimed alone, so the reward does not open again.
  const record = fishing.records.find(({ id }) => id === fish.id);
  if (record) record.weight = Math.max(record.weight, fish.weight);
  else fishing.records.push({ ...fish, claimed: 0 });
  countGardenDeed(role, 'fish');
}

function hookedOf({ state: { fishing } }: Role): { id: number; weight: number } {
  if (!fishing.hooked) throw new Refusal(NOT_NOW);
  return fishing.hooked;
}

/**
 * The price is per unit of weight: 3 for a fish of 120 gives 360. Removing the fish is left to the
 * caller.
 */
function sell(role: Role, { id, weight }: { id: number; weight: number }): void {
  const [item, price] = readRow('GARDEN_FISH_FIG', id)?.price ?? [0, 0];
  const gains: ItemCount[] = [[item, price * weight]];
  award(role, gains, SOURCE_FISH_GET_ITEM);
}

const bowlOf = (fish: number): number => readRow('GARDEN_FISH_FIG', fish)?.bowl ?? 0;

function keep(role: Role): void {
  const fish = hookedOf(role);
  const { fishing } = role.state;
  const bowl = bowlOf(fish.id);
  // Bowls count from 1, the array from 0: with a capacity of [4, 2], bowl 2 has room for 2 fish. A
  // missing row gives 0, and the bowl counts as full.
  const room = readRow('GARDEN_FISH_BOWL_FIG', fishing.bowlLevel)?.capacity[bowl - 1] ?? 0;
  if (fishing.bowlFish.filter(({ id }) => bowlOf(id) === bowl).length >= room)
    throw new Refusal(BOWL_IS_FULL);
  fishing.lastUid++;
  fishing.bowlFish.push({ uid: fishing.lastUid, ...fish });
  fishing.hooked = null;
  // Strength is derived from the fish in the bowls, so it changes here and on a sale from a bowl,
  // but not on a sale from the hook.
  tellStrength(role);
}

/**
 * The second argument is a uid, a kind of fish or a rod, depending on the act; casting, keeping
 * and selling from the hook ignore it. Unlisted numbers give undefined, which the request refuses.
 */
const ACTS: Readonly<Record<number, ((role: Role, value: number) => void) | undefined>> = {
  [FISHING_ACT.CAST]: cast,
  [FISHING_ACT.KEEP]: keep,
  [FISHING_ACT.SELL](role) {
    const fish = hookedOf(role);
    role.state.fishing.hooked = null;
    sell(role, fish);
  },
  [FISHING_ACT.SELL_FROM_BOWL](role, uid) {
    const { fishing } = role.state;
    // Found by uid, since two fish may share kind and weight.
    const fish = fishing.bowlFish.find(one => one.uid === uid);
    if (!fish) throw new Refusal(NOT_NOW);
    fishing.bowlFish = fishing.bowlFish.filter(one => one !== fish);
    sell(role, fish);
    tellStrength(role);
  },
  [FISHING_ACT.CLAIM](role, fish) {
    const record = role.state.fishing.records.find(({ id }) => id === fish);
    const reward = readRow('GARDEN_FISH_FIG', fish)?.reward;
    // The lines below use record and reward unchecked, so this call must not return when either is
    // missing, as for a kind not yet caught.
    checkClaim(record && reward, record?.claimed);
    record.claimed = 1;
    trade(role, [], [reward], SOURCE_PROPUSE);
  },
  [FISHING_ACT.RAISE_BOWLS](role) {
    const { fishing } = role.state;
    // The row of the present level holds the price of the next: from 3 to 4, row 3 is read. A row
    // without a cost ends the raising.
    const cost = readRow('GARDEN_FISH_BOWL_FIG', fishing.bowlLevel)?.cost;
    if (!cost) throw new Refusal(NOT_NOW);
    pay(role, [cost], SOURCE_PROPUSE);
    fishing.bowlLevel++;
  },
  [FISHING_ACT.TAKE_ROD](role, rod) {
    // Asks the bag as it is now; fishing.rods may lag behind, being what the client last heard.
    if (!rodsOf(role).includes(rod)) throw new Refusal(NOT_NOW);
    role.state.fishing.rod = rod;
  },
};

const newFishing = (): RoleParts['fishing'] => ({
  hooked: null,
  bowlLevel: 1,
  rod: FIRST_ROD,
  rods: [],
  lastUid: 0,
  bowlFish: [],
  records: [],
});

/** As the veteran has caught them. */
const caught = [
  { id: 2, weight: 96 },
  { id: 4, weight: 221 },
  { id: 6, weight: 243 },
  { id: 7, weight: 118 },
  { id: 9, weight: 356 },
  { id: 13, weight: 150 },
];

/**
 * The veteran's six fish have the uids 1 to 6 and lastUid is 6, so the next one kept gets 7. His
 * first four records are claimed, the last two still open.
 */
export const fishing = {
  beginner: { fishing: newFishing() },
  veteran: {
    fishing: {
      ...newFishing(),
      bowlLevel: 3,
      rod: 40_371,
      lastUid: caught.length,
      bowlFish: caught.map((fish, i) => ({ uid: i + 1, ...fish })),
      records: caught.map((fish, i) => ({ ...fish, claimed: i < 4 ? 1 : 0 })),
    },
  },

  strength: ({ state }) => fishGains(readRow, state.fishing.bowlFish),

  enter: tellFishing,
  opened: { [GARDEN]: tellFishing },
  /** Rods are things like others: the player may have got one anywhere. */
  answered(role) {
    // tellFishing stores the new list, so the next answer finds equal lengths and sends nothing.
    if (isOpen(role, GARDEN) && rodsOf(role).length !== role.state.fishing.rods.length) tellFishing(role);
  },

  requests: {
    [ID.CS_GARDEN_FISH_OP](role, { opType, opParam }) {
      gardenOf(role);
      const act = ACTS[opType];
      if (!act) throw new Refusal(NOT_NOW);
      // Compared by identity after the act: a failed cast leaves null as before, and the state is
      // not sent on top of the failure message.
      const hadFish = role.state.fishing.hooked;
      act(role, opParam);
      // Of a cast that brought nothing the player has heard.
      if (opType !== FISHING_ACT.CAST || role.state.fishing.hooked !== hadFish) tellFishing(role);
    },
  },
} satisfies Feature;
