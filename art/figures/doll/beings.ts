/** Bodies that are no people's: what they have in the place of robe, sleeves and legs, and where their limbs grow. */
import { darken, fade, lighten } from '../../draw/colour.ts';
import { apart, circle, downward, glowing, outward, shape } from '../../draw/paint.ts';
import type { Part } from '../../Skeleton.ts';
import { crease, cutOut, gleam, INK, NOTHING, SKIN } from './cloth.ts';
import type { Look } from './Look.ts';

/**
 * The joints a being may move.
 */
type Limb = 'legBack' | 'legFront' | 'body' | 'back' | 'armBack' | 'armFront' | 'head';
type Place = readonly [x: number, y: number, rotation?: number];

/**
 * Both results are partial, so the user of a body has to cope with missing keys. A key left out is
 * undefined, while NOTHING is a part that is there and empty: the beast sets its skirt to NOTHING,
 * whereas the spirit has no torso or sleeve entry at all.
 */
export interface BeingBody {
  /** Joints that stand elsewhere than a person's, from their parents. */
  places?(look: Look): Partial<Record<Limb, Place>>;
  parts(look: Look): Partial<Record<'leg' | 'skirt' | 'torso' | 'sleeve', Part>>;
}

/**
 * Serves the beast both as leg and as sleeve, since its arms are the fore legs. Built from the
 * look on each call, with SKIN where no skin is given.
 */
const paw = ({ skin = SKIN, trim }: Look): Part => ({
  room: [-18, -16, 22, 46],
  draw(brush) {
    cutOut(
      brush,
      'M-12 -10 Q-15 12 -10 28 Q-15 40 -6 42 H14 Q20 34 11 27 Q14 10 11 -10 Q0 -16 -12 -10 Z',
      skin,
      [-18, 20],
      () => shape(brush, 'M-20 30 Q0 22 24 30 V50 H-20 Z', lighten(trim, 0.3)),
    );
    // The lines between the toes are drawn after the paw and outside the callback, so they lie
    // over the light sock and nothing trims them.
    shape(brush, 'M2 36 V41 M8 36 V41', null, INK, 1.8);
  },
});

/** On four feet, with a saddle cloth. */
const beast: BeingBody = {
  // The arms are counted from the body at -60, so 19 and 20 below it make -41 and -40, the heights
  // of the two hind legs; raise the body and the fore legs need the same amount added. The test
  // for 'ails' catches both 'tails' and 'nineTails', whose T differs in case. Other backs, and a
  // look without one, sit near the middle at -4 -12.
  places: ({ back }) => ({
    legBack: [-24, -41],
    legFront: [-42, -40],
    body: [0, -60],
    // Tails grow at the other end than wings.
    back: back?.endsWith('ails') ? [-46, -6, -24] : [-4, -12],
    armBack: [36, 19],
    armFront: [16, 20],
    head: [38, -16],
  }),
  parts: look => {
    const { skin = SKIN, robe, trim, sash } = look;
    return {
      leg: paw(look),
      sleeve: paw(look),
      skirt: NOTHING,
      torso: {
        room: [-66, -42, 60, 36],
        draw(brush) {
          const barrel = 'M-58 2 Q-64 -30 -28 -34 Q16 -38 46 -32 Q60 -10 46 16 Q20 28 -14 25 Q-52 28 -58 2 Z';
          // The pale belly and the folds are painted inside the barrel, so the belly may run on to
          // 40 while the body ends near 28.
          cutOut(brush, barrel, skin, [-70, 62], () => {
            shape(brush, 'M-50 18 Q-10 8 50 16 V40 H-50 Z', fade(lighten(skin, 0.5), 0.7));
            crease(brush, 'M-34 -22 Q-48 -6 -36 12', skin, 2.4, 0.3);
          });
          // Painted after the barrel and as an outline of its own, because its top at about -40
          // rises over the animal's back and would be lost inside the callback above.
          cutOut(
            brush,
            'M-30 -37 Q-4 -42 20 -38 Q26 -16 22 8 Q-4 16 -34 8 Q-36 -16 -30 -37 Z',
            robe,
            [-40, 28],
            () => {
              shape(brush, 'M-40 -2 Q-4 8 30 -2 V20 H-40 Z', trim, darken(trim, 0.4), 2);
              shape(brush, circle(-5, -18, 9), outward(brush, -2, -21, 12, '#ffffff', sash), INK, 2);
            },
          );
        },
      },
    };
  },
};

