/**
 * What moves over the paintings behind whole screens: mist, cranes, lanterns, petals. `bg_home_png` has `air_home`, which
 * is placed in its middle. Everything crosses the picture once in a round, each thing from a moment of its own.
 */
import { ArtConst } from '#data/const/ArtConst';
import type { ArmatureData, BoneKeys, Key, SlotKeys } from '../../engine/motion/ArmatureData.ts';
import { fade } from '../draw/colour.ts';
import { HEIGHT, WIDTH } from '../draw/landscape.ts';
import { circle, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Part, Skeleton } from '../Skeleton.ts';
import { petal } from './light/light.ts';

const { ACTION, AIR } = ArtConst;

/** Length of the round in ms. */
const ROUND = 30_000;

/**
 * The gradient is clear at radius 9, where the room ends, so the glow has no visible rim.
 */
const glowOf = (colour: string): Part => ({
  room: [-9, -9, 9, 9],
  draw: brush =>
    shape(brush, circle(0, 0, 9), outward(brush, 0, 0, 9, '#ffffff', [0.25, colour], fade(colour, 0))),
});

/** They are small in the sheet: what is soft may be shown many times as large. */
const pieces = {
  mist: {
    room: [-44, -12, 44, 12],
    draw(brush) {
      // Squashes the round gradient into a flat bank: radius 44 becomes about 11.9 points in
      // height, just inside the room's 12.
      brush.scale(1, 0.27);
      shape(brush, circle(0, 0, 44), outward(brush, 0, 0, 44, '#fff8e0cc', [0.5, '#fff8e066'], '#fff8e000'));
    },
  },
  crane: {
    room: [-26, -16, 26, 10],
    draw: brush =>
      shape(
        brush,
        'M-24 -10 Q-11 -15 -2 -1 L4 -2 Q12 -15 24 -10 Q12 -9 6 3 Q10 4 17 1 L24 2 L16 5 Q6 9 -2 5 L-14 8 L-4 2 Q-10 -8 -24 -10 Z',
        '#f8f4e6',
        '#2a4a46',
        1.6,
      ),
  },
  lantern: {
    room: [-16, -18, 16, 20],
    draw(brush) {
      // The halo comes first, so that the body of the lantern lies over it.
      shape(brush, circle(0, 0, 16), outward(brush, 0, 0, 16, '#ffb04a99', '#ffb04a00'));
      shape(brush, 'M-7 -10 H7 L9 8 H-9 Z', outward(brush, 0, 4, 12, '#fff4c8', '#f0803a'), '#a8402a', 1);
    },
  },
  petal: { room: [-8, -8, 8, 8], draw: brush => petal(brush, 7, '#f5b0c4') },
  leaf: {
    room: [-12, -5, 12, 5],
    draw: brush => shape(brush, 'M-11 0 Q0 -8 11 0 Q0 6 -11 0 Z', '#8fbf6a', '#4a7a44', 1),
  },
  snow: glowOf('#e8f6ff'),
  ember: glowOf('#ff8a3a'),
  firefly: glowOf('#d8f07a'),
  spark: glowOf('#9ff0e4'),
} satisfies Record<string, Part>;

/**
 * A group of like things that cross one painting. `air` turns each of them into a bone and a slot
 * with keys of their own; the ranges here are what its random numbers choose from.
 */
interface Flow {
  piece: keyof typeof pieces;
  count: number;
  /** Where they begin, in points of the painting: left, top, right, bottom. */
  from: readonly [number, number, number, number];
  /** How far they come, and within how many seconds. */
  way: readonly [x: number, y: number];
  /**
   * Each thing takes 85 to 100 percent of this. It must not exceed ROUND, or a thing's last keys
   * would run past its own next birth.
   */
  time: number;
  size: readonly [least: number, most: number];
  /** Degrees that they turn on their way, and points that they swing. */
  turn?: number;
  swing?: number;
  /**
   * Opacity in the middle of the way; 1 where it is left out.
   */
  strength?: number;
}

