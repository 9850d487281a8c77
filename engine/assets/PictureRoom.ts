/**
 * How much memory pictures take. One that nobody shows any more stays while there is room, since players come back to where they
 * were; then the one that was shown longest ago goes first.
 */
import type { PictureSheet } from './PictureSheet.ts';

const MEGABYTE = 1e6;
/** Megabytes; a full-screen painting takes ten. Browsers that don't tell the phone's memory run on larger phones. */
const [USUAL, SMALL] = [136, 64];
/** In gigabytes, as browsers round it. */
const SMALL_PHONE = 2;

/** Milliseconds in which a picture that has come finds its way to a node, and one that is put elsewhere takes its picture along. */
const SETTLED = 200;

interface Place {
  readonly free: () => void;
  /** Until then it is on its way to whoever asked for it, by the page's clock. */
  awaited: number;
}

export class PictureRoom {
  /** In megabytes. Pictures that are shown stay in any case. */
  limit = isSmallPhone() ? SMALL : USUAL;

  private taken = 0;
  /** What else is on the graphics card, and stays there. */
  private held = 0;
  /** What is in memory; the one that was let go last stands at the end. */
  private readonly places = new Map<PictureSheet, Place>();
  private timer: ReturnType<typeof setTimeout> | undefined;

  /**
   * Makes room before the picture goes to the graphics card. What the last window showed goes, too, or it would stand there beside
   * that of the next one.
   */
  enter(sheet: PictureSheet, free: () => void): void {
    this.taken += sheet.bytes;
    this.places.set(sheet, { free, awaited: 0 });
    this.await(sheet);
    this.makeRoom();
    sheet.onUnused = () => {
      this.places.delete(sheet);
      this.places.set(sheet, { free, awaited: 0 });
      this.timer ??= setTimeout(() => this.makeRoom(), SETTLED);
    };
  }

  /** Somebody is about to show it. */
  await(sheet: PictureSheet): void {
    const place = this.places.get(sheet);
    if (place) place.awaited = performance.now() + SETTLED;
  }

  leave(sheet: PictureSheet): void {
    if (this.places.delete(sheet)) this.taken -= sheet.bytes;
  }

  /** So many bytes are taken for good by what is no picture file. */
  hold(bytes: number): void {
    this.held += bytes;
  }

  get isFull(): boolean {
    return this.taken + this.held > this.limit * MEGABYTE;
  }

  private makeRoom(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    const now = performance.now();
    for (const [sheet, { free, awaited }] of this.places) {
      if (!this.isFull) return;
      if (sheet.used) continue;
      if (now >= awaited) free();
      else this.timer ??= setTimeout(() => this.makeRoom(), SETTLED);
    }
  }
}

function isSmallPhone(): boolean {
  const { deviceMemory } = (globalThis.navigator ?? {}) as { deviceMemory?: number };
  return deviceMemory !== undefined && deviceMemory <= SMALL_PHONE;
}
