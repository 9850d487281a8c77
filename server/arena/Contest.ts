/**
 * The contest across the servers, week by week. Eight servers hold it together: on each, eight seats are fought for; their
 * holders meet in three rounds of matches; the best 48 go on into three brackets, in which a pair plays until one of
 * them has won twice. What is due is played when somebody first asks for it.
 */
import { BattleConst } from '#data/const/BattleConst';
import { SERVERS_IN_ZONE, ZONES, zoneOf } from '../account/servers.ts';
import { fight } from '../battle/Battlefield.ts';
import type { BattleSide } from '../battle/BattleKind.ts';
import { heroSide } from '../battle/BattleSides.ts';
import { hearOf } from '../chat/tidings.ts';
import { powerOf } from '../hero/HeroRoster.ts';
import { playing } from '../world/people/Audience.ts';
import type { Role } from '../world/Role.ts';
import type { World } from '../world/World.ts';
import { FINALS, MATCHES, type Moment, momentAfter, STAGES, startBefore } from './ContestCalendar.ts';

declare module '../world/World.ts' {
  interface WorldState {
    /** By zone. */
    contests?: Record<number, ContestState>;
  }
}

const { Arena_HuiFang } = BattleConst.BATTLE_TYPE;
const [SEATS_STAGE, MATCHES_STAGE, FINAL_STAGE] = STAGES;

export const SEATS = 8;
/** At first. */
const FREE_SEATS = 2;
export const BRACKETS = 3;
export const SLOTS = 16;
/** By slot: which place of the matches stands there. The best two can only meet in the last round. */
const SEEDS = [1, 16, 8, 9, 4, 13, 5, 12, 2, 15, 7, 10, 3, 14, 6, 11];
const NEEDED = 2;

/** A fight whose end is known. Whoever has won has attacked. */
export interface Game {
  /** Of the bracket, from 1; 0 for the matches before. */
  bracket: number;
  round: number;
  /** Within its pair. */
  number: number;
  winner: number;
  loser: number;
  /** −1 where the attackers of all attempts have lost, which nobody can watch. */
  seed: number;
  /** How long it took. */
  rounds: number;
}

interface Entrant {
  role: number;
  wins: number;
  losses: number;
  /** Whom it has fought in the matches. */
  met?: number[];
}

interface ContestState {
  /** When its first stage has opened. */
  startedAt: number;
  /** Of the time before. */
  champion: number;
  /** By server: who holds which seat; 0 for nobody. */
  seats: Record<number, number[]>;
  /** Once the seats are taken; the best first. */
  entrants: Entrant[];
  /** Rounds, and how many of the entrants have had their match of the next one. */
  matchesPlayed: number;
  matchPlaces: number;
  /** Those who are left after each round, in the order of their slots. */
  brackets: number[][][];
  /** Those that somebody may want to see. */
  games: Game[];
  /** Line-ups as they were in these games, by stage and role. */
  sides: Record<string, BattleSide>;
}

/** The strongest first. */
export const byLevel = (roles: readonly Role[]): Role[] =>
  roles.toSorted((a, b) => b.state.player.level - a.state.player.level);

/** Whether all pairs of the last round have played. */
const isComplete = (rounds: readonly (readonly number[])[]): boolean =>
  rounds.length < 2 || 2 * (rounds.at(-1)?.length ?? 0) === rounds.at(-2)?.length;

/** The one whose pairs play next. */
const roundOf = (rounds: readonly (readonly number[])[]): number =>
  isComplete(rounds) ? rounds.length : rounds.length - 1;

export class Contest {
  readonly world: World;
  readonly zone: number;

  private constructor(world: World, zone: number) {
    this.world = world;
    this.zone = zone;
  }

  /** Looked up each time, since games are played one after the other while other things happen. */
  get state(): ContestState {
    return this.world.state.contests?.[this.zone] as ContestState;
  }

  /** The one that the server takes part in. A new one begins by itself. */
  static of(world: World, server: number): Contest {
    const zone = zoneOf(server);
    const startedAt = startBefore(world.clock.now);
    const last = world.state.contests?.[zone];
    if (last?.startedAt === startedAt) return new Contest(world, zone);
    const state: ContestState = {
      startedAt,
      champion: 0,
      seats: {},
      entrants: [],
      matchesPlayed: 0,
      matchPlaces: 0,
      brackets: [],
      games: [],
      sides: {},
    };
    world.state.contests = { ...world.state.contests, [zone]: state };
    const contest = new Contest(world, zone);
    // Where nobody has followed the last one to its end, the strongest of those who were left has won it.
    const finalists = last?.brackets[0]?.at(-1)?.filter(role => role > 0) ?? [];
    const [champion = contest.strongest()] = byLevel(finalists.map(role => world.findRole(role)));
    state.champion = champion?.state.id ?? 0;
    for (const server of contest.servers) state.seats[server] = contest.firstHolders(server);
    return contest;
  }

  get servers(): number[] {
    const first = SERVERS_IN_ZONE * this.zone + 1;
    return Array.from({ length: SERVERS_IN_ZONE }, (_, i) => first + i);
  }

