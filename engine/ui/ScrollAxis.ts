/** How the content of a scroller moves along one axis: under the finger, and by itself once the finger has left. */
import { clamp } from '../display/DisplayNode.ts';
import type { Scroller } from './Scroller.ts';

const HORIZONTAL = { place: 'scrollX', content: 'contentWidth', room: 'width', only: 'vertical' } as const;
const VERTICAL = { place: 'scrollY', content: 'contentHeight', room: 'height', only: 'horizontal' } as const;

/** Beyond its ends the content follows the finger by half. */
const PULL = 0.5;

/** Time constants in ms: gliding freely, braking beyond an end, coming back from there. */
const SLIDE = 350;
const BRAKE = 40;
const RETURN = 90;

/** Slower than this (points a ms) nobody sees a motion. */
const REST = 0.02;

export class ScrollAxis {
  /** Points a ms, positive towards the end. */
  speed = 0;

  private readonly scroller: Scroller;
  private readonly names: typeof HORIZONTAL | typeof VERTICAL;
  /** Where the glide left the content; if it stands elsewhere, code has moved it. */
  private left = 0;

  constructor(scroller: Scroller, horizontal: boolean) {
    this.scroller = scroller;
    this.names = horizontal ? HORIZONTAL : VERTICAL;
  }

  get place(): number {
    return this.scroller.viewport?.[this.names.place] ?? 0;
  }
  set place(value: number) {
    const { viewport } = this.scroller;
    if (viewport) viewport[this.names.place] = value;
  }

  /** The furthest place; 0 when all content shows or this axis is off. */
  get limit(): number {
    const { viewport, direction } = this.scroller;
    if (!viewport || direction === this.names.only) return 0;
    return Math.max(0, viewport[this.names.content] - this.scroller[this.names.room]);
  }

  drag(way: number): void {
    const { pace } = this.scroller;
    if (pace < 1) this.push(way * pace);
    else if (this.limit > 0) this.place += this.beyond === 0 ? way : way * PULL;
  }

  /** Moves within the ends; false when there is no way to go. */
  push(way: number): boolean {
    const { place } = this;
    this.place = clamp(place + way, 0, this.limit);
    return this.place !== place;
  }

  release(speed: number): void {
    this.speed = this.limit > 0 ? speed * this.scroller.pace : 0;
    this.left = this.place;
  }

  /** Glides on for `ms`; false once at rest. */
  glide(ms: number): boolean {
    const { speed, beyond } = this;
    if (this.place !== this.left) {
      this.speed = 0;
      return false;
    }
    if (Math.abs(speed) < REST && Math.abs(beyond) < 0.5) {
      this.stop();
      return false;
    }
    const slowing = beyond === 0 ? SLIDE : BRAKE;
    const kept = Math.exp(-ms / slowing);
    this.speed = speed * kept;
    this.place += speed * slowing * (1 - kept) - beyond * (1 - Math.exp(-ms / RETURN));
    if (this.scroller.pace < 1) this.push(0);
    this.left = this.place;
    return true;
  }

  /** Ends the motion, within the ends. */
  stop(): void {
    this.speed = 0;
    this.push(0);
  }

  /** How far the content is pulled over an end. */
  get beyond(): number {
    const { place } = this;
    return place - clamp(place, 0, this.limit);
  }
}
