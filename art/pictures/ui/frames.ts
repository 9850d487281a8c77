/** Windows, panels, plates and lines. */
import { across, shadowed, shape } from '../../draw/paint.ts';
import type { Picture } from '../../Picture.ts';
import { type Box, box, eachCorner, edges, fill, inset, line, sunken, type Tint } from './boxes.ts';
import { BRONZE_EDGE, GOLD_EDGE, gold, paper, red, wood } from './palette.ts';

/** A squared spiral, the old sign for rolling thunder. */
const FRET = 'M0 50 V14 H14 V0 H50 M7 38 V21 H21 V7 H38 M28 14 H38 V30 H28 V23 M14 28 V38 H22';

/** A parchment window. Its picture reaches `WINDOW_ROOM` points beyond the frame, for the shadow. */
export const WINDOW_ROOM = 16;

export function window(options: { goldEdge: number; brownEdge: number; fret: number }): Picture {
  const size = 208;
  return {
    width: size,
    height: size,
    slice: [92, 92, 92, 92],
    draw(brush) {
      const outside = box(WINDOW_ROOM, WINDOW_ROOM, size - 2 * WINDOW_ROOM, size - 2 * WINDOW_ROOM, 26);
      shadowed(brush, 'rgba(0,0,0,0.6)', 11, 4, () => fill(brush, outside, wood.dark));
      const inside = edges(brush, outside, [
        [3, wood.dark],
        [options.goldEdge, GOLD_EDGE],
        [options.brownEdge, BRONZE_EDGE],
        [1, gold.dark],
      ]);
      fill(brush, inside, [paper.light, '#f2e5c6', paper.mid]);
      sunken(brush, inside, 2, 8, 'rgba(110,70,20,0.45)');
      eachCorner(brush, inset(inside, 7), () => {
        brush.scale(options.fret, options.fret);
        shape(brush, FRET, null, '#d3b47c', 2);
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
      fill(brush, inside, look.ground);
      if (look.sunken) sunken(brush, inside, 2, 5, look.sunken);
      if (look.inline) line(brush, inside, 2, look.inline);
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
