/*
 * A sample story for the dialog, with a blank line between its two paragraphs.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  BATTLE_DIALOG_UI: [
    '夜色渐深，远山如墨。你提灯立于桥头，听见水底传来一声极轻的钟鸣。\n\n那是九霄之门在唤你的名字。',
  ],
} satisfies WindowArguments;
