/** Lets the player fill the places of a gift. */

import { BaseView } from '#core/base/BaseView';
import { activityCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import type { CustomGift, GiftItem } from '#game/model/activity/offers/CustomGiftState';
import { unless } from '#game/model/common/Barrier';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { CustomSelectGiftTabRender, type GiftPool } from './CustomSelectGiftTabRender.ts';

/**
 * Holds one choice per slot in `chosen` while the window is open and sends the choices on
 * confirming. `onOpen` starts from the choices the gift already has and makes a pool per slot,
 * whose functions read and write `chosen` directly.
 */
const NOT_ALL = '请为每一格选择一件奖励';

export interface CustomSelectGiftWin extends Skin<'CustomSelectGiftSkin'> {}
export class CustomSelectGiftWin extends BaseView {
  private gift: CustomGift | null = null;
  private chosen: (GiftItem | undefined)[] = [];

  constructor() {
    super();
    this.skinName = 'CustomSelectGiftSkin';
    this.poolScroller.poolList.itemRenderer = CustomSelectGiftTabRender;
    UIUtil.onTap(this.confirmBtn, this.confirm, this);
    // With three slots and two choices, 2 >= 3 fails and the barrier gives `NOT_ALL`.
    keepBarrier(this.confirmBtn, () =>
      unless(this.chosenItems.length >= (this.gift?.slotPools.length ?? 0), NOT_ALL),
    );
  }

  override onOpen(gift: CustomGift): void {
    this.gift = gift;
    const { chosenItems, slotPools } = gift;
    // Finds the earlier choice in the slot's own pool by id, because `isChosen` compares objects,
    // not ids. An item that is not in the pool leaves the slot empty.
    this.chosen = slotPools.map(({ items }, slot) =>
      items.find(({ itemId }) => itemId === chosenItems[slot]?.itemId),
    );
    this.poolScroller.poolList.items = slotPools.map(
      ({ items }, slot): GiftPool => ({
        name: `第${slot + 1}格`,
        items,
        isChosen: item => item === this.chosen[slot],
        choose: item => {
          this.chosen[slot] = item;
        },
      }),
    );
  }

  /**
   * Drops empty slots, so the length tells how many are filled; positions match the slots only
   * when none is empty.
   */
  private get chosenItems() {
    return this.chosen.filter(item => item !== undefined);
  }

  private confirm(): void {
    const { gift } = this;
    if (!gift) return;
    activityCtrl().chooseCustomGift(gift.actId, gift.childId, this.chosenItems);
    this.close();
  }
}
