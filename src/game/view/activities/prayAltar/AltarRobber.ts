/** The robber whom players chase: he fidgets, is hit, and at last lies on the ground. */
import { ArtConst } from '#data/const/ArtConst';
import { PrayAltarConst } from '#data/const/PrayAltarConst';
import type { Group } from '#engine';
import { HeroAnim } from '../../hero/HeroAnim.ts';

const { ACTION } = ArtConst;
/** He stands still so many times before he does something else. */
const QUIET = 5;

export class AltarRobber {
  private readonly figure = new HeroAnim();

  /** He stands on the point where the group is. */
  constructor(group: Group) {
    group.addChild(this.figure);
  }

  appear(): void {
    this.figure.playFigure(PrayAltarConst.ROBBER, () => this.idle(), true);
  }

  leave(): void {
    this.figure.release();
  }

  idle(): void {
    this.figure.playAction(ACTION.IDLE, QUIET, () =>
      this.figure.playAction(ACTION.WALK, 1, () => this.idle()),
    );
  }

  /** He flinches anew at every hit. */
  hit(): void {
    this.figure.playAction(ACTION.IDLE);
    this.figure.playAction(ACTION.HURT, 1, () => this.idle());
  }

  fall(): void {
    this.figure.playAction(ACTION.DIE);
  }
}
