/** Who walks on the world maps besides the players: residents come and go, meet each other, and the log tells of it. */

import { ArenaConst } from '#data/const/ArenaConst';
import { GameConst } from '#data/const/GameConst';
import type { ServerConst } from '#data/const/ServerConst';
import { MINUTE, seconds } from '#data/const/time';
import type { ValueOf } from '#data/const/ValueOf';
import type { Replies } from '#data/messages/Messages';
import { oneOf } from '../world/Draws.ts';
import { forPlayers } from '../world/people/Peers.ts';
import { fullName, looksOf, nameFor } from '../world/people/People.ts';
import { unlike } from '../world/people/Renown.ts';
import { luck } from '../world/people/UnseenFights.ts';
import type { Role } from '../world/Role.ts';
import { DayCount } from '../world/time/DayCount.ts';
import type { World } from '../world/World.ts';
import { hasRisen, playersOnMap, settings } from './MapInfo.ts';

/**
 * Residents are held in lists by map within the world's state, while players are found through
 * their own `worldMap.mapId`; questions such as who is there, who fights or who is red bring both
 * together. `stirMaps` moves the residents: it picks a map and lets somebody come and go, or lets
 * two of them meet. Both write lines to a shared log through `note`. Lists and log are created on
 * first use by `mapsOf`, and are then changed in place.
 */
type Ids = typeof ServerConst.MESSAGE_ID;
type LogLine = Replies[Ids['SC_UNIVERSE_LOG']]['lines'][number];
type MapUnit = Replies[Ids['SC_UNIVERSE_PLAYER_UPDATE']]['units'][number];

/**
 * A resident's stay on one map. It lasts only as long as the entry: whoever leaves and comes again
 * starts with both times at 0.
 */
interface Person {
  /**
   * The id of the role, not the role itself.
   */
  role: number;
  /**
   * Until then a stronger resident drives this one away instead of robbing it; 0 or a past time
   * means not red.
   */
  redUntil: number;
  /** It fights somebody. */
  busyUntil: number;
}

declare module '../world/World.ts' {
  interface WorldState {
    /** Residents by map, and what has happened lately; the latest last. */
    worldMaps?: { people: Record<number, Person[]>; log: LogLine[] };
  }
}

const { SHEN_JIE, YAO_JIE, MO_JIE } = GameConst.REALM;
export const MAPS: readonly number[] = [SHEN_JIE, YAO_JIE, MO_JIE];
const { INTRUDER_BATTLE, INTRUDER_NORMAL } = ArenaConst.INTRUDER_STATE;

/** Kinds of lines. */
export const Deed = { COME: 1, GO: 2, TALK: 3, LEARN: 5, RAID: 6, EXPEL: 7, POST: 8 } as const;
type DeedKind = ValueOf<typeof Deed>;

const CROWD = 30;
/** From so many, whoever comes next is drawn. */
const SOME = 6;
/**
 * Lines kept in the log; `note` drops the oldest beyond that.
 */
const LONGEST_LOG = 60;
export const RED_TIME = 10 * MINUTE;
const FIGHT_TIME = MINUTE;

/** After so many attacks on one day, others leave somebody alone. */
export const sufferings = new DayCount('mapSufferings', 5);

export const risenResidents = (world: World): Role[] =>
  world.roles.filter(role => role.isResident && hasRisen(role));

/**
 * On first use the maps are filled before `worldMaps` is set. `firstPeople` must therefore not ask
 * `peopleOn` or `note`, which would come back here and never end.
 */
function mapsOf(world: World) {
  world.state.worldMaps ??= { people: firstPeople(world), log: [] };
  return world.state.worldMaps;
}

function firstPeople(world: World): Record<number, Person[]> {
  // `left` shrinks from map to map, so the maps have to be filled one after the other. Whoever was
  // taken for the first is gone from the choice for the next, and nobody starts on two maps. With
  // few residents the later maps may stay empty.
  let left = forPlayers(world, risenResidents(world));
  return Object.fromEntries(
    MAPS.map(map => {
      const people = unlike(left).slice(0, CROWD);
      left = left.filter(role => !people.includes(role));
      return [map, people.map(({ state }) => ({ role: state.id, redUntil: 0, busyUntil: 0 }))];
    }),
  );
}

