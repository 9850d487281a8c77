/**
 * The paintings behind whole screens. They are 1700 points tall for the longest phones and stand centred, so a screen
 * of 1334 points shows them from 183 to 1517.
 */
import { darken, lighten, mix } from '../draw/colour.ts';
import {
  birds,
  cloudSea,
  curledCloud,
  HEIGHT,
  mist,
  moon,
  mountains,
  pagoda,
  pavilion,
  scene,
  sky,
  vignette,
  WIDTH,
  water,
} from '../draw/landscape.ts';
import type { Pictures } from '../Picture.ts';
import { meadow, shore, stars, terrace } from './scenery/ground.ts';
import {
  blossom,
  bridge,
  drum,
  flag,
  gate,
  island,
  junk,
  lantern,
  ring,
  stairs,
  vortex,
} from './scenery/landmarks.ts';

/** Night among the islands of the immortals, which float above the sea: the first thing that a player sees. */
const login = scene(brush => {
  // The scenes are painted from far to near. Nothing sorts the parts afterwards, so the order of
  // the calls decides what hides what.
  sky(brush, WIDTH, HEIGHT, '#0b1c22', '#163a3d', '#3f7467', '#c9bd8a', '#c9bd8a');
  stars(brush, 70, 620, 3);
  moon(brush, 400, 640, 170, '#f4dc9a');
  curledCloud(brush, 120, 470, 130, '#7fa69555', '#e8cf8e88');
  mountains(brush, {
    seed: 11,
    foot: 1090,
    height: 330,
    spread: 190,
    ink: '#5d8a7c',
    mist: '#c9c796',
    valley: 0.55,
  });
  island(brush, 590, 560, 0.62, '#55806f', '#f4ecc4');
  island(brush, 160, 690, 0.85, '#3f6b5f', '#f4ecc4');
  // This mist comes between the islands: it can veil the two small ones, while the large one
  // stands before it in a darker rock.
  mist(brush, 990, '#e9dfb0', 0.5, 5);
  island(brush, 480, 860, 1.5, '#2a564d', '#f8f0cc');
  birds(brush, 300, 560, 0.9, '#21443f');
  water(brush, 1110, HEIGHT, ['#a9b188', '#16302f'], '#fff0bc', 420, 3);
  mist(brush, 1130, '#e4dcae', 0.55, 8);
  // The bank brings the closing vignette with it; a second one here would darken the edges twice.
  shore(brush, 62, 1.9, 40);
}, true);

/** Dawn in the harbour of the clouds, from which ships leave for all servers. */
const dawn = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#1a3540', '#4a7a78', '#d8a878', '#f0d29a', '#d9bd8a');
  moon(brush, 250, 700, 120, '#ffc27a');
  curledCloud(brush, 610, 430, 150, '#f0cfa055', '#fff0c888');
  mountains(brush, {
    seed: 71,
    foot: 1060,
    height: 330,
    spread: 170,
    ink: '#8a9a88',
    mist: '#f0d9a8',
    valley: 0.4,
  });
  birds(brush, 400, 600, 1, '#4a5a50');
  mist(brush, 990, '#fff0cc', 0.7, 21);
  junk(brush, 130, 1010, 0.62, '#6b4a3a', '#d9a070');
  // Ships and clouds take turns: this sea lies before the far ship and behind the near one. The
  // keel of the near ship ends at about 1180, close above 1190, where the second sea begins.
  cloudSea(brush, 1020, 1400, ['#f8e4b8', '#e0c890'], '#fffbe8', 24);
  junk(brush, 470, 1150, 1.35, '#4a2c20', '#c8503a');
  cloudSea(brush, 1190, HEIGHT, ['#f0dcae', '#7a8468'], '#fffbe8', 25);
  shore(brush, 105, 1.7, 700);
}, true);

