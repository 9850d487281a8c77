/** The two floors of the palace of silence, seen from above, and what lies and shines on them. */
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { darken, fade, lighten, mix } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { type GlyphName, glyph } from '../draw/glyph.ts';
import {
  across,
  apart,
  blurred,
  circle,
  downward,
  glowing,
  outward,
  rounded,
  shadowed,
  shape,
} from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { bones, stairs } from './scenery/landmarks.ts';

/** Points of a floor on each side, and pixels for each of them. */
const SIDE = 2048;
/**
 * A floor of 2048 points is kept as a canvas of 1536 pixels. Painters work in points, but whoever
 * copies from the finished canvas must multiply by this.
 */
const SCALE = 0.75;
const MIDDLE = SIDE / 2;
/** Where the back wall meets the floor. */
const WALL = 500;

/**
 * The look of one floor, handed to each painter in turn, so that both floors share the same code
 * and differ in colours, seal, cracks and seed.
 */
interface Hall {
  stone: string;
  /** Between the stones, and in the shadows. */
  night: string;
  wall: string;
  /**
   * Colours the carpet, the banners and the shafts of the columns alike.
   */
  cloth: string;
  metal: string;
  /**
   * Lights the seal, the cracks and the braziers.
   */
  flame: string;
  /** In the middle of the floor. */
  seal: { y: number; radius: number; sign: GlyphName };
  /** How far the floor is broken. */
  cracks: number;
  /**
   * Paving takes it as it is; the cracks, the wall and the bones add 7, 11 and 13, so that each
   * has its own run of random numbers and a change in one doesn't disturb the others.
   */
  seed: number;
}

// ---- the floor

const TILE = { width: 136, height: 78 };

function pave(brush: Brush, { night, seed, stone }: Hall): void {
  const random = randomFrom(seed);
  // What the stones leave uncovered stays in this colour and makes the joints.
  brush.fillStyle = night;
  brush.fillRect(0, 0, SIDE, SIDE);
  const rows = Math.ceil((SIDE - WALL) / TILE.height);
  for (let row = 0; row <= rows; row++) {
    const y = WALL + row * TILE.height;
    // Odd rows start half a stone to the left, at -68, so that the joints are staggered and no gap
    // opens at the edge.
    for (let x = row % 2 ? -TILE.width / 2 : 0; x < SIDE; x += TILE.width) {
      // Between 12 and 46 parts in a hundred of the night colour, so that neighbouring stones
      // differ.
      const tone = mix(stone, night, 0.12 + random() * 0.34);
      // Three points are left free on each side, which makes joints six points wide.
      const tile = rounded(x + 3, y + 3, TILE.width - 6, TILE.height - 6, 7);
      shape(brush, tile, downward(brush, y, y + TILE.height, lighten(tone, 0.1), tone, darken(tone, 0.2)));
      shape(brush, `M${x + 9} ${y + 6} H${x + TILE.width - 12}`, null, fade(lighten(stone, 0.45), 0.3), 2.4);
      // About one stone in five goes on to get a crack. Those that do draw more random numbers, so
      // changing this share also changes the tones of the stones that follow.
      if (random() > 0.2) continue;
      const [at, down] = [x + 20 + random() * 80, y + 5];
      // The three strokes fall 20, 16 and 24 points, so a crack ends 65 below the top of its row,
      // short of the stone's lower edge.
      const crack = `M${at} ${down} l${8 - random() * 18} 20 l${random() * 22} 16 l-${random() * 14} 24`;
      shape(brush, crack, null, fade(night, 0.8), 2.6);
    }
  }
  // Broad stains over the finished stones break up the regular pattern; about six in ten are dark,
  // the rest pale. Some reach above the line of the wall, which is built later and covers them.
  blurred(brush, 40, soft => {
    for (let patch = 0; patch < 120; patch++) {
      soft.fillStyle = fade(random() < 0.6 ? night : lighten(stone, 0.2), 0.1 + random() * 0.2);
      soft.beginPath();
      const wide = 80 + random() * 220;
      soft.ellipse(random() * SIDE, WALL + random() * (SIDE - WALL), wide, wide * 0.4, 0, 0, 7);
      soft.fill();
    }
  });
}

