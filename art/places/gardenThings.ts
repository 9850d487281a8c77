/** What stands on the garden's maps: plants to gather from, stalls, piers, gates, and the mist between its parts. */
import { THINGS, type ThingPicture } from '../../data/tables/garden/GardenPlans.ts';
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { lantern, roof } from '../draw/halls.ts';
import { bamboo, leafyTree, shadow } from '../draw/land/trees.ts';
import { apart, blurred, circle, downward, glowing, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Pictures } from '../Picture.ts';

/**
 * The shadow colour under everything that stands on the ground here.
 */
const SHADE = '#1c2a1a';

/** A low round plant with flowers all over; its foot stands on 0. */
function shrub(brush: Brush, half: number, leaf: string, flower: string | null, seed: number): void {
  // The seed fixes where the spots lie, so each kind of shrub looks the same in every build.
  const random = randomFrom(seed);
  shadow(brush, half * 1.1, SHADE);
  // Shares of `half`, back to front: two balls at the sides, the crown, then two low ones that
  // cover the seams. With a half of 52 the first ball has a radius of 26 and its middle at -26,
  // -19.76.
  for (const [x, y, share] of [
    [-0.5, -0.38, 0.5],
    [0.5, -0.36, 0.5],
    [0, -0.62, 0.6],
    [-0.24, -0.3, 0.46],
    [0.26, -0.28, 0.46],
  ] as const) {
    const [left, top, radius] = [x * half, y * half, share * half];
    shape(
      brush,
      circle(left, top, radius),
      outward(
        brush,
        left - radius * 0.3,
        top - radius * 0.5,
        radius * 1.5,
        lighten(leaf, 0.3),
        leaf,
        darken(leaf, 0.4),
      ),
      fade(darken(leaf, 0.6), 0.5),
      1.6,
    );
  }
  // The same 26 places carry flowers or, where `flower` is null, pale strokes that suggest leaves.
  for (let spot = 0; spot < 26; spot++) {
    const angle = random() * Math.PI * 2;
    // The square root spreads the spots evenly over the area; without it they would crowd in the
    // middle.
    const reach = Math.sqrt(random()) * half * 0.78;
    // The spots stay above the foot: with a half of 52 they reach 40.56 sideways and about 25 up
    // or down from -26, so the lowest lies just above 0.
    const [x, y] = [Math.cos(angle) * reach, -half * 0.5 + Math.sin(angle) * reach * 0.62];
    if (!flower) shape(brush, `M${x} ${y} q5 -6 10 0`, null, fade(lighten(leaf, 0.45), 0.7), 1.8);
    else {
      for (let petal = 0; petal < 5; petal++) {
        const turn = (petal / 5) * Math.PI * 2;
        shape(
          brush,
          circle(x + Math.cos(turn) * 4.4, y + Math.sin(turn) * 3.6, 3.4),
          flower,
          fade(darken(flower, 0.4), 0.5),
          0.7,
        );
      }
      // The yellow heart goes over the inner ends of the petals.
      shape(brush, circle(x, y, 2.2), '#ffd35a');
    }
  }
}

/** A stone basin with lotus in it. */
function lotus(brush: Brush): void {
  shadow(brush, 58, SHADE);
  shape(
    brush,
    'M-50 -34 Q-46 0 -26 2 H26 Q46 0 50 -34 Z',
    downward(brush, -34, 4, '#c9cdbf', '#7d8478'),
    '#3f463c',
    2,
  );
  // Rim, water and leaves are drawn as circles seen from above and pressed to about a third of
  // their height, which turns them into the basin's oval mouth. The brush must return to normal
  // before the flowers, which stand upright.
  apart(brush, () => {
    brush.translate(0, -36);
    brush.scale(1, 0.34);
    shape(brush, circle(0, 0, 51), '#dfe2d2', '#3f463c', 3);
    // Eight less than the rim's radius, so the rim shows as a ring around the water.
    shape(brush, circle(0, 0, 43), outward(brush, 0, 0, 43, '#5fb4c4', '#2f7890'));
    for (const [x, y, size] of [
      [-20, -6, 17],
      [18, 12, 19],
      [22, -16, 12],
    ] as const)
      shape(brush, circle(x, y, size), '#6db06a', '#2f6a48', 3);
  });
  for (const [x, y, size] of [
    [-16, -44, 1.1],
    [15, -42, 0.9],
  ] as const)
    apart(brush, () => {
      brush.translate(x, y);
      brush.scale(size, size);
      // Outer petals first and the upright one last, so that it lies in front. Each turns around
      // the flower's own foot.
      for (const turn of [-62, 62, -34, 34, 0])
        apart(brush, () => {
          brush.rotate((turn * Math.PI) / 180);
          shape(
            brush,
            'M0 2 Q-9 -12 0 -28 Q9 -12 0 2 Z',
            downward(brush, -28, 2, '#f59ab8', '#fff0f4'),
            '#b4486a',
            1.2,
          );
        });
    });
}

