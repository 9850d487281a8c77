/** The heroes, their skills and what their skills do. */
import type { SkillIcon } from '../../art/skillIcons.ts';
import { BattleConst } from '../../src/core/const/BattleConst.ts';
import { HeroConst } from '../../src/core/const/HeroConst.ts';
import type { AttrPair, HeroRow, SkillRow, TableData } from './Tables.ts';
import { talentOf } from './talents.ts';

const { ATTR } = HeroConst;
const { TARGET } = BattleConst;

/** What a hero does in a team, with its share of attack, defence and health. */
const roles = {
  guard: [0.7, 1.4, 1.5],
  healer: [0.8, 1, 1.1],
  helper: [0.9, 1, 1],
  fighter: [1.3, 0.8, 0.85],
} as const;

interface Hero {
  /**
   * Also the figure and the portrait of the hero's row, and the stem of both skill ids, so no two
   * heroes may share one.
   */
  id: number;
  name: string;
  quality: number;
  camp: 1 | 2 | 3 | 4 | 5;
  /**
   * Decides the kind of attack, the shares of the attributes, the talent and what the energy skill
   * does; the skill's name and icon are the hero's own.
   */
  role: keyof typeof roles;
  /** The energy skill. */
  skill: string;
  icon: SkillIcon;
  text: string;
}

/**
 * The order counts: a hero's place here becomes its rank, from 1 to 16, so a row put in between
 * moves up the ranks of those after it. Without `as const`, camps and roles would widen to plain
 * numbers and strings and no longer fit `Hero`.
 */
export const heroes: readonly Hero[] = (
  [
    [53001, '青禾', 4, 1, 'healer', '春风化雨', 'heal', '采药为生的少女，识得百草'],
    [53004, '石敢', 4, 1, 'guard', '不动如山', 'rock_wall', '守了十年山门的石匠'],
    [53005, '柳七', 4, 4, 'fighter', '柳叶刀', 'flying_sword', '化形未久的柳树精，出手极快'],
    [53007, '云袖', 4, 2, 'helper', '流云舞', 'gust', '瑶池边起舞的仙子'],
    [54002, '燕赤霞', 5, 1, 'fighter', '御剑诀', 'sword_wave', '行走人间的剑客，专斩邪祟'],
    [54007, '幽璃', 5, 3, 'helper', '摄魂铃', 'charm', '摇铃引路，亦能夺人心魄'],
    [54010, '白泽', 5, 4, 'healer', '祥瑞之光', 'bless', '通晓万物的瑞兽'],
    [54012, '玄冥', 5, 2, 'guard', '寒冰壁垒', 'ice_cage', '北海之滨的守望者'],
    [54017, '夜叉', 5, 3, 'fighter', '裂地叉', 'quake', '巡海的魔将，力大无穷'],
    [55005, '凌霄子', 6, 2, 'fighter', '九霄雷动', 'thunder_storm', '执掌天雷的仙君'],
    [55006, '红绫', 6, 1, 'fighter', '凤舞九天', 'phoenix', '一袭红衣，剑出如火'],
    [55008, '苍梧', 6, 4, 'guard', '万木逢春', 'roots', '守护群山的古树之灵'],
    [55011, '魅影', 6, 3, 'helper', '魔音蚀骨', 'music', '以琴音乱人心神'],
    [55013, '姑射', 6, 2, 'healer', '冰肌玉骨', 'purify', '姑射山上的神人，不食五谷'],
    [55019, '九幽', 6, 3, 'fighter', '黄泉引', 'ghosts', '从黄泉归来的魔君'],
    [55021, '金乌', 7, 5, 'fighter', '烈日焚天', 'sun_flare', '栖于扶桑的神鸟，振翅便是白昼'],
  ] as const
).map(([id, name, quality, camp, role, skill, icon, text]) => ({
  id,
  name,
  quality,
  camp,
  role,
  skill,
  icon,
  text,
}));

/** The player's own figure: men and women of the first four camps. */
const ownFigures: readonly Hero[] = [52_011, 52_111].flatMap(first =>
  ([1, 2, 3, 4] as const).map(camp => ({
    ...{ id: first + 10 * (camp - 1), name: '主角', quality: 5, camp, role: 'fighter' },
    ...{ skill: '一剑惊鸿', icon: 'sword_wave', text: '初入仙途的修士' },
  })),
);