/**
 * The wing hangs straight down from the shoulder as a sleeve does. It is spread by the bird's
 * places, which turn the two shoulders by 112 and -112, so one drawing serves both sides.
 */
const plume = ({ skin = SKIN, trim, sash }: Look): Part => ({
  room: [-34, -12, 30, 104],
  draw(brush) {
    cutOut(
      brush,
      'M-10 -6 Q4 -14 14 -2 Q28 34 22 64 Q18 84 8 99 Q4 88 2 82 Q-4 90 -10 92 Q-12 82 -12 74 Q-20 80 -26 80 Q-26 66 -24 56 Q-28 58 -32 56 Q-28 16 -10 -6 Z',
      skin,
      [-34, 28],
      () => {
        // The two bands overlap: the sash colour fills all below about 40, then the trim covers it
        // from about 68 on. Swapped, the trim would disappear.
        shape(brush, 'M-40 40 Q-4 58 30 36 V110 H-40 Z', sash);
        shape(brush, 'M-40 68 Q-4 80 30 62 V110 H-40 Z', trim);
        crease(brush, 'M0 10 Q8 50 6 90 M-6 12 Q-6 50 -10 86 M-10 14 Q-20 46 -24 74', skin, 2.4, 0.5);
      },
    );
  },
});

/** A bird on the wing, with the three legs of the one that carries the sun. */
const bird: BeingBody = {
  // The feet have to agree over three places. The legs start at -44 and reach 43 down, to -1; the
  // third one hangs in the skirt from the body at -72 and reaches 73, to 1. A change of one height
  // calls for the others.
  places: () => ({
    legBack: [12, -44],
    legFront: [-12, -44],
    body: [0, -72],
    armBack: [-20, -14, 112],
    armFront: [22, -14, -112],
    head: [4, -26],
  }),
  parts: look => {
    const { skin = SKIN, trim, sash } = look;
    return {
      leg: {
        room: [-12, -6, 20, 48],
        draw(brush) {
          // One path stroked twice, ink of 8 under gold of 4, which leaves an outline of 2 on both
          // sides of each toe.
          const toes = 'M0 -4 V34 M0 34 L14 41 M0 34 L4 43 M0 34 L-8 41';
          shape(brush, toes, null, INK, 8);
          shape(brush, toes, null, '#f0a52e', 4);
        },
      },
      sleeve: plume(look),
      skirt: {
        room: [-70, -8, 30, 84],
        draw(brush) {
          // The feathers hang down at rest, so positive turns swing them to the left. The widest
          // turn comes first and the feather at 14 degrees, in the colour of the body, lies on
          // top.
          for (const [turn, colour] of [
            [58, darken(sash, 0.15)],
            [36, sash],
            [14, skin],
          ] as const) {
            apart(brush, () => {
              brush.rotate((turn * Math.PI) / 180);
              cutOut(brush, 'M-8 0 Q-14 44 0 76 Q14 44 8 0 Z', colour, [-14, 14]);
              shape(brush, circle(0, 56, 5), trim, INK, 1.6);
            });
          }
          // The third leg, drawn outside the turned frames so that it hangs straight, and after
          // the feathers so that it stands before them.
          shape(brush, 'M0 24 V66 M0 66 L12 73 M0 66 L-8 73', null, INK, 8);
          shape(brush, 'M0 24 V66 M0 66 L12 73 M0 66 L-8 73', null, '#f0a52e', 4);
        },
      },
      torso: {
        room: [-40, -50, 42, 36],
        draw(brush) {
          cutOut(
            brush,
            'M0 -44 Q36 -44 36 -6 Q32 30 0 32 Q-34 30 -34 -6 Q-34 -44 0 -44 Z',
            skin,
            [-44, 44],
            () => {
              shape(
                brush,
                'M4 -30 Q28 -20 24 6 Q16 28 2 28 Q-16 22 -16 0 Q-14 -24 4 -30 Z',
                lighten(trim, 0.3),
              );
              // Small q is relative, so each arc of the down starts where the last one ended, 12
              // further right.
              crease(brush, 'M-8 -8 q6 8 12 0 q6 8 12 0 M-6 6 q6 8 12 0 q6 8 10 0', trim, 2.4, 0.3);
            },
          );
        },
      },
    };
  },
};

