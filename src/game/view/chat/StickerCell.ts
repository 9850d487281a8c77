/** A sticker to pick. */
import { ArtConst } from '#data/const/ArtConst';
import { ItemRenderer } from '#engine';
import { type Sticker, stickerSize } from '#rules/chat/stickers';

/**
 * Draws one sticker of a grid: whenever data is set, the image's path is put together from the id,
 * and the size follows from the sticker's type.
 */
export interface StickerCell extends Skin<'StickerCellSkin'> {}
export class StickerCell extends ItemRenderer<Sticker> {
  constructor() {
    super();
    this.skinName = 'StickerCellSkin';
  }

  protected override onData(): void {
    const { id, type } = this.data;
    this.stickerImg.source = ArtConst.STICKER + id + ArtConst.IMAGE;
    Object.assign(this.stickerImg, stickerSize(type));
  }
}
