/** The mine: everybody may hold a station with others, and drive them away. */

import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { MINUTE, seconds } from '#data/const/time';
import { MANY_RAIDS, VIGOUR_OF_A_RAID, whyNotOccupy, whyNotRaid } from '#rules/conditions/mine';
import type { mineStation } from '../../data/messages/fuben/mine.ts';
import type { RecordOf } from '../../data/messages/Messages.ts';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables } from '../../data/tables/fuben/mine.ts';
import type { NumbersId } from '../../data/tables/Parameters.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import { fight } from '../battle/Battlefield.ts';
import { heroSide } from '../battle/BattleSides.ts';
import { hearOf } from '../chat/tidings.ts';
import { itemRecords, receivedBy } from '../shop/BagChange.ts';
import { award, pay } from '../shop/bag.ts';
import { guildOf } from '../union/Unions.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { Memory } from '../world/Memory.ts';
import { playersOn } from '../world/people/Audience.ts';
import { bringResidents, hasRoomForResidents, makeRoom } from '../world/people/Company.ts';
import { nameFor, personOf } from '../world/people/People.ts';
import { winsUnseen } from '../world/people/UnseenFights.ts';
import {
  CANNOT_BE_CLAIMED,
  CANNOT_BE_FOUGHT,
  IS_TOO_LATE,
  NONE_LEFT,
  NOT_NOW,
  Refusal,
  refuseFor,
} from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { every } from '../world/time/Recurrence.ts';
import { Refill } from '../world/time/Refill.ts';
import type { World } from '../world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { City_13: RAID } = BattleConst.BATTLE_TYPE;
const { SOURCE_CITY_INCOME } = CommonConst.ITEM_SOURCE;
/**
 * Nobody can be attacked at this station, neither by players nor by residents.
 */
const { PEACEFUL_STATION } = CarbonConst;
const HOUR = 60 * MINUTE;

/**
 * One fight as the log keeps it. The fighters are stored as ids and looked up when the log is
 * sent, while their vigour is what each had left right after this fight.
 */
interface Encounter {
  left: number;
  leftVigour: number;
  right: number;
  rightVigour: number;
  /** 1 when the left one has won. */
  result: number;
  at: number;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** `station` is 0 for none; `income` is what it had given until `since`. */
    mine: { station: number; since: number; income: ItemCount[]; log: Encounter[] };
  }
}

const parameter = (id: NumbersId) => readParameter(id)[0] ?? 0;
const [mostForage, mostOrders, mostVigour] = [
  parameter(PARAMETER.MOST_FORAGE),
  parameter(PARAMETER.MOST_MINE_ORDERS),
  parameter(PARAMETER.MOST_VIGOUR),
];

/** Item 1023: whoever has none left must leave. */
const vigour = new Refill('mineVigour', { most: mostVigour, interval: 6 * MINUTE, tell: tellVigour });
/** Item 1024: one for each challenge. */
const orders = new Refill('mineOrders', { most: mostOrders, interval: 30 * MINUTE, tell: tellOrders });
/** Item 1025: the price of a station. */
const forage = new Refill('mineForage', { most: mostForage, interval: 4 * MINUTE, tell: tellForage });

/**
 * Ids of stations begin above 0, as 0 stands for no station.
 */
const STATIONS = Object.keys(tables.LODE_FIG).map(Number);

/**
 * Refuses an unknown station, so callers that take an id from a request need no check of their
 * own.
 */
function rowOf(station: number) {
  const row = readRow('LODE_FIG', station);
  if (!row) throw new Refusal(NOT_NOW);
  return row;
}

/**
 * There is no stored list of holders: they are found by going through the people of the server. A
 * role's own station is the one place to change when somebody moves.
 */
const holdersOf = (world: World, server: number, station: number): Role[] =>
  world.rolesOn(server).filter(({ state }) => state.mine.station === station);

/** Of all stations. Whoever asks about several looks at the people of the server once. */
function holdersOn(world: World, server: number): ReadonlyMap<number, readonly Role[]> {
  // Every station gets a list, even an empty one, so that stations without holders are still told.
  // Whoever holds none has station 0, for which there is no list, and is passed over.
  const all = new Map<number, Role[]>(STATIONS.map(id => [id, []]));
  for (const role of world.rolesOn(server)) all.get(role.state.mine.station)?.push(role);
  return all;
}

