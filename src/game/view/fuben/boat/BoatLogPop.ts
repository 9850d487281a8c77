/** The boats that are on their way now, and what has happened to the player's own. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { setShown } from '#core/utils/ui/setShown';
import { BoatLogItemRenderer } from './BoatLogItemRenderer.ts';

export interface BoatLogPop extends Skin<'BoatLogSkin'> {}
export class BoatLogPop extends BaseView {
  constructor() {
    super();
    this.skinName = 'BoatLogSkin';
    const { language } = GameGlobal;
    this.newsScroller.logList.itemRenderer = BoatLogItemRenderer;
    this.ownScroller.logList.itemRenderer = BoatLogItemRenderer;
    this.tabBar.items = [
      { name: language.getText('CARBON_BOAT_LZJZ') },
      { name: language.getText('CARBON_BOAT_GRRZ') },
    ];
    this.tabBar.on('change', this.fill, this);
    listen(this, { [MessageConst.BOAT_LOG_CHANGE]: this.fill });
  }

  override onOpen(): void {
    carbonCtrl().requestBoatLog();
    this.tabBar.selectedIndex = 0;
    this.fill();
  }

  private fill(): void {
    const { news = [], own = [] } = carbon().boatLog ?? {};
    const isNews = this.tabBar.selectedIndex === 0;
    this.newsScroller.logList.items = news;
    this.ownScroller.logList.items = own;
    this.newsScroller.visible = isNews;
    this.ownScroller.visible = !isNews;
    setShown(this.emptyLbl, (isNews ? news : own).length === 0);
  }
}
