/** A day of an event that runs over several: past and present ones are open, later ones can be looked at. */
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';

export interface DayTab {
  readonly name: string;
  /** Or the name of the dot's picture. */
  readonly red?: boolean | string;
  readonly locked?: boolean;
}

export interface DayTabRenderer extends Skin<'DayTabSkin'> {}
export class DayTabRenderer extends ItemRenderer<DayTab> {
  constructor() {
    super();
    this.skinName = 'DayTabSkin';
  }

  protected override onData(): void {
    const { name, red, locked } = this.data;
    this.textLbl.text = name;
    setShown(this.lockImg, locked);
    UIUtil.setRedDot(this, red);
  }
}
