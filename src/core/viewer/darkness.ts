/** The dark behind windows comes and goes within a moment, and not from one frame to the next. */
import { clock, ease, Rect, tween } from '#engine';
import type { BaseView } from '../base/BaseView.ts';
import { filled } from '../utils/filled.ts';

const MOMENT = 80;

export function darken(mask: Rect): void {
  mask.alpha = 0;
  tween(mask).to({ alpha: 1 }, MOMENT);
  // Whoever stops the tweens of the window meanwhile does not keep it light.
  clock.after(MOMENT, () => {
    mask.alpha = 1;
  });
}

/**
 * For a window that is about to leave: its mask goes with it, and a picture of the dark fades in its place. Touches go through.
 * It lingers at first, so that a window that opens in place of the other finds the screen as dark as it was.
 */
export function lighten(view: BaseView): void {
  const { mask, parent } = view;
  if (!mask || !parent || !view.visible) return;
  const { alpha, fillAlpha, width, height } = mask;
  const dark = filled(new Rect(), { name: 'fading dark', touchable: false, alpha, fillAlpha, width, height });
  parent.addChild(dark, parent.nodes.indexOf(view));
  tween(dark).to({ alpha: 0 }, MOMENT, ease.quadIn);
  // The title screen stops all tweens.
  clock.after(MOMENT, dark.removeFromParent, dark);
}
