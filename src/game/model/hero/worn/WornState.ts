/** What the line-up wears: equipment, divine weapons and mounts, fate stars, talismans and souls. */

import { Family } from '#core/base/Family';
import { heroes, items, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { GOLDEN } from '#data/const/qualities';
import type { RecordOf } from '#data/messages/Messages';
import type { wornCharm, wornGear } from '#data/messages/Records';
import type { RowOf } from '#data/tables/Tables';
import { type Garment, refineChain, SUIT_STEPS, type WornSuit, wornSuit } from '#rules/gains/outfitGains';
import type { BagPropItemData } from '../../package/BagPropItemData.ts';
import { type TalismanSkill, talismanSkillsAt } from '../../package/itemAttrs.ts';
import { rowAt } from '../../package/rowAt.ts';
import type { Reply } from '../../Reply.ts';
import { ArtifactData } from './ArtifactData.ts';
import { HeroEquipData } from './HeroEquipData.ts';
import { HeroFateStarData } from './HeroFateStarData.ts';
import { HeroXianHunData } from './HeroXianHunData.ts';
import { MountData } from './MountData.ts';
import { TalismanItemData } from './TalismanItemData.ts';
import type { WornCharm } from './WornCharm.ts';
import type { WornGear } from './WornGear.ts';
import { placeOf, type Worn, wornAt } from './wornPlace.ts';

/** Something that golden equipment can be forged with, and the experience that it gives. */
export interface ForgeFeed {
  sysId: number;
  quality: number;
  pamar: number;
}

const MOST_FEED = 101;

type Entry = RecordOf<typeof wornGear> | RecordOf<typeof wornCharm>;

const uidOf = (worn: Entry | WornGear | WornCharm): number =>
  'item' in worn ? worn.item.uid : worn.propInfo.uid;

/** Puts what has come over in the place of what was worn there. Windows keep records, so the same thing stays one object. */
function renew<Kind extends WornGear | WornCharm>(
  dataClass: new () => Kind,
  worn: readonly Kind[],
  entries: readonly Parameters<Kind['parseRecord']>[0][],
  emptied: readonly number[],
): Kind[] {
  const gone = new Set([...emptied, ...entries.map(({ lineupPosition }) => lineupPosition)]);
  const others = worn.filter(({ lineupPosition }) => !gone.has(lineupPosition));
  const changed = entries.map(entry => {
    const data = worn.find(one => uidOf(one) === uidOf(entry)) ?? new dataClass();
    data.parseRecord(entry as never);
    return data;
  });
  return [...others, ...changed];
}

/** Likewise of all that is worn, as the server tells it after a lost line. */
const renewAll = <Kind extends WornGear | WornCharm>(
  dataClass: new () => Kind,
  worn: readonly Kind[],
  entries: readonly Parameters<Kind['parseRecord']>[0][],
): Kind[] =>
  renew(
    dataClass,
    worn,
    entries,
    worn.map(({ lineupPosition }) => lineupPosition),
  );

const at = <Kind extends Worn>(worn: readonly Kind[], key: number): Kind | undefined =>
  worn.find(({ lineupPosition }) => lineupPosition === key);

export class WornState extends Family {
  wornEquipment: HeroEquipData[] = [];
  artifacts: ArtifactData[] = [];
  mounts: MountData[] = [];
  fateStars: HeroFateStarData[] = [];
  wornTalismans: TalismanItemData[] = [];
  xianHun: HeroXianHunData[] = [];

  /** Exp items by their number, and souls by their unique ids, that the player wants to feed to another soul. */
  readonly soulPickListA: number[] = [];
  readonly soulPickListB: number[] = [];

  // ---- what the server tells: all of a kind, or what has changed and which keys are empty now

  setEquipment({ equipment }: Reply<'SC_HERO_EQUIPLIST'>): void {
    this.wornEquipment = renewAll(HeroEquipData, this.wornEquipment, equipment);
    this.dressLineup();
  }
  updateEquipment({ equipment, emptied }: Reply<'SC_HERO_EQUIP_UPDATE'>): void {
    this.wornEquipment = renew(HeroEquipData, this.wornEquipment, equipment, emptied);
    this.dressLineup();
  }

  setFateStars({ fateStars }: Reply<'SC_HERO_FATESTAR_LIST'>): void {
    this.fateStars = renewAll(HeroFateStarData, this.fateStars, fateStars);
    this.dressLineup();
  }
  updateFateStars({ fateStars, emptied }: Reply<'SC_HERO_FATE_STAR_UPDATE'>): void {
    this.fateStars = renew(HeroFateStarData, this.fateStars, fateStars, emptied);
    this.dressLineup();
  }

  setTalismans({ talismans }: Reply<'SC_HERO_TALISMAN_lIST'>): void {
    this.wornTalismans = renewAll(TalismanItemData, this.wornTalismans, talismans);
    this.dressLineup();
  }
  updateTalismans({ talismans, emptied }: Reply<'SC_HERO_TALISMAN_UPDATE'>): void {
    this.wornTalismans = renew(TalismanItemData, this.wornTalismans, talismans, emptied);
    this.dressLineup();
  }

  setSouls({ souls }: Reply<'SC_HERO_XIAN_HUN_EQUIP_LIST'>): void {
    this.xianHun = renewAll(HeroXianHunData, this.xianHun, souls);
    this.dressLineup();
  }
  updateSouls({ souls, emptied }: Reply<'SC_HERO_XIAN_HUN_EQUIP_UPDATE'>): void {
    this.xianHun = renew(HeroXianHunData, this.xianHun, souls, emptied);
    this.dressLineup();
  }

  setArtifacts({ artifacts }: Reply<'SC_ARTIFACT_INFO'>): void {
    this.artifacts = renewAll(ArtifactData, this.artifacts, artifacts);
  }
  updateArtifacts({ artifacts, emptied }: Reply<'SC_ARTIFACT_UPDATE'>): void {
    this.artifacts = renew(ArtifactData, this.artifacts, artifacts, emptied);
  }

  setMounts({ mounts }: Reply<'SC_MOUNT_INFO'>): void {
    this.mounts = renewAll(MountData, this.mounts, mounts);
  }
  updateMounts({ mounts, emptied }: Reply<'SC_MOUNT_UPDATE'>): void {
    this.mounts = renew(MountData, this.mounts, mounts, emptied);
  }

  dressLineup(): void {
    for (const hero of heroes().lineupHeroMap) {
      hero.fillEquipSlots(this.wornEquipment);
      hero.fillFateStarSlots(this.fateStars);
      hero.fillTalismanSlots(this.wornTalismans);
      hero.setSouls(this.xianHun);
    }
  }

  // ---- what somebody wears; keys are 100 × the place in the line-up + slot

  getEquipSlotData(key: number): HeroEquipData | undefined {
    return at(this.wornEquipment, key);
  }

  getArtifactAt(key: number): ArtifactData | undefined {
    return at(this.artifacts, key);
  }

  getMountAt(key: number): MountData | undefined {
    return at(this.mounts, key);
  }

  getWornSoul(position: number, slot: number): HeroXianHunData | undefined {
    return at(this.xianHun, wornAt(position, slot));
  }

  getWornSouls(position: number): HeroXianHunData[] {
    return this.xianHun.filter(soul => placeOf(soul) === position);
  }

  /** Nobody wears two things of a type. `replaced` is the type of one that makes room. */
  getWornSoulTypes(position: number, replaced?: number): number[] {
    const types = this.getWornSouls(position).map(({ item }) => item.equipInfo.star);
    return types.filter(type => type !== replaced);
  }

  getWornFateStarTypes(position: number): number[] {
    return this.fateStars
      .filter(star => placeOf(star) === position)
      .flatMap(({ item }) => item.fateStarType ?? []);
  }

  getWornTalismanTypes(position: number): number[] {
    return this.wornTalismans
      .filter(talisman => placeOf(talisman) === position)
      .flatMap(({ item }) => item.talismanType ?? []);
  }

  // ---- equipment of a hero together; `position` is the hero's place in the line-up

  private equipmentAt(position: number): Garment[] {
    return this.wornEquipment
      .filter(piece => placeOf(piece) === position)
      .map(({ propInfo }) => ({ itemId: propInfo.itemId, info: propInfo.equipInfo }));
  }

  /** The lowest quality of the four pieces; 0 while one is missing. */
  getEquipSuitQuality(position: number): number {
    return refineChain(ConfigUtil.getRow, this.equipmentAt(position)).quality;
  }

  /** The refinement that all four have reached. */
  getEquipSuitCount(position: number): number {
    return refineChain(ConfigUtil.getRow, this.equipmentAt(position)).refine;
  }

  /** What the hero's pieces have of a suit. */
  getWornSuit(position: number, suit: RowOf<'EQUIP_SET_FIG'>): WornSuit {
    return wornSuit(ConfigUtil.getRow, suit, this.equipmentAt(position));
  }

  /** The steps of an enchantment: how many pieces with it a hero must wear, and what that gives. */
  enchantInfo(id: number): RowOf<'EQUIP_FUMO_SUIT'>[] {
    return SUIT_STEPS.flatMap(([pieces]) => rowAt('EQUIP_FUMO_SUIT', id, pieces) ?? []);
  }

  /** The highest value that a line of enchantments has of an attribute. */
  extraAttrFactor(attr: number): number {
    return ConfigUtil.getField('EQUIP_FUMO', attr, 'most', 0);
  }

  // ---- what can be worked into it

  /** What forging takes: first the item for it, one by one, then equipment that nobody has worked on, the plainest first. */
  getAwakenFeedEquipment(): ForgeFeed[] {
    const expItem = HeroConst.HERO_ITEM;
    const { quality = 0, useValues } = ConfigUtil.getItem(expItem) ?? {};
    const owned = Math.min(MOST_FEED, player().getResourceAmount(expItem));
    const feed: ForgeFeed[] = Array.from({ length: owned }, () => ({
      sysId: expItem,
      quality,
      pamar: useValues?.[0] ?? 0,
    }));
    const pieces = items()
      .itemsOf(PackageConst.BAG_KIND.TYPE_EQUIP)
      .filter(piece => piece.equipSlot > 0 && piece.quality < GOLDEN && piece.equipInfo.isUntouched())
      .slice(0, MOST_FEED - feed.length)
      .map(piece => ({
        sysId: piece.itemId,
        quality: piece.quality,
        pamar: ConfigUtil.getItem(piece.itemId)?.useValues?.[0] ?? 0,
      }));
    return [...feed, ...pieces.sort((a, b) => a.quality - b.quality)];
  }

  /** Talismans that golden ones can take in: those that nobody wears or has raised. */
  getTalismanFeedList(): BagPropItemData[] {
    return items()
      .unwornTalismans([], true)
      .map(({ data }) => data);
  }

  /** What a talisman's skill does at a level; nothing for a talisman that the table does not know. */
  getTalismanSkillInfo(id: number, level: number, quality: number): TalismanSkill[] | undefined {
    const row = ConfigUtil.getRow('CIMELIA_FIG', id);
    if (!row?.skills) return undefined;
    const { star } = rowAt('CIMELIA_LVUP_FIG', quality, Math.min(level, Util.maxLevelOf(quality))) ?? {};
    return talismanSkillsAt(row, star) ?? [];
  }
}
