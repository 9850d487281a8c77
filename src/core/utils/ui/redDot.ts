/**
 * The marks on buttons and icons: a red dot where something waits to be taken, done or read, and a small green one where
 * something could be raised. Each holder has one of them.
 */

import { GameGlobal } from '#core/GameGlobal';
import { filled } from '#core/utils/filled';
import { ArtConst } from '#data/const/ArtConst';
import { type DisplayNode, Group, Image, Scroller } from '#engine';

type Target = DisplayNode | null | undefined;

const NAME = 'redDot';
const { GROWTH_DOT, RED_DOT } = ArtConst;
/** The small one has the same middle. */
const INSET = { [RED_DOT]: 0, [GROWTH_DOT]: 4 } as const;

/** Pictures and labels hold no dot: it stands in their parent, over their own corner. */
function holderOf(target: Target): { holder: Group | null; top: number; right: number } {
  if (!target || target instanceof Group) return { holder: target ?? null, top: 0, right: 0 };
  const { parent, x, y, width } = target;
  return { holder: parent, top: y, right: (parent?.width ?? 0) - x - width };
}

const dotIn = (holder: Group | null) =>
  holder?.children.find((child): child is Image => child.name === NAME && child instanceof Image);

function show(source: keyof typeof INSET, target: Target, top = 0, right = 0): void {
  if (GameGlobal.settings.restricted) return;
  const place = holderOf(target);
  if (!place.holder) return;
  const dot = dotIn(place.holder) ?? place.holder.addChild(makeDot());
  if (dot.source !== source) tellScrollers(place.holder);
  dot.source = source;
  dot.top = place.top + top + INSET[source];
  dot.right = place.right + right + INSET[source];
}

const makeDot = () => filled(new Image(), { name: NAME, inFlow: false, touchable: false });

function hideRedDot(target: Target): void {
  const { holder } = holderOf(target);
  const dot = dotIn(holder);
  if (!dot) return;
  dot.removeFromParent();
  tellScrollers(holder);
}

/** Their arrows tell of the marks that lie beyond their edges. */
function tellScrollers(from: DisplayNode | null): void {
  for (let node = from; node; node = node.parent) if (node instanceof Scroller) node.contentChanged();
}

/** Whether `node` is a mark of either kind that can be seen. What a scroller repeats beside its arrow is none. */
export const isDot = (node: DisplayNode): node is Image =>
  node instanceof Image &&
  node.visible &&
  (node.source === RED_DOT || node.source === GROWTH_DOT) &&
  !(node.parent instanceof Scroller);

/** All marks below `node`, the red ones first. */
export function dotsIn(node: DisplayNode): readonly Image[] {
  const dots: Image[] = [];
  const visit = (child: DisplayNode): void => {
    if (isDot(child)) dots.push(child);
    else child.nodes.forEach(visit);
  };
  visit(node);
  return dots.sort((a, b) => Number(b.source === RED_DOT) - Number(a.source === RED_DOT));
}

export const redDot = {
  /** The offsets are points from the upper right corner. */
  showRedDot: (target: Target, top?: number, right?: number) => show(RED_DOT, target, top, right),
  hideRedDot,
  setRedDot(target: Target, on: unknown, top?: number, right?: number): void {
    if (on) show(RED_DOT, target, top, right);
    else hideRedDot(target);
  },
  /** Where the player could spend something to become stronger: that is no news, and there is always some of it. */
  setGrowthDot(target: Target, on: unknown, top?: number, right?: number): void {
    if (on) show(GROWTH_DOT, target, top, right);
    else hideRedDot(target);
  },
  /** For cells and tabs that show the dot as a picture of their own. */
  redDotSource: (on: unknown): string => (on ? RED_DOT : ''),
};
