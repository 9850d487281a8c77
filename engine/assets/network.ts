/** How files come from the network and become pictures. */
import type { PictureData } from './PictureSheet.ts';

/** Milliseconds without a single byte, after which a file counts as lost. */
const PATIENCE = 15_000;
/** With files that were lost so; each try waits twice as long as the last one. */
const patience = new Map<string, number>();
const LONGEST = 8 * PATIENCE;

const running = new Set<AbortController>();

/** `fresh` goes past what the browser keeps, and replaces it. */
export async function fetchFile(address: string, crossOrigin: string, fresh = false): Promise<Uint8Array> {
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
    const response = await fetch(address, {
      credentials: crossOrigin === 'use-credentials' ? 'include' : 'same-origin',
      cache: fresh ? 'reload' : 'default',
      signal: breaker.signal,
    });
    if (!response.ok) throw new Error(`the server answered ${response.status}`);
    return await readAll(response, wait);
  } catch (error) {
    throw breaker.signal.aborted ? new Error('nothing more of it came') : error;
  } finally {
    clearTimeout(timer);
    running.delete(breaker);
  }
}

/** Lets go of all that is on its way; it counts as lost. */
export function dropFetches(): void {
  for (const breaker of running) breaker.abort();
}

async function readAll({ body }: Response, onPiece: () => void): Promise<Uint8Array> {
  const pieces: Uint8Array[] = [];
  const reader = body?.getReader();
  for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
    pieces.push(piece.value);
    onPiece();
  }
  const bytes = new Uint8Array(pieces.reduce((sum, { length }) => sum + length, 0));
  let position = 0;
  for (const piece of pieces) {
    bytes.set(piece, position);
    position += piece.length;
  }
  return bytes;
}

export function decodeImage(bytes: Uint8Array): Promise<PictureData> {
  return createImageBitmap(new Blob([bytes as Uint8Array<ArrayBuffer>]));
}
