/** What the search for relics sells for jade and money. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { EventRechargeItemRender } from '../EventRechargeItemRender.ts';
import { leaveWithSearch } from './searchTimeLeft.ts';

/**
 * Lists the recharge offers of the running relic search, with its banner and the time left. The
 * activity id is read anew from the model at each refresh, and 0 stands in when there is no
 * search. Opening calls tick itself, so the time is there at once. An empty list shows the group
 * made for that, and an end time of 0 gives the text for an ended activity.
 */
export interface RelicSearchChargeView extends Skin<'RelicChargeSkin'> {}
export class RelicSearchChargeView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RelicChargeSkin';
    this.rowList.itemRenderer = EventRechargeItemRender;
    keepFresh(this, this.refresh);
    leaveWithSearch(this);
  }

  override onOpen(): void {
    activities().setActivityBanner(this.bannerImg, activities().relicSearch?.actId ?? 0);
    this.refresh();
    this.tick();
  }

  private refresh(): void {
    this.rowList.items = activities().getActivityRechargeRows(activities().relicSearch?.actId ?? 0);
    this.emptyGrp.visible = this.rowList.items.length === 0;
  }

  override tick(): void {
    const { endTime = 0 } = activities().relicSearch ?? {};
    this.timeGrp.timeLbl.text = endTime ? Util.formatDuration(endTime) : getText('ACTIVITY_END');
  }
}
