/** The buffs on a fighter as time goes by: they end, add up, and do what they do every second and every round. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { BuffTimer } from '../BattleFrame.ts';
import type { BattleHero } from '../BattleHero.ts';
import type { Buff } from '../Buff.ts';
import { CODE, CODE_COUNT, SHIELDS } from '../effectCodes.ts';
import { effectOf } from '../effects.ts';
import { FloatFlag, FloatSign, FloatWord } from '../floatTexts.ts';
import { kept, state } from './totals.ts';

const { RATE_BASE, EVENT } = BattleConst;
const { HP } = HeroConst.ATTR;

/** What is left of these shields can heal, if their effect says how much of it. */
const healingShields: readonly number[] = [CODE.HUDUN, CODE.HUDUN_MANXUE, CODE.DUN_MAXHP];
const HEALING_SHIELD_LENGTH = 3;

const woundSigns: Readonly<Record<number, string>> = {
  [CODE.BLEED]: FloatSign.BLEEDING,
  [CODE.BLEED_2]: FloatSign.BLEEDING,
  [CODE.POISONING]: FloatSign.POISON,
  [CODE.FIRING]: FloatSign.FIRE,
  [CODE.JUDU]: FloatSign.FIRE,
};

/** Their totals are states that outlive the step, and the buff that has set them. */
const lasting = Array.from({ length: CODE_COUNT }, (_, code) => code).filter(code => {
  const total = effectOf(code)?.total;
  return total === state || total === kept;
});

export const ticking = {
  /** Effects add up to the same as before unless buffs have come or gone; `anew` for fighters who are heartened. */
  tickBuffs(this: BattleHero, dt: number, anew = false): void {
    const endedIds: number[] = [];
    this.ageBuffs(dt, endedIds);
    this.expireRoundBuffs();
    const hasChanged = anew || this.battle.newRound || this.countedChanges !== this.buffs.changes;
    if (hasChanged) this.addEffects();
    this.countedChanges = this.buffs.changes;
    const immuneCodes = this.refusedCodes();
    this.buffs.walk(buff => this.runBuffTick(buff));
    this.immuneCodes = immuneCodes;
    for (const id of endedIds) this.tellBuffIdGone(id);
    if (hasChanged) this.recalcAttrs();
  },

  addEffects(this: BattleHero): void {
    const states = lasting.map(code => this.effect(code));
    this.effectValues.fill(0);
    for (const [i, code] of lasting.entries()) this.effectValues[code] = states[i] ?? 0;
    this.buffs.forEach(buff => {
      effectOf(buff.type)?.total(this, buff);
    });
  },

  ageBuffs(this: BattleHero, dt: number, endedIds: number[]): void {
    if (this.buffs.length === 0) return;
    const timers: BuffTimer[] = [];
    const { time: nowTime, host } = this.battle;
    let healing = 0;
    this.buffs.walk(buff => {
      const hasEnded = nowTime >= buff.update(dt);
      if (hasEnded) healing += this.endBuff(buff, endedIds);
      if (host.onBuffTimers && buff.cfg.showTimer && !buff.cfg.isWholeBattle) {
        const { id: buffId, duration: totalTime, startTime } = buff;
        timers.push({ buffId, totalTime, nowTime, startTime, isEnemy: this.isEnemy, heroPos: this.pos });
      }
    });
    if (healing > 0 && !this.dead) this.hp = Math.min(this.hp + healing, this.maxHp);
    if (timers.length > 0) host.onBuffTimers?.(timers);
  },

  /** Its time is over. Gives what is left of it as healing. */
  endBuff(this: BattleHero, buff: Buff, endedIds: number[]): number {
    const { type, value, cfg } = buff;
    this.battle.trace('buff over', this.frameKey, buff.id);
    this.dropBuff(buff);
    buff.caster = null;
    if (SHIELDS.includes(type)) this.updateShieldTotal();
    const heals = healingShields.includes(type) && value > 0 && cfg.param.length === HEALING_SHIELD_LENGTH;
    if (heals || type === CODE.TAUNT || type === CODE.NO_DEAD) this.tellBuffGone(type);
    else endedIds.push(buff.id);
    return heals ? (value * cfg.number(2)) / RATE_BASE : 0;
  },

  /** Those without any buff go on with what they have counted. */
  beginRound(this: BattleHero): void {
    this.extraActionCount = this.extraSkillActionCount = 0;
    this.followUpUsed = false;
  },

  runBuffTick(this: BattleHero, buff: Buff): void {
    const works = effectOf(buff.type)?.works;
    works?.step?.(this, buff);
    if (!this.battle.newRound) return;
    this.beginRound();
    works?.round?.(this, buff);
  },

  /** Health lost every second. */
  sufferWound(this: BattleHero, buff: Buff): void {
    if (!buff.isDue || this.dead) return;
    const value = buff.tick();
    const ofHealth = buff.cfg.arg === 1 ? this.maxHp : this.hp;
    const full = Math.floor(buff.type === CODE.BLEED_2 ? ofHealth * value : value);
    const reduction = this.effect(CODE.DEBUFF_HURT_SUB);
    const amount = reduction > 0 ? Math.max(1, full * (1 - reduction)) : full;
    const sign = woundSigns[buff.type] ?? FloatSign.DAMAGE;
    const hurts = full === 0 || this.sufferDirectly(amount, buff.caster ?? this, sign, buff.casterPos);
    if (hurts && buff.type !== CODE.JUDU && this.rollCleanse()) buff.end();
  },

  /** It comes back for certain after so many rounds, and sooner by chance. */
  returnAsGhost(this: BattleHero, buff: Buff): void {
    const [rounds = 0, chance = 0, health = 0] = buff.cfg.ids;
    const waited = this.effect(CODE.GHOST) + 1;
    this.effectValues[CODE.GHOST] = waited;
    const returns =
      rounds + 1 <= waited ||
      (this.checkCond(buff.cfg.cond) && this.randomDraw('return of a ghost') <= chance / RATE_BASE);
    if (!returns) return;
    this.hp = Math.floor((this.base(HP) * health) / RATE_BASE);
    this.onRevive();
    this.dropBuff(buff);
    this.say(FloatWord.REVIVED, FloatFlag.REVIVED);
    this.events.push({ type: EVENT.ALIVE });
    this.addStat(BattleConst.STAT_KIND.CURE, this.hp);
  },
};
