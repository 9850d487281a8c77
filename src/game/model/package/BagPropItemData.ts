/** An item that somebody owns, or that a window previews. */

import { BaseClass } from '#core/base/BaseClass';
import { common, heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { filled } from '#core/utils/filled';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { HeroConst } from '#data/const/HeroConst';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import { RED } from '#data/const/qualities';
import { SystemConst } from '#data/const/SystemConst';
import type { RecordOf } from '#data/messages/Messages';
import type { item } from '#data/messages/Records';
import type { SlotColumn } from '#data/tables/hero/equipment';
import type { AttrPair, ItemCount, ItemRow, RowOf } from '#data/tables/Tables';
import { type AttrValues, addAttrs, pairsOf } from '#rules/growth/attrValues';
import { type ForgeState, forge, maxForgeLevel } from '#rules/growth/forging';
import { GEAR_KIND, slotColumnOf } from '#rules/growth/itemGrowth';
import { castGoldAttrs, gearAttrs, IDENTIFYING, IMPRINTING } from '#rules/growth/wornAttrs';
import { GemInfoData } from '../hero/worn/GemInfoData.ts';
import { HeroEquipInfoData } from '../hero/worn/HeroEquipInfoData.ts';
import { ITEM_ATTRS, type TalismanSkill, talismanValues } from './itemAttrs.ts';
import { rowAt } from './rowAt.ts';

const { BAG_KIND, ITEM_TYPE } = PackageConst;
const { CAST_GOLD } = HeroConst.FORGE_OP;

type ItemRecord = RecordOf<typeof item>;

const NAME_CARD = 209_901;
/** Ways of use that other windows offer, and the bag does not. */
const USED_ELSEWHERE: readonly number[] = [2, 3, 5, 6, 12];
const COSTUME = 11;

/** They begin with level 1. */
const CHARMS: readonly BagKind[] = [BAG_KIND.TYPE_FATE_STAR, BAG_KIND.TYPE_TALISMAN, BAG_KIND.TYPE_XIANHUN];

const GEM_SLOTS = [1, 2, 3, 4];

export class BagPropItemData extends BaseClass implements Omit<ItemRecord, 'equipInfo'> {
  /** 0 for what nobody owns. */
  uid = 0;
  itemId = 0;
  count = 0;
  serverExtra = 0;
  bagKind: BagKind = BAG_KIND.TYPE_PROP;
  equipInfo = new HeroEquipInfoData();

  // computed for equipment, fate stars and talismans
  /** What the item gives by itself, with the levels of fate stars and talismans. */
  baseAttrs: AttrValues = [];
  attrValues: AttrValues = [];
  power = 0;
  isMaxLevel = false;
  /** What a fate star's next level takes: material, and money. */
  nextCostItemId = 0;
  nextCostCount = 0;
  nextCostCount2 = 0;
  talismanSkills: TalismanSkill[] = [];

  protected override get identity(): unknown {
    return this.uid || this;
  }

  // ---- filling

  /** Profiles of others tell attributes themselves, so there is no need to compute them. */
  initFromServer({ equipInfo, ...record }: ItemRecord, bagKind: BagKind, compute = true): void {
    Object.assign(this, record);
    this.bagKind = bagKind;
    this.equipInfo = new HeroEquipInfoData();
    this.equipInfo.parseRecord(equipInfo, this.itemId);
    if (compute) this.computeAttrs();
  }

  /** The item as it is found. */
  initPreview(itemId: number, bagKind: BagKind): this {
    const hasFirstLevel = CHARMS.includes(bagKind);
    return this.preview(itemId, bagKind, { level: hasFirstLevel ? 1 : 0 });
  }

  /** The item at its best, for windows that show what it can become. */
  initPreviewPreset(itemId: number, bagKind: BagKind): this {
    const [refine, star] = [ConfigUtil.maxEquipRefine, ConfigUtil.maxEquipStar];
    const gems = bagKind === BAG_KIND.TYPE_EQUIP ? GEM_SLOTS.map(highestGem) : [];
    return this.preview(itemId, bagKind, { level: highestLevel(itemId, bagKind), refine, star, gems });
  }

  private preview(itemId: number, bagKind: BagKind, levels: Partial<HeroEquipInfoData>): this {
    this.itemId = itemId;
    this.bagKind = bagKind;
    this.count = 1;
    this.equipInfo = filled(new HeroEquipInfoData(), levels);
    this.computeAttrs();
    return this;
  }

  /** Takes what has changed from the server's newer record of the same thing. */
  mergeUpdate({ count, equipInfo, serverExtra }: BagPropItemData): void {
    this.count = count;
    this.equipInfo = equipInfo;
    this.serverExtra = serverExtra;
    this.computeAttrs();
  }

  /** Of equipment, fate stars and talismans. */
  computeAttrs(): void {
    Object.assign(this, ITEM_ATTRS[this.bagKind]?.(this));
  }

  // ---- what the tables say

  get itemConfig(): ItemRow | undefined {
    return ConfigUtil.getItem(this.itemId);
  }

  /** Fate stars have a table of their own. */
  get config(): ItemRow | RowOf<'LIFE_STAR_FIG'> | undefined {
    if (this.bagKind !== BAG_KIND.TYPE_FATE_STAR) return this.itemConfig;
    return ConfigUtil.getRow('LIFE_STAR_FIG', this.itemId);
  }

  get quality(): number {
    return this.config?.quality ?? 0;
  }

  get name(): string {
    return this.itemConfig?.name || (this.config?.name ?? '');
  }

  get icon(): string {
    const icon = this.config?.icon;
    return icon ? UIUtil.itemIconPath(icon) : '';
  }

  get nameColor(): number | undefined {
    return UIUtil.qualityColor(this.quality);
  }

  get qualityFrame(): string {
    return UIUtil.qualityFrame(this.quality);
  }

  /** 1 to 4, and -1 for whatever is no equipment. */
  get equipSlot(): number {
    const { type, subType = -1 } = this.itemConfig ?? {};
    return type === ITEM_TYPE.TYPE_EQUIP ? subType : -1;
  }

  get slotColumn(): SlotColumn {
    return slotColumnOf(this.equipSlot);
  }

  /** Only fate stars and talismans have one. */
  get levelRow(): RowOf<'CIMELIA_LVUP_FIG'> | undefined {
    return this.levelRowAt(this.equipInfo.level);
  }

  get nextLevelRow(): RowOf<'CIMELIA_LVUP_FIG'> | undefined {
    return this.levelRowAt(this.equipInfo.level + 1);
  }

  private levelRowAt(level: number): RowOf<'CIMELIA_LVUP_FIG'> | undefined {
    const { bagKind, quality } = this;
    const has = bagKind === BAG_KIND.TYPE_FATE_STAR || bagKind === BAG_KIND.TYPE_TALISMAN;
    return has ? rowAt('CIMELIA_LVUP_FIG', quality, level) : undefined;
  }

  get fateStarType(): number | undefined {
    return ConfigUtil.getRow('LIFE_STAR_FIG', this.itemId)?.type;
  }

  get talismanType(): number | undefined {
    return ConfigUtil.getRow('CIMELIA_FIG', this.itemId)?.type;
  }

  /** Whether the bag can use it. Costumes wait for the hero whom they fit. */
  get usable(): boolean {
    const { usable, useKind = 0, costumes = [] } = this.itemConfig ?? {};
    if (!usable || this.itemId === NAME_CARD || USED_ELSEWHERE.includes(useKind)) return false;
    if (useKind !== COSTUME) return true;
    const hero = ConfigUtil.getField('HERO_FASION_FIG', costumes[0] ?? 0, 'hero', 0);
    return hero > 0 && heroes().hasHeroConfig(hero);
  }

  // ---- equipment

  /** The levels of its gems. */
  gemTotal(): number {
    return this.equipInfo.gems.reduce((sum, { value }) => sum + value, 0);
  }

  isHighEquip(): boolean {
    return this.bagKind === BAG_KIND.TYPE_EQUIP && this.quality >= RED;
  }

  isAboveQuality6(): boolean {
    return this.quality > RED;
  }

  /** With `showTip` the player learns what it takes. */
  isIdentifyOpen(showTip = false): boolean {
    const { EQUIP_IDENTIFY } = SystemConst.FEATURE_ID;
    return common().isSystemOpen(EQUIP_IDENTIFY, showTip);
  }

  hasIdentifiedAttrs(): boolean {
    const { ascended, enchantAttrs } = this.equipInfo;
    return this.isHighEquip() && ascended && enchantAttrs.some(({ attr }) => attr.value > 0);
  }

  /** Item, count, and by how much the piece's own attributes grow. */
  get identifyParams(): readonly number[] {
    return ConfigUtil.getParam(IDENTIFYING);
  }

  /** Likewise, for heroes of the imprinted camp. */
  get bindParams(): readonly number[] {
    return ConfigUtil.getParam(IMPRINTING);
  }

  /** For a hero of that camp; 0 for nobody. */
  totalAttrs(camp = 0): AttrValues {
    const total = [...this.attrValues];
    if (camp && this.isHighEquip() && this.equipInfo.boundGroup === camp) {
      addAttrs(total, pairsOf(this.baseAttrs), Math.max(0, (this.bindParams[2] ?? 0) - 1));
    }
    return total;
  }

  /** Whether anybody has worked on it. */
  hasUpgradeLevels(): boolean {
    const { equipInfo } = this;
    return !equipInfo.isUntouched() || equipInfo.extraValues.some(({ value }) => value > 0);
  }

  /** Of casting it further in gold; empty at the end. */
  nextAwakenCost(): ItemCount[] {
    const cost = rowAt('EQUIP_CAST_GOLD_FIG', this.itemId, this.equipInfo.valueOfType(CAST_GOLD) + 1)?.cost;
    return cost ? [cost] : [];
  }

  castGoldAttrsAt(level: number): AttrPair[] {
    return castGoldAttrs(ConfigUtil.getRow, this.itemId, level);
  }

  /** Of forging. -1 for a piece that cannot be forged at all. */
  maxAwakenLevel(): number {
    return this.isAboveQuality6() ? maxForgeLevel(ConfigUtil.getRow, this.itemId) : 0;
  }

  /** How far so much more experience takes it in forging. */
  addAwakenExp(level: number, exp: number, added: number): ForgeState {
    return forge(ConfigUtil.getRow, this.itemId, { lv: level, exp }, added);
  }

  // ---- talismans, divine weapons, mounts

  buffValues(talisman: RowOf<'CIMELIA_FIG'>, buff: RowOf<'BUFF_FIG'>): number[] {
    return talismanValues(talisman.type, buff);
  }

  divineWeaponAttrs(): AttrValues {
    return gearAttrs(ConfigUtil.getRow, this.itemId, this.equipInfo, GEAR_KIND.ARTIFACT) ?? [];
  }

  /** Nothing for a mount that the table does not know. */
  mountAttrs(): AttrValues | null {
    return gearAttrs(ConfigUtil.getRow, this.itemId, this.equipInfo, GEAR_KIND.MOUNT);
  }
}

function highestGem(pos: number): GemInfoData {
  const gem = new GemInfoData();
  gem.parseRecord({ pos, value: ConfigUtil.maxGemLevel });
  return gem;
}

function highestLevel(itemId: number, bagKind: BagKind): number {
  if (bagKind === BAG_KIND.TYPE_FATE_STAR) return ConfigUtil.getField('LIFE_STAR_FIG', itemId, 'maxLevel', 0);
  if (bagKind !== BAG_KIND.TYPE_TALISMAN) return ConfigUtil.maxEquipLevel;
  return Util.maxLevelOf(ConfigUtil.getField('CIMELIA_FIG', itemId, 'quality', 0));
}
