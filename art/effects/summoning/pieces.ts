/** What the summoning is made of: the bronze gate with the eight trigrams, lights, wings, and what flies about. */
import { fade, lighten } from '../../draw/colour.ts';
import { glyph } from '../../draw/glyph.ts';
import { across, apart, circle, downward, outward, shape } from '../../draw/paint.ts';
import { randomFrom } from '../../draw/random.ts';
import type { Brush } from '../../Picture.ts';
import type { Part, Parts } from '../../Skeleton.ts';
import { bolt, glow, petal, ring, star } from '../light/light.ts';

const JADE = '#7fe8d8';
export const GOLD = '#ffc84a';

/** From heaven round to wind: whole lines are 1, broken ones 0, from the inside out. */
const TRIGRAMS = ['111', '011', '101', '001', '000', '100', '010', '110'];

function bronze(brush: Brush, outer: number, inner: number): void {
  const band = circle(0, 0, outer);
  band.addPath(circle(0, 0, inner));
  // The second stop sits where the hole ends: for the trigrams 152 / 214, about 0.71. Inner must
  // stay below 0.93 of outer for the stops to keep their order.
  brush.fillStyle = outward(
    brush,
    0,
    0,
    outer,
    '#24504e',
    [inner / outer, '#15302f'],
    [0.93, '#2f6a62'],
    '#0e2224',
  );
  // Both circles are in one path, and with this rule the area inside both counts as outside. So
  // the middle stays open and the eye can be seen through it.
  brush.fill(band, 'evenodd');
  for (const [radius, width] of [
    [outer, 6],
    [outer - 8, 1.6],
    [inner + 7, 1.6],
    [inner, 5],
  ] as const) {
    // The dark line is 2 wider and goes first, which leaves an edge of 1 on either side of the
    // bright one.
    shape(brush, circle(0, 0, radius), null, '#5f3a10', width + 2);
    shape(brush, circle(0, 0, radius), null, '#f4d58a', width);
  }
}

function trigrams(brush: Brush): void {
  bronze(brush, 214, 152);
  TRIGRAMS.forEach((lines, turn) => {
    apart(brush, () => {
      brush.rotate((turn * Math.PI) / 4);
      // Halfway between the edges of the band, 152 and 214.
      brush.translate(0, -183);
      const bars = [...lines].map((whole, row) => {
        // The brush has been moved outwards, so a positive y points back to the centre: row 0 lies
        // at 12, innermost, and row 2 at -12, outermost.
        const y = 12 - row * 12;
        return whole === '1' ? `M-22 ${y} H22` : `M-22 ${y} H-5 M5 ${y} H22`;
      });
      shape(brush, bars.join(' '), null, '#5f3a10', 9);
      shape(brush, bars.join(' '), null, '#ffe9a8', 5.6);
    });
  });
}

/** The night behind the gate, with stars that are drawn into it. */
function eye(brush: Brush): void {
  shape(
    brush,
    circle(0, 0, 150),
    outward(brush, 0, 0, 150, '#bff5e8', [0.16, '#4fb8ac'], [0.5, '#16504f'], '#071a20'),
  );
  // A fixed seed, so the stars are the same whenever the eye is drawn. The order of the calls
  // counts: one more or one fewer moves every star after it.
  const random = randomFrom(9);
  for (let arm = 0; arm < 5; arm++) {
    apart(brush, () => {
      brush.rotate((arm / 5) * Math.PI * 2);
      shape(brush, 'M6 0 Q50 -70 138 -40 Q70 -46 18 8 Z', fade(JADE, 0.4));
      shape(brush, 'M4 0 Q44 -50 120 -66', null, fade('#ffffff', 0.4), 2);
    });
  }
  for (let spark = 0; spark < 46; spark++) {
    // At most 142 from the centre, and a star is at most 2.8 in radius, so all stay inside the
    // disc of 150.
    const [far, turn] = [30 + random() * 112, random() * 7];
    shape(
      brush,
      circle(far * Math.cos(turn), far * Math.sin(turn), 0.8 + random() * 2),
      fade('#ffffff', 0.8),
    );
  }
}

/** Flies to the left, where the gate is; its tail lies to the right. */
const comet = (colour: string) => (brush: Brush) => {
  // The gradient runs out to no opacity at the tip, so the tail has no visible end.
  shape(
    brush,
    'M-6 -9 Q80 -7 190 0 Q80 7 -6 9 Z',
    across(brush, -6, 190, '#ffffff', [0.2, lighten(colour, 0.4)], fade(colour, 0)),
  );
  glow(brush, 30, colour, 1);
  star(brush, 28, 8, 0.2, 1);
};

/** Soft lights are drawn small and shown larger. */
const SOFT = 0.5;
/** The gate's own pieces are a little smaller too, so that all find room on one sheet. */
export const DRAWN = 0.8;
/**
 * Shrinks the room and the brush together, so a drawing keeps its full measures. Reach has to
 * cover all that is drawn, outlines included: the trigrams reach 214 plus half a line of 8, which
 * is 218, within 220, and take up a room of 176 either way.
 */
const scaled = (scale: number, reach: number, draw: (brush: Brush) => void): Part => ({
  room: [-reach * scale, -reach * scale, reach * scale, reach * scale],
  draw(brush) {
    brush.scale(scale, scale);
    draw(brush);
  },
});
/**
 * No joint undoes this half size by itself, so the scales in the moves count from it: a wave of
 * radius 104 is 52 here and 520 at scale 10.
 */
const soft = (reach: number, draw: (brush: Brush) => void) => scaled(SOFT, reach, draw);
const light = (colour: string) => soft(102, brush => glow(brush, 100, colour, 1));

