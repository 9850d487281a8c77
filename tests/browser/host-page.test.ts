/*
 * Opens the written host page in a real browser and checks how it loads scripts, recovers lost
 * files, reloads, logs in and pays. One folder and one browser serve all tests, while openPage
 * makes a new page whose requests to game.test are answered from that folder or from the fixed
 * answers. Tests lose a file by setting lost and losses, read in asked what the page wanted from
 * the services, and see in steps which scripts ran. These shared variables go back to their
 * defaults after each test.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { openBrowser } from '../../tools/browser.ts';
import { PAGE, writePage } from '../../tools/page.ts';

const folder = mkdtempSync(join(tmpdir(), 'page-'));
/**
 * Each script leaves its name in steps. The list is made by shared.js, so that one has to run
 * first, and running it twice would wipe what came before. MainEntry is merely exported by
 * game.js, yet a test below looks for it as a global.
 */
const scripts = {
  'shared.js': 'globalThis.steps = ["shared"];',
  'main.js': `import './shared.js';
    steps.push('main');
    globalThis.Main = { async open(player) { steps.push('open ' + player.dataset.contentWidth); } };`,
  'game.js': `import './shared.js'; steps.push('game'); export class MainEntry {}`,
};

let browser: Browser;
let page: Page;
/** The file that does not come, and how often it doesn't. */
let lost = '';
/**
 * Infinity stays Infinity when it is counted down, so by default a lost file never comes. With 2
 * it fails twice and comes the third time.
 */
let losses = Number.POSITIVE_INFINITY;
/** What the publisher was asked. */
let asked: [service: string, data: unknown][] = [];

const answers: Record<string, unknown> = {
  review: { list: 'under-review,other' },
  login: { userId: 'li', token: 'signed', time: 1_700_000_000 },
  version: { version: '0.1.0' },
  pay: { paid: true },
};

async function openPage(query = ''): Promise<void> {
  page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.route('https://game.test/**', async route => {
    const request = route.request();
    // The path leaves out the query, so 'shared.js?2' is served from the same file as 'shared.js'.
    const path = new URL(request.url()).pathname.slice(1);
    // The name is compared first, so that requests for other files don't use up the losses.
    if (path === lost && losses-- > 0) await route.abort();
    else if (path.startsWith('api/')) {
      const service = path.slice('api/'.length);
      asked.push([service, request.postDataJSON()]);
      await route.fulfill({ json: answers[service] });
    } else await route.fulfill({ path: join(folder, path) });
  });
  await page.goto(`https://game.test/${PAGE}${query}`);
}

/** The page's scripts in the order in which they ran. */
const steps = () => page.evaluate('globalThis.steps');
/**
 * The whole list has to match, so this also shows that the game package has not run by itself.
 */
const opened = () => expect.poll(steps, { timeout: 20_000 }).toEqual(['shared', 'main', 'open 750']);
const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

beforeAll(async () => {
  for (const [file, text] of Object.entries(scripts)) writeFileSync(join(folder, file), text);
  await writePage(folder, {
    initial: ['shared.js'],
    main: 'main.js',
    game: 'game.js',
    package: ['shared.js', 'game.js'],
  });
  browser = await openBrowser();
});
// Without this a file lost in one test would be lost in the next one too.
afterEach(async () => {
  lost = '';
  losses = Number.POSITIVE_INFINITY;
  asked = [];
  await page.close();
});
afterAll(async () => {
  await browser.close();
  rmSync(folder, { recursive: true });
});

test('the scripts of the manifest run in their order, then the game opens behind the curtain', async () => {
  await openPage();
  await opened();
  expect(await page.isVisible('#curtain')).toBe(true);
  await page.evaluate('_page_.close()');
  expect(await page.isVisible('#curtain')).toBe(false);
  // After a restart of the game.
  await page.evaluate('_page_.progress(0.5)');
  expect(await page.isVisible('#curtain')).toBe(true);
});

const retryButton = () => page.getByRole('button', { name: '重试' });

/** The player waits for a better line before trying again. */
async function retry(): Promise<void> {
  // The button appears when the page has given up trying by itself, which takes a while.
  await retryButton().waitFor({ timeout: 50_000 });
  // This has to come before the press, or the new attempt would lose the file again.
  lost = '';
  await press('重试');
}

const FILES = [
  'manifest.json',
  'shared.js',
  'main.js',
  'sdk/boot.js',
  'sdk/sdk_init.js',
  'sdk/http_client.js',
];

test.each(FILES)('%s comes by itself when a bad line loses it', async file => {
  lost = file;
  // Two losses are few enough for the page to get over without asking the player.
  losses = 2;
  await openPage();
  await opened();
  expect(await retryButton().isVisible()).toBe(false);
});

test.each(['main.js', 'sdk/sdk_init.js'])(
  'when there is no hope for %s, a player can try again',
  async file => {
    // The losses stay endless here, so only the player's retry brings the file.
    lost = file;
    await openPage();
    await retry();
    await opened();
  },
  60_000,
);

