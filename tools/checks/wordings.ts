/**
 * Checks that each wording has one home. What several places say stands in `data/texts/`; there, two features that merely
 * sound alike keep a key each. Words of one or two characters are the language's own and may stand anywhere.
 */
import { readFileSync } from 'node:fs';
import { transform } from 'esbuild';
import { codeFiles } from '../codeFiles.ts';

const CODE = ['src', 'skins'];
const TEXTS = 'data/texts';
/** Examples say what the game says, and constants name their values. */
const ASIDE = /^skins\/showcase\/|\.sample\.ts$|^data\/const\//;

const CHINESE = /\p{Script=Han}/gu;
const SHORTEST_WORDING = 3;

/** With one mark for each place that is filled in: `还剩${days}天` and `还剩{1}天` are the same wording. */
async function wordingsIn(file: string): Promise<Set<string>> {
  const source = readFileSync(file, 'utf8');
  if (source.search(CHINESE) < 0) return new Set();
  // Without comments and types, and with each string on a line.
  const { code } = await transform(source, {
    loader: file.endsWith('x') ? 'tsx' : 'ts',
    jsx: 'automatic',
    charset: 'utf8',
    legalComments: 'none',
  });
  const found = [...code.matchAll(/(["'`])((?:\\.|(?!\1)[^\\])*)\1/g)]
    .map(([, , text = '']) => text.replace(/\$\{(?:[^{}]|\{[^{}]*\})*\}|\{\d\}/g, '…'))
    .filter(text => (text.match(CHINESE)?.length ?? 0) >= SHORTEST_WORDING);
  return new Set(found);
}

const homes = new Map<string, string[]>();
const files = [...CODE.flatMap(codeFiles).filter(file => !ASIDE.test(file)), ...codeFiles(TEXTS)];
const found = await Promise.all(files.map(async file => [file, await wordingsIn(file)] as const));
for (const [file, wordings] of found) {
  for (const wording of wordings) homes.set(wording, [...(homes.get(wording) ?? []), file]);
}

const repeated = [...homes].filter(
  ([, places]) => places.length > 1 && places.some(file => !file.startsWith(TEXTS)),
);
if (repeated.length > 0) {
  const lines = repeated.map(([wording, places]) => `${wording}: ${places.join(', ')}`);
  console.error(
    `These wordings stand in several places. Give each one key in ${TEXTS}/ and read it from there ("Where a wording lives" in data/README.md):\n  ${lines.join('\n  ')}`,
  );
  process.exit(1);
}
