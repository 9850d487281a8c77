/** The preview of features, and the greeting for those that have opened. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { FeatureListUI } from './FeatureListUI.ts';
import { FeatureUnlockUI } from './FeatureUnlockUI.ts';

export const windows = {
  FEATURE_LIST: FeatureListUI,
  FEATURE_UNLOCK: FeatureUnlockUI,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
