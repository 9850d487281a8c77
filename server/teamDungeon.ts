/** The dungeon for teams: how far everybody has come, the rooms in which teams gather, and their battles. */
import { BattleConst } from '#core/const/BattleConst';
import { CommonConst } from '#core/const/CommonConst';
import { ServerConst } from '#core/const/ServerConst';
import { type FeatureId, SystemConst } from '#core/const/SystemConst';
import type { BattleKind } from './BattleKind.ts';
import { monsterSide } from './BattleSides.ts';
import { earn, showGains } from './bag.ts';
import { begin } from './battle.ts';
import { DayCount } from './DayCount.ts';
import type { Feature } from './Feature.ts';
import { lineupEntries, powerOf } from './HeroRoster.ts';
import { sendMail } from './mail.ts';
import { isOpen } from './openFeatures.ts';
import { CANNOT_BE_FOUGHT, NOT_NOW, NOT_POSSIBLE, Refusal } from './Refusal.ts';
import type { Role } from './Role.ts';
import { readRow } from './TableRows.ts';
import {
  cardOf,
  changeHero,
  closeRoom,
  hasPlayers,
  join,
  leave,
  MEMBERS,
  openRoom,
  type Room,
  rolesIn,
  roomOf,
  roomsOf,
  teamSide,
  tellRoom,
} from './TeamRooms.ts';
import type { World } from './World.ts';

declare module './Role.ts' {
  interface RoleParts {
    /** The chapter that the role has come to, how many of its levels are behind it, and with how much power it has passed each. */
    team: { chapter: number; level: number; powers: Record<string, number> };
  }
}
declare module './Agenda.ts' {
  interface Dues {
    /** Something happens among the residents of a room. */
    teamStirs: { room: number };
  }
}
declare module './World.ts' {
  interface WorldState {
    /** By server and chapter: the first teams to clear it, by the ids of their members. */
    teamFirsts?: Record<number, Record<number, number[][]>>;
  }
}

const ID = ServerConst.MESSAGE_ID;
/**
 * The feature gets another name here because the battle type on the next line is called TEAM_FUBEN
 * too.
 */
const { TEAM_FUBEN: FEATURE, TEAM_FUBEN_UP } = SystemConst.FEATURE_ID;
const { TEAM_FUBEN } = BattleConst.BATTLE_TYPE;
const { SOURCE_TOWER_DROP } = CommonConst.ITEM_SOURCE;

const ROOM_GONE = 4156;
const LEVELS = 10;
/** Beyond this chapter the way needs a feature of its own. */
const LAST_PLAIN = 10;
const LAST = 20;
const FIRST_TEAMS = 3;
const ON_BOARD = 20;
const SECOND = 1000;
const TO_GET_READY = 15 * SECOND;

/** Victories that bring something. */
const wins = new DayCount('teamDungeon', 3);

const levelRow = (chapter: number, level: number) => readRow('TEAM_BASE_FIG', `${chapter}_${level}`);
/**
 * Level 7 of chapter 3 becomes 307. The battle carries this number as its id, and `end` takes it
 * apart again, which works as long as levels stay below 100.
 */
const targetOf = ({ chapter, level }: Pick<Room, 'chapter' | 'level'>): number => 100 * chapter + level;

// ---- how far somebody is

/** Residents have been there for long. */
const isLetIn = (role: Role, feature: FeatureId): boolean => role.isResident || isOpen(role, feature);

/** Whoever has cleared a chapter goes on to the next one, if that is open. */
function progressOf(role: Role): { chapter: number; level: number } {
  // The step to the next chapter is worked out on reading and not stored: 3 and 10 in the state
  // read as chapter 4, level 0, until pass writes 4 and 1. A role waiting at the end of chapter 10
  // thus moves on by itself once TEAM_FUBEN_UP is open. Chapter 20 stays at level 10.
  const { chapter, level } = role.state.team;
  const isWayOpen = chapter < LAST_PLAIN || (chapter < LAST && isLetIn(role, TEAM_FUBEN_UP));
  return level >= LEVELS && isWayOpen ? { chapter: chapter + 1, level: 0 } : { chapter, level };
}

function mayFight(role: Role, chapter: number, level: number): boolean {
  // Whoever has passed level 4 of chapter 3 may fight level 5 there but not 6, and anything in
  // chapters 1 and 2. Levels without a row are refused, which matters because the numbers come
  // from the client.
  const own = progressOf(role);
  return Boolean(
    isLetIn(role, FEATURE) &&
      levelRow(chapter, level) &&
      (chapter < own.chapter || (chapter === own.chapter && level <= own.level + 1)),
  );
}

