/** Sells what opens the paid rewards of a battle pass. */
import { BaseView } from '#core/base/BaseView';
import { activities, chargeCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import type { RowOf } from '#data/tables/Tables';
import { moneyPrice } from '#game/model/common/realMoney';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { showPraise } from './passTexts.ts';

/**
 * Shows what the paid rewards of one pass bring and how long its activity still runs, and starts
 * the payment that unlocks them. onOpen stores the activity before anything reads it. The product
 * is not kept: the button's label and the tap each look it up anew.
 */
export interface ZhanLingUpgradeView extends Skin<'ZhanLingUpgradeSkin'> {}
export class ZhanLingUpgradeView extends BaseView {
  private activity = 0;

  constructor() {
    super();
    this.skinName = 'ZhanLingUpgradeSkin';
    for (const list of [this.previewList, this.furtherList]) list.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.buyBtn, () => this.product && chargeCtrl().pay(this.product));
    keepFresh(this, this.refresh);
  }

  override onOpen(activity: number): void {
    this.activity = activity;
    showPraise(this, activity);
    this.refresh();
  }

  /**
   * Undefined while there is no charge table or no such row in it. The button then has an empty
   * label, and a tap does nothing.
   */
  private get product(): RowOf<'RECHARGE_FIG'> | undefined {
    return ConfigUtil.getChargeTable()?.[ConfigUtil.getField('TASK_ACT_FIG', this.activity, 'paidPass', 0)];
  }

  private refresh(): void {
    const { paidPass = 0 } = activities().getBattlePass(this.activity) ?? {};
    // A missing pass counts as 0, so the button shows. Any value other than 0 and 1 hides both
    // parts.
    setShown(this.buyBtn, paidPass === 0);
    setShown(this.paidGrp, paidPass === 1);
    const { endTime = 0 } = activities().openActivities[this.activity] ?? {};
    this.noteLbl.text = `更多奖励随等级解锁，本期剩余${Util.formatRemaining(Util.remainingMs(endTime))}\n期末所得不足售价的，以仙玉补足`;
    this.buyBtn.label = this.product ? `${moneyPrice(this.product)} 解锁` : '';
  }
}
