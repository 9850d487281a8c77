/** What the hand leads the player for. Each says how long that goes on, and what holds when a window has closed. */
import { barrierToTask } from './barrierToTask.ts';

export interface Purpose {
  /** Of the main line; 0 for anything else. */
  readonly task: number;
  /** The hand goes along into the windows that open where it has pointed. */
  readonly follows: boolean;
  /** One thing is tried: the hand goes with the tap, and doesn't come back to the window. */
  readonly isOnce: boolean;
  /** Nothing is shown that leads away: the player does what he can pay right now. */
  readonly paysNow: boolean;
  /** Nothing more can be done for it, and the hand goes back to where the next task is chosen. */
  readonly isOver: () => boolean;
}

/** One part of one window is shown, until the player touches it. */
export const justShown: Purpose = {
  task: 0,
  follows: false,
  isOnce: false,
  paysNow: false,
  isOver: () => false,
};

export const forTask = (task: number): Purpose => ({
  ...justShown,
  task,
  follows: true,
  isOver: () => barrierToTask(task) !== undefined,
});

/** Whatever makes the heroes stronger. */
export const forStrength = (goesOn: () => boolean): Purpose => ({
  ...justShown,
  follows: true,
  paysNow: true,
  isOver: () => !goesOn(),
});

/** Something new. */
export const forTrial = (isDone: () => boolean): Purpose => ({
  ...justShown,
  follows: true,
  isOnce: true,
  isOver: isDone,
});
