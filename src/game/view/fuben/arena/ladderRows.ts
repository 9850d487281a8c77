/** How the arena's ladder is cut into rows of stages. */
import type { LadderEntry } from '#game/model/arena/ClassicArenaState';

/** By slot; nothing stands for the player, who is in exactly one row. */
export type LadderRow = readonly (LadderEntry | null)[];

/**
 * The first row has the best one on the stage above the two others; then they come in pairs. A player without a rank is
 * the last.
 */
export function ladderRows(ladder: readonly LadderEntry[], ownRank: number): LadderRow[] {
  const place = ownRank > 0 ? ladder.findIndex(({ rank }) => rank > ownRank) : -1;
  const entries = ladder.toSpliced(place < 0 ? ladder.length : place, 0, null as never) as LadderRow;
  const [best = null, ...others] = entries;
  if (entries.length < 3) return [entries];
  const rows: LadderRow[] = [[...others.slice(0, 2), best]];
  for (let i = 2; i < others.length; i += 2) rows.push(others.slice(i, i + 2));
  return rows;
}
