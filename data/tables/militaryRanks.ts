/** Ranks that the sky arena gives, the lowest first. */
import { numbered } from './Rows.ts';
import type { Row, TableData } from './Tables.ts';

interface MilitaryRankRow extends Row {
  name: string;
}

declare module './Tables.ts' {
  interface Tables {
    ARENA_FIG: MilitaryRankRow;
  }
}

/**
 * The order is the ranking: `numbered` keys rows by place, so a name inserted midway shifts the id
 * of each rank after it.
 */
const NAMES = [
  '散修',
  '游侠',
  '剑客',
  '剑师',
  '剑宗',
  '剑尊',
  '真人',
  '真君',
  '天师',
  '天尊',
  '仙王',
  '仙帝',
];

export const tables = { ARENA_FIG: numbered(NAMES.map(name => ({ name }))) } satisfies TableData;
