/** The three world maps, each in four pieces, and the small ones that show where one is. */
import { darken, fade, lighten, mix } from '../draw/colour.ts';
import { type Landmark, REALM_SIDE, type Realm, realmPainter } from '../draw/land/realm.ts';
import { bamboo, crag, leafyTree, puff, shadow, stone } from '../draw/land/trees.ts';
import { pagoda, pavilion, pine } from '../draw/landscape.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { blossom, bones, flag, gate, ice, moonGate, volcano } from './scenery/landmarks.ts';

/**
 * Makes a landmark whose shadow and figure are drawn together at one spot. `count`, `width` and
 * `height` pass through unchanged for the realm painter, and the `seed` goes on to `draw`, so
 * copies of one landmark can differ: in map 1002 a seed divisible by 3 gives a pink leafy tree,
 * the others green ones.
 */
const standing = (
  count: number,
  width: number,
  height: number,
  shade: string,
  draw: (brush: Brush, seed: number) => void,
): Landmark => ({
  count,
  width,
  height,
  draw(brush, seed) {
    // The shadow comes first because later strokes cover earlier ones; drawn second, it would lie
    // over the foot of the figure. Its size follows the landmark: a gate 420 wide passes 231.
    shadow(brush, width * 0.55, shade);
    draw(brush, seed);
  },
});

/**
 * Shadow shade for map 1001. The puffs there pass a white faded with 0 in its place.
 */
const heaven = fade('#3a5a7a', 0.55);
const forest = fade('#0c2014', 0.7);
const abyss = fade('#0c0408', 0.8);

/** Keyed by map. */
const realms: Readonly<Record<number, Realm>> = {
  1001: {
    ground: ['#e9edd8', '#a9c2c4'],
    mist: '#ffffff',
    stream: '#7fb4d4',
    shine: '#ffffff',
    road: '#f0dfb0',
    blade: '#cfe0c4',
    flower: '#ffd9a0',
    seed: 1009,
    landmarks: [
      standing(6, 420, 330, heaven, brush => gate(brush, 0, 0, 1.35, '#5a7f92', '#ffe9a8')),
      standing(10, 240, 300, heaven, brush => pagoda(brush, 0, 0, 2.5, '#4a7184', '#ffe9a8', 5)),
      standing(12, 300, 200, heaven, brush => pavilion(brush, 0, 0, 2.3, '#5a8090', '#fff0b8')),
      standing(16, 290, 300, heaven, (brush, seed) =>
        blossom(brush, 0, 0, 0.85, '#6a5248', seed % 2 ? '#f6c4d0' : '#fbe3a8', seed),
      ),
      standing(30, 170, 190, heaven, (brush, seed) => crag(brush, '#7f9fae', '#ffffff', seed)),
      standing(70, 200, 100, fade('#ffffff', 0), (brush, seed) => puff(brush, '#f4f8fa', '#c9b078', seed)),
      standing(40, 130, 150, heaven, (brush, seed) => leafyTree(brush, '#7a6450', '#a8cfae', seed, false)),
    ],
  },
  1002: {
    ground: ['#6f9a56', '#274a34'],
    mist: '#cfe0a8',
    stream: '#3f8f84',
    shine: '#d4f4d0',
    road: '#b09a68',
    blade: '#a4cc68',
    flower: '#f0a0c8',
    seed: 2027,
    landmarks: [
      standing(6, 400, 300, forest, brush => moonGate(brush, 0, 0, 1, '#5f7a68', '#d8ffb0')),
      standing(7, 420, 230, forest, brush => bones(brush, 0, 0, 0.9, '#e0dcb0', '#7a9a4a')),
      standing(9, 300, 200, forest, brush => pavilion(brush, 0, 0, 2.1, '#33503c', '#ffd98a')),
      standing(34, 130, 190, forest, (brush, seed) => bamboo(brush, '#7fb45a', seed)),
      standing(40, 170, 190, forest, (brush, seed) => crag(brush, '#3f6450', '#cfe0a8', seed)),
      standing(80, 130, 150, forest, (brush, seed) =>
        leafyTree(brush, '#5a4632', seed % 3 ? '#4f8a4a' : '#c06a9a', seed, seed % 3 === 0),
      ),
      standing(30, 130, 190, forest, (brush, seed) => pine(brush, 0, 0, 1, '#2a2018', '#2f5f40', seed)),
      standing(40, 64, 40, forest, brush => stone(brush, '#8a9a84')),
    ],
  },
  1003: {
    ground: ['#6a3a3c', '#241018'],
    mist: '#c8684c',
    stream: '#d4481c',
    shine: '#ffe08a',
    road: '#6f5450',
    blade: '#a4483c',
    flower: '#ff8a4a',
    seed: 3041,
    landmarks: [
      standing(6, 520, 420, abyss, brush => volcano(brush, 0, 0, 0.9, '#3a1a20', '#ff7a34')),
      standing(8, 420, 230, abyss, brush => bones(brush, 0, 0, 1, '#c8b49a', '#7a3a34')),
      standing(8, 240, 300, abyss, brush => pagoda(brush, 0, 0, 2.4, '#2a0f16', '#ff9a4a', 5)),
      standing(10, 300, 300, abyss, brush => ice(brush, 0, 0, 0.55, '#8a3a5a')),
      standing(16, 150, 240, abyss, brush => flag(brush, 0, 0, 0.8, '#a8322a')),
      standing(60, 170, 190, abyss, (brush, seed) => crag(brush, '#3f1f28', '#b8543c', seed)),
      standing(40, 130, 150, abyss, (brush, seed) => leafyTree(brush, '#241014', '#7a2430', seed, true)),
      standing(50, 64, 40, abyss, brush => stone(brush, '#5a3a3c')),
    ],
  },
};

