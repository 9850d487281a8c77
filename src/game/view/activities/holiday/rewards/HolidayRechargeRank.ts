/** Who recharges most during a festival, and what the places bring. */
import { activities, activityCtrl } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Podium } from '#game/view/common/parts/Podium';
import { ActivityPanel } from '../../ActivityPanel.ts';
import { RechargeRankRewardRender } from './RechargeRankRewardRender.ts';

/**
 * Shows the recharge ranking of one activity: the first places on a podium, the player's own total
 * and rank, and the rewards for the places. The rewards come from a config table and are listed
 * once, in the constructor. The ranking is requested in enter and drawn in refresh from
 * rechargeRankStates.
 */
const ON_PODIUM = 3;

export interface HolidayRechargeRank extends Skin<'HolidayRechargeRankSkin'>, ActivityPanel {}
export class HolidayRechargeRank extends ActivityPanel {
  private readonly podium: Podium;

  constructor(activity: number) {
    super('HolidayRechargeRankSkin', activity);
    const { podiumGrp, rewardList } = this.rankScroller;
    this.podium = new Podium(podiumGrp);
    rewardList.itemRenderer = RechargeRankRewardRender;
    // A missing table gives an empty list.
    rewardList.items = Object.values(ConfigUtil.getTable('RECH_RANK_FIG') ?? {}).filter(
      row => row.activity === activity,
    );
  }

  /** The player looks at the tab: others may have passed meanwhile. */
  override enter(): void {
    activityCtrl().requestRechargeRank(this.activity);
  }

  override refresh(): void {
    // Until a ranking is stored, the defaults give an empty podium, a total of 0 and the text for
    // having no rank.
    const { list = [], rank = 0, recharge = 0 } = activities().rechargeRankStates[this.activity] ?? {};
    this.amountLbl.text = getText('RECHARGE_ALL_NUM', recharge);
    this.rankLbl.text = getText('OWN_RANK_IS', rank > 0 ? rank : getText('RANK_NO_INRANK'));
    this.podium.show(
      list.slice(0, ON_PODIUM).map(({ name, roleId, serverId, value }) => ({
        role: roleId,
        server: serverId,
        name,
        value: `充值${value}元`,
      })),
    );
  }
}
