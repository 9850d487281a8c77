/** Talents for all runs. Their numbers are kind and level, and who has learned one has all levels below it. */
import type { ReadRow } from '../growth/heroGrowth.ts';

export const kindOf = (talent: number): number => Math.floor(talent / 100);

export const levelOf = (learned: readonly number[], kind: number): number =>
  (learned.find(talent => kindOf(talent) === kind) ?? 0) % 100;

/** It needs the level below it, and others before it. */
export function canLearn(read: ReadRow, learned: readonly number[], talent: number): boolean {
  const row = read('ROUGE_TALENT_FIG', talent);
  return (
    row !== undefined &&
    levelOf(learned, row.kind) === row.level - 1 &&
    row.prerequisites.every(before => levelOf(learned, kindOf(before)) >= before % 100)
  );
}
