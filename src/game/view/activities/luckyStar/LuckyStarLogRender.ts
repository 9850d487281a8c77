/** Who has drawn which number. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import type { Reply } from '#game/model/Reply';
import { pairOf } from '#game/view/common/cells/ItemCell';

/**
 * Writes one log entry as a single line of coloured pieces: the player, the number drawn and the
 * prize, which shares the player's colour.
 */
const [NAME, NUMBER] = [{ textColor: 0x9a4a00 }, { textColor: ON_PAPER.enough }];

export interface LuckyStarLogRender extends Skin<'LuckyStarLogSkin'> {}
export class LuckyStarLogRender extends ItemRenderer<Reply<'SC_PROTOCOLS_LOG'>['entries'][number]> {
  constructor() {
    super();
    this.skinName = 'LuckyStarLogSkin';
  }

  protected override onData(): void {
    const { number, playerName, rewards } = this.data;
    // Only the first reward is told, as its name and count joined by `×`. Without an item the
    // prize is an empty text, and an item without a configured name leaves just the count.
    const [item, count] = pairOf(rewards[0]);
    const prize = item
      ? `${ConfigUtil.getItem(item)?.name ?? ''}×${Util.formatDecimalUnits(count ?? 0)}`
      : '';
    this.textLbl.elements = [
      { text: playerName, style: NAME },
      { text: ' 摇出 ' },
      { text: `${number}`, style: NUMBER },
      { text: '，获得 ' },
      { text: prize, style: NAME },
    ];
  }
}
