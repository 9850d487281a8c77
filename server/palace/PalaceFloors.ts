/** The floors of the palace of silence: who is on them, and what those who are there are told of it. */

import { ArenaConst } from '#data/const/ArenaConst';
import { ServerConst } from '#data/const/ServerConst';
import { seconds, weekdayOf } from '#data/const/time';
import type { Replies } from '#data/messages/Messages';
import { PALACE_GROUND, PALACE_MAP, UPPER_FLOOR } from '#rules/palaceFloors';
import { tables } from '../../data/tables/arena/devilPalace.ts';
import { Board } from '../world/Board.ts';
import { playing } from '../world/people/Audience.ts';
import { isHere } from '../world/people/Place.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { ActivityHours } from '../world/time/ActivityHours.ts';
import type { World } from '../world/World.ts';

const ID = ServerConst.MESSAGE_ID;

/** Somebody who takes part, a player or a resident. Nothing of it outlives the event. */
export interface Guest {
  role: number;
  /** 0 for those who have left; they can come back. */
  floor: number;
  /** Where the last one was, and when it was left; outside, the time of what is carried stands still. */
  lastFloor: number;
  leftAt: number;
  x: number;
  y: number;
  /** Of the lower floor. */
  points: number;
  /** Others who were beaten. */
  wins: number;
  /** Each one makes the next battles easier. */
  reborns: number;
  /** In a battle. */
  busyUntil: number;
  /** 0 for the living. */
  reviveAt: number;
  /** Until then residents leave it alone. Players may do as they like. */
  sparedUntil: number;
  boxes: { itemId: number; expiresAt: number }[];
  claimed: number[];
  /** What a resident is busy with: a monster, somebody else; 0 for the boss. */
  target: number;
}

interface PalaceMonster {
  id: number;
  floor: number;
  /** Row of its kind, and of the monster groups. */
  kind: number;
  group: number;
  x: number;
  y: number;
  busyUntil: number;
  /** 0 while it is there. */
  returnsAt: number;
}

interface Palace {
  guests: Record<number, Guest>;
  monsters: PalaceMonster[];
  boxes: { id: number; x: number; y: number }[];
  lastBox: number;
  /** With its health; 0 until it returns. */
  boss: { health: number; returnsAt: number };
}

declare module '../world/World.ts' {
  interface WorldState {
    palace?: Palace;
  }
}

const { BEATEN, FIGHTING, FREE } = ArenaConst.PALACE_STATE;

export const settings = tables.PUB_ZOM_BASE_FIG[1];
export const hours = new ActivityHours(settings);

/** Of this event until the next one begins, and of the last one. */
export const scores = new Board('palace', { isShared: true });
export const lastScores = new Board('palaceLast', {
  isShared: true,
  scoreOf: ({ state }) => (state.universe.state === 1 ? 7 * state.player.level + (state.id % 90) : 0),
});

export const within = (x: number, y: number) => ({
  x: Math.round(Math.max(PALACE_GROUND.left, Math.min(PALACE_GROUND.right, x))),
  y: Math.round(Math.max(PALACE_GROUND.top, Math.min(PALACE_GROUND.bottom, y))),
});

const somewhere = () =>
  within(
    PALACE_GROUND.left + (PALACE_GROUND.right - PALACE_GROUND.left) * Math.random(),
    PALACE_GROUND.top + (PALACE_GROUND.bottom - PALACE_GROUND.top) * Math.random(),
  );

/** So many on a floor, and nobody else gets in. */
export const CROWDED = 80;

/** Points between what stands or lies there. */
const APART = 230;

/** Away from the others, as far as there is room. */
export function somewhereFree(others: readonly { x: number; y: number }[]) {
  for (let attempt = 0; attempt < 30; attempt++) {
    const place = somewhere();
    if (others.every(({ x, y }) => Math.hypot(x - place.x, y - place.y) > APART)) return place;
  }
  return somewhere();
}

// ---- what there is

function firstMonsters(): PalaceMonster[] {
  const kinds = Object.entries(tables.PUB_ZOM_MONSTER_BORN_FIG);
  const all = kinds.flatMap(([kind, { floor, members }]) =>
    members.flatMap(([group, count]) =>
      Array.from({ length: count }, () => ({ kind: Number(kind), floor, group })),
    ),
  );
  const placed: PalaceMonster[] = [];
  for (const monster of all) {
    const neighbours = placed.filter(({ floor }) => floor === monster.floor);
    const place = somewhereFree(neighbours);
    placed.push({ ...monster, ...place, id: placed.length + 1, busyUntil: 0, returnsAt: 0 });
  }
  return placed;
}

