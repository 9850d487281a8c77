/**
 * Great skills that fill the screen: a sign opens on the ground, the power of the skill comes down on it, and the screen
 * shakes with each blow. Their place is the middle of the side that is struck.
 */
import { ArtConst } from '#data/const/ArtConst';
import type {
  ArmatureData,
  BoneData,
  BoneKeys,
  Key,
  SlotData,
  SlotKeys,
} from '../../engine/motion/ArmatureData.ts';
import { fade, lighten } from '../draw/colour.ts';
import { type GlyphName, glyph } from '../draw/glyph.ts';
import { apart, circle, downward, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush } from '../Picture.ts';
import type { Part, Skeleton } from '../Skeleton.ts';
import { flame, glow, ring, shard, star } from './light/light.ts';

const { ACTION, MOMENT, SCENE } = ArtConst;

/**
 * What sets one skill apart from another. The timing and the places of the blows are the same for
 * all and come from jointsOf.
 */
interface Power {
  colour: string;
  dark: string;
  sign: GlyphName;
  /** What falls: drawn pointing down, about 150 points long, with its tip on the joint. */
  fall(brush: Brush): void;
}

/**
 * The tail behind a falling thing: clear at its far end and white at the tip, which lies on the
 * joint. It is widest a little above the tip, at 64 for a width of 40.
 */
const streak = (brush: Brush, colour: string, width: number, length: number) =>
  shape(
    brush,
    `M0 0 L${-width} ${-width * 1.6} L0 ${-length} L${width} ${-width * 1.6} Z`,
    downward(brush, -length, 0, fade(colour, 0), [0.6, fade(colour, 0.8)], '#ffffff'),
  );

const powers: Record<string, Power> = {
  fire: {
    colour: '#ff7a2a',
    dark: '#3a0c06',
    sign: 'burning-meteor',
    // The streak is drawn first, so the burning ball covers its lower part.
    fall(brush) {
      streak(brush, '#ff8a2a', 40, 170);
      apart(brush, () => {
        brush.translate(0, -30);
        glow(brush, 46, '#ff9a3a', 1);
        shape(
          brush,
          circle(0, 0, 24),
          outward(brush, 6, 6, 30, '#fff3c0', '#ff9a3a', '#8f2410'),
          '#5f140a',
          2,
        );
        flame(brush, 20, '#ffb04a');
      });
    },
  },
  ice: {
    colour: '#7fd0ff',
    dark: '#081e3a',
    sign: 'snowflake-2',
    fall(brush) {
      streak(brush, '#a8e2ff', 26, 160);
      shape(
        brush,
        'M0 4 L-20 -60 L-8 -120 L4 -136 L18 -70 Z',
        downward(brush, -136, 4, '#ffffff', '#8fd4f5', '#3f94d0'),
        '#e8faff',
        2.4,
      );
      shape(brush, 'M-2 -130 L-4 -60 L0 0 M-4 -60 L-18 -62', null, '#ffffffaa', 1.8);
    },
  },
  thunder: {
    colour: '#b79aff',
    dark: '#1a1040',
    sign: 'lightning-storm',
    fall(brush) {
      const path = 'M0 0 L16 -34 L-6 -44 L20 -88 L-8 -96 L18 -150 L-30 -84 L-6 -78 L-30 -36 L-10 -30 Z';
      glow(brush, 40, '#b79aff', 0.9);
      shape(brush, path, downward(brush, -150, 0, '#d8c8ff', '#ffffff'), '#8f6af0', 3);
    },
  },
  sword: {
    colour: '#ffd97a',
    dark: '#2a1c08',
    sign: 'sword-array',
    fall(brush) {
      streak(brush, '#ffe9a0', 22, 190);
      shape(
        brush,
        'M0 6 L-9 -16 L-8 -104 H8 L9 -16 Z',
        downward(brush, -104, 6, '#c9a84a', '#fff6d0', '#ffffff'),
        '#7a5210',
        2.4,
      );
      shape(
        brush,
        'M-22 -104 Q0 -96 22 -104 L20 -112 Q0 -106 -20 -112 Z M-4 -112 H4 V-140 H-4 Z',
        '#e6b045',
        '#5f3a10',
        2,
      );
    },
  },
  dark: {
    colour: '#b060f0',
    dark: '#12061e',
    sign: 'burning-skull',
    fall(brush) {
      streak(brush, '#9a4ae0', 36, 170);
      apart(brush, () => {
        brush.translate(0, -34);
        glow(brush, 48, '#a85af0', 0.9);
        glyph(brush, 'ghost', 0, 0, 64, downward(brush, 0, 512, '#f0dcff', '#a060e0'));
      });
    },
  },
  wind: {
    colour: '#6fe0b4',
    dark: '#06261f',
    sign: 'whirlwind',
    // Six rings in place of a streak, from a radius of 12 near the ground to 57 at 130 above it.
    // The sine shifts them a little sideways, which makes the funnel crooked.
    fall(brush) {
      for (let turn = 0; turn < 6; turn++) {
        apart(brush, () => {
          brush.translate(Math.sin(turn * 1.7) * 6, -10 - turn * 24);
          ring(brush, 12 + turn * 9, 4, '#7fe8c0', 0.85, 0.3);
        });
      }
    },
  },
};

