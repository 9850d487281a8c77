/** Something that a role can use up, and of which one comes back after each interval until it has all again. */
import { NONE_LEFT, Refusal } from '../Refusal.ts';
import type { Role } from '../Role.ts';
import { SavedNames } from '../SavedNames.ts';

export interface RefillOptions {
  /** More than that a role has only when they were given to it. */
  most: number;
  /** Milliseconds. */
  interval: number;
  /** Called whenever one has come back. */
  tell: (role: Role) => void;
}

const refills = new SavedNames<Refill>();

export class Refill {
  private readonly name: string;
  private readonly options: RefillOptions;

  /** The name stands in the save file. */
  constructor(name: string, options: RefillOptions) {
    this.name = name;
    this.options = options;
    refills.set(name, this);
  }

  left(role: Role): number {
    return this.read(role).left;
  }

  /** When the next one comes; 0 when none is missing. */
  nextAt(role: Role): number {
    const { left, since } = this.read(role);
    return left < this.options.most ? since + this.options.interval : 0;
  }

  /** The last of all checks: it takes them, or refuses. */
  use(role: Role, times = 1): void {
    if (this.left(role) < times) throw new Refusal(NONE_LEFT);
    this.add(role, -times);
  }

  add(role: Role, times: number): void {
    const { left, since } = this.read(role);
    role.state.refills[this.name] = { left: left + times, since };
    this.plan(role);
  }

  /** Called by the agenda. */
  static comeBack(role: Role, name: string): void {
    const refill = refills.get(name);
    refill?.options.tell(role);
    refill?.plan(role);
  }

  /** Nobody is told what residents have. */
  private plan(role: Role): void {
    if (role.isResident) return;
    const { agenda } = role.world;
    const about = { role: role.state.id, name: this.name };
    agenda.drop('refill', due => due.role === about.role && due.name === about.name);
    const next = this.nextAt(role);
    if (next) agenda.add('refill', next, about);
  }

  /** How many there are, and since when the next one is on its way. */
  private read({ state, world }: Role): { left: number; since: number } {
    const { most, interval } = this.options;
    const { now } = world.clock;
    const { left, since } = state.refills[this.name] ?? { left: most, since: now };
    if (left >= most) return { left, since: now };
    const back = Math.floor((now - since) / interval);
    return left + back < most
      ? { left: left + back, since: since + back * interval }
      : { left: most, since: now };
  }
}
