/** Hears of the player's heroes, of what they wear and of who stands by them, and asks for all that is done for them. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { joinFamilies } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import type { Replies, Requests } from '#data/messages/Messages';
import { families } from '#families/HeroCtrl';
import { HeroModel } from '../model/HeroModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.HERO]: HeroCtrl;
  }
}

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;
/** What can be done for heroes may have changed. */
const SHINE = M.HERO_CHECK_SHINE;

/** Which of the things that prayers have brought; none of them stands for all. */
type Prayed = Requests[typeof ID.CS_XIANHUN_DRAWGET]['showItems'];

export class HeroCtrl extends BaseCtrl<HeroModel> {
  onTotemInfo = this.keep(
    ID.SC_HERO_STAGE_INFO_CHANGE,
    reply => this.model.setTotems(reply),
    M.HERO_STAGE_INFO_CHANGE,
    SHINE,
  );
  onRelicsReply = this.keep(
    ID.SC_DEMON_WEAPON_DATA_UPDATE,
    reply => this.model.setRelics(reply),
    M.DEMON_WEAPON_UPDATE_INFO,
  );
  onTransformReply = this.keep(
    ID.SC_GET_HUASHEN_INFO,
    reply => this.model.setTransform(reply),
    M.HUASHEN_UPDATE,
    M.OUT_FIGHT_HERO_LIST_CHANGE,
  );
  // The model tells of these itself.
  onBeastReply = this.keep(ID.SC_PROTECTOR_BEAST_INFO, reply => this.model.setGuardMonsters(reply));
  onGodsUpdate = this.keep(ID.SC_GODS_INFO, reply => this.model.setGods(reply));

  override init(): void {
    this.initModel(HeroModel);
    joinFamilies(this, families);
    const { model } = this;
    const { socket } = GameGlobal;

    socket.addListener(ID.SC_HERO_DATA_LIST, this.onHeroList, this);
    socket.addListener(ID.SC_HERO_DATA_UPDATE, this.onHeroChanges, this);
    socket.addListener(ID.SC_HERO_FIGHT_LIST, this.onLineup, this);
    this.keep(ID.SC_HERO_EQUIPLIST, model.setEquipment, M.HERO_EQUIP_DATA_CHANGE, SHINE);
    this.keep(ID.SC_HERO_TALISMAN_lIST, model.setTalismans, M.HERO_TALISMAN_DATA_CHANGE, SHINE);
    this.keep(ID.SC_HERO_FATESTAR_LIST, model.setFateStars, M.HERO_FATE_STAR_DATA_CHANGE, SHINE);
    this.keep(ID.SC_HERO_FIGHT_UPDATE, model.updateLineup, M.OUT_FIGHT_HERO_LIST_CHANGE, SHINE);
    this.keep(ID.SC_HERO_EQUIP_UPDATE, model.updateEquipment, M.HERO_EQUIP_DATA_CHANGE, SHINE);
    this.keep(ID.SC_HERO_TALISMAN_UPDATE, model.updateTalismans, M.HERO_TALISMAN_DATA_CHANGE, SHINE);
    this.keep(ID.SC_HERO_FATE_STAR_UPDATE, model.updateFateStars, M.HERO_FATE_STAR_DATA_CHANGE, SHINE);
    this.keep(
      ID.SC_HERO_UPDATE_ATTR,
      model.updateHero,
      M.OUT_FIGHT_HERO_ATTR_CHANGE,
      SHINE,
      M.HERO_JIEXIAN_UPDATE,
    );
    this.keep(ID.SC_ARTIFACT_INFO, model.setArtifacts, M.ARTIFACT_DATA_CHANGE, SHINE);
    this.keep(ID.SC_ARTIFACT_UPDATE, model.updateArtifacts, M.ARTIFACT_DATA_CHANGE, SHINE);
    this.keep(ID.SC_MOUNT_INFO, model.setMounts, M.MOUNT_DATA_CHANGE, SHINE);
    this.keep(ID.SC_MOUNT_UPDATE, model.updateMounts, M.MOUNT_DATA_CHANGE, SHINE);
    socket.addListener(ID.SC_HERO_BOUND_INFO, this.onBondInfo, this);
    socket.addListener(ID.SC_HERO_BOUND_SUCCESS, this.onBondAction, this);
    this.keep(ID.SC_XIANHUN_DRAWINFO, model.setPrayerInfo, M.HERO_DRAW_INFO);
    this.keep(ID.SC_XIANHUN_DRAWGET, model.setPrayerInfo, M.HERO_DRAW_INFO);
    this.keep(ID.SC_HERO_XIAN_HUN_EQUIP_LIST, model.setSouls);
    this.keep(ID.SC_HERO_XIAN_HUN_EQUIP_UPDATE, model.updateSouls, M.HERO_XIAN_HUN_EQUIP_UPDATE);
    this.keep(ID.SC_HERO_DECORATE_UPDATE, model.setLookState, M.HEAD_CHANGE, M.HERO_GH_UPDATE);
  }

  private onHeroList(reply: Replies[typeof ID.SC_HERO_DATA_LIST]): void {
    this.model.setHeroList(reply);
    this.tellOfHeroes();
  }

