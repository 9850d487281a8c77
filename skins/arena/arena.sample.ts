/*
 * Gives sample arguments for opening the rank-up window, checked against `WindowArguments` without
 * widening their type.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { CARBON_ARENA_RANK_UP: [80, 61] } satisfies WindowArguments;
