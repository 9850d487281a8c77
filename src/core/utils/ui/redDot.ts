/** The red dot on buttons and icons: something waits to be taken, done, read or raised. Each holder has one at most. */

import { GameGlobal } from '#core/GameGlobal';
import { filled } from '#core/utils/filled';
import { ArtConst } from '#data/const/ArtConst';
import { type DisplayNode, Group, Image, Scroller } from '#engine';

type Target = DisplayNode | null | undefined;

const NAME = 'redDot';
const { RED_DOT } = ArtConst;

/** Pictures and labels hold no dot: it stands in their parent, over their own corner. */
function holderOf(target: Target): { holder: Group | null; top: number; right: number } {
  if (!target || target instanceof Group) return { holder: target ?? null, top: 0, right: 0 };
  const { parent, x, y, width } = target;
  return { holder: parent, top: y, right: (parent?.width ?? 0) - x - width };
}

const dotIn = (holder: Group | null) =>
  holder?.children.find((child): child is Image => child.name === NAME && child instanceof Image);

/** The offsets are points from the upper right corner. */
function showRedDot(target: Target, top = 0, right = 0): void {
  if (GameGlobal.settings.restricted) return;
  const place = holderOf(target);
  if (!place.holder) return;
  const dot = dotIn(place.holder) ?? addDot(place.holder);
  dot.top = place.top + top;
  dot.right = place.right + right;
}

function addDot(holder: Group): Image {
  const dot = holder.addChild(filled(new Image(RED_DOT), { name: NAME, inFlow: false, touchable: false }));
  tellScrollers(holder);
  return dot;
}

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

/** Whether `node` is a dot that can be seen. What a scroller repeats beside its arrow is none. */
export const isDot = (node: DisplayNode): node is Image =>
  node instanceof Image && node.visible && node.source === RED_DOT && !(node.parent instanceof Scroller);

/** All that lie below `node`. */
export const dotsIn = (node: DisplayNode): readonly Image[] =>
  node.nodes.flatMap(child => (isDot(child) ? child : dotsIn(child)));

export const redDot = {
  showRedDot,
  hideRedDot,
  setRedDot(target: Target, on: unknown, top?: number, right?: number): void {
    if (on) showRedDot(target, top, right);
    else hideRedDot(target);
  },
  /** For cells and tabs that show the dot as a picture of their own. */
  redDotSource: (on: unknown): string => (on ? RED_DOT : ''),
};
