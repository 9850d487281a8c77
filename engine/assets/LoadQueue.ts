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
  private running = 0;
  private readonly waiting: { readonly urgency: Urgency; readonly start: () => void }[] = [];

  /** Runs `task` when its turn comes; of equal priority, the one asked for first goes first. */
  async run<T>(urgency: Urgency, task: () => Promise<T>): Promise<T> {
    if (this.hasRoom(urgency)) this.running++;
    else await new Promise<void>(start => this.waiting.push({ urgency, start }));
    try {
      return await task();
    } finally {
      this.passOn();
    }
  }

  private hasRoom({ priority }: Urgency): boolean {
    return this.running < (priority < 0 ? 1 : this.limit);
  }

  /** The place of a finished load goes to the next one. */
  private passOn(): void {
    this.running--;
    const top = Math.max(...this.waiting.map(w => w.urgency.priority));
    const index = this.waiting.findIndex(w => w.urgency.priority === top);
    const next = this.waiting[index];
    if (!next || !this.hasRoom(next.urgency)) return;
    this.waiting.splice(index, 1);
    this.running++;
    next.start();
  }
}
