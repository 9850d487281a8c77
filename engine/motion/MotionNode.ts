/** What clips, armatures and particles share: they move while they are on the stage, and draw from one texture. */
import type { Container } from 'pixi.js';
import type { Picture } from '../assets/Picture.ts';
import { usePicture } from '../assets/usePicture.ts';
import { DisplayNode } from '../display/DisplayNode.ts';
import { clock } from '../time/Clock.ts';

/** It is drawn around its place, has no size of its own, and so takes neither room in a layout nor touches. */
export abstract class MotionNode extends DisplayNode {
  private textureSource = '';
  private showing = false;
  private giveBack: (() => void) | null = null;
  private lastFrame = 0;

  constructor(display: Container) {
    super(display);
    this.kit.add('added', this.enter, this);
    this.kit.add('removed', this.leave, this);
    this.kit.add('frame', this.passFrame, this);
  }

  /** Resource name or address of the texture. */
  get source(): string {
    return this.textureSource;
  }
  set source(value: string) {
    if (value === this.textureSource) return;
    this.textureSource = value;
    if (this.showing) this.borrow();
  }

  /** The texture has come, or has gone and must not be drawn any more. */
  protected abstract wear(picture: Picture | null): void;

  /** Moves on by `ms`. */
  protected abstract advance(ms: number): void;

  private enter(): void {
    this.showing = true;
    this.lastFrame = clock.now;
    this.borrow();
  }

  private leave(): void {
    this.showing = false;
    this.dropPicture();
  }

  private borrow(): void {
    this.dropPicture();
    if (this.textureSource) this.giveBack = usePicture(this.textureSource, picture => this.wear(picture));
  }

  private dropPicture(): void {
    if (!this.giveBack) return;
    this.wear(null);
    this.giveBack();
    this.giveBack = null;
  }

  private passFrame(): void {
    const { now } = clock;
    const passed = now - this.lastFrame;
    this.lastFrame = now;
    this.advance(passed);
  }
}
