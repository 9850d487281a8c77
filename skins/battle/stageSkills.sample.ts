/*
 * A sample argument for the window of stage skills, a single number.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { HERO_STAGE_SKILL_POP_VIEW: [2_000_001] } satisfies WindowArguments;
