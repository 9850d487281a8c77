/** Picks the moments of a display at which the game has a frame: fast displays are held back to the frame rate. */

/** A display's beat trembles; a moment that comes this early (ms) is on time. */
const TREMBLE = 2;

export class FramePacer {
  private next = 0;

  /** `now` is the time of this moment in ms; asked once for each. */
  isDue(now: number, frameRate: number): boolean {
    if (now < this.next - TREMBLE) return false;
    this.next = Math.max(this.next + 1000 / frameRate, now);
    return true;
  }
}
