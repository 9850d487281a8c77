/** The people of the game by the ids of their figures, to stand in paintings. */
import { ArtConst } from '#data/const/ArtConst';
import { apart, circle, outward, shape } from '../../draw/paint.ts';
import { skeletons as beastfolk } from '../../figures/beastfolk.ts';
import { skeletons as bosses } from '../../figures/bosses.ts';
import { skeletons as demons } from '../../figures/demons.ts';
import { heroes } from '../../figures/doll/chance.ts';
import { figuresOf } from '../../figures/doll/figure.ts';
import { skeletons as humans } from '../../figures/humans.ts';
import { skeletons as immortals } from '../../figures/immortals.ts';
import { skeletons as legends } from '../../figures/legends.ts';
import { skeletons as masters } from '../../figures/masters.ts';
import { skeletons as players } from '../../figures/players.ts';
import type { Brush } from '../../Picture.ts';
import { drawPose } from '../../pose.ts';

/**
 * Gathers figure skeletons from many lists into one and paints a figure from it by id. The id
 * becomes a joint name, the name finds the skeleton that holds it, and that skeleton's parts and
 * joints go to `drawPose` in the idle action. A soft shadow goes down first, so the feet stand on
 * top of it.
 */
const { ACTION, FIGURE } = ArtConst;

/** They stand in paintings only. */
const { skeletons: models } = figuresOf({
  ...heroes(2, [54001, 54006, 54008, 54011, 54014, 54016, 54018, 54019, 54020]),
  ...heroes(
    3,
    [55001, 55002, 55003, 55004, 55009, 55010, 55012, 55014, 55015, 55016, 55017, 55018, 55020, 55023, 55024],
  ),
});

/**
 * Order counts: the search takes the first skeleton with the wanted name, so on a clash the
 * earlier list wins.
 */
const cast = [
  ...bosses,
  ...legends,
  ...masters,
  ...players,
  ...humans,
  ...beastfolk,
  ...immortals,
  ...demons,
  ...models,
];

/** Stands on x and y; a plain figure of `scale` 1 is 210 points tall. */
export function figureAt(brush: Brush, id: number, x: number, y: number, scale: number): void {
  const name = FIGURE + id;
  const skeleton = cast.find(({ joints }) => name in joints);
  const data = skeleton?.joints[name];
  // An unknown id stops the painting with an error instead of leaving a gap in it.
  if (!skeleton || !data) throw new Error(`Nobody has the figure ${id}`);
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(scale, scale);
    // The squash to 0.26 turns the circle of 78 into a shadow about 20 points deep to either side,
    // and stays out of the pose drawn next.
    apart(brush, () => {
      brush.scale(1, 0.26);
      shape(brush, circle(0, 0, 78), outward(brush, 0, 0, 78, '#00000088', '#00000000'));
    });
    drawPose(brush, data, skeleton.parts, ACTION.IDLE);
  });
}
