/** What roles do in something that ends and may come again, and what becomes of it at the end. Nothing earned is lost. */
import { moreThan, sumCosts } from '#rules/growth/growthCosts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import type { Role } from '../world/Role.ts';
import { isExpected, mayBePaid } from './Orders.ts';

interface Run {
  since: number;
  notes: object;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /**
     * By the key of the notes: the run in which it was done. 0 stands for what is kept from a run that is over. Those of
     * activities have the activity's number before their name.
     */
    activityNotes: Record<string, Run>;
    /** Likewise of runs that are over, as long as something that was ordered in them may still be paid. */
    endedNotes: Record<string, (Run & { endedAt: number })[]>;
  }
}

const IS_KEPT = 0;

export const nothing = (): readonly ItemCount[] => [];

const everyNotes: EndingNotes<object>[] = [];

/** Settles all that has ended since the role was heard of last. */
export function settleEnded(role: Role): void {
  const { activityNotes, endedNotes } = role.state;
  for (const [key, runs] of Object.entries(endedNotes)) {
    const expected = runs.filter(({ endedAt }) => isExpected(role, endedAt));
    if (expected.length === 0) delete endedNotes[key];
    else if (expected.length < runs.length) endedNotes[key] = expected;
  }
  for (const key of Object.keys(activityNotes))
    role.world.attempt(() => everyNotes.find(notes => notes.owns(key))?.settle(role, key));
}

export abstract class EndingNotes<Notes extends object> {
  /** All that the notes hold today. */
  private fields: readonly string[] | undefined;

  constructor() {
    everyNotes.push(this);
  }

  abstract owns(key: string): boolean;

  /** Another number for each run, such as its beginning; nothing while there is none. */
  protected abstract runOf(role: Role, key: string): number | undefined;
  protected abstract begin(role: Role): Notes;
  protected abstract keep(notes: Notes): Partial<Notes> | undefined;
  /** What was earned and not taken. */
  protected abstract left(role: Role, key: string, notes: Notes): readonly ItemCount[];
  protected abstract send(role: Role, key: string, goods: readonly ItemCount[]): void;

  /** Sends what is left of a run that is over. */
  settle(role: Role, key: string): void {
    const { activityNotes } = role.state;
    const known = activityNotes[key];
    if (!known || known.since === IS_KEPT || this.runOf(role, key) === known.since) return;
    const notes = this.fillUp(role, known.notes as Notes);
    const kept = this.keep(notes);
    // First, so that nothing can come twice.
    if (kept) activityNotes[key] = { since: IS_KEPT, notes: kept };
    else delete activityNotes[key];
    if (mayBePaid(role)) this.putAside(role, key, known.since, notes);
    this.end(role, key, known.since, notes);
  }

  protected end(role: Role, key: string, _since: number, notes: Notes): void {
    this.send(role, key, this.left(role, key, notes));
  }

  /** Those of the present run. */
  protected open(role: Role, key: string, run: number): Notes {
    const { activityNotes } = role.state;
    this.settle(role, key);
    const known = activityNotes[key];
    if (known?.since === run) return this.fillUp(role, known.notes as Notes);
    const notes = { ...this.begin(role), ...known?.notes };
    activityNotes[key] = { since: run, notes };
    return notes;
  }

  /** Counts something in the run in which it was done. When that is over by now, what it brings there yet comes by letter. */
  protected countIn(role: Role, key: string, run: number, count: (notes: Notes) => void): void {
    if (run === this.runOf(role, key)) {
      count(this.open(role, key, run));
      return;
    }
    this.settle(role, key);
    const known = role.state.endedNotes[key]?.find(({ since }) => since === run)?.notes as Notes | undefined;
    const notes = known ?? this.putAside(role, key, run, this.begin(role));
    const before = sumCosts(this.left(role, key, notes));
    count(notes);
    this.send(role, key, moreThan(before, this.left(role, key, notes)));
  }

  private putAside(role: Role, key: string, since: number, notes: Notes): Notes {
    const { endedNotes } = role.state;
    endedNotes[key] = [...(endedNotes[key] ?? []), { since, notes, endedAt: role.world.clock.now }];
    return notes;
  }

  /** An earlier version may have begun them, without the fields that have come since. */
  private fillUp(role: Role, notes: Notes): Notes {
    this.fields ??= Object.keys(this.begin(role));
    if (this.fields.every(field => field in notes)) return notes;
    return Object.assign(notes, { ...this.begin(role), ...notes });
  }
}
