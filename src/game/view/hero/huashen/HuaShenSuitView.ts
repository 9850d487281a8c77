/** Suits of two shapes: the player wakes them, and all heroes gain by them. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { AttrPair } from '#data/tables/Tables';
import { suitGains } from '#rules/gains/transformGains';
import { type AttrValues, addAttrs } from '#rules/growth/attrValues';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { attrColumns } from './attrColumns.ts';
import { HuaShenSuitItemRenderer } from './HuaShenSuitItemRenderer.ts';

/**
 * Lists the suits and, below one another in three labels, the sum of what they give. refresh does
 * all the work, both on opening and for keepFresh, and starts its totals from nothing each time.
 */
export interface HuaShenSuitView extends Skin<'TransformSuitsSkin'> {}
export class HuaShenSuitView extends BaseView {
  constructor() {
    super();
    this.skinName = 'TransformSuitsSkin';
    this.suitList.itemRenderer = HuaShenSuitItemRenderer;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.suitList.items = heroes().getTransformSuits();
    const totals: AttrValues = [];
    // Those that nobody has woken yet show what there is to gain.
    for (const { bonus } of heroes().getTransformSuits()) addAttrs(totals, bonus, 0);
    // Comes on top of the zeros from above: a bonus of 200 reads +0 while its suit sleeps and +200
    // once it is woken.
    addAttrs(totals, suitGains(ConfigUtil.getRow, heroes().activeTransformSuits));
    // The index in totals is the attribute. flatMap passes over holes, so attributes that no suit
    // names get no line.
    const told = toldAttrs(totals.flatMap((value, attr): AttrPair[] => [[attr, value]]));
    const [first = [], second = [], third = []] = attrColumns(told, 3);
    this.totalLbl1.elements = first;
    this.totalLbl2.elements = second;
    this.totalLbl3.elements = third;
  }
}
