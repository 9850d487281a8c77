/** Prayers for souls. What they bring is kept until the player takes it or sells it. */
import type { Descriptions, Fields } from '../Messages.ts';

const state = {
  /** Of the next prayer, 1 to 4. */
  tier: 'uint8',
  items: [{ itemId: 'int32', count: 'int32' }],
} as const satisfies Fields;

/** Which of the items; all of them when there are none. */
const chosen = {
  showItems: { times: 'int32', showItems: [{ itemId: 'int32', count: 'int32' }] },
} as const satisfies Fields;

export const soulDraws = {
  /** At every entry into the game. */
  SC_XIANHUN_DRAWINFO: state,
  /** After each prayer, and after the items were taken or sold. */
  SC_XIANHUN_DRAWGET: state,
  CS_XIANHUN_DRAW: { num: 'int32' },
  CS_XIANHUN_DRAWGET: chosen,
  CS_XIANHUN_DRAWSELL: chosen,
} as const satisfies Descriptions;

type SoulDraws = typeof soulDraws;
declare module '../Messages.ts' {
  interface Messages extends SoulDraws {}
}
