/*
 * Measures the game's sounds and checks that, with the `level` wanted for each taken off, their
 * loudness stays close to the common mean, that no peak passes 0.9 and that the victory sound
 * heads the list.
 */
import { expect, test } from 'vitest';
import { soundLevels } from '../../art/soundLevels.ts';
import { AudioConst } from '../../data/const/AudioConst.ts';

/** Decibels that an ear hardly hears between two sounds. */
const HARDLY = 2.5;

test('sounds are as loud on a telephone as they are meant to be, and nothing is louder than a victory', async () => {
  const levels = await soundLevels();
  const loudness = levels.map(({ loudness, level }) => loudness - level);
  const common = loudness.reduce((sum, one) => sum + one, 0) / levels.length;
  // The mean includes the outlier, so one sound far off shifts the distance of the others too.
  const outside = levels.filter((_, i) => Math.abs((loudness[i] ?? 0) - common) > HARDLY);
  expect(outside, `${common.toFixed(1)} decibels, and as many more as the sound's \`level\` says`).toEqual(
    [],
  );
  expect(levels.filter(({ peak }) => peak > 0.9)).toEqual([]);
  expect(levels[0]?.sound).toBe(AudioConst.EFFECT_RES[AudioConst.EFFECT_ID.WIN]);
});
