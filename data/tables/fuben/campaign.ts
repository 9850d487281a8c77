/** The stages of the campaign: where they lie, who waits there and what winning brings. */
import { BOUND_JADE, COIN, DEW, HERO_EXP } from '#data/const/items';
import { equipmentId } from '../hero/gear.ts';
import { treasuresAt } from '../hero/Treasures.ts';
import { tables as levels } from '../main/levels.ts';
import { numbered, range } from '../Rows.ts';
import type { ItemCount, TableData } from '../Tables.ts';

/** The colour that the ground and all that grows there take, and that of the haze above, with how much of it there is. */
export type Light = readonly [colour: number, haze: number, share: number];

declare module '../Tables.ts' {
  interface Tables {
    CAMPAIGN_FIG: StageRow;
  }
  interface StageRow extends Row {
    /** Where the heroes fight. */
    place: string;
    light: Light;
    /** So many fights on the way before the boss can be challenged. */
    needed: number;
    /** Rows of the monster groups, one for each wave of the boss. */
    bossGroups: readonly number[];
    /** For the first victory over the boss. */
    rewards: readonly ItemCount[];
    /** Of the player. */
    exp: number;
    /** What the heroes earn in a minute on their way. */
    idleItems: readonly ItemCount[];
    /** Likewise, once the garden is open. */
    idleExtra?: ItemCount;
    /** Lines of the story before the boss and after it. */
    story?: number;
    storyAfter?: number;
    /** Beyond the cap: players come here once they have gone on an expedition. */
    expedition?: true;
  }
}

/** In which the same country looks like another one: in autumn, in the mist, by night. */
const LIGHT = {
  DAY: [0xffffff, 0xffffff, 0],
  GOLD: [0xffe0b0, 0xe8c888, 0.36],
  EMBER: [0xffa888, 0xb04428, 0.26],
  JADE: [0xb8f0c0, 0x50c890, 0.15],
  MIST: [0xd8e6ea, 0xd8e4e0, 0.36],
  DUSK: [0xe0b0e0, 0xa05a90, 0.25],
  ICE: [0xc0dcff, 0xdceefc, 0.4],
  MOON: [0x8890cc, 0x182450, 0.2],
  AUTUMN: [0xffc890, 0xe08a30, 0.28],
} as const satisfies Record<string, Light>;

const PLACES: readonly (readonly [name: string, light: Light])[] = [
  ['青石镇', LIGHT.DAY],
  ['落霞坡', LIGHT.AUTUMN],
  ['听松涧', LIGHT.MIST],
  ['白鹭洲', LIGHT.DAY],
  ['蓬莱渡口', LIGHT.GOLD],
  ['云梦泽', LIGHT.DUSK],
  ['赤焰谷', LIGHT.EMBER],
  ['寒星湖', LIGHT.ICE],
  ['万竹林', LIGHT.JADE],
  ['鸣沙山', LIGHT.GOLD],
  ['流云栈道', LIGHT.MIST],
  ['幽冥古道', LIGHT.MOON],
  ['天机阁', LIGHT.DUSK],
  ['玉虚峰', LIGHT.ICE],
  ['忘川河畔', LIGHT.MOON],
  ['不周山', LIGHT.AUTUMN],
  ['瑶池', LIGHT.JADE],
  ['归墟', LIGHT.MOON],
  ['南天门', LIGHT.GOLD],
  ['凌霄宝殿', LIGHT.DAY],
  ['碎星滩', LIGHT.DUSK],
  ['龙骨荒原', LIGHT.GOLD],
  ['焚风谷', LIGHT.EMBER],
  ['沉星海', LIGHT.MOON],
  ['暮雨泽', LIGHT.DUSK],
  ['沉冰渊', LIGHT.ICE],
  ['万妖岭', LIGHT.JADE],
  ['碧落川', LIGHT.MIST],
  ['无回峡', LIGHT.MOON],
  ['流沙古城', LIGHT.GOLD],
  ['镇魔石林', LIGHT.MOON],
  ['紫霄云海', LIGHT.DUSK],
  ['倒悬山', LIGHT.MIST],
  ['日落崖', LIGHT.AUTUMN],
  ['月影湖', LIGHT.MOON],
  ['风吼关', LIGHT.GOLD],
  ['坠星原', LIGHT.ICE],
  ['混元谷', LIGHT.JADE],
  ['大荒尽头', LIGHT.EMBER],
  ['鸿蒙之门', LIGHT.DAY],
];
const STAGES_OF_PLACE = 30;
/** Counted from 0. */
export const placeOf = (stage: number): number => Math.floor((stage - 1) / STAGES_OF_PLACE);
/** Whoever comes to it has won the campaign: nobody fights for it. */
export const LAST_STAGE = STAGES_OF_PLACE * PLACES.length;
/** Up to here the server does not hear of fights on the way. */
const LAST_EASY_STAGE = 10;

