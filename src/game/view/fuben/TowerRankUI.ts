/** The floors of the tower whose records can be held: by whom they are, and what they are worth. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { PARAMETER } from '#data/const/parameters';
import { clock } from '#engine';
import { SmallItemRenderer } from '../common/cells/SmallItemRenderer.ts';
import { TowerRankItem } from './TowerRankItem.ts';

/** Rows that stay in sight above the highest floor that the player has passed. */
const ABOVE = 2;
/** Points between the rows. */
const GAP = 12;

export interface TowerRankUI extends Skin<'TowerRankSkin'> {}
export class TowerRankUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'TowerRankSkin';
    this.recordScroller.recordList.itemRenderer = TowerRankItem;
    this.ownList.itemRenderer = SmallItemRenderer;
    listen(this, { [MessageConst.RANK_DATA_CHANGE]: this.onRankListChanged });
  }

  override onOpen(): void {
    this.onRankListChanged();
  }

  private onRankListChanged(): void {
    const { ownTowerRecord: own, towerRankList } = carbon();
    this.ownLbl.text = own ? getText('CARBON_TOWER_OWNER', own) : '尚未镇守楼层';
    const reward = ConfigUtil.getField('TOWER_FIG', own, 'recordRewardId', 0);
    this.ownList.items = ConfigUtil.getRewardList(reward);
    this.captionLbl.text = own ? '我的每日奖励' : '成为塔主，每日可得奖励';
    this.recordScroller.recordList.items = towerRankList;
    this.timeLbl.text = `每日 ${Util.formatSeconds(ConfigUtil.getParam(PARAMETER.TOWER_PAID_AT, 0))} 发放塔主奖励`;
    clock.later(this.scrollToPassed, this);
  }

  private scrollToPassed(): void {
    if (!this.stage) return;
    const passed = carbon().getTowerFloor();
    const place = carbon().towerRankList.findIndex(({ floor }) => floor <= passed);
    const { recordScroller: scroller } = this;
    const y = (place - ABOVE) * ((scroller.recordList.cellAt(0)?.height ?? 0) + GAP);
    // What lies within its first length leaves the list at its top.
    scroller.scrollTo({ y: y < scroller.height ? 0 : y });
  }
}
