/** The forbidden land of the holy beasts. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { filled } from '#core/utils/filled';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Sends the requests for the holy beasts and applies the server's replies to holyData in the
 * carbon model. That object may still be missing when a smaller reply arrives, so the handlers
 * that touch it directly check for it first. Some of them then stay silent, others give their news
 * all the same. Several replies also ask for a new check of the shine, because they may change
 * what waits for the player.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class HolyMessages extends MessageFamily<CarbonModel> {
  onHolyInfo = this.keep(
    ID.SC_CARBON_HOLY_DATA,
    this.model.onHolyInfo,
    M.WEST_TRAIN_DATA_INIT,
    M.CARBON_CHECK_SHINE,
  );

  constructor(ctrl: CarbonCtrl) {
    // onHolyInfo is set up between this call and the listeners below, since field initialisers run
    // when super returns.
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_CARBON_HOLY_TRAIN_EXIT, this.onHolyTrainingEnd, this);
    socket.addListener(ID.SC_CARBON_HOLY_DATA_UPDATE, this.onHolyNotice, this);
    socket.addListener(ID.SC_CARBON_HOLY_TOP_UPDATE, this.onHolyLeader, this);
    socket.addListener(ID.SC_CARBON_HOLY_INFO_UPDATE, this.onHolyTrained, this);
    socket.addListener(ID.SC_CARBON_HOLY_LOG_UPDATE, this.onHolyLog, this);
  }

  /** 1 buys trainings, 2 fights with the poachers. */
  buyHolyTimes(type: 1 | 2, times: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_HOLY_BUY_TIMES, { type, times });
  }

  /** Other beasts come at once. */
  resetHolyEntries(): void {
    GameGlobal.socket.send(ID.CS_CARBON_HOLY_REFRESH, {});
  }

  selectHolyBox(boxId: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_HOLY_BOX_REWARD, { boxId });
  }

  /** Claims what all beasts together bring that were tamed. */
  sendHolyStateAction(): void {
    GameGlobal.socket.send(ID.CS_CARBON_HOLY_GET_REWARD, {});
  }

  sendHolyTrainArea(id: number, area: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_HOLY_TRAIN, { id, area });
  }

  endHolyTraining(): void {
    GameGlobal.socket.send(ID.CS_CARBON_HOLY_TRAIN_EXIT, {});
  }

  onHolyTrainingEnd({ units }: Reply<'SC_CARBON_HOLY_TRAIN_EXIT'>): void {
    // Without holyData the units are dropped, but the news still goes out, so its listeners must
    // cope with missing data.
    this.model.holyData?.setUnits(units);
    tell(M.WEST_TRAIN_UPDATE, true);
  }

  onHolyNotice(reply: Reply<'SC_CARBON_HOLY_DATA_UPDATE'>): void {
    // Called for its effect on holyData, as the result is not used. Only this step depends on the
    // data being there, not the two pieces of news.
    if (this.model.holyData) filled(this.model.holyData, reply);
    tell(M.WEST_TRAIN_BOX_CHANGE);
    tell(M.CARBON_CHECK_SHINE);
  }

  onHolyLeader({ level, name }: Reply<'SC_CARBON_HOLY_TOP_UPDATE'>): void {
    const { holyData } = this.model;
    // Here the news is left out too, since there would be no leader to show.
    if (!holyData) return;
    holyData.leaderName = name;
    holyData.leaderLevel = level;
    tell(M.WEST_TRAIN_INFO_CHANGE);
  }

  onHolyTrained(reply: Reply<'SC_CARBON_HOLY_INFO_UPDATE'>): void {
    this.model.onHolyTrained(reply);
    // The gain is sent only with the news and not stored here. onHolyLeader tells the same news
    // without it, so a listener must allow for a missing gain.
    tell(M.WEST_TRAIN_INFO_CHANGE, reply.gain);
    tell(M.CARBON_CHECK_SHINE);
  }

  onHolyLog(reply: Reply<'SC_CARBON_HOLY_LOG_UPDATE'>): void {
    // A log that comes before holyData is dropped. Later ones replace the stored log whole.
    if (!this.model.holyData) return;
    this.model.holyLogs = reply;
    tell(M.WEST_TRAIN_LOG_CHANGE);
  }
}
