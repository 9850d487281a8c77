/** What great heroes have beyond their skills: a talent, and another hero's shape. */
import type { SkillIcon } from '../../art/skillIcons.ts';
import { HeroConst } from '../../src/core/const/HeroConst.ts';
import type { TableData } from './Tables.ts';

/** Keyed by talent and level. */
interface TalentRow {
  id?: number | string;
  icon: SkillIcon;
  /** The name stands in brackets before the text. */
  description: string;
}

/** Keyed by transformation. */
interface TransformRow {
  id?: number | string;
  /** Whose shape it is. */
  hero: number;
}

declare module './Tables.ts' {
  interface HeroRow {
    /** Missing for heroes without one. */
    talent?: number;
  }
  interface Tables {
    HERO_SHENGE_FIG: TalentRow;
    HERO_HUASHEN: TransformRow;
  }
}

/** By what a hero does in a team. */
const talents = {
  guard: [1, '金身', 'armour', '受到攻击时，有{1}%的几率只受一半伤害'],
  healer: [2, '回春', 'heal_all', '治疗时，有{1}%的几率多回复一半生命'],
  helper: [3, '灵犀', 'focus', '出手时，有{1}%的几率为一名同伴回复怒气'],
  fighter: [4, '破军', 'rage', '攻击时，有{1}%的几率造成双倍伤害'],
} as const satisfies Record<string, readonly [number, string, SkillIcon, string]>;

export const talentOf = (role: keyof typeof talents): number => talents[role][0];

const chance = (level: number) => String(6 + 3 * level);

export const tables = {
  HERO_SHENGE_FIG: Object.fromEntries(
    Object.values(talents).flatMap(([id, name, icon, text]) =>
      Array.from({ length: HeroConst.TALENT_MAX_LEVEL }, (_, level) => [
        `${id}_${level}`,
        { icon, description: `【${name}】${text.replace('{1}', chance(level))}` },
      ]),
    ),
  ),
  HERO_HUASHEN: { 1: { hero: 55005 }, 2: { hero: 55021 } },
} satisfies TableData;
