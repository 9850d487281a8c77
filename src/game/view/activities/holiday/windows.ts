/** The festivals. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { CombinedBossRankListView } from './boss/CombinedBossRankListView.ts';
import { CustomSelectGiftWin } from './gifts/CustomSelectGiftWin.ts';
import { HolidayMainView } from './HolidayMainView.ts';
import { HolidayTipsView } from './HolidayTipsView.ts';
import { EliteRecruitChooseView } from './recruit/EliteRecruitChooseView.ts';
import { EliteRecruitRewardView } from './recruit/EliteRecruitRewardView.ts';
import { HolidayHeroBackPreviewView } from './recruit/HolidayHeroBackPreviewView.ts';
import { TurnSelfChoosePopView } from './wheels/TurnSelfChoosePopView.ts';
import { WealSelfChoosePopView } from './wheels/WealSelfChoosePopView.ts';
import { WealSelfFinishView } from './wheels/WealSelfFinishView.ts';

/**
 * Ties window names to the view classes behind them, and adds the same names to the viewer's Views
 * type. Two names, ELITE_RECRUIT_CHANGE_VIEW and HOLIDAY_HERO_BACK_CUT_VIEW, share one class, so a
 * change to EliteRecruitChooseView touches both. The satisfies clause checks the entries but keeps
 * their exact classes, which ViewsOf needs.
 */
export const windows = {
  HOLIDAY_MAIN_VIEW: HolidayMainView,
  HOLIDAY_TIPS_VIEW: HolidayTipsView,
  COMBINED_BOSS_RANK_UI: CombinedBossRankListView,
  ELITE_RECRUIT_CHANGE_VIEW: EliteRecruitChooseView,
  ELITE_RECRUIT_REWARD_VIEW: EliteRecruitRewardView,
  HOLIDAY_HERO_BACK_CUT_VIEW: EliteRecruitChooseView,
  HOLIDAY_HERO_BACK_PREVIEW_VIEW: HolidayHeroBackPreviewView,
  TURN_SELF_CHOOSE_POP_VIEW: TurnSelfChoosePopView,
  WEAL_SELF_CHOOSE_POP_VIEW: WealSelfChoosePopView,
  WEAL_SELF_FINISH_VIEW: WealSelfFinishView,
  CUSTOM_SELECT_GIFT_WIN: CustomSelectGiftWin,
} satisfies WindowClasses;

/**
 * Merged into the viewer's interface for type checking, with no effect at run time. A key added to
 * the table above turns up here by itself.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