/** Half the width and height that the darkness covers, so that it reaches the far edge of any screen. */
const VEIL = 1300;
/** The veil is drawn small: it is one soft colour. */
const VEIL_PART = 40;

/** Where and when the blows land. */
const BLOWS = [
  [-90, -40, 620],
  [70, 40, 780],
  [-20, -110, 940],
  [110, -90, 1080],
  [0, 0, 1260],
] as const;
/**
 * The last blow lands at 1260 and its blast is gone at 1520, so there is time left for the sign
 * and the veil to fade. A later blow needs a greater length.
 */
const LENGTH = 1750;

/**
 * The four keys are the pieces that the slots in jointsOf ask for. One `fall` and one `blast`
 * serve all five blows.
 */
function partsOf({ colour, dark, sign, fall }: Power): Record<string, Part> {
  return {
    veil: {
      room: [-VEIL_PART, -VEIL_PART, VEIL_PART, VEIL_PART],
      // A square of 40 to each side; the bone of the veil enlarges it 32.5 times to reach 1300.
      draw: brush =>
        shape(
          brush,
          `M${-VEIL_PART} ${-VEIL_PART} H${VEIL_PART} V${VEIL_PART} H${-VEIL_PART} Z`,
          fade(dark, 0.82),
        ),
    },
    circle: {
      room: [-180, -180, 180, 180],
      draw(brush) {
        glow(brush, 178, colour, 0.4);
        for (const [radius, width] of [
          [166, 5],
          [150, 2],
          [96, 3],
        ] as const) {
          ring(brush, radius, width, colour, 0.95);
        }
        // The length of the sign's name is the seed, so each sign keeps its pattern. Two names of
        // equal length, such as `snowflake-2` and `sword-array`, get the same one.
        const random = randomFrom(sign.length);
        for (let mark = 0; mark < 24; mark++) {
          apart(brush, () => {
            brush.rotate((mark / 24) * Math.PI * 2);
            brush.translate(0, -123);
            // Three bars in a mark, each whole or broken with an even chance.
            const bars = [0, 1, 2].map(row =>
              random() < 0.5 ? `M-9 ${row * 8 - 8} H9` : `M-9 ${row * 8 - 8} H-2 M2 ${row * 8 - 8} H9`,
            );
            // Only every third of the 24 places is painted, which gives eight marks, 45 degrees
            // apart. The numbers are drawn for the skipped places too, so moving the bars inside
            // this condition would change the pattern.
            if (mark % 3 === 0) shape(brush, bars.join(' '), null, lighten(colour, 0.6), 3.4);
          });
        }
        glyph(brush, sign, 0, 0, 128, fade(lighten(colour, 0.5), 0.95));
      },
    },
    fall: { room: [-62, -196, 62, 12], draw: fall },
    blast: {
      room: [-150, -150, 150, 150],
      draw(brush) {
        glow(brush, 148, colour, 0.95);
        star(brush, 140, 14, 0.1, 0.9, '#ffffff');
        for (let piece = 0; piece < 10; piece++) {
          apart(brush, () => {
            // Ten steps of 0.63 make almost exactly a full circle, so the shards stand evenly
            // around the blast.
            brush.rotate(piece * 0.63);
            brush.translate(100, 0);
            shard(brush, 9, lighten(colour, 0.3));
          });
        }
      },
    },
  };
}

/**
 * It needs nothing from the power: all skills share this course, and their parts fill in the look.
 */
