/**
 * Stands in for every window that the game does not have yet: opened, it leaves the screen as it is and tells the
 * player so. The list of these windows gets shorter with every `windows.ts` and ends with this file.
 */
import { BaseView } from '#core/base/BaseView';
import { ViewConst, type ViewId, type ViewRules } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';

/** All these windows are registered with it, and no other. */
const COMING: ViewRules = {};

/** Number of the text. */
const STILL_TO_COME = 11_001;

export class ComingView extends BaseView {
  static override canOpen(): boolean {
    tellStillToCome();
    return false;
  }
}

export function tellStillToCome(): void {
  GameGlobal.tips.tip(GameGlobal.language.getText(STILL_TO_COME));
}

/** Takes the place of all windows that nobody has registered. */
export function registerComing(): void {
  const { viewer } = GameGlobal;
  for (const id of Object.keys(ViewConst.VIEW_ID) as ViewId[]) {
    if (viewer.getViewLayer(id) === undefined) viewer.register(id, ComingView, null, COMING);
  }
}

/** Whoever puts one window in place of another asks first. */
export const isStillToCome = (id: ViewId): boolean => GameGlobal.viewer.getViewRules(id) === COMING;
