/** What some places on the pray altar's board bring. */
import type { RowOf } from '#data/tables/Tables';
import { PlaceRewardRender } from '../PlaceRewardRender.ts';

export class PrayAltarRankItemRenderer extends PlaceRewardRender<RowOf<'PRAY_ALTAR_RANK_REWARD_FIG'>> {
  protected condition(need: number): string {
    return `需积分满${need}`;
  }
}
