/** The red dot on buttons and icons behind which something waits. */
import { ArtConst } from '#core/const/ArtConst';
import { GameGlobal } from '#core/GameGlobal';
import { filled } from '#core/utils/filled';
import { type DisplayNode, Group, Image } from '#engine';

type Target = DisplayNode | null | undefined;

const NAME = 'redDot';

/** Pictures and labels hold no dot: it stands in their parent, over their own corner. */
function holderOf(target: Target): { holder: Group | null; top: number; right: number } {
  if (!target || target instanceof Group) return { holder: target ?? null, top: 0, right: 0 };
  const { parent, x, y, width } = target;
  return { holder: parent, top: y, right: (parent?.width ?? 0) - x - width };
}

const dotIn = (holder: Group | null) => holder?.children.find(child => child.name === NAME);

function showRedDot(target: Target, top = 0, right = 0): void {
  if (GameGlobal.settings.restricted) return;
  const place = holderOf(target);
  if (!place.holder) return;
  const dot = dotIn(place.holder) ?? place.holder.addChild(makeDot());
  dot.top = place.top + top;
  dot.right = place.right + right;
}

function makeDot(): Image {
  return filled(new Image(ArtConst.RED_DOT), { name: NAME, inFlow: false, touchable: false });
}

function hideRedDot(target: Target): void {
  dotIn(holderOf(target).holder)?.removeFromParent();
}

export const redDot = {
  /** Each holder has one dot. The offsets are points from its upper right corner. */
  showRedDot,
  hideRedDot,
  setRedDot(target: Target, on: unknown, top?: number, right?: number): void {
    if (on) showRedDot(target, top, right);
    else hideRedDot(target);
  },
  /** For cells and tabs that show the dot as a picture of their own. */
  redDotSource: (on: unknown): string => (on ? ArtConst.RED_DOT : ''),
};
