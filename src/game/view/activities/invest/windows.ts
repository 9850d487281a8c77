/** Plans that are paid for once, and then bring something for each day. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { InvestPlanRewardInfoView } from './InvestPlanRewardInfoView.ts';
import { InvestPlanView } from './InvestPlanView.ts';

export const windows = {
  INVEST_PLAN_VIEW: InvestPlanView,
  INVEST_PLAN_REWARD_INFO_VIEW: InvestPlanRewardInfoView,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
