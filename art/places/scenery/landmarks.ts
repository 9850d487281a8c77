/** What one painting has and no other: islands in the air, ships, gates, bridges, ruins. Each stands on x and y. */
import { Path2D } from '@napi-rs/canvas';
import { darken, fade, lighten, mix } from '../../draw/colour.ts';
import { pavilion } from '../../draw/landscape.ts';
import { across, apart, blurred, circle, downward, glowing, outward, shape } from '../../draw/paint.ts';
import { randomFrom } from '../../draw/random.ts';
import type { Brush } from '../../Picture.ts';

/** Draws at `size` 1 around x and y. */
const at = (brush: Brush, x: number, y: number, size: number, paint: () => void) =>
  apart(brush, () => {
    // The move comes before the scale, so x and y stay in picture points, while paint works in
    // local points with up as negative y. On an island at 590, 560 of size 0.62, the local point
    // -104, -6 lands at about 525.5, 556.3. Stroke widths scale as well.
    brush.translate(x, y);
    brush.scale(size, size);
    paint();
  });

/** A rock that floats, with a pavilion and a waterfall that ends in the air. */
export function island(brush: Brush, x: number, y: number, size: number, rock: string, light: string): void {
  at(brush, x, y, size, () => {
    const body =
      'M-104 -6 Q-60 -22 0 -20 Q64 -22 108 -4 Q92 18 66 26 L54 58 L30 66 L18 112 L-2 140 L-16 96 L-40 78 L-50 40 L-82 26 Z';
    shape(brush, body, downward(brush, -20, 140, lighten(rock, 0.08), rock, [1, fade(rock, 0.55)]));
    shape(
      brush,
      'M-60 18 L-44 62 M-20 10 L-14 84 M22 8 L14 96 M56 14 L42 54 M-82 14 L-60 30',
      null,
      fade(darken(rock, 0.5), 0.5),
      3,
    );
    // The turf follows the rock and reaches from -108 to 110, a little past the shoulders at -104
    // and 108, so it hides the hard upper edge.
    shape(
      brush,
      'M-108 -4 Q-96 -20 -70 -18 Q-40 -32 -6 -24 Q36 -34 62 -20 Q96 -20 110 -2 Q84 10 52 4 Q20 14 -12 6 Q-56 16 -108 -4 Z',
      mix(rock, '#7fb07a', 0.5),
    );
    shape(
      brush,
      'M66 0 Q76 4 76 22 L82 150 L64 150 L66 24 Z',
      downward(brush, 0, 150, fade(light, 0.95), [0.5, fade(light, 0.6)], fade(light, 0)),
    );
    pavilion(brush, -12, -20, 0.95, darken(rock, 0.45), '#ffd98a');
    for (const [px, py, radius] of [
      [-78, -30, 17],
      [-62, -38, 20],
      [58, -32, 17],
      [76, -24, 13],
    ] as const)
      shape(
        brush,
        circle(px, py, radius),
        downward(brush, py - radius, py + radius, mix(rock, '#a8d09a', 0.5), mix(rock, '#3f6b4a', 0.6)),
      );
  });
}

