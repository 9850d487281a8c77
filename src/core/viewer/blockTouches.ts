/** Keeps touches from the whole screen while something plays that nothing may disturb. */
import { clock, type DisplayNode } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';

/** Milliseconds; nothing that players wait for takes longer. */
const LIMIT = 5000;

/** By window manager, since a restarted game has another one: each holder stands for one call that has not ended. */
const holdersOf = new WeakMap<object, Set<object>>();

/**
 * The answer lets touches through again; calls after the first do nothing. It happens by itself when `owner` leaves the
 * stage, and after `limit` milliseconds, so an animation that breaks off never locks the player out.
 */
export function blockTouches(owner: DisplayNode, limit = LIMIT): () => void {
  const { viewer } = GameGlobal;
  const holders = holdersOf.get(viewer) ?? new Set();
  holdersOf.set(viewer, holders);
  const holder = {};
  const release = () => {
    clock.cancel(timer);
    owner.off('removed', release, holder);
    holders.delete(holder);
    viewer.setTouchMask2(holders.size > 0);
  };
  const timer = clock.after(limit, release);
  owner.on('removed', release, holder);
  holders.add(holder);
  viewer.setTouchMask2(true);
  return release;
}
