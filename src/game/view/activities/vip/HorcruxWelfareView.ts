/** Horcruxes for recharging, suit by suit. */
import { MessageConst } from '#core/const/MessageConst';
import { activities, horcrux } from '#core/features';
import { ifNew, listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import type { RechargeDayReward } from '#game/model/activity/offers/RechargeRewardState';
import { ActivityPanel } from '../ActivityPanel.ts';
import { HorcruxWelfareSuitRenderer } from './HorcruxWelfareSuitRenderer.ts';

/** The suit of what a reward gives first. */
const suitOf = ({ rewards: [first] }: RechargeDayReward) => (first ? horcrux().getSuitOf(first[0]) : null);

/** By ascending suit; rewards that belong to none are left out. */
function inSuits(rewards: readonly RechargeDayReward[]): RechargeDayReward[][] {
  const suits = new Map<number, RechargeDayReward[]>();
  for (const reward of rewards) {
    const suit = Number(suitOf(reward)?.id ?? 0);
    if (suit > 0) suits.set(suit, [...(suits.get(suit) ?? []), reward]);
  }
  return [...suits].sort(([a], [b]) => a - b).map(([, members]) => members);
}

export interface HorcruxWelfareView extends Skin<'HorcruxWelfareSkin'>, ActivityPanel {}
export class HorcruxWelfareView extends ActivityPanel {
  constructor(activity: number) {
    super('HorcruxWelfareSkin', activity);
    this.suitScroller.suitList.itemRenderer = HorcruxWelfareSuitRenderer;
    listen(this, { [MessageConst.RECHARGE_DATA_CHANGE]: ifNew(this.enter) });
  }

  /** It begins with the first suit of which something is left. */
  override enter(): void {
    this.refresh();
    this.leadTo(({ getted }) => !getted);
  }

  seek(item: number): void {
    this.leadTo(({ rewards }) => rewards.some(([reward]) => reward === item));
  }

  /** The last suit where there is no such reward. */
  private leadTo(isMeant: (reward: RechargeDayReward) => boolean): void {
    const first = this.suits.findIndex(suit => suit.some(isMeant));
    UIUtil.scrollDownTo(this.suitScroller.suitList, first < 0 ? this.suits.length - 1 : first);
  }

  private get suits() {
    return inSuits(activities().getRechargeDayRewards(this.activity));
  }

  override refresh(): void {
    this.suitScroller.suitList.items = this.suits;
  }
}
