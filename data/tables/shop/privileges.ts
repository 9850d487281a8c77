/** What players may do more of by their privilege level. Features add columns of their own. */
import type { CarbonConst } from '#data/const/CarbonConst';
import { range } from '../Rows.ts';
import type { TableData } from '../Tables.ts';

type MaterialLimits = (typeof CarbonConst)['MATERIAL_LIMIT'];

declare module '../Tables.ts' {
  /** Keyed by privilege level, from 0. */
  interface PrivilegeRow extends Row, Record<MaterialLimits[keyof MaterialLimits], number> {
    /** What it takes to have been paid in all. */
    recharged: number;
    /** What players read of it: whatever it has more of than the level before. */
    brings: string;
    /** Free challenges of a day, and how many more may be bought. */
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
  /** They grow at the levels between, so that each brings something. */
  const fights = 1 + Math.ceil(level / 2);
  return {
    recharged: RECHARGED[level] ?? 0,
    dailyExp: attempts,
    dailyCoin: attempts,
    dailyStep: attempts,
    dailyRefine: attempts,
    dailyStone: attempts,
    rebelTimes: 3 + Math.floor(level / 4),
    arenaChallenges: 5,
    arenaBuys: 2 * fights,
    skyChallenges: 5 + Math.floor(level / 4),
    warFights: 5,
    warBuys: fights,
    bossTimes: 3,
    bossBuyTimes: attempts,
    boatTimes: 2 + Math.floor(level / 6),
    boatBuyTimes: attempts,
    relicOccupations: 2 + Math.floor(level / 5),
  };
}

type Count = Exclude<keyof ReturnType<typeof privilegesAt>, 'recharged'>;
/** The five daily dungeons grow together. */
const FOR_SALE: Partial<Record<Count, string>> = {
  dailyExp: '日常副本',
  arenaBuys: '竞技场',
  warBuys: '上古战场',
  bossBuyTimes: '世界首领',
  boatBuyTimes: '云舟',
};
const FREE: Partial<Record<Count, string>> = {
  skyChallenges: '天梯',
  rebelTimes: '讨伐叛军',
  boatTimes: '云舟',
  relicOccupations: '占领遗迹',
};

/** From here on the shop has rarer goods. */
export const BUYS_RARITIES = 3;
const OTHERS: Partial<Record<number, string>> = {
  1: '创建仙盟免仙玉',
  [BUYS_RARITIES]: '珍宝阁可购更多珍品',
};

function bringsAt(level: number): string {
  const [own, before] = [privilegesAt(level), privilegesAt(level - 1)];
  const grown = (names: Partial<Record<Count, string>>, lead: string): string[] => {
    const more = Object.entries(names).flatMap(([column, name]) => {
      const count = own[column as Count] - before[column as Count];
      return count > 0 ? `${name}${count}次` : [];
    });
    return more.length > 0 ? [`${lead}${more.join('、')}`] : [];
  };
  if (level === 0) return '';
  return [...grown(FREE, '每日增加'), ...grown(FOR_SALE, '每日可多购'), OTHERS[level] ?? []]
    .flat()
    .join('；');
}

export const tables = {
  PRIVILEGE_FIG: Object.fromEntries(
    range(0, HIGHEST).map(level => [level, { ...privilegesAt(level), brings: bringsAt(level) }]),
  ),
} satisfies TableData;
