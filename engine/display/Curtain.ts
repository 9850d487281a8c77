/** Finds what covers the whole stage, so that nothing below it is posed or drawn: the main screen below a window. */
import type { DisplayNode } from './DisplayNode.ts';
import type { Group } from './Group.ts';
import type { Stage } from './Stage.ts';

/** A node that hides what lies below it as long as it is `opaque`. */
export interface Ground extends DisplayNode {
  readonly opaque: boolean;
}

/** Points by which a ground may miss an edge, as reckoning leaves it. */
const MISS = 0.01;

export class Curtain {
  private readonly stage: Stage;
  /** On the stage, or lately gone from it; large enough. */
  private readonly grounds = new Set<Ground>();
  private covered: readonly DisplayNode[] = [];

  constructor(stage: Stage) {
    this.stage = stage;
  }

  /** The ground has come on the stage, or has another size. */
  consider(ground: Ground): void {
    const { width, height } = ground.settled;
    if (width >= this.stage.settled.width && height >= this.stage.settled.height) this.grounds.add(ground);
  }

  /** Before a drawing: hides what has come below a curtain, and shows what has come out. */
  draw(): void {
    let top: DisplayNode[] = [];
    for (const ground of this.grounds) {
      if (ground.stage !== this.stage) this.grounds.delete(ground);
      else if (ground.opaque && this.fills(ground)) {
        const line = ground.lineage().reverse();
        if (isAbove(line, top)) top = line;
      }
    }
    const below = new Set(
      top.flatMap((node, depth) => olderSiblings(node, top[depth - 1] as Group | undefined)),
    );
    for (const node of this.covered) if (!below.has(node)) node.covered = false;
    for (const node of below) node.covered = true;
    this.covered = [...below];
  }

  private fills(ground: Ground): boolean {
    const { stage } = this;
    const start = { x: 0, y: 0 };
    const end = { x: ground.settled.width, y: ground.settled.height };
    for (let node: DisplayNode | null = ground; node !== stage; node = node.parent) {
      if (!node?.parent || node.parent.clipped) return false;
      if (!node.visible || node.alpha < 1 || node.rotation !== 0 || node.filters) return false;
      node.toParent(start);
      node.toParent(end);
    }
    const { width, height } = stage.settled;
    return start.x <= MISS && start.y <= MISS && end.x >= width - MISS && end.y >= height - MISS;
  }
}

function olderSiblings(node: DisplayNode, parent: Group | undefined): readonly DisplayNode[] {
  return parent?.children.slice(0, parent.indexOf(node)) ?? [];
}

/** Whether the last node of a line from the stage down is drawn after that of another; any is above none. */
function isAbove(line: readonly DisplayNode[], other: readonly DisplayNode[]): boolean {
  const fork = line.findIndex((node, depth) => node !== other[depth]);
  const parent = line[fork - 1] as Group | undefined;
  const [mine, theirs] = [line[fork], other[fork]];
  return !parent || !mine || !theirs || parent.indexOf(mine) > parent.indexOf(theirs);
}
