/*
 * Runs the art and sound code for real and measures what comes out, mostly as pixels or samples
 * instead of stored reference files. Figures and quality frames are drawn small, turned into lists
 * of booleans and compared pair by pair, so that lookalikes are reported by name. Atlases, page
 * layout and clips are checked with tiny made-up pictures whose sizes and colours can be worked
 * out by hand. The last tests cover the rules of written scores and the tuning of a plucked
 * string. The tests share no state beyond the build's output folder.
 */
import { statSync } from 'node:fs';
import { join } from 'node:path';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect, test } from 'vitest';
import { ArtConst } from '#data/const/ArtConst';
import { ART_FOLDER, buildArt } from '../../art/build.ts';
import { frames } from '../../art/Clip.ts';
import { draw } from '../../art/draw.ts';
import * as beastfolk from '../../art/figures/beastfolk.ts';
import * as demons from '../../art/figures/demons.ts';
import * as dungeonDwellers from '../../art/figures/dungeonDwellers.ts';
import * as forms from '../../art/figures/forms.ts';
import * as humans from '../../art/figures/humans.ts';
import * as immortals from '../../art/figures/immortals.ts';
import * as legends from '../../art/figures/legends.ts';
import * as lowerClouds from '../../art/figures/lowerClouds.ts';
import * as masters from '../../art/figures/masters.ts';
import * as monsters from '../../art/figures/monsters.ts';
import * as players from '../../art/figures/players.ts';
import * as towerKeepers from '../../art/figures/towerKeepers.ts';
import * as upperClouds from '../../art/figures/upperClouds.ts';
import * as wanderers from '../../art/figures/wanderers.ts';
import * as wilds from '../../art/figures/wilds.ts';
import { missingArt, weaknesses } from '../../art/missing.ts';
import type { Picture } from '../../art/Picture.ts';
import * as guidance from '../../art/pictures/guidance.ts';
import * as recruitCards from '../../art/pictures/recruitCards.ts';
import * as ui from '../../art/pictures/ui.ts';
import { drawPose } from '../../art/pose.ts';
import type { Skeleton } from '../../art/Skeleton.ts';
import { RATE } from '../../art/Sound.ts';
import { shelve } from '../../art/shelves.ts';
import { zither } from '../../art/sounds/band/instruments.ts';
import { lengthOf, pitchOf } from '../../art/sounds/band/score.ts';

const { ACTION, MOMENT } = ArtConst;

/** Red, green, blue and opacity at a place of a picture file. */
async function colourAt(file: Buffer | undefined, x: number, y: number): Promise<number[]> {
  if (!file) throw new Error('no such file');
  const image = await loadImage(file);
  const brush = createCanvas(image.width, image.height).getContext('2d');
  brush.drawImage(image, 0, 0);
  return [...brush.getImageData(x, y, 1, 1).data];
}

/**
 * The fill is far larger than the picture. Unless the drawing code clips it to its own place, it
 * spills over its neighbours in the atlas and the colour checks fail.
 */
const plain = (width: number, height: number, colour: string): Picture => ({
  width,
  height,
  draw(brush) {
    brush.fillStyle = colour;
    brush.fillRect(0, 0, 999, 999);
  },
});

// Builds twice on purpose. The first run may draw a great deal, hence the limit of five minutes;
// the second must leave the first atlas untouched, which its time of change shows.
test('the game gets every picture, sound, animation and moment that it asks for', async () => {
  const index = await buildArt();
  expect(await missingArt(index)).toEqual([]);

  const file = join(ART_FOLDER, index.atlases[0]?.file ?? '');
  const drawnAt = statSync(file).mtimeMs;
  await buildArt();
  expect(statSync(file).mtimeMs, 'an unchanged picture is not drawn again').toBe(drawnAt);
}, 300_000);

