/** The cloud boats: everybody may send one on its way, and rob those of others. */

import { CommonConst } from '#data/const/CommonConst';
import { JADE, MERIT } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { MINUTE, SECOND, seconds } from '#data/const/time';
import { isPastHalf } from '#rules/conditions/hurry';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables } from '../../data/tables/fuben/boats.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import { hearOf } from '../chat/tidings.ts';
import { itemRecords, receivedBy } from '../shop/BagChange.ts';
import { award, earn, pay } from '../shop/bag.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { Memory } from '../world/Memory.ts';
import { playersOn } from '../world/people/Audience.ts';
import { bringResidents } from '../world/people/Company.ts';
import { fullName } from '../world/people/People.ts';
import { CANNOT_BE_CLAIMED, IS_TOO_LATE, NONE_LEFT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { Refill } from '../world/time/Refill.ts';
import type { World } from '../world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_BOAT } = CommonConst.ITEM_SOURCE;

interface Fire {
  /** Who has set it. */
  role: number;
  startedAt: number;
  endsAt: number;
}

/**
 * Holds no mark for having arrived: that is worked out from `startedAt`, `kind` and `isFast`
 * whenever somebody asks. A player's boat stays here after its arrival, until the reward is
 * claimed.
 */
interface Boat {
  kind: number;
  startedAt: number;
  isFast: boolean;
  fires: Fire[];
}

/**
 * For an arrival, `items` is what is left of the cargo plus the bonus, and `by` is 0. For a
 * robbery, `items` is what the owner loses, and `by` is the robber.
 */
interface LogLine {
  kind: number;
  /** 1 has arrived, 2 was robbed. */
  type: 1 | 2;
  at: number;
  items: readonly ItemCount[];
  by: number;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** `seen` are the owners of the boats that the role has in sight. */
    boats: { boat: Boat | null; seen: number[]; log: LogLine[] };
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    boatArrives: { role: number; startedAt: number };
  }
}

const [mostRobberies = 0] = readParameter(PARAMETER.BOAT_ROBBERIES);
const [priceItem = 0, price = 0] = readParameter(PARAMETER.BOAT_PRICE);

const ofPrivilege = (column: 'boatTimes' | 'boatBuyTimes') => (role: Role) =>
  readRow('PRIVILEGE_FIG', role.state.player.vipLevel)?.[column] ?? 0;
const escorts = new DayCount('boats', ofPrivilege('boatTimes'), ofPrivilege('boatBuyTimes'));
const robberies = new Refill('boatRobberies', {
  most: mostRobberies,
  interval: 30 * MINUTE,
  tell: role => tellBoats(role),
});

/** Who has the window open. */
const watching = new Memory<Role, true>();

// ---- a boat

function rowOf(kind: number) {
  // Also the check for kinds that come from a client: one without a row ends the request with a
  // refusal.
  const row = readRow('BOAT_FIG', kind);
  if (!row) throw new Refusal(NOT_NOW);
  return row;
}

/**
 * Speed halves the whole voyage from its start, not the rest of it. A boat with 3600 seconds then
 * arrives after 1800: sped up at 1000, it has 800 left instead of 2600. Whoever changes `isFast`
 * must plan the arrival again.
 */
const arrivalOf = ({ isFast, kind, startedAt }: Boat): number =>
  startedAt + (rowOf(kind).escortSeconds * SECOND) / (isFast ? 2 : 1);
const hasArrived = ({ clock }: World, boat: Boat): boolean => arrivalOf(boat) <= clock.now;
const isBurning = ({ clock }: World, { fires }: Boat): boolean =>
  fires.some(({ endsAt }) => endsAt > clock.now);

/** What burns in so many milliseconds. */
const burned = ({ kind }: Boat, time: number): ItemCount[] => {
  // Each item burns in proportion to the unhurried voyage, rounded down, also on fast boats. With
  // 1000 of an item and 3600 seconds, a fire of 600 seconds takes 166.
  const { escortSeconds, rewards } = rowOf(kind);
  return rewards.map(([item, count]) => [item, Math.trunc((count * time) / (escortSeconds * SECOND))]);
};

/** What fires have left of the cargo. */
function cargoOf(boat: Boat): ItemCount[] {
  // Durations are added up before rounding: two fires of 600 seconds take 333 of 1000 over 3600
  // seconds, though each alone is logged as 166. Fires do not overlap, since a burning boat cannot
  // be robbed, and none outlasts the arrival, so no count falls below zero.
  const lost = burned(
    boat,
    boat.fires.reduce((sum, { endsAt, startedAt }) => sum + endsAt - startedAt, 0),
  );
  return rowOf(boat.kind).rewards.map(([item, count], i) => [item, count - (lost[i]?.[1] ?? 0)]);
}