  private onHeroChanges(reply: Replies[typeof ID.SC_HERO_DATA_UPDATE]): void {
    this.model.applyHeroChanges(reply);
    this.tellOfHeroes();
  }

  /** Heroes count as items. */
  private tellOfHeroes(): void {
    GameGlobal.messager.dispatch(M.HERO_LIST_CHANGE);
    GameGlobal.messager.dispatch(M.PACKAGE_DATA_CHANGE, PackageConst.BAG_KIND.TYPE_HERO);
  }

  private onLineup(reply: Replies[typeof ID.SC_HERO_FIGHT_LIST]): void {
    this.model.setLineup(reply);
    this.requestHeroInfo();
    GameGlobal.messager.dispatch(M.OUT_FIGHT_HERO_LIST_CHANGE);
    GameGlobal.messager.dispatch(SHINE);
  }

  private onBondInfo(reply: Replies[typeof ID.SC_HERO_BOUND_INFO]): void {
    GameGlobal.messager.dispatch(M.HERO_JIEXIAN_INFO, reply);
  }

  private onBondAction({ type }: Replies[typeof ID.SC_HERO_BOUND_SUCCESS]): void {
    GameGlobal.messager.dispatch(M.HERO_JIEXIAN_SUCCESS, type);
  }

  // ---- the line-up; heroes are told by their instance ids

  /** `position` is a place of the line-up. */
  sendLineupPlace(id: number, position: number): void {
    GameGlobal.socket.send(ID.CS_HERO_OUTFIGHT, { id, position });
  }
  /** `slot` is a place on the battlefield. */
  sendFormationMove(id: number, slot: number): void {
    GameGlobal.socket.send(ID.CS_HERO_SET_FORMATION, { id, fmPosition: slot });
  }
  /** Which shapes they can take. */
  requestHeroInfo(): void {
    GameGlobal.socket.send(ID.CS_GET_HUASHEN_INFO, {});
  }

  // ---- growth

  sendHeroLevelUp(id: number, type = 1): void {
    GameGlobal.socket.send(ID.CS_HERO_LEVELUP, { id, type });
  }
  /** Raises the chance of the next level with so many items for it. */
  sendHeroLevelUpTimes(id: number, number: number): void {
    GameGlobal.socket.send(ID.CS_HERO_USE_DUJIEDAN, { id, number });
  }
  /** `type` is 1 to use up spare heroes, 0 for the items that stand in for them. */
  sendHeroAdvance(id: number, type: number): void {
    GameGlobal.socket.send(ID.CS_HERO_STEPUP, { id, type });
  }
  /** `destroyId` is the spare hero to use up, if any. */
  sendHeroStarUp(id: number, destroyId = 0): void {
    GameGlobal.socket.send(ID.CS_HERO_STARUP, { id, destroyId });
  }
  sendHeroAwaken(id: number): void {
    GameGlobal.socket.send(ID.CS_HERO_WAKE, { id });
  }
  /** `index` is a node, 1 to 6, or 7 for the hero's true form. */
  sendAwakeningNode(id: number, index: number): void {
    GameGlobal.socket.send(ID.CS_HERO_AWARK_FINISH, { id, index });
  }
  sendShenGeUpgrade(id: number): void {
    GameGlobal.socket.send(ID.CS_SHENGE_UPGRADE, { id });
  }
  /** Asks what comes back when the hero's awakening is undone. */
  sendHeroReset(id: number): void {
    GameGlobal.socket.send(ID.CS_HERO_WAKE_RESTORE_PREVIEW, { id });
  }
  sendAwakeningReset(id: number): void {
    GameGlobal.socket.send(ID.CS_HERO_WAKE_RESTORE, { id });
  }
  /** 1: whether items are to raise the chance of levels; 2: up to which chance. */
  sendHeroSetting(type: number, value: number): void {
    GameGlobal.socket.send(ID.CS_SET_HERO_UPGRADE_RATE, { type, value });
  }

  // ---- bonds between heroes

  sendBondInfo(type: number): void {
    GameGlobal.socket.send(ID.CS_HERO_BOUND_INFO, { type });
  }
  /** 4 finds out what a hero can become, 5 accepts it, 7 does not; 6 makes the `id`th exchange, `count` times. */
  sendBondExchange(type: number, id: number, count = 0): void {
    GameGlobal.socket.send(ID.CS_HERO_BOUND_OPERATE, { type, id, count });
  }

  // ---- looks and prayers

  /** Puts on a look that the player has. */
  sendChooseLook(id: number): void {
    GameGlobal.socket.send(ID.CS_HERO_DECORATE_MOUNT, { id });
  }
  sendPrayer(count: number): void {
    GameGlobal.socket.send(ID.CS_XIANHUN_DRAW, { num: count });
  }
  /** Takes what prayers have brought. */
  sendPrayerShowItems(showItems: Prayed): void {
    GameGlobal.socket.send(ID.CS_XIANHUN_DRAWGET, { showItems });
  }
  /** Sells it. */
  sendPrayerShowItems2(showItems: Prayed): void {
    GameGlobal.socket.send(ID.CS_XIANHUN_DRAWSELL, { showItems });
  }
}
