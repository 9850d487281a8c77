/** Checks that the client asks for nothing that the oldest promised browsers lack, in code and in styles. */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { resolve } from 'node:path';
import * as is from 'typescript/ast';
import { API } from 'typescript/sync';
import { METHODS } from '../../sdk/youngMethods.ts';
import { SCRIPT } from '../bundle.ts';
import { codeFiles } from '../codeFiles.ts';
import { PAGE } from '../page.ts';

/**
 * Folders whose code runs in the player's browser. The server, the tools and the drawing code may
 * use younger features, so they are left out.
 */
const CLIENT = ['engine', 'rules', 'src', 'sdk'];

/** The game does without them where they are missing. */
const EXCEPTIONS = [
  'DecompressionStream',
  'requestIdleCallback',
  'IdleDeadline',
  'IdleDeadline.didTimeout',
  'IdleDeadline.timeRemaining',
  'Navigator.userActivation',
  'UserActivation.hasBeenActive',
  // The page teaches these.
  ...Object.keys(METHODS).map(name => `Array.${name}`),
];

interface Support {
  readonly version_added: string | false;
  readonly prefix?: string;
  readonly flags?: unknown;
}

/**
 * Stands under `__compat` in a feature. A browser has one entry there or a list of them, when
 * support came in stages or under another name.
 */
interface Compat {
  readonly support: Readonly<Record<string, Support | readonly Support[]>>;
}

/** A feature of browsers, with others below it. */
interface Feature {
  readonly [name: string]: Feature | undefined;
}

const known: Feature = createRequire(import.meta.url)('@mdn/browser-compat-data');

/**
 * Looks at own names only, since identifiers such as `constructor` would otherwise be found on
 * every object. The first missing step gives undefined, so callers can chain lookups without
 * checks.
 */
const below = (feature: Feature | undefined, ...path: readonly string[]): Feature | undefined =>
  path.reduce((one, name) => (one && Object.hasOwn(one, name) ? one[name] : undefined), feature);

/**
 * Makes versions comparable as numbers: `safari15.4` becomes 1504 and `97` becomes 9700. Minor
 * versions have to stay below 100 for that.
 */
const numberOf = (version: string) => {
  const [major = 0, minor = 0] = version.replace(/^\D+/, '').split('.').map(Number);
  return major * 100 + minor;
};

/** The promised browsers that lack it, each with the version in which it came. */
function lackedIn(feature: Feature | undefined): string[] {
  // What the data does not know has no support entries, and then nothing is reported further down.
  const { support } = (below(feature, '__compat') ?? { support: {} }) as unknown as Compat;
  return SCRIPT.target.flatMap(target => {
    const browser = target.replace(/[\d.]+$/, '');
    // The latest first; those before may lack a detail.
    const ways = [support[browser] ?? []].flat();
    // Support behind a flag or under a prefix does not count, as the client's code would not reach
    // it by the plain name.
    const isThere = ways.some(
      ({ flags, prefix, version_added: added }) =>
        added && !flags && !prefix && numberOf(added) <= numberOf(target),
    );
    const [latest] = ways;
    if (!latest || isThere) return [];
    const { version_added: added } = latest;
    return [added ? `${browser} has it since ${added}` : `${browser} lacks it`];
  });
}

/**
 * A set, because one file may use the same name many times and should be told once.
 */
const faults = new Set<string>();
const refuse = (file: string, name: string, lacked: readonly string[]) => {
  if (lacked.length > 0) faults.add(`${file}: ${name} (${lacked.join(', ')})`);
};

// ---- code

const interfaces: Feature = {
  ...below(known, 'api'),
  ...below(known, 'javascript', 'builtins'),
};
/**
 * The data marks members of the class itself with a suffix, so a static `from` stands there as
 * `from_static`.
 */
const memberOf = (one: Feature | undefined, name: string) => below(one, name) ?? below(one, `${name}_static`);

/** Names of the browsers' own, to what has them: types are cut other than in the books, so that some owners are unknown there. */
const owners = new Map<string, Feature[]>();
for (const one of Object.values(interfaces) as Feature[]) {
  for (const member of Object.keys(one)) {
    const name = member.replace(/_static$/, '');
    owners.set(name, [...(owners.get(name) ?? []), one]);
  }
}

/**
 * If the owner is known, its own entry decides. Otherwise all owners of that name are asked, and
 * it is refused only if each of them lacks it: one that has it may be the one meant.
 */
function lackedMember(owner: string, name: string): string[] {
  const own = memberOf(interfaces[owner.replace(/Constructor$/, '')], name);
  if (own) return lackedIn(own);
  const answers = (owners.get(name) ?? []).map(one => lackedIn(memberOf(one, name)));
  return answers.every(lacked => lacked.length > 0) ? (answers[0] ?? []) : [];
}

/**
 * A coarse sieve before the costly question to the compiler. One owner that lacks the name is
 * enough here, so that nothing which `lackedMember` could refuse is lost.
 */
const isYoung = (name: string) =>
  lackedIn(interfaces[name]).length > 0 ||
  (owners.get(name) ?? []).some(one => lackedIn(memberOf(one, name)).length > 0);
const young = new Set([...Object.keys(interfaces), ...owners.keys()].filter(isYoung));

const api = new API();
const files = CLIENT.flatMap(codeFiles).filter(file => !file.endsWith('.sample.ts'));
const { options } = api.parseConfigFile(resolve('tsconfig.json'));
const program = api.createProgram(
  files.map(file => resolve(file)),
  { ...options },
);