const mist = (y: number, strength = 0.5): Flow => ({
  piece: 'mist',
  count: 3,
  from: [-250, y - 30, 300, y + 30],
  way: [420, 0],
  time: 29,
  size: [5, 8],
  strength,
});
/**
 * They begin left of the painting, at negative x, and climb 150 points while they fly 900 to the
 * right, since y grows downwards.
 */
const cranes = (y: number): Flow => ({
  piece: 'crane',
  count: 3,
  from: [-90, y - 60, -30, y + 60],
  way: [900, -150],
  time: 24,
  size: [0.7, 1.3],
  swing: 12,
});
const falling = (piece: Flow['piece'], count: number, size: Flow['size']): Flow => ({
  piece,
  count,
  from: [60, 250, 850, 900],
  way: [-240, 620],
  time: 15,
  size,
  turn: 500,
  swing: 26,
});
/**
 * `top` is the upper edge of a band 600 points high in which they begin; from there each one
 * climbs 420.
 */
const rising = (piece: Flow['piece'], count: number, size: Flow['size'], top = 800): Flow => ({
  piece,
  count,
  from: [20, top, 730, top + 600],
  way: [40, -420],
  time: 17,
  size,
  swing: 20,
});

/** Over the low paintings of activities, from their lower edge or down from the upper one. */
const overBanner = (piece: Flow['piece'], count: number, size: Flow['size'], rise: number): Flow => ({
  piece,
  count,
  from: [WIDTH / 2 - 320, HEIGHT / 2 + 0.4 * rise, WIDTH / 2 + 320, HEIGHT / 2 + 0.7 * rise],
  way: [rise < 0 ? -90 : 24, -rise],
  time: 13,
  size,
  turn: rise < 0 ? 400 : 0,
  swing: 12,
});

/** By the name of the painting. Those of the first package come before the login window. */
const early: Record<string, readonly Flow[]> = {
  login: [mist(1010), mist(1180, 0.35), cranes(470), rising('lantern', 7, [0.7, 1.5])],
  server: [mist(960), mist(1240, 0.5), cranes(560)],
  create: [mist(1130, 0.4), rising('firefly', 14, [0.5, 1.2])],
  loading: [mist(980), cranes(420), rising('lantern', 5, [0.6, 1.1], 700)],
};
const late: Record<string, readonly Flow[]> = {
  home: [mist(980, 0.4), cranes(420), falling('petal', 14, [0.9, 1.8])],
  quiet: [mist(860, 0.16), mist(1140, 0.14)],
  dungeon: [mist(900, 0.18), rising('spark', 18, [0.5, 1.5])],
  contest: [mist(980, 0.4), rising('ember', 12, [0.5, 1.2])],
  guild: [mist(950, 0.25), rising('lantern', 8, [0.6, 1.3], 600)],
  guild_grounds: [mist(1120, 0.35), cranes(470), falling('petal', 10, [0.8, 1.6])],
  guild_battle: [mist(1080, 0.2), rising('ember', 26, [0.5, 1.5], 700)],
  armoury: [mist(1080, 0.15), rising('ember', 22, [0.5, 1.5])],
  stable: [mist(1060, 0.4), cranes(520), falling('petal', 12, [0.9, 1.7])],
  star_map: [mist(1100, 0.16), rising('spark', 14, [0.4, 1.1], 500)],
  beast_peak: [mist(1080, 0.2), rising('spark', 12, [0.5, 1.2])],
  pet_garden: [mist(930, 0.35), falling('petal', 12, [0.8, 1.6]), rising('firefly', 10, [0.5, 1.1])],
  altar: [mist(1090, 0.2), falling('petal', 10, [0.8, 1.5]), rising('firefly', 8, [0.5, 1.1])],
  pray_altar: [mist(1060, 0.22), rising('lantern', 8, [0.6, 1.3], 640), rising('firefly', 10, [0.5, 1.1])],
  pray_robbers: [mist(1040, 0.18), rising('firefly', 14, [0.5, 1.2], 700)],
  gods_hall: [mist(1100, 0.3), cranes(430), rising('spark', 12, [0.5, 1.3], 700)],
  totem_grove: [mist(1090, 0.25), falling('leaf', 8, [0.8, 1.4]), rising('firefly', 16, [0.5, 1.3])],
  relics: [mist(1060, 0.2), rising('spark', 14, [0.5, 1.3])],
  tower: [mist(1080, 0.3), cranes(450), rising('lantern', 6, [0.5, 1.1], 640)],
  panel_fair: [rising('lantern', 7, [0.5, 1], 760)],
  panel_pass: [{ ...falling('snow', 26, [0.4, 1]), turn: 0 }],
  panel_honour: [rising('spark', 12, [0.4, 1], 820)],
  panel_treasury: [rising('ember', 12, [0.4, 1], 820)],
  banner: [overBanner('ember', 9, [0.3, 0.8], 170), overBanner('firefly', 5, [0.3, 0.6], 170)],
  banner_theme_1: [overBanner('lantern', 8, [0.4, 0.8], 190)],
  banner_theme_2: [overBanner('petal', 11, [0.6, 1.1], -190)],
  mini_tower: [mist(760, 0.3), cranes(520), rising('lantern', 8, [0.5, 1.1], 560)],
  mirror_hall: [mist(1090, 0.25), falling('petal', 8, [0.8, 1.5]), rising('spark', 18, [0.5, 1.4], 640)],
  soul_valley: [mist(1080, 0.2), rising('spark', 24, [0.6, 1.7], 600)],
  battle_1_1: [mist(800, 0.45), cranes(430), falling('leaf', 9, [0.8, 1.5])],
  battle_1_2: [mist(820, 0.2), rising('ember', 20, [0.5, 1.4])],
  battle_2_1: [mist(820, 0.45), { ...falling('snow', 30, [0.4, 1.1]), turn: 0 }],
  battle_2_2: [mist(820, 0.25), falling('petal', 12, [0.8, 1.6]), rising('firefly', 8, [0.5, 1])],
};

