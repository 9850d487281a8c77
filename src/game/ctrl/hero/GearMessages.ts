/**
 * What players ask for the things that their heroes wear. Things are told by their unique ids, and places as 100 × the
 * hero's place in the line-up + slot.
 */
import { MessageFamily } from '#core/base/Family';
import { GameGlobal } from '#core/GameGlobal';
import type { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { Requests } from '#data/messages/Messages';
import type { HeroModel } from '#game/model/HeroModel';

const ID = ServerConst.MESSAGE_ID;

/** Things that are used up, and how many of each. */
type Fodder = Requests[typeof ID.CS_EQUIP_FORGE]['ids'];
type EnchantOp = ValueOf<typeof HeroConst.EQUIP_EX_OP>;

export class GearMessages extends MessageFamily<HeroModel> {
  // ---- equipment

  /** Puts on what lies in the bag. */
  sendEquipPlace(id: number, position: number): void {
    GameGlobal.socket.send(ID.CS_HERO_EQUIP_MOUNT, { id, position });
  }
  /** Takes off what is worn there. */
  sendEquipWear(id: number, position: number): void {
    GameGlobal.socket.send(ID.CS_HERO_EQUIP_DEMOUNT, { id, position });
  }
  sendEquipSwap(srcPosition: number, dstPosition: number): void {
    GameGlobal.socket.send(ID.CS_HERO_EQUIP_SWAP, { srcPosition, dstPosition });
  }
  sendEquipStrengthen(ids: number[], type: ValueOf<typeof HeroConst.EQUIP_STEPS.LEVEL>): void {
    GameGlobal.socket.send(ID.CS_HERO_EQUIP_STRENGTH, { ids, type });
  }
  sendEquipRefine(ids: number[], type: ValueOf<typeof HeroConst.EQUIP_STEPS.REFINE>): void {
    GameGlobal.socket.send(ID.CS_HERO_EQUIP_REFINE, { ids, type });
  }
  /** For the gem in the socket `position`, or for those in all sockets. */
  sendEquipSlotAction(
    type: ValueOf<typeof HeroConst.EQUIP_STEPS.GEM>,
    position: number,
    ids: number[],
  ): void {
    GameGlobal.socket.send(ID.CS_HERO_EQUIP_GEM, { type, position, ids });
  }
  /** For stars. */
  sendEquipOperate(
    type: ValueOf<typeof HeroConst.EQUIP_STEPS.STAR>,
    useEquip: number,
    equip: number[],
  ): void {
    GameGlobal.socket.send(ID.CS_HERO_EQUIP_CAST, { type, useEquip, equip });
  }
  sendEquipEnchant(operation: EnchantOp, equipId: number, itemId = 0, lockId = 0): void {
    GameGlobal.socket.send(ID.CS_EQUIP_IDENTIFY, { equipId, opType: operation, itemId, lockId });
  }
  /** Casts it further in gold. */
  sendEquipForge(id: number): void {
    GameGlobal.socket.send(ID.CS_EQUIP_CAST_GOLD, { equip_id: id });
  }
  sendEquipForgeWithMaterials(id: number, materials: Fodder): void {
    GameGlobal.socket.send(ID.CS_EQUIP_FORGE, { equip_id: id, ids: materials });
  }

  /** The best pieces for a hero. */
  sendOneKeyWear(items: Requests[typeof ID.CS_AUTO_DRESS_BEST_EQUIP]['items'] = []): void {
    if (items.length > 0) GameGlobal.socket.send(ID.CS_AUTO_DRESS_BEST_EQUIP, { items });
  }
  sendOneKeyTakeOff(ids: number[] = []): void {
    if (ids.length > 0) GameGlobal.socket.send(ID.CS_TAKEOFF_ALL_EQUIP, { ids });
  }

  // ---- divine weapons and mounts: `type` 1 wears, 2 to 5 take `id` steps of a kind, 6 takes off

  sendArtifactTrain(id: number, pos: number, type: number): void {
    GameGlobal.socket.send(ID.CS_ARTIFACT_SENT, { id, pos, type });
  }
  sendArtifactReset(id: number): void {
    GameGlobal.socket.send(ID.CS_ARTIFACT_REBORN, { id });
  }
  sendMountTrain(id: number, pos: number, type: number): void {
    GameGlobal.socket.send(ID.CS_MOUNT_SEND, { id, pos, type });
  }
  sendMountReset(id: number): void {
    GameGlobal.socket.send(ID.CS_MOUNT_REBORN, { id });
  }

  // ---- fate stars

  sendFateStarWear(id: number, position: number): void {
    GameGlobal.socket.send(ID.CS_HERO_FATE_STAR_MOUNT, { id, position });
  }
  sendFateStarMove(srcPosition: number, dstPosition: number): void {
    GameGlobal.socket.send(ID.CS_HERO_FATE_STAR_SWAP, { srcPosition, dstPosition });
  }
  sendFateStarTakeOff(id: number, position: number): void {
    GameGlobal.socket.send(ID.CS_HERO_FATE_STAR_DEMOUNT, { id, position });
  }
  /** So many levels for each fate star. */
  sendFateWindowItemAction(ids: number[], type: number, count: number): void {
    GameGlobal.socket.send(ID.CS_HERO_FATE_STAR_STRENGTH, { ids, type, count });
  }

  // ---- talismans

  sendTalismanWear(id: number, pos: number): void {
    GameGlobal.socket.send(ID.CS_HERO_TALISMAN_MOUNT, { id, pos });
  }
  sendTalismanMove(src: number, dst: number): void {
    GameGlobal.socket.send(ID.CS_HERO_TALISMAN_SWAP, { src, dst });
  }
  sendTalismanTakeOff(id: number, pos: number): void {
    GameGlobal.socket.send(ID.CS_HERO_TALISMAN_DEMOUNT, { id, pos });
  }
  /** So many levels for each talisman. */
  sendFateWindowItemAction2(ids: number[], type: number, count: number): void {
    GameGlobal.socket.send(ID.CS_HERO_TALISMAN_STRENGTH, { ids, type, count });
  }
  /** Takes another talisman in; 0 lets the one go that is in. */
  sendFateSwapWithHero(id: number, peer: number): void {
    GameGlobal.socket.send(ID.CS_TALISMAN_INLAY, { id, peer_id: peer });
  }

  // ---- souls

  sendSoulWear(id: number, position: number): void {
    GameGlobal.socket.send(ID.CS_HERO_XIAN_HUN_EQUIP_MOUNT, { id, position });
  }
  sendSoulTakeOff(id: number, position: number): void {
    GameGlobal.socket.send(ID.CS_HERO_XIAN_HUN_EQUIP_DEMOUNT, { id, position });
  }
  sendSoulDevour(id: number, souls: Fodder): void {
    GameGlobal.socket.send(ID.CS_HERO_XIAN_HUN_SWALLOW, { id, costIds: souls });
  }
  sendSoulRefine(id: number, lockedAttrs: number[]): void {
    GameGlobal.socket.send(ID.CS_HERO_XIAN_HUN_REFINE, { id, lockAttrs: lockedAttrs });
  }
  /** Takes over what the last refinement has found. */
  sendSoulRefineKeep(id: number): void {
    GameGlobal.socket.send(ID.CS_HERO_XIAN_HUN_REFINESAVE, { id });
  }
}
