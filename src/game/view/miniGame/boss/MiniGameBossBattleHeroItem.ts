/** A fighter of the boss game, a hero or the boss. It fights by itself; the window only lets its time pass. */

import { MessageConst } from '#core/const/MessageConst';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { filled } from '#core/utils/filled';
import { ArtConst } from '#data/const/ArtConst';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { AttrPair } from '#data/tables/Tables';
import { Group, Image, tween } from '#engine';
import { hasClip, playClip } from '../../battle/fighter/playClip.ts';
import { showSkillBanner } from '../../battle/fighter/skillBanner.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';

/**
 * Keeps one fighter's life, energy and attack clock, and turns passing time into blows. The owner
 * calls init, then setTargets, then update with the elapsed milliseconds. A strike plays its
 * movement first, and attackTargets deals the damage when it ends; takeDamage lowers the target's
 * life and tells the news that the view listens to. Heroes strike by interval, the boss when its
 * energy is full.
 */
const { ATTACK, ATTACK_SPEED: ENERGY_RATE, HP } = MiniGameConst.ATTR;
const MAGICAL_ATTACK = 2;

export const FULL_ENERGY = 1000;
const DEFAULT_HIT = 'slash';
const HIT_SCALE = { hero: 1.5, boss: 0.4 };
const SOUL = { from: -300, to: -450, time: 1000 };
/** A boss lets its skill's name stand beside its head. */
const BANNER = { width: 320, share: 0.7, above: 150, mostScale: 1.5 };

export class MiniGameBossBattleHeroItem extends Group {
  hp = 0;
  energy = 0;
  private isHero = true;
  private figureId = 0;
  private skill = 0;
  private attrs: Partial<Record<number, number>> = {};
  private interval = 0;
  /** Until the next attack. */
  private wait = 0;
  private targets: readonly MiniGameBossBattleHeroItem[] = [];
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.width = this.height = 1;
    this.addChild(this.figure);
  }

  /** `id` is that of a hero, or of the monster that is the boss. */
  init(isHero: boolean, id: number, interval: number, attrs: readonly AttrPair[]): void {
    const row = isHero ? ConfigUtil.getRow('HERO', id) : ConfigUtil.getRow('MONSTER_FIG', id);
    this.isHero = isHero;
    // The first blow comes after a full interval, not at once.
    this.interval = this.wait = interval;
    // If an attribute is listed twice, the last pair counts.
    this.attrs = Object.fromEntries(attrs);
    this.hp = this.attrs[HP] ?? 0;
    this.energy = 0;
    this.skill = isHero ? 0 : (row?.skillId2 ?? 0);
    this.figureId = row?.model ?? 0;
    this.figure.scaleX = isHero ? 1 : -1;
    if (this.figureId) this.figure.playFigure(this.figureId);
  }

  setTargets(targets: readonly MiniGameBossBattleHeroItem[]): void {
    this.targets = targets;
  }

  get attack(): number {
    // Without a value for the first attribute the second is taken; a fighter with neither strikes
    // for 0.
    return this.attrs[ATTACK] ?? this.attrs[MAGICAL_ATTACK] ?? 0;
  }

  get maxHp(): number {
    // 1 and not 0 where the attribute is missing, because life bars divide by it.
    return this.attrs[HP] ?? 1;
  }

  /** In a second. */
  get energyRate(): number {
    return this.attrs[ENERGY_RATE] ?? 1;
  }

  get isDead(): boolean {
    return this.hp <= 0;
  }

  update(elapsed: number): void {
    if (this.isDead) return;
    this.wait -= elapsed;
    // A rate of 200 gains 10 in 50 ms, so the energy is full after 5 seconds.
    this.energy += (this.energyRate * elapsed) / 1000;
    const isFull = this.energy >= FULL_ENERGY;
    if (this.isHero) {
      // Energy that is full in the meantime is kept until the interval has run out, and then makes
      // that blow the skill.
      if (this.wait > 0) return;
      this.wait = this.interval;
      this.strike(isFull);
    } else if (isFull) {
      this.showSkillName();
      // The boss's blow is not marked as a skill, so its number carries no skill sign.
      this.strike(false);
    }
    if (isFull) this.energy = 0;
  }

  /** The blow lands at the end of the movement. */
  private strike(bySkill: boolean): void {
    this.figure.playAttack(bySkill, () => this.attackTargets(bySkill));
  }

  attackTargets(bySkill: boolean): void {
    // The fighter may have been beaten between the start of the movement and its end; then the
    // blow is lost.
    if (this.isDead) return;
    // A hero's skill doubles the blow: an attack of 300 takes 600.
    const amount = this.attack * (this.isHero && bySkill ? 2 : 1);
    for (const target of this.targets) target.takeDamage(amount, this.skill, bySkill);
    this.figure.playIdle();
  }

  takeDamage(amount: number, skill: number, bySkill: boolean): void {
    // Blows on a beaten fighter are ignored, so die runs once and no number appears for them.
    if (this.isDead) return;
    this.hp = Math.max(0, this.hp - amount);
    this.showHit(ConfigUtil.getRow('SKILL_FIG', skill)?.effectId ?? DEFAULT_HIT);
    if (this.isDead) this.die();
    // Told after the life has changed, and with the whole blow: at 50 life a blow of 80 leaves 0
    // and still reports 80.
    tell(MessageConst.MINI_GAME_BOSS_DAMAGE, this, amount, bySkill);
  }

  private showHit(effect: string): void {
    const name = ArtConst.HIT_CLIP + effect;
    if (!hasClip(name)) return;
    // This is the one who was hit, not the one who struck.
    const scale = this.isHero ? HIT_SCALE.hero : HIT_SCALE.boss;
    // Many blows rain on the boss; they don't all fall on one place.
    const place = this.isHero ? { x: 0, y: 0 } : { x: 80 * Math.random() - 40, y: -50 * Math.random() };
    playClip(name, this, { x: place.x, y: place.y - 60, scaleX: scale, scaleY: scale });
  }

  private die(): void {
    this.figure.visible = false;
    const soul = filled(new Image(ArtConst.DEATH + this.figureId + ArtConst.IMAGE), {
      centerX: 0,
      y: SOUL.from,
    });
    this.addChild(soul);
    tween(soul)
      .to({ y: SOUL.to }, SOUL.time)
      .call(() => soul.removeFromParent());
  }

  private showSkillName(): void {
    const name = ConfigUtil.getRow('SKILL_FIG', this.skill)?.name;
    const holder = this.parent;
    if (!name || !holder?.parent) return;
    // With a holder scale of 2 the banner is held at 1.5 and starts 320 * 1.5 * 0.7 = 336 points
    // to the left.
    const scale = Math.min(BANNER.mostScale, holder.scaleY);
    showSkillBanner(holder.parent, name, {
      x: holder.x - BANNER.width * scale * BANNER.share,
      y: holder.y - BANNER.above * holder.scaleY,
      scaleX: scale,
      scaleY: scale,
    });
  }

  /**
   * The battle view calls this on its boss too and later runs init on the same object, so it must
   * remain usable.
   */
  destroy(): void {
    this.figure.release();
    this.removeFromParent();
  }
}
