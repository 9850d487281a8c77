/** A kind of gift to the guild: what it costs, and what it brings to the guild and to whoever gives it. */

import { union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import { ItemRenderer } from '#engine';
import { type Barrier, warnUnless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem2Renderer } from '../../common/cells/CostItem2Renderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import type { DonationKind } from './UnionBuildView.ts';

/** Codes of the texts: nothing more today, and too little of what it costs. */
const [NONE_LEFT, TOO_LITTLE] = [4017, 60];

export interface UnionBuildItemRenderer extends Skin<'UnionBuildItemSkin'> {}
/**
 * One cell of the gift list. It draws a kind and judges whether it can be given, but sends nothing
 * itself: its button opens the alert window, where the count is picked.
 */
export class UnionBuildItemRenderer extends ItemRenderer<DonationKind> {
  constructor() {
    super();
    this.skinName = 'UnionBuildItemSkin';
    this.costList.itemRenderer = CostItem2Renderer;
    // The data is read at the tap, so a cell that has since been given another kind opens with
    // that one.
    UIUtil.onTap(this.donateBtn, () => GameGlobal.viewer.open('UNION_BUILD_ALERT_VIEW', this.data));
  }

  protected override onData(): void {
    const { id, name, color, cost, exp, merit } = this.data;
    // Kind 2 asks for guild_gift_2 with the image ending, so a new id in the table needs a picture
    // of that name.
    this.giftImg.source = `guild_gift_${id}${ArtConst.IMAGE}`;
    this.nameLbl.text = name;
    this.nameLbl.color = color;
    this.expLbl.text = `仙盟经验 +${exp}`;
    this.meritLbl.text = `盟贡 +${merit}`;
    // The cost is one pair of item and amount, wrapped because the list takes an array of rows.
    this.costList.items = [cost];
    UIUtil.setRedDot(this.donateBtn, union().callsToDonate(cost), -2, -2);
    showBarrier(this.donateBtn, () => this.barrier);
  }

  private get barrier(): Barrier | undefined {
    const { cost } = this.data;
    const lack = TextUtil.format(codeText(TOO_LITTLE), ConfigUtil.getItem(cost[0])?.name ?? '');
    // Having no donations left is told before having too little to pay, since ?? stops at the
    // first barrier. The second text names the item, or leaves the name empty if it has no row.
    return (
      warnUnless(union().donationsLeft > 0, codeText(NONE_LEFT)) ?? warnUnless(!barrierToSpend(cost), lack)
    );
  }
}
