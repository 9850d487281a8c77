/** A prize and how likely it is: its third number, in hundredths of a per cent. */
import { pairOf } from './ItemCell.ts';
import { ItemIconRenderer } from './ItemIconRenderer.ts';

export interface ChanceRenderer extends Skin<'ChanceSkin'> {}
export class ChanceRenderer extends ItemIconRenderer {
  constructor() {
    super('ChanceSkin');
  }

  protected override onData(): void {
    super.onData();
    const [, , chance = 0] = pairOf(this.data);
    this.chanceLbl.text = `${chance / 100}%`;
  }
}
