/**
 * Lets a few loads run at a time, the most urgent first. Those of a priority below 0 are for later: one runs at a time, and
 * begins only while nobody needs the line.
 */

export interface Urgency {
  /** May rise while the load waits. */
  priority: number;
}

export class LoadQueue {
  /** How many loads run at once. */
  limit = 4;
  /** Milliseconds without an urgent load until the line counts as free: a screen asks for its files one after another. */
  pause = 0;
  private running = 0;
  /** By the page's clock. */
  private freeFrom = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private readonly waiting: { readonly urgency: Urgency; readonly start: () => void }[] = [];

  /** Runs `task` when its turn comes; of equal priority, the one asked for first goes first. */
  async run<T>(urgency: Urgency, task: () => Promise<T>): Promise<T> {
    // A screen that opens may ask for what comes later before it asks for what it shows.
    if (urgency.priority < 0) this.rest();
    await new Promise<void>(start => {
      this.waiting.push({ urgency, start });
      this.letIn();
    });
    try {
      return await task();
    } finally {
      this.running--;
      if (urgency.priority >= 0) this.rest();
      this.letIn();
    }
  }

  private rest(): void {
    this.freeFrom = performance.now() + this.pause;
  }

  /** Starts whatever has its turn by now; whoever makes a waiting load more urgent calls it too. */
  letIn(): void {
    while (this.waiting.length > 0) {
      const top = Math.max(...this.waiting.map(({ urgency }) => urgency.priority));
      if (this.running >= (top < 0 ? 1 : this.limit)) return;
      const rest = top < 0 ? this.freeFrom - performance.now() : 0;
      if (rest > 0) {
        clearTimeout(this.timer);
        this.timer = setTimeout(() => this.letIn(), rest);
        return;
      }
      const index = this.waiting.findIndex(({ urgency }) => urgency.priority === top);
      this.running++;
      this.waiting.splice(index, 1)[0]?.start();
    }
  }
}
