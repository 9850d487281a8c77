/*
 * Gives `REDBAG_RECIEVE_ALERT` a single argument, a sender's name with an amount.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  REDBAG_RECIEVE_ALERT: [{ senderName: '8服 素衣问剑', amount: 28 }],
} satisfies WindowArguments;