/** A ship with battened sails and a lantern at each end. */
export function junk(brush: Brush, x: number, y: number, size: number, hull: string, sail: string): void {
  at(brush, x, y, size, () => {
    // Masts and sails come before the hull, which then covers the feet of the masts at y 0.
    for (const [mast, top, foot, wide] of [
      [-52, -120, -14, 44],
      [6, -176, -16, 66],
      [62, -116, -18, 42],
    ] as const) {
      shape(brush, `M${mast} ${top - 14} V0`, null, hull, 5);
      // Both upright edges bow to the right, as if the wind came from the left. On the middle mast
      // at 6 with a width of 66, the free edge runs from x 72 to 65.4 with its control point at
      // 85.2, and the edge at the mast bends the same way.
      const cloth = `M${mast - wide * 0.35} ${top + 6} Q${mast + wide * 0.5} ${top - 12} ${mast + wide} ${top + 22} Q${mast + wide * 1.2} ${(top + foot) / 2} ${mast + wide * 0.9} ${foot} L${mast - wide * 0.42} ${foot + 4} Q${mast - wide * 0.2} ${(top + foot) / 2} ${mast - wide * 0.35} ${top + 6} Z`;
      shape(
        brush,
        cloth,
        across(brush, mast - wide, mast + wide, darken(sail, 0.25), sail, lighten(sail, 0.2)),
        fade(hull, 0.8),
        2.4,
      );
      for (let batten = 1; batten < 6; batten++) {
        const height = top + 12 + ((foot - top - 12) * batten) / 6;
        shape(
          brush,
          `M${mast - wide * 0.32} ${height + 2} L${mast + wide * 1.04} ${height - 2}`,
          null,
          fade(hull, 0.55),
          2,
        );
      }
      shape(brush, `M${mast} ${top - 14} l20 5 l-20 6 Z`, '#c9483a');
    }
    shape(
      brush,
      'M-112 -34 Q-96 -16 -70 -14 H84 Q104 -22 118 -46 L122 -44 Q116 4 86 22 H-74 Q-104 6 -112 -34 Z',
      downward(brush, -46, 24, lighten(hull, 0.16), darken(hull, 0.3)),
    );
    shape(brush, 'M-102 -14 Q0 4 112 -20', null, '#d9a441', 3);
    // The ends of the hull lie at different heights, -34 and -46. The sign of lamp picks the
    // centre, -44 or -54, so both lamps sit just above their end: with a radius of 8 they reach
    // down to -36 and -46.
    for (const lamp of [-106, 116])
      glowing(brush, '#ffb04a', 14, () =>
        shape(
          brush,
          circle(lamp, lamp < 0 ? -44 : -54, 8),
          outward(brush, lamp, -50, 9, '#fff4c8', '#ff9a3a'),
        ),
      );
  });
}

/** A gate of honour with three roofs. */
export function gate(brush: Brush, x: number, y: number, size: number, ink: string, light: string): void {
  at(brush, x, y, size, () => {
    const post = downward(brush, -190, 0, lighten(ink, 0.12), ink);
    for (const [left, top] of [
      [-124, -118],
      [-58, -168],
      [46, -168],
      [112, -118],
    ] as const) {
      shape(brush, `M${left} 0 V${top} h13 V0 Z`, post);
      shape(brush, `M${left - 5} 0 v-15 h23 v15 Z`, darken(ink, 0.25));
    }
    shape(brush, 'M-122 -92 H122 V-106 H-122 Z M-58 -124 H58 V-158 H-58 Z', ink);
    shape(brush, 'M-44 -130 H44 V-152 H-44 Z', darken(light, 0.45), light, 2.4);
    shape(brush, 'M-26 -141 H-12 M-6 -141 H8 M14 -141 H26', null, light, 5);
    // Widths follow half, but heights are fixed offsets from top: tips at -8, eaves at +3, ridge
    // at -27. So the middle roof is wider, 86 instead of 56, without being taller, and the tips
    // curl 11 points above the eaves.
    for (const [middle, top, half] of [
      [-90, -118, 56],
      [90, -118, 56],
      [0, -170, 86],
    ] as const)
      shape(
        brush,
        `M${middle - half} ${top - 8} Q${middle - half * 0.75} ${top + 3} ${middle - half * 0.6} ${top + 3} H${middle + half * 0.6} Q${middle + half * 0.75} ${top + 3} ${middle + half} ${top - 8} Q${middle + half * 0.6} ${top - 12} ${middle + half * 0.42} ${top - 27} H${middle - half * 0.42} Q${middle - half * 0.6} ${top - 12} ${middle - half} ${top - 8} Z`,
        ink,
        fade(light, 0.35),
        2,
      );
    for (const lamp of [-84, 84])
      glowing(brush, '#ff9a3a', 12, () =>
        shape(brush, `M${lamp - 9} -84 h18 v20 h-18 Z`, outward(brush, lamp, -74, 14, '#fff0c0', '#e0603a')),
      );
  });
}

