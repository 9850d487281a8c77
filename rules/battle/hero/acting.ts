/** A turn of a fighter: whom it has in view, what it casts, and what it begins. */
import { BattleConst } from '#data/const/BattleConst';
import type { CombatantSnapshot, FrameEvent } from '../BattleFrame.ts';
import type { BattleHero } from '../BattleHero.ts';
import { CODE } from '../effectCodes.ts';
import type { Skill } from '../Skill.ts';
import { HITTER, type SplitBuffs } from './hitBuffs.ts';

/**
 * Plays one turn of a fighter and queues what follows from it. The turn settles a target, lets
 * earlier casts happen, and then is either lost or spent on a skill. Casting tells its events to
 * the snapshot at once, while hits, bullets and targeted buffs wait on the fighter's timers. The
 * counterattack and confusion flags steer the choice of targets and stay set until the turn is
 * ended, so ending it too early would change what is still to come.
 */
const { EVENT, TARGET, STEP_TIME } = BattleConst;
/** All allies act right after the cast. */
const RALLY = BattleConst.SKILL_SUB_TYPE.SKILL_SUB_TYPE_3;
/** The kind of the turns that a rally gives. */
export const FOLLOW = BattleConst.SKILL_TYPE.SKILL_TYPE_1;

export const acting = {
  /** What it begins goes on in later steps. A turn that a fighter cannot use is lost. */
  act(this: BattleHero, actionKind: number): CombatantSnapshot {
    const target = this.findTarget();
    const events: FrameEvent[] = this.castGodSkillOncePerRound();
    this.runPreActionCasts();
    const snapshot = this.snapshot(events);
    snapshot.attrDelt = this.attrChanges();
    // Asked only after the casts above, since these may change the buffs or the health on which
    // the answer rests.
    if (!this.canAct() || this.dead) {
      this.endTurn();
      return snapshot;
    }
    if (target) this.cast(this.chooseSkill(actionKind), target, snapshot.events);
    else this.state = 0;
    // Read after the cast, which turns the fighter and sets its state to 2.
    snapshot.scaleX = this.scaleX;
    if (this.energySkill) snapshot.skillEnergy = this.energySkill.energy;
    snapshot.animState = this.state;
    return snapshot;
  },

  findTarget(this: BattleHero): BattleHero | null {
    // The fighter's own target is left as it was, so it goes back to it once the taunt is over, if
    // that one still lives.
    if (this.taunter) return this.taunter;
    if (!this.target || this.target.dead) this.target = this.nearestEnemy();
    return this.target;
  },

  cast(this: BattleHero, skill: Skill, target: BattleHero, events: FrameEvent[]): void {
    this.state = 2;
    // Must come before the targets are selected and told: it also sets confusedAction, which
    // tellCast reads.
    const otherKind = this.turnTargets();
    if (skill.targetKind === RALLY) this.rally();
    const targets = this.selectTargets(skill, target, otherKind);
    const split = this.splitSkillBuffs(skill, target);
    this.battle.trace('cast', this.frameKey, skill.id, ...targets.map(({ frameKey }) => frameKey));
    this.tellCast(skill, targets, events);

    const { castTime, effectRow } = skill;
    this.timers.add({ run: () => this.deliverSkill(skill, targets, split), time: castTime, sync: true });
    if (effectRow) {
      const launch = () => this.launchBullets(skill, effectRow, targets, target, split);
      // Bullets start after one step instead of castTime, and this branch queues no end of the
      // turn.
      this.timers.add({ run: launch, time: STEP_TIME, sync: true });
    } else {
      const castBuffs = () => this.castTargetedBuffs(skill, split);
      this.timers.add({ run: castBuffs, time: castTime, real: true, sync: true });
      this.timers.add({ run: () => this.endTurn(), time: castTime, sync: true });
    }
    this.scaleX = target.x > this.x ? 1 : -1;
  },

  /** Whom counterattacks and the confused aim at; 0 for whom the skill names. */
  turnTargets(this: BattleHero): number {
    const confusion = this.effect(CODE.CONFUSION);
    if (confusion <= 0) return this.counterAction ? TARGET.ENEMY_NUM : 0;
    this.confusedAction = true;
    // The flag is set whichever way the draw falls. With a confusion of 0.3, a draw of 0.2 gives
    // USE_BUFF and one of 0.5 gives ENEMY_NUM.
    return this.randomDraw('confusion') <= confusion ? TARGET.USE_BUFF : TARGET.ENEMY_NUM;
  },

  rally(this: BattleHero): void {
    const others = this.allies.filter(({ dead, pos }) => !dead && pos !== this.pos);
    // Each ally's own endTurn tells that this mark is gone.
    for (const { events } of others) events.push({ type: EVENT.ADD_BUFF, buff: CODE.FOLLOW_ATK });
    this.battle.insertActions(others, this.battle.nextIndex, FOLLOW);
  },

  tellCast(this: BattleHero, skill: Skill, targets: readonly BattleHero[], events: FrameEvent[]): void {
    const { id: skillid, effectId: effectid, sound, isNormal } = skill;
    const shown = { skillid, effectid, sound };
    events.push({ type: EVENT.SHOW_HERO_SKILL, skillName: skill.name, xuli: !isNormal, ...shown });
    const [first] = targets;
    // A skill that reaches only the own side shows no attack, unless the fighter is confused;
    // without targets there is none either.
    if (!first || !(this.confusedAction || targets.some(({ isEnemy }) => isEnemy !== this.isEnemy))) return;
    const { pos: fmPos, isEnemy } = first;
    const { label, castTime: time, effectRow: effect } = skill;
    events.push({ type: EVENT.START_ATTACK, label, time, effect, fmPos, isEnemy, isNormal, ...shown });
  },

  /** Counterattack, confusion and extra turn are over, used or not. */
  endTurn(this: BattleHero): void {
    this.counterAction = this.confusedAction = this.extraActionTaken = false;
    this.effectValues[CODE.ADD_ATTACK_NOW] = 0;
    this.effectValues[CODE.ADD_USE_SKILL] = 0;
    this.tellBuffGone(CODE.FOLLOW_ATK);
    this.tellBuffGone(CODE.STRIKE);
  },

  /** Also before a turn that will be lost. */
  runPreActionCasts(this: BattleHero): void {
    // The list is a filtered copy, so buffs that come or go through these casts do not disturb the
    // loop.
    for (const { cfg, caster, chance } of this.buffsOfType(CODE.ATTACT_BUFF)) {
      if (this.randomDraw('buff before a turn') <= chance && caster)
        this.castBuffs(cfg.rest(2), caster, 'buff before a turn');
    }
    if (!this.opponent) return;
    for (const { cfg } of this.buffsOfType(CODE.ATT_BUFF_BEF))
      this.castBuffs(cfg.ids, this.opponent, 'buff before a turn');
  },

  /** Those with a target of their own choose it now; the others come with the hits. */
  splitSkillBuffs(this: BattleHero, skill: Skill, target: BattleHero): SplitBuffs {
    // A skill without damage strengthens its buffs instead.
    const extra = skill.ratio === 0 ? this.talentBonusFor(skill) : 0;
    const split: SplitBuffs = { skillBuffs: [], buffs: [] };
    for (const listed of [...this.battle.buffCfgs(skill.buffIds), ...this.hitBuffs]) {
      const [first = 0, other = 0] = listed.ids;
      const isChoice = listed.code === CODE.FIRST_ATT_BUFF;
      // Such a buff lists two ids: the first counts if this fighter is first in order, the second
      // otherwise.
      const cfg = isChoice ? this.battle.buffCfg(this.battle.isFirstInOrder(this) ? first : other) : listed;
      if (!cfg) continue;
      if (cfg.target === 0 || cfg.target === HITTER) split.buffs.push({ cfg, extra });
      else split.skillBuffs.push({ cfg, extra, targets: this.selectTargets(cfg, target) });
    }
    return split;
  },
};
