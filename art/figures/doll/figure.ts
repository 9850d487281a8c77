/** Everything that the game shows of a person: skeletons, head, speaker's portrait, ghost, and the dance at its making. */
import type { DOMMatrix } from '@napi-rs/canvas';
import { ArtConst } from '#data/const/ArtConst';
import type { ArmatureData } from '../../../engine/motion/ArmatureData.ts';
import { type Clip, type Clips, frames } from '../../Clip.ts';
import { fade } from '../../draw/colour.ts';
import { apart, downward, glowing } from '../../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../../Picture.ts';
import { drawPose, placesOf } from '../../pose.ts';
import type { Skeleton } from '../../Skeleton.ts';
import type { Look, Looks } from './Look.ts';
import { skeletonOf } from './motions.ts';
import { dollParts } from './parts.ts';
import type { BoneName } from './skeleton.ts';

const { ACTION, ALTERNATE, CREATE_CLIP, DEATH, FIGURE, ICON, IMAGE, SHOWCASE, SPEAKER } = ArtConst;

const enlarged = (data: ArmatureData, scale: number): ArmatureData => ({
  ...data,
  bones: data.bones.map(bone =>
    bone.parent
      ? bone
      : {
          ...bone,
          y: (bone.y ?? 0) * scale,
          scaleX: (bone.scaleX ?? 1) * scale,
          scaleY: (bone.scaleY ?? 1) * scale,
        },
  ),
});

function skeleton(id: string, look: Look): Skeleton {
  const data = skeletonOf(look);
  const name = FIGURE + id;
  return {
    joints: { [name]: data, [name + ALTERNATE]: data, [name + SHOWCASE]: enlarged(data, 2) },
    parts: dollParts(look),
  };
}

/** The middle of the face in the rest pose, and how large it is. */
function facePlace({ bones }: ArmatureData): { x: number; y: number; scale: number } {
  const place = placesOf(bones).get('head' satisfies BoneName) as DOMMatrix;
  const { x, y } = place.transformPoint({ x: 2, y: -36 });
  return { x, y, scale: Math.hypot(place.a, place.b) };
}

/** Draws the doll with its feet at x and y. */
export function stand(
  brush: Brush,
  look: Look,
  x: number,
  y: number,
  scale: number,
  hidden: readonly string[] = [],
): void {
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(scale, scale);
    drawPose(brush, skeletonOf(look), dollParts(look), ACTION.IDLE, 0, hidden);
  });
}

/** Draws the doll so that its face is at x and y, whatever its height; `scale` is that of the plain doll's head. */
export function standBehindFace(
  brush: Brush,
  look: Look,
  x: number,
  y: number,
  scale: number,
  hidden?: readonly string[],
): void {
  const face = facePlace(skeletonOf(look));
  // Large bodies with small heads are not brought as near.
  const near = scale / face.scale ** 0.8;
  stand(brush, look, x - face.x * near, y - face.y * near, near, hidden);
}

/** The head alone, for a quality frame or a round one. */
export const head = (look: Look): Picture => ({
  width: 96,
  height: 96,
  draw: brush =>
    standBehindFace(brush, look, 47, look.snout ? 58 : 60, look.snout ? 0.78 : 0.86, [
      'back',
      'weapon',
      'offhand',
      'flash',
      ...(look.being === 'beast' || look.being === 'bird' ? [] : ['armFront', 'armBack']),
    ]),
});

/** From the belt up, for stories. As wide as what people carry and wear on their backs. */
export const speaker = (look: Look): Picture => ({
  width: 720,
  height: 480,
  painting: true,
  draw: brush => standBehindFace(brush, look, 360, 216, 2.2),
});

/** Of the soul that rises from a fallen fighter; the widest wings just fit. Its feet stand at the middle of the lower edge. */
const GHOST = { width: 344, height: 300 };

const ghost = (look: Look): Picture => ({
  ...GHOST,
  painting: true,
  draw(brush) {
    glowing(brush, '#bfe8ff', 14, () => stand(brush, look, GHOST.width / 2, 284, 1, ['weapon', 'flash']));
    brush.globalCompositeOperation = 'source-atop';
    brush.fillStyle = downward(brush, 60, 300, '#e4f6ffcc', '#9fd0f0b3');
    brush.fillRect(0, 0, GHOST.width, GHOST.height);
    brush.globalCompositeOperation = 'destination-out';
    brush.fillStyle = downward(brush, 170, 290, fade('#000000', 0.15), '#000000');
    brush.fillRect(0, 0, GHOST.width, GHOST.height);
  },
});

export function figuresOf(looks: Looks): { pictures: Pictures; skeletons: Skeleton[] } {
  const people = Object.entries(looks);
  return {
    skeletons: people.map(([id, look]) => skeleton(id, look)),
    pictures: Object.fromEntries(
      people.flatMap(([id, look]) => [
        [ICON + id + IMAGE, head(look)],
        [SPEAKER + id + IMAGE, speaker(look)],
        [DEATH + id + IMAGE, ghost(look)],
      ]),
    ),
  };
}

/** The dance of a figure that can be chosen for a new role. */
function dance(look: Look): Clip {
  const data = skeletonOf(look);
  const parts = dollParts(look);
  const play = (action: string) =>
    frames(8, (brush, share) => {
      brush.scale(1.4, 1.4);
      drawPose(brush, data, parts, action, share * (data.animations[action]?.duration ?? 0));
    });
  return {
    room: [-180, -420, 290, 40],
    frameRate: 9,
    sequences: { [ACTION.STAND]: play(ACTION.STAND), [ACTION.SKILL]: play(ACTION.SKILL) },
    package: 'start',
  };
}

export const dancesOf = (looks: Looks): Clips =>
  Object.fromEntries(Object.entries(looks).map(([id, look]) => [CREATE_CLIP + id, dance(look)]));
