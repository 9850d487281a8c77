/** An attribute of a mini game's hero, and what its next level costs. */

import { miniGames } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { COIN } from '#data/const/items';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { ItemRenderer } from '#engine';
import type { AttributeRow } from '#game/model/miniGame/GrowthState';

/**
 * Draws an attribute with its level, value and price, and raises it at a tap. A record may bring
 * its own cost and upgrade function; what it leaves out comes from the `miniGames()` model.
 */
const OWN_NAMES: Partial<Record<number, string>> = MiniGameConst.ATTR_NAME;
const { CRIT_RATE } = MiniGameConst.ATTR;

export interface MiniGuaJiAttrItem extends Skin<'MiniAttrRowSkin'> {}
export class MiniGuaJiAttrItem extends ItemRenderer<AttributeRow> {
  constructor() {
    super();
    this.skinName = 'MiniAttrRowSkin';
    UIUtil.onTap(this.upBtn, this.upgrade, this);
  }

  protected override onData(): void {
    const { level, type } = this.data;
    const model = miniGames();
    // A cost of 0 in the record is kept as a price; only a missing one is worked out.
    const cost = this.data.cost ?? model.upgradeCost(type, level);
    this.iconImg.source = UIUtil.attrIconPath(type);
    this.levelLbl.text = `${level}级`;
    const unit = type === CRIT_RATE ? '%' : '';
    this.nameLbl.text = `${OWN_NAMES[type] ?? Util.attrName(type)}　${model.attributeValue(type, level)}${unit}`;
    this.costLbl.text = Util.formatDecimalUnits(cost);
    // The exact amount is enough: 500 coins pay for a cost of 500.
    const canPay = model.currencyAmount(model.currentGameId, COIN) >= cost;
    UIUtil.setGray(this.upBtn, !canPay, canPay);
  }

  private upgrade(): void {
    const { callback, type, up_func } = this.data;
    // `up_func` replaces the model's upgrade entirely, and the callback hears only of an upgrade
    // that succeeded.
    const isRaised = up_func ? up_func() : miniGames().upgradeAttribute(type);
    if (isRaised) callback?.();
  }
}
