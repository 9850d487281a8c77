/**
 * Tells players on a slow line that their tap was taken: the button is grey until the answer, and after a second a sign turns; sooner
 * where neither a button nor a window tells.
 */

import { ColorConst } from '#data/const/ColorConst';
import { Button, clock, type FrameClip, type Stage, TabBar } from '#engine';
import { GameGlobal } from '../../GameGlobal.ts';
import { awaitAnswer } from '../../viewer/reading.ts';
import { Util } from '../Util.ts';
import { showWaitingSign } from './showWaitingSign.ts';

/** From the touch to what it sends, in ms: the finger stays for a moment, and a button may move a little first. */
const MOVEMENT = 800;
/** From the touch, in ms. Most answers come sooner. */
const UNNOTICED = 300;
const LONG = 1000;
const LONGEST = 60_000;
/** Points from the middle of the screen: tips can be read beside the sign. */
const BELOW_TIPS = 130;

const GREY = [ColorConst.GRAY];
/** For how many answers a button waits. */
const waiting = new WeakMap<Button, number>();

/** On a stage, how many wait so long that a sign turns for them. */
interface Signs {
  readonly stage: Stage;
  count: number;
  clip: FrameClip | null;
}
let shown: Signs | null = null;

function signsNow(): Signs {
  const { stage } = GameGlobal;
  if (shown?.stage !== stage) shown = { stage, count: 0, clip: null };
  return shown;
}

let isGoingOn = false;

function followsTouch(): boolean {
  const { isPressed, last } = GameGlobal.stage.touches;
  return last !== null && (isPressed || clock.now - last.at <= MOVEMENT);
}

/** A request has just been sent over the socket. */
export function showTaken(): void {
  if (followsTouch()) GameGlobal.socket.whenAnswered(showWork());
}

/** What the last touch has led to takes its time: the player sees it until the answer ends that by a call. */
export function showWork(): () => void {
  const { stage, viewer } = GameGlobal;
  const { isPressed, last } = stage.touches;
  const line = last && (isGoingOn || followsTouch()) ? last.node.lineage() : [];
  const unnoticed = last && !isPressed ? Math.max(0, UNNOTICED - (clock.now - last.at)) : UNNOTICED;
  const button = line.find(node => node instanceof Button);
  const view = line.some(node => node instanceof TabBar) && last && viewer.windowOf(last.node);
  if (view) awaitAnswer(view);
  const top = viewer.topViewId();
  const isUntold = () => viewer.topViewId() === top && !(button?.stage && button.isShown);
  const ends = [beginWaiting(isUntold, unnoticed), ...(button ? [dim(button, unnoticed)] : [])];
  return () => {
    for (const end of ends.splice(0)) end();
  };
}

/** Shows a sign if it takes long, or sooner where nothing else tells. Whoever calls the answer ends that. */
export function beginWaiting(isUntold?: () => boolean, unnoticed = UNNOTICED): () => void {
  const signs = signsNow();
  let hasSign = false;
  const show = () => {
    if (hasSign) return;
    hasSign = true;
    if (signs.count++ === 0) signs.clip = showWaitingSign(BELOW_TIPS);
  };
  // One wait follows the other.
  if (signs.count > 0) show();
  const timers = [clock.after(unnoticed, () => isUntold?.() && show()), clock.after(LONG, show)];
  return () => {
    for (const timer of timers) clock.cancel(timer);
    if (hasSign && --signs.count === 0) signs.clip = Util.removeMovieClip(signs.clip);
    hasSign = false;
  };
}

/** It is grey only because the server has not answered yet. */
export const awaitsAnswer = ({ filters }: Button): boolean => filters === GREY;

function dim(button: Button, delay: number): () => void {
  waiting.set(button, (waiting.get(button) ?? 0) + 1);
  const timer = clock.after(delay, () => {
    button.filters ??= GREY;
  });
  return () => {
    clock.cancel(timer);
    const others = (waiting.get(button) ?? 1) - 1;
    waiting.set(button, others);
    if (others === 0 && awaitsAnswer(button)) button.filters = null;
  };
}

/**
 * The callback of a request that goes another way than over the socket: if a touch has led to it, or the answer to another one, the player
 * sees that he has to wait, for `longest` milliseconds: an app whose own login is left says nothing.
 */
export function awaited<Answer extends unknown[]>(
  done: (...answer: Answer) => void,
  longest = LONGEST,
): (...answer: Answer) => void {
  if (!isGoingOn && !followsTouch()) return done;
  const end = showWork();
  const timer = clock.after(longest, end);
  return (...answer) => {
    isGoingOn = true;
    try {
      done(...answer);
    } finally {
      isGoingOn = false;
      clock.cancel(timer);
      end();
    }
  };
}
