/** The event bus: services, controllers and models tell news here, and open windows listen. */
import { type Handler, ListenerTable } from './base/ListenerTable.ts';
import { SingletonClass } from './base/SingletonClass.ts';
import type { EventName } from './const/MessageConst.ts';

export class GameMessager extends SingletonClass {
  private readonly listeners = new ListenerTable('GameMessager');

  init(): void {
    this.listeners.clear();
  }

  addListener(event: EventName, handler: Handler, receiver: unknown): void {
    this.listeners.add(event, handler, receiver);
  }

  removeListener(event: EventName, handler: Handler, receiver: unknown): void {
    this.listeners.remove(event, handler, receiver);
  }

  /** For whoever goes away; windows need not call it. */
  removeListenersOf(receiver: unknown): void {
    this.listeners.removeAllOf(receiver);
  }

  /** Whether anybody would hear it: what would be lost can take another way. */
  hears(event: EventName): boolean {
    return this.listeners.has(event);
  }

  /** Drops the listeners of all events but these. */
  clear(kept: readonly EventName[] = []): void {
    this.listeners.clear(kept);
  }

  /** Calls the listeners at once, in the order they were added. One that fails ends the dispatch. */
  dispatch(event: EventName, ...values: unknown[]): void {
    this.listeners.dispatch(event, ...values);
  }
}
