/** Draws the frames of clips and packs them into one sheet a clip. */
import { ArtConst } from '#data/const/ArtConst';
import type { ClipData } from '../engine/motion/ClipData.ts';
import type { Clip, Frame } from './Clip.ts';
import { type Cutout, cutOut, packCutouts } from './cutouts.ts';
import { encode, MOVING, type Resource } from './Drawn.ts';

/** Pixels a point. */
const SHARP = 1.5;
/**
 * Soft clips get one pixel a point, so their frames take 4/9 of the area that 1.5 would need.
 */
const SOFT = 1;

export async function drawClip(name: string, clip: Clip): Promise<Resource[]> {
  const scale = clip.soft ? SOFT : SHARP;
  // Keyed by the frame function itself, so a frame that several sequences share is drawn and
  // packed once. An empty cutout is kept as null and not tried again.
  const shots = new Map<Frame, Cutout | null>();

  const order: (string | null)[] = [];
  const labels: Record<string, [number, number]> = {};
  for (const [label, sequence] of Object.entries(clip.sequences)) {
    // First and last place in the row of frames, both included: sequences of 3 and 2 frames get
    // [0, 2] and [3, 4].
    labels[label] = [order.length, order.length + sequence.length - 1];
    for (const frame of sequence) {
      // The name is the count of shots before this one is added: '0', '1' and so on.
      if (!shots.has(frame)) shots.set(frame, cutOut(String(shots.size), clip.room, scale, frame));
      order.push(shots.get(frame)?.name ?? null);
    }
  }

  const { sheet, pieces } = packCutouts(name, [...shots.values()]);
  const { frameRate, events, package: part = 'game' } = clip;
  const data: ClipData = { frameRate, pieces, frames: order, labels, ...(events && { events }) };
  const { IMAGE, DATA } = ArtConst;
  const json = Buffer.from(JSON.stringify(data));
  const image = await encode(sheet, MOVING);
  return [
    { name: name + DATA, package: part, type: 'json', ending: 'json', content: json },
    { name: name + IMAGE, package: part, type: 'image', scale, ending: 'webp', content: image },
  ];
}
