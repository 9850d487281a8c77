/** A member of a team: head and name. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';
import type { TeamMemberCard } from '#game/model/fuben/TeamState';
import { showPortrait } from './showPortrait.ts';

const NAME_WIDTH = 98;

export interface TeamHeroItemRenderer extends Skin<'TeamHeadSkin'> {}
export class TeamHeroItemRenderer extends ItemRenderer<TeamMemberCard> {
  constructor() {
    super();
    this.skinName = 'TeamHeadSkin';
    UIUtil.onTap(this, () =>
      GameGlobal.viewer.open('PERSONAL_NEW_VIEW', this.data.roleId, false, String(this.data.serverId)),
    );
  }

  protected override onData(): void {
    showPortrait(this.headGrp, this.data);
    this.nameLbl.text = this.data.name;
    fitWidth(this.nameLbl, NAME_WIDTH);
  }
}
