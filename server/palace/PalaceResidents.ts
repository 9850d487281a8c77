/** Residents in the palace of silence: they come, hunt, climb, strike the boss, carry boxes and take them from others. */

import { BattleConst } from '#data/const/BattleConst';
import { SECOND } from '#data/const/time';
import { LOWER_FLOOR, UPPER_FLOOR } from '#rules/palaceFloors';
import { fight } from '../battle/Battlefield.ts';
import { heroSide } from '../battle/BattleSides.ts';
import { powerOf } from '../hero/HeroRoster.ts';
import { risenResidents } from '../universe/MapPeople.ts';
import { oneOf } from '../world/Draws.ts';
import { forPlayers } from '../world/people/Peers.ts';
import { unlike } from '../world/people/Renown.ts';
import { luck } from '../world/people/UnseenFights.ts';
import type { Role } from '../world/Role.ts';
import type { World } from '../world/World.ts';
import {
  beatMonster,
  defeat,
  fall,
  findMonster,
  goUp,
  holdOut,
  hurtBoss,
  roleOf,
  takeBox,
} from './PalaceDeeds.ts';
import {
  CROWDED,
  type Guest,
  goOut,
  goTo,
  guestsOn,
  isFree,
  palaceOf,
  somewhereFree,
  tellMonsters,
  tellState,
  walk,
} from './PalaceFloors.ts';

const { PALACE_PVP } = BattleConst.BATTLE_TYPE;
const FIGHT_TIME = 9 * SECOND;
const SPARED = 60 * SECOND;
const [FIRST_GUESTS, MOST_GUESTS] = [16, 34];

/** Points between two who fight. */
const BESIDE = 130;

/** What they are busy with, in place of the number of a monster or a role. */
const BOSS = -1;

export const newGuest = (role: number): Guest => ({
  role,
  floor: 0,
  lastFloor: LOWER_FLOOR,
  leftAt: 0,
  x: 0,
  y: 0,
  points: 0,
  wins: 0,
  reborns: 0,
  busyUntil: 0,
  reviveAt: 0,
  sparedUntil: 0,
  boxes: [],
  claimed: [],
  target: 0,
});

const isResident = (world: World, guest: Guest): boolean => roleOf(world, guest).isResident;

/** Nobody stands on the names of others while there is room. */
const placeFor = (world: World, guest: Guest) =>
  somewhereFree([
    ...guestsOn(world, guest.floor).filter(other => other !== guest),
    ...palaceOf(world).monsters.filter(({ floor }) => floor === guest.floor),
  ]);

/** From so many strangers, whoever comes next is drawn. */
const SOME = 6;

const candidates = (world: World): Role[] => forPlayers(world, risenResidents(world));

function letIn(world: World, people = candidates(world)): void {
  const { guests } = palaceOf(world);
  const outside = people.filter(({ state }) => !guests[state.id]?.floor);
  const isKnown = ({ state }: Role) => guests[state.id] !== undefined;
  const known = Object.values(guests).map(guest => roleOf(world, guest));
  const strangers = outside.filter(role => !isKnown(role));
  const newcomer = oneOf([...outside.filter(isKnown), ...unlike(strangers, known).slice(0, SOME)]);
  if (!newcomer) return;
  const { id } = newcomer.state;
  // They have hunted before the player comes.
  guests[id] ??= { ...newGuest(id), points: 10 * Math.floor(4 * Math.random()) };
  goTo(world, guests[id], guests[id].lastFloor);
  Object.assign(guests[id], placeFor(world, guests[id]));
}

export function letFirstIn(world: World): void {
  const people = candidates(world);
  for (let i = 0; i < FIRST_GUESTS; i++) letIn(world, people);
}

// ---- what one of them begins

function beginFight(world: World, guest: Guest, target: number): void {
  guest.target = target;
  guest.busyUntil = world.clock.now + FIGHT_TIME;
  tellState(world, guest);
}

function hunt(world: World, guest: Guest): void {
  const { now } = world.clock;
  const monsters = palaceOf(world).monsters.filter(
    ({ busyUntil, floor, returnsAt }) => floor === guest.floor && busyUntil <= now && returnsAt === 0,
  );
  const monster = oneOf(monsters);
  if (!monster) return;
  walk(world, guest, monster.x + BESIDE, monster.y + 10);
  monster.busyUntil = now + FIGHT_TIME;
  tellMonsters(world, guest.floor);
  beginFight(world, guest, monster.id);
}

