/** The stage in a real browser: screens of different sizes, fingers, the keyboard and the graphics card. */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { openBrowser, openScript } from '../../tools/browser.ts';
import { cardCounts } from '../../tools/CardCounter.ts';
import type * as stagePage from './stagePage.ts';

/**
 * The type of the page's globals, where openScript leaves the exports of stagePage. Only types are
 * imported, so none of that browser code runs in the test.
 */
type Scripts = typeof globalThis & { page: typeof stagePage };

let browser: Browser;
let page: Page;

beforeAll(async () => {
  browser = await openBrowser();
});
// Each test opens its own page through open(), which overwrites this variable. A test that opens
// two must close the first itself.
afterEach(() => page.close());
afterAll(() => browser.close());

async function open(
  width: number,
  height: number,
  scaleMode: 'fixedWidth' | 'showAll' = 'fixedWidth',
  phone: BrowserContextOptions = {},
): Promise<void> {
  // The phone's settings come last, so they can replace the others, as the test with another user
  // agent does. The counts are what cardCounts reads later.
  const options = { viewport: { width, height }, hasTouch: true, deviceScaleFactor: 2, ...phone };
  page = await openScript(browser, 'tests/browser/stagePage.ts', options, { counts: true });
  await page.evaluate(mode => (globalThis as Scripts).page.open(mode), scaleMode);
}

const stageSize = () =>
  page.evaluate(() => {
    const { stage } = (globalThis as Scripts).page;
    return [stage.width, stage.height];
  });
/**
 * In pixels of the page, while stageSize is in points of the stage. Rounding is needed because the
 * scaled canvas seldom has whole sizes.
 */
const canvas = async () => {
  const box = await page.locator('canvas').boundingBox();
  return box && [box.x, box.y, box.width, box.height].map(Math.round);
};
const log = () => page.evaluate(() => (globalThis as Scripts).page.log);

/** A finger on the button (0) or the input (1). */
async function tap(index: number): Promise<void> {
  const { x, y } = await page.evaluate(i => (globalThis as Scripts).page.middleOf(i), index);
  await page.touchscreen.tap(x, y);
}

// The design is 750 by 1334. At fixed width a taller screen gets a taller stage: 844 * 750 / 390
// is about 1623. A screen of 768 by 1024 would leave only 1000 points of height, so there the
// whole design is shown: 750 * 1024 / 1334 is about 576 pixels wide, with 96 left over on each
// side.
test.each([
  [360, 640, 'fixedWidth', [750, 1334], [0, 0, 360, 640]],
  [390, 844, 'fixedWidth', [750, 1623], [0, 0, 390, 844]],
  [768, 1024, 'fixedWidth', [750, 1334], [96, 0, 576, 1024]],
  [768, 1024, 'showAll', [750, 1334], [96, 0, 576, 1024]],
] as const)(
  'on a screen of %i by %i (%s) the stage fits and a tap reaches a button',
  async (width, height, mode, size, place) => {
    await open(width, height, mode);
    expect(await stageSize()).toEqual(size);
    expect(await canvas()).toEqual(place);
    await tap(0);
    await expect.poll(log).toEqual(['tap']);
  },
);

test('a phone that is turned while the player types shows the whole design, and fills the screen again when it is turned back', async () => {
  await open(390, 844);
  await tap(1);
  // The real input must have the focus before the phone turns, since the test is about turning it
  // in the middle of typing.
  await page.locator('input:focus').waitFor();
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(stageSize).toEqual([750, 1334]);
  // The height decides now: 390 / 1334 * 750 is about 219 pixels, and half of the remaining 625
  // lies to the left.
  expect(await canvas()).toEqual([312, 0, 219, 390]);
  await page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(stageSize).toEqual([750, 1623]);
  await tap(0);
  await expect.poll(log).toEqual(['tap']);
});

