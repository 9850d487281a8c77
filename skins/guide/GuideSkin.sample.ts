/*
 * One sample step for the guide: the control to show and the speech.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  GUIDE_UTIL_UI: [
    {
      view: 'MAIN_BOTTOM_UI',
      path: 'tabBtn1',
      text: '{0}，又有一位英雄愿意与你同行，快去看看吧！',
      speaker: 55006,
      next: 0,
    },
  ],
} satisfies WindowArguments;
