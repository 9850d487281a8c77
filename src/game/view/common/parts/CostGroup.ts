/** A cost within a text, on a part of a skin that is made of the shared piece `CostText`. Its links tell of items. */
import { Util } from '#core/utils/Util';
import type { Group, RichLabel, TextElement } from '#engine';

type CostPart = Group & { readonly linkLbl: RichLabel; readonly valueLbl: RichLabel };

const COLOR = 0xff4e4e;

export class CostGroup {
  private readonly linkLbl: RichLabel;
  private readonly valueLbl: RichLabel;

  constructor({ linkLbl, valueLbl }: CostPart, size = 22) {
    this.linkLbl = linkLbl;
    this.valueLbl = valueLbl;
    for (const label of [linkLbl, valueLbl]) {
      label.text = '';
      label.color = COLOR;
    }
    this.setSize(size);
    // The target of a link begins with an item's id.
    linkLbl.on('link', ({ data }) => Util.showItemInfo(Number.parseInt(data, 10)));
  }

  get visible(): boolean {
    return this.valueLbl.visible;
  }
  set visible(value: boolean) {
    this.linkLbl.visible = value;
    this.valueLbl.visible = value;
  }

  /** Of the letters, in points. */
  setSize(size: number): void {
    this.linkLbl.size = size;
    this.valueLbl.size = size;
  }

  /** Of the value alone. */
  get size(): number {
    return this.valueLbl.size;
  }
  set size(value: number) {
    this.valueLbl.size = Math.trunc(value);
  }

  set text(value: string | number | readonly TextElement[]) {
    if (typeof value === 'object') this.textFlow = value;
    else this.valueLbl.text = String(value);
  }

  set textFlow(value: readonly TextElement[]) {
    this.valueLbl.elements = value;
  }

  set linkFlow(value: readonly TextElement[]) {
    this.linkLbl.elements = value;
  }

  set textColor(value: number) {
    this.valueLbl.color = value;
  }

  set stroke(value: number) {
    this.valueLbl.stroke = value;
  }

  set verticalCenter(value: number) {
    this.valueLbl.centerY = value;
  }
}