/**
 * The foot is at the joint and the pillar rises 210 from it, so stretching scaleY lets it grow
 * upwards only. Both sides fade to nothing, which hides the slanted edges.
 */
const pillar = (colour: string): Part => ({
  room: [-31, -211, 31, 1],
  draw: brush =>
    shape(
      brush,
      'M-30 0 L-17 -210 H17 L30 0 Z',
      across(
        brush,
        -30,
        30,
        fade(colour, 0),
        [0.3, fade(colour, 0.6)] as const,
        '#ffffff',
        [0.7, fade(colour, 0.6)] as const,
        fade(colour, 0),
      ),
    ),
});

function rays(brush: Brush): void {
  brush.fillStyle = outward(brush, 0, 0, 240, '#fff8d8', [0.35, fade(GOLD, 0.75)], fade(GOLD, 0));
  for (let beam = 0; beam < 18; beam++) {
    // The turns add up on purpose, without apart: 18 steps of 20 degrees make a full circle. The
    // gradient is set only once, since it is round and looks the same at any angle.
    brush.rotate(Math.PI / 9);
    brush.beginPath();
    brush.moveTo(0, 0);
    // Wide and narrow beams take turns. The corners of the wide ones are about 241.2 from the
    // centre, just inside the reach of 242.
    brush.lineTo(240, beam % 2 ? -10 : -24);
    brush.lineTo(240, beam % 2 ? 10 : 24);
    brush.fill();
  }
}

/** Of the right; its root is the joint. */
function wing(brush: Brush): void {
  apart(brush, () => {
    brush.rotate(-0.35);
    for (let feather = 0; feather < 9; feather++) {
      apart(brush, () => {
        brush.rotate(-1.25 + feather * 0.2);
        // The fourth feather is the longest with 250; from there each loses 20 per step, down to
        // 190 at one end and 150 at the other.
        const long = 250 - Math.abs(feather - 3) * 20;
        shape(
          brush,
          `M0 0 Q${long * 0.5} -30 ${long} -6 Q${long * 0.86} 16 ${long * 0.5} 18 Q${long * 0.2} 16 0 0 Z`,
          across(brush, 0, long, '#ffffff', [0.3, '#ffe48a'], [0.75, '#ff9a3a'], '#e0401c'),
          '#fff3c0',
          2.4,
        );
        shape(brush, `M10 2 Q${long * 0.5} -8 ${long * 0.92} -2`, null, fade('#ffffff', 0.8), 2);
      });
    }
    // Comes last so that it covers the place where all the feathers meet.
    glow(brush, 70, GOLD, 0.9);
  });
}

export const spark: Part = { room: [-16, -16, 16, 16], draw: brush => glow(brush, 15, '#fff0b0', 1) };
/** Small, since it is one colour that covers the whole screen. */
const COVER = 40;
/**
 * Fills its room to the very edge, so that no gap shows when it is stretched; SCREEN enlarges it
 * 65 times, to 2600.
 */
const cover = (colour: string): Part => ({
  room: [-COVER / 2, -COVER / 2, COVER / 2, COVER / 2],
  draw(brush) {
    brush.fillStyle = colour;
    brush.fillRect(-COVER / 2, -COVER / 2, COVER, COVER);
  },
});

/**
 * The keys are the names that the moves ask for. A move without a piece uses its own name, as
 * night, eye, rays and cracks do, so renaming a part here means renaming the joint as well.
 */
export const gateParts: Parts = {
  night: cover('#03080c'),
  trigrams: scaled(DRAWN, 220, trigrams),
  band: scaled(DRAWN, 150, brush => {
    ring(brush, 132, 4, JADE, 0.9);
    for (let mark = 0; mark < 24; mark++) {
      apart(brush, () => {
        brush.rotate((mark / 24) * Math.PI * 2);
        // Every third mark is a triangle, which makes eight, one for each trigram.
        shape(brush, mark % 3 ? 'M0 -126 V-118' : 'M-5 -128 L0 -110 L5 -128 Z', '#e8fff8', '#e8fff8', 2);
      });
    }
  }),
  eye: scaled(DRAWN, 152, eye),
  comet: { room: [-32, -32, 194, 32], draw: comet('#6fd8ff') },
  spark,
  jade: light(JADE),
  gold: light(GOLD),
  jadePillar: pillar(JADE),
  goldPillar: pillar(GOLD),
  wave: soft(120, brush => ring(brush, 104, 7, '#ffffff', 1)),
  rays: soft(242, rays),
  wing: { room: [-72, -264, 258, 72], draw: wing },
  cracks: soft(230, brush => {
    for (let crack = 0; crack < 7; crack++) {
      const turn = (crack / 7) * Math.PI * 2 + 0.3;
      bolt(brush, [0, 0], [210 * Math.cos(turn), 210 * Math.sin(turn)], 31 + crack, 1, GOLD);
    }
  }),
};

/**
 * The spark is the same part as in the gate's set.
 */
export const frontParts: Parts = {
  spark,
  white: cover('#fffbe8'),
  ember: {
    room: [-20, -20, 20, 20],
    draw(brush) {
      glow(brush, 19, '#ff8a3a', 0.5);
      glyph(brush, 'feather', 0, 0, 26, downward(brush, 0, 512, '#fffbe0', '#ffb43a'));
    },
  },
};

/** Covers the longest phones from wherever the gate stands. */
export const SCREEN = 2600 / COVER;

export const leaf = (colour: string): Parts => ({
  leaf: { room: [-18, -18, 18, 18], draw: brush => petal(brush, 15, colour) },
});