  /** How often it has been held. */
  get number(): number {
    const { clock } = this.world;
    // It lasts until the next one begins, some hours into Monday.
    const weeksOld = clock.weeksSince(this.state.startedAt);
    return clock.weeksSince(clock.openedAt(SERVERS_IN_ZONE * ZONES)) - weeksOld + 1;
  }

  /** The stage of this moment, whether it is still open, and when that changes. */
  stage(): { id: number; isOpen: boolean; until: number } {
    const { now } = this.world.clock;
    const at = (moment: Moment) => momentAfter(this.state.startedAt, moment);
    const stage = STAGES.findLast(({ from }) => at(from) <= now) ?? SEATS_STAGE;
    const isOpen = now < at(stage.to);
    const next = STAGES[STAGES.indexOf(stage) + 1]?.from ?? ([8, SEATS_STAGE.from[1]] as const);
    return { id: stage.id, isOpen, until: at(isOpen ? stage.to : next) };
  }

  // ---- seats

  seatsOf(server: number): number[] {
    this.state.seats[server] ??= Array(SEATS).fill(0);
    return this.state.seats[server];
  }

  /** Whoever has another seat leaves it. Gives the one who has lost this one, if anybody has. */
  take(role: Role, seat: number): Role | undefined {
    const seats = this.seatsOf(role.state.server);
    for (const [i, holder] of seats.entries()) if (holder === role.state.id) seats[i] = 0;
    const loser = seats[seat - 1];
    seats[seat - 1] = role.state.id;
    return loser ? this.world.findRole(loser) : undefined;
  }

  /** The first seats are held by the strongest; the last ones wait for somebody. */
  private firstHolders(server: number): number[] {
    const residents = byLevel(this.world.residentsOn(server));
    return Array.from({ length: SEATS }, (_, seat) =>
      seat < SEATS - FREE_SEATS ? (residents[Math.floor((seat * residents.length) / 12)]?.state.id ?? 0) : 0,
    );
  }

  private strongest(): Role | undefined {
    return byLevel(this.servers.flatMap(server => this.world.residentsOn(server)))[0];
  }

  // ---- matches

  /** Plays all that has come due. */
  play(): this {
    while (this.step());
    return this;
  }

  /** Likewise, for requests: the server does other things between the games. */
  whenPlayed(next?: () => void): void {
    let isMore = false;
    try {
      isMore = this.step();
    } catch (error) {
      this.world.log(`${(error as Error).stack}`);
    }
    if (isMore) setImmediate(() => this.whenPlayed(next));
    else next?.();
  }

  /** The next of all that has come due: a match, a pair of a bracket. Tells whether there may be more. */
  step(): boolean {
    const { brackets, entrants, matchesPlayed } = this.state;
    const isPast = (moment: Moment | undefined) =>
      moment !== undefined && momentAfter(this.state.startedAt, moment) <= this.world.clock.now;
    if (!isPast(SEATS_STAGE.to)) return false;
    if (entrants.length === 0) this.enlist();
    else if (isPast(MATCHES[matchesPlayed])) this.playMatch();
    else if (!isPast(MATCHES_STAGE.to)) return false;
    else if (brackets.length === 0) this.drawBrackets();
    else {
      const due = brackets.find(rounds => isPast(FINALS[roundOf(rounds) - 1]));
      if (!due) return false;
      this.playPair(brackets.indexOf(due) + 1, roundOf(due), due);
    }
    return true;
  }

  private enlist(): void {
    const roles = Object.values(this.state.seats)
      .flat()
      .filter(role => role > 0);
    this.state.entrants = roles.map(role => ({ role, wins: 0, losses: 0 }));
    this.sort();
  }

  /** Those who have won as often meet, if they have not met before. Whoever is left over has won. */
  private playMatch(): void {
    const { entrants, games, matchPlaces } = this.state;
    const round = this.state.matchesPlayed + 1;
    const one = entrants[matchPlaces];
    const next = entrants.findIndex((entrant, i) => i > matchPlaces && !one?.met?.includes(entrant.role));
    if (next > matchPlaces + 1) entrants.splice(matchPlaces + 1, 0, ...entrants.splice(next, 1));
    const other = entrants[matchPlaces + 1];
    if (one && other) {
      one.met = [...(one.met ?? []), other.role];
      other.met = [...(other.met ?? []), one.role];
      const isToWatch =
        matchPlaces === 0 || [one, other].some(({ role }) => !this.world.findRole(role).isResident);
      const game = this.duel(one.role, other.role, { bracket: 0, round, number: 1 }, isToWatch);
      this.tellOutcome(game, `晋级赛第${round}场`);
      for (const entrant of [one, other])
        if (entrant.role === game.winner) entrant.wins++;
        else entrant.losses++;
      if (isToWatch) games.push(game);
    } else if (one) one.wins++;
    this.state.matchPlaces += 2;
    if (this.state.matchPlaces < entrants.length) return;
    this.state.matchPlaces = 0;
    this.state.matchesPlayed = round;
    this.sort();
  }

