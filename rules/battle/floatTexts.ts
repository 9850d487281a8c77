/**
 * The signs and words that rise over fighters. A sign begins a text with a number; the battle screen tells the texts
 * apart by them and puts words in the place of the signs.
 */
export const FloatSign = {
  DAMAGE: '-',
  CRITICAL: '暴',
  HEAL: '+',
  /** Healed by being hit. */
  HEAL_ON_HIT: '疗',
  LIFE_STEAL: '吸',
  SHIELD: '盾',
  REFLECTION: '反',
  BLEEDING: '血',
  POISON: '毒',
  FIRE: '火',
  ENERGY: '怒气',
} as const;

export const FloatWord = {
  DODGE: '闪避',
  IMMUNE: '免疫',
  DISPEL: '驱散',
  TAUNT: '嘲讽',
  /** Kept from death. */
  SAVED: '不灭',
  REVIVED: '复活',
} as const;

/** Decides the colour and the font. Damage differs by the side that takes it. */
export const FloatFlag = { ENEMY_HURT: 1, OWN_HURT: 2, WORD: 3, ENERGY: 4, REVIVED: 5, SHIELD: 6 } as const;
