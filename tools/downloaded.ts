/** What players load before a window stands, with nothing in the browser's cache: for benchmarks. */
import { openBrowser } from './browser.ts';
import { GamePage } from './GamePage.ts';
import { startPrivateServer } from './privateServer.ts';

/** On a quicker line, what may come later would be there as well. */
const LINE = { megabits: 6 };

/** In megabytes, compressed as it comes. `play` leads to the window. */
export async function downloadedUntil(
  id: string,
  query: string,
  play?: (game: GamePage) => Promise<void>,
): Promise<number> {
  const server = await startPrivateServer({ minify: true });
  const browser = await openBrowser();
  const game = await GamePage.open(browser, server.address, query, {}, LINE);
  await play?.(game);
  await game.untilComplete(id);
  const { downloaded } = game;
  await browser.close();
  await server.close();
  return downloaded / 1e6;
}