// ---- what a station gives

interface Reign {
  /**
   * Empty if no holder belongs to a guild; bonusUnder relies on that to keep players without a
   * guild from sharing a bonus.
   */
  guild: string;
  guildId: number;
  /** Percent for its members, and for all others. */
  mates: number;
  others: number;
}

/** The guild that most holders belong to. */
function reignOf(holders: readonly Role[], station: number): Reign {
  // With capacity 10, a penalty of 20, an own bonus of 10 and a full bonus of 5, ten holders of
  // whom six are of one guild give its members -20 + 10 = -10 and the others -20. If all ten were
  // of that guild, they would get -5.
  const { capacity, crowdPenalty, fullGuildBonus, ownGuildBonus } = rowOf(station);
  const guilds = new Map<string, Role[]>();
  for (const holder of holders) {
    const { guild } = holder.state.fame;
    if (guild) guilds.set(guild, [...(guilds.get(guild) ?? []), holder]);
  }
  // Largest group first. The sort is stable, so between groups of equal size the one whose member
  // comes first among the holders wins.
  const [first] = [...guilds].sort(([, a], [, b]) => b.length - a.length);
  // A full station gives everybody less, members of the leading guild included.
  const others = holders.length >= capacity ? -crowdPenalty : 0;
  if (!first) return { guild: '', guildId: 0, mates: others, others };
  const [guild, mates] = first;
  const bonus = ownGuildBonus + (mates.length === holders.length ? fullGuildBonus : 0);
  const guildId = (mates[0] && guildOf(mates[0])?.id) ?? 0;
  return { guild, guildId, mates: others + bonus, others };
}

/** Percent that a player gets more there, or less. */
const bonusUnder = ({ guild, mates, others }: Reign, { state }: Role): number =>
  guild !== '' && state.fame.guild === guild ? mates : others;

/** The stations give something six times an hour. */
const SPAN = 10 * MINUTE;
/**
 * What was earned longer ago than this before the reckoning is dropped, so income does not pile up
 * without end.
 */
const LONGEST = 24 * HOUR;

function freshIncome(role: Role): ItemCount[] {
  const { mine: own } = role.state;
  if (!own.station) return [];
  const { now } = role.world.clock;
  const since = Math.max(own.since, now - LONGEST);
  // Counts the ten-minute marks that were passed, not the time between. From 10:09 to 10:11 is one
  // span, from 10:01 to 10:09 none. Therefore bank may move since forward within a span without
  // losing it: the mark still lies ahead.
  const spans = Math.floor(now / SPAN) - Math.floor(since / SPAN);
  if (spans <= 0) return [];
  // The present holders are applied to the whole stretch. That is right only because move and
  // guildChanges bank for everybody when the holders or their guilds change.
  const reign = reignOf(holdersOf(role.world, role.state.server, own.station), own.station);
  // The outputs are given per hour, which has six spans. Three spans with a bonus of 10 give 1.1 *
  // 0.5 = 0.55, so an output of 100 brings 55.
  const share = (1 + bonusUnder(reign, role) / 100) * (spans / (HOUR / SPAN));
  const { outputs } = rowOf(own.station);
  // Of ten minutes in a small station, no whole minute of a journey might be left.
  return receivedBy(role, outputs).map(([item, count]) => [item, Math.trunc(count * share)]);
}

/** Of all that the player has not claimed yet. */
function incomeOf(role: Role): ItemCount[] {
  // Adds up equal items from what is banked and what is fresh, so each item comes once. Amounts
  // that were rounded to 0 are left out, and an empty result means nothing can be claimed.
  const total = new Map<number, number>();
  for (const [item, count] of [...role.state.mine.income, ...freshIncome(role)])
    total.set(item, (total.get(item) ?? 0) + count);
  return [...total].filter(([, count]) => count > 0);
}

