/** The shop of a run, where heroes are bought and sold. */

import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl, heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import { GOLDEN } from '#data/const/qualities';
import { Component } from '#engine';
import { unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { Reply } from '#game/model/Reply';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { refreshPrice } from '#rules/run/runHeroes';
import { byStrength, keepLineup, keptLineup, runHeroRow, standing } from '../heroes/runHero.ts';
import { MeatPigeonShopBuyItemRender } from './MeatPigeonShopBuyItemRender.ts';
import { MeatPigeonShopSellItemRender, type SellableHero } from './MeatPigeonShopSellItemRender.ts';

/**
 * Runs the shop's goods, its refresh price, the odds and the list of heroes to sell. onOpen draws
 * what is known and sends three requests; the shop's reply lands in onShopReply, which redraws the
 * goods and, after a purchase or a sale, corrects the kept line-up and rebuilds the sell list. The
 * ticks live in sellEntries: cells report their taps by message, and total, sell button and sale
 * all read the selection from there.
 */
const { CURRENCY_1: COIN } = CarbonConst;
const { BUY, LOCK, REFRESH, SELL } = CarbonConst.RUN_SHOP_ACT;
const [UNLOCKED, LOCKED] = ['锁定', '已锁定'];
const IN_LINEUP = '选中的英雄正在阵中，确定出售吗？';
const NOTHING = '请先选择要出售的英雄';

type RogueShopReply = Reply<'SC_MEAT_PIGEON_SHOP_OP'>;

export interface MeatPigeonShopView extends Skin<'RogueShopSkin'> {}
export class MeatPigeonShopView extends Component {
  refreshPrice = 0;
  /**
   * Must stay in the order of the shown list, since onSellPick finds an entry by the index of its
   * cell.
   */
  private sellEntries: SellableHero[] = [];

  constructor() {
    super();
    this.skinName = 'RogueShopSkin';
    this.goodsList.itemRenderer = MeatPigeonShopBuyItemRender;
    this.sellScroller.sellList.itemRenderer = MeatPigeonShopSellItemRender;
    for (const list of [this.refreshGrp.priceList, this.coinList, this.totalList])
      list.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(this.sellBtn, this.onSellTap, this);
    keepBarrier(this.sellBtn, () => unless(this.selection.length > 0, NOTHING));
    UIUtil.onTap(this.teamBtn, () => GameGlobal.viewer.show('MEAT_PIGEON_TEAM_BATTLE_VIEW', false));
    UIUtil.onTap(this.lockBtn, () => carbonCtrl().sendRogueShopOp(LOCK, 0));
    UIUtil.onTap(this.refreshGrp.refreshBtn, () => carbonCtrl().sendRogueShopOp(REFRESH, 0));
    // The price is read inside the function, so a check goes by the latest value and not by the 0
    // that the field starts with.
    keepBarrier(this.refreshGrp.refreshBtn, () => barrierToSpend([COIN, this.refreshPrice]));
    keepFresh(this, this.updateRefreshPrice);
    listen(this, {
      [MessageConst.MEAT_PIGEON_SHOP_UPDATE]: this.onShopReply,
      [MessageConst.MEAT_PIGEON_HERO_UPDATE]: this.refreshSellList,
      [MessageConst.MEAT_SHOP_SELL_UPDATE]: this.onSellPick,
    });
  }

  onOpen(): void {
    const { rogueRun } = carbon();
    if (!rogueRun) return;
    this.updateRefreshPrice();
    this.refreshSellList();
    carbonCtrl().sendRogueChapterOp(CarbonConst.RUN_ACT.ASK, 0, rogueRun.currentChapterId);
    carbonCtrl().sendRogueShopOp(CarbonConst.RUN_SHOP_ACT.ASK, 0);
    carbonCtrl().sendRogueRunOp(CarbonConst.BLESSING_ACT.ASK, 0);
  }

  /** Nothing here outlives the window. */
  dispose(): void {}

  // ---- what the server tells

  private onShopReply({ goods, locked, op, shopCoin }: RogueShopReply): void {
    this.updateRefreshPrice();
    // Both corrections compare the kept line-up with the heroes in carbon(), so those must already
    // include the sale or purchase.
    if (op === SELL) this.forgetSold();
    if (op === BUY) this.raiseLineup();
    this.lockBtn.label = locked ? LOCKED : UNLOCKED;
    this.lockImg.visible = locked === 1;
    setShown(this.refreshGrp, locked !== 1);
    this.coinList.items = [[COIN, shopCoin]];
    // isMaxed asks about the version that the run owns, which may have another id than the good.
    this.goodsList.items = goods.map(good => ({ ...good, locked, maxed: isMaxed(good.hero) }));
    this.showOdds();
  }

  /** Of several equal heroes, the last one leaves the line-up. */
  private forgetSold(): void {
    const left = carbon().getRogueHeroIds();
    // Places keep their index, so nobody moves up: [null, 7, 9] becomes [null, 7, null] once no 9
    // is left.
    keepLineup(keptLineup().map(id => (id && left.includes(id) ? id : null)));
    this.refreshSellList();
  }

  /** A hero who has gained a star keeps its place. */
  private raiseLineup(): void {
    const better = (id: number | null) => {
      const row = runHeroRow(id ?? 0);
      // The match is by hero and not by id, as each star has an id of its own. If the line-up
      // holds a hero with 1 star and the run now owns it with 2, the id of the second takes the
      // place.
      const raised = carbon().rogueHeroes.find(({ heroId }) => {
        const other = runHeroRow(heroId);
        return heroId !== id && other?.hero === row?.hero && (other?.star ?? 0) > (row?.star ?? 0);
      });
      // An id without a config row is handed back unchanged, and so are empty places.
      return row && raised ? raised.heroId : id;
    };
    keepLineup(keptLineup().map(better));
    this.refreshSellList();
  }

  private updateRefreshPrice(): void {
    // The run's artifacts enter into the price, so it is worked out again on opening, with each
    // shop reply and through keepFresh.
    this.refreshPrice = refreshPrice(ConfigUtil.getRow, carbon().rogueArtifacts);
    this.refreshGrp.priceList.items = [[COIN, this.refreshPrice]];
  }

  /** Of the heroes that come before the next node. */
  private showOdds(): void {
    const { rogueRun } = carbon();
    // A node's id is the chapter id times 100 plus its level: in chapter 12 with 3 levels passed,
    // 1200 + 3 + 1 = 1204 is the next node. Past the last node no row is found, and only the
    // heading of the odds remains.
    const node = ConfigUtil.getRow(
      'ROUGE_FIG',
      100 * (rogueRun?.currentChapterId ?? 0) + (rogueRun?.passedLevels ?? 0) + 1,
    );
    // The golden rate is left out while that quality is locked; the other rates are not scaled up
    // to make up for it.
    const rates = (node?.goodsRates ?? []).filter(
      ([quality]) => quality !== GOLDEN || heroes().isQuality7Unlocked(),
    );
    // Rates are hundredths of a percent, so 2500 reads 25%.
    this.oddsLbl.elements = [
      { text: '出现概率' },
      ...rates.map(([quality, rate]) => ({
        text: `　${UIUtil.qualityName(quality)}${rate / 100}%`,
        style: UIUtil.qualityStyle(quality),
      })),
    ];
  }

  // ---- selling

  private refreshSellList(): void {
    // The set is used up below, because delete answers true just once for an id: with 7 in the
    // line-up and two copies of 7 owned, the first is marked as standing there and the second is
    // not.
    const inLineup = new Set(standing(keptLineup()));
    this.sellEntries = carbon()
      .getRogueHeroIds()
      .flatMap(id => {
        const data = runHeroRow(id);
        // Of several copies, one stands in the line-up.
        return data ? { id, data, isSz: inLineup.delete(id), isTicked: false } : [];
      })
      .sort((a, b) => Number(b.isSz) - Number(a.isSz) || byStrength(a.data, b.data));
    // The new entries are all unticked, so a rebuild drops the player's picks and the total falls
    // to 0.
    this.showTotal();
    this.sellScroller.sellList.items = this.sellEntries;
    this.sellScroller.scrollY = 0;
  }

  private onSellPick(_id: number, _isSz: boolean, ticked: boolean, place: number): void {
    const entry = this.sellEntries[place];
    if (entry) entry.isTicked = ticked;
    this.showTotal();
  }

  private get selection(): SellableHero[] {
    return this.sellEntries.filter(({ isTicked }) => isTicked);
  }

  private showTotal(): void {
    const total = this.selection.reduce((sum, { data }) => sum + data.sellPrice[1], 0);
    // With nothing ticked the sum is 0, and the total is hidden.
    setShown(this.totalList, total > 0);
    this.totalList.items = [[COIN, total]];
  }

  private onSellTap(): void {
    const chosen = this.selection;
    // Copies are sent as one entry with a number: ticking 9, 7 and 9 gives 7 once and 9 twice, in
    // rising order of id.
    const ids = [...new Set(chosen.map(({ id }) => id))].sort((a, b) => a - b);
    const heroList = ids.map(heroId => ({
      heroId,
      heroNum: chosen.filter(({ id }) => id === heroId).length,
    }));
    const sell = () => carbonCtrl().sendRogueShopOp(SELL, 0, heroList);
    // One ticked hero from the line-up is enough to ask first; the sale is then handed to the
    // alert and not sent from here.
    if (chosen.some(({ isSz }) => isSz)) GameGlobal.viewer.show('ALERT_UI', IN_LINEUP, sell);
    else sell();
  }
}

/** The run has the hero with as many stars as it can have. */
const isMaxed = (id: number): boolean => runHeroRow(carbon().ownVersionOf(id) ?? 0)?.upgrade === 0;
