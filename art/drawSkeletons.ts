/** Packs the parts of armatures into sheets and writes the files that put them together and move them. */
import { ArtConst } from '#data/const/ArtConst';
import { cutOut, packCutouts } from './cutouts.ts';
import { encode, MOVING, type Resource } from './Drawn.ts';
import type { Skeleton } from './Skeleton.ts';

/** Pixels a point: between what battles need and what the double size of showcases would need. */
const SCALE = 2.25;

const json = (value: unknown) => Buffer.from(JSON.stringify(value));

export async function drawSkeleton(skeleton: Skeleton): Promise<Resource[]> {
  const { joints, parts, package: part = 'game' } = skeleton;
  const drawn = Object.entries(parts).map(([name, { room, draw }]) => cutOut(name, room, SCALE, draw));
  const { sheet, pieces } = packCutouts(Object.keys(joints)[0], drawn);
  const image = await encode(sheet, MOVING);
  const cuts = json(pieces);
  const { SKELETON_DATA, SKELETON_IMAGE, SKELETON_ATLAS } = ArtConst;
  return Object.entries(joints).flatMap(([name, data]): Resource[] => [
    { name: name + SKELETON_DATA, package: part, type: 'json', ending: 'json', content: json(data) },
    { name: name + SKELETON_ATLAS, package: part, type: 'json', ending: 'json', content: cuts },
    {
      name: name + SKELETON_IMAGE,
      package: part,
      type: 'image',
      scale: SCALE,
      ending: 'webp',
      content: image,
    },
  ]);
}
