/** Residents in the invasion: they set out into other centres or stay to defend their own, and fight by the clock. */

import { isInBattle } from '../battle/battle.ts';
import { powerOf } from '../hero/HeroRoster.ts';
import { expel, MAPS, risenResidents } from '../universe/MapPeople.ts';
import { oneOf } from '../world/Draws.ts';
import { forPlayers } from '../world/people/Peers.ts';
import { unlike } from '../world/people/Renown.ts';
import { luck } from '../world/people/UnseenFights.ts';
import type { Role } from '../world/Role.ts';
import type { World } from '../world/World.ts';
import {
  addFighter,
  centres,
  type Fighter,
  fieldOf,
  fightersAt,
  isFree,
  isInvader,
  ownCentre,
  PLANES,
  roleOf,
  tellAround,
  tellStates,
} from './InvasionField.ts';
import { decide, strikeCore } from './InvasionOutcome.ts';

const DEFENDERS = 8;
/** Of each centre, into each of the others. */
const INVADERS = 4;

/** Those who go abroad have left the world maps. */
export function setOut(world: World): void {
  const all = unlike(forPlayers(world, risenResidents(world)));
  for (const centre of centres) {
    const people = all.filter(role => ownCentre(role) === centre);
    for (const role of people.splice(0, DEFENDERS)) addFighter(role, centre, PLANES);
    for (const other of centres.filter(one => one !== centre))
      people.splice(0, INVADERS).forEach((role, i) => {
        for (const map of MAPS) expel(world, map, role.state.id);
        addFighter(role, other, i === 0 ? (oneOf(MAPS) ?? PLANES) : PLANES);
      });
  }
}

const FIGHT_TIME = 20_000;

/** They leave players in peace who are away, who fight, or who were wounded lately. */
function isFoe(role: Role, other: Fighter): boolean {
  const { world } = role;
  const foe = roleOf(world, other.role);
  if (ownCentre(foe) === ownCentre(role) || !isFree(world, other)) return false;
  const isReady = foe.client && !isInBattle(foe) && foe.state.invasion.calmUntil <= world.clock.now;
  return foe.isResident || Boolean(isReady);
}

const PEACE = 90_000;

function meet(role: Role, own: Fighter): void {
  const { world } = role;
  const others = fightersAt(world, own.centre, own.mapId);
  const other = oneOf(others.filter(one => one !== own && isFoe(role, one)));
  if (!other) return;
  const foe = roleOf(world, other.role);
  const { now } = world.clock;
  if (!foe.isResident) foe.state.invasion.calmUntil = now + PEACE;
  own.busyUntil = now + FIGHT_TIME;
  tellStates(world, [own]);
  decide(role, foe, powerOf(role) * own.life * luck() > powerOf(foe) * other.life * luck());
}

/** To another map, now and then to another centre. */
function moveOn(role: Role, own: Fighter): void {
  const { world } = role;
  const before = { ...own };
  own.mapId = own.mapId === PLANES ? (oneOf(MAPS) ?? PLANES) : PLANES;
  if (Math.random() < 0.3) own.centre = oneOf(centres.filter(one => one !== ownCentre(role))) ?? own.centre;
  tellAround(world, before);
  tellAround(world, own);
}

/** Whose fight is over can be seen. */
function endFights(world: World): void {
  const { now } = world.clock;
  const done = fieldOf(world).fighters.filter(({ busyUntil }) => busyUntil > 0 && busyUntil <= now);
  for (const fighter of done) fighter.busyUntil = 0;
  tellStates(world, done);
}

/** One of them does something. */
export function stirInvasion(world: World): void {
  endFights(world);
  const players = new Set(world.players.map(({ state }) => state.id));
  const residents = () => fieldOf(world).fighters.filter(({ role }) => !players.has(role));
  if (residents().length === 0) setOut(world);
  const own = oneOf(residents().filter(fighter => isFree(world, fighter)));
  if (!own) return;
  const role = roleOf(world, own.role);
  const canStrike = isInvader(role, own) && own.mapId === PLANES;
  const core = canStrike ? oneOf(fieldOf(world).cores.filter(({ at }) => at === own.centre)) : undefined;
  const chance = Math.random();
  if (isInvader(role, own) && chance < 0.08) moveOn(role, own);
  else if (core && chance < 0.7) {
    own.busyUntil = world.clock.now + FIGHT_TIME;
    tellStates(world, [own]);
    // About what players of that power do.
    strikeCore(role, core, 1.5 * powerOf(role) * luck());
  } else meet(role, own);
}
