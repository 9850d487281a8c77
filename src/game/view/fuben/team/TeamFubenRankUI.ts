/** With how much power others have passed a level of the dungeon for teams. Whoever opens it asks for them. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { keepFresh } from '#core/fresh';
import { TeamfubenRankItemRender } from './TeamfubenRankItemRender.ts';

export interface TeamFubenRankUI extends Skin<'TeamPowerSkin'> {}
export class TeamFubenRankUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'TeamPowerSkin';
    this.rankList.itemRenderer = TeamfubenRankItemRender;
    keepFresh(this, this.refresh);
  }

  refresh(): void {
    this.rankList.items = carbon().teamRankData?.list ?? [];
  }
}
