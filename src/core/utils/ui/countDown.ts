/** Counts down to a moment of the server's time. */
import { type Milliseconds, SECOND, type Seconds } from '#data/const/time';
import { clock, type DisplayNode } from '#engine';
import { Util } from '../Util.ts';

interface Options {
  /** How the time that is left is written; as `Util.formatRemaining` does it unless told otherwise. */
  text?: (left: Milliseconds) => string;
  /** The moment has come. Is called once, and not for a moment that was past from the beginning. */
  done?: () => void;
}

type TextNode = DisplayNode & { text: string };

const running = new WeakMap<TextNode, Countdown>();

/**
 * Shows in the label how long it is until `end`, by the server's time. The last call for a label counts. It
 * goes on by itself while the page is hidden, and rests while the label is not on the stage: what has ended meanwhile is
 * told when the label comes back.
 */
export function countDown(label: TextNode, end: Seconds, options: Options = {}): void {
  stopCountdown(label);
  running.set(label, new Countdown(label, end, options));
}

/** The label keeps its text. */
export function stopCountdown(label: TextNode): void {
  running.get(label)?.stop();
  running.delete(label);
}

class Countdown {
  private readonly label: TextNode;
  private readonly end: Seconds;
  private readonly options: Options;
  private timer = 0;

  constructor(label: TextNode, end: Seconds, options: Options) {
    this.label = label;
    this.end = end;
    this.options = options;
    const left = this.show();
    if (left <= 0) return;
    label.on('added', this.tick, this);
    label.on('removed', this.rest, this);
    if (label.stage) this.wait(left);
  }

  stop(): void {
    this.rest();
    this.label.off('added', this.tick, this);
    this.label.off('removed', this.rest, this);
  }

  private show(): number {
    const left = Util.remainingMs(this.end);
    this.label.text = (this.options.text ?? Util.formatRemaining)(left);
    return left;
  }

  private tick(): void {
    const left = this.show();
    if (left > 0) this.wait(left);
    else {
      this.stop();
      this.options.done?.();
    }
  }

  /** Until the next whole second; the server's clock may be set meanwhile. */
  private wait(left: number): void {
    clock.cancel(this.timer);
    this.timer = clock.after(left % SECOND || SECOND, this.tick, this);
  }

  private rest(): void {
    clock.cancel(this.timer);
  }
}
