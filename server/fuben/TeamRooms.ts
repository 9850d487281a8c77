/** Rooms in which teams for the dungeon gather. They last as long as the server runs, and nobody misses them then. */
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { isOpen } from '../account/openFeatures.ts';
import type { BattleSide } from '../battle/BattleKind.ts';
import { heroSide } from '../battle/BattleSides.ts';
import { speakTo } from '../chat/tidings.ts';
import { lineupEntries } from '../hero/HeroRoster.ts';
import { looksOf } from '../world/people/People.ts';
import type { Role } from '../world/Role.ts';
import { unsaved } from '../world/store/Changes.ts';
import { readRow } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import type { TeamLevel } from './TeamProgress.ts';

const ID = ServerConst.MESSAGE_ID;

export const MEMBERS = 3;
/** Each member has a slot in front and the one behind it, three further on. */
const BEHIND = 3;

export interface Member {
  role: number;
  /** Places in the line-up, from 1: who fights in front, and who behind. Whoever comes there, or changes there, fights. */
  places: [number, number];
}

export interface Room extends TeamLevel {
  id: number;
  server: number;
  /** The first one leads. */
  members: Member[];
  /** They fight, and how it will end. */
  fight: { won: boolean } | null;
  /** When somebody has come, or they have fought: leaders who are residents leave others some time to get ready. */
  changedAt: number;
  /** When a member has gone by himself, and those behind him have moved up. */
  movedAt: number;
}

const rooms = new WeakMap<World, { all: Room[] }>();

export function roomsOf(world: World): Room[] {
  const known = rooms.get(world) ?? unsaved({ all: [] });
  rooms.set(world, known);
  return known.all;
}

export const roomOf = ({ world, state }: Role): Room | undefined =>
  roomsOf(world).find(({ members }) => members.some(({ role }) => role === state.id));

export const rolesIn = (world: World, { members }: Room): Role[] =>
  members.map(({ role }) => world.findRole(role));

export const playersIn = (world: World, room: Room): Role[] =>
  rolesIn(world, room).filter(({ isResident }) => !isResident);

// ---- who comes and goes

let lastId = 0;

/** The strongest two of the line-up go. */
function memberOf(role: Role): Member {
  const [first = 0, second = 0] = lineupEntries(role)
    .toSorted((a, b) => b.power - a.power)
    .map(({ lineupPosition }) => lineupPosition);
  return { role: role.state.id, places: [first, second] };
}

export function openRoom(leader: Role, { chapter, level }: TeamLevel): Room {
  const room: Room = {
    id: ++lastId,
    server: leader.state.server,
    chapter,
    level,
    members: [memberOf(leader)],
    fight: null,
    changedAt: leader.world.clock.now,
    movedAt: 0,
  };
  roomsOf(leader.world).push(room);
  return room;
}

export function join(role: Role, room: Room): void {
  room.members.push(memberOf(role));
  room.changedAt = role.world.clock.now;
  tellRoom(role.world, room);
}

/** A room without players or members is none any more. */
export function leave(role: Role, room: Room): void {
  const { world } = role;
  const [leader] = room.members;
  if (room.members.at(-1)?.role !== role.state.id) room.movedAt = world.clock.now;
  room.members = room.members.filter(member => member.role !== role.state.id);
  tellNoRoom(role, room);
  if (playersIn(world, room).length === 0) {
    closeRoom(world, room);
    return;
  }
  tellRoom(world, room);
  const [next] = room.members;
  if (next && leader?.role === role.state.id)
    speakTo(world.findRole(next.role), `${role.state.name}已离开队伍，您现在是队长`);
}

export function closeRoom(world: World, room: Room): void {
  for (const role of rolesIn(world, room)) tellNoRoom(role, room);
  const all = roomsOf(world);
  all.splice(all.indexOf(room), 1);
}

// ---- what they bring into the battle

