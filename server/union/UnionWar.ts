/** The guild battle of one server: who stands on which field, who fights whom, and what everybody has won. */
import { PARAMETER } from '#data/const/parameters';
import { MINUTE, SECOND, seconds } from '#data/const/time';
import { UnionConst } from '#data/const/UnionConst';
import { unionBattleHours } from '../../data/tables/union/unionBattle.ts';
import { serversSince } from '../account/servers.ts';
import { hearOf, speakTo } from '../chat/tidings.ts';
import { recentPower } from '../hero/HeroRoster.ts';
import { nameFor } from '../world/people/People.ts';
import { isHere } from '../world/people/Place.ts';
import type { Role } from '../world/Role.ts';
import { readParameter } from '../world/TableRows.ts';
import { ActivityHours } from '../world/time/ActivityHours.ts';
import type { World } from '../world/World.ts';
import { guildOf } from './Unions.ts';

const { FIGHTING, READY, SAFE } = UnionConst.BATTLE_STATUS;

export interface Warrior {
  /** 0 while on none. */
  field: number;
  /** Until then its stay there has been counted. */
  countedAt: number;
  score: number;
  victories: number;
  /** In a row. */
  streak: number;
  defeats: number;
  /** 0 for who stands. */
  fellAt: number;
  /** Nobody attacks it before. */
  safeUntil: number;
  /** As the others on the field were told. */
  status: number;
  /** Rows of the rewards by points. */
  claimed: number[];
}

interface Fight {
  attacker: number;
  defender: number;
  won: boolean;
  /** The fighters are free then, whatever the player has seen of it. */
  endsAt: number;
}

export interface War {
  server: number;
  isOn: boolean;
  /** By role. */
  warriors: Record<number, Warrior>;
  fights: Fight[];
  /** By guild. */
  victories: Record<number, number>;
  /** The guild that has won last, and how often in a row. */
  best: { name: string; times: number };
}

declare module '../world/World.ts' {
  interface WorldState {
    /** By server. */
    unionWars?: Record<number, War>;
  }
}

const [rest]: readonly number[] = readParameter(PARAMETER.GUILD_FIGHT_REST);
const REST = (rest ?? 0) * SECOND;
const needed = new Map<number, number>(readParameter(PARAMETER.GUILD_FIELD_WINS));
const yields: readonly (readonly [field: number, period: number, points: number])[] = readParameter(
  PARAMETER.GUILD_FIELD_YIELDS,
);

/** After a fight, and after standing up. */
const SAFETY = 10 * SECOND;
const [VICTORY, FOR_STREAK, MOST_FOR_STREAK] = [20, 2, 10];
/** What defeats in a row give to attacks and health, and what longer streaks take, in ten-thousandths. */
const [HEARTENED, MOST_HEARTENED] = [500, 3000];
const [WEARY, MOST_WEARY, FRESH] = [200, 2000, 2];

export const hours = new ActivityHours(unionBattleHours);

// ---- the war

export function warOn(world: World, server: number): War {
  const { state } = world;
  const known = state.unionWars?.[server];
  if (known) return known;
  const war = { ...firstWar(world, server), isOn: hours.isOn(world) };
  state.unionWars = { ...state.unionWars, [server]: war };
  return war;
}

const newWar = (server: number, best: War['best']): War => ({
  server,
  isOn: true,
  warriors: {},
  fights: [],
  victories: {},
  best,
});

/** On servers that have been there for a while, the strongest residents have won the last one. */
function firstWar(world: World, server: number): War {
  const war = newWar(server, { name: '', times: 0 });
  if (serversSince(server) === 0) return war;
  const members = world.residentsOn(server).filter(guildOf);
  for (const [i, member] of members.sort((a, b) => recentPower(b) - recentPower(a)).entries()) {
    const victories = Math.round((20 * (members.length - i)) / members.length);
    Object.assign(warriorOf(member, war), { victories, score: 60 + 15 * victories });
  }
  war.best = { name: guildScores(world, war)[0]?.name ?? '', times: 3 };
  return war;
}

export function openWar(world: World, server: number): War {
  const { best } = warOn(world, server);
  const war = newWar(server, best);
  world.state.unionWars = { ...world.state.unionWars, [server]: war };
  return war;
}

/** Fights that have begun count. Whoever watches one sees no end of it any more, so he reads it. */
export function closeWar(world: World, server: number): War {
  const war = warOn(world, server);
  for (const fight of [...war.fights]) {
    const { streak, victory } = settle(world, war, fight);
    const [by, rival] = [world.findRole(fight.attacker), world.findRole(fight.defender)];
    const name = nameFor(by, rival);
    if (!by.isResident)
      speakTo(
        by,
        fight.won ? `终场已到，您击败了${name}，积分+${victory + streak}` : `终场已到，您不敌${name}`,
      );
  }
  for (const warrior of Object.values(war.warriors)) place(world, warrior, 0);
  war.isOn = false;
  const [winner] = guildScores(world, war);
  const { best } = war;
  if (winner) war.best = { name: winner.name, times: winner.name === best.name ? best.times + 1 : 1 };
  return war;
}

// ---- those who fight

export function warriorOf({ state, world }: Role, war = warOn(world, state.server)): Warrior {
  war.warriors[state.id] ??= {
    field: 0,
    countedAt: 0,
    score: 0,
    victories: 0,
    streak: 0,
    defeats: 0,
    fellAt: 0,
    safeUntil: 0,
    status: READY,
    claimed: [],
  };
  return war.warriors[state.id] as Warrior;
}