/** What comes later is reckoned by who is there then. */
function bank(role: Role): void {
  const { mine: own } = role.state;
  // Must come before since is moved, because the fresh part is reckoned from the old value.
  own.income = incomeOf(role);
  own.since = role.world.clock.now;
}

/**
 * Fixes the income of all players at a station under the present percentages. Residents are passed
 * over, and station 0 has nothing to bank.
 */
function bankAll({ world, state }: Role, station: number): void {
  if (!station) return;
  for (const holder of holdersOf(world, state.server, station)) if (!holder.isResident) bank(holder);
}

/** Somebody comes or goes, which changes what the others get. */
function move(role: Role, station: number): void {
  // The one way in and out of a station, with 0 for leaving: bank for both places, change the
  // station, then tell everybody.
  const { world, state } = role;
  const left = state.mine.station;
  // Done while the holders are still the old ones. After the change, the time already served would
  // be reckoned with the new crowd and guilds. The mover, if a player, still counts at the place
  // he leaves and is banked too.
  for (const place of [left, station]) bankAll(role, place);
  state.mine.station = station;
  // Starts the time at the new station. Without this, someone who comes from nowhere would be paid
  // for the time before.
  state.mine.since = world.clock.now;
  tellStations(world, state.server, [left, station]);
  if (!role.isResident) {
    role.send(ID.SC_CARBON_STONE_OWNER_CHANGE, { stationKind: station });
    tellIncome(role);
  }
  for (const place of [left, station]) tellLookers(role, place);
}

// ---- what players see

const nextSpan = ({ clock }: World) => seconds((Math.floor(clock.now / SPAN) + 1) * SPAN);

function tellVigour(role: Role): void {
  role.send(ID.SC_CARBON_STONE_SOLDIER_UPDATE, { stoneA: vigour.left(role) });
}

function tellOrders(role: Role): void {
  role.send(ID.SC_CARBON_STONE_ATTACK_UPDATE, { stoneB: orders.left(role) });
}

function tellForage(role: Role): void {
  role.send(ID.SC_CARBON_STONE_FORAGE_UPDATE, { stoneC: forage.left(role) });
}

function tellIncome(role: Role): void {
  role.send(ID.SC_CARBON_STONE_REWARD, { income: itemRecords(incomeOf(role)) });
}

/** As each player sees it: the bonus is his own. */
function recordsOf(id: number, holders: readonly Role[]): (role: Role) => RecordOf<typeof mineStation> {
  // The reign is the same for all readers and is worked out once for a station. The function that
  // is returned adds the percentage of each reader.
  const reign = reignOf(holders, id);
  const { guild: guildName, guildId } = reign;
  const common = { id, guildId, guildName, occupantCount: holders.length };
  return role => ({ ...common, outputNote: bonusUnder(reign, role) });
}

/**
 * The ids may contain 0 from move, which is dropped. An empty list still sends the time of the
 * next span.
 */
function tellStations(world: World, server: number, stations: readonly number[]): void {
  const players = playersOn(world, server);
  // With nobody there to read it, the search for holders is spared.
  if (players.length === 0) return;
  const changed = stations.filter(id => id > 0).map(id => recordsOf(id, holdersOf(world, server, id)));
  for (const player of players)
    player.send(ID.SC_CARBON_STONE_INFO_UPDATE, {
      stations: changed.map(recordFor => recordFor(player)),
      endTime: nextSpan(world),
    });
}

/**
 * Everything that the first view of the mine needs; later changes come in smaller messages.
 */
function tellMine(role: Role): void {
  const { state, world } = role;
  role.send(ID.SC_CARBON_STONE_INFO, {
    stations: [...holdersOn(world, state.server)].map(([id, holders]) => recordsOf(id, holders)(role)),
    endTime: nextSpan(world),
    stationKind: state.mine.station,
    stoneA: vigour.left(role),
    stoneB: orders.left(role),
    stoneC: forage.left(role),
    income: itemRecords(incomeOf(role)),
  });
}

/**
 * The vigour is handed in because the uses differ: a station shows what a holder has now, the log
 * what he had after that fight.
 */
function fighterRecord(reader: Role, role: Role, stoneA: number) {
  const { figureClass, figureKind, head, headFrame: frame, id: roleId } = personOf(role);
  return { roleId, name: nameFor(reader, role), head, frame, figureKind, figureClass, stoneA };
}

