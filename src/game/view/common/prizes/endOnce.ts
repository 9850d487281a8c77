/** Ends a show on a window: wheels, draws, rewards that fly. Gains are told when it is over. */
import { GameGlobal } from '#core/GameGlobal';
import { clock, type DisplayNode } from '#engine';

/** Calls `done` once: when the show says so, or as soon as its owner leaves, so that no reward stays untold. */
export function endOnce(owner: DisplayNode, done: () => void): () => void {
  const tellGains = GameGlobal.tips.holdGains();
  let isOver = false;
  const end = (): void => {
    if (isOver) return;
    isOver = true;
    owner.off('removed', end);
    const tell = () => {
      tellGains();
      done();
    };
    // What it opens now would be cleared away with its owner, such as the cards of a draw by a lost line.
    if (GameGlobal.viewer.isClearing) clock.later(tell);
    else tell();
  };
  owner.on('removed', end);
  return end;
}
