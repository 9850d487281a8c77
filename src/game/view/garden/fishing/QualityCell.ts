/** A quality of fish in a list, in its colour. */
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';

/**
 * Turns the number of a quality into its name and colour for a row of a list. The names are
 * exported, so other code can use the same words.
 */
export const qualityNames: Readonly<Record<number, string>> = { 3: '蓝色', 4: '紫色', 5: '橙色', 6: '红色' };

export interface QualityCell extends Skin<'GardenQualityRow'> {}
export class QualityCell extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'GardenQualityRow';
  }

  protected override onData(): void {
    // A quality outside 3 to 6 leaves the text empty.
    this.textLbl.text = qualityNames[this.data] ?? '';
    this.textLbl.color = UIUtil.qualityValue3(this.data);
  }
}
