/** The map of the dungeon hub, and the isles on it behind which the dungeons lie. */
import { Path2D } from '@napi-rs/canvas';
import { darken, fade, lighten, mix } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import {
  birds,
  curledCloud,
  mist,
  moon,
  mountains,
  pagoda,
  pavilion,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { apart, blurred, circle, downward, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/** Points: as tall as the map of the hub's skin. */
const MAP_HEIGHT = 2360;

/** Range behind range, from the dawn above the clouds down into the valleys. */
const map: Picture = {
  width: WIDTH,
  height: MAP_HEIGHT,
  painting: true,
  draw(brush) {
    sky(brush, WIDTH, MAP_HEIGHT, '#1c3f4a', '#6f9f92', '#e8d8a4', '#8fa98a', '#3f6f62', '#1d413c');
    moon(brush, 400, 330, 84, '#ffe8b0');
    curledCloud(brush, 150, 330, 150, '#d4e4cc66', '#fff4d0aa');
    birds(brush, 300, 260, 0.8, '#2a5049');
    const ranges = 9;
    // Nine ranges, each 215 lower than the last, with feet from 660 to 2380. The last lies just
    // below the edge, so the map is covered to the bottom.
    for (let range = 0; range < ranges; range++) {
      const depth = range / (ranges - 1);
      const foot = 660 + range * 215;
      // The power below 1 darkens the early ranges faster: halfway down, at depth 0.5, the ink is
      // already 0.57 of the way to the dark colour.
      const ink = mix('#7fa898', '#1d413c', depth ** 0.8);
      const haze = mix('#f0e2b0', '#7fa090', depth);
      // The call paints the range and gives back a function that tells the height of its ridge at
      // any x, which the buildings need to stand on it.
      const crest = mountains(brush, {
        seed: 900 + range * 13,
        foot,
        height: 330,
        spread: 170 + range * 10,
        ink,
        mist: haze,
        valley: range % 2 ? 0.3 : 0.7,
      });
      // Even ranges build on the left, odd ones on the right.
      const x = range % 2 ? 690 : 60;
      // Ranges 0, 3 and 6 carry a pagoda, 1, 4 and 7 a pavilion, and the others stay bare.
      // Buildings are sunk 6 below the ridge so that no gap shows under them.
      if (range % 3 === 0) pagoda(brush, x, crest(x) + 6, 0.8, darken(ink, 0.4), '#ffe0a0', 3);
      else if (range % 3 === 1) pavilion(brush, x, crest(x) + 6, 0.7, darken(ink, 0.4), '#ffe0a0');
      // Mist lies over the foot of this range before the next is painted in front, and thins from
      // 0.6 to 0.35 on the way down.
      mist(brush, foot - 40, lighten(haze, 0.25), 0.6 - depth * 0.25, 930 + range);
    }
    vignette(brush, WIDTH, MAP_HEIGHT, '#071a1a', 0.5, 0.6);
  },
};

/** Grass on a rock that floats on a cloud. */
function isle(brush: Brush, grass: string, seed: number): void {
  blurred(brush, 8, soft => {
    soft.fillStyle = '#0a201f66';
    soft.beginPath();
    soft.ellipse(120, 176, 92, 18, 0, 0, 7);
    soft.fill();
  });
  // Kept as a path object because it is used twice, to paint the rock and to clip its cracks.
  const rock = new Path2D('M20 132 Q34 156 62 160 Q82 190 118 198 Q150 188 170 162 Q204 156 220 132 Z');
  shape(brush, rock, downward(brush, 130, 200, '#8a7a60', '#5a4a3c', '#2f2620'), '#1d1712', 3);
  // The clip must end with this block, or the grass, which reaches above and beyond the rock,
  // would be cut off.
  apart(brush, () => {
    brush.clip(rock);
    const random = randomFrom(seed);
    for (let crack = 0; crack < 9; crack++) {
      const x = 34 + random() * 170;
      shape(brush, `M${x} 136 L${x + random() * 16 - 8} ${156 + random() * 30}`, null, '#1d171277', 3);
      shape(brush, `M${x + 4} 138 L${x + 2 + random() * 12} ${150 + random() * 24}`, null, '#d9c49a44', 2);
    }
  });
  const top = new Path2D();
  top.ellipse(120, 130, 102, 25, 0, 0, 7);
  shape(
    brush,
    top,
    downward(brush, 104, 156, lighten(grass, 0.35), grass, darken(grass, 0.3)),
    darken(grass, 0.65),
    3,
  );
  const light = new Path2D();
  // Runs only from 1.08 to 1.92 half turns, which is the far side of the oval, so the light
  // catches the back rim of the grass.
  light.ellipse(120, 127, 92, 19, 0, Math.PI * 1.08, Math.PI * 1.92);
  shape(brush, light, null, fade('#ffffff', 0.35), 2);
}

interface Place {
  sign: GlyphName;
  colour: string;
  grass?: string;
}

/**
 * The keys become the names of the pictures, as place_daily_png, so they must not repeat one given
 * by hand in pictures below, which would win. The order counts too: it sets the seed of each
 * isle's cracks, from 40 to 54, so new places disturb least at the end.
 */
const isles: Record<string, Place> = {
  daily: { sign: 'open-treasure-chest', colour: '#e8a93a', grass: '#6f9a58' },
  cloud: { sign: 'temple-gate', colour: '#7fb4d8', grass: '#a8c4cc' },
  boss: { sign: 'spiked-dragon-head', colour: '#c8452f', grass: '#7a5a44' },
  monster: { sign: 'medieval-pavilion', colour: '#b8743a', grass: '#7f8f4a' },
  arena: { sign: 'sword-altar', colour: '#d8b070', grass: '#8a8f58' },
  tower: { sign: 'pagoda', colour: '#d9503f', grass: '#5f9470' },
  relic: { sign: 'ancient-ruins', colour: '#a8b0a0', grass: '#7f9460' },
  invasion: { sign: 'evil-tower', colour: '#8a4ac0', grass: '#5a4a6a' },
  boat: { sign: 'galleon', colour: '#c88a48', grass: '#5fa0a8' },
  beast: { sign: 'sea-dragon', colour: '#3fa888', grass: '#5a8a4a' },
  heaven: { sign: 'heaven-gate', colour: '#e8c860', grass: '#b4c8b8' },
  chaos: { sign: 'castle-ruins', colour: '#5f8ab8', grass: '#4f6a78' },
  lineup: { sign: 'stone-tower', colour: '#b89a68', grass: '#7f9a58' },
  vision: { sign: 'crystal-shrine', colour: '#b070d0', grass: '#6a5f8a' },
  garden: { sign: 'fruit-tree', colour: '#58b060', grass: '#7fb458' },
};

/**
 * An entry without grass gets a plain green.
 */
const place = ({ sign, colour, grass = '#6f9a58' }: Place, index: number): Picture => ({
  width: 240,
  height: 204,
  draw(brush) {
    isle(brush, grass, 40 + index);
    // A dark patch on the grass, so that the emblem seems to stand there and not to hover.
    shape(brush, 'M62 134 Q120 152 178 134 Q120 118 62 134 Z', '#00000044');
    emblem(brush, sign, colour, 120, 72, 128);
  },
});

const floating = (sign: GlyphName, colour: string): Picture => ({
  width: 72,
  height: 72,
  draw: brush => emblem(brush, sign, colour, 36, 34, 60),
});

/** A lantern's light. */
const light: Picture = {
  width: 52,
  height: 52,
  draw(brush) {
    // The light fades to nothing exactly at the edge of the picture, so no rim shows.
    shape(brush, circle(26, 26, 26), outward(brush, 26, 26, 26, '#fff4c8', [0.25, '#ffd870dd'], '#ffb43a00'));
  },
};

/** What shines behind a place. */
const halo: Picture = {
  width: 220,
  height: 220,
  draw(brush) {
    shape(
      brush,
      circle(110, 110, 110),
      outward(brush, 110, 110, 110, '#fff0b4cc', [0.45, '#ffd87077'], '#ffc04a00'),
    );
  },
};

/** A circle of signs that turns. */
const ring: Picture = {
  width: 180,
  height: 180,
  draw(brush) {
    for (const [radius, line, strength] of [
      [84, 3, 0.9],
      [66, 1.6, 0.7],
    ] as const)
      shape(brush, circle(90, 90, radius), null, fade('#c8f4ff', strength), line);
    // Eight diamonds, 45 degrees apart and in two colours by turns. They are centred 75 from the
    // middle, halfway between the rings at 66 and 84.
    for (let mark = 0; mark < 8; mark++) {
      // Keeps each mark's shift and turn from adding to those of the next.
      apart(brush, () => {
        brush.translate(90, 90);
        brush.rotate((mark * Math.PI) / 4);
        shape(brush, 'M0 -82 L7 -75 L0 -68 L-7 -75 Z', mark % 2 ? '#fff0b4' : '#8fe0ff');
      });
    }
  },
};

export const pictures: Pictures = {
  bg_dungeons_png: map,
  ...Object.fromEntries(
    Object.entries(isles).map(([name, look], index) => [`place_${name}_png`, place(look, index)]),
  ),
  place_swords_png: floating('crossed-swords', '#f0c860'),
  place_mirror_png: floating('mirror-mirror', '#c890f0'),
  place_light_png: light,
  place_halo_png: halo,
  place_ring_png: ring,
  place_mist_png: {
    width: 300,
    height: 130,
    draw: brush => curledCloud(brush, 146, 84, 130, '#f4ecd099', '#fff4d0cc'),
  },
};
