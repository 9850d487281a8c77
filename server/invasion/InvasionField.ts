/** Where the invasion is fought: who stands in which centre, how everybody fares there, and who holds the cores. */
import { ArenaConst } from '#data/const/ArenaConst';
import { GameConst } from '#data/const/GameConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Replies } from '#data/messages/Messages';
import { CORE_HEALTH, centreOf, type InvasionDeed, tables } from '../../data/tables/arena/invasion.ts';
import { isOpen } from '../account/openFeatures.ts';
import { allOn, MAPS, unitOf } from '../universe/MapPeople.ts';
import { postOf } from '../universe/mapPosts.ts';
import { playing } from '../world/people/Audience.ts';
import { inSight } from '../world/people/InSight.ts';
import { isHere } from '../world/people/Place.ts';
import { NOBODY, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { ActivityHours } from '../world/time/ActivityHours.ts';
import type { World } from '../world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { INTRUDER_BATTLE, INTRUDER_DIE, INTRUDER_NORMAL } = ArenaConst.INTRUDER_STATE;
const { FOREIGNER, LOCAL } = ArenaConst.ORIGIN;
export const { PLANES } = GameConst.REALM;

type MapUnit = Replies[typeof ID.SC_UNIVERSE_PLAYER_UPDATE]['units'][number];
export type LogLine = Replies[typeof ID.SC_ALIEN_LOGS]['logA'][number];

/** A player or a resident who invades another centre, or defends the own one where its cores are. */
export interface Fighter {
  role: number;
  /** Whose land it is. */
  centre: number;
  /** 0 for the hub of the centre. */
  mapId: number;
  /** Per cent. */
  life: number;
  woundedUntil: number;
  busyUntil: number;
  /** Won in a row. */
  streak: number;
}

export interface Core {
  /** Whose it is, and who holds it. */
  centre: number;
  at: number;
  health: number;
}

declare module '../world/World.ts' {
  interface WorldState {
    invasion?: { cores: Core[]; fighters: Fighter[]; log: LogLine[] };
  }
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** All of this event, or of the last one. */
    invasion: {
      /** Until then the player may stay in another centre. */
      stayEnd: number;
      /** Has not fought since he came. */
      isFresh: boolean;
      /** When a core can be attacked again, and residents attack the player again. */
      coreAt: number;
      calmUntil: number;
      /** The map from which he has gone to defend the cores. */
      cameFrom: number;
      wounds: number;
      woundedBy: string;
      merit: number;
      deeds: Partial<Record<InvasionDeed, number>>;
      /** Tasks. */
      claimed: number[];
      log: LogLine[];
      /** What the last blow has taken from a core. */
      struck: number;
      /** Against whom the battle is that runs. */
      duel: { key: number; target: number } | null;
      /** Of this stay in another centre. */
      stay: { wounds: number; kills: number; cores: number; losses: number; merit: number };
    };
  }
}

export const settings = tables.CROSS_INVADE_FIG[1];
export const hours = new ActivityHours(settings);
export const centres = Object.keys(tables.CROSS_INVADE_NAME_FIG).map(Number);

const { ALIEN_CROSS } = SystemConst.FEATURE_ID;
export const knowsInvasion = (role: Role): boolean => isOpen(role, ALIEN_CROSS);
export const hearers = (world: World): Role[] => playing(world).filter(knowsInvasion);

export const homeCores = (): Core[] => centres.map(centre => ({ centre, at: centre, health: CORE_HEALTH }));

export function fieldOf({ state }: World) {
  state.invasion ??= { cores: homeCores(), fighters: [], log: [] };
  return state.invasion;
}

export const ownCentre = ({ state }: Role): number => centreOf(state.server);

/** Nothing for those who take no part now. */
export const fighterOf = ({ state, world }: Role): Fighter | undefined =>
  fieldOf(world).fighters.find(({ role }) => role === state.id);

export const isInvader = (role: Role, { centre }: Pick<Fighter, 'centre'>): boolean =>
  centre !== ownCentre(role);
export const isWounded = ({ clock }: World, { woundedUntil }: Fighter): boolean => woundedUntil > clock.now;
/** His line is lost for a moment. */
const isAway = (world: World, { role }: Fighter): boolean => !isHere(roleOf(world, role));
export const isFree = (world: World, fighter: Fighter): boolean =>
  !isWounded(world, fighter) && !isAway(world, fighter) && fighter.busyUntil <= world.clock.now;

export const fightersAt = (world: World, centre: number, mapId: number): Fighter[] =>
  fieldOf(world).fighters.filter(fighter => fighter.centre === centre && fighter.mapId === mapId);

