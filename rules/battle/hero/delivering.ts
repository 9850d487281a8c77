/** The course of a cast after its turn: buffs, hits at the end of the movement, and what flies to its targets. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { SECOND } from '#data/const/time';
import type { HitOptions } from '../BattleFrame.ts';
import type { BattleHero } from '../BattleHero.ts';
import type { BuffCfg } from '../BuffCfg.ts';
import { CombSkill } from '../CombSkill.ts';
import { CODE } from '../effectCodes.ts';
import { FloatWord } from '../floatTexts.ts';
import type { AttackEffect, Skill } from '../Skill.ts';
import { type SplitBuffs, secondHitFactor } from './hitBuffs.ts';
import { OF_CASTER, WEAKEST } from './targeting.ts';

/**
 * Carries a chosen skill to its targets, at once or by timers. deliverSkill resolves hits on the
 * spot when the skill has no effectRow; launchBullets casts the buffs that aim by themselves,
 * shows what flies and leaves the hits to timers that run landHit. Both take the attacker's
 * attributes from attackValues, so the values of a hit in flight are those of its launch. With
 * bullets, the turn ends in landHit, or in launchBullets if nobody is left to hit.
 */
const { ATTR } = HeroConst;
const { EVENT, TARGET } = BattleConst;

/** In place of milliseconds: as long as the distance takes. */
const BY_DISTANCE = 'distance';
/** Hits instead of one that came too late show so many milliseconds later. */
const LATE_HIT = 200;

/** The attributes of the attacker as it hits, by id. */
export type AttackValues = Float64Array;

