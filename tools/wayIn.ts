/** How long players of a cheap telephone wait on their way into the game: for benchmarks. */
import type { GameGlobal } from '#core/GameGlobal';
import { startServer } from '../server/GameServer.ts';
import { openBrowser } from './browser.ts';
import { GamePage } from './GamePage.ts';

declare const Main: { services: typeof GameGlobal } | undefined;

/** Most players have one like this: its processor is six times slower than that of a computer. */
export const PHONE = { slowdown: 6, megabits: 4, latency: 80, framesPerSecond: 0 };
export const PHONE_SCREEN = { deviceScaleFactor: 2 };

/** Milliseconds for which the player looks at the first window before the first tap. */
const LOOK = 3000;

export interface WayIn {
  /** Milliseconds from the address to the first window in which a tap does something. */
  readonly login: number;
  /** From the loading screen to the main screen. */
  readonly loading: number;
}

/** Of somebody who was never here, and of the same player on the next visit. `root` holds a build. */
export async function waysIn(root: string): Promise<{ first: WayIn; next: WayIn }> {
  const server = await startServer({ root, log: () => {} });
  const browser = await openBrowser();
  try {
    const game = await GamePage.open(browser, '', '', PHONE_SCREEN, PHONE);
    await game.page.addInitScript(watch);
    const visit = async (): Promise<WayIn> => {
      await game.visit(server.address, 'user=wanderer');
      await game.page.waitForFunction('globalThis.moments?.login');
      await game.page.waitForTimeout(LOOK);
      await game.enter();
      const { login, loading, main } = (await game.page.evaluate('globalThis.moments')) as Moments;
      return { login, loading: main - loading };
    };
    const first = await visit();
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
  const look = () => {
    const viewer = typeof Main === 'undefined' ? undefined : Main.services.viewer;
    const isSeen = document.querySelector<HTMLElement>('#curtain')?.hidden;
    if (isSeen && viewer?.getView('LOGIN_UI')) moments.login ??= performance.now();
    if (viewer?.getView('LOADING_UI')) moments.loading ??= performance.now();
    if (viewer?.getView('MAIN_UI')) moments.main ??= performance.now();
    else setTimeout(look, 20);
  };
  look();
}
