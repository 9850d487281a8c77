import type { WindowArguments } from '#core/GameViewer';

/** Three gifts with heroes, of which the second was paid for. */
export const args = {
  SPECIAL_GIFT_VIEW: ({ ACTIVITY }) => {
    const startTime = Math.floor(Date.now() / 1000);
    ACTIVITY.specialGifts = [25_021, 25_022].map((giftId, i) => ({
      giftId,
      status: i + 1,
      startTime,
      count: 1,
    }));
    return [25_021];
  },
} satisfies WindowArguments;
