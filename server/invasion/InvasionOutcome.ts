/** What fights of the invasion change: wounds and merits, cores that are carried off, and what the log tells of it. */
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE, SECOND, seconds } from '#data/const/time';
import { CORE_HEALTH, tables } from '../../data/tables/arena/invasion.ts';
import { hearOf, speakTo } from '../chat/tidings.ts';
import { postOf } from '../universe/mapPosts.ts';
import { tell } from '../world/people/Audience.ts';
import { nameFor } from '../world/people/People.ts';
import type { Role } from '../world/Role.ts';
import type { World } from '../world/World.ts';
import {
  type Core,
  type Fighter,
  fieldOf,
  fighterOf,
  fightersAt,
  hearers,
  hours,
  isInvader,
  isWounded,
  type LogLine,
  ownCentre,
  PLANES,
  planesOf,
  roleOf,
  tellAround,
  tellStates,
  viewersAt,
} from './InvasionField.ts';
import { credit } from './InvasionRanks.ts';

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** Of the invasion. */
    woundHeals: { role: number };
  }
}

const ID = ServerConst.MESSAGE_ID;

// ---- the log

/** Kinds of lines: a streak, the player wounded at home or abroad, a core in danger, an official beaten. */
const Line = { STREAK: 1, HURT_AT_HOME: 2, HURT_ABROAD: 3, CORE_HALVED: 4, OFFICIAL: 5 } as const;
const LONGEST_LOG = 40;
const NOTHING: LogLine = {
  time: 0,
  kind: 0,
  centreId: 0,
  name: '',
  count: 0,
  secondName: '',
  secondCentreId: 0,
};

/** In the log of all, or of one player. */
function note({ clock }: World, log: LogLine[], line: Partial<LogLine>): void {
  log.push({ ...NOTHING, time: seconds(clock.now), ...line });
  log.splice(0, log.length - LONGEST_LOG);
}

const who = (role: Role) => ({ centreId: ownCentre(role), name: role.state.name });

/** That a core is in danger only concerns those who hold it. */
export function logsFor(role: Role) {
  const { log } = fieldOf(role.world);
  const own = ownCentre(role);
  return {
    logA: log.filter(({ centreId, kind }) => kind !== Line.CORE_HALVED || centreId === own),
    logB: role.state.invasion.log,
  };
}

// ---- buffs

/** Rows of the buffs. */
export const Buff = { POSTS: 1, VANGUARD: 2, WALL: 3, BREAKER: 4, SPRING: 5, LONE_ARMY: 6 } as const;
const SPRING_STAGE = 3;

export function buffsOf(role: Role, fighter: Pick<Fighter, 'centre'>): number[] {
  const { invasion, plane } = role.state;
  const springs = plane.stage >= SPRING_STAGE ? [Buff.SPRING] : [];
  if (!isInvader(role, fighter)) return [Buff.POSTS, Buff.WALL, ...springs];
  const held = fieldOf(role.world).cores.filter(({ at }) => at === fighter.centre);
  return [
    ...(invasion.isFresh ? [Buff.VANGUARD] : []),
    Buff.BREAKER,
    ...springs,
    ...(held.length > 1 ? [Buff.LONE_ARMY] : []),
  ];
}

// ---- where the player stands

/** As an invader. Told of the hub of a centre, the client goes there. */
export function tellPosition(role: Role): void {
  const { invasion } = role.state;
  const fighter = fighterOf(role);
  const own = fighter && isInvader(role, fighter) ? fighter : undefined;
  role.send(ID.SC_ALIEN_INVASION_INFO, {
    centreId: own?.centre ?? 0,
    mapId: own?.mapId ?? 0,
    stayEnd: own ? seconds(invasion.stayEnd) : 0,
    woundEnd: own ? Math.ceil(own.woundedUntil / SECOND) : 0,
    score: invasion.merit,
    buffIds: own ? buffsOf(role, own) : [],
    woundNumber: invasion.wounds,
    woundName: invasion.woundedBy,
  });
}

export function tellWound(role: Role, { woundedUntil }: Fighter): void {
  const endTime = Math.ceil(woundedUntil / SECOND);
  role.send(ID.SC_DEFANSE_UPDATE, { endTime, name: role.state.invasion.woundedBy });
}

// ---- people

const LEAST_LIFE = 30;
/** Of a fight that was won; so much comes back each minute. */
const WEARINESS = 10;
const STREAK = 5;
const FOR_A_FIGHT = 20;

/** The first wounds heal sooner. */
function healingTime({ isResident, state: { invasion, plane } }: Role): number {
  const minutes = isResident ? 2 : 1 + Math.min(3, invasion.wounds);
  return minutes * MINUTE * (plane.stage >= SPRING_STAGE ? 0.7 : 1);
}

