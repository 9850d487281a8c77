/** The bosses that players fight together: their health, who has hurt them most, encouragement. */
import { MessageFamily } from '#core/base/Family';
import { AudioConst } from '#core/const/AudioConst';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Carries boss requests to the server and the server's replies back into the game. Lists, damage
 * ranks and fight counts go into the shared model first and are announced afterwards, so whoever
 * hears the news can read the new state. Health, encouragement and the end of a fight skip the
 * model and travel inside the news itself.
 */
const ID = ServerConst.MESSAGE_ID;
/** Row of the parameters: what heartening adds each time. */
const BONUS = 51;

export class BossMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    // The methods are handed over unbound, so `this` goes along as the third argument; the
    // handlers need it to reach the model.
    socket.addListener(ID.SC_BOSS_INFO, this.onBossList, this);
    socket.addListener(ID.SC_BOSS_SYNC_HP, this.onBossHpFrame, this);
    socket.addListener(ID.SC_BOSS_DAMAGE_RANK, this.onBossStatus, this);
    socket.addListener(ID.SC_BOSS_GUWU_RESULT, this.onBossInspired, this);
    socket.addListener(ID.SC_BOSS_TIMES_RESET, this.onFieldBossInfo, this);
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
    // Must be worked out before `model.onBossList` replaces the old state. The horn sounds when
    // the event goes from inactive to active: the first list finds `bossRecords` null and stays
    // silent even if the event is running, and a later list during the same event finds it active
    // already.
    const wasAway = model.bossRecords !== null && !model.isBossEventActive();
    model.onBossList(reply);
    if (wasAway && model.isBossEventActive()) GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.BOSS_HORN);
    tell(MessageConst.BOSS_BATTLE_DATA_CHANGE);
    tell(MessageConst.CARBON_CHECK_SHINE);
  }

  /**
   * The health is not stored here, so a listener has to use the values it is given, matched by
   * battle and frame.
   */
  onBossHpFrame({ battleId, frame, bossHp }: Reply<'SC_BOSS_SYNC_HP'>): void {
    tell(MessageConst.BOSS_BATTLE_SYNC_CURR_HP, battleId, frame, bossHp);
  }

  onBossStatus(reply: Reply<'SC_BOSS_DAMAGE_RANK'>): void {
    this.model.onBossStatus(reply);
    tell(MessageConst.BOSS_BATTLE_DATA_CHANGE);
  }

  onBossInspired({ battleId, frame }: Reply<'SC_BOSS_GUWU_RESULT'>): void {
    tell(MessageConst.BOSS_BATTLE_GU_WU_RESULT, battleId, frame);
    // Just the first entry of the row counts. Its first element names the attribute, and the whole
    // entry is spread into `attrValue`; with an empty row the tip is left out.
    const [bonus] = ConfigUtil.getParam(BONUS);
    if (bonus) GameGlobal.tips.tip(`${Util.attrName(bonus[0])} +${Util.attrValue(...bonus)}`);
  }

  onFieldBossInfo(reply: Reply<'SC_BOSS_TIMES_RESET'>): void {
    this.model.onFieldBossInfo(reply);
    tell(MessageConst.BOSS_TIMES_REFRESH);
    tell(MessageConst.CARBON_CHECK_SHINE);
  }

  onBossBattleEnded(reply: Reply<'SC_BOSS_RESULT'>): void {
    tell(MessageConst.BOSS_DIE_OR_TIME_END, reply);
  }
}
