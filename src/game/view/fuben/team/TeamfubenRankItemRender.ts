/** Somebody who has passed a level of the dungeon for teams, and with how much power. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import type { Reply } from '#game/model/Reply';
import { levelQuality, levelTitle } from '#game/view/per/levelTitle';
import { type RankRecord, RankRow } from '../../common/rows/RankRow.ts';

type TeamRankEntry = Reply<'SC_TEAM_FUBEN_POWER_PG_RANK_INFO'>['list'][number];

export class TeamfubenRankItemRender extends RankRow<TeamRankEntry> {
  protected override onData(): void {
    super.onData();
    this.nameLbl.color = this.noteLbl.color = UIUtil.qualityInk(levelQuality(this.data.level));
  }

  protected describe({ level, name, power }: TeamRankEntry): RankRecord {
    return { rank: this.itemIndex + 1, name, note: levelTitle(level), value: Util.formatDecimalUnits(power) };
  }
}
