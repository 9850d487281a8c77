/** The deities who stand by the heroes, the light that calls them, and the halo behind figures on show. */
import { ArtConst } from '#data/const/ArtConst';
import type { AnimationData, ArmatureData } from '../../engine/motion/ArmatureData.ts';
import { fade } from '../draw/colour.ts';
import { across, apart, circle, outward, shape } from '../draw/paint.ts';
import { head, speaker } from '../figures/doll/figure.ts';
import type { Look } from '../figures/doll/Look.ts';
import { skeletonOf } from '../figures/doll/motions.ts';
import { dollParts } from '../figures/doll/parts.ts';
import type { Pictures } from '../Picture.ts';
import type { Part, Parts, Skeleton } from '../Skeleton.ts';
import { glow, petal, ring } from './light/light.ts';

/**
 * Builds jointed skeletons and still pictures from one table of looks. A look goes through the
 * doll helpers for bones, motions and parts; then a halo and a larger parent bone are added, and
 * the motions are rearranged into idle, entrance and strike. The calling light and the aura are
 * written out by hand and use the same halo drawing. Slots find their drawings by piece name, so
 * the names in joints and parts have to agree. The calling light reports hiding at 450 and
 * appearing at 850, both while its pillar stands at full alpha.
 */
const { ACTION, AURA, DEITY, DEITY_CALL, FIGURE, ICON, IMAGE, MOMENT, SPEAKER } = ArtConst;

/**
 * Makes a halo part in the given colour, drawn around its own middle so that the bone carrying it
 * can turn and scale it in place. The rays stay pale whatever the colour is.
 */
const halo = (colour: string): Part => ({
  room: [-112, -112, 112, 112],
  draw(brush) {
    glow(brush, 110, colour, 0.45);
    ring(brush, 88, 5, colour, 0.9);
    ring(brush, 74, 2, colour, 0.7);
    // Sixteen rays, 22.5 degrees apart, a broad one and a narrow one by turns. The pattern
    // therefore looks alike after 45 degrees, which is how far the aura turns it in one loop. The
    // rays start at 92, just outside the outer ring at 88.
    for (let ray = 0; ray < 16; ray++) {
      apart(brush, () => {
        brush.rotate((ray / 16) * Math.PI * 2);
        shape(brush, ray % 2 ? 'M-4 -92 L0 -102 L4 -92 Z' : 'M-6 -92 Q0 -114 6 -92 Z', fade('#fff3c0', 0.9));
      });
    }
  },
});

/**
 * The numbers become part of the names of skeletons and pictures below, so changing one changes
 * those names. The halo colour travels with the look but is read only for the halo part; the rest
 * shapes the doll.
 */
