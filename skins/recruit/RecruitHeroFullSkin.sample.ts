/*
 * Sample arguments for the window of a great new hero: one id.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { RECRUIT_HERO_FULL: [[55_006]] } satisfies WindowArguments;
