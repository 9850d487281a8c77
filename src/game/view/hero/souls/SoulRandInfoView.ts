/** The random attributes that a kind of souls can have, each from its lowest to its highest value. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import type { TextElement } from '#engine';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { SoulRandInfoItemRender } from './SoulRandInfoItemRender.ts';

/**
 * Picks the rows of the refining table that belong to the item id given on opening, and turns each
 * into a title and a styled range. A missing table or an id without rows gives an empty list.
 */
const VALUE = { textColor: ON_PAPER.enough, bold: true };

export interface SoulRandInfoView extends Skin<'SoulPoolSkin'> {}
export class SoulRandInfoView extends BaseView {
  constructor() {
    super();
    this.skinName = 'SoulPoolSkin';
    this.poolList.itemRenderer = SoulRandInfoItemRender;
  }

  override onOpen(soul: number): void {
    const pool = Object.values(ConfigUtil.getTable('XIANHUN_REFINE_FIG') ?? {}).filter(
      ({ soulItemId }) => soulItemId === soul,
    );
    // Takes the first attribute of a row and both ends of its range. Rows whose attribute
    // toldAttrs leaves out give an empty array, which flatMap drops; the double brackets keep each
    // line together as one item.
    this.poolList.items = pool.flatMap(({ attr: [attr], range }): TextElement[][] => {
      const [lowest, highest] = range.map(value => Util.attrValueText2(attr, value));
      const isTold = toldAttrs([[attr, range[0]]]).length > 0;
      return isTold
        ? [[{ text: Util.attrTitle(attr) }, { text: `${lowest} ~ ${highest}`, style: VALUE }]]
        : [];
    });
  }
}
