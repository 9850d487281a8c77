/** Takes new players by the hand: brings up the window that a tutorial step speaks of, and shows the step over it. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import type { BaseView } from '#core/base/BaseView';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { session } from '#core/session';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { sendTap } from '#core/utils/ui/sendTap';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import type { GuideRow } from '#data/tables/Tables';
import { type DisplayNode, List } from '#engine';
import { GuideModel } from '../model/GuideModel.ts';
import { Tab } from '../scene/tabs.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.GUIDE]: GuideCtrl;
  }
}

/** Milliseconds until a page has its parts. */
const PAGE_DELAY = 100;

/** Windows that players reach through a page of the main screen, and how they get there from the hero page. */
const HERO_WINDOWS: Partial<Record<ViewId, (page: BaseView) => DisplayNode | undefined>> = {
  HREO_WIN: () => undefined,
  EQUIP_INFO_POP: page => page.find('equipSlot1'),
  HERO_SELECT_SCROLLER: page => {
    const roster = page.find('heroList');
    return roster instanceof List ? roster.cellAt(1) : undefined;
  },
};
const HOME_WINDOWS: readonly ViewId[] = ['BUILD_VIEW', 'BUILD_MAIN_VIEW'];

export class GuideCtrl extends BaseCtrl<GuideModel> {
  override init(): void {
    this.initModel(GuideModel);
  }

  /** A row of the guide table, or its key. Nothing happens for a step that the table does not have. */
  showGuideStep(step: GuideRow | number | undefined): void {
    const row = typeof step === 'number' ? ConfigUtil.getGuideStep(step) : step;
    if (!row) return;
    const { viewer } = GameGlobal;
    if (row.view && !viewer.getView(row.view)) bringUp(row.view);
    viewer.open('GUIDE_UTIL_UI', row);
  }

  reportGuideStep(id: number, cid = 0): void {
    GameGlobal.socket.send(ServerConst.MESSAGE_ID.CS_UPDATE_GUIDE, { id, cid });
  }

  isGuideFinished(): boolean {
    return this.model.isGuideFinished();
  }
}

function bringUp(id: ViewId): void {
  const { viewer } = GameGlobal;
  const wayFromPage = HERO_WINDOWS[id];
  if (wayFromPage) {
    viewer.getView('MAIN_BOTTOM_UI')?.selectTab(Tab.HERO);
    const page = viewer.getView('HREO_WIN');
    if (page) session.after(PAGE_DELAY, () => sendTap(wayFromPage(page)));
  } else if (HOME_WINDOWS.includes(id)) {
    viewer.getView('MAIN_BOTTOM_UI')?.selectTab(Tab.ABODE);
    if (id !== 'BUILD_VIEW') viewer.open(id);
  } else viewer.open(id);
}
