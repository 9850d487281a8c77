/** How the buffs of two fighters change a hit between them. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { BattleHero } from '../BattleHero.ts';
import type { Buff } from '../Buff.ts';
import { CODE } from '../effectCodes.ts';
import type { Skill } from '../Skill.ts';

/**
 * Each rule gets the hit and one buff, and either moves hit.damage or sets something off: a buff,
 * a further turn, a strike back. takeDamage in hurting.ts runs them over one shared Hit, the
 * attacker's buffs first, then those of the one who is hit, so a share is taken of what earlier
 * rules have left. Draws are made on the target, and their order matters.
 */
const { RATE_BASE, EVENT } = BattleConst;
const { HP } = HeroConst.ATTR;

/** A hit on its way; the rules change its damage. */
export interface Hit {
  damage: number;
  readonly attacker: BattleHero;
  readonly target: BattleHero;
  readonly skill: Skill;
  readonly isCritical: boolean;
}

export type HitRule = (hit: Hit, buff: Buff) => void;

/**
 * What defence leaves of an attack; `share` of it can only be weakened. An attack that is too weak for it still does
 * something.
 */
export function pastDefence(attack: number, defence: number, share: number): number {
  // With attack 1000 and share 0.6, a defence of 400 leaves 600. A defence of 800 is above weak,
  // which leaves 400 * (1 - 200 / 800) = 300. Both branches meet at 400 when the defence is 600,
  // so there is no jump between them.
  const weak = attack * share;
  return weak > defence ? attack - defence : attack * (1 - share) * (1 - (defence - weak) / defence);
}

export const atLeastOne = (damage: number) => (damage > 0 ? damage : 1);
const partOf = ({ damage }: Hit, share: number) => Math.floor((damage * share) / RATE_BASE);

/** Whether the buff works on this target, this time. */
const works = ({ target }: Hit, { cfg }: Buff, label: string, chance = cfg.rate) =>
  target.checkCond(cfg.cond) && target.randomDraw(label) <= chance;

// ---- buffs of the attacker

/** For every part of its health that it has lost. */
const byLostHealth: HitRule = (hit, buff) => {
  const [part = 0, share = 0] = buff.cfg.ids;
  if (!works(hit, buff, 'damage by lost health')) return;
  const { hp } = hit.attacker;
  const full = hit.attacker.base(HP);
  if (full <= hp || hp <= 0 || part <= 0) return;
  // Whole parts only: at 550 of 1000 health with a part of 1000, 4.5 parts are lost and 4 count,
  // so a share of 200 adds 8%.
  hit.damage += partOf(hit, share * Math.floor((full - hp) / full / (part / RATE_BASE)));
};

const moreDamage: HitRule = (hit, buff) => {
  if (works(hit, buff, 'more damage')) hit.damage += partOf(hit, buff.cfg.arg);
};

const byLivingAllies: HitRule = (hit, { cfg }) => {
  const living = hit.target.battle.aliveCount(hit.target.isEnemy ? 1 : 0);
  // The target is among the living of its side and is taken off: with 4 alive and an arg of 500,
  // the hit gains 15%.
  if (living > 1) hit.damage += partOf(hit, cfg.arg * (living - 1));
};

const byMarks: HitRule = (hit, { cfg }) => {
  const marks = cfg.rest(2);
  hit.damage += partOf(hit, cfg.arg * hit.target.buffs.filter(({ id }) => marks.includes(id)).length);
};

/**
 * An effect value of 1 means ready; hitTwice and followUp set it to 2, so it cannot start again
 * until it is back at 1.
 */
const isReady = ({ attacker }: Hit, { type }: Buff) => attacker.effect(type) === 1 && attacker.canFollowUp();

const hitTwice: HitRule = (hit, buff) => {
  if (!isReady(hit, buff) || !works(hit, buff, 'double hit', buff.chance)) return;
  hit.attacker.effectValues[buff.type] = 2;
  hit.attacker.followUpUsed = true;
};