/**
 * Gives the stored list itself, not a copy: `leave` and `comeAndGo` change it directly. For a map
 * without a list it is a new empty array, and additions to that are lost.
 */
export const peopleOn = (world: World, mapId: number): Person[] => mapsOf(world).people[mapId] ?? [];

const personOn = (world: World, mapId: number, id: number): Person | undefined =>
  peopleOn(world, mapId).find(({ role }) => role === id);

// ---- the log

/** `about` adds the place, the post or the amount. */
export function note(
  world: World,
  kind: DeedKind,
  actor: Role,
  about: Partial<LogLine> & { target?: Role } = {},
): void {
  // `target` is taken out because the line holds only the name, not the role. The rest is spread
  // last, so a given `mapId` or `value` wins over the zeros.
  const { target, ...more } = about;
  const { log } = mapsOf(world);
  log.push({
    time: seconds(world.clock.now),
    kind,
    actorName: fullName(actor),
    targetName: target ? fullName(target) : '',
    mapId: 0,
    postId: 0,
    value: 0,
    ...more,
  });
  // With 61 lines one is cut from the front. While there are fewer than 60 the count is negative,
  // which `splice` treats as 0.
  log.splice(0, log.length - LONGEST_LOG);
}

export const logOf = (world: World): LogLine[] => mapsOf(world).log;

// ---- who is there

/** A resident or a player on that map. */
export function isOnMap(world: World, mapId: number, id: number): boolean {
  return (
    personOn(world, mapId, id) !== undefined ||
    playersOnMap(world, mapId).some(({ state }) => state.id === id)
  );
}

/**
 * Looks at residents alone: a player has no entry in the list and counts as not fighting here.
 */
export const isFighting = (world: World, mapId: number, id: number): boolean =>
  (personOn(world, mapId, id)?.busyUntil ?? 0) > world.clock.now;

export function redUntil({ state, world }: Role, mapId: number): number {
  // A resident's entry decides even when it says 0, as `??` passes on only when there is no entry.
  // Players fall through to the time in their own state.
  return personOn(world, mapId, state.id)?.redUntil ?? state.worldMap.redUntil;
}

/** Players and residents of all centres. */
export const allOn = (world: World, mapId: number): Role[] => [
  ...playersOnMap(world, mapId),
  ...peopleOn(world, mapId).flatMap(person => residentOf(world, person) ?? []),
];

/**
 * Chosen by the id modulo the length, so a resident shows the same motto at every sight: with
 * eight entries, id 10 takes index 2. A change in the number of entries gives most residents
 * another one.
 */
const MOTTOS = ['', '剑在人在', '一壶浊酒喜相逢', '千里快哉风', '', '只问耕耘，不问收获', '闲云野鹤', ''];

/** As the reader sees somebody. */
export function unitOf(reader: Role, role: Role, mapId: number, postOf: (role: Role) => number): MapUnit {
  const { state, world } = role;
  const { figureClass, figureKind, head, level, lookId } = looksOf(role);
  return {
    roleId: state.id,
    serverId: state.server,
    name: nameFor(reader, role),
    motto: role.isResident ? (MOTTOS[state.id % MOTTOS.length] ?? '') : '',
    level,
    figureKind,
    figureClass,
    lookId,
    camp: state.faction,
    post: postOf(role),
    redUntil: seconds(redUntil(role, mapId)),
    state: isFighting(world, mapId, state.id) ? INTRUDER_BATTLE : INTRUDER_NORMAL,
    side: ArenaConst.ORIGIN.LOCAL,
    hp: 100,
    attacksLeft: sufferings.left(role),
    modelId: head,
  };
}

// ---- what residents do

function leave(world: World, mapId: number, person: Person): void {
  // `person` must be the very object from this map's list. A copy, or an entry of another map,
  // would give index -1, and `splice` would then take out the last one in the list.
  const people = peopleOn(world, mapId);
  people.splice(people.indexOf(person), 1);
}

