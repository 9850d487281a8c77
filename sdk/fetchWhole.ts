/** Brings a script into the browser's cache and looks whether it has come whole, since modules run without a word. */
import { checksum, EMPTY } from './checksum.ts';

/** Milliseconds without a single byte. */
const PATIENCE = 15_000;
/** Of the next try for a file that was given up: each waits twice as long as the last one. */
const patience = new Map<string, number>();
const LONGEST = 8 * PATIENCE;

/** Throws when the file does not come, or comes damaged. A damaged one in the cache is replaced. */
export async function fetchWhole(address: string, sum: number | undefined): Promise<void> {
  const isWhole = async (cache: RequestCache) => (await sumOf(address, cache)) === (sum ?? EMPTY);
  // A line that breaks once is no reason to ask the player.
  const isThere = () =>
    isWhole('default').catch(error => {
      if (error instanceof TypeError) return false;
      throw error;
    });
  if (sum === undefined || (await isThere()) || (await isWhole('reload'))) return;
  throw new Error(`${address} is damaged`);
}

async function sumOf(address: string, cache: RequestCache): Promise<number> {
  const breaker = new AbortController();
  let timer = 0;
  const time = patience.get(address) ?? PATIENCE;
  const giveUp = () => {
    patience.set(address, Math.min(2 * time, LONGEST));
    breaker.abort();
  };
  const wait = () => {
    clearTimeout(timer);
    timer = window.setTimeout(giveUp, time);
  };
  wait();
  try {
    const { body, ok } = await fetch(address, { cache, signal: breaker.signal });
    const reader = ok ? body?.getReader() : undefined;
    if (!reader) throw new Error(`${address} does not come`);
    let sum = EMPTY;
    for (let piece = await reader.read(); piece.value; piece = await reader.read()) {
      sum = checksum(piece.value, sum);
      wait();
    }
    return sum;
  } finally {
    clearTimeout(timer);
  }
}