/** Tall leaves with dew on their tips. */
function herbs(brush: Brush): void {
  shadow(brush, 50, SHADE);
  const random = randomFrom(5);
  // The feet stand from -35 to 35, five apart, and the later leaf overlaps the one to its left.
  for (let leaf = 0; leaf < 15; leaf++) {
    const x = (leaf - 7) * 5;
    // Tips spread wider than feet, so the bundle opens like a fan: a foot at 35 has its tip near
    // 51, give or take 5. The height varies from 36 to 76.
    const [tipX, tipY] = [x * 1.45 + (random() - 0.5) * 10, -36 - random() * 40];
    const body = leaf % 2 ? '#63b087' : '#3f8f70';
    shape(
      brush,
      `M${x - 6} 0 Q${x - 8} ${tipY * 0.5} ${tipX} ${tipY} Q${x + 9} ${tipY * 0.4} ${x + 6} 0 Z`,
      downward(brush, tipY, 0, lighten(body, 0.35), body),
      darken(body, 0.5),
      1.2,
    );
    // Dew is drawn with its leaf, so the next leaf can cover part of it.
    glowing(brush, '#d8fbff', 7, () =>
      shape(brush, circle(tipX, tipY + 2, 3.2), outward(brush, tipX - 1, tipY, 4, '#ffffff', '#8fe0f4')),
    );
  }
}

/**
 * This painter moves and scales the brush for good, which is fine as long as nothing else is drawn
 * into the picture after it.
 */
function mist(brush: Brush): void {
  // Room below for its soft edge.
  brush.translate(0, -14);
  brush.scale(0.88, 0.88);
  // Middle and radius of each puff. The last two lie low in front and hide the seams of the row
  // behind.
  const heads = [
    [-78, -34, 34],
    [-40, -58, 42],
    [4, -74, 48],
    [50, -56, 42],
    [82, -32, 32],
    [-22, -28, 40],
    [26, -28, 42],
  ] as const;
  // All soft edges go down before the first puff; drawn in the loop below, they would blur the
  // puffs already there.
  blurred(brush, 9, soft => {
    for (const [x, y, radius] of heads) shape(soft, circle(x, y, radius + 6), fade('#f4fbff', 0.8));
  });
  for (const [x, y, radius] of heads) {
    shape(
      brush,
      circle(x, y, radius),
      outward(
        brush,
        x - radius * 0.3,
        y - radius * 0.5,
        radius * 1.4,
        '#ffffff',
        [0.6, '#e4eff4'],
        fade('#b4cdd8', 0.85),
      ),
    );
    // A curl of two arcs, every length a share of the radius, so it fits puffs of any size.
    shape(
      brush,
      `M${x - radius * 0.5} ${y + radius * 0.2} a${radius * 0.45} ${radius * 0.42} 0 1 1 ${radius * 0.8} ${radius * 0.1} a${radius * 0.22} ${radius * 0.2} 0 1 1 ${-radius * 0.36} ${-radius * 0.1}`,
      null,
      fade('#7fa6b8', 0.55),
      2.4,
    );
  }
}

/**
 * The deck, then a rod with its line out, then a basket. All of it is placed around the foot at 0,
 * with negative heights going up.
 */
function pier(brush: Brush): void {
  const wood = '#a8794a';
  shadow(brush, 84, SHADE);
  // Posts come before the planks, which hide their upper ends.
  for (const x of [-70, -6, 62]) shape(brush, `M${x} 4 V-34 h9 V4 Z`, darken(wood, 0.45), '#2f1c0e', 1.4);
  for (let plank = 0; plank < 9; plank++) {
    // Planks are 17 wide and 19 apart, which leaves a narrow gap. The last one ends at 85, just
    // inside the beam that closes the front.
    const x = -84 + plank * 19;
    shape(brush, `M${x} -18 l8 -30 h17 l-8 30 Z`, plank % 2 ? wood : lighten(wood, 0.12), '#4a2c14', 1.4);
  }
  shape(brush, 'M-84 -18 H87 V-9 H-84 Z', darken(wood, 0.25), '#3a2210', 1.6);
  // The rod ends where the line begins, at 66, -122, and the float hangs at the line's other end.
  // Move one of them and the others must follow.
  shape(brush, 'M-46 -38 Q0 -98 66 -122', null, '#5a3a1c', 5);
  shape(brush, 'M66 -122 Q82 -80 78 -46', null, '#f4f4ec', 1.5);
  shape(brush, circle(78, -44, 5), '#e0503c', '#5a1a10', 1.4);
  apart(brush, () => {
    brush.translate(-58, -52);
    shape(
      brush,
      'M-15 0 Q-17 20 -10 22 H10 Q17 20 15 0 Z',
      downward(brush, 0, 22, '#d8b070', '#8a5a2c'),
      '#4a2c14',
      1.6,
    );
    shape(brush, 'M-15 0 Q0 -22 15 0', null, '#6a4220', 3);
  });
}

