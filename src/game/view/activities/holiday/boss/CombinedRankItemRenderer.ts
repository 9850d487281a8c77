/** A place among those who have hurt the beast of the day. */
import { Util } from '#core/utils/Util';
import { type RankRecord, RankRow } from '#game/view/common/rows/RankRow';

interface Hunter {
  readonly rank: number;
  readonly name: string;
  readonly damage: number;
  readonly isOwn?: boolean;
}

export class CombinedRankItemRenderer extends RankRow<Hunter> {
  protected describe({ damage, isOwn = false, name, rank }: Hunter): RankRecord {
    return { rank, name, value: Util.formatDecimalUnits(damage), isOwn };
  }
}
