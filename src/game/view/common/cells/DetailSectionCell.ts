/** One part of what a thing gives: attributes, a text, or both, below its heading. */
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { AttrPair } from '#data/tables/Tables';
import { ItemRenderer, type TextElement } from '#engine';
import { showStars } from '#game/view/per/showStars';
import { showAttributes } from '../parts/showAttributes.ts';
import { ItemIconRenderer } from './ItemIconRenderer.ts';

export interface DetailSection {
  readonly title: string;
  /** How far it has come. */
  readonly grown?: string;
  /** The same as stars; the first one is grey before there are any. */
  readonly stars?: number;
  readonly attrs?: readonly AttrPair[];
  readonly text?: readonly TextElement[];
  /** Pieces of a suit, heroes of a bond: those that are missing are grey. */
  readonly items?: readonly { readonly id: number; readonly isMissing?: boolean }[];
  /** Tells more about it. */
  readonly onInfo?: () => void;
}

export interface DetailSectionCell extends Skin<'DetailSectionSkin'> {}
export class DetailSectionCell extends ItemRenderer<DetailSection> {
  constructor() {
    super();
    this.skinName = 'DetailSectionSkin';
    this.itemList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.headGrp.infoBtn, () => this.data.onInfo?.());
  }

  protected override onData(): void {
    const { attrs = [], grown, items = [], onInfo, stars, text = [], title } = this.data;
    const { headLbl, infoBtn } = this.headGrp;
    const { attrList, descLbl, itemList, starGrp } = this;
    showAttributes({ attrList, headLbl }, title, attrs, grown);
    setShown(attrList, attrs.length > 0);
    descLbl.elements = text;
    setShown(descLbl, text.length > 0);
    itemList.items = items.map(({ id }) => id);
    for (const [i, { isMissing }] of items.entries()) UIUtil.setGray(itemList.cellAt(i), isMissing === true);
    setShown(itemList, items.length > 0);
    setShown(infoBtn, onInfo);
    showStars(starGrp, Math.max(1, stars ?? 0));
    UIUtil.setGray(starGrp, !stars);
    setShown(starGrp, stars !== undefined);
  }
}
