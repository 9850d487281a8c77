/*
 * Sample argument for the hero window: the line-up hero under key 2.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  PERSONAL_HEROINFO_VIEW: ({ HERO }) => [HERO.lineupHeroMap[2]],
} satisfies WindowArguments;