/** For those whom nobody has robbed. */
const SAFE_BONUS = 20;
/**
 * One fire is enough to lose this, even if it was put out at once, because `fires` keeps those
 * that are over. An unrobbed boat of kind 3 brings 60.
 */
const bonusOf = ({ fires, kind }: Boat): ItemCount[] =>
  fires.length === 0 ? [[MERIT, SAFE_BONUS * kind]] : [];

/**
 * Boats that wait for their reward are left out. The result holds the owners' own boat objects,
 * not copies, so what `rob` adds to one lands in the owner's state.
 */
function runningBoats(world: World, server: number): { owner: Role; boat: Boat }[] {
  return world.rolesOn(server).flatMap(owner => {
    const { boat } = owner.state.boats;
    return boat && !hasArrived(world, boat) ? [{ owner, boat }] : [];
  });
}

/**
 * Overwrites whatever boat is there, so each caller makes sure first that there is none.
 */
function setSail(role: Role, kind: number, startedAt = role.world.clock.now): void {
  const { state } = role;
  state.boats.boat = { kind, startedAt, isFast: false, fires: [] };
  planArrival(role);
}

function planArrival({ state, world }: Role): void {
  const { boat } = state.boats;
  if (!boat) return;
  // The old entry has to go when a boat is sped up. Otherwise `arrive` would run again at the
  // former hour, and log the same boat twice or a later one before it is home.
  world.agenda.drop('boatArrives', ({ role }) => role === state.id);
  world.agenda.add('boatArrives', arrivalOf(boat), { role: state.id, startedAt: boat.startedAt });
}

const LOG_LENGTH = 30;

function note({ state, world }: Role, line: Omit<LogLine, 'at'>): void {
  state.boats.log = [{ ...line, at: world.clock.now }, ...state.boats.log].slice(0, LOG_LENGTH);
}

/**
 * For a player this writes the log and tells those concerned; the goods wait for the request that
 * claims them. A resident's boat disappears, which frees him for the next voyage.
 */
function arrive(world: World, owner: number): void {
  const role = world.findRole(owner);
  const { boats } = role.state;
  if (!boats.boat) return;
  // Nobody claims what residents bring home.
  if (role.isResident) boats.boat = null;
  else
    note(role, {
      kind: boats.boat.kind,
      type: 1,
      items: [...cargoOf(boats.boat), ...bonusOf(boats.boat)],
      by: 0,
    });
  tellAround(role);
}

/** Robbers get what they were promised, also when the boat arrives before it has burned so long. */
function rob(robber: Role, owner: Role, boat: Boat): ItemCount[] {
  const { now } = robber.world.clock;
  const time = rowOf(boat.kind).fireSeconds * SECOND;
  // With 600 seconds of fire and 200 until the arrival, the owner loses what burns in 200 seconds,
  // while the loot is reckoned with all 600.
  const endsAt = Math.min(now + time, arrivalOf(boat));
  boat.fires.push({ role: robber.state.id, startedAt: now, endsAt });
  const lost = burned(boat, endsAt - now).filter(([, count]) => count > 0);
  note(owner, { kind: boat.kind, type: 2, items: lost, by: robber.state.id });
  hearOf(owner, 'boatFire', robber, { goods: receivedBy(owner, lost) });
  tellAround(owner);
  return burned(boat, time).filter(([, count]) => count > 0);
}

/**
 * Fires that are out still count towards `maxTimes`. A kind without that value cannot be robbed at
 * all.
 */
const canBeRobbed = (world: World, boat: Boat): boolean =>
  boat.fires.length < (rowOf(boat.kind).maxTimes ?? 0) && !isBurning(world, boat);

// ---- what players see

const NO_FIRE = { name: '', startTime: 0, endTime: 0 };

/**
 * `startTime` is 0 both without a boat and after the arrival; `boatId` tells the two apart. Others
 * get just the latest fire, the owner gets the full list.
 */
function recordOf(owner: Role, boat: Boat | null, isOwn: boolean) {
  const { state, world } = owner;
  const nameOf = (id: number) => world.findRole(id).state.name;
  const fires = (boat?.fires ?? []).map(({ endsAt, role, startedAt }) => ({
    name: nameOf(role),
    startTime: seconds(startedAt),
    endTime: seconds(endsAt),
  }));
  const maxTimes = boat ? (rowOf(boat.kind).maxTimes ?? 0) : 0;
  return {
    playerId: state.id,
    playerName: fullName(owner),
    unionName: state.fame.guild,
    level: state.player.level,
    boatId: boat?.kind ?? 0,
    remainTimes: maxTimes - fires.length,
    startTime: boat && !hasArrived(world, boat) ? seconds(boat.startedAt) : 0,
    speedTime: boat?.isFast ? 1 : 0,
    fireInfo: fires.at(-1) ?? NO_FIRE,
    fireList: isOwn ? fires : [],
  };
}

