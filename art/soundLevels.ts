/** How loud each sound comes out of a telephone, the loudest first. */
import { levelled, loudnessOf } from './loudness.ts';
import { RATE } from './Sound.ts';
import { sounds as effects } from './sounds/effects.ts';
import { sounds as music } from './sounds/music.ts';

export function soundLevels() {
  return Object.entries({ ...effects, ...music })
    .map(([sound, { length, level = 0, play }]) => {
      const waves = new Float32Array(Math.round(length * RATE));
      play(waves);
      const finished = levelled(waves, level);
      return {
        sound,
        /** In decibels: as it is meant, and as it is. */
        level,
        loudness: Number(loudnessOf(finished).toFixed(1)),
        /** 1 is the highest that a wave can be. */
        peak: Number(finished.reduce((most, wave) => Math.max(most, Math.abs(wave)), 0).toFixed(2)),
      };
    })
    .sort((a, b) => b.loudness - a.loudness);
}
