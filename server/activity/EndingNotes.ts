/** What roles do in something that ends and may come again, and what becomes of it at the end. Nothing earned is lost. */
import type { ItemCount } from '../../data/tables/Tables.ts';
import type { Role } from '../world/Role.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /**
     * By the key of the notes: the run in which it was done. 0 stands for what is kept from a run that is over. Those of
     * activities have the activity's number before their name.
     */
    activityNotes: Record<string, { since: number; notes: object }>;
  }
}

const IS_KEPT = 0;

export const nothing = (): readonly ItemCount[] => [];

const everyNotes: EndingNotes<object>[] = [];

/** Settles all that has ended since the role was heard of last. */
export function settleEnded(role: Role): void {
  for (const key of Object.keys(role.state.activityNotes))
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
  /** Sends what was earned and not taken. */
  protected abstract end(role: Role, key: string, notes: Notes): void;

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
    this.end(role, key, notes);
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

  /** An earlier version may have begun them, without the fields that have come since. */
  private fillUp(role: Role, notes: Notes): Notes {
    this.fields ??= Object.keys(this.begin(role));
    if (this.fields.every(field => field in notes)) return notes;
    return Object.assign(notes, { ...this.begin(role), ...notes });
  }
}
