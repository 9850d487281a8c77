/** A gift of one of the seven days, cheaper than anywhere else. */

import { activityCtrl, player } from '#core/features';
import { getText } from '#core/getText';
import { isFreeGift, type SevenDayGift } from '#game/model/activity/newcomer/SevenDayState';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { type OfferRecord, OfferRow } from '../../common/rows/OfferRow.ts';

/** Of the text that tells which privilege level it takes. */
const PRIVILEGE_NEEDED = 267;

export class SevenLimitBuyItemRender extends OfferRow<SevenDayGift> {
  constructor() {
    super('PackRowSkin');
  }

  protected describe(gift: SevenDayGift): OfferRecord {
    const isFree = gift.cost[1] === 0;
    return {
      title: isFree ? '免费礼包' : `${gift.discount}折特惠`,
      goods: gift.reward,
      price: isFree ? [] : [gift.cost],
      limit: [gift.buy, gift.max],
      waits: isFreeGift(gift),
      ...(isFree && { action: '免费' }),
      ...(gift.vipNeed > 0 && {
        note: `${getText('GUESTS_ONLY', { own: player().vipLevel, needed: gift.vipNeed })}可购`,
      }),
    };
  }

  protected override barrierTo(gift: SevenDayGift): Barrier | undefined {
    const { vipNeed } = gift;
    return unless(player().vipLevel >= vipNeed, getText(PRIVILEGE_NEEDED, vipNeed)) ?? super.barrierTo(gift);
  }

  protected buy({ cost, id }: SevenDayGift): void {
    this.spend(cost, () => activityCtrl().buySevenDayGift(id));
  }
}
