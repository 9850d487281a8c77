/** The page and the phone that a test plays on, as far as the game reads them. */
import { vi } from 'vitest';
import type { GameSettings, SdkFunctions } from '#core/HostPage';
import { when } from './when.ts';

export interface PageOptions {
  /** The host's settings and functions. */
  settings?: GameSettings;
  sdk?: SdkFunctions;
  /** Of the page's address: `?debug=1`. */
  query?: string;
  /** What the device has kept; `blocked` forbids access, `full` takes nothing new. */
  storage?: Readonly<Record<string, string>> | 'blocked' | 'full';
  userAgent?: string;
  /** In pixels of the page. */
  screen?: { width: number; height: number };
  timeZone?: string;
  /** When the game starts, by its calendar. */
  now?: string;
  /** The first draws of `Math.random`; the others are the same in every run. */
  random?: readonly number[];
}

/** The engine's clock when the game starts: a page takes a while before it gets there. */
const LOADING_TIME = 5000;

/** What the file of the test draws when no page is open. */
let ownLuck: typeof Math.random | null = null;
/** To be called when the page closes. */
export function giveLuckBack(): void {
  Math.random = ownLuck ?? Math.random;
  ownLuck = null;
}

/** Opens the page and stops its clock. The answer is what the device keeps from now on. */
export function openPage({
  settings = {},
  sdk = {},
  query = '',
  storage = {},
  userAgent = 'Mozilla/5.0 (Linux; Android 14)',
  screen = { width: 375, height: 667 },
  timeZone,
  now = '2024-05-20T12:00:00',
  random = [],
}: PageOptions): Map<string, string> {
  if (timeZone) vi.stubEnv('TZ', timeZone);
  vi.useFakeTimers({
    now: when(now) - LOADING_TIME,
    toFake: ['Date', 'performance', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  });
  vi.advanceTimersByTime(LOADING_TIME);

  const kept = new Map(typeof storage === 'string' ? [] : Object.entries(storage));
  const page = {
    _game_const_: settings,
    _base_func_: sdk,
    location: new URL(`http://game.test/${query}`),
    navigator: { userAgent, language: 'zh-CN', maxTouchPoints: 5 },
    document: { hidden: false, getElementById: () => null },
    screen,
    localStorage: {
      getItem: (key: string) => allow(storage !== 'blocked') && (kept.get(key) ?? null),
      setItem: (key: string, text: string) => allow(typeof storage !== 'string') && kept.set(key, text),
    },
    // The start-up puts its own here.
    onerror: null,
    onunhandledrejection: null,
  };
  for (const [name, value] of Object.entries(page)) vi.stubGlobal(name, value);
  // A spy would remember each draw, and worlds make millions.
  ownLuck ??= Math.random;
  Math.random = draws(random);
  return kept;
}

function allow(allowed: boolean): boolean {
  if (!allowed) throw new DOMException('The device says no', 'QuotaExceededError');
  return true;
}

function draws(first: readonly number[]): () => number {
  const waiting = [...first];
  let seed = 1;
  return () => {
    seed = (seed * 48_271) % 0x7fffffff;
    return waiting.shift() ?? seed / 0x7fffffff;
  };
}
