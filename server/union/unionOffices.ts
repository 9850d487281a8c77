/** How officers run a guild: who holds which position, who has to go, and what the guild shows to others. */
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { UnionConst } from '#data/const/UnionConst';
import { LOWEST_JOIN_LEVEL, NOT_IN_BATTLE } from '#rules/conditions/guild';
import { checkText } from '../chat/Speech.ts';
import { hearOf } from '../chat/tidings.ts';
import type { Feature } from '../world/Feature.ts';
import { NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import { leaveGuild, tellResult } from './UnionMembers.ts';
import {
  captainOf,
  type Guild,
  guildLedBy,
  memberRecord,
  membersOf,
  ownGuild,
  tellMembers,
} from './Unions.ts';
import { warOn } from './UnionWar.ts';
import { hasDonated } from './unionDonations.ts';

/**
 * Officers' requests and the residents' own habit both end in the same steps: a position is
 * written into the member's state, and then the guild is told. Requests first find the guild
 * through `guildLedBy`, and those aimed at another member go through `subordinateOf`, which
 * refuses strangers and anyone not ranked below. The shared state is `fame.position`, where a
 * smaller number is the higher rank, so comparisons of positions decide who may act on whom.
 * Changes to the guild itself, such as notice, flag or join level, pass a check before they are
 * stored, and `tellMembers` runs after that.
 */
const ID = ServerConst.MESSAGE_ID;
const { POSITION, RESULT } = UnionConst;
const { LEGION_CAPTAIN, LEGION_CAPTAIN_ASSITANT, LEGION_ELILE, LEGION_NORMAL } = POSITION;

const APPOINT = 1;
/** Levels that count for a player who gives to the guild. */
const PREFERRED = 200;

/**
 * Hands the value back so that a check can stand inside an assignment: when it throws, nothing has
 * been stored yet.
 */
const checked = (value: number, isPossible: boolean): number => {
  if (!isPossible) throw new Refusal(NOT_POSSIBLE);
  return value;
};
/**
 * Flags run from 1 to 4, both included; `NaN` fails as well, because both comparisons are false
 * for it.
 */
export const checkFlag = (flag: number): number => checked(flag, flag >= 1 && flag <= 4);
/**
 * Join levels go in steps of ten up to 90: 70 passes, 75 fails on the remainder, and 100 fails on
 * the upper bound.
 */
export const checkJoinLevel = (level: number): number =>
  checked(level, level % 10 === 0 && level >= LOWEST_JOIN_LEVEL && level <= 90);

/** A guild may be without a notice. */
export function checkNotice(notice: string): string {
  // It may have several lines.
  if (notice !== '') checkText(notice.replaceAll('\n', ' '));
  // The notice goes back with its line breaks; only the copy given to `checkText` had them
  // replaced by spaces.
  return notice;
}

// ---- positions

/** Another member of the same guild, who stands below the role. */
function subordinateOf(role: Role, id: number): Role {
  // Server and guild must both match, since an equal `fame.guild` alone is not taken as proof of
  // the same guild. The position check uses `<=`, so equals are refused too, and so is a role that
  // names itself. Membership is checked first, so for a stranger the answer says nothing about
  // rank.
  const member = role.world.findRole(id);
  const { fame, server } = member.state;
  const isMember = server === role.state.server && fame.guild === role.state.fame.guild;
  if (!isMember) throw new Refusal(RESULT.LANG_LEGION_OPERATE_FAIL);
  if (fame.position <= role.state.fame.position) throw new Refusal(RESULT.LANG_LEGION_NO_PRI);
  return member;
}

function setPosition(member: Role, position: number): void {
  member.state.fame.position = position;
}

/** Everybody sees the new position at once, and the member what it allows. */
function tellPosition(world: World, guild: Guild, changed: readonly Role[]): void {
  // The list goes out before the single records. Each member then gets one message for each
  // changed role, so a handover with two changed roles sends two to everybody. Positions must be
  // set before this is called, as the records are read from the state.
  tellMembers(world, guild);
  for (const member of membersOf(world, guild))
    for (const one of changed) member.send(ID.SC_UPDATE_MEMBER_INFO, { member: memberRecord(one) });
}

function hasRoomAt(members: readonly Role[], position: number): boolean {
  // The parameter lists the limits by office, with the assistant's at index 0. An office without
  // an entry has a limit of 0 and so never has room. With a limit of 2 and two holders, 2 < 2 is
  // false and the office is full.
  const most = readParameter(PARAMETER.GUILD_OFFICERS)[position - LEGION_CAPTAIN_ASSITANT] ?? 0;
  return members.filter(({ state }) => state.fame.position === position).length < most;
}

function checkRoomAt(world: World, guild: Guild, position: number): void {
  if (!hasRoomAt(membersOf(world, guild), position)) throw new Refusal(RESULT.LANG_LEGION_OFFICIAL_FULL);
}

export function handOver(world: World, guild: Guild, next: Role): void {
  // The old captain has to be found before `next` is given the position, or the search could meet
  // two of them. He falls back to an ordinary member, not to assistant. A guild without a captain
  // is possible here: then only `next` changes and is reported.
  const last = captainOf(world, guild);
  if (last) setPosition(world.findRole(last.state.id), LEGION_NORMAL);
  setPosition(next, LEGION_CAPTAIN);
  tellPosition(world, guild, last ? [last, next] : [next]);
}

const nameOf = (office: number, { name }: Guild): string =>
  `「${name}」的${office === LEGION_ELILE ? '精英' : '副盟主'}`;

/** Residents who lead a guild give free offices to members: first to players who have given to it today. */
function appoint(captain: Role): void {
  // Leaves at once for anybody but a captain, as the habit may come up for a resident of any
  // position. One call fills at most one office.
  const { fame } = captain.state;
  if (!fame.guild || fame.position !== LEGION_CAPTAIN) return;
  const guild = ownGuild(captain);
  const members = membersOf(captain.world, guild);
  // A player who has given today counts 200 levels more: at level 60 that makes 260, ahead of a
  // resident of level 90 who counts 90. Gifts of residents add nothing.
  const worth = (member: Role) =>
    member.state.player.level + (!member.isResident && hasDonated(member) ? PREFERRED : 0);
  // The assistant's office is tried first, the lower one only when that is full. Candidates are
  // all who stand below the office found, so a holder of the lower office can rise to assistant.
  // If both are full, `office` is undefined, the filter lets nobody through, and the method
  // returns without a change.
  const office = [LEGION_CAPTAIN_ASSITANT, LEGION_ELILE].find(one => hasRoomAt(members, one));
  const [best] = members
    .filter(({ state }) => office && state.fame.position > office)
    .sort((a, b) => worth(b) - worth(a));
  if (!office || !best) return;
  setPosition(best, office);
  tellPosition(captain.world, guild, [best]);
  hearOf(best, 'appointment', captain, { what: nameOf(office, guild) });
}

export const unionOffices = {
  habits: [{ timesADay: 2, act: appoint }],

  requests: {
    [ID.CS_APPOINT_SOMEONE](role, { type, id, official }) {
      const { world } = role;
      const guild = guildLedBy(role, LEGION_CAPTAIN_ASSITANT);
      const member = subordinateOf(role, id);
      // Only `APPOINT` reads `official`; every other type is a dismissal and leads to the ordinary
      // position, whatever the client sent along.
      const position = type === APPOINT ? official : LEGION_NORMAL;
      const isOffice = position === LEGION_CAPTAIN_ASSITANT || position === LEGION_ELILE;
      if (type === APPOINT && !isOffice) throw new Refusal(NOT_POSSIBLE);
      // Nobody gives away a position equal to or above their own: an assistant may appoint to the
      // lower office, but not a second assistant.
      if (position <= role.state.fame.position) throw new Refusal(RESULT.LANG_LEGION_NO_PRI);
      // Room is checked before the comparison with the present position, so naming somebody to a
      // full office he already holds is answered with "full".
      if (isOffice) checkRoomAt(world, guild, position);
      // Read before `setPosition` overwrites it, because the tidings of a dismissal name the
      // office that was lost.
      const before = member.state.fame.position;
      if (before === position) throw new Refusal(NOT_POSSIBLE);
      setPosition(member, position);
      tellPosition(world, guild, [member]);
      if (type === APPOINT) hearOf(member, 'appointment', role, { what: nameOf(position, guild) });
      else if (before !== LEGION_NORMAL) hearOf(member, 'dismissal', role, { what: nameOf(before, guild) });
      const { LANG_LEGION_APPOINT_SUCCEED, LANG_LEGION_RESIGN_SUCCEED } = RESULT;
      tellResult(role, type === APPOINT ? LANG_LEGION_APPOINT_SUCCEED : LANG_LEGION_RESIGN_SUCCEED);
    },
    [ID.CS_EXCHANGE_OFFICIAL](role, { id }) {
      // The captain is replaced in one step by `handOver`; the role that asked is an ordinary
      // member by the time the tidings and the result are sent.
      const guild = guildLedBy(role);
      const next = subordinateOf(role, id);
      handOver(role.world, guild, next);
      hearOf(next, 'succession', role, { what: guild.name });
      tellResult(role, RESULT.LANG_LEGION_EXCHANGE_SUCCEED);
    },
    [ID.CS_KICK_UNION_MEMBER](role, { id }) {
      // The guild's name is taken before the member leaves, so the tidings can still tell which
      // guild it was.
      const { name: what } = guildLedBy(role, LEGION_CAPTAIN_ASSITANT);
      const member = subordinateOf(role, id);
      // While the war is on for this server nobody is removed. The check stands before
      // `leaveGuild`, so a refusal leaves the membership untouched.
      if (warOn(role.world, role.state.server).isOn) throw new Refusal(NOT_IN_BATTLE);
      leaveGuild(member, true);
      tellResult(member, RESULT.LANG_LEGION_BE_TICK);
      hearOf(member, 'removal', role, { what });
      tellResult(role, RESULT.LANG_LEGION_KICK_SUCCEED);
    },

    [ID.CS_MODIFY_ANNOUNCEMENT](role, { announcement }) {
      const guild = guildLedBy(role, LEGION_CAPTAIN_ASSITANT);
      guild.notice = checkNotice(announcement);
      tellMembers(role.world, guild);
      tellResult(role, RESULT.LANG_LEGION_ANNOUNCEMENT_SUCCEED);
    },
    [ID.CS_UPDATE_FLAG](role, { flagModelId }) {
      const guild = guildLedBy(role);
      guild.flag = checkFlag(flagModelId);
      tellMembers(role.world, guild);
    },
    [ID.CS_UPDATE_LIMITLV](role, { limitParam }) {
      const guild = guildLedBy(role);
      guild.joinLevel = checkJoinLevel(limitParam);
      tellMembers(role.world, guild);
      tellResult(role, RESULT.LANG_LEGION_SET_LIMIT_SUCCESS);
    },
    [ID.CS_UPDATE_SETTING](role, { settings }) {
      const guild = guildLedBy(role);
      // Only 0 opens the guild; any other value closes it.
      guild.isOpen = settings === 0;
      tellMembers(role.world, guild);
    },
  },
} satisfies Feature;
