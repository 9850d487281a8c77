/**
 * Something that a role may do so many times a day, and then as many times more as it has bought. What was paid for and not
 * used counts on the next day.
 */
import type { ItemSource } from '#data/const/CommonConst';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { pay } from '../../shop/bag.ts';
import { NONE_LEFT, Refusal } from '../Refusal.ts';
import type { Role } from '../Role.ts';
import { SavedNames } from '../SavedNames.ts';
import type { World } from '../World.ts';

type Limit = number | ((role: Role) => number);

/** `kept` were bought on days before. */
export interface Count {
  readonly used: number;
  readonly bought: number;
  readonly kept?: number;
}

const limitOf = (role: Role, limit: Limit): number => (typeof limit === 'number' ? limit : limit(role));

const counts = new SavedNames<DayCount>();

export class DayCount {
  private readonly name: string;
  private readonly free: Limit;
  private readonly forSale: Limit;

  /** The name stands in the save file, and for nothing else. `forSale` is how many may be bought on one day. */
  constructor(name: string, free: Limit, forSale: Limit = 0) {
    this.name = name;
    this.free = free;
    this.forSale = forSale;
    counts.set(name, this);
  }

  used(role: Role): number {
    return this.today(role).used;
  }

  bought(role: Role): number {
    return this.today(role).bought;
  }

  left(role: Role): number {
    const { used, bought, kept = 0 } = this.today(role);
    return Math.max(0, limitOf(role, this.free) + kept + bought - used);
  }

  /** Refuses when there are not so many left. */
  check(role: Role, times = 1): void {
    if (this.left(role) < times) throw new Refusal(NONE_LEFT);
  }

  /** The last of all checks: it counts, or refuses. */
  use(role: Role, times = 1): void {
    this.check(role, times);
    this.keep(role, { used: times, bought: 0 });
  }

  /** Pays for more, or refuses. */
  buy(role: Role, price: readonly ItemCount[], reason: ItemSource, times = 1): void {
    if (this.bought(role) + times > limitOf(role, this.forSale)) throw new Refusal(NONE_LEFT);
    pay(role, price, reason);
    this.keep(role, { used: 0, bought: times });
  }

  private today(role: Role): Count {
    const count = role.state.dayCounts[this.name];
    if (!count) return { used: 0, bought: 0 };
    return this.isCurrent(role.world, count.at)
      ? count
      : { used: 0, bought: 0, kept: this.unused(role, count) };
  }

  /** Of what was paid for. Where nothing is free, it is sales that are counted, and their goods were handed over at once. */
  private unused(role: Role, { used, bought, kept = 0 }: Count): number {
    const free = limitOf(role, this.free);
    return free > 0 ? Math.max(0, kept + bought - Math.max(0, used - free)) : 0;
  }

  /** Whether what was counted then counts still. */
  protected isCurrent({ clock }: World, at: number): boolean {
    return clock.daysSince(at) === 0;
  }

  private keep(role: Role, more: { used: number; bought: number }): void {
    const { used, bought, kept = 0 } = this.today(role);
    const count = { used: used + more.used, bought: bought + more.bought, kept, at: role.world.clock.now };
    role.state.dayCounts[this.name] = count;
  }
}
