/** Hears of the player's heroes and looks, and trains and dresses them. */
import type { Replies } from '#data/messages/Messages';
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import { type EventName, MessageConst } from '../../core/const/MessageConst.ts';
import { ServerConst } from '../../core/const/ServerConst.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { HeroModel } from '../model/HeroModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.HERO]: HeroCtrl;
  }
}

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class HeroCtrl extends BaseCtrl<HeroModel> {
  override init(): void {
    this.initModel(HeroModel);
    const { model } = this;
    this.listen(ID.SC_HERO_FIGHT_LIST, model.setLineup, M.OUT_FIGHT_HERO_LIST_CHANGE);
    this.listen(ID.SC_HERO_EQUIPLIST, model.setEquipment, M.HERO_EQUIP_DATA_CHANGE);
    this.listen(ID.SC_ARTIFACT_INFO, model.setArtifacts, M.ARTIFACT_DATA_CHANGE);
    this.listen(ID.SC_MOUNT_INFO, model.setMounts, M.MOUNT_DATA_CHANGE);
    this.listen(ID.SC_HERO_FATESTAR_LIST, model.setFateStars, M.HERO_FATE_STAR_DATA_CHANGE);
    this.listen(ID.SC_HERO_TALISMAN_lIST, model.setTalismans, M.HERO_TALISMAN_DATA_CHANGE);
    this.listen(ID.SC_HERO_XIAN_HUN_EQUIP_LIST, model.setSouls, M.HERO_XIAN_HUN_EQUIP_UPDATE);
    this.listen(ID.SC_DEMON_WEAPON_DATA_UPDATE, model.setRelics, M.DEMON_WEAPON_UPDATE_INFO);
    this.listen(ID.SC_GODS_INFO, model.setGods, M.HERO_GODS_UPDATE);
    this.listen(ID.SC_PROTECTOR_BEAST_INFO, model.setGuardMonsters, M.BEAST_INFO_UPDATE);
    this.listen(ID.SC_HERO_STAGE_INFO_CHANGE, model.setTotems, M.HERO_STAGE_INFO_CHANGE, M.HERO_CHECK_SHINE);
    this.listen(ID.SC_HERO_DECORATE_UPDATE, model.setLookState, M.HEAD_CHANGE, M.HERO_GH_UPDATE);
  }

  /** Hands what comes over to the model, and tells of it. */
  private listen<Id extends keyof Replies>(
    id: Id,
    store: (this: HeroModel, reply: Replies[Id]) => void,
    ...events: EventName[]
  ): void {
    GameGlobal.socket.addListener(
      id,
      reply => {
        store.call(this.model, reply);
        for (const event of events) GameGlobal.messager.dispatch(event);
      },
      this,
    );
  }

  /** Puts on a look that the player has. */
  sendChooseLook(id: number): void {
    GameGlobal.socket.send(ID.CS_HERO_DECORATE_MOUNT, { id });
  }
}
