/** What the player's own relic site has brought, and who came by. Leaving the window takes it. */
import { BaseView } from '#core/base/BaseView';
import { carbon, carbonCtrl } from '#core/features';
import { getText } from '#core/getText';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';

/** Kind of a line about somebody who has taken something. */
const ROBBED = 3;

export interface RelicRewardUI extends Skin<'RelicRewardSkin'> {}
export class RelicRewardUI extends BaseView {
  override endsWithLine = true;

  constructor() {
    super();
    this.skinName = 'RelicRewardSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this.confirmBtn, this.close, this);
  }

  override onOpen(): void {
    // Missing reward data leaves all three lists empty, so the window still opens.
    const { extraRewards = [], log = [], rewards = [] } = carbon().relicReward ?? {};
    this.nameLbl.text = carbon().getRelicSite(0)?.name ?? '';
    // Both kinds of rewards share one list, each turned into a pair: itemId 7 with count 3 becomes
    // [7, 3].
    this.rewardList.items = [...rewards, ...extraRewards].map(({ count, itemId }) => [itemId, count]);
    // Just the first name of an entry is used, and an entry without names gets an empty one.
    const lines = log.map(({ kind, names: [name = ''], time }) => {
      const deed = kind === ROBBED ? 'CARBON_RELIC_RESULT_1' : 'CARBON_RELIC_RESULT_2';
      return { text: `${Util.formatDateTime(time)}　${ToolUtil.namePart(name)}${getText(deed)}` };
    });
    // An empty log is replaced by a single line that says so.
    this.logList.items = lines.length > 0 ? lines : [{ text: getText('CARBON_RELIC_RESULT_3') }];
  }

  /**
   * The confirm button merely closes the window; claiming happens here, on leaving. The site
   * vanishes from slot 0 before the claim is sent, without waiting for an answer.
   */
  override onExit(): void {
    carbon().removeRelic(0);
    carbonCtrl().claimRelicReward();
  }
}
