/** Lets the rewards of claimed rows fly into the bag, row after row, before the player is told of them. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { filled } from '#core/utils/filled';
import { UIUtil } from '#core/utils/UIUtil';
import { type DisplayNode, ease, type Group, Image, type List, type Scroller, tween } from '#engine';
import { type ItemLike, pairOf } from '../cells/ItemCell.ts';
import { endOnce } from './endOnce.ts';

/** What the cells of such lists offer; every `RewardRow` does. */
interface FlyingCell extends DisplayNode {
  playHighlight(onDone: () => void, receiver: unknown): void;
  hideHighlight(): void;
  /** Where the rewards lie, on the stage. */
  rewardOrigin(): { readonly x: number; readonly y: number };
}

interface FlightList<Row> {
  readonly list: List;
  readonly scroller: Scroller;
  /** Above the list; the icons fly in it. */
  readonly layer: Group;
  /** None for a row that was not claimed: it is passed over. */
  readonly rewardsOf: (row: Row) => readonly ItemLike[] | null;
}

/** The bag, on the stage. */
const BAG = { x: 500, y: 700 } as const;

const ICON = 80;
const ROW_GAP = 14;
const SCROLL_TIME = 150;

/** `done` mostly opens the reward window; it also runs when the player leaves before the end. */
export function flyRewards<Row>(rows: readonly Row[], place: FlightList<Row>, done: () => void): void {
  const { list, scroller, layer, rewardsOf } = place;
  const end = endOnce(layer, done);

  const flyRow = (from: number): void => {
    const index = rows.findIndex((row, i) => i >= from && rewardsOf(row));
    const row = rows[index];
    const rewards = row === undefined ? null : rewardsOf(row);
    const cell = list.cellAt(index) as unknown as FlyingCell | undefined;
    if (!rewards || !cell) {
      end();
      return;
    }
    scrollTo(scroller, cell.height, index);
    cell.playHighlight(() => {
      flyIcons(layer, cell, rewards, () => {
        cell.hideHighlight();
        flyRow(index + 1);
      });
    }, null);
  };
  flyRow(0);
}

function scrollTo({ viewport, height }: Scroller, rowHeight: number, index: number): void {
  if (!viewport) return;
  const last = Math.max(0, viewport.contentHeight - height);
  if (index === 0) viewport.scrollY = 0;
  else if (viewport.scrollY <= last) {
    const scrollY = Math.min(last, rowHeight * index + ROW_GAP * (index - 1));
    tween(viewport).to({ scrollY }, SCROLL_TIME);
  }
}

function flyIcons(layer: Group, cell: FlyingCell, rewards: readonly ItemLike[], onLast: () => void): void {
  const start = cell.rewardOrigin();
  const { x, y } = layer.fromStage(start.x, start.y);
  const bag = layer.fromStage(BAG.x, BAG.y);
  const icons = rewards.map(reward => ConfigUtil.getItem(pairOf(reward)[0])?.icon).filter(Boolean);
  if (icons.length === 0) onLast();
  icons.forEach((icon, place) => {
    const image = layer.addChild(
      filled(new Image(UIUtil.itemIconPath(icon)), { x: x + ICON * place, y, width: ICON, height: ICON }),
    );
    tween(image)
      .to({ scaleX: 1.2, scaleY: 1.2 }, 100)
      .wait(100)
      .to({ x: bag.x, y: bag.y, scaleX: 0.5, scaleY: 0.5 }, 500, ease.quadIn)
      .call(() => {
        image.removeFromParent();
        if (place === icons.length - 1) onLast();
      });
  });
}
