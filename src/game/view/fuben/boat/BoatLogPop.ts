/** The boats that are on their way now, and what has happened to the player's own. */
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { LogView } from '../../common/bases/LogView.ts';
import { type BoatLogEntry, BoatLogItemRenderer } from './BoatLogItemRenderer.ts';

/**
 * A log with two tabs, drawn from the carbon model. Opening it asks for the log first, and when
 * BOAT_LOG_CHANGE reports news, `fill` runs again.
 */
export class BoatLogPop extends LogView<BoatLogEntry> {
  constructor() {
    const tabs = [getText('CARBON_BOAT_LZJZ'), getText('CARBON_BOAT_GRRZ')] as const;
    super('BoatLogSkin', BoatLogItemRenderer, tabs);
    listen(this, { [MessageConst.BOAT_LOG_CHANGE]: this.fill });
  }

  override onOpen(): void {
    carbonCtrl().requestBoatLog();
    super.onOpen();
  }

  protected logs() {
    const { boatLog } = carbon();
    // The order must match that of the tabs in the constructor: news first, then the player's own.
    return boatLog && ([boatLog.news, boatLog.own] as const);
  }
}
