/** What roles do in activities, and what becomes of it when they end. */
import type { ItemCount } from '../../data/tables/Tables.ts';
import { IS_OVER, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { type Kind, runningActivities, runOf } from './ActivityRuns.ts';
import { mailLeftovers } from './Leftovers.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /**
     * By activity, with the name of the notes behind it: since when the run goes in which it was done. 0 stands for what is
     * kept from a run that is over.
     */
    activityNotes: Record<string, { since: number; notes: object }>;
  }
}

const IS_KEPT = 0;

interface Ending<Notes> {
  /**
   * What the role has earned in the activity and not taken: it comes by letter after the end, whether or not the role is in
   * the game then. `nothing` where whatever is earned is had at once.
   */
  readonly left: (notes: Notes, activity: number, role: Role) => readonly ItemCount[];
  /** What counts on when the activity comes again, such as the way to a prize that is sure after so many draws. */
  readonly kept?: (notes: Notes) => Partial<Notes>;
  /** Where several features take notes of the same activity, this tells theirs apart. */
  readonly name?: string;
}

export const nothing = (): readonly ItemCount[] => [];

const everyNotes: Pick<ActivityNotes<object>, 'owns' | 'settle'>[] = [];

/** Settles all that has ended since the role was heard of last. */
export function settleEnded(role: Role): void {
  for (const key of Object.keys(role.state.activityNotes))
    role.world.attempt(() => everyNotes.find(notes => notes.owns(key))?.settle(role, key));
}

/** As plain data, for all activities of some kinds. The notes begin anew whenever an activity does. */
export class ActivityNotes<Notes extends object> {
  private readonly kinds: readonly Kind[];
  private readonly blank: () => Notes;
  private readonly ending: Ending<Notes>;

  constructor(kinds: readonly Kind[], blank: () => Notes, ending: Ending<Notes>) {
    this.kinds = kinds;
    this.blank = blank;
    this.ending = ending;
    everyNotes.push(this);
  }

  isOn(role: Role, activity: number): boolean {
    return this.isMine(activity) && runOf(role, activity) !== undefined;
  }

  /** Refuses what is no running activity of these kinds. */
  of(role: Role, activity: number): Notes {
    const run = runOf(role, activity);
    if (!run || !this.isMine(activity)) throw new Refusal(IS_OVER);
    const { activityNotes } = role.state;
    const key = this.keyOf(activity);
    this.settle(role, key);
    const known = activityNotes[key];
    if (known?.since === run[0]) return known.notes as Notes;
    const notes = { ...this.blank(), ...known?.notes };
    activityNotes[key] = { since: run[0], notes };
    return notes;
  }

  /** Of all that run. */
  all(role: Role): [activity: number, notes: Notes][] {
    return runningActivities(role, this.kinds).map(activity => [activity, this.of(role, activity)]);
  }

  owns(key: string): boolean {
    const activity = Number.parseInt(key, 10);
    return key === this.keyOf(activity) && this.isMine(activity);
  }

  /** Sends what is left of a run that is over. */
  settle(role: Role, key: string): void {
    const { activityNotes } = role.state;
    const activity = Number.parseInt(key, 10);
    const known = activityNotes[key];
    if (!known || known.since === IS_KEPT || runOf(role, activity)?.[0] === known.since) return;
    const notes = known.notes as Notes;
    const { kept, left } = this.ending;
    // First, so that nothing can come twice.
    if (kept) activityNotes[key] = { since: IS_KEPT, notes: kept(notes) };
    else delete activityNotes[key];
    mailLeftovers(role, activity, left(notes, activity, role));
  }

  private keyOf(activity: number): string {
    return activity + (this.ending.name ?? '');
  }

  private isMine(activity: number): boolean {
    return this.kinds.includes(readRow('ACTIVITY_TIME_FIG', activity)?.kind as Kind);
  }
}
