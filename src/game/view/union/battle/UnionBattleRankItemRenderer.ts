/** A place in the guild battle: a player, or a guild. */
import { type RankRecord, RankRow } from '../../common/rows/RankRow.ts';

export interface WarPlace {
  /** 0 for those without points. */
  readonly rank: number;
  readonly name: string;
  readonly score: number;
  /** A guild. */
  readonly marked: boolean;
  /** Of the player, or of his guild. */
  readonly isOwn: boolean;
}

export class UnionBattleRankItemRenderer extends RankRow<WarPlace> {
  protected override describe({ isOwn, marked, name, rank, score }: WarPlace): RankRecord {
    return { rank, name: marked ? `【${name}】` : name, value: `${score}积分`, isOwn };
  }
}
