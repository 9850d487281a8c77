/** A fighter of the idle shooter: the hero, and every enemy that walks up to it. */
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { UnitRecord } from '#game/model/miniGame/LevelState';
import { GameUnit } from '../GameUnit.ts';

/** Points, for enemies of plain size. */
const REACH = 60;

type Whom = ((unit: MiniGuaJiHeroItem) => void) | null;

export class MiniGuaJiHeroItem extends GameUnit {
  private onGone: Whom = null;

  /** `onGone` hears when it is to leave the field. */
  setUnit(unit: UnitRecord, onGone: Whom = null): void {
    this.onGone = onGone;
    this.begin(unit, unit.model ?? MiniGameConst.FIGURE_ID);
  }

  /** Whether it struck; large ones reach further. */
  fight(target: MiniGuaJiHeroItem): boolean {
    if (this.isDead || target.isDead) return false;
    if (Math.hypot(target.x - this.x, target.y - this.y) >= REACH * this.scaleX) return false;
    this.playAttack();
    target.changeHp(-this.attack);
    return true;
  }

  protected override fallen(): void {
    this.destroy();
  }

  destroy(): void {
    this.onGone?.(this);
  }
}
