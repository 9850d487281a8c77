/** A place among the players of the own servers; there only the order counts. */
import type { RankRecord } from '#game/view/common/rows/RankRow';
import { DevilPalaceRankItemRenderer, type PalaceRank } from './DevilPalaceRankItemRenderer.ts';

export class DevilPalaceRankItemRenderer2 extends DevilPalaceRankItemRenderer {
  protected override describe(entry: PalaceRank): RankRecord {
    return { ...super.describe(entry), value: '' };
  }
}
