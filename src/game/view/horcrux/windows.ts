/** Horcruxes. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { HorcruxInfoView } from './HorcruxInfoView.ts';
import { HorcruxView } from './HorcruxView.ts';

export const windows = {
  HORCRUX_VIEW: HorcruxView,
  HORCRUX_INFO_VIEW: HorcruxInfoView,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