  private sort(): void {
    const power = new Map(
      this.state.entrants.map(({ role }) => [role, powerOf(this.world.findRole(role))] as const),
    );
    this.state.entrants.sort(
      (a, b) => b.wins - a.wins || (power.get(b.role) ?? 0) - (power.get(a.role) ?? 0),
    );
  }

  /** From now on, everybody fights with the line-up of this moment. */
  private drawBrackets(): void {
    const { entrants, games, sides } = this.state;
    const isKept = (side: string) =>
      games.some(({ winner, loser }) => side.endsWith(`_${winner}`) || side.endsWith(`_${loser}`));
    this.state.sides = Object.fromEntries(Object.entries(sides).filter(([side]) => isKept(side)));
    this.state.brackets = Array.from({ length: BRACKETS }, (_, bracket) => [
      SEEDS.map(place => entrants[SLOTS * bracket + place - 1]?.role ?? 0),
    ]);
  }

  private playPair(bracket: number, round: number, rounds: number[][]): void {
    rounds[round] ??= [];
    const [one = 0, other = 0] = rounds[round - 1]?.slice(2 * rounds[round].length) ?? [];
    const wins = { [one]: 0, [other]: 0 };
    for (let number = 1; one && other && Math.max(...Object.values(wins)) < NEEDED; number++) {
      const game = this.duel(one, other, { bracket, round, number }, true);
      this.state.games.push(game);
      wins[game.winner] = (wins[game.winner] ?? 0) + 1;
    }
    const [winner, loser] = !other || (one && (wins[one] ?? 0) >= NEEDED) ? [one, other] : [other, one];
    rounds[round].push(winner);
    if (winner && loser) this.tellOutcome({ winner, loser }, `总决赛第${round}轮`);
  }

  /** They are fought without those whom they concern. */
  private tellOutcome({ winner: won, loser: lost }: Pick<Game, 'winner' | 'loser'>, what: string): void {
    const [winner, loser] = [this.world.findRole(won), this.world.findRole(lost)];
    hearOf(winner, 'matchWon', loser, { what });
    hearOf(loser, 'matchLost', winner, { what });
  }

  /** A game to watch is seen from the winner's side, so both attack by turns until an attacker wins. */
  private duel(
    one: number,
    other: number,
    about: Pick<Game, 'bracket' | 'round' | 'number'>,
    isToWatch: boolean,
  ): Game {
    const attempts = isToWatch ? 8 : 1;
    let [attacker, defender] = Math.random() < 0.5 ? [one, other] : [other, one];
    let rounds = 0;
    for (let i = 0; i < attempts; i++) {
      const { data, report } = fight({
        type: Arena_HuiFang,
        attacker: this.sideOf(attacker, about.bracket),
        defender: this.sideOf(defender, about.bracket),
      });
      rounds = report.rounds;
      if (report.won) return { ...about, winner: attacker, loser: defender, seed: data.seed, rounds };
      [attacker, defender] = [defender, attacker];
    }
    return { ...about, winner: attacker, loser: defender, seed: -1, rounds };
  }

  private sideOf(role: number, bracket: number): BattleSide {
    const key = `${bracket ? FINAL_STAGE.id : MATCHES_STAGE.id}_${role}`;
    this.state.sides[key] ??= heroSide(this.world.findRole(role));
    return this.state.sides[key];
  }

  /** The same fight once more. */
  again({ bracket, winner, loser, seed }: Game) {
    return fight({
      type: Arena_HuiFang,
      attacker: this.sideOf(winner, bracket),
      defender: this.sideOf(loser, bracket),
      seed,
    });
  }

  // ---- how they stand

  /** Place in the matches, from 1; 0 for who takes no part. */
  placeOf(role: number): number {
    return this.state.entrants.findIndex(entrant => entrant.role === role) + 1;
  }

  /** The bracket and the final place there, which is 0 while the role can still win. */
  finalPlaceOf(role: number): { bracket: number; place: number } {
    const { brackets } = this.state;
    const bracket = brackets.findIndex(([first]) => first?.includes(role)) + 1;
    const rounds = brackets[bracket - 1] ?? [];
    const lasted = rounds.findLastIndex(players => players.includes(role));
    if (lasted === FINALS.length) return { bracket, place: 1 };
    if (lasted < 0 || lasted === rounds.length - 1) return { bracket, place: 0 };
    // Of those who have lost in the same round, the better one of the matches comes first.
    const next = rounds[lasted + 1] ?? [];
    const losers = (rounds[lasted] ?? []).filter(player => player && !next.includes(player));
    losers.sort((a, b) => this.placeOf(a) - this.placeOf(b));
    return { bracket, place: next.length + losers.indexOf(role) + 1 };
  }

  /** Everybody has a final place. */
  get isDecided(): boolean {
    const [first = []] = this.state.brackets;
    return first.length === FINALS.length + 1 && isComplete(first);
  }
}

/** Players who take part, or look on, do not have to wait for the games later. */
export function playAhead(world: World, takesPart: (role: Role) => boolean, next: () => void): void {
  const servers = new Set(playing(world).flatMap(role => (takesPart(role) ? role.state.server : [])));
  for (const server of servers) Contest.of(world, server).whenPlayed(next);
}
