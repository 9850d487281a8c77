/** What there is to do in a window, for the hand at the end of a way. */
import { getText } from '#core/getText';
import { isDot } from '#core/utils/ui/redDot';
import { awaitsAnswer } from '#core/utils/ui/showTaken';
import { Button, type DisplayNode, Group, List } from '#engine';
import { leadsToLack } from '#game/model/common/barredButtons';

/** Gold is for the main action of a window, jade for those that go on. */
const COLOURS = [/GoldButton$/, /JadeButton$/];
/**
 * They lead away, take money, hurry what comes by itself, or only tell something; the columns of activities stand beside many
 * windows.
 */
const ASIDE = /^(closeBtn|ruleBtn|helpBtn|chargeBtn|speedButton|activityButtonLayer)$/;

const PRIZE = /^(一键|免费)?领取$/;

/** A finger reaches it: it has not been scrolled away, and nothing lies above it. */
function isWithinReach(node: DisplayNode): boolean {
  const { x, y } = node.toStage(node.width / 2, node.height / 2);
  return node.stage?.nodeAt(x, y)?.lineage().includes(node) ?? false;
}

const hasDot = (button: Button) => button.children.some(isDot);

const PLAIN = COLOURS.length;
/** What was tapped last is still what there is to do, until the answer tells better: no second best takes its place. */
const isReady = (button: Button) =>
  button.enabled && button.state !== 'disabled' && (!button.filters?.length || awaitsAnswer(button));

function rankOf({ skinName }: Button): number {
  const colour = COLOURS.findIndex(name => name.test(skinName));
  return colour < 0 ? PLAIN : colour;
}

/** One tap takes all that waits. */
const claimsAll = ({ label }: Button) => label === getText('CLAIM_ALL');

const worthOf = (button: Button): number =>
  (isWithinReach(button) ? 100 : 0) + (hasDot(button) ? (claimsAll(button) ? 20 : 10) : 0) - rankOf(button);

function bestOf(buttons: readonly Button[]): Button | undefined {
  const most = Math.max(...buttons.map(worthOf));
  return buttons.find(button => worthOf(button) === most);
}

function buttonsIn(group: Group, counts = isReady): Button[] {
  return group.children.flatMap(node => {
    if (!node.visible || !(node instanceof Group) || ASIDE.test(node.name)) return [];
    if (!(node instanceof Button)) return buttonsIn(node, counts);
    return counts(node) ? [node] : [];
  });
}

/** What has been won and waits to be taken. */
export const prizeIn = (group: Group): Button | undefined =>
  bestOf(buttonsIn(group).filter(({ label }) => PRIZE.test(label)));

export const markedButtonIn = (group: Group): Button | undefined => bestOf(buttonsIn(group).filter(hasDot));

/** Chests and the like bear their dots themselves. What lies in `without` doesn't count. */
export function markedIn(group: Group, ...without: readonly Group[]): DisplayNode | undefined {
  for (const node of group.children) {
    if (!node.visible || !(node instanceof Group) || without.includes(node) || ASIDE.test(node.name))
      continue;
    const marked = node.children.some(isDot) ? node : markedIn(node, ...without);
    if (marked) return marked;
  }
  return undefined;
}

function firstCellIn(group: Group): DisplayNode | undefined {
  for (const node of group.children) {
    if (!node.visible || !(node instanceof Group)) continue;
    const cell = node instanceof List ? node.cellAt(0) : firstCellIn(node);
    if (cell) return cell;
  }
  return undefined;
}

/** What only lacks something that is found elsewhere comes before all that is beside the point. */
function buttonsToShow(view: Group, onlyMain: boolean): Button[] {
  const isMain = (button: Button) => hasDot(button) || rankOf(button) < PLAIN;
  const ready = buttonsIn(view);
  const main = ready.filter(isMain);
  if (main.length > 0 || onlyMain) return main;
  const lacking = buttonsIn(view, leadsToLack).filter(isMain);
  return lacking.length > 0 ? lacking : ready;
}

/**
 * What a red dot says can be done now, and of several such buttons the golden one. Where there are no buttons, as in
 * shops, whatever has a dot, or the first thing of a list. Who was not sent for something there finds `onlyMain` actions.
 */
export function findAction(view: Group, onlyMain = false): DisplayNode | undefined {
  const buttons = buttonsToShow(view, onlyMain);
  if (buttons.length === 0) {
    const marked = markedIn(view);
    if (!marked) return onlyMain ? undefined : firstCellIn(view);
    // A dot may hang on a part that leaves touches to what holds it. Under another window nothing is within reach.
    const lineage = marked.lineage();
    return lineage.slice(0, lineage.indexOf(view)).find(isWithinReach) ?? marked;
  }
  return bestOf(buttons);
}
