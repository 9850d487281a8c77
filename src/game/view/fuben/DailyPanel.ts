/** The daily dungeons inside of another window, into which their rows come sliding. */
import { UIUtil } from '#core/utils/UIUtil';
import { CarbonDailyView } from './CarbonDailyView.ts';

export class DailyPanel extends CarbonDailyView {
  override onOpen(): void {
    super.onOpen();
    UIUtil.slideIn(this.dungeonList, { isHazy: true });
  }
}