/** What shines through the broken floor, from the seal outwards. */
function crackFloor(brush: Brush, { cracks, flame, seal, seed }: Hall): void {
  const random = randomFrom(seed + 7);
  for (let crack = 0; crack < cracks; crack++) {
    // Cracks are spread evenly round the seal, each turned on by up to 0.2 radians so that the
    // spacing looks natural.
    let angle = (crack * 2 * Math.PI) / cracks + 0.2 * random();
    // Close to the seal's outer ring: for a radius of 250 the start lies on an oval of 225 by 100,
    // while that ring is about 225 by 103.
    let [x, y] = [MIDDLE + seal.radius * 0.9 * Math.cos(angle), seal.y + seal.radius * 0.4 * Math.sin(angle)];
    let path = `M${x} ${y}`;
    // The limit is drawn afresh before each step, so a crack has at least 5 steps and at most 11,
    // and long ones are rare. Each test uses up a random number, which shapes everything drawn
    // after it.
    for (let step = 0; step < 5 + random() * 6; step++) {
      angle += (random() - 0.5) * 0.9;
      x += Math.cos(angle) * (50 + 50 * random());
      // Held at 660 or lower on the floor, so that a crack heading upwards runs along below the
      // wall instead of climbing it.
      y = Math.max(WALL + 160, y + Math.sin(angle) * (24 + 24 * random()));
      path += ` L${x} ${y}`;
    }
    // Three strokes of the same path, from wide to narrow: a dark gap, the glowing flame inside it
    // and a bright core. In another order the wide one would hide the rest.
    shape(brush, path, null, '#120608', 15);
    glowing(brush, flame, 16, () => shape(brush, path, null, flame, 6));
    shape(brush, path, null, lighten(flame, 0.6), 2.4);
  }
}

function laySeal(brush: Brush, { flame, metal, night, seal }: Hall): void {
  const { radius, sign, y } = seal;
  apart(brush, () => {
    brush.translate(MIDDLE, y);
    // Lays the round seal flat on the floor, so everything below can be drawn as true circles
    // around 0, 0.
    brush.scale(1, 0.46);
    shape(
      brush,
      circle(0, 0, radius * 1.3),
      outward(brush, 0, 0, radius * 1.3, fade(flame, 0.5), fade(flame, 0.16), fade(flame, 0)),
    );
    shape(
      brush,
      circle(0, 0, radius),
      outward(brush, 0, 0, radius, mix(night, flame, 0.3), night, darken(night, 0.3)),
      metal,
      14,
    );
    // These two rings enclose the marks drawn next, which keep between 0.71 and 0.87 of the
    // radius.
    for (const share of [0.9, 0.68])
      glowing(brush, flame, 14, () =>
        shape(brush, circle(0, 0, radius * share), null, lighten(flame, 0.35), 5),
      );
    // Marks stand 15 degrees apart; every third is a diamond, which gives 8 diamonds and 16 short
    // strokes.
    for (let ray = 0; ray < 24; ray++) {
      // Each mark turns the axes from the same start; without this the turns would add up.
      apart(brush, () => {
        brush.rotate((ray * Math.PI) / 12);
        shape(
          brush,
          ray % 3
            ? `M0 ${-radius * 0.74} V${-radius * 0.84}`
            : `M-14 ${-radius * 0.79} L0 ${-radius * 0.87} L14 ${-radius * 0.79} L0 ${-radius * 0.71} Z`,
          null,
          lighten(flame, 0.35),
          6,
        );
      });
    }
    glowing(brush, flame, 22, () => glyph(brush, sign, 0, 0, radius * 1.02, fade(lighten(flame, 0.3), 0.85)));
  });
}

