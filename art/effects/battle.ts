/** Clips on the fighters: hits by their kind, what buffs do to those who bear them, revival, the banner of a skill. */
import { ArtConst } from '#data/const/ArtConst';
import { BattleConst } from '#data/const/BattleConst';
import { type Clip, type Clips, frames } from '../Clip.ts';
import { fade } from '../draw/colour.ts';
import { glyph } from '../draw/glyph.ts';
import { across, apart, circle, downward, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush } from '../Picture.ts';
import { bolt, cut, flame, flare, glow, petal, ring, shard, spread, star, swarm } from './light/light.ts';

/**
 * Turns small drawing functions into clips. Two tables hold them, hits under a name and buffs
 * under a number; a wrapper gives those of a table their common room, pace and number of pictures,
 * and the export joins a prefix to the key to form the clip's name. A drawing function knows only
 * the brush and the share of the run gone by, so a picture can be made without those before it.
 * The helpers for rising and circling things are shared by several buffs, and the rising one also
 * by the revival.
 */
const { ACTION, BUFF_CLIP, HIT_CLIP, REVIVE_CLIP, SKILL_NAME_CLIP } = ArtConst;

/**
 * Draws one whole picture for a share of the run, with 0 as the start and 1 as the end. It must
 * depend on nothing but the share and fixed seeds, or neighbouring pictures would not fit
 * together.
 */
type Paint = (brush: Brush, share: number) => void;

/** The middle of a hit lies above the place of its clip, at the fighter's chest. */
const CHEST = -45;
/**
 * The share at which a hit begins. At 0 a ring or star that grows from nothing would still be
 * missing from the first picture.
 */
const FIRST = 0.14;

const hit = (draw: Paint): Clip => ({
  room: [-110, -170, 110, 70],
  frameRate: 27,
  soft: true,
  sequences: {
    [ACTION.PLAY]: frames(15, (brush, share) => {
      // From here on the hits draw around 0, 0 as their middle. The room is still counted from the
      // clip's place, so they may reach from -125 to 115 in height.
      brush.translate(0, CHEST);
      // It is there at once: the first picture is the moment of the blow.
      draw(brush, FIRST + share * (1 - FIRST));
    }),
  },
});

/**
 * The keys become the ends of clip names at the export, so renaming one renames its clip.
 */
