/** How a buff comes to a fighter: it may be thrown back, refused, joined with others, or do its work at once. */
import { BattleConst } from '#data/const/BattleConst';
import { SECOND } from '#data/const/time';
import type { BattleHero } from '../BattleHero.ts';
import { Buff } from '../Buff.ts';
import type { BuffCfg } from '../BuffCfg.ts';
import { AFFLICTIONS, CODE, CONTROLS, LAST_ATTRIBUTE, SHIELDS } from '../effectCodes.ts';
import { effectOf } from '../effects.ts';
import { FloatWord } from '../floatTexts.ts';

const { RATE_BASE, EVENT } = BattleConst;

/** A buff on its way to a fighter. */
export interface Arrival {
  cfg: BuffCfg;
  /** What shares are taken of: an attack, a health, an amount healed. */
  base: number;
  caster: BattleHero;
  /** Both raise healing. */
  bonus: number;
  healBonus: number;
}

/** Their time grows with what the caster has, and shrinks with what the holder has. */
const stretched: readonly number[] = [CODE.TAUNT, CODE.DIZZINES, CODE.FROZEN, CODE.PARALYSIS];
/** One of the kind on a fighter; the next one only renews it. */
const single: readonly number[] = [...SHIELDS, CODE.NO_DEAD];
/** Their coming is not shown, or is shown when they work. */
const unseen: readonly number[] = [CODE.NO_DEAD, CODE.FOLLOW_ATK, CODE.STRIKE, CODE.REVIVE, CODE.SHARE_HURT];
/** Only hits know what to do with them. */
const ofHits: readonly number[] = [CODE.ADD_HIT_DAMAGE, CODE.IGNORE_DEF];
const NO_CODES: readonly number[] = [];
const onFullStack: readonly number[] = [CODE.STACK_BUFF_ADD, CODE.STACK_BUFF_ADD_NODEL];

