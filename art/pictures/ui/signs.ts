/** Ornaments and small signs: lines, stars, arrows, ribbons, seals, the picture of an empty list. */
import { across, downward, outward, shadowed, shape, within } from '../../draw/paint.ts';
import type { Picture } from '../../Picture.ts';
import { ball, box, disc, edges, fill, inset, line, outline } from './boxes.ts';
import { GOLD_EDGE, gold, ink, jade, paper, red, wood } from './palette.ts';

/** Stands left of a heading, pointing at it; mirrored it stands on the right. */
export const headingMark = (): Picture => ({
  width: 72,
  height: 20,
  draw(brush) {
    brush.fillStyle = across(brush, 0, 50, '#a0703000', '#a07030');
    brush.fillRect(0, 9, 50, 2);
    shape(brush, 'M52 10 L61 1.5 L70 10 L61 18.5 Z', red.mid, gold.bronze, 2);
    shape(brush, 'M58 10 L61 7 L64 10 L61 13 Z', gold.pale);
    shape(brush, 'M43 10 L47 6 L51 10 L47 14 Z', gold.bronze);
  },
});

/** A line between two parts of a panel. */
export const divider = (): Picture => ({
  width: 160,
  height: 4,
  slice: [76, 0, 76, 0],
  draw(brush) {
    brush.fillStyle = across(brush, 0, 160, '#a9854d00', '#a9854d', '#a9854d', '#a9854d00');
    brush.fillRect(0, 0, 160, 2);
    brush.fillStyle = across(brush, 0, 160, '#fffaf000', '#fffaf0', '#fffaf0', '#fffaf000');
    brush.fillRect(0, 2, 160, 2);
  },
});

const STAR = Array.from({ length: 10 }, (_, i) => {
  const radius = i % 2 === 0 ? 14.5 : 6.6;
  const angle = (i * Math.PI) / 5 - Math.PI / 2;
  return `${i === 0 ? 'M' : 'L'}${16 + radius * Math.cos(angle)} ${17 + radius * Math.sin(angle)}`;
}).join(' ');

const STARS = {
  won: ['#fff3b0', '#ffcf4a', '#e08a1c', '#6e3d08'],
  /** Worth more than those that were won first. */
  great: ['#ffd0c0', '#f2503a', '#a3180f', '#43080a'],
  jade: ['#e4fff0', '#5fd6a4', '#1f8a64', '#0b4030'],
  azure: ['#e4f6ff', '#62b8f4', '#2468b8', '#0c2c5c'],
  violet: ['#f6e6ff', '#c08af0', '#7636b4', '#34125c'],
  white: ['#ffffff', '#f4f4ff', '#b8b8dc', '#4a4a74'],
} as const;

export const star = (kind: keyof typeof STARS): Picture => ({
  width: 32,
  height: 32,
  draw(brush) {
    const [top, middle, bottom, edge] = STARS[kind];
    const metal = downward(brush, 2, 30, top, middle, bottom);
    shadowed(brush, 'rgba(0,0,0,0.45)', 1.5, 1, () => shape(brush, `${STAR} Z`, metal, edge, 2.4));
    shape(brush, `${STAR} Z`, metal);
    if (kind === 'great') shape(brush, 'M16 11 L20 17 L16 23 L12 17 Z', '#fff0b0');
  },
});

const SPARK = 'M16 2 L20.5 11.5 L30 16 L20.5 20.5 L16 30 L11.5 20.5 L2 16 L11.5 11.5 Z';

/** Of what a hero has broken through: with four points, it isn't taken for one of the stars in his name. */
export const breakStar = (kind: 'jade' | 'great'): Picture => ({
  width: 32,
  height: 32,
  draw(brush) {
    const [top, middle, bottom, edge] = STARS[kind];
    const stone = downward(brush, 3, 29, top, middle, bottom);
    shadowed(brush, 'rgba(0,0,0,0.45)', 1.5, 1, () => shape(brush, SPARK, stone, edge, 2.4));
    shape(brush, SPARK, stone);
    shape(brush, 'M16 6 L19 13 L16 16 Z', 'rgba(255,255,255,0.55)');
  },
});

export const hollowStar = (): Picture => ({
  width: 32,
  height: 32,
  draw: brush => shape(brush, `${STAR} Z`, 'rgba(58,36,20,0.28)', 'rgba(58,36,20,0.5)', 1.5),
});