/** Above 0 since when it is down, in seconds; else one of `UnionConst.BATTLE_STATUS`. Nobody attacks those who are away. */
export function statusOf(world: World, { fights, warriors }: War, role: number): number {
  const { clock } = world;
  const { fellAt = 0, safeUntil = 0 } = warriors[role] ?? {};
  if (fights.some(({ attacker, defender }) => role === attacker || role === defender)) return FIGHTING;
  if (fellAt > 0 && clock.now < fellAt + REST) return seconds(fellAt);
  const one = world.seeRole(role);
  return clock.now < safeUntil || (one && !isHere(one)) ? SAFE : READY;
}

/** How much longer it is down, in milliseconds. */
export const restOf = ({ clock }: World, { fellAt }: Warrior): number =>
  fellAt > 0 ? Math.max(0, fellAt + REST - clock.now) : 0;

export function standUp({ clock }: World, warrior: Warrior): void {
  warrior.fellAt = 0;
  warrior.countedAt = clock.now;
  warrior.safeUntil = clock.now + SAFETY;
}

/**
 * Nobody attacks it for a moment: the player has just come back. That lasts no longer than he was away, and whoever comes and
 * goes is spared once a minute.
 */
export function spare({ clock }: World, warrior: Warrior, away: number): void {
  if (clock.now < warrior.safeUntil + MINUTE) return;
  warrior.safeUntil = clock.now + Math.min(SAFETY, away);
}

/** Of attacks and health, in ten-thousandths. */
export const changeOf = ({ defeats, streak }: Warrior): number =>
  Math.min(MOST_HEARTENED, HEARTENED * defeats) - Math.min(MOST_WEARY, WEARY * Math.max(0, streak - FRESH));

/** Adds the points for its stay on the field. Tells whether there were any. */
export function countStay({ clock }: World, warrior: Warrior): boolean {
  const [, period = 1, points = 0] = yields.find(([field]) => field === warrior.field) ?? [];
  const periods = Math.floor((clock.now - warrior.countedAt) / (period * SECOND));
  if (points === 0 || periods < 1) return false;
  warrior.score += periods * points;
  warrior.countedAt += periods * period * SECOND;
  return true;
}

/** Brings it to a field; 0 takes it away. */
export function place(world: World, warrior: Warrior, field: number): void {
  countStay(world, warrior);
  warrior.field = field;
  warrior.countedAt = Math.max(world.clock.now, warrior.countedAt);
}

export const victoriesOf = (war: War, role: Role): number => war.victories[guildOf(role)?.id ?? 0] ?? 0;

export const isFieldOpen = (war: War, role: Role, field: number): boolean =>
  war.isOn && victoriesOf(war, role) >= (needed.get(field) ?? Number.POSITIVE_INFINITY);

export const fieldsOpenTo = (war: War, role: Role): number[] =>
  [...needed.keys()].filter(field => isFieldOpen(war, role, field));

/** Those of about the same power as the role first. */
export function byLikeness(role: Role, others: readonly Role[]): Role[] {
  const power = recentPower(role);
  return others
    .map(other => ({ other, distance: Math.abs(Math.log((1 + recentPower(other)) / (1 + power))) }))
    .sort((a, b) => a.distance - b.distance)
    .map(({ other }) => other);
}

// ---- fights

const NO_POINTS = { victory: 0, streak: 0 };

/** The loser is down for a while. Gives what the winner gets: for the victory, and for those before it. */
export function settle(world: World, war: War, fight: Fight): typeof NO_POINTS {
  war.fights = war.fights.filter(other => other !== fight);
  const { now } = world.clock;
  const { attacker, defender, won } = fight;
  const [winnerId, loserId] = won ? [attacker, defender] : [defender, attacker];
  const [winner, loser] = [war.warriors[winnerId], war.warriors[loserId]];
  if (!winner || !loser) return NO_POINTS;
  const points = {
    victory: VICTORY,
    streak: Math.min(MOST_FOR_STREAK, FOR_STREAK * winner.streak),
  };
  winner.score += points.victory + points.streak;
  winner.victories++;
  winner.streak++;
  winner.defeats = 0;
  winner.safeUntil = now + SAFETY;
  countStay(world, loser);
  loser.streak = 0;
  loser.defeats++;
  loser.fellAt = now;
  loser.safeUntil = now + REST + SAFETY;
  loser.countedAt = now + REST;
  // Whoever attacks has seen how it ended.
  const [by, attacked] = [world.findRole(attacker), world.findRole(defender)];
  const credit = `积分+${points.victory + points.streak}`;
  if (won) hearOf(attacked, 'guildDefeat', by, {});
  else hearOf(attacked, 'repulse', by, { what: '仙盟争霸', credit });
  const guild = guildOf(won ? by : attacked)?.id ?? 0;
  war.victories[guild] = (war.victories[guild] ?? 0) + 1;
  return points;
}

// ---- ranks

interface Score {
  readonly name: string;
  readonly score: number;
}

const best = (a: Score, b: Score) => b.score - a.score;

/** The best first; those without points are not among them. */
export const roleScores = (world: World, { server, warriors }: War): (Score & { role: Role })[] =>
  world
    .rolesOn(server)
    .map(role => ({ role, name: role.state.name, score: warriors[role.state.id]?.score ?? 0 }))
    .filter(({ score }) => score > 0)
    .sort(best);

export function guildScores(world: World, war: War): Score[] {
  const sums = new Map<string, number>();
  for (const { role, score } of roleScores(world, war)) {
    const { guild } = role.state.fame;
    if (guild) sums.set(guild, (sums.get(guild) ?? 0) + score);
  }
  return [...sums].map(([name, score]) => ({ name, score })).sort(best);
}

/** From 1; 0 for who has no points. */
export const rankOf = (role: Role, war: War): number =>
  roleScores(role.world, war).findIndex(one => one.role === role) + 1;