const hits: Record<string, Paint> = {
  slash(brush, share) {
    glow(brush, 60, '#9fd8ff', flare(share, 0.2) * 0.7);
    // This stroke runs 0.1 ahead of the one that crosses it: the first picture has them at 0.26
    // and 0.16. The cap keeps both from passing 1 near the end.
    cut(brush, 92, -0.7, Math.min(1, share + 0.12), '#7fc4f0');
    cut(brush, 80, 0.6, Math.min(1, share + 0.02), '#7fc4f0');
    swarm(brush, share, { seed: 1, count: 10, reach: 90, size: 5, colours: ['#ffffff', '#bfe8ff'] });
  },
  /** Three claws, or knuckles: short and round. */
  fist(brush, share) {
    glow(brush, 62, '#ffd9a0', flare(share, 0.12) * 0.9);
    star(brush, 64 * spread(share), 7, 0.3, flare(share, 0.12), '#fff6d8');
    // The outer two sit 4.8 lower than the middle one, and the lengths fall from left to right:
    // 50, 46, 42.
    for (const [i, x] of [-24, 0, 24].entries()) {
      apart(brush, () => {
        brush.translate(x, Math.abs(x) * 0.2);
        cut(brush, 50 - i * 4, 1.2, Math.min(1, share * 1.15), '#e8a050');
      });
    }
    swarm(brush, share, { seed: 15, count: 8, reach: 74, size: 6, colours: ['#ffe9c0', '#d9a060'] });
  },
  /** Dull weight: a ring, and splinters that fall. */
  staff(brush, share) {
    glow(brush, 70, '#ffcf7a', flare(share, 0.12) * 0.8);
    // The line thins from 10 towards 1 while it fades. The added 1 keeps a width above zero until
    // the end.
    ring(brush, 92 * spread(share), 9 * (1 - share) + 1, '#f0c878', 1 - share, 0.8);
    ring(brush, 56 * spread(share), 5 * (1 - share) + 1, '#fff3d0', 1 - share, 0.8);
    star(brush, 76 * spread(share), 6, 0.5, flare(share, 0.12), '#fffbe8');
    swarm(brush, share, {
      seed: 16,
      count: 9,
      reach: 84,
      size: 6,
      colours: ['#fff0c8', '#c99a5a'],
      fall: 40,
      draw: shard,
    });
  },
  /** A shield rings, and chips of its light fly off. */
  ward(brush, share) {
    // The narrowing to 0.62 makes an upright oval of the ring and its glow. The star and the chips
    // are drawn outside it and keep their proportions.
    apart(brush, () => {
      brush.scale(0.62, 1);
      ring(brush, 78 + 12 * spread(share), 9 * (1 - share) + 1, '#ffd97a', 1 - share);
      glow(brush, 88, '#ffe9a0', flare(share, 0.12) * 0.7);
    });
    star(brush, 44 * spread(share), 6, 0.2, flare(share, 0.12), '#fffbe8');
    swarm(brush, share, {
      seed: 17,
      count: 10,
      reach: 92,
      size: 6,
      colours: ['#fff6d0', '#ffcf5a'],
      draw: shard,
    });
  },
  pierce(brush, share) {
    star(brush, 90 * spread(share), 8, 0.2, flare(share, 0.2), '#fff3c0');
    cut(brush, 100, 0.08, share, '#ffd27a');
    swarm(brush, share, {
      seed: 2,
      count: 10,
      reach: 96,
      size: 6,
      colours: ['#ffe27a', '#ffffff'],
      draw: shard,
    });
  },
  smash(brush, share) {
    glow(brush, 80, '#ffb04a', flare(share, 0.15));
    ring(brush, 100 * spread(share), 10 * (1 - share) + 1, '#d98a3a', 1 - share, 0.75);
    star(brush, 90 * spread(share), 10, 0.3, flare(share, 0.15), '#fff6d8');
    swarm(brush, share, {
      seed: 3,
      count: 14,
      reach: 100,
      size: 8,
      colours: ['#b98048', '#8a5a30'],
      fall: 50,
      draw: shard,
    });
  },
  fire(brush, share) {
    glow(brush, 90, '#ff7a2a', flare(share, 0.3) * 0.9);
    // The negative fall sends the flames up instead of down. The sparks below follow with a seed
    // of their own, so they do not lie on the paths of the flames.
    swarm(brush, share, {
      seed: 4,
      count: 22,
      reach: 70,
      size: 20,
      colours: ['#e8401c', '#ff8a2a', '#c9301c'],
      fall: -60,
      upright: true,
      draw: flame,
    });
    swarm(brush, share, {
      seed: 5,
      count: 16,
      reach: 104,
      size: 6,
      colours: ['#ffe27a', '#ff9a3a'],
      fall: -40,
    });
  },
  ice(brush, share) {
    glow(brush, 80, '#7fd0ff', flare(share, 0.2) * 0.9);
    ring(brush, 84 * spread(share), 5, '#a8e2f5', 1 - share);
    swarm(brush, share, {
      seed: 6,
      count: 18,
      reach: 100,
      size: 13,
      colours: ['#8fd4f5', '#d8f6ff', '#5fb4e8'],
      draw: shard,
    });
  },
  thunder(brush, share) {
    glow(brush, 80, '#a88aff', flare(share, 0.2));
    // A whole number that moves on seven times in a run, so a bolt holds its form for a few
    // pictures and then jumps. The bases 20 and 40 keep the two bolts from ever getting the same
    // number.
    const flash = Math.floor(share * 7);
    bolt(brush, [-20, -120], [0, 20], 20 + flash, 1 - share, '#9a7aff');
    // Gone from 0.6 on, while its strength is still above 0.2; past 0.8 the difference would be
    // negative.
    if (share < 0.6) bolt(brush, [60, -100], [10, 20], 40 + flash, 0.8 - share, '#9a7aff');
    swarm(brush, share, { seed: 7, count: 12, reach: 90, size: 5, colours: ['#ffffff', '#e0d0ff'] });
  },
  wind(brush, share) {
    // Four rings, 22 apart from -30 down to 36, the lower ones wider: 34, 47, 60, 73. They have
    // their full width at a share of 0.625.
    for (let swirl = 0; swirl < 4; swirl++) {
      apart(brush, () => {
        brush.translate(0, -30 + swirl * 22);
        ring(
          brush,
          (34 + swirl * 13) * spread(Math.min(1, share * 1.6)),
          4,
          '#5fd0a8',
          flare(share, 0.4) * 0.8,
          0.3,
        );
      });
    }
    swarm(brush, share, {
      seed: 8,
      count: 14,
      reach: 100,
      size: 8,
      colours: ['#bff5dc', '#7fd8b0'],
      draw: petal,
    });
  },
  water(brush, share) {
    glow(brush, 70, '#4a9fe8', flare(share, 0.25) * 0.8);
    ring(brush, 90 * spread(share), 8 * (1 - share) + 1, '#5fb4f0', 1 - share, 0.45);
    swarm(brush, share, {
      seed: 9,
      count: 24,
      reach: 88,
      size: 9,
      colours: ['#8fd0ff', '#d8f2ff', '#4a9fe8'],
      fall: 60,
    });
  },
  light(brush, share) {
    glow(brush, 100, '#ffd24a', flare(share, 0.3));
    star(brush, 108 * spread(share), 14, share, flare(share, 0.3), '#fffbe0');
    swarm(brush, share, {
      seed: 10,
      count: 16,
      reach: 100,
      size: 7,
      colours: ['#fff3c0', '#ffd24a'],
      fall: -30,
    });
  },
  dark(brush, share) {
    // The shading is laid out for the full radius of 84 while the circle changes size, so a small
    // circle shows only the dark core and a larger one uncovers the violet around it.
    shape(
      brush,
      circle(0, 0, 84 * flare(share, 0.35)),
      outward(brush, 0, 0, 84, '#12061ef0', [0.5, '#4a1a78cc'], '#7a35a800'),
    );
    // Runs against the other hits: the ring closes towards a radius of 8, and the swarm below gets
    // the share reversed, so its pieces draw inward. The first picture hands it 0.86.
    ring(brush, 90 * (1 - spread(share)) + 8, 4, '#b070f0', flare(share, 0.4));
    swarm(brush, 1 - share, { seed: 11, count: 18, reach: 100, size: 8, colours: ['#c08aff', '#7a35a8'] });
  },
  poison(brush, share) {
    swarm(brush, share, {
      seed: 12,
      count: 20,
      reach: 66,
      size: 19,
      colours: ['#8fd04a88', '#5a9a2a88', '#b8e86a88'],
      fall: -36,
      draw: bubble,
    });
  },
  blood(brush, share) {
    cut(brush, 86, -0.5, share, '#e0301c');
    swarm(brush, share, {
      seed: 13,
      count: 16,
      reach: 84,
      size: 7,
      colours: ['#c9201c', '#8f1410'],
      fall: 70,
    });
  },
  heal(brush, share) {
    glow(brush, 84, '#7fe08a', flare(share, 0.4) * 0.7);
    ring(brush, 60, 4, '#8fe8a0', flare(share, 0.4), 0.3);
    swarm(brush, share, {
      seed: 14,
      count: 14,
      reach: 66,
      size: 10,
      colours: ['#a8f0b0', '#e4ffe0'],
      fall: -70,
      upright: true,
      // A plus sign made of two strokes without a fill: size 10 gives arms 20 long from end to end
      // and 7 thick.
      draw: (b, size, colour) =>
        shape(b, `M${-size} 0 H${size} M0 ${-size} V${size}`, null, colour, size * 0.7),
    });
  },
};

