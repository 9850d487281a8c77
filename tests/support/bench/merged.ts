/** What the files of all features export under one name, in one record. */
import { readdirSync } from 'node:fs';
import { resolve } from 'node:path';

const HOUSE = resolve(import.meta.dirname, '../../..');

export async function merged<Value extends object>(
  folder: string,
  ending: string,
  name: string,
): Promise<Value> {
  const files = readdirSync(`${HOUSE}/${folder}`, { recursive: true, encoding: 'utf8' });
  const modules = files
    .filter(file => file.endsWith(ending))
    .map(file => import(/* @vite-ignore */ `${HOUSE}/${folder}/${file}`));
  return Object.assign({}, ...(await Promise.all(modules)).map(module => module[name]));
}
