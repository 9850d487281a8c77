/** Windows that many features open: what they tell, ask, sell and give. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { AlertCheckBoxView } from './AlertCheckBoxView.ts';
import { CommonAlert } from './CommonAlert.ts';
import { CommonBuy2UI } from './CommonBuy2UI.ts';
import { CommonBuyNeedView } from './CommonBuyNeedView.ts';
import { CommonBuyUI } from './CommonBuyUI.ts';
import { CommonExchangeView } from './CommonExchangeView.ts';
import { CommonRewardAlert } from './CommonRewardAlert.ts';
import { CommonRewardView } from './CommonRewardView.ts';
import { CostAlertUI } from './CostAlertUI.ts';
import { CustomLoadingView } from './CustomLoadingView.ts';
import { DialogUI } from './DialogUI.ts';
import { GetHeroShowUI } from './GetHeroShowUI.ts';
import { GetRewardsUI } from './GetRewardsUI.ts';
import { PrizeUI } from './PrizeUI.ts';
import { RewardTipsUI } from './RewardTipsUI.ts';
import { RuleUi } from './RuleUi.ts';
import { TipsUI } from './TipsUI.ts';

export const windows = {
  ALERT_CHECKBOX_VIEW: AlertCheckBoxView,
  COMMON_ALERT: CommonAlert,
  COMMON_BUY_2_UI: CommonBuy2UI,
  COMMON_BUY_NEED: CommonBuyNeedView,
  COMMON_BUY_UI: CommonBuyUI,
  COMMON_EXCHANGE_VIEW: CommonExchangeView,
  COMMON_REWARD_ALERT: CommonRewardAlert,
  COMMON_REWARD_VIEW: CommonRewardView,
  COST_COMMON_ALERT: CostAlertUI,
  CUSTOM_LOADING_VIEW: CustomLoadingView,
  DIALOG: DialogUI,
  GET_HERO_SHOW: GetHeroShowUI,
  GET_REWARDS: GetRewardsUI,
  PRIZE_UI: PrizeUI,
  REWARD_TIPS: RewardTipsUI,
  RULE_UI: RuleUi,
  TIPS_UI: TipsUI,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
