/** Who has drawn which number. */
import { ON_PAPER } from '#core/const/colours';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ItemRenderer } from '#engine';
import type { Reply } from '#game/model/Reply';
import { withAllDigits } from './numbers.ts';

const [NAME, NUMBER] = [{ textColor: 0x9a4a00 }, { textColor: ON_PAPER.enough }];

export interface LuckyStarLogRender extends Skin<'LuckyStarLogSkin'> {}
export class LuckyStarLogRender extends ItemRenderer<Reply<'SC_PROTOCOLS_LOG'>['entries'][number]> {
  constructor() {
    super();
    this.skinName = 'LuckyStarLogSkin';
  }

  protected override onData(): void {
    const { number, playerName, rewards } = this.data;
    const [first] = rewards;
    const prize = first ? `${ConfigUtil.getField('ITEM', first.itemId, 'name', '')}×${first.count}` : '';
    this.textLbl.elements = [
      { text: playerName, style: NAME },
      { text: ' 摇出 ' },
      { text: withAllDigits(number), style: NUMBER },
      { text: '，获得 ' },
      { text: prize, style: NAME },
    ];
  }
}
