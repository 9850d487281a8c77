/** Turns what one source file exports into the files of the game. */
import { basename } from 'node:path';
import type { Clips } from './Clip.ts';
import { Drawn } from './Drawn.ts';
import { drawClip } from './drawClips.ts';
import { drawPictures } from './drawPictures.ts';
import { drawSkeleton } from './drawSkeletons.ts';
import { drawSound } from './drawSounds.ts';
import type { Pictures } from './Picture.ts';
import type { Skeleton } from './Skeleton.ts';
import type { Sounds } from './Sound.ts';

/** What a file in one of the source folders may export. */
export interface Source {
  pictures?: Pictures;
  clips?: Clips;
  skeletons?: readonly Skeleton[];
  sounds?: Sounds;
}

export async function draw(name: string, source: Source): Promise<Drawn> {
  const { pictures = {}, clips = {}, skeletons = [], sounds = {} } = source;
  // `drawPictures` has to stay first, since the pattern takes the first result as the pair of
  // atlases and paintings; what each clip and skeleton gives lands in `moving` as a list of its
  // own. One failure rejects the whole call.
  const [[atlases, paintings], ...moving] = await Promise.all([
    drawPictures(basename(name), pictures),
    ...Object.entries(clips).map(([base, clip]) => drawClip(base, clip)),
    ...skeletons.map(skeleton => drawSkeleton(skeleton)),
  ]);
  const played = await Promise.all(
    Object.entries(sounds).map(([resource, sound]) => drawSound(resource, sound)),
  );
  // The order counts: where contents are equal, Drawn names the shared file after the first
  // resource, so paintings go before clips, and clips before sounds.
  return new Drawn(atlases, [...paintings, ...moving.flat(), ...played]);
}
