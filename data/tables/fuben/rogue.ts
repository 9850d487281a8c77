/**
 * The rogue-like run: its chapters and their nodes, the heroes that are met on it with their bonds, artifacts, talents and
 * tasks. Nothing of what the player owns elsewhere counts there.
 */
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { HeroConst } from '#data/const/HeroConst';
import { JADE, MERIT, RECRUIT_TICKET } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import { categories, energySkill, heroes, normalSkill, strengthOf } from '../hero/heroes.ts';
import { range } from '../Rows.ts';
import type { AttrPair, BuffRow, ItemCount, ParamRow, Row, TableData } from '../Tables.ts';

interface RogueChapterRow extends Row {
  difficulty: number;
  /** 1 to 5 within the difficulty. */
  index: number;
  name: string;
  picture: string;
  rewards: readonly ItemCount[];
  /** Of the blessing currency. */
  blessing: number;
  artifacts: readonly number[];
}

/** A hero of the run, with so many stars. */
export interface RogueHeroRow extends Row {
  hero: number;
  /** Its bonds, which the buffs of the run go by too. */
  tagA: number;
  tagB: number;
  passive?: number;
  star: number;
  quality: number;
  skill1: number;
  skill2: number;
  attrs: readonly AttrPair[];
  buyPrice: ItemCount;
  sellPrice: ItemCount;
  /** The same hero with one more star; 0 at the last. */
  upgrade: number;
}

/** Keyed by chapter × 100 + level. */
export interface RogueNodeRow extends Row {
  /** One of `CarbonConst.STAGE_KIND`. */
  kind: number;
  difficulty: number;
  chapter: number;
  level: number;
  /** Points on the map's picture. */
  position: readonly [x: number, y: number];
  group: number;
  /** Of the monsters, as many times as in their table. */
  strength: number;
  coins: number;
  /** Quality and ten-thousandths, of what the shop offers before this node. */
  goodsRates: readonly (readonly [quality: number, rate: number])[];
  blessingPool: number;
  passReward: readonly ItemCount[];
  passText: string;
}

/** A level of a bond. */
export interface RogueBondRow extends Row {
  bondId: number;
  level: number;
  needCount: number;
  attrs: readonly AttrPair[];
  quality: number;
  icon: ItemIcon;
  name: string;
  desc: string;
  levelText: string;
  /** Their first versions. */
  members: readonly number[];
}

/** Keyed by kind × 100 + level. */
export interface RogueTalentRow extends Row {
  kind: number;
  level: number;
  maxLevel: number;
  tier: number;
  cost: number;
  prerequisites: readonly number[];
  attrs: readonly AttrPair[];
  icon: ItemIcon;
  name: string;
  desc: string;
}

interface RogueArtifactRow extends Row {
  icon: ItemIcon;
  quality: number;
  name: string;
  description: string;
  story: string;
  effect: number;
}

interface RogueEffectRow extends Row {
  /** One of `EFFECT`. */
  type: number;
  /** A buff, or ten-thousandths. */
  value: number;
  bondId: number;
}

interface RogueTaskRow extends Row {
  /** One of `TASK`. */
  type: number;
  params: readonly number[];
  text: string;
  rewards: readonly ItemCount[];
}

declare module '../Tables.ts' {
  interface Tables {
    ROUGE_FIG: RogueNodeRow;
    ROUGE_HERO_FIG: RogueHeroRow;
    ROUGE_REWARDS_SHOW_FIG: RogueChapterRow;
    ROUGE_TRAM_FIG: RogueBondRow;
    ROUGE_TALENT_FIG: RogueTalentRow;
    ROUGE_ARTIFACT_FIG: RogueArtifactRow;
    ROUGE_EFFECT_FIG: RogueEffectRow;
    /** Keyed by pool and place in it. */
    ROUGE_ARTIFACT_POOL_FIG: Row & { pool: number; artifact: number };
    ROUGE_TASK_FIG: RogueTaskRow;
  }
}

const { ATTR } = HeroConst;
const { BUFF, TARGET, RATE_BASE } = BattleConst;
const { CURRENCY_1: COIN, CURRENCY_2: BLESSING, CURRENCY_3: TALENT, DIFFICULTY, STAGE_KIND } = CarbonConst;
const SOUL_DEW = 210_559;

