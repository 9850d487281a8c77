/** The guilds of all servers. Who belongs to one says so itself, by the guild's name in its `fame`. */
import { GUILD_MERIT } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { UnionConst } from '#data/const/UnionConst';
import type { RecordOf } from '#data/messages/Messages';
import type { unionMember, unionRecord } from '#data/messages/union/union';
import { recentPower } from '../hero/HeroRoster.ts';
import { countOf } from '../shop/bag.ts';
import { personOf } from '../world/people/People.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';

const { SC_RECEIVE_UNION_INFO } = ServerConst.MESSAGE_ID;
const { POSITION, RESULT } = UnionConst;

/** What the best guilds ask for. */
const CHOOSY = 40;

/** Features that keep more of a guild add optional fields. */
export interface Guild {
  id: number;
  server: number;
  name: string;
  notice: string;
  /** 1 to 4; 0 for the one that all begin with. */
  flag: number;
  level: number;
  exp: number;
  /** Of the player. */
  joinLevel: number;
  /** Everybody may join, without anybody's word. */
  isOpen: boolean;
  /** Role ids. */
  applicants: number[];
  /** While the members vote about their captain: the role ids of those who stand for it. */
  election?: { candidates: number[] };
}

declare module '../world/World.ts' {
  interface WorldState {
    /** By server. */
    guilds?: Record<number, Guild[]>;
    /** By server: the guild that was founded last. Links and questions to one that is gone must not reach another. */
    lastGuildIds?: Record<number, number>;
  }
}

const IDS_OF_SERVER = 1000;
const NOTICES = [
  '同心同德，共登九霄。每日记得捐献，有空多打叛军！',
  '来者皆是缘。三日不上线请提前留言。',
  '本盟争霸之时全员集合，不论修为高低。',
  '修仙路远，结伴而行。新人有问题，尽管在仙盟频道提问。',
];

// ---- finding them

/** Those of a server's residents are there from the beginning. */
export function guildsOn(world: World, server: number): Guild[] {
  const { state } = world;
  const known = state.guilds?.[server];
  if (known) return known;
  const guilds = firstGuilds(world, server);
  state.guilds = { ...state.guilds, [server]: guilds };
  return guilds;
}

function firstGuilds(world: World, server: number): Guild[] {
  const residents = world.residentsOn(server);
  const names = new Set(residents.flatMap(({ state }) => state.fame.guild || []));
  // Where nobody has come that far yet, nobody asks for it.
  const highest = Math.max(...residents.map(({ state }) => state.player.level));
  const choosy = highest < CHOOSY ? 0 : CHOOSY;
  return [...names].map((name, i) => {
    const guild = newGuild(IDS_OF_SERVER * server + i + 1, server, name);
    const level = Math.max(1, 5 - Math.floor(i / 2));
    const notice = NOTICES[i % NOTICES.length] ?? '';
    const exp = Math.round(((0.3 + 0.17 * i) % 1) * (readRow('CORPS_FIG', level)?.exp ?? 0));
    const [flag, joinLevel] = [1 + (i % 4), i < 2 ? choosy : 0];
    return { ...guild, level, exp, notice, flag, joinLevel, isOpen: i % 4 === 3 };
  });
}

const newGuild = (id: number, server: number, name: string): Guild => ({
  id,
  server,
  name,
  notice: '',
  flag: 0,
  level: 1,
  exp: 0,
  joinLevel: 0,
  isOpen: false,
  applicants: [],
});

export function addGuild(world: World, server: number, name: string): Guild {
  const guilds = guildsOn(world, server);
  const last = world.state.lastGuildIds?.[server] ?? IDS_OF_SERVER * server;
  const id = Math.max(last, ...guilds.map(one => one.id)) + 1;
  world.state.lastGuildIds = { ...world.state.lastGuildIds, [server]: id };
  const guild = newGuild(id, server, name);
  guilds.push(guild);
  return guild;
}

export function dissolve(world: World, guild: Guild): void {
  const guilds = guildsOn(world, guild.server);
  guilds.splice(guilds.indexOf(guild), 1);
}

/** Refuses when it is not there, or on another server. */
export function findGuild({ world, state }: Role, id: number): Guild {
  const guild = guildsOn(world, state.server).find(one => one.id === id);
  if (!guild) throw new Refusal(RESULT.LANG_LEGION_NOT_EXIT);
  return guild;
}

export const guildOf = ({ world, state }: Role): Guild | undefined =>
  state.fame.guild ? guildsOn(world, state.server).find(({ name }) => name === state.fame.guild) : undefined;

/** Refuses whoever is in none. */
export function ownGuild(role: Role): Guild {
  const guild = guildOf(role);
  if (!guild) throw new Refusal(RESULT.LANG_LEGION_NOT_LEGION_TO_REQ);
  return guild;
}

/** Likewise, and those whose position is too low. */
export function guildLedBy(role: Role, lowest: number = POSITION.LEGION_CAPTAIN): Guild {
  const guild = ownGuild(role);
  if (role.state.fame.position > lowest) throw new Refusal(RESULT.LANG_LEGION_NO_PRI);
  return guild;
}

// ---- their members

export const membersOf = (world: World, { server, name }: Guild): Role[] =>
  world.rolesOn(server).filter(({ state }) => state.fame.guild === name);

export const captainOf = (world: World, guild: Guild): Role | undefined =>
  membersOf(world, guild).find(({ state }) => state.fame.position === POSITION.LEGION_CAPTAIN);

export const mostMembers = ({ level }: Guild): number => readRow('CORPS_FIG', level)?.maxMembers ?? 0;

// ---- telling of them

export function recordOf(world: World, guild: Guild): RecordOf<typeof unionRecord> {
  const captain = captainOf(world, guild)?.state;
  const { id, name, notice, level, exp, flag, joinLevel, isOpen } = guild;
  return {
    id,
    name,
    level,
    exp,
    joinLevel,
    captainId: captain?.id ?? 0,
    captainName: captain?.name ?? '',
    announcement: notice,
    memberCount: membersOf(world, guild).length,
    electionFlag: Number(guild.election !== undefined),
    figureKind: captain?.sex ?? 1,
    flagImageId: flag,
    joinMode: Number(!isOpen),
  };
}

const NOTHING: RecordOf<typeof unionRecord> = {
  id: 0,
  name: '',
  captainId: 0,
  captainName: '',
  announcement: '',
  level: 1,
  exp: 0,
  memberCount: 0,
  electionFlag: 0,
  figureKind: 1,
  flagImageId: 0,
  joinLevel: 0,
  joinMode: 0,
};

export function memberRecord(role: Role): RecordOf<typeof unionMember> {
  const { id, name, level, online, lastOnlineTime, head, headFrame, figureKind, figureClass } =
    personOf(role);
  return {
    id,
    name,
    level,
    figureKind,
    figureClass,
    headId: head,
    frameId: headFrame,
    position: role.state.fame.position || POSITION.LEGION_NORMAL,
    lastOnlineTime: online ? 0 : lastOnlineTime,
    power: recentPower(role),
  };
}

export function tellOwnGuild(role: Role): void {
  const guild = guildOf(role);
  role.send(SC_RECEIVE_UNION_INFO, {
    ownPosition: role.state.fame.position || POSITION.LEGION_NORMAL,
    personalUnionCurrency: countOf(role, GUILD_MERIT),
    union: guild ? recordOf(role.world, guild) : NOTHING,
  });
}

/** Something that all members see has changed. */
export function tellMembers(world: World, guild: Guild): void {
  for (const member of membersOf(world, guild)) if (member.client) tellOwnGuild(member);
}
