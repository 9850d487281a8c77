/** What stands on a lane: an enemy that must not be touched, or a boost that should be. */
import { Component, type Place, tween } from '#engine';
import type { RunnerItem } from '#game/model/miniGame/LevelState';
import { MiniGameHeroItem } from '../MiniGameHeroItem.ts';

/**
 * Shows one cell of a lane as either an enemy figure or a labelled boost, so the same object can
 * be set up again for another record. setup stores the record and switches the skin's parts over.
 * checkHit, playAttack and takeDamage all ask isActive first, so a hidden cell or a dead enemy
 * neither collides, strikes nor loses life.
 */
const ENEMY = 0;
const LABELS = { 1: '攻击 +', 2: '射速 +' } as const;
const ATTACK = 100;
const ATTACK_TIME = 1000;

export interface MiniGame4NpcItem extends Skin<'RunnerCellSkin'> {}
export class MiniGame4NpcItem extends Component {
  kind: RunnerItem['type'] = ENEMY;
  param: RunnerItem['param'] = null;
  private enemy: MiniGameHeroItem | null = null;

  constructor() {
    super();
    this.skinName = 'RunnerCellSkin';
  }

  setup(kind: RunnerItem['type'], param: RunnerItem['param']): void {
    this.kind = kind;
    this.param = param;
    this.visible = true;
    this.boostImg.visible = this.boostLbl.visible = kind !== ENEMY;
    // Kind 0 borrows the picture of boost 1, which keeps the source a complete name while the
    // image is hidden.
    this.boostImg.source = `mini_boost_${kind || 1}_png`;
    this.boostLbl.text = kind === ENEMY ? '' : `${LABELS[kind]}${param}`;
    this.enemyGrp.visible = this.isEnemy;
    // typeof null is 'object' too, hence the optional chain after the type test.
    if (!this.isEnemy || typeof param !== 'object' || !param?.model) return;
    this.enemy ??= new MiniGameHeroItem();
    this.enemyGrp.addChild(this.enemy).setUnit({ model: param.model, hp: param.hp, attack: ATTACK });
  }

  get isEnemy(): boolean {
    return this.kind === ENEMY;
  }

  get isActive(): boolean {
    // A boost has no life, so it stays active until it is hidden.
    return this.visible && (!this.isEnemy || (this.enemy !== null && !this.enemy.isDead));
  }

  /** So much stronger it makes. */
  get gain(): number {
    return typeof this.param === 'number' ? this.param : 0;
  }

  face(right: boolean): void {
    this.enemy?.face(right);
  }

  /** Whether somebody is on it, or so many points below. */
  checkHit({ x, y }: Place, pad = 0): boolean {
    if (!this.isActive) return false;
    // The edges themselves do not count, and pad lengthens only the lower side: with y 100, height
    // 80 and pad 20, hits lie between 100 and 200.
    return x > this.x && x < this.x + this.width && y > this.y && y < this.y + this.height + pad;
  }

  playAttack(done: () => void): void {
    // An inactive cell returns without ever calling done.
    if (!this.isActive || !this.enemy) return;
    this.enemy.playAttack();
    tween(this).wait(ATTACK_TIME).call(done);
  }

  takeDamage(amount: number): void {
    if (this.isActive) this.enemy?.changeHp(-amount);
  }
}
