import type { WindowArguments } from '#core/GameViewer';

export const args = {
  HOLIDAY_TIPS_VIEW: [27_001],
} satisfies WindowArguments;
