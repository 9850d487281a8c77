/** What leads new players on. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { NewTaskUI } from './NewTaskUI.ts';
import { SevenTaskUI } from './SevenTaskUI.ts';
import { TaskView } from './TaskView.ts';

/**
 * Maps window ids to their classes. Views takes its entries from this map, so a window added here
 * is typed as well.
 */
export const windows = {
  NEW_TASK_UI: NewTaskUI,
  SEVEN_TASK_UI: SevenTaskUI,
  TASK_VIEW: TaskView,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
