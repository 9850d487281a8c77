/**
 * What a lost download means, for the page, its scripts and all files of the game: it is asked for again by itself, as long as there is
 * hope. Whoever gets an error from here has a reason to ask the player.
 */

/** The line has broken, or nothing more comes over it: in a moment it may. */
export class LostOnLine extends Error {}
/** Asking again would change nothing. */
export class Refused extends Error {}

/** Milliseconds from the first try for which there is hope. */
const HOPE = 30_000;
/** Until the second try; the pause doubles with each. */
const PAUSE = 500;

/**
 * Loads something until it is there. `load` fetches and reads it: what comes but can't be read was damaged on its way, and the browser may
 * keep it, so that it is fetched once more past that (`fresh`).
 */
export async function bring<Value>(load: (fresh: boolean) => Promise<Value>): Promise<Value> {
  const end = performance.now() + HOPE;
  let pause = PAUSE;
  let fresh = false;
  for (;;) {
    try {
      return await load(fresh);
    } catch (error) {
      const isLost = error instanceof LostOnLine;
      if (isLost && performance.now() + pause <= end) {
        await new Promise(done => setTimeout(done, pause));
        pause *= 2;
      } else if (isLost || fresh || error instanceof Refused) throw error;
      else fresh = true;
    }
  }
}

/** Milliseconds without a single byte, after which a file counts as lost. */
const PATIENCE = 15_000;
/** With files that were lost so; each try waits twice as long as the last one. */
const patience = new Map<string, number>();
const LONGEST = 8 * PATIENCE;

const running = new Set<AbortController>();

/** A single try. */
export async function fetchFile(address: string, options: RequestInit = {}): Promise<Uint8Array> {
  const breaker = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const time = patience.get(address) ?? PATIENCE;
  const giveUp = () => {
    patience.set(address, Math.min(2 * time, LONGEST));
    breaker.abort();
  };
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(giveUp, time);
  };
  running.add(breaker);
  wait();
  try {
    const response = await fetch(address, { ...options, signal: breaker.signal });
    const { ok, status } = response;
    // A server that is overwhelmed, or begins anew.
    if (status >= 500) throw new LostOnLine(`the server answered ${status}`);
    if (!ok) throw new Refused(`the server answered ${status}`);
    return await readAll(response, wait);
  } catch (error) {
    if (error instanceof LostOnLine || error instanceof Refused) throw error;
    if (!running.has(breaker)) throw new Refused('nobody waits for it any more');
    const reason = breaker.signal.aborted ? 'nothing more of it came' : String(error);
    throw new LostOnLine(reason, { cause: error });
  } finally {
    clearTimeout(timer);
    running.delete(breaker);
  }
}

/** Lets go of all that is on its way. */
export function dropFetches(): void {
  const dropped = [...running];
  running.clear();
  for (const breaker of dropped) breaker.abort();
}

async function readAll({ body }: Response, onPiece: () => void): Promise<Uint8Array> {
  const pieces: Uint8Array[] = [];
  const reader = body?.getReader();
  for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
    pieces.push(piece.value);
    onPiece();
  }
  return joined(pieces);
}

/** One behind the other. */
export function joined(pieces: readonly Uint8Array[]): Uint8Array {
  const bytes = new Uint8Array(pieces.reduce((sum, { length }) => sum + length, 0));
  let position = 0;
  for (const piece of pieces) {
    bytes.set(piece, position);
    position += piece.length;
  }
  return bytes;
}
