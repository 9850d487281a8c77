/** What grows and stands beside the road, each with its foot on 0, lit from above. */
import { Path2D } from '@napi-rs/canvas';
import type { Brush } from '../../Picture.ts';
import { darken, fade, lighten, mix } from '../colour.ts';
import { apart, circle, downward, outward, shape } from '../paint.ts';
import { randomFrom } from '../random.ts';

/** A soft shadow on the ground. */
export function shadow(brush: Brush, half: number, colour: string): void {
  // A circle pressed flat: a half of 66 gives a shadow 66 points to each side but about 20 up and
  // down. The gradient is pressed along with it.
  apart(brush, () => {
    brush.scale(1, 0.3);
    shape(
      brush,
      circle(0, 0, half),
      outward(brush, 0, 0, half, colour, [0.5, fade(colour, 0.3)], fade(colour, 0)),
    );
  });
}

/** A round tree of many small crowns; in bloom, it stands among its petals. */
export function leafyTree(brush: Brush, trunk: string, leaf: string, seed: number, blooms: boolean): void {
  // Shape and spots follow from the seed alone, and the draws are taken in a fixed order, so a new
  // one in between changes everything after it.
  const random = randomFrom(seed);
  const lean = (random() - 0.5) * 16;
  shape(brush, `M-8 2 Q-5 -30 ${lean - 4} -62 L${lean + 5} -62 Q7 -28 11 2 Z`, trunk);
  shape(brush, `M${lean} -50 Q-20 -66 -30 -84 M${lean} -46 Q20 -62 32 -78`, null, trunk, 5);
  // Painted in this order, so the topmost crown comes last and lies over the others.
  const crowns = [
    [-30, -78, 27],
    [31, -76, 26],
    [-15, -102, 29],
    [18, -104, 28],
    [0, -82, 31],
    [2, -124, 22],
  ] as const;
  for (const [x, y, radius] of crowns) {
    // Lower crowns get darker: the share is 0 for the crown at -124 and 0.8 for the one at -76.
    const body = mix(leaf, darken(leaf, 0.35), (y + 124) / 60);
    const crown = new Path2D();
    // Nine overlapping circles on a flattened ring make the uneven rim of leaves.
    for (let bump = 0; bump < 9; bump++) {
      const angle = (bump / 9) * Math.PI * 2;
      const size = radius * (0.4 + random() * 0.16);
      const [bumpX, bumpY] = [
        x + lean + Math.cos(angle) * radius * 0.66,
        y + Math.sin(angle) * radius * 0.55,
      ];
      // Moving to the start of the arc keeps the circles apart; otherwise lines would join one to
      // the next.
      crown.moveTo(bumpX + size, bumpY);
      crown.arc(bumpX, bumpY, size, 0, 7);
    }
    shape(
      brush,
      crown,
      downward(brush, y - radius, y + radius, lighten(body, 0.22), body, darken(body, 0.22)),
    );
  }
  for (let spot = 0; spot < (blooms ? 60 : 26); spot++) {
    // Spots of light lie between 66 and 140 points above the foot, shifted with the lean of the
    // trunk.
    const [x, y] = [(random() - 0.5) * 96 + lean, -66 - random() * 74];
    shape(brush, circle(x, y, 1.4 + random() * 2.2), fade(lighten(leaf, 0.55), 0.35 + random() * 0.45));
  }
  if (!blooms) return;
  // Fallen petals lie 4 to 24 points below the foot, that is in front of the trunk, and wider than
  // the crown.
  for (let petal = 0; petal < 26; petal++)
    shape(
      brush,
      circle((random() - 0.5) * 130, 4 + random() * 20, 1.2 + random() * 1.4),
      fade(lighten(leaf, 0.4), 0.7),
    );
}

export function bamboo(brush: Brush, leaf: string, seed: number): void {
  const random = randomFrom(seed);
  // Nine stems 9 points apart, from -36 to 36, each moved by up to 4 points so that they do not
  // stand in a row.
  for (let stem = 0; stem < 9; stem++) {
    const x = (stem - 4) * 9 + (random() - 0.5) * 8;
    const height = 90 + random() * 60;
    const lean = (random() - 0.5) * 26;
    const tone = mix(darken(leaf, 0.35), leaf, random());
    shape(brush, `M${x} 2 Q${x} ${-height / 2} ${x + lean} ${-height}`, null, tone, 3.4);
    for (let blade = 0; blade < 9; blade++) {
      // Leaves begin at about a third of the height; the stem below is bare.
      const share = 0.35 + random() * 0.65;
      const side = random() < 0.5 ? -1 : 1;
      // The share is squared because the stem is a curve that bends more towards its tip. With a
      // lean of 10, a leaf at half the height sits 2.5 points aside, right on the stem.
      const [fromX, fromY] = [x + lean * share * share, -height * share];
      const length = 14 + random() * 14;
      shape(
        brush,
        `M${fromX} ${fromY} q${side * length * 0.5} -5 ${side * length} 7 q${-side * length * 0.55} 0 ${-side * length} -7 Z`,
        mix(tone, lighten(leaf, 0.25), random()),
      );
    }
  }
}

