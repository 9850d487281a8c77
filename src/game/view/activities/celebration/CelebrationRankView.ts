/** Who has gathered most during the celebration, and what the places bring. */
import { BaseActView } from '#core/base/BaseActView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Reply } from '#game/model/Reply';
import { Podium } from '../../common/parts/Podium.ts';
import { CelebrationRankRewardRender } from './CelebrationRankRewardRender.ts';

/**
 * Shows the podium, the player's own place and total, and the rewards for the places. enter only
 * sends a request; the reply arrives as a message in onRankData, which fills all of these
 * together. refresh touches nothing but the note that it has ended.
 */
export interface CelebrationRankView extends Skin<'CelebrationRankSkin'> {}
export class CelebrationRankView extends BaseActView {
  private readonly podium: Podium;

  constructor() {
    super();
    this.skinName = 'CelebrationRankSkin';
    this.rewardList.itemRenderer = CelebrationRankRewardRender;
    this.podium = new Podium(this.podiumGrp);
    listen(this, { [MessageConst.ELF_STORE_RANK_UPDATE]: this.onRankData });
  }

  override enter(): void {
    activityCtrl().requestCelebrationRank();
  }

  override refresh(): void {
    // The comparison is strict, so without a celebration the value is undefined and the note stays
    // hidden.
    this.endedLbl.visible = activities().celebration?.endTime === 0;
  }

  private onRankData({ actId, ownRank, ownValue, places }: Reply<'SC_ELF_STORE_RANK'>): void {
    const rewards = Object.values(ConfigUtil.getTable('ELS_RANK_REWARD_FIG') ?? {}).filter(
      ({ activity }) => activity === actId,
    );
    // A rank of 0 or less means that the player has no place.
    this.rankLbl.text = getText('OWN_RANK_IS', ownRank > 0 ? ownRank : getText('RANK_NO_INRANK'));
    this.valueLbl.text = `累计花瓣：${ownValue}`;
    // The first row is taken for the top place, so the order in the table matters. Without rows
    // the label keeps its text.
    if (rewards[0]) this.needLbl.text = `累计花瓣满${rewards[0].need}方可领取榜首之礼`;
    this.rewardList.items = rewards;
    this.podium.show(
      places.map(({ name, roleId, serverId, value }) => ({
        role: roleId,
        server: serverId,
        name,
        value: `${value}片花瓣`,
      })),
    );
  }
}
