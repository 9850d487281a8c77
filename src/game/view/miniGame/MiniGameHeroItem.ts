/** A fighter of the mini games, the hero or an enemy: it walks, strikes whoever comes within reach, and falls. */
import { ArtConst } from '#core/const/ArtConst';
import { MessageConst } from '#core/const/MessageConst';
import { MiniGameConst } from '#core/const/MiniGameConst';
import { miniGames } from '#core/features';
import { tell } from '#core/news';
import { Component, type Place, stopTweens, tween } from '#engine';
import type { UnitRecord } from '#game/model/miniGame/MiniGameLevels';
import { HeroAnim } from '../hero/HeroAnim.ts';
import { riseAndFade, showDamage } from './unitShows.ts';

const { DEATH, IMAGE } = ArtConst;
const { HORIZONTAL, VERTICAL } = MiniGameConst.DIRECTION;

/** Points. */
const REACH = 60;
/** Milliseconds for each point of the way. */
const STEP_TIME = 20;
/** Milliseconds between the beginnings of two attacks. */
const ATTACK_TIME = 500;

type Whom = ((unit: MiniGameHeroItem) => void) | null;

const NOBODY: UnitRecord = { hp: 0, attack: 0 };

export interface MiniGameHeroItem extends Skin<'MiniGameUnitSkin'> {}
export class MiniGameHeroItem extends Component {
  private unit: UnitRecord = NOBODY;
  private onDeath: Whom = null;
  private readonly figure = new HeroAnim();
  private readonly barWidth: number;
  private hp = 0;
  private isWalking = false;
  private isAttacking = false;
  isDead = false;
  /** Points from which on a target can be struck. */
  reach = REACH;
  /** Percent. */
  critRate = 0;

  constructor() {
    super();
    this.skinName = 'MiniGameUnitSkin';
    this.barWidth = this.lifeGrp.barImg.width;
    this.figureGrp.addChild(this.figure);
    this.on('removed', () => HeroAnim.disposeOf(this.figure));
  }

  get attack(): number {
    return this.unit.attack;
  }
  set attack(value: number) {
    this.unit.attack = value;
  }

  get attackSpeed(): number {
    return this.unit.attack_speed ?? 0;
  }

  get maxHp(): number {
    return Math.max(1, this.unit.hp);
  }
  set maxHp(value: number) {
    this.unit.hp = Math.max(1, value);
    this.hp = Math.min(this.hp, this.maxHp);
    this.drawLife();
  }

  get reward(): NonNullable<UnitRecord['reward']> {
    return this.unit.reward ?? [];
  }

  /** Whoever it was before, it stands there anew. */
  setUnit(unit: UnitRecord, onDeath: Whom = null, onReady: ((figure: HeroAnim) => void) | null = null): void {
    this.unit = { ...unit };
    this.onDeath = onDeath;
    this.hp = this.maxHp;
    this.isDead = this.isAttacking = this.isWalking = false;
    this.reach = unit.atk_distance ?? REACH;
    this.critRate = unit.crit_rate ?? 0;
    for (const part of [this, this.figureGrp, this.damageLbl, this.deathImg]) stopTweens(part);
    this.damageLbl.text = '';
    this.deathImg.visible = false;
    this.figureGrp.visible = true;
    const wanted = unit.model ?? MiniGameConst.FIGURE_ID;
    const model = unit.is_hero ? wanted : miniGames().allowedFigure(wanted);
    this.deathImg.source = DEATH + model + IMAGE;
    this.figure.playFigure(model, () => {
      if (this.isWalking) this.figure.playMove();
      else this.figure.playIdle();
      onReady?.(this.figure);
    });
    this.drawLife();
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
    const time = (STEP_TIME * Math.hypot(dx, dy)) / (this.unit.speed ?? 1);
    tween(this).to({ x, y }, time).call(this.stand, this);
  }

  stand(): void {
    this.isWalking = false;
    this.figure.playIdle();
  }

  startWalk(dx: number, dy: number): void {
    if (dx === 0 && dy === 0) return;
    if (!this.isWalking) {
      this.isWalking = true;
      if (!this.isAttacking) this.figure.playMove();
    }
    if (dx !== 0) this.face(dx > 0);
  }

  // ---- fight

  /** Whether it struck. */
  fight(target: MiniGameHeroItem | null): boolean {
    if (this.isAttacking || this.isDead || !target || target.isDead) return false;
    if (this.distanceTo(target) >= this.reach) return false;
    this.playAttack();
    const isCritical = 100 * Math.random() < this.critRate;
    target.changeHp(isCritical ? -2 * this.attack : -this.attack, isCritical);
    return true;
  }

  private distanceTo({ x, y }: Place): number {
    const [dx, dy] = [Math.abs(x - this.x), Math.abs(y - this.y)];
    const { distance_type } = this.unit;
    if (distance_type === HORIZONTAL) return dx;
    return distance_type === VERTICAL ? dy : Math.hypot(dx, dy);
  }

  playAttack(): void {
    stopTweens(this);
    this.isAttacking = true;
    this.isWalking = false;
    this.figure.playAttack();
    tween(this.figureGrp)
      .wait(ATTACK_TIME)
      .call(() => {
        this.isAttacking = false;
        if (this.isWalking) this.figure.playMove();
      });
  }

  changeHp(change = 0, isCritical = false): void {
    if (this.isDead) return;
    this.hp = Math.max(0, Math.min(this.maxHp, this.hp + change));
    if (change < 0) showDamage(this.damageLbl, change, isCritical);
    if (this.hp === 0) {
      this.isDead = true;
      this.die();
    } else this.drawLife();
  }

  /** Its soul rises, and then whoever waits for it hears of it. */
  die(): void {
    this.isDead = true;
    stopTweens(this);
    this.lifeGrp.visible = this.figureGrp.visible = false;
    riseAndFade(this.deathImg, () => {
      if (this.unit.is_hero) tell(MessageConst.MINI_GAME_RESULT, false);
      this.onDeath?.(this);
    });
  }

  private drawLife(): void {
    this.lifeGrp.visible = true;
    this.lifeGrp.barImg.width = (this.barWidth * this.hp) / this.maxHp;
  }
}
