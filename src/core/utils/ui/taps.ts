/** Listens to taps and changes with their sound, and lets buttons give way under the finger. */
import type { EffectId } from '#core/const/AudioConst';
import { GameGlobal } from '#core/GameGlobal';
import { Button, clock, type DisplayNode, type NodeListener } from '#engine';
import { ColorConst } from '../../const/ColorConst.ts';

type Target = DisplayNode | null | undefined;

/** Of its own size, while it is pressed. */
const PRESSED = 0.95;
/** A button that waits for the server so long shows it, in ms; most answers come sooner. */
const UNNOTICED = 400;

function withSound<Type extends 'tap' | 'change'>(
  handler: NodeListener<Type> | null | undefined,
  receiver: unknown,
  sound: EffectId | undefined,
): NodeListener<Type> {
  return event => {
    GameGlobal.sound.playEffect(sound);
    handler?.call(receiver, event);
  };
}

/** Grey until the server has answered. */
function showWaiting(button: Button): void {
  const { socket } = GameGlobal;
  const grey = [ColorConst.GRAY];
  const timer = clock.after(UNNOTICED, () => {
    button.filters ??= grey;
  });
  socket.whenAnswered(() => {
    clock.cancel(timer);
    if (button.filters === grey) button.filters = null;
  });
}

/** What is asked at a tap before anything is done. */
const questions = new WeakMap<DisplayNode, () => boolean>();

/** The handlers of `onTap` run when the answer is yes. Who says no tells the player why. */
function askFirst(target: DisplayNode, mayGo: () => boolean): void {
  questions.set(target, mayGo);
}

/**
 * Plays a sound at every tap, a click unless another is named, and calls the handler. A button that asks the server for
 * something shows how long it waits. Each call adds a listener, so it has no place where list cells get their data.
 */
function onTap(
  target: Target,
  handler?: NodeListener<'tap'> | null,
  receiver?: unknown,
  sound?: EffectId,
): void {
  const tap = withSound<'tap'>(
    event => {
      const mayGo = target && questions.get(target);
      if (!mayGo || mayGo()) handler?.call(receiver, event);
    },
    null,
    sound,
  );
  target?.on('tap', event => {
    const { requestCount } = GameGlobal.socket;
    tap(event);
    if (target instanceof Button && GameGlobal.socket.requestCount > requestCount) showWaiting(target);
  });
}

function addPressScale(target: Target): void {
  if (!target) return;
  const { scaleX } = target;
  const scaleTo = (scale: number) => () => {
    target.scaleX = scale;
    target.scaleY = scale;
  };
  const release = scaleTo(scaleX);
  target.on('touchBegin', scaleTo(scaleX * PRESSED));
  for (const type of ['touchEnd', 'touchCancel', 'releaseOutside'] as const) target.on(type, release);
}

export const taps = {
  onTap,
  askFirst,

  /** The same for the player's choice in a tab bar or a list. */
  onChange(
    target: Target,
    handler?: NodeListener<'change'> | null,
    receiver?: unknown,
    sound?: EffectId,
  ): void {
    target?.on('change', withSound(handler, receiver, sound));
  },

  addPressScale,

  onTapScale(
    target: Target,
    handler?: NodeListener<'tap'> | null,
    receiver?: unknown,
    sound?: EffectId,
  ): void {
    addPressScale(target);
    onTap(target, handler, receiver, sound);
  },
};