const deities: Record<number, Look & { halo: string }> = {
  1: {
    halo: '#ffcf4a',
    build: 'tall',
    stance: 'raised',
    cut: 'gown',
    face: 'long',
    offhand: 'gourd',
    hair: '#f0ead8',
    hairBack: 'blown',
    hairFront: 'bare',
    headdress: 'cap',
    beard: 'long',
    eyes: '#c98a1e',
    mark: '#e0503c',
    robe: '#f4e4b0',
    trim: '#d9a441',
    sash: '#b3322a',
    back: 'silkRing',
    weapon: 'fan',
    weaponColour: '#ffe9a0',
  },
  2: {
    halo: '#7fd0ff',
    woman: true,
    build: 'slender',
    stance: 'floating',
    hair: '#a8d8f0',
    hairBack: 'long',
    hairFront: 'parted',
    headdress: 'loops',
    eyes: '#2f8fd0',
    mood: 'gentle',
    mark: '#4cb8f0',
    robe: '#d8f0fa',
    trim: '#5fb4e0',
    sash: '#2f6fa8',
    cut: 'gown',
    back: 'silkRing',
    weapon: 'umbrella',
    weaponColour: '#5fc4f5',
  },
  3: {
    halo: '#ff8a4a',
    build: 'giant',
    stance: 'raised',
    snout: 'beak',
    skin: '#d9784a',
    gaze: 'glow',
    hair: '#c9401c',
    hairBack: 'wild',
    hairFront: 'none',
    headdress: 'crest',
    eyes: '#e0a020',
    mood: 'fierce',
    mark: '#ffcf4a',
    robe: '#8f2418',
    trim: '#f0b93a',
    sash: '#3a1c14',
    cut: 'bare',
    back: 'drums',
    weapon: 'hammer',
    weaponColour: '#ff9a4a',
  },
  4: {
    halo: '#8fe8b0',
    woman: true,
    build: 'slender',
    stance: 'cradle',
    hair: '#4f9a6a',
    hairBack: 'long',
    hairFront: 'fringe',
    headdress: 'phoenix',
    eyes: '#2f9a5a',
    mood: 'gentle',
    mark: '#7fc45a',
    robe: '#c8ecd0',
    trim: '#f2a0b8',
    sash: '#3f8f5a',
    cut: 'gown',
    back: 'greatWings',
    weapon: 'lute',
    weaponColour: '#8fe8b0',
  },
  5: {
    halo: '#b79aff',
    build: 'broad',
    stance: 'planted',
    face: 'square',
    hair: '#2a2040',
    hairBack: 'tail',
    hairFront: 'bare',
    headdress: 'plumes',
    eyes: '#8f5af0',
    mood: 'fierce',
    mark: '#d0b0ff',
    robe: '#3a2f6e',
    trim: '#d0b0ff',
    sash: '#e0b84a',
    cut: 'armour',
    back: 'banners',
    weapon: 'trident',
    weaponColour: '#c9b0ff',
  },
  6: {
    halo: '#f08ab8',
    woman: true,
    build: 'slender',
    stance: 'dance',
    hair: '#3a2030',
    hairBack: 'long',
    hairFront: 'swept',
    headdress: 'foxEars',
    eyes: '#d03a7a',
    mood: 'sly',
    mark: '#e0507a',
    robe: '#f4d0dc',
    trim: '#c9406a',
    sash: '#8a2a4a',
    cut: 'gown',
    back: 'nineTails',
    weapon: 'fan',
    weaponColour: '#f08ab8',
  },
};

/** A deity moves like a figure, half as large again, before a halo; its one moment is that of the blow. */
function deityJoints(look: Look): ArmatureData {
  // Supplies the bones, slots and motions that are extended below. They are copied by spreading
  // and not changed in place, so the doll's own data stays as it was.
  const doll = skeletonOf(look);
  // The cast takes it for granted that the doll has this motion. Without it, reading the duration
  // just below would fail.
  const idle = doll.animations[ACTION.IDLE] as AnimationData;
  // Lasts exactly as long as this look's idle motion, so the halo and the body start their next
  // round together. The linear pace keeps the turning even.
  const turning = {
    rotation: [
      [0, 0],
      [idle.duration, 22.5, 'linear'],
    ],
  } as const;
  const blow = doll.animations[ACTION.SKILL] as AnimationData;
  // Starts from the idle motion and replaces the tracks of the root as a whole, so these have to
  // follow the spread. The body comes down from 240 above and grows from 0.4 to full size by 700,
  // overshooting a little; the halo is full at 900 and turns until 1500. Other bones keep their
  // idle tracks, and the motion plays once.
  const enter: AnimationData = {
    ...idle,
    duration: 1500,
    times: 1,
    bones: {
      ...idle.bones,
      root: {
        y: [
          [0, -240],
          [700, 0, 'quadOut'],
        ],
        scaleX: [
          [0, 0.4],
          [700, 1, 'backOut'],
        ],
        scaleY: [
          [0, 0.4],
          [700, 1, 'backOut'],
        ],
      },
      halo: {
        rotation: [
          [0, -90],
          [1500, 0, 'quadOut'],
        ],
        scaleX: [
          [0, 0],
          [900, 1, 'backOut'],
        ],
        scaleY: [
          [0, 0],
          [900, 1, 'backOut'],
        ],
      },
    },
  };
  // Only doll bones without a parent are hung on the new bone; the others follow through their own
  // parents, so the scale of 1.5 reaches the whole body once. It also applies to the halo, whose
  // -136 becomes -204. The halo's slot comes first to lie behind the doll. In the strike the event
  // list replaces any the doll's motion brought along, leaving the one hit at 530.
  return {
    bones: [
      { name: 'deity', scaleX: 1.5, scaleY: 1.5 },
      { name: 'halo', parent: 'deity', y: -136 },
      ...doll.bones.map(bone => (bone.parent ? bone : { ...bone, parent: 'deity' })),
    ],
    slots: [{ name: 'halo', bone: 'halo', piece: 'halo' }, ...doll.slots],
    animations: {
      [ACTION.IDLE]: { ...idle, bones: { ...idle.bones, halo: turning } },
      [ACTION.ENTER]: enter,
      [ACTION.STRIKE]: { ...blow, events: [[530, MOMENT.HIT]] },
    },
  };
}

