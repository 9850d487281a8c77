/** The boss game: its levels, who guards them, and what heroes are worth there, whatever the player has made of them. */
import { JADE } from '#data/const/items';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { PackageConst } from '#data/const/PackageConst';
import { energySkill, heroes, heroRow, normalSkill, type Role } from '../hero/heroes.ts';
import { itemsOf, journeyCoins, journeyInsight, numbered, rule } from '../Rows.ts';
import type { AttrPair, ItemCount, Row, RowOf, TableData } from '../Tables.ts';

declare module '../Tables.ts' {
  interface Tables {
    MINIGAME_1_MAP_FIG: BossLevelRow;
    MINIGAME_1_HERO_FIG: BossHeroRow;
  }
}

interface BossLevelRow extends Row {
  /** One of `MiniGameConst.MODE`; so in the heroes' table. */
  game: number;
  level: number;
  /** A row of the monsters. */
  boss: number;
  /** Seconds. */
  timeLimit?: number;
  /** Rows of the heroes' table: who may fight here. */
  heroes: readonly number[];
  title: string;
  /** A picture. */
  portrait: string;
  name: string;
  description: string;
  /** What the boss is like, and who is good against it. */
  hints: readonly [string, string];
  rewards: readonly ItemCount[];
}

interface BossHeroRow extends Row {
  game: number;
  hero: number;
  /** Milliseconds. */
  attackInterval: number;
  attrs: readonly AttrPair[];
  /** The skill that its details show. */
  skill: number;
  /** Moves the figure in the status cell, to the right and up. */
  offset: readonly [x: number, y: number];
}

const { ATTR, MODE } = MiniGameConst;
/** Energy regained in a second; the game counts it in thousands. */
const ENERGY_RATE = ATTR.ATTACK_SPEED;

/** Each is good for one thing: blows, life or energy. The bosses ask for one of them. */
const roles: Record<Role, { attack: number; health: number; interval: number; energy: number }> = {
  fighter: { attack: 140, health: 450, interval: 1200, energy: 140 },
  guard: { attack: 90, health: 2400, interval: 2000, energy: 80 },
  helper: { attack: 80, health: 1100, interval: 1500, energy: 800 },
  healer: { attack: 90, health: 1300, interval: 1800, energy: 300 },
};
const LOWEST_QUALITY = 4;
/** Of each quality above the lowest. */
const GROWTH = 1.06;

const fighterRow = ({ id, quality, role }: (typeof heroes)[number]): Omit<BossHeroRow, 'id'> => {
  const { attack, health, interval, energy } = roles[role];
  const share = GROWTH ** (quality - LOWEST_QUALITY);
  return {
    game: MODE.BOSS,
    hero: id,
    attackInterval: interval,
    attrs: [
      [ATTR.ATTACK, Math.round(attack * share)],
      [ATTR.HP, Math.round(health * share)],
      [ENERGY_RATE, energy],
    ],
    skill: energySkill(id),
    offset: [0, 0],
  };
};

// ---- the levels

type HeroName = (typeof heroes)[number]['name'];

/**
 * Who can be chosen, at first and later: five who are as the hint says, and three who are only strong. With the five
 * strongest one falls short by a tenth.
 */
const kinds = {
  tough: {
    seconds: 25,
    energy: 250,
    hints: ['皮糙血厚', '出手快、攻击高的英雄'],
    heroes: [
      ['柳七', '燕赤霞', '夜叉', '凌霄子', '红绫', '苍梧', '魅影', '姑射'],
      ['燕赤霞', '夜叉', '凌霄子', '红绫', '九幽', '苍梧', '魅影', '姑射'],
    ],
  },
  fierce: {
    seconds: 30,
    energy: 160,
    hints: ['一击沉重', '生命高的英雄'],
    heroes: [
      ['石敢', '玄冥', '青禾', '白泽', '苍梧', '凌霄子', '红绫', '九幽'],
      ['石敢', '玄冥', '苍梧', '白泽', '姑射', '红绫', '九幽', '金乌'],
    ],
  },
  swift: {
    seconds: 30,
    energy: 400,
    hints: ['出招极快', '怒气恢复快的英雄'],
    heroes: [
      ['云袖', '幽璃', '青禾', '白泽', '魅影', '凌霄子', '红绫', '苍梧'],
      ['云袖', '幽璃', '魅影', '白泽', '姑射', '红绫', '九幽', '金乌'],
    ],
  },
} as const satisfies Record<string, { heroes: readonly (readonly HeroName[])[]; [more: string]: unknown }>;

type Guard = readonly [
  figure: number,
  name: string,
  title: string,
  /** In whose skill it is versed. */
  skilledAs: number,
  kind: keyof typeof kinds,
  attack: number,
  health: number,
  story: string,
];

