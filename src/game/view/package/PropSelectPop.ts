/** Opens chests from which the player takes one of several things each; elsewhere it only shows what is in them. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { itemCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { unless } from '#game/model/common/Barrier';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { type Goods, ShopBuyNewView } from '#game/view/common/parts/ShopBuyNewView';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { TypedCount } from '#game/view/common/parts/TypedCount';
import { type PropOption, PropSelectItemRenderer } from './PropSelectItemRenderer.ts';

/** Milliseconds between two steps while a button is held. */
const STEP_TIME = 80;
const NOTHING_CHOSEN = 353;

export interface PropSelectPop extends Skin<'PropSelectSkin'> {}
/**
 * `onOpen` turns the chest's reward row into options and decides whether the window opens chests,
 * sells them or only shows them. The choice lives in the `selected` flags of those options and
 * nowhere else, so `chosen` is worked out from them whenever it is read.
 */
export class PropSelectPop extends BaseView {
  private itemId = 0;
  private options: readonly PropOption[] = [];
  private readonly times: TypedCount;
  /** The player has such a chest, and may open it here. */
  private canUse = false;
  private readonly shop: ShopBuyNewView;

  constructor() {
    super();
    this.skinName = 'PropSelectSkin';
    this.optionList.itemRenderer = PropSelectItemRenderer;
    this.shop = new ShopBuyNewView(this.buyGrp);
    // The limit is a function because `owned` reads the bag anew on each call, while a fixed
    // number would go stale after a gain.
    this.times = new TypedCount(this.countGrp, { most: () => this.owned, stepTime: STEP_TIME });
    UIUtil.onTap(this.waysBtn, this.showWaysToObtain, this);
    UIUtil.onTap(this.confirmBtn, this.onConfirm, this);
    // A missing choice only matters while the button opens chests. When `canUse` is false the same
    // button just closes the window, so it must stay free.
    keepBarrier(this.confirmBtn, () => unless(!this.canUse || this.chosen >= 0, codeText(NOTHING_CHOSEN)));
    listen(this, { [MessageConst.PROP_USE_SELECTED]: this.onOptionSelected });
  }

  /**
   * Without `selectable` the things are only shown; `previewItemId` is the chest when the player has none. Shops bring
   * along what they sell.
   */
  override onOpen(
    box: BagPropItemData | null | undefined,
    selectable = true,
    previewItemId = 0,
    forSale = false,
    goods: Goods | null = null,
  ): void {
    // Set before anything reads `owned`, which counts this very id in the bag.
    this.itemId = box?.itemId ?? previewItemId;
    const row = ConfigUtil.getItem(this.itemId);
    // The first of the chest's use values is the id of its reward row. An unknown item or a
    // missing reward ends in an empty list, not in an error.
    const rewards = ConfigUtil.getReward(row?.useValues?.[0] ?? 0)?.rewards ?? [];
    // New objects on each opening, so no tick is carried over from an earlier chest.
    this.options = rewards.map(data => ({ data, selected: false, flag: selectable }));
    this.optionList.items = this.options;
    // Fixed at opening, while `owned` goes on following the bag.
    this.canUse = Boolean(selectable && row?.usable && this.owned > 0);
    this.titleLbl.text = selectable ? getText('CHOOSE_REWARD') : getText('REWARD_PREVIEW');

    const hasWays = selectable && Boolean(row?.features?.length);
    setShown(this.waysBtn, hasWays);
    const isSold = forSale && goods !== null;
    // The confirm button also stays when neither ways to obtain nor a sale is offered, as in a
    // plain preview, where it closes the window. For a chest the player lacks but can obtain
    // somewhere, it gives way to the ways button.
    setShown(this.confirmBtn, this.canUse || !(hasWays || isSold));
    this.confirmBtn.label = this.canUse ? '使用' : '确定';
    setShown(this.countGrp, this.canUse && row?.batch);
    this.times.choose(1);
    setShown(this.buyGrp, isSold);
    if (isSold) this.shop.init(goods);
  }

  /** Changes with every gain. */
  private get owned(): number {
    return items().countInBag(this.itemId);
  }

  private onOptionSelected(chosen: PropOption): void {
    // Compares by identity, which works because the cell sends the entry it was given. Exactly
    // that one stays ticked.
    for (const option of this.options) option.selected = option === chosen;
    // The entries were changed in place, so the list has to be told to draw them again.
    this.optionList.refresh();
  }

  /** Nothing yet below 0. */
  private get chosen(): number {
    return this.options.findIndex(({ selected }) => selected);
  }

  private onConfirm(): void {
    if (!this.canUse) {
      this.close();
      return;
    }
    // The server call counts the things from 1, so the third one, at index 2, goes out as 3. The
    // number of chests is capped by what the bag holds now: 5 typed with 3 left sends 3.
    const { chosen, itemId, owned } = this;
    const { count } = this.times;
    if (count <= 0) GameGlobal.tips.refuseEntry(getText('OPEN_BOX_TIPS'));
    else this.sendAndClose(() => itemCtrl().useItem(itemId, Math.min(count, owned), chosen + 1));
  }

  private showWaysToObtain(): void {
    const { features = [], name = '', quality = 1 } = ConfigUtil.getItem(this.itemId) ?? {};
    GameGlobal.viewer.open('ITEM_GETINFO_POP', { id: this.itemId, name, quality, getList: features });
  }
}
