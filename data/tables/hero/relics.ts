/** Relics, how they grow, and the books that they can hold. */
import { HeroConst } from '#data/const/HeroConst';
import { PARAMETER } from '#data/const/parameters';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import type { SkillIcon } from '../../../art/skillIcons.ts';
import { allRound, byLevel, growing, keyed, keysOf, prop, range, times } from '../Rows.ts';
import type { AttrPair, ItemCount, ItemRow, ParamRow, Row, SkillRow, TableData } from '../Tables.ts';

const { ATTR } = HeroConst;

/** They are called and look like what they are made of. */
interface RelicRow extends Row {
  name: string;
  quality: number;
  /** What wakes it; the first item is what it is made of. */
  cost: readonly ItemCount[];
  attrs: readonly AttrPair[];
  /** What is told of it: its legend, what became of it, and where it was found. */
  legend: string;
  fate: string;
  place: string;
}

/** Keyed by quality and level, from 0. What a level adds stands in the order of the relic's own attributes. */
interface RelicLevelRow extends Row {
  attrs: readonly AttrPair[];
  /** In ten-thousandths; no level has any yet. */
  bonuses?: readonly AttrPair[];
  /** Of the step that starts here; the last level has none. Likewise in the next two tables. */
  cost?: ItemCount;
}

/** Keyed by relic and star, from 0. */
interface RelicStarRow extends Row {
  attrs: readonly AttrPair[];
  /** For every 100 points on the way to the next star. */
  growth: readonly AttrPair[];
  /** Points that make the next star. */
  needed: number;
  /** Of 100 points. */
  cost: readonly ItemCount[];
  /** By which it raises all attributes of its hero, in ten-thousandths. */
  bonus: number;
  /** A skill that comes with the star, and what that gives to the hero; 0 for none. */
  skillId: number;
  gifts: readonly AttrPair[];
}

/** Keyed by relic and level of its skill, from 1. */
interface RelicSkillRow extends Row {
  name: string;
  description: string;
  icon: ItemIcon;
  /** What it gives to the hero. */
  gifts: readonly AttrPair[];
  cost: readonly ItemCount[];
  /** Chance of the next level, in ten-thousandths. */
  rate: number;
}

interface BookRow extends Row {
  item: readonly ItemCount[];
  name: string;
  quality: number;
  icon: ItemIcon;
  description: string;
  gifts: readonly AttrPair[];
}

declare module '../Tables.ts' {
  interface Tables {
    DEMON_WEAPON_LIST_FIG: RelicRow;
    DEMON_WEAPON_LV_FIG: RelicLevelRow;
    DEMON_WEAPON_BREACH_FIG: RelicStarRow;
    DEMON_WEAPON_SKILL_LV_FIG: RelicSkillRow;
    DEMON_WEAPON_SKILL_FIG: BookRow;
  }
}

const RATE = 100;
const BOOSTS = [ATTR.ATT_P_PER, ATTR.ATT_M_PER, ATTR.DEF_P_PER, ATTR.DEF_M_PER, ATTR.HP_PER];

interface Relic {
  readonly name: string;
  readonly quality: number;
  readonly icon: ItemIcon;
  readonly text: string;
  readonly fate: string;
  readonly place: string;
  readonly skill: string;
  /** What its skill and its stars raise, in words and as attributes that count in per cent. */
  readonly raises: readonly [word: string, ...attrs: number[]];
  readonly starSkill: string;
  readonly starIcon: SkillIcon;
  readonly starRaises: readonly [word: string, ...attrs: number[]];
}

