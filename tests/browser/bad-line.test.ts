/**
 * A newcomer on a line as it is underground: 150 kB a second, half a second each way, and one file in twenty is lost. He comes to his first
 * fight without a question and with every picture, and each of his taps shows at once that it was taken.
 */
import { expect, test } from 'vitest';
import type { GameGlobal } from '#core/GameGlobal';
import type { DisplayNode } from '#engine';
import { BadLine } from '../../tools/BadLine.ts';
import { openBrowser } from '../../tools/browser.ts';
import { GamePage } from '../../tools/GamePage.ts';
import { playOn } from '../../tools/newcomer.ts';
import { startPrivateServer } from '../../tools/privateServer.ts';

declare const Main: { services: typeof GameGlobal } | undefined;

/** Milliseconds until a tap has to show that it was taken. */
const AT_ONCE = 500;
const PATIENCE = 180_000;

/** Runs in the page, and notes all that the player is asked. */
function listenForQuestions(): void {
  const questions = new Set<string>();
  Object.assign(globalThis, { questions });
  setInterval(() => {
    const viewer = typeof Main === 'undefined' ? undefined : Main.services.viewer;
    const retry = document.querySelector<HTMLElement>('#curtain button');
    const alert = viewer?.getView('ALERT_UI');
    if (alert) questions.add(alert.contentLab.text);
    if (retry && !retry.hidden) questions.add(document.querySelector('#curtain p')?.textContent ?? '');
  }, 200);
}

/** Runs in the page: whether the player sees that the game is at it, by a sign, a grey button or another window. */
function showsWork(before: string): boolean {
  const { stage, viewer } = (Main as NonNullable<typeof Main>).services;
  const hasSign = stage.children.some(child => 'playing' in child && child.visible);
  const nodes: DisplayNode[] = [stage];
  for (let node = nodes.pop(); node; node = nodes.pop()) {
    if (!node.visible) continue;
    if ('enabled' in node && node.filters) return true;
    nodes.push(...node.nodes);
  }
  return hasSign || String(viewer.topViewId()) !== before;
}

/** Runs in the page, whose time is that of the player: a busy machine hands a touch over late. */
const passed = (time: number) =>
  new Promise(resolve => setTimeout(() => requestAnimationFrame(resolve), time));
const topView = () => String((Main as NonNullable<typeof Main>).services.viewer.topViewId());
const isAsking = () => (Main as NonNullable<typeof Main>).services.socket.isAsking;
const isFighting = () => (Main?.services.viewer.getView('BATTLE_UI')?.screenMode ?? 'idle') !== 'idle';

test('a newcomer comes to his first fight', async () => {
  const server = await startPrivateServer({ minify: true });
  const line = await BadLine.open(server.address, { speed: 150_000, delay: 500, loss: 20 });
  const browser = await openBrowser();
  try {
    const game = await GamePage.open(browser, '');
    const { page } = game;
    await page.addInitScript(listenForQuestions);
    const services = new Set<unknown>();
    page.on('request', request => request.url().includes('/api/') && services.add(request));
    page.on('requestfinished', request => services.delete(request));
    page.on('requestfailed', request => services.delete(request));

    const silent: string[] = [];
    let before = '';
    game.onTouched = async () => {
      await page.evaluate(passed, AT_ONCE);
      const waits = services.size > 0 || (await page.evaluate(isAsking));
      if (waits && !(await page.evaluate(showsWork, before))) silent.push(before);
      before = await page.evaluate(topView);
    };
    await game.visit(line.address, 'user=underground');
    await game.untilComplete('LOGIN_UI');
    before = 'LOGIN_UI';
    await game.enter('MAIN_UI', PATIENCE);
    await game.untilComplete('MAIN_UI');
    await playOn(game, 3, () => page.evaluate(isFighting));
    await game.untilComplete('BATTLE_UI');
    expect(await page.evaluate(isFighting)).toBe(true);
    expect(line.lost.length).toBeGreaterThan(2);
    expect([await page.evaluate('[...questions]'), silent]).toEqual([[], []]);
  } finally {
    await browser.close();
    line.close();
    await server.close();
  }
});
