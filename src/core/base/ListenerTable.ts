/** Who hears what: the lists behind the event bus and behind the socket's reply handlers. */
import { LogUtil } from '../utils/LogUtil.ts';

// biome-ignore lint/suspicious/noExplicitAny: a handler takes whatever its event carries
export type Handler = (...values: any[]) => void;

interface Entry {
  readonly handler: Handler;
  readonly receiver: unknown;
}

/**
 * Keys are compared in text form. A dispatch walks the living list: a listener added meanwhile is still called,
 * and one that removes itself makes the next one miss this dispatch.
 */
export class ListenerTable {
  private readonly owner: string;
  private lists = new Map<string, Entry[]>();

  /** `owner` is named in the warnings. */
  constructor(owner: string) {
    this.owner = owner;
  }

  /** The same handler with the same receiver is listed once. */
  add(key: string | number, handler: Handler, receiver: unknown): void {
    const name = String(key);
    const list = this.lists.get(name);
    if (!list) this.lists.set(name, [{ handler, receiver }]);
    else if (indexOf(list, handler, receiver) < 0) list.push({ handler, receiver });
    else LogUtil.warn(this.owner, `This listener is registered already: ${name}`);
  }

  remove(key: string | number, handler: Handler, receiver: unknown): void {
    const name = String(key);
    const list = this.lists.get(name);
    if (!list) return;
    const index = indexOf(list, handler, receiver);
    if (index >= 0) list.splice(index, 1);
    if (list.length === 0) this.lists.delete(name);
  }

  removeAllOf(receiver: unknown): void {
    for (const [name, list] of this.lists) {
      // In place, since a dispatch may be walking over the list.
      for (let i = list.length - 1; i >= 0; i--) if (list[i]?.receiver === receiver) list.splice(i, 1);
      if (list.length === 0) this.lists.delete(name);
    }
  }

  /** Drops the lists of all keys but these. A dispatch that is under way goes on over its list. */
  clear(kept: readonly (string | number)[] = []): void {
    const names = new Set(kept.map(String));
    for (const name of this.lists.keys()) if (!names.has(name)) this.lists.delete(name);
  }

  has(key: string | number): boolean {
    return this.lists.has(String(key));
  }

  dispatch(key: string | number, ...values: unknown[]): void {
    const list = this.lists.get(String(key));
    if (!list) return;
    for (let i = 0; i < list.length; i++) {
      const { handler, receiver } = list[i] as Entry;
      handler.apply(receiver, values);
    }
  }
}

function indexOf(list: readonly Entry[], handler: Handler, receiver: unknown): number {
  return list.findIndex(entry => entry.handler === handler && entry.receiver === receiver);
}
