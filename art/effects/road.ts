/** What moves beside the road of the heroes, and the ambushes there. All run in circles but the ambush. */
import { ArtConst } from '#data/const/ArtConst';
import { type Clip, type Clips, frames } from '../Clip.ts';
import { fade, lighten } from '../draw/colour.ts';
import { apart, circle, downward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush } from '../Picture.ts';
import { flare, glow, petal, ring, spread, star, swarm } from './light/light.ts';

const { ACTION, AMBUSH_CLIP, BRAWL_CLIP, ROADSIDE_CLIP } = ArtConst;
const TURN = Math.PI * 2;

/**
 * Packs one drawing into a clip with a single sequence. Clips are soft unless changed: the lantern
 * and the banner spread the result and set `soft` to false after it, and that order matters, since
 * a later key wins.
 */
const scene = (
  room: Clip['room'],
  frameRate: number,
  count: number,
  draw: (brush: Brush, share: number) => void,
): Clip => ({ room, frameRate, soft: true, sequences: { [ACTION.PLAY]: frames(count, draw) } });

/** Small things, each with a time of its own in which it lives once. */
function flock(
  count: number,
  share: number,
  seed: number,
  draw: (age: number, random: () => number) => void,
): void {
  // This row gives only the head start of each thing.
  const random = randomFrom(seed);
  for (let one = 0; one < count; one++) {
    const late = random();
    // Each thing gets its own row, begun anew in every frame, so its calls to `random` return the
    // same numbers throughout its life. It may take as many as it likes without disturbing the
    // others, but it must take them in the same order in each frame.
    const own = randomFrom(seed * 31 + one);
    // The remainder wraps the age round, so a thing that ends its life begins again. With a start
    // of 0.7 and a share of 0.5 the age is 0.2.
    draw((share + late) % 1, own);
  }
}

