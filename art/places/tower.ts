/** The tower of trials: the sky around it, its storeys by day and by night, and its top. */
import { darken, fade, lighten } from '../draw/colour.ts';
import {
  birds,
  cloudSea,
  curledCloud,
  mist,
  moon,
  mountains,
  scene,
  sky,
  vignette,
} from '../draw/landscape.ts';
import { apart, circle, downward, glowing, outward, rounded, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/**
 * Each picture of the tower has this width and is built around MIDDLE, so the pieces line up when
 * they are stacked.
 */
const WIDTH = 460;
const STOREY = 128;
const MIDDLE = WIDTH / 2;

/**
 * Day and night differ in these colours and in the glow of the windows; the shapes are the same,
 * so one storey can replace the other without a jump.
 */
interface Look {
  tiles: string;
  wall: string;
  pillar: string;
  window: string;
  edge: string;
}

/**
 * The walls compare their look with this very object to decide whether the windows glow. A copy
 * with equal colours would be drawn without light.
 */
const LIT: Look = {
  tiles: '#2f7466',
  wall: '#a8442f',
  pillar: '#7a2418',
  window: '#ffdf8a',
  edge: '#e8bc5e',
};
const DARK: Look = {
  tiles: '#22413f',
  wall: '#4a3434',
  pillar: '#33211f',
  window: '#4f5a58',
  edge: '#8a7a52',
};

/** Roof tiles that end in lifted corners, `half` points to either side. */
function roof(brush: Brush, top: number, half: number, { tiles, edge }: Look): void {
  const low = top + 46;
  // For top 4 and half 226 the eaves run at 50, the corners lift to 38 at x 4 and 456, and the
  // ridge spans 96 to 364. The ridge is drawn in by 92 on each side, so half has to be greater
  // than that or the outline crosses itself.
  const path = `M${MIDDLE - half} ${low - 12} Q${MIDDLE - half + 30} ${low + 2} ${MIDDLE - half + 56} ${low} H${MIDDLE + half - 56} Q${MIDDLE + half - 30} ${low + 2} ${MIDDLE + half} ${low - 12} Q${MIDDLE + half - 62} ${low - 18} ${MIDDLE + half - 92} ${top} H${MIDDLE - half + 92} Q${MIDDLE - half + 62} ${low - 18} ${MIDDLE - half} ${low - 12} Z`;
  shape(
    brush,
    path,
    downward(brush, top, low, lighten(tiles, 0.28), tiles, darken(tiles, 0.45)),
    '#14110d',
    3,
  );
  for (let x = MIDDLE - half + 100; x <= MIDDLE + half - 100; x += 16) {
    // The lines between the tiles lean outwards in proportion to their distance from the middle: 0
    // at the centre, about -12 at x 104. That makes the roof seem to widen towards the eaves.
    const lean = ((x - MIDDLE) / half) * 22;
    shape(brush, `M${x} ${top + 4} L${x + lean} ${low - 5}`, null, fade(darken(tiles, 0.6), 0.55), 2.4);
  }
  shape(
    brush,
    `M${MIDDLE - half + 8} ${low - 10} Q${MIDDLE - half + 32} ${low - 1} ${MIDDLE - half + 58} ${low - 3} H${MIDDLE + half - 58} Q${MIDDLE + half - 32} ${low - 1} ${MIDDLE + half - 8} ${low - 10}`,
    null,
    edge,
    3,
  );
  shape(brush, rounded(MIDDLE - half + 88, top - 3, 2 * half - 176, 8, 3), edge, '#14110d', 2);
}

function walls(brush: Brush, look: Look): void {
  // The walls begin at 44 while the roof comes down to 50, so the two overlap and no gap opens
  // under the eaves.
  const [left, right, top] = [78, WIDTH - 78, 44];
  const { wall, pillar, window } = look;
  shape(
    brush,
    rounded(left, top, right - left, STOREY - top, 2),
    downward(brush, top, STOREY, darken(wall, 0.4), wall),
    '#14110d',
    3,
  );
  // Both windows are 52 wide and keep 22 from their end of the wall: they start at 100 and 308,
  // and the second ends at 360 with the wall at 382.
  for (const x of [left + 22, right - 74]) {
    // Kept as a function so that the lit and the dark window are the same drawing, handed to
    // glowing or called directly.
    const paint = () => shape(brush, rounded(x, top + 18, 52, 46, 4), window, darken(window, 0.6), 2.4);
    if (look === LIT) glowing(brush, '#ffc85a', 12, paint);
    else paint();
    shape(
      brush,
      `M${x + 17} ${top + 18} v46 M${x + 35} ${top + 18} v46 M${x} ${top + 41} h52`,
      null,
      darken(wall, 0.5),
      2.4,
    );
  }
  // The outer pillars are flush with the ends of the wall, the inner ones 84 further in, measured
  // from either side: 78, 162, 286 and 370.
  for (const x of [left, left + 84, right - 96, right - 12])
    shape(brush, rounded(x, top, 12, STOREY - top, 2), pillar, '#14110d', 2);
  // The sill ends exactly at the bottom of the picture, so that it meets the storey placed
  // beneath.
  shape(brush, rounded(left - 14, STOREY - 12, right - left + 28, 12, 3), look.edge, '#14110d', 2.4);
}

const storey = (look: Look): Picture => ({
  width: WIDTH,
  height: STOREY,
  draw(brush) {
    // Walls first, for the roof has to cover their upper edge; the plate for the name goes over
    // both.
    walls(brush, look);
    roof(brush, 4, 226, look);
    // Room for the floor's name.
    shape(
      brush,
      rounded(MIDDLE - 62, 62, 124, 44, 8),
      downward(brush, 62, 106, '#2c3f3a', '#13211f'),
      look.edge,
      2.6,
    );
  },
});

const top: Picture = {
  width: WIDTH,
  height: 150,
  draw(brush) {
    // The spire reaches down to 84 and the roof begins at 78. As the roof is painted later, it
    // hides the foot of the spire and the bottom of the lowest ball.
    shape(brush, `M${MIDDLE - 5} 84 L${MIDDLE} 4 L${MIDDLE + 5} 84 Z`, '#e8bc5e', '#14110d', 2.4);
    for (const [y, radius] of [
      [66, 13],
      [46, 10],
      [28, 7],
    ] as const)
      glowing(brush, '#ffd870', 6, () =>
        shape(
          brush,
          circle(MIDDLE, y, radius),
          outward(brush, MIDDLE - 3, y - 4, radius, '#fff4c8', '#d99a35'),
          '#5a3a12',
          2,
        ),
      );
    const tiles = downward(brush, 76, 146, lighten(LIT.tiles, 0.3), LIT.tiles, darken(LIT.tiles, 0.5));
    shape(
      brush,
      `M${MIDDLE - 190} 130 Q${MIDDLE - 70} 126 ${MIDDLE - 20} 78 H${MIDDLE + 20} Q${MIDDLE + 70} 126 ${MIDDLE + 190} 130 Q${MIDDLE + 160} 148 ${MIDDLE + 130} 146 H${MIDDLE - 130} Q${MIDDLE - 160} 148 ${MIDDLE - 190} 130 Z`,
      tiles,
      '#14110d',
      3,
    );
    // Each line starts at 0.18 of its x and ends at 1.15 of it, so 96 runs from about 17 beside
    // the middle to 110. The ridge is 20 and the lower edge 130 to either side, which keeps the
    // lines on the roof.
    for (const x of [-96, -64, -32, 0, 32, 64, 96])
      shape(
        brush,
        `M${MIDDLE + x * 0.18} 82 Q${MIDDLE + x * 0.6} 122 ${MIDDLE + x * 1.15} 143`,
        null,
        '#0f2a2566',
        2.4,
      );
    shape(
      brush,
      `M${MIDDLE - 176} 134 Q${MIDDLE - 150} 144 ${MIDDLE - 128} 142 H${MIDDLE + 128} Q${MIDDLE + 150} 144 ${MIDDLE + 176} 134`,
      null,
      LIT.edge,
      3,
    );
  },
};

/** Around the floor that is fought for. */
const here: Picture = {
  width: WIDTH,
  height: STOREY,
  draw(brush) {
    // The frame runs from x 64 to 396, the same span as the sill of a storey. It has no fill, so
    // the floor beneath shows through; the wide stroke glows and the thin one brightens its core.
    const frame = rounded(64, 48, WIDTH - 128, STOREY - 54, 10);
    glowing(brush, '#ffd870', 14, () => shape(brush, frame, null, '#ffe9a8', 5));
    shape(brush, frame, null, '#fff6d8', 2);
  },
};

/** The tower goes on above the clouds. */
const cloud: Picture = {
  width: WIDTH,
  height: 116,
  draw(brush) {
    for (const [x, y, size] of [
      [110, 78, 130],
      [330, 74, 140],
      [222, 84, 190],
    ] as const)
      curledCloud(brush, x, y, size, '#dfe8d8ee', '#fff4d0cc');
  },
};

const ground = scene(brush => {
  sky(brush, 750, 1700, '#16243c', '#2d4a5e', '#6f8f90', '#d8c898', '#7f9c88', '#2f5450');
  // Multiplying and taking the remainder scatters the stars without a random source, so the sky is
  // the same each time. Star 5 falls on x 115 and y 485; the radii go round 0.8, 1.3 and 1.8.
  for (let star = 0; star < 60; star++)
    shape(brush, circle((star * 173) % 750, (star * 97) % 560, 0.8 + (star % 3) * 0.5), '#fff6d8aa');
  moon(brush, 616, 300, 62, '#ffeec0');
  birds(brush, 560, 470, 0.7, '#22403c');
  mountains(brush, {
    seed: 71,
    foot: 1240,
    height: 360,
    spread: 210,
    ink: '#6f908a',
    mist: '#e0d8b0',
    valley: 0.35,
  });
  mist(brush, 1180, '#f0e8c8', 0.7, 72);
  mountains(brush, {
    seed: 74,
    foot: 1420,
    height: 300,
    spread: 170,
    ink: '#3f6a62',
    mist: '#b8c4a0',
    valley: 0.4,
  });
  cloudSea(brush, 1330, 1700, ['#d8dcc4', '#5f8880'], '#fff0c0', 75);
  apart(brush, () => vignette(brush, 750, 1700, '#0a1520', 0.5, 0.5));
});

export const pictures: Pictures = {
  bg_tower_png: ground,
  tower_floor_png: storey(LIT),
  tower_floor_dark_png: storey(DARK),
  tower_top_png: top,
  tower_here_png: here,
  tower_cloud_png: cloud,
};
