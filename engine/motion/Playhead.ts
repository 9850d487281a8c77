/** Runs over an animation as often as asked and tells a node's listeners what it passes. */
import type { DisplayNode } from '../display/DisplayNode.ts';

/** A named moment: its place on the way, and its name. */
export type Mark = readonly [at: number, name: string];

/** Clips count in frames, armatures in ms. */
export class Playhead {
  position = 0;
  length = 1;
  playing = false;

  private readonly node: DisplayNode;
  private marks: readonly Mark[] = [];
  private nextMark = 0;
  private roundsLeft = 0;
  /** Grows with every start and stop, which tells that a listener has made other plans. */
  private plan = 0;

  constructor(node: DisplayNode) {
    this.node = node;
  }

  /** From the start; a negative number of `times` means for ever. Marks stand in their order. */
  start(length: number, marks: readonly Mark[], times: number): void {
    this.stop();
    this.position = 0;
    // Without length, an endless animation would never let go of the frame.
    this.length = Math.max(1, length);
    this.marks = marks;
    this.nextMark = 0;
    this.roundsLeft = times < 0 ? Number.POSITIVE_INFINITY : Math.max(1, times);
    this.playing = true;
  }

  stop(): void {
    this.plan++;
    this.playing = false;
  }

  advance(distance: number): void {
    const { plan } = this;
    let rest = distance;
    while (this.playing) {
      const end = Math.min(this.position + rest, this.length);
      rest -= end - this.position;
      this.position = end;
      for (let mark = this.marks[this.nextMark]; mark && mark[0] <= end; mark = this.marks[this.nextMark]) {
        this.nextMark++;
        this.node.emit('frameEvent', mark[1]);
        if (plan !== this.plan) return;
      }
      if (end < this.length) return;
      rest = this.endRound(rest);
      this.node.emit('loop');
      if (plan !== this.plan) return;
      if (!this.playing) this.node.emit('complete');
    }
  }

  /** Answers what is left to go in the next round; of an endless animation, whole rounds are left out. */
  private endRound(rest: number): number {
    this.roundsLeft--;
    if (this.roundsLeft === 0) {
      this.playing = false;
      return 0;
    }
    this.position = 0;
    this.nextMark = 0;
    return this.roundsLeft === Number.POSITIVE_INFINITY ? rest % this.length : rest;
  }
}
