/** Draws the eye to a button or an icon, and tints what a blow has hit. */

import { GameGlobal } from '#core/GameGlobal';
import { ColorConst } from '#data/const/ColorConst';
import { type ColorMatrix, type DisplayNode, stopTweens, tween } from '#engine';

interface Range {
  readonly min: number;
  readonly max: number;
}
type Target = DisplayNode | null | undefined;

const GLOW: ColorMatrix = [1, 0, 0, 0, 40, 0, 1, 0, 0, 60, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0];
const GLOW_TIME = 500;
const STEP_TIME = 300;
const RANGE: Range = { min: 0.9, max: 1.25 };

/** Nodes under an effect take no second one until the first is stopped, also when it has run out. */
const busy = new WeakSet<DisplayNode>();

const FILTERS: Partial<Record<number, ColorMatrix>> = ColorConst.FLASHES;

interface Glow {
  readonly loop: boolean;
  readonly time: number;
  readonly callback?: (() => void) | undefined;
  readonly receiver?: unknown;
}

function glow(target: Target, { callback, loop, receiver, time }: Glow): void {
  if (!target || busy.has(target)) return;
  busy.add(target);
  target.filters = null;
  const motion = tween(target, { loop })
    .wait(time)
    .set({ filters: [GLOW] })
    .wait(time)
    .set({ filters: null });
  if (callback) motion.call(callback, receiver);
}

export const effects = {
  stopEffect(target: Target, scaleX?: number, scaleY?: number): void {
    if (!target) return;
    stopTweens(target);
    target.filters = null;
    target.scaleX = scaleX || 1;
    target.scaleY = scaleY || 1;
    busy.delete(target);
  },

  glowEffect(target: Target, loop = false, callback?: () => void, receiver?: unknown): void {
    if (!GameGlobal.settings.restricted) glow(target, { loop, time: GLOW_TIME, callback, receiver });
  },
  /** Quicker, and also in restricted mode. */
  glowEffect2(
    target: Target,
    loop = false,
    time = STEP_TIME,
    callback?: () => void,
    receiver?: unknown,
  ): void {
    glow(target, { loop, time, callback, receiver });
  },

  /** `time` for each way; a loop calls back after every round. */
  scalePulse(
    target: Target,
    loop = false,
    rangeX = RANGE,
    rangeY = RANGE,
    time = STEP_TIME,
    callback?: () => void,
    receiver?: unknown,
  ): void {
    if (!target || busy.has(target)) return;
    busy.add(target);
    target.scaleX = rangeX.min;
    target.scaleY = rangeX.min;
    const motion = tween(target, { loop })
      .to({ scaleX: rangeX.max, scaleY: rangeY.max }, time)
      .to({ scaleX: rangeX.min, scaleY: rangeY.min }, time);
    if (callback) motion.call(callback, receiver);
  },

  /** The tint of a hit, by its kind. */
  colorFilter: (kind: number): ColorMatrix | undefined => FILTERS[kind],

  /** Also those that `UIUtil.onTap` has added. */
  removeAllListeners(target: Target): void {
    target?.removeAllListeners();
  },
};
