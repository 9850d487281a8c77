/** A gift of the first weeks: all stand under one title, and their names below it. */
import type { RechargeGiftRow } from '#game/model/activity/offers/RechargeGiftState';
import type { OfferRecord } from '../../common/rows/OfferRow.ts';
import { LimitGiftItemRenderer2 } from '../limitGift/LimitGiftItemRenderer2.ts';

const TITLE = '开服特惠礼包';

export class NormalRechargeItemRender2 extends LimitGiftItemRenderer2 {
  protected override describe(gift: RechargeGiftRow): OfferRecord {
    const { note, ...offer } = super.describe(gift);
    return { ...offer, title: TITLE, note: `${gift.des}　${note}`.trim() };
  }
}
