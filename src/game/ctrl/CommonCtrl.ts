/** Hears which features open, and offers small services that belong to no feature. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { CommonModel } from '../model/CommonModel.ts';

/**
 * Merges into the controller map for the type checker only. It emits no code, so it registers
 * nothing at run time.
 */
declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.COMMON]: CommonCtrl;
  }
}

const { SC_SYSTEM_OPEN_LIST, SC_SYSTEM_OPEN_LIST_UPDATE, SC_STRATEGY_INFO, SC_VERSION_TRAILER } =
  ServerConst.MESSAGE_ID;
const { CS_GET_CODE_REWARD, CS_REQUEST_RENAME, SC_OFFLINE_AWARD, CS_GET_OFFLINE_AWARD } =
  ServerConst.MESSAGE_ID;
const { CS_VERSION_AWARD, CS_SWITCH_SOUND, CS_ADD_STRATEGY_LIKE } = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class CommonCtrl extends BaseCtrl<CommonModel> {
  /**
   * Field initialisers run while the object is built, before `init()` is called. The arrow
   * therefore reads `this.model` only when a reply arrives; passing `this.model.setStrategyList`
   * directly would look the model up too early.
   */
  onStrategyList = this.keep(
    SC_STRATEGY_INFO,
    reply => this.model.setStrategyList(reply),
    M.STRATEGY_DATA_CHANGE,
  );
  onStrategyFlag = this.keep(
    SC_VERSION_TRAILER,
    reply => this.model.setStrategyFlag(reply),
    M.DRAW_VERSION_REWARD,
  );
  /**
   * This and the next two hand `keep` no news id, unlike the two above, so a window that must
   * react to them needs another source of news.
   */
  onAuxList = this.keep(SC_OFFLINE_AWARD, reply => this.model.setAuxList(reply));
  onOpenSystems = this.keep(SC_SYSTEM_OPEN_LIST, reply => this.model.setOpenSystems(reply));
  onSystemsOpened = this.keep(SC_SYSTEM_OPEN_LIST_UPDATE, reply => this.model.addOpenedSystems(reply));

  override init(): void {
    // Must have run before the first reply is handled, since the handlers above all go through
    // `this.model`.
    this.initModel(CommonModel);
    // For whoever looks in from the console.
    if (GameGlobal.platform.isDebug()) Object.assign(globalThis, { commonCtrl: this });
  }

  redeemGiftCode(code: string): void {
    // The code goes out exactly as given, neither trimmed nor checked for being empty.
    GameGlobal.socket.send(CS_GET_CODE_REWARD, { code });
  }

  renameRole(name: string): void {
    GameGlobal.socket.send(CS_REQUEST_RENAME, { name });
  }

  // ---- nothing in the game asks for these

  requestStrategies(): void {
    GameGlobal.socket.send(CS_VERSION_AWARD, {});
  }

  sendStatus(status: number): void {
    GameGlobal.socket.send(CS_SWITCH_SOUND, { status });
  }

  sendId(id: number): void {
    GameGlobal.socket.send(CS_ADD_STRATEGY_LIKE, { id });
  }

  sendType(type: number): void {
    GameGlobal.socket.send(CS_GET_OFFLINE_AWARD, { type });
  }

  /** For another account. */
  logoutAndRestart(): void {
    // The logout comes first, and the restart follows at once without waiting for a result.
    GameGlobal.callSdk('logout');
    GameGlobal.platform.restart();
  }
}
