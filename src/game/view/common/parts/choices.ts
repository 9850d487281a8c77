/** Rows of things of which the player looks at one. */
import { UIUtil } from '#core/utils/UIUtil';
import { type List, stopTweens, tween } from '#engine';

/** Milliseconds. */
const CENTRING = 100;

/** Moves the row until the chosen cell stands in its middle, or as far as the row goes. */
export function centreChosen(row: List): void {
  const cell = row.cellAt(row.selectedIndex);
  if (!cell) return;
  const middle = cell.x + (cell.width - row.width) / 2;
  const scrollX = Math.max(0, Math.min(middle, row.contentWidth - row.width));
  if (scrollX === row.scrollX) return;
  stopTweens(row);
  tween(row).to({ scrollX }, CENTRING);
}

/** For `markCells`: on the corner of portraits that have their level above them. */
export const ON_PORTRAIT = 10;

/** Marks the cells behind which something could be raised. The offsets are points from their upper right corner. */
export function markCells<Item>(
  row: List<Item>,
  waits: (item: Item) => unknown,
  top?: number,
  right?: number,
): void {
  for (const [i, item] of row.items.entries()) UIUtil.setRedDot(row.cellAt(i), waits(item), top, right);
}
