/** The skills that the player has learnt in the guild. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import type { Reply } from '../Reply.ts';

export interface SkillInfo {
  readonly id: number;
  readonly skillType: number;
  readonly level: number;
  /** Of the next level. */
  readonly cost: ItemCount;
  readonly name: string;
  readonly effect: readonly AttrPair[];
  /** Empty at the highest level. */
  readonly nextEffect: readonly AttrPair[];
}

export class UnionSkillData extends BaseClass {
  /** Rows of the skill table: the present level of each skill. */
  skillIds: readonly number[] = [];

  parse({ skillIds }: Reply<'SC_RECEIVE_SKILL_INFO'>): void {
    this.skillIds = skillIds;
  }

  /** By their types; none before the server has told them. */
  infos(): SkillInfo[] {
    return this.skillIds.flatMap(id => infoOf(id) ?? []).sort((a, b) => a.skillType - b.skillType);
  }
}

function infoOf(id: number): SkillInfo | undefined {
  const row = ConfigUtil.getRow('CORPS_SKILL_FIG', id);
  if (!row) return undefined;
  const { type: skillType, level, cost, name, effect } = row;
  const next =
    level < ConfigUtil.maxUnionSkillLevel() ? ConfigUtil.getUnionSkill(skillType, level + 1) : null;
  return { id, skillType, level, cost, name, effect, nextEffect: next?.effect ?? [] };
}
