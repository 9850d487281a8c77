/** What all players of the server have done in the forbidden land, and the player's own part. */
import { MessageConst } from '#core/const/MessageConst';
import { carbon } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { LogView } from '../../common/bases/LogView.ts';
import { type HolyLog, HolyLogItem } from './HolyLogItem.ts';

export class HolyLogUI extends LogView<HolyLog> {
  constructor() {
    super('HolyLogSkin', HolyLogItem, ['禁地见闻', getText('CARBON_BOAT_GRRZ')]);
    listen(this, { [MessageConst.WEST_TRAIN_LOG_CHANGE]: this.fill });
  }

  protected logs() {
    const { holyLogs } = carbon();
    return holyLogs && ([holyLogs.news, holyLogs.own] as const);
  }
}
