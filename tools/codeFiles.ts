/** All code in a folder and in those below it: paths that begin with the folder's, with the same slashes on every system. */
import { readdirSync } from 'node:fs';

export const codeFiles = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(file => /\.m?tsx?$/.test(file))
    .map(file => `${folder}/${file.replaceAll('\\', '/')}`);
