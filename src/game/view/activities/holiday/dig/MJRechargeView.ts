/** What is sold where treasures are dug. It is paid for with money and then taken; some of it is free. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl, chargeCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { moneyPrice } from '#game/model/common/realMoney';
import { type OfferRecord, OfferRow } from '#game/view/common/rows/OfferRow';
import { rowsOfActivity } from '#rules/rowsOfActivity';

/**
 * Lists an activity's offers together with how many were bought and how many wait to be taken.
 * `refreshOfferRows` joins the configured rows with the known goods by id, and each row then goes
 * by `get_num`: it collects what waits, or else starts a payment. `onOpen` sets the activity
 * before the first refresh, since both the kind and the rows are found by it.
 */
interface TreasureOffer {
  readonly id: number;
  readonly kind: number;
  readonly cfg: RowOf<'DIRECT_BIG_RECHARGE_FIG'>;
  readonly buy_num: number;
  /** It can be taken so often now. */
  readonly get_num: number;
}

class MJDirectItemRender extends OfferRow<TreasureOffer> {
  constructor() {
    super('PackRowSkin');
  }

  protected describe({ buy_num, cfg, get_num }: TreasureOffer): OfferRecord {
    const { buyLimit = 0, description, price, rewards } = cfg;
    // `limit` pairs the number bought with the number allowed, so one of three gives [1, 3].
    const offer = { title: description, goods: rewards, limit: [buy_num, buyLimit], taken: false } as const;
    // Waiting goods take precedence over buying: no price is shown, and `price` merely decides
    // whether the button calls them free.
    if (get_num > 0) return { ...offer, price: [], action: price > 0 ? '领取' : '免费领取', waits: true };
    return { ...offer, price: moneyPrice({ price }) };
  }

  protected buy({ cfg, get_num, id, kind }: TreasureOffer): void {
    // The same test as in `describe`, so a tap does what the button says.
    if (get_num > 0) {
      activityCtrl().collectTreasureGoods(kind, id);
      return;
    }
    const product = ConfigUtil.getChargeTable()?.[cfg.recharge];
    // If the charge table has no such product, no payment is started.
    if (product) chargeCtrl().pay(product);
  }
}

export interface MJRechargeView extends Skin<'TreasureGoodsSkin'> {}
export class MJRechargeView extends BaseView {
  private activity = 0;

  constructor() {
    super();
    this.skinName = 'TreasureGoodsSkin';
    this.rewardScroller.rewardList.itemRenderer = MJDirectItemRender;
    keepFresh(this, this.refreshOfferRows);
  }

  override onOpen(activity: number): void {
    this.activity = activity;
    this.titleLbl.text = `${activities().getActivityConfig(activity)?.name ?? ''}礼包`;
    this.refreshOfferRows();
  }

  private refreshOfferRows(): void {
    const { treasureDigGoods } = activities();
    // Without the goods the list stays as it was, rather than showing each offer as not yet
    // bought.
    if (!treasureDigGoods) return;
    const { treasure: kind = 0 } = activities().getActivityConfig(this.activity) ?? {};
    // Goods are grouped by kind, and the activity names its kind in `treasure`; a kind without a
    // group has no goods.
    const goods = treasureDigGoods.find(group => group.kind === kind)?.goods ?? [];
    const offers = rowsOfActivity(ConfigUtil.getTable('DIRECT_BIG_RECHARGE_FIG'), this.activity);
    this.rewardScroller.rewardList.items = offers.map(([id, cfg]): TreasureOffer => {
      // An offer that is not among the goods counts as bought 0 times with 0 waiting.
      const { bought = 0, waiting = 0 } = goods.find(known => known.id === id) ?? {};
      return { id, kind, cfg, buy_num: bought, get_num: waiting };
    });
  }
}