const relics: Readonly<Record<number, Relic>> = {
  1: {
    name: '上古残卷',
    quality: 5,
    icon: 'scroll',
    text: '残页上的字迹仍在流转',
    fate: '相传仓颉造字之夜，天雨粟，鬼夜哭。此卷便是那一夜的手稿。',
    place: '落星崖藏经洞',
    skill: '古文加持',
    raises: ['技能伤害', ATTR.SKILL_ADD],
    starSkill: '字字珠玑',
    starIcon: 'enlighten',
    starRaises: ['命中', ATTR.HIT_RATE],
  },
  2: {
    name: '应龙逆鳞',
    quality: 6,
    icon: 'dragon_scale',
    text: '龙有逆鳞，触之者必怒',
    fate: '应龙助黄帝平定蚩尤，力竭不能归天，只留下这片逆鳞，至今仍有余温。',
    place: '凶犁土丘',
    skill: '逆鳞之怒',
    raises: ['伤害', ATTR.DAM],
    starSkill: '龙威',
    starIcon: 'dragon',
    starRaises: ['暴击', ATTR.CRIT_RATE],
  },
  3: {
    name: '太初石',
    quality: 7,
    icon: 'first_stone',
    text: '开天辟地时留下的第一块石头',
    fate: '女娲补天剩下五色石三万，此石不在其中，却比它们都老。',
    place: '天柱残峰',
    skill: '混元初开',
    raises: ['全部属性', ...BOOSTS],
    starSkill: '万法归一',
    starIcon: 'yin_yang',
    starRaises: ['伤害减免', ATTR.RES],
  },
  4: {
    name: '轩辕古镜',
    quality: 5,
    icon: 'mirror',
    text: '照见过往，亦照见人心',
    fate: '轩辕氏以此镜辨妖，镜成之日，百里之内再无伪装。',
    place: '轩辕丘旧祠',
    skill: '明镜止水',
    raises: ['闪避', ATTR.DODGE_RATE],
    starSkill: '照妖',
    starIcon: 'reflect',
    starRaises: ['韧性', ATTR.TENACITY],
  },
  5: {
    name: '回生药鼎',
    quality: 6,
    icon: 'cauldron',
    text: '尝尽百草，药香千年不散',
    fate: '神农氏一日遇七十毒，皆以此鼎化解。鼎中残药，仍可活人。',
    place: '百草谷',
    skill: '百草之气',
    raises: ['生命', ATTR.HP_PER],
    starSkill: '药石之功',
    starIcon: 'heal',
    starRaises: ['技能抗性', ATTR.SKILL_RESIST],
  },
  6: {
    name: '扶桑钟',
    quality: 7,
    icon: 'bell',
    text: '钟声一响，天下便是白昼',
    fate: '羲和每日在扶桑树下鸣钟三响，太阳才肯动身。',
    place: '扶桑古木之下',
    skill: '钟鸣九天',
    raises: ['伤害减免', ATTR.RES],
    starSkill: '镇魂',
    starIcon: 'golden_bell',
    starRaises: ['全部属性', ...BOOSTS],
  },
};

const raising = ([, ...attrs]: Relic['raises'], percent: number): AttrPair[] =>
  attrs.map(attr => [attr, percent * RATE]);
const inWords = ([word]: Relic['raises'], percent: number) => `所护英雄的${word}提升${percent}%`;

const books: Readonly<
  Record<
    number,
    readonly [name: string, quality: number, icon: ItemIcon, text: string, gifts: readonly AttrPair[]]
  >
> = {
  1: [
    '破军',
    5,
    'battle_flag',
    '攻击提升4%',
    [
      [ATTR.ATT_P_PER, 400],
      [ATTR.ATT_M_PER, 400],
    ],
  ],
  2: ['长生', 5, 'herb', '生命提升4%', [[ATTR.HP_PER, 400]]],
  3: ['金刚', 6, 'iron_bar', '受到的伤害降低3%', [[ATTR.RES, 300]]],
  4: ['疾风', 6, 'wind_essence', '速度提升12点', [[ATTR.SPEED, 12]]],
  5: ['惊雷', 7, 'thunder_essence', '暴击提升6%', [[ATTR.CRIT_RATE, 600]]],
  6: ['涅槃', 7, 'phoenix_feather', '全部属性提升4%', BOOSTS.map((attr): AttrPair => [attr, 400])],
};

const RELICS = 360_000;
const BOOKS = 361_000;
/** What raises levels, stars and skills, and what draws a place for a book. */
const DEW = 361_101;
const PIECE = 361_102;
const LEAF = 361_103;
const LOT = 361_104;

