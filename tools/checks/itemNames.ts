/** Checks that items known to many features have one name: whoever types such a number anew soon means another thing by a known name. */
import { readFileSync } from 'node:fs';
import { codeFiles } from '../codeFiles.ts';

const HOME = 'data/const/items.ts';
const CODE = ['src', 'rules', 'server', 'data'];
/** Shorter numbers mean other things as well, such as milliseconds. */
const CERTAIN = 10_000;
const NAMED = /^(?:export )?const (\w+) = ([\d_]+);/gm;

const namedIn = (file: string) =>
  [...readFileSync(file, 'utf8').matchAll(NAMED)].map(
    ([, name = '', value = '']) => [name, Number(value.replaceAll('_', ''))] as const,
  );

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
