/** The steps of the home base's spirit gathering: seven kinds, each with levels of its own. */
import { HeroConst } from '#data/const/HeroConst';
import { LEVELS as BUILDING_LEVELS } from '../build/buildings.ts';
import { byLevel, growing, range, times } from '../Rows.ts';
import type { AttrPair, ItemCount, Row, TableData } from '../Tables.ts';

interface SpiritStepRow extends Row {
  name: string;
  quality: number;
  attrs: readonly AttrPair[];
  /** Of the next level; none at the last. */
  cost: readonly ItemCount[] | undefined;
  /** The level that the spirit gathering must have for it. */
  buildingLevel: number;
}

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by kind and level. */
    DONGFU_JULINGCHI_STUDY_FIG: SpiritStepRow;
  }
}

const { ATTR } = HeroConst;

/** What a level of each kind gives. The attack of spells goes with that of blows. */
const GAINS: readonly (readonly AttrPair[])[] = [
  [
    [ATTR.ATT_P, 10],
    [ATTR.ATT_M, 10],
  ],
  [[ATTR.HP, 100]],
  [[ATTR.DEF_P, 5]],
  [[ATTR.DEF_M, 5]],
  [
    [ATTR.ATT_P_PER, 10],
    [ATTR.ATT_M_PER, 10],
  ],
  [[ATTR.HP_PER, 10]],
  [[ATTR.TENACITY, 5]],
];
const LEVELS = 50;
const LEVELS_OF_QUALITY = 10;
const LOWEST_QUALITY = 3;
const NUMERALS = ['一', '二', '三', '四', '五'];
/** Item 1022. */
const price = (level: number) => 200 * (level + 1) ** 2;

/** A new quality with every tenth level. */
const gradeOf = (level: number): number => Math.max(0, Math.ceil(level / LEVELS_OF_QUALITY) - 1);

const step = (kind: number, level: number): SpiritStepRow => ({
  name: `${NUMERALS[gradeOf(level)]}重`,
  quality: LOWEST_QUALITY + gradeOf(level),
  attrs: times(GAINS[kind - 1] ?? [], 4 * growing(level)),
  cost: level === LEVELS ? undefined : [[1022, price(level)]],
  buildingLevel: Math.min(BUILDING_LEVELS.gathering, Math.ceil((level + 1) / 2)),
});

export const tables = {
  DONGFU_JULINGCHI_STUDY_FIG: byLevel(range(1, GAINS.length), range(0, LEVELS), step),
} satisfies TableData;