/** From the stairs to the lower edge. */
function layCarpet(brush: Brush, { cloth, metal, night }: Hall): void {
  const half = 150;
  const [left, right] = [MIDDLE - half, MIDDLE + half];
  // A soft shadow, 10 points wider than the carpet on each side, lifts it off the stones. It is
  // longer than the floor has room for, and the canvas cuts it off.
  blurred(brush, 12, soft => {
    soft.fillStyle = fade(night, 0.8);
    soft.fillRect(left - 10, WALL + 60, 2 * half + 20, SIDE);
  });
  const body = across(
    brush,
    left,
    right,
    darken(cloth, 0.4),
    cloth,
    lighten(cloth, 0.08),
    cloth,
    darken(cloth, 0.4),
  );
  shape(brush, `M${left} ${WALL + 40} H${right} V${SIDE} H${left} Z`, body);
  // The outer line, at 14, is 7 wide and nearly solid; the inner one, at 30, is 3 wide and half
  // clear.
  for (const inset of [14, 30])
    shape(
      brush,
      `M${left + inset} ${WALL + 40} V${SIDE} M${right - inset} ${WALL + 40} V${SIDE}`,
      null,
      fade(metal, inset > 20 ? 0.5 : 0.95),
      inset > 20 ? 3 : 7,
    );
  // Diamonds stand at 650, 820 and so on down to 2010. Each is 92 high, which leaves 78 between
  // them. The seal is laid later and covers those in its way.
  for (let y = WALL + 150; y < SIDE; y += 170) {
    const diamond = `M${MIDDLE} ${y - 46} L${MIDDLE + 74} ${y} L${MIDDLE} ${y + 46} L${MIDDLE - 74} ${y} Z`;
    shape(brush, diamond, fade(darken(cloth, 0.35), 0.7), fade(metal, 0.7), 4);
    glyph(brush, 'lotus', MIDDLE, y, 54, fade(metal, 0.75));
  }
}

// ---- walls and what stands along them

function buildWall(brush: Brush, { night, seed, wall }: Hall): void {
  const random = randomFrom(seed + 11);
  // Darkest at the top, as if the light from the floor did not reach so far.
  brush.fillStyle = downward(brush, 0, WALL, darken(wall, 0.62), darken(wall, 0.3), wall);
  brush.fillRect(0, 0, SIDE, WALL);
  for (let row = 0; row < 9; row++) {
    const y = row * 54;
    // Stones are laid 116 apart and 112 wide, with odd rows moved half a stone to the left, as on
    // the floor.
    for (let x = row % 2 ? -58 : 0; x < SIDE; x += 116) {
      // The stones are tinted so thinly, 0.1 to 0.26, that the shading of the wall behind them
      // still shows.
      const tone = fade(random() < 0.5 ? lighten(wall, 0.16) : night, 0.1 + random() * 0.16);
      shape(brush, rounded(x + 2, y + 2, 112, 50, 5), tone, fade(night, 0.5), 3);
    }
  }
  // The plinth hides the lower end of the last rows of stones and reaches 12 points onto the
  // floor, so the seam at WALL is covered.
  const plinth = downward(brush, WALL - 46, WALL + 12, lighten(wall, 0.3), wall, darken(wall, 0.45));
  shape(brush, `M0 ${WALL - 46} H${SIDE} V${WALL + 12} H0 Z`, plinth);
  shape(brush, `M0 ${WALL - 46} H${SIDE} M0 ${WALL - 24} H${SIDE}`, null, fade(lighten(wall, 0.6), 0.5), 3);
  // The shadow that the wall throws on the floor and on the start of the carpet, which is why both
  // must be there already.
  blurred(brush, 18, soft => {
    soft.fillStyle = fade(night, 0.85);
    soft.fillRect(0, WALL + 6, SIDE, 46);
  });
}