/** Rows of the item table: what relics are made of, the books, and all that relics take. */
export const relicItems: Readonly<Record<number, ItemRow>> = {
  ...keyed(
    relics,
    ({ name, quality, icon, text }) => prop(name, quality, icon, text, { subType: 27 }),
    RELICS,
  ),
  ...keyed(
    books,
    ([name, quality, icon, description]) =>
      prop(`《${name}》`, quality, icon, `放入遗物后，所护英雄${description}`),
    BOOKS,
  ),
  [DEW]: prop('蕴灵露', 4, 'wash_water', '用于提升遗物等级'),
  [PIECE]: prop('古器残片', 5, 'shard', '用于遗物升星'),
  [LEAF]: prop('悟法残页', 5, 'letter', '用于参悟遗物的秘技'),
  [LOT]: prop('算筹', 4, 'tallies', '推演所用的竹筹，可选出遗物的一个秘典槽位'),
};

/** What shops sell for relics. */
export const relicGoods = {
  relics: keysOf(relics).map(id => RELICS + id),
  care: [DEW, PIECE, LEAF, LOT],
};

/** Rows of the parameters. */
export const relicParameters = {
  /** Of the draw of a place, by how many are open. */
  [PARAMETER.BOOK_DRAWS]: { value: range(1, 6).map(open => [LOT, open] as const) },
  /** Books that open a relic's second place, its third, and so on: each brings its own, as the places before it are full. */
  [PARAMETER.BOOK_PLACES]: { value: [2, 3, 4, 5, 6] },
} as const satisfies Record<number, ParamRow>;

const MOST = { level: 100, star: 10, skill: 10 };
const POINTS = 1000;

const ids = keysOf(relics);
const relicOf = (id: number) => relics[id] as Relic;

const starSkill = (relic: number, star: number) => 9_900_000 + relic * 100 + star;

/** Rows of the skills: those that come with the stars of relics. */
export const relicSkills: Readonly<Record<number, SkillRow>> = Object.fromEntries(
  ids.flatMap(id =>
    range(1, MOST.star).map((star): [number, SkillRow] => {
      const { starIcon: icon, starRaises, starSkill: name } = relicOf(id);
      return [
        starSkill(id, star),
        { name, icon, type: 3, description: inWords(starRaises, star), param: [] },
      ];
    }),
  ),
);

export const tables = {
  DEMON_WEAPON_LIST_FIG: keyed(
    relics,
    ({ fate, name, place, quality, text }, id): RelicRow => ({
      name,
      quality,
      cost: [[RELICS + id, 1]],
      attrs: allRound(20 * quality),
      legend: text,
      fate,
      place,
    }),
  ),
  DEMON_WEAPON_LV_FIG: byLevel(
    [...new Set(Object.values(relics).map(({ quality }) => quality))],
    range(0, MOST.level),
    (quality, level) => ({
      attrs: times(allRound(3 * quality), growing(level)),
      ...(level < MOST.level && { cost: [DEW, 1 + Math.floor(level / 4)] as const }),
    }),
  ),
  DEMON_WEAPON_BREACH_FIG: byLevel(ids, range(0, MOST.star), (id, star): RelicStarRow => {
    const { quality, starRaises } = relicOf(id);
    return {
      attrs: allRound(8 * quality * star),
      growth: allRound(0.8 * quality),
      needed: POINTS,
      cost: star < MOST.star ? [[PIECE, star + 1]] : [],
      bonus: star * RATE,
      skillId: star > 0 ? starSkill(id, star) : 0,
      gifts: star > 0 ? raising(starRaises, star) : [],
    };
  }),
  DEMON_WEAPON_SKILL_LV_FIG: byLevel(ids, range(1, MOST.skill), (id, level): RelicSkillRow => {
    const { icon, raises, skill } = relicOf(id);
    return {
      name: skill,
      icon,
      description: inWords(raises, 4 + level),
      gifts: raising(raises, 4 + level),
      cost: level < MOST.skill ? [[LEAF, 2 * level]] : [],
      rate: 10_000 - 700 * (level - 1),
    };
  }),
  DEMON_WEAPON_SKILL_FIG: keyed(
    books,
    ([name, quality, icon, description, gifts], id): BookRow => ({
      item: [[BOOKS + id, 1]],
      name,
      quality,
      icon,
      description,
      gifts,
    }),
  ),
} satisfies TableData;
