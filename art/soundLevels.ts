/** How loud each sound comes out of a telephone, the loudest first. */
import { levelled, loudnessOf } from './loudness.ts';
import { sounds as effects } from './sounds/effects.ts';
import { sounds as music } from './sounds/music.ts';

export function soundLevels() {
  return Object.entries({ ...effects, ...music })
    .map(([name, sound]) => {
      const finished = levelled(sound);
      return {
        sound: name,
        /** In decibels: as it is meant, and as it is. */
        level: sound.level ?? 0,
        loudness: Number(loudnessOf(finished).toFixed(1)),
        /** 1 is the highest that a wave can be. */
        peak: Number(finished.reduce((most, wave) => Math.max(most, Math.abs(wave)), 0).toFixed(2)),
      };
    })
    .sort((a, b) => b.loudness - a.loudness);
}