export const delivering = {
  /** Those who share a skill add their attacks. */
  attackValues(this: BattleHero, skill: Skill): AttackValues {
    // A copy, since the sums below must not raise the fighter's own attributes. With attacks of
    // 100, 80 and 70 among the members, the fighter counts its own once and strikes with 250.
    const values = this.attrs.slice();
    if (skill instanceof CombSkill) {
      for (const id of [ATTR.ATT_P, ATTR.ATT_M])
        values[id] = skill.members.reduce(
          (sum, member) => (member === this ? sum : sum + member.attr(id)),
          this.attr(id),
        );
    }
    return values;
  },

  deliverSkill(this: BattleHero, skill: Skill, targets: readonly BattleHero[], split: SplitBuffs): void {
    const values = this.attackValues(skill);
    const healBonus = this.attr(ATTR.CURE_ADD);
    if (!(skill instanceof CombSkill)) this.state = 0;
    // Skills with an effectRow get no hits here. A confused fighter strikes its own side too,
    // which otherwise just receives the buffs.
    if (!skill.effectRow) {
      for (const target of targets) {
        if (target.dead) continue;
        if (this.confusedAction || target.isEnemy !== this.isEnemy)
          target.resolveHit(values, this, skill, split, healBonus);
        else this.giveHitBuffs(split.buffs, target, this.attack, healBonus);
      }
    }
    if (this.battle.buffCfgs(skill.buffIds).some(({ code }) => code === CODE.TAUNT))
      this.say(FloatWord.TAUNT);
  },

  castTargetedBuffs(this: BattleHero, skill: Skill, { skillBuffs }: SplitBuffs): void {
    const healBonus = this.attr(ATTR.CURE_ADD);
    for (const { cfg, targets, extra } of skillBuffs) {
      for (const target of targets) {
        if (target.dead || !target.checkCond(cfg.cond)) continue;
        const chance = this.chanceOn(target, cfg, secondHitFactor(this));
        if (this.randomDraw('skill buff') <= chance)
          target.addBuff(cfg, this.healthFor(cfg.code, target) ?? this.attack, this, extra, healBonus);
      }
    }
    // Runs once per call, even if no buff above has found a target.
    this.runCastTriggers(skill);
  },

  /** Its buffs answer its cast. */
  runCastTriggers(this: BattleHero, skill: Skill): void {
    for (const { type, cfg, caster } of this.buffs.filter(({ type }) => triggers.includes(type))) {
      const isAnyCast = type === CODE.CAST_ADD;
      if (this.effect(type) !== 1 || !(isAnyCast || skill.hasEnergy)) continue;
      for (const listed of this.battle.buffCfgs(isAnyCast ? cfg.ids : cfg.rest(1))) {
        // A row aimed at the buff's caster needs that caster alive; other rows are cast with this
        // fighter in view.
        if (listed.target !== OF_CASTER) this.castBuffRow(listed, this, 'buff with a cast');
        else if (caster && !caster.dead && !(isAnyCast && this.refusesTurn(listed, caster)))
          this.castBuffRow(listed, caster, 'buff with a cast');
      }
    }
  },

  /** Turns do not lead to more and more turns. */
  refusesTurn(this: BattleHero, cfg: BuffCfg, caster: BattleHero): boolean {
    if (cfg.code !== CODE.ADD_ATTACK_NOW) return false;
    const isExtraTurn = this.extraActionTaken || this.counterAction || this.followUpUsed;
    // With an arg of 2, a caster whose extraActionCount has reached 2 is refused, as is a fighter
    // that would give itself the turn.
    return caster === this || isExtraTurn || caster.extraActionTaken || caster.extraActionCount >= cfg.arg;
  },

  launchBullets(
    this: BattleHero,
    skill: Skill,
    effect: AttackEffect,
    targets: readonly BattleHero[],
    reference: BattleHero,
    split: SplitBuffs,
  ): void {
    // Comes first, so that what these buffs change in the attributes counts in the values taken
    // next, and whoever is dead by then is left out of the living.
    this.castTargetedBuffs(skill, split);
    const values = this.attackValues(skill);
    const living = targets.filter(({ dead }) => !dead);
    const land = (target: BattleHero, time: number, delay = 0) => {
      const run = () => this.landHit(target, values, skill, split, delay);
      // isFlying lets the hit outlast its sender: dropTimers keeps such timers when the fighter
      // dies.
      this.timers.add({ run, time, real: true, sync: true, isFlying: true });
    };
    if (effect.perTarget) {
      targets.forEach((target, i) => {
        if (target.dead) return;
        const time = this.flightTime(effect, target);
        // Counted by place in the list, dead targets included: with an interval of 100 and a
        // flight of 300, the third bullet shows at 200 and lands at 500, even if the second target
        // is dead.
        const stagger = (effect.interval ?? 0) * i;
        const show = () => this.tellBullet(effect, target, time);
        if (stagger === 0) show();
        else this.timers.add({ run: show, time: stagger, real: true });
        land(target, time + stagger);
      });
    } else {
      const isAround = skill.target === TARGET.ENEMY_RANGE || skill.target === TARGET.ENEMY_RANGE_2;
      // One bullet is shown for all, yet the hits land one by one, after the flight time to their
      // own targets.
      const aim = (targets.length === 1 ? targets[0] : null) ?? (isAround ? this : reference);
      this.tellBullet(effect, aim, this.flightTime(effect, aim));
      for (const target of living) land(target, this.flightTime(effect, target));
    }
    // Otherwise landHit ends the turn; with no hit on its way, nothing here would.
    if (living.length === 0) this.endTurn();
  },

  flightTime(this: BattleHero, { flight, speed }: AttackEffect, target: BattleHero): number {
    // A flight that cannot be read as a number counts as 0.
    if (flight !== BY_DISTANCE) return Number.parseInt(String(flight), 10) || 0;
    const distance = Math.sqrt((this.x - target.x) ** 2 + (this.y - target.y) ** 2);
    // Places 300 and 400 apart on the two axes are 500 apart; at a speed of 1000 that takes half a
    // SECOND. Without a speed the hit takes no time, which also avoids a division by zero.
    return speed ? Math.floor((SECOND * distance) / speed) : 0;
  },

  tellBullet(this: BattleHero, effect: AttackEffect, target: BattleHero, time: number): void {
    const { isEnemy, pos } = target;
    const bulletTime = effect.flight === BY_DISTANCE ? { bulletTime: time } : {};
    this.events.push({ type: EVENT.EFFECT, target: { isEnemy, pos }, effect, ...bulletTime });
  },

  landHit(
    this: BattleHero,
    target: BattleHero,
    values: AttackValues,
    skill: Skill,
    split: SplitBuffs,
    delay: number,
  ): void {
    const options: HitOptions = { delay };
    // The target may have died during the flight. The hit is then lost, unless the skill aims at
    // the weakest: that one strikes all living opponents instead.
    if (target.dead) {
      if (skill.target === WEAKEST) {
        for (const enemy of this.aliveOpponents())
          if (!enemy.dead) enemy.resolveHit(values, this, skill, split, 0, { delay: LATE_HIT + delay });
      }
    } else if (this.confusedAction) target.resolveHit(values, this, skill, split);
    else if (target.isEnemy === this.isEnemy) this.giveHitBuffs(split.buffs, target, this.attack);
    else target.resolveHit(values, this, skill, split, 0, options);
    // Runs with every landing, so a cast at several targets calls it several times.
    this.endTurn();
  },
};

/**
 * runCastTriggers treats whatever is not CAST_ADD as USE_SKILL_ADD, so a further type here would
 * need its own case there.
 */
const triggers: readonly number[] = [CODE.CAST_ADD, CODE.USE_SKILL_ADD];
