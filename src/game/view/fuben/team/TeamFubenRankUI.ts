/** With how much power others have passed a level of the dungeon for teams. Whoever opens it asks for them. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon } from '#core/features';
import { listen } from '#core/news';
import { TeamfubenRankItemRender } from './TeamfubenRankItemRender.ts';

export interface TeamFubenRankUI extends Skin<'TeamPowerSkin'> {}
export class TeamFubenRankUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'TeamPowerSkin';
    this.rankList.itemRenderer = TeamfubenRankItemRender;
    listen(this, { [MessageConst.TEAM_FUBEN_POWER_PG_RANK_INFO]: this.refresh });
  }

  refresh(): void {
    this.rankList.items = carbon().teamRankData?.list ?? [];
  }
}
