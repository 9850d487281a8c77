/** What all fighters of the mini games can do: stand, walk, strike, lose life and fall. */

import { MessageConst } from '#core/const/MessageConst';
import { tell } from '#core/news';
import { ArtConst } from '#data/const/ArtConst';
import { Component, stopTweens, tween } from '#engine';
import type { UnitRecord } from '#game/model/miniGame/LevelState';
import { HeroAnim } from '../hero/HeroAnim.ts';
import { riseAndFade, showDamage } from './unitShows.ts';

/** Milliseconds for each point of the way. */
const STEP_TIME = 20;
/** Milliseconds between the beginnings of two attacks. */
const ATTACK_TIME = 500;

/**
 * Stands in until `begin` puts a copy of a real record in its place.
 */
const NOBODY: UnitRecord = { hp: 0, attack: 0 };

export interface GameUnit extends Skin<'MiniGameUnitSkin'> {}
/**
 * `begin` sets a unit up from a record; from then on two flags choose the animation, with
 * attacking before walking and walking before idling. The walk is a tween on the unit itself,
 * while the end of an attack is timed on `figureGrp`, so `moveTo` can replace a walk without
 * losing the end of an attack. `changeHp` leads to `die`, and that to the subclass's `fallen`.
 */
export abstract class GameUnit extends Component {
  isDead = false;
  protected unit: UnitRecord = NOBODY;
  protected isAttacking = false;
  private isWalking = false;
  private hp = 0;
  private readonly figure = new HeroAnim();
  private readonly barWidth: number;

  constructor() {
    super();
    this.skinName = 'MiniGameUnitSkin';
    // Measured before `drawLife` first changes the image, so this is the width at full life.
    this.barWidth = this.lifeGrp.barImg.width;
    this.figureGrp.addChild(this.figure);
    this.on('removed', () => {
      this.rest();
      HeroAnim.disposeOf(this.figure);
    });
  }

  /** It has fallen, and its soul has risen. */
  protected abstract fallen(): void;

  get attack(): number {
    return this.unit.attack;
  }
  set attack(value: number) {
    this.unit.attack = value;
  }

  /**
   * At least 1, so that `drawLife` never divides by zero.
   */
  get maxHp(): number {
    return Math.max(1, this.unit.hp);
  }
  set maxHp(value: number) {
    this.unit.hp = Math.max(1, value);
    // A lower maximum cuts the life too: 80 of 100 becomes 50 of 50. A higher one does not heal:
    // 80 stays 80, now of 200.
    this.hp = Math.min(this.hp, this.maxHp);
    this.drawLife();
  }

  /** Whoever it was before, it stands there anew. */
  protected begin(unit: UnitRecord, model: number, onReady?: ((figure: HeroAnim) => void) | null): void {
    // A copy, because the setters of `attack` and `maxHp` write into it and the caller's record
    // must not change.
    this.unit = { ...unit };
    this.hp = this.maxHp;
    // Reset by hand, since `rest` stops the tweens that would otherwise clear the flags.
    this.isDead = this.isAttacking = this.isWalking = false;
    this.rest();
    this.damageLbl.text = '';
    this.deathImg.source = ArtConst.DEATH + model + ArtConst.IMAGE;
    this.deathImg.visible = false;
    this.figureGrp.visible = true;
    this.lifeGrp.barImg.source = unit.is_hero ? 'bar_thin_jade_png' : 'bar_thin_red_png';
    this.figure.playFigure(model, () => {
      // A walk may have begun before the figure was ready, so it takes up the current state
      // instead of just idling.
      this.resume();
      onReady?.(this.figure);
    });
    this.drawLife();
  }

  /** Ends all that it is about to do. Whoever leaves the field while its soul rises falls no second time. */
  private rest(): void {
    for (const part of [this, this.figureGrp, this.damageLbl, this.deathImg]) stopTweens(part);
  }

  // ---- movement

  face(right: boolean): void {
    this.figureGrp.scaleX = right ? 1 : -1;
  }

  moveTo(x: number, y: number): void {
    stopTweens(this);
    if (this.isDead) return;
    const [dx, dy] = [x - this.x, y - this.y];
    this.startWalk(dx, dy);
    // A way of (30, 40) is 50 points long and takes 1000 ms at speed 1, or 500 ms at speed 2.
    const time = (STEP_TIME * Math.hypot(dx, dy)) / (this.unit.speed ?? 1);
    tween(this).to({ x, y }, time).call(this.stand, this);
  }

  stand(): void {
    this.isWalking = false;
    this.resume();
  }

  startWalk(dx: number, dy: number): void {
    if (dx === 0 && dy === 0) return;
    if (dx !== 0) this.face(dx > 0);
    // Further calls during a walk only turn the figure and do not restart its animation.
    if (this.isWalking) return;
    this.isWalking = true;
    this.resume();
  }

  /** What it does when it does not strike. */
  private resume(): void {
    if (this.isAttacking) return;
    if (this.isWalking) this.figure.playMove();
    else this.figure.playIdle();
  }

  // ---- fight

  playAttack(): void {
    stopTweens(this);
    this.isAttacking = true;
    this.isWalking = false;
    this.figure.playAttack();
    tween(this.figureGrp)
      .wait(ATTACK_TIME)
      .call(() => {
        this.isAttacking = false;
        this.resume();
      });
  }

  changeHp(change = 0, isCritical = false): void {
    if (this.isDead) return;
    // Kept between 0 and the maximum: a change of -30 at 20 leaves 0 and leads to `die`.
    this.hp = Math.max(0, Math.min(this.maxHp, this.hp + change));
    if (change < 0) showDamage(this.damageLbl, change, isCritical);
    if (this.hp === 0) this.die();
    else this.drawLife();
  }

  die(): void {
    this.isDead = true;
    stopTweens(this);
    this.lifeGrp.visible = this.figureGrp.visible = false;
    riseAndFade(this.deathImg, () => {
      if (this.unit.is_hero) tell(MessageConst.MINI_GAME_RESULT, false);
      this.fallen();
    });
  }

  private drawLife(): void {
    // Also brings the bar back after `die` has hidden it, when the unit begins anew.
    this.lifeGrp.visible = true;
    this.lifeGrp.barImg.width = (this.barWidth * this.hp) / this.maxHp;
  }
}
