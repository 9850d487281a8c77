/** The player's heroes: who stands in the line-up, what they wear, and what the player looks like. */
import type { Replies } from '#data/messages/Messages';
import type { RowOf } from '#data/tables/Tables';
import { BaseModel } from '../../core/base/BaseModel.ts';
import { MessageConst } from '../../core/const/MessageConst.ts';
import type { ServerConst } from '../../core/const/ServerConst.ts';
import { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { ConfigUtil } from '../../core/utils/ConfigUtil.ts';
import { UIUtil } from '../../core/utils/UIUtil.ts';
import { ArtifactData } from './hero/ArtifactData.ts';
import { DemonWeaponData } from './hero/DemonWeaponData.ts';
import { FightHeroData } from './hero/FightHeroData.ts';
import { fillAll, godOf, guardMonsterOf } from './hero/fromServer.ts';
import type { GodsData } from './hero/GodsData.ts';
import type { GuardMonsterData } from './hero/GuardMonsterData.ts';
import type { HeroData } from './hero/HeroData.ts';
import { HeroEquipData } from './hero/HeroEquipData.ts';
import { HeroFateStarData } from './hero/HeroFateStarData.ts';
import { HeroXianHunData } from './hero/HeroXianHunData.ts';
import { MountData } from './hero/MountData.ts';
import { TalismanItemData } from './hero/TalismanItemData.ts';
import {
  canRaiseLevel,
  canRaiseStage,
  findTotem,
  type Totem,
  type TotemBond,
  totemState,
} from './hero/totems.ts';

type Ids = typeof ServerConst.MESSAGE_ID;
type Reply<Name extends keyof Ids> = Replies[Ids[Name] & keyof Replies];

type LookState = Reply<'SC_HERO_DECORATE_UPDATE'>;
type Looks = LookState['figures'];
type Totems = Reply<'SC_HERO_STAGE_INFO_CHANGE'>;

const worn = (looks: Looks): number => looks.find(({ isuse }) => isuse === 1)?.id ?? 0;

/** Looks of these types stand in these lists. */
const LOOK_LISTS: Partial<Record<number, keyof LookState>> = {
  1: 'titles',
  2: 'backdrops',
  6: 'figures',
  7: 'frames',
};

export class HeroModel extends BaseModel {
  /** All that the player has. */
  heroList: HeroData[] = [];
  /** In the order of their places; the first is the player's own character. */
  lineupHeroMap: FightHeroData[] = [];

  // what the line-up wears
  wornEquipment: HeroEquipData[] = [];
  artifacts: ArtifactData[] = [];
  mounts: MountData[] = [];
  fateStars: HeroFateStarData[] = [];
  wornTalismans: TalismanItemData[] = [];
  xianHun: HeroXianHunData[] = [];
  relicById: Record<number, DemonWeaponData> = {};
  gods: GodsData[] = [];
  guardMonsters: GuardMonsterData[] = [];

  lookState: LookState | null = null;
  /** Of figures, frames, titles and backdrops: the one that is worn; 0 for none. */
  faceModelId = 0;
  lookPartId = 0;
  chModelId = 0;
  bkModelId = 0;
  /** A new figure or frame was won and not seen yet. */
  lookRedDot = false;

  totemData: Totems = { totems: [], bonds: [], selected: 0, trainLevel: 0 };

  /** How the player wants to train heroes: with materials that raise the rate, and up to which rate; -1 for any. */
  heroFlag = false;
  heroSetting = 0;

  /** Material that a level-up lacks is bought without asking. */
  autoBuyLevelMaterial = false;

  hasHeroConfig(id: number): boolean {
    return this.heroList.some(({ configId }) => configId === id);
  }

  // ---- the line-up

  setLineup({ heroes }: Reply<'SC_HERO_FIGHT_LIST'>): void {
    this.lineupHeroMap = fillAll(FightHeroData, heroes).sort((a, b) => a.lineupPosition - b.lineupPosition);
    for (const hero of this.lineupHeroMap) hero.setBkModelId(this.bkModelId);
  }

  getLineupHeroes(): readonly FightHeroData[] {
    return this.lineupHeroMap;
  }

  /** `position` is the hero's place in the line-up, from 1. */
  getLineupHeroById(position: number): FightHeroData | undefined {
    return this.lineupHeroMap.find(({ lineupPosition }) => lineupPosition === position);
  }

  /** `position` is a place of the formation, 1 to 6. */
  getFormationHeroAt(position: number): FightHeroData | undefined {
    return this.lineupHeroMap.find(({ formationSlot }) => formationSlot === position);
  }

  onPlayerRenamed(name: string): void {
    const hero = this.getLineupHeroById(1);
    if (hero) hero.heroData.name = name;
  }

  // ---- what the line-up wears, and who stands by it

  setEquipment({ equipment }: Reply<'SC_HERO_EQUIPLIST'>): void {
    this.wornEquipment = fillAll(HeroEquipData, equipment);
  }

  /** `key` is 100 × the hero's place in the line-up + slot. */
  getEquipSlotData(key: number): HeroEquipData | undefined {
    return this.wornEquipment.find(({ lineupPosition }) => lineupPosition === key);
  }

  setArtifacts({ artifacts }: Reply<'SC_ARTIFACT_INFO'>): void {
    this.artifacts = fillAll(ArtifactData, artifacts);
  }

  setMounts({ mounts }: Reply<'SC_MOUNT_INFO'>): void {
    this.mounts = fillAll(MountData, mounts);
  }

  setFateStars({ fateStars }: Reply<'SC_HERO_FATESTAR_LIST'>): void {
    this.fateStars = fillAll(HeroFateStarData, fateStars);
  }

  setTalismans({ talismans }: Reply<'SC_HERO_TALISMAN_lIST'>): void {
    this.wornTalismans = fillAll(TalismanItemData, talismans);
  }

  setSouls({ souls }: Reply<'SC_HERO_XIAN_HUN_EQUIP_LIST'>): void {
    this.xianHun = fillAll(HeroXianHunData, souls);
  }

  setRelics({ relics }: Reply<'SC_DEMON_WEAPON_DATA_UPDATE'>): void {
    this.relicById = Object.fromEntries(fillAll(DemonWeaponData, relics).map(relic => [relic.id, relic]));
  }

  setGods({ gods }: Reply<'SC_GODS_INFO'>): void {
    this.gods = gods.map(godOf);
  }

  setGuardMonsters({ guardMonsters }: Reply<'SC_PROTECTOR_BEAST_INFO'>): void {
    this.guardMonsters = guardMonsters.map(guardMonsterOf);
  }

  // ---- looks

  getLookConfig(id: number): RowOf<'DECORATE_FIG'> | undefined {
    return ConfigUtil.getRow('DECORATE_FIG', id);
  }

  /** The look that an item unlocks. */
  getLookOfItem(item: number): [id: number, type: number] | undefined {
    const rows = Object.entries(ConfigUtil.getTable('DECORATE_FIG') ?? {});
    const found = rows.find(([, { need }]) => need?.[0] === item);
    return found && [Number(found[0]), found[1].type];
  }

  hasLook(id: number, type: number): boolean {
    const list = LOOK_LISTS[type];
    return Boolean(list && this.lookState?.[list].some(look => look.id === id));
  }

  /** News of a figure or a frame only counts once the player has been told what there was before. */
  setLookState(state: LookState): void {
    const before = this.lookState;
    this.lookState = state;
    const player = GameGlobal.system.getModel(SystemConst.SYSTEM_ID.PLAYER);
    this.bkModelId = worn(state.backdrops);
    this.chModelId = worn(state.titles);
    this.lookPartId = worn(state.frames);
    this.faceModelId =
      worn(state.figures) || Number(UIUtil.roleModelId(player.figureKind, player.figureClass));
    player.roleCards[player.roleId] = {
      ...player.roleCards[player.roleId],
      ...{ bk_model_id: this.bkModelId, ch_model_id: this.chModelId, face_model_id: this.faceModelId },
    };
    for (const hero of this.lineupHeroMap) hero.setBkModelId(this.bkModelId);

    const { messager } = GameGlobal;
    messager.dispatch(MessageConst.DECORATE_INFO);
    const hasGrown = (kind: 'figures' | 'frames') => before && state[kind].length > before[kind].length;
    if (!hasGrown('figures') && !hasGrown('frames')) return;
    this.lookRedDot = true;
    messager.dispatch(MessageConst.HEAD_RED);
  }

  // ---- totems, kind 1, and the bonds between them, kind 2

  setTotems(state: Totems): void {
    this.totemData = state;
  }

  getTotemEntry(id: number, kind: number): Totem | TotemBond | 0 {
    const { totems, bonds } = this.totemData;
    return findTotem([totems, bonds], id, kind);
  }

  /** Totems have the id of the item that unlocks them; 0 for other items. */
  getTotemOfItem(item: number): number {
    return ConfigUtil.getTable('JT_FIG')?.[item] ? item : 0;
  }

  getTotemState(id: number, kind: number): 0 | 1 | 2 {
    const { totems, bonds, selected } = this.totemData;
    return totemState([totems, bonds], selected, id, kind);
  }

  /** Here, kind 1 asks for the totem's next stage and kind 2 for its next level. */
  canRaiseTotem(id: number, kind: number): 0 | 1 {
    const totem = this.totemData.totems.find(entry => entry.id === id);
    return totem && (kind === 1 ? canRaiseStage(totem) : canRaiseLevel(totem)) ? 1 : 0;
  }

  // ---- red dots

  hasHeroTabRedDot(): boolean {
    return false;
  }

  hasGodNotice(): boolean {
    return false;
  }
}
