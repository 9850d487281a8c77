/** The road of the heroes: the country in tiles, and the sky over its far end. By the figure of the player, and beyond the stage cap. */
import { COUNTRY } from '#data/const/road';
import { fade } from '../draw/colour.ts';
import { type Country, countryTiles } from '../draw/land/country.ts';
import { birds, curledCloud, mist, moon, mountains, pagoda, sky } from '../draw/landscape.ts';
import { downward } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';

/**
 * `far` and `near` are the inks of the two mountain ranges. `haze` colours mist and clouds, and
 * `light` the moon and the rims of the clouds.
 */
interface Air {
  sky: readonly string[];
  far: string;
  near: string;
  haze: string;
  light: string;
}

/**
 * The key becomes part of the picture names, so 1 gives `bg_road_1_1_png` and `bg_road_air_1_png`.
 * Each entry feeds both the tiles and the air, which is how their ground colours and lamps agree.
 */
const countries: Record<string, Country & { air: Air }> = {
  1: {
    seed: 1201,
    ground: ['#7d9a63', '#3c6a52'],
    blade: '#a3bb72',
    flower: '#f0d98c',
    road: '#c2ac78',
    water: '#3f8a88',
    shine: '#e8f4d8',
    leaf: '#4f8a58',
    bloom: '#d98a7c',
    trunk: '#4a3828',
    ink: '#3f6b62',
    mist: '#cfd6a8',
    lamp: '#ffdf9a',
    air: {
      sky: ['#12292a', '#2f5c56', '#a9b58a', '#d9cf98'],
      far: '#6f9a86',
      near: '#3f6f60',
      haze: '#cfd09c',
      light: '#f4d58a',
    },
  },
  2: {
    seed: 1301,
    ground: ['#86a3a0', '#466a80'],
    blade: '#b4ccc4',
    flower: '#f4c4d4',
    road: '#cdbfae',
    water: '#4a86ac',
    shine: '#f4fafc',
    leaf: '#5a8f90',
    bloom: '#e89ab4',
    trunk: '#4c3a40',
    ink: '#4d6a8c',
    mist: '#dce6ea',
    lamp: '#ffe0b0',
    air: {
      sky: ['#141f3a', '#33507c', '#a4bccc', '#dccfd0'],
      far: '#7f9cb4',
      near: '#4d6f8c',
      haze: '#e0dfe2',
      light: '#f8ecdc',
    },
  },
  3: {
    seed: 1401,
    ground: ['#a9b0b4', '#66809a'],
    blade: '#e4dcb8',
    flower: '#fff0b8',
    road: '#dcc384',
    water: '#6fa4c4',
    shine: '#ffffff',
    leaf: '#c4b87a',
    bloom: '#f0c88a',
    trunk: '#6a5a48',
    ink: '#5f7f9c',
    mist: '#d8dfe0',
    lamp: '#fff0b0',
    isHeaven: true,
    air: {
      sky: ['#1c2c54', '#4f74a4', '#d4c4b0', '#f4e0b0'],
      far: '#8fa8bc',
      near: '#6484a4',
      haze: '#f0e4c8',
      light: '#fff0bc',
    },
  },
};

/** Wider than the screen, since it drifts. It fades out far into the country, so that trees go down in mist. */
const AIR = { width: 840, height: 760 };
/**
 * The height at which the far range ends and the land begins. The remaining 200 down to the lower
 * edge are there for fading out.
 */
const FOOT = 560;

const airPicture = ({ air, ground, lamp, seed }: Country & { air: Air }): Picture => ({
  ...AIR,
  painting: true,
  draw(brush) {
    const { far, haze, light, near } = air;
    sky(brush, AIR.width, FOOT + 40, ...air.sky);
    moon(brush, 452, 424, 58, light);
    curledCloud(brush, 236, 400, 104, fade(haze, 0.3), fade(light, 0.5));
    curledCloud(brush, 640, 440, 84, fade(haze, 0.2), fade(light, 0.35));
    const range = { width: AIR.width, mist: haze };
    mountains(brush, { ...range, seed, foot: FOOT, height: 280, spread: 150, ink: far, valley: 0.55 });
    birds(brush, 330, 350, 0.8, near);
    mist(brush, FOOT - 70, haze, 0.5, seed + 5, AIR.width);
    // `mountains` hands back the line of the ridge as a function of x. The pagoda asks it for the
    // height at 150 and is set 6 lower, so that it doesn't float above the slope.
    const ridge = mountains(brush, {
      ...range,
      seed: seed + 9,
      foot: FOOT + 50,
      height: 170,
      spread: 130,
      ink: near,
      valley: 0.5,
    });
    pagoda(brush, 150, ridge(150) + 6, 0.9, air.sky[0] ?? near, lamp, 3);
    mist(brush, FOOT, haze, 0.7, seed + 6, AIR.width);
    const below = AIR.height - FOOT;
    // The ground fades in from 520 to 600. Below that the gradient goes on in its last colour, so
    // the rectangle is solid down to 760.
    brush.fillStyle = downward(brush, FOOT - 40, FOOT + 40, fade(ground[0], 0), ground[0]);
    brush.fillRect(0, FOOT - 40, AIR.width, below + 40);
    // From here on painting erases: only the opacity of the fill counts, not its colour. Nothing
    // is taken away at 560 and everything at 760. This has to stay the last step, since whatever
    // is painted after it would cut holes too.
    brush.globalCompositeOperation = 'destination-out';
    brush.fillStyle = downward(brush, FOOT, AIR.height, '#00000000', '#00000099', '#000000');
    brush.fillRect(0, FOOT, AIR.width, below);
  },
});

/**
 * Tiles are counted from 0 in the array but from 1 in the names. Their size comes from the shared
 * COUNTRY.
 */
const tilesOf = (place: string, country: Country): [string, Picture][] =>
  countryTiles(country).map((draw, tile) => [
    `bg_road_${place}_${tile + 1}_png`,
    { width: COUNTRY.tileWidth, height: COUNTRY.tileHeight, painting: true, draw },
  ]);

/**
 * `flatMap` joins the pairs of all countries into one flat list, as `Object.fromEntries` needs it:
 * for each country its tiles, then its air.
 */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(countries).flatMap(([place, country]) => [
    ...tilesOf(place, country),
    [`bg_road_air_${place}_png`, airPicture(country)],
  ]),
);