/** Steps that grow narrower towards the top; y is their foot. */
export function stairs(
  brush: Brush,
  x: number,
  y: number,
  top: number,
  [far, near]: readonly [number, number],
  stone: string,
  light: string,
): void {
  const steps = 22;
  for (let step = 0; step < steps; step++) {
    // The power makes the steps deeper towards the foot. next is the share of the following step,
    // so no gap opens between two steps. From 850 to 1500 the first step is about 6.3 points high
    // and the last about 43.8.
    const share = (step / steps) ** 1.5;
    const next = ((step + 1) / steps) ** 1.5;
    const [upper, lower] = [top + (y - top) * share, top + (y - top) * next];
    const half = far + (near - far) * next;
    const tone = mix(stone, light, 0.42 - share * 0.3);
    shape(
      brush,
      `M${x - half} ${upper} H${x + half} V${lower} H${x - half} Z`,
      downward(brush, upper, lower, lighten(tone, 0.14), darken(tone, 0.22)),
    );
  }
}

/** An arched bridge, half as high as it is wide. */
export function bridge(brush: Brush, x: number, y: number, size: number, stone: string): void {
  at(brush, x, y, size, () => {
    shape(
      brush,
      'M-170 10 Q-90 -66 0 -70 Q90 -66 170 10 L120 10 Q92 -34 0 -38 Q-92 -34 -120 10 Z',
      downward(brush, -70, 10, lighten(stone, 0.2), darken(stone, 0.25)),
    );
    shape(brush, 'M-160 -12 Q-84 -88 0 -92 Q84 -88 160 -12', null, lighten(stone, 0.1), 5);
    for (let post = -5; post <= 5; post++) {
      // The power 1.8 keeps the posts close to the curve of the arch: the middle one stands at -70
      // and the outer ones, 140 to the side, at -12. Math.abs is needed, since a negative number
      // to the power of 1.8 is NaN. The feet go 4 points deeper, which hides small gaps.
      const [px, py] = [post * 28, -70 + (Math.abs(post) / 5) ** 1.8 * 58];
      shape(brush, `M${px - 3} ${py + 4} V${py - 25} H${px + 3} V${py + 4} Z`, lighten(stone, 0.16));
    }
  });
}

/** A round head of leaves or flowers with a soft edge of many small ones, lit from above. */
export function crown(
  brush: Brush,
  x: number,
  y: number,
  radius: number,
  colour: string,
  random: () => number,
): void {
  const edge = new Path2D();
  for (let bump = 0; bump < 17; bump++) {
    const angle = (bump / 17) * Math.PI * 2 + random() * 0.2;
    const size = radius * (0.2 + random() * 0.12);
    const [bumpX, bumpY] = [x + Math.cos(angle) * radius * 0.82, y + Math.sin(angle) * radius * 0.62];
    // Without this move to the point where the arc starts, canvas would join it to the end of the
    // previous arc with a line.
    edge.moveTo(bumpX + size, bumpY);
    edge.arc(bumpX, bumpY, size, 0, 7);
  }
  edge.moveTo(x + radius * 0.86, y);
  edge.ellipse(x, y, radius * 0.86, radius * 0.66, 0, 0, 7);
  const [top, foot] = [y - radius * 0.8, y + radius * 0.85];
  shape(
    brush,
    edge,
    downward(brush, top, foot, lighten(colour, 0.3), [0.45, colour], mix(colour, '#6a2a58', 0.34)),
  );
  // The radius also sets the number of flowers. With two draws for a bump and four for a flower, a
  // head of radius 50 takes 234 draws, so a new radius changes the heads that follow on the same
  // stream.
  for (let flower = 0; flower < radius; flower++) {
    const angle = random() * Math.PI * 2;
    // The root spreads the flowers evenly over the area; a plain draw would crowd them in the
    // middle. A draw of 0.25 already gives half the reach.
    const reach = Math.sqrt(random()) * radius * 0.86;
    const [px, py] = [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach * 0.72];
    // light is 0 at the foot and 1 at the top, and serves as the chance of a bright flower. At the
    // height of the centre it is 0.85 / 1.65, about 0.52, so bright and dark flowers mix there.
    const light = (foot - py) / (foot - top);
    shape(
      brush,
      circle(px, py, 1 + random() * 1.5),
      random() < light ? fade(lighten(colour, 0.65), 0.8) : fade(mix(colour, '#8a3a68', 0.35), 0.5),
    );
  }
}

