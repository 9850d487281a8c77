/** Windows that many features open: what they tell, ask, sell and give. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { AlertCheckBoxView } from './dialogs/AlertCheckBoxView.ts';
import { CommonAlert } from './dialogs/CommonAlert.ts';
import { CommonBuy2UI } from './dialogs/CommonBuy2UI.ts';
import { CommonBuyNeedView } from './dialogs/CommonBuyNeedView.ts';
import { CommonBuyUI } from './dialogs/CommonBuyUI.ts';
import { CommonExchangeView } from './dialogs/CommonExchangeView.ts';
import { CommonRewardAlert } from './dialogs/CommonRewardAlert.ts';
import { CommonRewardView } from './dialogs/CommonRewardView.ts';
import { CostAlertUI } from './dialogs/CostAlertUI.ts';
import { CustomLoadingView } from './dialogs/CustomLoadingView.ts';
import { DialogUI } from './dialogs/DialogUI.ts';
import { GetHeroShowUI } from './dialogs/GetHeroShowUI.ts';
import { GetRewardsUI } from './dialogs/GetRewardsUI.ts';
import { PrizeUI } from './dialogs/PrizeUI.ts';
import { RewardTipsUI } from './dialogs/RewardTipsUI.ts';
import { RuleUi } from './dialogs/RuleUi.ts';
import { TipsUI } from './dialogs/TipsUI.ts';
import { RateInfoView } from './prizes/RateInfoView.ts';

/**
 * Binds the id of each shared window to the class that builds it, for dialogs, purchases, rewards,
 * rules and tips. The object serves twice: as a value that other modules can import, and through
 * `typeof` as the source of the types declared below. `satisfies` checks the entries against
 * WindowClasses without widening them, so the exact ids and classes stay known to the compiler.
 */
export const windows = {
  ALERT_CHECKBOX_VIEW: AlertCheckBoxView,
  COMMON_ALERT: CommonAlert,
  COMMON_BUY_2_UI: CommonBuy2UI,
  COMMON_BUY_NEED: CommonBuyNeedView,
  COMMON_BUY_UI: CommonBuyUI,
  RATE_INFO_VIEW: RateInfoView,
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

/**
 * Merges these ids into the Views interface of GameViewer, as the windows of the feature folder do
 * with theirs. It is derived from the object, so a new entry there needs no second edit here. It
 * exists for the type checker alone and leaves nothing at run time.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
