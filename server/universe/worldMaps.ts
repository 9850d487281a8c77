/** The world maps: players of all servers enter them, learn from each other, rob each other, and hunt what lives there. */
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { GameConst } from '#data/const/GameConst';
import { CRYSTAL } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE } from '#data/const/time';
import type { Requests } from '#data/messages/Messages';
import { monsterStrengthAt } from '../../data/tables/fuben/campaign.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { texts } from '../../data/texts/arena.ts';
import type { BattleSide, Fought, Outcome } from '../battle/BattleKind.ts';
import { heroSide, monsterSide } from '../battle/BattleSides.ts';
import { begin, isInBattle } from '../battle/battle.ts';
import { comeTooLate } from '../battle/ComeTooLate.ts';
import { hearOf } from '../chat/tidings.ts';
import { fighterOf, NEWS, OTHERS, PLANES } from '../invasion/InvasionField.ts';
import { fightInInvasion, isOfInvasion } from '../invasion/InvasionFights.ts';
import { defendCores, leaveCores } from '../invasion/InvasionStay.ts';
import { receivedBy } from '../shop/BagChange.ts';
import { award, checkPrice, countOf, earn, pay } from '../shop/bag.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { playing } from '../world/people/Audience.ts';
import { NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role, RoleParts } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { DayCount } from '../world/time/DayCount.ts';
import { every } from '../world/time/Recurrence.ts';
import { Answer, Denial } from './MapDenial.ts';
import { hasRisen, hunts, lessons, postFights, raids, settings, talks, tellMap } from './MapInfo.ts';
import {
  Deed,
  expel,
  isFighting,
  isOnMap,
  logOf,
  MAPS,
  note,
  peopleOn,
  RED_TIME,
  redUntil,
  stirMaps,
  sufferings,
} from './MapPeople.ts';
import { goTo, tellUnits } from './MapVisits.ts';
import { postOn, winPost } from './mapPosts.ts';

const ID = ServerConst.MESSAGE_ID;
const { Universe } = BattleConst.BATTLE_TYPE;
const { SOURCE_TARGET } = CommonConst.ITEM_SOURCE;
const { SHEN_JIE, YAO_JIE, MO_JIE } = GameConst.REALM;

const { ENTER, LEAVE } = ArenaConst.MAP_SWITCH;
const { EXPEL, HUNT, LEARN, POST, ROB, TALK } = ArenaConst.MAP_ACT;

/**
 * The first two realms have names of their own; any other map id falls through to the third name.
 */
const mapName = (mapId: number): string =>
  ({ [SHEN_JIE]: texts.ARENA_UNIVERSE_TYPE1, [YAO_JIE]: texts.ARENA_UNIVERSE_TYPE2 })[mapId] ??
  texts.ARENA_UNIVERSE_TYPE3;

/** Until the calmer maps let somebody in again who has left, or was driven away. */
const AFTER_LEAVING = 3 * MINUTE;
const AFTER_EXPULSION = 30 * MINUTE;

const FOR_A_TALK: readonly ItemCount[] = [[CRYSTAL, 10]];
/** Whoever was there has lost it. */
const FOR_A_PLACE: readonly ItemCount[] = [[CRYSTAL, 20]];

// ---- coming and going

function enterMap(role: Role, mapId: number): void {
  // Every refusal comes before the payment, so an entry that is turned down for a missing rise, an
  // unknown map or a running wait costs nothing.
  const { state, world } = role;
  const { worldMap } = state;
  const row = readRow('UNIVERSE_CONDITION_FIG', mapId);
  // MO_JIE ignores the wait, so a player who was driven off a calmer map can still go there at
  // once.
  const mustWait = mapId !== MO_JIE && worldMap.reentryAt > world.clock.now;
  // Standing on a world map and fighting in the invasion exclude each other, so either one blocks
  // the entry.
  const isElsewhere = worldMap.mapId !== 0 || fighterOf(role) !== undefined;
  if (!(hasRisen(role) && row) || isElsewhere || mustWait) throw new Refusal(NOT_NOW);
  if (row.holding) checkPrice(role, [row.holding]);
  // The price is skipped only for the map remembered in `paidMapId`, which `place.leave` sets when
  // a player drops out unintentionally.
  if (row.cost && worldMap.paidMapId !== mapId) pay(role, [row.cost], SOURCE_TARGET);
  // Cleared on each entry: the free return works once, and is forfeited by entering a different
  // map.
  worldMap.paidMapId = 0;
  goTo(role, mapId);
  note(world, Deed.COME, role, { mapId });
}