const roadside: Record<string, Clip> = {
  ripples: scene([-110, -50, 110, 50], 8, 16, (brush, share) => {
    // Rings widen from 4 to 28 in the course of a life, each at a fixed spot.
    flock(5, share, 3, (age, random) => {
      apart(brush, () => {
        brush.translate((random() - 0.5) * 130, (random() - 0.5) * 46);
        ring(brush, 4 + 24 * age, 1.4, '#e4f6ee', 0.5 * flare(age, 0.2), 0.4);
      });
    });
    flock(7, share, 8, (age, random) => {
      apart(brush, () => {
        brush.translate((random() - 0.5) * 170, (random() - 0.5) * 60);
        star(brush, 7, 4, 0, flare(age, 0.5) * 0.9, '#fffbe0');
      });
    });
  }),
  mist: scene([-200, -46, 200, 46], 6, 20, (brush, share) => {
    flock(5, share, 5, (age, random) => {
      // The age carries a bank 180 to the right in its life, around a spot of its own. The squeeze
      // below then presses the round glow of 86 to about 21 in height.
      const [x, y] = [(age - 0.5) * 180 + (random() - 0.5) * 90, (random() - 0.5) * 34];
      apart(brush, () => {
        brush.translate(x, y);
        brush.scale(1, 0.24);
        glow(brush, 86, '#dfe8d0', 0.34 * flare(age, 0.5));
      });
    });
  }),
  butterflies: scene([-80, -80, 80, 20], 12, 36, (brush, share) => {
    for (const [index, colour] of ['#ffd27a', '#f7b8cc', '#bfe8ff'].entries()) {
      // Each is about a third of a circle behind the next. The height uses twice the turn, so the
      // path is a figure of eight, and it closes because both run whole circles in a round.
      const turn = share * TURN + index * 2.1;
      // Twelve wing beats in a round. The width stays at a quarter or more, so the wings do not
      // fold to nothing.
      const flap = 0.25 + 0.75 * Math.abs(Math.sin(share * TURN * 6 + index));
      apart(brush, () => {
        brush.translate(Math.cos(turn) * (34 + index * 14), -32 + Math.sin(turn * 2) * 20 + index * 8);
        brush.scale(flap * 1.5, 1.5);
        shape(brush, 'M0 0 Q-9 -11 -10 -3 Q-10 3 0 1 Q10 3 10 -3 Q9 -11 0 0 Z', colour, '#4a3020aa', 0.8);
      });
    }
  }),
  fireflies: scene([-80, -90, 80, 30], 10, 30, (brush, share) => {
    flock(9, share, 12, (age, random) => {
      // Each rises 34 in its life. Its `x` also goes into the sine below, so that they do not all
      // sway in step.
      const [x, y] = [(random() - 0.5) * 120, -20 - random() * 30 - age * 34];
      apart(brush, () => {
        brush.translate(x + Math.sin(age * TURN + x) * 8, y);
        glow(brush, 9, '#ffe27a', flare(age, 0.5) * 0.95);
      });
    });
  }),
  petals: scene([-90, -130, 90, 24], 10, 30, (brush, share) => {
    flock(9, share, 17, (age, random) => {
      // The spot serves as the phase of the sway and of the spin too, which sets the petals apart
      // without further random numbers.
      const x = (random() - 0.5) * 110;
      apart(brush, () => {
        brush.translate(x + Math.sin(age * 7 + x) * 14 + age * 24, -120 + age * 136);
        brush.rotate(age * 6 + x);
        // Tripled and capped at 1, so the petal is fully visible for longer than `flare` alone
        // would give.
        brush.globalAlpha = Math.min(1, flare(age, 0.2) * 3);
        petal(brush, 5, '#f7a8c0');
      });
    });
  }),
  lantern: {
    ...scene([-44, -122, 60, 12], 8, 16, (brush, share) => {
      shape(brush, 'M-24 8 Q0 12 30 8 Q0 2 -24 8 Z', '#04100e55');
      shape(
        brush,
        'M-4 8 L-2 -112 H3 L5 8 Z M-6 -110 H34 V-105 H-6 Z M-4 -92 L18 -108 H24 L-2 -84 Z',
        '#3f2a20',
        '#1c110c',
        1,
      );
      // The origin moves to the end of the arm first, so the lantern swings about the point it
      // hangs from, by 0.1 to each side, and the post stands still.
      apart(brush, () => {
        brush.translate(28, -104);
        brush.rotate(Math.sin(share * TURN) * 0.1);
        // The light lies behind the paper, so it is drawn before it. It flickers twice while the
        // lantern swings once.
        apart(brush, () => {
          brush.translate(0, 24);
          glow(brush, 30, '#ffb04a', 0.6 + 0.12 * Math.sin(share * TURN * 2));
        });
        shape(brush, 'M0 0 V8 M0 36 V48', null, '#5a2a18', 1.6);
        shape(
          brush,
          'M-8 8 H8 Q17 22 8 36 H-8 Q-17 22 -8 8 Z',
          downward(brush, 8, 36, '#ff9a5a', '#ffe0a0', '#e0502a'),
          '#7a1c10',
          1.6,
        );
        shape(brush, 'M-8 7 H8 V10 H-8 Z M-8 34 H8 V37 H-8 Z', '#e6b045');
      });
    }),
    soft: false,
  },
  banner: {
    ...scene([-20, -150, 76, 12], 10, 16, (brush, share) => {
      // The factor x / 60 holds the cloth still at the pole and lets it swing by 8 at x 60. As the
      // share grows, the wave runs outwards.
      const wave = (x: number) => Math.sin(share * TURN - x / 13) * (x / 60) * 8;
      const edge = (from: number, down: number) =>
        Array.from({ length: 11 }, (_, step) => `${step * 6} ${from + down + wave(step * 6)}`);
      shape(brush, 'M-16 8 Q0 12 22 8 Q0 2 -16 8 Z', '#04100e55');
      // The upper edge runs outwards, then comes the tip at 66, and the lower edge is reversed to
      // run back to the pole. Without the reversal the outline would cross itself.
      const cloth = `M${edge(-136, 0).join(' L')} L66 ${-112 + wave(66)} L${edge(-136, 50).reverse().join(' L')} Z`;
      shape(brush, cloth, downward(brush, -140, -80, '#c8402f', '#8a2419'), '#e6b045', 2.4);
      // The ring and the cross in it move with the wave at x 26, so they ride on the cloth.
      shape(brush, circle(26, -111 + wave(26), 11), null, '#f4d58a', 2.4);
      shape(brush, `M26 ${-118 + wave(26)} v14 M19 ${-111 + wave(26)} h14`, null, '#f4d58a', 2.4);
      // The pole comes after the cloth and covers the edge where it is fastened.
      shape(brush, 'M-3 8 V-142 H2 V8 Z', '#5a4028', '#1c110c', 1);
      shape(brush, circle(-0.5, -144, 4), '#e6b045');
    }),
    soft: false,
  },
};

