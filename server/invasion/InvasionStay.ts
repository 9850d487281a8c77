/** How players come to a foreign centre, move about in it and go home, and how they come to defend their own cores. */

import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE, seconds } from '#data/const/time';
import { sendMail } from '../chat/mail.ts';
import { checkPrice, pay } from '../shop/bag.ts';
import { hasRisen } from '../universe/MapInfo.ts';
import { MAPS } from '../universe/MapPeople.ts';
import { goTo, tellUnits } from '../universe/MapVisits.ts';
import { NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import {
  addFighter,
  centres,
  type Fighter,
  fighterOf,
  hours,
  isFree,
  isInvader,
  isWounded,
  knowsInvasion,
  OTHERS,
  ownCentre,
  PLANES,
  removeFighter,
  settings,
  tellAround,
} from './InvasionField.ts';
import { centreName, tellPosition } from './InvasionOutcome.ts';

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** Of an invader in another centre. */
    stayEnds: { role: number };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_TARGET } = CommonConst.ITEM_SOURCE;
const HUB = 0;

const canFight = (role: Role): boolean => hours.isOn(role.world) && knowsInvasion(role) && hasRisen(role);
export const noStay = () => ({ wounds: 0, kills: 0, cores: 0, losses: 0, merit: 0 });

// ---- abroad

export function joinCentre(role: Role, centre: number): void {
  const { state, world } = role;
  const fighter = fighterOf(role);
  if (fighter?.centre === centre && isInvader(role, fighter)) {
    // He has only looked at something else.
    tellPosition(role);
    return;
  }
  const isForeign = centres.includes(centre) && centre !== ownCentre(role);
  if (!(canFight(role) && isForeign) || (fighter && !isFree(world, fighter))) throw new Refusal(NOT_NOW);
  pay(role, [settings.joinCost], SOURCE_TARGET);
  if (fighter) goHome(role);
  if (state.worldMap.mapId) goTo(role, 0);
  addFighter(role, centre, HUB);
  const stayEnd = Math.min(hours.next(world).end, world.clock.now + settings.longestStay * MINUTE);
  state.invasion.stayEnd = stayEnd;
  state.invasion.isFresh = true;
  state.invasion.stay = noStay();
  state.invasion.deeds.join = (state.invasion.deeds.join ?? 0) + 1;
  world.agenda.add('stayEnds', stayEnd, { role: state.id });
  tellPosition(role);
}

function move(role: Role, fighter: Fighter, mapId: number): void {
  const before = { ...fighter };
  fighter.mapId = mapId;
  tellAround(role.world, before);
  if (mapId === HUB) {
    tellPosition(role);
    return;
  }
  const { centre: centreId } = fighter;
  role.send(ID.SC_ALIEN_INVASION_MAP, { centreId, mapId, stayEnd: seconds(role.state.invasion.stayEnd) });
  tellUnits(role, OTHERS);
  tellAround(role.world, fighter);
}

export function enterAbroad(role: Role, mapId: number): void {
  const fighter = fighterOf(role);
  const isMap = mapId === PLANES || MAPS.includes(mapId);
  if (!fighter || !isInvader(role, fighter) || !isMap || !isFree(role.world, fighter))
    throw new Refusal(NOT_NOW);
  const { holding } = readRow('UNIVERSE_CONDITION_FIG', mapId) ?? {};
  if (holding) checkPrice(role, [holding]);
  move(role, fighter, mapId);
}

/** One step out: from a map to the hub, from there home. Without a map, and for the wounded, it leads home at once. */
export function leaveAbroad(role: Role, mapId: number): void {
  const fighter = fighterOf(role);
  // Whoever is home already has asked twice.
  if (!fighter || !isInvader(role, fighter)) return;
  if (mapId !== HUB && fighter.mapId !== HUB && !isWounded(role.world, fighter)) move(role, fighter, HUB);
  else goHome(role);
}

/** The report is read at home. */
export function goHome(role: Role): void {
  const fighter = fighterOf(role);
  if (!fighter) return;
  const { stay } = role.state.invasion;
  removeFighter(role);
  tellAround(role.world, fighter);
  if (!isInvader(role, fighter)) {
    // He has come from a world map, and would have gone back there.
    role.state.worldMap.paidMapId = role.state.invasion.cameFrom;
    goTo(role, 0);
    return;
  }
  tellPosition(role);
  const { cores, kills, losses, merit, wounds } = stay;
  if (cores + kills + losses + merit + wounds === 0) return;
  if (!role.client) {
    const course = `受伤${wounds}次，胜${kills}场，负${losses}场，攻打灵核${cores}次，战功${merit}`;
    sendMail(role, '异界征战归来', `您在${centreName(fighter.centre)}的征战已经结束：${course}。`);
  }
  role.send(ID.SC_ALIEN_SINGLE_RESULT, {
    centreId: fighter.centre,
    value1: wounds,
    value2: kills,
    value3: cores,
    value4: losses,
    score: merit,
  });
}

/**
 * Whoever stays away is led out of the maps. An invader waits in the hub, where nobody meets anybody: his stay was paid for.
 */
export function leadOut(role: Role): void {
  const fighter = fighterOf(role);
  if (!fighter) return;
  if (isInvader(role, fighter)) move(role, fighter, HUB);
  else goHome(role);
}

export function endStay(role: Role): void {
  const fighter = fighterOf(role);
  const isOver = role.state.invasion.stayEnd <= role.world.clock.now;
  if (fighter && isInvader(role, fighter) && isOver) goHome(role);
}

// ---- at home

/** From one of the world maps. */
export function defendCores(role: Role): void {
  const { invasion, worldMap } = role.state;
  if (!canFight(role) || fighterOf(role) || !MAPS.includes(worldMap.mapId)) throw new Refusal(NOT_NOW);
  invasion.cameFrom = worldMap.mapId;
  const fighter = addFighter(role, ownCentre(role), PLANES);
  goTo(role, PLANES);
  tellAround(role.world, fighter);
}

/** Back to that map. The wounded stay. */
export function leaveCores(role: Role): void {
  const fighter = fighterOf(role);
  if (!fighter || isInvader(role, fighter) || !isFree(role.world, fighter)) throw new Refusal(NOT_NOW);
  removeFighter(role);
  tellAround(role.world, fighter);
  goTo(role, role.state.invasion.cameFrom);
}
