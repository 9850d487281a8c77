/**
 * Opens windows of the running game, one after the other, and saves a picture of each:
 * `npm run look -- SHOP_WIN BAG_WIN`. Options:
 *   --user NAME      the account, `veteran` if left out
 *   --args JSON      the opening arguments of the first window, else those of the sample beside its skin
 *   --tap PART       taps to make first, such as `MAIN_BOTTOM_UI.bagBtn`; may be given several times
 *   --then PART      taps to make before the picture of the last window is taken, such as `SHOP_WIN.chargeBtn`; likewise
 *   --size WxH       points of the phone's screen, 750x1334 if left out
 *   --notch          the phone has a notch, and a bar for gestures at its foot
 *   --state NAME     a state of the window's skin
 *   --query TEXT     more of the page's queries
 *   --clock QUERY    moves the server's clock first, as in `weekday=6&time=20:00`
 * Without a window it shows what the taps lead to.
 */
import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import type { ViewId } from '#core/const/ViewConst';
import type { GameGlobal } from '#core/GameGlobal';
import { throwSwitch } from '../server/world/TestSwitches.ts';
import { samples } from '../tests/support/records/samples.ts';
import { openBrowser } from './browser.ts';
import { GamePage } from './GamePage.ts';
import { startPrivateServer } from './privateServer.ts';

declare const Main: { services: typeof GameGlobal };

const {
  values: { user, args, tap, then, size, notch, state, query, clock },
  positionals: ids,
} = parseArgs({
  allowPositionals: true,
  options: {
    user: { type: 'string', default: 'veteran' },
    args: { type: 'string' },
    tap: { type: 'string', multiple: true, default: [] },
    // biome-ignore lint/suspicious/noThenProperty: the name of an option, on an object that nobody awaits
    then: { type: 'string', multiple: true, default: [] },
    size: { type: 'string', default: '750x1334' },
    notch: { type: 'boolean', default: false },
    state: { type: 'string' },
    query: { type: 'string', default: '' },
    clock: { type: 'string' },
  },
});

mkdirSync('.look', { recursive: true });
const server = await startPrivateServer({ minify: false });
if (clock) throwSwitch(server.switches, 'clock', new URLSearchParams(clock));
const browser = await openBrowser();
const [width = 750, height = 1334] = size.split('x').map(Number);
const options = {
  viewport: { width, height },
  // Small screens are shown as finely as phones do.
  deviceScaleFactor: width < 500 ? 2 : 1,
};
const game = await GamePage.open(browser, server.address, `user=${user}&${query}`, options, { notch });
await game.until('LOGIN_UI');
await game.settle();
// The windows of the login road are known before the game itself has come.
const early = ids[0] !== undefined && (await game.knows(ids[0]));
if (!early) await game.enter();
else if (await game.isOpen('NOTICE_WIN')) await game.tap('NOTICE_WIN.closeBtn');
for (const part of tap) await game.tapAndSettle(part);

for (const [i, id] of ids.entries()) {
  const own = i === 0 && args ? JSON.parse(args) : undefined;
  await game.show(id, own ?? samples[id as ViewId]);
  await game.settle();
  if (!(await game.isOpen(id))) {
    console.error(`${id} did not open`);
    process.exitCode = 1;
    continue;
  }
  if (i === ids.length - 1) for (const part of then) await game.tapAndSettle(part);
  if (state) {
    await game.page.evaluate(
      ([view, name]) => Object.assign(Main.services.viewer.getView(view as never) ?? {}, { state: name }),
      [id, state],
    );
  }
  await save(id);
  await game.close(id);
}
if (ids.length === 0) await save('screen');
await browser.close();
await server.close();

async function save(name: string): Promise<void> {
  await game.settle();
  const path = `.look/${name}.png`;
  await game.page.screenshot({ path });
  console.log(path);
}
