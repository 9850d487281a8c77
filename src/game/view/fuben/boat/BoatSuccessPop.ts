/** The player's boat has arrived: what it brings, and who has robbed it. Leaving the window takes the cargo. */
import { BaseView } from '#core/base/BaseView';
import { carbon, carbonCtrl } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import type { Seconds } from '#data/const/time';
import { isHome } from '#game/model/fuben/BoatState';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';

/** 8:05, from a moment of any day. */
const clockAt = (moment: Seconds): string => Util.formatMoment(moment).replace(/^.* 0?/, '');

export interface BoatSuccessPop extends Skin<'BoatSuccessSkin'> {}
export class BoatSuccessPop extends BaseView {
  constructor() {
    super();
    this.skinName = 'BoatSuccessSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this.confirmBtn, this.close, this);
  }

  override onOpen(): void {
    const { boatData } = carbon();
    // A boat id of 0 means there is no boat, and then the labels and lists stay unfilled.
    if (!boatData || boatData.ownBoat.boatId === 0) return;
    const { extraRewards, ownBoat, rewards } = boatData;
    this.nameLbl.text = ConfigUtil.getField('BOAT_FIG', ownBoat.boatId, 'name', '');
    // Both kinds of reward share one list, and each becomes a pair with the item first: a count of
    // 5 of item 101 turns into [101, 5].
    this.rewardList.items = [...rewards, ...extraRewards].map(({ count, itemId }) => [itemId, count]);
    const robbers = ownBoat.fireList.map(({ name, startTime }) => ({
      text: `${clockAt(startTime)}　${name}${getText('CARBON_BOAT_SUCCESS_DES1')}`,
    }));
    // An unrobbed boat still gets one line, saying so, instead of an empty log.
    this.logList.items = robbers.length > 0 ? robbers : [{ text: getText('CARBON_BOAT_SUCCESS_DES2') }];
  }

  /**
   * The claim is sent from here and not from the button, which just closes the window, so every
   * way of leaving leads to it. It is sent only while the boat counts as home.
   */
  override onExit(): void {
    const { boatData } = carbon();
    if (boatData && isHome(boatData.ownBoat)) carbonCtrl().claimBoatReward();
  }
}
