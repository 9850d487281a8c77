/** What something costs: what the player has, and what it takes. It follows every gain and every purchase. */
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { costOf, ON_DARK, ownedOfNeeded } from './amounts.ts';
import { ItemCell, type ItemPair } from './ItemCell.ts';

const CHANGES = [MessageConst.PACKAGE_DATA_CHANGE, MessageConst.PLAYER_DATA_CHANGE] as const;

export interface CostItem3Renderer extends Skin<'CostSkin'> {}
export class CostItem3Renderer extends ItemCell<ItemPair> {
  constructor() {
    super();
    this.skinName = 'CostSkin';
    UIUtil.onTap(this.iconImg, this.showInfo, this);
  }

  protected override onEnter(): void {
    for (const event of CHANGES) GameGlobal.messager.addListener(event, this.refreshCount, this);
    this.refreshCount();
  }

  protected override onExit(): void {
    GameGlobal.messager.removeListenersOf(this);
  }

  protected override onData(): void {
    this.refreshCount();
  }

  refreshCount(): void {
    const [item, needed] = costOf(this.data);
    this.drawItem(item, { amount: ownedOfNeeded(item, needed, ON_DARK) });
  }
}