function wound(loser: Role, fighter: Fighter, victor: Role): void {
  const { isResident, state, world } = loser;
  const { invasion } = state;
  if (!isResident) invasion.wounds++;
  const until = world.clock.now + healingTime(loser);
  fighter.woundedUntil = until;
  fighter.busyUntil = 0;
  fighter.streak = 0;
  world.agenda.add('woundHeals', until, { role: state.id });
  tellStates(world, [fighter]);
  if (isResident) return;
  invasion.woundedBy = victor.state.name;
  invasion.calmUntil = until + MINUTE;
  const isAbroad = isInvader(loser, fighter);
  const kind = isAbroad ? Line.HURT_ABROAD : Line.HURT_AT_HOME;
  note(world, invasion.log, { kind, ...who(victor) });
  if (isAbroad) {
    invasion.stay.wounds++;
    tellPosition(loser);
  } else tellWound(loser, fighter);
  hearOf(loser, 'wound', victor, { what: isAbroad ? '异界' : '本位面' });
}

export function heal(world: World, { role: id }: { role: number }): void {
  const fighter = fieldOf(world).fighters.find(({ role }) => role === id);
  if (!fighter || isWounded(world, fighter)) return;
  fighter.life = 100;
  tellAround(world, fighter);
}

export function recover(world: World): void {
  const weary = fieldOf(world).fighters.filter(({ life }) => life < 100);
  for (const fighter of weary) fighter.life = Math.min(100, fighter.life + WEARINESS);
  tellStates(world, weary);
}

/** Between players, residents, or one of each. Whoever has gone home meanwhile is spared. */
export function decide(attacker: Role, defender: Role, won: boolean): void {
  const [victor, loser] = won ? [attacker, defender] : [defender, attacker];
  const { world } = victor;
  // The report of a stay tells of all fights, whoever began them.
  if (!victor.isResident) victor.state.invasion.stay.kills++;
  if (!loser.isResident) loser.state.invasion.stay.losses++;
  if (!hours.isOn(world)) return;
  const { log } = fieldOf(world);
  const winning = fighterOf(victor);
  const losing = fighterOf(loser);
  const isAbroad = winning !== undefined && isInvader(victor, winning);
  credit(victor, isAbroad ? 'kill' : 'defence', FOR_A_FIGHT);
  if (isAbroad) tellPosition(victor);
  if (!won) hearOf(defender, 'repulse', attacker, { what: '异界入侵', credit: `战功+${FOR_A_FIGHT}` });
  if (winning) {
    winning.life = Math.max(LEAST_LIFE, winning.life - WEARINESS);
    winning.streak++;
    if (winning.streak % STREAK === 0)
      note(world, log, { kind: Line.STREAK, ...who(victor), count: winning.streak });
    tellStates(world, [winning]);
  }
  if (postOf(loser)) {
    const { centreId: secondCentreId, name: secondName } = who(loser);
    note(world, log, { kind: Line.OFFICIAL, ...who(victor), secondCentreId, secondName });
  }
  if (losing) wound(loser, losing, victor);
}

// ---- cores

const FOR_A_CORE = 100;
/** Each attack brings its share of what the whole life of a core is worth, and a little for the effort. */
const FOR_ALL_LIFE = 400;
const FOR_THE_EFFORT = 5;

function tellCore(world: World, core: Core): void {
  tell(hearers(world), ID.SC_CORE_UPDATE, { planes: planesOf([core]) });
}

export const centreName = (centre: number): string => tables.CROSS_INVADE_NAME_FIG[centre]?.name ?? '';

/** Whoever stands there reads who has carried it off, or there would be nothing left to fight for, and no reason. */
function tellBreak(victor: Role, { at, centre }: Core): void {
  const core = `${centreName(centre)}灵核`;
  for (const role of viewersAt(victor.world, { centre: at, mapId: PLANES }))
    speakTo(
      role,
      role === victor
        ? `您夺下了${core}，战功+${FOR_A_CORE}`
        : `${core}已被${centreName(ownCentre(victor))}的${nameFor(role, victor)}夺走`,
    );
}

/** Whoever breaks it carries it home. */
export function strikeCore(role: Role, core: Core, dealt: number): void {
  const { world } = role;
  const damage = Math.min(core.health, Math.round(dealt));
  const half = CORE_HEALTH / 2;
  if (core.health > half && core.health - damage <= half) {
    const secondName = centreName(core.centre);
    note(world, fieldOf(world).log, { kind: Line.CORE_HALVED, centreId: core.at, secondName });
  }
  core.health -= damage;
  const isBroken = core.health <= 0;
  const share = Math.round((FOR_ALL_LIFE * damage) / CORE_HEALTH);
  credit(role, 'core', FOR_THE_EFFORT + share + (isBroken ? FOR_A_CORE : 0));
  if (isBroken) {
    tellBreak(role, core);
    // For the others who fight for it, the battle is over.
    for (const { role: id } of fightersAt(world, core.at, PLANES))
      if (id !== role.state.id) roleOf(world, id).send(ID.SC_INVASION_PLANES_DIE, { battleId: core.centre });
    core.at = ownCentre(role);
    core.health = CORE_HEALTH;
  }
  tellCore(world, core);
}
