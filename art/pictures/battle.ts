/** What the battle screen shows around the fighters: cries, what flies between them, the signs of the fallen. */
import { BattleConst } from '#data/const/BattleConst';
import { fade, lighten } from '../draw/colour.ts';
import { gilt, type Writing, write } from '../draw/lettering.ts';
import { across, apart, circle, downward, fadingStrip, glowing, outward, shape } from '../draw/paint.ts';
import { bolt, flame, glow, petal, ring, shard } from '../effects/light/light.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/**
 * Makes the small pictures of a battle: words, missiles, marks for souls and leaders, and the
 * signs of victory and defeat. Words and missiles come from tables whose codes and keys become
 * part of the picture names at the end. The missiles share one frame that puts the origin in its
 * middle, and they fly to the right, built from a common trail and ball. Most pieces lay a glow
 * down first and the sharp shapes over it.
 */
const { BUFF } = BattleConst;

// ---- words over fighters, by what has taken hold of them

const GOOD = ['#fffbe0', '#ffe079', '#d98f24'];
const BAD = ['#ffe9dc', '#ff9a70', '#c93a22'];
const HELD = ['#f0f8ff', '#a8d4ff', '#5a86d8'];

/**
 * These three codes are written as numbers, while the other named ones come from `BUFF`. They
 * count as much as those: 13 becomes `word_13_png`.
 */
const CRITICAL = 13;
const REVIVAL = 91;
const SAVED = 66;

/**
 * A code may stand here once: the rows become keys of an object, and of two equal ones the later
 * would win.
 */
const words: readonly (readonly [code: number, word: string, colours: readonly string[]])[] = [
  [1, '攻击', GOOD],
  [3, '防御', GOOD],
  [CRITICAL, '暴击', GOOD],
  [BUFF.FROZEN, '冰冻', HELD],
  [BUFF.SILENCE, '沉默', HELD],
  [BUFF.TAUNT, '嘲讽', BAD],
  [BUFF.DISPERSE, '驱散', HELD],
  [BUFF.DIDANG, '格挡', GOOD],
  [BUFF.POISONING, '中毒', ['#f4ffd8', '#b4e05a', '#5a9a2a']],
  [SAVED, '不灭', GOOD],
  [BUFF.HUDUN_MANXUE, '护盾', GOOD],
  [BUFF.FOLLOW_ATK, '追击', BAD],
  [BUFF.STRIKE, '连击', BAD],
  [REVIVAL, '复活', GOOD],
  [BUFF.CONFUSION, '混乱', ['#fbeaff', '#dca0ff', '#8a4ac8']],
];

const cry = (word: string, colours: readonly string[]): Picture => ({
  width: 100,
  height: 60,
  // Two signs of 44 take about 88 of the 100 points, so a longer word needs a wider picture or
  // smaller writing.
  draw: brush => write(brush, word, 50, 30, { size: 44, colours, edge: ['#22120c', 3] }),
});

// ---- what flies, with its head at the right

const trail = (brush: Brush, colour: string, thickness: number) =>
  shape(
    brush,
    `M-74 0 Q0 ${-thickness} 44 ${-thickness * 0.7} Q62 0 44 ${thickness * 0.7} Q0 ${thickness} -74 0 Z`,
    across(brush, -74, 50, fade(colour, 0), [0.6, fade(colour, 0.5)], fade(lighten(colour, 0.5), 0.9)),
  );

/**
 * The head is centred at 40, so the usual radius of 30 ends at 70, within the 78 that the frame
 * has to the right. The trail is thinner than the head, 0.7 of its radius.
 */
const ball = (brush: Brush, colour: string, radius = 30) => {
  trail(brush, colour, radius * 0.7);
  apart(brush, () => {
    brush.translate(40, 0);
    glow(brush, radius, colour, 1);
  });
};

