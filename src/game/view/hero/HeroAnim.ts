/** The moving figure of a hero, a monster or a player. It stands on the point where its holder puts it. */

import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { type Armature, assets, FrameClip, Group } from '#engine';

const { ALTERNATE, AURA, FIGURE, SHOWCASE, SKELETON_DATA } = ArtConst;
const { ATTACK, HURT, IDLE, SKILL, STAND, WALK } = ArtConst.ACTION;

/** Frames a second, of figures that are made of whole pictures. */
const FRAME_RATE = 12;
const SHOWCASE_FRAME_RATE = 9;

type Callback = (() => void) | null;

const hasSkeleton = (name: string) => assets.has(name + SKELETON_DATA);

export class HeroAnim extends Group {
  /** Either of them is the figure, by what there is of it. */
  protected armature: Armature | null = null;
  protected clip: FrameClip | null = null;
  /** The light behind it. */
  private aura: Armature | null = null;
  private figure = '';
  private inShowcase = false;
  protected action = '';
  private onActionEnd: Callback = null;
  private onAttackEnd: Callback = null;

  constructor() {
    super();
    // The figure is drawn around the point.
    this.width = 1;
    this.height = 1;
  }

  /**
   * `onReady` runs when the figure is there, and at once for the same figure again. In its showcase form it is twice as
   * large and has a light behind it; the alternate one looks different.
   */
  playFigure(id: number | string, onReady: Callback = null, showcase = false, alternate = false): void {
    const figure = `${id}${alternate ? ALTERNATE : showcase ? SHOWCASE : ''}`;
    this.visible = true;
    if (figure === this.figure) {
      onReady?.();
      return;
    }
    this.release();
    this.figure = figure;
    this.inShowcase = showcase || alternate;
    if (hasSkeleton(FIGURE + figure)) this.loadSkeleton(figure, onReady);
    else this.loadClip(figure, onReady);
    if (showcase && hasSkeleton(FIGURE + id + AURA)) this.loadAura(figure, FIGURE + id + AURA);
  }

  private loadSkeleton(figure: string, onReady: Callback): void {
    this.load(figure, FIGURE + figure, armature => {
      this.armature = this.addChild(armature);
      armature.on('complete', this.onComplete, this);
      this.playIdle();
      onReady?.();
    });
  }

  private loadAura(figure: string, name: string): void {
    this.load(figure, name, aura => {
      this.aura = this.addChild(aura, 0);
      aura.play(STAND);
    });
  }

  /** What comes after the holder has let go or chosen another figure is not taken. */
  private load(figure: string, name: string, take: (armature: Armature) => void): void {
    Util.loadSkeleton(name, armature => {
      if (this.figure === figure) take(armature);
      else Util.removeSkeleton(armature);
    });
  }

  private loadClip(figure: string, onReady: Callback): void {
    const clip = this.addChild(new FrameClip());
    this.clip = clip;
    Util.loadMovieClip(this, clip, figure, () => {
      clip.frameRate = this.inShowcase ? SHOWCASE_FRAME_RATE : FRAME_RATE;
      clip.on('complete', this.onComplete, this);
      this.playIdle();
      onReady?.();
    });
  }

  /** Empty while there is no figure. */
  get currentAction(): string {
    return this.action;
  }

  /** Without end with -1; else `onEnd` runs after the last time. A figure that has not come yet does nothing. */
  playAction(action: string, times = -1, onEnd: Callback = null): void {
    const { armature, clip } = this;
    if (action === this.action || !(armature || clip?.data)) return;
    this.action = action;
    this.onActionEnd = times > 0 ? onEnd : null;
    armature?.play(armature.has(action) ? action : IDLE, times);
    clip?.play(action, times);
  }

  playIdle(times = -1): void {
    this.playAction(this.inShowcase ? STAND : IDLE, times);
  }

  playMove(): void {
    this.playAction(WALK);
  }

  /** Once, then it stands again and `onEnd` runs. */
  playAttack(skill = false, onEnd: Callback = null): void {
    const attack = skill ? SKILL : ATTACK;
    if (attack === this.action || !(this.armature || this.clip?.data)) return;
    this.onAttackEnd = onEnd;
    this.playAction(attack, 1, () => this.recover());
  }

  playHurt(): void {
    this.playAction(HURT, 1, () => this.recover());
  }

  /** A blow may have cut an attack short; that is over, too. */
  private recover(): void {
    const { onAttackEnd } = this;
    this.onAttackEnd = null;
    this.playIdle();
    onAttackEnd?.();
  }

  private onComplete(): void {
    const { onActionEnd } = this;
    this.onActionEnd = null;
    onActionEnd?.();
  }

  /** Lays its weapon down, and tells where the hand is that held it; nothing as long as there is no figure. */
  emptyHand(): { x: number; y: number; rotation: number } | undefined {
    for (const slot of ['weapon', 'offhand', 'flash']) this.armature?.replacePiece(slot, null);
    return this.armature?.slotPlace('weapon');
  }

  /** Gives the pictures back. Its holder calls it at the end. */
  release(): void {
    this.figure = '';
    this.action = '';
    this.onActionEnd = this.onAttackEnd = null;
    this.armature = Util.removeSkeleton(this.armature);
    this.clip = Util.removeMovieClip(this.clip);
    this.aura = Util.removeSkeleton(this.aura);
  }

  /** Gives back nothing, for the field that held the figure. */
  static disposeOf(figure: HeroAnim | null | undefined): null {
    figure?.release();
    return null;
  }
}