/** Which pixels a figure of 60 pixels covers. */
function shadowOf({ joints, parts }: Skeleton): boolean[] {
  const side = 90;
  const brush = createCanvas(side, side).getContext('2d');
  // The figure's origin goes to the middle of the square, 5 pixels above its lower edge. The scale
  // turns 210 points of height into 60 pixels.
  brush.translate(side / 2, side - 5);
  brush.scale(60 / 210, 60 / 210);
  // One entry of the joints is enough, as the parts are the same for whichever is drawn.
  const [data] = Object.values(joints);
  if (data) drawPose(brush, data, parts, ACTION.IDLE, 0, ['flash']);
  const { data: pixels } = brush.getImageData(0, 0, side, side);
  // Every fourth byte is opacity. A pixel counts from just above half, so soft edges don't blur
  // the comparison.
  return Array.from({ length: side * side }, (_, i) => (pixels[4 * i + 3] ?? 0) > 127);
}

const heroesAndMonsters = [players, wanderers, masters, legends, forms, monsters];
const dwellers = [lowerClouds, upperClouds, dungeonDwellers, wilds, towerKeepers];
const clothes = [humans, beastfolk, immortals, demons];

test('no two figures have the same shadow', () => {
  const shadows = [...heroesAndMonsters, ...dwellers, ...clothes]
    .flatMap(({ skeletons }) => skeletons)
    .map(skeleton => ({ name: Object.keys(skeleton.joints)[0], shadow: shadowOf(skeleton) }));
  // Pairs each figure with the later ones alone, so that a pair is reported once and no figure
  // meets itself.
  const twins = shadows.flatMap((one, i) =>
    shadows.slice(i + 1).flatMap(other => {
      const both = one.shadow.filter((covers, at) => covers && other.shadow[at]).length;
      const either = one.shadow.filter((covers, at) => covers || other.shadow[at]).length;
      // Shared pixels divided by the pixels that either covers. With 1000 shared of 1100 the share
      // is 0.91 and the two are twins; with 1000 of 1150 it is 0.87 and they pass.
      return both / either > 0.9 ? [`${one.name} and ${other.name}`] : [];
    }),
  );
  expect(twins).toEqual([]);
});

/** Which pixels of an upper corner are bright, on a frame of 100 pixels. */
function studsOf({ width, draw: paint }: Picture): boolean[] {
  const side = 34;
  const brush = createCanvas(side, side).getContext('2d');
  brush.scale(100 / width, 100 / width);
  paint(brush);
  const { data } = brush.getImageData(0, 0, side, side);
  // The darkest of red, green and blue decides, which keeps strong colours out: (200, 180, 120) is
  // bright, (255, 200, 0) is not. Only pale marks count, and those can be told apart without
  // seeing colours.
  return Array.from({ length: side * side }, (_, i) => Math.min(...data.subarray(4 * i, 4 * i + 3)) > 110);
}

test.each(['img_quality_', 'card_quality_', 'recruit_card_'])(
  'nobody needs colours to tell the qualities of %s apart',
  kind => {
    const corners = Object.entries({ ...ui.pictures, ...guidance.pictures, ...recruitCards.pictures })
      .filter(([name]) => name.startsWith(kind))
      .map(([name, picture]) => ({ name, studs: studsOf(picture) }));
    // Without this, a prefix that matches nothing would leave no pairs and the test would pass.
    expect(corners.length).toBeGreaterThan(3);
    const alike = corners.flatMap((one, i) =>
      corners.slice(i + 1).flatMap(other => {
        // Of the 34 × 34 = 1156 pixels, at least 15 must differ in brightness.
        const different = one.studs.filter((bright, at) => bright !== other.studs[at]).length;
        return different < 15 ? [`${one.name} and ${other.name}: ${different}`] : [];
      }),
    );
    expect(alike).toEqual([]);
  },
);