test('the game package shares the modules of the main package, and a script runs once', async () => {
  await openPage();
  await opened();
  await page.evaluate('_page_.close()');
  // Loads the scripts of the game package one after the other, each when the one before has
  // reported back, and tells whether MainEntry can be found globally.
  const load = () =>
    page.evaluate(`(async () => {
      for (const script of _game_const_.versionScripts) {
        await new Promise(done => _base_func_.loadScriptFile(script, done));
      }
      return typeof MainEntry;
    })()`);
  // Lost only from here on, since the page has to open undisturbed first.
  lost = 'game.js';
  // Not awaited, because it can't finish before the retry is pressed below.
  const loading = load();
  await retry();
  expect(await loading).toBe('function');
  expect(await page.isVisible('#curtain')).toBe(false);
  await load();
  // After two loads 'shared' and 'game' are there once each: the package took the module that the
  // main package had already run, and the second load ran nothing.
  expect(await steps()).toEqual(['shared', 'main', 'open 750', 'game']);
});

test('a script runs also where the browser never asks again for a module that it has lost', async () => {
  await openPage();
  await opened();
  const [first] = (await page.evaluate('_game_const_.versionScripts')) as string[];
  // The page's own look at the file goes well.
  await page.route(`https://game.test/${first}`, route =>
    route.request().resourceType() === 'script' ? route.abort() : route.fallback(),
  );
  await page.evaluate(`new Promise(done => _base_func_.loadScriptFile('${first}', done))`);
  expect(await steps()).toContain('game');
});

test('after a restart the page is loaded anew only when there are newer scripts', async () => {
  await openPage();
  await opened();
  // A mark on the global object lasts until the page is loaded anew, and so tells whether that
  // happened.
  await page.evaluate('globalThis.stayed = true; _page_.reload()');
  await page.waitForResponse(/manifest/);
  // Leaves a wrong reload the time to happen, as there is nothing to wait for when the page stays.
  await page.waitForTimeout(100);
  expect(await page.evaluate('globalThis.stayed')).toBe(true);

  const manifest = join(folder, 'manifest.json');
  const before = readFileSync(manifest);
  // The new query alone makes the script a newer one, though its content is the same.
  writeFileSync(manifest, JSON.stringify({ initial: ['shared.js?2'], game: ['main.js'] }));
  await page.evaluate('_page_.reload()');
  await expect.poll(() => page.evaluate('globalThis.stayed')).toBeUndefined();
  // The folder is shared, so the tests after this one need the old manifest back.
  writeFileSync(manifest, before);
});

// ---- the app's stand-in

test('the app logs in, and lives on after a message that makes no sense', async () => {
  await openPage('?user=li');
  await opened();
  // '{' is broken JSON, sent once in each direction. If either side threw for good, the login
  // below would never be answered.
  await page.evaluate(`_app_command_.send('nonsense', '{'); _game_command_.receive('loginResult', '{')`);
  const login = await page.evaluate('new Promise(done => _base_func_.login(done))');
  expect(login).toEqual(answers.login);
  // The review list is asked for without a body while the page opens, hence null. The login
  // carries the user from the address.
  expect(asked).toEqual([
    ['review', null],
    ['login', { userId: 'li' }],
  ]);
  expect(await page.evaluate('_game_const_.sign')).toBe('signed');
});

test('after a logout the player names the next account, or comes back with the last one', async () => {
  await openPage();
  await opened();
  await page.evaluate('new Promise(done => _base_func_.login(done))');
  // Not awaited, since after a logout the login waits for the player to name an account.
  const next = page.evaluate('_base_func_.logout(); new Promise(done => _base_func_.login(done))');
  const name = page.getByPlaceholder('账号');
  // The field offers the id that the first login answered, as the address named no user.
  expect(await name.inputValue()).toBe('li');
  await name.fill('wang');
  await press('登录');
  await next;
  expect(asked.slice(1)).toEqual([
    ['login', {}],
    ['login', { userId: 'wang' }],
  ]);
});

test('an app under review runs the game restricted, and may bring its own pictures', async () => {
  // The package is one of the names in the review answer, 'under-review,other', and that is what
  // restricts the game.
  await openPage('?package=under-review&pictures');
  await expect.poll(() => page.evaluate('_game_const_.restricted')).toBe(true);
  await expect.poll(() => page.evaluate('_game_const_.backgroundUrl')).toMatch(/^data:image\/webp;base64,/);
  await expect.poll(() => page.evaluate('_game_const_.logoUrl')).toMatch(/^data:image\/webp;base64,/);
});

test('a payment is made only when the player agrees', async () => {
  await openPage();
  await opened();
  await page.evaluate('_page_.close()');
  const pay = () =>
    page.evaluate(
      `_base_func_.pay({ roleId: 7, itemId: 1, itemCfg: { price: 6, name: '月卡' }, params: 'a' })`,
    );
  // Forgets the requests from opening the page, so that nothing but payments can be in the list.
  asked = [];
  await pay();
  await press('取消');
  await pay();
  await press('支付');
  // One entry after two attempts: the cancelled one never reached the service. The price becomes
  // the money, and the params become the order's id.
  await expect.poll(() => asked).toEqual([['pay', expect.objectContaining({ order_id: 'a', money: 6 })]]);
});
