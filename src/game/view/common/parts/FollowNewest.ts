/** Keeps what a scroller shows at its newest entry, at the end, unless the reader has scrolled up. */
import type { Scroller } from '#engine';

/** Readers who are so many points from the end are at the end. */
const NEAR = 24;

export class FollowNewest {
  private readonly scroller: Scroller;
  private follows = true;

  constructor(scroller: Scroller) {
    this.scroller = scroller;
    scroller.on('resize', this.onResize, this);
    scroller.on('scroll', this.onScroll, this);
  }

  /** Also for a reader who has scrolled up. */
  showNewest(): void {
    this.follows = true;
    this.onResize();
  }

  private get end(): number {
    const { height, viewport } = this.scroller;
    return Math.max(0, (viewport?.contentHeight ?? 0) - height);
  }

  private onResize(): void {
    const { viewport } = this.scroller;
    if (viewport && this.follows) viewport.scrollY = this.end;
  }

  private onScroll(): void {
    this.follows = (this.scroller.viewport?.scrollY ?? 0) >= this.end - NEAR;
  }
}