test('pictures share atlases without touching each other', async () => {
  const { atlases, contents } = await draw('test', {
    pictures: { a_png: plain(20, 10, '#ff0000'), b_png: plain(8, 30, '#0000ff') },
  });
  const [atlas] = atlases;
  for (const [name, red] of [
    ['a_png', 255],
    ['b_png', 0],
  ] as const) {
    // A picture missing from the atlas gets a size of zero, and the next check fails.
    const { x, y, width, height } = atlas?.pictures[name] ?? { x: 0, y: 0, width: 0, height: 0 };
    // Atlases hold one and a half pixels a point: 20 × 10 becomes 30 × 15, and 8 × 30 becomes 12 ×
    // 45.
    expect([width, height]).toEqual(name === 'a_png' ? [30, 15] : [12, 45]);
    // One pixel beyond the edge repeats it, so that a stretched picture gets no rim.
    for (const [atX, atY] of [
      [x, y],
      [x - 1, y - 1],
      [x + width, y + height],
    ] as const) {
      const [r = 0, , b = 0, alpha] = await colourAt(contents[atlas?.file ?? ''], atX, atY);
      // Blue is expected to be the opposite of red, 255 - red, so one number describes both
      // pictures. The tolerance of 12 allows for lossy compression; opacity must be exact.
      expect([Math.abs(r - red) < 12, Math.abs(b - (255 - red)) < 12, alpha]).toEqual([true, true, 255]);
    }
  }
  // A width of 21 points would be 31.5 pixels. Such a picture is refused, and the error names it.
  await expect(draw('test', { pictures: { odd_png: plain(21, 10, '#fff') } })).rejects.toThrow('odd_png');
});

test('places for pictures never overlap, and a full page starts the next', () => {
  // Widths run from 10 to 59 and heights from 10 to 79 in a scattered but fixed order, so a
  // failure can be repeated.
  const sizes = Array.from({ length: 60 }, (_, index) => ({
    name: `${index}`,
    width: 10 + ((index * 37) % 50),
    height: 10 + ((index * 53) % 70),
  }));
  const pages = shelve(sizes, 200, 2);
  expect(pages.length).toBeGreaterThan(1);
  expect(pages.flatMap(({ places }) => places)).toHaveLength(60);
  for (const { places, width, height } of pages) {
    for (const a of places) {
      // The comparison with the page is strict, so at least one pixel stays free at the right and
      // lower edges.
      expect(a.x + a.width < width && a.y + a.height < height && width <= 200 && height <= 200).toBe(true);
      // Two places are too near when less than 2 pixels separate them in both directions. If one
      // ends at x = 30, a neighbour at 32 is fine and one at 31 is not, unless they are far enough
      // apart in height.
      const near = places.filter(
        b =>
          b !== a &&
          b.x < a.x + a.width + 2 &&
          a.x < b.x + b.width + 2 &&
          b.y < a.y + a.height + 2 &&
          a.y < b.y + b.height + 2,
      );
      expect(near).toEqual([]);
    }
  }
  expect(() => shelve([{ name: 'wall', width: 300, height: 10 }], 200, 2)).toThrow('wall');
});

test('a clip cuts its frames where they are drawn, and leaves empty ones out', async () => {
  const dot = frames(3, (brush, share) => {
    if (share === 0) return;
    brush.fillStyle = '#00ff00';
    // The shares of three frames are 0, 1/3 and 2/3. The last dot is therefore 13.3 points wide,
    // which makes the 20 pixels expected below.
    brush.fillRect(-20, 10, 20 * share, 4);
  });
  const { contents } = await draw('test', {
    clips: {
      dot: { room: [-40, -40, 40, 40], frameRate: 9, sequences: { idle: dot, back: [...dot].reverse() } },
    },
  });
  const data = JSON.parse(String(contents['dot_json.json']));
  // Labels give the first and the last frame, both included, counted through all sequences of the
  // clip.
  expect(data.labels).toEqual({ idle: [0, 2], back: [3, 5] });
  // The frame with share 0 draws nothing and becomes null. The backward sequence points to the
  // pieces of the forward one instead of storing them again.
  expect(data.frames).toEqual([null, '1', '2', '2', '1', null]);
  // The dot begins 20 points left of the clip's place and 10 below it, at one and a half pixels a point.
  expect(data.pieces[2]).toMatchObject({ width: 20, height: 6, originX: 30, originY: -15 });
});

