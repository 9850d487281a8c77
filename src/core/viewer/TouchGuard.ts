/**
 * A touch belongs to what was under the finger when the player decided. What has come or gone a moment ago, nobody has
 * seen yet: touches on it, or through the place where it was, go nowhere.
 */
import { clock, type DisplayNode, Group, type Touch } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';

/** Milliseconds until the player has seen that a window came, went or asks something else. */
const MOMENT = 300;
/** A finger that touches the same place again so soon has decided only once. */
const DOUBLE_TAP = { time: 180, distance: 60 };

interface Area {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

/** What took touches, and on which place among the windows. */
interface Gone {
  readonly layer: Group;
  readonly index: number;
  readonly areas: readonly Area[];
  readonly at: number;
}

export class TouchGuard {
  /** Holds the layers of the windows, the lowest first. */
  private readonly root: Group;
  /** Parts of windows that can't be seen yet. */
  readonly unseen = new Set<DisplayNode>();
  /** Until when touches on them go nowhere. */
  private changed = new WeakMap<DisplayNode, number>();
  private gone: Gone[] = [];
  private isExpected = false;
  private last: { touch: Touch; at: number; requests: number } | null = null;

  constructor(root: Group) {
    this.root = root;
  }

  /** The window, or a part of it, has come, or asks for something else than before. */
  onChange(view: DisplayNode): void {
    this.changed.set(view, clock.now + MOMENT);
  }

  /** The window is about to leave, or to be hidden. */
  onLeave(view: Group): void {
    const { parent: layer } = view;
    if (!layer || !view.visible) return;
    const now = clock.now;
    this.gone = this.gone.filter(({ at }) => now - at < MOMENT);
    this.gone.push({
      layer,
      index: layer.indexOf(view),
      areas: [view, ...view.children].flatMap(areasOf),
      at: now,
    });
  }

  /** The moment is over for all that has happened so far. */
  settle(): void {
    this.changed = new WeakMap();
    this.gone = [];
    this.last = null;
  }

  /** The next touch is meant, whatever comes or goes until then. */
  expect(): void {
    this.isExpected = true;
  }

  isUnseen(node: DisplayNode): boolean {
    return node.lineage().some(one => this.unseen.has(one));
  }

  accepts(node: DisplayNode, touch: Touch): boolean {
    if (this.isUnseen(node)) return false;
    const { now } = clock;
    const { isExpected } = this;
    this.isExpected = false;
    if (!isExpected && this.isHasty(node, touch, now)) return false;
    this.last = { touch, at: now, requests: GameGlobal.socket.requestCount };
    return true;
  }

  private isHasty(node: DisplayNode, touch: Touch, now: number): boolean {
    if (this.isRepeated(touch, now)) return true;
    const line = node.lineage();
    if (line.some(view => now < (this.changed.get(view) ?? 0))) return true;
    return this.gone.some(gone => now - gone.at < MOMENT && this.lay(gone, line, touch));
  }

  /** The touch before was at the same place, and has asked the server for something. */
  private isRepeated({ stageX, stageY }: Touch, now: number): boolean {
    const { last } = this;
    if (!last || now - last.at >= DOUBLE_TAP.time) return false;
    if (last.requests === GameGlobal.socket.requestCount) return false;
    return Math.hypot(stageX - last.touch.stageX, stageY - last.touch.stageY) <= DOUBLE_TAP.distance;
  }

  /** Whether it lay between the finger and what the finger touches now. */
  private lay(
    { layer, index, areas }: Gone,
    line: readonly DisplayNode[],
    { stageX, stageY }: Touch,
  ): boolean {
    const [touchedLayer, view] = line.slice(0, line.indexOf(this.root)).reverse();
    if (!view || !touchedLayer) return false;
    const height = this.root.indexOf(touchedLayer) - this.root.indexOf(layer);
    if (height > 0 || (height === 0 && layer.indexOf(view) >= index)) return false;
    return areas.some(
      ({ left, top, right, bottom }) => stageX >= left && stageX < right && stageY >= top && stageY < bottom,
    );
  }
}

/** Where the node takes touches, on the stage. What lies inside such a place is not asked. */
function areasOf(node: DisplayNode): Area[] {
  if (!node.visible) return [];
  if (node.touchable) {
    const [start, end] = [node.toStage(), node.toStage(node.width, node.height)];
    return [{ left: start.x, top: start.y, right: end.x, bottom: end.y }];
  }
  return node instanceof Group && node.childrenTouchable ? node.children.flatMap(areasOf) : [];
}
