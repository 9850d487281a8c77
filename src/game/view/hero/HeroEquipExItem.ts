/**
 * The place for a hero's divine weapon or mount, on a part of a skin that is made of the piece `GatedSlot`. A tap tells
 * about what is there, or offers what lies in the bag.
 */
import { BaseClass } from '#core/base/BaseClass';
import { SystemConst } from '#core/const/SystemConst';
import { common, heroCtrl, heroes, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import type { ArtifactData } from '#game/model/hero/ArtifactData';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { MountData } from '#game/model/hero/MountData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { nameWith } from './nameWith.ts';

/**
 * Runs a single gear slot on a skin part that its holder passes in; the kind selects the texts,
 * the feature, the lookup and the request to the server. The holder calls `refresh` with a hero,
 * which stores the hero and its gear, and both the red dot and the taps work from these fields. A
 * tap opens the details of worn gear, or a picker whose choice comes back to `onPicked`. Sending
 * draws nothing: a new piece shows when the holder refreshes again.
 */
const { RIDES, SHENGBING } = SystemConst.FEATURE_ID;

const slotKinds = { ARTIFACT: 1, MOUNT: 2 } as const;
/**
 * Taken from the values above, so it is 1 | 2.
 */
export type GearKind = (typeof slotKinds)[keyof typeof slotKinds];

/**
 * A further kind needs more than an entry here: the methods below test for `ARTIFACT` and treat
 * whatever else comes as a mount.
 */
const KINDS = {
  [slotKinds.ARTIFACT]: {
    feature: SHENGBING,
    name: '神兵',
    place: 'icon_halberd_png',
    noneInBag: '背包中没有神兵',
    picker: 'SHENBING_SELECT_SCROLL',
  },
  [slotKinds.MOUNT]: {
    feature: RIDES,
    name: '坐骑',
    place: 'icon_saddle_png',
    noneInBag: '背包中没有坐骑',
    picker: 'MOUNT_SELECT_SCROLL',
  },
} as const;

/** Asks the server to put the piece on. */
const WEAR = 1;

export class HeroEquipExItem extends BaseClass {
  static readonly slotKinds = slotKinds;

  private readonly part: Skin<'HeroWinSkin'>['artifactSlot'];
  private readonly kind: GearKind;
  private hero: FightHeroData | undefined;
  private gear: ArtifactData | MountData | undefined;

  constructor(part: HeroEquipExItem['part'], kind: GearKind) {
    super();
    this.part = part;
    this.kind = kind;
    part.placeImg.source = KINDS[kind].place;
    // The placeholder and the lock exclude each other. They are set here and not in `refresh`,
    // while a tap asks again whether the feature is open.
    part.placeImg.visible = this.isSystemOpen();
    part.lockImg.visible = !part.placeImg.visible;
    this.setHighlight(false);
    UIUtil.onTap(part, this.onItemTap, this);
  }

  isSystemOpen(showTip = false): boolean {
    return common().isSystemOpen(KINDS[this.kind].feature, showTip);
  }

  // ---- what it shows

  refresh(hero: FightHeroData | undefined): void {
    this.hero = hero;
    this.showGear(hero && this.gearOf(hero));
  }

  private gearOf({ gearKey }: FightHeroData): ArtifactData | MountData | undefined {
    // Both kinds are found under the same `gearKey` of the hero; only the store differs.
    return this.kind === slotKinds.ARTIFACT ? heroes().getArtifactAt(gearKey) : heroes().getMountAt(gearKey);
  }

  private showGear(gear: ArtifactData | MountData | undefined): void {
    const { frameImg, iconImg, nameLbl } = this.part;
    // An empty slot leaves all of these undefined, so the label falls back to the name of the
    // kind.
    const { name, quality, icon, equipInfo } = gear?.propInfo ?? {};
    this.gear = gear;
    frameImg.source = gear ? UIUtil.qualityFrame(quality) : '';
    iconImg.source = icon ?? '';
    const level = equipInfo?.level ?? 0;
    // Level 5 adds +5; level 0, or gear that tells no level, adds nothing.
    nameLbl.elements = nameWith(name ?? KINDS[this.kind].name, level > 0 ? `+${level}` : '');
    // Comes after the text is set, because it is the new text that has to fit the slot.
    fitWidth(nameLbl, this.part.width);
    this.refreshRedDot(true);
  }

  /** An item in the place of what a hero wears. */
  showItem(id: number): void {
    // Only the pictures change: hero and gear stay those of the last `refresh`, and a tap still
    // goes by them. An unknown id leaves the slot as it was.
    const item = ConfigUtil.getItem(id);
    if (!item) return;
    this.part.frameImg.source = UIUtil.qualityFrame(item.quality);
    this.part.iconImg.source = UIUtil.itemIconPath(item.icon);
    UIUtil.hideRedDot(this.part);
  }

  refreshRedDot(check: boolean): boolean {
    const { hero, kind, part } = this;
    // Without `check` or without a hero the dot is cleared and the hero is not asked. Otherwise
    // either reason is enough: something to do for the gear, or a piece that could be worn.
    const waits =
      check &&
      hero !== undefined &&
      (kind === slotKinds.ARTIFACT
        ? hero.artifactRedDot() || hero.canWearArtifact()
        : hero.mountRedDot() || hero.canWearMount());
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
    const { gear, hero, kind } = this;
    const { tips, viewer } = GameGlobal;
    // The feature is tested first, since that test tells the player why nothing opens; a missing
    // hero ends the tap silently.
    if (!this.isSystemOpen(true) || !hero) return;
    if (gear) {
      viewer.open('EQUIPEX_INFO', gear, hero, kind, false, false);
      return;
    }

    // The bag is read at each tap, so the picker gets what lies there now. An empty bag gives a
    // tip instead of an empty picker.
    const pieces = kind === slotKinds.ARTIFACT ? items().listExtEquipA() : items().listExtEquipB();
    if (pieces.length === 0) tips.tipAlt(KINDS[kind].noneInBag);
    else viewer.open(KINDS[kind].picker, null, pieces, WEAR, this.onPicked, this);
  }

  private onPicked(piece: BagPropItemData | undefined): void {
    // The picker may come back without a piece. The hero is the one of the latest `refresh`, read
    // now and not when the picker opened.
    if (!piece || !this.hero) return;

    const { gearKey } = this.hero;
    if (this.kind === slotKinds.ARTIFACT) heroCtrl().sendArtifactTrain(piece.uid, gearKey, WEAR);
    else heroCtrl().sendMountTrain(piece.uid, gearKey, WEAR);
  }
}
