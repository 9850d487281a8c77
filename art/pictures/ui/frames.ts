/** Windows, panels, plates and lines. */
import { across, outward, shadowed, shape, within } from '../../draw/paint.ts';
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
      fill(brush, inside, [paper.light, '#f2e5c6', paper.mid]);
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

/** The panel of what is chosen: a jade edge, and a tick in the corner. */
export function chosenPanel(): Picture {
  const [width, height] = [84, 64];
  return {
    width,
    height,
    slice: [24, 40, 46, 20],
    draw(brush) {
      const outside = box(0, 0, width, height, 16);
      const inside = edges(brush, outside, [[4, jade.mid]]);
      fill(brush, inside, ['#fbfbe8', '#e6f5e4']);
      line(brush, inside, 2, '#bfe6cf');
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
