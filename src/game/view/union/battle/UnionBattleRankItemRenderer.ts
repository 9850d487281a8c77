/** A place in the guild battle: a player, or a guild. */
import type { WarRank } from '#game/model/union/UnionBattleData';
import { type RankRecord, RankRow } from '../../common/rows/RankRow.ts';

export class UnionBattleRankItemRenderer extends RankRow<WarRank> {
  protected override describe({ marked, name, rank, score }: WarRank): RankRecord {
    return { rank, name: marked ? `【${name}】` : name, value: `${score}积分` };
  }
}