/** Keys of something that is born at `birth` and lives for `life` ms, also beyond the end of the round. */
function lived(
  birth: number,
  life: number,
  ages: readonly number[],
  valueAt: (age: number) => number,
): Key[] {
  // A life that passes the end of the round goes on from its start. Born at 20000 with a life of
  // 16000, a thing has its key for age 0.999 at 35984 - 30000 = 5984.
  const keys = ages.map((age): Key => [(birth + age * life) % ROUND, valueAt(age), 'linear']);
  const ageAtEnd = (ROUND - birth) / life;
  // Such a life needs the same value at 0 and at ROUND, or it would jump when the round repeats.
  // In the example the age there is 10000 / 16000 = 0.625, so a way of 400 stands at 250 in both
  // keys. A life that ends within the round needs neither.
  if (ageAtEnd < 1) keys.push([0, valueAt(ageAtEnd), 'linear'], [ROUND, valueAt(ageAtEnd), 'linear']);
  // Wrapped keys were made last but belong first, so they are sorted by time before times are
  // rounded to whole ms and values to hundredths.
  return keys
    .sort(([one], [other]) => one - other)
    .map(([time, value, ease]) => [Math.round(time), Math.round(value * 100) / 100, ease]);
}

/**
 * Keys are joined by straight lines, so a swing needs several to look like a curve: sin(age * 9)
 * makes about 1.4 waves in a life. Steady movement needs only the two of ENDS. Both stop short of
 * 1, so even a life as long as the round would not put its last key on the time of its first.
 */
const STEPS = [0, 0.125, 0.25, 0.375, 0.5, 0.625, 0.75, 0.875, 0.999];
const ENDS = [0, 0.999];

/**
 * Gives each thing one bone, which carries place, size and movement, and one slot of the same
 * name, which carries the piece and its opacity. Bones and slots are filled while `things` is
 * built, so they are complete when the animation takes them.
 */
