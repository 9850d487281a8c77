/** A connection to a server that exchanges whole messages. */

export type MessageKind = 'binary' | 'string';

export interface SocketEvents {
  open(): void;
  /** Bytes or a text, by the kind that the connection was made for; messages of the other kind are dropped. */
  data(message: Uint8Array | string): void;
  close(): void;
  /** The connection has failed and is closed. */
  error(): void;
}

/** Connects when it is made. At most one end is told, and nothing after `close`. */
export class WebSocketClient {
  private events: SocketEvents | null;
  private socket: WebSocket | null = null;

  constructor(address: string, kind: MessageKind, events: SocketEvents) {
    this.events = events;
    try {
      const socket = new WebSocket(address);
      socket.binaryType = 'arraybuffer';
      socket.onopen = () => this.events?.open();
      socket.onmessage = ({ data }: MessageEvent<string | ArrayBuffer>) => {
        const message = typeof data === 'string' ? data : new Uint8Array(data);
        if (typeof data === 'string' ? kind === 'string' : kind === 'binary') this.events?.data(message);
      };
      socket.onclose = () => this.end('close');
      socket.onerror = () => this.end('error');
      this.socket = socket;
    } catch (error) {
      // The address is none, or the page may not use it.
      console.warn(error);
      setTimeout(() => this.end('error'));
    }
  }

  get connected(): boolean {
    return this.socket?.readyState === WebSocket.OPEN;
  }

  send(message: Uint8Array | string): void {
    this.socket?.send(message as Uint8Array<ArrayBuffer> | string);
  }

  close(): void {
    this.events = null;
    this.socket?.close();
  }

  private end(event: 'close' | 'error'): void {
    const { events } = this;
    this.close();
    events?.[event]();
  }
}
