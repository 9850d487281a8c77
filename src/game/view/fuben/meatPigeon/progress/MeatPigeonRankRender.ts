/** A place on the board of the rogue-like run. */
import type { Reply } from '#game/model/Reply';
import { openProfile } from '#game/view/common/parts/openProfile';
import { type RankRecord, RankRow } from '#game/view/common/rows/RankRow';

/**
 * Fits an entry of the board to the common rank row, gathering the fields for the player's looks
 * under head. The rank is added by the view, and an entry without isOwn counts as somebody else's.
 * Choosing a row opens that role's profile.
 */
export type RogueRankEntry = Reply<'SC_MEAT_PIGEON_RANK'>['list'][number] & {
  readonly rank: number;
  readonly isOwn?: boolean;
};

export class MeatPigeonRankRender extends RankRow<RogueRankEntry> {
  protected describe({ figureClass, figureKind: kind, head: face, ...place }: RogueRankEntry): RankRecord {
    const { isOwn = false, name, rank, score } = place;
    return { rank, name, value: String(score), isOwn, head: { face, kind, figureClass } };
  }

  protected override choose({ roleId }: RogueRankEntry): void {
    openProfile(roleId);
  }
}