function tellProgress(role: Role): void {
  if (!isOpen(role, FEATURE)) return;
  const counter = wins.left(role);
  // `action` is 0 while victories that bring something are left today, and 1 when they are used
  // up.
  role.send(ID.SC_TEAM_FUBEN_BASE_INFO, { ...progressOf(role), action: counter > 0 ? 0 : 1, counter });
}

/** The last level that the role has passed. */
function lastPassed(role: Role): { chapter: number; level: number } | undefined {
  const { chapter, level } = progressOf(role);
  // After clearing chapter 3, progress can read as chapter 4, level 0, so the last level passed is
  // then level 10 of the chapter before. A beginner at chapter 1, level 0 has none.
  if (level > 0) return { chapter, level };
  return chapter > 1 ? { chapter: chapter - 1, level: LEVELS } : undefined;
}

// ---- residents

/** Of all levels of the first ten chapters. */
const reachAt = (level: number): number => Math.max(0, Math.min(99, Math.floor((level - 20) * 0.65)));

/**
 * Residents already in a room are left out, so that none is put into a second one. The filter
 * makes a new array, so the shuffling does not touch the list that residentsOn returned.
 */
const atLeisure = (world: World, server: number, chapter: number, level: number): Role[] =>
  world
    .residentsOn(server)
    .filter(resident => mayFight(resident, chapter, level) && !roomOf(resident))
    .sort(() => Math.random() - 0.5);

/**
 * The delay is 2 to 8 seconds by default and up to 62 with `most` at 60. Only the room's id is put
 * on the agenda, since the room may be gone when its time comes.
 */
const soon = (world: World, room: Room, most = 6): void =>
  world.agenda.add('teamStirs', world.clock.now + SECOND * (2 + most * Math.random()), { room: room.id });

/** Whoever looks for a team finds some. */
function fillLevel({ world, state }: Role, chapter: number, level: number): void {
  // A single room at this level is enough to stop the filling, even if it is full or fighting.
  const there = roomsOf(world).filter(
    room => room.server === state.server && room.chapter === chapter && room.level === level,
  );
  if (there.length > 0) return;
  // Up to two rooms are opened, and the third resident joins the first of them. With fewer at
  // leisure the missing ones are undefined and simply skipped.
  const [first, second, friend] = atLeisure(world, state.server, chapter, level);
  for (const leader of [first, second]) {
    if (!leader) continue;
    const room = openRoom(leader, chapter, level);
    if (leader === first && friend) join(friend, room);
    soon(world, room, 60);
  }
}

/** They come, think again about their heroes, lose patience, and begin when they lead and all are there. */
function stir(world: World, room: Room): void {
  // The leader is whoever stands first in the room. A room without players is closed at its next
  // stir, so those opened by fillLevel last only until their first one unless somebody joins.
  const [leader] = rolesIn(world, room);
  if (!leader || !hasPlayers(world, room)) {
    closeRoom(world, room);
    return;
  }
  // The next stir is arranged before anything else is done: an early return, or a Refusal thrown
  // by start, would otherwise leave the room without further stirs.
  soon(world, room);
  if (room.fight) return;
  const residents = rolesIn(world, room).filter(role => role.isResident && role !== leader);
  const [one] = residents;
  // One newcomer at most comes with each stir, so a room fills gradually.
  if (room.members.length < MEMBERS) {
    const [newcomer] = atLeisure(world, room.server, room.chapter, room.level);
    if (newcomer) join(newcomer, room);
  } else if (leader.isResident) {
    // The wait is counted from the last change noted in the room, and goOn sets that anew after a
    // battle, so the team gets its 15 seconds before the next one too.
    if (world.clock.now - room.changedAt > TO_GET_READY) start(world, room);
  } else if (one && Math.random() < 0.1) leave(one, room);
  else if (one && Math.random() < 0.25) {
    // Reached only in a full room led by a player, and only when the chance of leaving has failed,
    // so in about 0.9 × 0.25 = 22.5% of such stirs.
    const heroes = lineupEntries(one).map(({ heroData }) => heroData.configId);
    const place = room.members.findIndex(({ role }) => role === one.state.id);
    // Places are counted from 1 here, while findIndex counts from 0.
    changeHero(one, room, heroes[Math.floor(heroes.length * Math.random())] ?? 0, 1 + place);
  }
}

