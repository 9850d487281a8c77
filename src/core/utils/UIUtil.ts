/** Small helpers of everything that is shown: taps with their sound, removal, the sizes of the screen. */
import { type DisplayNode, type NodeListener, type Stage, stopTweens, stopTweensDeep } from '#engine';
import type { EffectId } from '../const/AudioConst.ts';
import { GameGlobal } from '../GameGlobal.ts';

export const UIUtil = {
  /**
   * Plays a sound at every tap, a click unless another is named, and calls the handler. Each call adds a listener, so
   * it has no place where list cells get their data.
   */
  onTap(
    target: DisplayNode | null | undefined,
    handler?: NodeListener<'tap'> | null,
    receiver?: unknown,
    sound?: EffectId,
  ): void {
    target?.on('tap', event => {
      GameGlobal.sound.playEffect(sound);
      handler?.call(receiver, event);
    });
  },

  /** Gives back nothing, for the field that held the node. */
  removeDisplay(target: DisplayNode | null | undefined): null {
    if (target) {
      stopTweens(target);
      target.removeFromParent();
    }
    return null;
  },

  removeTweensDeep(target: DisplayNode): void {
    stopTweensDeep(target);
  },

  get stageWidth(): number {
    return GameGlobal.stage.width;
  },
  get stageHeight(): number {
    return GameGlobal.stage.height;
  },
  get stage(): Stage {
    return GameGlobal.stage;
  },
};