/**
 * Has a brown of its own in place of SKIN, so a tree whose look names no skin does not come out in
 * the colour of a person. A given skin is darkened as well.
 */
const bark = ({ skin = '#8f6a42' }: Look) => darken(skin, 0.12);

/** An old tree that walks. */
const tree: BeingBody = {
  // There are no places here, so the tree keeps the joints of a person and its parts are drawn to
  // fit those.
  parts: look => {
    const { trim, hair } = look;
    const wood = bark(look);
    return {
      leg: {
        room: [-26, -8, 30, 46],
        draw(brush) {
          cutOut(
            brush,
            'M-11 -6 H11 L12 22 Q20 30 28 40 Q16 38 10 40 Q4 44 -2 40 Q-12 44 -24 41 Q-14 32 -12 20 Z',
            wood,
            [-24, 26],
            () => crease(brush, 'M-3 0 V24 Q-6 34 -12 38 M5 2 V26 Q10 34 16 36', wood),
          );
        },
      },
      skirt: {
        room: [-46, -14, 46, 52],
        draw(brush) {
          cutOut(
            brush,
            'M-20 -10 Q0 -14 21 -10 L32 24 L24 20 L20 40 L10 26 L2 44 L-8 26 L-18 40 L-22 20 L-32 26 Z',
            hair,
            [-40, 40],
            () => crease(brush, 'M-10 -6 L-16 26 M2 -6 V30 M13 -6 L18 26', hair),
          );
        },
      },
      torso: {
        room: [-38, -60, 40, 12],
        draw(brush) {
          cutOut(
            brush,
            'M-22 8 Q-16 -12 -34 -40 Q-20 -54 0 -52 Q22 -54 36 -40 Q20 -12 24 8 Q0 14 -22 8 Z',
            wood,
            [-42, 42],
            () => {
              crease(
                brush,
                'M-18 -44 Q-8 -20 -12 8 M-4 -50 Q2 -20 0 10 M12 -50 Q8 -20 12 8 M24 -42 Q14 -20 18 4',
                wood,
                2.8,
              );
              // The hollow comes after the grain of the bark, and the light after the hollow; each
              // would be painted over if it came earlier.
              shape(
                brush,
                'M-8 -20 Q2 -30 12 -20 Q14 -6 2 -2 Q-10 -6 -8 -20 Z',
                darken(wood, 0.45),
                darken(wood, 0.6),
                2,
              );
              glowing(brush, trim, 6, () => shape(brush, circle(2, -14, 5), lighten(trim, 0.3)));
            },
          );
          // The leaves lie over the upper end of the trunk, which stops at about -52, and stick
          // out beyond it, so they need an outline of their own.
          cutOut(
            brush,
            'M-36 -38 Q-26 -58 0 -54 Q26 -58 38 -38 Q28 -34 24 -42 Q16 -32 8 -42 Q0 -34 -6 -42 Q-16 -32 -22 -42 Q-30 -32 -36 -38 Z',
            hair,
            [-40, 42],
          );
        },
      },
      sleeve: {
        room: [-20, -14, 22, 64],
        draw(brush) {
          cutOut(
            brush,
            'M-9 -8 Q0 -13 10 -7 Q12 16 9 36 L17 50 L8 47 L6 60 L0 49 L-8 58 L-8 46 L-17 48 L-9 34 Q-14 14 -9 -8 Z',
            wood,
            [-18, 20],
            () => crease(brush, 'M-2 -4 Q-5 20 -2 40 M5 0 Q6 20 4 38', wood),
          );
          // A tuft over the shoulder, drawn last to cover the blunt top of the arm.
          cutOut(brush, 'M-14 -4 Q-12 -16 2 -13 Q16 -14 15 0 Q10 8 4 1 Q-4 10 -14 -4 Z', hair, [-16, 18]);
        },
      },
    };
  },
};

