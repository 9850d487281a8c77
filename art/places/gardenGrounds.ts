/** The ground of the garden's maps, painted cell by cell after their plans. One pixel of it is one point of the map. */
import { Path2D } from '@napi-rs/canvas';
import { GardenConst } from '#data/const/GardenConst';
import { CELL, edgeOf, type GardenPlan, GROUND, gardenPlans } from '../../data/tables/garden/GardenPlans.ts';
import { darken, fade, lighten, mix } from '../draw/colour.ts';
import { bamboo, leafyTree, stone } from '../draw/land/trees.ts';
import { apart, blurred, circle, downward, shape, within } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/** Pixels that the build draws for a point of a picture. */
const SHARPNESS = 1.5;

/**
 * The colours of one map and the plant that fills its woods. A meadow flower takes one of
 * `flowers` at random; `tree` draws around the brush's origin, so the caller moves the brush
 * first.
 */
interface Look {
  grass: string;
  woods: string;
  path: string;
  water: string;
  flowers: readonly string[];
  tree(brush: Brush, seed: number): void;
}

/**
 * Keyed by the map's number in `gardenPlans`. A map without an entry here still gets a picture,
 * but drawing it throws.
 */
const LOOKS: Readonly<Record<number, Look>> = {
  1: {
    grass: '#86b066',
    woods: '#3f6b3c',
    path: '#d8c592',
    water: '#4fa3b4',
    flowers: ['#f7b6cc', '#fff0c8', '#e8889a', '#ffffff'],
    // The seed also picks the leaves: 9 leaves no remainder and gives pink, 10 gives the light
    // green, 11 the darker one.
    tree: (brush, seed) =>
      leafyTree(
        brush,
        '#6a4a30',
        seed % 3 === 0 ? '#eda0b8' : seed % 3 === 1 ? '#7fae5a' : '#5f9a58',
        seed,
        false,
      ),
  },
  2: {
    grass: '#6f9f78',
    woods: '#2c5648',
    path: '#c3c2a0',
    water: '#3f8fa8',
    flowers: ['#dff2ea', '#a8d8e8', '#f4f0c0'],
    tree: (brush, seed) => bamboo(brush, seed % 2 ? '#6aa468' : '#4f9070', seed),
  },
};

/**
 * Column first, though the plan's rows are read row first.
 */
type Cell = readonly [column: number, row: number];

/**
 * Goes through the plan row by row and from left to right. The painters draw their random numbers
 * in this order, so another order would move every slab, ripple and tree.
 */
const cellsOf = ({ rows }: GardenPlan, wanted: (sign: string) => boolean): Cell[] =>
  rows.flatMap((line, row) =>
    [...line].flatMap((sign, column): Cell[] => (wanted(sign) ? [[column, row]] : [])),
  );

/**
 * In points of the map: cell [2, 0] has its middle at 2.5 cells across and half a cell down.
 */
const middle = ([column, row]: Cell) => [CELL * (column + 0.5), CELL * (row + 0.5)] as const;

/** One outline around cells that touch, with bumps that hide the grid. */
function patch(cells: readonly Cell[], radius: number, seed: number): Path2D {
  // One number is drawn for each cell, whatever the radius. Patches of the same cells and seed
  // therefore swell in the same places and lie evenly inside one another.
  const random = randomFrom(seed);
  // Cells become texts such as "3,4", since a set compares arrays by identity and would not find
  // an equal pair.
  const known = new Set(cells.map(String));
  const area = new Path2D();
  for (const [column, row] of cells) {
    const [x, y] = middle([column, row]);
    // Between 0.94 and 1.1 of the radius: for 60, from 56.4 to 66.
    const size = radius * (0.94 + random() * 0.16);
    // Without this move the path would draw a straight line from the last disc to this one.
    area.moveTo(x + size, y);
    // An angle of 7 is more than a full turn of about 6.28, so the circle closes.
    area.arc(x, y, size, 0, 7);
    // Four of the eight directions are enough: the other four are met when the neighbour itself
    // has its turn, so each touching pair is joined once.
    for (const [dx, dy] of [
      [1, 0],
      [0, 1],
      [1, 1],
      [-1, 1],
    ] as const) {
      if (!known.has(String([column + dx, row + dy]))) continue;
      // Halfway between the two middles: on the shared side, or on the shared corner for a
      // diagonal. The smaller disc there fills the notch between both cells.
      const [nextX, nextY] = [x + (dx * CELL) / 2, y + (dy * CELL) / 2];
      area.moveTo(nextX + radius * 0.86, nextY);
      area.arc(nextX, nextY, radius * 0.86, 0, 7);
    }
  }
  return area;
}

