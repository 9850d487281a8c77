/** How things around the pet move while their window is open. Tweens end with the node. */
import { type DisplayNode, tween } from '#engine';

/** Milliseconds. */
const PAUSE = 200;
const BREATH = 1000;

/** Up by so many points and down again, for ever. */
export function bob(node: DisplayNode, points: number, time: number, pause = PAUSE): void {
  const { y } = node;
  tween(node, { loop: true })
    .to({ y: y - points }, time)
    .wait(pause)
    .to({ y }, time)
    .wait(pause);
}

export function breathe(node: DisplayNode): void {
  tween(node, { loop: true }).to({ alpha: 0.5 }, BREATH).wait(PAUSE).to({ alpha: 1 }, BREATH).wait(PAUSE);
}
