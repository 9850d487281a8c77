/** Stand-ins for the network: tests open, feed and cut connections by hand. */
import type { HostSocket, MiniGameHost } from '#core/HostPage';

/** Takes the place of the browser's `WebSocket`. */
export class FakeWebSocket {
  static readonly OPEN = 1;
  /** All that were made, the latest last. */
  static made: FakeWebSocket[] = [];
  static get last(): FakeWebSocket {
    const socket = FakeWebSocket.made.at(-1);
    if (!socket) throw new Error('No connection was made');
    return socket;
  }

  /** Hears what the client sends. */
  static heard: ((message: Uint8Array) => void) | null = null;

  binaryType = '';
  readyState = 0;
  readonly sent: Uint8Array[] = [];
  onopen: (() => void) | null = null;
  onmessage: ((event: { data: ArrayBuffer | string }) => void) | null = null;
  onclose: (() => void) | null = null;
  onerror: (() => void) | null = null;
  readonly url: string;

  constructor(url: string) {
    if (!/^wss?:/.test(url)) throw new SyntaxError(`${url} is no address`);
    this.url = url;
    FakeWebSocket.made.push(this);
  }

  send(message: Uint8Array): void {
    this.sent.push(message.slice());
    FakeWebSocket.heard?.(message);
  }

  close(): void {
    this.readyState = 3;
  }

  // ---- what the server and the network do

  open(): void {
    this.readyState = FakeWebSocket.OPEN;
    this.onopen?.();
  }

  /** Delivers the bytes as messages of `size` bytes each, or as one. */
  receive(bytes: Uint8Array, size = bytes.length): void {
    for (let at = 0; at < bytes.length; at += size) {
      this.onmessage?.({ data: bytes.slice(at, at + size).buffer });
    }
  }

  /** Ends the connection; browsers tell of an error first when it has failed. */
  end({ failed = false } = {}): void {
    this.readyState = 3;
    if (failed) this.onerror?.();
    this.onclose?.();
  }
}

/** A mini-game host with its sockets. */
export class FakeHost implements MiniGameHost {
  readonly sockets: FakeHostSocket[] = [];
  getSystemInfo = () => {};
  getSystemInfoSync = () => ({ screenWidth: 375, screenHeight: 812 });

  connectSocket({ url }: { url: string }): FakeHostSocket {
    const socket = new FakeHostSocket(url);
    this.sockets.push(socket);
    return socket;
  }
}

export class FakeHostSocket implements HostSocket {
  readonly sent: Uint8Array[] = [];
  readonly url: string;
  closed = false;
  open = () => {};
  end = () => {};
  fail = () => {};
  private deliver: (message: { data: ArrayBuffer }) => void = () => {};

  constructor(url: string) {
    this.url = url;
  }

  onOpen(listener: () => void): void {
    this.open = listener;
  }
  onMessage(listener: (message: { data: ArrayBuffer }) => void): void {
    this.deliver = listener;
  }
  onClose(listener: () => void): void {
    this.end = listener;
  }
  onError(listener: () => void): void {
    this.fail = listener;
  }
  send({ data }: { data: ArrayBuffer }): void {
    this.sent.push(new Uint8Array(data));
  }
  close(): void {
    this.closed = true;
  }
  receive(bytes: Uint8Array): void {
    this.deliver({ data: bytes.slice().buffer });
  }
}
