/** The dungeons and the map that leads to them. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { CarbonWin } from './CarbonWin.ts';

export const windows = { CARBON_WIN: CarbonWin } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
