/** Guardian beasts: who they are, what raises them, and how they help in battles between players. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { PARAMETER } from '#data/const/parameters';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import type { SkillIcon } from '../../../art/skillIcons.ts';
import { allRound, byLevel, keyed, keysOf, prop, range, times } from '../Rows.ts';
import type { AttrPair, BuffRow, ItemCount, ItemRow, ParamRow, Row, TableData } from '../Tables.ts';

const { ATTR } = HeroConst;

interface BeastRow extends Row {
  name: string;
  quality: number;
  icon: ItemIcon;
  /** The figure's id. */
  model: number;
  /** What wakes it. */
  cost: readonly ItemCount[];
  attrs: readonly AttrPair[];
  /** Of its six pieces of equipment. */
  equipIcons: readonly ItemIcon[];
  equipNames: readonly string[];
  /** Of its four fate stars, and where they stand around the figure, in points. */
  fateNames: readonly string[];
  fatePlaces: readonly (readonly [x: number, y: number])[];
}

/** Keyed by beast and level, from 1. From the second on each brings a skill. */
interface BeastLevelRow extends Row {
  title: string;
  description: string;
  /** What it takes to get here; likewise for equipment and fate stars. */
  cost: readonly ItemCount[];
  /** Which all fate stars must have reached before. */
  fateLevel: number;
  skillIcon?: SkillIcon;
  skillName?: string;
  skillText?: string;
  /** What the skill gives to the hero. */
  gifts: readonly AttrPair[];
}

/** Keyed by quality of the beast, slot from 0, and level from 0. */
interface BeastEquipRow extends Row {
  level: number;
  quality: number;
  attrs: readonly AttrPair[];
  /** What windows tell of it beside the price. */
  shown: readonly AttrPair[];
  cost: readonly ItemCount[];
}

/** Keyed by beast, slot from 0, and level from 0. It raises what the beast has, in ten-thousandths. */
interface BeastFateRow extends Row {
  quality: number;
  /** The level as it is told. */
  shown: number;
  attrs: readonly AttrPair[];
  cost: readonly ItemCount[];
}

interface BeastSuitRow extends Row {
  quality: number;
  /** Which all six pieces must have reached. */
  level: number;
  attrs: readonly AttrPair[];
  /** With all suits below it. */
  allAttrs: readonly AttrPair[];
  /** Pieces that it takes. */
  count: number;
}

declare module '../Tables.ts' {
  interface Tables {
    GUARD_MONSTER_FIG: BeastRow;
    GUARD_MONSTER_SKILL_FIG: BeastLevelRow;
    GUARD_MONSTER_EQUIP_FIG: BeastEquipRow;
    GUARD_MONSTER_CONSTELLATION_FIG: BeastFateRow;
    GUARD_MONSTER_EQUIP_SUIT_FIG: BeastSuitRow;
  }
}

/** In per cent, by rank, for each skill. */
type Skill = readonly [name: string, icon: SkillIcon, raises: string, ...attrs: number[]];

interface Beast {
  readonly name: string;
  readonly quality: number;
  readonly icon: ItemIcon;
  readonly text: string;
  readonly equipment: readonly string[];
  readonly mansions: readonly string[];
  readonly skills: readonly Skill[];
  /** What it does for its whole side in battles between players. */
  readonly blessing: readonly [icon: SkillIcon, attr: number];
}

const ATTACKS = [ATTR.ATT_P_PER, ATTR.ATT_M_PER];

