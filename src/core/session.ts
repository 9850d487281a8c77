/** What controllers and models wait for. It ends when the player leaves the game, so that nothing of his happens to the next one. */
import { clock } from '#engine';

const timers = new Set<number>();

export const session = {
  /** As `clock.after`; `clock.cancel` ends it. */
  after(delay: number, callback: () => void, receiver?: unknown): number {
    for (const id of timers) if (!clock.isRunning(id)) timers.delete(id);
    const timer = clock.after(delay, callback, receiver);
    timers.add(timer);
    return timer;
  },

  end(): void {
    for (const timer of timers) clock.cancel(timer);
    timers.clear();
  },
};
