/** The game as players get it, in a browser and with a world of its own: for benchmarks. */
import { type GameServer, startServer } from '../server/GameServer.ts';
import { openBrowser } from './browser.ts';
import { buildClient } from './buildClient.ts';
import { GamePage } from './GamePage.ts';
import { privateFolder } from './privateServer.ts';

/** Where the processes of a run find the build that they all play. */
const FOLDER = 'BUILT_GAME';

export async function builtFolder(): Promise<string> {
  const known = process.env[FOLDER];
  if (known) return known;
  const output = privateFolder();
  await buildClient({ output });
  process.env[FOLDER] = output;
  return output;
}

export async function startBuiltServer(root?: string): Promise<GameServer> {
  return startServer({ root: root ?? (await builtFolder()), log: () => {} });
}

interface PlayOptions {
  /** What follows the `?` of the page's address. */
  query: string;
  /** The folder of another build. */
  root?: string | undefined;
  /** Megabits a second. */
  line?: number;
  framesPerSecond?: number;
  slowdown?: number;
}

export async function inBuiltGame<Result>(
  { query, root, line = 0, framesPerSecond = 0, slowdown = 1 }: PlayOptions,
  play: (game: GamePage) => Promise<Result>,
): Promise<Result> {
  const server = await startBuiltServer(root);
  const browser = await openBrowser();
  try {
    const options = { megabits: line, framesPerSecond, slowdown, counts: true };
    return await play(await GamePage.open(browser, server.address, query, {}, options));
  } finally {
    await browser.close();
    await server.close();
  }
}
