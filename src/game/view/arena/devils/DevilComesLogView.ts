/** Devils that have fallen, and the player's own attacks: the latest first. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { keepFresh } from '#core/fresh';
import { setShown } from '#core/utils/ui/setShown';
import { DevilComesLogRender } from './DevilComesLogRender.ts';

const MOST = 50;

export interface DevilComesLogView extends Skin<'DevilComesLogSkin'> {}
export class DevilComesLogView extends BaseView {
  constructor() {
    super();
    this.skinName = 'DevilComesLogSkin';
    this.logScroller.logList.itemRenderer = DevilComesLogRender;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { devilComesLogA, devilComesLogB } = arena();
    const lines = [...devilComesLogA, ...devilComesLogB].sort((a, b) => b.time - a.time);
    // The one with which it has begun stays.
    if (lines.length > MOST) lines.splice(MOST - 1, lines.length - MOST);
    this.logScroller.logList.items = lines;
    setShown(this.emptyGrp, lines.length === 0);
  }
}
