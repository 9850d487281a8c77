/**
 * Checks that nothing in the windows which asks the server for something can refuse to. What keeps the player from it stands in
 * the button's barrier (`showBarrier`, `keepBarrier`): that greys the button, says why, and lets no tap through.
 */
import { readdirSync, readFileSync } from 'node:fs';
import * as is from 'typescript/ast';
import { API } from 'typescript/sync';

const CODE = 'src/game/view';

/** They say that the player can't, or lead to what is lacking. */
const REFUSALS = /(^|\.)(tip(Lang|Code|Shortage)?(Alt)?|isFree|tellBarrier|showLack|showItemSource)$/;
/** They do when they are told to. */
const PRICES = /\.(hasEnough|hasAllCosts)$/;
/**
 * `ask`, any method of `this.ctrl`, and methods of a controller got by a call: `shopCtrl().buy`
 * counts, `shopCtrl().openShop` and `jumpCtrl().buy` do not.
 */
const REQUESTS = /^(ask|(?!jump)\w+Ctrl\(\)\.(?!open)\w+|this\.ctrl\.\w+)$/;
const TAPS = /\.onTap(Scale)?$/;
const BUTTONS = /(Btn|[bB]utton)$/;
/** What is done once an answer has come. */
const LATER = /^(done|failed)$/;

/**
 * Both can be true of one node; the checks below then take it for asking, not for refusing.
 */
interface Deeds {
  refuses: boolean;
  asks: boolean;
}
/** A function, or whatever else has a body. */
type Named = ReadonlyMap<string, is.Node>;

const api = new API();
const sources = readdirSync(CODE, { recursive: true, encoding: 'utf8' })
  .filter(file => file.endsWith('.ts'))
  .map(file => `${CODE}/${file.replaceAll('\\', '/')}`)
  .map(file => api.createSourceFile(`/${file}`, readFileSync(file, 'utf8')).sourceFile);

/**
 * Gives the node itself first, then everything below it, each parent before its children.
 */
function* nodesIn(node: is.Node): Generator<is.Node> {
  yield node;
  for (const child of node.childrenIter()) yield* nodesIn(child);
}

// ---- who is called what

/** Several files may have one of a name. */
const functions = new Map<string, Map<is.SourceFile, is.Node>>();
/**
 * Keeps one function of a name for each file; a later one in the same file replaces the earlier.
 */
const name = (called: string, node: is.Node) => {
  const own = functions.get(called) ?? new Map();
  functions.set(called, own.set(node.getSourceFile(), node));
};
const classes = new Map<string, { members: Named; parent: string }>();
// This has to run over all files before any call is resolved, as a function may be called from a
// file that is read before its own.
for (const node of sources.flatMap(source => [...nodesIn(source)])) {
  if (is.isFunctionDeclaration(node) && node.name) name(node.name.text, node);
  else if (is.isVariableDeclaration(node) && node.initializer && is.isArrowFunction(node.initializer))
    name(node.name.getText(), node.initializer);
  else if (is.isClassDeclaration(node) && node.name) {
    // Properties count as well as methods, so that a handler kept in a field as an arrow function
    // is found too.
    const members = node.members
      .filter(member => is.isMethodDeclaration(member) || is.isPropertyDeclaration(member))
      .map(member => [member.name.getText(), member] as const);
    // Without a parent the name is empty, which no class has, and so the search in `memberOf` ends
    // there.
    const parent = /extends (\w+)/.exec(node.getText())?.[1] ?? '';
    classes.set(node.name.text, { members: new Map(members), parent });
  }
}

/**
 * The class's own member wins over an inherited one; otherwise the search climbs from parent to
 * parent, as far as the classes are among the files read.
 */
function memberOf(name: string | undefined, member: string): is.Node | undefined {
  const found = name === undefined ? undefined : classes.get(name);
  return found && (found.members.get(member) ?? memberOf(found.parent, member));
}

function classAround(node: is.Node): string | undefined {
  for (let outer = node.parent; outer; outer = outer.parent)
    if (is.isClassDeclaration(outer)) return outer.name?.text;
  return undefined;
}

const meantBy = (call: is.CallExpression) => named(call.expression);

/** The window's own methods, and functions of the windows. */
function named(expression: is.Node): is.Node | undefined {
  // Only `name` and `this.name` are resolved. A longer path such as `this.list.refresh` leaves the
  // name empty and leads nowhere.
  const [, isOwn, name = ''] = /^(this\.)?(\w+)$/.exec(expression.getText()) ?? [];
  if (isOwn) return memberOf(classAround(expression), name);
  const source = expression.getSourceFile();
  const known = functions.get(name);
  const isImported = new RegExp(`^import [^;]*\\b${name}\\b[^;]* from`, 'm').test(source.text);
  // A function of the same file comes first. One from elsewhere counts only if an import statement
  // here mentions the name, and then the first file that declares it is taken.
  return known?.get(source) ?? (isImported ? known?.values().next().value : undefined);
}