/** Heads of flowers from the back to the front; the trunk stands before the first `BEHIND`. */
export const CROWNS: readonly (readonly [x: number, y: number, radius: number, shade: number])[] = [
  [-62, -222, 50, 0.26],
  [58, -226, 52, 0.26],
  [4, -262, 54, 0.18],
  [-112, -176, 42, 0.16],
  [108, -180, 44, 0.16],
  [-30, -206, 46, 0.08],
  [34, -198, 46, 0.06],
  [-80, -196, 36, 0],
  [76, -204, 38, 0],
  [-4, -232, 44, 0],
];

/**
 * An index into CROWNS, not a property of its entries: whoever sorts or adds heads must keep those
 * for the back at the start and this number equal to their count. The trunk covers them and goes
 * under the rest.
 */
export const BEHIND = 5;
export const inShade = (flower: string, shade: number) => mix(flower, '#8a3a68', shade);

/** Of a tree in flower, from its foot. */
export function trunk(brush: Brush, wood: string): void {
  // The outline stands around the origin and trunk sets no transform of its own, so the caller
  // must first move the brush to the foot of the tree, as blossom does.
  const outline =
    'M-34 8 Q-16 -2 -15 -34 Q-12 -74 -30 -108 Q-48 -138 -96 -160 L-92 -166 Q-48 -150 -24 -126 Q-22 -160 -40 -204 L-33 -206 Q-14 -166 -8 -136 Q4 -162 10 -216 L17 -215 Q16 -160 10 -128 Q30 -152 92 -172 L95 -165 Q46 -142 22 -104 Q8 -74 14 -34 Q18 -4 40 8 Q20 4 12 10 Q0 2 -10 10 Q-18 4 -34 8 Z';
  // The gradient spans just the foot, -34 to 34. Canvas carries the end colours on beyond that, so
  // the outer left branches stay light and the right ones dark.
  shape(brush, outline, across(brush, -34, 34, lighten(wood, 0.16), wood, darken(wood, 0.35)));
  shape(
    brush,
    'M-8 2 Q-4 -40 -12 -84 M4 0 Q0 -44 4 -92 M-22 -112 Q-14 -100 -12 -84 M14 -108 Q8 -96 4 -76',
    null,
    fade(darken(wood, 0.5), 0.6),
    1.6,
  );
}

/** A tree in flower that reaches over the picture; about 300 points tall at size 1. */
export function blossom(
  brush: Brush,
  x: number,
  y: number,
  size: number,
  wood: string,
  flower: string,
  seed = 5,
): void {
  at(brush, x, y, size, () => {
    // One stream runs through the back heads, the front heads and the petals, in this order. A
    // change to an early head therefore changes what comes later.
    const random = randomFrom(seed);
    for (const [cx, cy, radius, shade] of CROWNS.slice(0, BEHIND))
      crown(brush, cx, cy, radius, inShade(flower, shade), random);
    trunk(brush, wood);
    for (const [cx, cy, radius, shade] of CROWNS.slice(BEHIND))
      crown(brush, cx, cy, radius, inShade(flower, shade), random);
    // Fallen petals lie 8 to 42 points below the foot and up to 150 to either side.
    for (let petal = 0; petal < 40; petal++)
      shape(
        brush,
        circle((random() - 0.5) * 300, 8 + random() * 34, 1 + random() * 1.2),
        fade(lighten(flower, 0.35), 0.75),
      );
  });
}

