/** The steps of the home base's spirit gathering: seven kinds, each with levels of its own. */
import { byLevel, range } from './Rows.ts';
import type { ItemCount, Row, TableData } from './Tables.ts';

interface SpiritStepRow extends Row {
  /** Of the next level; empty at the last. */
  cost: readonly ItemCount[];
  /** The level that the spirit gathering must have for it. */
  buildingLevel: number;
}

declare module './Tables.ts' {
  interface Tables {
    /** Keyed by kind and level. */
    DONGFU_JULINGCHI_STUDY_FIG: SpiritStepRow;
  }
}

const KINDS = 7;
const LEVELS = 50;
/** Item 1022. */
const price = (level: number) => 200 * (level + 1) ** 2;

const step = (level: number): SpiritStepRow => ({
  cost: level === LEVELS ? [] : [[1022, price(level)]],
  buildingLevel: Math.ceil((level + 1) / 2),
});

export const tables = {
  DONGFU_JULINGCHI_STUDY_FIG: byLevel(range(1, KINDS), range(0, LEVELS), (_, level) => step(level)),
} satisfies TableData;