/** The leaders of the monsters take turns; their companies grow with every sixtieth stage, until they are complete. */
const LEADERS = 6;
const STAGES_OF_SIZE = 60;
const SIZES = 10;
const groupAt = (stage: number) =>
  1 + LEADERS * Math.min(SIZES - 1, Math.floor((stage - 1) / STAGES_OF_SIZE)) + ((stage - 1) % LEADERS);

/** The level that players have when they come to the stage; a little more than three stages make one. */
const levelAt = (stage: number) => 1 + 0.3 * (stage - 1);

/** Until here one system after the other makes heroes stronger. */
const STEEP_STAGES = 90;
/** From here on, those who accompany heroes do so as well: the pet, beasts, totems, relics and true forms. */
const FIRST_COMPANIONS = 160;
/** And from here on, nothing new comes, but all that is there goes on growing. */
const ALL_COMPLETE = 280;

/**
 * How much stronger than at the first stage whoever waits there is. It grows with all that heroes gain by then: faster and
 * faster while there is much that is new to grow with, and then slowly less, without a bend at which players would pile up.
 */
export function monsterStrengthAt(stage: number): number {
  const way = stage - 1;
  const steep = Math.min(way, STEEP_STAGES);
  const accompanied = Math.max(0, stage - FIRST_COMPANIONS);
  const complete = Math.max(0, stage - ALL_COMPLETE);
  return (
    1 +
    0.05 * steep +
    0.0014 * steep ** 2.5 +
    4.1 * (way - steep) ** 0.95 +
    0.42 * accompanied ** 1.2 +
    complete ** 1.27
  );
}

/**
 * Until here, every other stage lets the heroes learn more on their way, so that the first night brings several levels. Later the
 * levels of the player count for far more.
 */
const FIRST_ROAD = 12;

/** Here the known world ends. Nobody fights for this stage: whoever comes to it goes on an expedition. */
export const STAGE_CAP = 450;

/** Who comes here has a garden as a rule. */
const FIRST_GARDEN_STAGE = 150;
/** The last level leads to no other one. */
const expOfLevel = Object.values(levels.LEVEL_EXP_FIG).flatMap(({ exp }) => (exp > 0 ? [exp] : []));

/** The player's level by the time that such pieces are found. */
export const levelOfPieces = (quality: number): number =>
  Math.floor(levelAt(BETTER_PIECES[quality - 4] ?? 1));

/** The first two heroes are dressed soon after equipment has opened; from then on, every fifth stage has a piece. */
const FIRST_PIECES = { from: 4, to: 11 };
const PIECES_EACH = 5;
/** From these stages on, pieces are purple, orange, red and golden. What can only be done with red ones opens soon after. */
export const BETTER_PIECES = [120, 200, 270, 380] as const;

function pieceAt(stage: number): ItemCount[] {
  const { from, to } = FIRST_PIECES;
  const isEarly = stage >= from && stage <= to;
  if (!isEarly && (stage < to || stage % PIECES_EACH !== 0)) return [];
  const number = isEarly ? stage - from : stage / PIECES_EACH;
  const quality = 3 + BETTER_PIECES.filter(from => stage >= from).length;
  return [[equipmentId(quality, 1 + (number % 4)), 1]];
}

function stageRow(stage: number, place: string, light: Light) {
  const level = Math.floor(levelAt(stage));
  const exp = Math.ceil(0.3 * (expOfLevel[level - 1] ?? expOfLevel.at(-1) ?? 0));
  const isBeyond = stage > STAGE_CAP;
  return {
    place,
    light,
    needed: stage > LAST_EASY_STAGE ? 1 : 0,
    idleItems: [
      [COIN, 40 + 4 * stage],
      [HERO_EXP, Math.ceil(exp / 60 + Math.min(stage, FIRST_ROAD) / 2)],
      ...(isBeyond ? [[BOUND_JADE, 1] as const] : []),
    ] as const,
    ...(isBeyond && { expedition: true as const }),
    ...(stage >= FIRST_GARDEN_STAGE && { idleExtra: [DEW, 1] as const }),
    bossGroups: [groupAt(stage)],
    exp,
    rewards: [
      [COIN, 500 + 50 * stage],
      [HERO_EXP, 2 * exp],
      ...pieceAt(stage),
      ...treasuresAt(stage).map(id => [id, 1] as const),
    ] as const,
  };
}

export const tables = {
  CAMPAIGN_FIG: numbered(
    PLACES.flatMap(([place, light], i) =>
      range(i * STAGES_OF_PLACE + 1, (i + 1) * STAGES_OF_PLACE).map(stage => stageRow(stage, place, light)),
    ),
  ),
} satisfies TableData;