test('the player types into a real input, which is there only meanwhile', async () => {
  await open(390, 844);
  expect(await page.locator('input').count()).toBe(0);
  await tap(1);
  await page.locator('input:focus').waitFor();
  // As Chinese input methods give it.
  await page.keyboard.insertText('云中');
  await page.keyboard.insertText('君赤霄');
  // The input takes four characters at most. The second insertion would make five, so the last one
  // is dropped, and the change event already carries the shortened text.
  await expect.poll(log).toEqual(['云中', '云中君赤']);
  expect(await page.locator('input').inputValue()).toBe('云中君赤');
  // One tap does two things: it ends the typing, which removes the real input, and it still
  // reaches the button.
  await tap(0);
  await expect.poll(() => page.locator('input').count()).toBe(0);
  expect(await log()).toEqual(['云中', '云中君赤', 'tap']);
});

/**
 * Waits for the stage to draw, then gives the screenshot as text. The tests compare two of these
 * with === and expect a boolean, so a failure doesn't print whole pictures.
 */
const look = async () => {
  await page.waitForTimeout(200);
  return (await page.locator('canvas').screenshot()).toString('base64');
};

test('after the graphics card was lost the stage looks as before', async () => {
  await open(360, 640);
  const before = await look();
  await page.evaluate(() => (globalThis as Scripts).page.loseGraphics());
  expect((await look()) === before).toBe(true);
  await tap(0);
  await expect.poll(log).toEqual(['tap']);
});

// The label that fills the room is removed at the end, so the stage holds the same nodes in both
// pictures and only the store of letters differs.
test('texts stay as they are when others have taken all the room for letters', async () => {
  await open(360, 640);
  const before = await look();
  await page.evaluate(() => (globalThis as Scripts).page.fillGlyphs());
  expect((await look()) === before).toBe(true);
});

/** Letters of the game come, after the first texts. */
function bringFont(letters: string): Promise<void> {
  const file = '@fontsource/ma-shan-zheng/files/ma-shan-zheng-latin-400-normal.woff2';
  const font = readFileSync(createRequire(import.meta.url).resolve(file), 'base64');
  // The font is read here and handed over as a data URL, because the page can't read files.
  // evaluate passes a single argument, hence the pair.
  return page.evaluate(([url, those]) => (globalThis as Scripts).page.bringFont(url, those), [
    `data:font/woff2;base64,${font}`,
    letters,
  ] as const);
}

// Two pages get the same texts and the same font in opposite order. One label is visible from the
// start; the other is only measured before the font comes and shown afterwards, so a width
// remembered from the old letters would put it in the wrong place.
test('texts that were written before the letters came look as those written after', async () => {
  const write = async () => {
    await page.evaluate(() => (globalThis as Scripts).page.write('VIP 12,800'));
    const width = await page.evaluate(() => (globalThis as Scripts).page.widthOfHidden());
    return [width, await look()];
  };
  await open(360, 640);
  const [widthBefore, before] = await write();
  await bringFont('VIP 0123456789,Lv.');
  await page.evaluate(() => (globalThis as Scripts).page.showHidden());
  const late = await look();
  // The second open() replaces the variable, and afterEach would then close only the newer page.
  await page.close();

  await open(360, 640);
  await bringFont('VIP 0123456789,Lv.');
  const [width, early] = await write();
  await page.evaluate(() => (globalThis as Scripts).page.showHidden());
  // Makes sure that the font changes both the look and the width. If it did nothing, the
  // comparison after this would pass without proving anything.
  expect([early === before, width === widthBefore]).toEqual([false, false]);
  expect((await look()) === late).toBe(true);
});

test('a text that was hidden has its letters already when it is shown', async () => {
  await open(360, 640);
  const empty = await look();
  const before = (await cardCounts(page)).sent;
  await page.evaluate(() => (globalThis as Scripts).page.hide());
  expect((await look()) === empty).toBe(true);
  // The count grows although the picture is the same: the hidden text has sent its letters. After
  // unveil() the picture changes and the count must not.
  const { sent } = await cardCounts(page);
  expect(sent).toBeGreaterThan(before);
  await page.evaluate(() => (globalThis as Scripts).page.unveil());
  expect((await look()) === empty).toBe(false);
  expect((await cardCounts(page)).sent).toBe(sent);
});

