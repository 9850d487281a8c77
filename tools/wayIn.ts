/** How long players of a cheap telephone wait on their way into the game: for benchmarks. */
import type { GameGlobal } from '#core/GameGlobal';
import { startServer } from '../server/GameServer.ts';
import { openBrowser } from './browser.ts';
import { builtFolder } from './builtGame.ts';
import { GamePage } from './GamePage.ts';
import { median } from './median.ts';
import { PHONE, PHONE_LINE } from './phone.ts';

declare const Main: { services: typeof GameGlobal } | undefined;

/** Milliseconds for which the player looks at the first window before the first tap. */
const LOOK = 3000;

const ROUNDS = 3;

/** Milliseconds of waiting: for the first window in which a tap does something, and from the loading screen to the main screen. */
type Waits = readonly [login: number, loading: number];

/**
 * For the first `visit` or the next, when the browser has the files. With the folder of an earlier build in `BEFORE`, half of its time
 * is the aim, taken in turns; else so many seconds, which want a machine that has nothing else to do.
 */
export async function measureWayIn(visit: 'first' | 'next', seconds: number) {
  const ours: number[] = [];
  const theirs: number[] = [];
  const { BEFORE } = process.env;
  const time = async (root: string) => (await waysIn(root))[visit].reduce((sum, wait) => sum + wait);
  while (ours.length < ROUNDS) {
    ours.push(await time(await builtFolder()));
    theirs.push(BEFORE ? (await time(BEFORE)) / 2 : seconds * 1000);
  }
  return { ours: median(ours), theirs: median(theirs) };
}

/** Of somebody who was never here, and of the same player on the next visit. `root` holds a build. */
async function waysIn(root: string): Promise<{ first: Waits; next: Waits }> {
  const server = await startServer({ root, log: () => {} });
  const browser = await openBrowser();
  try {
    const game = await GamePage.open(browser, '', '', { deviceScaleFactor: 2 }, { ...PHONE, ...PHONE_LINE });
    await game.page.addInitScript(watch);
    const visit = async (): Promise<Waits> => {
      await game.visit(server.address, 'user=wanderer');
      await game.page.waitForFunction('globalThis.moments?.login');
      await game.page.waitForTimeout(LOOK);
      await game.enter();
      await game.page.waitForFunction('globalThis.moments.main');
      const { login, loading, main } = (await game.page.evaluate('globalThis.moments')) as Moments;
      return [login, main - loading];
    };
    const first = await visit();
    // Nobody who comes back still has the game open.
    await game.page.goto('about:blank');
    return { first, next: await visit() };
  } finally {
    await browser.close();
    await server.close();
  }
}

interface Moments {
  login: number;
  loading: number;
  main: number;
}

/** Runs in the page, which notes by its own clock when players see what. */
function watch(): void {
  const moments: Partial<Moments> = {};
  Object.assign(globalThis, { moments });
  const seen = new Set<string>();
  /** Once it has been drawn: until then nobody can tap. */
  const note = (name: keyof Moments) => {
    if (seen.has(name)) return;
    seen.add(name);
    requestAnimationFrame(() => setTimeout(() => Object.assign(moments, { [name]: performance.now() })));
  };
  const look = () => {
    const viewer = typeof Main === 'undefined' ? undefined : Main.services.viewer;
    const isSeen = document.querySelector<HTMLElement>('#curtain')?.hidden;
    if (isSeen && viewer?.getView('LOGIN_UI')) note('login');
    if (viewer?.getView('LOADING_UI')) note('loading');
    if (viewer?.getView('MAIN_UI')) note('main');
    else setTimeout(look, 20);
  };
  look();
}
