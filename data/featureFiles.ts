/** The files of a folder, and of those below it, that hold a feature each: others begin with a capital letter. */
import { readdirSync } from 'node:fs';

/** Each feature by its name, with its file as it lies in the folder. */
export function featureFiles(folder: string): ReadonlyMap<string, string> {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const features = new Map<string, string>();
  for (const file of files.sort()) {
    const name = /(?:^|[\\/])([a-z]\w*)\.ts$/.exec(file)?.[1];
    if (!name) continue;
    if (features.has(name)) throw new Error(`There are two features "${name}" in ${folder}`);
    features.set(name, file);
  }
  return features;
}
