/** Checks that a parameter which several files read has one name for all of them: its number says nothing to a reader. */
import { readFileSync } from 'node:fs';
import { codeFiles } from '../codeFiles.ts';
import { namedNumbers } from './namedNumbers.ts';

const HOME = 'data/const/parameters.ts';
const CODE = ['src', 'rules', 'server', 'tools'];
const READ = /\b(?:getParam|readParameter)\((\w+)/g;

const readers = new Map<number, Set<string>>();
for (const file of CODE.flatMap(codeFiles)) {
  const names = new Map(namedNumbers(file));
  for (const [, id = ''] of readFileSync(file, 'utf8').matchAll(READ)) {
    const parameter = names.get(id) ?? Number(id.replaceAll('_', ''));
    if (parameter) readers.set(parameter, (readers.get(parameter) ?? new Set()).add(file));
  }
}
const unnamed = [...readers].filter(([, files]) => files.size > 1);
if (unnamed.length > 0) {
  const lines = unnamed.map(([parameter, files]) => `${parameter}: ${[...files].join(', ')}`);
  console.error(
    `Several files read these parameters, which want a name in ${HOME}:\n  ${lines.join('\n  ')}`,
  );
  process.exit(1);
}
