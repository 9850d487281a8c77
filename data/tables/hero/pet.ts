/** The pet: how it and what it wears grow, and what altar, fountain, guardian, tree and grass of its garden bring. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { BOUND_JADE, GREAT_STAR_STONE, RECRUIT_TICKET } from '#data/const/items';
import { JumpConst } from '#data/const/JumpConst';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import {
  allRound,
  byLevel,
  growing,
  journeyCoins,
  journeyInsight,
  numbered,
  prop,
  range,
  times,
} from '../Rows.ts';
import type { AttrPair, BuffRow, ItemCount, ItemRow, Row, TableData } from '../Tables.ts';

const { ATTR } = HeroConst;

/** Keyed by level or star, from 0. What it takes is the price of the next one; there is none at the end. */
interface PetStepRow extends Row {
  cost: readonly ItemCount[] | undefined;
  attrs: readonly AttrPair[];
}

interface PetStarRow extends PetStepRow {
  quality: number;
  /** Number of the bonus that comes with the star, from 1; 0 for none. */
  bonus: number;
  /** The star of the next bonus; 0 when there is none ahead. */
  nextBonus: number;
  /** All bonuses by number; only the last star has them. */
  bonuses?: readonly (readonly AttrPair[])[];
}

interface PetPieceRow extends PetStepRow {
  /** A row of `DIALOG`. */
  nameId: number;
  quality: number;
  /** The level of the next quality; 0 when there is none ahead. */
  nextQuality: number;
}

interface PickupRow extends Row {
  icon: ItemIcon;
  /** Rows of `MAID_REWARD_FIG`, one of which it brings. */
  rewards: readonly number[];
}

declare module '../Tables.ts' {
  interface Tables {
    MAID_LEVELUP_FIG: PetStepRow;
    MAID_STEPUP_FIG: PetStarRow;
    /** Keyed by level and piece, 1 to 4. */
    MAID_EQUIPSTRENGTHEN_FIG: PetPieceRow;
    /** Keyed by star and piece. */
    MAID_EQUIP_FIG: PetStepRow;
    /** Keyed by fountain and day. */
    MAID_GIFT_FIG: RewardRow;
    MAID_INTERACT_FIG: PickupRow;
    MAID_REWARD_FIG: RewardRow;
  }
}

/** What raises the level and the star of the pet, and of what it wears. */
export const PET_FOOD = { FRUIT: 364_001, FEATHER: 364_002, BEAD: 364_003, CHARM: 364_004 } as const;
const { BEAD, CHARM, FEATHER, FRUIT } = PET_FOOD;
/** What feeds the two fountains. */
const [MOON_PEARL, SUN_PEARL] = [202_405, 202_406] as const;

const { PET_MAIN } = JumpConst.TYPE;
const found = { sources: [PET_MAIN] };

/** Rows of the item table. */
export const petItems: Readonly<Record<number, ItemRow>> = {
  [FRUIT]: prop('朱灵果', 4, 'fruit', '灵宠最爱的果子，用于提升灵宠等级', found),
  [FEATHER]: prop('九色翎', 5, 'phoenix_feather', '凝着九色霞光的翎羽，用于灵宠升星', found),
  [BEAD]: prop('祭灵珠', 4, 'amulet', '供上灵坛，用于提升灵饰等级', found),
  [CHARM]: prop('山君印', 5, 'seal_spirit', '供上灵坛，用于灵饰升星', found),
  [MOON_PEARL]: prop('月华珠', 5, 'pearl', '投入月泉，泉水涌流五日'),
  [SUN_PEARL]: prop('日曜珠', 6, 'sun_orb', '投入日泉，泉水涌流五日'),
};

/** What the treasury sells for it. The window of the fountains sells the first one, too. */
export const petGoods = [MOON_PEARL, SUN_PEARL, FRUIT, FEATHER, BEAD, CHARM] as const;

// ---- how it grows

const MOST = { level: 100, star: 10, pieceLevel: 100, pieceStar: 10 };
const PIECES = [1, 2, 3, 4];

/** Rows of `DIALOG`. */
const FIRST_NAME = 4201;
export const petPieceNames = Object.fromEntries(
  ['护心铃', '踏云环', '流霞辔', '凝露坠'].map((text, i) => [
    FIRST_NAME + i,
    { text, side: 1, speaker: '' } as const,
  ]),
);

const PIECE_ATTRS: readonly (readonly [share: number, ...attrs: number[]])[] = [
  [60, ATTR.HP],
  [6, ATTR.ATT_P, ATTR.ATT_M],
  [4, ATTR.DEF_P],
  [4, ATTR.DEF_M],
];
const pieceAttrs = (piece: number, steps: number): AttrPair[] => {
  const [share = 0, ...attrs] = PIECE_ATTRS[piece - 1] ?? [];
  return attrs.map(attr => [attr, share * steps]);
};

/** In ten-thousandths, with every second star. */
const BONUSES: readonly (readonly AttrPair[])[] = [
  [[ATTR.HP_PER, 200]],
  [
    [ATTR.ATT_P_PER, 200],
    [ATTR.ATT_M_PER, 200],
  ],
  [
    [ATTR.DEF_P_PER, 300],
    [ATTR.DEF_M_PER, 300],
  ],
  [[ATTR.HP_PER, 400]],
  [
    [ATTR.ATT_P_PER, 500],
    [ATTR.ATT_M_PER, 500],
  ],
];
const STARS_OF_BONUS = 2;

