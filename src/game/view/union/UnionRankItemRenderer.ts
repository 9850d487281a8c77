/** A guild and its place among the others. */
import type { UnionBaseData } from '#game/model/union/UnionBaseData';
import { type RankRecord, RankRow } from '../common/rows/RankRow.ts';

export interface RankedUnion extends UnionBaseData {
  readonly rankNo: number;
  readonly isOwn?: boolean;
}

export class UnionRankItemRenderer extends RankRow<RankedUnion> {
  protected describe({
    rankNo,
    name,
    level,
    exp,
    memberCount,
    maxMembers,
    isOwn = false,
  }: RankedUnion): RankRecord {
    const members = `${memberCount}/${maxMembers}`;
    return { rank: rankNo, name, note: `${level}级　经验 ${exp}`, value: members, isOwn };
  }
}
