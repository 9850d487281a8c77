/** A fighter of the auto battle, on the bench or on the field, where it fights by itself. */

import { filled } from '#core/utils/filled';
import { ArtConst } from '#data/const/ArtConst';
import { Component, Label, type Place, tween } from '#engine';
import { HeroAnim } from '../../hero/HeroAnim.ts';

/** Points, unless its record says otherwise. */
const REACH = 150;
/** Milliseconds between two attacks, and points that it walks in a frame. */
const PAUSE = 1000;
const SPEED = 2;
const DAMAGE = { rise: 20, time: 200 };
const BLOW = { size: 34, bold: true, color: 0xffe27a, stroke: 3, strokeColor: 0x6b1d10 };

export interface AutoUnit {
  /** Of heroes. */
  readonly id?: number;
  readonly model: number;
  readonly level?: number;
  readonly attack?: number;
  readonly hp?: number;
  readonly atk_dis?: number;
}

export interface MiniAutoBattleHeroItem extends Skin<'AutoUnitSkin'> {}
export class MiniAutoBattleHeroItem extends Component {
  private unit: AutoUnit = { model: 0 };
  private readonly figure = new HeroAnim();
  private hp = 0;
  private maxHp = 1;
  private lastAttack = 0;
  private target: MiniAutoBattleHeroItem | null = null;

  constructor() {
    super();
    this.skinName = 'AutoUnitSkin';
    // A finger that drags it must not be lost as it changes its place.
    this.touchable = this.childrenTouchable = false;
    this.figureGrp.addChild(this.figure);
    this.on('removed', () => HeroAnim.disposeOf(this.figure));
  }

  get id(): number {
    return this.unit.id ?? 0;
  }

  get isDead(): boolean {
    return this.hp <= 0;
  }

  init(unit: AutoUnit, isDeployed: boolean, x: number, y: number): void {
    this.unit = unit;
    this.hp = unit.hp ?? 0;
    this.maxHp = Math.max(1, this.hp);
    this.lifeBar.skinName = unit.id ? 'ThinJadeBar' : 'ThinRedBar';
    this.levelLbl.text = `${unit.level ?? 1}级`;
    this.x = x;
    this.y = y;
    this.setDeployed(isDeployed);
    this.dress();
  }

  /** It has come from one group to another. */
  dress(): void {
    this.figure.playFigure(this.unit.model);
  }

  setDeployed(isDeployed: boolean): void {
    this.levelLbl.visible = !isDeployed;
    this.lifeBar.visible = isDeployed;
    this.drawLife();
  }

  // ---- the fight

  /** A frame of its own fight against `foes`. */
  step(now: number, foes: readonly MiniAutoBattleHeroItem[]): void {
    if (this.isDead) return;
    const { target } = this;
    if (!target || target.isDead) {
      this.target = foes.find(({ isDead }) => !isDead) ?? null;
      return;
    }
    const way: Place = { x: target.x - this.x, y: target.y - this.y };
    const distance = Math.hypot(way.x, way.y);
    if (distance > (this.unit.atk_dis ?? REACH)) this.walk(way, distance);
    else if (now - this.lastAttack >= PAUSE) {
      this.lastAttack = now;
      // The blow lands at the end of the movement.
      this.figure.playAttack(false, () => target.takeDamage(this.unit.attack ?? 1));
    } else if (this.figure.currentAction === ArtConst.ACTION.WALK) this.figure.playIdle();
  }

  private walk({ x, y }: Place, distance: number): void {
    this.figure.playMove();
    this.x += (SPEED * x) / distance;
    this.y += (SPEED * y) / distance;
    this.figureGrp.scaleX = Math.abs(this.figureGrp.scaleX) * (x < 0 ? -1 : 1);
  }

  takeDamage(amount: number): void {
    if (this.isDead) return;
    this.hp = Math.max(0, this.hp - amount);
    this.drawLife();
    const number = filled(new Label(`-${Math.floor(amount)}`), { ...BLOW, centerX: 0 });
    this.damageGrp.addChild(number);
    tween(number)
      .to({ y: -DAMAGE.rise }, DAMAGE.time)
      .call(() => number.removeFromParent());
    if (this.isDead) tween(this).wait(DAMAGE.time).call(this.die, this);
  }

  die(): void {
    this.visible = false;
  }

  private drawLife(): void {
    this.lifeBar.value = (100 * this.hp) / this.maxHp;
    if (this.hp === 0) this.lifeBar.visible = false;
  }
}
