/** Counts who uses the files of animations, and frees them once nobody does. */

import { ArtConst } from '#data/const/ArtConst';
import { ResConst } from '#data/const/ResConst';
import { assets } from '#engine';

export const ResUtil = {
  autoRelease: true,

  /** Name of a resource or of an animation's group to its users; below zero when more was given back than taken. */
  counts: new Map<string, number>(),

  /** Never given back, since the whole game needs them all the time. */
  keptNames: [ArtConst.RED_DOT, ArtConst.GUIDE_HAND] as readonly string[],
  keptFragments: [ArtConst.TAP_CLIP, ArtConst.LOADING_CLIP] as readonly string[],

  setAutoRelease(value: boolean): void {
    ResUtil.autoRelease = value;
  },

  addRef(name: string): void {
    if (isCountable(name)) change(name, 1);
  },

  release(name: string): void {
    const kept =
      ResUtil.keptNames.includes(name) || ResUtil.keptFragments.some(fragment => name.includes(fragment));
    if (isCountable(name) && !kept) change(name, -1);
  },

  /** Runs whenever a window has left. What has pictures stays as long as there is room for them. */
  gc(): void {
    if (!ResUtil.autoRelease) return;
    for (const [name, count] of ResUtil.counts) {
      if (count <= 0 && assets.letGo(name)) ResUtil.counts.delete(name);
    }
  },
};

function isCountable(name: string): boolean {
  return name !== '' && (assets.has(name) || name.startsWith(ResConst.ANIMATION_GROUP));
}

function change(name: string, by: number): void {
  ResUtil.counts.set(name, (ResUtil.counts.get(name) ?? 0) + by);
}
