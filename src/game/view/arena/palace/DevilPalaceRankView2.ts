/** Who has made how many points in the palace of silence so far. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arenaCtrl } from '#core/features';
import { listen } from '#core/news';
import { DevilPalaceRankItemRenderer, type PalaceRanking } from './DevilPalaceRankItemRenderer.ts';
import { showRanking } from './showRanking.ts';

/** Kind of the ranking. */
const NOW = 1;

export interface DevilPalaceRankView2 extends Skin<'DevilPalaceRank2Skin'> {}
export class DevilPalaceRankView2 extends BaseView {
  constructor() {
    super();
    this.skinName = 'DevilPalaceRank2Skin';
    this.rankList.itemRenderer = this.ownList.itemRenderer = DevilPalaceRankItemRenderer;
    // The ranking comes with the news itself and is not kept here, so each message redraws the
    // list from its own data.
    listen(this, {
      [MessageConst.DEVIL_PALACE_RANK_DATA]: (ranking: PalaceRanking) => showRanking(this, ranking),
    });
  }

  override onOpen(): void {
    arenaCtrl().requestPalaceRank(NOW);
    // Drawn with null until the answer to the request arrives through the listener above; nothing
    // is carried over from an earlier opening.
    showRanking(this, null);
  }
}