/** Shown twice as large as they are drawn. */
const PIECE = REALM_SIDE / 4;
/**
 * Side of the small map in pixels. It is a fixed number, so unlike `PIECE` it does not grow with
 * `REALM_SIDE`.
 */
const SMALL = 440;

const mapPictures = (map: string, look: Realm): [string, Picture][] => {
  // One painter serves all five pictures of a map, so the pieces and the small map are views of
  // the same realm. Its arguments are the left and top edge of a square in the realm, the side of
  // that square, and the size in pixels to draw it at.
  const part = realmPainter(look);
  const pieces = [0, 1, 2, 3].map((piece): [string, Picture] => {
    const side = REALM_SIDE / 2;
    // Pieces run in reading order: the remainder by 2 is the column, the whole part of the half is
    // the row. Piece 2 starts at 0 across and `side` down, the lower left quarter, and is named
    // `map_1001_3_png`, since names count from 1.
    const draw = part((piece % 2) * side, Math.floor(piece / 2) * side, side, PIECE);
    return [`map_${map}_${piece + 1}_png`, { width: PIECE, height: PIECE, painting: true, draw }];
  });
  const overview: Picture = {
    width: SMALL,
    height: SMALL,
    painting: true,
    draw(brush) {
      part(0, 0, REALM_SIDE, SMALL)(brush);
      // A thin wash between the two ground colours, laid over the finished map to draw its tones
      // together. It has to follow the painting, or the realm would cover it.
      brush.fillStyle = fade(mix(lighten(look.ground[0], 0.2), darken(look.ground[1], 0.2), 0.4), 0.22);
      brush.fillRect(0, 0, SMALL, SMALL);
    },
  };
  return [...pieces, [`map_${map}_small_png`, overview]];
};

/**
 * Flattens the five name and picture pairs of each map into one list. The names carry the map's
 * key, so no map overwrites another's pictures.
 */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(realms).flatMap(([map, look]) => mapPictures(map, look)),
);
