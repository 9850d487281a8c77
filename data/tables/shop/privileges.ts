/** What players may do more of by their privilege level. Features add columns of their own. */
import type { CarbonConst } from '#core/const/CarbonConst';
import { range } from '../Rows.ts';
import type { TableData } from '../Tables.ts';

type MaterialLimits = (typeof CarbonConst)['MATERIAL_LIMIT'];

declare module '../Tables.ts' {
  /** Keyed by privilege level, from 0. */
  interface PrivilegeRow extends Row, Record<MaterialLimits[keyof MaterialLimits], number> {
    /** Free challenges of a day, and how many more may be bought. */
    /** What it takes to have been paid in all. */
    recharged: number;
    arenaChallenges: number;
    arenaBuys: number;
    skyChallenges: number;
    warFights: number;
    warBuys: number;
  }
  interface Tables {
    PRIVILEGE_FIG: PrivilegeRow;
  }
}

const RECHARGED = [
  0, 6, 30, 100, 300, 500, 1000, 2000, 3000, 5000, 8000, 12_000, 20_000, 30_000, 50_000, 80_000,
];
const HIGHEST = RECHARGED.length - 1;

function privilegesAt(level: number) {
  const attempts = 1 + Math.floor(level / 2);
  return {
    recharged: RECHARGED[level] ?? 0,
    dailyExp: attempts,
    dailyCoin: attempts,
    dailyStep: attempts,
    dailyRefine: attempts,
    dailyStone: attempts,
    rebelTimes: 3 + Math.floor(level / 4),
    arenaChallenges: 5,
    arenaBuys: 2 * attempts,
    skyChallenges: 5 + Math.floor(level / 4),
    warFights: 5,
    warBuys: attempts,
    bossTimes: 3,
    bossBuyTimes: attempts,
    boatTimes: 2 + Math.floor(level / 6),
    boatBuyTimes: attempts,
    relicOccupations: 2 + Math.floor(level / 5),
  };
}

export const tables = {
  PRIVILEGE_FIG: Object.fromEntries(range(0, HIGHEST).map(level => [level, privilegesAt(level)])),
} satisfies TableData;