function hangBanner(brush: Brush, x: number, { cloth, metal, seal }: Hall): void {
  const top = 70;
  // Straight sides down to 340 and a point at 390, 124 points wide around x.
  const fall = `M${x - 62} ${top} H${x + 62} V${top + 270} L${x} ${top + 320} L${x - 62} ${top + 270} Z`;
  shadowed(brush, '#000000aa', 12, 8, () =>
    shape(
      brush,
      fall,
      across(brush, x - 62, x + 62, darken(cloth, 0.3), lighten(cloth, 0.1), darken(cloth, 0.35)),
    ),
  );
  // The edge is drawn outside the shadowed block, so that only the cloth casts a shadow.
  shape(brush, fall, null, metal, 5);
  shape(brush, `M${x - 78} ${top} H${x + 78}`, null, lighten(metal, 0.2), 12);
  glyph(brush, seal.sign, x, top + 136, 96, fade(metal, 0.95));
}

/** A column on the floor; y is its foot. */
function column(brush: Brush, x: number, y: number, { cloth, metal, night }: Hall): void {
  const [half, height] = [44, 470];
  // The shadow lies to the right of the foot, and comes first so that the column stands on it.
  blurred(brush, 16, soft => {
    soft.fillStyle = fade(night, 0.85);
    soft.beginPath();
    soft.ellipse(x + 26, y - 4, 108, 34, 0, 0, 7);
    soft.fill();
  });
  // The bright stripe is set at 0.35, left of the middle, which makes the flat shaft look round
  // and lit from the left.
  const body = across(
    brush,
    x - half,
    x + half,
    darken(cloth, 0.5),
    [0.35, lighten(cloth, 0.22)],
    cloth,
    darken(cloth, 0.62),
  );
  shape(brush, `M${x - half} ${y - 26} V${y - height} H${x + half} V${y - 26} Z`, body, '#0c0608', 4);
  // One gradient serves the bands, the foot and the capital, so that the light falls on them at
  // the same place.
  const gold = across(
    brush,
    x - 60,
    x + 60,
    darken(metal, 0.4),
    lighten(metal, 0.35),
    metal,
    darken(metal, 0.5),
  );
  // Bands at 94, 235 and 376 above the foot; the two dragon signs sit between them, at about 165
  // and 306.
  for (const band of [0.2, 0.5, 0.8]) {
    const at = y - height * band;
    shape(brush, `M${x - half - 3} ${at} h${2 * half + 6} v18 h-${2 * half + 6} Z`, gold, '#0c0608', 2.5);
  }
  for (const at of [y - height * 0.35, y - height * 0.65])
    glyph(brush, 'dragon-spiral', x, at, 70, fade(metal, 0.85));
  // Foot and capital come last, because they hide the open ends of the shaft. With the capital the
  // column rises 500 above y.
  shape(brush, `M${x - 62} ${y} L${x - 52} ${y - 36} H${x + 52} L${x + 62} ${y} Z`, gold, '#0c0608', 4);
  shape(
    brush,
    `M${x - 60} ${y - height - 30} H${x + 60} L${x + 46} ${y - height + 8} H${x - 46} Z`,
    gold,
    '#0c0608',
    4,
  );
}

