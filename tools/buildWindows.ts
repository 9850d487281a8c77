/** Gathers the windows of all features for the entry of the game package, so that a new feature edits no shared file. */
import { readdirSync } from 'node:fs';
import { write } from '../art/write.ts';

const FEATURES = 'src/game/view';
const OUTPUT = '.generated/windows.ts';

export function buildWindows(): void {
  const files = readdirSync(FEATURES, { recursive: true, encoding: 'utf8' })
    .map(file => file.replaceAll('\\', '/'))
    .filter(file => file.endsWith('/windows.ts'))
    .sort();
  write(
    OUTPUT,
    [
      '/** Made by tools/buildWindows.ts: the windows of all features. */',
      ...files.map((file, i) => `import { windows as feature${i} } from '../${FEATURES}/${file}';`),
      '',
      `export const windows = { ${files.map((_, i) => `...feature${i}`).join(', ')} };`,
      '',
    ].join('\n'),
  );
}
