/** Tells players on a slow line that their tap was taken: the button is grey until the answer, and after a second a sign turns. */

import { ArtConst } from '#data/const/ArtConst';
import { ColorConst } from '#data/const/ColorConst';
import { Button, clock, FrameClip } from '#engine';
import { GameGlobal } from '../../GameGlobal.ts';
import { filled } from '../filled.ts';
import { Util } from '../Util.ts';

/** From the touch to what it sends, in ms: the finger stays for a moment, and a button may move a little first. */
const MOVEMENT = 800;
/** Most answers come sooner, in ms. */
const UNNOTICED = 400;
const LONG = 1000;
/** Points from the middle of the screen: tips can be read beside it. */
const BELOW_TIPS = 130;

const waiting = new WeakSet<Button>();
let signs = 0;
let clip: FrameClip | null = null;

/** A request that follows from a touch has just been sent. */
export function showTaken(): void {
  const { socket, stage } = GameGlobal;
  const { isPressed, last } = stage.touches;
  if (!last || (!isPressed && clock.now - last.at > MOVEMENT)) return;
  const button = last.node.lineage().find(node => node instanceof Button);
  if (button && !waiting.has(button)) dim(button);
  socket.whenAnswered(beginWaiting());
}

/** Shows a sign if it takes long. Whoever calls the answer ends that. */
export function beginWaiting(): () => void {
  let hasSign = false;
  const timer = clock.after(LONG, () => {
    hasSign = true;
    if (signs++ === 0) turn();
  });
  return () => {
    clock.cancel(timer);
    if (hasSign && --signs === 0) clip = Util.removeMovieClip(clip);
    hasSign = false;
  };
}

function dim(button: Button): void {
  waiting.add(button);
  const grey = [ColorConst.GRAY];
  const timer = clock.after(UNNOTICED, () => {
    button.filters ??= grey;
  });
  GameGlobal.socket.whenAnswered(() => {
    clock.cancel(timer);
    waiting.delete(button);
    if (button.filters === grey) button.filters = null;
  });
}

/** Above all windows. It takes no touches. */
function turn(): void {
  const { LOADING_CLIP, ACTION } = ArtConst;
  const one = filled(new FrameClip(), { centerX: 0, centerY: BELOW_TIPS });
  clip = GameGlobal.stage.addChild(one);
  Util.loadMovieClip(one, one, LOADING_CLIP, () => one.play(ACTION.PLAY, -1));
}
