/** The battle passes and their tasks. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the passes and their tasks in the model and sends claims and the purchase of the paid
 * pass. Both messages name news of their own and then share one function that refreshes the entry.
 */
const { CS_GET_ACT_TASK_REWARD, CS_ZHAN_LING_GET_REWARD, CS_ZHI_CHONG_GET_REWARD } = ServerConst.MESSAGE_ID;
const { SC_ACT_TASK_DATA, SC_ZHAN_LING_INFO } = ServerConst.MESSAGE_ID;

/**
 * Wrapped in a function so that the news can carry the index of the entry, and shared because
 * passes and tasks both bear on it.
 */
const refreshButton = () => tell(MessageConst.ACT_SHOW_HIDE, ActivityConst.ENTRY_INDEX.GOD_TRIAL);

export class BattlePassMessages extends MessageFamily<ActivityModel> {
  onBattlePass = this.keep(
    SC_ZHAN_LING_INFO,
    this.model.onBattlePass,
    MessageConst.ACTIVITY_ZHAN_LING_DATA_CHANGE,
    refreshButton,
  );
  onActivityTasks = this.keep(
    SC_ACT_TASK_DATA,
    this.model.onActivityTasks,
    MessageConst.ACT_TASK_LIST_CHANGE,
    refreshButton,
  );

  /** With `takesAll` whatever can be taken up to the level. */
  claimBattlePass(
    activity: number,
    level: number,
    type: ValueOf<typeof ActivityConst.PASS_REWARD>,
    takesAll: boolean,
  ): void {
    // The flag becomes a number: level 30 with `takesAll` true gives `lv: 30, oneKey: 1`, and with
    // false `oneKey: 0`.
    const request = { actId: activity, lv: level, type, oneKey: Number(takesAll) };
    GameGlobal.socket.send(CS_ZHAN_LING_GET_REWARD, request);
  }

  /** `recharge` is the product of the paid pass. */
  buyPaidPass(activity: number, recharge: number): void {
    // Only this request is sent; no payment is started through `chargeCtrl` here.
    GameGlobal.socket.send(CS_ZHI_CHONG_GET_REWARD, { actId: activity, rechargeId: recharge });
  }

  /**
   * Several tasks can be claimed in one request, and an empty list is sent as well, since nothing
   * here stops it.
   */
  claimActivityTasks(activity: number, tasks: readonly number[]): void {
    GameGlobal.socket.send(CS_GET_ACT_TASK_REWARD, { act_id: activity, task_ids: [...tasks] });
  }
}
