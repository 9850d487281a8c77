/** The bosses that players fight together: their health, who has hurt them most, encouragement. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { AudioConst } from '#data/const/AudioConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Sends the few requests about shared bosses and turns the server's replies into model updates,
 * news, a horn and a tip. Lists, ranks and attempts are stored in the carbon model and then
 * announced. Health, encouragement and the end of a battle are not stored here: their data travels
 * only as arguments of the news.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class BossMessages extends MessageFamily<CarbonModel> {
  /**
   * The same news follows a new boss list in onBossList, so a listener cannot tell from it which
   * of the two has changed.
   */
  onBossStatus = this.keep(ID.SC_BOSS_DAMAGE_RANK, this.model.onBossStatus, M.BOSS_BATTLE_DATA_CHANGE);
  onFieldBossInfo = this.keep(
    ID.SC_BOSS_TIMES_RESET,
    this.model.onFieldBossInfo,
    M.BOSS_TIMES_REFRESH,
    M.CARBON_CHECK_SHINE,
  );

  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_BOSS_INFO, this.onBossList, this);
    socket.addListener(ID.SC_BOSS_SYNC_HP, this.onBossHpFrame, this);
    socket.addListener(ID.SC_BOSS_GUWU_RESULT, this.onBossInspired, this);
    socket.addListener(ID.SC_BOSS_RESULT, this.onBossBattleEnded, this);
  }

  /** Further fights with the world boss. */
  buyBossTimes(times: number): void {
    GameGlobal.socket.send(ID.CS_BOSS_BUY_TIMES, { times });
  }

  inspireBoss(bossId: number, playerId: number): void {
    GameGlobal.socket.send(ID.CS_BOSS_GUWU, { bossId, playerId });
  }

  /** Of the bosses that all players share. */
  requestBossStatus(): void {
    GameGlobal.socket.send(ID.CS_BOSS_DAMAGE_RANK, {});
  }

  onBossList(reply: Reply<'SC_BOSS_INFO'>): void {
    const { model } = this;
    // This has to be read before onBossList takes in the reply, or the old state would be lost.
    // Records that are still null mean that no list has come yet, and then wasAway is false.
    const wasAway = model.bossRecords !== null && !model.isBossEventActive();
    model.onBossList(reply);
    // The horn marks only the change from away to active. A first list with the event already
    // running stays silent, and so does a further list while it runs.
    if (wasAway && model.isBossEventActive()) GameGlobal.sound.playByName(AudioConst.MOMENT.BOSS_HORN);
    tell(M.BOSS_BATTLE_DATA_CHANGE);
    tell(M.CARBON_CHECK_SHINE);
  }

  onBossHpFrame({ battleId, frame, bossHp }: Reply<'SC_BOSS_SYNC_HP'>): void {
    // Battle and frame go along so that a listener can match the health to its own battle and
    // moment.
    tell(M.BOSS_BATTLE_SYNC_CURR_HP, battleId, frame, bossHp);
  }

  onBossInspired({ battleId, frame }: Reply<'SC_BOSS_GUWU_RESULT'>): void {
    tell(M.BOSS_BATTLE_GU_WU_RESULT, battleId, frame);
    // Only the first entry of the parameter is shown. With an empty list bonus is undefined and no
    // tip appears, though the news has already gone out.
    const [bonus] = ConfigUtil.getParam(PARAMETER.BOSS_INSPIRE_BONUS);
    if (bonus) GameGlobal.tips.say(`${Util.attrName(bonus[0])}+${Util.attrValue(...bonus)}`);
  }

  onBossBattleEnded(reply: Reply<'SC_BOSS_RESULT'>): void {
    tell(M.BOSS_DIE_OR_TIME_END, reply);
  }
}
