/**
 * What falls due in the world. It happens at its time and in order; when the server was away or its clock has jumped,
 * it happens later, but as if it were that time.
 */
import { DAY } from '#data/const/time';
import { oneOf } from '../Draws.ts';
import { playing } from '../people/Audience.ts';
import { isOnJourney } from '../people/People.ts';
import type { Role } from '../Role.ts';
import type { World } from '../World.ts';
import type { ActivityHours } from './ActivityHours.ts';
import { daily, every, type Recurrence } from './Recurrence.ts';

/**
 * What features put on the agenda, as plain data by the kind of thing that falls due:
 *
 *     declare module './Agenda.ts' {
 *       interface Dues { bedIsRipe: { role: number; bed: number } }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface Dues {}

export interface Due<Kind extends keyof Dues = keyof Dues> {
  at: number;
  kind: Kind;
  about: Dues[Kind];
}

/** What happens again and again. */
export interface Regular {
  readonly when: Recurrence;
  readonly happens: (world: World) => void;
}

/** What residents do of their own accord, on every server where players live. */
export interface Habit {
  /** Only while this is on; without it, day and night. */
  readonly during?: ActivityHours;
  /** How often each of them does it, be they few or many; less than one for what most do on some days only. */
  readonly timesADay: number;
  /** Milliseconds after which nothing is left of an act, if that is less than a day; it is not made up then. */
  readonly trace?: number;
  readonly act: (resident: Role) => void;
}

const midnight = daily('00:00');

/** Of so few players, nobody has to wait for his turn. */
const FEW = 10;
/** Milliseconds for which others have their turns, and those that are left for whoever asks for something. */
const [SLICE, PAUSE] = [5, 15];

export class Agenda {
  private readonly world: World;
  private readonly regulars: readonly Regular[];
  private neighbours: { servers: number; all: readonly Role[] } = { servers: 0, all: [] };
  /** When there is something to settle again. */
  private nextAt = 0;
  /** What is still to happen to players whose turn has not come. */
  private readonly waiting = new Map<Role, (() => void)[]>();

  constructor(world: World) {
    this.world = world;
    const { regularly, habits } = world.features;
    this.regulars = [
      { when: midnight, happens: () => this.beginDay() },
      ...regularly,
      ...habits.map(habit => ({ when: this.turns(habit), happens: () => this.letAct(habit) })),
    ];
  }

  add<Kind extends keyof Dues>(kind: Kind, at: number, about: Dues[Kind]): void {
    const { dues } = this.world.state;
    const later = dues.findIndex(due => due.at > at);
    dues.splice(later < 0 ? dues.length : later, 0, { at, kind, about });
    this.nextAt = Math.min(this.nextAt, at);
  }

  /** Takes from the agenda what will not happen any more. Tells whether there was any of it. */
  drop<Kind extends keyof Dues>(kind: Kind, fits: (about: Dues[Kind]) => boolean): boolean {
    const { state } = this.world;
    const { length } = state.dues;
    state.dues = state.dues.filter(due => due.kind !== kind || !fits(due.about as Dues[Kind]));
    return state.dues.length < length;
  }

  /**
   * Lets everything happen that has come due. Nobody is answered before: whoever pays or claims something in a world that is
   * still days behind would lose these days.
   */
  settle(): void {
    const { clock, state } = this.world;
    const { now } = clock;
    if (now < this.nextAt) return;
    const moments = this.regulars.map(({ when }) => when(state.settledAt, now));
    const findNext = () => Math.min(...moments, state.dues[0]?.at ?? Number.POSITIVE_INFINITY);
    this.nextAt = findNext();
    while (this.nextAt <= now) {
      const moment = Math.max(this.nextAt, state.settledAt);
      state.settledAt = moment;
      clock.at(moment, () => this.happen(moments, moment, now));
      this.nextAt = findNext();
    }
  }

  /** `moments` are the next ones of all regulars. */
  private happen(moments: number[], moment: number, now: number): void {
    const { world } = this;
    const { state } = world;
    for (const [i, { happens, when }] of this.regulars.entries()) {
      if (moments[i] !== moment) continue;
      moments[i] = when(moment, now);
      world.attempt(() => happens(world));
    }
    while (state.dues[0] && state.dues[0].at <= moment) this.meet(state.dues.shift() as Due);
  }

  /**
   * For what happens to all who play at the same moment: it does so to one after the other, as nobody is answered meanwhile.
   * It must be something that an entry makes up for: whoever has left before his turn misses it.
   */
  inTurn(players: readonly Role[], happens: (player: Role) => void): void {
    const { clock } = this.world;
    const { now } = clock;
    const isIdle = this.waiting.size === 0;
    for (const player of players) {
      const { client } = player;
      const all = this.waiting.get(player) ?? [];
      all.push(() => player.client === client && clock.at(now, () => happens(player)));
      this.waiting.set(player, all);
    }
    if (this.waiting.size <= FEW) for (const player of [...this.waiting.keys()]) this.takeTurn(player);
    else if (isIdle) setTimeout(() => this.takeTurns(), PAUSE);
  }

  /** Nobody is answered before his turn. */
  takeTurn(player: Role): void {
    const all = this.waiting.get(player) ?? [];
    this.waiting.delete(player);
    for (const happen of all) this.world.attempt(happen);
  }

  private takeTurns(): void {
    const end = performance.now() + SLICE;
    for (const player of this.waiting.keys()) {
      this.takeTurn(player);
      if (performance.now() > end) break;
    }
    if (this.waiting.size > 0) setTimeout(() => this.takeTurns(), PAUSE);
  }

  /**
   * Tells the features of each day that has begun since the role was in the game: before it enters, and before anything is
   * counted for it while it is away.
   */
  catchUp(role: Role): void {
    const { state } = role;
    const { clock, features } = this.world;
    const { now } = clock;
    const since = Math.max(state.enteredAt, state.caughtUpAt ?? 0);
    for (let day = midnight(since, now); day <= now; day = midnight(day, now))
      clock.at(day, () => features.newDay(role));
    state.caughtUpAt = now;
  }

  private beginDay(): void {
    this.inTurn(playing(this.world), role => {
      this.catchUp(role);
      role.state.enteredAt = this.world.clock.now;
    });
  }

  /** They act one after the other, so that it never happens on all servers at once. */
  private turns({ during, timesADay, trace }: Habit): Recurrence {
    return (after, now) => {
      const acts = Math.max(1, timesADay * this.residents().length);
      const pause = Math.ceil((during?.lengthOfDay ?? DAY) / acts);
      return (during?.every(pause) ?? every(pause, trace))(after, now);
    };
  }

  private letAct({ act }: Habit): void {
    const resident = oneOf(this.residents());
    if (resident && !isOnJourney(resident)) act(resident);
  }

  /** Where players live; elsewhere the time stands still. It is asked for at each act, and only new servers change it. */
  private residents(): readonly Role[] {
    const { servers } = this.world;
    if (this.neighbours.servers !== servers.length) {
      const all = servers.flatMap(server => this.world.residentsOn(server));
      this.neighbours = { servers: servers.length, all };
    }
    return this.neighbours.all;
  }

  private meet({ kind, about }: Due): void {
    this.world.attempt(() => {
      const happens = this.world.features.due[kind] as ((world: World, about: unknown) => void) | undefined;
      if (!happens) throw new Error(`No feature knows what to do when "${kind}" is due`);
      happens(this.world, about);
    });
  }
}