function* nodesIn(node: is.Node): Generator<is.Node> {
  yield node;
  for (const child of node.childrenIter()) yield* nodesIn(child);
}
const nodes = files.flatMap(file => {
  const source = program.getSourceFile(resolve(file));
  return source ? [...nodesIn(source)].map(node => ({ file, node })) : [];
});

const names = nodes.filter(({ node }) => is.isIdentifier(node) && young.has(node.text));
/**
 * All are asked in one call, and the answers come in the order of `names`, so the index joins them
 * again.
 */
const symbols = program.getProject().checker.getSymbolAtLocation(names.map(({ node }) => node));
names.forEach(({ file, node }, i) => {
  const symbol = symbols[i];
  // Only what the compiler's own libraries declare belongs to the browser. A method of the game
  // that happens to have the same name is passed over.
  if (!symbol?.declarations.some(({ path }) => /\/lib\.[\w.]+\.d\.ts$/.test(path))) return;
  // `ReadonlyArray` is `Array` in the data. Other owners that are unknown there are left to the
  // search through all owners.
  const parent = symbol.getParent()?.name.replace(/^Readonly(?=Array)/, '');
  // What classes have themselves stands in a type without a name.
  const owner = parent === '__type' ? node.parent.getText().split('.')[0] : parent;
  const name = owner ? `${owner}.${symbol.name}` : symbol.name;
  // Exceptions are compared with the owner in front, as in `IdleDeadline.didTimeout`; globals
  // stand without one.
  if (EXCEPTIONS.includes(name)) return;
  // A global is either an interface, such as `DecompressionStream`, or a member of the window,
  // such as `requestIdleCallback`.
  const own = interfaces[symbol.name] ?? memberOf(interfaces.Window, symbol.name);
  refuse(file, name, owner ? lackedMember(owner, symbol.name) : lackedIn(own));
});

// ---- styles

const css = below(known, 'css');
const types = below(css, 'types') ?? {};
/** Colours, functions and the like, which many properties take. */
const kinds: Feature = Object.assign({}, ...Object.values(types));
const SCREENS: Readonly<Record<string, string>> = { d: 'dynamic', l: 'large', s: 'small' };

/** A property that has another name in some browsers is written in both ways. */
function checkStyles(file: string, styles: readonly (readonly [property: string, value: string])[]): void {
  // Includes the prefixed names, which the loop itself skips: `-webkit-user-select` beside
  // `user-select` excuses the plain property, though not its values.
  const written = new Set(styles.map(([property]) => property));
  for (const [property, value] of styles) {
    if (property.startsWith('-')) continue;
    const feature = below(css, 'properties', property);
    // What the data says of a word for this very property goes before what it says of the word in
    // general.
    const check = (word: string, kind: Feature | undefined) =>
      refuse(file, `${property}: ${word}`, lackedIn(below(feature, word) ?? kind));
    if (!written.has(`-webkit-${property}`)) refuse(file, property, lackedIn(feature));
    for (const [word] of value.matchAll(/\b[a-z][\w-]*/g)) check(word, kinds[word]);
    for (const [, word = ''] of value.matchAll(/([\w-]+)\(/g)) check(word, types[word] ?? kinds[word]);
    // `100dvh` gives the unit `dvh` and the screen `d`, hence `viewport_percentage_units_dynamic`.
    // Plain `100vh` does not match.
    for (const [, unit = '', screen = ''] of value.matchAll(/\d(([dls])v\w+)/g))
      check(unit, below(types, 'length', `viewport_percentage_units_${SCREENS[screen]}`));
  }
}

const page = `sdk/${PAGE}`;
const [, sheet = ''] = /<style>(.*?)<\/style>/s.exec(readFileSync(page, 'utf8')) ?? [];
// The look ahead to an opening brace, with no semicolon or brace between, tells `:hover {` from a
// declaration such as `color:red;`.
for (const [selector, sign, name = ''] of sheet.matchAll(/([@:])([a-z][a-z-]*)(?=[^{};]*\{)/g))
  refuse(page, selector, lackedIn(below(css, sign === '@' ? 'at-rules' : 'selectors', name)));
for (const [, rule = ''] of sheet.matchAll(/\{([^{}]*)\}/g)) {
  const styles = [...rule.matchAll(/([\w-]+)\s*:([^;]*)/g)];
  checkStyles(
    page,
    styles.map(([, property = '', value = '']) => [property, value]),
  );
}

const WRITTEN = /Object\.assign\([\w.]*\.style, \{(.*?)\}\)/gs;
/**
 * `webkitUserSelect` becomes `-webkit-user-select`, and `backgroundColor` becomes
 * `background-color`, as the data and the page write them.
 */
const dashed = (name: string) =>
  name.replace(/^webkit/, '-webkit').replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`);
for (const file of files) {
  // Only values in single quotes are read. A computed one stays empty, and then just the
  // property's name is checked.
  const styles = [...readFileSync(file, 'utf8').matchAll(WRITTEN)].flatMap(([, text = '']) => [
    ...text.matchAll(/(\w+):(?: '([^']*)')?/g),
  ]);
  checkStyles(
    file,
    styles.map(([, name = '', value = '']) => [dashed(name), value]),
  );
}

if (faults.size > 0) {
  console.error(
    `These are younger than the browsers that the game promises to run on (tools/bundle.ts):\n  ${[...faults].sort().join('\n  ')}`,
  );
  process.exit(1);
}
// Ends the process even when all is well, since the compiler behind `api` would keep it waiting.
process.exit();
