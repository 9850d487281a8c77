/** Who asks to join which guild. Residents' guilds answer after some seconds, and residents ask players' guilds. */
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { UnionConst } from '#data/const/UnionConst';
import { isWelcome, whyNotYet } from '#rules/conditions/guild';
import { isOpen } from '../account/openFeatures.ts';
import { hearOf } from '../chat/tidings.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { NOT_OPEN, Refusal, refuseFor } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import { enterGuild, hasRoom, leaveGuild, tellResult } from './UnionMembers.ts';
import {
  captainOf,
  findGuild,
  type Guild,
  guildLedBy,
  guildOf,
  guildsOn,
  memberRecord,
  membersOf,
  recordOf,
} from './Unions.ts';
import { warOn } from './UnionWar.ts';

/**
 * Brings roles into guilds that exist already. Players' requests and residents' moves both end in
 * apply, which lets the role into an open guild at once and otherwise puts its id on the guild's
 * applicants. From there a resident captain answers through the agenda, a player's guild through
 * the allow and reject requests, and the applicant may withdraw. The applicants lists are the only
 * record of who waits; enterGuild clears a role from those of its server.
 */
const ID = ServerConst.MESSAGE_ID;
const { POSITION, RED_DOT, RESULT } = UnionConst;

/**
 * Dues carry ids, not objects: by the time one is handled, the guild may be gone, so the handlers
 * under `due` look it up again and do nothing if it is missing.
 */
declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** Residents decide whether a player may join their guild. */
    guildAnswers: { player: number; guild: number };
    /** A resident has heard of a new guild. */
    guildIsFound: { server: number; guild: number };
  }
}

/**
 * Guilds that one role may be waiting for, and below it the applicants that one guild may have.
 * With 4 requests pending a fifth goes through; with 5 the next is refused.
 */
const MOST_ASKED = 5;
const MOST_APPLICANTS = 20;
/** Residents who ask one guild at a time. */
const MOST_WAITING = 3;
/** Milliseconds after a guild was founded. */
const FIRST_APPLICANTS = [8000, 20_000, 45_000];

const guildsAskedBy = ({ world, state }: Role): Guild[] =>
  guildsOn(world, state.server).filter(({ applicants }) => applicants.includes(state.id));

export const tellGuilds = (role: Role): void =>
  role.send(ID.SC_RECEIVE_UNION_LIST, {
    appliedUnionIds: guildsAskedBy(role).map(({ id }) => id),
    unions: guildsOn(role.world, role.state.server).map(guild => recordOf(role.world, guild)),
  });

/**
 * Throws unless the player may look for a guild, be it to join or to found one. The pause is in
 * seconds, the clock in milliseconds: were it 3600, a role that left 600 seconds ago would have
 * 3,000,000 left.
 */
export function checkMayAsk(role: Role): void {
  const { world, state } = role;
  const [pause] = readParameter(PARAMETER.GUILD_PAUSE);
  if (!isOpen(role, SystemConst.FEATURE_ID.GUILD)) throw new Refusal(NOT_OPEN);
  if (state.fame.guild) throw new Refusal(RESULT.LANG_LEGION_ALREADY_HAS_LEGION);
  refuseFor(whyNotYet(state.union.leftAt + 1000 * pause - world.clock.now));
}

const takes = ({ joinLevel }: Guild, { state }: Role): boolean => isWelcome(state.player.level, joinLevel);

/**
 * Expects a role without a guild: checkMayAsk sees to that for players, changeTo for residents.
 * Asking the same guild twice does nothing. Level and room count for open guilds too, the limits
 * on requests only for the others.
 */
function apply(role: Role, guild: Guild): void {
  const { world, state } = role;
  if (guild.applicants.includes(state.id)) return;
  if (!takes(guild, role)) throw new Refusal(RESULT.LANG_LEGION_NOT_MATCH_LIMIT);
  if (!hasRoom(world, guild)) throw new Refusal(RESULT.LANG_LEGION_FULL_OR_ALREADY_JOIN);
  if (guild.isOpen) {
    accept(role, guild);
    return;
  }
  const isListFull = guild.applicants.length >= MOST_APPLICANTS;
  if (isListFull || guildsAskedBy(role).length >= MOST_ASKED)
    throw new Refusal(RESULT.LANG_LEGION_REQ_LIST_FULL);
  guild.applicants.push(state.id);
  tellResult(role, RESULT.LANG_LEGION_REQUEST_SUCCEED);
  const captain = captainOf(world, guild);
  captain?.send(ID.SC_UNION_REDPOINT_NOTIFY, { kind: RED_DOT.LEGION_ASK_LIST });
  // Ends here for a guild without a captain as well as for one led by a player, who decides
  // himself.
  if (!captain?.isResident) return;
  // From 4 up to 9 seconds from now; a draw of 0.5 gives 6.5.
  const at = world.clock.now + 4000 + 5000 * Math.random();
  world.agenda.add('guildAnswers', at, { player: state.id, guild: guild.id });
}

/**
 * Does not look for room, so callers do that first. They need not remove the request, as
 * enterGuild does it.
 */
function accept(role: Role, guild: Guild): void {
  enterGuild(role, guild);
  tellResult(role, RESULT.LANG_LEGION_BE_ALLOW_JOIN);
}

/** Only the captain has a way to them, so nobody else is called. */
function tellApplicants(role: Role): void {
  const isCaptain = role.state.fame.position === POSITION.LEGION_CAPTAIN;
  const applicants = (isCaptain && guildOf(role)?.applicants) || [];
  role.send(ID.SC_RECEIVE_ASK_INFO, {
    applicants: applicants.map(id => memberRecord(role.world.findRole(id))),
  });
}