/**
 * Appends a digit to the hero's id, so 53001 has the skills 530011 and 530012. Rows of heroes and
 * of skills both take their ids from these two functions, which keeps them matched.
 */
const normalSkill = (id: number) => id * 10 + 1;
const energySkill = (id: number) => id * 10 + 2;

/** 1 for blows, 2 for spells: which attack counts, and which defence against it. */
const attackKind = ({ role }: Hero): 1 | 2 => (role === 'healer' || role === 'helper' ? 2 : 1);

/**
 * Only one attack is listed, the one that the role uses, while both defences are equal. A fighter
 * of quality 7 has an attack of 220 × 1.3 × 1.25³, rounded to 559.
 */
function baseAttrs(hero: Hero): AttrPair[] {
  const { quality, role } = hero;
  const [attack, defence, health] = roles[role];
  // Quality 4 is the base with a factor of 1; each quality above it multiplies by 1.25.
  const grown = (base: number) => Math.round(base * 1.25 ** (quality - 4));
  return [
    [attackKind(hero) === 1 ? ATTR.ATT_P : ATTR.ATT_M, grown(220 * attack)],
    [ATTR.DEF_P, grown(60 * defence)],
    [ATTR.DEF_M, grown(60 * defence)],
    [ATTR.HP, grown(2400 * health)],
    [ATTR.SPEED, 100 + quality * 5],
  ];
}

/** Heroes of this quality have a talent. */
const GREAT = 6;

/**
 * Below `GREAT` the spread of `false` adds nothing, so the row has no `talent` key at all.
 */
const heroRow = (hero: Hero, rank: number): HeroRow => ({
  name: hero.name,
  quality: hero.quality,
  camp: hero.camp,
  model: hero.id,
  portrait: `speaker_${hero.id}`,
  category: hero.quality,
  attackKind: attackKind(hero),
  baseAttrs: baseAttrs(hero),
  skillId: normalSkill(hero.id),
  skillId2: energySkill(hero.id),
  description: hero.text,
  ...(hero.quality >= GREAT && { talent: talentOf(hero.role) }),
  gallery: 1,
  rank,
});

/**
 * One object shared by the normal skills of all heroes, so a change here reaches everybody.
 */
const normalAttack: SkillRow = {
  name: '普通攻击',
  icon: 'slash',
  type: 1,
  description: '攻击前方的敌人，造成{1}的伤害',
  param: [10_000],
};

/** Damage ratio, target and wording of the energy skill of each role. */
const energySkills = {
  guard: [16_000, TARGET.ENEMY_FRONT, '重击前排敌人，造成{1}的伤害'],
  healer: [12_000, TARGET.ENEMY_HP_LEAST, '攻击生命最低的敌人，造成{1}的伤害'],
  helper: [14_000, TARGET.ENEMY_BACK, '扰乱后排敌人，造成{1}的伤害'],
  fighter: [11_000, TARGET.ENEMY_ALL, '攻击全体敌人，造成{1}的伤害'],
} as const;

/**
 * Heroes of the same role differ only in the name and icon of this skill; ratio, target and
 * wording come from `energySkills`.
 */
function skillRow({ role, skill, icon }: Hero): SkillRow {
  const [ratio, target, description] = energySkills[role];
  return { name: skill, icon, type: 2, description, param: [ratio], energy: 100, ...{ target } };
}

/**
 * The player's figures go through `heroRow` as well, but with rank 0, and `gallery: 0` must follow
 * the spread to replace the 1 from there.
 */
export const tables = {
  HERO: Object.fromEntries([
    ...heroes.map((hero, i) => [hero.id, heroRow(hero, i + 1)]),
    ...ownFigures.map(hero => [hero.id, { ...heroRow(hero, 0), gallery: 0 }]),
  ]),
  SKILL_FIG: Object.fromEntries(
    [...heroes, ...ownFigures].flatMap(hero => [
      [normalSkill(hero.id), normalAttack],
      [energySkill(hero.id), skillRow(hero)],
    ]),
  ),
} satisfies TableData;
