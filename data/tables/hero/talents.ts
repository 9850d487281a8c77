/** What great heroes have beyond their skills: a talent. */
import { HeroConst } from '#data/const/HeroConst';
import { DIVINE_SHARD } from '#data/const/items';
import type { SkillIcon } from '../../../art/skillIcons.ts';
import { range } from '../Rows.ts';
import type { AttrPair, ItemCount, Row, TableData } from '../Tables.ts';
import { talentChance, talentPassive } from './passives.ts';

/** Keyed by talent and step, from 0: a talent of level 1 has the first. */
interface TalentRow extends Row {
  icon: SkillIcon;
  /** The name stands in brackets before the text. */
  description: string;
  /** To reach the step. */
  cost: readonly ItemCount[];
  attrs: readonly AttrPair[];
  /** A row of the passive skills. */
  passive: number;
  /** What it does besides, one for each of `HeroConst.TALENT_NAME`. */
  [effect: `des${number}`]: string;
}

declare module '../Tables.ts' {
  interface HeroRow {
    /** Missing for heroes without one. */
    talent?: number;
  }
  interface Tables {
    HERO_SHENGE_FIG: TalentRow;
  }
}

const { ATTR } = HeroConst;

/** By what a hero does in a team. */
const talents = {
  guard: [1, '金身', 'armour', '受到的伤害减少{1}%'],
  healer: [2, '回春', 'heal_all', '治疗时，有{1}%的概率多回复一半生命'],
  helper: [3, '灵犀', 'focus', '出手时，有{1}%的概率为一名同伴回复怒气'],
  fighter: [4, '连刃', 'rage', '攻击后，有{1}%的概率再次出手'],
} as const satisfies Record<string, readonly [number, string, SkillIcon, string]>;

export const talentOf = (role: keyof typeof talents): number => talents[role][0];

const chance = (step: number) => String(talentChance(step) / 100);

/** Each comes with two more steps of the talent, and grows with it. */
const EFFECTS = [
  ['伤害加成', ATTR.DAM],
  ['伤害减免', ATTR.RES],
  ['暴击', ATTR.CRIT_RATE],
  ['技能加成', ATTR.SKILL_ADD],
  ['治疗加成', ATTR.CURE_ADD],
] as const;
const percentAt = (effect: number, step: number) => Math.max(0, 1 + step - 2 * effect);

const effectsOf = (step: number) =>
  Object.fromEntries(
    EFFECTS.map(([name], i) => {
      const percent = percentAt(i, step);
      return [`des${i + 1}`, percent > 0 ? `${name}+${percent}%` : ''];
    }),
  );

const giftsOf = (step: number): AttrPair[] =>
  EFFECTS.flatMap(([, attr], i) => {
    const percent = percentAt(i, step);
    return percent > 0 ? [[attr, 100 * percent] as const] : [];
  });

const steps = range(0, HeroConst.TALENT_MAX_LEVEL);

export const tables = {
  HERO_SHENGE_FIG: Object.fromEntries(
    Object.values(talents).flatMap(([id, name, icon, text]) =>
      steps.map((step): [string, TalentRow] => [
        `${id}_${step}`,
        {
          icon,
          description: `【${name}】${text.replace('{1}', chance(step))}`,
          cost: [[DIVINE_SHARD, 10 * (step + 1)]],
          attrs: [
            ...[ATTR.ATT_P_PER, ATTR.ATT_M_PER].map(boost => [boost, 200 * (step + 1)] as const),
            ...giftsOf(step),
          ],
          passive: talentPassive(id, step),
          ...effectsOf(step),
        },
      ]),
    ),
  ),
} satisfies TableData;
