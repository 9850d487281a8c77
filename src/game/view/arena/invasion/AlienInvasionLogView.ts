/** What has happened in the invasion, to all and to the player: the latest first. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arenaCtrl } from '#core/features';
import { listen } from '#core/news';
import { setShown } from '#core/utils/ui/setShown';
import type { Reply } from '#game/model/Reply';
import { AlienInvasionLogRender } from './AlienInvasionLogRender.ts';

/**
 * Shows the log of the invasion as one scrolling list. Opening sends a request, and the update
 * message brings the reply to showLogs, which merges its two lists.
 */
export interface AlienInvasionLogView extends Skin<'AlienInvasionLogSkin'> {}
export class AlienInvasionLogView extends BaseView {
  constructor() {
    super();
    this.skinName = 'AlienInvasionLogSkin';
    this.logScroller.logList.itemRenderer = AlienInvasionLogRender;
    listen(this, { [MessageConst.ALIEN_INVASION_LOGS_UPDATE]: this.showLogs });
  }

  override onOpen(): void {
    // Whether the log is empty is not known until the reply comes, so the notice stays hidden till
    // then.
    setShown(this.emptyGrp, false);
    arenaCtrl().requestAlienLog();
  }

  private showLogs({ logA, logB }: Reply<'SC_ALIEN_LOGS'>): void {
    // The spread makes a new array, so sorting leaves the reply's own lists alone. Times 100, 300
    // and 200 come out as 300, 200, 100.
    const lines = [...logA, ...logB].sort((a, b) => b.time - a.time);
    this.logScroller.logList.items = lines;
    setShown(this.emptyGrp, lines.length === 0);
  }
}