test('a text that was hidden while its letters came has them when it is shown', async () => {
  await open(360, 640);
  await page.evaluate(() => (globalThis as Scripts).page.hide());
  await look();
  // Taken after the hidden text has sent its first letters, so that growth from here on comes from
  // the new font.
  const before = (await cardCounts(page)).sent;
  await bringFont('藏龙卧虎');
  await look();
  const { sent } = await cardCounts(page);
  expect(sent).toBeGreaterThan(before);
  await page.evaluate(() => (globalThis as Scripts).page.unveil());
  await look();
  expect((await cardCounts(page)).sent).toBe(sent);
});

test('a new letter sends its own pixels to the graphics card, not all letters', async () => {
  await open(360, 640);
  await look();
  // Counted after the first texts have been drawn, so that the difference below belongs to the two
  // new characters alone.
  const { sent } = await cardCounts(page);
  await page.evaluate(() => (globalThis as Scripts).page.write('新字'));
  const before = await look();
  const more = (await cardCounts(page)).sent - sent;
  expect(more).toBeGreaterThan(0);
  expect(more).toBeLessThan(50_000);
  // What was sent in pieces looks like what is sent at once.
  await page.evaluate(() => (globalThis as Scripts).page.loseGraphics());
  expect((await look()) === before).toBe(true);
});

test('a large picture goes to the graphics card in small pieces, and is whole when it is shown', async () => {
  await open(360, 640);
  await look();
  await page.evaluate(() => (globalThis as Scripts).page.showLarge());
  const { piece, sent } = await cardCounts(page);
  // The sheet has 1200 * 900 pixels of four bytes, 4,320,000 in all. A row takes 4800 bytes, so a
  // piece under 300,000 holds at most 62 rows.
  expect(sent).toBeGreaterThan(4_000_000);
  expect(piece).toBeLessThan(300_000);
  const keptTwice = () => page.evaluate(() => (globalThis as Scripts).page.keptTwice());
  // Once the picture is on the graphics card, the page keeps no copy of its own. The loss below is
  // therefore the harder case: the picture has to be fetched again, in small pieces as before, and
  // its copy let go once more.
  expect(await keptTwice()).toBe(0);
  const before = await look();
  await page.evaluate(() => (globalThis as Scripts).page.loseGraphics());
  expect((await look()) === before).toBe(true);
  const again = await cardCounts(page);
  expect(again.sent - sent).toBeGreaterThan(4_000_000);
  expect(again.piece).toBeLessThan(300_000);
  expect(await keptTwice()).toBe(0);
});

test('a browser that would read the whole picture for each piece gets it at once', async () => {
  const userAgent = 'Mozilla/5.0 (Android 15; Mobile; rv:140.0) Gecko/140.0 Firefox/140.0';
  await open(360, 640, 'fixedWidth', { userAgent });
  await page.evaluate(() => (globalThis as Scripts).page.showLarge());
  const { piece, sent } = await cardCounts(page);
  expect(piece).toBe(1200 * 900 * 4);
  // The whole sheet went over as one piece, and less than twice its size was sent in all, so it
  // wasn't sent a second time.
  expect(sent).toBeLessThan(2 * piece);
});

test('what has moved, faded, changed and come back looks like what is new', async () => {
  await open(360, 640);
  const plain = await look();
  await page.evaluate(() => (globalThis as Scripts).page.animate());
  const after = await look();
  // Shows that the figures can be seen at all; otherwise two empty stages would count as equal at
  // the end.
  expect(after === plain).toBe(false);
  await page.evaluate(() => (globalThis as Scripts).page.showAnew());
  expect((await look()) === after).toBe(true);
});

test('a picture that was let go takes no room on the graphics card, and stops nothing', async () => {
  await open(360, 640);
  await look();
  const { held } = await cardCounts(page);
  const errors: Error[] = [];
  page.on('pageerror', error => errors.push(error));
  // Errors that the page only writes to its console count as well as those it throws. Both
  // listeners must be there before the pictures change.
  page.on('console', message => message.type() === 'error' && errors.push(new Error(message.text())));
  await page.evaluate(() => (globalThis as Scripts).page.replacePicture());
  // Only the last picture, 262,144 bytes, may be added. The one of 64 pixels would add 16,384 and
  // the one of 128 pixels 65,536 if they were still held.
  expect((await cardCounts(page)).held - held).toBe(256 * 256 * 4);
  expect(errors).toEqual([]);
});
