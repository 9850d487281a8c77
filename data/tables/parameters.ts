/** Numbers that steer the game. Each row says what its values are. */
import type { TableData } from './Tables.ts';

export const tables = {
  SYSTEM_PARAM_FIG: {
    /** How many news of the server may wait for the marquee. */
    149: { value: [10] },
    /** The item whose lack code 485 tells of. */
    350: { value: [1001] },
    /** Most stamina of the cloud dungeon, and most purchases of it a day. */
    372: { value: [100] },
    /** Price of the first such purchase in item 1001, and what each further one costs more. */
    373: { value: [50, 20] },

    /** The player's level that unlocks the spirit gathering. */
    1180: { value: [20] },
  },
} satisfies TableData;
