/** The beasts that come to the fair. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const ID = ServerConst.MESSAGE_ID;

export class HolidayBossMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_COMBINED_BOSS_INFO, this.onHolidayBossState, this);
    socket.addListener(ID.SC_COMBINED_BOSS_RANK_INFO, this.onHolidayBossRank, this);
  }

  /** The first box is 1. */
  claimHolidayBossBox(activity: number, day: number, box: number): void {
    GameGlobal.socket.send(ID.CS_GET_COMBINED_BOSS_REWARD_INFO, { actId: activity, day, id: box });
  }

  buyHolidayBossCount(activity: number, day: number, count: number): void {
    GameGlobal.socket.send(ID.CS_GET_COMBINED_BOSS_COUNT_INFO, { actId: activity, day, count });
  }

  onHolidayBossState(reply: Reply<'SC_COMBINED_BOSS_INFO'>): void {
    this.model.onHolidayBossState(reply);
    tell(MessageConst.COMBINED_BOSS_DATA_CHANGE);
  }

  onHolidayBossRank(reply: Reply<'SC_COMBINED_BOSS_RANK_INFO'>): void {
    this.model.onHolidayBossRank(reply);
    tell(MessageConst.COMBINED_BOSS_RANK_DATA_CHANGE);
  }
}
