/** The buildings of the home base as client and server count them. */
import { BuildConst, type BuildKind } from '#data/const/BuildConst';
import type { NumbersId } from '#data/tables/Parameters';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { ReadRow } from './growth/heroGrowth.ts';
import { parameter } from './parameters.ts';

const { ACADEMY, ARCHAEOLOGY, HIRE, MAIN, NONE, RES_1, RES_8, TECHNOLOGY } = BuildConst.BUILD_KIND;

const LEVEL_TABLES = {
  [MAIN]: 'DONGFU_RENMAI_FIG',
  [ACADEMY]: 'DONGFU_GONGFA_UP_FIG',
  [TECHNOLOGY]: 'DONGFU_JULINGCHI_UP_FIG',
  [ARCHAEOLOGY]: 'DONGFU_LIANGONGFANG_FIG',
  [HIRE]: 'DONGFU_ZHANZHEN_FIG',
} as const;
type Single = keyof typeof LEVEL_TABLES;

/** The eight mines are buildings like each other. */
export const MINES: readonly BuildKind[] = Object.values(BuildConst.BUILD_KIND).filter(
  kind => kind >= RES_1 && kind <= RES_8,
);
export const isMine = (kind: number): boolean => kind >= RES_1 && kind <= RES_8;

/** Those that grow. */
export const GROWING: readonly BuildKind[] = Object.values(BuildConst.BUILD_KIND).filter(
  kind => kind > NONE && kind <= RES_8,
);

/** From 1. */
const numberOf = (mine: number): number => mine - RES_1 + 1;

export const mineRow = (read: ReadRow, mine: number, level: number) =>
  read('DONGFU_YAOYUAN_FIG', `${numberOf(mine)}_${level}`);

/** What a building of the level is, and what it takes to reach the next one; nothing for a level that there is not. */
export function buildingRow(
  read: ReadRow,
  kind: number,
  level: number,
): RowOf<(typeof LEVEL_TABLES)[Single] | 'DONGFU_YAOYUAN_FIG'> | undefined {
  if (isMine(kind)) return mineRow(read, kind, level);
  const table = LEVEL_TABLES[kind as Single];
  return table && read(table, level);
}

/**
 * The parameter that unlocks each kind. Its value is a level of the player, for the formation building the last stage of
 * the campaign before it.
 */
export const UNLOCK_PARAMETERS: readonly (NumbersId | 0)[] = [
  0, 0, 10_000, 1180, 1181, 1182, 1183, 1184, 1185, 1186, 1187, 1188, 1189, 1190, 1300, 1194,
];

/** The level, or the stage, that unlocks a building which no feature opens. */
export function neededFor(read: ReadRow, kind: number): number {
  const id = UNLOCK_PARAMETERS[kind];
  return id ? (parameter(read, id)[0] ?? 0) : 0;
}

export function isUnlocked(read: ReadRow, kind: number, reached: { level: number; stage: number }): boolean {
  const needed = neededFor(read, kind);
  return kind === ARCHAEOLOGY ? reached.stage > needed : reached.level >= needed;
}

/**
 * Seconds until something of the home base is done. The second that has begun counts, so it is done within the last one;
 * the server finishes it then.
 */
export const secondsUntil = (end: number, now: number): number => Math.max(0, end - Math.ceil(now / 1000));
/** In milliseconds: the first moment at which nothing is left. */
export const momentOf = (end: number): number => (end - 1) * 1000 + 1;

/** What items that shorten the work on a building are filed under: each helps one kind, or all mines. */
const SPEED_UP_TYPES: Readonly<Record<Single, number>> = {
  [MAIN]: 4,
  [TECHNOLOGY]: 5,
  [ARCHAEOLOGY]: 6,
  [HIRE]: 7,
  [ACADEMY]: 9,
};
const MINE_SPEED_UP = 8;
/** The parameter with all these items. */
export const SPEED_UP_ITEMS = 1401;

/** By how many seconds one of the item shortens the work on a building of the kind. */
export function speedUpSeconds(read: ReadRow, item: number, kind: number): number {
  const type = isMine(kind) ? MINE_SPEED_UP : SPEED_UP_TYPES[kind as Single];
  const [itemType, seconds = 0] = read('ITEM', item)?.useValues ?? [];
  return type !== undefined && itemType === type ? seconds : 0;
}

/** The title whose owners get more out of the mines, and how many times as much. */
export const MINERS_TITLE = 10008;
const TITLE_BONUS = 1.2;

interface Mine {
  readonly type: number;
  readonly level: number;
  /** The level of the spirit gathering, which helps it. */
  readonly gathering: number;
  /** So does the miners' title. */
  readonly hasTitle: boolean;
}

/** What it brings in an hour. */
export function mineIncome(read: ReadRow, { gathering, hasTitle, level, type }: Mine): ItemCount[] {
  const gains = read('DONGFU_JULINGCHI_UP_FIG', gathering)?.values ?? [];
  return (mineRow(read, type, level)?.output ?? []).map(([item, anHour]) => {
    const percent = gains.find(([other]) => other === item)?.[1] ?? 0;
    return [item, anHour * (hasTitle ? TITLE_BONUS : 1) * (1 + percent / 100)];
  });
}