/** A violet night with falling stars: making a role. */
const create = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#120f24', '#2b2650', '#5a4a7c', '#b08a9c', '#6a5a7a');
  stars(brush, 120, 900, 7);
  moon(brush, 375, 560, 190, '#f6e2c4');
  curledCloud(brush, 110, 720, 160, '#8a78a855', '#f0d9c077');
  curledCloud(brush, 650, 600, 150, '#8a78a855', '#f0d9c077');
  mountains(brush, {
    seed: 131,
    foot: 1110,
    height: 430,
    spread: 170,
    ink: '#5a5484',
    mist: '#c0a0a8',
    valley: 0.5,
  });
  mist(brush, 1040, '#f0d0c4', 0.5, 31);
  mountains(brush, {
    seed: 149,
    foot: 1270,
    height: 380,
    spread: 160,
    ink: '#352f5c',
    mist: '#94809a',
    valley: 0.5,
  });
  mist(brush, 1220, '#e8c8c4', 0.5, 33);
  cloudSea(brush, 1250, HEIGHT, ['#c8a4b4', '#3a2f5a'], '#ffe8dc', 35);
  // The terrace follows the clouds, so that it stands before them. Its lowest disc ends at 1230 +
  // 44 + 92 = 1366, well above 1517, so short screens show it whole. The mist at 1360 then softens
  // that front edge.
  terrace(brush, 1230, '#2a2346', '#d9b884');
  mist(brush, 1360, '#e0bcc0', 0.35, 36);
  vignette(brush, WIDTH, HEIGHT, '#0a0818', 0.7, 0.75);
}, true);

/** The thousand steps to the gate of heaven: waiting for the game. */
const loading = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#0e2327', '#24504f', '#7fa58f', '#e3d3a0', '#a9b58c');
  moon(brush, 375, 610, 150, '#f8e6b0');
  curledCloud(brush, 110, 560, 150, '#a8c4aa55', '#f4e4b488');
  curledCloud(brush, 650, 480, 130, '#a8c4aa55', '#f4e4b488');
  mountains(brush, {
    seed: 211,
    foot: 1030,
    height: 420,
    spread: 160,
    ink: '#64917f',
    mist: '#dcd4a2',
    valley: 0.5,
  });
  birds(brush, 180, 440, 0.9, '#2a5049');
  mist(brush, 930, '#f4e8bc', 0.6, 41);
  cloudSea(brush, 900, HEIGHT, ['#dcd6a8', '#24463f'], '#fffbe0', 43);
  stairs(brush, 375, 1500, 850, [96, 330], '#4f7a6a', '#f4e8bc');
  // The gate follows the stairs and stands at their top: the first step ends at about 856.3 and
  // the foot of the gate is at 856. Whoever moves one must move the other.
  gate(brush, 375, 856, 1.5, '#1a3a38', '#ffdf9a');
  // The second number is the distance from the middle. It keeps the lanterns beside the stairs,
  // whose half width is about 136, 182 and 247 at these heights.
  for (const [y, apart, size] of [
    [960, 150, 0.6],
    [1090, 212, 0.85],
    [1270, 296, 1.2],
  ] as const)
    for (const side of [-1, 1]) lantern(brush, 375 + side * apart, y, size, '#f08a3a', '#ffdf9a');
  mist(brush, 1330, '#dcd6a8', 0.4, 44);
  vignette(brush, WIDTH, HEIGHT, '#071214', 0.7, 0.8);
}, true);

/** The player's home: a garden with a bridge over the brook and the old peach tree. */
const home = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#1c3f4a', '#5f9a94', '#f0deb0', '#c8cfa0');
  curledCloud(brush, 160, 380, 160, '#d4e4cc66', '#fff4d0aa');
  curledCloud(brush, 600, 480, 120, '#d4e4cc66', '#fff4d0aa');
  mountains(brush, {
    seed: 411,
    foot: 980,
    height: 430,
    spread: 170,
    ink: '#6f9f90',
    mist: '#eae2b4',
    valley: 0.45,
  });
  mist(brush, 900, '#fff4d0', 0.6, 61);
  mountains(brush, {
    seed: 433,
    foot: 1050,
    height: 200,
    spread: 190,
    ink: '#3f7a6a',
    mist: '#d4d6a4',
    valley: 0.5,
  });
  pavilion(brush, 150, 1010, 2, '#1f4640', '#ffe0a0');
  water(brush, 1000, 1120, ['#a8d0b8', '#6fa898'], '#ffffff', 430, 63);
  // The bridge ends at about 1071.5, within the water from 1000 to 1120. The meadow must follow,
  // since it covers the near side of the brook.
  bridge(brush, 400, 1062, 0.95, '#a8a48c');
  mist(brush, 1040, '#fff4d0', 0.4, 62);
  meadow(brush, 1090, ['#8fb078', '#2a5546'], '#d0dc94', 451);
  // So near the right edge, a part of the tree falls outside the picture: the head at local x 108
  // has its centre at 854.
  blossom(brush, 665, 1130, 1.75, '#4a3428', '#f0a0b4', 65);
  vignette(brush, WIDTH, HEIGHT, '#071a1a', 0.55, 0.6);
});

