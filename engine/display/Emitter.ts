/** Listener lists that stand changes while an event is being delivered. */

export interface Listener {
  readonly type: string;
  // biome-ignore lint/suspicious/noExplicitAny: a listener takes whatever its event carries
  readonly listener: (event: any) => void;
  readonly receiver: unknown;
}

interface Entry extends Listener {
  readonly once: boolean;
  active: boolean;
}

/**
 * A listener is unique by event type, function and receiver; adding it again changes nothing.
 * One added during a delivery hears the next event, one removed during a delivery is not called any more.
 */
export class Emitter {
  /** Lists are replaced, never changed, so a running delivery keeps its own. */
  private lists: Record<string, readonly Entry[]> | null = null;

  add(type: string, listener: Listener['listener'], receiver?: unknown, once = false): void {
    this.lists ??= {};
    const list = this.lists[type] ?? [];
    if (list.some(e => e.listener === listener && e.receiver === receiver)) return;
    this.lists[type] = [...list, { type, listener, receiver, once, active: true }];
  }

  remove(type: string, listener: Listener['listener'], receiver?: unknown): void {
    const entry = this.lists?.[type]?.find(e => e.listener === listener && e.receiver === receiver);
    if (entry) this.drop(entry);
  }

  removeAll(): void {
    for (const entry of this.all()) (entry as Entry).active = false;
    this.lists = null;
  }

  has(type: string): boolean {
    return this.lists?.[type] !== undefined;
  }

  all(): readonly Listener[] {
    return this.lists ? Object.values(this.lists).flat() : [];
  }

  /** Calls the listeners of `type` in the order they were added; one that throws does not stop the others. */
  deliver(type: string, event: unknown): void {
    const list = this.lists?.[type];
    if (!list) return;
    for (const entry of list) {
      if (!entry.active) continue;
      if (entry.once) this.drop(entry);
      try {
        entry.listener.call(entry.receiver, event);
      } catch (error) {
        reportError(error);
      }
    }
  }

  private drop(entry: Entry): void {
    entry.active = false;
    const lists = this.lists;
    const rest = lists?.[entry.type]?.filter(e => e !== entry);
    if (!lists || !rest) return;
    if (rest.length > 0) lists[entry.type] = rest;
    else delete lists[entry.type];
  }
}

let errorHandler: ((error: unknown) => void) | null = null;

/** Sends every error of a handler to `handler` (the game reports them); without one they go to the console. */
export function onHandlerError(handler: ((error: unknown) => void) | null): void {
  errorHandler = handler;
}

/** An error in one handler must not stop the frame loop or the other handlers. */
export function reportError(error: unknown): void {
  if (errorHandler) errorHandler(error);
  else console.error(error);
}
