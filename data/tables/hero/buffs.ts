/** What skills do to those who fight. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { SkillIcon } from '../../../art/skillIcons.ts';
import { rogueBuffs } from '../fuben/rogue.ts';
import { together } from '../Rows.ts';
import type { BuffRow, TableData } from '../Tables.ts';
import { beastBuffs } from './beasts.ts';
import { talismanSkills } from './charms.ts';
import { godBuffs } from './gods.ts';
import { talentBuffs } from './passives.ts';
import { petBuffs } from './pet.ts';
import { totemBuffs } from './totems.ts';

declare module '../Tables.ts' {
  interface BuffRow {
    icon?: SkillIcon;
    /** Seconds: 0 works at once, -1 and 99999 last as long as the battle. */
    time?: number;
    /** It takes hold while the share of this attribute that is left is at most so many ten-thousandths. */
    cond?: readonly [attr: number, share: number];
    /** Chance in ten-thousandths. */
    rate?: number;
    /** Most of them on one fighter; when empty, a new one renews the other. */
    maxStack?: number;
    /** It ends so many rounds later. */
    rounds?: number;
    /** Whom it is for, one of `BattleConst.TARGET`. */
    target?: number;
    targetCount?: number;
    range?: number;
    /** Shows a clock. */
    showTimer?: 0 | 1;
  }
}

const { BUFF, TARGET, RATE_BASE } = BattleConst;

interface NamedBuff extends Omit<BuffRow, 'id'> {
  id: number;
  name: string;
  /** How skills tell of it. */
  text: string;
}

/** Seconds that a round takes as long as nobody has fallen: whoever is held for so long misses a turn, whenever it has begun. */
const ROUND = 10;
const ONE_TURN = { time: ROUND, rate: 2500 };
const SECONDS = { time: 6, rate: 5000, showTimer: 1 } as const;

/** What the forces of skills leave behind; they come with the hits. */
export const ailments = {
  dizziness: {
    id: 101,
    name: '眩晕',
    description: '头晕目眩，无法行动',
    icon: 'stun',
    param: [[BUFF.DIZZINES]],
    text: '，有25%的概率使其眩晕',
    ...ONE_TURN,
  },
  paralysis: {
    id: 102,
    name: '麻痹',
    description: '四肢麻木，无法行动',
    icon: 'lightning',
    param: [[BUFF.PARALYSIS]],
    text: '，有25%的概率使其麻痹',
    ...ONE_TURN,
  },
  frost: {
    id: 103,
    name: '冰冻',
    description: '被寒冰封住，无法行动',
    icon: 'frost',
    param: [[BUFF.FROZEN]],
    text: '，有25%的概率使其冰冻',
    ...ONE_TURN,
  },
  silence: {
    id: 104,
    name: '沉默',
    description: '无法施放怒气技能',
    icon: 'silence',
    param: [[BUFF.SILENCE]],
    text: '，有25%的概率使其沉默',
    ...ONE_TURN,
  },
  bleeding: {
    id: 105,
    name: '流血',
    description: '伤口不断流血，持续损失生命',
    icon: 'bleed',
    param: [[BUFF.BLEED, 800]],
    text: '，有50%的概率使其流血',
    ...SECONDS,
  },
  burning: {
    id: 106,
    name: '灼烧',
    description: '烈火焚身，持续损失生命',
    icon: 'flame',
    param: [[BUFF.FIRING, 800]],
    text: '，有50%的概率使其灼烧',
    ...SECONDS,
  },
  poison: {
    id: 107,
    name: '中毒',
    description: '毒素入体，持续损失生命',
    icon: 'poison',
    param: [[BUFF.POISONING, 800]],
    text: '，有50%的概率使其中毒',
    ...SECONDS,
  },
} as const satisfies Record<string, NamedBuff>;

const CERTAIN = RATE_BASE;

/** What skills do for their own side. */
export const supports = {
  shield: {
    id: 111,
    name: '护盾',
    description: '护盾替自身抵挡伤害',
    icon: 'shield',
    param: [[BUFF.DUN_MAXHP, 1200]],
    target: TARGET.SELF,
    time: 15,
    rate: CERTAIN,
    showTimer: 1,
  },
  healing: { id: 112, name: '治疗', icon: 'heal', param: [[BUFF.ADD_HP_NOW, 9000]], rate: CERTAIN },
  encouragement: {
    id: 113,
    name: '怒气',
    icon: 'energy',
    param: [[BUFF.ENERGY_NOW, 150]],
    target: TARGET.SELF_RANDOM,
    targetCount: 1,
    rate: CERTAIN,
  },
} as const satisfies Record<string, Omit<NamedBuff, 'text'>>;

/** From this round on, the battlefield gives both sides more of it with each one. */
export const FURIOUS_ROUND = 4;
export const fury = {
  id: 121,
  name: '战意',
  description: '战意渐浓，造成的伤害每回合提高100%',
  icon: 'flame',
  param: [[HeroConst.ATTR.DAM, RATE_BASE]],
  target: 34,
  time: -1,
  rate: CERTAIN,
  maxStack: 20,
} as const;

const rowsOf = (buffs: Record<string, { id: number } & Omit<BuffRow, 'id'>>) =>
  Object.fromEntries(Object.values(buffs).map(({ id, ...row }) => [id, row]));

export const tables = {
  BUFF_FIG: together<Omit<BuffRow, 'id'>>(
    talismanSkills,
    rowsOf(ailments),
    rowsOf({ ...supports, fury }),
    talentBuffs,
    godBuffs,
    beastBuffs,
    petBuffs,
    totemBuffs,
    rogueBuffs,
  ),
} satisfies TableData;
