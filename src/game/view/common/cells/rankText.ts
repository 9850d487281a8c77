/** How cells of rank rewards show the rank. */
import { ArtConst } from '#data/const/ArtConst';
import type { Image, Label } from '#engine';

/** The last rank is -1 where all that follow are meant. */
export type RankRange = readonly [from: number, to: number];

const MEDAL = 'img_medal_';
const MEDAL_COUNT = 3;

export function rankText([from, to]: RankRange): string {
  if (from === to) return String(from);
  return to === -1 ? `${from}名以后` : `${from}～${to}`;
}

/** The first three ranks have medals; others none. */
export const medalImage = (rank: number): string =>
  rank >= 1 && rank <= MEDAL_COUNT ? MEDAL + rank + ArtConst.IMAGE : '';

export function showRank(cell: { medalImg: Image; rankLbl: Label }, text: string): void {
  const medal = medalImage(Number(text));
  cell.medalImg.source = medal;
  cell.rankLbl.text = medal ? '' : text;
}
