/** The server's end of a line to a player. What one side says reaches the other in order, at once or as late as in a train. */
import { EventEmitter } from 'node:events';
import { FakeWebSocket } from './sockets.ts';

const [OPEN, CLOSED] = [1, 3];

/** Milliseconds. So often nothing arrives for a while. */
const HOLES = { every: 11_000, time: 3000 };

export interface LineOptions {
  /** Milliseconds that a question and its answer are on the way. */
  delay?: number;
  /** Every eleven seconds, nothing arrives for three. */
  holes?: boolean;
}

export class Line extends EventEmitter {
  readyState: number = OPEN;
  readonly bufferedAmount = 0;
  private readonly socket = FakeWebSocket.last;
  private readonly options: LineOptions;
  private readonly start = performance.now();

  constructor(options: LineOptions) {
    super();
    this.options = options;
  }

  /** The player says something. */
  hear(bytes: Uint8Array): void {
    const message = Buffer.from(bytes);
    const arrive = () => this.readyState === OPEN && this.emit('message', message, true);
    if (this.options.delay) setTimeout(arrive, this.wayOf(this.options.delay / 2));
    else arrive();
  }

  /** The server does. It arrives with the next milliseconds. */
  send(bytes: Uint8Array, done?: () => void): void {
    const message = bytes.slice();
    const { delay = 0 } = this.options;
    setTimeout(() => this.readyState === OPEN && this.socket.receive(message), this.wayOf(delay / 2 || 1));
    done?.();
  }

  /** What is on the way gets lost. */
  cut(): void {
    this.readyState = CLOSED;
    this.emit('close');
  }

  close(): void {}
  terminate(): void {}
  pause(): void {}

  private wayOf(time: number): number {
    if (!this.options.holes) return time;
    const arrival = (performance.now() - this.start + time) % HOLES.every;
    return arrival < HOLES.every - HOLES.time ? time : time + HOLES.every - arrival;
  }
}
