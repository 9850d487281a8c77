/** Checks that items known to many features have one name: whoever types such a number anew soon means another thing by a known name. */
import { codeFiles } from '../codeFiles.ts';
import { namedNumbers } from './namedNumbers.ts';

const HOME = 'data/const/items.ts';
const CODE = ['src', 'rules', 'server', 'data', 'tools'];
/** Shorter numbers mean other things as well, such as milliseconds. */
const CERTAIN = 10_000;
const known = new Map(namedNumbers(HOME).map(([name, value]) => [value, name]));
const again = CODE.flatMap(codeFiles)
  .filter(file => file !== HOME)
  .flatMap(file =>
    namedNumbers(file)
      .filter(([, value]) => value >= CERTAIN && known.has(value))
      .map(([name, value]) => `${file}: ${name} is ${known.get(value)}`),
  );
if (again.length > 0) {
  console.error(`These items have a name in ${HOME} already:\n  ${again.join('\n  ')}`);
  process.exit(1);
}