const IN_SIGHT = 4;

/** There are always some on their way, also when a server has just opened. */
function peopleSky(world: World, server: number): void {
  // The number to bring shrinks with each boat under way, the reader's own included: with 3
  // running, 4 + 2 - 3 = 3 are asked for. Their start is set up to 30 minutes back, so that they
  // are spread along their voyages.
  bringResidents(world, server, IN_SIGHT + 2 - runningBoats(world, server).length, {
    areFree: ({ state }) => !state.boats.boat,
    come: resident => setSail(resident, oneOf(KINDS) ?? 1, world.clock.now - 30 * MINUTE * Math.random()),
  });
}

/** Boats that have arrived make room for others; the rest keep their places. */
function lookAround(role: Role, kept: readonly number[]): { owner: Role; boat: Boat }[] {
  const { state, world } = role;
  // Must come first, so that boats just sent off are among those to choose from.
  peopleSky(world, state.server);
  const others = runningBoats(world, state.server).filter(({ owner }) => owner.state.id !== state.id);
  const boatOf = (id: number | undefined) => others.find(({ owner }) => owner.state.id === id);
  // Boats seen last time are left out as well. That matters when nothing is kept: the role then
  // gets new ones rather than the same again, and perhaps fewer than four.
  const fresh = others
    .filter(({ owner }) => !kept.includes(owner.state.id) && !state.boats.seen.includes(owner.state.id))
    .sort(() => Math.random() - 0.5);
  // `shift` takes the fresh boat off the list, so it cannot fill two places.
  const inSight = Array.from({ length: IN_SIGHT }, (_, place) => boatOf(kept[place]) ?? fresh.shift());
  const seen = inSight.filter(other => other !== undefined);
  state.boats.seen = seen.map(({ owner }) => owner.state.id);
  return seen;
}

/**
 * More than a message: `lookAround` may send residents off, and it rewrites `seen`. By default the
 * boats in sight are kept.
 */
function tellBoats(role: Role, kept: readonly number[] = role.state.boats.seen): void {
  const { state, world } = role;
  const { boat } = state.boats;
  const isHome = boat !== null && hasArrived(world, boat);
  role.send(ID.SC_BOAT_DATA, {
    ownBoat: recordOf(role, boat, true),
    otherBoats: lookAround(role, kept).map(other => recordOf(other.owner, other.boat, false)),
    escortsLeft: escorts.left(role),
    robsLeft: robberies.left(role),
    robRecoverTime: robberies.nextAt(role),
    timesBought: escorts.bought(role),
    rewards: itemRecords(isHome ? cargoOf(boat) : []),
    extraRewards: itemRecords(isHome ? bonusOf(boat) : []),
  });
}

/** The owner, and whoever has the boat in sight. */
function tellAround({ state, world }: Role): void {
  // `seen` outlives the window, so `watching` has to agree before a stranger is told. The owner is
  // told even with the window closed.
  for (const player of playersOn(world, state.server)) {
    const isInSight = watching.get(player) && player.state.boats.seen.includes(state.id);
    if (player.state.id === state.id || isInSight) tellBoats(player);
  }
}

function tellLog(role: Role): void {
  const { state, world } = role;
  // Voyages under way are not stored in a log but gathered on each request. `type` 3 marks them,
  // beside the 1 and 2 of `LogLine`.
  const news = runningBoats(world, state.server).map(({ boat, owner }) => ({
    boatId: boat.kind,
    type: 3,
    resultFlag: false,
    time: seconds(boat.startedAt),
    items: [],
    playerName: owner.state.name,
  }));
  const own = state.boats.log.map(({ at, by, items, kind, type }) => ({
    boatId: kind,
    type,
    resultFlag: true,
    time: seconds(at),
    items: itemRecords(items),
    playerName: by ? world.findRole(by).state.name : '',
  }));
  role.send(ID.SC_BOAT_LOG, { news: news.sort((a, b) => b.time - a.time), own });
}

// ---- residents

const KINDS = Object.keys(tables.BOAT_FIG).map(Number);

function sendOff(resident: Role): void {
  if (!resident.state.boats.boat) setSail(resident, oneOf(KINDS) ?? 1);
}

function raid(resident: Role): void {
  const { state, world } = resident;
  // Players and residents are prey alike, under the same `canBeRobbed` that binds players. A raid
  // uses up no `robberies`, and the loot that `rob` returns is dropped.
  const prey = oneOf(
    runningBoats(world, state.server).filter(
      ({ boat, owner }) => owner.state.id !== state.id && canBeRobbed(world, boat),
    ),
  );
  if (prey) rob(resident, world.findRole(prey.owner.state.id), prey.boat);
}

