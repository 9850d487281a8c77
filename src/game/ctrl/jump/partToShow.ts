/** Which part of a window the hand shows. Nothing happens by asking. */
import type { BaseView } from '#core/base/BaseView';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { type DisplayNode, TabBar } from '#engine';
import { isAboveTabs } from '../../scene/tabs.ts';
import { findAction, prizeIn } from './findAction.ts';
import type { GuideStep } from './guideSteps.ts';

/** The part that closes a window. */
export const WAY_OUT = 'closeBtn';

/** Out of a window in which nothing is left to do; pages of the main screen are left by their tabs. */
export const wayOut = (view: ViewId): DisplayNode | undefined =>
  isAboveTabs(view) ? GameGlobal.viewer.getView(view)?.find(WAY_OUT) : undefined;

/** The bar of pages that the step names, and the place of its page there. */
function pageOf({ view, item, param }: GuideStep): [bar: TabBar, index: number] | null {
  const bar = item && GameGlobal.viewer.getView(view)?.find(item);
  if (!(bar instanceof TabBar)) return null;
  const index = (bar as TabBar<{ type?: number }>).items.findIndex(({ type }) => type === param);
  return index < 0 ? null : [bar, index];
}

/** Nobody can choose the page that shows already. */
export function isChosen(step: GuideStep): boolean {
  const [bar, index] = pageOf(step) ?? [];
  return bar !== undefined && bar.selectedIndex === index;
}

/** Windows may call a part by a name that its place in the skin does not tell. */
const partOf = (view: BaseView, name: string) =>
  view.find(name) ?? (view as unknown as Record<string, DisplayNode | undefined>)[name];

/** Another window may have come than the one that has a part of this name. */
export function knowsPart(id: ViewId, name: string): boolean {
  const view = GameGlobal.viewer.getView(id);
  return view !== undefined && (name in view || view.find(name) !== undefined);
}

/** What the step names, or else what the window says, or what looks most like it. None while there is nothing to do. */
export function partToShow(step: GuideStep, paysNow: boolean): DisplayNode | undefined {
  const view = GameGlobal.viewer.getView(step.view);
  if (!view) return undefined;
  const [bar, index = 0] = pageOf(step) ?? [];
  if (bar) return bar.cellAt(index);
  // Nobody leaves a prize behind.
  if (step.item === WAY_OUT) return prizeIn(view) ?? view.find(WAY_OUT);
  if (step.item) return partOf(view, step.item);
  const own = view.findHandPart();
  return own === undefined ? findAction(view, paysNow) : (own ?? undefined);
}
