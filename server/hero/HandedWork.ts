/** What becomes of the work on a thing whose place another one takes. */
import { handOver } from '#rules/growth/handOver';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { type Piece, pieceRecord } from '../shop/BagChange.ts';
import { readRow } from '../world/TableRows.ts';

const thingOf = (piece: Piece) => ({ itemId: piece.itemId, info: pieceRecord(piece).equipInfo });

/** Gives back what was paid and buys no further step. */
export function handOn(from: Piece, to: Piece): readonly ItemCount[] {
  const handed = handOver(readRow, thingOf(from), thingOf(to));
  Object.assign(from.info, handed.from);
  Object.assign(to.info, handed.to);
  return handed.left;
}
