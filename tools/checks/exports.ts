/**
 * Checks that whatever a file exports is named somewhere else, too: otherwise nobody needs it any more, or nobody but the
 * file itself. Likewise for methods. Words are compared, so it notices less than a compiler would, in a fraction of a second.
 */
import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { codeFiles } from '../codeFiles.ts';
import { AGREED_METHODS } from './agreedMethods.ts';

const CODE = [
  'engine',
  'rules',
  'src',
  'server',
  'sdk',
  'skins',
  'data',
  'art',
  'tools',
  'tests',
  '.generated/families',
];
/** What stands here is read by its place, whatever it is called. */
const READ_BY_PLACE = /^(skins|tests|data\/messages)\//;
/** Kinds of messages and records that the game has names for, and does not need. */
const KEPT = ['AttrData', 'JsonProtoParser', 'ProtobufParser', 'SprotoParser'];

const texts = new Map(CODE.flatMap(codeFiles).map(file => [file, readFileSync(file, 'utf8')]));
/** In how many files a word stands, and how often in all. */
const places = new Map<string, number>();
const times = new Map<string, number>();
const count = (counts: Map<string, number>, words: Iterable<string>) => {
  for (const word of words) counts.set(word, (counts.get(word) ?? 0) + 1);
};
for (const [file, text] of texts) {
  const words = text.match(/[\w$]+/g) ?? [];
  count(places, new Set(words));
  if (file !== 'tools/checks/agreedMethods.ts') count(times, words);
}

const EXPORTED = /^export (?:async |abstract )?(?:const|function\*?|class) ([\w$]+)/gm;

/** A class of a skin has an interface of its name, which has to be exported: it is enough that its own file needs it. */
const isSkinned = (text: string, name: string): boolean =>
  text.includes(`interface ${name} extends Skin<`) && text.split(new RegExp(`\\b${name}\\b`)).length > 3;

const unused = [...texts].flatMap(([file, text]) => {
  if (READ_BY_PLACE.test(file)) return [];
  const names = [...text.matchAll(EXPORTED)].map(([, name = '']) => name);
  // Features of the server are found by the names of their files.
  const isFeature = (name: string) => file.startsWith('server/') && basename(file, '.ts') === name;
  return names
    .filter(name => places.get(name) === 1 && !KEPT.includes(name))
    .filter(name => !isFeature(name) && !isSkinned(text, name))
    .map(name => `${file}: ${name}`);
});

const HAS_METHODS = /^(src|rules|server|engine)\//;
const METHOD = /^ {2}(?!override)(?:(?:private|protected|static|async|get|set) )*([a-z]\w*)\([^;]*?\{$/gm;
const uncalled = [...texts].flatMap(([file, text]) =>
  HAS_METHODS.test(file)
    ? [...text.matchAll(METHOD)]
        .map(([, name = '']) => name)
        .filter(name => times.get(name) === 1 && !AGREED_METHODS.has(name))
        .map(name => `${file}: ${name}`)
    : [],
);

const complaints = {
  'No other file needs what these export': unused,
  'Nobody calls these methods': uncalled,
  'These need no place in agreedMethods.ts: they are called, or gone': [...AGREED_METHODS].filter(
    name => times.get(name) !== 1,
  ),
};
for (const [complaint, names] of Object.entries(complaints)) {
  if (names.length === 0) continue;
  console.error(`${complaint}:\n  ${names.join('\n  ')}`);
  process.exitCode = 1;
}
