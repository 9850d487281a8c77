/** Windows, panels, plates and lines. */
import { across, apart, outward, shadowed, shape, within } from '../../draw/paint.ts';
import type { Brush, Picture } from '../../Picture.ts';
import { type Box, box, eachCorner, edges, fill, inset, line, outline, sunken, type Tint } from './boxes.ts';
import { BRONZE_EDGE, GOLD_EDGE, gold, jade, paper, red, wood } from './palette.ts';

/** A metal cap over a corner of the frame, drawn from the corner's outer point; the frame is 16 points thick there. */
const CAP = 'M26 -3 H50 L57 5.5 L50 14 H32 Q14 14 14 32 V50 L5.5 57 L-3 50 V26 Q-3 -3 26 -3 Z';
/** The thunder sign engraved into it. */
const ENGRAVING = 'M47 5.5 H28 Q5.5 5.5 5.5 28 V47';

function cap(brush: Brush): void {
  const metal = outward(brush, 8, 8, 52, gold.pale, gold.light, gold.mid, '#b97f2b');
  shadowed(brush, 'rgba(0,0,0,0.5)', 3, 1, () => shape(brush, CAP, metal, wood.dark, 3));
  shape(brush, CAP, metal);
  shape(brush, ENGRAVING, null, 'rgba(110,66,16,0.75)', 2);
  shape(brush, 'M12 3.5 L20.5 12 L12 20.5 L3.5 12 Z', red.mid, gold.dark, 2);
  shape(brush, 'M12 8 L16 12 L12 16 L8 12 Z', '#ec8a72');
}

/** A parchment window. Its picture reaches `WINDOW_ROOM` points beyond the frame, for the shadow. */
const WINDOW_ROOM = 16;

export function window(options: { goldEdge: number; brownEdge: number; capSize: number }): Picture {
  const size = 176;
  return {
    width: size,
    height: size,
    slice: [80, 80, 80, 80],
    draw(brush) {
      const outside = box(WINDOW_ROOM, WINDOW_ROOM, size - 2 * WINDOW_ROOM, size - 2 * WINDOW_ROOM, 26);
      shadowed(brush, 'rgba(0,0,0,0.6)', 11, 4, () => fill(brush, outside, wood.dark));
      const inside = edges(brush, outside, [
        [3, wood.dark],
        [options.goldEdge, GOLD_EDGE],
        [options.brownEdge, BRONZE_EDGE],
        [1, gold.dark],
      ]);
      fill(brush, inside, ['#f3e5c3', '#ead7ac', '#dcc48f']);
      sunken(brush, inside, 2, 8, 'rgba(110,70,20,0.45)');
      line(brush, inset(inside, 6), 1.5, 'rgba(190,150,85,0.55)');
      eachCorner(brush, outside, () => {
        brush.scale(options.capSize, options.capSize);
        cap(brush);
      });
    },
  };
}

/** The vermilion plate that bears a title, with a finial at each end. */
export function titlePlate(height: number): Picture {
  const width = 176;
  return {
    width,
    height,
    slice: [76, 0, 76, 0],
    draw(brush) {
      const outside = box(6, 4, width - 12, height - 14, 16);
      shadowed(brush, 'rgba(0,0,0,0.55)', 5, 3, () => fill(brush, outside, wood.dark));
      const inside = edges(brush, outside, [
        [3, wood.dark],
        [4, GOLD_EDGE],
        [2, red.night],
      ]);
      fill(brush, inside, ['#bd4233', red.mid, red.dark]);
      const middle = inside.y + inside.h / 2;
      const field = inset(inside, 5);
      shape(brush, notched(field, 9), null, 'rgba(244,213,138,0.5)', 1.5);
      for (const [x, away] of [
        [field.x + 20, -1],
        [field.x + field.w - 20, 1],
      ] as const) {
        brush.save();
        brush.translate(x, middle);
        brush.scale(away * (height / 110), height / 110);
        shape(brush, 'M-9 0 L0 -9 L9 0 L0 9 Z', gold.light, 'rgba(60,10,5,0.8)', 1.5);
        shape(brush, 'M-3.5 0 L0 -3.5 L3.5 0 L0 3.5 Z', red.mid);
        shape(brush, 'M-20 0 L-15 -4 L-10.5 0 L-15 4 Z', gold.mid, 'rgba(60,10,5,0.7)', 1);
        brush.restore();
      }
    },
  };
}

/** A box whose corners are cut in, as on old name boards. */
const notched = (b: Box, by: number) =>
  `M${b.x + by} ${b.y} H${b.x + b.w - by} V${b.y + by} H${b.x + b.w} V${b.y + b.h - by} H${b.x + b.w - by} V${b.y + b.h} H${b.x + by} V${b.y + b.h - by} H${b.x} V${b.y + by} H${b.x + by} Z`;

export interface PanelLook {
  ground: Tint;
  edge: Tint;
  edgeWidth?: number;
  radius?: number;
  /** A second, thin line inside the edge. */
  inline?: Tint;
  /** The panel lies deeper than its surroundings. */
  sunken?: string;
}

