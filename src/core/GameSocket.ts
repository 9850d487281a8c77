/** The client's one connection to the game server. */

import type { SchemaFile } from '#codec/MessageSchema';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies, Requests } from '#data/messages/Messages';
import { clock, device, type SocketEvents, WebSocketClient } from '#engine';
import { ListenerTable } from './base/ListenerTable.ts';
import { SingletonClass } from './base/SingletonClass.ts';
import { MessageConst } from './const/MessageConst.ts';
import { changed } from './fresh.ts';
import { GameGlobal } from './GameGlobal.ts';
import type { PlainEvent } from './GameMessager.ts';
import { hostPage, type MiniGameHost } from './HostPage.ts';
import type { BaseProtoParser } from './network/BaseProtoParser.ts';
import { CustomProtoParser } from './network/CustomProtoParser.ts';
import { HostSocketClient } from './network/HostSocketClient.ts';
import { RequestsUnderWay } from './network/RequestsUnderWay.ts';
import { takeData } from './res/decipher.ts';
import { endLoad, type LoadEnd } from './res/endLoad.ts';
import { LogUtil } from './utils/LogUtil.ts';
import { showTaken } from './utils/ui/showTaken.ts';

type ReplyHandler<Id extends keyof Replies> = (record: Replies[Id]) => void;

const { CS_HEART_BEAT, SC_SERVER_TIME } = ServerConst.MESSAGE_ID;
const { CS_LOGIN, CS_QUERY_ROLE_LIST, CS_CREATE_ROLE, CS_SELECT_ROLE } = ServerConst.MESSAGE_ID;
/** They lead into the game. */
const ENTRANCE: readonly unknown[] = [
  CS_HEART_BEAT,
  CS_LOGIN,
  CS_QUERY_ROLE_LIST,
  CS_CREATE_ROLE,
  CS_SELECT_ROLE,
];

/**
 * On iOS a connection that was silent for so many ms may be dead without telling. A tunnel is silent for some seconds, too, and
 * heartbeats come every three or five.
 */
const LONG_SILENCE = 12_000;

const NOT_SENT = '正在重新连接，请稍后再试';
/** Milliseconds until the player is told again that nothing can be sent. */
const TELL_PAUSE = 2000;

/** A request as it was sent. */
export interface Sent {
  readonly id: keyof Requests;
  readonly record: Requests[keyof Requests];
  readonly again?: () => void;
  /** It does something, which is done once. */
  readonly isOrder?: boolean;
}

export class GameSocket extends SingletonClass {
  private readonly parser: BaseProtoParser = new CustomProtoParser();
  private readonly listeners = new ListenerTable('GameSocket');
  private connection: WebSocketClient | HostSocketClient | null = null;
  private lastUrl = '';
  /** When the connection opened or last delivered data, by the phone's own clock: the page's stands still while a phone sleeps. */
  private lastActivity = 0;
  /** A request has been sent since the server was last heard. If the connection is lost, it may be lost as well. */
  awaitsServer = false;
  private hasPlayed = false;
  /** After a reconnect the server hears nobody who has not entered the game again. */
  private isOutside = false;
  /** The line was lost, and the server tells again what the player knows already. */
  isRepeating = false;
  private readonly underWay = new RequestsUnderWay(() => this.beat());
  /** Requests sent so far, heartbeats apart. */
  requestCount = 0;
  /** When the player was last told that a request was not sent. */
  private lastTold = Number.NEGATIVE_INFINITY;
  /** What `sentBy` collects. */
  private watched: Sent[] | null = null;
  private isOrdering = false;

  init(): void {
    const { protoParam1, protoParam2 } = GameGlobal.settings;
    this.parser.init(protoParam1, protoParam2);
    this.clear();
  }

  // ---- the connection

  isConnected(): boolean {
    return this.connection?.connected ?? false;
  }

  /** Opens a new connection in place of the one before, whose end is not told. */
  connect(url: string): void {
    this.close();
    this.awaitsServer = false;
    this.lastUrl = url;
    const events: SocketEvents = {
      open: () => this.onOpen(),
      data: message => this.onData(message),
      close: () => this.onClose(),
      error: () => this.onError(),
    };
    const host = miniGameHost();
    this.connection = host
      ? new HostSocketClient(host, url, events)
      : new WebSocketClient(url, this.parser.type(), events);
  }

  reconnect(): void {
    if (this.lastUrl) this.connect(this.lastUrl);
  }

  /** No event is fired. What the connection has left of a frame is forgotten. */
  close(): void {
    this.connection?.close();
    this.connection = null;
    this.parser.clear();
    this.underWay.clear();
  }

  /** Gives up a connection over which nothing comes any more. This is told like its end. */
  lose(): void {
    this.onClose();
  }

  private onOpen(): void {
    this.lastActivity = Date.now();
    this.isOutside = this.hasPlayed;
    GameGlobal.messager.dispatch(MessageConst.SOCKET_OPEN);
  }

  private onData(message: Uint8Array | string): void {
    try {
      this.awaitsServer = false;
      this.parser.read(message, this.connection instanceof HostSocketClient);
      this.lastActivity = Date.now();
    } catch (error) {
      LogUtil.error('GameSocket', 'The connection delivers no messages any more', error);
      this.onError();
    }
  }

  private onClose(): void {
    this.end(MessageConst.SOCKET_CLOSE);
  }

  private onError(): void {
    this.end(MessageConst.SOCKET_ERROR);
  }

  /** Listeners find no connection any more, so they may open the next one. */
  private end(event: PlainEvent): void {
    this.close();
    GameGlobal.messager.dispatch(event);
  }

  // ---- messages

