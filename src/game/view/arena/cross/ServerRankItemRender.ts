/** Somebody of the player's own server in the contest, and whether the way leads on. */

import { arena } from '#core/features';
import { getText } from '#core/getText';
import { ToolUtil } from '#core/utils/ToolUtil';
import { ON_PAPER } from '#data/const/colours';
import type { CrossMatchData } from '#game/model/arena/records';
import { openProfile } from '#game/view/common/parts/openProfile';
import { RankRow } from '../../common/rows/RankRow.ts';
import { headOf, recordText } from './contestants.ts';

const SLOTS = 16;
const COLOR = { ON: ON_PAPER.enough, OUT: ON_PAPER.faint, AWAY: 0x875096 };

export class ServerRankItemRender extends RankRow<CrossMatchData> {
  protected override describe(player: CrossMatchData) {
    return {
      rank: player.rank,
      name: ToolUtil.namePart(player.name),
      head: headOf(player),
      note: recordText(player),
      value: getText(`ARENA_CROSS_SERVER_RANK_DES${statusOf(player)}`),
    };
  }

  protected override onData(): void {
    super.onData();
    this.valueLbl.color = { 4: COLOR.AWAY, 5: COLOR.OUT, 6: COLOR.ON }[statusOf(this.data)];
  }

  protected override choose({ roleId }: CrossMatchData): void {
    openProfile(roleId);
  }
}

/** Number of the text: takes no part, is out, or goes on. */
function statusOf({ rank }: CrossMatchData): 4 | 5 | 6 {
  if (rank === 0) return 4;
  return rank > SLOTS * (arena().crossServerRank?.group ?? 0) ? 5 : 6;
}
