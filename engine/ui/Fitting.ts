/** A group that is only as high as what it holds asks for, and at most as high as its parent. */
import { spansY } from '../display/Constraints.ts';
import { clamp, type DisplayNode } from '../display/DisplayNode.ts';
import { Group } from '../display/Group.ts';
import { Scroller } from './Scroller.ts';
import { TabBar } from './TabBar.ts';

/** Frames on the stage in which the first records come. After them it only grows: nothing slips from under the finger. */
const FIRST = 36;
/** With tabs, whose pages differ, it is at least this share of its usual height. */
const WITH_TABS = 0.6;
/** Points that stay between what hangs on the upper edge and what stands on the lower one. */
const GAP = 30;

/** What keeps its size: `pull` is the part of a point that it comes up when the lower edge comes up by one. */
interface Rigid {
  readonly left: number;
  readonly right: number;
  readonly top: number;
  readonly end: number;
  readonly pull: number;
}

/**
 * It is laid out as high as its parent, and then gives up the room that nobody needs: below the content of scrollers
 * that are pinned to top and bottom, and between parts that hang on different edges. It stands in the middle, unless
 * `centerY` is taken from it, and what makes it higher later on is added below.
 */
export class Fitting extends Group {
  /** The most that it takes of a higher parent, unless something in it scrolls that then shows more. */
  usualHeight = Infinity;

  private frames = 0;

  constructor() {
    super();
    this.percentHeight = 100;
    this.centerY = 0;
    this.on('added', this.begin, this);
  }

  /** Its height hangs on all that it holds. */
  protected override awaitLayout(): void {
    this.sizeChanged();
  }

  override findPlace(): void {
    super.findPlace();
    if (this.needsLayout) this.layOut();
  }

  override layOut(): void {
    super.layOut();
    const room = this.parent?.settled.height;
    if (!this.stage || !room) return;
    const { height } = this.settled;
    const usual = Math.min(room, this.usualHeight);
    const least = Math.max(this.minHeight, hasTabs(this) ? usual * WITH_TABS : 0);
    const most = clamp(height - spareToScroll(this), usual, room);
    const needed = Math.ceil(clamp(height - spareIn(this), least, most));
    if (this.frames < FIRST) this.height = needed;
    else if (needed > height) this.extend(needed, room);
  }

  private extend(height: number, room: number): void {
    if (this.centerY !== null) {
      const top = (room - this.settled.height) / 2 + this.centerY;
      this.centerY = clamp(top, 0, room - height) + (height - room) / 2;
    }
    this.height = height;
  }

  private begin(): void {
    this.frames = 0;
    this.on('frame', this.count, this);
  }

  private count(): void {
    this.frames++;
    if (this.frames >= FIRST) this.off('frame', this.count, this);
  }
}

function hasTabs(group: Group): boolean {
  return group.children.some(
    child =>
      child.visible &&
      child instanceof Group &&
      (child instanceof TabBar ? child.items.length > 1 : hasTabs(child)),
  );
}

/** By how many points it could be lower before something has to scroll; less than none while something does. */
function spareToScroll(group: Group): number {
  const spares = group.children.map(child => {
    if (!child.visible || !(child instanceof Group) || !isStretched(child)) return Infinity;
    return child instanceof Scroller ? spareOf(child) : spareToScroll(child);
  });
  return Math.min(...spares);
}

/** By how many points the group could be lower. */
function spareIn(group: Group): number {
  if (group.flows || group instanceof Scroller) return spareOf(group);
  const rigids: Rigid[] = [];
  const spare = collect(group, 0, 0, rigids);
  return Math.min(spare, ...rigids.map(part => spareBelow(part, rigids)));
}

/** How far the parts that start below this one can come up to it. */
function spareBelow(part: Rigid, rigids: readonly Rigid[]): number {
  const below = rigids.filter(
    ({ left, right, top, pull }) =>
      pull > part.pull && top > part.top && left < part.right && part.left < right,
  );
  return Math.min(...below.map(({ top, pull }) => (top - part.end - GAP) / (pull - part.pull)));
}

/** Finds all rigid parts, however deep in parts that stretch, and tells what these and the edges can spare. */
function collect(group: Group, x: number, y: number, rigids: Rigid[]): number {
  let spare = Infinity;
  for (const child of group.children) {
    const { height, width } = child.settled;
    const [left, top] = [x + child.placedX, y + child.placedY];
    if (!isStretched(child)) {
      const pull = pullOf(child);
      // A hidden part keeps its room, since it may be seen later; what stands in the middle shows in place of others.
      if (height === 0 || (pull === 0.5 && !child.visible)) continue;
      rigids.push({ left, top, right: left + width, end: top + height, pull });
      const below = group.settled.height - child.placedY - height;
      if (pull > 0) spare = Math.min(spare, child.placedY / pull);
      if (pull < 1) spare = Math.min(spare, below / (1 - pull));
    } else if (child.visible && child instanceof Group) {
      const isWhole = child.flows || child instanceof Scroller;
      spare = Math.min(spare, isWhole ? spareOf(child) : collect(child, left, top, rigids));
    }
  }
  return spare;
}

/** What a stretched scroller, row or column can spare: the parts of these that take the rest of the room. */
function spareOf(group: Group): number {
  const { height, width } = group.settled;
  if (group instanceof Scroller) {
    if (group.direction === 'horizontal') return Infinity;
    return height - (group.viewport?.sizeAt(width).height ?? 0);
  }
  const elastic = group.children.filter(child => child.visible && child.pins.inFlow && isStretched(child));
  if (elastic.length === 0) return height - group.sizeAt(width).height;
  return Math.min(...elastic.map(child => (child instanceof Group ? spareIn(child) : Infinity)));
}

function isStretched({ pins, written }: DisplayNode): boolean {
  return spansY(pins) && Number.isNaN(written.height);
}

function pullOf({ pins }: DisplayNode): number {
  if (pins.centerY !== null) return 0.5;
  return pins.top === null && pins.bottom !== null ? 1 : 0;
}
