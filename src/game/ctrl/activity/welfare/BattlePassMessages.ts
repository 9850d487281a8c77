/** The battle passes and their tasks. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ActivityModel } from '#game/model/ActivityModel';

const { CS_GET_ACT_TASK_REWARD, CS_ZHAN_LING_GET_REWARD, SC_ACT_TASK_DATA, SC_ZHAN_LING_INFO } =
  ServerConst.MESSAGE_ID;

export class BattlePassMessages extends MessageFamily<ActivityModel> {
  onBattlePass = this.keep(
    SC_ZHAN_LING_INFO,
    this.model.onBattlePass,
    MessageConst.ACTIVITY_ZHAN_LING_DATA_CHANGE,
    MessageConst.ACT_SHOW_HIDE,
  );
  onActivityTasks = this.keep(
    SC_ACT_TASK_DATA,
    this.model.onActivityTasks,
    MessageConst.ACT_TASK_LIST_CHANGE,
  );

  /** `ALL` takes whatever can be taken up to the level. */
  claimBattlePass(activity: number, level: number, type: ValueOf<typeof ActivityConst.PASS_REWARD>): void {
    const oneKey = Number(type === ActivityConst.PASS_REWARD.ALL);
    GameGlobal.socket.send(CS_ZHAN_LING_GET_REWARD, { actId: activity, lv: level, type, oneKey });
  }

  claimActivityTasks(activity: number, tasks: readonly number[]): void {
    GameGlobal.socket.send(CS_GET_ACT_TASK_REWARD, { act_id: activity, task_ids: [...tasks] });
  }
}
