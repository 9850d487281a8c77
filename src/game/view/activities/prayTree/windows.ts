/** The tree of prayers. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { PrayTreeView } from './PrayTreeView.ts';

/**
 * Ties the view id of the tree of prayers to its class and type.
 */
export const windows = { PRAY_TREE_VIEW: PrayTreeView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
