/** Plays the built game in a real browser, by its windows and their parts: for pictures and for browser tests. */
import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import type { GameGlobal } from '#core/GameGlobal';
import type { Models } from '#core/GameViewer';
import { SystemConst } from '#data/const/SystemConst';
import type { DisplayNode, Group, List } from '#engine';
import { drawSeldom, openPage } from './browser.ts';
import { countCard } from './CardCounter.ts';
import { PAGE } from './page.ts';

declare const Main: { services: typeof GameGlobal };

/** Milliseconds: a busy machine takes a while to start a game. */
const PATIENCE = 60_000;
/** Milliseconds for which a part has to stay where it is before it is tapped: more than a frame. */
const STEADY = 120;
const MOST_LOOKS = 8;
/** What the glass of a phone with a notch covers, as parts of its width. */
const NOTCH = { top: 44 / 375, bottom: 34 / 375 };

/** On the way into the game, what a player taps in each window, in turns. */
const ROAD = {
  NOTICE_WIN: ['closeBtn'],
  LOGIN_UI: ['startBtn'],
  SELECT_SERVER_UI: ['startBtn'],
  CREATE_DIALOG_UI: ['grp.skipBtn'],
  // Somebody may bear the name already.
  CREATE_ROLE_6_UI: ['createBtn', 'diceBtn'],
};

export class GamePage {
  readonly page: Page;
  /** Bytes that have come over the line, compressed as they were. */
  downloaded = 0;

  /** Hears of every touch. */
  onTouched: (() => Promise<void>) | null = null;

  /** Requests that have no answer yet. */
  private pending = 0;

  private constructor(page: Page) {
    this.page = page;
  }

  /**
   * `query` is what follows the `?` of the page's address, such as `user=veteran`. Few frames leave a machine without a
   * graphics card time for others; 0 draws all of them. `megabits` a second come over the line, or as many as can.
   * With `counts`, `cardCounts` tells what the graphics card was given, and the screen stays black. The processor is slowed down
   * `slowdown` times. With `notch`, the phone has one, and a bar for gestures at its foot. All pages of a `context` share the browser's cache.
   */
  static async open(
    browser: Browser,
    address: string,
    query = '',
    options: BrowserContextOptions = {},
    { framesPerSecond = 12, megabits = 0, latency = 40, counts = false, slowdown = 1, notch = false } = {},
  ): Promise<GamePage> {
    const page = await openPage(browser, {
      viewport: { width: 375, height: 667 },
      hasTouch: true,
      ...options,
    });
    page.setDefaultTimeout(PATIENCE);
    if (framesPerSecond) await drawSeldom(page, framesPerSecond);
    if (counts) await countCard(page, { paints: false });
    const game = new GamePage(page);
    page.on('request', () => game.pending++);
    page.on('requestfinished', () => game.pending--);
    page.on('requestfailed', () => game.pending--);
    page.on('requestfinished', async request => {
      // A page that closes takes its unfinished counts along.
      const sizes = await request.sizes().catch(() => null);
      // What the browser had already counts less than nothing.
      game.downloaded += Math.max(0, sizes?.responseBodySize ?? 0);
    });
    if (megabits) {
      const session = await page.context().newCDPSession(page);
      const downloadThroughput = (megabits * 1e6) / 8;
      const line = { offline: false, latency, downloadThroughput, uploadThroughput: downloadThroughput };
      await session.send('Network.emulateNetworkConditions', line);
    }
    if (slowdown > 1) {
      const session = await page.context().newCDPSession(page);
      await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    }
    if (notch) {
      const session = await page.context().newCDPSession(page);
      const width = page.viewportSize()?.width ?? 0;
      const insets = { top: Math.round(NOTCH.top * width), bottom: Math.round(NOTCH.bottom * width) };
      await session.send('Emulation.setSafeAreaInsetsOverride', { insets });
    }
    if (address) await game.visit(address, query);
    return game;
  }

  /** Without the address of a server, `open` leaves the page empty for it. */
  async visit(address: string, query = ''): Promise<void> {
    // A window that opens by itself would take the next tap.
    await this.page.goto(`${address}${PAGE}?quiet&${query}`);
    await this.page.waitForFunction('globalThis.Main?.services.stage');
  }

  isOpen(id: string): Promise<boolean> {
    return this.page.evaluate(view => Main.services.viewer.getView(view as never) !== undefined, id);
  }

  openWindows(): Promise<string[]> {
    return this.page.evaluate(() => Main.services.viewer.listViews().flatMap(({ viewId }) => viewId ?? []));
  }

  /** Whether the window is registered by now. */
  knows(id: string): Promise<boolean> {
    return this.page.evaluate(view => Main.services.viewer.getViewLayer(view as never) !== undefined, id);
  }

  /** Waits until the window is open. */
  async until(id: string): Promise<void> {
    await this.page.waitForFunction(view => Main.services.viewer?.getView(view as never) !== undefined, id);
  }

