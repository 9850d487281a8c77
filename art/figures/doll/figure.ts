/** Everything that the game shows of a person: skeletons, head, speaker's portrait, ghost, and the dance at its making. */
import { ArtConst } from '#core/const/ArtConst';
import type { ArmatureData } from '../../../engine/motion/ArmatureData.ts';
import { type Clip, type Clips, frames } from '../../Clip.ts';
import { fade } from '../../draw/colour.ts';
import { apart, downward, glowing } from '../../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../../Picture.ts';
import { drawPose } from '../../pose.ts';
import type { Skeleton } from '../../Skeleton.ts';
import type { Look, Looks } from './Look.ts';
import { skeletonOf } from './motions.ts';
import { dollParts } from './parts.ts';

const { ACTION, ALTERNATE, CREATE_CLIP, DEATH, FIGURE, ICON, IMAGE, SHOWCASE, SPEAKER } = ArtConst;

const enlarged = (data: ArmatureData, scale: number): ArmatureData => ({
  ...data,
  bones: data.bones.map(bone => (bone.parent ? bone : { ...bone, scaleX: scale, scaleY: scale })),
});

function skeleton(id: string, look: Look): Skeleton {
  const data = skeletonOf(look);
  const name = FIGURE + id;
  return {
    joints: { [name]: data, [name + ALTERNATE]: data, [name + SHOWCASE]: enlarged(data, 2) },
    parts: dollParts(look),
  };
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

/** The head alone, for a quality frame or a round one. */
const head = (look: Look): Picture => ({
  width: 96,
  height: 96,
  draw: brush => stand(brush, look, 46, 187, 0.87, ['back', 'weapon', 'armFront', 'armBack', 'flash']),
});

/** From the belt up, for stories. */
const speaker = (look: Look): Picture => ({
  width: 460,
  height: 480,
  painting: true,
  draw: brush => stand(brush, look, 220, 600, 2.55),
});

/** The soul that rises from a fallen fighter: 550 points wide with its feet at the middle of the lower edge. */
const ghost = (look: Look): Picture => ({
  width: 550,
  height: 300,
  painting: true,
  draw(brush) {
    glowing(brush, '#bfe8ff', 14, () => stand(brush, look, 275, 284, 1, ['weapon', 'flash']));
    brush.globalCompositeOperation = 'source-atop';
    brush.fillStyle = downward(brush, 60, 300, '#e4f6ffcc', '#9fd0f0b3');
    brush.fillRect(0, 0, 550, 300);
    brush.globalCompositeOperation = 'destination-out';
    brush.fillStyle = downward(brush, 170, 290, fade('#000000', 0.15), '#000000');
    brush.fillRect(0, 0, 550, 300);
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
      brush.scale(1.5, 1.5);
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
