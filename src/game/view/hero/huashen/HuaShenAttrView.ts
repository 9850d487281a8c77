/** What the shapes give together: the worn one to the own character, all of them to all heroes. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ownedGains, transformLevelRow } from '#rules/gains/transformGains';
import { type AttrValues, addAttrs, pairsOf } from '#rules/growth/attrValues';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';

/**
 * Fills two attribute lists when the window opens: one from the level row of the shape now worn,
 * the other from the gains of the player's records added together. Each list has a label that
 * takes its place when there is nothing to tell.
 */
export interface HuaShenAttrView extends Skin<'TransformAttrsSkin'> {}
export class HuaShenAttrView extends BaseView {
  constructor() {
    super();
    this.skinName = 'TransformAttrsSkin';
    for (const list of [this.wornList, this.ownedList]) list.itemRenderer = HeroAttrItemRenderer;
  }

  override onOpen(): void {
    const { transformRecords } = heroes();
    const id = heroes().currentTransformId();
    const { level = 0 } = heroes().getTransformRecord(id) ?? {};
    const worn = transformLevelRow(ConfigUtil.getRow, id, level)?.attrs;
    // With no record for the worn id, the level falls back to 0, which empties the list and shows
    // noneLbl.
    this.wornList.items = level > 0 ? toldAttrs(worn) : [];
    setShown(this.noneLbl, level === 0);
    // Gains are added into this one array, so records giving 100 and 50 of the same attribute end
    // up as one line of 150.
    const sums: AttrValues = [];
    for (const record of transformRecords) addAttrs(sums, ownedGains(ConfigUtil.getRow, record));
    this.ownedList.items = toldAttrs(pairsOf(sums));
    setShown(this.noShapeLbl, transformRecords.length === 0);
  }
}