function brazier(brush: Brush, x: number, y: number, { flame, metal, night }: Hall): void {
  // The glow is centred on the bowl, 70 above the foot, and painted first so that it lies behind
  // the bronze.
  shape(
    brush,
    circle(x, y - 70, 190),
    outward(brush, x, y - 70, 190, fade(flame, 0.42), fade(flame, 0.12), fade(flame, 0)),
  );
  blurred(brush, 8, soft => {
    soft.fillStyle = fade(night, 0.9);
    soft.beginPath();
    soft.ellipse(x, y, 56, 18, 0, 0, 7);
    soft.fill();
  });
  const bronze = across(brush, x - 46, x + 46, darken(metal, 0.55), lighten(metal, 0.2), darken(metal, 0.5));
  shape(brush, `M${x - 30} ${y} L${x - 10} ${y - 52} H${x + 10} L${x + 30} ${y} Z`, bronze, '#0c0608', 3.5);
  shape(
    brush,
    `M${x - 48} ${y - 76} Q${x - 36} ${y - 40} ${x} ${y - 40} Q${x + 36} ${y - 40} ${x + 48} ${y - 76} Z`,
    bronze,
    '#0c0608',
    3.5,
  );
  glowing(brush, flame, 20, () => {
    // Two tips, the left one 138 and the right one 162 above the foot, on a base at the height of
    // the bowl's rim.
    const tongue = `M${x - 34} ${y - 78} Q${x - 44} ${y - 116} ${x - 14} ${y - 138} Q${x - 18} ${y - 118} ${x - 4} ${y - 112} Q${x + 2} ${y - 146} ${x + 14} ${y - 162} Q${x + 12} ${y - 128} ${x + 30} ${y - 112} Q${x + 42} ${y - 96} ${x + 34} ${y - 78} Z`;
    shape(brush, tongue, downward(brush, y - 160, y - 78, fade(flame, 0.6), flame, lighten(flame, 0.7)));
  });
  // The rim is drawn over the flame, so that the fire seems to rise from inside the bowl.
  shape(brush, `M${x - 50} ${y - 78} H${x + 50}`, null, lighten(metal, 0.3), 7);
}

/**
 * Paints from the back to the front, and the order matters: the wall covers what spills over from
 * the floor, and furnish needs wall and carpet beneath it. Seal and cracks then lie over the
 * carpet, and columns and shadows come last.
 */
function paintHall(look: Hall, furnish: (brush: Brush) => void): Canvas {
  const canvas = createCanvas(SIDE * SCALE, SIDE * SCALE);
  const brush = canvas.getContext('2d');
  // From here on all painters work in points from 0 to 2048.
  brush.scale(SCALE, SCALE);
  pave(brush, look);
  layCarpet(brush, look);
  buildWall(brush, look);
  // Each banner hangs between two columns of the back row, and the places mirror each other: 230
  // and 1818, 480 and 1568.
  for (const x of [230, 480, 1568, 1818]) hangBanner(brush, x, look);
  furnish(brush);
  laySeal(brush, look);
  crackFloor(brush, look);
  const random = randomFrom(look.seed + 13);
  for (let heap = 0; heap < 9; heap++) {
    const x = 260 + random() * 1500;
    // Keeps bones off the carpet and away from the braziers. A skipped heap is not replaced, so a
    // floor may have fewer than nine.
    if (Math.abs(x - MIDDLE) < 260) continue;
    bones(brush, x, 700 + heap * 140, 0.26 + random() * 0.1, '#b8a898', look.night);
  }
  for (const y of [760, 1120, 1480, 1840])
    for (const side of [-1, 1]) brazier(brush, MIDDLE + 250 * side, y, look);
  // The back row comes before the side columns, and those go down the floor, so that a nearer
  // column covers a farther one.
  for (const x of [100, 355, 640, 1408, 1693, 1948]) column(brush, x, WALL + 44, look);
  for (const y of [960, 1400, 1840]) for (const x of [52, 1996]) column(brush, x, y, look);
  // Shades the outer 12 parts in a hundred on the left and right; the next wash does the same for
  // the top and bottom.
  brush.fillStyle = across(
    brush,
    0,
    SIDE,
    '#000000aa',
    [0.12, '#00000000'],
    [0.88, '#00000000'],
    '#000000aa',
  );
  brush.fillRect(0, 0, SIDE, SIDE);
  brush.fillStyle = downward(
    brush,
    0,
    SIDE,
    '#000000b0',
    [0.14, '#00000000'],
    [0.9, '#00000000'],
    '#00000090',
  );
  brush.fillRect(0, 0, SIDE, SIDE);
  return canvas;
}

const outer: Hall = {
  stone: '#77809c',
  night: '#161a2a',
  wall: '#4a5272',
  cloth: '#3f3a78',
  metal: '#c8a45a',
  flame: '#4ad8c8',
  cracks: 7,
  seed: 611,
  seal: { y: 1300, radius: 250, sign: 'yin-yang' },
};