function leaveMap(role: Role, pause: number): void {
  const { state, world } = role;
  const { mapId, reentryAt } = state.worldMap;
  note(world, Deed.GO, role, { mapId });
  // A shorter pause must not cut a longer one. Somebody expelled for 30 minutes who spends 5 of
  // them on MO_JIE and then quits still waits 25, not 3. A pause of 0 adds no wait, because the
  // entry check asks for a time strictly later than now.
  state.worldMap.reentryAt = Math.max(reentryAt, world.clock.now + pause);
  goTo(role, 0);
}

// ---- operations

type Request = Requests[typeof ID.CS_UNIVERSE_OPERATE];

/** What each of the battles takes, and where it is allowed. */
const FIGHTS: Partial<Record<number, { maps: readonly number[]; count?: DayCount }>> = {
  [LEARN]: { maps: [SHEN_JIE, MO_JIE], count: lessons },
  [ROB]: { maps: [YAO_JIE, MO_JIE], count: raids },
  [EXPEL]: { maps: MAPS },
  [POST]: { maps: MAPS, count: postFights },
};

/**
 * Spends one of the day's turns. Operations without a count pass undefined and are unlimited; an
 * exhausted count throws before anything is spent.
 */
function use(role: Role, count: DayCount | undefined): void {
  if (!count) return;
  if (count.left(role) === 0) throw new Denial(Answer.NONE_LEFT);
  count.use(role);
}

/** Somebody else on the same map. */
function findOther(role: Role, id: number): Role {
  const { state, world } = role;
  const { mapId } = state.worldMap;
  // The player's own id gets the same answer as somebody who is not on the map.
  if (id === state.id || !isOnMap(world, mapId, id)) throw new Denial(Answer.GONE);
  if (isFighting(world, mapId, id)) throw new Denial(Answer.BUSY);
  return world.findRole(id);
}

/**
 * The talker pays the price and is awarded crystals, while the partner earns half of what was
 * paid: at a price of 10, the partner gets 5.
 */
function talk(role: Role, id: number): void {
  const other = findOther(role, id);
  const [item, given] = settings.type3Cost;
  // Checked before `use`, so that a player who can't afford the talk doesn't lose one of the day's
  // turns, and gets a tip instead of an error.
  if (countOf(role, item) < given) throw new Denial(Answer.NOT_ALLOWED);
  use(role, talks);
  pay(role, [settings.type3Cost], SOURCE_TARGET);
  earn(other, [[item, given / 2]], SOURCE_TARGET);
  award(role, FOR_A_TALK, SOURCE_TARGET);
  note(role.world, Deed.TALK, role, { target: other, value: given });
  hearOf(other, 'talk', role, { goods: [[item, given / 2]] });
}

function fightFor(role: Role, id: number, defender: BattleSide): void {
  begin(role, { type: Universe, id, defender });
}

function hunt(role: Role, id: number): void {
  const { campaign, worldMap } = role.state;
  const row = readRow('SHIKONG_MONSTER', id);
  // An unknown id gives no row, and undefined never equals the map's id, so it is denied just like
  // a monster of another map.
  if (row?.mapId !== worldMap.mapId) throw new Denial(Answer.GONE);
  use(role, hunts);
  // Recorded before the battle begins, because `end` learns from it what was fought for, against
  // whom and where.
  worldMap.fight = { operation: HUNT, target: id, mapId: row.mapId };
  // The strength follows the hunter's own campaign stage and not the monster: where the table says
  // 1000, it has 800.
  const defender = monsterSide(row.battleId, 0.8 * monsterStrengthAt(campaign.stage));
  fightFor(role, id, defender);
}

