/*
 * Sample arguments for the privacy window: a text's path and a title.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  PRIVACY_UI: ['static/text/agreement_quick.json', '用户协议'],
} satisfies WindowArguments;
