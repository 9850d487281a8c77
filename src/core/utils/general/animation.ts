/** Loads and removes what moves: clips, figures and particle systems. */

import { GameGlobal } from '#core/GameGlobal';
import { ArtConst } from '#data/const/ArtConst';
import { HIDDEN_FIGURES, STAND_IN } from '#data/const/hiddenFigures';
import {
  Armature,
  type ArmatureData,
  assets,
  type ClipData,
  type FrameClip,
  type Group,
  type ParticleData,
  Particles,
  type Pieces,
} from '#engine';
import { LogUtil } from '../LogUtil.ts';
import { ResUtil } from '../ResUtil.ts';
import { discard, groupOf, hold, holds, letGo, loadFiles, skeletonFiles } from './animationFiles.ts';

export interface PlayOptions {
  /** Without end with -1. */
  times?: number;
  x?: number;
  y?: number;
  scale?: number;
  timeScale?: number;
  /** The animation has ended. Whoever takes the figure away earlier does not hear of it. */
  onComplete?: (() => void) | null;
  onFrameEvent?: ((name: string) => void) | null;
}

type ClipCallback = (data: ClipData, name: string) => void;
type Missing = null | undefined;

const clipFiles = (name: string) => [name + ArtConst.IMAGE, name + ArtConst.DATA] as const;

function substituted(name: string): string {
  const { altArt, restricted } = GameGlobal.settings;
  const isHidden = (altArt || restricted) && HIDDEN_FIGURES.includes(Number.parseInt(name, 10));
  return isHidden ? ArtConst.CREATE_CLIP + STAND_IN : name;
}

/** Loads the frames of a clip for a caller that puts `data` and the picture `name + ArtConst.IMAGE` into it itself. */
function loadClip(name: string, callback: ClipCallback): void {
  const files = clipFiles(name);
  loadFiles(groupOf(...files), files, complete => {
    if (complete) callback(assets.get(files[1]) as ClipData, name);
  });
}

/** The owner is the receiver of the callback, which plays the clip. */
function loadMovieClip(
  owner: unknown,
  clip: FrameClip | Missing,
  name: string,
  callback?: ClipCallback,
): void {
  if (!clip) return;
  const shown = substituted(name);
  const files = clipFiles(shown);
  const group = groupOf(...files);
  hold(clip, group);
  loadClip(shown, data => {
    // The clip was removed or given other frames meanwhile.
    if (!holds(clip, group)) {
      discard(group);
      return;
    }
    clip.data = data;
    clip.source = files[0];
    callback?.call(owner, data, shown);
  });
}

/** Gives back nothing, for the field that held the clip; so do the others that remove. */
function removeMovieClip(clip: FrameClip | Missing): null {
  if (!clip) return null;
  clip.removeAllListeners();
  clip.removeFromParent();
  clip.data = null;
  letGo(clip);
  return null;
}

/** Calls back in any case; with the name of the group, which is also the answer. */
function preloadSkeleton(name: string, callback?: (group: string) => void): string {
  const files = skeletonFiles(name);
  const group = groupOf(name);
  if (assets.has(files[0])) loadFiles(group, files, () => callback?.(group));
  else callback?.(group);
  return group;
}

/** A figure that cannot be had calls nobody. */
function loadSkeleton(name: string, callback: (armature: Armature) => void): void {
  const group = groupOf(name);
  // Windows that close meanwhile would free what has been there before the rest has come.
  ResUtil.addRef(group);
  preloadSkeleton(name, () => {
    const armature = makeSkeleton(name);
    if (armature) hold(armature, group);
    ResUtil.release(group);
    if (armature) callback(armature);
  });
}

function makeSkeleton(name: string): Armature | undefined {
  const [bones, atlas, image] = skeletonFiles(name);
  if (![bones, atlas, image].every(file => assets.get(file))) return undefined;
  try {
    return new Armature(assets.get(bones) as ArmatureData, assets.get(atlas) as Pieces, image);
  } catch (error) {
    LogUtil.error('Util', `The figure ${name} is broken:`, error);
    return undefined;
  }
}

function removeSkeleton(armature: Armature | Missing): null {
  if (!armature) return null;
  armature.removeAllListeners();
  armature.removeFromParent();
  armature.stop();
  letGo(armature);
  return null;
}

/** Shows a figure for the length of one animation. It is removed at the end, or when it leaves the stage before. */
function playSkeletonOnce(
  name: string,
  animation: string,
  parent: Group | Missing,
  { times, x = 0, y = 0, scale, timeScale, onComplete, onFrameEvent }: PlayOptions = {},
): void {
  if (!parent) return;
  const { stage } = parent;
  loadSkeleton(name, armature => {
    // The window was closed meanwhile.
    if (stage && !parent.stage) {
      removeSkeleton(armature);
      return;
    }
    if (!armature.has(animation)) {
      removeSkeleton(armature);
      onComplete?.();
      return;
    }
    armature.x = x;
    armature.y = y;
    armature.scaleX = scale || 1;
    armature.scaleY = scale || 1;
    armature.timeScale = timeScale || 1;
    armature.once('complete', () => {
      armature.vanish();
      onComplete?.();
    });
    armature.on('frameEvent', ({ data }) => onFrameEvent?.(data));
    armature.on('removed', () => removeSkeleton(armature));
    parent.addChild(armature);
    armature.play(animation, times || 1);
  });
}

/** The system waits for its `start`. */
function loadParticle(
  texture: string,
  config: string,
  callback: (particles: Particles) => void,
  receiver?: unknown,
): void {
  loadFiles(groupOf(texture, config), [texture, config], complete => {
    if (!complete) return;
    const particles = new Particles(assets.get(config) as ParticleData, texture);
    hold(particles, texture);
    callback.call(receiver, particles);
  });
}

function removeParticle(particles: Particles | Missing): null {
  if (!particles) return null;
  particles.stop();
  particles.removeFromParent();
  letGo(particles);
  return null;
}

export const animation = {
  loadClip,
  loadMovieClip,
  removeMovieClip,
  preloadSkeleton,
  loadSkeleton,
  removeSkeleton,
  playSkeletonOnce,
  loadParticle,
  removeParticle,
};
