/** The pet: how it grows, and what the altar, the fountains, the guardian, the tree and the grass of its garden bring. */
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { petGains, pieceLevelRow, pieceStarRow } from '#rules/gains/petGains';
import { affordableSteps, type StepCost } from '#rules/growth/affordableSteps';
import { FOUNTAIN_FULL, FOUNTAIN_ITEMS, PICKUPS, POWER_GAIN, POWER_PRICE } from '#rules/petRules';
import { petBlessing } from '../../data/tables/hero/pet.ts';
import { isOpen } from '../account/openFeatures.ts';
import { earn, pay, trade } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, checkClaim, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role, RoleParts } from '../world/Role.ts';
import { readRow, readTable } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { tellStrength } from './HeroRoster.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    pet: {
      name: string;
      level: number;
      star: number;
      equipment: { pos: number; level: number; star: number }[];
      /** The guardian's points, and the exchanges that it offers. */
      power: number;
      exchanges: { id: number; pos: number }[];
      fountains: Fountain[];
    };
  }
}

/**
 * One fountain of the garden. `count` is the water still to come, while `days` and `claimed`
 * describe the present round, so both can stand still while water is left.
 */
interface Fountain {
  /** For so many more days it flows. */
  count: number;
  /** Of the round of five days, how many have come, and which of them have been claimed. */
  days: number;
  /**
   * Day numbers from 1 to 5, not indexes.
   */
  claimed: number[];
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;

const PET = 56_101;

const MORE_POWER = 4131;
const IS_FULL = 4132;

/**
 * A round has this many days, and all of them must be claimed before the next can start.
 */
const ROUND = 5;
/** That one pearl adds. */
const DAYS = 5;
const EXCHANGES = 4;
/** The guardian has at least so many points each morning. */
const MORNING_POWER = 60;

const pickups = new DayCount('petPickups', PICKUPS);
const care = new DayCount('petTree', 5);
const SALES = 10;
/**
 * SALES also serves salesLeft(), so the number told to the player follows when it is changed here.
 */
const powerSales = new DayCount('petPower', 0, SALES);

/**
 * Object keys are strings; offers carry and compare numbers.
 */
const exchangeIds = Object.keys(readTable('MAID_HOUSEWORK_FIG')).map(Number);

/**
 * Needs a list that is not empty: an empty one would give undefined in spite of the declared type.
 */
const oneOf = <Thing>(things: readonly Thing[]): Thing =>
  things[Math.floor(things.length * Math.random())] as Thing;

/** No two alike. */
function offerAt(pos: number, others: RoleParts['pet']['exchanges']) {
  // `others` may still hold the offer that is being replaced. The new one then differs from that
  // too, so the table needs more ids than there are offers in `others`.
  const rest = exchangeIds.filter(id => !others.some(other => other.id === id));
  return { id: oneOf(rest), pos };
}

function newOffers(): RoleParts['pet']['exchanges'] {
  const offers: RoleParts['pet']['exchanges'] = [];
  // Each offer is drawn against those before it, and positions run from 1 to 4.
  for (let pos = 1; pos <= EXCHANGES; pos++) offers.push(offerAt(pos, offers));
  return offers;
}

// ---- what the player is told

const salesLeft = (role: Role): number => SALES - powerSales.bought(role);

function tellPet(role: Role): void {
  const { equipment, exchanges, fountains, level, name, power, star } = role.state.pet;
  // Relies on exactly two fountains in a fixed order, the order of FOUNTAIN_ITEMS. The message has
  // separate fields for each, so a third would not be told here.
  const [moon, sun] = fountains as [Fountain, Fountain];
  role.send(ID.SC_MAID_INFODATA, {
    level,
    name,
    star,
    equipment,
    power,
    exchanges,
    powerBuysLeft: salesLeft(role),
    treeTimes: care.left(role),
    pickups: pickups.left(role),
    pickupsBought: 0,
    teaseCount: 0,
    found: [],
    days1: moon.days,
    count1: moon.count,
    claimed1: moon.claimed,
    days2: sun.days,
    count2: sun.count,
    claimed2: sun.claimed,
  });
}

/** As others see it. */
export function petRecord({ state }: Role) {
  // Builds new pieces with their quality added, so the stored equipment does not gain the field. A
  // piece without a level row has quality 0.
  const { equipment, level, star } = state.pet;
  return {
    level,
    star,
    equipment: equipment.map(piece => ({
      ...piece,
      quality: pieceLevelRow(readRow, piece.level, piece.pos)?.quality ?? 0,
    })),
  };
}

/**
 * Power and purchases left go together, because buying changes both.
 */
const tellPower = (role: Role): void =>
  role.send(ID.SC_MAID_POWERCHANGE, { power: role.state.pet.power, buysLeft: salesLeft(role) });
const tellExchanges = (role: Role): void =>
  role.send(ID.SC_MAID_TASKCHANGE, { exchanges: role.state.pet.exchanges });
const tellCare = (role: Role): void => role.send(ID.SC_MAID_GIVECHANGE, { count: care.left(role) });
const tellPickups = (role: Role): void =>
  role.send(ID.SC_MAID_INTERACTIONCOUNT, { count: pickups.left(role), bought: pickups.bought(role) });

/** `type` is 1 or 2. */
function tellFountain(role: Role, type: number): void {
  role.send(ID.SC_MAID_REBATEINFO, { type, ...fountainOf(role, type) });
}

// ---- what it does

function petOf(role: Role): RoleParts['pet'] {
  // Requests that change the pet pass through here, directly or by way of fountainOf() and
  // pieceOf(). tellPet() and the new day read the state without this check.
  if (!isOpen(role, SystemConst.FEATURE_ID.PET)) throw new Refusal(NOT_NOW);
  return role.state.pet;
}

function fountainOf(role: Role, type: number): Fountain {
  // Types count from 1, so 0 or 3 finds no fountain and is refused.
  const fountain = petOf(role).fountains[type - 1];
  if (!fountain) throw new Refusal(NOT_NOW);
  return fountain;
}

/** One more day's reward is due. A round that is not yet claimed holds the water back. */
function flow(fountain: Fountain): void {
  // A dry fountain keeps its round as it is, so rewards already due can still be claimed.
  if (fountain.count === 0) return;
  if (fountain.days === ROUND) {
    // Returns before the count falls, so no water is lost while the player has rewards to claim.
    if (fountain.claimed.length < ROUND) return;
    fountain.days = 0;
    fountain.claimed = [];
  }
  // With 5 left and a full round all claimed, the round is first emptied and then stands at day 1,
  // with 4 left and nothing claimed.
  fountain.days++;
  fountain.count--;
}

/** Pays for so many steps, or refuses. */
function payFor(role: Role, costAt: StepCost, from: number, steps = 1): number {
  // The number of steps is found from the costs alone, without the role's bag; whether the role
  // can pay is left to pay(). It may be lower than asked for, so callers add the returned count
  // and not the requested one.
  const { count, costs } = affordableSteps(costAt, from, steps);
  if (count === 0) throw new Refusal(AT_THE_END);
  pay(role, costs, SOURCE_PROPUSE);
  return count;
}

function pieceOf(role: Role, pos: number) {
  // Hands out the stored piece itself, so raising its level or star changes the role's state.
  const piece = petOf(role).equipment.find(one => one.pos === pos);
  if (!piece) throw new Refusal(NOT_NOW);
  return piece;
}

function tellPieces(role: Role): void {
  role.send(ID.SC_MAID_EQUIPCHANGE, { equipment: role.state.pet.equipment });
  // Pieces count towards the pet's gains, so strength is told along with them.
  tellStrength(role);
}

/**
 * Four pieces start alike but are separate objects. `grown` is spread last and replaces any of the
 * defaults.
 */
const newPet = (grown: Partial<RoleParts['pet']> = {}, piece = { level: 0, star: 0 }): RoleParts['pet'] => ({
  name: '九色',
  level: 0,
  star: 0,
  power: MORNING_POWER,
  exchanges: newOffers(),
  equipment: [1, 2, 3, 4].map(pos => ({ pos, ...piece })),
  fountains: FOUNTAIN_ITEMS.map(() => ({ count: 0, days: 0, claimed: [] })),
  ...grown,
});

const FIRST_LEVEL = 42;

export const pet = {
  beginner: { pet: newPet() },
  veteran: {
    pet: newPet(
      {
        level: 36,
        star: 3,
        power: 35,
        fountains: [
          { count: 9, days: 3, claimed: [1] },
          { count: 0, days: 0, claimed: [] },
        ],
      },
      { level: 18, star: 2 },
    ),
  },
  grown: level => {
    // Levels up to 42 give no steps, so the pet is then a new one.
    const steps = Math.max(0, level - FIRST_LEVEL);
    const piece = { level: Math.min(60, Math.floor(steps / 3)), star: Math.min(5, Math.floor(steps / 40)) };
    // The pet shares its star with the pieces but has a level of its own, set after the spread. At
    // level 102 there are 60 steps: pieces at level 20 and star 1, the pet at level 30 and star 1.
    return { pet: newPet({ ...piece, level: Math.min(80, Math.floor(steps / 2)) }, piece) };
  },

  strength: ({ state }) => petGains(readRow, state.pet),
  // Without a star the pet does not come along, and no blessing is looked up for star 0.
  company: ({ state }) =>
    state.pet.star > 0 ? { pets: [{ pos: 1, id: PET, buffIds: [petBlessing(state.pet.star)] }] } : {},

  enter: tellPet,

  newDay(role) {
    const { pet } = role.state;
    // Fills up but never takes away: 35 becomes 60, while 80 stays 80.
    pet.power = Math.max(pet.power, MORNING_POWER);
    // Comes before the telling, so that the messages show the new day's rewards.
    for (const fountain of pet.fountains) flow(fountain);
    tellPet(role);
    for (const tell of [tellPower, tellCare, tellPickups]) tell(role);
    for (const [i, fountain] of pet.fountains.entries()) {
      // Sent directly rather than through tellFountain(), which would throw for a role whose pet
      // is not yet open.
      role.send(ID.SC_MAID_REBATEINFO, { type: i + 1, ...fountain });
    }
  },

  requests: {
    [ID.CS_MAID_REQUESTINFO]: tellPet,

    [ID.CS_MAID_REQUESTLEVELUP](role, { count }) {
      const pet = petOf(role);
      // If payFor() refuses, it throws before the sum is stored, and the level stays as it was.
      pet.level += payFor(role, level => readRow('MAID_LEVELUP_FIG', level)?.cost, pet.level, count);
      role.send(ID.SC_MAID_LEVELCHANGE, { level: pet.level });
      tellStrength(role);
    },

    [ID.CS_MAID_REQUESTSTEPUP](role) {
      const pet = petOf(role);
      // One step at a time, as no count is passed.
      pet.star += payFor(role, star => readRow('MAID_STEPUP_FIG', star)?.cost, pet.star);
      role.send(ID.SC_MAID_STEPCHANGE, { star: pet.star });
      tellStrength(role);
    },

    [ID.CS_MAID_REQUESTEQUIP_TWO](role, { pos }) {
      const piece = pieceOf(role, pos);
      // The cost depends on the piece's position as well as its level.
      piece.level += payFor(role, level => pieceLevelRow(readRow, level, pos)?.cost, piece.level);
      tellPieces(role);
    },

    [ID.CS_MAID_REQUESTEQUIP_THREE](role, { pos }) {
      const piece = pieceOf(role, pos);
      piece.star += payFor(role, star => pieceStarRow(readRow, star, pos)?.cost, piece.star);
      tellPieces(role);
    },

    // The `id` sent is the offer's position from 1 to 4, not the id of its row.
    [ID.CS_MAID_REQUESTTASK](role, { id: pos }) {
      const pet = petOf(role);
      const offer = pet.exchanges.find(one => one.pos === pos);
      const row = offer && readRow('MAID_HOUSEWORK_FIG', offer.id);
      if (!offer || !row) throw new Refusal(NOT_NOW);
      if (pet.power < row.need) throw new Refusal(MORE_POWER);
      // Nothing is taken from the bag; the price is the power, which is deducted only after the
      // rewards have been given.
      trade(role, [], row.rewards, SOURCE_PROPUSE);
      pet.power -= row.need;
      // Only the used offer is drawn again, at the same position. The full list is passed, so
      // neither the other three nor the one just used can come up.
      pet.exchanges = pet.exchanges.map(one => (one === offer ? offerAt(pos, pet.exchanges) : one));
      tellPower(role);
      tellExchanges(role);
    },

    [ID.CS_MAID_REQUESTREFRESHTASK](role) {
      petOf(role).exchanges = newOffers();
      tellExchanges(role);
    },

    [ID.CS_MAID_REQUESTBUYPOWER](role, { count }) {
      const pet = petOf(role);
      // A count of 0 or less would turn price and gain into nothing or into negative amounts.
      if (count < 1) throw new Refusal(NOT_NOW);
      // Comes before the power is added, so a refused purchase leaves it unchanged.
      powerSales.buy(role, [[JADE, POWER_PRICE * count]], SOURCE_PROPUSE, count);
      pet.power += POWER_GAIN * count;
      tellPower(role);
    },

    [ID.CS_MAID_REQUESTGIVE](role, { id }) {
      // Called only for its refusal when the pet is not open.
      petOf(role);
      const row = readRow('MAID_GIVE_FIG', id);
      if (!row) throw new Refusal(NOT_NOW);
      // Checked before the trade but used up after it, so a trade that is refused costs no turn.
      care.check(role);
      trade(role, row.cost, row.rewards, SOURCE_PROPUSE);
      care.use(role);
      tellCare(role);
    },

    [ID.CS_MAID_REQUESTACTIVATION](role, { type }) {
      const fountain = fountainOf(role, type);
      // Exactly FOUNTAIN_FULL is still accepted, so the count can go above it by up to five days.
      if (fountain.count > FOUNTAIN_FULL) throw new Refusal(IS_FULL);
      pay(role, [[FOUNTAIN_ITEMS[type - 1] ?? 0, 1]], SOURCE_PROPUSE);
      // Must be noted before the days are added, since the count is no longer 0 afterwards.
      const wasDry = fountain.count === 0;
      fountain.count += DAYS;
      // A dry fountain gives its first day at once instead of the next morning: 0 becomes 5, then
      // 4 with one more day due. If its full round is still unclaimed, all 5 wait.
      if (wasDry) flow(fountain);
      tellFountain(role, type);
    },

    [ID.CS_MAID_REQUESTREBATE](role, { type, day }) {
      const fountain = fountainOf(role, type);
      const { claimed, days } = fountain;
      // With three days come, days 1 to 3 can be claimed in any order, each once.
      checkClaim(day >= 1 && day <= days, claimed.includes(day));
      // Rows are keyed by fountain and day, such as 2_4 for the fourth day of the second. A
      // missing row gives nothing, yet the day still counts as claimed.
      trade(role, [], readRow('MAID_GIFT_FIG', `${type}_${day}`)?.rewards ?? [], SOURCE_PROPUSE);
      // Goes into the stored list. The fifth claim does not start a new round by itself; the next
      // flow() does.
      claimed.push(day);
      tellFountain(role, type);
    },

    /** The game shows by itself what was found. */
    [ID.CS_MAID_REQUESTINTERACTION](role, { id }) {
      petOf(role);
      const row = readRow('MAID_INTERACT_FIG', id);
      // Checked before a pickup is used, so an unknown id costs none.
      if (!row) throw new Refusal(NOT_NOW);
      pickups.use(role);
      // The draw gives the id of a reward row, not the items. The same id is earned and shown, so
      // it is drawn just once.
      const reward = oneOf(row.rewards);
      earn(role, readRow('MAID_REWARD_FIG', reward)?.rewards ?? [], SOURCE_PROPUSE);
      role.send(ID.SC_MAID_INTERACTIONINFO, { count: pickups.left(role), found: [{ id: reward }] });
    },
  },
} satisfies Feature;
