/** Offers made to this player alone. Each belongs to one of three groups and ends soon. */
import { activities, battles } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { endOfGift, isPaidFor, type SpecialGift } from '#game/model/activity/offers/SpecialGiftState';
import { canSell } from './conditions.ts';

/** The group whose offers open by themselves before they end, and the ms that are left then. */
const URGENT_GROUP = 3;
const LAST_CALL = 20 * 60_000;

const isRunning = (gift: SpecialGift) => !Util.isPast(endOfGift(gift));

/** Those of the group that can be bought or taken; the next to end comes first. */
export function giftsOf(group: number): SpecialGift[] {
  return activities()
    .specialGifts.filter(({ giftId }) => ConfigUtil.getField('POPUP_GIFT_FIG', giftId, 'group', 0) === group)
    .filter(gift => isRunning(gift) || isPaidFor(gift))
    .sort((a, b) => endOfGift(a) - endOfGift(b));
}

export const isGiftBought = (group: number): boolean => giftsOf(group).some(isPaidFor);

/** Empty when only gifts are left that were paid for. */
export function giftTime(group: number): string {
  const next = giftsOf(group).find(isRunning);
  return next ? Util.formatDuration(endOfGift(next)) : '';
}

/** Reminds the player of an offer that is about to end, once in a run of the game. */
export function offerLastGift(): void {
  const { autoShownGiftIds, mayPopUp } = activities();
  const { viewer } = GameGlobal;
  const gift = giftsOf(URGENT_GROUP).find(isRunning);
  if (!gift || Util.remainingMs(endOfGift(gift)) > LAST_CALL || autoShownGiftIds.includes(gift.giftId))
    return;
  const isFighting = viewer.getView('BATTLE_UI')?.visible && !battles().isIdleBattle;
  if (isFighting || viewer.getView('SPECIAL_GIFT_VIEW') || !canSell() || !mayPopUp) return;
  autoShownGiftIds.push(gift.giftId);
  viewer.open('SPECIAL_GIFT_VIEW', gift.giftId);
}
