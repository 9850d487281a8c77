/*
 * Sample arguments for the hero card; its single argument is a list mixing a pair and a bare id.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { GET_HERO_SHOW: [[[55021, 1], 54002]] } satisfies WindowArguments;
