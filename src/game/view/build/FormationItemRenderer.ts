/** A formation; those that the player does not know yet say when they open. */
import { house } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { FormationSlot } from '#game/model/HouseModel';

/**
 * Draws one formation slot of a list. Whether the house model finds a slot for the id decides
 * touch, grayness, glints and the lock text together, while the name and picture come from the
 * slot itself.
 */
export interface FormationItemRenderer extends Skin<'FormationItemSkin'> {}
export class FormationItemRenderer extends ItemRenderer<FormationSlot> {
  constructor() {
    super();
    this.skinName = 'FormationItemSkin';
  }

  protected override onData(): void {
    const { cfg, id } = this.data;
    const isKnown = house().findFormationSlot(id) !== undefined;
    // Reads the first condition alone. `[[2, 30]]` gives OPEN_PASS with 30; an empty list leaves
    // both undefined and ends in OPEN_LEVEL with 0.
    const [[kind, value] = []] = cfg.unlock;
    // There is nothing to choose yet.
    this.touchable = isKnown;
    this.iconImg.source = `formation_${id}_png`;
    UIUtil.setGray(this.iconImg, !isKnown);
    this.glints.visible = isKnown;
    this.nameLbl.text = cfg.name;
    this.lockLbl.text = isKnown ? '' : getText(kind === 2 ? 'OPEN_PASS' : 'OPEN_LEVEL', value ?? 0);
    this.usedGrp.visible = id === house().formation?.activeId;
    UIUtil.setRedDot(this, house().canUpgradeFormationSlot(id));
  }
}
