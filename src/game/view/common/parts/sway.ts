/** Moves a node up by so many points, back, down by as many, and so on for ever; `time` in milliseconds for each way. */
import { type DisplayNode, tween } from '#engine';

export function sway(node: DisplayNode, points: number, time: number): void {
  const { y } = node;
  tween(node, { loop: true })
    .to({ y: y - points }, time)
    .to({ y }, time)
    .to({ y: y + points }, time)
    .to({ y }, time);
}
