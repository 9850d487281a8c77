/** One of the first teams of the server to clear a chapter. */
import { getText } from '#core/getText';
import { ItemRenderer } from '#engine';
import type { TeamChapterRankRow } from '#game/model/fuben/TeamState';
import { medalImage } from '../../common/cells/rankText.ts';
import { TeamHeroItemRenderer } from './TeamHeroItemRenderer.ts';

/**
 * Shows one place of a chapter's ranking with its medal and the team's members.
 */
export interface TeamfubenRankChapterItemRender extends Skin<'TeamFirstSkin'> {}
export class TeamfubenRankChapterItemRender extends ItemRenderer<TeamChapterRankRow> {
  constructor() {
    super();
    this.skinName = 'TeamFirstSkin';
    this.memberList.itemRenderer = TeamHeroItemRenderer;
  }

  protected override onData(): void {
    const { members } = this.data;
    // Places follow the order of the list: the first cell has index 0 and becomes place 1, for the
    // medal as for the text.
    this.medalImg.source = medalImage(this.itemIndex + 1);
    this.rankLbl.text = getText('NUM_PAGE', this.itemIndex + 1);
    this.memberList.items = members;
    // A row may have no members; the label then stands in for the heads.
    this.emptyLbl.visible = members.length === 0;
  }
}
