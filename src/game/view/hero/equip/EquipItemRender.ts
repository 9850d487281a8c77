/** One of a hero's four places for equipment, where players choose the piece that they look at. */
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import { placePicture } from './HeroEquipItem.ts';

export interface EquipItemRender extends Skin<'EquipItemSkin'> {}
export class EquipItemRender extends ItemRenderer<HeroEquipData | null> {
  constructor() {
    super();
    this.skinName = 'EquipItemSkin';
  }

  protected override onData(): void {
    const piece = this.data?.propInfo;
    this.frameImg.source = piece ? UIUtil.qualityFrame(piece.quality) : '';
    this.iconImg.source = piece?.icon ?? '';
    this.placeImg.source = placePicture(piece?.equipSlot ?? this.itemIndex + 1);
  }
}