function air(flows: readonly Flow[]): ArmatureData {
  // Seeded by the number of flows alone, so a painting looks the same at every build. All things
  // draw from this one row in turn: another count, or another order of the calls below, changes
  // everything that comes after it.
  const random = randomFrom(flows.length * 31 + 7);
  const bones: Record<string, BoneKeys> = {};
  const slots: Record<string, SlotKeys> = {};
  const things = flows.flatMap((flow, index) =>
    Array.from({ length: flow.count }, (_, i) => {
      const { piece, from, way, size, turn = 0, swing = 0, strength = 1 } = flow;
      const [left, top, right, bottom] = from;
      // Flow and place in it make the name: the second thing of the first flow of mist is mist01.
      // Names must differ, since they are the keys of bones and slots; they do while a painting
      // has at most ten flows.
      const name = `${piece}${index}${i}`;
      // Each thing has an equal share of the round and is born in the first 70 percent of it, so
      // they come spread out but not in step. With a count of 3, the second is born between 10000
      // and 17000 ms. Births thus stay below ROUND, as `lived` needs.
      const birth = ((i + random() * 0.7) / flow.count) * ROUND;
      const life = flow.time * 1000 * (0.85 + random() * 0.15);
      const scale = size[0] + (size[1] - size[0]) * random();
      // Where in the wave the swing begins, so that things of one flow do not sway together.
      const beat = random() * 6;
      // Distances from the place where the thing begins. Between death and next birth the keys
      // lead it back there, unseen because its slot is clear then. A way or turn of 0 spreads to
      // nothing and writes no keys.
      bones[name] = {
        x: lived(birth, life, swing ? STEPS : ENDS, age => way[0] * age + Math.sin(age * 9 + beat) * swing),
        ...(way[1] && { y: lived(birth, life, ENDS, age => way[1] * age) }),
        ...(turn && { rotation: lived(birth, life, ENDS, age => turn * age) }),
      };
      // Fades in until a fifth of the life and out from four fifths. The function gives only 0 or
      // full strength, and the straight lines between keys make the fades.
      slots[name] = {
        alpha: lived(birth, life, [0, 0.2, 0.8, 0.999], age => (age > 0.1 && age < 0.9 ? strength : 0)),
      };
      // Flows count from the painting's upper left corner, the armature from its middle, hence
      // half the width and height less.
      return {
        name,
        piece,
        x: Math.round(left + (right - left) * random() - WIDTH / 2),
        y: Math.round(top + (bottom - top) * random() - HEIGHT / 2),
        scale: Math.round(scale * 100) / 100,
      };
    }),
  );
  // Slots rest at alpha 0, so a thing shows only through its keys.
  return {
    bones: things.map(({ name, x, y, scale }) => ({ name, x, y, scaleX: scale, scaleY: scale })),
    slots: things.map(({ name, piece }) => ({ name, bone: name, piece, alpha: 0 })),
    animations: { [ACTION.PLAY]: { duration: ROUND, bones, slots } },
  };
}

/**
 * One armature for each painting, all sharing one set of parts. Pieces that no flow here uses are
 * left out, since every part given goes into the sheet.
 */
const airs = (paintings: Record<string, readonly Flow[]>): Skeleton => {
  const used = new Set(Object.values(paintings).flatMap(flows => flows.map(({ piece }) => piece)));
  return {
    joints: Object.fromEntries(Object.entries(paintings).map(([name, flows]) => [AIR + name, air(flows)])),
    parts: Object.fromEntries(Object.entries(pieces).filter(([name]) => used.has(name as Flow['piece']))),
  };
};

/**
 * Two skeletons, so that each package has a sheet with only its own pieces. The second names no
 * package and falls to 'game' in `drawSkeleton`; moving a painting between `early` and `late`
 * moves its files too.
 */
export const skeletons: Skeleton[] = [{ ...airs(early), package: 'start' }, airs(late)];
