/**
 * One of the four places for equipment that a line-up hero has, on a part of a skin that is made of the piece
 * `EquipSlot`. A tap tells about what is worn there, or offers what lies in the bag.
 */
import { BaseClass } from '#core/base/BaseClass';
import { heroCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ArtConst } from '#data/const/ArtConst';
import { GameConst } from '#data/const/GameConst';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import { wornAt } from '#game/model/hero/worn/wornPlace';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import type { Choice } from '#game/model/package/ChoiceState';
import { showStars } from '../../per/showStars.ts';
import { Shine } from '../Shine.ts';

const PLACES = ['', 'sword', 'pendant', 'robe', 'boots'];
const SHINING = 7;
/** What belongs into the empty place of a slot. */
export const placePicture = (slot: number): string =>
  `${ArtConst.ICON}${PLACES[slot] ?? ''}${ArtConst.IMAGE}`;

interface Manner {
  readonly readOnly?: boolean;
  /** Hears of taps on worn pieces in the place of their window. */
  readonly onSelect?: (() => void) | null;
  readonly redDotEnabled?: boolean;
}

export class HeroEquipItem extends BaseClass {
  readonly part: Skin<'HeroWinSkin'>['equipSlot1'];
  /** 1 to 4. */
  slot: number;
  private readonly readOnly: boolean;
  private readonly onSelect: (() => void) | null;
  private readonly redDotEnabled: boolean;
  private readonly shine: Shine;

  private hero: FightHeroData | undefined;
  /** The window of the piece gets the hero, too, and leads on to the equipment window. */
  private passHero = false;
  private equip: BagPropItemData | undefined;

  constructor(
    part: HeroEquipItem['part'],
    slot: number,
    { onSelect = null, readOnly = false, redDotEnabled = true }: Manner = {},
  ) {
    super();
    this.part = part;
    this.slot = slot;
    this.readOnly = readOnly;
    this.onSelect = onSelect;
    this.redDotEnabled = redDotEnabled;
    this.shine = new Shine(part.effectGrp);
    UIUtil.onTap(part, this.onItemTap, this);
  }

  // ---- what it shows

  refresh(hero: FightHeroData | undefined, passHero = false): void {
    this.hero = hero;
    this.passHero = passHero;
    if (hero) this.showGear(this.getWornItem());
  }

  showGear(equip: BagPropItemData | undefined): void {
    const { frameImg, iconImg, nameLbl, placeImg, starGrp } = this.part;
    this.equip = equip;
    const part = equip?.equipSlot ?? this.slot;
    const nameKey = GameConst.TEXT_KEY_LIST_B[part];
    nameLbl.text = equip?.name ?? (nameKey ? getText(nameKey) : '');
    fitWidth(nameLbl, this.part.width);
    frameImg.source = equip ? UIUtil.qualityFrame(equip.quality) : '';
    iconImg.source = equip?.icon ?? '';
    placeImg.source = placePicture(part);
    const stars = equip?.equipInfo.valueOfType(HeroConst.FORGE_OP.CAST_GOLD) ?? 0;
    showStars(starGrp, stars);
    this.setGray(false);
    UIUtil.setRedDot(this.part, this.redDotEnabled && this.hasImprovement());
  }

  /** With `check`, better pieces in the bag count as well as what can be done for the worn one. */
  refreshRedDot(check: boolean): void {
    const isAsked = check && !this.readOnly && this.redDotEnabled && this.hero !== undefined;
    const worn = this.getWornItem();
    const isBetter = ({ data }: Choice) => !worn || data.quality > worn.quality;
    UIUtil.setRedDot(this.part, isAsked && (this.hasImprovement() || this.listCandidates().some(isBetter)));
  }

  hasImprovement(): boolean {
    return !this.readOnly && Boolean(this.wornRecord?.hasRedDot());
  }

  setSlot(slot: number): void {
    this.slot = slot;
  }

  setGray(on: boolean): void {
    UIUtil.setGray(this.part.frameImg, on);
    UIUtil.setGray(this.part.iconImg, on);
    if (!on && (this.equip?.quality ?? 0) >= SHINING) this.shine.start();
    else this.shine.stop();
  }

  /** The name below it. */
  setMarksVisible(on: boolean): void {
    this.part.nameLbl.visible = on;
  }

  // ---- what is there

  private get wornRecord(): HeroEquipData | undefined {
    return this.hero?.equipSlots[this.slot];
  }

  getWornItem(): BagPropItemData | undefined {
    return this.wornRecord?.propInfo;
  }

  /** What it shows; a place without a hero may show something, too. */
  getEquip(): BagPropItemData | undefined {
    return this.equip;
  }

  listCandidates(): Choice[] {
    return items().listEquipsForSlot(this.slot, undefined, false);
  }

  // ---- taps

  private onItemTap(): void {
    const { equip, hero, slot, wornRecord } = this;
    const { viewer } = GameGlobal;
    if (hero && !wornRecord) this.offerEquipment();
    else if (wornRecord && this.onSelect) this.onSelect();
    else if (wornRecord) {
      const { lineupPosition, propInfo } = wornRecord;
      viewer.open('EQUIP_INFO_POP', propInfo, lineupPosition, this.readOnly, this.passHero ? hero : null);
    } else if (equip) {
      viewer.open('EQUIP_INFO_POP', equip, slot, true);
    }
  }

  offerEquipment(): void {
    if (this.readOnly) return;
    const entries = items().listEquipsForSlot(this.slot);
    if (entries.length === 0) {
      GameGlobal.tips.warn(getText('NOTHING_TO_WEAR'));
      items().showKindSource(PackageConst.ITEM_TYPE.TYPE_EQUIP, this.slot);
    } else GameGlobal.viewer.open('EQUIP_SELECT_SCROLLER', entries, this.slot, this.onEquipPicked, this);
  }

  private onEquipPicked({ data }: Choice, slot: number): void {
    if (!this.hero) return;
    heroCtrl().sendEquipPlace(data.uid, wornAt(this.hero.lineupPosition, slot));
  }

  /** The window that has made it calls it when it leaves. */
  destroy(): void {
    this.shine.stop();
  }
}