/** By the look of the hit that follows. */
const missiles: Record<string, (brush: Brush) => void> = {
  slash(brush) {
    trail(brush, '#9fd8ff', 20);
    shape(
      brush,
      'M20 -36 Q72 0 20 36 Q46 0 20 -36 Z',
      across(brush, 20, 60, '#8fd0ff', '#ffffff'),
      '#d8f2ff',
      2,
    );
  },
  pierce(brush) {
    trail(brush, '#ffe2a0', 9);
    // The shaft is stroked twice, 6 wide in dark and 3.4 in light, which leaves a rim of 1.3 along
    // both sides.
    shape(brush, 'M-58 0 H48', null, '#5a3312', 6);
    shape(brush, 'M-58 0 H48', null, '#c98f4a', 3.4);
    shape(brush, 'M44 -9 L74 0 L44 9 L50 0 Z', downward(brush, -9, 9, '#ffffff', '#9fb4c4'), '#3a2412', 2);
    shape(brush, 'M-68 -11 L-46 0 L-68 11 L-54 0 Z', '#e05a3a', '#5a1a10', 2);
  },
  smash(brush) {
    trail(brush, '#d9a05a', 22);
    const rock = 'M14 -18 L34 -30 L58 -20 L66 2 L52 24 L26 26 L10 8 Z';
    shape(brush, rock, downward(brush, -30, 26, '#b8a48a', '#6b5a44'), '#2c2118', 2.6);
    shape(brush, 'M34 -30 L40 -8 L66 2 M40 -8 L26 26', null, '#00000044', 2);
  },
  fire(brush) {
    ball(brush, '#ff7a2a', 34);
    apart(brush, () => {
      brush.translate(34, 0);
      // A quarter turn to the left: what the flame draws upwards now streams back along the trail.
      brush.rotate(-Math.PI / 2);
      flame(brush, 22, '#ff8a2a');
    });
  },
  ice(brush) {
    ball(brush, '#7fd0ff');
    apart(brush, () => {
      brush.translate(28, 0);
      shard(brush, 30, '#8fd4f5');
    });
  },
  thunder(brush) {
    ball(brush, '#a88aff', 28);
    // The turn lays the bolt along the flight: its points at -66 and 60 on the upright axis land
    // at x -66 and 60. It needs no `apart`, as nothing else is drawn after it.
    brush.rotate(-Math.PI / 2);
    bolt(brush, [0, -66], [0, 60], 9, 1, '#b79aff');
  },
  wind(brush) {
    trail(brush, '#6fe0b4', 22);
    for (const at of [-30, 0, 34]) {
      apart(brush, () => {
        brush.translate(at, 0);
        brush.rotate(Math.PI / 2);
        // The size grows towards the head: 14 at -30, 20.6 at 0 and about 28 at 34. The quarter
        // turn before it stands the rings across the flight.
        ring(brush, 14 + (at + 30) * 0.22, 3, '#7fe8c0', 0.9, 0.35);
      });
    }
  },
  poison(brush) {
    ball(brush, '#8fd04a', 28);
    for (const [x, y, size] of [
      [42, -2, 16],
      [12, -10, 8],
      [-8, 8, 6],
      [-32, -3, 4],
    ] as const) {
      shape(
        brush,
        circle(x, y, size),
        outward(brush, x - size / 3, y - size / 3, size, '#eaffc0', '#7fb83a'),
      );
    }
  },
  dark(brush) {
    ball(brush, '#8a3ad0', 32);
    shape(brush, circle(40, 0, 15), outward(brush, 40, 0, 15, '#12061e', [0.8, '#3a1460'], '#b070f0'));
  },
  light(brush) {
    ball(brush, '#ffd24a', 32);
    for (const turn of [-0.5, 0, 0.5]) {
      apart(brush, () => {
        brush.translate(30, 0);
        // Half a turn points the petals backwards, and `turn` fans them by half a radian. The
        // second move follows the turned axis, so the middle one ends at 30 - 34 = -4.
        brush.rotate(Math.PI + turn);
        brush.translate(34, 0);
        petal(brush, 11, '#fff0b0');
      });
    }
  },
};

const missile = (draw: (brush: Brush) => void): Picture => ({
  width: 156,
  height: 78,
  draw(brush) {
    // Moves 0, 0 to the middle, so a missile has 78 points to either side and 39 above and below.
    brush.translate(78, 39);
    draw(brush);
  },
});

