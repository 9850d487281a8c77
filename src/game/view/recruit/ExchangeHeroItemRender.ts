/** A hero who can be chosen for bonds. */

import { player, shopCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import { onlyTold } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { ShopGoods } from '#game/model/ShopModel';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { isSoldOut } from '#rules/prices/goods';
import { goodsPrice } from '#rules/prices/prices';
import { colourOf, ownedOf } from '../common/cells/amounts.ts';
import { HeroAnim } from '../hero/HeroAnim.ts';

/**
 * Draws one shop offer as a hero card with its figure, price, guest level lock and weekly limit,
 * and buys it after a question. `onData` redraws the whole cell for each record, while the tap
 * handlers read `this.data` only when tapped, so they fit whatever record the cell then holds.
 * Price and currency come from `goodsPrice` both in the drawing and in the question.
 */
const PRICE = { enough: ON_PAPER.text, short: ON_PAPER.short };

export interface ExchangeHeroItemRender extends Skin<'ExchangeHeroCellSkin'> {}
export class ExchangeHeroItemRender extends ItemRenderer<ShopGoods> {
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'ExchangeHeroCellSkin';
    this.heroGrp.figureGrp.addChild(this.figure);
    UIUtil.onTap(this.heroGrp, () => GameGlobal.viewer.open('HERO_INFO_VIEW', this.hero, false));
    UIUtil.onTap(this.exchangeBtn, this.exchange, this);
    // A cell that leaves the display gives up its figure; the next `onData` with a known hero
    // starts it again.
    this.on('removed', this.figure.release, this.figure);
  }

  private get hero(): number {
    // The first number of the offered item serves both as hero id and as item id.
    return this.data.cfg.item[0];
  }

  protected override onData(): void {
    const { cfg, num } = this.data;
    const hero = ConfigUtil.getHero(this.hero);
    this.nameLbl.text = hero?.name ?? '';
    this.heroGrp.groundImg.source = hero ? `recruit_card_${hero.quality}_png` : '';
    if (hero) this.figure.playFigure(hero.model);
    else this.figure.release();
    const [currency, price] = goodsPrice(cfg);
    this.priceLbl.text = ToolUtil.formatUnit2(price);
    this.priceLbl.color = colourOf(ownedOf(currency), price, PRICE);
    // The second number of `unlock` is the guest level needed; without it 0 is used. If 3 is
    // needed, a player at 2 sees the lock text and no button, and one at 3 may exchange.
    const guests = cfg.unlock?.[1] ?? 0;
    const isLocked = guests > player().vipLevel;
    this.lockLbl.text = isLocked ? getText('GUESTS_ONLY', { own: player().vipLevel, needed: guests }) : '';
    this.exchangeBtn.visible = !isLocked;
    this.exchangeBtn.enabled = !isSoldOut(cfg, num);
    showBarrier(this.exchangeBtn, () => onlyTold(barrierToSpend([currency, price])));
    this.hotGrp.visible = cfg.hot === 1;
    // A limit of 0 counts like a missing one and shows no text.
    this.limitLbl.text = cfg.limit_num ? `本周 ${num}/${cfg.limit_num}` : '';
  }

  /**
   * Asks first and buys one piece only when the alert calls back. The `id` is taken before the
   * alert opens, so the purchase stays with the offer in the question even if the cell gets
   * another record meanwhile.
   */
  private exchange(): void {
    const { cfg, id } = this.data;
    const [currency, price] = goodsPrice(cfg);
    const nameOf = (item: number) => ConfigUtil.getItem(item)?.name ?? '';
    const text = `是否花费${price}${nameOf(currency)}，与${nameOf(this.hero)}结缘？`;
    GameGlobal.viewer.open('ALERT_UI', text, () => shopCtrl().buy(id, 1));
  }
}