function challenge(role: Role, operation: number, id: number): void {
  const { state, world } = role;
  const { mapId } = state.worldMap;
  const fight = FIGHTS[operation];
  // Also denies operations that have no entry in FIGHTS, since a missing entry has no maps to
  // include this one.
  if (!fight?.maps.includes(mapId)) throw new Denial(Answer.NOT_ALLOWED);
  let other: Role;
  if (operation === POST) {
    // Holders can be elsewhere.
    if (id === state.id || !postOn(world, mapId, id)) throw new Denial(Answer.TAKEN);
    other = world.findRole(id);
  } else {
    other = findOther(role, id);
    // Being red comes from a won robbery. On the calmer maps only red players may be expelled, on
    // MO_JIE everybody.
    const isRed = redUntil(other, mapId) > world.clock.now;
    if (operation === EXPEL && mapId !== MO_JIE && !isRed) throw new Denial(Answer.NOT_ALLOWED);
    // This limit belongs to the target, not the challenger: it caps how often one role can be
    // picked for lessons, robberies and expulsions together. Fights for posts don't touch it.
    if (sufferings.left(other) === 0) throw new Denial(Answer.SPARED);
  }
  // The challenger's own count goes first: if it is used up, this throws and the target's count
  // stays as it was.
  use(role, fight.count);
  if (operation !== POST) sufferings.use(other);
  // The post is noted as it stands now, and `end` hands it to `winPost` with the holder's id,
  // since the holder may have changed by the time the battle is won.
  const post = operation === POST ? { post: postOn(world, mapId, id) } : {};
  state.worldMap.fight = { operation, target: id, mapId, ...post };
  fightFor(role, id, heroSide(other));
}

function operate(role: Role, { type, id }: Request): void {
  const { state } = role;
  if (!hasRisen(role)) throw new Refusal(NOT_NOW);
  // Must come before the check for a map: those who fight in the invasion are on no world map, so
  // their `mapId` is 0. The branches below can rely on a real map.
  if (isOfInvasion(type)) fightInInvasion(role, type, id);
  else if (state.worldMap.mapId === 0) throw new Refusal(NOT_NOW);
  else if (type === TALK) talk(role, id);
  else if (type === HUNT) hunt(role, id);
  else if (FIGHTS[type]) challenge(role, type, id);
  else throw new Refusal(NOT_NOW);
}

// ---- how the battles end

function rob(role: Role): readonly ItemCount[] {
  // More than a lookup of the reward: the winner turns red for RED_TIME, which exposes him to
  // expulsion on the calmer maps and to `chaseRobbers`. Call it only for a robbery that was won.
  const { state, world } = role;
  state.worldMap.redUntil = world.clock.now + RED_TIME;
  return settings.logRewardsB;
}

/** Out of the map where they have fought. Tells whether the other one was still there. */
function driveAway(role: Role, other: Role, mapId: number): boolean {
  const { world } = role;
  const { id, worldMap } = other.state;
  // Residents are looked up among the people of the map, players by the map in their own state.
  const isThere = other.isResident ? isOnMap(world, mapId, id) : worldMap.mapId === mapId;
  // False makes `end` treat the winner as too late, for example when the target left during the
  // battle.
  if (!isThere) return false;
  note(world, Deed.EXPEL, role, { target: other, mapId });
  if (other.isResident) expel(world, mapId, id);
  else expelPlayer(other, role);
  return true;
}

function expelPlayer(role: Role, by: Role): void {
  // The name of the map has to be read before `leaveMap`, which sends the player to map 0.
  hearOf(role, 'expulsion', by, { what: mapName(role.state.worldMap.mapId) });
  leaveMap(role, AFTER_EXPULSION);
}

function end(role: Role, { won }: Fought): Outcome | undefined {
  const { state, world } = role;
  const { fight } = state.worldMap;
  // Cleared whether the battle was won or lost, so that one record can't be settled twice.
  state.worldMap.fight = null;
  if (!fight || !won) return undefined;
  const { mapId, operation, post = 0, target: id } = fight;
  // Has to return before `findRole`, because a hunt's target is the id of a monster and not of a
  // role.
  if (operation === HUNT) return { gains: readRow('SHIKONG_MONSTER', id)?.rewards ?? [] };
  const target = world.findRole(id);
  const isLesson = operation === LEARN;
  if (isLesson || operation === ROB) {
    const gains = isLesson ? settings.logRewardsA : rob(role);
    // The log shows the amount of the first item received, or 0 if there was none.
    note(world, isLesson ? Deed.LEARN : Deed.RAID, role, {
      target,
      value: receivedBy(role, gains)[0]?.[1] ?? 0,
    });
    hearOf(target, isLesson ? 'lesson' : 'mapRobbery', role, { what: mapName(mapId) });
    tellUnits(role, NEWS);
    return { gains };
  }
  const isPost = operation === POST;
  // Only POST and EXPEL get this far. Both report whether the winner really was the first, and
  // only then is the place rewarded.
  const isFirst = isPost ? winPost(role, id, mapId, post) : driveAway(role, target, mapId);
  // An expulsion has no daily count in FIGHTS, so only a post passes one along.
  const outcome = isFirst ? { gains: FOR_A_PLACE } : comeTooLate(role, isPost ? postFights : undefined);
  if (isPost) tellMap(role);
  else tellUnits(role, NEWS);
  return outcome;
}

