/** What players load before a window stands, with nothing in the browser's cache: for benchmarks. */
import { inBuiltGame } from './builtGame.ts';
import type { GamePage } from './GamePage.ts';

/** Megabits a second. On a quicker line, what may come later would be there as well. */
const LINE = 6;
const FRAMES = 12;

/** In megabytes, compressed as it comes. `play` leads to the window. */
export function downloadedUntil(
  id: string,
  query: string,
  play?: (game: GamePage) => Promise<void>,
): Promise<number> {
  return inBuiltGame({ query, line: LINE, framesPerSecond: FRAMES }, async game => {
    await play?.(game);
    await game.untilComplete(id);
    return game.downloaded / 1e6;
  });
}
