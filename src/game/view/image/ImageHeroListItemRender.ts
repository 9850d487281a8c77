/** A group of the gallery: the cards of one quality below their caption. */
import type { GalleryHero, GalleryItem, GalleryPiece } from '#core/utils/config/gallery';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { ImageHeroItem } from './ImageHeroItem.ts';

export type ImageGroup = readonly (GalleryHero | GalleryItem | GalleryPiece)[];

export interface ImageHeroListItemRender extends Skin<'ImageHeroListSkin'> {}
export class ImageHeroListItemRender extends ItemRenderer<ImageGroup> {
  constructor() {
    super();
    this.skinName = 'ImageHeroListSkin';
    this.cardList.itemRenderer = ImageHeroItem;
  }

  protected override onData(): void {
    const [first] = this.data;
    this.titleLbl.text = first ? captionOf(first) : '';
    this.cardList.items = this.data;
  }
}

function captionOf(entry: ImageGroup[number]): string {
  if (entry.hero) return UIUtil.qualityName2(entry.quality);
  return ('sub_heads' in entry && String(entry.sub_heads || '')) || UIUtil.qualityName(entry.quality);
}