const DIFFICULTIES = Object.values(DIFFICULTY);
const CHAPTERS = range(1, 5);

// ---- heroes

const STARS = 3;
const runHeroId = (index: number, star: number) => 1000 + 10 * index + star;
/** Bonds by camp are 1 to 5, those by what heroes do 11 to 14. */
const bondsOf = ({ camp, role }: (typeof heroes)[number]) => ({
  tagA: camp,
  tagB: 10 + (categories.find(one => one.role === role)?.category ?? 0),
});
/** Of a hero of the player who begins. */
const STRENGTH = 3;

const heroRows = heroes.flatMap((hero, index) =>
  range(1, STARS).map(star => {
    // As many copies as are joined for it: nobody wins by selling.
    const price = 5 * (hero.quality - 3) * 2 ** (star - 1);
    const attrs = strengthOf(hero.role, hero.quality, STRENGTH * 1.8 ** (star - 1));
    const row = {
      hero: hero.id,
      star,
      quality: hero.quality,
      ...bondsOf(hero),
      skill1: normalSkill(hero.id),
      skill2: energySkill(hero.id),
      attrs: [...attrs.filter(([attr]) => attr !== ATTR.ATT_M), [ATTR.SPEED, 120 + hero.quality] as const],
      buyPrice: [COIN, price] as const,
      sellPrice: [COIN, Math.max(5, price - 5)] as const,
      upgrade: star < STARS ? runHeroId(index, star + 1) : 0,
    };
    return [runHeroId(index, star), row] as const;
  }),
);

// ---- bonds

/** Percent that the levels of a bond add. */
const LEVELS = [
  { needCount: 2, quality: 4, percent: 10 },
  { needCount: 3, quality: 5, percent: 20 },
  { needCount: 4, quality: 6, percent: 35 },
] as const;

const bonds: readonly (readonly [
  bondId: number,
  name: string,
  icon: ItemIcon,
  what: string,
  attr: number,
])[] = [
  [1, '人族同心', 'honour', '攻击', ATTR.ATT_P_PER],
  [2, '仙族同源', 'light_essence', '生命', ATTR.HP_PER],
  [3, '魔族同契', 'shadow_essence', '攻击', ATTR.ATT_P_PER],
  [4, '妖族同林', 'sprout', '生命', ATTR.HP_PER],
  [11, '铜墙铁壁', 'shield', '物防', ATTR.DEF_P_PER],
  [12, '妙手仁心', 'potion_green', '生命', ATTR.HP_PER],
  [13, '千机百变', 'fan', '法防', ATTR.DEF_M_PER],
  [14, '锐不可当', 'sword', '攻击', ATTR.ATT_P_PER],
];

const membersOf = (bondId: number) =>
  heroes.flatMap((hero, index) => {
    const { tagA, tagB } = bondsOf(hero);
    return tagA === bondId || tagB === bondId ? [runHeroId(index, 1)] : [];
  });

const bondRows = bonds.flatMap(([bondId, name, icon, what, attr]) =>
  LEVELS.map(({ needCount, percent, quality }, i) => {
    const levelText = `${needCount}名成员：${what}提升${percent}%`;
    const row = {
      bondId,
      level: i + 1,
      needCount,
      quality,
      icon,
      name,
      levelText,
      attrs: [[attr, 100 * percent]] as const,
      desc: `上阵同一羁绊的英雄，成员的${what}最多提升<font color="#14703f">${LEVELS.at(-1)?.percent}%</font>`,
      members: membersOf(bondId),
    };
    return [10 * bondId + i + 1, row] as const;
  }),
);

// ---- artifacts

/** What artifacts do: a buff for the whole battle, cheaper refreshing, one more member for a bond. */
export const EFFECT = { BUFF: 1, CHEAP_REFRESH: 2, BOND: 4 } as const;
const FIRST_BUFF = 9_600;
/** Below it, buffs of the run are for heroes with a bond. */
const TAGGED = 100;

type Artifact = readonly [
  name: string,
  icon: ItemIcon,
  quality: number,
  type: number,
  value: number,
  /** The bond that it counts for, or whose members alone have the buff. */
  bond: number,
  text: string,
  story: string,
];

