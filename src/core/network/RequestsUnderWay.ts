/** The requests that the server has not answered yet: who taps twice means one thing, so none of them is sent again. */

import type { MessageRecord } from '#codec/MessageSchema';
import { clock } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';

/** Requests of one go follow each other within so many ms. */
const ONE_GO = 20;
/**
 * Milliseconds of silence after which a request may be tried again. A line that is silent for so long has been given up by then: sent
 * twice on a slow one, the same request would be done twice, and paid for.
 */
const PATIENCE = 20_000;

interface Sent {
  /** The latest of that id that were sent in one go. */
  readonly records: Set<string>;
  readonly at: number;
  /** The touch that led to it: without another one, the game itself repeats it, such as the next of a series. */
  readonly touches: number;
  /** So many heartbeats will be answered before it is certain that these requests were. */
  beats: number;
}

/**
 * Not every request has an answer, and news come in between. But the server takes everything in order: once it has
 * answered a heartbeat, it is done with all that was sent before. So each go ends with a heartbeat.
 */
export class RequestsUnderWay {
  private readonly sent = new Map<number, Sent>();
  private readonly sendHeartbeat: () => void;
  /** When the heartbeats were sent that have no answer yet. */
  private readonly beatenAt: number[] = [];
  /** Milliseconds from the last heartbeat that was answered to its answer. */
  trip = 0;
  private timer = 0;
  private waiting: { beats: number; readonly done: () => void }[] = [];
  /** The client is hearing a message. What it asks for now follows from that, and from no second tap. */
  private hears = false;
  /** Wait for the end of the same request. */
  private readonly repeated = new Set<number>();
  private go: { touches: number; at: number } = { touches: 0, at: Number.NEGATIVE_INFINITY };

  constructor(sendHeartbeat: () => void) {
    this.sendHeartbeat = sendHeartbeat;
  }

  get isAsking(): boolean {
    return this.sent.size > 0;
  }

  /** What the client sends now follows from a message. */
  get isHearing(): boolean {
    return this.hears;
  }

  /**
   * Takes a request that is about to be sent; false for one that is under way already. What follows a new request in the
   * same go is new as well: a list that is asked for after a purchase, or the same thing three times. What the game repeats
   * by itself, its answer has come: `later` sends it once the server is done.
   */
  take(id: number, record: MessageRecord, later?: () => void): boolean {
    const { now } = clock;
    const { count: touches } = GameGlobal.stage.touches;
    const text = JSON.stringify(record);
    const before = this.sent.get(id);
    const goesOn = this.hears || (touches === this.go.touches && now - this.go.at < ONE_GO);
    if (!goesOn && before?.records.has(text) && now - before.at < PATIENCE) {
      const isRepeated = touches === before.touches && !GameGlobal.stage.touches.isPressed;
      if (isRepeated && later && !this.repeated.has(id)) {
        this.repeated.add(id);
        this.whenDone(later);
      }
      return false;
    }
    this.repeated.delete(id);
    const records = goesOn && before && now - before.at < ONE_GO ? before.records : [];
    this.sent.set(id, {
      records: new Set([...records, text]),
      at: now,
      touches,
      beats: this.beatenAt.length + 1,
    });
    this.go = { touches, at: now };
    this.endGo();
    return true;
  }

  /** Calls what handles a message. */
  hear(handle: () => void): void {
    this.hears = true;
    try {
      handle();
    } finally {
      this.hears = false;
    }
  }

  /** Calls once the server is done with all that was sent so far, or the connection has gone. */
  whenDone(done: () => void): void {
    this.waiting.push({ beats: this.beatenAt.length + 1, done });
    this.endGo();
  }

  private endGo(): void {
    this.timer ||= clock.after(0, this.sendHeartbeat);
  }

  /** A heartbeat is sent, whoever wanted it. */
  onHeartbeat(): void {
    this.beatenAt.push(clock.now);
    clock.cancel(this.timer);
    this.timer = 0;
  }

  /** The server tells its time, as an answer or on its own. */
  onServerTime(): void {
    const beatenAt = this.beatenAt.shift();
    if (beatenAt === undefined) return;
    this.trip = clock.now - beatenAt;
    for (const [id, sent] of this.sent) if (--sent.beats === 0) this.sent.delete(id);
    const { waiting } = this;
    this.waiting = waiting.filter(one => --one.beats > 0);
    for (const { beats, done } of waiting) if (beats === 0) done();
  }

  /** What was under way on a connection that has gone has no answer. */
  clear(): void {
    this.sent.clear();
    this.repeated.clear();
    this.beatenAt.length = 0;
    clock.cancel(this.timer);
    this.timer = 0;
    const { waiting } = this;
    this.waiting = [];
    for (const { done } of waiting) done();
  }
}