/** Stalks that lean into the picture from one side; `side` 1 leans to the right. */
export function bamboo(
  brush: Brush,
  x: number,
  y: number,
  size: number,
  side: 1 | -1,
  green: string,
  seed = 9,
): void {
  const random = randomFrom(seed);
  at(brush, x, y, size, () => {
    // The stalks lean to the right in local points; -1 mirrors them about x, leaves included.
    brush.scale(side, 1);
    for (let stalk = 0; stalk < 9; stalk++) {
      const [foot, lean, tall] = [stalk * 17 - 50, 10 + random() * 44, 330 + random() * 190];
      const tone = mix(green, stalk % 2 ? '#000000' : '#ffffff', 0.08 + random() * 0.16);
      for (let joint = 0; joint < 9; joint++) {
        const [low, high] = [joint / 9, (joint + 1) / 9];
        // The square bends the stalk: half way up it has a quarter of its lean. Both ends use the
        // same formula, so the segments meet in x, and the 3 points left out in height mark the
        // joint.
        const [fromX, toX] = [foot + lean * low ** 2, foot + lean * high ** 2];
        shape(brush, `M${fromX} ${-tall * low} L${toX} ${-tall * high + 3}`, null, tone, 8 - joint * 0.5);
        // Leaves grow from the fifth segment upwards, four at its upper end, which makes 20 for a
        // stalk.
        if (joint < 4) continue;
        for (let leaf = 0; leaf < 4; leaf++)
          apart(brush, () => {
            brush.translate(toX, -tall * high);
            brush.rotate(0.5 + random() * 2.4 - (leaf % 2) * 1.6);
            shape(brush, 'M0 0 Q14 -9 44 0 Q14 7 0 0 Z', fade(mix(tone, '#ffffff', random() * 0.16), 0.9));
          });
      }
    }
  });
}

/** A mountain of fire with its rivers. */
export function volcano(brush: Brush, x: number, y: number, size: number, rock: string, fire: string): void {
  at(brush, x, y, size, () => {
    shape(brush, circle(0, -236, 190), outward(brush, 0, -236, 190, fade(fire, 0.75), fade(fire, 0)));
    // Later clouds of smoke lie over earlier ones. Their gradients have the centre 14 points lower
    // than the circle, so the undersides keep more of the colour of the fire.
    for (const [dx, dy, radius] of [
      [-10, -290, 34],
      [26, -326, 44],
      [-16, -372, 54],
      [40, -420, 62],
      [-4, -470, 56],
    ] as const)
      shape(
        brush,
        circle(dx, dy, radius),
        outward(brush, dx - 6, dy + 14, radius, fade(mix(rock, fire, 0.5), 0.7), fade(rock, 0.28)),
      );
    shape(
      brush,
      'M-250 10 Q-130 -60 -52 -232 L-28 -224 L0 -236 L26 -222 L48 -232 Q124 -70 260 10 Z',
      downward(brush, -236, 10, mix(rock, fire, 0.25), rock),
    );
    glowing(brush, fire, 14, () => {
      shape(
        brush,
        'M-50 -232 L-28 -222 L0 -234 L26 -220 L48 -232 L40 -216 L24 -206 L28 -160 L46 -120 L40 -60 L66 8 L50 8 L26 -56 L30 -112 L10 -158 L6 -208 L-14 -210 L-26 -150 L-58 -92 L-66 -30 L-96 8 L-108 8 L-78 -40 L-70 -98 L-40 -154 L-32 -212 Z',
        downward(brush, -234, 8, '#fff0a0', lighten(fire, 0.2), fire),
      );
    });
  });
}

/** Pillars of ice before a frozen fall. */
export function ice(brush: Brush, x: number, y: number, size: number, colour: string): void {
  at(brush, x, y, size, () => {
    // left is the middle of the foot in spite of its name, and lean moves the tip away from it.
    // The pillar 2, 84, 372, 8 stands from -40 to 44 and has its tip at 10. Later rows are painted
    // over earlier ones, so the short pillars at the end stand in front.
    for (const [left, wide, tall, lean, tone] of [
      [-120, 66, 190, -26, 0.1],
      [-62, 74, 300, -14, 0.3],
      [70, 62, 230, 26, 0.12],
      [2, 84, 372, 8, 0.45],
      [-96, 50, 112, -18, 0.5],
      [58, 54, 128, 16, 0.55],
      [128, 40, 90, 18, 0.3],
    ] as const) {
      const body = mix(colour, '#ffffff', tone);
      shape(
        brush,
        `M${left - wide / 2} 6 L${left + lean - wide * 0.2} ${-tall * 0.8} L${left + lean} ${-tall} L${left + lean + wide * 0.26} ${-tall * 0.74} L${left + wide / 2} 6 Z`,
        downward(brush, -tall, 6, lighten(body, 0.4), body, fade(body, 0.7)),
      );
      shape(
        brush,
        `M${left + lean} ${-tall} L${left + lean + wide * 0.26} ${-tall * 0.74} L${left + wide / 2} 6 L${left + wide * 0.08} 6 Z`,
        fade(darken(colour, 0.25), 0.4),
      );
      shape(
        brush,
        `M${left + lean - wide * 0.12} ${-tall * 0.76} L${left - wide * 0.3} -10`,
        null,
        '#ffffffaa',
        3,
      );
    }
  });
}

