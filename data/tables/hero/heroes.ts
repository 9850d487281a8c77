/** The heroes. */

import { HeroConst } from '#data/const/HeroConst';
import { HERO } from '#data/const/heroes';
import { JADE } from '#data/const/items';
import { RED } from '#data/const/qualities';
import type { SkillIcon } from '../../../art/skillIcons.ts';
import type { AttrPair, HeroRow, TableData } from '../Tables.ts';
import { talentOf } from './talents.ts';

const { ATTR } = HeroConst;

/**
 * What a hero does in a team: the number that growth tables know it by, its share of attack, defence and health, and the
 * energy that it regains in a second. Everybody regains 50 at least, so what others lend counts from there on.
 */
const roles = {
  guard: [1, 0.7, 1.4, 1.5, 50],
  healer: [2, 0.8, 1, 1.1, 55],
  helper: [3, 0.9, 1, 1, 60],
  fighter: [4, 1.3, 0.8, 0.85, 50],
} as const;

export type Role = keyof typeof roles;
export const categories = Object.entries(roles).map(([role, [category]]) => ({
  role: role as Role,
  category,
}));

interface Hero {
  id: number;
  name: string;
  quality: number;
  camp: 1 | 2 | 3 | 4 | 5;
  role: Role;
  /** The energy skill. */
  skill: string;
  icon: SkillIcon;
  text: string;
}

