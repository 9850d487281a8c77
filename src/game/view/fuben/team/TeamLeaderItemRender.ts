/** A member's place in the room of a team. The leader may send others away. */

import { carbon, carbonCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';
import type { TeamMemberCard } from '#game/model/fuben/TeamState';
import { levelQuality } from '#game/view/per/levelTitle';
import { showPortrait } from './showPortrait.ts';

/**
 * Draws one place in the room, taken or free, and lets the leader send its member away.
 */
const LEADER = 1;
const NAME_WIDTH = 184;

export interface TeamLeaderItemRender extends Skin<'TeamMemberSkin'> {}
export class TeamLeaderItemRender extends ItemRenderer<TeamMemberCard | null> {
  constructor() {
    super();
    this.skinName = 'TeamMemberSkin';
    UIUtil.onTap(this.removeBtn, this.remove, this);
  }

  protected override onData(): void {
    const { data } = this;
    this.state = stateOf(data);
    this.markGrp.visible = data?.mark === 1;
    // Null is a free place: no head, no name, and level 1 for the colour.
    this.headGrp.visible = data !== null;
    this.nameLbl.text = data?.name ?? '';
    this.nameLbl.color = UIUtil.qualityInk(levelQuality(data?.level ?? 1));
    fitWidth(this.nameLbl, NAME_WIDTH);
    if (data) showPortrait(this.headGrp, data);
  }

  private remove(): void {
    // The server is told the place, not the player. Places count from 1, so the first cell sends
    // 1.
    carbonCtrl().sendAway(carbon().teamState?.room ?? 0, this.itemIndex + 1);
  }
}

/**
 * The leader's card is tested before the viewer's rights, so leaders never get the 'removable'
 * state on their own place. Other members are removable only when the viewer leads.
 */
function stateOf(card: TeamMemberCard | null) {
  if (!card) return 'empty';
  if (card.kind === LEADER) return 'leader';
  return carbon().isTeamLeader ? 'removable' : 'member';
}
