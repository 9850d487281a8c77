/** The daily dungeons inside of another window, into which their rows come sliding. */
import { UIUtil } from '#core/utils/UIUtil';
import { CarbonDailyView } from './CarbonDailyView.ts';

/** How far rows can be seen as they begin to slide in. */
const HAZE = 0.2;

export class DailyPanel extends CarbonDailyView {
  override onOpen(): void {
    super.onOpen();
    UIUtil.slideIn(this.dungeonList, { alpha: HAZE });
  }
}
