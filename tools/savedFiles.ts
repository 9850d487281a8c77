/** Tells which files somebody saves, for as long as it is asked. */
import { readdirSync } from 'node:fs';
import { watch } from 'node:fs/promises';

/** Milliseconds within which several files are one change. */
const BREATH = 80;

/** Paths that begin with the folder's, with the same slashes on every system. */
export async function* savedFiles(folders: readonly string[]): AsyncGenerator<string[]> {
  const saved = new Set<string>();
  let wake = () => {};
  // Not with `recursive`: on Linux, that loses a file as soon as an editor has put a new one in its place.
  for (const folder of folders.flatMap(withThoseBelow)) void follow(folder);
  while (true) {
    if (saved.size === 0)
      await new Promise<void>(resolve => {
        wake = resolve;
      });
    await new Promise(resolve => setTimeout(resolve, BREATH));
    const files = [...saved];
    saved.clear();
    yield files;
  }

  async function follow(folder: string): Promise<void> {
    for await (const { filename } of watch(folder)) {
      // Editors leave drafts and locks beside the files.
      if (!filename || !/\.(tsx?|json|html|css)$/.test(filename)) continue;
      saved.add(`${folder}/${filename}`);
      wake();
    }
  }
}

const withThoseBelow = (folder: string): string[] => [
  folder,
  ...readdirSync(folder, { withFileTypes: true })
    .filter(entry => entry.isDirectory())
    .flatMap(({ name }) => withThoseBelow(`${folder}/${name}`)),
];