/** The little flame of a soul that has not left yet. */
const ghost: Picture = {
  width: 72,
  height: 96,
  draw(brush) {
    // Leaves room for the tip, 48 above the origin: it ends 12 points below the upper edge.
    brush.translate(36, 60);
    glow(brush, 34, '#7fd0ff', 0.8);
    glowing(brush, '#bfe8ff', 8, () =>
      shape(
        brush,
        'M0 26 Q-24 16 -18 -8 Q-12 -26 2 -48 Q2 -28 12 -18 Q24 -2 18 12 Q12 24 0 26 Z',
        downward(brush, -48, 26, '#e4f8ff', '#7fc8f5', '#3a7ad0'),
      ),
    );
    for (const side of [-1, 1]) shape(brush, circle(side * 6, 4, 3), '#0c2440');
  },
};

/** Hangs beside the name of whoever leads the enemies. */
const bossMark: Picture = {
  width: 46,
  height: 46,
  draw(brush) {
    brush.translate(23, 24);
    glow(brush, 23, '#ff5a2a', 0.7);
    shape(
      brush,
      'M0 18 Q-17 12 -16 -2 L-20 -17 L-9 -11 L0 -20 L9 -11 L20 -17 L16 -2 Q17 12 0 18 Z',
      downward(brush, -20, 18, '#e0503a', '#8f1a14'),
      '#ffd98a',
      2.2,
    );
    write(brush, '首', 0, 2, { ...gilt(21), edge: ['#3a0e0a', 2] });
  },
};

/** The ground burns below its feet. */
const bossGround: Picture = {
  width: 236,
  height: 76,
  draw(brush) {
    brush.translate(118, 38);
    // Flattens what follows into an ellipse lying on the ground: the radius of 116 becomes about
    // 37 in height, just inside the 38 there is.
    brush.scale(1, 0.32);
    shape(
      brush,
      circle(0, 0, 116),
      outward(brush, 0, 0, 116, '#ff7a2a00', [0.5, '#ff5a2044'], [0.78, '#ff6a2ab0'], '#ff3a1400'),
    );
    shape(brush, circle(0, 0, 88), null, '#ffd28acc', 4);
    for (let spike = 0; spike < 12; spike++)
      apart(brush, () => {
        // Twelve spikes, 30 degrees apart, with their feet on the ring of 88. The turn happens
        // inside the flattening, so they lean with the ellipse instead of standing out as a round
        // star.
        brush.rotate((spike / 12) * Math.PI * 2);
        shape(brush, 'M-11 -88 L0 -112 L11 -88 Z', '#ffb45ac0');
      });
  },
};

// ---- how it ends

/** How a battle has ended. */
const outcome = (words: string, colours: Writing['colours'], light: string, edge: string): Picture => ({
  width: 420,
  height: 210,
  draw(brush) {
    brush.translate(210, 105);
    apart(brush, () => {
      // Halves the height of the light alone: 205 becomes 102.5, which fits the 105 above and
      // below the middle. The words after it keep their shape.
      brush.scale(1, 0.5);
      shape(brush, circle(0, 0, 205), outward(brush, 0, 0, 205, fade(light, 0.5), fade(light, 0)));
    });
    write(brush, words, 0, 0, { size: 168, colours, edge: [edge, 7], spacing: 12 });
  },
});

/** Behind what a battle has brought. */
const resultBand: Picture = {
  width: 750,
  height: 40,
  slice: [0, 8, 0, 8],
  draw(brush) {
    fadingStrip(brush, 750, 0, 40, '#0a0807cc');
    for (const y of [0, 37]) fadingStrip(brush, 750, y, 3, '#d9a441');
  },
};

/**
 * Names are put together from the tables, such as `word_91_png` or `missile_slash_png`, so
 * renaming a key there renames the picture that others ask for.
 */
export const pictures: Pictures = {
  ...Object.fromEntries(words.map(([code, word, colours]) => [`word_${code}_png`, cry(word, colours)])),
  ...Object.fromEntries(
    Object.entries(missiles).map(([look, draw]) => [`missile_${look}_png`, missile(draw)]),
  ),
  img_soul_png: ghost,
  img_result_band_png: resultBand,
  img_boss_mark_png: bossMark,
  img_boss_ground_png: bossGround,
  img_victory_png: outcome('胜利', gilt(168).colours, '#ffcf5a', '#5a160e'),
  img_defeat_png: outcome('失败', ['#f0f4f6', '#b8c4cc', '#76858f'], '#5f7f90', '#182228'),
};
