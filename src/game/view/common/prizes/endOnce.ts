/** Ends a show on a window: wheels, draws, rewards that fly. */
import type { DisplayNode } from '#engine';

/** Calls `done` once: when the show says so, or as soon as its owner leaves, so that no reward stays untold. */
export function endOnce(owner: DisplayNode, done: () => void): () => void {
  let isOver = false;
  const end = (): void => {
    if (isOver) return;
    isOver = true;
    owner.off('removed', end);
    done();
  };
  owner.on('removed', end);
  return end;
}
