/** A connection through the sockets of a mini-game host, for use like a `WebSocketClient`. */
import type { SocketEvents } from '#engine';
import type { HostSocket, MiniGameHost } from '../HostPage.ts';

export class HostSocketClient {
  /**
   * Null once the connection was closed or has ended. Late callbacks of the socket then reach
   * nobody, and `connected` turns false although `open` stays true.
   */
  private events: SocketEvents | null;
  private readonly socket: HostSocket;
  private open = false;

  constructor(host: MiniGameHost, url: string, events: SocketEvents) {
    this.events = events;
    this.socket = host.connectSocket({ url });
    this.socket.binaryType = 'arraybuffer';
    this.socket.onOpen(() => {
      this.open = true;
      this.events?.open();
    });
    this.socket.onMessage(({ data }) => this.events?.data(new Uint8Array(data)));
    this.socket.onClose(() => this.end('close'));
    this.socket.onError(() => this.end('error'));
  }

  get connected(): boolean {
    return this.open && this.events !== null;
  }

  send(message: Uint8Array): void {
    // A view may cover only part of its buffer. The copy has a buffer of exactly the message's
    // length, so no neighbouring bytes are sent.
    this.socket.send({ data: message.slice().buffer });
  }

  close(): void {
    this.events = null;
    this.socket.close();
  }

  private end(event: 'close' | 'error'): void {
    // Taken before `close` clears the field; an error followed by a close is thus told once, as
    // `error`.
    const { events } = this;
    this.close();
    events?.[event]();
  }
}
