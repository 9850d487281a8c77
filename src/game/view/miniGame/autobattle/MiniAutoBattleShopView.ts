/** Sells hero cards for the auto battle. */
import { BaseView } from '#core/base/BaseView';
import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { JADE } from '#data/const/items';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { CostItem2Renderer } from '../../common/cells/CostItem2Renderer.ts';
import { pay } from '../purses.ts';
import { MiniAutoBattleShopItemRenderer } from './MiniAutoBattleShopItemRenderer.ts';

/**
 * Shows the goods of the auto battle and exchanges them for new ones against payment. Whoever
 * opens the window may pass a callback, which runs when it closes, so that the battle can rebuild
 * its bench with newly bought heroes.
 */
const { AUTOBATTLE } = MiniGameConst.GAME;
/**
 * Both the price shown in costList and the amount paid in restock; the two must stay equal.
 */
const RESTOCK = 100;

export interface MiniAutoBattleShopView extends Skin<'AutoShopSkin'> {}
export class MiniAutoBattleShopView extends BaseView {
  private onClosed: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'AutoShopSkin';
    this.goodsList.itemRenderer = MiniAutoBattleShopItemRenderer;
    this.costList.itemRenderer = CostItem2Renderer;
    this.costList.items = [[JADE, RESTOCK]];
    UIUtil.onTap(this.restockBtn, this.restock, this);
  }

  override onOpen(onClosed: (() => void) | null = null): void {
    this.onClosed = onClosed;
    this.goodsList.items = miniGames().shopGoods();
  }

  override onExit(): void {
    // Taken out of the field before the call, so one opening runs its callback at most once.
    const { onClosed } = this;
    this.onClosed = null;
    // The game itself may be closing.
    if (GameGlobal.viewer.getView('MINI_AUTO_BATTLE_MAIN')) onClosed?.();
  }

  private restock(): void {
    // The goods are replaced only when pay reports success; otherwise the list stays as it is.
    if (pay(AUTOBATTLE, [JADE, RESTOCK])) this.goodsList.items = miniGames().shopGoods(true);
  }
}