/** A cave whose far end opens into other worlds: the way to the dungeons. */
const dungeon = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#060d14', '#123040', '#1c5060', '#0c2028');
  // The wheel has a radius of 264.5 and reaches down to about 904. The stairs begin at 880, over
  // its lower edge, so the steps seem to lead into the light.
  vortex(brush, 375, 640, 1.15, '#1c3a48', '#7fe8d8');
  mist(brush, 900, '#7fd0c8', 0.3, 81);
  stairs(brush, 375, 1500, 880, [120, 420], '#16343e', '#5fa8a8');
  for (const [x, y, size] of [
    [120, 900, 0.9],
    [630, 900, 0.9],
    [60, 1130, 1.3],
    [690, 1130, 1.3],
  ] as const)
    lantern(brush, x, y, size, '#3fc8b8', '#d9a441');
  mist(brush, 1260, '#3f8a8a', 0.3, 82);
  vignette(brush, WIDTH, HEIGHT, '#04090e', 0.8, 0.8);
});

/** The stage on the mountain where players measure themselves. */
const contest = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#2a1418', '#7a2f28', '#e08a4a', '#f0c078', '#8a5a3a');
  moon(brush, 375, 560, 130, '#ffd08a');
  mountains(brush, {
    seed: 611,
    foot: 960,
    height: 340,
    spread: 170,
    ink: '#a8644a',
    mist: '#f4c48a',
    valley: 0.5,
  });
  gate(brush, 375, 900, 1.7, '#4a1f1c', '#ffd98a');
  // Here the clouds follow the gate, unlike in the loading scene, and begin at the height of its
  // foot, so that it rises from them.
  cloudSea(brush, 900, HEIGHT, ['#f4cc94', '#5a2c24'], '#fff0c8', 91);
  for (const [x, size, side] of [
    [60, 1.25, 1],
    [690, 1.25, -1],
  ] as const)
    flag(brush, x, 1010, size, '#b3322a', side);
  // The widest disc spans x 3 to 747, almost the whole width. The drums come after it and stand
  // 285 to either side of the middle, on a top disc with a half width of 320.
  ring(brush, 1090, '#8a6a54', '#ffdf9a');
  drum(brush, 90, 1120, 1.15, '#b3322a');
  drum(brush, 660, 1120, 1.15, '#b3322a');
  vignette(brush, WIDTH, HEIGHT, '#1a0a08', 0.6, 0.7);
});

/** The courtyard of a guild in the evening, under its flags and lamps. */
const guild = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#101c38', '#2f4470', '#8a7a94', '#e0a888', '#4a4a5c');
  stars(brush, 60, 500, 17);
  mountains(brush, {
    seed: 711,
    foot: 900,
    height: 320,
    spread: 180,
    ink: '#5a648c',
    mist: '#d0a8a0',
    valley: 0.5,
  });
  pagoda(brush, 375, 960, 3, '#1c2844', '#ffc878', 4);
  pavilion(brush, 120, 965, 1.9, '#1c2844', '#ffc878');
  pavilion(brush, 630, 965, 1.9, '#1c2844', '#ffc878');
  mist(brush, 960, '#e8b8a0', 0.35, 92);
  meadow(brush, 980, ['#6a7a84', '#1c2638'], '#9aaab0', 731);
  // The stairs must follow the meadow, whose rims would cover them. They begin at 965, just below
  // the foot of the pagoda at 960.
  stairs(brush, 375, 1330, 965, [110, 230], '#5a6474', '#f0d0b0');
  for (const [x, y, size] of [
    [215, 1010, 0.8],
    [535, 1010, 0.8],
    [120, 1150, 1.15],
    [630, 1150, 1.15],
  ] as const)
    lantern(brush, x, y, size, '#e8603a', '#f4d58a');
  flag(brush, 40, 1110, 1.1, '#3f6fa8');
  flag(brush, 710, 1110, 1.1, '#3f6fa8', -1);
  vignette(brush, WIDTH, HEIGHT, '#080e1c', 0.6, 0.65);
});

