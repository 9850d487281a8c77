/** One of several ways to a thing: what it is called, and the button that leads there. */
import { jumpCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { showBarrier } from '../common/parts/showBarrier.ts';
import { followJump } from './followJump.ts';

/** Its record is a row of the jump table. */
export interface HelpGoResourceRender extends Skin<'HelpWaySkin'> {}
export class HelpGoResourceRender extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'HelpWaySkin';
    UIUtil.onTap(this.goBtn, () => followJump(this.data));
  }

  protected override onData(): void {
    this.numberLbl.text = `途径${this.itemIndex + 1}`;
    const row = ConfigUtil.getRow('JUMP', this.data);
    this.nameLbl.text = row?.name ?? '';
    showBarrier(this.goBtn, () => row && jumpCtrl().barrierTo(row.type, row.param));
  }
}
