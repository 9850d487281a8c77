/** Offers that end: the first recharge, the level fund, and the gifts made to this player alone. */

import { activities, carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { type ActButton, type ActButtons, open, type Strip } from './ActButton.ts';
import { giftPicture } from './actPictures.ts';
import { canOffer, canSell, isFree } from './conditions.ts';
import { giftsOf, giftTime, isGiftBought } from './specialGifts.ts';

/**
 * Builds the buttons of offers that run out. `specialGift` makes the entry for one gift group, and
 * its `shows`, `waits` and `time` all pass the same group number to specialGifts.ts, so they speak
 * of the same list.
 */
const DOT = [10, 10] as const;

const specialGift = (group: number): ActButton => ({
  shows: () => canSell() && giftsOf(group).length > 0,
  // The dot means that a gift of the group is paid for and still listed, not merely that one is on
  // offer.
  waits: () => isGiftBought(group),
  dot: DOT,
  time: () => giftTime(group),
  onTap: open('SPECIAL_GIFT_VIEW', 0, group),
});

export const offerButtons: ActButtons<Strip['leftFrame']['offerGrp']> = {
  firstRechargeBtn: {
    shows: () => canOffer(ActivityConst.ENTRY_INDEX.FIRST_RECHARGE),
    waits: () => activities().firstRecharge.hasClaimable(),
    onTap() {
      activities().firstRecharge.setUnseen(false);
      GameGlobal.viewer.open('FIRST_CHARGE_WIN');
    },
  },
  levelFundsBtn: {
    // On the base view the button is ruled out before anything else is asked.
    shows: onBaseView => !onBaseView && isFree() && carbon().isLevelFundsOpen(),
    waits: () => carbon().hasLevelFundsRedDot(),
    dot: DOT,
    time() {
      // Divided by 1000 before formatting, so 90000 goes in as 90; zero or less gives an empty
      // text.
      const end = carbon().levelFundsTimeLeft();
      return end > 0 ? Util.formatDuration(end / 1000) : '';
    },
    onTap: open('LEVEL_FUNDS_VIEW'),
  },
  heroGiftBtn: specialGift(1),
  equipGiftBtn: specialGift(2),
  supportGiftBtn: { ...specialGift(3), picture: () => giftPicture(3) },
};