// ---- the battle

function start(world: World, room: Room): void {
  const row = levelRow(room.chapter, room.level);
  // Only members with a connected client get the battle played to them; the others still fight in
  // it through teamSide.
  const watching = rolesIn(world, room).filter(({ client }) => client !== null);
  const isFighting = watching.some(({ state }) => state.battle.fought?.type === TEAM_FUBEN);
  // One member still in a team battle holds back the whole room, because the battle is begun for
  // everybody watching at once.
  if (!row || room.fight || isFighting) throw new Refusal(CANNOT_BE_FOUGHT);
  // Built once, with its random seed, and handed unchanged to each member below; a plan per member
  // would give them different battles.
  const plan = {
    ...{ type: TEAM_FUBEN, id: targetOf(room), seed: Math.floor(Math.random() * 1_000_000) },
    ...{ attacker: teamSide(world, room), defender: monsterSide(row.group, row.strength) },
  };
  // All see the same battle.
  for (const role of watching) room.fight = { won: begin(role, plan).won };
}

function pass(role: Role, chapter: number, level: number): boolean {
  // Taken before the state is written, as the test below compares the level with the progress
  // before this victory.
  const own = progressOf(role);
  // The power of the first recorded victory is kept, and later ones do not replace it. This
  // happens before the test below, so helping others on an older level can also fill a missing
  // entry.
  role.state.team.powers[`${chapter}_${level}`] ??= powerOf(role);
  if (chapter !== own.chapter || level !== own.level + 1) return false;
  // Also where a step into a new chapter is stored: from a state of 3 and 10, passing level 1 of
  // chapter 4 writes 4 and 1.
  Object.assign(role.state.team, { chapter, level });
  return true;
}

/** After a victory the team stands before the next level, where all of its members may go. */
function goOn(world: World, room: Room): void {
  const { chapter, fight, level } = room;
  // The end of the battle arrives separately for each member. The first one takes the result out
  // of the room, so that later ones find no fight and do not treat the same victory again.
  room.fight = null;
  room.changedAt = world.clock.now;
  if (!fight) return;
  if (fight.won) {
    if (level === LEVELS) honourFirsts(world, room);
    // Level 10 of chapter 3 leads to level 1 of chapter 4. Whether that exists is left to mayFight
    // below.
    const next = level < LEVELS ? { chapter, level: level + 1 } : { chapter: chapter + 1, level: 1 };
    const players = rolesIn(world, room).filter(({ isResident }) => !isResident);
    // One player who may not fight the next level keeps the room where it is. Residents are not
    // asked.
    if (players.every(role => mayFight(role, next.chapter, next.level))) Object.assign(room, next);
  }
  tellRoom(world, room);
}

const battle: BattleKind = {
  end(role, { id, won }) {
    // The reverse of targetOf: 310 gives chapter 3 and level 10.
    const [chapter, level] = [Math.floor(id / 100), id % 100];
    const row = levelRow(chapter, level);
    const room = roomOf(role);
    if (!row) return;
    // pass changes the role's progress, so it may run only after a victory, and it must run before
    // goOn, which asks what the members may fight next.
    const isFirst = won && pass(role, chapter, level);
    // Settled before a win is used up, or the last win of the day would bring nothing. The first
    // rewards do not depend on it and come even when no wins are left.
    const counts = won && wins.left(role) > 0;
    if (counts) wins.use(role);
    // The role may have left or joined another room meanwhile, so the room moves on only if it
    // still stands at the level that was fought.
    if (room && targetOf(room) === id) goOn(role.world, room);
    tellProgress(role);
    return { gains: [...(isFirst ? row.firstRewards : []), ...(counts ? row.rewards : [])] };
  },
};

// ---- boards

/** Residents were there before the players. */
function firstsOf(world: World, server: number, chapter: number): number[][] {
  // Once a player's team has been honoured, the stored list holds. Until then the list is worked
  // out from the residents on each call and can change as they advance.
  const known = world.state.teamFirsts?.[server]?.[chapter];
  if (known) return known;
  const cleared = world
    .residentsOn(server)
    .filter(resident => progressOf(resident).chapter > chapter)
    .sort((a, b) => b.state.player.level - a.state.player.level)
    .map(({ state }) => state.id);
  // The highest residents form the first team, the following ones the next, up to three. A
  // remainder too small for a full team is dropped.
  return Array.from({ length: FIRST_TEAMS }, (_, i) => cleared.slice(MEMBERS * i, MEMBERS * (i + 1))).filter(
    ({ length }) => length === MEMBERS,
  );
}

