/** The files of clips, figures and particle systems: how they are loaded, and who uses them. */
import { ArtConst } from '#data/const/ArtConst';
import { ResConst } from '#data/const/ResConst';
import { assets, type DisplayNode, reportError } from '#engine';
import { LogUtil } from '../LogUtil.ts';
import { ResUtil } from '../ResUtil.ts';

/** What each clip, figure and particle system holds a reference to. */
const held = new WeakMap<DisplayNode, string>();

export const skeletonFiles = (name: string) =>
  [name + ArtConst.SKELETON_DATA, name + ArtConst.SKELETON_ATLAS, name + ArtConst.SKELETON_IMAGE] as const;

export const groupOf = (...names: readonly string[]): string => ResConst.ANIMATION_GROUP + names.join('');

/** `done` is called in any case, and at once when all files are there. It hears whether they are. */
export function loadFiles(group: string, files: readonly string[], done: (complete: boolean) => void): void {
  if (files.every(file => assets.get(file) !== undefined)) {
    done(true);
    return;
  }
  assets.setGroup(group, files);
  assets
    .loadGroup(group)
    .then(errors => {
      for (const { message } of errors) LogUtil.warn('Util', message);
      done(errors.length === 0);
    })
    .catch(reportError);
}

/** The node uses the files of this name until it is removed or given others. */
export function hold(node: DisplayNode, name: string): void {
  ResUtil.addRef(name);
  letGo(node);
  held.set(node, name);
}

export const holds = (node: DisplayNode, name: string): boolean => held.get(node) === name;

export function letGo(node: DisplayNode): void {
  const name = held.get(node);
  if (name !== undefined) ResUtil.release(name);
  held.delete(node);
}

/** Files that came for nobody go with the next window that closes. */
export function discard(name: string): void {
  ResUtil.addRef(name);
  ResUtil.release(name);
}
