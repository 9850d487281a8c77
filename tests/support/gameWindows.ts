/** All windows of the game, and the arguments with which each can be looked at. */
import { readdirSync } from 'node:fs';
import { resolve } from 'node:path';
import type { WindowArguments, WindowClasses } from '#core/GameViewer';

const HOUSE = resolve(import.meta.dirname, '../..');

/** From the files `windows.ts` of the features. */
export const windows: WindowClasses = await merged('src/game', 'windows.ts', 'windows');

/** From the files beside the skins that end with `.sample.ts`. */
export const samples: WindowArguments = await merged('skins', '.sample.ts', 'args');

async function merged<Value extends object>(folder: string, ending: string, name: string): Promise<Value> {
  const files = readdirSync(`${HOUSE}/${folder}`, { recursive: true, encoding: 'utf8' });
  const modules = files
    .filter(file => file.endsWith(ending))
    .map(file => import(/* @vite-ignore */ `${HOUSE}/${folder}/${file}`));
  return Object.assign({}, ...(await Promise.all(modules)).map(module => module[name]));
}
