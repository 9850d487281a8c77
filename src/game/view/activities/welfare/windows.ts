/** What every day brings. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { OnlineRewardView } from './OnlineRewardView.ts';
import { SignDay8View } from './SignDay8View.ts';
import { SignView } from './SignView.ts';

/**
 * Ties the three window ids to their classes and adds them to the typed `Views`, so that the
 * viewer knows them.
 */
export const windows = {
  ONLINE_VIEW: OnlineRewardView,
  SIGN_DAY8: SignDay8View,
  SIGN_VIEW: SignView,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
