/** Death and what keeps a fighter from it; its return to life, and the standby who takes its place. */
import { BattleConst } from '#data/const/BattleConst';
import type { BattleHero } from '../BattleHero.ts';
import type { CombatantRecord } from '../BattleRecord.ts';
import type { Buff } from '../Buff.ts';
import { CODE } from '../effectCodes.ts';
import { effectOf } from '../effects.ts';
import { FloatFlag, FloatWord } from '../floatTexts.ts';
import { OF_CASTER } from './targeting.ts';

const { RATE_BASE, EVENT, DEATH_DELAY } = BattleConst;
/** Milliseconds of the battle until a standby has come. */
const REPLACING_TIME = 1000;

/** Whichever comes first keeps its holder from death. */
const saviours: readonly number[] = [CODE.NO_DEAD, CODE.REVIVE, CODE.GHOST];

export const dying = {
  /** After whatever may have cost it health. */
  checkDeath(this: BattleHero): void {
    if (this.dead || this.noDeadActive || this.hp > 0) return;
    this.battle.trace('death', this.frameKey, this.hp);
    const isSaved = saviours.some(code => {
      const buff = this.findBuff(code);
      return buff && effectOf(code)?.works.death?.(this, buff);
    });
    if (!isSaved) this.die();
  },

  saveFromDeath(this: BattleHero, save: Buff): void {
    this.hp = 1;
    this.dropBuff(save);
    this.events.push({ type: EVENT.ADD_BUFF, id: save.id, buff: CODE.NO_DEAD });
    this.say(FloatWord.SAVED);
    this.noDeadActive = true;
    this.timers.add({ run: () => this.endNoDead(), time: DEATH_DELAY, real: true });
  },

  endNoDead(this: BattleHero): void {
    this.noDeadActive = false;
  },

  rollRevival(this: BattleHero, { cfg }: Buff): boolean {
    return this.randomDraw('revival') <= (cfg.ids[0] ?? 0) / RATE_BASE;
  },

  /** The buff stays, so that it may come back again. What its return gives comes last, or it would be lost at once. */
  reviveAtOnce(this: BattleHero, revival: Buff): void {
    this.hp = (this.maxHp * (revival.cfg.ids[1] ?? 0)) / RATE_BASE;
    this.events.push({ type: EVENT.ADD_BUFF, id: revival.id, buff: CODE.REVIVE });
    this.say(FloatWord.SAVED, FloatFlag.REVIVED);
    this.onDie();
    this.removeBuffsExcept(CODE.REVIVE);
    this.forgetFight();
    this.onRevive();
  },

  becomeGhost(this: BattleHero): void {
    this.dropTimers();
    this.forgetFight();
    this.onDie();
    this.energySkill?.consume();
    this.effectValues[CODE.GHOST] = 1;
    this.events.push({ type: EVENT.DIE, flag: 1 });
    this.removeBuffsExcept(CODE.GHOST);
  },

  die(this: BattleHero): void {
    this.dropTimers();
    this.forgetFight();
    this.onDie();
    this.buffs.clear();
    this.events.push({ type: EVENT.DIE });
  },

  /** It is interrupted. What it has sent out still arrives. */
  dropTimers(this: BattleHero): void {
    this.timers.keep(({ isFlying }) => Boolean(isFlying));
    this.state = 0;
    this.endTurn();
  },

  forgetFight(this: BattleHero): void {
    this.effectValues.fill(0);
    this.target = this.taunter = null;
  },

  onDie(this: BattleHero): void {
    this.dead = true;
    for (const { cfg, caster } of this.buffsOfType(CODE.DIE_ADD)) {
      for (const listed of this.battle.buffCfgs(cfg.ids)) {
        if (listed.target !== OF_CASTER) this.castBuffRow(listed, this, 'buff at death');
        else if (caster && caster !== this && !caster.dead) this.castBuffRow(listed, caster, 'buff at death');
      }
    }
  },

  onRevive(this: BattleHero): void {
    this.dead = false;
    for (const { cfg } of this.buffsOfType(CODE.ALIVE_ADD)) this.castBuffs(cfg.ids, this, 'buff at return');
  },

  /** The standby is there a moment later, and is shown before whatever else happens to it. */
  reset(this: BattleHero, record: CombatantRecord): void {
    this.replacement = record;
    const replace = () => {
      this.init(record);
      this.events.unshift({ type: EVENT.RESET, info: record });
    };
    this.timers.add({ run: replace, time: REPLACING_TIME, real: true });
  },

  /** Goes home for the next wave. */
  resetPosition(this: BattleHero): void {
    this.x = this.homeX;
    this.y = this.homeY;
    this.state = 0;
    this.events = [];
    if (this.isReplacing) return;
    this.timers.clear();
    // What would have ended them is gone.
    this.noDeadActive = false;
    this.endTurn();
  },
};
