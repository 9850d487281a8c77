/** The dungeon for teams: the mountain up which its chapters lead, and a plaque for each. */
import { banner, type Place } from '../draw/banner.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { beams, birds, mist, mountains, pine, scene, sky, vignette } from '../draw/landscape.ts';
import type { Pictures } from '../Picture.ts';

/**
 * The measures of a plaque; the mountain behind the plaques has its own size of 750 by 1700.
 */
const [WIDTH, HEIGHT] = [440, 146];

/** From foothills to the summit, and beyond it through the heavens. */
const COLOURS: readonly Place['colours'][] = [
  ['#3f7a86', '#e4f0dc', '#2f5c5c'],
  ['#8a4f3a', '#ffd8a0', '#5a3328'],
  ['#2f4468', '#c0d4ec', '#202f4a'],
  ['#6a2a3f', '#f4a884', '#3f1c28'],
  ['#3a5a6a', '#b8d8d0', '#24443f'],
  ['#2a2f5a', '#b0b8f0', '#1c2040'],
  ['#5a4a3a', '#e0c8a0', '#3a2c20'],
  ['#3a2a4f', '#b890d0', '#241838'],
  ['#4a4a30', '#e0e0a0', '#2f3020'],
  ['#7a5a22', '#ffe8a8', '#4a3418'],
];
/**
 * The place in this list is the chapter's number, so new signs belong at the end. The inner const
 * assertions keep each name a literal that can be checked against GlyphName.
 */
const SIGNS: readonly GlyphName[] = [
  ...(['fox', 'river', 'crystal-cluster', 'burning-forest', 'reed'] as const),
  ...(['moon', 'locked-fortress', 'sinking-ship', 'bell-shield', 'mountaintop'] as const),
  ...(['vortex', 'falling', 'wolf-head', 'gate', 'volcano'] as const),
  ...(['mirror-mirror', 'beast-eye', 'stone-bridge', 'pagoda', 'star-gate'] as const),
];

/**
 * Painted from far to near: each range is followed by the mist that veils its foot, and the next
 * range rises over that. The pines come after the last range so that they stand before it.
 */
const ground = scene(brush => {
  sky(brush, 750, 1700, '#2c5a78', '#7ab0b8', '#d8e8c8', '#c8dcb0', '#5a8a6a', '#2a4a3f');
  beams(brush, 560, 330, 460, '#fff6d8', { strength: 0.3 });
  birds(brush, 130, 470, 0.9, '#3a5a60');
  mountains(brush, { seed: 211, foot: 800, height: 380, spread: 220, ink: '#7aa0a0', mist: '#e8f0d8' });
  mist(brush, 780, '#f4f8e8', 0.8, 212);
  mountains(brush, { seed: 214, foot: 1120, height: 340, spread: 260, ink: '#4f8078', mist: '#cfe0c0' });
  mist(brush, 1090, '#e0ecd0', 0.7, 215);
  mountains(brush, { seed: 217, foot: 1720, height: 480, spread: 300, ink: '#2f5a4f', mist: '#6a9a78' });
  pine(brush, 60, 1330, 1.3, '#1c332c', '#3f7a58', 3);
  pine(brush, 700, 1420, 1.5, '#1c332c', '#3a7050', 5);
  vignette(brush, 750, 1700, '#0f2422', 0.4, 0.4);
});

export const pictures: Pictures = {
  bg_team_png: ground,
  ...Object.fromEntries(
    SIGNS.map((sign, i) => {
      // The ten palettes go round again for the twenty signs, so chapter 11 has the colours of
      // chapter 1. The number passed as i + 80 still differs, 80 against 90. Note that banner
      // takes the height before the width.
      const colours = COLOURS[i % COLOURS.length] as Place['colours'];
      return [
        `team_chapter_${i + 1}_png`,
        banner({ colours, sign, sparks: '#fff4d0' }, i + 80, HEIGHT, WIDTH),
      ];
    }),
  ),
};
