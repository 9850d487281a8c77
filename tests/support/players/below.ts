/** What lies in a node, with the node itself. */
import type { DisplayNode } from '#engine';

export const below = (node: DisplayNode): DisplayNode[] => [node, ...node.nodes.flatMap(below)];

/** Likewise, as far as a player sees it. */
export const seenBelow = (node: DisplayNode): DisplayNode[] =>
  node.visible && node.alpha > 0 ? [node, ...node.nodes.flatMap(seenBelow)] : [];