/** A round gate of an old garden, broken on one side. */
export function moonGate(
  brush: Brush,
  x: number,
  y: number,
  size: number,
  stone: string,
  light: string,
): void {
  at(brush, x, y, size, () => {
    // The light goes in before the ring, which covers its rim except at the break, where it has
    // faded to 0.12.
    shape(
      brush,
      circle(0, -130, 108),
      outward(brush, 0, -130, 108, fade(light, 0.95), [0.6, fade(light, 0.5)], fade(light, 0.12)),
    );
    const ring =
      'M-132 6 Q-166 -60 -150 -150 Q-120 -270 0 -278 Q60 -276 96 -246 L84 -222 L108 -214 L92 -190 Q56 -236 0 -238 Q-90 -232 -112 -148 Q-122 -66 -84 6 Z M84 6 Q118 -44 112 -120 L134 -130 L128 -152 L150 -156 Q166 -60 132 6 Z';
    shape(brush, ring, downward(brush, -278, 6, lighten(stone, 0.18), stone));
    shape(
      brush,
      'M-140 -60 L-112 -62 M-150 -120 L-114 -122 M-138 -186 L-106 -170 M-102 -240 L-82 -206 M-44 -272 L-36 -234 M22 -278 L18 -238 M116 -70 L146 -66 M108 -24 L140 -16',
      null,
      fade(darken(stone, 0.5), 0.7),
      3.4,
    );
    shape(brush, 'M-136 -100 Q-104 -90 -126 -40 M-60 -270 Q-66 -220 -92 -200', null, fade('#6fa86a', 0.8), 5);
    shape(brush, 'M158 6 L172 -26 L202 -30 L218 4 Z M-196 8 L-186 -14 L-164 -16 L-156 8 Z', stone);
  });
}

/** Ribs of something that was larger than houses, with moss on them. */
export function bones(brush: Brush, x: number, y: number, size: number, bone: string, moss: string): void {
  at(brush, x, y, size, () => {
    for (let rib = 5; rib >= 0; rib--) {
      // The sine makes the middle ribs the tallest: 170 at both ends, about 240.5 next to them and
      // 284 in the middle.
      const [left, tall] = [-190 + rib * 76, 170 + Math.sin((rib / 5) * Math.PI) * 120];
      const line = `M${left - 26} 8 Q${left - 54} ${-tall * 0.7} ${left + 30} ${-tall} Q${left + 50} ${-tall * 1.02} ${left + 66} ${-tall * 0.86}`;
      // The same line is drawn twice, 20 and then 13 wide, which leaves a dark rim of 3.5 on both
      // sides.
      shape(brush, line, null, darken(bone, 0.35), 20);
      shape(brush, line, null, bone, 13);
      shape(
        brush,
        `M${left - 32} -20 Q${left - 46} ${-tall * 0.5} ${left - 16} ${-tall * 0.82}`,
        null,
        moss,
        5,
      );
    }
    shape(brush, 'M-176 -178 Q-60 -318 80 -296 Q190 -270 232 -176', null, darken(bone, 0.2), 17);
  });
}

