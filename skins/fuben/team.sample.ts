import type { WindowArguments } from '#core/GameViewer';

export const args = {
  TEAM_FUBEN_CHOOSE_HERO_UI: [0],
  TEAM_FUBEN_CHAPTER_RANK_UI: [1],
} satisfies WindowArguments;