function heroesOf(role: Role, { places }: Member) {
  const entries = lineupEntries(role);
  return places.map(place => entries.find(({ lineupPosition }) => lineupPosition === place));
}

/** All heroes of the team on one side; what else helps them comes from the leader. */
export function teamSide(world: World, room: Room): BattleSide {
  const sides = room.members.map((member, i) => {
    const role = world.findRole(member.role);
    const team = heroesOf(role, member).flatMap((entry, row) =>
      entry ? { place: entry.lineupPosition, slot: 1 + i + BEHIND * row } : [],
    );
    return heroSide(role, team);
  });
  const [leader] = sides as [BattleSide];
  const heros = sides.flatMap(({ waves }) => waves.flatMap(wave => wave.heros));
  return { ...leader, waves: [{ heros, standbys: [] }] };
}

// ---- what its members are told

const tierOf = (role: Role): number =>
  role.isResident || isOpen(role, SystemConst.FEATURE_ID.TEAM_FUBEN_UP) ? 2 : 1;

export function cardOf(role: Role, reader?: Role, isLeader = false) {
  const { head: headId, level, figureKind, figureClass } = looksOf(role);
  const { id: roleId, name, server: serverId } = role.state;
  return {
    roleId,
    serverId,
    name,
    level,
    headId,
    figureKind,
    figureClass,
    kind: isLeader ? 1 : 0,
    mark: role === reader ? 1 : 0,
  };
}

/** The own character is called like the player. */
const nameOf = ({ state }: Role, { heroData, lineupPosition }: ReturnType<typeof lineupEntries>[number]) =>
  lineupPosition === 1 ? state.name : (readRow('HERO', heroData.configId)?.name ?? '');

function heroesFor(reader: Role, room: Room) {
  const { world } = reader;
  return room.members
    .flatMap((member, i) => {
      const role = world.findRole(member.role);
      return heroesOf(role, member).map((entry, row) => ({
        slot: 1 + i + BEHIND * row,
        heroId: entry?.heroData.configId ?? 0,
        level: entry?.heroData.level ?? 0,
        name: entry ? nameOf(role, entry) : '',
        power: entry?.power ?? 0,
        kind: role === reader ? 1 : 0,
      }));
    })
    .sort((a, b) => a.slot - b.slot);
}

export function tellRoom(world: World, room: Room): void {
  const roles = rolesIn(world, room);
  for (const reader of roles) {
    if (!reader.client) continue;
    reader.send(ID.SC_TEAM_FUBEN_STATE_INFO, {
      state: 1,
      chapter: room.chapter,
      chapterLevel: room.level,
      room: room.id,
      members: roles.map(role => ({ roleId: role.state.id, name: role.state.name, tier: tierOf(role) })),
    });
    reader.send(ID.SC_TEAM_FUBEN_ROOM_INFO, {
      heroes: heroesFor(reader, room),
      members: roles.map((role, i) => cardOf(role, reader, i === 0)),
    });
  }
}

export const tellNoRoom = (role: Role, { chapter, level: chapterLevel } = { chapter: 0, level: 0 }): void =>
  role.send(ID.SC_TEAM_FUBEN_STATE_INFO, { state: 0, chapter, chapterLevel, room: 0, members: [] });

/** Whose hero may change there; players name the new one by his row. */
export function changeHero(role: Role, room: Room, hero: number, slot: number): boolean {
  const place = room.members.findIndex(({ role: id }) => id === role.state.id);
  const member = room.members[place];
  const row = [1 + place, 1 + place + BEHIND].indexOf(slot);
  const chosen = lineupEntries(role).find(({ heroData }) => heroData.configId === hero)?.lineupPosition;
  if (!member || row < 0 || !chosen) return false;
  const other = 1 - row;
  // Who stands on the other slot changes places with the one here.
  if (member.places[other] === chosen) member.places[other] = member.places[row] ?? 0;
  member.places[row] = chosen;
  tellRoom(role.world, room);
  return true;
}
