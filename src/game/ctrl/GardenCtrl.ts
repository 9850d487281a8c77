/** Walks the garden and fishes in its ponds. The server tells by itself what has changed. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { GardenModel } from '../model/GardenModel.ts';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.GARDEN]: GardenCtrl;
  }
}

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class GardenCtrl extends BaseCtrl<GardenModel> {
  override init(): void {
    this.initModel(GardenModel);
    const { socket } = GameGlobal;
    this.keep(ID.SC_GARDEN_MAP_INFO, info => this.model.setBaseInfo(info), M.GARDEN_INFO_UPDATE);
    socket.addListener(ID.SC_GARDEN_FISH_INFO, this.onFishInfo, this);
    socket.addListener(ID.SC_GARDEN_FISH_FAIL, this.onFishFail, this);
    this.keep(
      ID.SC_GARDEN_DIRECT_RECHARGE,
      info => this.model.setPurchaseInfo(info),
      M.GARDEN_DIRECT_RECHARGE_UPDATE,
    );
  }

  switchMap(mapId: number): void {
    GameGlobal.socket.send(ID.CS_GARDEN_SWITCH_MAP, { mapId });
  }

  /** Opens a part of the map. No window does so: mist is an event like others. */
  openFog(fogId: number): void {
    GameGlobal.socket.send(ID.CS_GARDEN_SWITCH_AREA, { fogId });
  }

  /** `eventParam` is the way in which a chest is opened. What is done stays done. */
  triggerEvent(event: number | string, eventParam = 0): void {
    const eventId = Number.parseInt(`${event}`, 10);
    if (this.model.isEventDone(eventId)) return;
    GameGlobal.socket.send(ID.CS_GARDEN_EVENT, { eventId, eventParam: eventParam || 0 });
  }

  /** `opType` is one of `GardenConst.TASK_ACT`. */
  taskOp(opType: number, taskId: number): void {
    GameGlobal.socket.send(ID.CS_GARDEN_TASK, { opType, taskId });
  }

  makeItem(itemNum: number): void {
    if (itemNum > 0) GameGlobal.socket.send(ID.CS_GARDEN_MAKE, { itemNum });
  }

  /** `opType` is one of `GardenConst.FISHING_ACT`. */
  fishingOp(opType: number, opParam = 0): void {
    GameGlobal.socket.send(ID.CS_GARDEN_FISH_OP, { opType, opParam: opParam || 0 });
  }

  /** Takes what was paid for. */
  claimPurchaseReward(directId: number): void {
    GameGlobal.socket.send(ID.CS_GARDEN_DIRECT_RECHARGE_REWARD, { directId });
  }

  buyWithGems(directId: number): void {
    GameGlobal.socket.send(ID.CS_GARDEN_DIRECT_REWARD_BY_GEM, { directId });
  }

  // ---- what the server tells

  onFishInfo(info: Reply<'SC_GARDEN_FISH_INFO'>): void {
    this.model.setFishInfo(info);
    tell(M.GARDEN_FISH_INFO_UPDATE, info);
  }

  onFishFail({ code }: Reply<'SC_GARDEN_FISH_FAIL'>): void {
    tell(M.GARDEN_FISH_FAIL, code);
  }
}
