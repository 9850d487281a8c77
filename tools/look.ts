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
 *   --stay           stays open, and takes the pictures anew whenever something is saved. A skin takes a few seconds, since the page
 *                    stays as well; what the server runs on, messages among it, needs a new start
 * Without a window it shows what the taps lead to.
 */
import { mkdirSync, readFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import type { ViewId } from '#core/const/ViewConst';
import type { GameGlobal } from '#core/GameGlobal';
import type { themes } from '#engine';
import { picturesOf } from '../art/ArtIndex.ts';
import { throwSwitch } from '../server/world/TestSwitches.ts';
import { samples } from '../tests/support/records/samples.ts';
import { openBrowser } from './browser.ts';
import { buildClient } from './buildClient.ts';
import { GamePage } from './GamePage.ts';
import { privateFolder, startPrivateServer } from './privateServer.ts';
import { savedFiles } from './savedFiles.ts';
import { buildSkins } from './skins/buildSkins.ts';

declare const Main: { services: typeof GameGlobal; themes: typeof themes };

/** What players download is made of it. */
const SOURCES = ['skins', 'src', 'engine', 'rules', 'data', 'art', 'sdk'];

const {
  values: { user, args, tap, then, size, notch, state, query, clock, stay },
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
    stay: { type: 'boolean', default: false },
  },
});

mkdirSync('.look', { recursive: true });
const output = privateFolder();
const server = await startPrivateServer({ minify: false, output });
if (clock) throwSwitch(server.switches, 'clock', new URLSearchParams(clock));
const browser = await openBrowser();
let game = await enter();
await savePictures();
if (stay) {
  console.log('Waiting for changes ...');
  for await (const files of savedFiles(SOURCES)) {
    try {
      if (ids.length > 0 && files.every(file => file.startsWith('skins/'))) await wearSkins();
      else {
        await buildClient({ output, minify: false });
        await game.page.close();
        game = await enter();
      }
      await savePictures();
    } catch (error) {
      // The next change may mend it.
      console.error(error instanceof Error ? error.message : error);
    }
  }
}
await browser.close();
await server.close();

/** The game with the player in it, after the taps. */
async function enter(): Promise<GamePage> {
  const [width = 750, height = 1334] = size.split('x').map(Number);
  const options = {
    viewport: { width, height },
    // Small screens are shown as finely as phones do.
    deviceScaleFactor: width < 500 ? 2 : 1,
  };
  const page = await GamePage.open(browser, server.address, `user=${user}&${query}`, options, { notch });
  await page.until('LOGIN_UI');
  await page.settle();
  // The windows of the login road are known before the game itself has come.
  const early = ids[0] !== undefined && (await page.knows(ids[0]));
  if (!early) await page.enter();
  else if (await page.isOpen('NOTICE_WIN')) await page.tap('NOTICE_WIN.closeBtn');
  for (const part of tap) await page.tapAndSettle(part);
  return page;
}

/** Windows that open from here on wear the skins as they are now. */
async function wearSkins(): Promise<void> {
  const read = (file: string) => JSON.parse(readFileSync(`.generated/${file}.json`, 'utf8'));
  await buildSkins({ pictures: picturesOf(read('art/index')) });
  for (const theme of ['start', 'game'])
    await game.page.evaluate(skins => Main.themes.add(skins), read(`themes/${theme}`));
}

async function savePictures(): Promise<void> {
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
}

async function save(name: string): Promise<void> {
  await game.settle();
  const path = `.look/${name}.png`;
  await game.page.screenshot({ path });
  console.log(path);
}