const anotherTurn: HitRule = (hit, buff) => {
  if (isReady(hit, buff) && works(hit, buff, 'another turn', buff.chance)) hit.attacker.followUp(buff.type);
};

const castWithHit: HitRule = ({ attacker, target }, { type, cfg }) => {
  if (attacker.effect(type) === 1) attacker.castBuffs(cfg.ids, target, 'buff with a hit');
};

const castWithCrit: HitRule = ({ attacker, target, damage }, { cfg }) => {
  for (const listed of attacker.battle.buffCfgs(cfg.ids)) {
    // Healing is measured by the damage as it stands at this moment; other rows get no amount.
    const isHealing = listed.code === CODE.HUIXUE_TEAM;
    const [reference, amount] = isHealing ? [attacker, damage] : [target, 0];
    attacker.castBuffRow(listed, reference, 'buff with a critical hit', amount);
  }
};

// ---- buffs of the one who is hit

const lessDamage: HitRule = (hit, buff) => {
  if (works(hit, buff, 'less damage')) hit.damage -= partOf(hit, buff.cfg.arg);
};

/**
 * An answer is not answered, or two fighters could strike back at each other without end.
 */
const canCounter = ({ attacker, target }: Hit) =>
  !target.counterAction && !attacker.counterAction && attacker.effect(CODE.IGNORE_FANJI) !== 1;

const strikeBack: HitRule = (hit, buff) => {
  if (!canCounter(hit) || !works(hit, buff, 'strike back', buff.chance)) return;
  hit.target.counter();
  hit.target.events.push({ type: EVENT.ADD_BUFF, id: buff.id, buff: buff.type });
};

/** With the energy skill, once a round. */
const strikeBackWithSkill: HitRule = (hit, buff) => {
  const { target } = hit;
  if (target.effect(buff.type) !== 1 || !canCounter(hit)) return;
  if (target.randomDraw('strike back with a skill') > buff.chance) return;
  target.counter();
  // Spent only on success: after a failed draw the value stays 1 and the next hit draws again.
  target.effectValues[buff.type] = 2;
};

const answerWithIce: HitRule = ({ attacker, target }, { cfg }) =>
  target.castBuffs(cfg.rest(2), attacker, 'buff of a shield');

/** Its value is the skill that hit last. */
const guardAgainstSameSkill: HitRule = (hit, buff) => {
  // Compared before the new id is stored. With an arg of 3000, three hits of 1000 by one skill
  // come to 1000, 700 and 700; a hit by another skill in between starts this anew.
  if (buff.value === hit.skill.id) hit.damage = atLeastOne(hit.damage - partOf(hit, buff.cfg.arg));
  buff.value = hit.skill.id;
};

// ---- once it is clear that health will be lost

const answerHurt: HitRule = ({ attacker, target }, { type, cfg }) => {
  if (target.effect(type) !== 1) return;
  for (const listed of target.battle.buffCfgs(cfg.ids)) {
    if (listed.code === CODE.ZHENSHANG_SRC) target.addBuff(listed, 0, attacker);
    else target.castBuffRow(listed, attacker, 'buff when hurt');
  }
};

const answerHurtByChance: HitRule = ({ target }, buff) => {
  if (target.randomDraw('buff when hurt') <= buff.chance)
    target.castBuffs(buff.cfg.rest(2), target, 'buff when hurt');
};

const capDamage: HitRule = (hit, { value }) => {
  // The value is a plain share, not ten-thousandths: 0.1 of 5000 health caps the hit at 500.
  hit.damage = Math.min(hit.damage, hit.target.maxHp * value);
};

export const hits = {
  byLostHealth,
  moreDamage,
  byLivingAllies,
  byMarks,
  hitTwice,
  anotherTurn,
  castWithHit,
  castWithCrit,
  lessDamage,
  strikeBack,
  strikeBackWithSkill,
  answerWithIce,
  guardAgainstSameSkill,
  answerHurt,
  answerHurtByChance,
  capDamage,
};