function jointsOf(): ArmatureData {
  const bones: BoneData[] = [
    { name: 'veil', scaleX: VEIL / VEIL_PART, scaleY: VEIL / VEIL_PART },
    // The sign lies on the ground, so what turns within it is pressed flat.
    { name: 'ground', scaleY: 0.42 },
    { name: 'circle', parent: 'ground' },
  ];
  // All slots begin at alpha 0, because their keys may start late. The first fall, for example,
  // has its first key only at 380.
  const slots: SlotData[] = [
    { name: 'veil', bone: 'veil', piece: 'veil', alpha: 0 },
    { name: 'circle', bone: 'circle', piece: 'circle', alpha: 0, blend: 'add' },
  ];
  // The sign turns 200 degrees over the whole scene. It springs open by 480, before the first blow
  // lands at 620, and widens again as it fades.
  const moves: Record<string, BoneKeys> = {
    circle: {
      rotation: [
        [0, 0],
        [LENGTH, 200, 'linear'],
      ],
      scaleX: [
        [120, 0.2],
        [480, 1.25, 'backOut'],
        [1400, 1.25],
        [LENGTH, 1.5],
      ],
      scaleY: [
        [120, 0.2],
        [480, 1.25, 'backOut'],
        [1400, 1.25],
        [LENGTH, 1.5],
      ],
    },
  };
  const looks: Record<string, SlotKeys> = {
    veil: {
      alpha: [
        [0, 0],
        [220, 1],
        [1450, 1],
        [LENGTH, 0],
      ],
    },
    circle: {
      alpha: [
        [120, 0],
        [300, 1],
        [1400, 1],
        [1650, 0],
      ],
    },
  };
  BLOWS.forEach(([x, y, land], index) => {
    // The last blow, in the very middle, is 1.7 times as large as the others. It goes by place in
    // the list, so the heaviest blow must stay at the end of BLOWS.
    const large = index === BLOWS.length - 1 ? 1.7 : 1;
    // A blast starts 20 before the landing and spreads until 200 after it, quickly at first.
    const pulse = (from: number, to: number): Key[] => [
      [land - 20, from],
      [land + 200, to, 'quadOut'],
    ];
    // The tilt of 14 degrees matches the path: coming from 190 to the right and 760 above, a thing
    // falls at just that angle, so its tail points back along its way. Change the two together.
    bones.push(
      { name: `fall${index}`, x, y, rotation: 14, scaleX: large, scaleY: large },
      { name: `blast${index}`, x, y },
    );
    slots.push(
      { name: `fall${index}`, bone: `fall${index}`, piece: 'fall', alpha: 0 },
      { name: `blast${index}`, bone: `blast${index}`, piece: 'blast', alpha: 0, blend: 'add' },
    );
    // The keys are offsets from the place of the bone, so 0 means on target. The fall takes 240
    // and gains speed until it lands.
    moves[`fall${index}`] = {
      x: [
        [land - 240, 190],
        [land, 0, 'quadIn'],
      ],
      y: [
        [land - 240, -760],
        [land, 0, 'quadIn'],
      ],
    };
    // It is still visible for 60 after landing, while the blast already begins 20 before, so there
    // is no gap between the two.
    looks[`fall${index}`] = {
      alpha: [
        [land - 240, 0],
        [land - 200, 1],
        [land, 1],
        [land + 60, 0],
      ],
    };
    moves[`blast${index}`] = {
      scaleX: pulse(0.3 * large, 1.15 * large),
      scaleY: pulse(0.3 * large, 1.15 * large),
    };
    looks[`blast${index}`] = {
      alpha: [
        [land - 20, 0],
        [land + 20, 1],
        [land + 260, 0],
      ],
    };
  });
  // The shakes take their times from BLOWS, so they follow when a blow is moved. The end is told
  // at 1600, which is 150 before the animation runs out, and must stay the last event.
  return {
    bones,
    slots,
    animations: {
      [ACTION.PLAY]: {
        duration: LENGTH,
        times: 1,
        bones: moves,
        slots: looks,
        events: [...BLOWS.map(([, , land]) => [land, MOMENT.SHAKE] as const), [1600, MOMENT.END]],
      },
    },
  };
}

/**
 * The key in `powers` becomes the end of the skeleton's name, so `fire` is found under SCENE
 * followed by `fire`.
 */
export const skeletons: Skeleton[] = Object.entries(powers).map(([name, power]) => ({
  joints: { [SCENE + name]: jointsOf() },
  parts: partsOf(power),
}));
