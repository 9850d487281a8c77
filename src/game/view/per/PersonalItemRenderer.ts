/** A hero's place in a profile: a skill, or something that the hero wears. */
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';
import { Shine } from '../hero/Shine.ts';
import { type ProfileSlot, SLOT_TYPE } from './ProfileSlot.ts';
import { showSlotDetails } from './showSlotDetails.ts';
import { lookOf } from './slotLooks.ts';

/**
 * Draws one slot from the look that lookOf works out, and opens the slot's details on a tap. The
 * shine is handled apart from the rest: onData records whether it is wanted, and it runs while the
 * cell is on the stage.
 */
const EMPTY_FRAME = 'cell_empty_png';
const NAME_WIDTH = 102;

export interface PersonalItemRenderer extends Skin<'PersonalItemSkin'> {}
export class PersonalItemRenderer extends ItemRenderer<ProfileSlot> {
  private shines = false;
  private readonly shine: Shine;

  constructor() {
    super();
    this.skinName = 'PersonalItemSkin';
    this.shine = new Shine(this.effectGrp);
    UIUtil.onTap(this, this.showDetails, this);
  }

  protected override onData(): void {
    const look = lookOf(this.data, this.itemIndex);
    const { badge = '', icon = '', level = 0, name, place = '', star = 0 } = look;
    const isSkill = this.data.type === SLOT_TYPE.SKILL;
    this.state = isSkill ? 'skill' : null;
    // An empty string from the look is kept as it is; the fallback applies when there is no frame
    // at all. Skills then go without one.
    this.frameImg.source = look.frame ?? (isSkill ? '' : EMPTY_FRAME);
    this.iconImg.source = icon;
    this.placeImg.source = place;
    this.badgeImg.source = badge;
    this.lockImg.visible = look.locked ?? false;
    this.starGrp.visible = star > 0;
    this.starGrp.starLbl.text = String(star);
    this.levelLbl.text = level > 0 ? String(level) : '';
    this.nameLbl.elements = name;
    fitWidth(this.nameLbl, NAME_WIDTH);

    this.shines = look.shines ?? false;
    // Off the stage the wish is merely stored, and onEnter acts on it later.
    if (this.stage) this.refreshShine();
  }

  protected override onEnter(): void {
    this.refreshShine();
  }

  protected override onExit(): void {
    this.shine.stop();
  }

  private showDetails(): void {
    // Id 0 marks an empty place, which has no details to show.
    if (this.data.id) showSlotDetails(this.data);
  }

  private refreshShine(): void {
    // Cells are given new data while in use, so the old shine stops first; otherwise a slot that
    // should not shine would keep it.
    this.shine.stop();
    if (this.shines) this.shine.start();
  }
}
