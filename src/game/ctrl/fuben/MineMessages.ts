/** The mine whose stations players hold, and fight for. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Sends what the player does in the mine and keeps the replies in the carbon model. Eight replies
 * go through keep, each with its own news, so a view can follow just the part it shows. The log is
 * different: it is stored and then opens its own window, without any news.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class MineMessages extends MessageFamily<CarbonModel> {
  onMineInfo = this.keep(ID.SC_CARBON_STONE_INFO, this.model.onMineInfo, M.CARBON_STONE_DATA);
  onMineList = this.keep(ID.SC_CARBON_STONE_INFO_UPDATE, this.model.onMineList, M.CARBON_STONE_DATA_UPDATE);
  onMineStation = this.keep(
    ID.SC_CARBON_STONE_STATION_INFO,
    this.model.onMineStation,
    M.CARBON_STONE_STATION_OPEN,
  );
  /**
   * The field is called mineBusy but holds the kind of the station from the reply, not a yes or
   * no.
   */
  onMineHeldKind = this.keep(
    ID.SC_CARBON_STONE_OWNER_CHANGE,
    ({ stationKind }) => (this.model.mineBusy = stationKind),
    M.CARBON_STONE_OWNER_UPDATE,
  );
  /**
   * The three stones come in three messages. A reply about one leaves the stored numbers of the
   * other two as they are.
   */
  onMineStoneA = this.keep(
    ID.SC_CARBON_STONE_SOLDIER_UPDATE,
    ({ stoneA }) => (this.model.mineStoneA = stoneA),
    M.CARBON_STONE_SOLDIER_UPDATE,
  );
  onMineStoneB = this.keep(
    ID.SC_CARBON_STONE_ATTACK_UPDATE,
    ({ stoneB }) => (this.model.mineStoneB = stoneB),
    M.CARBON_STONE_ATTACK_UPDATE,
  );
  onMineStoneC = this.keep(
    ID.SC_CARBON_STONE_FORAGE_UPDATE,
    ({ stoneC }) => (this.model.mineStoneC = stoneC),
    M.CARBON_STONE_FORAGE_UPDATE,
  );
  /**
   * The income of the reply replaces the list, so nothing adds up from one reply to the next.
   */
  onMineCollectList = this.keep(
    ID.SC_CARBON_STONE_REWARD,
    ({ income }) => (this.model.mineCollectList = income),
    M.CARBON_STONE_REWARD_UPDATE,
  );

  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_CARBON_STONE_LOG, this.onMineLog, this);
  }

  requestMineInfo(): void {
    GameGlobal.socket.send(ID.CS_CARBON_STONE_INFO, {});
  }

  /** The log opens when it is there. */
  requestMineAction(): void {
    GameGlobal.socket.send(ID.CS_CARBON_STONE_LOG, {});
  }

  /** 1 buys item 1023, 2 item 1025, 3 item 1024. */
  buyMineStone(type: number, number: number): void {
    // The order of types does not follow the item ids: type 2 stands for 1025 and type 3 for 1024.
    // buyMineStone(3, 10) therefore asks for ten of item 1024.
    GameGlobal.socket.send(ID.CS_CARBON_STONE_BUY_SOLDIER, { type, number });
  }

  requestMineStation(cityId: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_STONE_STATION_INFO, { cityId });
  }

  occupyMineStation(cityId: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_STONE_STATION_ENTER, { cityId });
  }

  claimMineIncome(): void {
    GameGlobal.socket.send(ID.CS_CARBON_STONE_GET, {});
  }

  /** Fights another holder, once or five times. */
  raidMineStation(holder: number, station: number, count: number): void {
    // The holder travels as stationId and the station as stationKind. raidMineStation(42, 3, 5)
    // sends stationId 42, stationKind 3 and count 5.
    GameGlobal.socket.send(ID.CS_CARBON_STONE_FIGHT, { stationId: holder, stationKind: station, count });
  }

  onMineLog({ log }: Reply<'SC_CARBON_STONE_LOG'>): void {
    // The log is stored before the window opens, so that the window finds it in the model.
    this.model.mineLog = log;
    GameGlobal.viewer.open('CARBON_STONE_LOG');
  }
}