const artifacts: readonly Artifact[] = [
  ['燧火珠', 'orb', 6, EFFECT.BUFF, ATTR.DAM, 0, '全体伤害提升12%', '珠中封着燧人氏的第一缕火'],
  ['玄龟甲', 'shield', 6, EFFECT.BUFF, ATTR.RES, 0, '全体受到的伤害降低12%', '千年玄龟蜕下的背甲'],
  ['疾风靴', 'boots', 5, EFFECT.BUFF, ATTR.SPEED_PER, 0, '全体速度提升12%', '踏风而行，不留足迹'],
  ['破字印', 'seal', 5, EFFECT.BUFF, ATTR.CRIT_RATE, 0, '全体暴击提升12%', '印文只有一个“破”字'],
  ['迷踪镜', 'mirror', 5, EFFECT.BUFF, ATTR.DODGE_RATE, 0, '全体闪避提升12%', '镜中人影忽左忽右'],
  ['守山印', 'seal', 5, EFFECT.BUFF, ATTR.RES, 11, '铜墙铁壁成员受到的伤害降低12%', '山门不破，印不离身'],
  ['斩岳剑', 'sword_fire', 5, EFFECT.BUFF, ATTR.DAM, 14, '锐不可当成员伤害提升12%', '一剑斩岳，余势未绝'],
  ['聚宝盆', 'cauldron', 4, EFFECT.CHEAP_REFRESH, 8000, 0, '集市刷新的花费降低20%', '放进一枚，取出两枚'],
  ['通宝算盘', 'crystal', 4, EFFECT.CHEAP_REFRESH, 5000, 0, '集市刷新的花费降低50%', '精打细算，从不吃亏'],
  ['人族令', 'people_token', 4, EFFECT.BOND, 0, 1, '人族同心视为多一名成员', '见令如见人王'],
  ['仙族令', 'immortal_token', 4, EFFECT.BOND, 0, 2, '仙族同源视为多一名成员', '云纹环绕，触手生凉'],
  ['魔族令', 'demon_token', 4, EFFECT.BOND, 0, 3, '魔族同契视为多一名成员', '夜里会低声说话'],
  ['妖族令', 'spirit_token', 4, EFFECT.BOND, 0, 4, '妖族同林视为多一名成员', '以老树的年轮制成'],
  ['守阵符', 'talisman', 4, EFFECT.BOND, 0, 11, '铜墙铁壁视为多一名成员', '贴在盾后，如多一人'],
  ['医者符', 'talisman_wind', 4, EFFECT.BOND, 0, 12, '妙手仁心视为多一名成员', '药香经年不散'],
  ['奇门符', 'talisman_thunder', 4, EFFECT.BOND, 0, 13, '千机百变视为多一名成员', '八门轮转，虚实难辨'],
  ['先锋符', 'talisman_fire', 4, EFFECT.BOND, 0, 14, '锐不可当视为多一名成员', '未战而先声夺人'],
  // Nobody dodges there, so to hit more often would bring nothing.
  ['照世灯', 'lantern', 5, EFFECT.BUFF, ATTR.SKILL_ADD, 0, '全体技能伤害提升12%', '灯火所照，无所遁形'],
  ['定心钟', 'bell', 5, EFFECT.BUFF, ATTR.TENACITY, 0, '全体韧性提升12%', '钟声一响，心魔自退'],
  ['朱痕鞭', 'whip', 6, EFFECT.BUFF, ATTR.SUCK_HP, 0, '全体造成伤害的12%化为生命', '鞭梢殷红，洗之不去'],
  ['刺藤护腕', 'bracers', 5, EFFECT.BUFF, ATTR.BACK_HURT, 0, '全体反弹受到伤害的12%', '伤人者，先自伤'],
  [
    '回春葫芦',
    'gourd',
    5,
    EFFECT.BUFF,
    BUFF.CURE_ADD_LASTING,
    0,
    '全体治疗效果提升12%',
    '倾之不竭，饮之回春',
  ],
  ['百草经', 'manual', 5, EFFECT.BUFF, ATTR.RES, 12, '妙手仁心成员受到的伤害降低12%', '书页间夹着晒干的灵草'],
  ['千机匣', 'chest_jade', 5, EFFECT.BUFF, ATTR.DAM, 13, '千机百变成员伤害提升12%', '匣中另有乾坤'],
  ['人皇剑', 'sword_jade', 6, EFFECT.BUFF, ATTR.DAM, 1, '人族同心成员伤害提升12%', '剑在，人心便在'],
  ['仙云裳', 'robe', 6, EFFECT.BUFF, ATTR.RES, 2, '仙族同源成员受到的伤害降低12%', '裁一片朝云为衣'],
  ['幽魔角', 'horn', 6, EFFECT.BUFF, ATTR.DAM, 3, '魔族同契成员伤害提升12%', '吹响时，影子会先动'],
  [
    '万妖幡',
    'battle_flag',
    6,
    EFFECT.BUFF,
    ATTR.RES,
    4,
    '妖族同林成员受到的伤害降低12%',
    '幡下百妖，同进同退',
  ],
];
const artifactIds = artifacts.map((_, i) => i + 1);

