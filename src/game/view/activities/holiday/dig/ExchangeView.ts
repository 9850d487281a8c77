/** What the finds of a dig are exchanged for. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { ExchangeItem } from './ExchangeItem.ts';

/**
 * Lists an activity's exchanges with the currency they take, the time left and a box for
 * reminders. `onOpen` stores the activity before `refresh` reads it, and `keepFresh` is given the
 * same `refresh`. `onRemind` saves the choice first and then announces a change, so whoever reacts
 * finds the new value.
 */
export interface ExchangeView extends Skin<'TreasureExchangeSkin'> {}
export class ExchangeView extends BaseView {
  private activity = 0;

  constructor() {
    super();
    this.skinName = 'TreasureExchangeSkin';
    this.rowList.itemRenderer = ExchangeItem;
    this.currencyList.itemRenderer = CostItem2Renderer;
    this.remindBox.on('change', this.onRemind, this);
    keepFresh(this, this.refresh);
  }

  override onOpen(activity: number): void {
    this.activity = activity;
    this.refresh();
  }

  override tick(): void {
    const { endTime = 0 } = activities().openActivities[this.activity] ?? {};
    this.timeLbl.text = getText('TIME_LEFT_IS', Util.formatDuration(endTime));
  }

  private refresh(): void {
    const { activity } = this;
    const rows = activities().getExchangeRows(activity);
    // The first cost of the first row stands for the whole list; without rows this is 0 and no
    // currency is shown.
    const currency = rows[0]?.cost[0]?.[0] ?? 0;
    // Each refresh marks the exchanges as seen, not just the opening.
    activities().markExchangeViewed(activity);
    this.rowList.items = rows;
    setShown(this.emptyGrp, rows.length === 0);
    this.ruleLbl.elements = TextUtil.parseRichText(activities().getTreasureHelpText(activity));
    this.currencyList.items = currency > 0 ? [[currency, items().getItemCount(currency)]] : [];
    const { kind } = activities().getActivityConfig(activity) ?? {};
    setShown(this.remindBox, kind === ActivityConst.KIND.TREASURE_MJ);
    // The stored value is a refusal, the reverse of the box: with nothing stored it is false, so
    // the box is ticked.
    this.remindBox.selected = !LocalDataUtil.getRoleValue<boolean>('MJ_EXCHANGE_NOT_TIPS', false);
    this.tick();
  }

  private onRemind(): void {
    // Turned round again for storing: a ticked box saves false.
    LocalDataUtil.setRoleValue('MJ_EXCHANGE_NOT_TIPS', !this.remindBox.selected);
    tell(MessageConst.EXCHANGE_DATA_CHANGE);
  }
}
