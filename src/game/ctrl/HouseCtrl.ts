/** Speaks with the server about the home base: its buildings, and the work and the heroes in them. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Requests } from '#data/messages/Messages';
import { HouseModel } from '../model/HouseModel.ts';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.HOUSE]: HouseCtrl;
  }
}

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

/** Building goes on while the player is elsewhere, so he hears of new levels wherever he is. */
function greetLevels(
  all: () => readonly { readonly type: number; readonly level: number }[],
  nameOf: (type: number) => string,
  change: () => void,
): void {
  const before = new Map(all().map(({ level, type }) => [type, level]));
  change();
  for (const { level, type } of all())
    if (level > (before.get(type) || level)) GameGlobal.tips.say(`${nameOf(type)}升至${level}级`);
}

export class HouseCtrl extends BaseCtrl<HouseModel> {
  onHouseInfo = this.keep(
    ID.SC_BUILD_LIST_DATA,
    list => this.model.setBuildings(list),
    M.DONGFU_INIT_BUILD_INFO,
  );
  onBuildingsUpdate = this.keep(ID.SC_BUILD_UPDATE_LISTDATA, changes =>
    greetLevels(
      () => this.model.buildings,
      type => this.model.buildingNames[type] ?? '',
      () => this.model.updateBuildings(changes),
    ),
  );
  onTechniqueGroups = this.keep(
    ID.SC_DONGFU_DATA,
    groups => this.model.setTechniqueGroups(groups),
    M.UPDATE_GONGFA_INFO,
  );
  onTechniqueLevel = this.keep(
    ID.SC_GONGFA_UPSTEP,
    change => this.model.updateTechnique(change),
    M.UPDATE_GONGFA_INFO,
  );
  onGarrisonHeroes = this.keep(
    ID.SC_ZHANZHEN_HEROLIST_DATA,
    list => this.model.setGarrisonHeroes(list),
    M.ZHANZHEN_HERO_INFO,
  );
  onDailyHouseList = this.keep(
    ID.SC_JULINGCHI_STEP_LISTDATA,
    list => this.model.setDailyHouseList(list),
    M.UPDATE_JULING_INFO,
  );
  onSpiritStepLevel = this.keep(
    ID.SC_JULINGCHI_UPSTEP,
    step => this.model.setSpiritStepLevel(step),
    M.UPDATE_JULING_INFO,
  );
  onWorkshops = this.keep(
    ID.SC_SHUGELIST,
    list =>
      greetLevels(
        () => this.model.workshops,
        type => getText(type === 1 ? 'SHUGE_DES1' : 'SHUGE_DES2'),
        () => this.model.setWorkshops(list),
      ),
    M.UPDATE_SHUGE_INFO,
  );
  onWorkshopEntries = this.keep(
    ID.SC_REFINE_DANFANG_LIST,
    lists => this.model.setWorkshopEntries(lists),
    M.UPDATE_DANFANG_INFO,
  );
  onHouseResult = this.keep(
    ID.SC_REFINEDAN_RESULT,
    result => this.model.setHouseResult(result),
    M.UPDATE_REFINE_RESULT,
  );
  onBlueprintEntries = this.keep(
    ID.SC_QIDING_LIST,
    lists => this.model.setBlueprintEntries(lists),
    M.UPDATE_QIDING_INFO,
  );
  onPaperResult = this.keep(
    ID.SC_PAPER_RESULT,
    result => this.model.setPaperResult(result),
    M.UPDATE_PAPER_RESULT,
  );
  onResetReturns = this.keep(ID.SC_HERO_WAKE_RESTORE_PREVIEW_INFO, ({ items }) =>
    this.model.announceResetReturns(items),
  );
  onFormation = this.keep(ID.SC_FORMATION_DATA, formation => this.model.setFormation(formation));

  override init(): void {
    this.initModel(HouseModel);
    GameGlobal.socket.addListener(ID.SC_FORMATION_UPDATE, this.onFormationChanged, this);
  }

  onFormationChanged(slots: Reply<'SC_FORMATION_UPDATE'>): void {
    this.model.updateFormation(slots);
    tell(M.FORMATION_DATA_CHANGE);
  }

  private send<Id extends keyof Requests>(id: Id, request: Requests[Id]): void {
    GameGlobal.socket.send(id, request);
  }

  // ---- buildings; a kind is one of `BuildConst`

