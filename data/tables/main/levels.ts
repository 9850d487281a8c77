/** Levels of players and heroes: what they take, and what each realm of them gives. */
import type { GameConst } from '#data/const/GameConst';
import { HeroConst } from '#data/const/HeroConst';
import { storiesOf } from '../arena/LevelStories.ts';
import { numbered, range } from '../Rows.ts';
import type { AttrPair, LevelRow, TableData } from '../Tables.ts';

type QualityKey = (typeof GameConst.QUALITY_KEY)[number];
/** Of item 1004, what a hero of each quality pays for the next level. */
type HeroCosts = { readonly [Column in `${QualityKey}Cost`]?: number };

declare module '../Tables.ts' {
  interface LevelRow extends HeroCosts {
    /** The colour in which its name stands beside people. */
    quality: number;
    /** Chance in per cent that a hero reaches the next level; a failure raises it by `rateGain`. */
    baseRate: number;
    rateGain: number;
    /** One of them raises the chance by 5. */
    rateItem: number;
    /** What heroes of this level have from all realms that they have left behind. */
    levelBonus?: readonly AttrPair[];
  }
}

const { ATTR } = HeroConst;

const REALMS = 10;
const LEVELS_OF_REALM = 30;
const BEST_QUALITY = 7;
const MAX_LEVEL = REALMS * LEVELS_OF_REALM;

/** From 0. */
const realmOf = (level: number): number => Math.floor((level - 1) / LEVELS_OF_REALM);

const PROMOTION_ORDER = 200_801;
const BOOSTS = [ATTR.ATT_P_PER, ATTR.ATT_M_PER, ATTR.HP_PER];

/** In ten-thousandths: what a realm gives as it begins, and each of its levels for every realm left behind. */
const [A_REALM, A_LEVEL] = [200, 4];

/** Levels take more and more, so they also give more: whoever comes to the later ones feels them again. */
function bonusAt(level: number): number {
  const realm = realmOf(level);
  const complete = (LEVELS_OF_REALM * realm * (realm - 1)) / 2;
  return A_REALM * realm + A_LEVEL * (complete + realm * (level - 1 - LEVELS_OF_REALM * realm));
}

const round = (value: number) => Math.round(value / 10) * 10;

function heroCosts(level: number): HeroCosts {
  const cost = 30 + 0.8 * level ** 2.4;
  return {
    blueCost: round(cost),
    purpleCost: round(1.2 * cost),
    orangeCost: round(1.5 * cost),
    redCost: round(2 * cost),
    goldCost: round(3 * cost),
  };
}

function levelRow(level: number): LevelRow {
  const realm = realmOf(level);
  const name = `${level}级`;
  const isLast = level === MAX_LEVEL;
  // The way into the next realm is the hard one.
  const isTribulation = level % LEVELS_OF_REALM === 0 && !isLast;
  return {
    exp: isLast ? 0 : round(50 + 12 * level ** 1.9),
    levelName1: name,
    levelName2: name,
    quality: Math.min(BEST_QUALITY, realm + 1),
    ...storiesOf(level),
    ...(!isLast && heroCosts(level)),
    baseRate: isTribulation ? 90 - 5 * realm : 100,
    rateGain: isTribulation ? 5 : 0,
    rateItem: PROMOTION_ORDER,
    ...(realm > 0 && { levelBonus: BOOSTS.map((attr): AttrPair => [attr, bonusAt(level)]) }),
  };
}

/** The first level of each realm but the lowest. */
export const REALM_LEVELS = range(1, REALMS - 1).map(realm => realm * LEVELS_OF_REALM + 1);

export const tables = {
  LEVEL_EXP_FIG: numbered(range(1, MAX_LEVEL).map(levelRow)),
} satisfies TableData;
