/** The moving figure of a hero, a monster or a player. It stands on the point where its holder puts it. */
import { type Armature, Group } from '#engine';
import { ArtConst } from '../../../core/const/ArtConst.ts';
import { Util } from '../../../core/utils/Util.ts';

const { ATTACK, IDLE, SKILL, WALK } = ArtConst.ACTION;

type Callback = (() => void) | null;

export class HeroAnim extends Group {
  private armature: Armature | null = null;
  private figure = '';
  /** What it does now, or will do as soon as its pictures have come. */
  private action: string = IDLE;
  private onReady: Callback = null;
  private onAttackEnd: Callback = null;

  /** `onReady` runs when the figure is there. In its showcase form it is twice as large. */
  playFigure(id: number | string, onReady: Callback = null, showcase = false): void {
    const figure = ArtConst.FIGURE + id + (showcase ? ArtConst.SHOWCASE : '');
    if (figure === this.figure) {
      if (this.armature) onReady?.();
      else this.onReady = onReady;
      return;
    }
    this.release();
    this.figure = figure;
    this.onReady = onReady;
    Util.loadSkeleton(figure, armature => {
      if (this.figure !== figure) {
        Util.removeSkeleton(armature);
        return;
      }
      this.armature = this.addChild(armature);
      armature.on('complete', this.endAttack, this);
      armature.play(this.action, -1);
      this.onReady?.();
    });
  }

  get currentAction(): string {
    return this.action;
  }

  playAction(action: string, times = -1): void {
    if (action === this.action) return;
    this.action = action;
    this.armature?.play(action, times);
  }

  playIdle(): void {
    this.playAction(IDLE);
  }

  playMove(): void {
    this.playAction(WALK);
  }

  /** Once, then it stands again and `onEnd` runs. A figure that has not come yet does not attack. */
  playAttack(skill = false, onEnd: Callback = null): void {
    if (!this.armature) return;
    this.onAttackEnd = onEnd;
    this.playAction(skill ? SKILL : ATTACK, 1);
  }

  private endAttack(): void {
    const { onAttackEnd } = this;
    this.onAttackEnd = null;
    this.playIdle();
    onAttackEnd?.();
  }

  /** Gives the pictures back. Its holder calls it at the end. */
  release(): void {
    this.figure = '';
    this.action = IDLE;
    this.onReady = this.onAttackEnd = null;
    this.armature = Util.removeSkeleton(this.armature);
  }

  /** Gives back nothing, for the field that held the figure. */
  static disposeOf(figure: HeroAnim | null | undefined): null {
    figure?.release();
    return null;
  }
}
