/** A way to tend the tree: what it takes, and what the tree bears for it. */

import { maid, maidCtrl } from '#core/features';
import { codeText, getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ServerConst } from '#data/const/ServerConst';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { PriceRenderer } from '../common/cells/PriceRenderer.ts';
import { SmallItemRenderer } from '../common/cells/SmallItemRenderer.ts';

/** By kind, from 1. */
const KINDS = ['MAID_GIFT_ITEM1', 'MAID_GIFT_ITEM2', 'MAID_GIFT_ITEM3'] as const;
/** There is none left today. */
const DONE = 954;

/**
 * A cell for one row of MAID_GIVE_FIG, with its costs, its rewards and a button that sends the
 * act.
 */
export interface PetTreeActItemRenderer extends Skin<'PetErrandSkin'> {}
export class PetTreeActItemRenderer extends ItemRenderer<RowOf<'MAID_GIVE_FIG'>> {
  constructor() {
    super();
    this.skinName = 'PetErrandSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.costList.itemRenderer = PriceRenderer;
    // The skin has this label, but the cell has no use for it and hides it once for good.
    setShown(this.needLbl, false);
    this.goBtn.label = getText('MAID_GIFT');
    UIUtil.onTap(this.goBtn, this.act, this);
  }

  protected override onData(): void {
    const { cost = [], kind, rewards = [] } = this.data;
    // Kinds count from 1, so kind 2 reads KINDS[1]. A kind outside 1 to 3 gives undefined, and the
    // title stays empty.
    const name = KINDS[kind - 1];
    this.titleLbl.elements = name ? [{ text: getText(name) }] : [];
    this.rewardList.items = rewards;
    this.costList.items = cost;
    // The check is handed over as a function, so it can be run again with fresh values. Times come
    // first: only if they give no barrier does `??` go on to whether the cost can be paid.
    showBarrier(this.goBtn, () => unless(maid().hasTreeTimes(), codeText(DONE)) ?? barrierToSpend(...cost));
  }

  /**
   * The row is read at the tap, not bound in the constructor, because the cell can be given
   * another row by then. Number() makes the id fit the request whether it is text or a number.
   */
  private act(): void {
    const { id } = this.data;
    ask(this, {
      send: () => maidCtrl().sendTreeAct(Number(id)),
      answer: ServerConst.MESSAGE_ID.SC_MAID_GIVECHANGE,
      button: this.goBtn,
    });
  }
}