export function addFighter(role: Role, centre: number, mapId: number): Fighter {
  const start = { life: 100, woundedUntil: 0, busyUntil: 0, streak: 0 };
  const fighter = { role: role.state.id, centre, mapId, ...start };
  fieldOf(role.world).fighters.push(fighter);
  return fighter;
}

export function removeFighter(role: Role): void {
  const field = fieldOf(role.world);
  field.fighters = field.fighters.filter(fighter => fighter.role !== role.state.id);
}

/** Nothing changes about residents here that must be kept, so the world need not compare them later. */
export function roleOf(world: World, id: number): Role {
  const role = world.seeRole(id);
  if (!role) throw new Refusal(NOBODY);
  return role;
}

// ---- who sees whom

interface Place {
  readonly centre: number;
  readonly mapId: number;
}

const placeOf = (role: Role): Place =>
  fighterOf(role) ?? { centre: ownCentre(role), mapId: role.state.worldMap.mapId };

/** Whoever stands there and is in the game. */
export const viewersAt = (world: World, { centre, mapId }: Place): Role[] =>
  mapId === 0
    ? []
    : playing(world).filter(role => {
        const place = placeOf(role);
        return place.centre === centre && place.mapId === mapId;
      });

const stateOf = (world: World, fighter: Fighter): number =>
  isWounded(world, fighter) ? INTRUDER_DIE : isFree(world, fighter) ? INTRUDER_NORMAL : INTRUDER_BATTLE;

/** Camps of centres are others than those of the world maps, where no centre counts. */
const FIRST_CAMP = 10;

/** How players see somebody who takes part, and whoever happens to be on a map of the centre. */
function warUnit(reader: Role, role: Role, mapId: number): MapUnit {
  const fighter = fighterOf(role);
  const isForeign = fighter !== undefined && isInvader(role, fighter);
  return {
    ...unitOf(reader, role, mapId, postOf),
    camp: FIRST_CAMP + ownCentre(role),
    redUntil: 0,
    side: isForeign ? FOREIGNER : LOCAL,
    ...(fighter && { state: stateOf(role.world, fighter), hp: fighter.life }),
  };
}

/** Who fights there and stands: neither the wounded nor the absent are drawn. */
const standingAt = (world: World, { centre, mapId }: Place): Role[] =>
  fightersAt(world, centre, mapId)
    .filter(fighter => !isWounded(world, fighter) && !isAway(world, fighter))
    .map(({ role }) => roleOf(world, role));

/** Who lives in the centre and is on one of its maps. */
export function localsOn(world: World, { centre, mapId }: Place): Role[] {
  return MAPS.includes(mapId) ? allOn(world, mapId).filter(role => ownCentre(role) === centre) : [];
}

/**
 * What a player sees, himself included: in the invasion both sides, and on the world maps people of all centres with those who
 * invade the own one. `changes` lets others come into sight.
 */
export function unitsAround(role: Role, changes = false): MapUnit[] {
  const { state, world } = role;
  const { worldMap } = state;
  const place = placeOf(role);
  const { mapId } = place;
  const atWar = standingAt(world, place);
  const isVisitor = fighterOf(role) === undefined;
  const people = [...atWar, ...(isVisitor ? allOn(world, mapId) : localsOn(world, place))];
  const seen = inSight(role, people, changes ? [] : worldMap.seen);
  worldMap.seen = seen.map(other => other.state.id);
  return [role, ...seen].map(one =>
    isVisitor && !atWar.includes(one) ? unitOf(role, one, mapId, postOf) : warUnit(role, one, mapId),
  );
}

/** Others come into sight, or those who are there are told anew. */
export const { OTHERS, SAME: NEWS } = ArenaConst.MAP_UNITS;

/** For fighters; those on the world maps ask for it themselves. */
export function tellAround(world: World, place: Place): void {
  for (const role of viewersAt(world, place))
    if (fighterOf(role)) role.send(ID.SC_UNIVERSE_PLAYER_UPDATE, { type: NEWS, units: unitsAround(role) });
}

/** How fighters fare who have just fought, or are well again. */
export function tellStates(world: World, fighters: readonly Fighter[]): void {
  for (const fighter of fighters) {
    const units = [{ id: fighter.role, state: stateOf(world, fighter), hp: fighter.life }];
    for (const role of viewersAt(world, fighter)) role.send(ID.SC_INVASION_PLAYER_UPDATE, { units });
  }
}

export const planesOf = (cores: readonly Core[]) =>
  cores.map(({ at, centre, health }) => ({
    planeKey: centre,
    targetCentreId: at,
    hp: health,
    maxHp: CORE_HEALTH,
  }));