function honourFirsts(world: World, room: Room): void {
  const { chapter, server } = room;
  const firsts = firstsOf(world, server, chapter);
  const members = rolesIn(world, room);
  // One member who is already on the list keeps the whole team from being added, so nobody is
  // honoured twice for a chapter.
  const isKnown = firsts.flat().some(id => members.some(({ state }) => state.id === id));
  if (firsts.length >= FIRST_TEAMS || isKnown) return;
  // The teams of residents found by firstsOf are stored along with the new one, which fixes them
  // from now on.
  const all = {
    ...world.state.teamFirsts?.[server],
    [chapter]: [...firsts, members.map(({ state }) => state.id)],
  };
  world.state.teamFirsts = { ...world.state.teamFirsts, [server]: all };
  // A chapter without a row still gets its team on the list; the mail then has an empty name and
  // no rewards.
  const { name = '', rewards = [] } = readRow('TEAM_CHAPTER_FIG', chapter) ?? {};
  for (const role of members)
    if (!role.isResident) sendMail(role, '组队副本首通', `您的队伍率先通关「${name}」，特此嘉奖。`, rewards);
}

function tellFirsts(role: Role, chapter: number): void {
  const { world, state } = role;
  const teams = firstsOf(world, state.server, chapter).map(ids => ({
    members: ids.map((id, i) => cardOf(world.findRole(id), role, i === 0)),
  }));
  role.send(ID.SC_TEAM_FUBEN_POWER_CP_PASS_INFO, { chapter, teams });
}

function tellPowers(role: Role, chapter: number, level: number): void {
  const { world, state } = role;
  // Only roles of the same server that have passed the level are listed, the weakest first. Where
  // no power was recorded at the time, as with veterans, who begin with empty `powers`, the
  // present one stands in.
  const list = world.roles
    .filter(one => one.state.server === state.server && !mayBeAhead(one, chapter, level))
    .map(one => ({
      ...{ name: one.state.name, level: one.state.player.level },
      power: one.state.team.powers[`${chapter}_${level}`] ?? powerOf(one),
    }))
    .sort((a, b) => a.power - b.power)
    .slice(0, ON_BOARD);
  role.send(ID.SC_TEAM_FUBEN_POWER_PG_RANK_INFO, { list });
}

/** The level is still ahead of the role. */
function mayBeAhead(role: Role, chapter: number, level: number): boolean {
  const own = progressOf(role);
  return chapter > own.chapter || (chapter === own.chapter && level > own.level);
}

// ---- requests

function tellTeams(role: Role, chapter: number, level: number): void {
  // Filling comes first, so that newly opened rooms are already in the list. It can still be
  // empty, as full and fighting rooms are left out.
  fillLevel(role, chapter, level);
  const { world, state } = role;
  const open = roomsOf(world).filter(
    room =>
      room.server === state.server &&
      room.chapter === chapter &&
      room.level === level &&
      room.members.length < MEMBERS &&
      !room.fight,
  );
  role.send(ID.SC_TEAM_FUBEN_LIST_INFO, {
    ...{ chapter, chapterLevel: level },
    teams: open.map(room => {
      const members = rolesIn(world, room);
      const cards = members.map((member, i) => cardOf(member, role, i === 0));
      return { room: room.id, title: members[0]?.state.name ?? '', members: cards };
    }),
  });
}

/** Into that room, or into any of the level. */
function enterRoom(role: Role, chapter: number, level: number, id?: number): void {
  // Chapter and level must match even when an id is given, because the handler has checked the
  // role's right to that level and not to the room. Without an id the first room with space on the
  // role's own server is taken.
  const room = roomsOf(role.world).find(
    one =>
      (id === undefined ? one.server === role.state.server : one.id === id) &&
      one.chapter === chapter &&
      one.level === level &&
      one.members.length < MEMBERS &&
      !one.fight,
  );
  if (!room) throw new Refusal(ROOM_GONE);
  join(role, room);
  soon(role.world, room);
}

