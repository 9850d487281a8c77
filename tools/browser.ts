/** Opens pages of our own in a real browser: for browser tests and benchmarks. */
import { execFileSync } from 'node:child_process';
import { build } from 'esbuild';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { SCRIPT } from './bundle.ts';
import { countCard } from './CardCounter.ts';

/** Machines without a graphics card draw with the processor. */
const FLAGS = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'];

export function openBrowser(): Promise<Browser> {
  const executablePath =
    process.env.CHROMIUM ?? execFileSync('sh', ['-c', 'command -v chromium'], { encoding: 'utf8' }).trim();
  return chromium.launch({ executablePath, args: FLAGS });
}

/** A page to which functions of ours can be sent. */
export async function openPage(browser: Browser, options: BrowserContextOptions): Promise<Page> {
  const page = await browser.newPage(options);
  page.on('pageerror', error => console.error(error));
  // Run by `npm run`, functions call this with their inner functions, to name them.
  await page.addInitScript('globalThis.__name = made => made');
  return page;
}

/** Makes a page that is about to load draw fewer frames, which leaves a machine without a graphics card time for others. */
export function drawSeldom(page: Page, framesPerSecond: number): Promise<void> {
  return page.addInitScript(pause => {
    const next = globalThis.requestAnimationFrame.bind(globalThis);
    globalThis.requestAnimationFrame = callback => {
      setTimeout(() => next(callback), pause);
      return 0;
    };
  }, 1000 / framesPerSecond) as Promise<unknown> as Promise<void>;
}

/**
 * A page that does nothing but run the module `entry`, whose exports the page finds as `globalThis.page`. With `counts`,
 * `cardCounts` tells what its graphics card was given.
 */
export async function openScript(
  browser: Browser,
  entry: string,
  options: BrowserContextOptions = {},
  { framesPerSecond, counts }: { framesPerSecond?: number; counts?: boolean } = {},
): Promise<Page> {
  const { outputFiles } = await build({
    ...SCRIPT,
    entryPoints: [entry],
    minify: true,
    format: 'iife',
    globalName: 'page',
    write: false,
  });
  const script = outputFiles[0]?.text ?? '';
  const page = await openPage(browser, options);
  if (framesPerSecond) await drawSeldom(page, framesPerSecond);
  if (counts) await countCard(page);
  // With these headers the browser's clock counts in microseconds.
  const headers = {
    'content-type': 'text/html; charset=utf-8',
    'cross-origin-opener-policy': 'same-origin',
    'cross-origin-embedder-policy': 'require-corp',
  };
  const body = `<!doctype html><body style="margin:0;height:100vh;background:#000"><script src="/script.js"></script>`;
  await page.route('https://game.test/**', route =>
    route.request().url().endsWith('.js')
      ? route.fulfill({ contentType: 'text/javascript; charset=utf-8', body: script })
      : route.fulfill({ headers, body }),
  );
  await page.goto('https://game.test/');
  return page;
}
