/** The dungeon for teams: rooms in which players and residents gather, and the battles of their teams. */

import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { SECOND } from '#data/const/time';
import type { BattleKind } from '../battle/BattleKind.ts';
import { monsterSide } from '../battle/BattleSides.ts';
import { begin, isInBattle } from '../battle/battle.ts';
import { hearOf } from '../chat/tidings.ts';
import { lineupEntries } from '../hero/HeroRoster.ts';
import { award } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { residentsWho } from '../world/people/Company.ts';
import { CANNOT_BE_FOUGHT, IS_TOO_LATE, NOT_NOW, NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import { honourFirsts, tellFirsts, tellPowers } from './TeamBoards.ts';
import {
  hasPassed,
  LEVELS,
  lastPassed,
  levelRow,
  mayFight,
  pass,
  type TeamLevel,
  tellProgress,
  wins,
} from './TeamProgress.ts';
import {
  cardOf,
  changeHero,
  closeRoom,
  join,
  leave,
  MEMBERS,
  openRoom,
  playersIn,
  type Room,
  rolesIn,
  roomOf,
  roomsOf,
  teamSide,
  tellNoRoom,
  tellRoom,
} from './TeamRooms.ts';

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** Something happens among the residents of a room. */
    teamStirs: { room: number };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { TEAM_FUBEN } = BattleConst.BATTLE_TYPE;
const { SOURCE_TOWER_DROP } = CommonConst.ITEM_SOURCE;

const [ROOM_GONE, NO_ROOM, STILL_FIGHTS] = [4156, 4157, 4158];
const TO_GET_READY = 15 * SECOND;
/** Before it, the result is looked at. */
const TO_LOOK = 10 * SECOND;
/** News and the answer to them take no longer on a slow line. */
const ON_THE_WAY = 2 * SECOND;

/**
 * Chapter and level in one number, which also serves as the id of the battle: chapter 4, level 2
 * is 402, and levelOf splits it again. This holds as long as levels stay below 100. A room can be
 * passed as well, since it carries both fields.
 */
const targetOf = ({ chapter, level }: TeamLevel): number => 100 * chapter + level;
const levelOf = (target: number): TeamLevel => ({ chapter: Math.floor(target / 100), level: target % 100 });

/**
 * A first pass brings its own rewards, so it is worth fighting for even when no counted wins are
 * left.
 */
const gainsBy = (role: Role, level: TeamLevel): boolean => wins.left(role) > 0 || !hasPassed(role, level);

const openRoomsAt = ({ world, state }: Role, level: TeamLevel): Room[] =>
  roomsOf(world).filter(
    room =>
      room.server === state.server &&
      targetOf(room) === targetOf(level) &&
      room.members.length < MEMBERS &&
      !room.fight,
  );

// ---- residents

/** Of all levels. The strongest come near the end, so that players find company everywhere. */
const reachAt = (level: number): number => {
  // Counts levels passed over all chapters. Up to player level 20 it is 0, at 100 it is 52, at 120
  // it is 65. From there on it climbs much faster, to 121 at 130 and 178 at 140, and stops at 199.
  const steps = 0.65 * Math.max(0, level - 20) + 5 * Math.max(0, level - 120);
  return Math.min(199, Math.floor(steps));
};

/**
 * Whoever already sits in a room is left out, so a resident is not drawn into two teams.
 */
const atLeisure = (world: World, server: number, level: TeamLevel): Role[] =>
  residentsWho(world, server, resident => mayFight(resident, level) && !roomOf(resident));

/** In so many seconds at most, and two more, whoever comes meanwhile. What the server has slept through is not made up for. */
function stirSoon(world: World, { id }: Room, most = 6): void {
  // A room has one pending stir at most. As stir plans its own successor, a second entry would
  // start another chain and make the room stir twice as often.
  world.agenda.drop('teamStirs', ({ room }) => room === id);
  // The usual 6 gives a delay of 2 to 8 seconds, and the 60 of fillLevel gives 2 to 62.
  world.agenda.add('teamStirs', world.clock.present + SECOND * (2 + most * Math.random()), { room: id });
}

/** Whoever looks for a team finds some. */
function fillLevel(role: Role, level: TeamLevel): void {
  if (openRoomsAt(role, level).length > 0) return;
  const { world, state } = role;
  // Up to three residents make two rooms: the first with the friend, the second alone. With fewer
  // at leisure there are fewer rooms or members, perhaps none.
  const [first, second, friend] = atLeisure(world, state.server, level);
  for (const leader of [first, second]) {
    if (!leader) continue;
    const room = openRoom(leader, level);
    if (leader === first && friend) join(friend, room);
    // The long delay gives the player time to choose, for stir closes a room that still has no
    // player in it.
    stirSoon(world, room, 60);
  }
}

/** They come, think again about their heroes, lose patience, and begin when they lead and all are there. */
function stir(world: World, room: Room): void {
  // Residents do not keep a room going among themselves. Returning before stirSoon also ends the
  // chain of stirs.
  if (playersIn(world, room).length === 0) {
    closeRoom(world, room);
    return;
  }
  const [leader, ...others] = rolesIn(world, room);
  if (!leader) return;
  // Planned ahead of the branches below, so that the room stirs again whichever of them returns,
  // also while a fight is on.
  stirSoon(world, room);
  if (room.fight) return;
  // One resident comes per stir, so a team fills up step by step. The room itself serves as the
  // level that the newcomer must be allowed to fight.
  if (room.members.length < MEMBERS) {
    const [newcomer] = atLeisure(world, room.server, room);
    if (newcomer) join(newcomer, room);
    return;
  }
  const one = others.find(({ isResident }) => isResident);
  if (leader.isResident) {
    // Counted from the last change. goOn sets that moment 10 seconds ahead, so after a battle a
    // resident leader waits 25 seconds instead of 15. If no player would gain anything, the leader
    // leaves rather than starts.
    if (world.clock.now - room.changedAt <= TO_GET_READY) return;
    // Whether they go on with nothing to gain, players decide themselves.
    if (rolesIn(world, room).some(role => !role.isResident && gainsBy(role, room))) start(world, room);
    else leave(leader, room);
  } else if (one && Math.random() < 0.1) leave(one, room);
  else if (one && Math.random() < 0.25) {
    // Reached in about 22 of 100 stirs of a full room led by a player: the resident stays with a
    // chance of 0.9 and then changes with one of 0.25.
    const heroes = lineupEntries(one).map(({ heroData }) => heroData.configId);
    const place = room.members.findIndex(({ role }) => role === one.state.id);
    // findIndex counts from 0, while changeHero is given places from 1. A resident without heroes
    // would pass 0 as the hero.
    changeHero(one, room, heroes[Math.floor(heroes.length * Math.random())] ?? 0, 1 + place);
  }
}

// ---- the battle

function start(world: World, room: Room): void {
  const row = levelRow(room);
  const players = playersIn(world, room);
  if (!row || room.fight) throw new Refusal(CANNOT_BE_FOUGHT);
  // All players are looked at before the first battle begins, so one who is still fighting stops
  // the start for the whole team, and the refusal names him.
  const busy = players.find(isInBattle);
  if (busy) throw new Refusal(STILL_FIGHTS, busy.state.name);
  // Built once and shared: the seed and both sides must be the same for each player, or their
  // battles could end differently.
  const plan = {
    type: TEAM_FUBEN,
    id: targetOf(room),
    seed: Math.floor(Math.random() * 1_000_000),
    attacker: teamSide(world, room),
    defender: monsterSide(row.group, row.strength),
  };
  // All see the same battle. Whoever is away for a moment finds its end, and what it has brought, as he comes back.
  for (const role of players) room.fight = { won: begin(role, plan).won };
}

/** After a victory the team stands before the next level, where all of its players may go. The first who has seen the end leads on. */
function goOn(world: World, room: Room): void {
  // Called as each player's battle ends, as long as the room still stands at the level fought. The
  // result is taken out before it is cleared, so the first call moves the team and tells the room,
  // and a later one finds null and does neither.
  const { chapter, fight, level } = room;
  room.fight = null;
  // Lies in the future, which gives the team time for the result before a resident leader counts
  // his waiting time.
  room.changedAt = world.clock.now + TO_LOOK;
  if (fight?.won) {
    if (level === LEVELS) honourFirsts(world, room);
    // After the last level of a chapter comes level 1 of the next one.
    const next = level < LEVELS ? { chapter, level: level + 1 } : { chapter: chapter + 1, level: 1 };
    const won = { chapter, level };
    // The other players may not have had their own end yet, and their pass is recorded there. The
    // level just won is therefore handed along. If one of them may not go on, the room stays where
    // it is.
    if (playersIn(world, room).every(role => mayFight(role, next, won))) Object.assign(room, next);
  }
  if (fight) tellRoom(world, room);
}

const battle: BattleKind = {
  end(role, { id, won }) {
    // Taken from the battle and not from the room, which may have moved on or been left in the
    // meantime.
    const level = levelOf(id);
    const row = levelRow(level);
    if (!row) return;
    // Comes before goOn, which asks whether this role may fight the next level.
    const isFirst = won && pass(role, level);
    // A first pass uses up a counted win as well, if one is left, and then brings both kinds of
    // rewards. A repeated win with none left brings nothing.
    const counts = won && wins.left(role) > 0;
    if (counts) wins.use(role);
    tellProgress(role);
    const room = roomOf(role);
    // If the first player's end has moved the room from 402 to 403, that of the second, still for
    // 402, must not touch it.
    if (room && targetOf(room) === id) goOn(role.world, room);
    return { gains: [...(isFirst ? row.firstRewards : []), ...(counts ? row.rewards : [])] };
  },
};

// ---- requests

function tellTeams(role: Role, level: TeamLevel): void {
  // Has to come before the list is made, so that rooms opened by residents just now are in it.
  fillLevel(role, level);
  role.send(ID.SC_TEAM_FUBEN_LIST_INFO, {
    chapter: level.chapter,
    chapterLevel: level.level,
    teams: openRoomsAt(role, level).map(room => {
      const members = rolesIn(role.world, room);
      const cards = members.map((member, i) => cardOf(member, role, i === 0));
      return { room: room.id, title: members[0]?.state.name ?? '', members: cards };
    }),
  });
}

function enterRoom(role: Role, room: Room | undefined): void {
  // The list a player chose from may be old by now, so the room is checked again on entering.
  if (!room || room.members.length >= MEMBERS || room.fight) throw new Refusal(ROOM_GONE);
  join(role, room);
  // Replaces the pending stir, which for a room of residents may be up to a minute away, with one
  // in 2 to 8 seconds.
  stirSoon(role.world, room);
}

const { ANY, LIST, OPEN, ROOM } = CarbonConst.TEAM_JOIN;
const { HERO, LEAVE, REMOVE, START } = CarbonConst.ROOM_ACT;

export const teamDungeon = {
  beginner: { team: { chapter: 1, level: 0, powers: {} } },
  veteran: { team: { chapter: 4, level: 2, powers: {} } },
  grown: level => {
    // The total is split into full chapters and a rest. A reach of 0 gives chapter 1, level 0,
    // just like a beginner, and a rest of 0 means that nothing of that chapter has been passed.
    const reach = reachAt(level);
    return { team: { chapter: 1 + Math.floor(reach / LEVELS), level: reach % LEVELS, powers: {} } };
  },

  enter: tellProgress,
  place: {
    has: role => roomOf(role) !== undefined,
    tell(role) {
      const room = roomOf(role);
      if (room) tellRoom(role.world, room);
      else tellNoRoom(role);
    },
    leave(role) {
      const room = roomOf(role);
      if (room) leave(role, room);
    },
  },
  opened: {
    [SystemConst.FEATURE_ID.TEAM_FUBEN]: tellProgress,
    [SystemConst.FEATURE_ID.TEAM_FUBEN_UP]: tellProgress,
  },
  newDay: tellProgress,
  due: {
    teamStirs(world, { room: id }) {
      // The agenda keeps just the number, as the room may have been closed since. Then nothing
      // happens and no further stir is planned.
      const room = roomsOf(world).find(one => one.id === id);
      if (room) stir(world, room);
    },
  },
  battles: { [TEAM_FUBEN]: battle },

  requests: {
    [ID.CS_ASK_TEAM_FUBEN_INFO](role, { chapter, chapterLevel, kind, room: id }) {
      const level = { chapter, level: chapterLevel };
      if (!mayFight(role, level)) throw new Refusal(NOT_NOW);
      if (kind === LIST) {
        tellTeams(role, level);
        return;
      }
      // Looking at the list is allowed from within a room, but opening or joining another is not.
      if (roomOf(role)) throw new Refusal(NOT_NOW);
      // For ROOM, id and level must both fit: a team that has won and moved on since the list was
      // sent is no longer found, and enterRoom refuses.
      if (kind === OPEN) {
        const room = openRoom(role, level);
        tellRoom(role.world, room);
        stirSoon(role.world, room);
      } else if (kind === ROOM)
        enterRoom(
          role,
          roomsOf(role.world).find(room => room.id === id && targetOf(room) === targetOf(level)),
        );
      else if (kind === ANY) {
        fillLevel(role, level);
        const [room] = openRoomsAt(role, level);
        // Happens when no room is open and no resident is free to open one.
        if (!room) throw new Refusal(NO_ROOM);
        enterRoom(role, room);
      }
    },

    [ID.CS_TEAM_FUBEN_OPERATION](role, { room: id, kind, arg1, arg2, arg3 }) {
      const { world } = role;
      const room = roomOf(role);
      if (!room || room.id !== id) throw new Refusal(ROOM_GONE);
      const isLeader = room.members[0]?.role === role.state.id;
      // The order of these branches sets the rights: leaving is possible even during a fight,
      // changing heroes is open to each member outside one, and starting and removing are left to
      // the leader, who is the first member.
      if (kind === LEAVE) leave(role, room);
      else if (room.fight) throw new Refusal(NOT_NOW);
      else if (kind === HERO) {
        if (!changeHero(role, room, arg1, arg2)) throw new Refusal(NOT_POSSIBLE);
      } else if (!isLeader) throw new Refusal(NOT_NOW);
      else if (kind === START) start(world, room);
      else if (kind === REMOVE) {
        // Places count from 1, and the leader holds the first. A place of 0 or beyond the team
        // finds nobody and is refused below.
        const other = rolesIn(world, room)[arg3 - 1];
        // The leader may not have seen yet who has moved up to that place.
        if (world.clock.now - room.movedAt < ON_THE_WAY) throw new Refusal(IS_TOO_LATE);
        if (!other || other === role) throw new Refusal(NOT_NOW);
        leave(other, room);
        // The leader knows of a change he made himself, so the next removal need not wait for the
        // two seconds to pass.
        room.movedAt = 0;
        hearOf(other, 'teamRemoval', role, {});
      }
    },

    [ID.CS_ONE_KEY_PASS_TEAM_INFO](role) {
      const last = lastPassed(role);
      const row = last && mayFight(role, last) ? levelRow(last) : undefined;
      if (!row) throw new Refusal(NOT_NOW);
      const left = Math.max(1, wins.left(role));
      wins.use(role, left);
      // All remaining wins are paid out at once: with 3 left, a reward of 200 becomes 600. The
      // rewards for a first pass are not part of it.
      const gains = row.rewards.map(([item, count]) => [item, count * left] as const);
      award(role, gains, SOURCE_TOWER_DROP);
      tellProgress(role);
    },

    [ID.CS_GET_TEAM_FUBEN_RANK_INFO](role, { kind, chapter, chapterLevel: level }) {
      if (!readRow('TEAM_CHAPTER_FIG', chapter)) throw new Refusal(NOT_NOW);
      if (kind === CarbonConst.TEAM_RANK.CHAPTER) tellFirsts(role, chapter);
      else tellPowers(role, { chapter, level });
    },
  },
} satisfies Feature;
