/** An errand of the guardian: what it brings, and how many points it takes. */

import { maid, maidCtrl } from '#core/features';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import { ItemRenderer } from '#engine';
import { unless } from '#game/model/common/Barrier';
import type { PetExchange } from '#game/model/MaidModel';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { SmallItemRenderer } from '../common/cells/SmallItemRenderer.ts';

/**
 * Draws one exchange and lets the player take it. The table row found by `data.id` gives the text,
 * the rewards and the points needed, while `maid()` gives the points at hand. The same comparison
 * of the two colours the number and bars the button.
 */
const [ENOUGH, SHORT] = [ON_PAPER.enough, ON_PAPER.short];

export interface PetGuardianItemRenderer extends Skin<'PetErrandSkin'> {}
export class PetGuardianItemRenderer extends ItemRenderer<PetExchange> {
  constructor() {
    super();
    this.skinName = 'PetErrandSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    // The price is in points and told by `needLbl`, so the skin's list of costs is never filled
    // here.
    setShown(this.costList, false);
    this.goBtn.label = getText('MAID_CHULI');
    UIUtil.onTap(this.goBtn, this.go, this);
  }

  private get row() {
    return ConfigUtil.getRow('MAID_HOUSEWORK_FIG', this.data.id);
  }

  protected override onData(): void {
    const { row } = this;
    // An id without a row ends here, before anything is read from it.
    if (!row) return;
    // Exactly enough will do: with a need of 30, 30 points count as enough and 29 as short. The
    // barrier below must use the same comparison, or colour and button would disagree.
    const textColor = maid().guardianPoints >= row.need ? ENOUGH : SHORT;
    this.titleLbl.elements = [{ text: row.description }];
    this.rewardList.items = row.rewards;
    // Set with the data and not in the constructor, since the check depends on the current row.
    showBarrier(this.goBtn, () => unless(maid().guardianPoints >= row.need, getText('MAID_TIP')));
    this.needLbl.elements = [
      { text: `${getText('MAID_LINLI')} ` },
      { text: String(row.need), style: { textColor, bold: true } },
    ];
  }

  private go(): void {
    ask(this, {
      // The request carries `pos`, not the `id` by which the row was found.
      send: () => maidCtrl().sendGuardianExchange(this.data.pos),
      answer: ServerConst.MESSAGE_ID.SC_MAID_TASKCHANGE,
      button: this.goBtn,
    });
  }
}
