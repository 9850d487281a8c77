/** What roles do in activities, and what becomes of it when they end. */
import type { ItemCount } from '../../data/tables/Tables.ts';
import { IS_OVER, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { type Kind, runningActivities, runOf } from './ActivityRuns.ts';
import { EndingNotes } from './EndingNotes.ts';
import { mailLeftovers } from './Leftovers.ts';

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

const activityOf = (key: string): number => Number.parseInt(key, 10);

/** As plain data, for all activities of some kinds. The notes begin anew whenever an activity does. */
export class ActivityNotes<Notes extends object> extends EndingNotes<Notes> {
  private readonly kinds: readonly Kind[];
  private readonly blank: () => Notes;
  private readonly ending: Ending<Notes>;

  constructor(kinds: readonly Kind[], blank: () => Notes, ending: Ending<Notes>) {
    super();
    this.kinds = kinds;
    this.blank = blank;
    this.ending = ending;
  }

  isOn(role: Role, activity: number): boolean {
    return this.isMine(activity) && runOf(role, activity) !== undefined;
  }

  /** Refuses what is no running activity of these kinds. */
  of(role: Role, activity: number): Notes {
    const run = runOf(role, activity);
    if (!run || !this.isMine(activity)) throw new Refusal(IS_OVER);
    return this.open(role, this.keyOf(activity), run[0]);
  }

  /** Of all that run. */
  all(role: Role): [activity: number, notes: Notes][] {
    return runningActivities(role, this.kinds).map(activity => [activity, this.of(role, activity)]);
  }

  override owns(key: string): boolean {
    const activity = activityOf(key);
    return key === this.keyOf(activity) && this.isMine(activity);
  }

  protected override runOf(role: Role, key: string): number | undefined {
    return runOf(role, activityOf(key))?.[0];
  }

  protected override begin(): Notes {
    return this.blank();
  }

  protected override keep(notes: Notes): Partial<Notes> | undefined {
    return this.ending.kept?.(notes);
  }

  protected override end(role: Role, key: string, notes: Notes): void {
    const activity = activityOf(key);
    mailLeftovers(role, activity, this.ending.left(notes, activity, role));
  }

  private keyOf(activity: number): string {
    return activity + (this.ending.name ?? '');
  }

  private isMine(activity: number): boolean {
    return this.kinds.includes(readRow('ACTIVITY_TIME_FIG', activity)?.kind as Kind);
  }
}
