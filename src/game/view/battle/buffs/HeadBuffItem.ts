/** A small icon above a fighter's head for what works on it. */
import { Group } from '#engine';
import { BuffRenderer } from './BuffRenderer.ts';

/**
 * Holds a single BuffRenderer, shrunk and centred in a small square that takes no touches, and
 * passes buffs and counts on to it.
 */
const SIZE = 26;
const SCALE = 0.85;

export class HeadBuffItem extends Group {
  private readonly icon = this.addChild(new BuffRenderer());

  constructor() {
    super();
    this.touchable = this.childrenTouchable = false;
    this.width = this.height = SIZE;
    this.icon.centerX = 0;
    this.icon.centerY = 0;
    this.icon.scaleX = SCALE;
    this.icon.scaleY = SCALE;
  }

  /**
   * It starts with a count of 1, which shows no number, so setCount belongs after it.
   */
  setBuff(buffId: number, fighter: { readonly pos: number }, isEnemy: boolean): void {
    this.icon.data = { buffId, buffCount: 1, infoData: fighter, isEnemy };
  }

  setCount(count: number): void {
    this.icon.setCount(count);
  }
}
