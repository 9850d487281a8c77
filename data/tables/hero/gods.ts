/** Gods: who they are, how they grow, what they do in battles, and the images that two of them make. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { PARAMETER } from '#data/const/parameters';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import type { SkillIcon } from '../../../art/skillIcons.ts';
import { allRound, byLevel, growing, keyed, keysOf, prop, range, times } from '../Rows.ts';
import type { AttrPair, BuffRow, ItemCount, ItemRow, ParamRow, Row, SkillRow, TableData } from '../Tables.ts';

const { ATTR } = HeroConst;
const { BUFF, RATE_BASE, TARGET } = BattleConst;

interface GodRow extends Row {
  god: number;
  name: string;
  quality: number;
  /** Its head. */
  icon: string;
  /** What wakes it. */
  cost: ItemCount;
  attrs: readonly AttrPair[];
  /** The share of its attributes that it gives to its hero, in ten-thousandths. */
  rate: number;
}

/** Keyed by god and level, from 1. */
interface GodLevelRow extends Row {
  attrs: readonly AttrPair[];
  /** Of this level, and the star that it takes. */
  cost: ItemCount;
  star: number;
}

/** Keyed by god and star, from 1. */
interface GodStarRow extends Row {
  /** By which it raises the god's attributes. */
  boosts: readonly AttrPair[];
  /** Of this star. */
  cost: readonly ItemCount[];
  /** Rows of the skills: as a battle begins, with an action of the hero, and what the hero has all the time. */
  skills: readonly [opening: number, action: number, gift: number];
  /** What the last of them gives. */
  gifts: readonly AttrPair[];
}

/** Whoever has these gods has the attributes. */
interface GodImageRow extends Row {
  name: string;
  gods: readonly number[];
  attrs: readonly AttrPair[];
}

declare module '../Tables.ts' {
  interface Tables {
    INCARNATION_FIG: GodRow;
    INCARNATION_REINFORCE_FIG: GodLevelRow;
    INCARNATION_STAR_FIG: GodStarRow;
    INCARNATION_MANUAL_FIG: GodImageRow;
  }
}

/** What a god does for its side as a battle begins: effects that count by its own strength. */
const BLESSINGS = {
  attack: {
    codes: [ATTR.ATT_P, ATTR.ATT_M],
    share: 2000,
    text: '攻击提升，数值为神灵攻击的{1}',
  },
  defence: {
    codes: [ATTR.DEF_P, ATTR.DEF_M],
    share: 4000,
    text: '双防提升，数值为神灵防御的{1}',
  },
  shield: { codes: [BUFF.HUDUN], share: 3000, text: '获得护盾，数值为神灵生命的{1}' },
} as const;

interface God {
  readonly name: string;
  readonly quality: number;
  readonly icon: ItemIcon;
  readonly text: string;
  readonly blessing: keyof typeof BLESSINGS;
  readonly scene: string;
  readonly skills: readonly (readonly [name: string, icon: SkillIcon])[];
  readonly gift: readonly [word: string, attr: number];
}

