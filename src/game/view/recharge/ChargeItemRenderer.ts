/** An amount of jade, and what it costs. The first purchase of each amount brings more. */

import { player } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { CHARGE_TYPE } from '#data/const/charges';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { moneyPrice } from '#game/model/common/realMoney';

/** This amount stands out. */
const PRAISED = 6480;

export interface ChargeItemRenderer extends Skin<'ChargeItemSkin'> {}
/**
 * Everything is set in onData, since a cell can be given another amount later and must keep
 * nothing of the former one.
 */
export class ChargeItemRenderer extends ItemRenderer<RowOf<'RECHARGE_FIG'>> {
  constructor() {
    super();
    this.skinName = 'ChargeItemSkin';
  }

  protected override onData(): void {
    const { amount = 0, bonus = 0, id } = this.data;
    const isPraised = amount === PRAISED;
    // True for a last cell with an even index, one that has no partner in a row of two. Of 7
    // amounts the last has index 6 and becomes wide; of 6 it has index 5 and doesn't.
    const isAlone =
      this.itemIndex % 2 === 0 && this.itemIndex === ConfigUtil.getChargeByType(CHARGE_TYPE.JADE).length - 1;
    // null takes the cell back to its normal state if it was wide before.
    this.state = isAlone ? 'wide' : null;
    this.groundImg.source = isPraised ? 'panel_chosen_png' : 'panel_paper_png';
    // The picture is named after the amount, so a new amount needs an image of that name.
    this.iconImg.source = `${ArtConst.CHARGE}${amount}${ArtConst.IMAGE}`;
    this.amountLbl.text = `${amount}`;
    this.priceLbl.text = moneyPrice(this.data);
    // Two conditions: the row has a bonus, and its id is not among those already bought. Number()
    // is needed because includes compares strictly, and a text id would never match.
    setShown(this.bonusGrp, bonus > 0 && !player().purchasedChargeIds.includes(Number(id)));
    this.bonusGrp.bonusLbl.elements = [
      { text: getText(isPraised ? 'CHARGE_TIME_LIMIT' : 'CHARGE_FIRST_CHARGE') },
      { text: getText('CHARGE_RESEND', bonus), style: { textColor: 0xffffff, size: 26 } },
    ];
  }
}
