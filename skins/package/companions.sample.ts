/*
 * Sample arguments for the totem window, held to the type WindowArguments.
 */
import type { WindowArguments } from '#core/GameViewer';

const totem = { id: 2_000_004, level: 36, stage: 3, exp: 200 };

export const args = {
  TOTEM_POP_VIEW: [{ cfg: { name: '青龙', quality: 6 }, dan: 12, item: totem }],
} satisfies WindowArguments;