/** Says that a list goes on below. */
export const moreBelow = (): Picture => ({
  width: 44,
  height: 28,
  draw(brush) {
    for (const [y, colour] of [
      [6, gold.mid],
      [14, gold.bronze],
    ] as const) {
      shape(brush, `M10 ${y} L22 ${y + 8} L34 ${y}`, null, paper.white, 7);
      shape(brush, `M10 ${y} L22 ${y + 8} L34 ${y}`, null, colour, 4);
    }
  },
});

/** The same on the edge of what can be scrolled: a dark tongue keeps it clear of the letters and icons below it. */
export const scrollArrow = (): Picture => ({
  width: 60,
  height: 30,
  draw(brush) {
    shape(brush, 'M2 30 C12 28 12 4 24 4 H36 C48 4 48 28 58 30 Z', '#1c2a22ee', gold.bronze, 1.6);
    for (const y of [11, 18]) shape(brush, `M21 ${y} L30 ${y + 7} L39 ${y}`, null, gold.pale, 3.4);
  },
});

/** Lies over the edge at which content goes on; dark enough for paper, and seen on painted grounds, too. */
export const scrollShade = (): Picture => ({
  width: 84,
  height: 30,
  slice: [40, 0, 40, 0],
  draw(brush) {
    brush.fillStyle = downward(brush, 0, 30, '#3a1d0a00', '#3a1d0a1c', '#3a1d0a66');
    brush.fillRect(0, 0, 84, 30);
    brush.globalCompositeOperation = 'destination-in';
    brush.fillStyle = across(brush, 0, 84, '#00000000', '#000000', '#000000', '#00000000');
    brush.fillRect(0, 0, 84, 30);
  },
});

/** A ribbon with a swallow tail, for a word on a corner of a card. */
export const ribbon = (): Picture => ({
  width: 96,
  height: 44,
  slice: [16, 0, 40, 0],
  draw(brush) {
    const shade = downward(brush, 0, 38, '#d9503f', '#8f231a');
    const path = 'M2 2 H93 L81 19 L93 36 H2 Z';
    shadowed(brush, 'rgba(0,0,0,0.45)', 3, 2, () => shape(brush, path, shade, red.night, 2));
    shape(brush, 'M4 6 H85 M4 32 H85', null, 'rgba(244,213,138,0.75)', 1.5);
  },
});

/** A seal of red ink; the word goes into its middle. */
export const seal = (): Picture => ({
  width: 132,
  height: 84,
  draw(brush) {
    const ring = box(4, 4, 124, 76, 14);
    line(brush, ring, 4.5, 'rgba(179,38,26,0.9)');
    line(brush, inset(ring, 8), 1.8, 'rgba(179,38,26,0.75)');
    // Worn spots, as a seal leaves them on rough paper.
    brush.globalCompositeOperation = 'destination-out';
    for (let i = 0; i < 46; i++) {
      const x = (i * 73.7) % 132;
      const y = (i * 41.3) % 84;
      shape(brush, outline(disc(x, y, 0.8 + (i % 3) * 0.7)), 'rgba(0,0,0,0.8)');
    }
    brush.globalCompositeOperation = 'source-over';
  },
});

/** A speech bubble's tail; it lies over the bubble's lower edge. */
export const bubbleTail = (): Picture => ({
  width: 36,
  height: 24,
  draw(brush) {
    shape(brush, 'M3 0 L18 19 L33 0 Z', '#13211f', gold.mid, 2.5);
    brush.fillStyle = '#13211f';
    brush.fillRect(0, 0, 36, 3);
  },
});

/** An ink painting for lists that hold nothing yet. */
export const nothingHere = (): Picture => ({
  width: 280,
  height: 200,
  draw(brush) {
    const page = disc(140, 100, 96);
    shape(brush, outline(page), outward(brush, 140, 90, 100, '#f9f0da', '#eadcb8'));
    within(brush, outline(inset(page, 4)), () => {
      fill(brush, disc(178, 62, 20), '#d9695a');
      const hill = (path: string, top: number, bottom: number, colour: string) =>
        shape(brush, path, downward(brush, top, bottom, colour, `${colour}10`));
      hill(
        'M30 170 C60 120 80 70 104 62 C124 70 140 110 170 120 C200 100 214 92 250 150 V200 H30 Z',
        60,
        165,
        '#8ba59b',
      );
      hill(
        'M20 180 C50 150 66 128 90 122 C110 130 126 152 150 156 C180 140 200 132 260 172 V210 H20 Z',
        120,
        196,
        '#4a6d63',
      );
      shape(brush, 'M60 172 H220 M92 182 H188', null, 'rgba(74,109,99,0.5)', 2);
      // A lone boat.
      shape(brush, 'M122 166 Q140 176 162 165 L157 173 Q140 180 127 173 Z', wood.dark);
      shape(brush, 'M141 167 V150 L152 163', null, wood.dark, 2);
    });
    line(brush, page, 5, 'rgba(58,36,20,0.55)');
    line(brush, inset(page, 7), 1.5, 'rgba(58,36,20,0.3)');
  },
});

