/** Checks that items known to many features have one name: whoever types such a number anew soon means another thing by a known name. */
import { readFileSync } from 'node:fs';
import { codeFiles } from '../codeFiles.ts';

const HOME = 'data/const/items.ts';
const CODE = ['src', 'rules', 'server', 'data', 'tools'];
/** Shorter numbers mean other things as well, such as milliseconds. */
const CERTAIN = 10_000;
/** One name with its number, or lists of them: `const [A, B] = [1, 2]`. */
const NAMED = /^(?:export )?const (?:(\w+) = ([\d_]+)|\[([\w\s,]+)\] = \[([\d_\s,]+)\])/gm;

const listed = (text: string) => text.split(',').map(one => one.trim());

function namedIn(file: string): (readonly [name: string, value: number])[] {
  const found = [...readFileSync(file, 'utf8').matchAll(NAMED)];
  return found.flatMap(([, name, value = '', names = name ?? '', values = value]) => {
    const numbers = listed(values).map(one => Number(one.replaceAll('_', '')));
    return listed(names).map((each, i) => [each, numbers[i] ?? 0] as const);
  });
}

const known = new Map(namedIn(HOME).map(([name, value]) => [value, name]));
const again = CODE.flatMap(codeFiles)
  .filter(file => file !== HOME)
  .flatMap(file =>
    namedIn(file)
      .filter(([, value]) => value >= CERTAIN && known.has(value))
      .map(([name, value]) => `${file}: ${name} is ${known.get(value)}`),
  );
if (again.length > 0) {
  console.error(`These items have a name in ${HOME} already:\n  ${again.join('\n  ')}`);
  process.exit(1);
}
