/** One of the players whom a search has found. */

import { farName } from '#data/const/farName';
import { ItemRenderer } from '#engine';
import { HeadCircleItem } from '#game/view/common/parts/HeadCircleItem';
import { openProfile } from '#game/view/common/parts/openProfile';
import { showPeer, type TrialHelpPlayer } from './helpers.ts';

/**
 * Draws one found player with head, level and name; a tap on the head opens that player's profile.
 * It has no action of its own, since TrialFindInfoView acts on the selected row.
 */
export interface TrialFindInfoRender extends Skin<'TrialFindInfoRenderSkin'> {}
export class TrialFindInfoRender extends ItemRenderer<TrialHelpPlayer> {
  private readonly head: HeadCircleItem;

  constructor() {
    super();
    this.skinName = 'TrialFindInfoRenderSkin';
    this.head = new HeadCircleItem(this.headGrp, () => {
      // The data is read at the tap, not in the constructor, where the row has no player yet and
      // may later get another.
      const { roleId, serverId } = this.data;
      openProfile(roleId, serverId);
    });
  }

  protected override onData(): void {
    showPeer(this.head, this.data);
    this.headGrp.levelLbl.text = String(this.data.level);
    this.nameLbl.text = farName(this.data);
  }
}
