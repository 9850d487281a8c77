/** Turns the raw moves of fingers and mouse into the touch events of nodes. */
import { clock } from '../time/Clock.ts';
import type { DisplayNode } from './DisplayNode.ts';
import type { Touch } from './NodeEvent.ts';
import type { Stage } from './Stage.ts';

interface Press {
  /** The node on which the touch began, or the one that took it over. */
  node: DisplayNode;
  last: Touch;
  readonly begin: Touch;
  claimed: boolean;
}

/** Fingers that count at a time. */
const MAX_TOUCHES = 2;

/** A finger that rolls from one part of a button or list entry to the next still taps it. In points. */
const ROLL = 30;

export class Touches {
  /** Touches that have begun so far. */
  count = 0;
  /** The latest of them. */
  last: { readonly node: DisplayNode; readonly at: number } | null = null;
  /** Says whether a touch may begin on that node; one that may not is asked about again when the finger moves. */
  filter: ((node: DisplayNode, touch: Touch) => boolean) | null = null;
  private readonly refused = new Set<number>();
  private readonly stage: Stage;
  private readonly presses = new Map<number, Press>();

  constructor(stage: Stage) {
    this.stage = stage;
  }

  /** A finger lies on the screen. */
  get isPressed(): boolean {
    return this.presses.size > 0;
  }

  begin(id: number, stageX: number, stageY: number): void {
    if (id >= MAX_TOUCHES) return;
    this.cancel(id);
    const node = this.stage.nodeAt(stageX, stageY);
    if (!node) return;
    const touch = { id, stageX, stageY };
    if (this.filter?.(node, touch) === false) {
      this.refused.add(id);
      return;
    }
    this.count++;
    this.last = { node, at: clock.now };
    this.presses.set(id, { node, begin: touch, last: touch, claimed: false });
    node.bubble('touchBegin', touch);
  }

  move(id: number, stageX: number, stageY: number): void {
    if (this.refused.has(id)) this.begin(id, stageX, stageY);
    const press = this.presses.get(id);
    if (!press || (press.last.stageX === stageX && press.last.stageY === stageY)) return;
    press.last = { id, stageX, stageY };
    press.node.bubble('touchMove', press.last);
  }

  /** Told in this order: `touchEnd` where the finger is, `releaseOutside` to those it has left, `tap`. */
  end(id: number, stageX: number, stageY: number): void {
    this.refused.delete(id);
    const press = this.presses.get(id);
    if (!press) return;
    this.presses.delete(id);
    const touch = { id, stageX, stageY };
    if (press.claimed) {
      press.node.bubble('touchEnd', touch);
      return;
    }
    const over = this.stage.nodeAt(stageX, stageY);
    const line = press.node.lineage();
    const shared = over?.lineage().find(node => line.includes(node));
    over?.bubble('touchEnd', touch);
    for (const node of line) {
      if (node === shared) break;
      node.emit('releaseOutside', touch);
    }
    const rolled = Math.hypot(stageX - press.begin.stageX, stageY - press.begin.stageY);
    if (shared?.stage && (over === press.node || rolled <= ROLL)) shared.bubble('tap', touch);
  }

  /** The system has taken the touch away: whatever was pressed is let go, and nothing is tapped. */
  cancel(id: number): void {
    this.refused.delete(id);
    const press = this.presses.get(id);
    if (!press) return;
    this.presses.delete(id);
    press.node.bubble('touchCancel', press.last);
  }

  cancelAll(): void {
    for (const id of [...this.presses.keys()]) this.cancel(id);
  }

  /**
   * A scroller takes the touch over: the nodes below it get a `touchCancel` and no tap, `node` alone gets what
   * follows. False when another has taken it already or the touch has ended.
   */
  claim(id: number, node: DisplayNode): boolean {
    const press = this.presses.get(id);
    if (!press || press.claimed) return press?.node === node;
    press.claimed = true;
    const below = press.node;
    press.node = node;
    for (const one of below.lineage()) {
      if (one === node) break;
      one.emit('touchCancel', press.last);
    }
    return true;
  }

  /** Engine: a subtree is leaving the stage; what is pressed in it gets no touch any more. */
  nodeLeaves(node: DisplayNode): void {
    for (const [id, press] of this.presses) if (press.node.lineage().includes(node)) this.cancel(id);
  }
}
