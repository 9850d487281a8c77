/** What heroes and monsters do in their turns: a normal attack, and a skill that takes energy. */
import { BattleConst } from '#data/const/BattleConst';
import type { SkillIcon } from '../../../art/skillIcons.ts';
import { monsters } from '../fuben/monsters.ts';
import { range } from '../Rows.ts';
import type { SkillRow, TableData } from '../Tables.ts';
import { armOf } from './Arms.ts';
import { ailments, supports } from './buffs.ts';
import { godSkills } from './gods.ts';
import { attackKindOf, energySkill, heroes, normalSkill, ownFigures, type Role } from './heroes.ts';
import { relicSkills } from './relics.ts';
import { MOST_STARS, shapes, starredSkill } from './transforms.ts';

const { TARGET } = BattleConst;

/**
 * Milliseconds from the beginning of the movement until a hit counts. It is seen a quarter of a second later, and just then a weapon
 * touches, or what was thrown arrives. Great throws hold the battle meanwhile.
 */
const CAST_TIME = 200;
const GREAT_THROW = 20;
/** Fighters gain at least 50 of it in a second. */
const ENERGY = 1000;

/** How a hit looks and sounds, and what it may leave behind. */
type Force = readonly [look: string, sound: string, ailment?: keyof typeof ailments];
const forces = {
  steel: ['slash', 'slash', 'bleeding'],
  arrow: ['pierce', 'arrow', 'bleeding'],
  earth: ['smash', 'smash', 'dizziness'],
  fire: ['fire', 'fire', 'burning'],
  ice: ['ice', 'ice', 'frost'],
  thunder: ['thunder', 'thunder', 'paralysis'],
  wind: ['wind', 'wind', 'dizziness'],
  poison: ['poison', 'dark', 'poison'],
  dark: ['dark', 'dark', 'silence'],
  light: ['light', 'heal'],
} as const satisfies Record<string, Force>;

const forceOf: Partial<Record<SkillIcon, keyof typeof forces>> = {
  ...of('arrow', 'arrow_rain', 'arrow_shot', 'arrows'),
  ...of('earth', 'smash', 'boulder', 'fists', 'quake', 'rock_wall', 'roots'),
  ...of('fire', 'flame', 'fire_ball', 'phoenix', 'sun_flare', 'fox'),
  ...of('ice', 'ice_cage', 'ice_spear'),
  ...of('thunder', 'lightning', 'thunder_storm'),
  ...of('wind', 'gust', 'tornado'),
  ...of('poison', 'poison'),
  ...of('dark', 'charm', 'music', 'soul_fire', 'ghosts'),
  ...of('light', 'heal', 'bless', 'purify', 'halo', 'talisman', 'rain'),
};

function of(
  force: keyof typeof forces,
  ...icons: SkillIcon[]
): Partial<Record<SkillIcon, keyof typeof forces>> {
  return Object.fromEntries(icons.map(icon => [icon, force]));
}

interface Fighter {
  id: number;
  role: Role;
  skill: string;
  icon: SkillIcon;
}

/** Spells and arrows fly. */
const isThrown = ({ id, role, icon }: Fighter) =>
  attackKindOf(role) === 2 || forceOf[icon] === 'arrow' || armOf(id) === 'bow';

const looksOf = (icon: SkillIcon) => {
  const [effectId, sound] = forces[forceOf[icon] ?? 'steel'];
  return { effectId, sound, castTime: CAST_TIME };
};

/** A blow without a force of its own looks and sounds like that with which it is struck. */
const blowOf = (fighter: Fighter) => {
  const arm = armOf(fighter.id);
  return { effectId: arm, sound: arm, castTime: CAST_TIME };
};

function normalAttack(fighter: Fighter): SkillRow {
  const isSpell = attackKindOf(fighter.role) === 2;
  return {
    name: '普通攻击',
    icon: isSpell ? 'talisman' : 'slash',
    type: 1,
    description: '攻击一名敌人，造成{1}的伤害',
    param: [10_000],
    ...(isThrown(fighter) ? { ...looksOf(fighter.icon), missile: 1 } : blowOf(fighter)),
  };
}

/** Healing tells the share of its buff in the place of `{0}`. */
const SHARE = '，数值为攻击的{0}';
/** Damage ratio, whom it is for, its buffs, what it does, and what else. */
const energySkills = {
  guard: [16_000, TARGET.ENEMY_FRONT, supports.shield, '重击前排敌人', '，并为自己加上护盾'],
  healer: [0, TARGET.SELF_ALL, supports.healing, `为全体队友回复生命${SHARE}`, ''],
  helper: [14_000, TARGET.ENEMY_BACK, supports.encouragement, '扰乱后排敌人', '，并为一名队友回复怒气'],
  fighter: [11_000, TARGET.ENEMY_ALL, null, '攻击全体敌人', ''],
} as const;

/** What its hits leave behind. */
function ailmentOf({ icon, role }: Fighter) {
  const [, , ailment]: Force = forces[forceOf[icon] ?? 'steel'];
  return energySkills[role][0] > 0 && ailment ? ailments[ailment] : undefined;
}

function skillRow(fighter: Fighter): SkillRow {
  const { role, skill, icon } = fighter;
  const [ratio, target, support, does, also] = energySkills[role];
  const ailment = ailmentOf(fighter);
  return {
    name: skill,
    icon,
    type: 2,
    target,
    energy: ENERGY,
    description: [does, ratio > 0 ? '，造成{1}的伤害' : '', ailment?.text, also].join(''),
    param: [ratio],
    buffId: [[support?.id ?? 0, ailment?.id ?? 0].filter(Boolean)],
    ...(isThrown(fighter)
      ? { ...looksOf(icon), castTime: GREAT_THROW, missile: 1 }
      : { ...blowOf(fighter), ...(forceOf[icon] && looksOf(icon)) }),
  };
}

/** What the player's own character does in a class, without numbers: for those who choose one. */
export function classSkill(role: Role): string {
  const figure = ownFigures.find(own => own.role === role);
  const [, , , does, also] = energySkills[role];
  return [does.replace(SHARE, ''), figure && ailmentOf(figure)?.text, also].join('');
}

/** A twentieth more for every star of the shape. */
const starredSkills = shapes.flatMap(fighter =>
  range(1, MOST_STARS).map((star): [number, SkillRow] => {
    const { param, ...row } = skillRow(fighter);
    const stronger = param.map(ratio => Math.round(ratio * (1 + star / 20)));
    return [starredSkill(fighter.id, star), { ...row, param: stronger }];
  }),
);

export const tables = {
  SKILL_FIG: {
    ...Object.fromEntries(
      [...heroes, ...ownFigures, ...monsters].flatMap((fighter: Fighter) => [
        [normalSkill(fighter.id), normalAttack(fighter)],
        [energySkill(fighter.id), skillRow(fighter)],
      ]),
    ),
    ...Object.fromEntries(starredSkills),
    ...relicSkills,
    ...godSkills,
  },
} satisfies TableData;
