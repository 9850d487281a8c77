/** The bosses that players fight together: their health, who has hurt them most, encouragement. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

const { CS_BOSS_DAMAGE_RANK, SC_BOSS_DAMAGE_RANK } = ServerConst.MESSAGE_ID;

export class BossMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_BOSS_DAMAGE_RANK, this.onBossStatus, this);
  }

  /** Of the bosses that all players share. */
  requestBossStatus(): void {
    GameGlobal.socket.send(CS_BOSS_DAMAGE_RANK, {});
  }

  onBossStatus({ bosses }: Reply<'SC_BOSS_DAMAGE_RANK'>): void {
    this.model.bossStatuses = bosses;
    tell(MessageConst.BOSS_BATTLE_DATA_CHANGE);
  }
}