const inner: Hall = {
  stone: '#8a5a58',
  night: '#1c0c12',
  wall: '#5a2c38',
  cloth: '#8a1f2a',
  metal: '#d9a441',
  flame: '#ff7a34',
  cracks: 15,
  seed: 733,
  seal: { y: 900, radius: 330, sign: 'evil-eyes' },
};

/** The way up, through a gate of light. */
function gateUp(brush: Brush): void {
  // Takes its colours from the outer hall directly, so it suits only that floor.
  const { flame, metal, wall } = outer;
  shape(brush, circle(MIDDLE, 250, 420), outward(brush, MIDDLE, 250, 420, fade(flame, 0.6), fade(flame, 0)));
  const arch = `M${MIDDLE - 150} 420 V190 Q${MIDDLE - 150} 60 ${MIDDLE} 50 Q${MIDDLE + 150} 60 ${MIDDLE + 150} 190 V420 Z`;
  // A stroke 70 wide makes the stone frame; the light is then filled over its inner half.
  shape(brush, arch, null, darken(wall, 0.5), 70);
  shape(
    brush,
    arch,
    downward(brush, 50, 420, lighten(flame, 0.8), lighten(flame, 0.3), darken(flame, 0.3)),
    metal,
    16,
  );
  stairs(brush, MIDDLE, WALL + 120, 380, [130, 230], darken(wall, 0.2), lighten(flame, 0.2));
}

/** The seat of whoever rules here. */
function throne(brush: Brush): void {
  const { cloth, flame, metal } = inner;
  shape(brush, circle(MIDDLE, 230, 430), outward(brush, MIDDLE, 230, 430, fade(flame, 0.6), fade(flame, 0)));
  // The steps are laid before the seat, which stands in front of them.
  stairs(brush, MIDDLE, WALL + 120, 390, [170, 280], '#3a1a20', '#c8643a');
  // Five points like a crown, the two highest at 70, 60 to each side of the middle.
  const back = `M${MIDDLE - 110} 400 L${MIDDLE - 150} 150 L${MIDDLE - 92} 196 L${MIDDLE - 60} 70 L${MIDDLE} 150 L${MIDDLE + 60} 70 L${MIDDLE + 92} 196 L${MIDDLE + 150} 150 L${MIDDLE + 110} 400 Z`;
  shadowed(brush, '#000000cc', 18, 8, () =>
    shape(
      brush,
      back,
      downward(brush, 70, 400, lighten(metal, 0.3), metal, darken(metal, 0.5)),
      '#1c0c08',
      6,
    ),
  );
  shape(
    brush,
    rounded(MIDDLE - 72, 200, 144, 200, 26),
    downward(brush, 200, 400, cloth, darken(cloth, 0.6)),
    '#1c0c08',
    5,
  );
  emblem(brush, 'horned-skull', '#ffd98a', MIDDLE, 186, 96);
}

/**
 * Puts off the work until the first call and hands the same result to all later ones. If make
 * throws, nothing is kept and the next call tries again.
 */
const once = <Thing>(make: () => Thing) => {
  let made: Thing | undefined;
  return () => (made ??= make());
};
/**
 * Loading the module paints nothing. The second floor serves three pictures, its two halves and
 * the view of the hall, but is painted once. Callers share the canvas, so they must only read from
 * it.
 */
const floors = [once(() => paintHall(outer, gateUp)), once(() => paintHall(inner, throne))];

/** Shown twice as large as they are drawn. */
const half = (floor: () => Canvas, lower: boolean): Picture => ({
  width: SIDE / 2,
  height: SIDE / 4,
  painting: true,
  draw(brush) {
    const side = SIDE * SCALE;
    // Copies a strip of 1536 by 768 pixels into 1024 by 512, the upper one from row 0 and the
    // lower one from row 768, so that the halves meet without a gap.
    brush.drawImage(floor(), 0, lower ? side / 2 : 0, side, side / 2, 0, 0, SIDE / 2, SIDE / 4);
  },
});

