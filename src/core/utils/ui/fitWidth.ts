/** For names and numbers that must stay on one line. */
import type { DisplayNode } from '#engine';

/** Makes a label, or a row of them, smaller that needs more than `width`. */
export function fitWidth(node: DisplayNode, width: number): void {
  const scale = Math.min(1, width / node.width);
  node.scaleX = scale;
  node.scaleY = scale;
}
