/** What is on sale the whole day. */
import { BaseActView } from '#core/base/BaseActView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import { DAY } from '#data/const/time';
import { NewYearBuyItemRender } from './NewYearBuyItemRender.ts';
import type { NewYearSale } from './NewYearBuyMainView.ts';

/**
 * Lists the gifts of the day and tells whether new ones follow tomorrow. The sale is read through
 * `getSale` at each call and kept nowhere here, so the list and the note follow the main window's
 * latest answer.
 */
const [TIME, NOTE] = [ON_PAPER.enough, 0xa34a0e];

export interface NewYearDayBuyView extends Skin<'NewYearDayBuySkin'> {}
export class NewYearDayBuyView extends BaseActView {
  private readonly getSale: () => NewYearSale | null;

  constructor(getSale: () => NewYearSale | null) {
    super();
    this.skinName = 'NewYearDayBuySkin';
    this.getSale = getSale;
    this.giftList.itemRenderer = NewYearBuyItemRender;
  }

  override refresh(): void {
    // The list is empty until the first answer is in.
    this.giftList.items = this.getSale()?.dayGifts ?? [];
    this.tick();
  }

  override tick(): void {
    const sale = this.getSale();
    if (!sale) return;
    // One table row of this activity for the following day is enough. On day 3 a row for day 4
    // shows the time until midnight, and none makes it the last day.
    const hasNext = Object.values(ConfigUtil.getTable('XCQJ_REWARD_FIG') ?? {}).some(
      row => row.activity === sale.actId && row.day === sale.day + 1,
    );
    // `formatDuration` is given the moment of midnight in seconds, not the time left, hence the
    // division.
    const midnight = (Util.todayStart() + DAY) / 1000;
    this.nextLbl.elements = hasNext
      ? [
          { text: '还有 ' },
          { text: Util.formatDuration(midnight), style: { textColor: TIME, bold: true } },
          { text: ' 上新好物', style: { textColor: NOTE, bold: true } },
        ]
      : [{ text: '今天是最后一天，欲购从速', style: { textColor: NOTE, bold: true } }];
  }
}
