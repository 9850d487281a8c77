/**
 * Opens a window of the running game and saves a picture: `npm run look -- SERVER_LIST_WIN`. Options:
 *   --user NAME      the account, `veteran` if left out
 *   --args JSON      the opening arguments, else those of the sample beside its skin
 *   --tap PART       taps to make first, such as `MAIN_BOTTOM_UI.bagBtn`; may be given several times
 *   --size WxH       points of the phone's screen, 750x1334 if left out
 *   --state NAME     a state of the window's skin
 *   --query TEXT     more of the page's queries
 * Without a window it shows what the taps lead to.
 */
import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import type { GameGlobal } from '#core/GameGlobal';
import { samples } from '../tests/support/samples.ts';
import { openBrowser } from './browser.ts';
import { GamePage } from './GamePage.ts';
import { startPrivateServer } from './privateServer.ts';

declare const Main: { services: typeof GameGlobal };

const {
  values: { user, args, tap, size, state, query },
  positionals: [id],
} = parseArgs({
  allowPositionals: true,
  options: {
    user: { type: 'string', default: 'veteran' },
    args: { type: 'string' },
    tap: { type: 'string', multiple: true, default: [] },
    size: { type: 'string', default: '750x1334' },
    state: { type: 'string' },
    query: { type: 'string', default: '' },
  },
});

const server = await startPrivateServer({ minify: false });
const browser = await openBrowser();
const [width = 750, height = 1334] = size.split('x').map(Number);
const game = await GamePage.open(browser, server.address, `user=${user}&${query}`, {
  viewport: { width, height },
  // Small screens are shown as finely as phones do.
  deviceScaleFactor: width < 500 ? 2 : 1,
});
await game.until('LOGIN_UI');
// The windows of the login road are known before the game itself has come.
if (!id || !(await game.knows(id))) await game.enter();
for (const part of tap) {
  await game.tap(part);
  await game.page.waitForTimeout(500);
}
if (id) {
  await game.show(id, args ? JSON.parse(args) : (samples as Record<string, readonly unknown[]>)[id]);
  await game.until(id);
  if (state) {
    await game.page.evaluate(
      ([view, name]) => Object.assign(Main.services.viewer.getView(view as never) ?? {}, { state: name }),
      [id, state],
    );
  }
}
await game.page.waitForLoadState('networkidle');
await game.page.waitForTimeout(800);
mkdirSync('.look', { recursive: true });
const path = `.look/${id ?? 'screen'}.png`;
await game.page.screenshot({ path });
console.log(path);
await browser.close();
await server.close();