/** Takes the edge's colour out of the middle: it would shine through half-clear grounds, and gold makes ink olive. */
const hollow = (brush: Brush, inside: Box) =>
  apart(brush, () => {
    brush.globalCompositeOperation = 'destination-out';
    fill(brush, inside, '#000');
  });

/** A panel with one edge, for whatever stands inside a window. */
export function panel(look: PanelLook): Picture {
  const size = 64;
  return {
    width: size,
    height: size,
    slice: [24, 24, 24, 24],
    draw(brush) {
      const inside = edges(brush, box(0, 0, size, size, look.radius ?? 16), [
        [look.edgeWidth ?? 3, look.edge],
      ]);
      hollow(brush, inside);
      fill(brush, inside, look.ground);
      if (look.sunken) sunken(brush, inside, 2, 5, look.sunken);
      if (look.inline) line(brush, inside, 2, look.inline);
    },
  };
}

/** The notched line of the title plate, but only in the corners: in the middle it would cross what small cells say. */
const cornerLines = (brush: Brush, b: Box, near: string, gone: string) =>
  eachCorner(brush, b, () =>
    shape(brush, 'M0 18 V6 H6 V0 H18', null, outward(brush, 0, 0, 18, near, [0.55, near], gone), 1.5),
  );

/** Paper that lies on the window's ground: rows and cards. Its shadow lies within the picture. */
export function sheet(): Picture {
  const size = 64;
  return {
    width: size,
    height: size,
    slice: [24, 24, 24, 24],
    draw(brush) {
      const outside = box(2, 1, size - 4, size - 5, 15);
      shadowed(brush, 'rgba(84,46,8,0.62)', 4, 2.5, () => fill(brush, outside, gold.bronze));
      const inside = edges(brush, outside, [
        [2, ['#dcb873', '#b18443']],
        [1.5, paper.white],
      ]);
      fill(brush, inside, ['#fffaf0', '#fdf3da', '#f6e6c0']);
      cornerLines(brush, inset(inside, 3), 'rgba(176,124,50,0.75)', 'rgba(176,124,50,0)');
    },
  };
}

/** Behind the title at the top of a sheet: gold leaf that wears off towards the end of the line. */
export const titleBand = (): Picture => ({
  width: 200,
  height: 46,
  slice: [20, 0, 4, 0],
  draw(brush) {
    within(brush, outline(box(0, 0, 260, 90, 11)), () => {
      brush.fillStyle = across(brush, 0, 200, '#e2b04ab0', [0.35, '#e9c26a80'], '#f4dda000');
      brush.fillRect(0, 0, 200, 46);
      brush.fillStyle = across(brush, 0, 200, '#b07c2cc0', [0.5, '#b07c2c60'], '#b07c2c00');
      brush.fillRect(0, 44.5, 200, 1.5);
    });
  },
});

/** Dark lacquer with a gold edge, for light texts. */
export function lacquer(): Picture {
  const size = 64;
  return {
    width: size,
    height: size,
    slice: [24, 24, 24, 24],
    draw(brush) {
      const outside = box(0, 0, size, size, 16);
      const inside = edges(brush, outside, [[2, [gold.light, gold.mid, gold.bronze]]]);
      hollow(brush, inside);
      fill(brush, inside, ['#1d4a44ee', '#15332fee', '#0d2120ee']);
      line(brush, inside, 1.5, 'rgba(6,16,15,0.8)');
      cornerLines(brush, inset(inside, 3), 'rgba(244,213,138,0.7)', 'rgba(244,213,138,0)');
    },
  };
}

/** The panel of what is chosen: a jade edge, and a tick in the corner. */
export function chosenPanel(): Picture {
  const [width, height] = [84, 64];
  return {
    width,
    height,
    slice: [24, 40, 46, 20],
    draw(brush) {
      const outside = box(0, 0, width, height, 16);
      const inside = edges(brush, outside, [
        [3.5, ['#2f9a7a', jade.mid]],
        [1.5, GOLD_EDGE],
      ]);
      fill(brush, inside, ['#fbfde9', '#ddf0dc']);
      cornerLines(brush, inset(inside, 3), 'rgba(31,122,94,0.7)', 'rgba(31,122,94,0)');
      within(brush, outline(outside), () => shape(brush, 'M42 0 H84 V36 Z', jade.mid));
      shape(brush, 'M62 12 L67.5 17.5 L76 8', null, paper.white, 4);
    },
  };
}

/** A band that fades out at both ends. */
export function band(width: number, height: number, colour: string, edge?: string): Picture {
  const end = Math.floor(width / 2) - 2;
  const clear = `${colour.slice(0, 7)}00`;
  return {
    width,
    height,
    slice: [end, 0, end, 0],
    draw(brush) {
      brush.fillStyle = across(brush, 0, width, clear, colour, colour, clear);
      brush.fillRect(0, 0, width, height);
      if (!edge) return;
      brush.fillStyle = across(brush, 0, width, `${edge}00`, edge, edge, `${edge}00`);
      brush.fillRect(0, 0, width, 2);
      brush.fillRect(0, height - 2, width, 2);
    },
  };
}
