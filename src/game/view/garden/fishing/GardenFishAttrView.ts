/** What all fish in the bowls give together. */
import { BaseView } from '#core/base/BaseView';
import { garden } from '#core/features';
import { setShown } from '#core/utils/ui/setShown';
import { attrsOnPaper } from './fishFacts.ts';

/**
 * Reads the summed attributes of all bowls once on opening and shows either them or an empty
 * notice.
 */
export interface GardenFishAttrView extends Skin<'GardenFishAttrSkin'> {}
export class GardenFishAttrView extends BaseView {
  constructor() {
    super();
    this.skinName = 'GardenFishAttrSkin';
  }

  override onOpen(): void {
    const attrs = garden().totalBowlAttrs();
    // Emptiness is judged by the runs made from the attributes, so the two labels can't both be
    // shown.
    const isEmpty = garden().attrRuns(attrs).length === 0;
    this.attrLbl.elements = isEmpty ? [] : attrsOnPaper(attrs);
    setShown(this.attrLbl, !isEmpty);
    setShown(this.emptyLbl, isEmpty);
  }
}
