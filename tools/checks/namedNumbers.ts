/** The numbers that a file gives names to: `const A = 1`, or lists of them, `const [A, B] = [1, 2]`. */
import { readFileSync } from 'node:fs';

const NAMED = /^(?:export )?const (?:(\w+) = ([\d_]+)|\[([\w\s,]+)\] = \[([\d_\s,]+)\])(?: as const)?;/gm;

const listed = (text: string) => text.split(',').map(one => one.trim());

export function namedNumbers(file: string): (readonly [name: string, value: number])[] {
  const found = [...readFileSync(file, 'utf8').matchAll(NAMED)];
  return found.flatMap(([, name, value = '', names = name ?? '', values = value]) => {
    const numbers = listed(values).map(one => Number(one.replaceAll('_', '')));
    return listed(names).map((each, i) => [each, numbers[i] ?? 0] as const);
  });
}
