/** Gifts that are offered to this player for a while. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import type { Seconds } from '#data/const/time';
import type { Reply } from '../../Reply.ts';

/**
 * Keeps the gifts on offer and compares each longer list with the one before to find what was
 * added. Added ids are saved in the player's local data as new, and messages announce them. A gift
 * counts as an offer while it is paid for or marked new.
 */
export type SpecialGift = Reply<'SC_UPWINDOWGIFT_INFO'>['gifts'][number];

const BOUGHT = 2;

/** It was paid for, and can be taken. */
export const isPaidFor = ({ status }: SpecialGift): boolean => status === BOUGHT;

/**
 * The table gives minutes: a start of 1000 and 30 minutes end at 2800.
 */
export const endOfGift = ({ giftId, startTime }: SpecialGift): Seconds =>
  startTime + 60 * ConfigUtil.getField('POPUP_GIFT_FIG', giftId, 'minutes', 0);

const newGifts = () => LocalDataUtil.getRoleValue<number[]>('SP_GIFT_NEW_IDS', []);

export class SpecialGiftState extends Family {
  specialGifts: SpecialGift[] = [];
  /** What the first reply brings is no news. */
  specialGiftsReceived = false;
  autoShownGiftIds: number[] = [];

  setSpecialGifts({ gifts }: Reply<'SC_UPWINDOWGIFT_INFO'>): void {
    // Returns before `specialGiftsReceived` is set, so a restricted reply does not count as the
    // first.
    if (GameGlobal.settings.restricted) {
      this.specialGifts = [];
      return;
    }
    const known = this.specialGifts;
    this.specialGifts = gifts;
    const isFirst = !this.specialGiftsReceived;
    this.specialGiftsReceived = true;
    // A list that has not grown is stored without news.
    if (isFirst || gifts.length <= known.length) return;
    const offered = gifts.filter(({ giftId }) => !known.some(gift => gift.giftId === giftId));
    const [first] = offered;
    // Only the first added gift is announced by id, though all are marked: if 3 and 4 join 1 and
    // 2, this tells of 3.
    if (first) tell(MessageConst.AUTO_SPECIAL_GIFT, first.giftId);
    for (const { giftId } of offered) this.markGiftNew(giftId);
    // Told after the marks are saved, so that whoever asks for offers now finds them.
    if (first) tell(MessageConst.SPECIAL_GIFT_INFO_CHANGE);
  }

  markGiftNew(gift: number): void {
    LocalDataUtil.setRoleValue('SP_GIFT_NEW_IDS', [...newGifts(), gift]);
  }

  isGiftNew(gift: number): boolean {
    return newGifts().includes(gift);
  }

  hasSpecialGiftOffer(): boolean {
    // A saved mark counts only while its gift is still in the list.
    return this.specialGifts.some(gift => isPaidFor(gift) || this.isGiftNew(gift.giftId));
  }
}
