/** The game as players get it, in a browser and with a world of its own: for benchmarks. */
import { type GameServer, startServer } from '../server/GameServer.ts';
import { openBrowser } from './browser.ts';
import { buildClient } from './buildClient.ts';
import { GamePage } from './GamePage.ts';
import { privateFolder } from './privateServer.ts';

let build: Promise<string> | undefined;

/** All benchmarks of a run play the same build. */
export async function startBuiltServer(): Promise<GameServer> {
  build ??= (async () => {
    const output = privateFolder();
    await buildClient({ output });
    return output;
  })();
  return startServer({ root: await build, log: () => {} });
}

/** `query` is what follows the `?` of the page's address; `line` is in megabits a second. */
export async function inBuiltGame<Result>(
  { query, line = 0, framesPerSecond = 0 }: { query: string; line?: number; framesPerSecond?: number },
  play: (game: GamePage) => Promise<Result>,
): Promise<Result> {
  const server = await startBuiltServer();
  const browser = await openBrowser();
  try {
    const options = { megabits: line, framesPerSecond, counts: true };
    return await play(await GamePage.open(browser, server.address, query, {}, options));
  } finally {
    await browser.close();
    await server.close();
  }
}