/** There is none at the end of the way. */
const price = (at: number, most: number, item: number, count: number): readonly ItemCount[] | undefined =>
  at < most ? [[item, count]] : undefined;

function starRow(star: number): Omit<PetStarRow, 'id'> {
  const next = star - (star % STARS_OF_BONUS) + STARS_OF_BONUS;
  return {
    cost: price(star, MOST.star, FEATHER, 10 * (star + 1)),
    attrs: allRound(25 * star),
    quality: 2 + Math.floor(star / STARS_OF_BONUS),
    bonus: star % STARS_OF_BONUS === 0 ? star / STARS_OF_BONUS : 0,
    nextBonus: next <= MOST.star ? next : 0,
    ...(star === MOST.star && { bonuses: BONUSES }),
  };
}

const LEVELS_OF_QUALITY = 20;

function pieceRow(level: number, piece: number): Omit<PetPieceRow, 'id'> {
  const next = level - (level % LEVELS_OF_QUALITY) + LEVELS_OF_QUALITY;
  return {
    cost: price(level, MOST.pieceLevel, BEAD, 2 + Math.floor(level / 5)),
    attrs: pieceAttrs(piece, level),
    nameId: FIRST_NAME + piece - 1,
    quality: 2 + Math.floor(level / LEVELS_OF_QUALITY),
    nextQuality: next <= MOST.pieceLevel ? next : 0,
  };
}

const byNumber = <Cells>(most: number, row: (at: number) => Cells): Record<number, Cells> =>
  Object.fromEntries(range(0, most).map(at => [at, row(at)]));

// ---- what it does in battles

/** For all heroes of its side. */
const OWN_SIDE = 100;
const FIRST_BLESSING = 3000;

/** By its star, from the first on. */
export const petBlessing = (star: number): number => FIRST_BLESSING + star;

/** Rows of the buffs. */
export const petBuffs: Readonly<Record<number, BuffRow>> = Object.fromEntries(
  range(1, MOST.star).map((star): [number, BuffRow] => [
    petBlessing(star),
    {
      name: '灵鹿赐福',
      description: '灵鹿降下的护盾，替自身抵挡伤害',
      icon: 'shield',
      param: [[BattleConst.BUFF.DUN_MAXHP, 300 + 100 * star]],
      target: OWN_SIDE,
      time: 15,
      rate: BattleConst.RATE_BASE,
      showTimer: 1,
    },
  ]),
);

// ---- what the garden brings

const rounds: readonly (readonly (readonly ItemCount[])[])[] = [
  [
    [[FRUIT, 20]],
    [[BEAD, 15]],
    [[FRUIT, 20], journeyCoins(90)],
    [[BEAD, 20]],
    [
      [FEATHER, 8],
      [RECRUIT_TICKET, 2],
    ],
  ],
  [
    [[FEATHER, 10]],
    [[CHARM, 10]],
    [
      [FEATHER, 10],
      [BOUND_JADE, 100],
    ],
    [[CHARM, 15]],
    [
      [FEATHER, 20],
      [GREAT_STAR_STONE, 1],
    ],
  ],
];

/** All are worth about the same, since the player's own game says which of them lie there. */
const pickups: readonly (readonly [icon: ItemIcon, ...rewards: (readonly ItemCount[])[]])[] = [
  ['fruit', [[FRUIT, 5]], [[FRUIT, 6]]],
  ['mushroom', [[FRUIT, 5]], [journeyCoins(45)]],
  ['herb', [[BEAD, 5]], [journeyInsight(90)]],
  ['wake_lotus', [[BEAD, 5]], [[FRUIT, 6]]],
  ['phoenix_feather', [[FEATHER, 2]], [[FRUIT, 5]]],
  ['pearl', [[CHARM, 2]], [[BEAD, 5]]],
  ['beast_egg', [[FEATHER, 2]], [journeyCoins(45)]],
  ['gift', [[BOUND_JADE, 20]], [journeyCoins(45)]],
];
const finds = pickups.flatMap(([, ...rewards], i) => rewards.map(reward => ({ pickup: i, reward })));

export const tables = {
  MAID_LEVELUP_FIG: byNumber(MOST.level, level => ({
    cost: price(level, MOST.level, FRUIT, 5 + level),
    attrs: times(allRound(4), growing(level)),
  })),
  MAID_STEPUP_FIG: byNumber(MOST.star, starRow),
  MAID_EQUIPSTRENGTHEN_FIG: byLevel(range(0, MOST.pieceLevel), PIECES, pieceRow),
  MAID_EQUIP_FIG: byLevel(range(0, MOST.pieceStar), PIECES, (star, piece) => ({
    cost: price(star, MOST.pieceStar, CHARM, 5 * (star + 1)),
    attrs: pieceAttrs(piece, 10 * star),
  })),
  MAID_GIFT_FIG: byLevel([1, 2], range(1, 5), (fountain, day) => ({
    rewards: rounds[fountain - 1]?.[day - 1] ?? [],
  })),
  MAID_INTERACT_FIG: numbered(
    pickups.map(([icon], i) => ({
      icon,
      rewards: finds.flatMap(({ pickup }, row) => (pickup === i ? row + 1 : [])),
    })),
  ),
  MAID_REWARD_FIG: numbered(finds.map(({ reward: rewards }) => ({ rewards }))),
} satisfies TableData;
