/** All that effects of buffs are, a row for each code. */

import { HeroConst } from '#data/const/HeroConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { BuffRow } from '#data/tables/Tables';
import type { BattleHero } from './BattleHero.ts';
import type { Buff } from './Buff.ts';
import { CODE, CODE_COUNT } from './effectCodes.ts';
import { deaths } from './hero/deaths.ts';
import { type HitRule, hits } from './hero/hitRules.ts';
import { type Instant, instant } from './hero/instantEffects.ts';
import { type Order, orders } from './hero/orders.ts';
import { ticks } from './hero/ticks.ts';
import {
  flag,
  healingBonus,
  kept,
  last,
  none,
  shareOfHealth,
  state,
  sum,
  sumOfArguments,
  type Total,
} from './hero/totals.ts';
import {
  amount,
  argument,
  healing,
  nothing,
  one,
  renewedShare,
  secondShare,
  share,
  shareOfBase,
  type Value,
} from './values.ts';

/**
 * Ties each effect code to what it is worth, how several buffs of it add up, what it does by
 * itself and how it looks. The functions come from `values.ts` and the modules under `hero`; here
 * they are only combined, so the table holds no state of a battle. `Buff` looks its code up
 * through `effectOf` to work out its value, and other code can reach totals, hooks and looks the
 * same way. The rows are written by name in `effects` and copied once into an array by number,
 * which serves the lookups.
 */
const { ATTR } = HeroConst;

/**
 * `effects` is a Record over this union, so a code added to either table needs a row as well.
 * `CODE` takes some of its numbers from `ATTR`, such as `SUCK_HP`; those fall together in the
 * union and have one row, not two.
 */
export type Code = ValueOf<typeof CODE> | ValueOf<typeof ATTR>;

/**
 * `value` is called when a `Buff` is constructed, with its row, the base and the two healing
 * bonuses. When the buff comes again, `Buff.reset` works the value out anew only if this field is
 * the very function `renewedShare`. So a `BLEED` that comes again takes its share of the new base,
 * while a `JUDU`, with `shareOfBase`, keeps its first value. Wrapping `renewedShare` in another
 * function would end the renewal without any error.
 */
export interface Effect {
  /** What one buff of it is worth. */
  readonly value: Value;
  /** How those on a fighter add up, for whoever asks it (`effect`). */
  readonly total: Total;
  /**
   * One effect may fill several hooks. `ADD_HP_NOW` has `atOnce` for buffs without a duration and
   * `step` for those that last; `GHOST` has `death` and `round`. `ENERGY_NOW` is paired like
   * `ADD_HP_NOW`, yet their first ticks differ: the `Buff` constructor gives healing a full second
   * in advance, so it is due at the first step, whereas energy has to gather its second first. A
   * hook and a total do not exclude each other either: `SHARE_HURT` has a step and a `flag`.
   */
  readonly works: Works;
  /**
   * Required even for effects that show nothing, so that each row says so itself, mostly through
   * `unseen`.
   */
  readonly look: Look;
}

/** What it does by itself, and when. All but the first two come from buffs that a fighter holds. */
export interface Works {
  /** It is an order and no buff: nobody holds it. */
  readonly arrives?: Order;
  /** Of buffs without a duration. */
  readonly atOnce?: Instant;
  /** Its holder hits somebody; does so critically; is hit; is about to lose health by that. */
  readonly hitting?: HitRule;
  /**
   * Separate from `hitting`, so that one rule can serve both moments: `anotherTurn` stands here
   * for `FOLLOW_ATK` and under `hitting` for `DOUBLE_HIT_2`. The fighter who is struck critically
   * has no hook of this kind; `BE_CRIT_ADD` is an `asked` row, so its buffs must be looked for by
   * whoever handles the hit.
   */
  readonly hittingCritically?: HitRule;
  /**
   * Belongs to the fighter who is struck, while the two above belong to the one who strikes. Rules
   * that lessen the damage (`REDUCE_HURT`) and rules that answer the blow (`STRIKE`,
   * `COUNTER_SKILL_ATT`) share this moment.
   */
  readonly hit?: HitRule;
  /**
   * A moment of its own, apart from `hit`: the cap of `MAX_HURT_HP` belongs here and not beside
   * the reductions, and so do the answers of `HURT_ADD` and `HURT_BUFF_ADD`. Moving a rule between
   * the two changes the moment at which it sees the damage.
   */
  readonly hurt?: HitRule;
  /** Every step, and each round. */
  readonly step?: (hero: BattleHero, buff: Buff) => void;
  /**
   * For what is counted in rounds and not in seconds, such as `ADD_BUFF_BY_ROUND`; its counterpart
   * by time, `ADD_BUFF_BY_SEC`, uses `step`. It gives nothing back, unlike `death`, whose answer
   * decides whether the holder lives on.
   */
  readonly round?: (hero: BattleHero, buff: Buff) => void;
  /** Its holder would die. Tells whether it has kept death away. */
  readonly death?: (hero: BattleHero, buff: Buff) => boolean;
}

