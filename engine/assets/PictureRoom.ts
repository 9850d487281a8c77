/**
 * How much memory pictures take. One that nobody shows any more stays while there is room, since players come back to where they
 * were; then the one that was shown longest ago goes first.
 */
import type { PictureSheet } from './PictureSheet.ts';

const MEGABYTE = 1e6;
/** Megabytes; a full-screen painting takes ten. Browsers that don't tell the phone's memory run on larger phones. */
const [USUAL, SMALL] = [124, 64];
/** In gigabytes, as browsers round it. */
const SMALL_PHONE = 2;

/** Milliseconds: what has just come is on its way to a node, and one that is put elsewhere takes its picture along. */
const SETTLED = 200;

interface Place {
  readonly free: () => void;
  /** When it came or was let go, by the page's clock. */
  readonly since: number;
}

export class PictureRoom {
  /** In megabytes. Pictures that are shown stay in any case. */
  limit = isSmallPhone() ? SMALL : USUAL;

  private taken = 0;
  /** What is in memory; the one that was let go last stands at the end. */
  private readonly places = new Map<PictureSheet, Place>();
  private timer: ReturnType<typeof setTimeout> | undefined;

  enter(sheet: PictureSheet, free: () => void): void {
    this.taken += sheet.bytes;
    const settle = () => {
      this.places.delete(sheet);
      this.places.set(sheet, { free, since: performance.now() });
    };
    settle();
    this.makeRoom();
    sheet.onUnused = () => {
      settle();
      this.timer ??= setTimeout(() => this.makeRoom(), SETTLED);
    };
  }

  leave(sheet: PictureSheet): void {
    if (this.places.delete(sheet)) this.taken -= sheet.bytes;
  }

  get isFull(): boolean {
    return this.taken > this.limit * MEGABYTE;
  }

  private makeRoom(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    for (const [sheet, { free, since }] of this.places) {
      if (!this.isFull) return;
      if (sheet.used) continue;
      if (performance.now() - since >= SETTLED) free();
      else this.timer ??= setTimeout(() => this.makeRoom(), SETTLED);
    }
  }
}

function isSmallPhone(): boolean {
  const { deviceMemory } = (globalThis.navigator ?? {}) as { deviceMemory?: number };
  return deviceMemory !== undefined && deviceMemory <= SMALL_PHONE;
}
