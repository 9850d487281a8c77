/** The seven days of a new player. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the tasks, gifts and gift groups of the seven days in the model, and sends the claim and
 * the purchase. Tasks and gifts share one piece of news, so whoever listens must be ready for a
 * change in either.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class SevenDayMessages extends MessageFamily<ActivityModel> {
  /**
   * `ACT_SHOW_HIDE` needs a function here, because it carries the index of one entry and a bare
   * name could not.
   */
  onSevenDayTasks = this.keep(
    ID.SC_SEVEN_TASK_INFO,
    this.model.setSevenDayTasks,
    () => tell(M.ACT_SHOW_HIDE, ActivityConst.ENTRY_INDEX.SEVEN_TASK),
    M.SEVEN_TASK_CHANGE,
  );
  onSevenDayGifts = this.keep(ID.SC_FLASHSALE_INFO, this.model.setSevenDayGiftState, M.SEVEN_TASK_CHANGE);
  /**
   * No news is named for the groups, so their arrival alone is not announced from here.
   */
  onSevenDayGiftGroup = this.keep(ID.SC_LIMITBUYGROUP, this.model.setSevenDayGiftGroup);

  /** Boxes belong to no day, and to no task. */
  claimSevenDayTask(id: number, type: ValueOf<typeof ActivityConst.SEVEN_DAY_CLAIM>, taskId: number): void {
    GameGlobal.socket.send(ID.CS_SEVEN_REWARD_GET, { id, type, taskId });
  }

  buySevenDayGift(id: number): void {
    GameGlobal.socket.send(ID.CS_BUY_FLASHSALEGOODS, { id });
  }
}
