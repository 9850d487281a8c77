/** What a fighter's attributes come to with its buffs. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { BattleHero } from '../BattleHero.ts';
import type { Buff } from '../Buff.ts';
import { CODE } from '../effectCodes.ts';
import type { Skill } from '../Skill.ts';

const { RATE_BASE } = BattleConst;
const { ATTR } = HeroConst;

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** Buffs add to them. The greatest health is what it is. */
const added: readonly number[] = [
  ...range(ATTR.ATT_P, ATTR.DEF_M),
  ...range(ATTR.HIT_RATE, ATTR.ENERGY_RECOVER),
  ATTR.SKILL_RESIST,
  CODE.NORMAL_SKILL_ADD,
  CODE.SPECIAL_SKILL_ADD,
  ...range(ATTR.CURE_ADD, CODE.CRIT_DAMAGE),
];
/** Multiplies, and the attribute that it multiplies. */
const multiplied: readonly (readonly [number, number])[] = [
  [ATTR.ATT_P_PER, ATTR.ATT_P],
  [ATTR.ATT_M_PER, ATTR.ATT_M],
  [ATTR.DEF_P_PER, ATTR.DEF_P],
  [ATTR.DEF_M_PER, ATTR.DEF_M],
];
const changeable: readonly number[] = [
  ...range(ATTR.ATT_P, ATTR.DEF_M),
  ...range(ATTR.ATT_P_PER, ATTR.DEF_M_PER),
  ATTR.SKILL_RESIST,
  ...range(ATTR.HIT_RATE, ATTR.ENERGY_RECOVER),
  ...range(ATTR.CURE_ADD, ATTR.SPEED_PER),
];

export const attributes = {
  recalcAttrs(this: BattleHero): void {
    const { attrs } = this;
    this.attrDelt = null;
    attrs.set(this.baseAttrs);
    for (const id of added) attrs[id] = this.base(id) + this.effect(id);
    for (const [share, id] of multiplied) attrs[id] = this.attr(id) * (1 + this.effect(share));
    attrs[ATTR.SPEED] = this.attr(ATTR.SPEED) * (1 + this.base(ATTR.SPEED_PER) + this.effect(ATTR.SPEED_PER));
  },

  /** A buff on an attribute works as soon as it has come. */
  applyAttrBuff(this: BattleHero, { type, value }: Buff): void {
    if (!changeable.includes(type)) return;
    this.effectValues[type] = this.effect(type) + value;
    this.recalcAttrs();
  },

  /** What heartens the own side lies above its attributes and is added anew with each frame. */
  applyGrowth(this: BattleHero, count: number): void {
    if (count === 0) return;
    for (const [id, amount] of this.growthList) {
      const grown = amount * count;
      if (id <= ATTR.HP || (id >= ATTR.ENERGY_RECOVER && id <= ATTR.ENERGY + 1)) this.addAttr(id, grown);
      else if (id <= ATTR.HP_PER) this.addAttr(id - ATTR.HP, (this.base(id - ATTR.HP) * grown) / RATE_BASE);
      else if (id <= ATTR.SKILL_ADD) this.addAttr(id, grown / RATE_BASE);
    }
  },

  addAttr(this: BattleHero, id: number, amount: number): void {
    this.attrs[id] = this.attr(id) + amount;
    this.attrDelt = null;
  },

  initTalentBonus(this: BattleHero, heroId: number, category: number, awakening: number): void {
    this.talentBonus = [];
    const layers = this.battle.getRow('HERO_WAKE_FIG', `${category}_${awakening}`)?.layer ?? 0;
    const row = this.battle.getRow('HERO_WAKE_TWO_FIG', heroId);
    for (let layer = 1; layer <= layers; layer++) {
      const [kind, amount] = row?.[`layerBonus${layer}`] ?? [0, 0];
      this.talentBonus[kind] = (this.talentBonus[kind] ?? 0) + amount / RATE_BASE;
    }
  },

  talentBonusFor(this: BattleHero, skill: Skill): number {
    return this.talentBonus[skill.hasEnergy ? 2 : 1] ?? 0;
  },

  /** An attribute, and the highest share of its first value with which it still holds; for health, of what is left. */
  checkCond(this: BattleHero, cond: readonly number[] | undefined): boolean {
    if (cond?.length !== 2) return true;
    const [id = 0, threshold = 0] = cond;
    // Buffs that come later have their seconds in this place.
    if (id === DELAY) return true;
    const isHealth = id === ATTR.HP || id === ATTR.HP_PER;
    const share = isHealth ? this.hp / this.base(ATTR.HP) : this.attr(id) / this.base(id);
    return !(share > threshold / RATE_BASE);
  },
};

/** Instead of an attribute in a condition: so many seconds after the beginning. */
export const DELAY = 2;
