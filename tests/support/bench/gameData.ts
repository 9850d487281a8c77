/** What the game is fed with, from its sources: tables, texts, skins and pictures. */
import { closeSync, openSync, readFileSync, readSync } from 'node:fs';
import type { ConfigTable } from '#core/GameConfig';
import { type ResourceItem, type ThemeData, themes } from '#engine';
import { type ArtIndex, resourcesOf } from '../../../art/ArtIndex.ts';
import { loadTables } from '../../../data/tableFiles.ts';
import { imageSize } from '../../../tools/pack/imageSize.ts';
import { merged } from './merged.ts';

const HOUSE = `${import.meta.dirname}/../../..`;
export const ART_FOLDER = `${HOUSE}/.generated/art`;

export const tables = (await loadTables()) as Record<string, ConfigTable>;
export const texts = await merged<Record<string, string>>('data/texts', '.ts', 'texts');

/** What the skin build has made. */
for (const theme of ['start', 'game']) themes.add(generated<ThemeData>(`themes/${theme}.json`));

/** What the art build has drawn. */
const art = generated<ArtIndex>('art/index.json');
export const resources: readonly ResourceItem[] = resourcesOf(art, '', file =>
  imageSize(beginningOf(`${ART_FOLDER}/${file}`)),
);

function generated<Value>(file: string): Value {
  return JSON.parse(readFileSync(`${HOUSE}/.generated/${file}`, 'utf8'));
}

function beginningOf(path: string): Uint8Array {
  const bytes = new Uint8Array(64);
  const file = openSync(path, 'r');
  readSync(file, bytes);
  closeSync(file);
  return bytes;
}
