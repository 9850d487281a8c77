/** What a fighter does by itself: its passive skill, and the buffs that it brings into the battle. */
import { BattleConst } from '#data/const/BattleConst';
import type { RowOf } from '#data/tables/Tables';
import type { BattleHero } from '../BattleHero.ts';
import type { BuffCfg } from '../BuffCfg.ts';
import { CODE } from '../effectCodes.ts';

export type Passive = RowOf<'AI_FIG'>;

const { DISPERSE, DAMAGE_NOW, IGNORE_DEF, IMMUNE_CTRL_2, FIRST_ATT_BUFF } = CODE;

/** When a passive skill works. The last two come with a value: ten-thousandths of health, and milliseconds. */
const TRIGGER = { AT_ONCE: 1, DEAD: 2, HEALTH: 3, TIME: 4 };

const ridesOnHits = ({ code }: BuffCfg) => code === DISPERSE || code === DAMAGE_NOW || code === IGNORE_DEF;

export const passives = {
  /** Of several, the talent's counts, else that of the shape it has taken, else its own. */
  initPassives(this: BattleHero, own: number | undefined, talent: number | undefined): void {
    const { battle, record, transformId, talentLevel } = this;
    let passive = own;
    if (transformId > 0)
      passive = battle.getRow('HERO_HUASHEN_STAR', `${transformId}_${record.transformStar ?? 0}`)?.passive;
    if (talentLevel > 0 && talent)
      passive = battle.getRow('HERO_SHENGE_FIG', `${talent}_${talentLevel - 1}`)?.passive ?? passive;
    const row = passive ? battle.getRow('AI_FIG', passive) : undefined;
    this.passives = row ? [row] : [];
  },

  /** Each works once. The fallen do nothing but what waits for that. */
  checkPassives(this: BattleHero): void {
    if (this.passives.length === 0) return;
    const due = this.passives.filter(({ trigger }) => this.isTriggered(trigger));
    if (due.length === 0) return;
    this.passives = this.passives.filter(passive => !due.includes(passive));
    for (const { effect } of due) {
      const ids = effect.flatMap(([kind, buff]) => (kind === 1 ? [buff] : []));
      this.castBuffs(ids, this.opponent ?? this, 'passive');
    }
  },

  isTriggered(this: BattleHero, trigger: Passive['trigger']): boolean {
    const [kind, value = 0] = typeof trigger === 'number' ? [trigger] : trigger;
    if (this.dead || kind === TRIGGER.DEAD) return this.dead && kind === TRIGGER.DEAD;
    if (kind === TRIGGER.HEALTH) {
      const ratio = Math.floor((this.hp / this.maxHp) * BattleConst.RATE_BASE);
      return ratio <= value && this.startHpRatio >= value;
    }
    return kind === TRIGGER.AT_ONCE || (kind === TRIGGER.TIME && this.battle.time >= value);
  },

  /** Once, with the first step: some of them come with its hits from now on, the others are cast. */
  castRecordBuffs(this: BattleHero): void {
    this.isNew = false;
    const { buffIds, buffListA = [], buffListB = [], pendingBuffIds = [] } = this.record;
    this.sortRecordBuffs(buffIds, ridesOnHits, ({ code }) => code === IMMUNE_CTRL_2);
    this.sortRecordBuffs(buffListA, ridesOnHits);
    this.sortRecordBuffs(buffListB, cfg => ridesOnHits(cfg) || cfg.code === FIRST_ATT_BUFF);
    this.sortRecordBuffs(pendingBuffIds, ({ code, target }) => target === 0 || code === FIRST_ATT_BUFF);
  },

  sortRecordBuffs(
    this: BattleHero,
    ids: readonly number[],
    isOnHits: (cfg: BuffCfg) => boolean,
    isImmunity: (cfg: BuffCfg) => boolean = () => false,
  ): void {
    for (const cfg of this.battle.buffCfgs(ids)) {
      if (isOnHits(cfg)) this.hitBuffs.push(cfg);
      else if (isImmunity(cfg)) this.immuneBuffs.push(cfg);
      else this.castBuffRow(cfg, this.opponent, 'own buff');
    }
  },
};