  requestBaseMapInfo(): void {
    this.send(ID.CS_DONGFU_REQUEST, {});
  }
  /** The whole home base, at the entry into the game. */
  requestHouseInfo(): void {
    this.send(ID.CS_ZHAN_ZHEN_REQUEST, {});
  }
  upgradeBuilding(kind: number): void {
    this.send(ID.CS_BUILD_LVLUP, { build_id: kind });
  }
  /** Of a mine. */
  collectOutput(kind: number): void {
    this.send(ID.CS_BUILD_REAP, { build_id: kind });
  }
  /** Work that is done meanwhile needs no help. */
  speedUpBuilding(kind: number, items: number[], counts: number[]): void {
    const building = this.model.findBuildingByType(kind);
    if (items.length === 0 || building?.isUpgrading === false) return;
    this.send(ID.CS_REDUCE_BUILDCD_REQUEST, { buildId: kind, itemTid: items, itemNum: counts });
  }

  // ---- techniques, by type of their group and item

  requestTechniques(): void {
    this.send(ID.CS_GONGFA_REQUEST, {});
  }
  levelUpTechnique(type: number, item: number): void {
    this.send(ID.CS_GONGFA_UPSTEP_REQUEST, { type, item_tid: item });
  }
  /** Studies a copy of its book. */
  useTechniqueItem(type: number, item: number): void {
    this.send(ID.CS_GONGFA_TUPO_REQUEST, { type, item_tid: item });
  }

  // ---- spirit gathering

  requestDailyHouseData(): void {
    this.send(ID.CS_JULINGCHI_STEPINFO_REQUEST, {});
  }
  upgradeSpiritStep(type: number): void {
    this.send(ID.CS_JULINGCHI_UPSTEP_REQUEST, { type });
  }

  // ---- workshops, 1 and 2

  /** 1 for a short term, 2 for a long one. */
  buyWorkshopTerm(workshop: number, termKind: number): void {
    this.send(ID.CS_SHUGE_UPREQUEST, { type: workshop, year: termKind });
  }
  finishWorkshopTerm(workshop: number): void {
    this.send(ID.CS_FINISH_SHUGE_UPREQUEST, { type: workshop });
  }
  /** In the first workshop; `entry` is the product's row. */
  makeInWorkshop(level: number, entry: number, product: number, count: number): void {
    this.send(ID.CS_START_REFINE_REQUEST, {
      dl_item_tid: level,
      df_item_tid: entry,
      dy_item_tid: product,
      num: count,
    });
  }

  // ---- finished work and blueprints: no window asks for them, and the local server knows none

  requestWorkshopInfo1(): void {
    this.send(ID.CS_QUICK_FINISH_REFINEREQUEST, {});
  }
  requestWorkshopInfo2(): void {
    this.send(ID.CS_GET_LIANDAN_AWARD_REQUEST, {});
  }
  makeBlueprint(item: number, paper: number, count: number): void {
    this.send(ID.CS_START_PAPER_REQUEST, { qd_item_tid: item, paper_id: paper, num: count });
  }
  requestBlueprintInfo1(): void {
    this.send(ID.CS_QUICK_FINISH_PAPER_REQUEST, {});
  }
  requestBlueprintInfo2(): void {
    this.send(ID.CS_GETPAPER_AWARD_REQUEST, {});
  }

  // ---- formations

  upgradeFormationSlot(id: number): void {
    this.send(ID.CS_FORMATION_LEVEL_UP, { id });
  }
  useFormation(id: number): void {
    this.send(ID.CS_FORMATION_USE, { id });
  }

  // ---- garrison, by a hero's instance id and its place from 1

  placeGarrisonHero(id: number, pos: number): void {
    this.send(ID.CS_HERO_SHANG_ZHEN, { id, pos });
  }
  removeGarrisonHero(id: number, pos: number): void {
    this.send(ID.CS_HERO_XIAZHEN, { id, pos });
  }
  /** `type`: 1 star, 2 break, 3 level, 5 awakening, 6 the awakening begins anew. */
  garrisonHeroAction(id: number, pos: number, costId: number | null, type: number): void {
    this.send(ID.CS_HERO_SHANGZHENG_UPLEVEL_REQUEST, { id, pos, costId: costId ?? 0, type });
  }
  garrisonSlotRequest(id: number, pos: number): void {
    this.send(ID.CS_HERO_SHANGZHENG_WAKE_RESTORE_PREVIEW, { id, pos });
  }
  /** `type`: 1 from the bag, 6 back into it; else what the gear window does. */
  equipArtifact(id: number, heroPos: number, artifactId: number, artifactPos: number, type: number): void {
    this.send(ID.CS_HERO_SHANGZHENG_ARTIFACT_REQUEST, { id, heroPos, artifactId, artifactPos, type });
  }
  equipMount(id: number, heroPos: number, mountId: number, mountPos: number, type: number): void {
    this.send(ID.CS_HERO_SHANGZHENG_MOUNT_REQUEST, { id, heroPos, mountId, mountPos, type });
  }
}
