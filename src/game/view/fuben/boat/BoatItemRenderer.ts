/** A kind of boat: its cargo, its price, and how often it can be robbed. */

import { carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { saying } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem2Renderer } from '../../common/cells/CostItem2Renderer.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';

/**
 * Shows one kind of boat and sends it off on a tap. `onData` fills the whole cell, while
 * `showPrice` is also run by itself through `keepFresh`, since what the player can pay may change
 * while the boat stays the same. A tap leads to `charter`, which sends a free boat at once and
 * puts a question before any other. Both ways end in the same request, which names the boat data
 * as its answer.
 */
type Boat = ReturnType<typeof ConfigUtil.boatList>[number];

const HOUR = 3600;
/**
 * Stands in for a missing `cost`: with a count of 0, `onData` lists no price and `charter` asks no
 * question.
 */
const FREE: ItemCount = [0, 0];

export interface BoatItemRenderer extends Skin<'BoatItemSkin'>, ItemRenderer<Boat> {}
export class BoatItemRenderer extends ItemRenderer<Boat> {
  constructor() {
    super();
    this.skinName = 'BoatItemSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.costList.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(this.charterBtn, this.charter, this);
    keepFresh(this, this.showPrice);
  }

  protected override onData(): void {
    const { cost = FREE, icon, id, maxTimes, name, reward } = this.data;
    // Not rounded: 7200 seconds read as 2 hours, 5400 as 1.5.
    const hours = ConfigUtil.getField('BOAT_FIG', id, 'escortSeconds', 0) / HOUR;
    this.boatImg.source = icon;
    this.nameLbl.elements = [
      { text: name },
      { text: `　航行${hours}小时`, style: { size: 22, bold: false } },
    ];
    this.rewardList.items = reward;
    this.costList.items = cost[1] > 0 ? [cost] : [];
    this.showPrice();
    this.robLbl.text =
      maxTimes > 0 ? getText('CARBON_BOAT_OTHER_ATTACKABLE', maxTimes) : getText('CARBON_BOAT_UNATACKABLE');
  }

  private showPrice(): void {
    showBarrier(this.charterBtn, () => {
      // Reads `this.data` when the barrier is worked out, so a cell that has been given another
      // boat compares the price of the present one.
      const barrier = barrierToSpend(this.data.cost ?? FREE);
      return saying(barrier, barrier?.text ?? '');
    });
  }

  private charter(): void {
    const { cost = FREE, id } = this.data;
    const [item, count] = cost;
    // Holds on to the `id` from the moment of the tap. Should the cell get other data while the
    // question is open, the boat that was asked about is still the one that is sent.
    const send = () =>
      ask(this, {
        send: () => carbonCtrl().charterBoat(id),
        answer: ServerConst.MESSAGE_ID.SC_BOAT_DATA,
        button: this.charterBtn,
      });
    if (count <= 0) send();
    else {
      const question = `确定派出${this.data.name}吗？`;
      GameGlobal.viewer.open('COMMON_ALERT', count, question, send, null, undefined, item);
    }
  }
}