/**
 * `word` and `glow` are codes and need not be that of the row itself: `NO_DEAD` raises the word of
 * `IMMUNE_CTRL_2`, and `DUN_BINGJIA` borrows the light of `HUDUN`. Whoever changes the word or
 * light of one code should therefore search for it in other rows too. `icon` may not be left out;
 * `null` states that there is none, whereas a missing `word` or `glow` needs no entry.
 */
export interface Look {
  /** For buffs that have none of their own. Nothing for what is felt and not seen, or comes with a twin that has one. */
  readonly icon: BuffRow['icon'] | null;
  /** The code whose word rises as it comes. */
  readonly word?: number;
  /** The code whose light surrounds the fighter as long as it lasts. */
  readonly glow?: number;
}

/** It does nothing by itself: whoever it concerns asks for its total, or looks for the buffs. */
const asked: Works = {};
/** A buff of it does nothing. */
export const idle: Works = {};
/**
 * Has neither word nor glow. A twin such as `ATT_M` uses it because `ATT_P` already shows the icon
 * and the word; with a look of its own, a pair that comes together would show twice.
 */
const unseen: Look = { icon: null };
/**
 * One object for `HUDUN`, `HUDUN_MANXUE`, `DUN_MAXHP` and `TREAT_DUN`, so a change here reaches
 * all four. They raise the same word and share one light, whichever of them it is. `DUN_BINGJIA`
 * and `BLOOD_SHIELD` have looks of their own.
 */
const shielded: Look = { icon: 'shield', word: CODE.HUDUN_MANXUE, glow: CODE.HUDUN };

/**
 * The keys are numbers behind names. If two names had the same number, the later row would
 * silently replace the earlier one, so a code that stands in both `ATTR` and `CODE` is written
 * once, under either name. Members such as `ticks.heal` are read while this literal is evaluated,
 * so the `hero` modules must have run by then; an import cycle that delays one of them would break
 * the loading. For a new code, choose `asked` when other code looks for it, and `idle` when a buff
 * of it is meant to do nothing.
 */
