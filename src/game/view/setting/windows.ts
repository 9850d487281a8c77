/** The settings behind the profile. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { SettingWin } from './SettingWin.ts';

/**
 * Names the gift code window; satisfies keeps its exact class for the types below.
 */
export const windows = { SETTING_WIN: SettingWin } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
