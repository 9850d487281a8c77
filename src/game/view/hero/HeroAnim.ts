/** The moving figure of a hero, a monster or a player. It stands on the point where its holder puts it. */
import { type Armature, Group } from '#engine';
import { ArtConst } from '../../../core/const/ArtConst.ts';
import { Util } from '../../../core/utils/Util.ts';

const { IDLE, WALK } = ArtConst.ACTION;

export class HeroAnim extends Group {
  private armature: Armature | null = null;
  private figure = '';
  /** What it does now, or will do as soon as its pictures have come. */
  private action: string = IDLE;

  playFigure(id: number | string): void {
    const figure = ArtConst.FIGURE + id;
    if (figure === this.figure) return;
    this.release();
    this.figure = figure;
    Util.loadSkeleton(figure, armature => {
      if (this.figure !== figure) {
        Util.removeSkeleton(armature);
        return;
      }
      this.armature = this.addChild(armature);
      armature.play(this.action, -1);
    });
  }

  get currentAction(): string {
    return this.action;
  }

  playAction(action: string): void {
    if (action === this.action) return;
    this.action = action;
    this.armature?.play(action, -1);
  }

  playIdle(): void {
    this.playAction(IDLE);
  }

  playMove(): void {
    this.playAction(WALK);
  }

  /** Gives the pictures back. Its holder calls it at the end. */
  release(): void {
    this.figure = '';
    this.armature = Util.removeSkeleton(this.armature);
  }
}
