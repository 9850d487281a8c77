/** The levels of the home base's main building. */
import { numbered, range } from './Rows.ts';
import type { Row, TableData } from './Tables.ts';

interface MainBuildingRow extends Row {
  /** Names and figures of players wear its colour. */
  quality: number;
}

declare module './Tables.ts' {
  interface Tables {
    DONGFU_RENMAI_FIG: MainBuildingRow;
  }
}

const LEVELS = 50;
const LEVELS_OF_QUALITY = 10;
const LOWEST_QUALITY = 3;

export const tables = {
  DONGFU_RENMAI_FIG: numbered(
    range(0, LEVELS - 1).map(i => ({ quality: LOWEST_QUALITY + Math.floor(i / LEVELS_OF_QUALITY) })),
  ),
} satisfies TableData;
