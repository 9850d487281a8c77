/**
 * Pictures of all windows of the running game on sheets, to look at them side by side: `npm run sheets -- FOLDER`, with
 * the ids of windows behind the folder for these only. Options:
 *   --user NAME      the account, `veteran` if left out
 *   --size WxH       points of the phone's screen, 750x1334 if left out
 *   --notch          the phone has a notch, and a bar for gestures at its foot
 *   --every N        takes every Nth window only
 *   --tabs           also takes each further tab of the windows
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import sharp from 'sharp';
import type { ViewId } from '#core/const/ViewConst';
import type { GameGlobal } from '#core/GameGlobal';
import type { DisplayNode, TabBar } from '#engine';
import { startServer } from '../server/GameServer.ts';
import { samples } from '../tests/support/records/samples.ts';
import { openBrowser } from './browser.ts';
import { buildClient } from './buildClient.ts';
import { GamePage } from './GamePage.ts';

declare const Main: { services: typeof GameGlobal };

/** Points of one picture on its sheet, and how many stand side by side and below each other. */
const WIDTH = 450;
const COLUMNS = 3;
const ROWS = 2;
const CAPTION = 30;
/** Milliseconds that a busy machine may take for the last pictures. */
const LATE = 2000;
/** So many play at once, each in a world of its own. */
const PLAYERS = 3;

const {
  values: { user, size, notch, every, tabs },
  positionals: [folder = '.look/sheets', ...chosen],
} = parseArgs({
  allowPositionals: true,
  options: {
    user: { type: 'string', default: 'veteran' },
    size: { type: 'string', default: '750x1334' },
    notch: { type: 'boolean', default: false },
    every: { type: 'string', default: '1' },
    tabs: { type: 'boolean', default: false },
  },
});
const [width = 750, height = 1334] = size.split('x').map(Number);
const pictureHeight = Math.round((WIDTH * height) / width);

mkdirSync(folder, { recursive: true });
const root = mkdtempSync(join(tmpdir(), 'game-'));
process.once('exit', () => rmSync(root, { recursive: true, force: true }));
await buildClient({ output: root, minify: false });
const browser = await openBrowser();

const first = await enter();
const ids = (chosen.length > 0 ? chosen : await known(first)).filter((_, i) => i % Number(every) === 0);
const waiting = [...ids];
const pictures = new Map<string, Buffer>();
const others = Array.from({ length: Math.min(PLAYERS, Math.ceil(ids.length / 10)) - 1 }, enter);
await Promise.all([first, ...others].map(async game => takePictures(await game)));
await browser.close();

const taken = [...pictures.keys()].sort();
for (let i = 0; i * COLUMNS * ROWS < taken.length; i++) {
  await saveSheet(
    `${folder}/sheet-${String(i + 1).padStart(2, '0')}.png`,
    taken.slice(i * COLUMNS * ROWS, (i + 1) * COLUMNS * ROWS),
  );
}
console.log(
  `${taken.length} windows in ${folder}; did not open: ${ids.filter(id => !pictures.has(id)).join(' ')}`,
);
process.exit();

async function enter(): Promise<GamePage> {
  const server = await startServer({ root, log: () => {} });
  const game = await GamePage.open(
    browser,
    server.address,
    `user=${user}`,
    {
      viewport: { width: WIDTH, height: pictureHeight },
    },
    { framesPerSecond: 5, notch },
  );
  await game.until('LOGIN_UI');
  await game.settle();
  await game.enter();
  await game.settle();
  return game;
}

/** Windows that lie above the main screen, by their names. */
function known({ page }: GamePage): Promise<string[]> {
  return page.evaluate(() => {
    const { viewer } = Main.services;
    const registry = (viewer as unknown as { registry: Map<string, unknown> }).registry;
    return [...registry.keys()].filter(id => !viewer.getView(id as never)).sort();
  });
}

async function takePictures(game: GamePage): Promise<void> {
  let current = game;
  for (let id = waiting.shift(); id; id = waiting.shift()) {
    try {
      await takePicture(current, id);
    } catch (error) {
      // Some windows leave the game altogether.
      console.error(id, String(error).split('\n')[0]);
      await current.page.close();
      current = await enter();
    }
  }
}

async function takePicture(game: GamePage, id: string): Promise<void> {
  const { page } = game;
  await game.show(id, samples[id as ViewId]);
  await game.settle();
  if (await game.isOpen(id)) {
    // A picture that never comes is seen on the sheet.
    await Promise.race([game.untilComplete(id).catch(() => {}), page.waitForTimeout(LATE)]);
    await keepPicture(game, id);
  }
  for (let tab = 1; tabs && (await chooseTab(game, id, tab)); tab++) {
    await game.settle();
    await keepPicture(game, `${id}.${tab + 1}`);
  }
  await page.evaluate(() => Main.services.viewer.closeAll());
  await page.waitForTimeout(200);
  if (!(await game.isOpen('MAIN_BOTTOM_UI'))) throw new Error('has left the main screen');
}

async function keepPicture({ page }: GamePage, name: string): Promise<void> {
  const picture = await page.evaluate(() => {
    const { stage } = Main.services;
    stage.needsDrawing = true;
    stage.runFrame();
    return document.querySelector('canvas')?.toDataURL('image/jpeg', 0.92) ?? '';
  });
  pictures.set(name, Buffer.from(picture.slice(picture.indexOf(',') + 1), 'base64'));
  writeFileSync(`${folder}/${name}.jpg`, pictures.get(name) as Buffer);
}

/** Shows what the window's first tab bar has at this place, if it has so many tabs. */
function chooseTab({ page }: GamePage, id: string, tab: number): Promise<boolean> {
  return page.evaluate(
    ([view, index]) => {
      const nodes: DisplayNode[] = [Main.services.viewer.getView(view as never) as never];
      for (let node = nodes.shift(); node; node = nodes.shift()) {
        const bar = node as TabBar;
        // Only bars of tabs can have a stack of pages.
        if ('stack' in bar && bar.visible) {
          if (bar.items.length <= index) return false;
          bar.selectedIndex = index;
          bar.emit('change');
          return true;
        }
        nodes.push(...node.nodes);
      }
      return false;
    },
    [id, tab] as const,
  );
}

function saveSheet(path: string, names: readonly string[]): Promise<unknown> {
  const cell = pictureHeight + CAPTION;
  const placed = names.flatMap((id, i) => {
    const left = (i % COLUMNS) * WIDTH;
    const top = Math.floor(i / COLUMNS) * cell;
    const caption = `<svg width="${WIDTH}" height="${CAPTION}"><text x="6" y="22" font-size="20" fill="#fff">${id}</text></svg>`;
    return [
      { input: Buffer.from(caption), left, top },
      { input: pictures.get(id) as Buffer, left, top: top + CAPTION },
    ];
  });
  return sharp({
    create: { width: WIDTH * COLUMNS, height: cell * ROWS, channels: 3, background: '#222' },
  })
    .composite(placed)
    .png()
    .toFile(path);
}