/** Boulders that hold together by the light between them. */
const stone: BeingBody = {
  parts: look => {
    // The weapon's colour, under the name light, shines between the stones, with amber where the
    // look gives none.
    const { skin = '#9aa0a0', weaponColour: light = '#ffb04a' } = look;
    // All the boulders go through here: one skin colour from the enclosing look, with the cracks
    // kept inside the outline. The type of the brush is taken from Part.
    const rock = (
      brush: Parameters<Part['draw']>[0],
      outline: string,
      edges: readonly [number, number],
      cracks: string,
    ) => cutOut(brush, outline, skin, edges, () => crease(brush, cracks, skin, 2.6, 0.5));
    return {
      leg: {
        room: [-18, -8, 22, 46],
        draw: brush =>
          rock(
            brush,
            'M-14 -6 L12 -4 L16 20 L20 40 L-14 42 L-15 18 Z',
            [-18, 20],
            'M-12 18 L14 20 M-2 22 L2 38',
          ),
      },
      skirt: {
        room: [-40, -14, 40, 30],
        draw: brush =>
          rock(
            brush,
            'M-24 -8 L0 -12 L25 -8 L32 12 L16 24 L2 18 L-14 25 L-30 12 Z',
            [-36, 36],
            'M-6 -8 L-10 20 M12 -8 L14 20',
          ),
      },
      torso: {
        room: [-44, -62, 46, 14],
        draw(brush) {
          rock(
            brush,
            'M-24 6 L-36 -26 L-28 -48 L-6 -54 L20 -54 L36 -40 L34 -20 L26 6 L2 11 Z',
            [-46, 46],
            'M-28 -46 L-12 -30 L-18 -8 M34 -38 L18 -28 L22 0',
          );
          const crack = 'M-8 -44 L2 -30 L-6 -18 L6 -2';
          // A wide stroke with a halo first, then a thin paler one along the same line as its hot
          // core.
          glowing(brush, light, 8, () => shape(brush, crack, null, light, 5));
          shape(brush, crack, null, lighten(light, 0.6), 2);
        },
      },
      sleeve: {
        room: [-22, -18, 24, 66],
        draw(brush) {
          // The light runs from 14 to 40 but is drawn before the two stones. What stays visible is
          // the gap between them, at the middle from about 17 to 21, and it seems to join them.
          glowing(brush, light, 5, () => shape(brush, 'M0 14 V40', null, light, 7));
          rock(brush, 'M-14 -8 L-2 -14 L14 -8 L16 10 L2 18 L-13 12 Z', [-18, 20], 'M-4 -10 L2 14');
          rock(
            brush,
            'M-15 26 L2 20 L16 27 L18 48 L6 60 L-10 58 L-17 44 Z',
            [-20, 22],
            'M-8 28 L-4 54 M8 26 L10 42',
          );
        },
      },
    };
  },
};

/** What is left of somebody: the robe ends in smoke. */
const spirit: BeingBody = {
  parts: ({ robe, trim }) => ({
    leg: NOTHING,
    skirt: {
      room: [-66, -14, 44, 76],
      draw(brush) {
        const smoke =
          'M-19 -10 Q0 -15 19 -10 Q34 16 34 34 Q28 46 18 36 Q16 58 -4 62 Q-2 52 -8 48 Q-22 72 -58 66 Q-36 60 -34 44 Q-48 50 -52 38 Q-34 32 -30 16 Q-26 0 -19 -10 Z';
        // The robe keeps its full colour over the first 45 per cent of the way from -10 to 66,
        // that is to about 24, and then thins out to 0.55. The folds that follow are drawn
        // straight on the brush, not in a cutOut callback, so nothing trims them to the smoke.
        shape(
          brush,
          smoke,
          downward(brush, -10, 66, robe, [0.45, robe], fade(lighten(robe, 0.35), 0.55)),
          INK,
          3,
        );
        crease(brush, 'M-10 -6 Q-20 24 -36 48 M4 -6 Q6 26 -6 50 M14 -4 Q24 20 24 36', robe);
        shape(
          brush,
          'M-3 -10 Q-8 20 -2 34 Q8 20 7 -10 Z',
          fade(lighten(trim, 0.3), 0.9),
          darken(robe, 0.45),
          2,
        );
        gleam(brush, 'M-44 58 Q-28 56 -24 40', trim, 2.4);
      },
    },
  }),
};

/**
 * Keyed by the kinds in Look, so a new being does not compile without a body here. A person has no
 * being and therefore no entry.
 */
export const beings: Record<NonNullable<Look['being']>, BeingBody> = { beast, bird, tree, stone, spirit };