/**
 * Draws around 0, 0, so the caller moves the brush first. The middle is nearly clear and the rim
 * dense, which lets what lies behind show through. It serves both the poison hit and the poisoning
 * buff.
 */
function bubble(brush: Brush, size: number, colour: string): void {
  shape(
    brush,
    circle(0, 0, size),
    outward(brush, 0, 0, size, fade(colour, 0.15), [0.75, fade(colour, 0.45)], fade(colour, 0.8)),
    fade('#ffffff', 0.35),
    1.2,
  );
  // The gleam comes last to lie on top: for size 10, a spot of radius 1.8 at 3.5 to the right and
  // 3.5 up.
  shape(brush, circle(size * 0.35, -size * 0.35, size * 0.18), '#ffffffaa');
}

/** A loop around a fighter of 210 points whose feet stand on the clip's place. */
const state = (draw: Paint): Clip => ({
  room: [-80, -240, 80, 30],
  frameRate: 12,
  soft: true,
  sequences: { [ACTION.PLAY]: frames(12, draw) },
});

/** Things that rise again and again; each has its own beat. */
function rising(
  brush: Brush,
  share: number,
  count: number,
  seed: number,
  draw: (size: number, age: number) => void,
): void {
  // The same seed in each picture gives a thing the same beat, place and size throughout. The four
  // numbers are taken in a fixed order per thing; one more call in between would shift them all.
  const random = randomFrom(seed);
  for (let index = 0; index < count; index++) {
    // At a share of 1 the age is what it was at 0, so the loop closes. An offset of 0.7 at share
    // 0.5 gives 0.2.
    const age = (share + random()) % 1;
    const x = (random() - 0.5) * 92;
    const from = -10 - random() * 90;
    const size = 6 + random() * 8;
    // Keeps place and alpha to this one thing. The callback draws around 0, 0 and may turn the
    // brush, as the petals of the revival do.
    apart(brush, () => {
      brush.translate(x, from - age * 80);
      brush.globalAlpha = flare(age, 0.3);
      draw(size, age);
    });
  }
}