export const rogueBuffs: Readonly<Record<number, BuffRow>> = Object.fromEntries(
  artifacts.flatMap(([name, , , type, value, bond], i) => {
    const target = bond ? TAGGED + bond : TARGET.SELF_ALL;
    const buff = { name, param: [[value, 1200]], target, time: -1, rate: RATE_BASE };
    return type === EFFECT.BUFF ? [[FIRST_BUFF + i, buff]] : [];
  }),
);

/** Each chapter gives some of them; later ones give the better. */
const poolOf = (chapter: number) => artifactIds.filter(id => (id + chapter) % 5 !== 0);

// ---- chapters and nodes

const NAMES = ['迷雾幻林', '镜湖倒影', '熔火深渊', '雪域寒宫', '太虚幻境'];
const chapterId = (difficulty: number, index: number) => 5 * (difficulty - 1) + index;
const allChapters = DIFFICULTIES.flatMap(difficulty =>
  CHAPTERS.map(index => ({ difficulty, index, id: chapterId(difficulty, index) })),
);

const { NORMAL, ELITE, BOSS, COIN: TREASURE } = STAGE_KIND;
/** From the foot of the map to its top. */
const NODES = [
  { kind: NORMAL, position: [210, 1590] },
  { kind: NORMAL, position: [470, 1440] },
  { kind: TREASURE, position: [250, 1270] },
  { kind: ELITE, position: [500, 1090] },
  { kind: NORMAL, position: [230, 920] },
  { kind: TREASURE, position: [470, 750] },
  { kind: ELITE, position: [240, 570] },
  { kind: BOSS, position: [375, 330] },
] as const;
const GROUPS = 60;

/** The further the run has come, the better are the heroes in the shop. */
const ratesAt = (level: number, difficulty: number) => {
  const best = 100 * (difficulty + Math.floor(level / 3));
  const great = 400 * level;
  const good = 2500 + 300 * level;
  return [
    [4, RATE_BASE - good - great - best],
    [5, good],
    [6, great],
    [7, best],
  ] as const;
};

const nodeRows = allChapters.flatMap(({ difficulty, index, id }) =>
  NODES.map(({ kind, position }, i) => {
    const level = i + 1;
    const isLast = kind === BOSS;
    const row = {
      difficulty,
      chapter: index,
      level,
      kind,
      position,
      group: 1 + ((id * 3 + i * 2) % GROUPS),
      strength: 5.3 * 1.3 ** (level - 1) * 1.015 ** (id - 1) * (kind === ELITE ? 1.15 : 1),
      coins: kind === TREASURE ? 60 : 30 + 5 * Math.floor(level / 2),
      goodsRates: ratesAt(level, difficulty),
      blessingPool: id,
      passReward: isLast
        ? ([
            [JADE, 50 + 10 * id],
            [RECRUIT_TICKET, 2],
          ] as const)
        : [],
      passText: isLast ? `通关${CarbonConst.DIFFICULTY_NAME[difficulty]}·${NAMES[index - 1]}` : '',
    };
    return [100 * id + level, row] as const;
  }),
);

// ---- talents

const MAX_TALENT = 5;
type Talent = readonly [
  tier: number,
  name: string,
  icon: ItemIcon,
  what: string,
  attr: number,
  before: readonly number[],
];
const talents: readonly Talent[] = [
  [1, '锋芒', 'sword', '攻击', ATTR.ATT_P_PER, []],
  [2, '厚土', 'armour', '物防', ATTR.DEF_P_PER, [102]],
  [2, '灵犀', 'amulet', '法防', ATTR.DEF_M_PER, [102]],
  [3, '固本', 'peach', '生命', ATTR.HP_PER, [202]],
  [3, '会心', 'dice', '暴击', ATTR.CRIT_RATE, [302]],
  [3, '轻灵', 'wings', '闪避', ATTR.DODGE_RATE, [302]],
  [4, '破竹', 'battle_flag', '伤害', ATTR.DAM, [403, 503]],
];
const PERCENT_A_LEVEL = 4;