/**
 * The seed is the map's number, so each map has its own spots and keeps them from build to build.
 */
function paintGrass(brush: Brush, width: number, height: number, { grass }: Look, seed: number): void {
  const random = randomFrom(seed);
  brush.fillStyle = downward(brush, 0, height, lighten(grass, 0.08), grass, darken(grass, 0.06));
  brush.fillRect(0, 0, width, height);
  blurred(brush, 50, soft => {
    // Large faint spots, about half of them lighter and half darker than the grass, break up the
    // even colour.
    for (let spot = 0; spot < 150; spot++) {
      soft.fillStyle = fade(random() < 0.5 ? lighten(grass, 0.3) : darken(grass, 0.25), 0.22);
      soft.beginPath();
      soft.ellipse(random() * width, random() * height, 60 + random() * 130, 40 + random() * 60, 0, 0, 7);
      soft.fill();
    }
  });
}

function paintPath(brush: Brush, plan: GardenPlan, { path }: Look): void {
  const { OPEN_FOG } = GardenConst.CELL_KIND;
  // Things of the open fog kind stand on the path, so their cells count as path and the way does
  // not break off under them. Signs that name no thing give undefined here and drop out.
  const cells = cellsOf(plan, sign => sign === GROUND.PATH || plan.things[sign]?.kind === OPEN_FOG);
  const random = randomFrom(7);
  // The dark patch is 8 wider than the path above it and shares its seed, so it shows as an even,
  // soft rim.
  blurred(brush, 12, soft => shape(soft, patch(cells, 48, 3), fade(darken(path, 0.32), 0.75)));
  blurred(brush, 5, soft => shape(soft, patch(cells, 40, 3), path));
  for (const cell of cells) {
    const [x, y] = middle(cell);
    // Four flat slabs a cell, each up to 33 points from the middle in either direction.
    for (let slab = 0; slab < 4; slab++) {
      const flat = new Path2D();
      flat.ellipse(
        x + (random() - 0.5) * 66,
        y + (random() - 0.5) * 66,
        9 + random() * 9,
        6 + random() * 4,
        0,
        0,
        7,
      );
      shape(brush, flat, fade(lighten(path, 0.35), 0.55), fade(darken(path, 0.35), 0.3), 1.6);
    }
  }
}

function paintWater(brush: Brush, plan: GardenPlan, { grass, water }: Look): void {
  const cells = cellsOf(plan, sign => sign === GROUND.WATER);
  // A map without water ends here, before anything is drawn.
  if (cells.length === 0) return;
  const random = randomFrom(11);
  // Four patches of one seed lie over each other: a dark bank of 68, a pale shore of 60, the water
  // of 52 and its deep middle of 30. The shore stays visible as a band about 8 wide around a cell.
  blurred(brush, 10, soft => shape(soft, patch(cells, 68, 5), fade(darken(grass, 0.5), 0.6)));
  shape(brush, patch(cells, 60, 5), mix(water, '#e8dcb0', 0.62));
  const pond = patch(cells, 52, 5);
  shape(brush, pond, water);
  // Ripples and leaves are scattered widely enough to cross the shore, so they are drawn within
  // the pond's outline.
  within(brush, pond, () => {
    blurred(brush, 26, soft => shape(soft, patch(cells, 30, 5), fade(darken(water, 0.4), 0.8)));
    for (const cell of cells) {
      const [x, y] = middle(cell);
      for (let ripple = 0; ripple < 5; ripple++) {
        // Shifted to the left, from -57.6 to 38.4, because the ripple runs to the right from this
        // point.
        const [left, top, long] = [x + (random() - 0.6) * 96, y + (random() - 0.5) * 96, 14 + random() * 34];
        shape(
          brush,
          `M${left} ${top} q${long / 2} -5 ${long} 0`,
          null,
          fade('#ffffff', 0.16 + random() * 0.25),
          2,
        );
      }
      // Somewhat less than half of the cells go on to get a lily leaf.
      if (random() > 0.45) continue;
      const [leafX, leafY, size] = [x + (random() - 0.5) * 60, y + (random() - 0.5) * 50, 13 + random() * 11];
      apart(brush, () => {
        brush.translate(leafX, leafY);
        // Flattened, as a leaf lying on the water looks from the side; the flower on it is
        // flattened too.
        brush.scale(1, 0.62);
        shape(brush, circle(0, 0, size), '#5f9e62', '#2f6a48', 2);
        // A wedge in the colour of the water makes the leaf's notch.
        shape(brush, `M0 0 L${size} -4 L${size} 5 Z`, water);
        if (random() < 0.5)
          for (let leaf = 0; leaf < 6; leaf++) {
            // The turns add up: six of 60 degrees bring the petals once around.
            brush.rotate(Math.PI / 3);
            shape(brush, 'M0 0 Q-6 -9 0 -16 Q6 -9 0 0 Z', '#fbd3e0', '#d97a9a', 1);
          }
      });
    }
  });
}

