/** The seven days of a new player. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const ID = ServerConst.MESSAGE_ID;
const [TASK, BOXES] = [1, 2];

export class SevenDayMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_SEVEN_TASK_INFO, this.onSevenDayTasks, this);
    socket.addListener(ID.SC_FLASHSALE_INFO, this.onSevenDayGifts, this);
    socket.addListener(ID.SC_LIMITBUYGROUP, this.onSevenDayGiftGroup, this);
  }

  claimSevenDayTask(day: number, taskId: number): void {
    GameGlobal.socket.send(ID.CS_SEVEN_REWARD_GET, { id: day, type: TASK, taskId });
  }

  /** All boxes that are reached. */
  claimSevenDayBoxes(): void {
    GameGlobal.socket.send(ID.CS_SEVEN_REWARD_GET, { id: 0, type: BOXES, taskId: 0 });
  }

  buySevenDayGift(id: number): void {
    GameGlobal.socket.send(ID.CS_BUY_FLASHSALEGOODS, { id });
  }

  onSevenDayTasks(reply: Reply<'SC_SEVEN_TASK_INFO'>): void {
    this.model.setSevenDayTasks(reply);
    tell(MessageConst.SEVEN_TASK_CHANGE);
  }

  onSevenDayGifts({ gifts }: Reply<'SC_FLASHSALE_INFO'>): void {
    this.model.sevenDayGiftState = gifts;
    tell(MessageConst.SEVEN_TASK_CHANGE);
  }

  onSevenDayGiftGroup(reply: Reply<'SC_LIMITBUYGROUP'>): void {
    this.model.sevenDayGiftGroup = reply;
  }
}
