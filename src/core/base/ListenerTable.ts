/** Who hears what: the lists behind the event bus and behind the socket's reply handlers. */
import { LogUtil } from '../utils/LogUtil.ts';

// biome-ignore lint/suspicious/noExplicitAny: a handler takes whatever its event carries
export type Handler = (...values: any[]) => void;

interface Entry {
  readonly handler: Handler;
  readonly receiver: unknown;
  /** Hears nothing any more. It keeps its place until nobody walks over the list. */
  hasLeft?: true;
}

/**
 * Keys are compared in text form. A dispatch walks the living list: a listener added meanwhile is still called, and one that
 * `remove` takes out makes the next one miss this dispatch. Whoever goes away in the middle of the news, as windows do, takes
 * `leave`, which silences nobody else.
 */
export class ListenerTable {
  private readonly owner: string;
  private lists = new Map<string, Entry[]>();
  /** Dispatches under way; a handler may begin the next one. */
  private walks = 0;
  private readonly left = new Set<string>();

  /** `owner` is named in the warnings. */
  constructor(owner: string) {
    this.owner = owner;
  }

  /** The same handler with the same receiver is listed once. */
  add(key: string | number, handler: Handler, receiver: unknown): void {
    const name = String(key);
    const list = this.lists.get(name);
    if (!list?.some(({ hasLeft }) => !hasLeft)) this.lists.set(name, [{ handler, receiver }]);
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

  /** Hears nothing from now on, while all others hear what is being told. */
  leave(key: string | number, handler: Handler, receiver: unknown): void {
    this.leaveWhere(String(key), entry => entry.handler === handler && entry.receiver === receiver);
  }

  leaveAllOf(receiver: unknown): void {
    for (const name of this.lists.keys()) this.leaveWhere(name, entry => entry.receiver === receiver);
  }

  private leaveWhere(name: string, isMeant: (entry: Entry) => boolean): void {
    for (const entry of this.lists.get(name) ?? []) {
      if (!isMeant(entry)) continue;
      entry.hasLeft = true;
      this.left.add(name);
    }
    if (this.walks === 0) this.sweep();
  }

  private sweep(): void {
    for (const name of this.left) {
      const list = this.lists.get(name)?.filter(({ hasLeft }) => !hasLeft);
      if (list?.length) this.lists.set(name, list);
      else this.lists.delete(name);
    }
    this.left.clear();
  }

  /** Drops the lists of all keys but these. A dispatch that is under way goes on over its list. */
  clear(kept: readonly (string | number)[] = []): void {
    const names = new Set(kept.map(String));
    for (const name of this.lists.keys()) if (!names.has(name)) this.lists.delete(name);
  }

  has(key: string | number): boolean {
    return this.lists.get(String(key))?.some(({ hasLeft }) => !hasLeft) ?? false;
  }

  dispatch(key: string | number, ...values: unknown[]): void {
    const list = this.lists.get(String(key));
    if (!list) return;
    this.walks++;
    try {
      for (let i = 0; i < list.length; i++) {
        const { handler, receiver, hasLeft } = list[i] as Entry;
        if (!hasLeft) handler.apply(receiver, values);
      }
    } finally {
      this.walks--;
      if (this.walks === 0) this.sweep();
    }
  }
}

function indexOf(list: readonly Entry[], handler: Handler, receiver: unknown): number {
  return list.findIndex(entry => !entry.hasLeft && entry.handler === handler && entry.receiver === receiver);
}
