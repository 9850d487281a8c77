/** What players wear beside their figure: frames around their heads, titles, and halos behind their feet. */
import { ArtConst } from '#data/const/ArtConst';
import { GameConst } from '#data/const/GameConst';
import { tables } from '../../data/tables/main/looks.ts';
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { type GlyphName, glyph } from '../draw/glyph.ts';
import { curledCloud } from '../draw/landscape.ts';
import { write } from '../draw/lettering.ts';
import { apart, circle, downward, glowing, outward, shadowed, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { disc, outline, ring } from './ui/boxes.ts';
import { stud } from './ui/cells.ts';
import { gold, wood } from './ui/palette.ts';

/** Calls `draw` at equal distances around the middle, with the way outwards pointing up. */
function around(brush: Brush, count: number, draw: (index: number) => void, turn = 0): void {
  // Each angle is counted from the top, not from the copy before, so `apart` must put the brush
  // back after every pass or the turns would add up. With a count of 9 the copies stand 40 degrees
  // apart.
  for (let i = 0; i < count; i++) {
    apart(brush, () => {
      brush.rotate(turn + (i * Math.PI * 2) / count);
      draw(i);
    });
  }
}

// ---- head frames

interface Frame {
  /** From top to bottom of the ring. */
  metal: readonly string[];
  /** Painted over the ring, whose middle is the origin. */
  ornament(brush: Brush): void;
}

/**
 * Outer and inner radius of the ring. Ornaments are drawn at the top, where y is negative, so y
 * from -49 to -43 lies on the metal and anything beyond -49 sticks out.
 */
const RING = 49;
const OPENING = 43;

/** All have their middle where the plain frame has it: two points above that of the picture. */
const frame = ({ metal, ornament }: Frame): Picture => ({
  width: 148,
  height: 136,
  draw(brush) {
    brush.translate(74, 66);
    // Wider than the metal by 1.5 points outside and 1 inside, so a dark edge remains on both
    // sides once the metal covers it.
    shadowed(brush, '#000000a0', 4, 2, () => ring(brush, RING + 1.5, OPENING - 1, wood.dark));
    ring(brush, RING, OPENING, downward(brush, -RING, RING, ...metal));
    // A thin shine, 1.2 points wide, just inside the outer edge.
    ring(brush, RING - 1, RING - 2.2, fade('#ffffff', 0.35));
    // Comes last, with the origin still in the middle of the ring. An ornament has 66 points of
    // room upwards before the picture ends.
    ornament(brush);
  },
});

/**
 * Grows upwards from the origin, so callers move and turn the brush first. It bulges more to the
 * right than to the left: at a length of 25 the control points lie 7.5 and 5.5 points from its
 * axis.
 */
const leaf = (brush: Brush, length: number) =>
  shape(
    brush,
    `M0 0 Q${length * 0.3} ${-length * 0.5} 0 ${-length} Q${-length * 0.22} ${-length * 0.5} 0 0 Z`,
    downward(brush, -length, 0, '#d6f29a', '#5aa03c'),
    '#1c3f18',
    1.6,
  );

function bamboo(brush: Brush): void {
  // The knots reach from 42 to 50 points, one more than the ring on either side, so they seem to
  // clasp it.
  around(
    brush,
    9,
    () => shape(brush, 'M-3.5 -50 Q0 -46 3.5 -50 V-42 Q0 -45 -3.5 -42 Z', '#e4f7b0', '#1c3f18', 1.4),
    0.2,
  );
  // Two tufts, at the lower left and the upper right. Both roots lie about 52 points from the
  // middle, just outside the ring; the turns are radians from straight up, negative to the left.
  for (const [x, y, turns] of [
    [-40, 34, [-2.5, -1.9, -1.2, -0.5]],
    [40, -33, [0.5, 1.2, 1.9]],
  ] as const) {
    for (const turn of turns) {
      apart(brush, () => {
        // Moving before turning keeps the root of the tuft in place, so that its leaves fan out
        // from one point.
        brush.translate(x, y);
        brush.rotate(turn);
        leaf(brush, 25);
      });
    }
  }
}

function clouds(brush: Brush): void {
  for (const [x, y, size] of [
    [14, 52, 32],
    [-36, 40, 44],
    [38, -36, 38],
  ] as const) {
    // Two coats, since the foot of a cloud is thin.
    curledCloud(brush, x, y, size, '#a8d4f0', '#2f5f86');
    curledCloud(brush, x, y, size, '#f4fbff', '#2f5f86');
  }
}

function flames(brush: Brush): void {
  // The foot stands on the ring at -44 and the tip leans to the right. A height of 15 puts the tip
  // at -63, still within the picture.
  const tongue = (height: number, width: number, fill: string) =>
    shape(
      brush,
      `M${-width} -44 Q${-width * 1.1} ${-50 - height * 0.4} ${width * 0.3} ${-48 - height} Q${-width * 0.1} ${
        -50 - height * 0.3
      } ${width} -44 Z`,
      fill,
    );
  glowing(brush, '#ff8a2a', 5, () =>
    around(brush, 15, i => tongue(i % 2 === 0 ? 15 : 9, 8, i % 2 === 0 ? '#e0401c' : '#f0702a')),
  );
  // Smaller yellow tongues at the same angles as the red ones, so each becomes the core of a
  // flame. They are painted after the glow and get none themselves.
  around(brush, 15, i => tongue(i % 2 === 0 ? 8 : 4, 4.5, '#ffd75a'));
  // These two lines run over the feet of the tongues and give the fire a clean inner border.
  shape(brush, outline(disc(0, 0, OPENING + 1)), null, '#5a120a', 3);
  shape(brush, outline(disc(0, 0, OPENING + 3)), null, '#ffcf6a', 2);
}

function dragon(brush: Brush): void {
  around(brush, 30, () =>
    shape(brush, 'M-5 -43.5 Q0 -54 5 -43.5 Q0 -46 -5 -43.5 Z', fade('#fff3c0', 0.85), '#8a4a10', 1.2),
  );
  // An eighth of a turn puts the four gems on the diagonals and leaves the top free for the head.
  around(
    brush,
    4,
    () => shape(brush, 'M-9 -47 L0 -57 L9 -47 L0 -39 Z', '#f4c04a', '#5f2a08', 2),
    Math.PI / 4,
  );
  around(brush, 4, () => shape(brush, 'M-4 -47 L0 -52 L4 -47 L0 -43 Z', '#e8402c'), Math.PI / 4);
  // Painted last and upright, over the scales at the top. At 37 points around -43 it reaches down
  // into the opening as well.
  emblem(brush, 'dragon-head', '#f4b32c', 0, -43, 37);
}

function petals(brush: Brush): void {
  // The petals are rooted at -41, inside the opening, so they cover the ring in passing. A length
  // of 21 ends at -62.
  const row = (count: number, length: number, width: number, turn: number, tints: readonly string[]) =>
    around(
      brush,
      count,
      () =>
        shape(
          brush,
          `M0 -41 Q${-width} ${-41 - length * 0.5} 0 ${-41 - length} Q${width} ${-41 - length * 0.5} 0 -41 Z`,
          downward(brush, -41 - length, -41, ...tints),
          '#7a2448',
          1.6,
        ),
      turn,
    );
  row(12, 21, 11, 0, ['#ffd0e0', '#e0709a']);
  // Twelve petals stand 30 degrees apart; the turn of 15 degrees sets this shorter, paler row in
  // the gaps of the one behind it.
  row(12, 14, 10, Math.PI / 12, ['#fff4f8', '#f8a8c4']);
  shape(brush, outline(disc(0, 0, OPENING)), null, '#7a2448', 2);
}

function shards(brush: Brush): void {
  // Six lengths for 18 shards: the pattern runs three times around and closes without a seam.
  const lengths = [20, 10, 15, 8, 18, 11];
  around(brush, 18, i => {
    // The remainder stays within the list, so the 0 merely satisfies the type checker. Shard 0
    // ends at -66, shard 1 at -56.
    const tip = -46 - (lengths[i % lengths.length] ?? 0);
    shape(
      brush,
      `M-5 -44 L-1 ${tip} L5 -44 Z`,
      downward(brush, tip, -44, '#ffffff', '#6fc0ea'),
      '#1c4a78',
      1.6,
    );
  });
  shape(brush, outline(disc(0, 0, OPENING + 2)), null, '#e8f8ff', 2);
}

function bolts(brush: Brush): void {
  // The glow is put around the whole circle of bolts at once. Each bolt runs from -63 to -41 and
  // so crosses the ring from outside to inside.
  glowing(brush, '#b48aff', 6, () =>
    around(brush, 8, () =>
      shape(brush, 'M-2 -63 L7 -53 L2 -52 L6 -41 L-6 -50 L-1 -52 Z', '#fff6b0', '#4a2488', 1.8),
    ),
  );
}

function stars(brush: Brush): void {
  // Dots at 46 points, halfway between the two radii of the ring.
  around(brush, 24, () => shape(brush, outline(disc(0, -46, 1)), '#cfe0ff'));
  // Two groups, at the upper left and the lower right, each with its largest star between two
  // smaller ones. The turns are radians from the top.
  for (const [turn, size] of [
    [-0.75, 27],
    [-0.35, 18],
    [-1.1, 16],
    [2.4, 24],
    [2.8, 16],
    [2.05, 15],
  ] as const) {
    apart(brush, () => {
      brush.rotate(turn);
      emblem(brush, 'round-star', '#ffd75a', 0, -48, size);
    });
  }
}

/** By the number of the frame: its id without the first 70,000. */
const frames: Readonly<Record<number, Frame>> = {
  1: { metal: ['#b8e07a', '#5aa03c', '#2f6a2a'], ornament: bamboo },
  2: { metal: ['#ffffff', '#a8d4f0', '#4a8ab8'], ornament: clouds },
  3: { metal: ['#ffd75a', '#e8602a', '#8f1c10'], ornament: flames },
  4: { metal: ['#fff6c0', '#f0b93a', '#b3701c'], ornament: dragon },
  5: { metal: ['#f8c0d4', '#d0608c'], ornament: petals },
  6: { metal: ['#dcf4ff', '#5aa8d8', '#2f6a9c'], ornament: shards },
  7: { metal: ['#d0a8ff', '#7a3ac8', '#3a1470'], ornament: bolts },
  8: { metal: ['#3a5aa8', '#1a2a68', '#101a48'], ornament: stars },
};

// ---- titles and halos

/** By quality, from 3. */
const SILKS = ['#1f5f9c', '#6d2a94', '#b0561c', '#a3241a', '#b3821c'];
/**
 * Quality 3 takes the first colour and 7 the last. Anything outside that range falls back to the
 * first, so a new quality needs an entry in the list to get a colour of its own.
 */
const silkOf = (quality: number) => SILKS[quality - 3] ?? SILKS[0] ?? '';

/** The name in brush letters on a ribbon with studs; the better ones have wings and a gem. */
const title = (name: string, quality: number): Picture => ({
  width: 250,
  height: 110,
  draw(brush) {
    const silk = silkOf(quality);
    brush.translate(125, 58);
    if (quality >= 5) {
      for (const side of [-1, 1]) {
        apart(brush, () => {
          // A side of -1 mirrors the brush, so one drawing serves for both wings.
          brush.scale(side, 1);
          // From the longest and highest feather down to the shortest: the first reaches 122
          // points at a height of -40, the fourth 83 at 5. The later ones overlap the earlier, and
          // the ribbon will cover their roots at 60.
          for (let feather = 0; feather < 4; feather++) {
            const reach = 122 - feather * 13;
            const rise = -40 + feather * 15;
            const path = `M60 ${-14 + feather * 8} Q${reach - 20} ${rise - 4} ${reach} ${rise} Q${reach - 14} ${rise + 19} 60 ${6 + feather * 6} Z`;
            shape(brush, path, downward(brush, -44, 24, gold.pale, gold.mid), '#5f3a10', 1.8);
          }
        });
      }
    }
    // The notched ends of the ribbon. They begin at 76, well under the ribbon, and must be painted
    // before it to seem folded behind.
    for (const side of [-1, 1]) {
      apart(brush, () => {
        brush.scale(side, 1);
        shape(brush, 'M76 -8 H118 L108 9 L118 26 H76 Z', darken(silk, 0.35), '#1d120b', 2.4);
      });
    }
    // Three shapes, each smaller than the last: a dark one with the shadow, then gold, then silk.
    // The silk is 5 points less high on each side than the gold, which leaves the border.
    shadowed(brush, '#00000090', 4, 3, () =>
      shape(brush, 'M-96 -26 H96 L102 0 L96 26 H-96 L-102 0 Z', '#1d120b', '#1d120b', 4),
    );
    shape(
      brush,
      'M-95 -25 H95 L101 0 L95 25 H-95 L-101 0 Z',
      downward(brush, -25, 25, gold.pale, gold.mid, gold.bronze),
    );
    shape(
      brush,
      'M-91 -20 H91 L96 0 L91 20 H-91 L-96 0 Z',
      downward(brush, -20, 20, lighten(silk, 0.22), darken(silk, 0.35)),
    );
    // The gem sits astride the upper border, so it has to follow the ribbon.
    if (quality >= 6) {
      shape(brush, 'M0 -44 L14 -31 L0 -18 L-14 -31 Z', gold.light, '#5f2a08', 2);
      shape(brush, 'M0 -38 L8 -31 L0 -24 L-8 -31 Z', lighten(silk, 0.35));
    }
    const studs = GameConst.QUALITY_STUDS[quality] ?? 0;
    // Centres the row on the lower border: three studs stand at -14, 0 and 14. A quality without
    // an entry gets none.
    for (let i = 0; i < studs; i++) stud(brush, (i - (studs - 1) / 2) * 14, 25);
    write(brush, name, 0, 1, {
      size: 40,
      spacing: 5,
      colours: ['#fffdf0', '#ffe9a8', [0.6, '#f4c04a'], '#c98a24'],
      edge: [darken(silk, 0.72), 2.6],
    });
  },
});

/** A wheel of light, which turns behind a figure. */
const halo = (quality: number, sign: GlyphName): Picture => ({
  width: 260,
  height: 260,
  draw(brush) {
    // Both tints come from the silk of the quality, so halo and title of the same quality match.
    const light = lighten(silkOf(quality), 0.25);
    const bright = lighten(light, 0.5);
    brush.translate(130, 130);
    // Clear in the middle and at the rim, and strongest at 0.55 of the radius, about 70 points
    // out, between the two rings drawn below. The disc therefore shows no edge.
    shape(
      brush,
      circle(0, 0, 128),
      outward(brush, 0, 0, 128, fade(light, 0), [0.55, fade(light, 0.5)], fade(light, 0)),
    );
    // Long and short rays in turn; the count must stay even for this to close at the top. They
    // fade out towards their tips.
    around(brush, 24, i => {
      const tip = i % 2 === 0 ? 122 : 106;
      shape(brush, `M-4 -78 L0 ${-tip} L4 -78 Z`, downward(brush, -tip, -78, fade(bright, 0), bright));
    });
    glowing(brush, light, 8, () => {
      shape(brush, circle(0, 0, 79), null, bright, 3.5);
      shape(brush, circle(0, 0, 60), null, fade(bright, 0.8), 1.8);
    });
    // 69.5 is halfway between the radii 79 and 60, so the small signs, 15 points large, fit in the
    // band of 19 between the rings.
    around(brush, 8, () => glyph(brush, sign, 0, -69.5, 15, bright));
    glowing(brush, light, 6, () => glyph(brush, sign, 0, 0, 84, fade(bright, 0.85)));
  },
});

/** Name of a halo to its sign. */
const haloSigns: Readonly<Record<string, GlyphName>> = { 莲华: 'lotus', 星河: 'star-formation', 日轮: 'sun' };

const worn: Pictures = {};
// Runs once, when the module loads. Rows without an image are skipped, type 1 gives a title and
// any other type a halo; a halo whose name has no sign gets the lotus.
for (const { type, name, quality, image } of Object.values(tables.DECORATE_FIG)) {
  if (image) worn[image] = type === 1 ? title(name, quality) : halo(quality, haloSigns[name] ?? 'lotus');
}

/** On the skills of a hero in another's shape; its colour is that of the other one. */
const transformed = (quality: number): Picture => ({
  width: 40,
  height: 40,
  draw(brush) {
    shadowed(brush, '#000000a0', 3, 1, () => shape(brush, circle(20, 20, 17), '#1d120b'));
    shape(brush, circle(20, 20, 16), downward(brush, 4, 36, gold.pale, gold.mid, gold.bronze));
    const silk = silkOf(quality);
    // Three points smaller than the gold beneath, which stays visible as a rim. The light is
    // centred 4 points above the middle, as if it fell from above.
    shape(brush, circle(20, 20, 13), outward(brush, 20, 16, 16, lighten(silk, 0.35), darken(silk, 0.3)));
    glyph(brush, 'two-shadows', 20, 20, 20, '#fffaf0');
  },
});

/**
 * Joins the three groups by name; on equal names the later one would win. The list of silks yields
 * the qualities 3 to 7, and the parentheses around `i + 3` keep it a sum instead of two digits
 * joined to the text.
 */
export const pictures: Pictures = {
  ...worn,
  ...Object.fromEntries(
    SILKS.map((_, i): [string, Picture] => [
      ArtConst.TRANSFORM + (i + 3) + ArtConst.IMAGE,
      transformed(i + 3),
    ]),
  ),
  ...Object.fromEntries(
    Object.entries(frames).map(([number, look]) => [
      ArtConst.HEAD_FRAME + number + ArtConst.IMAGE,
      frame(look),
    ]),
  ),
};
