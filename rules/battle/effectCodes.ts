/** What effects of buffs do, by code. Codes up to 42 change the attribute of that number. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';

const { SUCK_HP, HP_REC_BY_HIT, BACK_HURT, IMMUNE_CTRL_2, IGNORE_DEF } = HeroConst.ATTR;

export const CODE = {
  ...BattleConst.BUFF,
  SUCK_HP,
  HP_REC_BY_HIT,
  BACK_HURT,
  IMMUNE_CTRL_2,
  IGNORE_DEF,
  /** An attribute: what critical hits do on top. */
  CRIT_DAMAGE: 41,
  /** Of a hit: a chance of more damage. */
  ADD_HIT_DAMAGE: 67,
  /** Casts buffs when its holder is hurt, when it is hit critically, when it hits, and when it casts. */
  HURT_ADD: 82,
  BE_CRIT_ADD: 84,
  HIT_ADD: 86,
  CAST_ADD: 88,
  /** A chance to come back to life at once. */
  REVIVE: 91,
} as const;

/** Effect values are kept by code. */
export const CODE_COUNT = Math.max(...Object.values(CODE)) + 1;

export const ATTR_COUNT = HeroConst.ATTR.SPEED_PER + 1;

/** Codes up to here change attributes; immunities and dispels tell a weakening from a strengthening by its sign. */
export const LAST_ATTRIBUTE = HeroConst.ATTR.SKILL_ADD;

const { DIZZINES, PARALYSIS, FROZEN, SILENCE, TAUNT, CONFUSION } = CODE;

/** Whoever holds one cannot act, and what it has begun waits. */
export const STUNS: readonly number[] = [DIZZINES, PARALYSIS, FROZEN];
/** Can be thrown back at the caster. */
export const CONTROLS: readonly number[] = [...STUNS, SILENCE, TAUNT];
/** Take hold more often with `CONTROL`, and less with `IMMUNE_CTRL`. */
export const RESISTED: readonly number[] = [...CONTROLS, CONFUSION];

const { BLEED, POISONING, FIRING, BLEED_2, JUDU } = CODE;

/** Damage every second by a share of what the buff was made from. */
export const WOUNDS: readonly number[] = [BLEED, POISONING, FIRING, JUDU];
export const AFFLICTIONS: readonly number[] = [...WOUNDS, BLEED_2];

/** In the order in which a fighter's shields are gathered. */
export const SHIELDS: readonly number[] = BattleConst.SHIELD_BUFFS;
