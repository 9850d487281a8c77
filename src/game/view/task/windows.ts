/** Rewards along the campaign. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { TaskAwardWin } from './TaskAwardWin.ts';

/**
 * Gives the reward window the key by which `TaskItemRenderer` closes it and names it in
 * `JUMP_GUIDE`.
 */
export const windows = { TASK_AWARD_WIN: TaskAwardWin } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