const gods: Readonly<Record<number, God>> = {
  1: {
    name: '风伯',
    quality: 5,
    icon: 'wind_essence',
    text: '袖藏八方之风',
    blessing: 'attack',
    scene: 'wind',
    gift: ['闪避', ATTR.DODGE_RATE],
    skills: [
      ['顺风令', 'gust'],
      ['卷地风', 'tornado'],
      ['御风', 'speed'],
    ],
  },
  2: {
    name: '雨师',
    quality: 5,
    icon: 'water',
    text: '伞下自有一场江南烟雨',
    blessing: 'shield',
    scene: 'ice',
    gift: ['伤害减免', ATTR.RES],
    skills: [
      ['润物', 'shield'],
      ['倾盆', 'rain'],
      ['听雨', 'wave'],
    ],
  },
  3: {
    name: '雷公',
    quality: 6,
    icon: 'thunder_essence',
    text: '鼓声一响，妖邪胆裂',
    blessing: 'attack',
    scene: 'thunder',
    gift: ['暴击', ATTR.CRIT_RATE],
    skills: [
      ['擂鼓', 'rally'],
      ['五雷轰顶', 'thunder_storm'],
      ['雷霆之怒', 'lightning'],
    ],
  },
  4: {
    name: '句芒',
    quality: 6,
    icon: 'sprout',
    text: '琵琶弦动，万木回春',
    blessing: 'shield',
    scene: 'wind',
    gift: ['生命', ATTR.HP_PER],
    skills: [
      ['春生', 'heal_all'],
      ['落英', 'petals'],
      ['万物华', 'bless'],
    ],
  },
  5: {
    name: '九天玄女',
    quality: 7,
    icon: 'sword_jade',
    text: '授黄帝兵法，决胜千里',
    blessing: 'defence',
    scene: 'sword',
    gift: ['命中', ATTR.HIT_RATE],
    skills: [
      ['玄女阵图', 'formation'],
      ['天外飞剑', 'sword_rain'],
      ['兵法', 'focus'],
    ],
  },
  6: {
    name: '青丘狐君',
    quality: 7,
    icon: 'fox',
    text: '九尾轻摇，众生颠倒',
    blessing: 'attack',
    scene: 'fire',
    gift: ['伤害加成', ATTR.DAM],
    skills: [
      ['魅惑', 'charm'],
      ['狐火燎原', 'soul_fire'],
      ['九尾', 'fox'],
    ],
  },
};

const TOKENS = 362_000;
const [INCENSE, SPIRIT] = [362_101, 362_102] as const;
const MOST = { level: 100, star: 30 };
const ids = keysOf(gods);
const godOf = (id: number) => gods[id] as God;
const token = (id: number) => TOKENS + id;

/** Rows of the item table: what wakes each god, and what lets them grow. */
export const godItems: Readonly<Record<number, ItemRow>> = {
  ...keyed(
    gods,
    ({ icon, name, quality, text }) =>
      prop(`${name.slice(-2)}神令`, quality, icon, `${text}。用于请神与升星`),
    TOKENS,
  ),
  [INCENSE]: prop('供香', 4, 'incense', '用于提升神灵等级'),
  [SPIRIT]: prop('神魄', 5, 'divine_soul', '用于神灵升星'),
};

export const godGoods = Object.keys(godItems).map(Number);

/** Rows of the parameters. */
export const godParameters = {
  /** So many gods of a level open each place for another one. */
  1926: {
    value: [
      [1, 0],
      [2, 10],
      [3, 20],
      [3, 40],
      [3, 60],
      [3, 80],
    ],
  },
  /** What it costs of item 1001 to let gods begin anew, however many. */
  [PARAMETER.GOD_RESET_PRICE]: { value: [200] },
} as const satisfies Record<number, ParamRow>;

// ---- skills

const OPENING = 1;
const ACTION = 2;
const GIFT = 3;
const LAST_VERSION = 11;
/** Three stars are a step of a skill. */
const versionAt = (stars: number) => 1 + Math.floor(stars / 3);
const skillId = (god: number, slot: number, version: number) => 9_700_000 + god * 1000 + slot * 100 + version;
/** Of the second effect of a blessing. */
const SECOND = 50;

const strengthOf = ({ blessing }: God, slot: number, version: number) =>
  slot === OPENING
    ? BLESSINGS[blessing].share + 300 * (version - 1)
    : slot === ACTION
      ? 15_000 + 1500 * (version - 1)
      : 200 + 50 * (version - 1);

const buffsOf = (god: number, version: number) =>
  BLESSINGS[godOf(god).blessing].codes.map((_, i) => skillId(god, OPENING, version) + i * SECOND);

