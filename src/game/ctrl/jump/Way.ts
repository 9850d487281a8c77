/** One way on which the hand leads: the steps to come, what they are for, and the windows through which it has come. */
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import type { GuideStep } from './guideSteps.ts';
import { WAY_OUT } from './partToShow.ts';
import { justShown, type Purpose } from './purposes.ts';

const isOpen = (view: ViewId) => GameGlobal.viewer.getView(view) !== undefined;

export class Way {
  /** Each waits for its window. */
  readonly steps: GuideStep[];
  purpose: Purpose = justShown;
  /** The last step that was taken, and its window. */
  taken: GuideStep | null = null;
  takenIn: ViewId | '' = '';
  /** Name of the member of the bottom bar to which it has led, or that it passed over. */
  tabItem = '';
  /** Where the hand has pointed, in windows that have opened one from the other. */
  private readonly trail = new Map<ViewId, GuideStep>();

  constructor(steps: readonly GuideStep[]) {
    this.steps = [...steps];
  }

  /** Out of windows that lie above the next task. */
  get leadsOut(): boolean {
    return this.taken?.item === WAY_OUT || this.steps[0]?.item === WAY_OUT;
  }

  /** The same window may tell about other things further on. */
  note(step: GuideStep): void {
    if (this.purpose.follows === 'never') return;
    this.trail.delete(step.view);
    this.trail.set(step.view, step);
  }

  stepIn(view: ViewId): GuideStep | undefined {
    return this.trail.get(view);
  }

  /** In the window that shows again now that `view` has closed. */
  stepBelow(view: ViewId): GuideStep | undefined {
    const views = [...this.trail.keys()];
    const before = views.includes(view) ? views.slice(0, views.indexOf(view)) : views;
    return this.trail.get(before.findLast(isOpen) ?? view);
  }

  get hasBegun(): boolean {
    return this.trail.size > 0;
  }

  /** The player has closed all its windows, or others have taken their place. */
  get isLeft(): boolean {
    return ![...this.trail.keys()].some(isOpen);
  }
}
