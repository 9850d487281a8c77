/** Lets the player fill the places of a gift. */
import { BaseView } from '#core/base/BaseView';
import { activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { CustomGift, GiftItem } from '#game/model/activity/offers/CustomGiftState';
import { CustomSelectGiftTabRender, type GiftPool } from './CustomSelectGiftTabRender.ts';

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
  }

  override onOpen(gift: CustomGift): void {
    this.gift = gift;
    const { chosenItems, slotPools } = gift;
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

  private confirm(): void {
    const { gift } = this;
    const items = this.chosen.filter(item => item !== undefined);
    if (!gift) return;
    if (items.length < gift.slotPools.length) {
      GameGlobal.tips.tip(NOT_ALL);
      return;
    }
    activityCtrl().chooseCustomGift(gift.actId, gift.childId, items);
    this.close();
  }
}
