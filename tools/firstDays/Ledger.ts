/** What each way to grow has brought so far, beside the coins that went into it; and what came into the purse. */
import { COIN } from '#data/const/items';
import { MONEY } from '#data/const/money';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { countOf } from '../../server/shop/bag.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';

const PURSE = Object.keys(MONEY).map(Number);
/** Left in the evening, in parts of what the day has brought. */
const [EMPTY, OVERFLOWING] = [0.05, 3];

export class Ledger {
  private readonly role: Role;
  private readonly ways = new Map<string, { power: number; coins: number }>();
  private readonly income = new Map<number, number>();

  constructor(role: Role) {
    this.role = role;
  }

  async note(way: string, play: () => Promise<unknown>): Promise<void> {
    const [power, coins] = [powerOf(this.role), countOf(this.role, COIN)];
    await play();
    const sum = this.ways.get(way) ?? { power: 0, coins: 0 };
    sum.power += powerOf(this.role) - power;
    sum.coins += Math.max(0, coins - countOf(this.role, COIN));
    this.ways.set(way, sum);
  }

  /** Power, and for how many coins each thousandth of it; since the last call. */
  takeWays(): string[] {
    const lines = [...this.ways]
      .filter(([, { power }]) => power > 0)
      .sort(([, a], [, b]) => b.power - a.power)
      .map(([way, { power, coins }]) => {
        const rate = coins > 1000 ? ` (${((1000 * power) / coins).toFixed(1)} for 1,000 coins)` : '';
        return `${way} +${power}${rate}`;
      });
    this.ways.clear();
    return lines;
  }

  purse(): number[] {
    return PURSE.map(item => countOf(this.role, item));
  }

  /** `before` is the purse as it was before a request. */
  noteIncome(before: readonly number[]): void {
    for (const [i, item] of PURSE.entries()) {
      const gained = countOf(this.role, item) - (before[i] ?? 0);
      if (gained > 0) this.income.set(item, (this.income.get(item) ?? 0) + gained);
    }
  }

  /** What is used up by the evening, and what nobody finds a use for. */
  takePurse(): string {
    const left = ([item, gained]: [number, number]) => countOf(this.role, item) / gained;
    const named = (fits: (share: number) => boolean) =>
      [...this.income].filter(entry => fits(left(entry))).map(([item]) => readRow('ITEM', item)?.name);
    const empty = named(share => share < EMPTY);
    const full = [...this.income]
      .filter(entry => left(entry) > OVERFLOWING)
      .map(([item]) => `${readRow('ITEM', item)?.name} ${countOf(this.role, item)}`);
    this.income.clear();
    return `empty: ${empty.join(' ')}; overflowing: ${full.join(' ')}`;
  }
}
