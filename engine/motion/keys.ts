/** Reads the keys of an armature's animation at a moment. */
import { ease } from '../time/ease.ts';
import type { Key } from './ArmatureData.ts';

/**
 * Blends keyed values over time: `valueAt` finds the keys around a moment and hands their values
 * to a number or colour mixer.
 */
export const mixNumbers = (from: number, to: number, share: number) => from + (to - from) * share;

/** Mixes 0xRRGGBB colours channel by channel. */
export function mixColors(from: number, to: number, share: number): number {
  let color = 0;
  for (const shift of [16, 8, 0]) {
    color |= Math.round(mixNumbers((from >> shift) & 255, (to >> shift) & 255, share)) << shift;
  }
  return color;
}

/**
 * Keys must stand in ascending time; outside their span the nearest key's value holds.
 */
export function valueAt(keys: readonly Key[], time: number, mix = mixNumbers): number {
  let before: Key | undefined;
  for (const key of keys) {
    if (key[0] > time) {
      if (!before) return key[1];
      // Cannot divide by zero, since `before` is not later than `time` and `key` is.
      const share = (time - before[0]) / (key[0] - before[0]);
      // The later key names the easing that leads up to it.
      return mix(before[1], key[1], ease[key[2] ?? 'sineInOut'](share));
    }
    before = key;
  }
  return before?.[1] ?? 0;
}
