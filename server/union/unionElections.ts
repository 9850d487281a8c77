/** A captain who stays away is impeached, and after an hour the members have chosen another one. */
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { HOUR, seconds } from '#data/const/time';
import { UnionConst } from '#data/const/UnionConst';
import { hearOf } from '../chat/tidings.ts';
import type { Feature } from '../world/Feature.ts';
import { personOf } from '../world/people/People.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import { tellResult } from './UnionMembers.ts';
import { captainOf, type Guild, guildsOn, membersOf, ownGuild, tellMembers } from './Unions.ts';
import { handOver } from './unionOffices.ts';

/**
 * Replaces captains who have been away too long. An impeachment puts an election on the guild and
 * an entry on the agenda; when that falls due, the election is either dropped because the captain
 * is back or decided among the candidates. The election on the guild is the shared state: while it
 * exists nobody can impeach again and members can still join it, and both ways of ending remove
 * it.
 */
const ID = ServerConst.MESSAGE_ID;
const { POSITION, RESULT } = UnionConst;

/**
 * Tells the agenda's types what this entry carries. It holds ids, so the guild is looked up again
 * when the hour is over.
 */
declare module '../world/time/Agenda.ts' {
  interface Dues {
    electionEnds: { server: number; guild: number };
  }
}

/**
 * A guild without a captain is treated like one whose captain is away.
 */
function isAway(member: Role | undefined): boolean {
  if (!member) return true;
  const [absence = 0] = readParameter(PARAMETER.CAPTAIN_ABSENCE);
  // The last time online is kept in seconds, so the clock is converted before the two are
  // compared.
  return seconds(member.world.clock.now) - personOf(member).lastOnlineTime >= absence;
}

/** Residents who are there stand for it by themselves. */
function impeach(role: Role): void {
  const { world } = role;
  const guild = ownGuild(role);
  if (guild.election) throw new Refusal(RESULT.LANG_LEGION_ALREADY_IMPEACH);
  if (!isAway(captainOf(world, guild))) throw new Refusal(RESULT.LANG_LEGION_CANNOT_IMPEACH);
  // Players are not entered here, not even the one who impeaches; they have to run by their own
  // request.
  const residents = membersOf(world, guild).filter(one => one.isResident && !isAway(one));
  guild.election = { candidates: residents.map(({ state }) => state.id) };
  world.agenda.add('electionEnds', world.clock.now + HOUR, { server: guild.server, guild: guild.id });
  tellMembers(world, guild);
  tellResult(role, RESULT.LANG_LEGION_IMPEACH_SUCCEED);
}

/** Nobody is voted out who is there again. */
function endElection(world: World, guild: Guild): void {
  const captain = captainOf(world, guild);
  if (!captain || isAway(captain)) {
    elect(world, guild);
    return;
  }
  const { candidates = [] } = guild.election ?? {};
  delete guild.election;
  tellMembers(world, guild);
  for (const id of candidates) hearOf(world.findRole(id), 'captainReturn', captain, { what: guild.name });
}

/** The members trust players first, then whoever holds the highest position, and among equals the highest level. */
function elect(world: World, guild: Guild): void {
  const { candidates = [] } = guild.election ?? {};
  delete guild.election;
  // A lower position number is the higher office. A player at position 3 goes before a resident at
  // 2; of two players at 3, level 80 goes before level 60.
  const [best] = candidates
    .map(id => world.findRole(id))
    .sort(
      (a, b) =>
        Number(a.isResident) - Number(b.isResident) ||
        a.state.fame.position - b.state.fame.position ||
        b.state.player.level - a.state.player.level,
    );
  // With no candidates the office stays as it is and only the election ends.
  if (!best) {
    tellMembers(world, guild);
    return;
  }
  // Read before handOver, which makes somebody else captain.
  const last = captainOf(world, guild);
  handOver(world, guild, best);
  if (!last || last === best) return;
  const change = { what: guild.name };
  hearOf(last, 'deposition', best, change);
  hearOf(best, 'election', last, change);
  for (const id of candidates)
    if (id !== last.state.id) hearOf(world.findRole(id), 'lostElection', best, change);
}

export const unionElections = {
  habits: [
    {
      timesADay: 0.2,
      act: resident => resident.state.fame.position > POSITION.LEGION_CAPTAIN && impeach(resident),
    },
  ],
  due: {
    electionEnds(world, { server, guild: id }) {
      // The guild may be gone by now or have no election any more; then nothing happens.
      const guild = guildsOn(world, server).find(one => one.id === id);
      if (guild?.election) endElection(world, guild);
    },
  },

  requests: {
    [ID.CS_IMPEACH_CAPTAIN]: impeach,
    [ID.CS_RUN_FOR_CAPTAIN](role) {
      const { election } = ownGuild(role);
      if (!election) throw new Refusal(RESULT.LANG_LEGION_NO_IMPEACH);
      // Asking twice adds no second entry, yet is answered with success again.
      if (!election.candidates.includes(role.state.id)) election.candidates.push(role.state.id);
      tellResult(role, RESULT.LANG_LEGION_JOIN_ELECTION_SUCCEED);
    },
  },
} satisfies Feature;
