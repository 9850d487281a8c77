/** The plain tab along the top of a window's content: it shows the name of its record. */
import { ItemRenderer } from '#engine';

export class TabBarItemRender extends ItemRenderer<{ name: string }> {
  constructor() {
    super();
    this.skinName = 'PageTab';
  }
}
