/** Movements that go on for as long as something is so. */
import { type DisplayNode, stopTweens, tweenTargets } from '#engine';

/** Begins the movement once, however often it is asked for, and ends it. `begin` is a tween of the node without end. */
export function keepMoving(node: DisplayNode, on: boolean, begin: () => void): void {
  if (on === tweenTargets().includes(node)) return;
  stopTweens(node);
  if (on) begin();
}