export const guards: readonly Guard[] = [
  [62_002, '铁壁孟彪', '虎啸山门', 61_001, 'tough', 60, 10_700, '一身铁甲刀枪不入，守着山门第一道关。'],
  [62_003, '烈刀霍炎', '火照断崖', 61_020, 'fierce', 512, 4400, '刀出带火，攒足了力气才劈一刀。'],
  [62_005, '连珠姚星', '落雁箭林', 61_014, 'swift', 102, 8600, '箭如飞蝗，连绵不绝。'],
  [62_004, '横江郑涛', '沧浪江心', 61_017, 'tough', 60, 14_800, '立于江心，浪不退，他也不退。'],
  [62_006, '撼山鲁岳', '撼山石坛', 61_019, 'fierce', 512, 6600, '一棒落下，石坛都要抖三抖。'],
  [62_007, '无声柳寒', '无声长街', 61_015, 'swift', 102, 12_600, '月下无声，回头时已中三刀。'],
  [64_001, '蛮牛大王', '蛮牛山寨', 61_005, 'tough', 60, 15_000, '山寨里最能挨打的一个，自称从没倒下过。'],
  [62_008, '引雷辛威', '引雷高台', 61_006, 'fierce', 512, 6700, '引九天之雷，一击便是一场风暴。'],
  [64_002, '紫魅妖姬', '紫魅画楼', 61_010, 'swift', 102, 12_300, '笑声未落，迷魂的紫光已到眼前。'],
  [63_001, '青鹿圣兽', '青鹿春山', 61_008, 'tough', 60, 14_900, '山谷因它常青，伤口也转眼愈合。'],
  [64_003, '烬角魔王', '余烬火狱', 61_022, 'fierce', 536, 6700, '火狱之主，怒极时天地皆赤。'],
  [63_002, '白虎圣兽', '白虎雪岭', 61_013, 'swift', 108, 12_500, '雪岭上一道白影，利爪先于风声。'],
  [63_004, '玄牛圣兽', '玄牛铁原', 61_019, 'tough', 60, 15_100, '皮如生铁，千年来只留下一道疤。'],
  [63_003, '朱雀圣兽', '朱雀炎宫', 61_022, 'fierce', 536, 6800, '展翅时炎宫亮如白昼。'],
  [62_009, '鬼门厉夜', '鬼门关前', 61_024, 'swift', 108, 12_700, '把守鬼门的魔将，从不让谁走两次。'],
  [62_001, '混沌巨兽', '混沌之眼', 61_023, 'tough', 60, 15_300, '混沌初开时便已睁眼的巨兽。'],
];

const FIRST_GUARD = 660_001;
const GUARD_QUALITY = 6;
/** From this level on others can be chosen. */
const LATER = 10;

const levelRow = ([figure, name, title, , kind, , , story]: Guard, i: number): Omit<BossLevelRow, 'id'> => {
  const level = i + 1;
  const [early, late] = kinds[kind].heroes;
  const allowed = new Set<string>(level < LATER ? early : late);
  return {
    game: MODE.BOSS,
    level,
    boss: FIRST_GUARD + i,
    timeLimit: kinds[kind].seconds,
    heroes: heroes.flatMap(({ name }, place) => (allowed.has(name) ? place + 1 : [])),
    title,
    portrait: `boss_game_${figure}_png`,
    name,
    description: story,
    hints: kinds[kind].hints,
    rewards: [[JADE, 20 + 5 * level], journeyCoins(10 * level), journeyInsight(10 * level)],
  };
};

const guardRow = ([figure, name, , skilledAs, kind, attack, health]: Guard): Omit<
  RowOf<'MONSTER_FIG'>,
  'id'
> => ({
  name,
  model: figure,
  attackKind: 1,
  rangeClass: 1,
  skillId: normalSkill(skilledAs),
  skillId2: energySkill(skilledAs),
  quality: GUARD_QUALITY,
  attrs: [
    [ATTR.ATTACK, attack],
    [ATTR.HP, health],
    [ENERGY_RATE, kinds[kind].energy],
  ],
});

/** Heroes whom only the mini games know. */
const guests = (
  [
    [53_002, '锦瑟', 4, 2, 'helper', '一柄折扇，风过无痕'],
    [53_003, '沈舟', 4, 1, 'healer', '背着药篓行走四方的游医'],
    [54_003, '铁山', 5, 4, 'fighter', '山中伐木三十年，一斧断江'],
  ] as const
).map(([id, name, quality, camp, role, text]) => ({
  id,
  name,
  quality,
  camp,
  role,
  text,
  skill: '',
  icon: 'slash' as const,
}));
/** They fight with the skills of this hero. */
const MASTER = 53_001;
const heroCard = itemsOf(PackageConst.ITEM_TYPE.TYPE_HERO, PackageConst.BAG_KIND.TYPE_HERO);

export const tables = {
  HERO: Object.fromEntries(guests.map(hero => [hero.id, { ...heroRow(hero, 0, MASTER), gallery: 0 }])),
  ITEM: Object.fromEntries(
    guests.map(({ id, name, quality, text }) => [id, heroCard(name, quality, id, text)]),
  ),
  PLAY_RULE_FIG: {
    3202: rule('每日首次寻宝免费，之后每次花费仙玉。', '每20次寻宝必得最珍稀的一份。'),
    3203: rule('每日九张牌，零点换新。', '每四小时多一次免费翻牌的机会，当日未用的次数会累积。'),
    3204: rule(
      '左右滑动换道，沿途击倒敌人，拾取强化。',
      '撞上敌人，或未能在到达之前击败首领，便告失败。',
      '开战前可启用攻击与射速强化，每次出战消耗一个。',
    ),
    3207: rule(
      '将英雄从下方拖上战场，点击开战后自动交战。',
      '十关之前可上阵一名英雄，之后两名。',
      '商店可购买英雄卡，重复购买可提升英雄等级。',
    ),
  },
  MINIGAME_1_HERO_FIG: numbered(heroes.map(fighterRow)),
  MINIGAME_1_MAP_FIG: numbered(guards.map(levelRow)),
  MONSTER_FIG: Object.fromEntries(guards.map((guard, i) => [FIRST_GUARD + i, guardRow(guard)])),
} satisfies TableData;
