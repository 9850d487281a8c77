/** What players ask for those who stand by their heroes: relics, gods, beasts, totems and transformations. */
import { MessageFamily } from '#core/base/Family';
import { GameGlobal } from '#core/GameGlobal';
import type { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { HeroModel } from '#game/model/HeroModel';

const ID = ServerConst.MESSAGE_ID;

type TransformOp = ValueOf<typeof HeroConst.HUASHEN_OP>;

export class CompanionMessages extends MessageFamily<HeroModel> {
  // ---- relics

  /** 0 wakes the relic, 1 raises its level, 2 its star, 3 its skill; 4 and 5 draw and fill its slots. */
  sendRelicAction(id: number, type: number): void {
    GameGlobal.socket.send(ID.CS_DEMON_WEAPON_LEVEL_UP, { id, type });
  }
  sendRelicEnchant(id: number, book: number): void {
    GameGlobal.socket.send(ID.CS_DEMON_WEAPON_ENCHANT, { id, Enchant: book });
  }
  /** `position` is a place in the line-up, 0 for none; likewise for gods and beasts. */
  sendRelicFormation(id: number, position: number): void {
    GameGlobal.socket.send(ID.CS_DEMON_WEAPON_JOIN_OUT_TEAM, { id, Formation: position });
  }

  // ---- gods

  sendGodActivate(id: number): void {
    GameGlobal.socket.send(ID.CS_GODS_ACT, { id });
  }
  /** To the next level. */
  sendGodCultivate(id: number): void {
    GameGlobal.socket.send(ID.CS_GODS_LV_UP, { id });
  }
  /** To the next star. */
  sendGodCultivate2(id: number): void {
    GameGlobal.socket.send(ID.CS_GODS_STAR_UP, { id });
  }
  sendGodTempleSet(id: number, position: number): void {
    GameGlobal.socket.send(ID.CS_GODS_WARE, { id, pos: position });
  }
  /** They begin anew. */
  sendGodTempleBatch(ids: number[]): void {
    GameGlobal.socket.send(ID.CS_GODS_REBIRTH, { ids });
  }

  // ---- guardian beasts

  sendBeastActivate(id: number): void {
    GameGlobal.socket.send(ID.CS_PROTECTOR_BEAST_ACTIVATE, { id });
  }
  /** Of the beast's equipment, `slot` from 0. */
  sendBeastUpgrade(id: number, slot: number, count: number): void {
    GameGlobal.socket.send(ID.CS_PROTECTOR_BEAST_UPGRADE, { id, pos: slot, count });
  }
  /** Of the beast's stars, `slot` from 0. */
  sendBeastTabAction(id: number, slot: number): void {
    GameGlobal.socket.send(ID.CS_PROTECTOR_BEAST_STAR, { id, pos: slot });
  }
  /** To the beast's next level. */
  sendBeastSkill(id: number): void {
    GameGlobal.socket.send(ID.CS_PROTECTOR_BEAST_SKILL, { id });
  }
  /** A piece of its equipment begins anew. */
  sendBeastConfirmAction(id: number, slot: number): void {
    GameGlobal.socket.send(ID.CS_BEAST_EQUIP_REBORN, { id, pos: slot });
  }
  sendBeastDeploy(id: number, position: number): void {
    GameGlobal.socket.send(ID.CS_PROTECTOR_BEAST_GOINTO, { id, formation: position });
  }

  // ---- totems

  sendTotemActivate(totem: number): void {
    GameGlobal.socket.send(ID.CS_HERO_STAGE_ACTIVE, { jtId: totem });
  }
  /** To the next level. */
  sendTotemUpgrade(totem: number, type = 1): void {
    GameGlobal.socket.send(ID.CS_HERO_STAGE_UPLEVEL, { jtId: totem, uptype: type });
  }
  /** To the next stage. */
  sendTotemStep(totem: number): void {
    GameGlobal.socket.send(ID.CS_HERO_STAGE_UPSTAR, { jtId: totem });
  }
  /** 0 lets go of the one in use. */
  sendTotemSelect(totem: number): void {
    GameGlobal.socket.send(ID.CS_HERO_STAGE_DRESS, { jtId: totem });
  }
  sendTotemBondActivate(bond: number): void {
    GameGlobal.socket.send(ID.CS_HERO_STAGE_JB_ACTIVE, { jibanType: bond });
  }
  sendTotemBondUpgrade(bond: number): void {
    GameGlobal.socket.send(ID.CS_HERO_STAGE_JB_UPSTAR, { jibanType: bond });
  }
  sendTotemTrain(item: number, count: number): void {
    GameGlobal.socket.send(ID.CS_HERO_STAGE_USE_PROP, { itemId: item, itemCount: count });
  }

  // ---- transformations

  sendTransformAction(id: number, operation: TransformOp): void {
    GameGlobal.socket.send(ID.CS_HUASHEN_OP, { id, opType: operation });
  }
}
