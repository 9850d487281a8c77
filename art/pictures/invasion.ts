/** The invasion from other worlds: emblems of the four centres, their cores, and the ground on which those are kept. */
import { darken, fade, lighten, mix } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { type HallColours, hall, island, tree } from '../draw/halls.ts';
import { realmPainter } from '../draw/land/realm.ts';
import { crag, leafyTree, shadow, stone } from '../draw/land/trees.ts';
import { beams, mountains, sky } from '../draw/landscape.ts';
import { apart, blurred, circle, downward, glowing, outward, shadowed, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { flag, gate, ice } from '../places/scenery/landmarks.ts';

/** By the icons of the centres. */
const CENTRES: Readonly<Record<string, readonly [colour: string, sign: GlyphName]>> = {
  dragon_soul: ['#2f9a86', 'dragon-head'],
  tiger_soul: ['#7f8fc0', 'tiger-head'],
  eagle_soul: ['#d0502c', 'eagle-head'],
  turtle_soul: ['#3a6fb8', 'sea-turtle'],
};

// ---- emblems

const SIDE = 200;

/** Rays of gold around a jewel with the beast's sign. */
const centre = ([colour, sign]: (typeof CENTRES)[string]): Picture => ({
  width: SIDE,
  height: SIDE,
  draw(brush) {
    const middle = SIDE / 2;
    // A halo that fades to nothing at 99, just inside the edge of the picture, so no cut shows.
    shape(
      brush,
      circle(middle, middle, 99),
      outward(brush, middle, middle, 99, fade(colour, 0.75), fade(colour, 0)),
    );
    const gold = downward(brush, 10, 190, '#fff0b8', '#d9a441', '#7a4c16');
    shadowed(brush, '#000000aa', 8, 4, () => {
      // Eight rays stand 45 degrees apart. Even ones are gold and reach 94, odd ones take the
      // lightened colour and reach 84. Each is turned from the same start; if the turns added up,
      // the angles would no longer fit.
      for (let ray = 0; ray < 8; ray++)
        apart(brush, () => {
          brush.translate(middle, middle);
          brush.rotate((ray * Math.PI) / 4);
          const far = ray % 2 ? 84 : 94;
          shape(
            brush,
            `M-17 -58 Q-7 -76 0 ${-far} Q7 -76 17 -58 Z`,
            ray % 2 ? lighten(colour, 0.35) : gold,
            '#2a1a0e',
            3,
          );
        });
      // Covers the feet of the rays, which begin about 60 from the middle, so it has to follow
      // them.
      shape(brush, circle(middle, middle, 70), gold, '#2a1a0e', 4);
    });
    const deep = [lighten(colour, 0.4), colour, darken(colour, 0.65)] as const;
    // The centre of the light lies up and to the left of the middle, which makes the disc look
    // like a domed jewel.
    shape(
      brush,
      circle(middle, middle, 59),
      outward(brush, middle - 14, middle - 22, 84, ...deep),
      '#2a1a0e',
      3,
    );
    shape(brush, circle(middle, middle, 53), null, '#ffe9a8aa', 1.6);
    emblem(brush, sign, '#fff4d4', middle, middle, 82);
  },
});

// ---- lands

/** As a card shows it, whose emblem hangs in its sky and whose light letters stand on its foot. */
const LAND = { width: 306, height: 428 } as const;

const land = ([colour]: (typeof CENTRES)[string], seed: number): Picture => ({
  ...LAND,
  painting: true,
  draw(brush) {
    const { width, height } = LAND;
    // Serves as the last colour of the sky and as the mist of the far mountains, so that those
    // fade into the same tone.
    const warm = mix(colour, '#ffd890', 0.45);
    sky(brush, width, height, darken(colour, 0.55), darken(colour, 0.15), warm);
    beams(brush, width / 2, 116, 300, lighten(colour, 0.6), { strength: 0.45, count: 14 });
    mountains(brush, {
      seed,
      foot: 330,
      height: 170,
      spread: 120,
      ink: darken(colour, 0.35),
      mist: warm,
      width,
    });
    // The nearer range is darker and stands lower, over the first. Its seed differs by 5, so the
    // two ridges do not repeat each other.
    mountains(brush, {
      seed: seed + 5,
      foot: 410,
      height: 130,
      spread: 150,
      ink: darken(colour, 0.66),
      mist: darken(colour, 0.3),
      width,
      valley: 0.5,
    });
    // Darkens the foot for the letters. The shade starts at 190 and passes its middle stop at 190
    // + 0.4 * 238, about 285; above 190 the first colour, which is fully transparent, changes
    // nothing.
    shape(
      brush,
      `M0 0 H${width} V${height} H0 Z`,
      downward(brush, 190, height, '#0a101400', [0.4, '#0a101466'], '#0a1014aa'),
    );
  },
});

// ---- cores

const [CORE_WIDTH, CORE_HEIGHT] = [200, 250];

/** A tall crystal in which the beast sleeps, over a rock that floats with it. */
const core = ([colour, sign]: (typeof CENTRES)[string]): Picture => ({
  width: CORE_WIDTH,
  height: CORE_HEIGHT,
  draw(brush) {
    const middle = CORE_WIDTH / 2;
    const light = lighten(colour, 0.6);
    shape(brush, circle(middle, 104, 98), outward(brush, middle, 104, 98, fade(light, 0.6), fade(colour, 0)));
    // The island is drawn around an origin of its own. The shapes after it count from the corner
    // of the picture again, so this shift must not last.
    apart(brush, () => {
      brush.translate(middle, 196);
      island(brush, 66, 44, '#8fa0b8', '#4a4a70', 31);
    });
    // Offset from the middle, height, and lean of the tip. The first splinter stands on 45 to 63
    // at height 198 and ends in a tip at 44, 154. All four come before the crystal, which covers
    // their inner parts.
    for (const [x, tall, lean] of [
      [-46, 44, -10],
      [44, 52, 10],
      [-26, 30, -4],
      [28, 30, 6],
    ] as const)
      shape(
        brush,
        `M${middle + x - 9} 198 L${middle + x + lean} ${198 - tall} L${middle + x + 9} 198 Z`,
        downward(brush, 198 - tall, 198, light, darken(colour, 0.3)),
        darken(colour, 0.6),
        2,
      );
    // The outline is mirrored around 100, and the facets below reuse its corners, so a corner that
    // moves here has to move there too.
    const crystal = `M${middle} 12 L152 62 L146 146 L${middle} 186 L54 146 L48 62 Z`;
    glowing(brush, light, 20, () =>
      shape(
        brush,
        crystal,
        downward(brush, 12, 186, '#ffffff', [0.25, light], colour, darken(colour, 0.5)),
        darken(colour, 0.7),
        4,
      ),
    );
    // Facets.
    shape(brush, `M${middle} 12 L76 66 L80 142 L${middle} 186 L54 146 L48 62 Z`, '#ffffff2a');
    // The dark side, against the pale one on the left: together they make the flat outline look
    // cut, with light from the left.
    shape(
      brush,
      `M${middle} 12 L124 66 L120 142 L${middle} 186 L146 146 L152 62 Z`,
      fade(darken(colour, 0.5), 0.28),
    );
    // Lines without a filling along the borders of the facets, drawn after both sides so that
    // neither tints them.
    shape(
      brush,
      `M48 62 L76 66 L124 66 L152 62 M76 66 L80 142 L${middle} 186 M124 66 L120 142 L${middle} 186`,
      null,
      '#ffffff88',
      2,
    );
    emblem(brush, sign, '#fff8e0', middle, 106, 66);
  },
});

// ---- the own plane

const HALL: HallColours = {
  tiles: '#3a6fa0',
  metal: '#f4d58a',
  pillars: '#a8442f',
  walls: '#f4ead0',
  light: '#ffe9a0',
};

const ownPlane: Picture = {
  width: 420,
  height: 330,
  draw(brush) {
    shape(brush, circle(210, 150, 160), outward(brush, 210, 150, 160, '#a8d4ff66', '#a8d4ff00'));
    // Hall and trees are placed from the island's centre, 210, 196, so they move with it. They
    // follow the island because they stand on it.
    apart(brush, () => {
      brush.translate(210, 196);
      island(brush, 180, 118, '#8fc0a0', '#5a5f8a', 7);
      hall(brush, 8, { half: 66, storeys: 2 }, HALL);
      tree(brush, -118, 8, 1.3, '#f0b8c8');
      tree(brush, -84, 18, 0.9, '#f4d08a');
      tree(brush, 118, 10, 1.25, '#7fc08a');
    });
  },
};

// ---- where the cores are kept

const [WIDTH, HEIGHT] = [1450, 1680];
/** Their places on the map, by which the skin puts them. */
const PLACES = [
  [450, 900],
  [1060, 760],
  [420, 480],
  [1040, 1290],
] as const;
/**
 * The shade under the leafy trees, dark blue rather than black to suit the cold ground.
 */
const NIGHT = fade('#060a1c', 0.75);

/**
 * The fixed seed lets the ground come out alike at each drawing, which matters as the cores have
 * fixed places on it. Crags and leafy trees take a seed of their own and can differ; ice, flags,
 * gates and stones ignore it.
 */
const realm = realmPainter({
  ground: ['#7f94b8', '#2a3560'],
  mist: '#b8d0ff',
  stream: '#4ab8e0',
  shine: '#d8f6ff',
  road: '#9fb0cc',
  blade: '#8fc8e8',
  flower: '#ffe0a0',
  seed: 6067,
  landmarks: [
    { count: 46, width: 300, height: 300, draw: brush => ice(brush, 0, 0, 0.42, '#6a9ad8') },
    { count: 90, width: 170, height: 190, draw: (brush, seed) => crag(brush, '#3f4f80', '#c8dcff', seed) },
    { count: 30, width: 150, height: 240, draw: brush => flag(brush, 0, 0, 0.7, '#3a5fa8') },
    { count: 10, width: 420, height: 330, draw: brush => gate(brush, 0, 0, 1.1, '#4a5f92', '#ffe9a8') },
    {
      count: 60,
      width: 130,
      height: 150,
      draw(brush, seed) {
        // The shadow goes first, so that the trunk stands on it.
        shadow(brush, 70, NIGHT);
        leafyTree(brush, '#3a3050', '#8a8ad0', seed, true);
      },
    },
    { count: 80, width: 64, height: 40, draw: brush => stone(brush, '#6a7aa0') },
  ],
});

/** A round terrace with a ring of runes. */
function terrace(brush: Brush, x: number, y: number): void {
  apart(brush, () => {
    brush.translate(x, y);
    // Squeezes circles into ellipses, as if seen at a slant: the radius 190 stays 190 sideways and
    // becomes 83.6 up and down. It follows the shift, which would otherwise be squeezed as well
    // and put the terrace too high.
    brush.scale(1, 0.44);
    // Lies 14 lower, about 6 after the squeezing, and shows below the disc as its thickness.
    shape(brush, circle(0, 14, 196), '#0c1230cc');
    shape(brush, circle(0, 0, 190), outward(brush, 0, 0, 190, '#c8d8f4', '#7f92bc', '#46568a'), '#1a2348', 8);
    shape(brush, circle(0, 0, 168), null, '#f4d58a', 7);
    glowing(brush, '#7ae0ff', 16, () => {
      shape(brush, circle(0, 0, 140), null, '#d8f8ff', 5);
      shape(brush, circle(0, 0, 84), null, '#d8f8ff', 5);
      // Twelve runes, 30 degrees apart, run from 92 to 132 and so keep 8 clear of the rings at 84
      // and 140. Every third one, on the axes, is 4 wide and the others 10.
      for (let ray = 0; ray < 12; ray++) {
        const angle = (ray * Math.PI) / 6;
        const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
        shape(
          brush,
          `M${cos * 92} ${sin * 92} L${cos * 132} ${sin * 132}`,
          null,
          '#d8f8ff',
          ray % 3 ? 4 : 10,
        );
      }
    });
  });
}

const ground: Picture = {
  width: WIDTH,
  height: HEIGHT,
  painting: true,
  draw(brush) {
    // The call gives back a painter, which gets the brush at once. It must come first, since the
    // shades and terraces lie on the land.
    realm(1200, 1100, HEIGHT, HEIGHT)(brush);
    blurred(brush, 50, soft => {
      soft.fillStyle = '#101a40aa';
      for (const [x, y] of PLACES) {
        // A fresh path for each place; otherwise the earlier ellipses would be filled again and
        // grow darker. The end angle 7 is more than a full turn of about 6.28, so the ellipse
        // closes.
        soft.beginPath();
        soft.ellipse(x, y, 240, 110, 0, 0, 7);
        soft.fill();
      }
    });
    // A second loop, after all the shades, so that no shade falls on a terrace.
    for (const [x, y] of PLACES) terrace(brush, x, y);
    // The two middle colours are fully transparent, so the map stays clear there while its top
    // darkens more than its foot.
    brush.fillStyle = downward(brush, 0, HEIGHT, '#0a1034cc', '#0a103400', '#0a103400', '#0a103477');
    brush.fillRect(0, 0, WIDTH, HEIGHT);
  },
};

export const pictures: Pictures = {
  bg_cores_png: ground,
  my_plane_png: ownPlane,
  ...Object.fromEntries(
    Object.entries(CENTRES).flatMap(([icon, look], i): [string, Picture][] => [
      [`centre_${icon}_png`, centre(look)],
      [`core_${icon}_png`, core(look)],
      [`land_${icon}_png`, land(look, 20 + 10 * i)],
    ]),
  ),
};
