/** The sign of a bond, as heroes wear it. */
import { ItemRenderer } from '#engine';
import { bondRows, runIcon } from './runHero.ts';

/**
 * Draws a bond's icon from the first of its rows; a bond without rows leaves the image as it was.
 */
export interface MeatPigeonJbItemRender extends Skin<'RogueBondSignSkin'>, ItemRenderer<number> {}
export class MeatPigeonJbItemRender extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'RogueBondSignSkin';
  }

  protected override onData(): void {
    const [first] = bondRows(this.data);
    if (first) this.iconImg.source = runIcon(first.icon);
  }
}
