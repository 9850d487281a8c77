/** A row of up to two attributes with their values. */
import { ItemRenderer } from '#engine';

export interface AttrCell {
  readonly name: string;
  readonly value?: string;
}

/** Most names have two letters or four: their values stand in one column. */
const NAME = 4;

export const VALUE = { textColor: 0xfff100 };

export interface HeroInfoAttrItemRenderer extends Skin<'HeroInfoAttrItemSkin'> {}
export class HeroInfoAttrItemRenderer extends ItemRenderer<readonly AttrCell[]> {
  constructor() {
    super();
    this.skinName = 'HeroInfoAttrItemSkin';
  }

  protected override onData(): void {
    for (const [i, label] of [this.attrLbl, this.attrLbl2].entries()) {
      const cell = this.data[i];
      label.elements = cell
        ? [{ text: `${cell.name.padEnd(NAME, '　')}　` }, { text: cell.value ?? '0', style: VALUE }]
        : [];
    }
  }
}