function tellStation(role: Role, id: number): void {
  const { state, world } = role;
  const holders = holdersOf(world, state.server, id);
  role.send(ID.SC_CARBON_STONE_STATION_INFO, {
    station: recordsOf(id, holders)(role),
    holders: holders.map(holder => ({
      ...fighterRecord(role, holder, vigour.left(holder)),
      guildId: guildOf(holder)?.id ?? 0,
      guildName: holder.state.fame.guild,
    })),
  });
}

/** The station that a player has opened last: he sees who comes and goes there, and how everybody fares. */
const lookedAt = new Memory<Role, number>();

/**
 * The details of a station go just to those who have it open, whether they hold it or not.
 */
function tellLookers({ state, world }: Role, station: number): void {
  for (const player of playersOn(world, state.server))
    if (lookedAt.get(player) === station) tellStation(player, station);
}

function tellLog(role: Role): void {
  const { state, world } = role;
  role.send(ID.SC_CARBON_STONE_LOG, {
    log: state.mine.log.map(({ at, left, leftVigour, result, right, rightVigour }) => ({
      left: fighterRecord(role, world.findRole(left), leftVigour),
      right: fighterRecord(role, world.findRole(right), rightVigour),
      result,
      time: seconds(at),
    })),
  });
}

// ---- encounters

const LOG_LENGTH = 30;

/**
 * Two players without a guild both have an empty name; the first test keeps them from passing for
 * mates.
 */
const areMates = ({ state: { fame } }: Role, { state: { fame: other } }: Role): boolean =>
  fame.guild !== '' && fame.guild === other.guild;

/** Without a station nobody can claim, so what it had given comes by mail. */
function driveOut(loser: Role, by: Role): void {
  const { mine: own } = loser.state;
  // Read before the move, which sets the station to 0 and would leave no row to name.
  const { name: what } = rowOf(own.station);
  bank(loser);
  const { income: goods } = own;
  // The goods are now in the message, so the list is emptied before move banks once more. That
  // finds nothing new, as bank has just set since to the present.
  own.income = [];
  move(loser, 0);
  hearOf(loser, 'station', by, { what, goods });
}

/** Whoever has lost all strength leaves. */
function settle(challenger: Role, holder: Role, won: boolean): void {
  const loser = won ? holder : challenger;
  // Takes no more than is there, so vigour ends at 0 exactly, which the last line of this function
  // asks for.
  vigour.add(loser, -Math.min(VIGOUR_OF_A_RAID, vigour.left(loser)));
  const encounter: Encounter = {
    left: challenger.state.id,
    leftVigour: vigour.left(challenger),
    right: holder.state.id,
    rightVigour: vigour.left(holder),
    result: won ? 1 : 2,
    at: challenger.world.clock.now,
  };
  // Residents keep no log. Both players get the same encounter, with the challenger on the left.
  for (const role of [challenger, holder])
    if (!role.isResident) {
      role.state.mine.log = [encounter, ...role.state.mine.log].slice(0, LOG_LENGTH);
      tellVigour(role);
    }
  // Comes after the log, so the player has already been told his vigour when he is sent away.
  if (vigour.left(loser) === 0) driveOut(loser, won ? challenger : holder);
}

/** One after the other, as long as both are there. Whoever was attacked reads how he has fared. */
function raid(challenger: Role, holder: Role, count: number, wins: () => boolean): void {
  // Kept from the start, because the holder's own station is 0 once he was driven out and its name
  // is still needed below.
  const { station } = holder.state.mine;
  let losses = 0;
  // Stops as soon as one of the two has left. Of three fights asked for, only two take place if
  // the holder is driven out in the second, and wins is not called for the third.
  for (let i = 0; i < count && challenger.state.mine.station && holder.state.mine.station; i++) {
    const won = wins();
    // These are the losses of the holder, who is the one to be told.
    if (won) losses++;
    settle(challenger, holder, won);
  }
  // Whoever has left has been told so, and so have those who look on.
  if (challenger.state.mine.station && holder.state.mine.station) tellLookers(challenger, station);
  // A holder who was driven out has got his message from driveOut, and a second one about the raid
  // would repeat it.
  if (holder.isResident || !holder.state.mine.station) return;
  const { name: what } = rowOf(station);
  // A single lost fight is enough for the news of a raid; he reads of a repulse only if he has won
  // them all.
  if (losses > 0)
    hearOf(holder, 'stationRaid', challenger, { what, credit: `您的精力剩余${vigour.left(holder)}` });
  else hearOf(holder, 'repulse', challenger, { what, credit: '' });
}

