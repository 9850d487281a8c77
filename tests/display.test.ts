/*
 * Checks how nodes are placed and sized by their constraints, by putting one into a free group of
 * fixed size and reading its box. Small helpers build the nodes and groups, and each test gets a
 * new stage.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { DisplayNode } from '../engine/display/DisplayNode.ts';
import { onHandlerError } from '../engine/display/Emitter.ts';
import { Group } from '../engine/display/Group.ts';
import type { Layout } from '../engine/display/layout.ts';
import { Stage } from '../engine/display/Stage.ts';

type Wishes = Partial<Omit<DisplayNode, 'written' | 'pins'>>;

let stage: Stage;
beforeEach(() => {
  stage = new Stage(750, 1334);
});

/** A node of a given size and other properties. */
function box(width: number, height: number, wishes: Wishes = {}): DisplayNode {
  // Wishes are assigned last, so a width of NaN there takes back the written one.
  return Object.assign(new DisplayNode(), { width, height }, wishes);
}

function group(layout: Layout, ...children: DisplayNode[]): Group {
  const made = new Group();
  made.layout = layout;
  for (const child of children) made.addChild(child);
  return made;
}

const boxOf = (node: DisplayNode) => [node.x, node.y, node.width, node.height];

/** Text that fills lines of any width: 1,000 points of it, 20 high. */
class Wrapping extends DisplayNode {
  /**
   * NaN means that no width is given, and the text stays on one line. At a width of 300 it needs 4
   * lines and is 80 high.
   */
  protected override measure(width: number) {
    const wide = Number.isNaN(width) ? 1000 : width;
    return { width: Math.min(wide, 1000), height: Math.ceil(1000 / wide) * 20 };
  }
}

// The holder is 400 by 300. Right 10 gives x = 400 - 10 - 100 = 290, and centerX 5 gives 150 + 5 =
// 155. Half the width would be 200, but the maximum cuts it to 150.
test.each<[string, Wishes, number[]]>([
  ['left and top', { left: 10, top: 20 }, [10, 20, 100, 50]],
  ['right and bottom', { right: 10, bottom: -20 }, [290, 270, 100, 50]],
  ['centre offsets', { centerX: 5, centerY: -5 }, [155, 120, 100, 50]],
  ['both sides, where the written size wins', { left: 0, right: 0, top: 0, bottom: 0 }, [0, 0, 100, 50]],
  ['both sides', { width: NaN, height: NaN, left: -10, right: -10, top: 5, bottom: 15 }, [-10, 5, 420, 280]],
  [
    'percentages within limits',
    { width: NaN, height: NaN, percentWidth: 50, percentHeight: 50, maxWidth: 150 },
    [0, 0, 150, 150],
  ],
  ['a minimum above the written size', { minWidth: 120, maxHeight: 30 }, [0, 0, 120, 30]],
])('constraints: %s', (_name, wishes, expected) => {
  const holder = group({ kind: 'free' });
  holder.width = 400;
  holder.height = 300;
  const node = holder.addChild(box(100, 50, wishes));
  expect(boxOf(node)).toEqual(expected);
});
