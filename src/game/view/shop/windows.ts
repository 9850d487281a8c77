/** The shops. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ShopWin } from './ShopWin.ts';

/**
 * `satisfies` checks the entry but keeps its exact type, from which `Views` grows below.
 */
export const windows = { SHOP_WIN: ShopWin } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
