/** An attack that a fighter can make, and the energy that it gathers for it. */
import { BattleConst } from '#data/const/BattleConst';
import type { RowOf } from '#data/tables/Tables';

/** How a skill looks that does not hit by itself but sends something out. */
export type AttackEffect = RowOf<'ATTACK_EFFECTS_FIG'>;

export class Skill {
  readonly id: number;
  readonly isNormal: boolean;
  /** In the battle's points. */
  readonly range: number;
  /** Milliseconds from the beginning to the hit. */
  readonly castTime: number;
  /** One of `BattleConst.SKILL_SUB_TYPE`: which of its variants it becomes. */
  readonly targetKind: number;
  readonly subSkills: readonly number[];
  readonly name: string;
  /** One of `BattleConst.TARGET`, or of the further kinds of the target table. */
  readonly target: number;
  readonly targetCount: number;
  readonly neverMiss: boolean;
  readonly effectId: string | undefined;
  readonly sound: string | undefined;
  /** Share of the attack that it deals. */
  readonly ratio: number;
  /** More of it for each opponent that is missing. */
  readonly secondRatio: number;
  readonly buffIds: readonly number[];
  /** Of the fighter's figure. */
  readonly label: string;
  readonly effectRow: AttackEffect | undefined;
  /** What a cast takes; 0 for a skill that needs none. */
  readonly maxEnergy: number;
  energy: number;

  constructor(
    isNormal: boolean,
    id: number,
    row: RowOf<'SKILL_FIG'>,
    label: string,
    energy = 0,
    effectRow?: AttackEffect,
  ) {
    const { param = [], buffId = [] } = row;
    this.id = id;
    this.isNormal = isNormal;
    this.range = row.range ?? 0;
    this.castTime = row.castTime ?? 0;
    this.targetKind = row.targetKind ?? BattleConst.SKILL_SUB_TYPE.SKILL_SUB_TYPE_0;
    this.subSkills = row.subSkills ?? [];
    this.name = row.name;
    this.target = row.target ?? 0;
    this.targetCount = row.targetCount ?? 0;
    this.neverMiss = Boolean(row.neverMiss);
    this.effectId = row.effectId;
    this.sound = row.sound;
    this.ratio = (param[0] ?? 0) / BattleConst.RATE_BASE;
    this.secondRatio = param.length === 2 ? (param[1] ?? 0) / BattleConst.RATE_BASE : 0;
    this.buffIds = buffId[0] ?? [];
    this.label = effectRow?.label ?? label;
    this.effectRow = effectRow;
    this.maxEnergy = row.energy ?? 0;
    this.energy = energy;
  }

  get hasEnergy(): boolean {
    return this.maxEnergy > 0;
  }

  update(delta: number): void {
    if (delta > 0 && this.energy >= this.maxEnergy) return;
    const energy = Math.max(0, this.energy + delta);
    this.energy = delta > 0 ? Math.min(energy, this.maxEnergy) : energy;
  }

  isFull(): boolean {
    return this.energy >= this.maxEnergy;
  }

  consume(keep = false): void {
    if (!keep) this.energy = 0;
  }
}
