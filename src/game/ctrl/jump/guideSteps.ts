/** The controls that a pointer shows one after the other on the way to a feature. */

import type { ViewId } from '#core/const/ViewConst';
import type { JumpType } from '#data/const/JumpConst';
import { TARGETS, Tab } from '#game/scene/tabs';
import { isBattleScreenShown } from './battleScreenShown.ts';
import { jumpTargets } from './jumpTargets.ts';

export interface GuideStep {
  view: ViewId;
  /** Name of the window's part that the pointer shows; what there is to do in the window where it is missing. */
  item?: string;
  /** The page to choose there; the window tells when the player has done so. */
  param?: number;
  /** The pointer's place in the part; its middle where they are missing. */
  x?: number;
  y?: number;
  onTipLayer?: boolean;
  /** Likewise, in the windows that the part opens. */
  next?: readonly string[];
}

const anchorOf = (tab: keyof typeof Tab) => `tabAnchor${Tab[tab]}`;
const tabStep = (tab: keyof typeof Tab): GuideStep => ({ view: 'MAIN_BOTTOM_UI', item: anchorOf(tab) });

const battleTab = tabStep('BATTLE');
const BATTLE_TAB = anchorOf('BATTLE');

/** On the scroll of the main task's button: the words beside it stay free. */
export const TASK_SCROLL = { x: 38, y: 50 };

export const TASK_STEP: GuideStep = { view: 'BATTLE_UI', item: 'mainTaskButton', ...TASK_SCROLL };
export const MAIN_STEPS: readonly GuideStep[] = [battleTab, TASK_STEP];

/** Whether the tab of the bottom bar shows the place itself. */
export const isOnTab = (type: JumpType): boolean => {
  const { tab, window } = jumpTargets[type];
  return tab !== undefined && TARGETS.some(target => target.tab === Tab[tab] && target.window === window);
};

/** Nobody has to be led to the tab that is chosen already: that of the battle screen, or of `window`. */
export function isTabShown(anchor: string | undefined, window: ViewId | undefined): boolean {
  if (anchor === BATTLE_TAB && isBattleScreenShown()) return true;
  return TARGETS.some(target => target.window === window && `tabAnchor${target.tab}` === anchor);
}

/** What is done in a window: with the first of the parts that the caller names, or with whatever there is. */
export const actionStep = (view: ViewId, [item, ...next]: readonly string[]): GuideStep => ({
  view,
  ...(item && { item }),
  next,
});

export function lastStep(type: JumpType, parts: readonly string[] = []): GuideStep {
  const { gate, window } = jumpTargets[type];
  return actionStep(gate?.() ?? window, parts);
}

/** First the tab of the bottom bar, then the page of the window that the target names, then what is done there. */
export function buildGuideSteps(type: JumpType, param?: number, parts?: readonly string[]): GuideStep[] {
  const { tab, page } = jumpTargets[type];
  return [
    ...(tab ? [tabStep(tab)] : []),
    ...(page ? [{ ...page, param: param || page.param }] : []),
    lastStep(type, parts),
  ];
}
