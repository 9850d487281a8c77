/*
 * Gives the arguments with which one window opens as a sample.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  BUILD_UPGRADE_INFO_VIEW: [5, 9],
} satisfies WindowArguments;