test.each([
  ['figure_1_bones_json', { [ACTION.IDLE]: [] }, `cannot ${ACTION.ATTACK}`],
  [
    'deity_1_bones_json',
    { [ACTION.IDLE]: [], [ACTION.ENTER]: [], [ACTION.STRIKE]: [] },
    `announce ${MOMENT.HIT}`,
  ],
  [
    'scene_fire_bones_json',
    {
      [ACTION.PLAY]: [
        [900, MOMENT.SHAKE],
        [1100, MOMENT.END],
      ],
    },
    `announce ${MOMENT.SHAKE}`,
  ],
  [
    'scene_fire_bones_json',
    {
      [ACTION.PLAY]: [
        [900, MOMENT.SHAKE],
        [990, MOMENT.END],
      ],
    },
    null,
  ],
] as const)(
  '%s: an animation or moment that a battle would wait for is missed',
  (name, events, complaint) => {
    const animations = Object.fromEntries(
      Object.entries(events).map(([action, moments]) => [action, { duration: 1000, events: moments }]),
    );
    // Every made-up animation lasts 1000. The two fire scenes differ in their end alone: at 1100
    // it lies after the animation is over and brings a complaint, at 990 it does not.
    const found = weaknesses(name, { animations }).join();
    if (complaint) expect(found).toContain(complaint);
    else expect(found).toBe('');
  },
);

test('scores name pitches by number, and their voices loop together', () => {
  expect(pitchOf('1', 440)).toBe(440);
  expect(pitchOf("1'", 440)).toBe(880);
  // The comma lowers by an octave. The 5 lies seven half tones above the 1, less twelve makes five
  // below: 440 × 2^(-5/12) = 329.63.
  expect(pitchOf('5,', 440)).toBeCloseTo(329.63, 1);
  expect(() => pitchOf('x', 440)).toThrow('no note');
  const voice = { instrument: zither, base: 440, volume: 1 };
  const score = (...notes: string[]) => ({
    beat: 0.5,
    voices: notes.map(line => ({ ...voice, notes: line })),
  });
  // Four beats of half a second: the 1, its prolongation, 2 and 3 sharing a beat, and the rest.
  // The bar line takes no time.
  expect(lengthOf(score('1 - 2_3 | 0', '1 2 3 5'))).toBe(2);
  // Three beats against two would drift apart at each repetition, so the score is refused.
  expect(() => lengthOf(score('1 2 3', '1 2'))).toThrow('loop');
});

test.each([131, 440, 1047])('a string tuned to %i hertz sounds in tune', pitch => {
  const waves = new Float32Array(RATE);
  zither(waves, 0, pitch, 1, 1);
  // Ten waves later the string must look almost the same; a twentieth of a half tone off, it does not.
  const likeness = (hertz: number) => {
    // Ten waves rarely fill a whole number of samples, so the later value is mixed from its two
    // neighbours: a lag of 100.25 takes 0.75 of the sample at 100 and 0.25 of the one at 101.
    const lag = (RATE / hertz) * 10;
    const whole = Math.floor(lag);
    let sum = 0;
    // The same 5000 samples are used for every candidate, which keeps the sums comparable.
    for (let at = 3000; at < 8000; at++) {
      const later =
        (waves[at + whole] ?? 0) * (1 - lag + whole) + (waves[at + whole + 1] ?? 0) * (lag - whole);
      sum += (waves[at] ?? 0) * later;
    }
    return sum;
  };
  // Neighbouring candidates are one percent apart, about a sixth of a half tone. The best must be
  // the middle one, at index 3, which is the wanted pitch itself.
  const best = [0.97, 0.98, 0.99, 1, 1.01, 1.02, 1.03].map(share => likeness(pitch * share));
  expect(best.indexOf(Math.max(...best))).toBe(3);
});
