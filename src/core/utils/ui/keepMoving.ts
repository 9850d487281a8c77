/** Movements that go on for as long as something is so. */
import { type DisplayNode, stopTweens, tween, tweenTargets } from '#engine';

const TURN = 2000;

/** Begins the movement once, however often it is asked for, and ends it. `begin` is a tween of the node without end. */
export function keepMoving(node: DisplayNode, on: boolean, begin: () => void): void {
  if (on === tweenTargets().includes(node)) return;
  stopTweens(node);
  if (on) begin();
}

/** A light behind something that waits: in sight, and turning, for as long as it does. */
export function keepShining(light: DisplayNode, on: boolean): void {
  light.visible = on;
  keepMoving(light, on, () => {
    light.rotation = 0;
    tween(light, { loop: true }).to({ rotation: 360 }, TURN);
  });
}
