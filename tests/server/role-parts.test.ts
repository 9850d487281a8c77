/** What a feature keeps of a role has a beginning: for new roles, and for those that were saved before there was the feature. */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { Features } from '../../server/world/Features.ts';
import { codeFiles } from '../../tools/codeFiles.ts';

const PARTS = /interface RoleParts \{\n(.*?)\n {2}\}/gs;
/** Those with a `?` may be missing. */
const PART = /^ {4}(\w+): /gm;

test('whatever features keep of a role stands in their `beginner`', async () => {
  const beginning = (await Features.load()).template({ account: 'new', veteran: false });
  const parts = codeFiles('server').flatMap(file =>
    [...readFileSync(file, 'utf8').matchAll(PARTS)].flatMap(([, text = '']) =>
      [...text.matchAll(PART)].map(([, part = '']) => [file, part] as const),
    ),
  );
  expect(parts.length).toBeGreaterThan(50);
  expect(parts.filter(([, part]) => !(part in beginning))).toEqual([]);
});
