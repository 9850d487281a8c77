/** What the first payment brings: a hero at once, and more on the next two days. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl, carbon, chargeCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { FirstRechargeDay } from '#game/model/activity/newcomer/FirstRechargeData';
import { moneyPrice } from '#game/model/common/realMoney';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { claimState } from '../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../common/rows/RewardRow.ts';

/**
 * Lists what each day of the first recharge brings, beside a button that buys one fixed product.
 * The constructor attaches the hero figure, the row class and the handlers; `onOpen` fills in the
 * hero, then calls `refresh`, which `keepFresh` also receives for redrawing rows and button. A row
 * claims its own day by id, while paying belongs to the window. Leaving releases the figure and
 * may send word about the month cards.
 */
const PRODUCT = 2002;
/** Those who have come so far are offered the month cards next. */
const NEXT_OFFER = 12;
const DAYS = ['首充当日', '次日登录', '第三日登录'];

class FirstRechargeRow extends RewardRow<FirstRechargeDay> {
  protected describe({ canGet, day, getted, rewards }: FirstRechargeDay): RewardRecord {
    // Days count from 1, so day 1 reads `DAYS[0]`; a day without an entry gets an empty title.
    return { title: DAYS[day - 1] ?? '', rewards, state: claimState(canGet, getted) };
  }

  protected claim({ id }: FirstRechargeDay): void {
    activityCtrl().claimFirstRecharge(id);
  }
}

export interface FirstChargeWin extends Skin<'FirstChargeSkin'> {}
export class FirstChargeWin extends BaseView {
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'FirstChargeSkin';
    this.figureGrp.addChild(this.figure);
    this.dayList.itemRenderer = FirstRechargeRow;
    UIUtil.onTap(this.payBtn, this.pay, this);
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    // The hero's id is the first number of the first reward in the first row; without one, 0 is
    // looked up.
    const hero = ConfigUtil.getRow('HERO', activities().firstRecharge.getRows()[0]?.rewards[0]?.[0] ?? 0);
    this.heroLbl.text = hero?.name ?? '';
    if (hero) this.figure.playFigure(hero.model, null, true);
    this.refresh();
  }

  override onExit(): void {
    this.figure.release();
    // Word goes out only from stage 12 on and while the notice is above 0. Zeroing it makes later
    // exits return here until something sets it again.
    if (carbon().getCurrentStageId() < NEXT_OFFER || player().firstChargeNotice <= 0) return;
    player().firstChargeNotice = 0;
    tell(MessageConst.AUTO_MONTH_CARD);
  }

  private refresh(): void {
    const days = activities().firstRecharge.getRows();
    const product = ConfigUtil.getChargeTable()?.[PRODUCT];
    this.dayList.items = days;
    // A day that waits to be claimed hides the button, and so does a product that the table lacks.
    setShown(this.payBtn, product && !days.some(({ canGet }) => canGet));
    this.payBtn.label = product ? `${moneyPrice(product)} 得${product.amount}仙玉` : '';
  }

  private pay(): void {
    const product = ConfigUtil.getChargeTable()?.[PRODUCT];
    if (product) chargeCtrl().pay(product);
  }
}
