/**
 * The place for a hero's divine weapon or mount, on a part of a skin that is made of the piece `GatedSlot`. A tap tells
 * about what is there, or offers what lies in the bag.
 */
import { BaseClass } from '#core/base/BaseClass';
import { common, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { CommonConst } from '#data/const/CommonConst';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { type Gear, noneInBag } from '#game/model/hero/worn/gear';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { GEAR_ACT } from '#rules/growth/gearSteps';
import { GEAR_KIND, type GearKind } from '#rules/growth/itemGrowth';
import { nameWith } from '../nameWith.ts';
import { GEAR_HOMES, type GearMode } from './gearHomes.ts';
import { GEAR_KINDS } from './gearKinds.ts';

/**
 * Draws one gear slot and answers its taps, for a kind and a mode that stay fixed. `refresh` takes
 * the hero, looks up its piece in the home of that mode and keeps both; red dot and tap read those
 * two fields, so without a hero there is no dot and no window opens. `showItem` paints over frame
 * and icon but leaves both fields as they were. A pick from the bag comes back to `onPicked`,
 * which sends the request and redraws nothing itself; a later `refresh` does that.
 */
export class HeroEquipExItem extends BaseClass {
  static readonly slotKinds = GEAR_KIND;

  private readonly part: Skin<'HeroWinSkin'>['artifactSlot'];
  private readonly kind: GearKind;
  private readonly mode: GearMode;
  private hero: FightHeroData | undefined;
  private gear: Gear | undefined;

  /** Heroes of the garrison wear things of their own. */
  constructor(part: HeroEquipExItem['part'], kind: GearKind, mode: GearMode = CommonConst.MODE.NORMAL) {
    super();
    this.part = part;
    this.kind = kind;
    this.mode = mode;
    part.placeImg.source = GEAR_KINDS[kind].place;
    this.setHighlight(false);
    UIUtil.onTap(part, this.onItemTap, this);
  }

  isSystemOpen(showTip = false): boolean {
    return common().isSystemOpen(GEAR_KINDS[this.kind].feature, showTip);
  }

  // ---- what it shows

  refresh(hero: FightHeroData | undefined): void {
    this.hero = hero;
    // Without a hero this passes undefined on, which clears the slot back to its empty look.
    this.showGear(hero && GEAR_HOMES[this.mode].gearOf(hero, this.kind));
  }

  private showGear(gear: Gear | undefined): void {
    const { frameImg, iconImg, lockImg, nameLbl } = this.part;
    // An empty slot yields undefined for all of these, so the fallbacks below show the name of the
    // kind and no icon.
    const { name, quality, icon, equipInfo } = gear?.propInfo ?? {};
    this.gear = gear;
    lockImg.visible = !this.isSystemOpen();
    frameImg.source = gear ? UIUtil.qualityFrame(quality) : '';
    iconImg.source = icon ?? '';
    const level = equipInfo?.level ?? 0;
    // Level 7 adds "+7" to the name; level 0 adds nothing.
    nameLbl.elements = nameWith(name ?? GEAR_KINDS[this.kind].name, level > 0 ? `+${level}` : '');
    fitWidth(nameLbl, this.part.width);
    this.refreshRedDot(true);
  }

  /** An item in the place of what a hero wears. */
  showItem(id: number): void {
    const item = ConfigUtil.getItem(id);
    if (!item) return;
    this.part.frameImg.source = UIUtil.qualityFrame(item.quality);
    this.part.iconImg.source = UIUtil.itemIconPath(item.icon);
    UIUtil.hideRedDot(this.part);
  }

  refreshRedDot(check: boolean): boolean {
    const { gear, hero, kind, part } = this;
    // With `check` false the dot goes out whatever the state. A worn piece waits for a better one
    // in the bag or for its own growth; an empty slot waits as soon as the bag holds one piece of
    // the kind.
    const waits =
      check &&
      hero !== undefined &&
      this.isSystemOpen() &&
      (gear ? gear.hasBetterInBag(hero) || gear.hasRedDot() : GEAR_KINDS[kind].inBag().length > 0);
    UIUtil.setRedDot(part, waits);
    return waits;
  }

  /** The name below it, for windows that do not tell it elsewhere. */
  setHighlight(on: boolean): void {
    this.part.nameLbl.visible = on;
  }

  setGray(on: boolean): void {
    UIUtil.setGray(this.part.frameImg, on);
    UIUtil.setGray(this.part.iconImg, on);
  }

  // ---- taps

  private onItemTap(): void {
    const { gear, hero, kind, mode } = this;
    const { tips, viewer } = GameGlobal;
    // The feature is asked first, with its tip, so that a tap on a locked slot gets an answer even
    // when there is no hero.
    if (!this.isSystemOpen(true) || !hero) return;
    if (gear) {
      viewer.open('EQUIPEX_INFO', gear, hero, kind, false, false, mode);
      return;
    }

    const pieces = GEAR_KINDS[kind].inBag();
    if (pieces.length === 0) {
      tips.warn(noneInBag(kind));
      items().showKindSource(GEAR_KINDS[kind].type);
    } else viewer.open(GEAR_KINDS[kind].picker, null, pieces, GEAR_ACT.WEAR, this.onPicked, this);
  }

  private onPicked(piece: BagPropItemData | undefined): void {
    // The hero is read when the choice arrives, not when the picker opened, so a `refresh` in
    // between changes who gets the piece.
    if (piece && this.hero) GEAR_HOMES[this.mode].act(this.hero, this.kind, GEAR_ACT.WEAR, piece.uid);
  }
}
