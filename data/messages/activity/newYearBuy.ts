/** What is sold at the turn of the year, by the hour and by the day. */
import type { Descriptions } from '../Messages.ts';

/** A row of `XCQJ_REWARD_FIG`: how many the server has, how many of them are gone, and how many the player has bought. */
const gift = { id: 'int32', total: 'int32', sold: 'int32', bought: 'int32' } as const;

export const newYearBuy = {
  CS_GET_NEWYEARBUY: {},
  /** Days and slots count from 1. */
  SC_NEWYEARBUY_INFO: { actId: 'int32', day: 'int32', slot: 'int32', slotGifts: [gift], dayGifts: [gift] },
  CS_NEWYEARBUY_BUY: { id: 'int32' },
} as const satisfies Descriptions;

type NewYearBuy = typeof newYearBuy;
declare module '../Messages.ts' {
  interface Messages extends NewYearBuy {}
}
