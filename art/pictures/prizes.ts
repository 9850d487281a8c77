/** Boxes along a bar of points, and what prizes are drawn with. */
import { emblem } from '../draw/emblem.ts';
import { shadowed, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { ball, box, disc, edges, fill, gloss, inset, outline } from './ui/boxes.ts';
import { BRONZE_EDGE, GOLD_EDGE, gold, red, wood } from './ui/palette.ts';

const GOLD = '#f0b93a';

const chest = (sign: 'chest' | 'open-treasure-chest'): Picture => ({
  width: 84,
  height: 84,
  draw: brush => emblem(brush, sign, GOLD, 42, 42, 74),
});

/** Frames the prize on which the light stands. */
const light: Picture = {
  width: 128,
  height: 128,
  slice: [30, 30, 30, 30],
  draw(brush) {
    const frame = outline(box(8, 8, 112, 112, 20));
    shadowed(brush, '#ffd75a', 12, 0, () => shape(brush, frame, null, '#ffe27a', 7));
    shape(brush, frame, null, '#fffbe0', 3);
  },
};

/** A round board for a wheel; its prizes lie on the rim, each on a beam or on a field of its own. */
const board = (fields: number, turn: number): Picture => ({
  width: 620,
  height: 620,
  draw(brush) {
    const rim = disc(310, 306, 300);
    shadowed(brush, '#000000aa', 8, 4, () => fill(brush, rim, wood.black));
    const wheel = edges(brush, rim, [
      [3, wood.black],
      [9, GOLD_EDGE],
      [4, gold.dark],
      [12, BRONZE_EDGE],
      [3, wood.black],
    ]);
    fill(brush, wheel, ['#8f261b', '#5d130d']);
    fill(brush, inset(wheel, 6), ['#fff3d0', '#ecd5a0']);
    for (let field = 0; field < fields; field += 2) {
      const [from, to] = [field, field + 1].map(i => turn + (2 * Math.PI * i) / fields) as [number, number];
      const at = (angle: number) => `${310 + 262 * Math.cos(angle)} ${306 + 262 * Math.sin(angle)}`;
      shape(brush, `M310 306 L${at(from)} A262 262 0 0 1 ${at(to)} Z`, '#e7c98a');
    }
  },
});

/** Points down at the rim of a board that turns. */
const marker: Picture = {
  width: 64,
  height: 76,
  draw(brush) {
    const drop = 'M32 72 L12 38 A23 23 0 1 1 52 38 Z';
    shadowed(brush, '#000000aa', 4, 2, () => shape(brush, drop, gold.light, wood.black, 4));
    ball(brush, 32, 27, 11, red.light, red.dark);
  },
};

/** Points up from the middle of the board. */
const pointer: Picture = {
  width: 150,
  height: 300,
  draw(brush) {
    shadowed(brush, '#000000aa', 6, 3, () =>
      shape(brush, 'M75 6 L116 120 L34 120 Z', gold.light, wood.black, 5),
    );
    shape(brush, 'M75 22 L75 118 L42 118 Z', gold.pale);
    const hub = disc(75, 150, 66);
    shadowed(brush, '#000000aa', 6, 3, () => fill(brush, hub, wood.black));
    edges(brush, hub, [
      [3, wood.black],
      [7, GOLD_EDGE],
      [3, gold.dark],
    ]);
    ball(brush, 75, 150, 53, red.light, red.dark);
    gloss(brush, disc(75, 150, 53), 0.3);
  },
};

export const pictures: Pictures = {
  img_box_png: chest('chest'),
  img_box_open_png: chest('open-treasure-chest'),
  img_wheel_light_png: light,
  img_wheel_board_png: board(20, -Math.PI / 20),
  img_wheel_board_6_png: board(6, -Math.PI / 2),
  img_wheel_marker_png: marker,
  img_wheel_pointer_png: pointer,
};
