/** The purchases of the new year. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { tell } from '#core/news';

export class NewYearBuyState extends Family {
  newYearBuyUnseenToday = false;

  isNewYearBuyRunning(): boolean {
    return false;
  }

  /**
   * Sends the message without asking `isNewYearBuyRunning`, and passes no data: listeners have to
   * read the state themselves.
   */
  emitNewYearBuyRefresh(): void {
    tell(MessageConst.NEW_YEAR_BUY_TIP_UPDATE);
  }
}
