/*
 * Supplies arguments for four windows; both result windows draw on one list of ten, the single one
 * taking its first entry.
 */
import type { WindowArguments } from '#core/GameViewer';

/**
 * Score and item follow from the position: i = 1 gives number 7, score 9 and item 1002.
 */
const results = [88_888, 7, 12_388, 11_234, 50_288, 90_001, 31_118, 22_333, 65_088, 8].map((number, i) => ({
  number,
  score: 8 + i,
  rewards: [{ itemId: i % 2 ? 1002 : 1001, count: 100 }],
}));

export const args = {
  LUCKY_RESULT_VIEW: [results],
  LUCKY_RESULT_SINGLE_VIEW: [results.slice(0, 1)],
  LUCKY_RANK_VIEW: [3],
  LUCKY_TASK_VIEW: [1],
} satisfies WindowArguments;
