/** The kinds of boats that can be sent on their way. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, player } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { BoatItemRenderer } from './BoatItemRenderer.ts';

export interface BoatChartering extends Skin<'BoatCharteringSkin'> {}
export class BoatChartering extends BaseView {
  constructor() {
    super();
    this.skinName = 'BoatCharteringSkin';
    this.boatList.itemRenderer = BoatItemRenderer;
    listen(this, { [MessageConst.BOAT_INFO_CHANGE]: this.onBoats });
  }

  override onOpen(): void {
    const most = player().allowance('boatTimes');
    const times = `${carbon().boatData?.escortsLeft ?? 0}/${most}`;
    this.timesLbl.elements = [{ text: getText('CARBON_BOAT_TIMES', times) }];
    this.boatList.items = ConfigUtil.boatList();
  }

  /** The boat is on its way. Others may have changed meanwhile. */
  private onBoats(): void {
    if (carbon().boatData?.ownBoat.boatId) this.close();
  }
}
