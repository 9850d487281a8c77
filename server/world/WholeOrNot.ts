/**
 * Lets a request be done whole or not at all. While it runs, whoever changes something notes how to undo it, and what
 * others are to hear waits for its end. All that happens is synchronous, so there is one at a time.
 */

/** What is under way, the outermost first. */
interface Attempt {
  /** Above 0. */
  readonly number: number;
  readonly undos: (() => void)[];
  readonly consequences: (() => void)[];
}

let current: Attempt | null = null;

/** Another number whenever an attempt begins or ends: what was noted before it has to be noted again. */
export const attempt = { number: 0 };

/** The number of what is under way, and 0 for nothing. */
export const underWay = (): number => current?.number ?? 0;

/** Undoes everything and throws the same when `task` fails. Inside another attempt, only its own part is undone. */
export function wholeOrNot<Result>(task: () => Result): Result {
  const outer = current;
  attempt.number++;
  const own: Attempt = { number: attempt.number, undos: [], consequences: [] };
  let result: Result;
  current = own;
  try {
    result = task();
  } catch (error) {
    // What an undo itself touches needs no way back.
    current = null;
    for (const undo of own.undos.reverse()) undo();
    throw error;
  } finally {
    current = outer;
    attempt.number++;
  }
  outer?.undos.push(...own.undos);
  for (const happen of own.consequences) onceDone(happen);
  return result;
}

/** To be called before a change that the records of the world don't hold. */
export const ifUndone = (undo: () => void): void => void current?.undos.push(undo);

/** For what can't be taken back, such as a message: at once, or at the end of what is under way. */
export function onceDone(happen: () => void): void {
  if (current) current.consequences.push(happen);
  else happen();
}