/** Red columns of a hall, with lamps between them. */
export function columns(brush: Brush, y: number, height: number, colour: string, light: string): void {
  // x is the middle of a column in a picture 750 wide. The outer columns are 66 wide and go 11
  // points past its edges.
  for (const [x, wide] of [
    [22, 66],
    [172, 44],
    [578, 44],
    [728, 66],
  ] as const) {
    const top = y - height;
    shape(
      brush,
      `M${x - wide / 2} ${top} h${wide} V${y} h${-wide} Z`,
      across(
        brush,
        x - wide / 2,
        x + wide / 2,
        darken(colour, 0.55),
        colour,
        lighten(colour, 0.22),
        darken(colour, 0.5),
      ),
    );
    shape(
      brush,
      `M${x - wide * 0.7} ${y - 22} h${wide * 1.4} v26 h${-wide * 1.4} Z M${x - wide * 0.64} ${top + 40} h${wide * 1.28} v18 h${-wide * 1.28} Z`,
      darken(light, 0.4),
      darken(light, 0.7),
      2,
    );
    // A dragon winds around it.
    let coil = `M${x - wide / 2} ${y - 50}`;
    // The coil swings from side to side in six turns over height - 120. Its end lies 70 below the
    // top whatever the height, clear of the capital, which ends at 58. The height must be well
    // above 120, or the turns lie flat or run downwards.
    for (let turn = 1; turn <= 6; turn++)
      coil += ` L${turn % 2 ? x + wide / 2 : x - wide / 2} ${y - 50 - ((height - 120) * turn) / 6}`;
    shape(brush, coil, null, fade(light, 0.75), wide * 0.13);
  }
  for (const [x, drop] of [
    [98, 170],
    [652, 170],
    [250, 110],
    [500, 110],
  ] as const)
    lantern(brush, x, y - height + drop, 1.15, '#e0503c', light);
  // The beam comes last, to cover the cut tops of the columns.
  shape(brush, `M0 ${y - height - 30} H750 v58 H0 Z`, darken(colour, 0.4), fade(light, 0.6), 3);
}

/**
 * x and y are the middle of the lamp, not its foot: the cord begins 60 above and the tassel ends
 * 52 below, times size. Just the body is painted within glowing, and the bars then cover its upper
 * and lower edges.
 */
export function lantern(
  brush: Brush,
  x: number,
  y: number,
  size: number,
  colour: string,
  light: string,
): void {
  at(brush, x, y, size, () => {
    shape(brush, 'M0 -60 V-26 M0 26 V52', null, fade(light, 0.8), 2);
    glowing(brush, colour, 22, () =>
      shape(
        brush,
        'M-14 -25 H14 Q34 -12 32 2 Q30 18 14 26 H-14 Q-30 18 -32 2 Q-34 -12 -14 -25 Z',
        outward(brush, 0, 0, 36, '#fff0b8', [0.5, lighten(colour, 0.2)], darken(colour, 0.15)),
      ),
    );
    shape(brush, 'M-15 -26 H15 M-15 26 H15', null, darken(light, 0.3), 5);
    shape(brush, 'M-10 -24 Q-22 0 -10 24 M10 -24 Q22 0 10 24', null, fade(darken(colour, 0.4), 0.5), 2);
  });
}

/** Broken rocks that float around a wheel of light. */
export function vortex(brush: Brush, x: number, y: number, size: number, rock: string, light: string): void {
  at(brush, x, y, size, () => {
    shape(
      brush,
      circle(0, 0, 230),
      outward(
        brush,
        0,
        0,
        230,
        '#ffffff',
        [0.12, fade(light, 0.9)],
        [0.5, fade(light, 0.32)],
        fade(light, 0),
      ),
    );
    blurred(brush, 9, soft => {
      for (let arm = 0; arm < 5; arm++) {
        // The rotations add up: five times 72 degrees spreads the arms evenly around the centre.
        soft.rotate((Math.PI * 2) / 5);
        shape(
          soft,
          'M10 0 Q70 -76 168 -50 Q236 -24 250 40 Q206 -8 150 -22 Q84 -30 10 0 Z',
          fade(light, 0.42),
        );
      }
    });
    for (const [dx, dy, wide, turn] of [
      [-240, 60, 62, 0.3],
      [232, -74, 72, -0.4],
      [-180, -150, 44, 0.7],
      [170, 128, 42, 0.2],
      [-300, -50, 34, -0.5],
      [290, 60, 30, 0.8],
      [30, -210, 36, -0.2],
    ] as const)
      apart(brush, () => {
        brush.translate(dx, dy);
        brush.rotate(turn);
        // The rock is about 100 wide in its own points, so wide is half its width: 62 gives a
        // scale of 1.24 and a rock of about 122 points.
        brush.scale(wide / 50, wide / 50);
        shape(
          brush,
          'M-50 -8 L-26 -30 L18 -32 L48 -12 L34 18 L6 44 L-24 24 Z',
          downward(brush, -32, 44, lighten(rock, 0.2), darken(rock, 0.2)),
        );
        shape(brush, 'M-26 -30 L-8 -6 L48 -12 M-8 -6 L6 44', null, fade(light, 0.5), 2);
      });
  });
}

