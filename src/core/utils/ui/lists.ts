/** Brings list entries into sight. */
import { clock, type DisplayNode, ease, Group, type List, Scroller, stopTweens, tween } from '#engine';

/** The list may stand in a group that is scrolled with it. */
function scrollerOf({ parent }: List): Scroller | null {
  if (parent instanceof Scroller) return parent;
  return parent?.parent instanceof Scroller ? parent.parent : null;
}

interface SlideIn {
  readonly fromX?: number;
  readonly fromY?: number;
  /** So many milliseconds more for each entry than for the one before; the first takes as many unless told otherwise. */
  readonly step?: number;
  readonly first?: number;
  /** Then each entry takes so long, and sets out one step after the one before. */
  readonly time?: number;
  /** They can be made out from the start. */
  readonly isHazy?: boolean;
}

/** How far those can be seen. */
const HAZE = 0.2;

export const lists = {
  /**
   * Scrolls so that the entry comes first, or as far as the content goes. Direction 0 is across, any other down. The
   * gap is that between entries; the offset leaves so many points more room above the entry.
   */
  scrollToIndex(list: List, index: number, direction = 0, gap = 0, offset = 0): void {
    const entry = list.childAt(1);
    if (!entry) return;
    scrollerOf(list)?.scrollTo(
      direction === 0 ? { x: (entry.width + gap) * index } : { y: (entry.height + gap) * index - offset },
    );
  },

  /** Likewise down, with `above` so many points of room. */
  scrollDownTo(list: List, index: number, gap = 0, above = 0): void {
    lists.scrollToIndex(list, index, 1, gap, above);
  },

  /** Scrolls whatever holds the node just so far that all of it shows; `covered` points lie under bars above and below. */
  bringIntoSight(node: DisplayNode, covered = 0): void {
    node
      .lineage()
      .find(one => one instanceof Scroller)
      ?.bringIntoSight(node, 0, covered);
  },

  /** `slideIn` for those who work on the game elsewhere, and know the places. */
  listSlideIn(list: List, on = true, fromX = 720, fromY = 0, step = 80): void {
    if (on) lists.slideIn(list, { fromX, fromY, step });
  },

  /** The entries slide to their places one after another. */
  slideIn(
    list: List,
    { first, fromX = 720, fromY = 0, isHazy = false, step = 80, time }: SlideIn = {},
  ): void {
    if (!list.parent) return;
    list.visible = false;
    list.scrollY = 0;
    const slide = () => {
      list.visible = true;
      if (list.parent) stopTweens(list.parent);
      list.children.forEach((cell, i) => {
        if (!(cell instanceof Group)) return;
        // The cell keeps its place in the list, only what it holds moves.
        stopTweens(cell);
        cell.scrollX = -fromX;
        cell.scrollY = -fromY;
        cell.alpha = isHazy ? HAZE : 0;
        tween(cell)
          .wait(time === undefined ? 0 : i * step)
          .to({ scrollX: 0, scrollY: 0, alpha: 1 }, time ?? (first ?? step) + i * step, ease.quadOut);
      });
    };
    // Windows fill their lists in the next frame at the latest.
    clock.later(() => clock.later(slide));
  },

  /** How much of it shows at once, in its own points. */
  visibleHeight: (node: DisplayNode | null | undefined): number => node?.height ?? 0,
};
