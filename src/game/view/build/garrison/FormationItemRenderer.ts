/** A formation; those that the player does not know yet say when they open. */
import { house } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { FormationSlot } from '#game/model/HouseModel';

/** The way of `unlock` that waits for a stage; the other waits for a level. */
const STAGE = 2;

export interface FormationItemRenderer extends Skin<'FormationItemSkin'> {}
export class FormationItemRenderer extends ItemRenderer<FormationSlot> {
  constructor() {
    super();
    this.skinName = 'FormationItemSkin';
  }

  protected override onData(): void {
    const { cfg, id } = this.data;
    const isKnown = house().findFormationSlot(id) !== undefined;
    const [[kind, value] = []] = cfg.unlock;
    // There is nothing to choose yet.
    this.touchable = isKnown;
    this.iconImg.source = `formation_${id}_png`;
    UIUtil.setGray(this.iconImg, !isKnown);
    this.glints.visible = isKnown;
    this.nameLbl.text = cfg.name;
    this.lockLbl.text = isKnown ? '' : getText(kind === STAGE ? 'OPEN_PASS' : 'OPEN_LEVEL', value ?? 0);
    this.usedGrp.visible = id === house().formation?.activeId;
    UIUtil.setRedDot(this, house().canUpgradeFormationSlot(id));
  }
}