const beasts: Readonly<Record<number, Beast>> = {
  1: {
    name: '青龙',
    quality: 6,
    icon: 'dragon_soul',
    text: '东方之灵，行云布雨，司掌春生',
    equipment: ['龙角', '龙爪', '龙鳞', '龙须', '龙心', '龙珠'],
    mansions: ['角宿', '亢宿', '氐宿', '房宿'],
    skills: [
      ['龙吟', 'dragon_roar', '技能伤害', ATTR.SKILL_ADD],
      ['行云', 'gust', '闪避', ATTR.DODGE_RATE],
      ['布雨', 'rain', '生命', ATTR.HP_PER],
      ['腾霄', 'dragon', '攻击', ...ATTACKS],
    ],
    blessing: ['dragon', ATTR.SKILL_ADD],
  },
  2: {
    name: '白虎',
    quality: 6,
    icon: 'tiger_soul',
    text: '西方之灵，主杀伐，百兽闻声而伏',
    equipment: ['虎冠', '虎爪', '虎皮', '虎牙', '虎胆', '虎魄'],
    mansions: ['奎宿', '娄宿', '胃宿', '昴宿'],
    skills: [
      ['虎啸', 'tiger', '伤害', ATTR.DAM],
      ['裂爪', 'claws', '暴击', ATTR.CRIT_RATE],
      ['威慑', 'taunt', '韧性', ATTR.TENACITY],
      ['突阵', 'cleave', '攻击', ...ATTACKS],
    ],
    blessing: ['tiger', ATTR.DAM],
  },
  3: {
    name: '朱雀',
    quality: 7,
    icon: 'eagle_soul',
    text: '南方之灵，浴火而歌，翼展如云霞',
    equipment: ['雀冠', '雀喙', '雀羽', '雀翎', '雀心', '火珠'],
    mansions: ['井宿', '鬼宿', '柳宿', '星宿'],
    skills: [
      ['离火', 'flame', '技能伤害', ATTR.SKILL_ADD],
      ['炎翼', 'fire_wave', '命中', ATTR.HIT_RATE],
      ['燎空', 'phoenix', '攻击', ...ATTACKS],
      ['涅槃', 'revive', '生命', ATTR.HP_PER],
    ],
    blessing: ['phoenix', ATTR.CRIT_RATE],
  },
  4: {
    name: '玄武',
    quality: 7,
    icon: 'turtle_soul',
    text: '北方之灵，负甲而行，万劫不移',
    equipment: ['玄冠', '玄爪', '玄甲', '蛇牙', '玄心', '水珠'],
    mansions: ['斗宿', '牛宿', '女宿', '虚宿'],
    skills: [
      ['玄甲', 'tortoise', '伤害减免', ATTR.RES],
      ['寒潮', 'frost', '技能抗性', ATTR.SKILL_RESIST],
      ['镇岳', 'rock_wall', '双防', ATTR.DEF_P_PER, ATTR.DEF_M_PER],
      ['延年', 'heal', '生命', ATTR.HP_PER],
    ],
    blessing: ['tortoise', ATTR.RES],
  },
};

const ids = keysOf(beasts);
const beastOf = (id: number) => beasts[id] as Beast;

// ---- what they take

const SOULS = 366_000;
/** What raises equipment, levels and fate stars. */
const [STONE, INCENSE, SAND] = [366_101, 366_102, 366_103] as const;

/** Rows of the item table. */
export const beastItems: Readonly<Record<number, ItemRow>> = {
  ...keyed(
    beasts,
    ({ icon, name, quality }) => prop(`${name}精魄`, quality, icon, `集齐十枚可唤醒守护神兽${name}`),
    SOULS,
  ),
  [STONE]: prop('灵兽骨玉', 4, 'beast_bone', '用于强化守护神兽的装备'),
  [INCENSE]: prop('唤灵香', 5, 'incense', '用于提升守护神兽的等级'),
  [SAND]: prop('星宿砂', 5, 'star_fall', '用于点亮守护神兽的命宫'),
};

/** What shops sell for them. */
export const beastGoods: readonly number[] = [STONE, INCENSE, SAND, ...ids.map(id => SOULS + id)];

/** Rows of the parameters. */
export const beastParameters = {
  /** What it costs to begin anew with a piece of equipment. */
  [PARAMETER.BEAST_RESET_PRICE]: { value: [1001, 50] },
} as const satisfies Record<number, ParamRow>;

// ---- how they grow

const MOST = { level: 21, equipment: 50, fate: 20 };
const SUITS = range(1, 5).map(suit => 10 * suit);

const EQUIPMENT: readonly (readonly [icon: ItemIcon, attrs: readonly number[], worth: number])[] = [
  ['horn', [ATTR.ATT_P, ATTR.ATT_M], 10],
  ['claw', [ATTR.ATT_P, ATTR.ATT_M], 10],
  ['beast_hide', [ATTR.DEF_P], 10],
  ['beast_fang', [ATTR.DEF_M], 10],
  ['amulet', [ATTR.HP], 100],
  ['orb', [ATTR.HP], 100],
];

const FATE: readonly (readonly number[])[] = [ATTACKS, [ATTR.DEF_P_PER], [ATTR.DEF_M_PER], [ATTR.HP_PER]];

/** From the middle of the figure's ground. */
const FATE_PLACES = [
  [-150, 60],
  [150, 60],
  [-190, 230],
  [190, 230],
] as const;

/** Names of what they have become, four levels each. */
const RANKS = ['初醒', '凝形', '通灵', '化神', '归真'];
const LEVELS_OF_RANK = 4;

const PER_CENT = 100;

