/** A button that gives way under the finger before it acts. */
import { type Button, stopTweens, tween } from '#engine';

export function pressThen(button: Button, act: () => void): void {
  stopTweens(button);
  button.scaleX = 0.9;
  button.scaleY = 0.9;
  tween(button).wait(100).to({ scaleX: 1, scaleY: 1 }, 50).call(act);
}
