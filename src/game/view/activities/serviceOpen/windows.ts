/** The race for ranks on a new server. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ServiceOpenRankView } from './ServiceOpenRankView.ts';
import { ServiceOpenRechargeView } from './ServiceOpenRechargeView.ts';

/**
 * Binds the names of the board and its gift window to their classes, and gives `Views` below the
 * types to go with them.
 */
export const windows = {
  SERVICE_OPEN_VIEW: ServiceOpenRankView,
  SERVICE_OPEN_RECHARGE: ServiceOpenRechargeView,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
