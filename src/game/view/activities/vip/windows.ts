/** For those who pay. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { RechargeVipView } from './RechargeVipView.ts';

/**
 * Ties the window id to its class and adds it to the typed `Views`.
 */
export const windows = { RECHARGE_VIP_VIEW: RechargeVipView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
