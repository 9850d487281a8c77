/** Buttons: each with its pictures for up and down, and one for all that are disabled. */
import { mix } from '../../draw/colour.ts';
import { shadowed, shape } from '../../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../../Picture.ts';
import { type Box, ball, box, disc, edges, fill, gloss, inset, line, stretching, sunken } from './boxes.ts';
import { GOLD_EDGE, gold, grey, ink, jade, red, wood } from './palette.ts';

interface Body {
  rim: string;
  /** The side of the body, seen below the face. */
  side: string;
  face: readonly string[];
  gloss: number;
  inline: string;
}

const BODIES = {
  gold: {
    rim: '#6e4310',
    side: '#9a5f18',
    face: ['#ffdd82', '#f2bd4a', '#d48c26'],
    gloss: 0.5,
    inline: 'rgba(255,246,205,0.75)',
  },
  jade: {
    rim: '#0c3f31',
    side: '#12604a',
    face: ['#5bc99f', '#35a27e', '#1c755a'],
    gloss: 0.3,
    inline: 'rgba(205,255,232,0.5)',
  },
  red: {
    rim: '#571610',
    side: '#7c2118',
    face: ['#de6957', '#bf4233', '#8f261b'],
    gloss: 0.26,
    inline: 'rgba(255,220,205,0.45)',
  },
  quiet: {
    rim: '#6b5232',
    side: '#a08556',
    face: ['#f9eed0', '#ead8ad', '#d3b984'],
    gloss: 0.4,
    inline: 'rgba(255,255,255,0.7)',
  },
} satisfies Record<string, Body>;

export type ButtonColour = keyof typeof BODIES;

/** How far a face goes in when it is pressed. */
const TRAVEL = 5;

/** Draws a button of the given outline; the outline includes the side that shows below the face. */
function press(brush: Brush, outside: Box, body: Body, down: boolean): void {
  const room = { ...outside, h: outside.h - TRAVEL };
  const top = down ? { ...room, y: room.y + TRAVEL - 1 } : room;
  shadowed(brush, 'rgba(40,20,5,0.55)', down ? 2 : 4, down ? 1 : 3, () =>
    fill(brush, down ? top : outside, body.rim),
  );
  if (!down) fill(brush, inset(outside, 3), body.side);
  const face = edges(brush, top, [[3, body.rim]]);
  fill(brush, face, down ? body.face.map(colour => mix(colour, body.side, 0.4)) : body.face);
  if (down) sunken(brush, face, 3, 5, 'rgba(30,10,0,0.6)');
  else {
    gloss(brush, face, body.gloss, 0.45);
    line(brush, face, 2, body.inline);
  }
}

/** Flat, without light and depth: it does not look like something to press. Buttons under the grey filter look the same. */
function dead(brush: Brush, outside: Box): void {
  const face = edges(brush, { ...outside, h: outside.h - TRAVEL }, [[3, grey.dark]]);
  fill(brush, face, [grey.light, grey.mid]);
  line(brush, inset(face, 3), 1.5, 'rgba(255,255,255,0.22)');
}

const pill = (height: number, draw: (brush: Brush, outside: Box) => void): Picture =>
  stretching(height, height / 2 + 4, (brush, width) => draw(brush, box(4, 2, width - 8, height - 8, height)));

/** `btn_gold_png`, `btn_gold_down_png` and so on, and `btn_off_png` for all that are disabled. */
export function pills(colours: readonly ButtonColour[], height: number, size = ''): Pictures {
  const made: Pictures = { [`btn_off${size}_png`]: pill(height, dead) };
  for (const colour of colours) {
    const body = BODIES[colour];
    made[`btn_${colour}${size}_png`] = pill(height, (brush, b) => press(brush, b, body, false));
    made[`btn_${colour}${size}_down_png`] = pill(height, (brush, b) => press(brush, b, body, true));
  }
  return made;
}

const BALLS = {
  red: { inner: '#dc5f51', outer: '#74190f', rim: red.night },
  jade: { inner: '#6fd8b0', outer: '#17644d', rim: jade.night },
  ink: { inner: ink.light, outer: ink.dark, rim: ink.deep },
};

/** A sign of strokes in a field of 24 by 24 points around the origin. */
export interface Sign {
  path: string;
  width: number;
}

/** A round button in a gold ring: `name_png`, `name_down_png` and `name_off_png`. */
export function round(name: string, colour: keyof typeof BALLS, size: number, sign?: Sign): Pictures {
  const look = (state: 'up' | 'down' | 'off'): Picture => ({
    width: size,
    height: size,
    draw(brush) {
      const off = state === 'off';
      const { inner, outer, rim } = off
        ? { inner: grey.light, outer: grey.mid, rim: grey.dark }
        : BALLS[colour];
      const x = size / 2;
      const y = x - size / 40;
      const radius = x - size / 20;
      const ring = Math.max(2.5, size / 20);
      shadowed(brush, 'rgba(0,0,0,0.5)', size / 24, size / 40, () =>
        fill(brush, disc(x, y, radius), off ? grey.night : wood.dark),
      );
      fill(brush, disc(x, y, radius - 2), off ? ['#cecece', '#8e8e8e'] : [...GOLD_EDGE, gold.bronze]);
      fill(brush, disc(x, y, radius - 2 - ring), rim);
      const face = radius - 4 - ring;
      ball(brush, x, y, face, inner, outer);
      if (state === 'down') fill(brush, disc(x, y, face), 'rgba(0,0,0,0.32)');
      if (!sign) return;
      const scale = (face * 1.12) / 24;
      for (const [lower, ground] of off
        ? ([[0, '#e8e8e8']] as const)
        : ([
            [1.6, 'rgba(0,0,0,0.5)'],
            [0, '#ffeebb'],
          ] as const)) {
        brush.save();
        brush.translate(x, y + (lower + (state === 'down' ? 1 : 0)) * scale);
        brush.scale(scale, scale);
        shape(brush, sign.path, null, ground, sign.width);
        brush.restore();
      }
    },
  });
  return {
    [`${name}_png`]: look('up'),
    [`${name}_down_png`]: look('down'),
    [`${name}_off_png`]: look('off'),
  };
}