/**
 * Every entry of `roadside` becomes a clip of its own under the prefix, so a new one needs no
 * further entry here.
 */
export const clips: Clips = {
  ...Object.fromEntries(Object.entries(roadside).map(([name, clip]) => [ROADSIDE_CLIP + name, clip])),

  /** It lasts two thirds of a second; then somebody stands there. */
  [AMBUSH_CLIP]: scene([-80, -110, 80, 40], 18, 12, (brush, share) => {
    // Only the sign on the ground is pressed flat. The swarm is drawn outside this block and keeps
    // its upright shape.
    apart(brush, () => {
      brush.scale(1, 0.42);
      glow(brush, 74 * spread(share), '#8a2a5a', 0.8 * flare(share, 0.4));
      ring(brush, 62 * spread(share), 4, '#ff6a5a', flare(share, 0.5));
      star(brush, 60 * spread(share), 8, share * 2, 0.5 * flare(share, 0.5), '#ffb08a');
    });
    swarm(brush, share, {
      seed: 21,
      count: 16,
      reach: 52,
      size: 15,
      fall: -70,
      upright: true,
      colours: ['#5a2a50', '#3a1c3c', '#c8503f'],
    });
  }),
  [BRAWL_CLIP]: scene([-90, -130, 90, 30], 12, 12, (brush, share) => {
    // Dust: each puff rises 26 in its life and grows from 10 to 26, at no more than a pale
    // strength.
    flock(7, share, 31, (age, random) => {
      apart(brush, () => {
        brush.translate((random() - 0.5) * 110, 4 - age * 26);
        brush.globalAlpha = 0.5 * flare(age, 0.25);
        const size = 10 + 16 * age;
        shape(brush, circle(0, 0, size), downward(brush, -size, size, '#f0e4c4', '#b8a47c'));
      });
    });
    flock(4, share, 37, (age, random) => {
      // A blow is seen for only two fifths of its round, so the four flash up now and then.
      if (age > 0.4) return;
      // Stretches the visible part to a whole life of 0 to 1: an age of 0.1 becomes 0.25. The
      // flash then widens while it fades, and its star shrinks to nothing.
      const life = age / 0.4;
      apart(brush, () => {
        brush.translate((random() - 0.5) * 60, -55 + (random() - 0.5) * 60);
        brush.rotate(random() * TURN);
        brush.globalAlpha = 1 - life;
        const reach = 50 * spread(life);
        shape(
          brush,
          `M${-reach} 0 Q0 -13 ${reach} 0 Q0 -4 ${-reach} 0 Z`,
          '#fffbe0',
          fade(lighten('#ffb42a', 0.2), 0.8),
          2,
        );
        star(brush, 24 * (1 - life), 6, life, 0.9, '#ffe27a');
      });
    });
  }),
};
