/** Gathers the windows and the battles of all features for the entry of the game package, so that a new feature edits no shared file. */
import { readdirSync } from 'node:fs';
import { write } from '../art/write.ts';

const FEATURES = 'src/game/view';

export function buildWindows(): void {
  gather('windows', files => `{ ${files.map((_, i) => `...feature${i}`).join(', ')} }`);
  gather('battles', files => `[${files.map((_, i) => `feature${i}`).join(', ')}]`);
}

/** Each feature exports it from a file of that name. */
function gather(name: string, join: (files: readonly string[]) => string): void {
  const files = readdirSync(FEATURES, { recursive: true, encoding: 'utf8' })
    .map(file => file.replaceAll('\\', '/'))
    .filter(file => file.endsWith(`/${name}.ts`))
    .sort();
  write(
    `.generated/${name}.ts`,
    [
      `/** Made by tools/buildWindows.ts: the ${name} of all features. */`,
      ...files.map((file, i) => `import { ${name} as feature${i} } from '../${FEATURES}/${file}';`),
      '',
      `export const ${name} = ${join(files)};`,
      '',
    ].join('\n'),
  );
}