// ---- residents

/** How many of those who hold a station have had enough. */
const LEAVING = 0.3;

/** Some come, some leave, and others fight for more room. */
function stir(resident: Role): void {
  const { state, world } = resident;
  const { station } = state.mine;
  // A resident without a station takes a random one that still has room for his like, or waits for
  // his next turn.
  if (!station) {
    const all = [...holdersOn(world, state.server)];
    const free = oneOf(all.filter(([id, holders]) => hasRoomForResidents(rowOf(id).capacity, holders)));
    if (free) move(resident, free[0]);
    return;
  }
  // Asked before any fight, so on about three turns in ten he goes without attacking anybody.
  if (Math.random() < LEAVING) {
    move(resident, 0);
    return;
  }
  const rival = oneOf(
    holdersOf(world, state.server, station).filter(
      holder => holder.state.id !== state.id && !areMates(holder, resident),
    ),
  );
  if (!rival || station === PEACEFUL_STATION) return;
  const holder = world.findRole(rival.state.id);
  // He attacks several times only if his vigour would bear losing all of these fights, otherwise
  // once.
  const count = vigour.left(resident) < VIGOUR_OF_A_RAID * MANY_RAIDS ? 1 : MANY_RAIDS;
  raid(resident, holder, count, () => winsUnseen(resident, holder));
}

/** Of the places at a station, those that are always held. */
const HELD = 0.6;

function peopleMine(world: World, server: number): void {
  for (const [station, { length }] of holdersOn(world, server)) {
    // At a capacity of 9, 60 percent is 5.4 and is rounded up to 6. With 4 holders 2 are missing;
    // with more than 6 the number is negative.
    const missing = Math.ceil(HELD * rowOf(station).capacity) - length;
    bringResidents(world, server, missing, {
      areFree: ({ state }) => !state.mine.station,
      come: ({ state }) => {
        state.mine.station = station;
      },
    });
  }
}

