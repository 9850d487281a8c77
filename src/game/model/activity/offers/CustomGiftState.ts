/** Gifts of which players choose a part themselves: chosen, bought, taken, and chosen anew. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import type { Reply } from '../../Reply.ts';

/**
 * Keeps the gift lists by activity and patches single gifts in place when a choice, a purchase or
 * a claim is answered. Those replies find their gift by activity and `childId`, so they alter no
 * gift until a list has come. What can change `canClaim` ends in a recount of the activity's red
 * dot.
 */
type Gift = Reply<'SC_CUSTOM_GIFT_INFO'>['gifts'][number];
export type GiftItem = Gift['fixedItems'][number];

export interface CustomGift extends Gift {
  actId: number;
}

export class CustomGiftState extends Family {
  /** By activity. */
  customGiftLists: Partial<Record<number, Gift[]>> = {};

  onCustomGiftList({ actId, gifts }: Reply<'SC_CUSTOM_GIFT_INFO'>): void {
    this.customGiftLists[actId] = gifts;
    this.refreshCustomGiftDot(actId);
  }

  onCustomGiftChoice({ actId, childId, chosenItems }: Reply<'SC_CHOOSE_CUSTOM_GIFT_RESPONSE'>): void {
    const gift = this.findCustomGift(actId, childId);
    // The dot depends on `canClaim` alone, so a new choice needs no recount.
    if (gift) gift.chosenItems = chosenItems;
  }

  onCustomGiftState({ actId, buyCount, canClaim, childId }: Reply<'SC_RECHARGE_CUSTOM_GIFT_RESPONSE'>): void {
    const gift = this.findCustomGift(actId, childId);
    if (gift) {
      gift.buyCount = buyCount;
      gift.canClaim = canClaim;
    }
    this.refreshCustomGiftDot(actId);
  }

  onCustomGiftClaimed({ actId, childId, result }: Reply<'SC_CUSTOM_GIFT_GET_REWARD_RESPONSE'>): void {
    const gift = this.findCustomGift(actId, childId);
    // Without a `result` the choice and the claim stay as they were.
    if (!result || !gift) return;
    gift.chosenItems = [];
    gift.canClaim = false;
    this.refreshCustomGiftDot(actId);
  }

  getCustomGiftRows(activity: number): CustomGift[] {
    // `Object.assign` writes `actId` into the stored gifts and returns those same objects, so a
    // change to a row is a change to the state.
    return (this.customGiftLists[activity] ?? []).map(gift => Object.assign(gift, { actId: activity }));
  }

  private findCustomGift(activity: number, child: number): Gift | undefined {
    return this.customGiftLists[activity]?.find(({ childId }) => childId === child);
  }

  private refreshCustomGiftDot(activity: number): void {
    const gifts = this.customGiftLists[activity];
    // Before a list has come the dot is left alone; an empty list turns it off.
    if (!gifts) return;
    activities().redDots[activity] = gifts.some(({ canClaim }) => canClaim);
    activities().rollUpRedDots();
  }
}