/** Quiet hills at dusk behind lists and pages that need no scene of their own. */
const quiet = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#0c1a1c', '#1a3a39', '#2f5a52', '#1d3b38');
  moon(brush, 590, 330, 66, '#c8c08c');
  mountains(brush, {
    seed: 511,
    foot: 900,
    height: 420,
    spread: 190,
    ink: '#2c564e',
    mist: '#3f6a5c',
    valley: 0.6,
  });
  mist(brush, 840, '#7fa088', 0.25, 71);
  // The ranges have their feet at 900, 1180 and 1560 and grow darker as they come nearer, with
  // mist between them.
  mountains(brush, {
    seed: 523,
    foot: 1180,
    height: 420,
    spread: 200,
    ink: '#1d413c',
    mist: '#2f564c',
    valley: 0.4,
  });
  mist(brush, 1120, '#6f9480', 0.22, 72);
  mountains(brush, {
    seed: 541,
    foot: 1560,
    height: 420,
    spread: 260,
    ink: '#122b2a',
    mist: '#1a3935',
    valley: 0.6,
  });
  vignette(brush, WIDTH, HEIGHT, '#071214', 0.6, 0.75);
});

/** Ink on old paper: the map of the campaign. */
const campaign = (paper: readonly [string, string], ink: string) =>
  scene(brush => {
    sky(brush, WIDTH, HEIGHT, paper[1], paper[0], paper[0], paper[1]);
    moon(brush, 560, 330, 62, '#e8a868');
    for (let range = 0; range < 6; range++) {
      // depth runs from 0 for the far range to 1 for the near one, while the feet go from 640 to
      // 1715. The share of paper in the ink falls from 0.6 to 0.25.
      const depth = range / 5;
      const foot = 640 + range * 215;
      const body = mix(mix(ink, paper[0], 0.6), mix(ink, paper[0], 0.25), depth);
      const crest = mountains(brush, {
        seed: 700 + range * 17,
        foot,
        height: 300,
        spread: 170 + range * 8,
        ink: body,
        mist: paper[0],
        valley: range % 2 ? 0.66 : 0.34,
      });
      // x and valley change with the same test: 610 goes with 0.34 and 150 with 0.66. Keep the two
      // in step.
      const x = range % 2 ? 150 : 610;
      // Ranges 1 and 4 get a pavilion, 0 and 3 a pagoda, and 2 and 5 stay bare. The foot goes 6
      // points below the crest at x, so the building does not float on a slope.
      if (range % 3 === 1) pavilion(brush, x, crest(x) + 6, 0.8, darken(body, 0.35), '#ffe0a0');
      if (range % 3 === 0) pagoda(brush, x, crest(x) + 6, 0.75, darken(body, 0.35), '#ffe0a0', 3);
      mist(brush, foot - 40, lighten(paper[0], 0.3), 0.75, 720 + range);
    }
    vignette(brush, WIDTH, HEIGHT, darken(paper[1], 0.6), 0.5, 0.5);
  });

/**
 * Both maps come from campaign, whose seeds are fixed, so their mountains and buildings stand in
 * the same places and just the colours differ.
 */
export const pictures: Pictures = {
  bg_login_png: login,
  bg_server_png: dawn,
  bg_create_png: create,
  bg_loading_png: loading,
  img_guanqia_bg_png: campaign(['#f0e0ba', '#d9bf8a'], '#2f4a44'),
  img_guanqia_bg_alt_png: campaign(['#dfe4d8', '#b4c0b4'], '#33424c'),
  bg_home_png: home,
  bg_dungeon_png: dungeon,
  bg_contest_png: contest,
  bg_guild_png: guild,
  bg_quiet_png: quiet,
};
