/** What the garrison lends of its strength, as a part of 1, at a level of its building. */
import type { ReadRow } from '../growth/heroGrowth.ts';

const WHOLE = 10_000;

export const lentShare = (read: ReadRow, level: number): number =>
  (read('DONGFU_ZHANZHEN_FIG', level)?.share ?? 0) / WHOLE;
