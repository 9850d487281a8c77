/** The player has fallen in the palace of silence: he waits for his rebirth, or pays for it. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { JADE } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import { unless } from '#game/model/common/Barrier';
import { ownedOf } from '#game/view/common/cells/amounts';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';

/**
 * Counts down to the player's rebirth and offers to pay for an earlier one. `onOpen` takes the
 * time from its caller and looks up the price by the number of rebirths so far. News about the
 * player goes through `refresh`, which reads the time and the items again but leaves the price as
 * it was. `tick` writes the seconds and closes the view once he is alive or the time is up.
 */
const USUAL_COST: readonly ItemCount[] = [[JADE, 100]];
/**
 * The `reviveTime` of somebody who is not dead; it also stands in when nothing is known of the
 * player.
 */
const ALIVE = 1;

export interface DevilPalaceRebornView extends Skin<'DevilPalaceRebornSkin'> {}
export class DevilPalaceRebornView extends BaseView {
  private reviveTime = ALIVE;
  private price = 0;

  constructor() {
    super();
    this.skinName = 'DevilPalaceRebornSkin';
    this.costList.itemRenderer = CostItem2Renderer;
    this.itemList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.rebornBtn, this.beReborn, this);
    // The price is read inside the function, because it is still 0 here and is set by `onOpen`.
    keepBarrier(this.rebornBtn, () =>
      unless(ownedOf(JADE) >= this.price, getText('DEVIL_PALACE_REBORN_COST_NOT_ENOUGH')),
    );
    listen(this, { [MessageConst.DEVIL_PALACE_SELF_DATA]: this.refresh });
  }

  override onOpen(reviveTime: number, rebornCount: number): void {
    // The row is that of the coming rebirth: with a `rebornCount` of 0, row 1 is read.
    const cost = ConfigUtil.getField('PUB_ZOM_BORN_FIG', rebornCount + 1, 'cost', USUAL_COST);
    this.price = cost[0]?.[1] ?? 0;
    this.costList.items = cost;
    this.reviveTime = reviveTime;
    this.showItems();
    this.tick();
  }

  private refresh(): void {
    this.reviveTime = arena().palaceSelf?.reviveTime ?? ALIVE;
    this.showItems();
    this.tick();
  }

  private showItems(): void {
    const items = arena().palaceSelf?.items ?? [];
    this.itemList.items = items.map(({ itemId }) => [itemId, 1] as const);
    this.emptyLbl.visible = items.length === 0;
  }

  override tick(): void {
    // Rounded up, so 1200 ms show as 2 and the view stays open through the last part of a second.
    const left = Math.ceil(Util.remainingMs(this.reviveTime) / 1000);
    if (this.reviveTime === ALIVE || left <= 0) this.close();
    else this.timeLbl.text = `${left} 秒`;
  }

  private beReborn(): void {
    // Only asks; the view closes through `refresh` or `tick`, not here.
    arenaCtrl().requestPalaceReborn();
  }
}