export const receiving = {
  addBuff(
    this: BattleHero,
    cfg: BuffCfg,
    base: number,
    caster: BattleHero,
    bonus = 0,
    healBonus = 0,
    petType?: number,
  ): void {
    if (ofHits.includes(cfg.code)) return;
    this.battle.setOff(() => this.takeBuff({ cfg, base, caster, bonus, healBonus }, petType));
  },

  takeBuff(this: BattleHero, arrival: Arrival, petType?: number): void {
    const { cfg, base, caster } = arrival;
    const { code } = cfg;
    if (this.throwsBack(cfg)) {
      caster.addBuff(cfg, 0, this);
      return;
    }
    const seconds = this.secondsFrom(cfg, caster);
    if (cfg.time > 0 && seconds <= 0) return;
    if (this.isImmune(cfg)) {
      this.say(FloatWord.IMMUNE);
      return;
    }
    this.battle.trace('buff', this.frameKey, cfg.buffId, code, base);
    if (code === CODE.ADD_BUFF_BY_HP) {
      const [whole = 0, wounded = 0] = cfg.list(2);
      this.castBuffs([cfg.arg / RATE_BASE <= this.hp / this.maxHp ? whole : wounded], this, 'buff by health');
    }
    const { arrives, atOnce } = effectOf(code)?.works ?? {};
    if (arrives) arrives(this, arrival, petType);
    else if (cfg.time !== 0) this.holdBuff(arrival, seconds, petType);
    else atOnce?.(this, arrival);
  },

  throwsBack(this: BattleHero, { code }: BuffCfg): boolean {
    const chance = this.effect(CODE.REBOUND_CONTROL);
    return chance > 0 && CONTROLS.includes(code) && this.randomDraw('throw back') <= chance;
  },

  /** What the caster's own buffs make of the buff's time. */
  secondsFrom(this: BattleHero, { code, time, isWholeBattle }: BuffCfg, caster: BattleHero): number {
    const isShifted = time > 0 && !isWholeBattle && caster.effect(CODE.CHANGE_BUFF_TIME) > 0;
    return isShifted ? caster.adjustDuration(code, time) : time;
  },

  isImmune(this: BattleHero, cfg: BuffCfg): boolean {
    const { code, arg } = cfg;
    const strengthens = code <= LAST_ATTRIBUTE && arg > 0;
    // A new immunity keeps control away at once only where there was none before.
    const isLate = stretched.includes(code) && !cfg.isWholeBattle && this.immuneCodes.length > 0;
    if (!isLate) this.immuneCodes = this.immuneCodes.concat(this.refusedCodes());
    if (!strengthens && this.immuneCodes.includes(code)) return true;
    if (code === CODE.STEAL_ENERGY) return false;
    return this.immuneBuffs.some(
      immunity =>
        immunity.ids.includes(code) &&
        (!strengthens || immunity.sparesNothing) &&
        this.checkCond(immunity.cond) &&
        this.randomDraw('immunity') <= immunity.rate,
    );
  },

  refusedCodes(this: BattleHero): readonly number[] {
    const immunities = this.buffsOfType(CODE.IMMUNE_CTRL_2);
    return immunities.length > 0 ? immunities.flatMap(({ cfg }) => cfg.ids) : NO_CODES;
  },

  /** For buffs that last. */
  holdBuff(this: BattleHero, arrival: Arrival, seconds: number, petType?: number): void {
    const { cfg, base, caster } = arrival;
    const { code } = cfg;
    if (cfg.maxStack > 0) {
      if (this.countBuffsById(cfg.buffId) >= cfg.maxStack) return;
    } else if (this.renewBuff(arrival, seconds)) return;

    const buff = new Buff(cfg, base, caster, this.battle.time, arrival.bonus, arrival.healBonus);
    if (code === CODE.BLOOD_SHIELD && !this.fillBloodShield(buff)) return;
    if (code === CODE.SPECIAL_SKILL_CHANGE) this.effectValues[code] = buff.value;
    else this.applyAttrBuff(buff);
    if (code === CODE.SHARE_HURT) {
      this.effectValues[code] = 1;
      this.events.push({ type: EVENT.ADD_BUFF, id: buff.id, buff: code });
    }
    if (seconds !== cfg.time) buff.duration = seconds * SECOND;
    if (stretched.includes(code) && !cfg.isWholeBattle) buff.duration *= this.controlFactor(caster);
    if (cfg.rounds > 0) buff.expireRound = this.battle.round + cfg.rounds;
    this.buffs.add(buff);

    if (SHIELDS.includes(code)) this.updateShieldTotal();
    if (onFullStack.includes(code)) this.spendStack(cfg);
    if (!unseen.includes(code)) {
      const flag = code === CODE.CONFUSION ? { flag: cfg.arg === RATE_BASE ? 2 : 1 } : {};
      this.events.push({ type: EVENT.ADD_BUFF, id: buff.id, buff: code, petType, ...flag });
    }
    this.answerBuff(code);
  },

  /** Tells whether the buff has only made another one last on. */
  renewBuff(this: BattleHero, { cfg, base, caster }: Arrival, seconds: number): boolean {
    const { code } = cfg;
    if (code === CODE.TAUNT) this.taunter = caster;
    const isSingle = code === CODE.TAUNT || single.includes(code);
    const same = isSingle ? this.findBuff(code) : this.buffs.find(({ id }) => id === cfg.buffId);
    if (!same) return false;
    if (!isSingle && seconds !== cfg.time) same.duration = seconds * SECOND;
    same.reset(base, caster, this.battle.time, cfg.time);
    if (SHIELDS.includes(code)) this.updateShieldTotal();
    return true;
  },

  /** How much longer or shorter control lasts. */
  controlFactor(this: BattleHero, caster: BattleHero): number {
    const longer = Math.max(0, caster.effect(CODE.DEBUFF_ADD_TIME));
    const shorter = caster.talentLevel > 0 ? 0 : Math.max(0, this.effect(CODE.SHENGE_DEF));
    return Math.max(0, 1 + (longer - shorter) / RATE_BASE);
  },

  /** Health becomes a shield. Nothing is taken for a shield that cannot be. */
  fillBloodShield(this: BattleHero, buff: Buff): boolean {
    const share = buff.cfg.arg / RATE_BASE;
    if (share <= 0 || share >= 1) return false;
    buff.value = share * this.hp;
    this.hp -= buff.value;
    this.effectValues[CODE.BLOOD_SHIELD] = 1;
    this.events.push({ type: EVENT.BLOOD_UPDATE, value: buff.value });
    return true;
  },

  spendStack(this: BattleHero, cfg: BuffCfg): void {
    if (this.countBuffsById(cfg.buffId) < cfg.maxStack) return;
    this.castBuffs(cfg.rest(1), this, 'full stack');
    if (cfg.code === CODE.STACK_BUFF_ADD) this.removeBuffsById(cfg.buffId);
  },

  /** Its own buffs answer the new one. */
  answerBuff(this: BattleHero, code: number): void {
    for (const { cfg } of this.buffsOfType(CODE.GETBUFF_ADD)) {
      const [watched, answer = 0] = cfg.ids;
      if (watched === code) this.castBuffs([answer], this, 'answer to a buff');
    }
    if (CONTROLS.includes(code) || code === CODE.CONFUSION) {
      for (const buff of this.buffsOfType(CODE.CONTROL_ADD)) {
        // Its value is the time from which on it may answer again.
        if (buff.value > this.battle.time || this.randomDraw('answer to control') > buff.chance) continue;
        const pause = buff.cfg.number(2);
        if (pause > 0) buff.value = this.battle.time + pause * SECOND;
        this.castBuffs(buff.cfg.rest(3), this, 'answer to control');
      }
    }
    if (AFFLICTIONS.includes(code)) {
      for (const { cfg } of this.buffsOfType(CODE.DAMAGE_BUFF_ALL))
        this.castBuffs(cfg.ids, this, 'answer to a wound');
    }
  },
};
