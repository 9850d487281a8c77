/** The buffs on a fighter: finding them, counting them and taking them away. */
import { BattleConst } from '#data/const/BattleConst';
import type { BattleHero } from '../BattleHero.ts';
import type { Buff } from '../Buff.ts';
import type { BuffCfg } from '../BuffCfg.ts';
import { CODE, LAST_ATTRIBUTE, SHIELDS, STUNS } from '../effectCodes.ts';

const { REMOVE_BUFF, REMOVE_BUFF_BY_ID, DUN_UPDATE } = BattleConst.EVENT;

/** What weakens is below 0, whatever the code: a side takes only that from its own, and only the rest from others. */
const isSigned = (code: number) => code <= LAST_ATTRIBUTE || code === CODE.CURE_ADD;

export const buffList = {
  findBuff(this: BattleHero, code: number): Buff | undefined {
    return this.buffs.find(({ type }) => type === code);
  },

  buffsOfType(this: BattleHero, code: number): Buff[] {
    return this.buffs.filter(({ type }) => type === code);
  },

  countBuffsById(this: BattleHero, id: number): number {
    return this.buffs.filter(buff => buff.id === id).length;
  },

  /** The only way in which buffs go: whoever was taunted is free again. */
  dropBuff(this: BattleHero, buff: Buff): void {
    this.buffs.remove(buff);
    if (buff.type === CODE.TAUNT && !this.findBuff(CODE.TAUNT)) this.taunter = null;
  },

  tellBuffGone(this: BattleHero, code: number): void {
    this.events.push({ type: REMOVE_BUFF, buff: code });
  },

  tellBuffIdGone(this: BattleHero, buffId: number, num = 1): void {
    this.events.push({ type: REMOVE_BUFF_BY_ID, buffId, num });
  },

  /** Those that wait for a return to life stay too. */
  removeBuffsExcept(this: BattleHero, code: number): void {
    this.buffs.keep(({ type }) => type === code || type === CODE.ALIVE_ADD);
  },

  removeBuffsById(this: BattleHero, id: number): void {
    const gone = this.buffs.filter(buff => buff.id === id);
    for (const buff of gone) this.dropBuff(buff);
    this.tellBuffIdGone(id, gone.length);
    if (gone.some(({ type }) => SHIELDS.includes(type))) this.updateShieldTotal();
  },

  expireRoundBuffs(this: BattleHero): void {
    if (!this.battle.newRound) return;
    const { round } = this.battle;
    const gone = this.buffs.filter(({ expireRound }) => expireRound > 0 && expireRound <= round);
    for (const buff of gone.reverse()) {
      this.dropBuff(buff);
      this.tellBuffIdGone(buff.id);
    }
    if (gone.some(({ type }) => SHIELDS.includes(type))) this.updateShieldTotal();
  },

  canDispel(this: BattleHero, buff: Buff, sameSide: boolean): boolean {
    if (buff.cfg.isWholeBattle) return false;
    return !isSigned(buff.type) || (sameSide ? buff.value <= 0 : buff.value >= 0);
  },

  /** The codes that a dispel by that side can take, in the order of their arrival. */
  dispelTypes(this: BattleHero, sameSide: boolean): number[] {
    const buffs = this.buffs.filter(buff => this.canDispel(buff, sameSide));
    return [...new Set(buffs.map(({ type }) => type))];
  },

  removeBuffsOfType(this: BattleHero, sameSide: boolean, code: number): void {
    const gone = this.buffsOfType(code).filter(buff => this.canDispel(buff, sameSide));
    for (const buff of gone) {
      this.dropBuff(buff);
      this.tellBuffGone(code);
      this.effectValues[code] = this.effect(code) - buff.value;
    }
    if (gone.length > 0 && SHIELDS.includes(code)) this.updateShieldTotal();
  },

  /** As many codes as the dispel says, out of those that it lists. */
  dispelRandomly(this: BattleHero, sameSide: boolean, cfg: BuffCfg): void {
    const listed = cfg.list(2);
    const candidates = this.dispelTypes(sameSide).filter(code => listed.includes(code));
    const chosen: number[] = [];
    for (let left = cfg.arg; left !== 0 && candidates.length > 0; left--) {
      chosen.push(...candidates.splice(Math.floor(this.randomDraw('dispel') * candidates.length), 1));
    }
    for (const code of chosen) this.removeBuffsOfType(sameSide, code);
  },

  updateShieldTotal(this: BattleHero): void {
    const shields = this.buffs.filter(({ type }) => SHIELDS.includes(type));
    this.events.push({ type: DUN_UPDATE, value: shields.reduce((sum, { value }) => sum + value, 0) });
  },

  /** What its own buffs make of the seconds that a buff of that code lasts on others. */
  adjustDuration(this: BattleHero, code: number, seconds: number): number {
    const shifts = this.buffsOfType(CODE.CHANGE_BUFF_TIME).filter(({ cfg }) => cfg.rest(2).includes(code));
    return Math.max(
      0,
      shifts.reduce((sum, { cfg }) => sum + cfg.arg, seconds),
    );
  },

  /** Whether it shakes off what wounds it. */
  rollCleanse(this: BattleHero): boolean {
    if (this.effect(CODE.HURT_BUFF_DEL) <= 0) return false;
    return this.buffsOfType(CODE.HURT_BUFF_DEL).some(({ value }) => this.randomDraw('cleanse') <= value);
  },

  canAct(this: BattleHero): boolean {
    return !this.buffs.some(({ type }) => STUNS.includes(type));
  },

  canCast(this: BattleHero): boolean {
    return !this.buffs.some(({ type }) => type === CODE.SILENCE);
  },

  aliveOpponents(this: BattleHero): BattleHero[] {
    return this.enemies.filter(({ dead }) => !dead);
  },
};
