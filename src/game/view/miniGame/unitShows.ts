/** What is seen of a fighter that is hit or falls. */
import { ease, type Image, type Label, stopTweens, tween } from '#engine';

const FLIGHT = 500;
const SOUL_RISE = 100;

/** Off to the right. */
export function flyOff(label: Label, text: string): void {
  stopTweens(label);
  label.x = label.y = 0;
  label.text = text;
  tween(label).to({ x: 20, y: -20 }, FLIGHT, ease.quadOut).set({ text: '' });
}

/** The number of a critical hit comes with a jolt. */
export function showDamage(label: Label, change: number, isCritical = false): void {
  flyOff(label, `${isCritical ? '暴击 ' : ''}${Math.round(change)}`);
  label.scaleX = label.scaleY = 1;
  if (isCritical)
    tween(label)
      .to({ scaleX: 3, scaleY: 3 }, 10)
      .to({ scaleX: 0.8, scaleY: 0.8 }, 100)
      .to({ scaleX: 1, scaleY: 1 }, 50);
}

export function riseAndFade(soul: Image, done: () => void): void {
  soul.bottom = 0;
  soul.visible = true;
  tween(soul).to({ bottom: SOUL_RISE }, FLIGHT).wait(100).set({ visible: false }).call(done);
}
