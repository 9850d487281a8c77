/** The tutorial. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { GuideUtilView } from './GuideUtilView.ts';

/**
 * Its key joins the viewer's typed names through the declaration below, which reads this object's
 * type.
 */
export const windows = { GUIDE_UTIL_UI: GuideUtilView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
