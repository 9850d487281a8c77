/** A member of a team: head and name. */
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';
import type { TeamMemberCard } from '#game/model/fuben/TeamState';
import { openProfile } from '#game/view/common/parts/openProfile';
import { showPortrait } from './showPortrait.ts';

/**
 * Shows the head and name of whichever team member the cell is given, and opens that member's
 * profile on a tap.
 */
const NAME_WIDTH = 98;

export interface TeamHeroItemRenderer extends Skin<'TeamHeadSkin'> {}
export class TeamHeroItemRenderer extends ItemRenderer<TeamMemberCard> {
  constructor() {
    super();
    this.skinName = 'TeamHeadSkin';
    // `data` is read at the tap, so a cell that has been given another member opens the right
    // profile.
    UIUtil.onTap(this, () => openProfile(this.data.roleId, String(this.data.serverId)));
  }

  protected override onData(): void {
    showPortrait(this.headGrp, this.data);
    this.nameLbl.text = this.data.name;
    // Follows the text, since it is the new name that has to fit.
    fitWidth(this.nameLbl, NAME_WIDTH);
  }
}
