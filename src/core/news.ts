/** Telling and hearing news: whoever is on the stage hears them for as long as it stays there. */
import type { DisplayNode } from '#engine';
import type { Handler } from './base/ListenerTable.ts';
import { type EventName, MessageConst } from './const/MessageConst.ts';
import { GameGlobal } from './GameGlobal.ts';
import type { News, NewsOfEach } from './GameMessager.ts';

/** Event to what is called; a method of the receiver needs no binding. */
export type Listeners = { readonly [Event in EventName]?: (...news: News<Event>) => void };

/**
 * For windows, panels and list cells to which something happens; once, in the constructor:
 *
 *     listen(this, { [MessageConst.FORGE_AWARD_RETURN]: this.celebrate });
 *
 * What they show needs no news: `keepFresh` looks after that. Whoever closes itself on news silences nobody behind it.
 *
 * Helpers that are no nodes themselves name the node that they work for, and come third.
 */
export function listen(node: DisplayNode, listeners: Listeners, receiver: object = node): void {
  const entries = Object.entries(listeners) as [EventName, Handler][];
  const begin = () => {
    for (const [event, handler] of entries) GameGlobal.messager.addListener(event, handler, receiver);
  };
  const end = () => {
    for (const [event, handler] of entries) GameGlobal.messager.leaveEvent(event, handler, receiver);
  };
  // Before the window's own `onEnter`, which may ask for what it wants to hear.
  node.kit.add('added', begin);
  node.kit.add('removed', end);
  if (node.stage) begin();
}

/** The ways in which a connection can end. */
export const CONNECTION_ENDS = [MessageConst.SOCKET_CLOSE, MessageConst.SOCKET_ERROR] as const;

/** For the listeners of whoever must know that the connection is gone: `...whenConnectionEnds(this.close)`. */
export const whenConnectionEnds = (handler: () => void): Listeners =>
  Object.fromEntries(CONNECTION_ENDS.map(event => [event, handler]));

/**
 * For news that take the player to another place, such as the next reward or the newest line. What the server tells again after a lost
 * line is none, so he stands where he stood: `[MessageConst.ACTIVITY_DATA_CHANGE]: ifNew(this.showToday)`.
 */
export const ifNew = <Receiver, Values extends unknown[]>(
  handler: (this: Receiver, ...values: Values) => void,
) =>
  function (this: Receiver, ...values: Values): void {
    if (!GameGlobal.socket.isRepeating) handler.apply(this, values);
  };

/** Calls all who listen, at once. */
export function tell<Event extends EventName>(event: Event, ...news: NewsOfEach<Event>): void {
  GameGlobal.messager.dispatch(event, ...news);
}
