/** The one guide pointer of the game: a hand that taps, and the ripples of its taps. Shown anew, it moves there. */

import { ViewConst } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { filled } from '#core/utils/filled';
import { ArtConst } from '#data/const/ArtConst';
import { type DisplayNode, FrameClip, Group, Image, stopTweens, tween } from '#engine';
import { animation } from '../general/animation.ts';

type Target = DisplayNode | null | undefined;

/** In the picture of the hand. */
const FINGERTIP = { pivotX: 29, pivotY: 10 };

let hand: { readonly group: Group; readonly image: Image } | null = null;
let clip: FrameClip | null = null;

function makeHand(): NonNullable<typeof hand> {
  const group = filled(new Group(), {
    width: 1,
    height: 1,
    inFlow: false,
    touchable: false,
    childrenTouchable: false,
  });
  const image = Object.assign(new Image(ArtConst.GUIDE_HAND), FINGERTIP);
  group.addChild(image);
  return { group, image };
}

/** A place in the target, from its corner: its middle, if left out. */
interface Spot {
  readonly x?: number | undefined;
  readonly y?: number | undefined;
  readonly onTipLayer?: boolean | undefined;
}

function place(pointer: DisplayNode, target: DisplayNode, spot: Spot): void {
  const x = spot.x || target.width / 2;
  const y = spot.y || target.height / 2;
  if (spot.onTipLayer) {
    GameGlobal.viewer.getLayer(ViewConst.ROLE.TIP)?.addChild(pointer);
    Object.assign(pointer, target.toStage(x, y));
  } else if (target instanceof Group) {
    target.addChild(pointer);
    pointer.x = x;
    pointer.y = y;
  } else {
    target.parent?.addChild(pointer);
    pointer.x = target.x + x;
    pointer.y = target.y + y;
  }
}

function guideB(
  owner: unknown,
  target: Target,
  show: boolean,
  x?: number,
  y?: number,
  onTipLayer?: boolean,
): void {
  if (!target || GameGlobal.settings.restricted) return;
  clip ??= filled(new FrameClip(), { inFlow: false });
  const ripples = clip;
  ripples.visible = show;
  if (!show) {
    ripples.stop();
    return;
  }
  const play = () => {
    // The pointer may be hidden before the clip has come.
    if (ripples.visible) ripples.play(ArtConst.ACTION.PLAY, -1);
  };
  if (ripples.data) play();
  else animation.loadMovieClip(owner, ripples, ArtConst.GUIDE_CLIP, play);
  place(ripples, target, { x, y, onTipLayer });
}

export const guide = {
  /** The hand. It takes the ripples with it when it is hidden. */
  guideA(owner: unknown, target: Target, show: boolean, x?: number, y?: number, onTipLayer?: boolean): void {
    if (GameGlobal.settings.restricted) return;
    hand ??= makeHand();
    const { group, image } = hand;
    // Without a target it would point at the last one.
    group.visible = show && Boolean(target);
    stopTweens(image);
    if (!show) guideB(owner, target, false);
    else if (target) {
      image.x = 0;
      image.y = 0;
      image.scaleX = 1;
      image.scaleY = 1;
      tween(image, { loop: true }).to({ scaleX: 0.8, scaleY: 0.8 }, 400).to({ scaleX: 1, scaleY: 1 }, 400);
      place(group, target, { x, y, onTipLayer });
    }
  },
  /** The ripples. */
  guideB,
  /** Both together. */
  pointAt(owner: unknown, target: Target, show: boolean, { onTipLayer, x, y }: Spot = {}): void {
    guide.guideA(owner, target, show, x, y, onTipLayer);
    guideB(owner, target, show, x, y, onTipLayer);
  },
  /** Whether the hand shows something in there. */
  isGuideIn(view: DisplayNode | undefined): boolean {
    let node: DisplayNode | null | undefined = hand?.group.visible ? hand.group : undefined;
    while (node && node !== view) node = node.parent;
    return Boolean(node);
  },
};