export function newPalace(): Palace {
  return {
    guests: {},
    monsters: firstMonsters(),
    boxes: [],
    lastBox: 0,
    boss: { health: bossHealth(), returnsAt: 0 },
  };
}

export function palaceOf({ state }: World): Palace {
  state.palace ??= newPalace();
  return state.palace;
}

const HP = 5;
export function bossHealth(): number {
  const monster = readRow('MONSTER_GROUP_FIG', settings.bossId)?.boss ?? 0;
  return readRow('MONSTER_FIG', monster)?.attrs.find(([attr]) => attr === HP)?.[1] ?? 0;
}

export const guestOf = ({ state, world }: Role): Guest | undefined => palaceOf(world).guests[state.id];

export const guestsOn = (world: World, floor: number): Guest[] =>
  Object.values(palaceOf(world).guests).filter(guest => guest.floor === floor);

/** Whoever is away for a moment is left alone. */
export function isFree(world: World, { busyUntil, reviveAt, role: id }: Guest): boolean {
  const role = world.seeRole(id);
  return busyUntil <= world.clock.now && reviveAt === 0 && role !== undefined && isHere(role);
}

/** 1 for Saturdays, 2 for Sundays. */
export function dayKind({ clock }: World): 1 | 2 {
  const weekday = weekdayOf(clock.now);
  return settings.days.some(day => day === weekday) ? 1 : 2;
}

// ---- what players are told

type Unit = Replies[typeof ID.SC_MAP_OTHER_ENTER]['unit'];

/** Residents whom nobody changes need not be compared later. */
const rolesOf = (world: World) => new Map(world.roles.map(role => [role.state.id, role]));

function unitOf(world: World, guest: Guest, role: Role | undefined): Unit {
  const { name = '', server = 0 } = role?.state ?? {};
  const status = guest.reviveAt ? BEATEN : isFree(world, guest) ? FREE : FIGHTING;
  return { roleId: guest.role, serverId: server, name, status, x: guest.x, y: guest.y };
}

/** Players on that floor who are in the game. */
const watchersOf = (world: World, floor: number): Role[] =>
  playing(world).filter(role => guestOf(role)?.floor === floor);

export function tellPeople(role: Role): void {
  const { world } = role;
  const own = guestOf(role);
  if (!own?.floor) return;
  const roles = rolesOf(world);
  const others = guestsOn(world, own.floor).filter(guest => guest !== own);
  role.send(ID.SC_MAP_OTHERS_INFO, {
    mapId: PALACE_MAP,
    self: unitOf(world, own, role),
    units: others.map(guest => unitOf(world, guest, roles.get(guest.role))),
  });
}

/** Somebody has begun or ended a battle, has fallen or is back among the living. */
export function tellState(world: World, guest: Guest): void {
  const watchers = watchersOf(world, guest.floor);
  if (watchers.length === 0) return;
  const unit = unitOf(world, guest, rolesOf(world).get(guest.role));
  for (const role of watchers)
    role.send(ID.SC_MAP_OTHER_UPDATE, { mapId: PALACE_MAP, roleId: guest.role, unit });
}

export function tellMonsters(world: World, floor: number, to = watchersOf(world, floor)): void {
  if (to.length === 0) return;
  const { now } = world.clock;
  const monsters = palaceOf(world).monsters.filter(monster => monster.floor === floor && !monster.returnsAt);
  const told = monsters.map(({ busyUntil, group, id, x, y }) => ({
    id,
    x,
    y,
    monsterId: group,
    status: busyUntil > now ? FIGHTING : FREE,
  }));
  for (const role of to) role.send(ID.SC_PALACE_BARRIER_INFO, { floor, monsters: told });
}

export function tellBoss(world: World, to = watchersOf(world, UPPER_FLOOR)): void {
  const share = (100 * palaceOf(world).boss.health) / bossHealth();
  for (const role of to) role.send(ID.SC_PALACE_BOSS_INFO, { bossId: settings.bossId, hp: Math.ceil(share) });
}

