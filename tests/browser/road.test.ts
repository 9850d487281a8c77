/** The built game against the local server, played by taps in a real browser. */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { GameGlobal } from '#core/GameGlobal';
import type { GameServer } from '../../server/GameServer.ts';
import { openBrowser } from '../../tools/browser.ts';
import { buildClient } from '../../tools/buildClient.ts';
import { GamePage } from '../../tools/GamePage.ts';
import { PAGE } from '../../tools/page.ts';
import { privateFolder, startPrivateServer } from '../../tools/privateServer.ts';

/**
 * Exists only for the type checker. The functions given to evaluate run in the page, where the
 * game's own script provides Main.
 */
declare const Main: { services: typeof GameGlobal };

/** Bytes. */
const FIRST_DOWNLOAD = 1024 * 1024;

/**
 * All tests share this folder, and two of them change it. One halves a script and puts it back;
 * the last builds another version into it and leaves that there, so tests that need the first
 * build must come before it.
 */
const output = privateFolder();
let browser: Browser;
let server: GameServer;

beforeAll(async () => {
  server = await startPrivateServer({ minify: true, output });
  server.switches.clock({ weekday: 3, time: '10:00' });
  browser = await openBrowser();
}, 120_000);
afterAll(async () => {
  // If beforeAll fails early, browser or server is still unset here, in spite of its type.
  await browser?.close();
  await server?.close();
});

test('a new player makes a role, and finds it again at the next visit', async () => {
  const first = await GamePage.open(browser, server.address, 'user=wanderer');
  await first.enter();
  expect(await first.isOpen('BATTLE_UI')).toBe(true);
  // Playwright sends this function to the page as source text, so it can use the page's globals
  // but no variable of the test. Both visits use it, and the same name means the role was kept on
  // the server's side.
  const roleName = () => Main.services.viewer.getView('MAIN_UI')?.contentGrp.nameLbl.text;
  const name = await first.page.evaluate(roleName);
  expect(name).toBeTruthy();
  await first.page.close();

  const second = await GamePage.open(browser, server.address, 'user=wanderer');
  await second.until('LOGIN_UI');
  await second.enter();
  expect(await second.page.evaluate(roleName)).toBe(name);
  await second.page.close();
});

test('the tabs lead to the main pages, and a lost connection comes back by itself', async () => {
  const game = await GamePage.open(browser, server.address, 'user=veteran');
  await game.enter();
  await game.tap('MAIN_BOTTOM_UI.tabBtn3');
  await game.until('BUILD_VIEW');
  await game.tap('MAIN_BOTTOM_UI.tabBtn0');
  await game.page.waitForFunction(() => !Main.services.viewer.isHidden('BATTLE_UI'));

  const connected = () => game.page.evaluate(() => Main.services.socket.isConnected());
  server.switches.leave();
  // The loss must be seen before the server comes back. Otherwise the next poll could be satisfied
  // by the old connection and would prove nothing about a new one.
  await expect.poll(connected).toBe(false);
  server.switches.comeBack();
  await expect.poll(connected, { timeout: 20_000 }).toBe(true);
  await game.tap('MAIN_BOTTOM_UI.tabBtn3');
  await game.until('BUILD_VIEW');
  await game.page.close();
});

test('little must be loaded before a player can log in', async () => {
  // Here the login window waits for the name of an account.
  const game = await GamePage.open(browser, server.address, 'platform=debug&debug=1', {}, { megabits: 6 });
  // What comes while he reads doesn't count.
  await game.untilComplete('LOGIN_UI');
  // The limit is 1,048,576 bytes, counted up to the moment the login window is complete.
  expect(game.downloaded).toBeLessThan(FIRST_DOWNLOAD);
  await game.page.close();
});

test('a script that the browser keeps damaged comes whole after one tap', async () => {
  const { initial } = JSON.parse(readFileSync(join(output, 'manifest.json'), 'utf8'));
  const script = join(output, initial[0]);
  const whole = readFileSync(script);
  // The whole script stays in memory while only its first half is on disk. An odd length does no
  // harm, since subarray drops the fraction.
  writeFileSync(script, whole.subarray(0, whole.length / 2));
  const page = await browser.newPage();
  await page.goto(server.address + PAGE);
  const retry = page.getByRole('button', { name: '重试' });
  await retry.waitFor();
  // The file must be whole again before the tap, which makes the page ask for it once more. The
  // test after this one uses the same folder too.
  writeFileSync(script, whole);
  await retry.click();
  // Main doesn't exist until the script has run, so each step of this question has to bear a
  // missing value.
  await page.waitForFunction('globalThis.Main?.services.viewer?.getView("LOGIN_UI")');
  await page.close();
});

test('a player who starts after a release arrives in the new game', async () => {
  const game = await GamePage.open(browser, server.address, 'user=veteran');
  // A player with a name comes there without a tap, and one too many would already be the start.
  await game.until('SELECT_SERVER_UI');
  await game.settle();
  // On the way here it may have been closed already.
  if (await game.isOpen('NOTICE_WIN')) await game.tap('NOTICE_WIN.closeBtn');
  const scripts = () => game.page.evaluate('[...document.scripts].map(({ src }) => src).join()');
  const before = await scripts();
  // The sources haven't changed since the first build, so the other minify setting is what makes
  // the scripts differ.
  await buildClient({ output, minify: false });
  await game.tap('SELECT_SERVER_UI.startBtn');
  // The tap may load the page anew, and for a while there is no Main; the optional steps let the
  // wait go on through that.
  await game.page.waitForFunction('globalThis.Main?.services.viewer?.getView("MAIN_UI")');
  expect(await scripts()).not.toBe(before);
  expect(game.page.url()).not.toContain('enter=');
  await game.page.close();
}, 120_000);
