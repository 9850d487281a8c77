/** The daily dungeons inside of another window, into which their rows come sliding. */
import { UIUtil } from '#core/utils/UIUtil';
import { CarbonDailyView } from './CarbonDailyView.ts';

/** Points from which the rows come, and milliseconds between them. */
const [FROM, STEP] = [720, 80];

export class DailyPanel extends CarbonDailyView {
  override onOpen(): void {
    super.onOpen();
    UIUtil.slideIn(this.dungeonList, { fromX: FROM, step: STEP });
  }
}
