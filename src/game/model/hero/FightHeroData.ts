/** A hero in a line-up, with all that it wears, and what the player could do for it now. */

import { common, heroes, items, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { HeroConst } from '#data/const/HeroConst';
import { RED } from '#data/const/qualities';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { RecordOf } from '#data/messages/Messages';
import type { attribute, lineupHero } from '#data/messages/Records';
import type { ItemCount } from '#data/tables/Tables';
import { outfitGains } from '#rules/gains/outfitGains';
import type { AttrValues } from '#rules/growth/attrValues';
import { inPlaceOf, type Thing } from '#rules/growth/handOver';
import { strengthOf } from '#rules/growth/strength';
import { type Barrier, unless } from '../common/Barrier.ts';
import { equipmentByWorth } from '../package/BagData.ts';
import type { BagPropItemData } from '../package/BagPropItemData.ts';
import { byKeys } from '../package/byKeys.ts';
import { rowAt } from '../package/rowAt.ts';
import { GrowingHero } from './GrowingHero.ts';
import type { HeroEquipData } from './worn/HeroEquipData.ts';
import type { HeroFateStarData } from './worn/HeroFateStarData.ts';
import type { HeroXianHunData } from './worn/HeroXianHunData.ts';
import type { TalismanItemData } from './worn/TalismanItemData.ts';
import { placeOf, slotOf, type Worn, wornAt } from './worn/wornPlace.ts';
import { gainsOf, thingOf } from './worn/worthWearing.ts';

const FEATURE = SystemConst.FEATURE_ID;
/** Heroes get talismans together with gems. */
export const TALISMANS = FEATURE.EQUIP_GEM;

const GEAR_SLOT = 1;
const EQUIP_SLOTS = [1, 2, 3, 4];
const TALISMAN_SLOTS = [1, 2, 3, 4];
const FATE_STAR_SLOTS = [1, 2, 3, 4, 5, 6];
const SOUL_SLOTS = [1, 2, 3, 4, 5, 6];
/** A break level that nobody reaches. */
const CLOSED = 9999;

/** The parameter with the star that enlightenment takes. */
const ENLIGHTENED = 362;

const isOpen = (feature: FeatureId) => common().isSystemOpen(feature);
type Price = ItemCount | 0 | undefined;

const owns = (cost: Price) => !cost || items().getItemCount(cost[0]) >= cost[1];

const betterEquipment = byKeys(...equipmentByWorth);
const strongerEquipment = byKeys<BagPropItemData>(item => -item.power, ...equipmentByWorth);

export class FightHeroData extends GrowingHero {
  /** From 1; the first is the player's own character. */
  lineupPosition = 0;
  /** 1 to 6 on the field, 0 beside it. */
  formationSlot = 0;
  power = 0;
  /** Attribute id to value. */
  serverAttributes: AttrValues = [];

  /** By slot, from 1. */
  equipSlots: HeroEquipData[] = [];
  fateStarSlots: HeroFateStarData[] = [];
  talismanSlots: TalismanItemData[] = [];
  /** 0 for none; nothing tells it of the player's own heroes yet. */
  spiritAnimalId = 0;
  /** Those of the whole line-up. */
  souls: readonly HeroXianHunData[] = [];

  /** The look of the player whose hero it is. */
  bkModelId = 0;
  isOtherPlayer = false;

  /** Of another player's hero, `full` asks for no more than the awakening. */
  override parseRecord(record: RecordOf<typeof lineupHero>, full = true): void {
    this.lineupPosition = record.lineupPosition;
    this.formationSlot = record.formationSlot;
    this.setStrength(record.power, record.attributes);
    this.fillHero(record.heroData, full);
  }

  setStrength(power: number, attributes: readonly RecordOf<typeof attribute>[]): void {
    this.power = power;
    this.serverAttributes = [];
    for (const { attrId, value } of attributes) this.serverAttributes[attrId] = value;
  }

  // ---- they take what the whole line-up wears, and keep this hero's part

  fillEquipSlots(worn: readonly HeroEquipData[]): void {
    this.equipSlots = this.slotsOf(worn);
  }

  fillFateStarSlots(worn: readonly HeroFateStarData[]): void {
    this.fateStarSlots = this.slotsOf(worn);
  }

  fillTalismanSlots(worn: readonly TalismanItemData[]): void {
    this.talismanSlots = this.slotsOf(worn);
  }

  setSouls(souls: readonly HeroXianHunData[]): void {
    this.souls = souls;
  }

  setBkModelId(id = 0): void {
    this.bkModelId = id;
  }

  /** The player's own heroes follow the player's look. */
  refreshBkModelId(): void {
    this.bkModelId = heroes().bkModelId;
  }

  private slotsOf<Kind extends Worn>(worn: readonly Kind[]): Kind[] {
    const slots: Kind[] = [];
    for (const thing of worn) {
      if (placeOf(thing) === this.lineupPosition) slots[slotOf(thing)] = thing;
    }
    return slots;
  }

  // ---- whether the hero itself can grow

  /** To which great heroes awaken. The first of the line-up takes other shapes instead. */
  get hasTrueForm(): boolean {
    return this.lineupPosition !== 1 && this.heroData.config?.nodes === 1;
  }

  /** The player's level leads; only the own character goes ahead. */
  barrierToLevel(): Barrier | undefined {
    const { level } = this.heroData;
    return unless(this.isMainHero || level < player().level, `角色达到${level + 1}级后可继续升级`);
  }

  canLevelUp(steps = 1): boolean {
    const canPay = player().resource1004 >= steps * this.levelUpCost;
    return !this.isMaxLevel && isOpen(FEATURE.HERO_LEVEL_UP) && !this.barrierToLevel() && canPay;
  }

  /** One tap raises all pieces together, by level or by refinement. */
  canRaiseEquipment(): boolean {
    return this.equipSlots.some(piece => piece?.canStrengthen() || piece?.canRefine());
  }

  /** `pays` may count on what can be bought. */
  canBreak(pays = owns): boolean {
    if (this.isMaxBreak || !isOpen(FEATURE.HERO_STEP_UP) || !pays(this.breakCost)) return false;
    return (
      this.lineupPosition === 1 ||
      this.breakMaterialCount === 0 ||
      this.hasBreakMaterial() ||
      heroes().getSpareHeroesById(this.heroData.configId).length >= this.breakMaterialCount
    );
  }

  /** Likewise. */
  canStarUp(pays = owns): boolean {
    if (this.isMaxStar || !isOpen(FEATURE.HERO_UP_STAR)) return false;
    if (!pays(this.starCost) || !owns(this.starCost2)) return false;
    return !this.starNeedsMaterial || this.hasStarMaterial() || heroes().hasSpareHero(this.heroData.quality);
  }

  /** Items that stand in for spare heroes. */
  hasStarMaterial(): boolean {
    return items().getItemCount(Util.starItemOf(this.heroData.quality) ?? 0) >= this.starMaterialCount;
  }

  hasBreakMaterial(): boolean {
    return items().getItemCount(Util.breakItemOf(this.heroData.quality) ?? 0) >= this.breakMaterialCount;
  }

  canAwaken(): boolean {
    return (
      !this.isMaxAwakening &&
      isOpen(FEATURE.ADAVANCE) &&
      this.heroData.quality >= RED &&
      this.awakeningNeedStar <= this.heroData.star &&
      owns(this.awakeningHeroCost) &&
      owns(this.awakeningCost)
    );
  }

  /** Whether it can come closer to enlightenment. */
  canRaiseTrack(): boolean {
    const { config, star, trackLevel } = this.heroData;
    if (!isOpen(FEATURE.WUDAO) || star < ConfigUtil.getParam(ENLIGHTENED, 0)) return false;
    const cost = rowAt('WU_DAO_FIG', config?.category ?? 0, trackLevel)?.cost;
    return cost !== undefined && owns(cost);
  }

  canTalentUp(): boolean {
    const { hasTalent, nextTalentCost, talentLevel, talentRow } = this.heroData;
    return (
      isOpen(FEATURE.SHEN_GE) &&
      hasTalent &&
      talentLevel < HeroConst.TALENT_MAX_LEVEL &&
      Boolean(talentRow?.cost.length) &&
      items().hasAllCosts(nextTalentCost)
    );
  }

  /** Whether somebody of a better quality could take the place: not the copies of those who fight already. */
  hasBetterHero(): boolean {
    const { configId, quality } = this.heroData;
    const others = heroes().getLineupCandidates(configId, '', false);
    return this.lineupPosition > 1 && others.some(({ data }) => data.quality > quality);
  }

  // ---- divine weapon and mount

  artifactRedDot(steps = 1): boolean {
    const artifact = heroes().getArtifactAt(this.gearKey);
    return (
      artifact !== undefined &&
      isOpen(FEATURE.SHENGBING) &&
      (artifact.canStrengthen(steps) || artifact.canRefine(steps) || artifact.canRaiseStar())
    );
  }

  mountRedDot(steps = 1): boolean {
    const mount = heroes().getMountAt(this.gearKey);
    return (
      mount !== undefined &&
      isOpen(FEATURE.RIDES) &&
      (mount.canLevelUp(steps) || mount.canRefineUp(steps) || mount.canStarUp())
    );
  }

  canWearArtifact(): boolean {
    const isFree = !heroes().getArtifactAt(this.gearKey);
    return isFree && isOpen(FEATURE.SHENGBING) && items().listExtEquipA().length > 0;
  }

  canWearMount(): boolean {
    const isFree = !heroes().getMountAt(this.gearKey);
    return isFree && isOpen(FEATURE.RIDES) && items().listExtEquipB().length > 0;
  }

  /** Where its divine weapon and its mount are. */
  get gearKey(): number {
    return wornAt(this.lineupPosition, GEAR_SLOT);
  }

  // ---- equipment

  hasEmptyEquipSlot(): boolean {
    return EQUIP_SLOTS.some(slot => !this.equipSlots[slot] && items().listEquipsForSlot(slot).length > 0);
  }

  /** By slot, what lies in the bag and makes the hero no weaker; slots without any are missing. */
  bestEquipment(): BagPropItemData[] {
    const better: BagPropItemData[] = [];
    const outfit = this.equipSlots.map(({ propInfo }) => thingOf(propInfo));
    const camp = this.heroData.config?.camp ?? 0;
    const strengthWith = (slot: number, thing: Thing): number => {
      const worn = [...outfit.filter((_, i) => i !== slot), thing];
      return strengthOf([...worn.flatMap(gainsOf), ...outfitGains(ConfigUtil.getRow, worn, camp)]);
    };
    for (const slot of EQUIP_SLOTS) {
      const worn = this.equipSlots[slot]?.propInfo;
      const changed = (found: BagPropItemData): Thing =>
        worn ? inPlaceOf(ConfigUtil.getRow, thingOf(worn), thingOf(found)) : thingOf(found);
      const isBetter = (found: BagPropItemData): boolean =>
        !worn ||
        (betterEquipment(found, worn) < 0 &&
          strengthWith(slot, changed(found)) >= strengthWith(slot, thingOf(worn)));
      const found = items()
        .listEquipsForSlot(slot)
        .map(({ data }) => data)
        // An empty slot has no work to hand on: better pieces come once there is some.
        .sort(worn ? betterEquipment : strongerEquipment)
        .find(isBetter);
      if (!found) continue;
      better[slot] = found;
      outfit[slot] = changed(found);
    }
    return better;
  }

  // ---- talismans, fate stars, souls

  /** Those in the bag whose type it does not wear yet. */
  private talismanChoices() {
    const types = heroes().getWornTalismanTypes(this.lineupPosition);
    return items().unwornTalismans(types);
  }

  private fateStarChoices() {
    return items().listFateStars(heroes().getWornFateStarTypes(this.lineupPosition), undefined, false, true);
  }

  canWearTalisman(): boolean {
    return TALISMAN_SLOTS.some(slot => !this.talismanSlots[slot]) && this.talismanChoices().length > 0;
  }

  canWearFateStar(): boolean {
    return FATE_STAR_SLOTS.some(slot => !this.fateStarSlots[slot]) && this.fateStarChoices().length > 0;
  }

  talismanRedDot(steps = 1): boolean {
    if (!isOpen(TALISMANS)) return false;
    const candidates = this.talismanChoices();
    return TALISMAN_SLOTS.some(slot => {
      const worn = this.talismanSlots[slot];
      if (!worn) return candidates.length > 0;
      return (
        worn.canLevelUp(steps) || worn.canFuse() || candidates.some(({ data }) => worn.isWorseThan(data))
      );
    });
  }

  fateStarRedDot(steps = 1): boolean {
    if (!isOpen(FEATURE.FATE_STAR)) return false;
    const candidates = this.fateStarChoices();
    return FATE_STAR_SLOTS.some(slot => {
      const worn = this.fateStarSlots[slot];
      if (!worn) return candidates.length > 0;
      return (
        worn.canUpgrade(steps) ||
        worn.hasBetterInBag() ||
        candidates.some(({ data }) => worn.isWorseThan(data))
      );
    });
  }

  hasSoulCandidates(): boolean {
    const types = heroes().getWornSoulTypes(this.lineupPosition);
    return items().listXianhunByRefine(types).length > 0;
  }

  /** Whether a soul could go into an open slot. Slots that take no break at all do not count. */
  soulSlotRedDot(): boolean {
    const needs = (slot: number) => ConfigUtil.getField('XIANHUN_POS_UNLOCK_FIG', slot, 'breakLevel', CLOSED);
    return isOpen(FEATURE.SOUL) && this.hasFreeSoulSlot(needs) && this.hasSoulCandidates();
  }

  hasOpenEmptySoulSlot(): boolean {
    return this.hasFreeSoulSlot(
      slot => ConfigUtil.getRow('XIANHUN_POS_UNLOCK_FIG', slot)?.breakLevel ?? CLOSED,
    );
  }

  /** `needs` gives the break level that opens a slot. */
  private hasFreeSoulSlot(needs: (slot: number) => number): boolean {
    const { heroData, lineupPosition } = this;
    return SOUL_SLOTS.some(
      slot => needs(slot) <= heroData.breakLevel && !heroes().getWornSoul(lineupPosition, slot),
    );
  }

  /** Whether one of its souls could devour something. */
  soulRedDot(steps = 1): boolean {
    const { breakLevel } = this.heroData;
    return heroes().xianHun.some(soul => soul.canDevour(this.lineupPosition, breakLevel, steps));
  }

  // ---- all together: something new, or `steps` of what is done over and over

  private canRise(steps: number): boolean {
    return this.canLevelUp(steps) || this.canBreak() || this.canStarUp() || this.canAwaken();
  }

  hasRedDot(steps = 1): boolean {
    return (
      this.canRise(steps) ||
      this.artifactRedDot(steps) ||
      this.mountRedDot(steps) ||
      this.canWearArtifact() ||
      this.canWearMount()
    );
  }

  private outfitRedDot(steps: number): boolean {
    return (
      this.equipSlots.some(piece => piece.hasRedDot(steps)) ||
      this.talismanRedDot(steps) ||
      this.bestEquipment().length > 0 ||
      this.hasEmptyEquipSlot() ||
      this.soulRedDot(steps) ||
      this.soulSlotRedDot()
    );
  }

  wearsMoreTalismans(): boolean {
    return isOpen(TALISMANS) && this.canWearTalisman();
  }

  /** What lies in the bag makes it stronger at once, and costs nothing. */
  canWearMore(): boolean {
    return (
      this.bestEquipment().length > 0 ||
      this.canWearMount() ||
      this.canWearArtifact() ||
      this.wearsMoreTalismans() ||
      this.soulSlotRedDot()
    );
  }

  /** Whether rosters mark the hero. */
  rosterRedDot(steps = 1): boolean {
    return this.canRise(steps) || this.outfitRedDot(steps) || this.hasBetterHero();
  }

  /** Whom a better hero replaces is the player's own choice: all that went into the other one stays with him. */
  canGrow(steps = 1): boolean {
    return this.hasRedDot(steps) || this.outfitRedDot(steps);
  }
}
