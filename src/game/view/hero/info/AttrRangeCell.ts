/** An attribute with a bar that shows how much of its most it has. */
import { Util } from '#core/utils/Util';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';

/** The most counts as at least 1; without a width, the bar is as wide as its skin has it. */
export type AttrRange = readonly [attr: number, value: number, most: number, width?: number];

/** On both sides of the text, together. */
const PADDING = 20;

/** Their skins have the same parts. */
type RangeSkin = 'HeroAttrRangeItemSkin' | 'HeroAttrRangeItem2Skin' | 'HeroAttrRangeItem3Skin';

type Parts = Skin<'HeroAttrRangeItemSkin'>;

export abstract class AttrRangeCell<Data = AttrRange | null> extends ItemRenderer<Data> {
  declare readonly nameLbl: Parts['nameLbl'];
  declare readonly barGrp: Parts['barGrp'];
  /** Of the full bar. */
  protected fullWidth: number;

  constructor(skin: RangeSkin) {
    super();
    this.skinName = skin;
    this.fullWidth = this.barGrp.barImg.width;
  }

  /** `width` is the room for the text. */
  protected showRange(name: string, ratio: number, text: string, width?: number): void {
    const { barImg, valueLbl } = this.barGrp;
    this.nameLbl.text = name;
    barImg.width = this.fullWidth * ratio;
    barImg.visible = ratio > 0;
    valueLbl.text = text;
    fitWidth(valueLbl, width ? width - PADDING : Number.POSITIVE_INFINITY);
  }
}

export const rangeText = (attr: number, value: number, most: number): string =>
  `${Util.attrValue(attr, value)}/${Util.attrValue(attr, most)}`;
