/*
 * Gives two pass windows the same pass id to open with.
 */
import type { WindowArguments } from '#core/GameViewer';

const PASS = 22_001;

export const args = {
  ZHANLING_BUYLV_VIEW: [PASS],
  ZHANLING_UPGRADE_VIEW: [PASS],
} satisfies WindowArguments;
