/** The hand at a part of a window. It waits until the part is there and can be tapped, and looks again until then. */
import { GameGlobal } from '#core/GameGlobal';
import { session } from '#core/session';
import { UIUtil } from '#core/utils/UIUtil';
import { clock, type DisplayNode } from '#engine';
import type { GuideStep } from './guideSteps.ts';

/** Milliseconds in which a window that has just come up settles, and from one look to the next. */
export const POINTER_DELAY = 500;

interface Search {
  readonly find: () => DisplayNode | undefined;
  readonly onShown: (part: DisplayNode) => void;
  /** Hears how often there was nothing to show. */
  readonly onMissed: (times: number) => void;
  readonly delay?: number | undefined;
}

export class Pointer {
  private timer: number | null = null;
  /** Where it has pointed last, in each window. */
  private readonly shown = new WeakMap<DisplayNode, DisplayNode>();

  /** One place at a time. */
  show(step: GuideStep, { delay = POINTER_DELAY, find, onMissed, onShown }: Search): void {
    let misses = 0;
    const { socket } = GameGlobal;
    const look = () => {
      const { viewer } = GameGlobal;
      const view = viewer.getView(step.view);
      if (!view?.stage) return;
      this.again(look, POINTER_DELAY);
      // Such as a hero who is still on the way: nothing can be tapped. The tutorial has a hand of its own.
      if (viewer.isMasked || viewer.getView('GUIDE_UTIL_UI')?.visible) return;
      const part = find();
      // It comes with the server's answer.
      if (part && viewer.guard.isUnseen(part)) return;
      // The player may just have done it.
      if (part && part === this.shown.get(view) && socket.isAsking) return;
      if (part) {
        this.stop();
        this.shown.set(view, part);
        UIUtil.bringIntoSight(part);
        this.point(step, part, true);
        onShown(part);
        return;
      }
      // It leaves what it has shown before.
      if (misses === 0) this.point(step, undefined, true);
      // The server has to tell first what there is.
      if (misses > 0 && socket.isAsking) return;
      misses++;
      onMissed(misses);
    };
    if (socket.isAsking) this.point(step, undefined, true);
    this.again(look, delay);
  }

  stop(): void {
    clock.cancel(this.timer);
    this.timer = null;
  }

  point(step: GuideStep, part: DisplayNode | undefined, show: boolean): void {
    UIUtil.pointAt(GameGlobal.viewer.getView(step.view), part, show, step);
  }

  private again(look: () => void, delay: number): void {
    this.stop();
    this.timer = session.after(delay, look);
  }
}
