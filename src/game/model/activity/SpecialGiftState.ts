/** Gifts that are offered for a while. */
import { Family } from '#core/base/Family';

export interface SpecialGift {
  giftId: number;
  /** 2 once it was paid for and can be taken. */
  status: number;
  /** Seconds. */
  startTime: number;
}

export class SpecialGiftState extends Family {
  specialGifts: SpecialGift[] = [];
  autoShownGiftIds: number[] = [];
}
