/** The bars of the main screen, and the rewards that it shows. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { BoxRewardUI } from './BoxRewardUI.ts';
import { MainBottomUI } from './MainBottomUI.ts';
import { MainUI } from './MainUI.ts';

export const windows = {
  MAIN_UI: MainUI,
  MAIN_BOTTOM_UI: MainBottomUI,
  BOX_REWARD_UI: BoxRewardUI,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
