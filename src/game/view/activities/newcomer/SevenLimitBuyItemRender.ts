/** A gift of one of the seven days, cheaper than anywhere else. */

import { activityCtrl, player } from '#core/features';
import { codeText, getText } from '#core/getText';
import { COIN } from '#data/const/items';
import { isFreeGift, type SevenDayGift } from '#game/model/activity/newcomer/SevenDayState';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { type OfferRecord, OfferRow } from '../../common/rows/OfferRow.ts';

/** Of the text that tells which privilege level it takes. */
const PRIVILEGE_NEEDED = 267;
/** Of the code for too little of currency 1002. */
const NO_COINS = 30;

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
      taken: false,
      ...(isFree && { action: '免费' }),
      ...(gift.vipNeed > 0 && {
        note: `${getText('GUESTS_ONLY', { own: player().vipLevel, needed: gift.vipNeed })}可购`,
      }),
    };
  }

  protected override barrierTo(gift: SevenDayGift): Barrier | undefined {
    const { vipNeed } = gift;
    const barrier =
      unless(player().vipLevel >= vipNeed, getText(PRIVILEGE_NEEDED, vipNeed)) ?? super.barrierTo(gift);
    return barrier?.item === COIN ? { text: codeText(NO_COINS) } : barrier;
  }

  protected buy({ id }: SevenDayGift): void {
    activityCtrl().buySevenDayGift(id);
  }
}
