/** Plays a clip once over something that moves or leaves, and takes it away at its end. */
import { ArtConst } from '#core/const/ArtConst';
import { Util } from '#core/utils/Util';
import { assets, FrameClip, type Group } from '#engine';

interface Showing {
  x?: number;
  y?: number;
  scaleX?: number;
  scaleY?: number;
  /** Its own rate if left out. */
  frameRate?: (frameCount: number) => number;
  /** A factor on that. */
  speed?: number;
  onEnd?: () => void;
}

export const hasClip = (name: string): boolean => assets.has(name + ArtConst.DATA);

/** Whoever takes the clip away earlier does not hear of its end. */
export function playClip(name: string, parent: Group, showing: Showing): FrameClip {
  const { frameRate, speed = 1, onEnd, ...place } = showing;
  const clip = Object.assign(new FrameClip(), place);
  clip.on('removed', () => Util.removeMovieClip(clip));
  clip.on('complete', () => {
    clip.removeFromParent();
    onEnd?.();
  });
  parent.addChild(clip);
  Util.loadMovieClip(null, clip, name, () => {
    clip.frameRate = (frameRate?.(clip.frameCount) ?? clip.frameRate) * speed;
    clip.play(ArtConst.ACTION.PLAY);
  });
  return clip;
}