  /** Waits until the window is open, and no picture is missing that can be seen. */
  async untilComplete(id: string): Promise<void> {
    await this.until(id);
    await this.page.waitForFunction(() => {
      const nodes: DisplayNode[] = [Main.services.stage];
      for (let node = nodes.pop(); node; node = nodes.pop()) {
        const { picture, source } = node as unknown as { picture?: unknown; source?: unknown };
        if (!node.visible) continue;
        if (source && picture === null) return false;
        nodes.push(...node.nodes);
      }
      return true;
    });
  }

  /**
   * Opens a window by its id, as game code does. Functions do not reach the page; what they answer goes there, and is
   * answered there. A sample that asks the game's models is called there.
   */
  async show(id: string, args: readonly unknown[] | ((models: Models) => unknown) = []): Promise<void> {
    if (typeof args === 'function') {
      await this.page.evaluate(
        ([view, source, ids]) => {
          const { system, viewer } = Main.services;
          const models = Object.fromEntries(
            Object.entries(ids).map(([name, id]) => [name, system.getModel(id)]),
          );
          // biome-ignore lint/security/noGlobalEval: the text of a function of ours
          viewer.open(view as never, ...(globalThis.eval(`(${source})`)(models) as never));
        },
        [id, String(args), SystemConst.SYSTEM_ID] as const,
      );
      return;
    }
    const text = JSON.stringify(args, (_, value) =>
      typeof value === 'function' ? { $answer: value() ?? null } : value,
    );
    await this.page.evaluate(
      ([view, json = '[]']) => {
        const values = JSON.parse(json, (_, value) =>
          value?.$answer === undefined ? value : () => value.$answer,
        );
        Main.services.viewer.open(view as never, ...(values as never));
      },
      [id, text],
    );
  }

  close(id: string): Promise<void> {
    return this.page.evaluate(view => Main.services.viewer.close(view as never, true), id);
  }

  /** Puts a finger on a part of an open window, such as `SHOP_WIN.goodsList.2.buyBtn`; numbers count list cells and children. */
  async tap(path: string): Promise<void> {
    let point = await this.page.evaluate(place, path);
    // A window that has just come finds its height within the first frames; some things never stand still.
    for (let looks = 0; point && looks < MOST_LOOKS; looks++) {
      await this.page.waitForTimeout(STEADY);
      const before: Point = point;
      point = await this.page.evaluate(place, path);
      if (point?.x === before.x && point.y === before.y) break;
    }
    if (!point)
      throw new Error(`${path} is not on the screen; open are ${(await this.openWindows()).join(', ')}`);
    await this.touch(point);
  }

  /** In pixels of the page. */
  async touch({ x, y }: Point): Promise<void> {
    await this.page.touchscreen.tap(x, y);
    await this.onTouched?.();
  }

  /** Waits until no file has been on its way for a while, and what came with a short movement stands. */
  async settle(): Promise<void> {
    const end = Date.now() + 15_000;
    for (let quiet = 0; quiet < 4 && Date.now() < end; await this.page.waitForTimeout(200)) {
      quiet = this.pending > 0 ? 0 : quiet + 1;
    }
  }

  async tapAndSettle(path: string): Promise<void> {
    await this.tap(path);
    await this.settle();
  }

  /** Goes on from the first window to the main screen, or to an earlier one, and makes a role where there is none. */
  async enter(goal = 'MAIN_UI', patience = PATIENCE): Promise<void> {
    await this.page.waitForFunction(() => Main.services.viewer?.topViewId());
    const taps: Record<string, number> = {};
    for (let end = Date.now() + patience; Date.now() < end; await this.page.waitForTimeout(300)) {
      if (await this.isOpen(goal)) return;
      for (const [id, parts] of Object.entries(ROAD)) {
        if (!(await this.isOpen(id))) continue;
        if (id === goal) return;
        const turn = taps[id] ?? 0;
        taps[id] = turn + 1;
        await this.tap(`${id}.${parts[turn % parts.length]}`).catch(() => {});
      }
    }
    throw new Error('The road did not lead to the main screen');
  }
}

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Runs in the page: the middle of a part, in pixels of the page; nothing when it can't be seen. */
function place(path: string): Point | null {
  const [id, ...steps] = path.split('.');
  // This player looks before each tap.
  Main.services.viewer.guard.expect();
  let node = Main.services.viewer.getView(id as never) as DisplayNode | null | undefined;
  for (const step of steps) {
    if (!node) return null;
    node = /^\d+$/.test(step)
      ? ((node as List).cellAt?.(Number(step)) ?? (node as Group).childAt(Number(step)))
      : (node as unknown as Record<string, DisplayNode>)[step];
  }
  for (let above: DisplayNode | null | undefined = node; above; above = above.parent) {
    if (!above.visible) return null;
  }
  const canvas = document.querySelector('canvas');
  if (!node?.stage || !canvas) return null;
  const { x, y } = node.toStage(node.width / 2, node.height / 2);
  const box = canvas.getBoundingClientRect();
  const scale = box.width / node.stage.width;
  return { x: box.left + x * scale, y: box.top + y * scale };
}