  /**
   * A request that the server would not hear is dropped, and the player told. One that is under way isn't sent again: its
   * answer is that of both.
   */
  send<Id extends keyof Requests>(id: Id, record: Requests[Id]): void {
    if (id === CS_SELECT_ROLE) {
      this.hasPlayed = true;
      this.isOutside = false;
    }
    if (!this.isHeard(id)) {
      LogUtil.warn('GameSocket', `There is no connection for the request ${id}`);
      if (id !== CS_HEART_BEAT) this.tellUnsent();
      return;
    }
    this.watched?.push({ id, record, isOrder: this.isOrdering });
    if (id === CS_HEART_BEAT) {
      this.beat();
      return;
    }
    const { lastUrl } = this;
    const again = () => lastUrl === this.lastUrl && this.isHeard(id) && this.send(id, record);
    if (!this.underWay.take(id, record, again)) return;
    this.awaitsServer = true;
    this.requestCount++;
    if (!this.underWay.isHearing) showTaken();
    this.write(id, record);
  }

  /** A heartbeat. Its answer tells that the server is done with all that was sent before. */
  beat(): void {
    if (!this.isConnected()) return;
    this.underWay.onHeartbeat();
    this.write(CS_HEART_BEAT, {});
  }

  /** Milliseconds that the server's last answer to a heartbeat took. */
  get trip(): number {
    return this.underWay.trip;
  }

  private write<Id extends keyof Requests>(id: Id, record: Requests[Id]): void {
    const { connection } = this;
    const frame = this.parser.write(id, record);
    if (frame) connection?.send(frame);
    if (connection instanceof WebSocketClient && this.wasSilent()) {
      this.lastActivity = Date.now();
      this.onClose();
      this.reconnect();
    }
  }

  /** The server isn't done with all that was sent. */
  get isAsking(): boolean {
    return this.underWay.isAsking;
  }

  /**
   * Calls when the server is done with all that was sent so far: its answers have come, if there are any. A connection
   * that has gone answers nothing more, so then it calls as well.
   */
  whenAnswered(done: () => void): void {
    if (this.isConnected()) this.underWay.whenDone(done);
    else done();
  }

  /**
   * After a reconnect only requests of the entrance are, until the player is back in the game. Whatever asks by itself looks
   * first: only who has tapped something is told that it must wait.
   */
  isHeard(id?: number): boolean {
    return this.isConnected() && (!this.isOutside || ENTRANCE.includes(id));
  }

  /** For windows that close when they send: if nothing can be sent now, the player is told, and the window stays. */
  canSend(): boolean {
    const isHeard = this.isHeard();
    if (!isHeard) this.tellUnsent();
    return isHeard;
  }

  /**
   * What `send` sends does something: it begins a battle, or draws. Wherever a window does that as it opens, it is done once,
   * while the questions that it asks are asked again when a new day begins.
   */
  order(send: () => void): void {
    const outer = this.isOrdering;
    this.isOrdering = true;
    try {
      send();
    } finally {
      this.isOrdering = outer;
    }
  }

  /** The ids of what `send` sends. Windows take `ask`, which builds on this. */
  requestsOf(send: () => void): readonly number[] {
    return this.sentBy(send).map(({ id }) => id);
  }

  /** What `send` sends, for whoever wants to ask it again, by `again` if that is more than sending it. */
  sentBy(send: () => void, again?: () => void): readonly Sent[] {
    const outer = this.watched;
    const requests: Sent[] = [];
    this.watched = requests;
    try {
      send();
    } finally {
      this.watched = outer;
    }
    outer?.push(...requests.map(request => ({ ...request, ...(again && { again }) })));
    return requests;
  }

  private tellUnsent(): void {
    if (clock.now - this.lastTold < TELL_PAUSE) return;
    this.lastTold = clock.now;
    GameGlobal.tips.refuse(NOT_SENT);
  }

  /** The handler hears every message of that id. */
  addListener<Id extends keyof Replies>(id: Id, handler: ReplyHandler<Id>, receiver: unknown): void {
    this.listeners.add(id, handler, receiver);
  }

  removeListener<Id extends keyof Replies>(id: Id, handler: ReplyHandler<Id>, receiver: unknown): void {
    this.listeners.remove(id, handler, receiver);
  }

  /** For whoever goes away; windows need not call it. */
  removeListenersOf(receiver: unknown): void {
    this.listeners.leaveAllOf(receiver);
  }

  /** Drops all handlers, and forgets that anybody has played: whoever comes next begins at the entrance. */
  clear(): void {
    this.listeners.clear();
    this.hasPlayed = false;
    this.isOutside = false;
    this.isRepeating = false;
  }

  dispatchMessage(id: number, record: unknown): void {
    if (id === SC_SERVER_TIME) this.underWay.onServerTime();
    else changed();
    this.underWay.hear(() => this.listeners.dispatch(id, record));
  }

  /** Adds a schema file to the layouts that messages can have. */
  loadProto(name: string, ...end: LoadEnd): void {
    const load = takeData(name).then(schema => this.parser.loadSchema(schema as string | SchemaFile));
    endLoad(load, 'GameSocket', name, ...end);
  }

  private wasSilent(): boolean {
    return device.system === 'iOS' && this.lastActivity > 0 && Date.now() - this.lastActivity >= LONG_SILENCE;
  }
}

/** Pages inside such a host reach servers through its interface only. */
function miniGameHost(): MiniGameHost | undefined {
  const { platform } = GameGlobal;
  if (platform.isHostGroupB()) return hostPage._mini_host_b_;
  return platform.isMiniGameHost() ? hostPage._mini_host_ : undefined;
}