// ---- residents

/** So many stay with a guild of residents. */
const FAITHFUL = 6;

/** Those who hold no office anywhere. Nobody leaves a guild in which players are, or one that would be too small then. */
function isFree(resident: Role): boolean {
  const { fame } = resident.state;
  const guild = guildOf(resident);
  if (!guild) return true;
  const members = membersOf(resident.world, guild);
  // With 6 members all are spared; with 7, all residents, one without office may go and 6 remain.
  const isSpared = members.length <= FAITHFUL || members.some(member => !member.isResident);
  return fame.position === POSITION.LEGION_NORMAL && !isSpared;
}

/**
 * Level and room are tested before leaveGuild, because apply would throw on them when the old
 * guild is already left. Where the new guild is not open, the resident waits without one. The
 * pause after leaving does not hold it up, since checkMayAsk is not called.
 */
function changeTo(resident: Role, guild: Guild): void {
  const { fame } = resident.state;
  if (fame.guild === guild.name || !takes(guild, resident) || !hasRoom(resident.world, guild)) return;
  // They stay until the guild battle is over.
  if (fame.guild && warOn(resident.world, guild.server).isOn) return;
  if (fame.guild) leaveGuild(resident);
  apply(resident, guild);
}

/** A new guild gets its first applicants soon. */
export function seekMembers(world: World, { id, server }: Guild): void {
  for (const delay of FIRST_APPLICANTS) {
    world.agenda.add('guildIsFound', world.clock.now + delay, { server, guild: id });
  }
}

/** Players' guilds go on growing, the smallest first. */
function seekGuild(resident: Role): void {
  const { world, state } = resident;
  if (!isFree(resident)) return;
  // Comparing with false also drops guilds without a captain, where the value is undefined. Of
  // guilds with 12, 4 and 9 members, the one with 4 is taken.
  const [guild] = guildsOn(world, state.server)
    .filter(one => captainOf(world, one)?.isResident === false && one.applicants.length < MOST_WAITING)
    .sort((a, b) => membersOf(world, a).length - membersOf(world, b).length);
  if (guild) changeTo(resident, guild);
}

export const unionApplications = {
  habits: [{ timesADay: 1, act: seekGuild }],
  due: {
    guildAnswers(world, { player, guild: id }) {
      const role = world.findRole(player);
      // Still being on the list shows that the request stands. If there is no room, the id stays
      // on it.
      const guild = guildsOn(world, role.state.server).find(one => one.id === id);
      // The player has thought better of it, or another guild was faster.
      if (!guild?.applicants.includes(player) || !hasRoom(world, guild)) return;
      const captain = captainOf(world, guild);
      accept(role, guild);
      if (captain) hearOf(role, 'admission', captain, { what: guild.name });
    },
    guildIsFound(world, { server, guild: id }) {
      const guild = guildsOn(world, server).find(one => one.id === id);
      if (!guild) return;
      // Drawn anew for each of the three dues of a new guild. Room is not tested here but in
      // changeTo.
      const chosen = oneOf(world.residentsOn(server).filter(one => isFree(one) && takes(guild, one)));
      if (chosen) changeTo(chosen, guild);
    },
  },

  requests: {
    [ID.CS_REQUEST_ASK_INFO]: tellApplicants,
    // Only the first id counts. An empty list gives 0, which no guild has, so findGuild refuses.
    [ID.CS_REQUEST_JOIN_UNION](role, { unionList: [id = 0] }) {
      checkMayAsk(role);
      apply(role, findGuild(role, id));
    },
    [ID.CS_CANCEL_JION_UNION](role, { unionList }) {
      // Walks the guilds that were really asked, so other ids in the request have no effect.
      // Success is told even if nothing was withdrawn.
      for (const guild of guildsAskedBy(role)) {
        if (!unionList.includes(guild.id)) continue;
        guild.applicants = guild.applicants.filter(id => id !== role.state.id);
      }
      tellResult(role, RESULT.LANG_LEGION_REVOKE_APPLY);
    },

    [ID.CS_ALLOW_JOIN_UNION](role, { playerList: [id = 0] }) {
      // A smaller number is a higher position, so the captain passes as well.
      const guild = guildLedBy(role, POSITION.LEGION_CAPTAIN_ASSITANT);
      if (!guild.applicants.includes(id)) throw new Refusal(RESULT.LANG_LEGION_ALREADY_JOIN);
      if (!hasRoom(role.world, guild)) throw new Refusal(RESULT.LANG_LEGION_FULL_OR_ALREADY_JOIN);
      const other = role.world.findRole(id);
      accept(other, guild);
      hearOf(other, 'admission', role, { what: guild.name });
      tellApplicants(role);
    },
    [ID.CS_REJECT_JOIN_UNION](role, { playerList }) {
      const guild = guildLedBy(role, POSITION.LEGION_CAPTAIN_ASSITANT);
      // Only real applicants are refused and told: of 7, 8 and 9, a request naming 8 and 5 refuses
      // 8 and keeps 7 and 9. The list is cut before tellGuilds, which reads it to say where the
      // player still waits.
      const refused = guild.applicants.filter(id => playerList.includes(id));
      guild.applicants = guild.applicants.filter(id => !refused.includes(id));
      for (const id of refused) {
        const other = role.world.findRole(id);
        tellResult(other, RESULT.LANG_LEGION_BE_REFUSE_JOIN);
        if (other.client) tellGuilds(other);
        hearOf(other, 'rejection', role, { what: guild.name });
      }
      tellApplicants(role);
    },
  },
} satisfies Feature;
