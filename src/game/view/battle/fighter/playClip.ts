/** Plays a clip once over something that moves or leaves. */

import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { assets, type DisplayNode, FrameClip, type Group } from '#engine';
import { AT_REST } from './momentaryImage.ts';

interface Showing {
  x?: number;
  y?: number;
  scaleX?: number;
  scaleY?: number;
  /** Its own rate if left out. */
  frameRate?: (frameCount: number) => number;
  /** A factor on that. */
  speed?: number;
}

/** What clips show that are shown again and again. */
const names = new WeakMap<DisplayNode, string>();
/** Those that wait over their parents for the next time. */
const resting = new WeakSet<DisplayNode>();

export const hasClip = (name: string): boolean => assets.has(name + ArtConst.DATA);

/** It is gone at its end. Whoever takes the clip away earlier does not hear of that. */
export function playClip(
  name: string,
  parent: Group,
  { onEnd, ...showing }: Showing & { onEnd?: () => void },
): FrameClip {
  const clip = parent.addChild(new FrameClip());
  clip.on('removed', () => Util.removeMovieClip(clip));
  clip.once('complete', () => {
    clip.vanish();
    onEnd?.();
  });
  Util.loadMovieClip(null, clip, name, () => start(clip, showing));
  return clip;
}

/**
 * For what is shown again and again: at its end it stays where it is, shrunk to nothing, because every clip that comes or goes
 * costs a new order of drawing.
 */
export function playOften(name: string, parent: Group, showing: Showing): void {
  const rested = parent.children.filter(child => resting.has(child)) as FrameClip[];
  const clip = rested.find(one => names.get(one) === name) ?? rested[0] ?? new FrameClip();
  resting.delete(clip);
  if (names.get(clip) === name) {
    start(clip, showing);
    return;
  }
  if (!names.has(clip)) {
    clip.on('removed', () => Util.removeMovieClip(clip));
    clip.on('complete', () => {
      Object.assign(clip, AT_REST);
      resting.add(clip);
    });
  }
  names.set(clip, name);
  Util.loadMovieClip(null, clip, name, () => {
    // It comes with its picture, which would cost a new order by itself. Nobody waits for it any more once the parent is gone.
    if (parent.stage) start(parent.addChild(clip), showing);
    else Util.removeMovieClip(clip);
  });
}

/** For a parent that will show some often: the first would come in the middle of a fight. */
export function prepareClip(parent: Group): void {
  resting.add(parent.addChild(Object.assign(new FrameClip(), AT_REST)));
}

function start(clip: FrameClip, { frameRate, speed = 1, ...place }: Showing): void {
  Object.assign(clip, place);
  clip.frameRate = (frameRate?.(clip.frameCount) ?? clip.data?.frameRate ?? 0) * speed;
  clip.play(ArtConst.ACTION.PLAY);
}
