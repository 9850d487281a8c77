/** A fighter of the wave battle and of the lane runner, the hero or an enemy. */

import { miniGames } from '#core/features';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { Place } from '#engine';
import type { UnitRecord } from '#game/model/miniGame/LevelState';
import type { HeroAnim } from '../hero/HeroAnim.ts';
import { GameUnit } from './GameUnit.ts';

/**
 * Adds striking to what GameUnit can do. `setUnit` takes reach and critical rate from the record
 * before the unit begins, `fight` tests and lands a blow on another unit, and `fallen` hands the
 * dead unit to the callback given to `setUnit`.
 */
const { HORIZONTAL, VERTICAL } = MiniGameConst.DIRECTION;

/** Points. */
const REACH = 60;

type Whom = ((unit: MiniGameHeroItem) => void) | null;

export class MiniGameHeroItem extends GameUnit {
  private onDeath: Whom = null;
  /** Points from which on a target can be struck. */
  reach = REACH;
  /** Percent. */
  critRate = 0;

  get attackSpeed(): number {
    return this.unit.attack_speed ?? 0;
  }

  get reward(): NonNullable<UnitRecord['reward']> {
    return this.unit.reward ?? [];
  }

  setUnit(unit: UnitRecord, onDeath: Whom = null, onReady: ((figure: HeroAnim) => void) | null = null): void {
    this.onDeath = onDeath;
    this.reach = unit.atk_distance ?? REACH;
    this.critRate = unit.crit_rate ?? 0;
    const model = unit.model ?? MiniGameConst.FIGURE_ID;
    this.begin(unit, unit.is_hero ? model : miniGames().allowedFigure(model), onReady);
  }

  protected override fallen(): void {
    this.onDeath?.(this);
  }

  /** Whether it struck. */
  fight(target: MiniGameHeroItem | null): boolean {
    // Refuses while the last blow still plays, so calling it again and again does not strike
    // faster.
    if (this.isAttacking || this.isDead || !target || target.isDead) return false;
    // The reach itself is already too far: with 60, a target at 59 is struck and one at 60 is not.
    if (this.distanceTo(target) >= this.reach) return false;
    this.playAttack();
    // A rate of 0 never succeeds and 100 always does, as the random number stays below 1.
    const isCritical = 100 * Math.random() < this.critRate;
    target.changeHp(isCritical ? -2 * this.attack : -this.attack, isCritical);
    return true;
  }

  private distanceTo({ x, y }: Place): number {
    const [dx, dy] = [Math.abs(x - this.x), Math.abs(y - this.y)];
    const { distance_type } = this.unit;
    // A target 50 across and 80 down counts as 50 away here, but as about 94 in a straight line.
    if (distance_type === HORIZONTAL) return dx;
    return distance_type === VERTICAL ? dy : Math.hypot(dx, dy);
  }
}
