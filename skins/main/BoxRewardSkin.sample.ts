/*
 * Sample arguments for the reward dialog: a task's record and a number.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  BOX_REWARD_UI: [{ taskId: 3, taskState: 3, taskProgress: 0 }, 5],
} satisfies WindowArguments;
