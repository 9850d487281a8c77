/** A paper doll: a figure, deity or effect whose pieces hang on moving bones. */
import { Container, Texture } from 'pixi.js';
import type { Picture } from '../assets/Picture.ts';
import type { AnimationData, ArmatureData } from './ArmatureData.ts';
import { Bone } from './Bone.ts';
import { MotionNode } from './MotionNode.ts';
import type { Pieces } from './Piece.ts';
import { Playhead } from './Playhead.ts';
import { type PieceTextures, pieceTextures } from './pieceTextures.ts';
import { Slot } from './Slot.ts';

/** How long one animation flows into the next, in ms. */
const BLEND = 80;

/** Looks to the right; `scaleX` -1 turns it round. At the end of an animation it keeps the last pose. */
export class Armature extends MotionNode {
  /** How fast it plays: 2 is double speed. */
  timeScale = 1;

  private readonly animations: ArmatureData['animations'];
  private readonly pieces: Pieces;
  private readonly bones: readonly Bone[];
  private readonly slots: readonly Slot[];
  private readonly head = new Playhead(this);
  private textures: PieceTextures | null = null;
  private animationName = '';
  private blending = 0;
  /** It has moved since its last pose, which nobody could see. */
  private posesLate = false;

  /** `source` is the resource name or address of the texture out of which the pieces are cut. */
  constructor(data: ArmatureData, pieces: Pieces, source: string) {
    super(new Container());
    this.animations = data.animations;
    this.pieces = pieces;
    const bones = new Map<string, Bone>();
    const bone = (name: string, user: string) => {
      const found = bones.get(name);
      if (!found) throw new Error(`The bone "${name}" of "${user}" is missing, or stands behind it`);
      return found;
    };
    for (const item of data.bones) {
      bones.set(item.name, new Bone(item, item.parent === undefined ? null : bone(item.parent, item.name)));
    }
    this.bones = [...bones.values()];
    this.slots = data.slots.map(slot => new Slot(slot, bone(slot.bone, slot.name)));
    for (const { sprite } of this.slots) this.display.addChild(sprite);
    this.source = source;
    this.draw();
  }

  has(animation: string): boolean {
    return Object.hasOwn(this.animations, animation);
  }

  /** Name of the animation that plays, or was played last. */
  get animation(): string {
    return this.animationName;
  }

  get playing(): boolean {
    return this.head.playing;
  }

  /** How far the animation is, in ms at time scale 1. */
  get time(): number {
    return this.head.position;
  }

  /** Length of an animation in ms at time scale 1; 0 if there is none of that name. */
  duration(animation = this.animationName): number {
    return this.animations[animation]?.duration ?? 0;
  }

  /**
   * Plays an animation from its start: so many times, for ever with -1, or as its data says. One that the armature
   * lacks shows the rest pose and completes in the next frame, so that whatever waits for the end goes on.
   */
  play(animation: string, times?: number): void {
    const data = this.animations[animation];
    if (this.posesLate) this.pose();
    for (const bone of this.bones) bone.hold();
    this.blending = this.animationName ? BLEND : 0;
    this.animationName = animation;
    this.head.start(data?.duration ?? 0, data?.events ?? [], data ? (times ?? data.times ?? -1) : 1);
    this.draw();
  }

  /** Stops where it is, or on the first pose of an animation. */
  stop(animation?: string): void {
    this.head.stop();
    if (animation === undefined || !this.has(animation)) return;
    this.animationName = animation;
    this.head.position = 0;
    this.blending = 0;
    this.draw();
  }

  /** Puts another piece into a slot (a weapon, a face) for all animations; `undefined` takes it out again. */
  replacePiece(slot: string, piece: string | null | undefined): void {
    const found = this.slots.find(s => s.name === slot);
    if (found) found.replacement = piece;
    this.draw();
  }

  /** Where the bone of a slot is, seen from the armature's place, and how it is turned; nothing without the slot. */
  slotPlace(name: string): { x: number; y: number; rotation: number } | undefined {
    if (this.posesLate) this.pose();
    const matrix = this.slots.find(slot => slot.name === name)?.bone.matrix;
    return (
      matrix && { x: matrix.tx, y: matrix.ty, rotation: (Math.atan2(matrix.b, matrix.a) * 180) / Math.PI }
    );
  }

  protected override advance(ms: number): void {
    if (!this.head.playing) return;
    this.blending = Math.max(0, this.blending - ms * this.timeScale);
    this.head.advance(ms * this.timeScale);
    this.draw();
  }

  protected override wear(picture: Picture | null): void {
    this.textures = picture && pieceTextures(this.pieces, picture);
    if (!picture) for (const { sprite } of this.slots) sprite.texture = Texture.EMPTY;
    this.draw();
  }

  /** A pose costs more than anything else here, so it waits until somebody can see it. */
  private draw(): void {
    this.posesLate = this.stage !== null && !this.isSeen;
    if (this.posesLate) this.stage?.paintLater(this);
    else this.pose();
  }

  override paint(): void {
    if (this.posesLate) this.pose();
  }

  private pose(): void {
    this.posesLate = false;
    const animation: AnimationData | undefined = this.animations[this.animationName];
    const time = this.head.position;
    const holding = this.blending / BLEND;
    for (const bone of this.bones) bone.move(animation?.bones?.[bone.name], time, holding);
    for (const slot of this.slots) slot.draw(this.textures, animation?.slots?.[slot.name], time);
    this.redraw();
  }
}