/** They leave some for the players. */
const LEFT_ALONE = 4;

function fetchBox(world: World, guest: Guest): void {
  const { boxes } = palaceOf(world);
  const box = oneOf(boxes);
  if (!box || boxes.length <= LEFT_ALONE) return;
  walk(world, guest, box.x, box.y);
  takeBox(world, guest, box.id);
}

/** Nobody robs players who are much weaker. */
const MATCH = 1.2;
function isMatch(world: World, robber: Guest, victim: Guest): boolean {
  const role = roleOf(world, victim);
  return role.isResident || powerOf(roleOf(world, robber)) < MATCH * powerOf(role);
}

/** Of those who carry something; they are left alone while they fight, and for a while after an attack or a fall. */
function rob(world: World, guest: Guest): void {
  const { now } = world.clock;
  const holders = guestsOn(world, UPPER_FLOOR).filter(
    other => other !== guest && other.boxes.length > 0 && isFree(world, other) && other.sparedUntil <= now,
  );
  const victim = oneOf(holders);
  if (!victim || !isMatch(world, guest, victim)) return;
  victim.sparedUntil = now + SPARED;
  walk(world, guest, victim.x - BESIDE, victim.y + 10);
  beginFight(world, guest, victim.role);
}

const stroll = (world: World, guest: Guest): void => {
  const { x, y } = placeFor(world, guest);
  walk(world, guest, x, y);
};

type Act = (world: World, guest: Guest) => void;

/** The more often it stands there, the more often it is done. */
const ACTS: Readonly<Record<number, readonly Act[]>> = {
  [LOWER_FLOOR]: [hunt, stroll, stroll],
  [UPPER_FLOOR]: [
    hunt,
    rob,
    fetchBox,
    stroll,
    stroll,
    (world, guest) => {
      if (palaceOf(world).boss.health > 0) beginFight(world, guest, BOSS);
    },
  ],
};

// ---- how it ends

const WINS = 0.85;
/** Nobody watches these fights, so they need no battle: about what players of their power do. */
const DAMAGE_OF_POWER = 1;
function meet(world: World, guest: Guest, id: number): void {
  const victim = palaceOf(world).guests[id];
  // He has gone, has fallen, or fights somebody else by now.
  if (!victim || victim.floor !== guest.floor || !isFree(world, victim)) return;
  const [robber, other] = [roleOf(world, guest), roleOf(world, victim)];
  const wins = other.isResident
    ? robber.state.player.level * luck() > other.state.player.level * luck()
    : fight({ type: PALACE_PVP, id, attacker: heroSide(robber), defender: heroSide(other) }).report.won;
  if (wins) defeat(robber, other);
  else holdOut(other, robber);
}

function endFight(world: World, guest: Guest): void {
  const { target } = guest;
  const role = roleOf(world, guest);
  guest.target = 0;
  if (target === BOSS) {
    hurtBoss(role, powerOf(role) * DAMAGE_OF_POWER * luck());
    if (Math.random() < 0.5) fall(world, guest);
  } else if (palaceOf(world).guests[target]) meet(world, guest, target);
  else if (findMonster(world, target) && Math.random() < WINS) beatMonster(role, guest, target);
  else fall(world, guest);
  if (!guest.reviveAt) tellState(world, guest);
}

/** Every few seconds. */
export function stirResidents(world: World): void {
  const { now } = world.clock;
  const guests = Object.values(palaceOf(world).guests).filter(({ floor }) => floor > 0);
  const residents = guests.filter(guest => isResident(world, guest));
  for (const guest of residents) if (guest.target && guest.busyUntil <= now) endFight(world, guest);
  if (residents.length < MOST_GUESTS && guests.length < CROWDED && Math.random() < 0.15) letIn(world);
  const idle = residents.filter(guest => isFree(world, guest));
  for (const guest of new Set([oneOf(idle), oneOf(idle)])) {
    if (!guest || goUp(world, guest)) continue;
    if (Math.random() < 0.01 && guest.boxes.length === 0) goOut(world, guest);
    else oneOf(ACTS[guest.floor] ?? [])?.(world, guest);
  }
}