const talentRows = talents.flatMap(([tier, name, icon, what, attr, prerequisites], i) =>
  range(1, MAX_TALENT).map(level => {
    const row = {
      kind: i + 1,
      level,
      maxLevel: MAX_TALENT,
      tier,
      name,
      icon,
      prerequisites,
      cost: 10 * tier * level,
      attrs: [[attr, 100 * PERCENT_A_LEVEL * level]] as const,
      desc: `幻境中所有英雄的${what}提升${PERCENT_A_LEVEL * level}%`,
    };
    return [100 * (i + 1) + level, row] as const;
  }),
);

// ---- tasks

/** What they count: chapters passed up to the first parameter, of which the second are needed; nodes; artifacts. */
export const TASK = { CHAPTERS: 1, NODES: 2, ARTIFACTS: 3 } as const;
const tasks: readonly (readonly [type: number, params: readonly number[], text: string, jade: number])[] = [
  [TASK.NODES, [5], '在幻境中取得5场胜利', 50],
  [TASK.NODES, [30], '在幻境中取得30场胜利', 100],
  [TASK.NODES, [100], '在幻境中取得100场胜利', 200],
  [TASK.ARTIFACTS, [3], '在幻境中获得3件奇物', 50],
  [TASK.ARTIFACTS, [15], '在幻境中获得15件奇物', 100],
  [TASK.CHAPTERS, [5, 1], '通关任意一章', 100],
  [TASK.CHAPTERS, [5, 5], '通关简单难度的全部章节', 200],
  [TASK.CHAPTERS, [10, 10], '通关普通难度的全部章节', 300],
  [TASK.CHAPTERS, [25, 25], '通关地狱难度的全部章节', 888],
];

export const rogueParameters = {
  /** What it costs to look at other heroes in the shop, in coins of the run. */
  1943: { value: [10] },
  /** What a blessing costs. */
  [PARAMETER.BLESSING_PRICE]: { value: [10] },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  ROUGE_FIG: Object.fromEntries(nodeRows),
  ROUGE_HERO_FIG: Object.fromEntries(heroRows),
  ROUGE_REWARDS_SHOW_FIG: Object.fromEntries(
    allChapters.map(({ difficulty, index, id }) => [
      id,
      {
        difficulty,
        index,
        name: NAMES[index - 1] ?? '',
        picture: `rogue_chapter_${index}`,
        rewards: [
          [JADE, 100 + 20 * id],
          [MERIT, 300 * id],
          [SOUL_DEW, 2 + id],
          [TALENT, 20 + 5 * id],
        ] as ItemCount[],
        blessing: 10 + 2 * id,
        artifacts: poolOf(id),
      },
    ]),
  ),
  ROUGE_TRAM_FIG: Object.fromEntries(bondRows),
  ROUGE_TALENT_FIG: Object.fromEntries(talentRows),
  ROUGE_ARTIFACT_FIG: Object.fromEntries(
    artifacts.map(([name, icon, quality, , , , description, story], i) => [
      i + 1,
      { name, icon, quality, description, story, effect: i + 1 },
    ]),
  ),
  ROUGE_EFFECT_FIG: Object.fromEntries(
    artifacts.map(([, , , type, value, bondId], i) => [
      i + 1,
      { type, value: type === EFFECT.BUFF ? FIRST_BUFF + i : value, bondId },
    ]),
  ),
  ROUGE_ARTIFACT_POOL_FIG: Object.fromEntries(
    allChapters.flatMap(({ id }) =>
      poolOf(id).map((artifact, i) => [100 * id + i + 1, { pool: id, artifact }] as const),
    ),
  ),
  ROUGE_TASK_FIG: Object.fromEntries(
    tasks.map(([type, params, text, jade], i) => [
      i + 1,
      {
        type,
        params,
        text,
        rewards: [
          [JADE, jade],
          [BLESSING, 10],
        ] as ItemCount[],
      },
    ]),
  ),
} satisfies TableData;
