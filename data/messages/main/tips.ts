/** Red packets that fall over the screen. */
import type { Descriptions } from '../Messages.ts';

export const tips = {
  /** One falls; the player can catch it. */
  SC_RANDOM_RED_PACKET: {},
  /** The player has caught one. */
  CS_RANDOM_RED_PACKET_GET: {},
} as const satisfies Descriptions;

type Tips = typeof tips;
declare module '../Messages.ts' {
  interface Messages extends Tips {}
}