/** Residents drive away players whom anybody may attack; never out of a battle. */
function chaseRobbers(world: Role['world']): void {
  for (const role of playing(world)) {
    // Runs every minute, so a red player is picked after about ten minutes on average: of 20 such
    // players, around two a minute.
    if (Math.random() > 0.1) continue;
    const { mapId, redUntil: until } = role.state.worldMap;
    if (!MAPS.includes(mapId) || until <= world.clock.now || isInBattle(role)) continue;
    const hunter = oneOf(peopleOn(world, mapId));
    // With nobody on the map to do the chasing, the player stays.
    if (!hunter) continue;
    const by = world.findRole(hunter.role);
    note(world, Deed.EXPEL, by, { target: role, mapId });
    expelPlayer(role, by);
  }
}

/**
 * Map 0 means on no map. Times of 0 lie in the past, so a newcomer neither waits nor is red.
 */
const newcomer: RoleParts['worldMap'] = {
  mapId: 0,
  reentryAt: 0,
  paidMapId: 0,
  redUntil: 0,
  seen: [],
  fight: null,
  tasks: {},
  pill: { readyAt: 0, isTaken: false },
  draws: 0,
};

export const worldMaps = {
  beginner: { worldMap: newcomer },
  /** One task is done already. */
  veteran: { worldMap: { ...newcomer, tasks: { 2: 1 } } },

  place: {
    /** Whoever defends the cores stands where the invasion is fought. */
    has: ({ state }) => MAPS.includes(state.worldMap.mapId),
    tell(role) {
      tellMap(role);
      if (hasRisen(role) && role.state.worldMap.mapId) tellUnits(role, OTHERS);
    },
    /** He didn't mean to, so the map lets him in again at once, and for nothing. */
    leave(role) {
      const { worldMap } = role.state;
      // Must be set before leaving, while `mapId` still names the map.
      worldMap.paidMapId = worldMap.mapId;
      leaveMap(role, 0);
    },
  },
  newDay: tellMap,
  regularly: [
    { when: every(MINUTE), happens: stirMaps },
    { when: every(MINUTE), happens: chaseRobbers },
  ],

  requests: {
    [ID.CS_UNIVERSE_ENTER_QUIT](role, { mapId, type }) {
      if (mapId === PLANES) type === ENTER ? defendCores(role) : leaveCores(role);
      else if (type === ENTER) enterMap(role, mapId);
      else if (type === LEAVE && mapId && mapId === role.state.worldMap.mapId) leaveMap(role, AFTER_LEAVING);
      else throw new Refusal(NOT_NOW);
    },

    /** The posts must not come with it: their window asks for this after each of their news. */
    [ID.CS_UNIVERSE_PLAYER_CHANGE](role, { type }) {
      // Ignored without an error for players who are neither on a map nor in the invasion.
      if (!(role.state.worldMap.mapId || fighterOf(role))) return;
      tellUnits(role, type === OTHERS ? OTHERS : NEWS);
      tellMap(role);
    },

    [ID.CS_UNIVERSE_OPERATE](role, request) {
      const { type } = request;
      try {
        operate(role, request);
        // Only a talk is finished at this point and gets its tip; battles tell of their result
        // when they end.
        if (type === TALK) role.send(ID.SC_UNIVERSE_TIP, { type, result: Answer.DONE, seconds: 0 });
      } catch (error) {
        // A Denial is an answer for the player and becomes a tip with its reason and seconds.
        // Everything else, Refusal included, is passed on, and then the map is not sent either.
        if (!(error instanceof Denial)) throw error;
        role.send(ID.SC_UNIVERSE_TIP, { type, result: error.answer, seconds: error.seconds });
      }
      tellMap(role);
    },

    [ID.CS_UNIVERSE_LOG]: role => role.send(ID.SC_UNIVERSE_LOG, { lines: logOf(role.world) }),
  },

  battles: { [Universe]: { end } },
} satisfies Feature;
