/** What the pet gives to all heroes of the line-up. Client and server count alike. */
import type { AttrPair } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';

export interface Pet {
  readonly level: number;
  readonly star: number;
  /** What it wears; `pos` counts from 1. */
  readonly equipment: readonly { readonly pos: number; readonly level: number; readonly star: number }[];
}

export const pieceLevelRow = (read: ReadRow, level: number, pos: number) =>
  read('MAID_EQUIPSTRENGTHEN_FIG', `${level}_${pos}`);
export const pieceStarRow = (read: ReadRow, star: number, pos: number) =>
  read('MAID_EQUIP_FIG', `${star}_${pos}`);

/** Of the pet itself and what it wears. */
export const petAttrs = (read: ReadRow, { level, star, equipment }: Pet): AttrPair[] => [
  ...((level > 0 && read('MAID_LEVELUP_FIG', level)?.attrs) || []),
  ...((star > 0 && read('MAID_STEPUP_FIG', star)?.attrs) || []),
  ...equipment.flatMap(({ pos, level: pieceLevel, star: pieceStar }) => [
    ...(pieceLevelRow(read, pieceLevel, pos)?.attrs ?? []),
    ...(pieceStarRow(read, pieceStar, pos)?.attrs ?? []),
  ]),
];

/** Of the table of stars; the last one lists all bonuses. */
function lastStar(read: ReadRow): number {
  let star = 0;
  while (read('MAID_STEPUP_FIG', star + 1)) star++;
  return star;
}

/** With the bonuses that its stars have brought. */
export function petGains(read: ReadRow, pet: Pet): AttrPair[] {
  const bonuses = read('MAID_STEPUP_FIG', lastStar(read))?.bonuses ?? [];
  const reached = Array.from(
    { length: pet.star + 1 },
    (_, star) => read('MAID_STEPUP_FIG', star)?.bonus ?? 0,
  );
  return [...petAttrs(read, pet), ...reached.flatMap(bonus => bonuses[bonus - 1] ?? [])];
}
