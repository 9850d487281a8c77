/** Tabs: along the top of a window, down its side, and the bar at the foot of the main screen. */
import { shadowed, shape } from '../../draw/paint.ts';
import type { Picture } from '../../Picture.ts';
import { box, edges, fill, inset, line } from './boxes.ts';
import { GOLD_EDGE, gold, jade, wood } from './palette.ts';

const JADE = ['#2b9072', jade.mid, '#15594a'] as const;

/** A tab that stands on a line below it: the chosen one is higher, has a gold edge and a notch that points down. */
export const pageTab = (chosen: boolean): Picture => ({
  width: 64,
  height: 76,
  slice: [22, 0, 22, 0],
  draw(brush) {
    brush.beginPath();
    brush.rect(0, 0, 64, 76);
    brush.clip();
    if (!chosen) {
      const inside = edges(brush, box(1, 10, 62, 90, 14), [[2, '#a98a52']]);
      fill(brush, inside, ['#dcc799', '#c7ae79']);
      line(brush, inside, 2, 'rgba(255,250,235,0.5)');
      fill(brush, box(0, 66, 64, 10), ['rgba(90,55,15,0)', 'rgba(90,55,15,0.28)']);
      return;
    }
    const inside = edges(brush, box(0, 2, 64, 96, 17), [
      [2, wood.dark],
      [3, GOLD_EDGE],
      [1.5, jade.night],
    ]);
    fill(brush, inside, JADE);
    line(brush, inside, 1.5, 'rgba(190,255,228,0.35)');
  },
});

/** A tab at the side of a window. */
export const sideTab = (chosen: boolean): Picture => ({
  width: 76,
  height: 84,
  slice: [26, 26, 26, 26],
  draw(brush) {
    const outside = box(4, 4, 68, 74, 16);
    shadowed(brush, 'rgba(0,0,0,0.45)', 4, 2, () => fill(brush, outside, wood.dark));
    const inside = edges(brush, outside, [
      [2, wood.dark],
      [chosen ? 3.5 : 2, chosen ? GOLD_EDGE : gold.bronze],
      [1, chosen ? jade.night : wood.black],
    ]);
    fill(brush, inside, chosen ? JADE : ['#55371f', '#3a2416']);
    line(brush, inside, 1.5, chosen ? 'rgba(190,255,228,0.35)' : 'rgba(244,213,138,0.18)');
  },
});

/** The board that the main screen's tabs stand on. */
export const bottomBoard = (): Picture => ({
  width: 32,
  height: 150,
  slice: [8, 20, 8, 20],
  draw(brush) {
    fill(brush, box(0, 0, 32, 150), ['#4a2f1c', wood.night]);
    fill(brush, box(0, 0, 32, 5), GOLD_EDGE);
    fill(brush, box(0, 5, 32, 2), wood.black);
    fill(brush, box(0, 7, 32, 4), '#6b4526');
  },
});

/** The chosen tab of the main screen: it rises above the board. */
export const bottomTab = (): Picture => ({
  width: 126,
  height: 168,
  slice: [0, 40, 0, 20],
  draw(brush) {
    const outside = box(2, 4, 122, 190, 20);
    shadowed(brush, 'rgba(0,0,0,0.6)', 5, 0, () => fill(brush, outside, wood.dark));
    const inside = edges(brush, outside, [
      [2, wood.dark],
      [3.5, GOLD_EDGE],
      [1.5, jade.night],
    ]);
    fill(brush, { ...inside, h: 158 }, ['#2b9072', jade.mid, jade.dark]);
    line(brush, inset(inside, 3), 1.5, 'rgba(244,213,138,0.4)');
    shape(brush, 'M63 0 L71 7 L63 14 L55 7 Z', gold.pale, wood.dark, 1.5);
  },
});

/** The groove between two tabs of the main screen. */
export const groove = (): Picture => ({
  width: 4,
  height: 120,
  draw(brush) {
    fill(brush, box(0, 0, 2, 120), ['rgba(20,12,6,0)', 'rgba(20,12,6,0.75)', 'rgba(20,12,6,0)']);
    fill(brush, box(2, 0, 2, 120), ['rgba(150,105,60,0)', 'rgba(150,105,60,0.4)', 'rgba(150,105,60,0)']);
  },
});
