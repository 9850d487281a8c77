/** Gifts that are offered to one player for a while. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { SpecialGiftView } from './SpecialGiftView.ts';

export const windows = { SPECIAL_GIFT_VIEW: SpecialGiftView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
