/** The base of cells that show no more than the `text` of their record, on the label of their skin. */
import { ItemRenderer, type Label } from '#engine';

export class TextCell extends ItemRenderer<{ readonly text: string }> {
  declare readonly textLbl: Label;

  constructor(skin: keyof Skins) {
    super();
    this.skinName = skin;
  }

  protected override onData(): void {
    this.textLbl.text = this.data.text;
  }
}