/** A pole with a long flag. */
export function flag(
  brush: Brush,
  x: number,
  y: number,
  size: number,
  colour: string,
  side: 1 | -1 = 1,
): void {
  at(brush, x, y, size, () => {
    // With -1 the cloth hangs to the left of the pole. At x 710 and size 1.1 it then reaches to
    // 622; without the mirror it would reach to 798, outside the picture.
    brush.scale(side, 1);
    shape(brush, 'M0 6 V-230', null, '#3a2418', 8);
    shape(brush, 'M0 -230 l6 -18 l6 18 Z', '#e6b045', '#3a2418', 2);
    shape(
      brush,
      'M4 -220 Q40 -236 76 -214 Q64 -150 80 -84 Q44 -106 4 -84 Z',
      across(brush, 0, 80, colour, lighten(colour, 0.2), darken(colour, 0.2)),
      darken(colour, 0.6),
      2.6,
    );
    shape(brush, circle(40, -154, 18), null, '#f4d58a', 4);
  });
}

/** A round stage of stone for contests, with steps and drums. */
export function ring(brush: Brush, y: number, stone: string, light: string): void {
  for (const [drop, half, tone] of [
    [76, 372, -0.35],
    [40, 348, -0.12],
    [0, 320, 0.14],
  ] as const) {
    apart(brush, () => {
      brush.translate(375, y + drop);
      // The flattening makes ellipses of the circles and also thins their strokes at the front and
      // back. The front edges end at about y + 188, y + 144 and y + 96, so the lower discs show as
      // steps.
      brush.scale(1, 0.3);
      shape(
        brush,
        circle(0, 0, half),
        tone < 0 ? darken(stone, -tone) : lighten(stone, tone),
        fade(light, 0.6),
        4,
      );
    });
  }
  apart(brush, () => {
    brush.translate(375, y);
    brush.scale(1, 0.3);
    for (const half of [250, 130]) shape(brush, circle(0, 0, half), null, fade(light, 0.45), 5);
    for (let ray = 0; ray < 8; ray++) {
      // The turns add up and happen inside the flattening, so the eight rays lie on the floor and
      // run from the inner ellipse to the outer one.
      brush.rotate(Math.PI / 4);
      shape(brush, 'M130 0 H250', null, fade(light, 0.35), 5);
    }
  });
}

/** A great drum on its stand. */
export function drum(brush: Brush, x: number, y: number, size: number, colour: string): void {
  at(brush, x, y, size, () => {
    shape(brush, 'M-44 10 L-26 -34 M44 10 L26 -34', null, '#3a2418', 11);
    shape(brush, circle(0, -64, 52), darken(colour, 0.2), '#2a1810', 5);
    shape(brush, circle(0, -64, 41), outward(brush, 8, -74, 48, '#fff4d8', '#d9b884'), '#e6b045', 5);
    // One large half circle and two small ones that turn opposite ways form a curled drop, 32
    // wide, in the middle of the skin.
    shape(brush, 'M0 -64 m-16 0 a16 16 0 0 1 32 0 a8 8 0 0 1 -16 0 a8 8 0 0 0 -16 0 Z', colour);
  });
}
