/** How a fighter attacks: it runs to its target, dashes there, or throws something from where it stands. */

import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ArtConst } from '#data/const/ArtConst';
import { BattleConst } from '#data/const/BattleConst';
import { assets, ease, stopTweens, tween } from '#engine';
import type { FrameEvent } from '#rules/battle/BattleFrame';
import type { BattleHeroUI } from '../BattleHeroUI.ts';
import { AT_REST, momentaryImage } from './momentaryImage.ts';
import { BANNER, showSkillBanner } from './skillBanner.ts';

const { EVENT } = BattleConst;
const { ATTACK, DASH, RUN, SKILL, STRIKE } = ArtConst.ACTION;

type AttackEvent = Extract<FrameEvent, { type: typeof EVENT.START_ATTACK }>;
type SkillEvent = Extract<FrameEvent, { type: typeof EVENT.SHOW_HERO_SKILL }>;

/** Points between an attacker and its target. */
const STAND_OFF = 100;

/** Milliseconds. */
const WAY_THERE = 250;
const BLOW = 400;
const WAY_BACK = 150;
const THROW = 150;
const FLIGHT = 300;
const LEAP = 310;
const LONGEST_DASH = 5000;
const SKILL_PAUSE = 240;
const RECOVERY = 100;

/** Points; what flies is drawn with its head at the right. */
const MISSILE = { pivotX: 78, pivotY: 39 };

/** Points above the feet. */
const NAME_HEIGHT = 270;

export const attacking = {
  attack(this: BattleHeroUI, event: AttackEvent): void {
    stopTweens(this);
    this.resetHome();
    this.playIdle();
    this.showDeity(false);
    const missile = missileOf(event);
    if (missile) {
      this.playAttack(event);
      if (!assets.has(missile)) return;
      this.after(THROW, () => {
        this.fireProjectile(event, missile);
        this.playBlow(event);
      });
    } else if (!event.isNormal && this.figure.can(DASH)) this.dash(event);
    else {
      const [x, y] = this.placeBeside(event);
      if (this.figure.can(RUN)) this.figure.act(RUN);
      tween(this)
        .to({ x, y }, WAY_THERE / this.playerSpeed, ease.quadOut)
        .call(() => {
          this.playAttack(event);
          this.playBlow(event);
        })
        .wait(BLOW / this.playerSpeed)
        .to({ x: this.homeX, y: this.homeY }, WAY_BACK / this.playerSpeed, ease.quadIn);
    }
  },

  /** Before the target, on the attacker's side. */
  placeBeside(this: BattleHeroUI, { isEnemy, fmPos }: AttackEvent): readonly [x: number, y: number] {
    const [x, y] = this.slotPlace(isEnemy, fmPos);
    return [x + (isEnemy ? -STAND_OFF : STAND_OFF), y];
  },

  /** The battle waits from the leap until the figure turns back. */
  dash(this: BattleHeroUI, event: AttackEvent): void {
    this.after(LEAP, () => this.holdBattle(LONGEST_DASH));
    this.figure.act(DASH, () => {
      this.infoGroup.visible = this.shadow.visible = false;
      [this.x, this.y] = this.placeBeside(event);
      this.playAttackAnimation(STRIKE);
      this.playBlow(event);
    });
  },

  /** At most so many real milliseconds. */
  holdBattle(this: BattleHeroUI, time: number): void {
    this.cancel(this.pauseTimer);
    this.battleModel.hold(this);
    this.pauseTimer = this.afterReal(time, () => this.releaseBattle());
  },

  releaseBattle(this: BattleHeroUI): void {
    if (this.pauseTimer === 0) return;
    this.cancel(this.pauseTimer);
    this.pauseTimer = 0;
    this.battleModel.release(this);
  },

  /** The figure has struck and turns back. */
  onSkeletonFrameEvent(this: BattleHeroUI, moment: string): void {
    if (moment !== ArtConst.MOMENT.RETURN) return;
    this.releaseBattle();
    tween(this)
      .wait(BLOW / this.playerSpeed)
      .to({ x: this.homeX, y: this.homeY }, WAY_BACK / this.playerSpeed, ease.quadIn)
      .call(() => {
        this.infoGroup.visible = this.shadow.visible = true;
      });
  },

  /** Great blows hold the battle for a moment. */
  playAttack(this: BattleHeroUI, { isNormal }: AttackEvent): void {
    if (!this.stage) return;
    if (!isNormal) this.holdBattle(SKILL_PAUSE / this.playerSpeed);
    this.playAttackAnimation(isNormal ? ATTACK : SKILL);
  },

  playAttackAnimation(this: BattleHeroUI, action: string): void {
    this.raise();
    this.figure.act(action, () => this.onAttackComplete());
  },

  onAttackComplete(this: BattleHeroUI): void {
    this.idleRestoreTimer = this.after(RECOVERY, () => this.playIdle());
  },

  /** Above the others. */
  raise(this: BattleHeroUI): void {
    this.parent?.addChild(this);
  },

  /** Only heroes are heard, and not while they are on their way. */
  playBlow(this: BattleHeroUI, { sound }: AttackEvent): void {
    if (sound && !this.isMonster && this.battleModel.inBattle)
      GameGlobal.sound.playByName(ArtConst.BLOW_SOUND + sound);
  },

  fireProjectile(this: BattleHeroUI, event: AttackEvent, picture: string): void {
    const [x, y] = this.slotPlace(event.isEnemy, event.fmPos);
    const [startX, startY] = this.projectileHome;
    const way = [(x - this.homeX) / this.scaleX, (y - this.homeY) / this.scaleY] as const;
    const missile = Object.assign(momentaryImage(this.projectileGroup, picture), MISSILE, {
      x: startX,
      y: startY,
      rotation: (Math.atan2(way[1], way[0]) * 180) / Math.PI,
    });
    tween(missile)
      .to({ x: startX + way[0], y: startY + way[1] }, FLIGHT / this.playerSpeed)
      .set(AT_REST);
  },

  /** The name of a skill that takes energy, and the moment that belongs to its caster alone. */
  castSkill(this: BattleHeroUI, { xuli, skillName, skillid }: SkillEvent): void {
    if (!xuli) return;
    // Of what helps its own side, no attack tells.
    if (ConfigUtil.getRow('SKILL_FIG', skillid)?.param[0] === 0) this.playAttackAnimation(SKILL);
    this.showSkillName(skillName);
    GameGlobal.messager.dispatch(MessageConst.BATTLE_HERO_USE_SKILL, this);
    this.showDeity(false);
  },

  /** Over the fighter's head, and beside it where the field ends. */
  showSkillName(this: BattleHeroUI, name: string): void {
    this.skillBanner?.removeFromParent();
    const half = (BANNER.width / 2) * this.scaleX;
    const field = this.parent?.width ?? 0;
    const middle = Math.max(half, Math.min(this.x, field - half));
    const x = (middle - half - this.x) / this.scaleX;
    this.skillBanner = showSkillBanner(this, name, { x, y: -NAME_HEIGHT, speed: this.playerSpeed });
  },
};

/** Nothing for blows hand to hand. */
export function missileOf({
  skillid,
  effectid,
}: Pick<AttackEvent, 'skillid' | 'effectid'>): string | undefined {
  return ConfigUtil.getField('SKILL_FIG', skillid, 'missile', 0)
    ? `missile_${effectid}${ArtConst.IMAGE}`
    : undefined;
}
