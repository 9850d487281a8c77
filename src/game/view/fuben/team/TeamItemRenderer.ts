/** A team that still has room for the player. */
import { CarbonConst } from '#data/const/CarbonConst';
import { ItemRenderer } from '#engine';
import type { TeamEntry } from '#game/model/fuben/TeamState';
import { entersTeam } from './entersTeam.ts';
import { TeamHeroItemRenderer } from './TeamHeroItemRenderer.ts';

/**
 * Lists one team's members under its title and lets the player join exactly that team through its
 * button.
 */
export interface TeamItemRenderer extends Skin<'TeamEntrySkin'> {}
export class TeamItemRenderer extends ItemRenderer<TeamEntry> {
  constructor() {
    super();
    this.skinName = 'TeamEntrySkin';
    this.memberList.itemRenderer = TeamHeroItemRenderer;
    // The place comes from the entry at hand, not from the window's choice. The room number as
    // third value names this team; the window's own buttons pass only chapter and level.
    entersTeam(this.joinBtn, CarbonConst.TEAM_JOIN.ROOM, () => {
      const { chapter, chapterLevel, room } = this.data;
      return [chapter, chapterLevel, room];
    });
  }

  protected override onData(): void {
    this.titleLbl.text = `${this.data.title}的队伍`;
    this.memberList.items = this.data.members;
  }
}
