/** Draws an armature as it stands at one moment of an animation: for portraits, stills and the frames of clips. */
import { DOMMatrix } from '@napi-rs/canvas';
import type { AnimationData, ArmatureData, Key } from '../engine/motion/ArmatureData.ts';
import type { Brush } from './Picture.ts';
import type { Parts } from './Skeleton.ts';

/**
 * Value of one animated property at `time`. The keys must stand in order of time. Without keys the
 * result is `rest`; before the first key and after the last, the nearest key's value holds.
 */
function valueAt(keys: readonly Key[] | undefined, time: number, rest: number): number {
  if (!keys?.length) return rest;
  // Strictly later, so a key exactly at `time` becomes `before` and the two times below can't be
  // equal, which would divide by zero.
  const next = keys.findIndex(([at]) => at > time);
  const after = keys[next];
  const before = keys[next === -1 ? keys.length - 1 : next - 1];
  if (!before) return after?.[1] ?? rest;
  if (!after) return before[1];
  const share = (time - before[0]) / (after[0] - before[0]);
  // Eases in and out along a cosine. From 0 to 100, a quarter of the way gives about 14.6 instead
  // of 25, and halfway gives 50.
  return before[1] + (after[1] - before[1]) * (1 - Math.cos(share * Math.PI)) * 0.5;
}

/** Where each bone is at a moment of a motion; in the rest pose without one. */
export function placesOf(
  bones: ArmatureData['bones'],
  motion?: AnimationData,
  time = 0,
): ReadonlyMap<string, DOMMatrix> {
  const places = new Map<string, DOMMatrix>();
  for (const { name, parent, x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 } of bones) {
    const keys = motion?.bones?.[name];
    // Parents must come before their children in `bones`; a bone whose parent has no place yet
    // starts from the origin. Keys add to the position and rotation but multiply the scale, hence
    // the rests of 0 and 1.
    const place = ((parent && places.get(parent)) || new DOMMatrix())
      .translate(x + valueAt(keys?.x, time, 0), y + valueAt(keys?.y, time, 0))
      .rotate(rotation + valueAt(keys?.rotation, time, 0))
      .scale(scaleX * valueAt(keys?.scaleX, time, 1), scaleY * valueAt(keys?.scaleY, time, 1));
    places.set(name, place);
  }
  return places;
}

export function drawPose(
  brush: Brush,
  data: ArmatureData,
  parts: Parts,
  animation: string,
  time = 0,
  hidden: readonly string[] = [],
): void {
  const motion = data.animations[animation];
  const places = placesOf(data.bones, motion, time);
  for (const { name, bone, piece = null, alpha = 1, blend } of data.slots) {
    const keys = motion?.slots?.[name];
    // Pieces switch at their key without blending.
    const shown = keys?.piece?.findLast(([at]) => at <= time)?.[1] ?? piece;
    const place = places.get(bone);
    const strength = valueAt(keys?.alpha, time, alpha);
    if (!shown || !place || strength === 0 || hidden.includes(name)) continue;
    brush.save();
    brush.transform(place.a, place.b, place.c, place.d, place.e, place.f);
    // Multiplied, so an opacity the caller has set still counts.
    brush.globalAlpha *= strength;
    if (blend === 'add') brush.globalCompositeOperation = 'lighter';
    parts[shown]?.draw(brush);
    brush.restore();
  }
}
