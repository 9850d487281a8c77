/** Points on a bar with boxes at so many of them, on a part of a skin that is made of the shared piece `BoxBar`. */
import { Util } from '#core/utils/Util';
import { fitWidth } from '#core/utils/ui/fitWidth';
import type { CellClass, Group, Label, List, ProgressBar } from '#engine';
import type { ItemLike } from '../cells/ItemCell.ts';
import { type RewardBox, RewardBoxItemRenderer } from '../cells/RewardBoxItemRenderer.ts';

/** Of the place for the player's points, in points of the screen. */
const POINTS_WIDTH = 92;

export type BarPart = Group & {
  readonly pointsBar: ProgressBar;
  readonly boxList: List;
  readonly pointsLbl: Label;
};

export interface PointBox {
  readonly points: number;
  /** Stands below it in place of the points. */
  readonly name?: string;
  readonly rewards: readonly ItemLike[];
  readonly taken: boolean;
}

export class PointBar<Box extends PointBox = PointBox> {
  private readonly part: BarPart;
  private readonly claim: (box: Box) => void;

  /** `claim` is called with the box that was tapped, if it can be opened. Other cells than boxes take a `RewardBox` as well. */
  constructor(part: BarPart, claim: (box: Box) => void, cell: CellClass = RewardBoxItemRenderer) {
    this.part = part;
    this.claim = claim;
    part.boxList.itemRenderer = cell;
  }

  /** The boxes stand at equal distances, by rising points. `text` tells how many the player has. */
  show(points: number, boxes: readonly Box[], text = Util.formatDecimalUnits(points)): void {
    const { pointsBar, boxList, pointsLbl } = this.part;
    boxList.items = boxes.map(
      (box): RewardBox => ({
        name: box.name ?? Util.formatDecimalUnits(box.points),
        canget: points >= box.points,
        hadget: box.taken,
        reward: box.rewards,
        callback: () => this.claim(box),
      }),
    );
    boxes.forEach((_, index) => {
      const cell = boxList.cellAt(index);
      if (cell) cell.x = (boxList.width * (index + 0.5)) / boxes.length - cell.width / 2;
    });
    pointsBar.max = 1;
    pointsBar.value = shareOf(
      points,
      boxes.map(box => box.points),
    );
    pointsLbl.text = text;
    fitWidth(pointsLbl, POINTS_WIDTH);
  }
}

/** How far the bar is full: to the middle of a box when just its points are reached. */
function shareOf(points: number, steps: readonly number[]): number {
  const next = steps.findIndex(step => points < step);
  if (next < 0) return steps.length > 0 ? 1 : 0;
  const [from, to] = [steps[next - 1] ?? 0, steps[next] ?? 0];
  const within = (points - from) / (to - from);
  return next === 0 ? (within * 0.5) / steps.length : (next - 0.5 + within) / steps.length;
}
