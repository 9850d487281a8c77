/** The fund that pays for stages of the campaign: what it holds, and its offer. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, chargeCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ifNew, listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ON_LIGHT } from '#data/const/colours';
import { JADE } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import { moneyPrice } from '#game/model/common/realMoney';
import type { LevelFundRow } from '#game/model/fuben/LevelFundState';
import { stageLabel } from '../battle/screen/headings.ts';
import { LevelFundsItemRenderer } from './LevelFundsItemRenderer.ts';

/** Parameter that names the product. */
const PRODUCT = 5002;
const ROW_GAP = 9;
const GAIN = { textColor: ON_LIGHT.enough, bold: true };

const jadeIn = (rewards: readonly ItemCount[]): number =>
  rewards.reduce((sum, [item, count]) => sum + (item === JADE ? count : 0), 0);
const paidJade = (rows: readonly LevelFundRow[]): number =>
  rows.reduce((sum, { paid }) => sum + jadeIn(paid), 0);

export interface LevelFundsView extends Skin<'LevelFundsSkin'> {}
export class LevelFundsView extends BaseView {
  constructor() {
    super();
    this.skinName = 'LevelFundsSkin';
    this.bannerImg.source = 'act_banner_level_fund_png';
    setShown(this.ruleBtn, false);
    this.fundList.itemRenderer = LevelFundsItemRenderer;
    UIUtil.onTap(this.offerGrp.buyBtn, this.buy, this);
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.LEVEL_FUNDS_UPDATE]: ifNew(this.showNextReward) });
  }

  override onOpen(): void {
    this.refresh();
    this.showNextReward();
  }

  /** What was bought does not end. */
  override tick(): void {
    const end = carbon().levelFundsTimeLeft();
    if (end > 0 && end < Util.serverNow()) this.close();
    setShown(this.timeGrp, end > 0);
    this.timeGrp.timeLbl.text = Util.formatRemaining(end - Util.serverNow());
  }

  private get product() {
    return ConfigUtil.getChargeTable()?.[ConfigUtil.getParam(PRODUCT, 0)];
  }

  private refresh(): void {
    const rows = carbon().getLevelFundsRows();
    const { product } = this;
    this.stageLbl.text = `已通关 ${stageLabel(carbon().getCurrentStageId() - 1)}`;
    this.totalLbl.text = `${paidJade(rows)}`;
    this.offerGrp.gainLbl.elements = [
      { text: '购买后立即可得 ' },
      { text: `${paidJade(rows.filter(({ locked }) => !locked))}`, style: GAIN },
      { text: ' 仙玉' },
    ];
    this.state = carbon().isLevelFundsBought() ? 'bought' : 'offered';
    this.offerGrp.buyBtn.label = product ? `${moneyPrice(product)} 购买` : '购买';
    this.fundList.items = rows;
  }

  private showNextReward(): void {
    UIUtil.scrollDownTo(this.fundList, nextRow(carbon().getLevelFundsRows()), ROW_GAP);
  }

  private buy(): void {
    if (this.product) chargeCtrl().pay(this.product);
  }
}

/** The first one to take or to reach. */
function nextRow(rows: readonly LevelFundRow[]): number {
  const isBought = carbon().isLevelFundsBought();
  return Math.max(
    0,
    rows.findIndex(({ freeTaken, locked, paidTaken }) => locked || !(isBought ? paidTaken : freeTaken)),
  );
}