export const effects: Readonly<Record<Code, Effect>> = {
  // ---- attributes

  [ATTR.ATT_P]: { value: amount, total: sum, works: asked, look: { icon: 'slash', word: ATTR.ATT_P } },
  [ATTR.ATT_M]: { value: amount, total: sum, works: asked, look: unseen },
  [ATTR.DEF_P]: { value: amount, total: sum, works: asked, look: { icon: 'armour', word: ATTR.DEF_P } },
  [ATTR.DEF_M]: { value: amount, total: sum, works: asked, look: unseen },
  [CODE.ADD_HP_NOW]: {
    value: healing,
    total: none,
    works: { atOnce: instant.heal, step: ticks.heal },
    look: { icon: 'heal' },
  },
  [ATTR.ATT_P_PER]: { value: share, total: sum, works: asked, look: { icon: 'slash' } },
  [ATTR.ATT_M_PER]: { value: share, total: sum, works: asked, look: unseen },
  [ATTR.DEF_P_PER]: { value: share, total: sum, works: asked, look: { icon: 'armour' } },
  [ATTR.DEF_M_PER]: { value: share, total: sum, works: asked, look: unseen },
  [ATTR.HP_PER]: { value: share, total: sum, works: asked, look: { icon: 'heal_all' } },
  [ATTR.HIT_RATE]: { value: share, total: sum, works: asked, look: { icon: 'focus' } },
  [ATTR.DODGE_RATE]: { value: share, total: sum, works: asked, look: { icon: 'shadow' } },
  [ATTR.CRIT_RATE]: {
    value: share,
    total: sum,
    works: asked,
    look: { icon: 'assassinate', word: ATTR.CRIT_RATE },
  },
  [ATTR.TENACITY]: { value: share, total: sum, works: asked, look: { icon: 'golden_bell' } },
  [ATTR.DAM]: { value: share, total: sum, works: asked, look: { icon: 'rage' } },
  [ATTR.RES]: { value: share, total: sum, works: asked, look: { icon: 'rock_wall' } },
  [ATTR.SKILL_ADD]: { value: share, total: sum, works: asked, look: { icon: 'enlighten' } },
  [ATTR.ENERGY_RECOVER]: { value: amount, total: sum, works: asked, look: { icon: 'energy' } },
  [CODE.ENERGY_NOW]: {
    value: amount,
    total: none,
    works: { atOnce: instant.gainEnergy, step: ticks.gainEnergy },
    look: { icon: 'energy' },
  },
  [ATTR.ENERGY_INIT]: { value: nothing, total: none, works: idle, look: unseen },
  [ATTR.SKILL_RESIST]: { value: share, total: sum, works: asked, look: { icon: 'halo' } },
  [ATTR.SKILL_NORAL_ADD]: { value: share, total: sum, works: asked, look: { icon: 'slash' } },
  [ATTR.SKILL_SP_ADD]: { value: share, total: sum, works: asked, look: { icon: 'enlighten' } },
  [ATTR.CURE_ADD]: { value: nothing, total: none, works: idle, look: { icon: 'heal_all' } },
  [ATTR.CUR_HP]: { value: nothing, total: sum, works: asked, look: unseen },
  [ATTR.IMMUNE_CTRL]: { value: share, total: sum, works: asked, look: { icon: 'purify' } },
  [ATTR.CONTROL]: { value: share, total: sum, works: asked, look: { icon: 'charm' } },
  [ATTR.SPEED]: { value: amount, total: sum, works: asked, look: { icon: 'speed' } },
  [CODE.CRIT_DAMAGE]: { value: share, total: sum, works: asked, look: { icon: 'assassinate' } },
  [ATTR.SPEED_PER]: { value: share, total: sum, works: asked, look: { icon: 'speed' } },
  [CODE.SUCK_HP]: { value: share, total: sum, works: asked, look: { icon: 'drain' } },
  [CODE.HP_REC_BY_HIT]: { value: share, total: sum, works: asked, look: { icon: 'heal' } },
  [CODE.BACK_HURT]: { value: share, total: sum, works: asked, look: { icon: 'reflect' } },
  [CODE.DIDANG]: { value: share, total: sum, works: asked, look: { icon: 'golden_bell', word: CODE.DIDANG } },

  // ---- what holds, wounds and shields

  [CODE.DIZZINES]: { value: one, total: last, works: asked, look: { icon: 'stun', glow: CODE.DIZZINES } },
  [CODE.PARALYSIS]: {
    value: one,
    total: last,
    works: asked,
    look: { icon: 'lightning', glow: CODE.PARALYSIS },
  },
  [CODE.FROZEN]: {
    value: one,
    total: last,
    works: asked,
    look: { icon: 'frost', word: CODE.FROZEN, glow: CODE.FROZEN },
  },
  [CODE.SILENCE]: {
    value: one,
    total: last,
    works: asked,
    look: { icon: 'silence', word: CODE.SILENCE, glow: CODE.SILENCE },
  },
  [CODE.TAUNT]: {
    value: one,
    total: last,
    works: asked,
    look: { icon: 'taunt', word: CODE.TAUNT, glow: CODE.TAUNT },
  },
  [CODE.HUDUN]: {
    value: renewedShare,
    total: none,
    works: asked,
    look: shielded,
  },
  [CODE.BLEED]: {
    value: renewedShare,
    total: none,
    works: { step: ticks.sufferWound },
    look: { icon: 'bleed', glow: CODE.BLEED },
  },
  [CODE.POISONING]: {
    value: renewedShare,
    total: none,
    works: { step: ticks.sufferWound },
    look: { icon: 'poison', word: CODE.POISONING, glow: CODE.POISONING },
  },
  [CODE.FIRING]: {
    value: renewedShare,
    total: none,
    works: { step: ticks.sufferWound },
    look: { icon: 'flame', glow: CODE.FIRING },
  },
  [CODE.BLEED_2]: {
    value: secondShare,
    total: none,
    works: { step: ticks.sufferWound },
    look: { icon: 'bleed' },
  },
  [CODE.JUDU]: {
    value: shareOfBase,
    total: none,
    works: { step: ticks.sufferWound },
    look: { icon: 'poison_bite' },
  },
  [CODE.HUDUN_MANXUE]: {
    value: renewedShare,
    total: none,
    works: asked,
    look: shielded,
  },
  [CODE.DUN_MAXHP]: {
    value: renewedShare,
    total: none,
    works: asked,
    look: shielded,
  },
  [CODE.TREAT_DUN]: {
    value: renewedShare,
    total: none,
    works: asked,
    look: shielded,
  },
  [CODE.CONFUSION]: {
    value: share,
    total: last,
    works: asked,
    look: { icon: 'charm', word: CODE.CONFUSION, glow: CODE.CONFUSION },
  },
  [CODE.DUN_BINGJIA]: {
    value: shareOfBase,
    total: none,
    works: { hit: hits.answerWithIce },
    look: { icon: 'ice_cage', glow: CODE.HUDUN },
  },
  [CODE.BLOOD_SHIELD]: { value: nothing, total: flag, works: asked, look: { icon: 'shield' } },

  // ---- what works by itself

  [CODE.STEAL_ENERGY]: { value: nothing, total: none, works: { arrives: orders.changeEnergy }, look: unseen },
  [CODE.COUNTER_SKILL_ATT]: {
    value: nothing,
    total: state,
    works: { hit: hits.strikeBackWithSkill },
    look: { icon: 'fists' },
  },
  [CODE.STEAL_ATT]: { value: nothing, total: none, works: { arrives: orders.stealAttack }, look: unseen },
  [CODE.DISPERSE]: {
    value: amount,
    total: none,
    works: { arrives: orders.dispel },
    look: { icon: 'purify', word: CODE.DISPERSE },
  },
  [CODE.DAMAGE_NOW]: {
    value: secondShare,
    total: none,
    works: { atOnce: instant.hurtByHealth },
    look: unseen,
  },
  [CODE.NO_DEAD]: {
    value: one,
    total: none,
    works: { death: deaths.save },
    look: { icon: 'revive', word: CODE.IMMUNE_CTRL_2, glow: CODE.NO_DEAD },
  },
  [CODE.HP_CHANGE_ATK]: {
    value: amount,
    total: none,
    works: { hitting: hits.byLostHealth },
    look: { icon: 'rage' },
  },
  [CODE.ADD_BUFF_BY_SEC]: { value: nothing, total: flag, works: { step: ticks.castByTime }, look: unseen },
  [CODE.ADD_HP_NOW_2]: {
    value: nothing,
    total: none,
    works: { atOnce: instant.heal },
    look: { icon: 'heal' },
  },
  [CODE.FOLLOW_ATK]: {
    value: nothing,
    total: state,
    works: { hittingCritically: hits.anotherTurn },
    look: { icon: 'dash', word: CODE.FOLLOW_ATK },
  },
  [CODE.DOUBLE_HIT]: {
    value: nothing,
    total: state,
    works: { hitting: hits.hitTwice },
    look: { icon: 'fists' },
  },
  [CODE.HURT_ADD]: { value: nothing, total: flag, works: { hurt: hits.answerHurt }, look: unseen },
  [CODE.ADD_BUFF_BY_ROUND]: {
    value: nothing,
    total: none,
    works: { round: ticks.castEachRound },
    look: unseen,
  },
  [CODE.DOUBLE_HIT_2]: {
    value: nothing,
    total: state,
    works: { hitting: hits.anotherTurn },
    look: { icon: 'fists' },
  },
  [CODE.HIT_ADD]: { value: nothing, total: flag, works: { hitting: hits.castWithHit }, look: unseen },
  [CODE.REDUCE_HURT]: {
    value: nothing,
    total: none,
    works: { hit: hits.lessDamage },
    look: { icon: 'rock_wall' },
  },
  [CODE.ADD_DAMAGE]: {
    value: nothing,
    total: none,
    works: { hitting: hits.moreDamage },
    look: { icon: 'rage' },
  },
  [CODE.STRIKE]: {
    value: nothing,
    total: none,
    works: { hit: hits.strikeBack },
    look: { icon: 'fists', word: CODE.STRIKE },
  },
  [CODE.REVIVE]: {
    value: nothing,
    total: none,
    works: { death: deaths.revive },
    look: { icon: 'revive', word: CODE.REVIVE },
  },
  [CODE.GHOST]: {
    value: nothing,
    total: kept,
    works: { round: ticks.returnAsGhost, death: deaths.becomeGhost },
    look: { icon: 'ghosts' },
  },
  [CODE.CRIT_ADD]: {
    value: nothing,
    total: none,
    works: { hittingCritically: hits.castWithCrit },
    look: unseen,
  },
  [CODE.RANDOM_ADD]: { value: nothing, total: none, works: { arrives: orders.castOneOf }, look: unseen },
  [CODE.ZHENSHANG_SRC]: {
    value: nothing,
    total: none,
    works: { atOnce: instant.hurtByLostHealth },
    look: unseen,
  },
  [CODE.DEL_BUFF_ID]: { value: nothing, total: none, works: { arrives: orders.removeNamed }, look: unseen },
  [CODE.ZHENSHANG_BUFF]: { value: nothing, total: none, works: { atOnce: instant.hurtMarked }, look: unseen },
  [CODE.HUIXUE_TEAM]: {
    value: nothing,
    total: none,
    works: { atOnce: instant.heal },
    look: { icon: 'heal' },
  },
  [CODE.ADD_ATTACK_NOW]: { value: nothing, total: kept, works: { arrives: orders.actAgain }, look: unseen },
  [CODE.MAX_HURT_HP]: {
    value: share,
    total: none,
    works: { hurt: hits.capDamage },
    look: { icon: 'rock_wall' },
  },
  [CODE.ADD_HP_BY_TAR_HP]: {
    value: nothing,
    total: none,
    works: { atOnce: instant.heal },
    look: { icon: 'heal' },
  },
  [CODE.SUB_DEF_BY_ATK]: {
    value: nothing,
    total: none,
    works: { arrives: orders.weakenByAttack },
    look: unseen,
  },
  [CODE.SAME_SKILL_MIANYI]: {
    value: nothing,
    total: none,
    works: { hit: hits.guardAgainstSameSkill },
    look: { icon: 'rock_wall' },
  },
  [CODE.ADD_USE_SKILL]: {
    value: nothing,
    total: kept,
    works: { arrives: orders.useExtraSkill },
    look: unseen,
  },
  [CODE.DEL_BUFF_RANDOM]: {
    value: nothing,
    total: none,
    works: { arrives: orders.dispelAtRandom },
    look: unseen,
  },
  [CODE.SHARE_HURT]: {
    value: nothing,
    total: flag,
    works: { step: ticks.endWithCaster },
    look: { icon: 'formation' },
  },
  [CODE.ROUND_ADD_BUFF]: { value: argument, total: none, works: { round: ticks.castInRound }, look: unseen },
  [CODE.ADD_HURT_BY_ALIVE]: {
    value: nothing,
    total: none,
    works: { hitting: hits.byLivingAllies },
    look: { icon: 'rage' },
  },
  [CODE.ADD_HURT_BY_BUFF]: {
    value: nothing,
    total: none,
    works: { hitting: hits.byMarks },
    look: { icon: 'rage' },
  },
  [CODE.HURT_BUFF_ADD]: {
    value: nothing,
    total: none,
    works: { hurt: hits.answerHurtByChance },
    look: unseen,
  },

  // ---- what others ask for

  [CODE.SKILL_NO_ENERGY]: { value: share, total: last, works: asked, look: unseen },
  [CODE.DEBUFF_ADD_TIME]: { value: amount, total: sum, works: asked, look: unseen },
  [CODE.ATTACT_BUFF]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.FIRST_ATT_BUFF]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.ADD_ATTACK_ONE]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.IMMUNE_CTRL_2]: {
    value: nothing,
    total: none,
    works: asked,
    look: { icon: 'purify', word: CODE.IMMUNE_CTRL_2 },
  },
  [CODE.ADD_HIT_DAMAGE]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.IGNORE_DEF]: { value: share, total: none, works: asked, look: { icon: 'weaken' } },
  [CODE.CURE_ADD_LASTING]: { value: share, total: healingBonus, works: asked, look: { icon: 'heal_all' } },
  [CODE.FOLLOW_ATK_2]: { value: nothing, total: state, works: asked, look: { icon: 'dash' } },
  [CODE.BE_CRIT_ADD]: { value: nothing, total: flag, works: asked, look: unseen },
  [CODE.CAST_ADD]: { value: nothing, total: flag, works: asked, look: unseen },
  [CODE.TREAT_TIME]: { value: nothing, total: flag, works: asked, look: unseen },
  [CODE.DIE_ADD]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.ALIVE_ADD]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.GETBUFF_ADD]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.SHENGE_DEF]: { value: amount, total: last, works: asked, look: unseen },
  [CODE.CURE_ADD]: { value: amount, total: sum, works: asked, look: { icon: 'heal_all' } },
  [CODE.CONTROL_ADD]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.ATT_BUFF_BEF]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.STACK_BUFF_ADD]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.SPECIAL_SKILL_CHANGE]: { value: argument, total: last, works: asked, look: unseen },
  [CODE.IGNORE_FANSHANG]: { value: nothing, total: flag, works: asked, look: unseen },
  [CODE.IGNORE_FANJI]: { value: nothing, total: flag, works: asked, look: unseen },
  [CODE.REBOUND_CONTROL]: { value: share, total: sum, works: asked, look: { icon: 'reflect' } },
  [CODE.DEBUFF_HURT_SUB]: { value: share, total: sum, works: asked, look: { icon: 'purify' } },
  [CODE.DAMAGE_BUFF_ALL]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.CHANGE_BUFF_TIME]: { value: argument, total: flag, works: asked, look: unseen },
  [CODE.HURT_BUFF_DEL]: { value: share, total: flag, works: asked, look: unseen },
  [CODE.BEHURT_ADD_HP]: { value: nothing, total: shareOfHealth, works: asked, look: { icon: 'heal' } },
  [CODE.SUB_DEF_BY_ALIVE]: { value: nothing, total: sumOfArguments, works: asked, look: { icon: 'weaken' } },
  [CODE.ADD_HURT_FIXED_VALUE]: {
    value: nothing,
    total: sumOfArguments,
    works: asked,
    look: { icon: 'rage' },
  },
  [CODE.SUB_HURT_FIXED_VALUE]: {
    value: nothing,
    total: sumOfArguments,
    works: asked,
    look: { icon: 'rock_wall' },
  },
  [CODE.STACK_BUFF_ADD_NODEL]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.ADD_SKILL_HURT]: { value: nothing, total: sumOfArguments, works: asked, look: { icon: 'rage' } },
  [CODE.ADD_BUFF_BY_HP]: { value: nothing, total: none, works: asked, look: unseen },
  [CODE.USE_SKILL_ADD]: { value: nothing, total: flag, works: asked, look: unseen },
};

/**
 * The index is the code itself: were 120 the highest in `CODE`, the array would have 121 places, 0
 * to 120. Numbers without a row stay `undefined`, which the cast to `Code` hides but the declared
 * type keeps; numbers beyond the end, or negative ones, give `undefined` as well. `Buff` relies on
 * that and falls back to `nothing`. The length comes from `CODE` alone, so an attribute above its
 * highest number would have a row in `effects` and still not be found here.
 */
const byCode: readonly (Effect | undefined)[] = Array.from(
  { length: CODE_COUNT },
  (_, code) => effects[code as Code],
);

/** Nothing for numbers that no effect has. */
export const effectOf = (code: number): Effect | undefined => byCode[code];
