/** How loud each sound comes out of a telephone, the loudest first: of the files that players get. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { ART_FOLDER, buildArt } from './build.ts';
import { loudestOf, loudnessOf } from './loudness.ts';
import type { Sounds } from './Sound.ts';
import { sounds as effects } from './sounds/effects.ts';
import { sounds as music } from './sounds/music.ts';
import { unpacked } from './unpacked.ts';

const scores: Sounds = { ...effects, ...music };

export async function soundLevels() {
  const files = (await buildArt()).files.filter(({ type }) => type === 'sound');
  const levels = await Promise.all(
    files.map(async ({ name, file }) => {
      const waves = await unpacked(readFileSync(join(ART_FOLDER, file)));
      return {
        sound: name,
        /** In decibels: as it is meant, and as it is. */
        level: scores[name]?.level ?? 0,
        loudness: Number(loudnessOf(waves).toFixed(1)),
        peak: Number(loudestOf(waves).toFixed(2)),
      };
    }),
  );
  return levels.sort((a, b) => b.loudness - a.loudness);
}
