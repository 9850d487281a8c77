/** Listens to taps and changes with their sound, and lets buttons give way under the finger. */

import { GameGlobal } from '#core/GameGlobal';
import type { EffectId } from '#data/const/AudioConst';
import type { DisplayNode, NodeListener } from '#engine';

type Target = DisplayNode | null | undefined;

/** Of its own size, while it is pressed. */
const PRESSED = 0.95;

function withSound<Type extends 'tap' | 'change'>(
  handler: NodeListener<Type> | null | undefined,
  receiver: unknown,
  sound: EffectId | null | undefined,
): NodeListener<Type> {
  return event => {
    if (sound !== null) GameGlobal.sound.playEffect(sound);
    handler?.call(receiver, event);
  };
}

/** What is asked at a tap before anything is done. */
const questions = new WeakMap<DisplayNode, () => boolean>();

/** The handlers of `onTap` run when the answer is yes. Who says no tells the player why. */
function askFirst(target: DisplayNode, mayGo: () => boolean): void {
  questions.set(target, mayGo);
}

/**
 * Plays a sound at every tap, a click unless another is named, none for `null`, and calls the handler. Each call adds a
 * listener, so it has no place where list cells get their data.
 */
function onTap(
  target: Target,
  handler?: NodeListener<'tap'> | null,
  receiver?: unknown,
  sound?: EffectId | null,
): void {
  const tap = withSound<'tap'>(
    event => {
      const mayGo = target && questions.get(target);
      if (!mayGo || mayGo()) handler?.call(receiver, event);
    },
    null,
    sound,
  );
  target?.on('tap', tap);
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
