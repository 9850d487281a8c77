/** The boards of the dungeon for teams: the first teams to clear a chapter, and with how much power a level was passed. */
import { ServerConst } from '#data/const/ServerConst';
import { sendMail } from '../chat/mail.ts';
import { powerOf } from '../hero/HeroRoster.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import { hasPassed, LEVELS, type TeamLevel } from './TeamProgress.ts';
import { cardOf, MEMBERS, type Room, rolesIn } from './TeamRooms.ts';

/**
 * Answers for two boards of a server: the first teams to clear a chapter, and the powers with
 * which a level was passed. The first teams are worked out from the residents until a team is
 * honoured; from then on the stored list counts. honourFirsts adds to that list, tellFirsts shows
 * it, and tellPowers gathers its own list anew for each request.
 */
declare module '../world/World.ts' {
  interface WorldState {
    /** By server and chapter: the first teams to clear it, by the ids of their members. */
    teamFirsts?: Record<number, Record<number, number[][]>>;
  }
}

const ID = ServerConst.MESSAGE_ID;
const FIRST_TEAMS = 3;
const ON_BOARD = 20;

/** Residents were there before the players. */
function firstsOf(world: World, server: number, chapter: number): number[][] {
  const known = world.state.teamFirsts?.[server]?.[chapter];
  // A stored list already holds the resident teams it began with, so they are not worked out
  // again.
  if (known) return known;
  const cleared = world
    .residentsOn(server)
    .filter(resident => hasPassed(resident, { chapter, level: LEVELS }))
    .sort((a, b) => b.state.player.level - a.state.player.level)
    .map(({ state }) => state.id);
  // Residents are grouped by level, the highest together, and an incomplete group is dropped: were
  // teams of 3, seven residents would make two teams and one would be left over.
  return Array.from({ length: FIRST_TEAMS }, (_, i) => cleared.slice(MEMBERS * i, MEMBERS * (i + 1))).filter(
    ({ length }) => length === MEMBERS,
  );
}

/** The team has cleared its chapter. */
export function honourFirsts(world: World, room: Room): void {
  const { chapter, server } = room;
  const firsts = firstsOf(world, server, chapter);
  const members = rolesIn(world, room);
  const ids = members.map(({ state }) => state.id);
  // One member who is already in a first team of this chapter keeps the whole team off the list,
  // as does a list that is full.
  if (firsts.length >= FIRST_TEAMS || firsts.flat().some(id => ids.includes(id))) return;
  // The resident teams are stored along with the new one, and the server's other chapters are
  // carried over.
  const chapters = { ...world.state.teamFirsts?.[server], [chapter]: [...firsts, ids] };
  world.state.teamFirsts = { ...world.state.teamFirsts, [server]: chapters };
  const { name = '', rewards = [] } = readRow('TEAM_CHAPTER_FIG', chapter) ?? {};
  // Residents can stand on the list as members, but get no mail.
  for (const role of members)
    if (!role.isResident) sendMail(role, '组队副本首通', `您的队伍率先通关「${name}」，特此嘉奖。`, rewards);
}

export function tellFirsts(role: Role, chapter: number): void {
  const { world, state } = role;
  const teams = firstsOf(world, state.server, chapter).map(ids => ({
    members: ids.map((id, i) => cardOf(world.findRole(id), role, i === 0)),
  }));
  role.send(ID.SC_TEAM_FUBEN_POWER_CP_PASS_INFO, { chapter, teams });
}

export function tellPowers(role: Role, { chapter, level }: TeamLevel): void {
  const { world, state } = role;
  // The power noted for this level goes before today's, which is used only where none was noted.
  // The lowest comes first, so the cut keeps the 20 who passed with the least power.
  const list = world
    .rolesOn(state.server)
    .filter(one => hasPassed(one, { chapter, level }))
    .map(one => ({
      name: one.state.name,
      level: one.state.player.level,
      power: one.state.team.powers[`${chapter}_${level}`] ?? powerOf(one),
    }))
    .sort((a, b) => a.power - b.power)
    .slice(0, ON_BOARD);
  role.send(ID.SC_TEAM_FUBEN_POWER_PG_RANK_INFO, { list });
}
