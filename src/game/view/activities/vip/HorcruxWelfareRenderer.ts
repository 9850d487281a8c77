/** A horcrux that comes for recharging: what it does, and what is still missing. */

import { horcrux } from '#core/features';
import { TextUtil } from '#core/utils/TextUtil';
import { ON_PAPER } from '#data/const/colours';
import type { RechargeDayReward } from '#game/model/activity/offers/RechargeRewardState';
import type { RewardRecord } from '../../common/rows/RewardRow.ts';
import { LimitGiftItemRenderer } from '../limitGift/LimitGiftItemRenderer.ts';

const [SOFT, RED] = [ON_PAPER.soft, 0x8a2419];

export class HorcruxWelfareRenderer extends LimitGiftItemRenderer {
  protected override describe(row: RechargeDayReward): RewardRecord {
    const { money, recharge, rewards } = row;
    const config = horcrux().getConfig(rewards[0]?.[0] ?? 0);
    const missing = Math.max(0, money - recharge);
    const title = [
      { text: config?.name ?? row.des },
      { text: missing > 0 ? `  再充${missing}元可得\n` : '  已达成\n', style: { size: 22, textColor: RED } },
      ...TextUtil.parseRichText(config?.effectText).map(({ text }) => ({
        text,
        style: { size: 22, textColor: SOFT },
      })),
    ];
    return { ...super.describe(row), title };
  }
}