/** Signs that circle above the head. */
function circling(brush: Brush, share: number, count: number, draw: () => void): void {
  for (let index = 0; index < count; index++) {
    // In one loop each sign moves on to the place of the next.
    const turn = ((index + share) / count) * Math.PI * 2;
    apart(brush, () => {
      brush.translate(Math.cos(turn) * 44, -206 + Math.sin(turn) * 12);
      // The lower half of the oval counts as the near side: signs there grow to 1.1 and are fully
      // opaque, those at the back shrink to 0.6 with an alpha of 0.2.
      const near = 0.85 + Math.sin(turn) * 0.25;
      brush.scale(near, near);
      brush.globalAlpha = 0.6 + Math.sin(turn) * 0.4;
      draw();
    });
  }
}

const { BUFF } = BattleConst;

const buffs: Record<number, Paint> = {
  [BUFF.DIZZINES]: (brush, share) =>
    circling(brush, share, 4, () =>
      shape(
        brush,
        'M0 -11 L3 -3 L11 -3 L5 2 L7 10 L0 5 L-7 10 L-5 2 L-11 -3 L-3 -3 Z',
        '#ffe04a',
        '#8a5a10',
        2,
      ),
    ),
  [BUFF.PARALYSIS](brush, share) {
    // Six steps in a run. Within a step the bolts stand still; with the next they start 6 lower
    // and get new numbers, which the side and the factor 3 keep apart: 59 and 61, then 62 and 64.
    const beat = Math.floor(share * 6);
    for (const side of [-1, 1])
      bolt(brush, [side * 44, -170 + beat * 6], [side * 20, -40], 60 + beat * 3 + side, 0.85, '#ffd83a');
  },
  [BUFF.FROZEN](brush, share) {
    const ice = 'M-62 12 L-70 -70 L-48 -176 L-10 -218 L34 -200 L64 -130 L70 -40 L56 12 Z';
    // The shading spans the same heights as the outline, -218 to 12. Its colours are half clear,
    // so the ice does not cover what is behind it.
    shape(brush, ice, downward(brush, -218, 12, '#e4f8ffb3', '#8fd0f099', '#5fa8dcb3'), '#e8faff', 3);
    shape(
      brush,
      'M-10 -218 L-22 -120 L-70 -70 M-22 -120 L20 -60 L70 -40 M20 -60 L10 12 M34 -200 L20 -60',
      null,
      '#ffffff88',
      2,
    );
    apart(brush, () => {
      brush.translate(30, -160 + share * 120);
      star(brush, 16, 4, 0, flare(share, 0.5));
    });
  },
  [BUFF.SILENCE](brush, share) {
    apart(brush, () => {
      brush.translate(0, -118 + Math.sin(share * Math.PI * 2) * 3);
      shape(brush, 'M-13 -24 H13 V26 H-13 Z', downward(brush, -24, 26, '#ffe9a0', '#e8b94a'), '#5f3a10', 2);
      shape(brush, 'M-7 -16 H7 M0 -16 V16 M-7 -4 H7 M-8 8 Q0 20 8 8', null, '#b3261a', 2.6);
    });
  },
  [BUFF.TAUNT]: (brush, share) =>
    apart(brush, () => {
      brush.translate(34, -214);
      // Two swells in a run, between 0.84 and 1.16. The scaling follows the move, so the sign
      // swells around its own middle.
      const beat = 1 + 0.16 * Math.sin(share * Math.PI * 4);
      brush.scale(beat, beat);
      glow(brush, 26, '#ff5a3a', 0.6);
      glyph(brush, 'enrage', 0, 0, 34, '#ff6a4a');
    }),
  [BUFF.HUDUN](brush, share) {
    apart(brush, () => {
      brush.translate(0, -98);
      // Makes the circle of 108 an oval about 73 to each side and 117 up and down, which still
      // fits the room of these loops.
      brush.scale(0.68, 1.08);
      const shine = 0.5 + 0.2 * Math.sin(share * Math.PI * 2);
      shape(
        brush,
        circle(0, 0, 108),
        outward(
          brush,
          0,
          0,
          108,
          '#ffe9a000',
          [0.7, fade('#ffd97a', 0.12)],
          [0.93, fade('#ffcf5a', shine)],
          '#fff3c088',
        ),
        '#fff6d0aa',
        2.4,
      );
    });
  },
  [BUFF.POISONING]: (brush, share) => rising(brush, share, 9, 31, size => bubble(brush, size, '#9be04a')),
  // A flame shrinks to half its size as it ages and turns from orange to a darker red past half
  // its life.
  [BUFF.FIRING]: (brush, share) =>
    rising(brush, share, 12, 32, (size, age) =>
      flame(brush, size * 1.5 * (1 - age * 0.5), age > 0.5 ? '#c9301c' : '#ff7a2a'),
    ),
  // The reversed share lets the ages run down, so the same helper makes drops sink: without an
  // offset, a drop is 60 above its start at 0.25 and 20 above it at 0.75.
  [BUFF.BLEED]: (brush, share) =>
    rising(brush, 1 - share, 8, 33, size =>
      shape(
        brush,
        `M0 ${-size} Q${size * 0.8} ${size * 0.3} 0 ${size * 0.8} Q${-size * 0.8} ${size * 0.3} 0 ${-size} Z`,
        '#d0281c',
        '#5f0c08',
        1.4,
      ),
    ),
  [BUFF.NO_DEAD](brush, share) {
    // Half a run apart, so one ring is midway up when the other starts again.
    for (const late of [0, 0.5]) {
      const age = (share + late) % 1;
      apart(brush, () => {
        brush.translate(0, -age * 190);
        ring(brush, 56, 4, '#ffcf4a', flare(age, 0.4), 0.28);
      });
    }
    rising(brush, share, 7, 34, size => glow(brush, size, '#ffd24a', 0.9));
  },
  [BUFF.CONFUSION]: (brush, share) =>
    circling(brush, share, 3, () =>
      shape(brush, 'M-2 0 Q-2 -4 3 -4 Q8 -3 7 3 Q4 10 -4 8 Q-11 4 -9 -5 Q-5 -13 5 -11', null, '#d090ff', 3.4),
    ),
};