/** Steep rocks with mist at their feet, as in ink paintings. */
export function crag(brush: Brush, ink: string, mist: string, seed: number): void {
  const random = randomFrom(seed);
  // The side peaks come first, so that the tall one in the middle stands before them.
  const peaks = [
    [-46, 92, 34],
    [44, 74, 36],
    [-4, 150, 44],
  ] as const;
  for (const [x, tall, half] of peaks) {
    // Between 0.85 and 1.15 of the height: the tall peak ends 127 to 173 points above the foot.
    const top = -tall * (0.85 + random() * 0.3);
    const tip = x + (random() - 0.5) * 14;
    const rock = new Path2D(
      `M${x - half} 6 Q${x - half * 0.9} ${top * 0.45} ${tip - half * 0.36} ${top * 0.82} Q${tip - 8} ${top - 4} ${tip + 7} ${top} Q${tip + half * 0.5} ${top * 0.76} ${x + half * 0.82} ${top * 0.4} Q${x + half} ${top * 0.2} ${x + half} 6 Z`,
    );
    // The rock dissolves into mist from 0.8 of the way down, so its straight lower edge is not
    // seen.
    shape(
      brush,
      rock,
      downward(brush, top, 8, lighten(ink, 0.14), ink, [0.8, mix(ink, mist, 0.55)], fade(mist, 0)),
    );
    apart(brush, () => {
      // The strokes start at random and run 34 points down, so without the clip they would stick
      // out of the rock.
      brush.clip(rock);
      for (let stroke = 0; stroke < 16; stroke++) {
        const from = top * (0.2 + random() * 0.75);
        const at = tip + (random() - 0.4) * half * 1.3;
        const line = `M${at} ${from} q${(random() - 0.3) * 12} 14 ${(random() - 0.3) * 16} 34`;
        shape(
          brush,
          line,
          null,
          random() < 0.45 ? fade(mist, 0.3) : fade(darken(ink, 0.4), 0.4),
          1.4 + random() * 3,
        );
      }
      // One side lies in shadow, the right one until the caller mirrors the whole crag.
      shape(
        brush,
        `M${tip + 4} ${top} Q${tip + half} ${top * 0.5} ${x + half} 6 H${x + half * 0.2} Q${tip + 6} ${top * 0.5} ${tip + 4} ${top} Z`,
        fade(darken(ink, 0.5), 0.28),
      );
    });
  }
  for (let tuft = 0; tuft < 5; tuft++) {
    const [x, y] = [(random() - 0.5) * 110, -8 - random() * 20];
    shape(brush, `M${x - 14} ${y} q14 -16 28 0 Z`, darken(ink, 0.25));
  }
}

export function stone(brush: Brush, colour: string): void {
  // The dark outline goes first; the light top and the front face are laid on it, and what they
  // leave free shows as the shaded sides.
  shape(brush, 'M-26 3 L-20 -16 L-4 -25 L14 -19 L25 3 Q0 8 -26 3 Z', darken(colour, 0.3));
  shape(brush, 'M-20 -16 L-4 -25 L14 -19 L4 -9 L-12 -6 Z', lighten(colour, 0.18));
  shape(brush, 'M-12 -6 L4 -9 L8 5 L-8 6 Z', darken(colour, 0.1));
}

/** A round cloud that lies on the ground, for countries above the sky. */
export function puff(brush: Brush, colour: string, line: string, seed: number): void {
  const random = randomFrom(seed);
  for (let head = 0; head < 7; head++) {
    // The heads form an arch: the outer ones have their middle at -12, the fourth at -42, before
    // up to 8 points of chance are added.
    const [x, y] = [(head - 3) * 22, -12 - (3 - Math.abs(head - 3)) * 10 - random() * 8];
    const radius = 22 + random() * 9;
    // It fades out downwards, so that the cloud has no hard foot on the ground.
    shape(
      brush,
      circle(x, y, radius),
      downward(brush, y - radius, y + radius, lighten(colour, 0.45), colour, fade(colour, 0)),
    );
    const curl = new Path2D();
    // From just past the left side over the top to a little below the right side.
    curl.arc(x, y, radius * 0.62, Math.PI * 1.05, Math.PI * 2.2);
    shape(brush, curl, null, fade(line, 0.4), 2);
  }
}
