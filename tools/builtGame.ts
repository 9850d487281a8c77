/** The game as players get it, in a browser and with a world of its own: for benchmarks. */
import { openBrowser } from './browser.ts';
import { type CardCounts, cardCounts } from './CardCounter.ts';
import { GamePage } from './GamePage.ts';
import { startPrivateServer } from './privateServer.ts';

/** `query` is what follows the `?` of the page's address; `line` is in megabits a second. */
export async function inBuiltGame<Result>(
  { query, line = 0, framesPerSecond = 0 }: { query: string; line?: number; framesPerSecond?: number },
  play: (game: GamePage) => Promise<Result>,
): Promise<Result> {
  const server = await startPrivateServer({ minify: true });
  const browser = await openBrowser();
  try {
    const options = { megabits: line, framesPerSecond, counts: true };
    return await play(await GamePage.open(browser, server.address, query, {}, options));
  } finally {
    await browser.close();
    await server.close();
  }
}

/** What the graphics card was given while the player looked on for so many seconds. */
export async function givenWithin(
  game: GamePage,
  seconds: number,
): Promise<Pick<CardCounts, 'sent' | 'frames'>> {
  const before = await cardCounts(game.page);
  await game.page.waitForTimeout(seconds * 1000);
  const after = await cardCounts(game.page);
  return { sent: after.sent - before.sent, frames: after.frames - before.frames };
}
