/** A horcrux that comes for recharging: what it does, and what is still missing. */

import { activityCtrl, horcrux } from '#core/features';
import { TextUtil } from '#core/utils/TextUtil';
import { ON_PAPER } from '#data/const/colours';
import type { RechargeDayReward } from '#game/model/activity/offers/RechargeRewardState';
import { claimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

/**
 * Turns a recharge reward into the record that its row draws, and sends the claim for it. The
 * title is put together from pieces of different style: the name, then what is missing or that the
 * goal is reached, then the effect.
 */
const SMALL = { size: 22, textColor: ON_PAPER.soft };
const MISSING = { size: 22, textColor: 0x8a2419 };

export class HorcruxWelfareRenderer extends RewardRow<RechargeDayReward> {
  protected describe(row: RechargeDayReward): RewardRecord {
    const { canGet, des, getted, money, recharge, rewards } = row;
    // The first reward's id is taken as the horcrux's; if it has no config, `des` stands in for
    // the name.
    const config = horcrux().getConfig(rewards[0]?.[0] ?? 0);
    // With `money` 100 and `recharge` 30, 70 is missing. With 130 it is 0, and the progress below
    // stops at 100 of 100.
    const missing = Math.max(0, money - recharge);
    const need = [
      { text: '  再充', style: SMALL },
      { text: `${missing}元`, style: MISSING },
      { text: '可得\n', style: SMALL },
    ];
    // Either middle part ends in a line break, so the effect starts on a new line. Of its rich
    // text only the words are kept, all in the small style.
    const title = [
      { text: config?.name ?? des },
      ...(missing > 0 ? need : [{ text: '  已达成\n', style: SMALL }]),
      ...TextUtil.parseRichText(config?.effectText).map(({ text }) => ({ text, style: SMALL })),
    ];
    const progress = [Math.min(recharge, money), money] as const;
    return { title, rewards, state: claimState(canGet, getted), progress, asleep: '领取' };
  }

  protected claim({ activity, id }: RechargeDayReward): void {
    activityCtrl().claimRechargeReward(id, activity);
  }
}
