/** The places that heroes have for souls. */
import type { TableData } from './Tables.ts';

interface SoulSlotRow {
  id?: number | string;
  /** How often the hero must have broken through. */
  breakLevel: number;
}

declare module './Tables.ts' {
  interface Tables {
    XIANHUN_POS_UNLOCK_FIG: SoulSlotRow;
  }
}

export const tables = {
  XIANHUN_POS_UNLOCK_FIG: Object.fromEntries([1, 2, 3, 4, 5, 6].map(slot => [slot, { breakLevel: slot }])),
} satisfies TableData;
