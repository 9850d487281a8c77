/**
 * What somebody has looked at: parts of records, and what a `Memory` holds. As long as all of it is as it was, he would find
 * the same again.
 */
import { attempt } from './WholeOrNot.ts';

/** One for each thing: whether it is still as it was. */
type Sight = () => boolean;

let noted: Sight[] | null = null;

export const isNoted = (): boolean => noted !== null;

export const note = (sight: Sight): void => void noted?.push(sight);

export class Seen {
  private readonly sights: readonly Sight[];

  private constructor(sights: readonly Sight[]) {
    this.sights = sights;
  }

  /** All that is looked at meanwhile. */
  static by(task: () => void): Seen {
    const outer = noted;
    const sights: Sight[] = [];
    noted = sights;
    // What was looked at before is noted again.
    attempt.number++;
    try {
      task();
    } finally {
      noted = outer;
    }
    return new Seen(sights);
  }

  isSame(): boolean {
    return this.sights.every(isStill => isStill());
  }
}
