/** What roles do in activities, and what becomes of it when they end. */
import { dayStart } from '#data/const/time';
import { sumCosts } from '#rules/growth/growthCosts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { IS_OVER, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { type Kind, runningActivities, runOf } from './ActivityRuns.ts';
import { EndingNotes } from './EndingNotes.ts';
import { mailLeftovers } from './Leftovers.ts';
import { noteMissed } from './Missed.ts';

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
  /** Activities in which each day is a run of its own. */
  readonly isDaily?: (activity: number) => boolean;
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
    return this.open(role, this.keyOf(activity), this.runAt(role, activity));
  }

  /** Of all that run. */
  all(role: Role): [activity: number, notes: Notes][] {
    return runningActivities(role, this.kinds).map(activity => [activity, this.of(role, activity)]);
  }

  /** Counts something that was done at that moment, which may lie before the activity's end or its last beginning. */
  count(role: Role, activity: number, at: number, count: (notes: Notes) => void): void {
    this.countIn(role, this.keyOf(activity), this.runAt(role, activity, at), count);
  }

  /** Likewise in all that ran then. */
  countInAll(role: Role, at: number, count: (notes: Notes, activity: number) => void): void {
    for (const activity of runningActivities(role, this.kinds, at))
      this.count(role, activity, at, notes => count(notes, activity));
  }

  /** Before the role's own next day, where others must know by then what it has left. */
  settleLast(role: Role, activity: number): void {
    this.settle(role, this.keyOf(activity));
  }

  override owns(key: string): boolean {
    const activity = activityOf(key);
    return key === this.keyOf(activity) && this.isMine(activity);
  }

  protected override runOf(role: Role, key: string): number | undefined {
    return this.findRun(role, activityOf(key));
  }

  protected override begin(): Notes {
    return this.blank();
  }

  protected override keep(notes: Notes): Partial<Notes> | undefined {
    return this.ending.kept?.(notes);
  }

  protected override left(role: Role, key: string, notes: Notes): readonly ItemCount[] {
    return this.ending.left(notes, activityOf(key), role);
  }

  protected override send(role: Role, key: string, goods: readonly ItemCount[]): void {
    mailLeftovers(role, activityOf(key), goods);
  }

  /** Whoever has never come has earned nothing there: what waits is free, for those who come. */
  protected override end(role: Role, key: string, since: number, notes: Notes): void {
    if (role.state.enteredAt >= since) super.end(role, key, since, notes);
    else if (sumCosts(this.left(role, key, notes)).length > 0) noteMissed(role, activityOf(key));
  }

  private findRun(role: Role, activity: number, at = role.world.clock.now): number | undefined {
    const [start] = runOf(role, activity, at) ?? [];
    return start !== undefined && this.ending.isDaily?.(activity) ? dayStart(at) : start;
  }

  private runAt(role: Role, activity: number, at?: number): number {
    const run = this.isMine(activity) ? this.findRun(role, activity, at) : undefined;
    if (run === undefined) throw new Refusal(IS_OVER);
    return run;
  }

  private keyOf(activity: number): string {
    return activity + (this.ending.name ?? '');
  }

  private isMine(activity: number): boolean {
    return this.kinds.includes(readRow('ACTIVITY_TIME_FIG', activity)?.kind as Kind);
  }
}