/**
 * The halo is added last and under the piece name its slot asks for. The colour comes from the
 * same look.
 */
const deityParts = (look: Look & { halo: string }): Parts => ({ ...dollParts(look), halo: halo(look.halo) });

/** A pillar of light, no larger than a fighter's own place: he fades into it, and the deity steps out. */
const call: Skeleton = {
  joints: {
    [DEITY_CALL]: {
      bones: [
        { name: 'ground', scaleY: 0.3, y: 100 },
        { name: 'pillar', y: 100 },
        { name: 'ring', parent: 'ground' },
      ],
      slots: [
        { name: 'ring', bone: 'ring', piece: 'halo', alpha: 0, blend: 'add' },
        { name: 'pillar', bone: 'pillar', piece: 'pillar', alpha: 0, blend: 'add' },
      ],
      animations: {
        [ACTION.PLAY]: {
          duration: 1300,
          times: 1,
          bones: {
            ring: {
              rotation: [
                [0, 0],
                [1300, 240],
              ],
              scaleX: [
                [0, 0.2],
                [400, 0.75, 'backOut'],
              ],
              scaleY: [
                [0, 0.2],
                [400, 0.75, 'backOut'],
              ],
            },
            pillar: {
              scaleX: [
                [0, 0.3],
                [350, 1, 'quadOut'],
                [900, 1.1],
                [1300, 0.1, 'quadIn'],
              ],
            },
          },
          slots: {
            ring: {
              alpha: [
                [0, 0],
                [200, 1],
                [1000, 1],
                [1300, 0],
              ],
            },
            pillar: {
              alpha: [
                [0, 0.4],
                [150, 1],
                [1000, 1],
                [1300, 0],
              ],
            },
          },
          events: [
            [450, MOMENT.HIDE],
            [850, MOMENT.APPEAR],
          ],
        },
      },
    },
  },
  parts: {
    halo: halo('#ffcf4a'),
    pillar: {
      room: [-66, -280, 66, 10],
      draw(brush) {
        // Several, each higher than the one before, so that the light ends softly above the head.
        for (const height of [150, 180, 210, 240, 270]) {
          // Half-clear layers add up where they overlap. At 140 above the ground all five lie on
          // each other, at 200 three, at 260 only the tallest. The sides run out to zero alpha, so
          // no upright edge shows.
          shape(
            brush,
            `M-60 4 L-50 ${-height} H50 L60 4 Q0 20 -60 4 Z`,
            across(brush, -60, 60, '#ffd24a00', '#ffe27a40', '#ffffff80', '#ffe27a40', '#ffd24a00'),
          );
        }
      },
    },
  },
};

/**
 * Eight single numbers and the run from 55001 to 55024. A figure gets an aura only if it is
 * listed, and the skeletons differ in name alone. In their loop of 6000 the petals start 700 apart
 * and take 3600; the last one is done at 5700, so none is cut off when the loop begins again.
 */
