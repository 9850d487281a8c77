/**
 * Checks that no tap on a button which asks the server for something is refused by its own handler. What keeps the player from it
 * stands in the button's barrier (`showBarrier`, `keepBarrier`): that greys the button, says why, and lets no tap through.
 */
import { readFileSync } from 'node:fs';
import * as is from 'typescript/ast';
import { API } from 'typescript/sync';
import { codeFiles } from '../codeFiles.ts';

const CODE = 'src/game/view';

const TAPS = /\.onTap(Scale)?$/;
const BUTTONS = /(Btn|[bB]utton)$/;
const REQUESTS = /^(ask|(?!jump)\w+Ctrl\(\)\.(?!open)\w+|this\.ctrl\.\w+)$/;
/** They say that the player can't, or lead to what is lacking. */
const REFUSALS = /(^|\.)(tips\.(refuse|warn)|tipShortage|isFree|tellBarrier|showLack|showItemSource)$/;
/** They do when they are told to. */
const PRICES = /\.(hasEnough|hasAllCosts)$/;
/** What is done once an answer has come. */
const LATER = /^(done|failed)$/;

/** Files where something may have ended while the player was asked, or where only the question names the price. */
const EXCEPTIONS = [
  'activities/newYear/NewYearBuyItemRender.ts',
  'arena/palace/MapOutTipView.ts',
  'fuben/relic/RelicRandomView.ts',
  'hero/huashen/HuaShenInfoView.ts',
  'union/battle/UnionBattleChallengeWin.ts',
].map(file => `${CODE}/${file}`);

const api = new API();
const sources = codeFiles(CODE).map(
  file => api.createSourceFile(`/${file}`, readFileSync(file, 'utf8')).sourceFile,
);

function* nodesIn(node: is.Node): Generator<is.Node> {
  yield node;
  for (const child of node.childrenIter()) yield* nodesIn(child);
}
const nodes = sources.flatMap(source => [...nodesIn(source)]);

// ---- what is meant by a name

/** Several files may have one of a name. */
const functions = new Map<string, is.Node[]>();
const classes = new Map<string, is.ClassDeclaration>();
for (const node of nodes) {
  if (is.isClassDeclaration(node) && node.name) classes.set(node.name.text, node);
  const isArrow = is.isVariableDeclaration(node) && node.initializer && is.isArrowFunction(node.initializer);
  if (!(isArrow || is.isFunctionDeclaration(node)) || !node.name) continue;
  const name = node.name.getText();
  functions.set(name, [...(functions.get(name) ?? []), node]);
}

function parentOf(one: is.ClassDeclaration): is.ClassDeclaration | undefined {
  const [, parent = ''] = /^[^{]* extends (\w+)/.exec(one.getText()) ?? [];
  return classes.get(parent);
}

const parents = new Map([...classes.values()].map(one => [one, parentOf(one)]));
const lineOf = (one: is.ClassDeclaration | undefined): is.ClassDeclaration[] =>
  one ? [one, ...lineOf(parents.get(one))] : [];

/** Of the class, of those that it extends, and of those that extend it. */
const methodsOf = (owner: is.ClassDeclaration, name: string): is.Node[] =>
  [
    ...new Set([...lineOf(owner), ...[...classes.values()].filter(one => lineOf(one).includes(owner))]),
  ].flatMap(one =>
    one.members.filter(member => is.isMethodDeclaration(member) && member.name.getText() === name),
  );

function classAround(node: is.Node): is.ClassDeclaration | undefined {
  return is.isClassDeclaration(node) ? node : node.parent && classAround(node.parent);
}

/** Methods of the window itself, or a function that its file has or imports. */
function meantBy(expression: is.Node): is.Node[] {
  const [, isOwn, name = ''] = /^(this\.)?(\w+)$/.exec(expression.getText()) ?? [];
  const owner = isOwn && classAround(expression);
  if (owner) return methodsOf(owner, name);
  const source = expression.getSourceFile();
  const all = functions.get(name) ?? [];
  const isImported = new RegExp(`^import [^;]*\\b${name}\\b[^;]* from`, 'm').test(source.text);
  const own = all.filter(one => one.getSourceFile() === source);
  return own.length > 0 || !isImported ? own : all.slice(0, 1);
}

// ---- what is done in a piece of code, and in all that it calls

interface Deeds {
  asks: boolean;
  refuses: boolean;
}
const known = new Map<is.Node, Deeds>();

function deedsOf(node: is.Node): Deeds {
  const found = known.get(node);
  if (found) return found;
  const deeds: Deeds = { asks: false, refuses: false };
  known.set(node, deeds);
  const parts = [...node.childrenIter()].filter(
    part => !(is.isPropertyAssignment(part) && LATER.test(part.name.getText())),
  );
  if (is.isCallExpression(node)) {
    const callee = node.expression.getText().replace(/\s+/g, '');
    deeds.asks = REQUESTS.test(callee);
    deeds.refuses =
      REFUSALS.test(callee) || (PRICES.test(callee) && node.arguments.at(-1)?.getText() === 'true');
    if (!(deeds.asks || deeds.refuses)) parts.push(...meantBy(node.expression));
  }
  for (const part of parts) {
    const { asks, refuses } = deedsOf(part);
    deeds.asks ||= asks;
    deeds.refuses ||= refuses;
  }
  return deeds;
}

const asks = (node: is.Node | undefined) => node !== undefined && deedsOf(node).asks;
const onlyRefuses = (node: is.Node | undefined) =>
  node !== undefined && deedsOf(node).refuses && !deedsOf(node).asks;

// ---- where one way asks, and the other one refuses

function* statementsAfter(node: is.Node): Generator<is.Node> {
  let isAfter = false;
  for (const one of node.parent.childrenIter()) {
    if (isAfter) yield one;
    isAfter ||= one === node;
  }
}

function refusesToAsk(node: is.Node): boolean {
  if (is.isIfStatement(node)) {
    const { elseStatement, expression, thenStatement } = node;
    const leaves = /\breturn\b[^;]*;\s*\}?$/.test(thenStatement.getText());
    const others = [elseStatement, ...(leaves ? statementsAfter(node) : [])];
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

const reached = new Set<is.Node>();

function follow(node: is.Node): void {
  if (reached.has(node)) return;
  for (const one of nodesIn(node)) {
    reached.add(one);
    if (is.isCallExpression(one)) meantBy(one.expression).forEach(follow);
  }
}

for (const node of nodes) {
  if (!is.isCallExpression(node) || !TAPS.test(node.expression.getText())) continue;
  const [target, handler] = node.arguments;
  if (!target || !handler || !BUTTONS.test(target.getText())) continue;
  for (const one of is.isArrowFunction(handler) ? [handler] : meantBy(handler)) follow(one);
}

const complaints = [...reached].filter(refusesToAsk).flatMap(node => {
  const { fileName, text } = node.getSourceFile();
  const file = fileName.slice(1);
  return EXCEPTIONS.includes(file) ? [] : `${file}:${text.slice(0, node.getStart()).split('\n').length}`;
});
if (complaints.length > 0)
  console.error(
    `A tap that asks the server may be refused here. Let the button know what bars it ("Say whether the player can do it" in src/game/README.md):\n  ${complaints.join('\n  ')}`,
  );
// The compiler's parser runs beside it, and would be waited for.
process.exit(complaints.length > 0 ? 1 : 0);