export const mine = {
  beginner: { mine: { station: 0, since: 0, income: [], log: [] } },

  // The percentages depend on the guilds of the holders, so a change concerns the income of
  // everybody at that station and not just of this player.
  guildChanges: role => bankAll(role, role.state.mine.station),

  habits: [{ timesADay: 12, act: stir }],
  regularly: [
    {
      when: every(SPAN),
      // On each mark all players get the time of the next one, and those with a station their
      // grown income.
      happens(world) {
        for (const server of world.servers) {
          tellStations(world, server, []);
          for (const player of playersOn(world, server)) if (player.state.mine.station) tellIncome(player);
        }
      },
    },
  ],

  requests: {
    [ID.CS_CARBON_STONE_INFO](role) {
      // Residents are brought in first, so the player already sees them in the answer.
      peopleMine(role.world, role.state.server);
      tellMine(role);
    },

    [ID.CS_CARBON_STONE_STATION_INFO](role, { cityId }) {
      // Called for its refusal alone: an unknown station must not be remembered or shown.
      rowOf(cityId);
      lookedAt.set(role, cityId);
      tellStation(role, cityId);
    },

    [ID.CS_CARBON_STONE_STATION_ENTER](role, { cityId }) {
      const { state, world } = role;
      const row = rowOf(cityId);
      // Counted before the player comes in. It is handed to the rules, which decide whether he may
      // enter.
      const isFull = holdersOf(world, state.server, cityId).length >= row.capacity;
      const isThere = state.mine.station === cityId;
      if (isThere || !isOpen(role, SystemConst.FEATURE_ID.BATTLE_FIELD)) throw new Refusal(NOT_NOW);
      const means = {
        vigour: vigour.left(role),
        forage: forage.left(role),
        incomeWaits: incomeOf(role).length > 0,
      };
      // The last test before anything is paid or changed.
      refuseFor(whyNotOccupy(means, { row, isFull }));
      forage.use(role, row.occupyPrice);
      tellForage(role);
      // Set before the move, which tells all lookers, so the newcomer gets the view of his station
      // as well.
      lookedAt.set(role, cityId);
      move(role, cityId);
      // Who stands outside can't fight for a place, so there is always one left.
      makeRoom(row.capacity, holdersOf(world, state.server, cityId), { go: holder => move(holder, 0) });
      countDeed(role, DEED.MINE);
    },

    [ID.CS_CARBON_STONE_GET](role) {
      // Taken before the two fields below are reset, as it is reckoned from both.
      const income = incomeOf(role);
      if (income.length === 0) throw new Refusal(CANNOT_BE_CLAIMED);
      role.state.mine.income = [];
      // Belongs to emptying the list: with the old time, the spans just paid out would be counted
      // again.
      role.state.mine.since = role.world.clock.now;
      award(role, income, SOURCE_CITY_INCOME);
      tellIncome(role);
    },

    [ID.CS_CARBON_STONE_BUY_SOLDIER](role, { number, type }) {
      // The type counts from 1: vigour, forage, orders. Another number finds nothing and is
      // refused.
      const goods = [
        { what: vigour, most: mostVigour },
        { what: forage, most: mostForage },
        { what: orders, most: mostOrders },
      ][type - 1];
      // The purchase must fit under the limit as a whole. With 95 left and a limit of 100, buying
      // 5 is allowed and buying 6 is refused.
      if (!goods || !isCount(number) || goods.what.left(role) + number > goods.most)
        throw new Refusal(NONE_LEFT);
      // Vigour is paid for with forage, the other two with jade.
      if (goods.what === vigour) forage.use(role, number * parameter(PARAMETER.VIGOUR_PRICE));
      else {
        const price = parameter(goods.what === forage ? PARAMETER.FORAGE_PRICE : PARAMETER.MINE_ORDER_PRICE);
        pay(role, [[JADE, number * price]], SOURCE_CITY_INCOME);
      }
      // Added after the payment, so if that throws nothing is gained.
      goods.what.add(role, number);
      // All three are sent, because buying vigour changes the forage too.
      tellVigour(role);
      tellOrders(role);
      tellForage(role);
    },

    [ID.CS_CARBON_STONE_FIGHT](role, { count, stationId, stationKind }) {
      const { state, world } = role;
      // What the request calls stationId is the id of the holder who is attacked; the station
      // itself is stationKind.
      const holder = world.findRole(stationId);
      // Both have to be at the station the client has shown. If one has left meanwhile, the
      // request is too late rather than wrong.
      const isThere = [role, holder].every(({ state: { mine: own } }) => own.station === stationKind);
      // Nobody may attack himself or somebody from another server.
      const isOnServer = holder.state.server === state.server && stationId !== state.id;
      if (!isThere) throw new Refusal(IS_TOO_LATE);
      if (
        areMates(role, holder) ||
        !isOnServer ||
        stationKind === PEACEFUL_STATION ||
        !isCount(count, MANY_RAIDS)
      )
        throw new Refusal(CANNOT_BE_FOUGHT);
      refuseFor(whyNotRaid({ isThere, orders: orders.left(role), vigour: vigour.left(role) }, count));
      lookedAt.set(role, stationKind);
      // raid calls this once for each fight that takes place, so an order is used for each one and
      // none for those that fall away.
      raid(role, holder, count, () => {
        // Those for which the other one has not stayed cost nothing.
        orders.use(role);
        // Built anew for each fight.
        const sides = { attacker: heroSide(role), defender: heroSide(holder) };
        return fight({ type: RAID, id: stationId, ...sides }).report.won;
      });
      // Sent once after all fights, with what is left of the orders in the end.
      tellOrders(role);
      tellLog(role);
    },

    [ID.CS_CARBON_STONE_LOG]: tellLog,
  },
} satisfies Feature;