function levelRow(id: number, level: number): BeastLevelRow {
  const { skills, text } = beastOf(id);
  const rank = Math.max(0, Math.ceil((level - 1) / LEVELS_OF_RANK) - 1);
  const row = { title: RANKS[rank] ?? '', description: text, fateLevel: level - 1 };
  const skill = skills[(level - 2) % skills.length];
  if (level === 1 || !skill) return { ...row, cost: [], gifts: [] };
  const [name, skillIcon, raises, ...attrs] = skill;
  const percent = rank + 1;
  return {
    ...row,
    cost: [[INCENSE, 2 * level]],
    skillIcon,
    skillName: `${name}·${RANKS[rank]}`,
    skillText: `所护英雄的${raises}提升${percent}%`,
    gifts: attrs.map(attr => [attr, percent * PER_CENT]),
  };
}

function equipRow(quality: number, slot: number, level: number): BeastEquipRow {
  const [, attrs = [], worth = 0] = EQUIPMENT[slot] ?? [];
  const gains = attrs.map((attr): AttrPair => [attr, worth * quality * (level + 1)]);
  return {
    level,
    quality: 2 + Math.floor(level / 10),
    attrs: gains,
    shown: gains,
    cost: level > 0 ? [[STONE, 1 + Math.floor(level / 5)]] : [],
  };
}

const fateRow = (slot: number, level: number): BeastFateRow => ({
  quality: 2 + Math.floor(level / 4),
  shown: level,
  attrs: (FATE[slot] ?? []).map(attr => [attr, 10 * PER_CENT * level]),
  cost: level > 0 ? [[SAND, 1 + Math.floor(level / 2)]] : [],
});

const qualities = [...new Set(Object.values(beasts).map(({ quality }) => quality))];

/** Three parts make the key. */
const bySlot = <Cells>(
  groups: readonly number[],
  slots: number,
  most: number,
  row: (group: number, slot: number, level: number) => Cells,
): Record<string, Cells> =>
  Object.assign(
    {},
    ...range(0, slots - 1).map(slot =>
      Object.fromEntries(
        groups.flatMap(group =>
          range(0, most).map(level => [`${group}_${slot}_${level}`, row(group, slot, level)]),
        ),
      ),
    ),
  );

// ---- battles between players

/** Target of the buffs of beasts and pets: all heroes who are with them. */
const WHOLE_SIDE = 100;

const blessing = (id: number, rank: number) => 2900 + 10 * id + rank;

/** Rows of the buffs. */
export const beastBuffs: Readonly<Record<number, BuffRow>> = Object.fromEntries(
  ids.flatMap(id =>
    RANKS.map((rank, i): [number, BuffRow] => {
      const { blessing: its, name } = beastOf(id);
      const [icon, attr] = its;
      return [
        blessing(id, i),
        {
          name: `${name}庇佑`,
          description: `${rank}的${name}庇佑全队`,
          icon,
          param: [[attr, 2 * PER_CENT * (i + 1)]],
          target: WHOLE_SIDE,
          time: -1,
          rate: BattleConst.RATE_BASE,
        },
      ];
    }),
  ),
);

export const tables = {
  GUARD_MONSTER_FIG: keyed(
    beasts,
    ({ equipment, icon, mansions, name, quality }, id): BeastRow => ({
      name,
      quality,
      icon,
      model: 56_000 + id,
      cost: [[SOULS + id, 10]],
      attrs: allRound(20 * quality),
      equipIcons: EQUIPMENT.map(([its]) => its),
      equipNames: equipment,
      fateNames: mansions,
      fatePlaces: FATE_PLACES,
    }),
  ),
  GUARD_MONSTER_SKILL_FIG: byLevel(ids, range(1, MOST.level), levelRow),
  GUARD_MONSTER_EQUIP_FIG: bySlot(qualities, EQUIPMENT.length, MOST.equipment, equipRow),
  GUARD_MONSTER_CONSTELLATION_FIG: bySlot(ids, FATE.length, MOST.fate, (_, slot, level) =>
    fateRow(slot, level),
  ),
  GUARD_MONSTER_EQUIP_SUIT_FIG: Object.fromEntries(
    qualities.flatMap((quality, group) =>
      SUITS.map((level, i): [number, BeastSuitRow] => {
        const own = allRound(15 * quality);
        return [
          group * SUITS.length + i + 1,
          { quality, level, attrs: own, allAttrs: times(own, i + 1), count: EQUIPMENT.length },
        ];
      }),
    ),
  ),
  MYTHICAL_MONSTER_LVUP_FIG: byLevel(ids, range(1, MOST.level), (id, level) => ({
    buffs: [[blessing(id, Math.max(0, Math.ceil((level - 1) / LEVELS_OF_RANK) - 1))]],
  })),
} satisfies TableData;