/** Driven away by a player; somebody else comes soon. */
export function expel(world: World, mapId: number, id: number): void {
  const person = personOn(world, mapId, id);
  if (person) leave(world, mapId, person);
}

function comeAndGo(world: World, mapId: number): void {
  const people = peopleOn(world, mapId);
  // Somebody goes only when the map is full. Below 30 the method just adds a newcomer, so a map
  // emptied by expulsions fills again step by step.
  const leaving = people.length >= CROWD ? oneOf(people) : undefined;
  const leaver = leaving && residentOf(world, leaving);
  if (leaver) {
    leave(world, mapId, leaving);
    note(world, Deed.GO, leaver, { mapId });
  }
  const { fighters = [] } = world.state.invasion ?? {};
  // Residents on any of the maps and those who fight in the invasion are taken, so nobody is in
  // two places. This is gathered after the departure, when the leaver is already off the list.
  const away = [...MAPS.flatMap(map => peopleOn(world, map)), ...fighters];
  const elsewhere = new Set(away.map(({ role }) => role));
  const free = risenResidents(world).filter(({ state }) => !elsewhere.has(state.id));
  const present = people.map(({ role }) => world.findRole(role));
  const newcomer = oneOf(unlike(forPlayers(world, free), present).slice(0, SOME));
  // When nobody is free, the departure above still stands and the map has one person less.
  if (!newcomer) return;
  people.push({ role: newcomer.state.id, redUntil: 0, busyUntil: 0 });
  note(world, Deed.COME, newcomer, { mapId });
}

/** Nothing happens to these residents that must be kept, so the world need not compare them later. */
const residentOf = (world: World, { role }: Person): Role | undefined => world.seeRole(role);

function meet(world: World, mapId: number): void {
  const people = peopleOn(world, mapId);
  const [one, other] = [oneOf(people), oneOf(people)];
  // The two are drawn independently, so both draws may hit the same person; then nothing happens
  // this time.
  if (!one || !other || one === other) return;
  const [actor, target] = [residentOf(world, one), residentOf(world, other)];
  if (!actor || !target) return;
  const { now } = world.clock;
  one.busyUntil = other.busyUntil = now + FIGHT_TIME;
  // Each side draws its own luck, so the lower level can win: 120 with a luck of 0.8 makes 96,
  // against 100 with a luck of 1. A tie counts as not stronger.
  const isStronger = actor.state.player.level * luck() > target.state.player.level * luck();
  // The amount of the first reward in the list, or 0 when the list is empty. It only appears in
  // the log; no resident receives anything.
  const [[, learnt = 0] = []] = settings.logRewardsA;
  const [[, robbed = 0] = []] = settings.logRewardsB;
  // The order of the branches matters. An actor who is not stronger just talks, on every map. On
  // `SHEN_JIE` a stronger one learns, so no meeting there makes anybody red or drives anybody
  // away.
  if (!isStronger) note(world, Deed.TALK, actor, { target, value: settings.type3Cost[1] });
  else if (mapId === SHEN_JIE) note(world, Deed.LEARN, actor, { target, value: learnt });
  else if (other.redUntil > now) {
    // Driving away somebody red does not make the winner red; only a raid does.
    leave(world, mapId, other);
    note(world, Deed.EXPEL, actor, { target, mapId });
  } else {
    // The raider is red for ten minutes, and in that time a stronger resident who meets him drives
    // him away.
    one.redUntil = now + RED_TIME;
    note(world, Deed.RAID, actor, { target, value: robbed });
  }
}

/** Every minute, something on one of the maps. */
export function stirMaps(world: World): void {
  const mapId = oneOf(MAPS) ?? SHEN_JIE;
  // Four times in ten somebody comes or goes, otherwise two meet. A meeting that finds no pair
  // leaves the minute without an event.
  if (Math.random() < 0.4) comeAndGo(world, mapId);
  else meet(world, mapId);
}