function skillRow(id: number, slot: number, version: number): SkillRow {
  const god = godOf(id);
  const [name, icon] = god.skills[slot - 1] as God['skills'][number];
  const row = { name: `${name}·${version}阶`, icon, param: [strengthOf(god, slot, version)] };
  if (slot === OPENING) {
    const description = `开战时，全体队友${BLESSINGS[god.blessing].text}`;
    return { ...row, type: 3, description, target: TARGET.SELF_ALL, buffId: [buffsOf(id, version)] };
  }
  if (slot === GIFT) return { ...row, type: 3, description: `所护英雄的${god.gift[0]}提升{1}` };
  const description = '神灵现身，攻击全体敌人，造成神灵攻击{1}的伤害';
  const effectId = god.scene === 'sword' ? 'slash' : god.scene;
  return { ...row, type: 3, description, target: TARGET.ENEMY_ALL, scene: god.scene, effectId };
}

const versions = range(1, LAST_VERSION);

/** Rows of the skills. */
export const godSkills: Readonly<Record<number, SkillRow>> = Object.fromEntries(
  ids.flatMap(id =>
    [OPENING, ACTION, GIFT].flatMap(slot =>
      versions.map(version => [skillId(id, slot, version), skillRow(id, slot, version)]),
    ),
  ),
);

/** Rows of the buffs: the blessings last as long as the battle. */
export const godBuffs: Readonly<Record<number, BuffRow>> = Object.fromEntries(
  ids.flatMap(id =>
    versions.flatMap(version =>
      buffsOf(id, version).map((buff, i): [number, BuffRow] => {
        const { blessing, skills } = godOf(id);
        const { codes, text } = BLESSINGS[blessing];
        const strength = strengthOf(godOf(id), OPENING, version);
        const param = [[codes[i] ?? 0, strength]];
        const description = text.replace('{1}', `${strength / 100}%`);
        return [buff, { name: skills[0]?.[0] ?? '', description, param, time: -1, rate: RATE_BASE }];
      }),
    ),
  ),
);

// ---- growth

const BOOSTED = [ATTR.ATT_P_PER, ATTR.ATT_M_PER, ATTR.DEF_P_PER, ATTR.DEF_M_PER, ATTR.HP_PER];

export const tables = {
  INCARNATION_FIG: keyed(
    gods,
    ({ name, quality }, god): GodRow => ({
      god,
      name,
      quality,
      icon: `deity_${god}`,
      cost: [token(god), 1],
      attrs: allRound(20 * quality),
      rate: 1000 * (quality - 2),
    }),
  ),
  INCARNATION_REINFORCE_FIG: byLevel(ids, range(1, MOST.level), (god, level) => ({
    attrs: times(allRound(3 * godOf(god).quality), growing(level)),
    cost: [INCENSE, 2 * level] as const,
    star: 2 * Math.floor((level - 1) / 10),
  })),
  INCARNATION_STAR_FIG: byLevel(ids, range(1, MOST.star), (god, star): GodStarRow => {
    // They take their steps in turn, one with each star.
    const [opening, action, gift] = [versionAt(star - 1), versionAt(star), versionAt(star + 1)];
    return {
      boosts: BOOSTED.map(attr => [attr, 500 * star]),
      cost: [
        [token(god), 1 + Math.floor(star / 10)],
        [SPIRIT, 2 * star],
      ],
      skills: [skillId(god, OPENING, opening), skillId(god, ACTION, action), skillId(god, GIFT, gift)],
      gifts: [[godOf(god).gift[1], strengthOf(godOf(god), GIFT, gift)]],
    };
  }),
  INCARNATION_MANUAL_FIG: {
    1: { name: '风雨同舟', gods: [1, 2], attrs: allRound(50) },
    2: { name: '雷动九天', gods: [3], attrs: allRound(40) },
    3: { name: '春华剑影', gods: [4, 5], attrs: allRound(90) },
    4: { name: '狐影随风', gods: [6, 1], attrs: allRound(80) },
  },
} satisfies TableData;