const ownBoat = ({ state, world }: Role): Boat => {
  const { boat } = state.boats;
  if (!boat || hasArrived(world, boat)) throw new Refusal(NOT_NOW);
  return boat;
};

export const boats = {
  beginner: { boats: { boat: null, seen: [], log: [] } },

  enter: role => tellBoats(role),
  newDay: role => tellBoats(role),
  due: { boatArrives: (world, { role }) => arrive(world, role) },
  habits: [
    { timesADay: 5, act: sendOff },
    { timesADay: 4, act: raid },
  ],

  requests: {
    [ID.CS_REQUEST_BOAT_INFO](role) {
      watching.set(role, true);
      tellBoats(role);
    },
    [ID.CS_EXIT_BOAT_VIEW]: role => void watching.delete(role),
    [ID.CS_CHANGE_OTHER_BOAT]: role => tellBoats(role, []),
    [ID.CS_REQUEST_BOAT_LOG]: tellLog,

    [ID.CS_REQUEST_CHARTING](role, { boatId }) {
      const { cost } = rowOf(boatId);
      // A boat that has arrived but is not yet claimed also stands in the way, since setting sail
      // would overwrite its cargo.
      if (role.state.boats.boat || !isOpen(role, SystemConst.FEATURE_ID.BOAT)) throw new Refusal(NOT_NOW);
      // If `check` or `pay` throws, the lines below are not reached: no escort is used, no deed
      // counted, no boat sent.
      escorts.check(role);
      if (cost && cost[1] > 0) pay(role, [cost], SOURCE_BOAT);
      escorts.use(role);
      countDeed(role, DEED.BOAT);
      setSail(role, boatId);
      tellBoats(role);
    },

    [ID.CS_BOAT_SPEED_UP](role) {
      const boat = ownBoat(role);
      // Past half way, the halved voyage would already be over, and the arrival would lie in the
      // past.
      const isLate = isPastHalf(
        arrivalOf(boat) - role.world.clock.now,
        rowOf(boat.kind).escortSeconds * SECOND,
      );
      if (boat.isFast || isLate) throw new Refusal(NOT_NOW);
      pay(role, [[JADE, readParameter(PARAMETER.BOAT_SPEED_UP)[0]]], SOURCE_BOAT);
      // Set before the fires are cut, because `arrivalOf` reads it. With 3600 seconds, a fire from
      // 1500 to 2100 and a speed-up at 1600, the arrival moves to 1800 and the fire burns 300
      // seconds instead of 600.
      boat.isFast = true;
      // What has arrived burns no more.
      for (const fire of boat.fires) fire.endsAt = Math.min(fire.endsAt, arrivalOf(boat));
      planArrival(role);
      tellAround(role);
    },

    [ID.CS_REQUEST_FIRE](role) {
      const { now } = role.world.clock;
      const fire = ownBoat(role).fires.find(({ endsAt }) => endsAt > now);
      // Less time burned leaves more cargo, but the fire stays in the list, so the bonus is still
      // lost. The robber's loot and the log line were settled when it was set. From now on the
      // boat can be robbed again, if `maxTimes` allows it.
      if (fire) fire.endsAt = now;
      tellAround(role);
    },

    [ID.CS_REQUEST_BOAT_REWARD](role) {
      const { boats: own } = role.state;
      const { boat } = own;
      if (!boat || !hasArrived(role.world, boat)) throw new Refusal(CANNOT_BE_CLAIMED);
      // The window that asks for it has shown what has come.
      earn(role, [...cargoOf(boat), ...bonusOf(boat)], SOURCE_BOAT);
      // Cleared after `earn`, so that the boat can still be claimed if that throws.
      own.boat = null;
      tellBoats(role);
    },

    [ID.CS_REQUEST_BUY_BOAT_TIMES](role, { times }) {
      if (!isCount(times)) throw new Refusal(NONE_LEFT);
      escorts.buy(role, [[priceItem, price * times]], SOURCE_BOAT, times);
      tellBoats(role);
    },

    [ID.CS_REQUEST_FIRE_BOAT](role, { boatId, playerId }) {
      const { state, world } = role;
      const owner = world.findRole(playerId);
      const { boat } = owner.state.boats;
      // `boatId` is compared with the boat that is there now, since the owner may have sent
      // another kind after the robber saw the last one.
      const isPrey = boat?.kind === boatId && !hasArrived(world, boat) && canBeRobbed(world, boat);
      if (!isPrey || owner.state.server !== state.server || playerId === state.id)
        throw new Refusal(IS_TOO_LATE);
      // If this throws, `rob` has not yet touched the owner's boat.
      robberies.use(role);
      const loot = rob(role, owner, boat);
      award(role, loot, SOURCE_BOAT);
      tellBoats(role);
    },
  },
} satisfies Feature;
