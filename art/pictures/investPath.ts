/** The path on which the days of an invest plan lie. */
import { shadowed, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';

const [STEP, HEIGHT, BREADTH] = [240, 160, 34];

/**
 * From the middle of the left edge down, around a day, and up again; mirrored it leads on around the next. On both sides
 * half its breadth reaches beyond the step.
 */
const path: Picture = {
  width: STEP + BREADTH,
  height: HEIGHT,
  draw(brush) {
    const way = 'M0 -2 C2 60 8 112 60 114 H180 C232 112 238 60 240 -2';
    brush.translate(BREADTH / 2, 0);
    brush.lineCap = 'butt';
    shadowed(brush, '#3a1d0a55', 4, 2, () => shape(brush, way, null, '#a97f45', BREADTH));
    shape(brush, way, null, '#d9b877', 28);
    brush.setLineDash([16, 13]);
    shape(brush, way, null, '#f3deaa', 12);
    brush.setLineDash([]);
  },
};

export const pictures: Pictures = { invest_path_png: path };
