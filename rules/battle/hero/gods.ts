/** The god that fights beside a hero: it casts one skill as the battle begins and one with an action of the hero. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { FrameEvent } from '../BattleFrame.ts';
import type { BattleHero } from '../BattleHero.ts';
import type { GodRecord } from '../BattleRecord.ts';
import { Buff } from '../Buff.ts';
import type { BuffCfg } from '../BuffCfg.ts';
import { CODE, CONTROLS, SHIELDS } from '../effectCodes.ts';
import { FloatSign } from '../floatTexts.ts';
import type { Skill } from '../Skill.ts';

/**
 * Casts the skills of a hero's god and puts their buffs and damage on the targets. Both entry
 * points set the stored skill id to 0 before they call castGodSkill, so a skill does not come
 * again unless its id is set anew. Targets are selected from where the hero stands in the battle,
 * but damage and most buff values come from the strength in the GodRecord, not from the hero's
 * attributes.
 */
const { RATE_BASE, EVENT } = BattleConst;
const { ATT_P, ATT_M, DEF_P, DEF_M } = HeroConst.ATTR;
/** The figure of the hero does not move for it. */
const NO_LABEL = '';

export const gods = {
  castPendingGodSkill(this: BattleHero): void {
    const { god } = this;
    if (!god || god.startSkillId <= 0) return;
    const skillId = god.startSkillId;
    god.startSkillId = 0;
    this.castGodSkill(skillId, god);
  },

  /** One god of a side in each round; the others wait for a later action. */
  castGodSkillOncePerRound(this: BattleHero): FrameEvent[] {
    const { god, battle } = this;
    if (!god || god.actionSkillId <= 0 || battle.godUsed.has(this.isEnemy)) return [];
    // The side's use is spent here, before castGodSkill finds out whether there is an enemy to aim
    // at; the event is returned in either case.
    battle.godUsed.add(this.isEnemy);
    const skillId = god.actionSkillId;
    god.actionSkillId = 0;
    this.castGodSkill(skillId, god);
    return [{ type: EVENT.USE_GOD_SKILL, godId: god.id, skillId, battleId: battle.battleKey }];
  },

  castGodSkill(this: BattleHero, skillId: number, god: GodRecord): void {
    const skill = this.makeSkill(skillId, true, 0, NO_LABEL);
    this.godSkill = skill;
    const reference = this.nearestEnemy();
    if (!skill || !reference) return;
    const targets = this.selectTargets(skill, reference);
    const buffs = this.battle.buffCfgs(skill.buffIds);
    // These rows choose their own targets, so they are given once per cast, with the nearest enemy
    // in view.
    this.applyGodBuffs(
      reference,
      buffs.filter(({ target }) => target !== 0),
      god,
    );
    // Given again for each target, with that target in view, and before it is hurt.
    const forEach = buffs.filter(({ target }) => target === 0);
    for (const target of targets) {
      this.applyGodBuffs(target, forEach, god);
      if (target.isEnemy !== this.isEnemy) target.takeGodDamage(this, skill, god.attack);
    }
  },

  applyGodBuffs(this: BattleHero, reference: BattleHero, buffs: readonly BuffCfg[], god: GodRecord): void {
    for (const cfg of buffs) {
      for (const target of this.selectTargets(cfg, reference)) {
        if (!target.dead && this.randomDraw('buff of a god') <= cfg.rate) target.applyGodBuff(cfg, this, god);
      }
    }
  },

  /** `override` stands in for what the god's strength would give to a defence. */
  applyGodBuff(this: BattleHero, cfg: BuffCfg, caster: BattleHero, god: GodRecord, override = 0): void {
    if (this.dead || this.isImmune(cfg)) return;
    const { code } = cfg;
    if (code === CODE.DEL_BUFF_RANDOM) {
      this.dispelRandomly(this.isEnemy === caster.isEnemy, cfg);
      return;
    }
    const buff = new Buff(cfg, 0, this, this.battle.time);
    // This value is the variant that variantOf chooses the energy skill by, so the god's strength
    // must not replace it.
    if (code === CODE.SPECIAL_SKILL_CHANGE) this.effectValues[code] = buff.value;
    else buff.value = godValue(cfg, god, override);
    // In round 3, a buff of 2 rounds gets 5.
    if (cfg.rounds > 0) buff.expireRound = this.battle.round + cfg.rounds;
    if (code === CODE.SUB_DEF_BY_ATK) {
      // An attack of 500 and an arg of a fifth of RATE_BASE give -100, which the listed rows
      // receive as their override. Those rows must not lead back to this one, or the calls would
      // not end.
      const weakening = (-god.attack * cfg.arg) / RATE_BASE;
      for (const listed of this.battle.buffCfgs([cfg.number(2), cfg.number(3)]))
        this.applyGodBuff(listed, caster, god, weakening);
    }
    this.buffs.add(buff);
    this.events.push({ type: EVENT.ADD_BUFF, id: buff.id, buff: code });
    if (SHIELDS.includes(code)) this.updateShieldTotal();
  },

  /** Neither defence nor luck counts. */
  takeGodDamage(this: BattleHero, caster: BattleHero, skill: Skill, attack: number): void {
    // Shields and linked fighters still take their part, as sufferDirectly goes through guard.
    const damage = skill.ratio * attack;
    if (!this.dead && damage > 0) this.sufferDirectly(damage, caster, FloatSign.DAMAGE);
  },
};

/**
 * Attribute ids serve as buff codes here, and the first match decides. With an arg of a quarter of
 * RATE_BASE, a god's attack of 800 makes an attack buff worth 200.
 */
function godValue({ code, arg }: BuffCfg, god: GodRecord, override: number): number {
  const share = arg / RATE_BASE;
  if (code === ATT_P || code === ATT_M) return share * god.attack;
  // An override of 0 counts as none, and the share of the god's defence is used.
  if (code === DEF_P || code === DEF_M) return override || share * god.defence;
  if (SHIELDS.includes(code)) return share * god.support;
  // Controls are either on or off, so they get 1 whatever their arg; taunt and codes that match
  // nothing get 0.
  return CONTROLS.includes(code) && code !== CODE.TAUNT ? 1 : 0;
}
