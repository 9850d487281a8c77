/** The mine whose stations players hold, and fight for. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Turns the player's actions at the mine into messages, and the replies into changes of the shared
 * model. Larger replies are worked in by methods of the model, while single values are written
 * straight into its fields. News follows each change without data of its own, except for the log,
 * which opens a window instead. No request touches the model, so stocks and holders stay as they
 * were until the server answers.
 */
const ID = ServerConst.MESSAGE_ID;

export class MineMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    // The handlers use `this.model` and are passed as bare methods, so each registration hands
    // over `this` as well.
    socket.addListener(ID.SC_CARBON_STONE_INFO, this.onMineInfo, this);
    socket.addListener(ID.SC_CARBON_STONE_INFO_UPDATE, this.onMineList, this);
    socket.addListener(ID.SC_CARBON_STONE_STATION_INFO, this.onMineStation, this);
    socket.addListener(ID.SC_CARBON_STONE_OWNER_CHANGE, this.onMineHeldKind, this);
    socket.addListener(ID.SC_CARBON_STONE_SOLDIER_UPDATE, this.onMineStoneA, this);
    socket.addListener(ID.SC_CARBON_STONE_ATTACK_UPDATE, this.onMineStoneB, this);
    socket.addListener(ID.SC_CARBON_STONE_FORAGE_UPDATE, this.onMineStoneC, this);
    socket.addListener(ID.SC_CARBON_STONE_REWARD, this.onMineCollectList, this);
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
    // The message's names differ from the parameters: the holder travels as `stationId` and the
    // station as `stationKind`. All three are numbers, so the compiler would not notice if they
    // were swapped.
    GameGlobal.socket.send(ID.CS_CARBON_STONE_FIGHT, { stationId: holder, stationKind: station, count });
  }

  onMineInfo(reply: Reply<'SC_CARBON_STONE_INFO'>): void {
    this.model.onMineInfo(reply);
    tell(MessageConst.CARBON_STONE_DATA);
  }

  /**
   * Updates come by a message of their own, with other news than the full info, so a listener that
   * needs both must listen for both.
   */
  onMineList(reply: Reply<'SC_CARBON_STONE_INFO_UPDATE'>): void {
    this.model.onMineList(reply);
    tell(MessageConst.CARBON_STONE_DATA_UPDATE);
  }

  onMineStation(reply: Reply<'SC_CARBON_STONE_STATION_INFO'>): void {
    this.model.onMineStation(reply);
    tell(MessageConst.CARBON_STONE_STATION_OPEN);
  }

  /**
   * Writes the kind of station from the reply into `mineBusy`; the rest of the mine's state is
   * left as it is.
   */
  onMineHeldKind({ stationKind }: Reply<'SC_CARBON_STONE_OWNER_CHANGE'>): void {
    this.model.mineBusy = stationKind;
    tell(MessageConst.CARBON_STONE_OWNER_UPDATE);
  }

  /**
   * The three stones are counted apart: each has its own message, field and news, and a change of
   * one leaves the other two alone.
   */
  onMineStoneA({ stoneA }: Reply<'SC_CARBON_STONE_SOLDIER_UPDATE'>): void {
    this.model.mineStoneA = stoneA;
    tell(MessageConst.CARBON_STONE_SOLDIER_UPDATE);
  }

  onMineStoneB({ stoneB }: Reply<'SC_CARBON_STONE_ATTACK_UPDATE'>): void {
    this.model.mineStoneB = stoneB;
    tell(MessageConst.CARBON_STONE_ATTACK_UPDATE);
  }

  onMineStoneC({ stoneC }: Reply<'SC_CARBON_STONE_FORAGE_UPDATE'>): void {
    this.model.mineStoneC = stoneC;
    tell(MessageConst.CARBON_STONE_FORAGE_UPDATE);
  }

  /**
   * Stores the `income` of the reply as it comes, in place of the former list.
   */
  onMineCollectList({ income }: Reply<'SC_CARBON_STONE_REWARD'>): void {
    this.model.mineCollectList = income;
    tell(MessageConst.CARBON_STONE_REWARD_UPDATE);
  }

  onMineLog({ log }: Reply<'SC_CARBON_STONE_LOG'>): void {
    // Stored before the window opens, so that the window finds the new log. It opens on each such
    // reply, whatever caused the server to send it.
    this.model.mineLog = log;
    GameGlobal.viewer.open('CARBON_STONE_LOG');
  }
}
