/** The battle passes and their tasks. */
import { MessageFamily } from '#core/base/Family';
import { ActivityConst } from '#core/const/ActivityConst';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { ValueOf } from '#core/const/ValueOf';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_GET_ACT_TASK_REWARD, CS_ZHAN_LING_GET_REWARD, SC_ACT_TASK_DATA, SC_ZHAN_LING_INFO } =
  ServerConst.MESSAGE_ID;

export class BattlePassMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_ZHAN_LING_INFO, this.onBattlePass, this);
    GameGlobal.socket.addListener(SC_ACT_TASK_DATA, this.onActivityTasks, this);
  }

  /** `ALL` takes whatever can be taken up to the level. */
  claimBattlePass(activity: number, level: number, type: ValueOf<typeof ActivityConst.PASS_REWARD>): void {
    const oneKey = Number(type === ActivityConst.PASS_REWARD.ALL);
    GameGlobal.socket.send(CS_ZHAN_LING_GET_REWARD, { actId: activity, lv: level, type, oneKey });
  }

  claimActivityTasks(activity: number, tasks: readonly number[]): void {
    GameGlobal.socket.send(CS_GET_ACT_TASK_REWARD, { act_id: activity, task_ids: [...tasks] });
  }

  onBattlePass(reply: Reply<'SC_ZHAN_LING_INFO'>): void {
    this.model.onBattlePass(reply);
    tell(MessageConst.ACTIVITY_ZHAN_LING_DATA_CHANGE);
    tell(MessageConst.ACT_SHOW_HIDE);
  }

  onActivityTasks(reply: Reply<'SC_ACT_TASK_DATA'>): void {
    this.model.onActivityTasks(reply);
    tell(MessageConst.ACT_TASK_LIST_CHANGE);
  }
}