// ---- what lies and shines there

const ring = (width: number, colour: string): Picture => ({
  width,
  height: width / 2,
  draw(brush) {
    brush.translate(width / 2, width / 4);
    brush.scale(1, 0.5);
    // Twelve points are kept free at the sides for the line and its glow; a width of 120 gives a
    // radius of 48.
    const radius = width / 2 - 12;
    shape(
      brush,
      circle(0, 0, radius),
      outward(brush, 0, 0, radius, fade(colour, 0), fade(colour, 0.1), fade(colour, 0.6)),
    );
    glowing(brush, colour, 8, () => shape(brush, circle(0, 0, radius), null, lighten(colour, 0.4), 5));
  },
});

const box: Picture = {
  width: 86,
  height: 90,
  draw(brush) {
    shape(brush, circle(43, 48, 42), outward(brush, 43, 48, 42, '#ffe27aaa', '#ffb03a44', '#ffb03a00'));
    // Lid and body share this gradient, so the shading runs through from one to the other.
    const wood = downward(brush, 26, 78, '#b8542c', '#7a2a1c', '#3a1210');
    const gold = downward(brush, 20, 80, '#fff0b0', '#e0a83c', '#8a5a1c');
    shadowed(brush, '#000000aa', 5, 4, () =>
      shape(brush, 'M13 46 H73 V72 Q73 77 68 77 H18 Q13 77 13 72 Z', wood, '#220c08', 3),
    );
    shape(brush, 'M11 46 Q11 22 43 20 Q75 22 75 46 Z', wood, '#220c08', 3);
    // Covers the seam at 46, where the lid meets the body.
    shape(brush, 'M9 43 H77 V51 H9 Z', gold, '#220c08', 2);
    for (const x of [20, 60]) shape(brush, `M${x} 25 h7 V77 h-7 Z`, gold, '#220c08', 1.6);
    shape(brush, 'M34 38 H52 V56 Q43 64 34 56 Z', gold, '#220c08', 2);
    shape(brush, circle(43, 47, 4), '#220c08');
    // The glint comes last, so that it lies over the lid and its strap.
    glowing(brush, '#ffffff', 5, () =>
      shape(brush, 'M64 12 L66 18 L72 20 L66 22 L64 28 L62 22 L56 20 L62 18 Z', '#fffbe0'),
    );
  },
};

const prize: Picture = {
  width: 48,
  height: 48,
  draw(brush) {
    shadowed(brush, '#000000aa', 4, 2, () => shape(brush, circle(24, 24, 20), '#1d120bdd', '#f4c85a', 3));
    emblem(brush, 'open-treasure-chest', '#ffd36a', 24, 24, 30);
  },
};

/** Its lord's seat, behind him at the gate. */
const hall: Picture = {
  width: 630,
  height: 548,
  painting: true,
  draw(brush) {
    // Turns points into pixels of the finished canvas: the strip starts at 348 and is 840 wide.
    // The cast is needed because map gives back a plain list of numbers.
    const [left, top, width] = [MIDDLE - 560, 0, 1120].map(value => value * SCALE) as [
      number,
      number,
      number,
    ];
    // The height, about 731 pixels, is worked out from the shape of the picture, 630 by 548, so
    // that nothing is stretched.
    brush.drawImage((floors[1] as () => Canvas)(), left, top, width, (width * 548) / 630, 0, 0, 630, 548);
  },
};

export const pictures: Pictures = {
  ...Object.fromEntries(
    floors.flatMap((floor, i) => [
      [`palace_${i + 1}_1_png`, half(floor, false)] as const,
      [`palace_${i + 1}_2_png`, half(floor, true)] as const,
    ]),
  ),
  palace_hall_png: hall,
  palace_own_png: ring(120, '#f4c85a'),
  palace_ring_png: ring(140, '#ff5a4a'),
  palace_box_png: box,
  palace_prize_png: prize,
};
