/** Plays pictures one after another: figures, effects, waiting signs. */
import { Container, Texture } from 'pixi.js';
import type { Picture } from '../assets/Picture.ts';
import type { ClipData } from './ClipData.ts';
import { MotionNode } from './MotionNode.ts';
import { PieceSprite } from './PieceSprite.ts';
import { type Mark, Playhead } from './Playhead.ts';
import { type PieceTextures, pieceTextures } from './pieceTextures.ts';

/** Give it `data` and `source`, then play a sequence. At its end it stays on the last frame. */
export class FrameClip extends MotionNode {
  private readonly sprite = new PieceSprite();
  private readonly head = new Playhead(this);
  private clipData: ClipData | null = null;
  private picture: Picture | null = null;
  private textures: PieceTextures | null = null;
  private rate = 0;
  private first = 0;

  constructor() {
    super(new Container());
    this.display.addChild(this.sprite);
  }

  /** New data stops the clip on its first frame and sets the frame rate; `null` empties it. */
  get data(): ClipData | null {
    return this.clipData;
  }
  set data(value: ClipData | null) {
    this.clipData = value;
    this.rate = value?.frameRate ?? 0;
    this.wear(this.picture);
    this.stop(0);
  }

  /** Frames a second; may change while the clip plays. */
  get frameRate(): number {
    return this.rate;
  }
  set frameRate(value: number) {
    this.rate = value;
  }

  get frameCount(): number {
    return this.clipData?.frames.length ?? 0;
  }

  get currentFrame(): number {
    return this.first + Math.min(Math.floor(this.head.position), this.head.length - 1);
  }

  get playing(): boolean {
    return this.head.playing;
  }

  has(label: string): boolean {
    return this.clipData !== null && label in this.clipData.labels;
  }

  /**
   * Plays the sequence from its start; -1 times means for ever. A label that the clip lacks holds the picture for
   * one frame and completes, so that whatever waits for the end goes on.
   */
  play(label: string, times = 1): void {
    const data = this.clipData;
    if (!data) return;
    const range = data.labels[label];
    const [first, last] = range ?? [this.currentFrame, this.currentFrame];
    const marks = Object.entries(data.events ?? {}).map(
      ([frame, name]): Mark => [Number(frame) - first, name],
    );
    this.first = first;
    this.head.start(
      last - first + 1,
      marks.filter(([at]) => at >= 0 && at <= last - first),
      range ? times : 1,
    );
    this.draw();
  }

  /** Stops where it is, on a frame, or on the first frame of a sequence. */
  stop(pose: string | number = this.currentFrame): void {
    this.first = typeof pose === 'number' ? pose : (this.clipData?.labels[pose]?.[0] ?? this.currentFrame);
    this.head.stop();
    this.head.position = 0;
    this.draw();
  }

  protected override advance(ms: number): void {
    if (!this.head.playing) return;
    this.head.advance((ms * this.rate) / 1000);
    this.draw();
  }

  protected override wear(picture: Picture | null): void {
    this.picture = picture;
    this.textures = picture && this.clipData ? pieceTextures(this.clipData.pieces, picture) : null;
    this.draw();
  }

  private draw(): void {
    const piece = this.clipData?.frames[this.currentFrame];
    const texture = (piece && this.textures?.get(piece)) || Texture.EMPTY;
    if (texture === this.sprite.texture) return;
    this.sprite.wear(texture);
    this.sprite.follow();
    this.redraw();
  }
}
