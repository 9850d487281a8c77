/** What the dolls hold. The joint is the hand; weapons point up. */
import { darken, lighten } from '../../draw/colour.ts';
import { apart, circle, downward, glowing, outward, shape } from '../../draw/paint.ts';
import type { Brush } from '../../Picture.ts';
import type { Part } from '../../Skeleton.ts';
import { crease, cutOut, gleam, INK } from './cloth.ts';
import type { Look, Weapon } from './Look.ts';

const wood = '#7a4a26';
const gold = '#e6b045';

const pole = (brush: Brush, top: number, bottom: number) =>
  cutOut(brush, `M-3 ${top} H3 V${bottom} H-3 Z`, wood, [-4, 5]);

const steel = (brush: Brush, outline: string, colour: string, top: number) =>
  shape(
    brush,
    outline,
    downward(brush, top, 0, '#ffffff', lighten(colour, 0.35), darken(colour, 0.12)),
    INK,
    2.6,
  );

const draws: Record<
  Weapon,
  { room: Part['room']; colour: string; draw(brush: Brush, colour: string): void }
> = {
  sword: {
    room: [-16, -104, 16, 26],
    colour: '#a9c6d4',
    draw(brush, colour) {
      steel(brush, 'M-5 -8 L-4.4 -88 L0 -99 L4.4 -88 L5 -8 Z', colour, -100);
      crease(brush, 'M0 -90 V-10', colour, 1.8, 0.3);
      cutOut(brush, 'M-13 -11 Q0 -5 13 -11 L11 -4 Q0 0 -11 -4 Z', gold, [-14, 16]);
      cutOut(brush, 'M-3.4 -4 H3.4 V15 H-3.4 Z', wood, [-4, 5]);
      shape(brush, circle(0, 18, 4), gold, INK, 2);
    },
  },
  blade: {
    room: [-18, -100, 26, 26],
    colour: '#b4c4cc',
    draw(brush, colour) {
      steel(brush, 'M-5 -8 Q-8 -50 6 -94 Q22 -70 14 -40 Q9 -22 9 -8 Z', colour, -96);
      gleam(brush, 'M8 -84 Q16 -62 9 -36', colour, 2);
      cutOut(brush, 'M-11 -10 H14 V-3 H-11 Z', gold, [-14, 16]);
      cutOut(brush, 'M-3.6 -3 H4 V16 H-3.6 Z', '#6b1d18', [-4, 5]);
    },
  },
  spear: {
    room: [-16, -126, 20, 62],
    colour: '#b9ccd6',
    draw(brush, colour) {
      pole(brush, -84, 58);
      shape(brush, 'M-8 -84 Q-14 -68 -4 -66 Q0 -74 4 -66 Q14 -68 8 -84 Z', '#c9342a', INK, 2);
      steel(brush, 'M0 -122 Q10 -104 5 -84 H-5 Q-10 -104 0 -122 Z', colour, -122);
    },
  },
  staff: {
    room: [-26, -112, 26, 62],
    colour: '#3fae86',
    draw(brush, colour) {
      pole(brush, -72, 58);
      glowing(brush, lighten(colour, 0.3), 8, () =>
        shape(
          brush,
          circle(0, -86, 11),
          outward(brush, 3, -90, 16, '#ffffff', lighten(colour, 0.25), colour),
          INK,
          2.4,
        ),
      );
      const claws = 'M-4 -72 Q-22 -82 -17 -98 Q-12 -108 -3 -107 M4 -72 Q22 -82 17 -98 Q12 -108 3 -107';
      shape(brush, claws, null, INK, 7);
      shape(brush, claws, null, gold, 3.4);
    },
  },
  fan: {
    room: [-48, -58, 48, 14],
    colour: '#e88aa0',
    draw(brush, colour) {
      cutOut(brush, 'M0 6 L-43 -24 Q-26 -54 0 -54 Q26 -54 43 -24 Z', lighten(colour, 0.35), [-60, 60], () => {
        shape(
          brush,
          'M-44 -24 Q-26 -54 0 -54 Q26 -54 44 -24 L36 -18 Q22 -43 0 -43 Q-22 -43 -36 -18 Z',
          colour,
        );
        crease(brush, 'M0 4 L-28 -34 M0 4 L-10 -44 M0 4 L10 -44 M0 4 L28 -34', colour, 1.8, 0.25);
      });
      shape(brush, circle(0, 5, 4), gold, INK, 2);
    },
  },
  bow: {
    room: [-24, -64, 30, 64],
    colour: '#c98a4a',
    draw(brush, colour) {
      shape(brush, 'M-14 -56 L-14 56', null, '#f5ead0', 1.8);
      for (const [line, width] of [
        [INK, 9.4],
        [colour, 5],
        [lighten(colour, 0.4), 1.6],
      ] as const) {
        shape(brush, 'M-16 -58 Q-6 -56 2 -40 Q22 -14 6 0 Q22 14 2 40 Q-6 56 -16 58', null, line, width);
      }
      shape(brush, 'M2 -8 H11 V8 H2 Z', gold, INK, 2);
    },
  },
  hammer: {
    room: [-40, -92, 40, 30],
    colour: '#a0703c',
    draw(brush, colour) {
      pole(brush, -50, 26);
      cutOut(brush, 'M-34 -86 Q-38 -66 -34 -46 H34 Q38 -66 34 -86 Z', colour, [-44, 44], () =>
        gleam(brush, 'M-26 -80 H28', colour, 4),
      );
      for (const x of [-24, 16]) cutOut(brush, `M${x} -88 H${x + 8} V-44 H${x} Z`, gold, [x, x + 12]);
    },
  },
  brush: {
    room: [-14, -94, 14, 40],
    colour: '#2a2438',
    draw(brush, colour) {
      cutOut(brush, 'M-4 -50 H4 V36 H-4 Z', '#c9963f', [-5, 6]);
      cutOut(brush, 'M-5 -56 H5 V-46 H-5 Z', gold, [-6, 8]);
      cutOut(brush, 'M-6 -55 Q-13 -72 0 -90 Q12 -72 6 -55 Z', '#f1e9d8', [-12, 14], () =>
        shape(brush, 'M-14 -70 Q0 -62 14 -70 V-94 H-14 Z', colour),
      );
    },
  },
  lute: {
    room: [-30, -84, 30, 44],
    colour: '#a8552e',
    draw(brush, colour) {
      cutOut(brush, 'M-4 -74 H4 L5 -26 H-5 Z', wood, [-6, 7]);
      shape(brush, 'M-12 -70 H12 M-11 -62 H11', null, INK, 4);
      cutOut(
        brush,
        'M0 -34 Q26 -18 25 10 Q22 38 0 39 Q-22 38 -25 10 Q-26 -18 0 -34 Z',
        colour,
        [-34, 34],
        () => gleam(brush, 'M10 -20 Q20 -4 18 12', colour, 3),
      );
      shape(brush, 'M-4 -66 V24 M0 -66 V24 M4 -66 V24', null, '#fff1d0', 1.2);
      shape(brush, 'M-11 24 H11', null, INK, 4);
    },
  },
  orb: {
    room: [-34, -54, 34, 16],
    colour: '#8f6ae0',
    draw(brush, colour) {
      glowing(brush, lighten(colour, 0.35), 12, () =>
        shape(
          brush,
          circle(0, -24, 17),
          outward(brush, 5, -30, 24, '#ffffff', lighten(colour, 0.4), colour),
          INK,
          2.6,
        ),
      );
      apart(brush, () => {
        brush.translate(0, -24);
        brush.rotate(-0.35);
        brush.beginPath();
        brush.ellipse(0, 0, 28, 8, 0, 0.1, Math.PI * 1.04);
        brush.strokeStyle = gold;
        brush.lineWidth = 3;
        brush.stroke();
      });
    },
  },
};

export const weapon = (look: Look): Part => {
  const { room, colour, draw } = draws[look.weapon];
  return { room, draw: brush => draw(brush, look.weaponColour ?? colour) };
};