// ---- what they do

const known = new Map<is.Node, Deeds>();

/** Somewhere in it, or in what it calls. */
function deedsOf(node: is.Node): Deeds {
  const found = known.get(node);
  if (found) return found;
  const deeds: Deeds = { refuses: false, asks: false };
  // Stored before it is filled: a function that calls itself, directly or through others, meets
  // this entry and the walk ends.
  known.set(node, deeds);
  const add = (part: is.Node | undefined) => {
    if (!part) return;
    const { asks, refuses } = deedsOf(part);
    deeds.asks ||= asks;
    deeds.refuses ||= refuses;
  };
  if (is.isCallExpression(node)) {
    const callee = node.expression.getText().replace(/\s+/g, '');
    // A price check speaks to the player only if its last argument is literally `true`; without
    // that it merely answers, and is looked at like any other call.
    if (REFUSALS.test(callee) || (PRICES.test(callee) && node.arguments.at(-1)?.getText() === 'true'))
      deeds.refuses = true;
    else if (REQUESTS.test(callee)) deeds.asks = true;
    else add(meantBy(node));
  }
  for (const child of node.childrenIter()) {
    // What `done` and `failed` do happens after the request went out, so a tip in them is no
    // refusal.
    const isLater =
      (is.isPropertyAssignment(child) || is.isMethodDeclaration(child)) && LATER.test(child.name.getText());
    if (!isLater) add(child);
  }
  return deeds;
}

// ---- where it refuses in place of asking

const asks = (node: is.Node | undefined) => node !== undefined && deedsOf(node).asks;
/**
 * Something that both refuses and asks is not counted here; the branch inside it that parts the
 * two is judged on its own.
 */
const onlyRefuses = (node: is.Node | undefined) =>
  node !== undefined && deedsOf(node).refuses && !deedsOf(node).asks;

function* statementsAfter(node: is.Node): Generator<is.Node> {
  let isAfter = false;
  for (const one of node.parent.childrenIter()) {
    if (isAfter) yield one;
    isAfter ||= one === node;
  }
}

/**
 * Looks for a fork with a refusal on one side and a request on the other, in an `if`, a
 * conditional expression or a binary one such as `canPay() && ask()`.
 */
function refusesToAsk(node: is.Node): boolean {
  if (is.isIfStatement(node)) {
    const { elseStatement, expression, thenStatement } = node;
    // If the first branch ends in `return`, the statements after the `if` are its other branch. In
    // `if (!bag.hasEnough(cost, true)) return; shopCtrl().buy(id);` the condition only refuses and
    // the next statement asks, so the `if` is reported.
    const isLeft = /\breturn\b[^;]*;\s*\}?$/.test(thenStatement.getText());
    const others = [elseStatement, ...(isLeft ? statementsAfter(node) : [])];
    return (
      (onlyRefuses(expression) && [thenStatement, ...others].some(asks)) ||
      (onlyRefuses(thenStatement) && others.some(asks)) ||
      (asks(thenStatement) && others.some(onlyRefuses))
    );
  }
  if (is.isConditionalExpression(node)) {
    const ways = [node.whenTrue, node.whenFalse];
    return ways.some(asks) && [node.condition, ...ways].some(onlyRefuses);
  }
  return is.isBinaryExpression(node) && onlyRefuses(node.left) && asks(node.right);
}

// ---- what taps on buttons lead to

const reached = new Set<is.Node>();

/**
 * Marks every node of a handler and of the functions it calls, however deep. Nodes are marked
 * before their calls are followed, so that calls in a circle end.
 */
function follow(node: is.Node | undefined): void {
  if (!node || reached.has(node)) return;
  for (const one of nodesIn(node)) {
    reached.add(one);
    if (is.isCallExpression(one)) follow(meantBy(one));
  }
}

// Only taps on targets named like buttons are starting points. The handler may be written in place
// or be given by name, as `this.buy`.
for (const node of sources.flatMap(source => [...nodesIn(source)])) {
  if (!is.isCallExpression(node) || !TAPS.test(node.expression.getText())) continue;
  const [target, handler] = node.arguments;
  if (!target || !handler || !BUTTONS.test(target.getText())) continue;
  follow(is.isArrowFunction(handler) ? handler : named(handler));
}

const complaints = [...reached].filter(refusesToAsk).map(node => {
  const source = node.getSourceFile();
  return `${source.fileName.slice(1)}:${source.text.slice(0, node.getStart()).split('\n').length}`;
});
if (complaints.length > 0) {
  console.error(
    `Here a window may refuse to ask the server. Let the button know what bars it ("Say whether the player can do it" in src/game/README.md):\n  ${complaints.join('\n  ')}`,
  );
}
process.exit(complaints.length > 0 ? 1 : 0);