function paintMeadow(brush: Brush, plan: GardenPlan, { flowers, grass }: Look): void {
  const random = randomFrom(17);
  // Cells of things are included, so grass also grows around their feet. Open fog cells get it on
  // top of their path.
  for (const cell of cellsOf(
    plan,
    sign => sign !== GROUND.WOODS && sign !== GROUND.WATER && sign !== GROUND.PATH,
  )) {
    const [x, y] = middle(cell);
    for (let tuft = 0; tuft < 7; tuft++) {
      const [left, foot] = [x + (random() - 0.5) * 96, y + (random() - 0.5) * 96];
      // Three blades from one foot: one to the left, one upright, one to the right.
      for (const lean of [-5, 0, 5])
        shape(
          brush,
          `M${left} ${foot} q${lean * 0.3} -7 ${lean} -12`,
          null,
          fade(darken(grass, 0.28), 0.7),
          2,
        );
    }
    for (let flower = 0; flower < 4; flower++) {
      // The index stays inside the list; white serves only if the list is empty.
      const colour = flowers[Math.floor(random() * flowers.length)] ?? '#ffffff';
      const [left, top] = [x + (random() - 0.5) * 92, y + (random() - 0.5) * 92];
      for (let leaf = 0; leaf < 5; leaf++) {
        const angle = (leaf / 5) * Math.PI * 2;
        shape(brush, circle(left + Math.cos(angle) * 3.4, top + Math.sin(angle) * 2.6, 2.5), colour);
      }
      // After the petals, to cover the point where they meet.
      shape(brush, circle(left, top, 1.8), '#f0b83a');
    }
  }
}

/** Trees at the edge stand on the map itself, so that figures can walk behind them. */
function paintWoods(brush: Brush, plan: GardenPlan, { tree, woods }: Look): void {
  const random = randomFrom(23);
  const cells = cellsOf(plan, sign => sign === GROUND.WOODS);
  // A dark soft floor goes first, so that gaps between the trunks look like deep wood.
  blurred(brush, 16, soft => shape(soft, patch(cells, 62, 9), fade(woods, 0.92)));
  for (const [column, row] of cells) {
    // Two places in each cell, the lower one second, so that nearer trees mostly cover those
    // behind.
    for (const [dx, dy] of [
      [0.25, 0.35],
      [0.75, 0.85],
    ] as const) {
      const [x, y] = [
        CELL * (column + dx) + (random() - 0.5) * 30,
        CELL * (row + dy) + (random() - 0.5) * 20,
      ];
      // Drawn before asking about the edge, so an edge cell uses as many random numbers as an
      // inner one and the trees after it stay where they are.
      const seed = Math.floor(random() * 1000);
      apart(brush, () => {
        brush.translate(x, y);
        // Here an edge cell gets a stone or nothing: a stone when the seed divides by 4. The
        // return leaves this one place only, and the loop goes on.
        if (edgeOf(plan, column, row)) {
          if (seed % 4 === 0) stone(brush, '#9aa394');
          return;
        }
        brush.scale(1.15, 1.15);
        tree(brush, seed);
      });
    }
  }
}

function ground(map: number, plan: GardenPlan): Picture {
  const look = LOOKS[map];
  // The width comes from the first row, so all rows of a plan must be equally long.
  const [width, height] = [CELL * (plan.rows[0]?.length ?? 0), CELL * plan.rows.length];
  return {
    width: width / SHARPNESS,
    height: height / SHARPNESS,
    painting: true,
    // The size is divided by the sharpness and the brush scaled down to match, so the painters
    // below reckon in points of the map. A map 1500 wide becomes a picture 1000 wide, drawn with
    // 1500 pixels.
    draw(brush) {
      if (!look) throw new Error(`Nobody has said how map ${map} of the garden looks`);
      brush.scale(1 / SHARPNESS, 1 / SHARPNESS);
      // The grass fills the whole picture and must come first. Water follows the meadow to cover
      // tufts that hang over the shore, and the woods close over everything at their border.
      paintGrass(brush, width, height, look, map);
      paintPath(brush, plan, look);
      paintMeadow(brush, plan, look);
      paintWater(brush, plan, look);
      paintWoods(brush, plan, look);
    },
  };
}

export const pictures: Pictures = Object.fromEntries(
  Object.entries(gardenPlans).map(([map, plan]) => [`garden_ground_${map}_png`, ground(Number(map), plan)]),
);
