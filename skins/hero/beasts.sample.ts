import type { WindowArguments } from '#core/GameViewer';

/** The place of the second hero. */
export const args = { HERO_BEAST_GOINT_VIEW: [2] } satisfies WindowArguments;
