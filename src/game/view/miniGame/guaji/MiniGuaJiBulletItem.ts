/** A bullet of the idle shooter. It hurts the first enemy that it meets. */
import { Image, stopTweens } from '#engine';
import type { MiniGuaJiHeroItem } from './MiniGuaJiHeroItem.ts';

const MIDDLE = { x: 26, y: 33 };
/** Around the enemy's feet: from them to the left and up, and the size. */
const BODY = { left: 30, top: 50, width: 60, height: 50 };

export class MiniGuaJiBulletItem extends Image {
  private damage = 0;
  private shooter: MiniGuaJiHeroItem | null = null;
  private onDone: ((bullet: MiniGuaJiBulletItem) => void) | null = null;

  constructor() {
    super('mini_bullet_png');
    this.pivotX = MIDDLE.x;
    this.pivotY = MIDDLE.y;
    this.touchable = false;
  }

  shoot(damage: number, shooter: MiniGuaJiHeroItem, onDone: (bullet: MiniGuaJiBulletItem) => void): void {
    this.damage = damage;
    this.shooter = shooter;
    this.onDone = onDone;
  }

  hitFirst(enemies: readonly MiniGuaJiHeroItem[]): void {
    if (!this.shooter || this.shooter.isDead) return;
    const hit = enemies.find(enemy => !enemy.isDead && this.touches(enemy));
    if (!hit) return;
    hit.changeHp(-this.damage);
    this.end();
  }

  private touches(enemy: MiniGuaJiHeroItem): boolean {
    const [left, top] = [enemy.x - BODY.left, enemy.y - BODY.top];
    return (
      this.x < left + BODY.width &&
      this.x + this.width > left &&
      this.y < top + BODY.height &&
      this.y + this.height > top
    );
  }

  /** Once for each shot. */
  end(): void {
    stopTweens(this);
    const { onDone } = this;
    this.onDone = null;
    onDone?.(this);
  }
}