const shown = [
  52011,
  52021,
  52031,
  52041,
  52111,
  52121,
  52131,
  52141,
  ...Array.from({ length: 24 }, (_, index) => 55001 + index),
];

/** Behind the figures of players and legends when they are shown off at twice their size. */
const aura: Skeleton = {
  joints: Object.fromEntries(
    shown.map((id): [string, ArmatureData] => [
      FIGURE + id + AURA,
      {
        bones: [
          { name: 'light', y: -230, scaleX: 2.3, scaleY: 2.3 },
          { name: 'halo', y: -250, scaleX: 1.9, scaleY: 1.9 },
          ...[-170, -60, 80, 180].map((x, index) => ({ name: `petal${index}`, x, y: -40 })),
        ],
        slots: [
          { name: 'light', bone: 'light', piece: 'light' },
          { name: 'halo', bone: 'halo', piece: 'halo', alpha: 0.7 },
          ...[0, 1, 2, 3].map(index => ({
            name: `petal${index}`,
            bone: `petal${index}`,
            piece: 'petal',
            alpha: 0,
          })),
        ],
        animations: {
          [ACTION.STAND]: {
            duration: 6000,
            bones: {
              halo: {
                rotation: [
                  [0, 0],
                  [6000, 45, 'linear'],
                ],
              },
              light: {
                scaleX: [
                  [0, 1],
                  [3000, 1.06],
                  [6000, 1],
                ],
                scaleY: [
                  [0, 1],
                  [3000, 1.06],
                  [6000, 1],
                ],
              },
              ...Object.fromEntries(
                [0, 1, 2, 3].map(index => [
                  `petal${index}`,
                  {
                    x: [
                      [index * 700, 0],
                      [index * 700 + 3600, index % 2 ? -50 : 50],
                    ],
                    y: [
                      [index * 700, 0],
                      [index * 700 + 3600, -360, 'linear'],
                    ],
                    rotation: [
                      [index * 700, 0],
                      [index * 700 + 3600, 400, 'linear'],
                    ],
                  },
                ]),
              ),
            },
            slots: Object.fromEntries(
              [0, 1, 2, 3].map(index => [
                `petal${index}`,
                {
                  alpha: [
                    [index * 700, 0],
                    [index * 700 + 500, 0.9],
                    [index * 700 + 2800, 0.9],
                    [index * 700 + 3600, 0],
                  ],
                },
              ]),
            ),
          },
        },
      },
    ]),
  ),
  parts: {
    light: {
      room: [-110, -110, 110, 110],
      // Circle and shading share the radius of 108, and the colour has run out to nothing there,
      // so the light has no visible rim even when its bone enlarges it 2.3 times.
      draw: brush =>
        shape(
          brush,
          circle(0, 0, 108),
          outward(brush, 0, 0, 108, '#fff3c0aa', [0.5, '#ffd97a44'], '#ffd97a00'),
        ),
    },
    halo: halo('#ffcf4a'),
    petal: { room: [-14, -14, 14, 14], draw: brush => petal(brush, 12, '#f5b0c4') },
  },
};

/**
 * One entry per deity, with its own parts: the piece name for the halo is the same for them all,
 * so a shared set of parts could hold only one colour. The calling light and the aura follow as
 * single entries, the latter with many joints over one set of parts.
 */
export const skeletons: Skeleton[] = [
  ...Object.entries(deities).map(([id, look]) => ({
    joints: { [DEITY + id]: deityJoints(look) },
    parts: deityParts(look),
  })),
  call,
  aura,
];

/**
 * Two pictures per deity, a head and a speaker, from the same look as the skeleton, so a change in
 * the table reaches all of them. Flattening by one level leaves the pairs of name and picture that
 * the object is built from.
 */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(deities).flatMap(([id, look]) => [
    [ICON + DEITY + id + IMAGE, head(look)],
    [SPEAKER + DEITY + id + IMAGE, speaker(look)],
  ]),
);