/**
 * Number keys arrive here as strings, so prefix and key are joined, not added.
 */
export const clips: Clips = {
  ...Object.fromEntries(Object.entries(hits).map(([name, draw]) => [HIT_CLIP + name, hit(draw)])),
  ...Object.fromEntries(Object.entries(buffs).map(([code, draw]) => [BUFF_CLIP + code, state(draw)])),
  [REVIVE_CLIP]: {
    room: [-110, -260, 110, 40],
    frameRate: 20,
    soft: true,
    sequences: {
      [ACTION.PLAY]: frames(18, (brush, share) => {
        const strength = flare(share, 0.35);
        // Opens to its full 66 in the first third of the run; a sixth gives 33.
        const width = 66 * Math.min(1, share * 3);
        shape(
          brush,
          `M${-width} 6 L${-width * 0.7} -250 H${width * 0.7} L${width} 6 Z`,
          across(brush, -width, width, '#ffe27a00', fade('#fff3c0', strength * 0.85), '#ffe27a00'),
        );
        ring(brush, 90 * spread(share), 6, '#ffcf4a', strength, 0.28);
        rising(brush, share, 16, 51, size => glow(brush, size * 1.2, '#ffd24a', strength));
        rising(brush, share, 6, 52, (size, age) => {
          // Turns the petal around itself, since the helper has already moved the brush to its
          // place.
          brush.rotate(age * 3);
          petal(brush, size, '#ffe9c0');
        });
      }),
    },
  },
  [SKILL_NAME_CLIP]: {
    room: [-160, -50, 160, 50],
    frameRate: 20,
    sequences: {
      // A stroke of ink sweeps in, stays for the name of the skill, and dries away.
      [ACTION.PLAY]: frames(18, (brush, share) => {
        // The stroke is uncovered from the left in the first fifth: a share of 0.1 shows 160 of
        // its 320 points.
        const run = Math.min(1, share * 5);
        // Stays at 1 until five sixths of the run and then falls to 0; 0.9 gives 0.6.
        const strength = Math.min(1, (1 - share) * 6);
        // The clipping has to be set before the shapes to cut them, and it ends with this block.
        // Ink and gold lines share it, so they appear and fade together.
        apart(brush, () => {
          brush.beginPath();
          brush.rect(-160, -50, 320 * run, 100);
          brush.clip();
          brush.globalAlpha = strength;
          shape(
            brush,
            'M-156 6 Q-120 -34 -40 -32 Q60 -42 154 -20 Q120 -8 150 6 Q110 14 120 26 Q20 36 -70 34 Q-140 34 -156 6 Z',
            across(brush, -156, 156, '#1a0d0cf2', '#5f1710ee', '#a5352acc', '#a5352a00'),
          );
          shape(brush, 'M-140 -18 Q-20 -38 130 -24 M-130 24 Q-10 36 100 26', null, '#f4c75acc', 2.4);
        });
      }),
    },
  },
};
