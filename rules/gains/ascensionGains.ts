/** What a role has of its answers on the way into the universe. */
import type { AttrPair } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';

/** The answers 1 to 4, in the order of the questions, which begin with the second step. */
export const ascensionGains = (read: ReadRow, answers: readonly number[]): AttrPair[] =>
  answers.flatMap((answer, i) => {
    const row = read('IMMORTAREWARDL_FIG', i + 2);
    return [row?.attrs1, row?.attrs2, row?.attrs3, row?.attrs4][answer - 1] ?? [];
  });