const [OPEN, JOIN, ANY, LIST] = [1, 2, 3, 4];
const [HERO, REMOVE, START, LEAVE] = [1, 3, 4, 5];

export const teamDungeon = {
  beginner: { team: { chapter: 1, level: 0, powers: {} } },
  veteran: { team: { chapter: 4, level: 2, powers: {} } },
  grown: level => {
    // Level 50 gives a reach of 19, so chapter 2 with 9 levels passed; up to level 20 it is 0. The
    // cap of 99 ends at chapter 10, level 9.
    const reach = reachAt(level);
    return { team: { chapter: 1 + Math.floor(reach / LEVELS), level: reach % LEVELS, powers: {} } };
  },

  /** Whoever comes back has left the team. */
  enter(role) {
    const room = roomOf(role);
    if (room) leave(role, room);
    tellProgress(role);
  },
  newDay: tellProgress,
  due: {
    teamStirs(world, { room: id }) {
      // The room may have been closed since the stir was put on the agenda, and then nothing
      // happens and no further stir follows.
      const room = roomsOf(world).find(one => one.id === id);
      if (room) stir(world, room);
    },
  },
  battles: { [TEAM_FUBEN]: battle },

  requests: {
    [ID.CS_ASK_TEAM_FUBEN_INFO](role, { chapter, chapterLevel: level, kind, room: id }) {
      // Applies to the list as well: nobody can look at the teams of a level they may not fight.
      if (!mayFight(role, chapter, level)) throw new Refusal(NOT_NOW);
      if (kind === LIST) {
        tellTeams(role, chapter, level);
        return;
      }
      // Looking at the list is possible from within a room, but opening or joining needs the role
      // to be in none.
      if (roomOf(role)) throw new Refusal(NOT_NOW);
      if (kind === OPEN) {
        const room = openRoom(role, chapter, level);
        tellRoom(role.world, room);
        soon(role.world, room);
      } else if (kind === JOIN) enterRoom(role, chapter, level, id);
      else if (kind === ANY) {
        fillLevel(role, chapter, level);
        enterRoom(role, chapter, level);
      }
    },

    [ID.CS_TEAM_FUBEN_OPERATION](role, { room: id, kind, arg1, arg2, arg3 }) {
      const { world } = role;
      const room = roomOf(role);
      // The client names the room it believes to be in; if the role has since left or been moved
      // to another, the request must not act on the new one.
      if (!room || room.id !== id) throw new Refusal(ROOM_GONE);
      const isLeader = room.members[0]?.role === role.state.id;
      // Tested before the fight, as leaving is the one operation still allowed while a battle
      // runs.
      if (kind === LEAVE) leave(role, room);
      else if (room.fight) throw new Refusal(NOT_NOW);
      else if (kind === HERO) {
        if (!changeHero(role, room, arg1, arg2)) throw new Refusal(NOT_POSSIBLE);
      } else if (kind === REMOVE) {
        // Places count from 1 here, so 0 or a number beyond the team finds nobody and is refused.
        // The leader cannot remove themselves, only leave.
        const other = rolesIn(world, room)[arg3 - 1];
        if (!isLeader || !other || other === role) throw new Refusal(NOT_NOW);
        leave(other, room);
      } else if (kind === START) {
        if (!isLeader) throw new Refusal(NOT_NOW);
        start(world, room);
      }
    },

    [ID.CS_ONE_KEY_PASS_TEAM_INFO](role) {
      const last = lastPassed(role);
      const row = last && levelRow(last.chapter, last.level);
      if (!row || !isOpen(role, FEATURE)) throw new Refusal(NOT_NOW);
      const left = Math.max(1, wins.left(role));
      wins.use(role, left);
      // The remaining wins are cashed in together: with 3 left, a reward of 50 becomes 150. The
      // level's first rewards are no part of this.
      const gains = row.rewards.map(([item, count]) => [item, count * left] as const);
      earn(role, gains, SOURCE_TOWER_DROP);
      showGains(role, gains, SOURCE_TOWER_DROP);
      tellProgress(role);
    },

    [ID.CS_GET_TEAM_FUBEN_RANK_INFO](role, { kind, chapter, chapterLevel }) {
      if (!readRow('TEAM_CHAPTER_FIG', chapter)) throw new Refusal(NOT_NOW);
      if (kind === 1) tellFirsts(role, chapter);
      else tellPowers(role, chapter, chapterLevel);
    },
  },
} satisfies Feature;