/**
 * Built from back to front: posts, counter, goods, roof. The lanterns come last and hang at the
 * height where the roof starts, so a new roof height has to be changed in both places.
 */
function stall(brush: Brush): void {
  shadow(brush, 90, SHADE);
  for (const x of [-74, 68]) shape(brush, `M${x} 0 V-118 h7 V0 Z`, '#8a4a2c', '#3a1c10', 1.4);
  shape(brush, 'M-82 0 V-40 H82 V0 Z', downward(brush, -40, 0, '#b8764a', '#6f3f24'), '#3a1c10', 2);
  shape(brush, 'M-88 -40 H88 V-49 H-88 Z', '#e0b070', '#3a1c10', 2);
  emblem(brush, 'honey-jar', '#f0b93a', -48, -62, 30);
  emblem(brush, 'flower-pot', '#e8889a', 48, -64, 34);
  roof(brush, -108, 84, 46, {
    tiles: '#c0503c',
    metal: '#f0c860',
    pillars: '#8a4a2c',
    walls: '#d8b88a',
    light: '#ffe0a0',
  });
  for (const x of [-64, 64]) lantern(brush, x, -108, 1.3);
}

/**
 * The light goes down first, so that pillars, beam and roof stand in front of its edges.
 */
function gate(brush: Brush): void {
  shadow(brush, 96, SHADE);
  glowing(brush, '#9adcff', 20, () =>
    shape(
      brush,
      'M-52 0 V-112 Q0 -150 52 -112 V0 Z',
      downward(brush, -130, 0, '#f4fdff', '#8fd4f4cc', '#8fd4f444'),
    ),
  );
  // Three strokes of the swirl, each 6 further right and 12 higher than the one before.
  for (const turn of [0, 1, 2])
    shape(
      brush,
      `M${-26 + turn * 6} ${-40 - turn * 12} a30 26 0 1 1 40 ${-10 - turn * 4}`,
      null,
      '#ffffffaa',
      3,
    );
  // Left edges of pillars 18 wide: they cover -76 to -58 and 58 to 76, the same on both sides. The
  // stone base sticks out by 6 on each side.
  for (const x of [-76, 58]) {
    shape(brush, `M${x} 0 V-140 h18 V0 Z`, downward(brush, -140, 0, '#c9483a', '#8a2a20'), '#3a100a', 2);
    shape(brush, `M${x - 6} 0 v-18 h30 v18 Z`, '#c9cdbf', '#3f463c', 1.8);
  }
  shape(brush, 'M-92 -128 H92 V-142 H-92 Z', '#2f7f6a', '#103a30', 2);
  roof(brush, -142, 100, 52, {
    tiles: '#2f8f78',
    metal: '#f0c860',
    pillars: '#c9483a',
    walls: '#d8b88a',
    light: '#ffe0a0',
  });
}

/**
 * Returns a painter with its colour and seed already chosen, for the table below. The shadow comes
 * before the scaling, so its 64 is not enlarged with the tree.
 */
const tree = (leaf: string, seed: number) => (brush: Brush) => {
  shadow(brush, 64, SHADE);
  brush.scale(1.3, 1.3);
  leafyTree(brush, '#6a4a30', leaf, seed, false);
};
/**
 * Built like `tree`: the shadow keeps its own size and only the canes grow.
 */
const canes = (leaf: string, seed: number) => (brush: Brush) => {
  shadow(brush, 56, SHADE);
  brush.scale(1.25, 1.25);
  bamboo(brush, leaf, seed);
};

/**
 * The type asks for a painter for every `ThingPicture`, so a new name without one fails the type
 * check and not the build of the pictures.
 */
const DRAWN: Readonly<Record<ThingPicture, (brush: Brush) => void>> = {
  bush: brush => shrub(brush, 52, '#4f8f52', '#f48ab0', 3),
  lotus,
  herbs,
  chest: brush => emblem(brush, 'chest', '#e0a030', 0, -40, 76),
  mist,
  pier,
  stall,
  gate,
  pest: brush => emblem(brush, 'caterpillar', '#8fc45a', 0, -42, 72),
  tree_1: tree('#eda0b8', 4),
  tree_2: tree('#6fa858', 9),
  bamboo_1: canes('#6aa468', 2),
  bamboo_2: canes('#4f9070', 5),
  // No flower colour: these two get the pale leaf strokes instead.
  shrub_1: brush => shrub(brush, 54, '#4a8450', null, 8),
  shrub_2: brush => shrub(brush, 52, '#3f7a5c', null, 12),
};

/** Room below the foot, for the shadow. */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(THINGS).map(([name, { height, width }]) => [
    `garden_${name}_png`,
    {
      width,
      height,
      painting: true,
      draw(brush: Brush) {
        // Puts 0 at the middle of the width and 12 above the lower edge, which is where the
        // painters expect the foot. In a picture 100 high the foot stands at 88.
        brush.translate(width / 2, height - 12);
        // `Object.entries` gives its names as plain strings, hence the cast.
        DRAWN[name as ThingPicture](brush);
      },
    },
  ]),
);
