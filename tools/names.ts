/**
 * Which words the game's names wear out, and which names of a table differ in one character only. With words behind it, the names
 * that hold them: `npx tsx tools/names.ts 云 落霞`.
 */
import { readData } from './pack/readData.ts';

/** Those of people, places, skills and things; other fields hold sentences. */
const NAME_FIELDS = ['name', 'name2', 'mapName', 'eventName', 'skillName', 'place', 'title'];
const MANY = 5;
/** What a name has besides, such as its step: `龙吟·初醒`. */
const ADDED = /[·《》].*|\d.*/;

const { tables } = await readData('.');
const namesOf = (rows: object): string[] => {
  const names = Object.values(rows).flatMap(row =>
    NAME_FIELDS.map(field => String((row as Record<string, unknown>)[field] ?? '').replace(ADDED, '')),
  );
  return [...new Set(names)].filter(name => /^\p{Script=Han}{2,8}$/u.test(name));
};
const named = new Map(Object.entries(tables).map(([table, rows]) => [table, namesOf(rows)]));

function showThose(words: readonly string[]): void {
  for (const [table, names] of named) {
    const holding = names.filter(name => words.some(word => name.includes(word)));
    if (holding.length > 0) console.log(`${table}: ${holding.join('、')}`);
  }
}

function showWornOut(): void {
  const byWord = new Map<string, string[]>();
  for (const name of new Set([...named.values()].flat())) {
    for (let i = 0; i + 2 <= name.length; i++) {
      const word = name.slice(i, i + 2);
      byWord.set(word, [...(byWord.get(word) ?? []), name]);
    }
  }
  const often = [...byWord].filter(([, names]) => names.length >= MANY);
  for (const [word, names] of often.sort(([, a], [, b]) => b.length - a.length)) {
    console.log(`${word} ${names.length}: ${names.join('、')}`);
  }
}

const areTwins = (a: string, b: string) =>
  a.length > 2 && a.length === b.length && [...a].filter((letter, i) => letter !== b[i]).length === 1;

function showTwins(): void {
  for (const [table, names] of named) {
    const twins = names.flatMap((a, i) =>
      names
        .slice(i + 1)
        .filter(b => areTwins(a, b))
        .map(b => `${a}/${b}`),
    );
    if (twins.length > 0) console.log(`${table}: ${twins.join('、')}`);
  }
}

const words = process.argv.slice(2);
if (words.length > 0) showThose(words);
else {
  showWornOut();
  console.log('\nOne character apart:');
  showTwins();
}
