import type { WindowArguments } from '#core/GameViewer';

/** Golden ones, as they are found. */
export const args = {
  EQUIPEX_INFO: [310_003],
  SHENBING_SELECT_SCROLL: [null],
  SHENBING_TOTAL_POP: [310_003],
  MOUNT_SELECT_SCROLL: [null],
  MOUNT_TOTAL_PRO: [320_003],
} satisfies WindowArguments;
