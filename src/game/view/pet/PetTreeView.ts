/** The tree of the garden, which bears something for whoever tends it, so many times a day. */
import { BaseView } from '#core/base/BaseView';
import { maid } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { breathe } from './motion.ts';
import { PetTreeActItemRenderer } from './PetTreeActItemRenderer.ts';
import { VALUE } from './petTexts.ts';

/**
 * Shows how many times are left today and a list of the ways to tend the tree, one cell for each
 * row of MAID_GIVE_FIG. The view only reads: the request itself is sent by PetTreeActItemRenderer.
 * Both showTimes and showCare run on opening and are given to keepFresh as well.
 */
export interface PetTreeView extends Skin<'PetTreeSkin'> {}
export class PetTreeView extends BaseView {
  constructor() {
    super();
    this.skinName = 'PetTreeSkin';
    this.careList.itemRenderer = PetTreeActItemRenderer;
    keepFresh(this, this.showTimes, this.showCare);
  }

  override onEnter(): void {
    breathe(this.sceneGrp.glowImg);
  }

  override onOpen(): void {
    this.showTimes();
    this.showCare();
  }

  private showTimes(): void {
    this.sceneGrp.timesLbl.elements = [
      { text: `${getText('MAID_GIFT_TIP1')} ` },
      { text: `${maid().treeTimesLeft}`, style: VALUE },
      { text: ' 次', style: { size: 24, textColor: 0xfbecca } },
    ];
  }

  private showCare(): void {
    const rows = Object.entries(ConfigUtil.getTable('MAID_GIVE_FIG') ?? {});
    // Ids come from the keys of the table, which are text: key '3' becomes id 3. It stands after
    // the spread so that it wins over an id in the row, and the rows of the table are copied, not
    // changed.
    this.careList.items = rows.map(([id, row]) => ({ ...row, id: Number(id) }));
  }
}