/** What the player pushes: along a slider, or about a joystick. */
export const thumb = (size: number): Picture => ({
  width: size,
  height: size,
  draw(brush) {
    brush.scale(size / 56, size / 56);
    shadowed(brush, 'rgba(0,0,0,0.5)', 3, 2, () => fill(brush, disc(28, 27, 23), wood.dark));
    edges(brush, disc(28, 27, 21), [
      [4, GOLD_EDGE],
      [1.5, jade.night],
    ]);
    ball(brush, 28, 27, 15.5, '#6fd8b0', '#17644d');
    line(brush, disc(28, 27, 15.5), 1.5, 'rgba(205,255,232,0.4)');
  },
});

/** The ring in which the thumb of a joystick moves, with marks for the four winds. What lies below shows through. */
export const joystick = (): Picture => ({
  width: 220,
  height: 220,
  draw(brush) {
    const ring = disc(110, 110, 106);
    fill(brush, ring, `${ink.night}73`);
    line(brush, ring, 7, `${ink.night}b3`);
    line(brush, inset(ring, 2), 3, GOLD_EDGE);
    line(brush, inset(ring, 40), 1.5, `${gold.light}59`);
    brush.translate(110, 110);
    for (let wind = 0; wind < 4; wind++) {
      brush.rotate(Math.PI / 2);
      shape(brush, 'M-13 -78 L0 -91 L13 -78 L0 -82 Z', gold.light, `${ink.night}b3`, 2);
    }
  },
});

/** Fibres and specks of old paper, to be tiled over a large parchment. */
export const paperGrain = (): Picture => ({
  width: 256,
  height: 256,
  // In a sheet it would show seams where it repeats.
  painting: true,
  draw(brush) {
    // Drawn around all four edges too, so that the tiles join.
    const everywhere = (x: number, y: number, draw: () => void) => {
      for (const dx of [-256, 0, 256]) {
        for (const dy of [-256, 0, 256]) {
          brush.save();
          brush.translate(x + dx, y + dy);
          draw();
          brush.restore();
        }
      }
    };
    let seed = 7;
    const random = () => {
      seed = (seed * 16807) % 2147483647;
      return seed / 2147483647;
    };
    for (let i = 0; i < 150; i++) {
      const [turn, length, bend] = [random() * 6.3, 8 + random() * 22, random() * 8 - 4];
      const colour = i % 3 === 0 ? 'rgba(255,252,240,0.5)' : 'rgba(120,80,30,0.13)';
      everywhere(random() * 256, random() * 256, () => {
        brush.rotate(turn);
        shape(brush, `M0 0 Q${length / 2} ${bend} ${length} 0`, null, colour, 1);
      });
    }
    for (let i = 0; i < 260; i++) {
      const [radius, colour] = [0.4 + random() * 0.7, `rgba(110,70,25,${0.08 + random() * 0.14})`];
      everywhere(random() * 256, random() * 256, () => shape(brush, outline(disc(0, 0, radius)), colour));
    }
  },
});

export const lock = (): Picture => ({
  width: 44,
  height: 48,
  draw(brush) {
    shadowed(brush, 'rgba(0,0,0,0.6)', 3, 1, () =>
      shape(brush, 'M13 22 V15 A9 9 0 0 1 31 15 V22', null, wood.dark, 9),
    );
    shape(brush, 'M13 22 V15 A9 9 0 0 1 31 15 V22', null, '#d9d2c4', 4.5);
    fill(brush, edges(brush, box(6, 20, 32, 24, 6), [[2.5, wood.dark]]), [gold.pale, gold.light, gold.mid]);
    shape(brush, 'M22 29 V35', null, ink.deep, 5);
  },
});
