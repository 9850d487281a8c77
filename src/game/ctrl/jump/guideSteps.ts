/** The controls that a pointer shows one after the other on the way to a feature. */
import type { JumpType } from '#core/const/JumpConst';
import type { ViewId } from '#core/const/ViewConst';
import { Tab } from '#game/view/main/tabs';
import { jumpTargets } from './jumpTargets.ts';

export interface GuideStep {
  view: ViewId;
  /** Name of the window's part that the pointer shows. */
  item: string;
  /** The page to choose there; the window tells when the player has done so. */
  param?: number;
  /** The pointer's place in the part; its middle where they are missing. */
  x?: number;
  y?: number;
  onTipLayer?: boolean;
}

const tabStep = (tab: keyof typeof Tab): GuideStep => ({
  view: 'MAIN_BOTTOM_UI',
  item: `tabAnchor${Tab[tab]}`,
});

const battleTab = tabStep('BATTLE');
export const BATTLE_TAB = battleTab.item;

export const MAIN_STEPS: readonly GuideStep[] = [battleTab, { view: 'BATTLE_UI', item: 'mainTaskButton' }];

/** First the tab of the bottom bar, then the page of the window that the target names. */
export function buildGuideSteps(type: JumpType, param?: number): GuideStep[] {
  const { tab, page } = jumpTargets[type];
  return [...(tab ? [tabStep(tab)] : []), ...(page ? [{ ...page, param: param || page.param }] : [])];
}
