/** A team that still has room for the player. */
import { CarbonConst } from '#core/const/CarbonConst';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { TeamEntry } from '#game/model/Carbon/TeamState';
import { enterTeam } from './enterTeam.ts';
import { TeamHeroItemRenderer } from './TeamHeroItemRenderer.ts';

export interface TeamItemRenderer extends Skin<'TeamEntrySkin'> {}
export class TeamItemRenderer extends ItemRenderer<TeamEntry> {
  constructor() {
    super();
    this.skinName = 'TeamEntrySkin';
    this.memberList.itemRenderer = TeamHeroItemRenderer;
    UIUtil.onTap(this.joinBtn, () => {
      const { chapter, chapterLevel, room } = this.data;
      enterTeam(this.joinBtn, chapter, chapterLevel, CarbonConst.TEAM_JOIN.ROOM, room);
    });
  }

  protected override onData(): void {
    this.titleLbl.text = `${this.data.title}的队伍`;
    this.memberList.items = this.data.members;
  }
}
