/** For parts and cells that speak to the window in which they stand, whichever it is. */
import type { DisplayNode } from '#engine';

export function ancestorOf<Kind>(
  node: DisplayNode,
  kind: abstract new (...args: never[]) => Kind,
): Kind | undefined {
  for (let { parent } = node; parent; { parent } = parent) if (parent instanceof kind) return parent;
  return undefined;
}
