/** A kind of gift to the guild: what it costs, and what it brings to the guild and to whoever gives it. */
import { ArtConst } from '#core/const/ArtConst';
import { union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { ownedOf } from '../../common/cells/amounts.ts';
import { CostItem2Renderer } from '../../common/cells/CostItem2Renderer.ts';
import type { DonationKind } from './UnionBuildView.ts';

/** Codes of texts: nothing more today, and too little of an item. */
const [NONE_LEFT, TOO_LITTLE] = [4017, 60];

export interface UnionBuildItemRenderer extends Skin<'UnionBuildItemSkin'> {}
export class UnionBuildItemRenderer extends ItemRenderer<DonationKind> {
  constructor() {
    super();
    this.skinName = 'UnionBuildItemSkin';
    this.costList.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(this.donateBtn, this.onDonateTap, this);
  }

  protected override onData(): void {
    const { id, name, color, cost, exp, merit } = this.data;
    this.giftImg.source = `guild_gift_${id}${ArtConst.IMAGE}`;
    this.nameLbl.text = name;
    this.nameLbl.color = color;
    this.expLbl.text = `仙盟经验 +${exp}`;
    this.meritLbl.text = `盟贡 +${merit}`;
    this.costList.items = [cost];
    UIUtil.setRedDot(this.donateBtn, union().canDonate(cost), -2, -2);
  }

  private onDonateTap(): void {
    const { tips, viewer } = GameGlobal;
    const [item, amount] = this.data.cost;
    if (union().donationsLeft === 0) tips.tipCodeAlt(NONE_LEFT);
    else if (ownedOf(item) < amount) {
      const text = ConfigUtil.getField('LANGUAGE_FIG', TOO_LITTLE, 'language', '');
      tips.tipAlt(TextUtil.format(text, ConfigUtil.getItem(item)?.name ?? ''));
    } else viewer.open('UNION_BUILD_ALERT_VIEW', this.data);
  }
}
