/** An item with its count and the beginning of its name, for rows without room for a second line. */
import { TextUtil } from '#core/utils/TextUtil';
import { ItemIconRenderer3 } from './ItemIconRenderer3.ts';

/** Characters. */
const NAME_LENGTH = 6;

export class ItemIconRenderer5 extends ItemIconRenderer3 {
  protected override onData(): void {
    super.onData();
    this.nameLbl.text = TextUtil.beginning(this.nameLbl.text, NAME_LENGTH);
  }
}
