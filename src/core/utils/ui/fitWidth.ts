/** For names and numbers that must stay on one line. */
import type { DisplayNode } from '#engine';

/** Makes a label, or a row of them, smaller that needs more than `width`; else it is as large as `largest` says. */
export function fitWidth(node: DisplayNode, width: number, largest = 1): void {
  const scale = Math.min(largest, width / node.width);
  node.scaleX = scale;
  node.scaleY = scale;
}
