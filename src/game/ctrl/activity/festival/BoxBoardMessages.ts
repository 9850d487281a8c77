/** Activities that only tell how they stand: boards of boxes, counts by price, winners, and rewards on a way. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const ID = ServerConst.MESSAGE_ID;

export class BoxBoardMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_BLIND_BOX_INFO, this.onBoxBoardState, this);
    socket.addListener(ID.SC_RECHARGE_TURNTABLE_WELFARE_INFO, this.onTierCountState, this);
    socket.addListener(ID.SC_RECHARGE_TURNTABLE_WELFARE_LOG_INFO, this.onActivityRecords, this);
    socket.addListener(ID.SC_SKY_LIGHT_DATA, this.onProgressRewards, this);
  }

  onBoxBoardState(reply: Reply<'SC_BLIND_BOX_INFO'>): void {
    this.model.onBoxBoardState(reply);
    tell(MessageConst.BLIND_BOX_INFO_UPDATE);
  }

  onTierCountState(reply: Reply<'SC_RECHARGE_TURNTABLE_WELFARE_INFO'>): void {
    this.model.onTierCountState(reply);
    tell(MessageConst.WELFARE_RECHARGE_INFO_UPDATE);
  }

  onActivityRecords(reply: Reply<'SC_RECHARGE_TURNTABLE_WELFARE_LOG_INFO'>): void {
    this.model.onActivityRecords(reply);
    tell(MessageConst.WELFARE_RECHARGE_LOG_UPDATE);
  }

  onProgressRewards(reply: Reply<'SC_SKY_LIGHT_DATA'>): void {
    this.model.onProgressRewards(reply);
    tell(MessageConst.SKY_LIGHT_DATA_UPDATE);
  }
}
