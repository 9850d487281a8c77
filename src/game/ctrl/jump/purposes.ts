/** What the hand leads the player for. Each says how long that goes on, and what holds when a window opens or closes. */
import { barrierToTask } from './barrierToTask.ts';

export interface Purpose {
  /**
   * Into the windows that open where it has pointed: `once` lets go there, and `always` comes back with the player, from window to
   * window.
   */
  readonly follows: 'never' | 'once' | 'always';
  /** Of the main line; 0 for anything else. The hand finds back to it even when none of the windows on the way is left. */
  readonly task: number;
  /** Nothing is shown that leads away: the player does what he can pay right now. */
  readonly paysNow: boolean;
  /** Nothing more can be done for it, and the hand goes back to where the next task is chosen, unless it leads on. */
  readonly isOver: () => boolean;
  readonly leadsOn?: (() => boolean) | undefined;
}

/** One part of one window is shown, until the player touches it. */
export const justShown: Purpose = { follows: 'never', task: 0, paysNow: false, isOver: () => false };

export const forTask = (task: number): Purpose => ({
  ...justShown,
  follows: 'always',
  task,
  isOver: () => barrierToTask(task) !== undefined,
});

/** What a task lacks: the hand gathers it, and then finds back to the task. */
export const forLack = (task: number): Purpose => ({
  ...justShown,
  follows: 'always',
  task,
  isOver: () => barrierToTask(task) === undefined,
});

/** Whatever makes the heroes stronger. */
export const forStrength = (goesOn: () => boolean, leadsOn?: () => boolean): Purpose => ({
  ...justShown,
  leadsOn,
  follows: 'always',
  paysNow: true,
  isOver: () => !goesOn(),
});

/** Something new. */
export const forTrial = (isDone: () => boolean): Purpose => ({
  ...justShown,
  follows: 'once',
  isOver: isDone,
});