export const heroes: readonly Hero[] = (
  [
    [HERO.QINGHE, '青禾', 4, 1, 'healer', '春风化雨', 'heal', '采药为生的少女，识得百草'],
    [HERO.SHIGAN, '石敢', 4, 1, 'guard', '不动如山', 'rock_wall', '守了十年山门的石匠'],
    [HERO.LIUQI, '柳七', 4, 4, 'fighter', '柳叶刀', 'flying_sword', '化形未久的柳树精，出手极快'],
    [HERO.YUNXIU, '云袖', 4, 2, 'helper', '流云舞', 'gust', '瑶池边起舞的仙子'],
    [HERO.YANCHIXIA, '燕赤霞', 5, 1, 'fighter', '御剑诀', 'sword_wave', '行走人间的剑客，专斩邪祟'],
    [HERO.YOULI, '幽璃', 5, 3, 'helper', '夺魄铃音', 'charm', '摇铃引路，亦能夺人心魄'],
    [HERO.BAIZE, '白泽', 5, 4, 'healer', '祥瑞之光', 'bless', '通晓万物的瑞兽'],
    [HERO.XUANMING, '玄冥', 5, 2, 'guard', '寒冰壁垒', 'ice_cage', '北海之滨的守望者'],
    [HERO.YECHA, '夜叉', 5, 3, 'fighter', '裂地叉', 'quake', '巡海的魔将，力大无穷'],
    [HERO.LINGXIAOZI, '凌霄子', 6, 2, 'fighter', '九霄雷动', 'thunder_storm', '执掌天雷的仙君'],
    [HERO.HONGLING, '红绫', 6, 1, 'fighter', '丹凤朝阳', 'phoenix', '一袭红衣，剑出如火'],
    [HERO.CANGWU, '苍梧', 6, 4, 'guard', '万木逢春', 'roots', '守护群山的古树之灵'],
    [HERO.MEIYING, '魅影', 6, 3, 'helper', '魔音蚀骨', 'music', '以琴音乱人心神'],
    [HERO.GUSHE, '姑射', 6, 2, 'healer', '冰肌玉骨', 'purify', '姑射山上的神人，不食五谷'],
    [HERO.JIUYOU, '九幽', 6, 3, 'fighter', '黄泉引', 'ghosts', '从黄泉归来的魔君'],
    [HERO.JINWU, '金乌', 7, 5, 'fighter', '十日并出', 'sun_flare', '栖于扶桑的神鸟，振翅便是白昼'],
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

/** What the player's own character is in a team, by its class. */
const CLASSES = {
  fighter: ['一剑惊鸿', 'sword_wave'],
  healer: ['灵泉润物', 'rain'],
  helper: ['缚灵符阵', 'charm'],
  guard: ['磐石镇岳', 'rock_wall'],
} as const satisfies Record<Role, readonly [skill: string, icon: SkillIcon]>;

/** The player's own figure, of men and of women: the same four classes, which are numbered otherwise. */
export const ownFigures: readonly Hero[] = (
  [
    [52_011, ['fighter', 'helper', 'guard', 'healer']],
    [52_111, ['fighter', 'healer', 'helper', 'guard']],
  ] as const
).flatMap(([first, classes]) =>
  classes.map((role, i) => {
    const [skill, icon] = CLASSES[role];
    const camp = (i + 1) as 1 | 2 | 3 | 4;
    return { id: first + 10 * i, name: '主角', quality: 5, camp, role, skill, icon, text: '初入仙途的修士' };
  }),
);

export const normalSkill = (id: number) => id * 10 + 1;
export const energySkill = (id: number) => id * 10 + 2;

/** 1 for blows, 2 for spells: which attack counts, and which defence against it. */
export const attackKindOf = (role: Role): 1 | 2 => (role === 'healer' || role === 'helper' ? 2 : 1);

/** What a hero of a role and a quality begins with; growth gives shares of it. Both attacks are the same. */
export function strengthOf(role: Role, quality: number, share = 1): AttrPair[] {
  const [, attack, defence, health] = roles[role];
  const part = (base: number) => Math.round(base * 1.25 ** (quality - 4) * share);
  return [
    [ATTR.ATT_P, part(220 * attack)],
    [ATTR.ATT_M, part(220 * attack)],
    [ATTR.DEF_P, part(60 * defence)],
    [ATTR.DEF_M, part(60 * defence)],
    [ATTR.HP, part(2400 * health)],
  ];
}

const TRUE_FORM = 7;
export const TRUE_BODY = '真身';

/** Awakened to the last, a great hero takes its true form, which has the same skills. */
export const trueFormOf = (id: number) => id + 100;
export const trueForms = heroes
  .filter(({ quality }) => quality >= RED)
  .map(hero => ({
    ...hero,
    id: trueFormOf(hero.id),
    name: `${hero.name}${TRUE_BODY}`,
    quality: TRUE_FORM,
    skilledAs: hero.id,
  }));

export const heroRow = (hero: Hero, rank: number, skilledAs = hero.id): HeroRow => ({
  name: hero.name,
  quality: hero.quality,
  camp: hero.camp,
  model: hero.id,
  icon: hero.id,
  portrait: `speaker_${hero.id}`,
  category: roles[hero.role][0],
  attackKind: attackKindOf(hero.role),
  // Spells reach far.
  rangeClass: attackKindOf(hero.role),
  baseAttrs: [
    ...strengthOf(hero.role, hero.quality),
    [ATTR.ENERGY_RECOVER, roles[hero.role][4]],
    [ATTR.SPEED, 100 + hero.quality * 5],
  ],
  skillId: normalSkill(skilledAs),
  skillId2: energySkill(skilledAs),
  description: hero.text,
  ...(hero.quality >= RED && { talent: talentOf(hero.role), nodes: 1 }),
  ...(hero.quality === RED && { awakensTo: [trueFormOf(hero.id)] }),
  resetCost: [JADE, 10 * hero.quality],
  gallery: 1,
  rank,
});

export const tables = {
  HERO: Object.fromEntries([
    ...heroes.map((hero, i) => [hero.id, heroRow(hero, i + 1)]),
    ...ownFigures.map(hero => [hero.id, { ...heroRow(hero, 0), gallery: 0 }]),
    ...trueForms.map(hero => [hero.id, { ...heroRow(hero, 0, hero.skilledAs), gallery: 0 }]),
  ]),
} satisfies TableData;