export function tellBoxes(world: World, to = watchersOf(world, UPPER_FLOOR)): void {
  for (const role of to) role.send(ID.SC_PALACE_BARRIER_BOX_INFO, { boxes: palaceOf(world).boxes });
}

/** Who carries boxes, and how many; the most first. */
export function tellHolders(world: World, to = watchersOf(world, UPPER_FLOOR)): void {
  if (to.length === 0) return;
  const roles = rolesOf(world);
  const holders = guestsOn(world, UPPER_FLOOR).filter(({ boxes }) => boxes.length > 0);
  holders.sort((a, b) => b.boxes.length - a.boxes.length);
  const entries = holders.map(({ boxes, role }) => {
    const { name = '', server = 0 } = roles.get(role)?.state ?? {};
    return { roleId: role, value: boxes.length, serverId: server, name };
  });
  for (const role of to) role.send(ID.SC_PALACE_BOX_RANK_INFO, { entries });
}

const ALIVE = 1;
export const MOST_BUFFS = 5;

export function tellSelf(role: Role): void {
  const guest = guestOf(role);
  if (!guest) return;
  role.send(ID.SC_PALACE_SELF_INFO, {
    score: scores.scoreOf(role),
    secondScore: guest.wins,
    floorPoints: guest.points,
    endTime: seconds(hours.next(role.world).end),
    reviveTime: guest.reviveAt ? Math.ceil(guest.reviveAt / 1000) : ALIVE,
    rebornCount: guest.reborns,
    items: guest.boxes.map(({ expiresAt, itemId }) => ({ itemId, expiresAt: Math.ceil(expiresAt / 1000) })),
    buffIds: Array.from({ length: Math.min(MOST_BUFFS, guest.reborns) }, (_, i) => i + 1),
    claimedRewards: guest.claimed,
  });
}

// ---- from floor to floor

export function walk(world: World, guest: Guest, x: number, y: number): void {
  Object.assign(guest, within(x, y));
  const move = { floor: guest.floor, roleId: guest.role, x: guest.x, y: guest.y };
  for (const role of watchersOf(world, guest.floor))
    if (role.state.id !== guest.role) role.send(ID.SC_MAP_OTHER_MOVE, { moves: [move] });
}

/** The role itself hears of it as well, and leaves the map. */
export function goOut(world: World, guest: Guest): void {
  const { floor } = guest;
  if (!floor) return;
  const watchers = watchersOf(world, floor);
  guest.floor = 0;
  guest.lastFloor = floor;
  guest.leftAt = world.clock.now;
  guest.target = 0;
  guest.busyUntil = 0;
  for (const role of watchers)
    role.send(ID.SC_MAP_OTHER_LEAVE_REQUES, { mapId: PALACE_MAP, roleId: guest.role });
  if (guest.boxes.length > 0) tellHolders(world);
}

/** At the foot of the stairs, or in the middle of the lower edge. */
const gateOf = () => within(1024 + 500 * (Math.random() - 0.5), 1600 + 120 * Math.random());

export function goTo(world: World, guest: Guest, floor: number): void {
  const before = watchersOf(world, guest.floor);
  for (const role of before)
    if (guest.floor && role.state.id !== guest.role)
      role.send(ID.SC_MAP_OTHER_LEAVE_REQUES, { mapId: PALACE_MAP, roleId: guest.role });
  if (!guest.floor) for (const box of guest.boxes) box.expiresAt += world.clock.now - guest.leftAt;
  Object.assign(guest, { floor, target: 0, ...gateOf() });
  const watchers = watchersOf(world, floor);
  const own = watchers.find(({ state }) => state.id === guest.role);
  const others = watchers.filter(role => role !== own);
  if (others.length > 0) {
    const unit = unitOf(world, guest, rolesOf(world).get(guest.role));
    for (const role of others) role.send(ID.SC_MAP_OTHER_ENTER, { mapId: PALACE_MAP, unit });
  }
  if (own) tellFloor(own);
  if (guest.boxes.length > 0) tellHolders(world);
}

/** All that there is where the player stands. */
export function tellFloor(role: Role): void {
  const { world } = role;
  const floor = guestOf(role)?.floor ?? 0;
  if (!floor) return;
  tellSelf(role);
  tellPeople(role);
  tellMonsters(world, floor, [role]);
  if (floor !== UPPER_FLOOR) return;
  tellBoss(world, [role]);
  tellBoxes(world, [role]);
  tellHolders(world, [role]);
}
