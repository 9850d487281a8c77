import type { WindowArguments } from '#core/GameViewer';

const IN_A_WHILE = 4_000_000_000;

export const args = {
  DEVIL_PALACE_REBORN_VIEW: [IN_A_WHILE, 0],
  DEVIL_SCORE_REWAED_VIEW: [1],
} satisfies WindowArguments;
