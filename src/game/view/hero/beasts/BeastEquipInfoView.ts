/** Tells about one piece of a beast's equipment. */
import { BaseView } from '#core/base/BaseView';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { BeastEquip } from './BeastEquip.ts';

/**
 * Draws a single piece with its icon, name and attributes, at the level it has or at its highest
 * one. BeastEquip draws the icon, and the same slot and atMax pick the attributes, so both speak
 * of the same level.
 */
export interface BeastEquipInfoView extends Skin<'BeastEquipInfoSkin'> {}
export class BeastEquipInfoView extends BaseView {
  private readonly equip: BeastEquip;

  constructor() {
    super();
    this.skinName = 'BeastEquipInfoSkin';
    this.equip = new BeastEquip(this.equipGrp);
    this.attrList.itemRenderer = HeroAttrItemRenderer;
  }

  /** `atMax` shows it at the end of its way. */
  override onOpen(beast?: GuardMonsterData | null, slot = 0, atMax = false): void {
    // Without a config there are no names or icons to show, so nothing is drawn.
    if (!beast?.config) return;
    this.equip.show(beast, slot, atMax);
    this.nameLbl.elements = [{ text: beast.config.equipNames[slot] ?? '' }];
    this.attrList.items = beast.equipAttrs(beast.equipLevel(slot, atMax), slot);
  }

  override onExit(): void {
    // Stops the repeating timer of the shine, which would otherwise go on after the window has
    // closed.
    this.equip.destroy();
  }
}
